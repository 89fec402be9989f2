"""Everything that belongs to one feature: fights, wars, towers, sets, the guide, the shop and the activities."""
import gear
import people
import symbols
import things
import town
from cast import NAVY, WHITE, YELLOW
from figure import Person, figure
from paint import *
from resident import CORNER, FIRST, SECOND, card_frame, sheet_of_paper
from sheets import add, files, picture

# --- words as pictures; code shows them by these names ---

GREEN, BLUE, BRIGHT = '#65a84f', '#3f8fbd', '#fff8e6'
ON_BUTTONS = {
    'mypack_cha_gotoexperience': '去历练', 'mypack_cha_tofight': '去切磋', 'mypack_cha_gotoplunder': '去夺印',
    'Handin_ch6': '上缴', 'Chat_ch9': '聊天', 'treasury_02': '守卫', 'dialog_ok': '好的',
}
CAPTIONS = {    # name: (text, size, outline)
    'ninja_upgrade_03': ('最低攻击', 22, None), 'ninja_upgrade_04': ('最高攻击', 22, None),
    'ninja_upgrade_05': ('最低防御', 22, None), 'ninja_upgrade_06': ('最高防御', 22, None),
    'settlement_3': ('防守', 28, BLUE), 'settlement_4': ('进攻', 28, RED), 'national_war_02': ('国战', 30, '#8265b8'),
    'Shop_02': ('渡口招募', 34, BLUE), 'Shop_03': ('名士招募', 34, '#8265b8'), 'Shop_04': ('传奇招募', 34, RED),
    'shop_consume': ('道具', 24, None), 'shop_gift': ('礼包', 24, None),
    'dialog_box_03': ('惜败', 54, '#5f6f78'), 'dialog_box_05': ('大胜', 54, RED),
}


def button_word(text):
    """Like the titles that buttons write themselves."""
    return words(text, 15 * len(text) + 3, 29, 30, '#fffaf0')


def captions():
    for name, (text, size, edge) in CAPTIONS.items():
        width = round(size * len(text) * .93) + 14
        add(FIRST, name, width, round(size * 1.3), words(text, width / 2 - 1, size * 1.02, size, BRIGHT if edge else '#5a3d2b', edge, size / 11 if edge else 0))
    for name, text in ON_BUTTONS.items():
        add(FIRST, name, 30 * len(text) + 6, 38, button_word(text))
    add('social/words.plist', 'word_invite', 66, 38, button_word('邀请'))
    cloth = path('M20,62H120V132H20L40,97ZM340,62H440L420,97L440,132H340Z', dark(RED, .3), INK, 5) + path('M70,44Q230,14 390,44V126Q230,96 70,126Z', RED, INK, 5)
    add('core_combat/core_combat.plist', 'The_victory_01', 460, 180, cloth + words('胜  利', 228, 100, 78, '#fff1b8', dark(RED, .7), 5))
    grey = '#7b8b94'
    add('core_combat/core_combat.plist', 'The_defeat_01', 460, 180, cloth.replace(dark(RED, .3), dark(grey, .3)).replace(RED, grey) + words('惜  败', 228, 100, 78, '#eef2f2', dark(grey, .7), 5))


# --- strength, and sets worn together ---

def level_badge(level, size):
    colour = CORNER[min(level - 1, 23) // 3]
    flame = path('M25,2C28,12 46,18 46,34A21,16 0 0 1 4,34C4,24 10,20 12,11C17,14 18,18 19,21C23,16 26,10 25,2Z', colour, INK, 3.5)
    return group(flame + words(str(level), 24, 43, 25 if level < 10 else 22, BRIGHT, INK, 2.5), scale=size / 50)


def knot(colour):
    """A cord tied for luck."""
    loops = ''.join(ellipse(42 + dx, 34 + dy, 17, 11, None, INK, 12, transform=f'rotate({t} {42 + dx} {34 + dy})') for dx, dy, t in ((-17, -8, 35), (17, -8, -35), (-15, 12, -35), (15, 12, 35)))
    return loops + loops.replace(INK, colour).replace('stroke-width="12"', 'stroke-width="6"') + line([(42, 48), (42, 78)], INK, 13) + line([(42, 48), (42, 77)], colour, 7) + circle(42, 34, 8, GOLD, INK, 3.5)


def sun(colour):
    return polygon(ring(16, [40, 27], 42, 42), colour, INK, 4) + circle(42, 42, 21, light(colour, .5), INK, 4) + polygon(ring(10, [14, 7], 42, 43), colour, INK, 2.5)


SETS = {'yellow': '#f0c14a', 'green': '#6fb35a', 'blue': '#4a90cf', 'purple': '#a46bd0', 'orange': '#ee7d3b'}


def sets():
    for level in range(1, 25):
        add(SECOND, f'cards_level_small_{level}', 40, 40, level_badge(level, 40))
        add('ccbResources/strengthLevelIcon.plist', f'cards_level_big_{level}', 72, 72, level_badge(level, 72))
    for name, colour in SETS.items():
        add('ccbResources/equip_suit.plist', f'icon_title_{name}', 42, 42, path('M2,2H40L2,40Z', colour, INK, 3) + words('套', 13, 21, 18, BRIGHT, dark(colour, .6), 1.5))
        if name != 'yellow':
            add('ccbResources/suit.plist', f'suit_{name}', 84, 84, knot(colour))
        if name in ('green', 'blue', 'purple'):
            add('ccbResources/suit.plist', f'suit_sun_{name}', 84, 84, sun(colour))
            quality = {'green': 3, 'blue': 4, 'purple': 5}[name]
            add('ccbResources/suit.plist', f'card_{name}', 212, 252, card_frame(212, 252, quality) + group(knot(colour), 37, 44, 1.65))


# --- the wars of the countries ---

CHIEFS = {
    'Wind': Person(hair='veil', hair_colour='#d8efe0', clothes='robe', main='#49a078', trim='#fff4cf', belt=NAVY, hat='crown', holds='fan', back='winds', eyes='closed'),
    'Mine': Person(hair='mane', hair_colour='#4a3768', big=True, clothes='armour', main='#7a5cb4', trim=YELLOW, hat='horns', holds='axe', back='bolts', eyes='fierce', features=('beard',)),
    'Water': Person(hair='long', hair_colour='#2f5f86', clothes='dress', main='#3c86c4', trim=WHITE, hat='shell', holds='trident', back='waves', eyes='lash', eye_colour='#3c86c4'),
    'Fire': Person(hair='spiky', hair_colour='#f0a03c', skin='brown', clothes='cloak', main='#c93f2c', trim=YELLOW, hat='crown', holds='sword', back='flames', eyes='fierce', mouth='smirk'),
    'Earth': Person(hair='bald', skin='tan', old=True, big=True, clothes='armour', main='#a9763c', trim='#fff4cf', hair_colour='#e8e4dc', features=('longbeard',), holds='hammer', back='mountains', eyes='old'),
}


def cup(colour, people_):
    body = path('M28,14H68Q70,56 48,60Q26,56 28,14Z', colour, INK, 4) + path('M28,20Q10,18 14,34Q18,46 32,44M68,20Q86,18 82,34Q78,46 64,44', None, INK, 9) + path('M28,20Q10,18 14,34Q18,46 32,44M68,20Q86,18 82,34Q78,46 64,44', None, colour, 4)
    return body + rect(43, 58, 10, 14, colour, 1, INK, 4) + rect(30, 70, 36, 14, WOOD, 3, INK, 4) + group(symbols.star('#ffffff', 26, GOLD, False) if people_ else symbols.thunder(), 35, 20, 1 if people_ else .54)


def wars():
    sheet = 'countrywar/countrywar.plist'
    for i, (colour, metal) in enumerate((('#a8673c', '#c3ced6'), ('#5f7f90', '#dfe8ea'), ('#4f8f62', GOLD), ('#7b5db0', GOLD), (RED, '#ffe27a')), 1):
        add(sheet, f'cw_box_{i}', 120, 120, gear.chest(colour, metal))
    for i, colour in enumerate((GOLD, '#c3ced6', '#c98a52'), 1):
        add(sheet, f'cw_person_cup{i}', 96, 90, cup(colour, True))
        add(sheet, f'cw_country_cup{i}', 96, 90, cup(colour, False))
    for name, who in CHIEFS.items():
        add('countrywar/bosses.plist', f'cw_boss_{name}', 400, 480, figure(who, things.HELD))
    add(sheet, 'treasury_guard', 120, 70, rect(2, 3, 116, 64, dark('#8d9490', .4), 16, INK) + rect(4, 3, 112, 54, '#8d9490', 13) + words('守卫中', 58, 42, 30, BRIGHT, INK, 2.5))
    add(sheet, 'treasury_11', 120, 70, rect(2, 3, 116, 64, dark(GREEN, .4), 16, INK) + rect(4, 3, 112, 54, GREEN, 13) + rect(9, 7, 102, 3.5, light(GREEN, .55), 2))


# --- adventures, towers ---

def reward(sign):
    return circle(48, 48, 44, fade(('#fff6cf', .95), ('#ffdf80', .1), round_=True)) + group(sign, 12, 12, 1.5)


def experience_star():
    return group(symbols.star('#7cc45f'), 0, 0) + words('EXP', 23, 33, 15, BRIGHT, INK, 2)


def towers():
    for name, sign in {'experience_16': symbols.silver(), 'experience_17': experience_star(), 'experience_18': symbols.energy(), 'experience_19': symbols.gold()}.items():
        add(FIRST, name, 96, 96, reward(sign))
    add(FIRST, 'experience_04', 96, 96, sheet_of_paper(96, 96, '#fff3d6', '#6f9aa0'))
    add(FIRST, 'experience_bk_07', 96, 96, sheet_of_paper(96, 96, '#ffdccb', '#b5402f'))
    sheet = 'ccbResources/tower_ui.plist'
    open_, closed = town.Country(PAPER, RAIN, WOOD, '', '', '', '', town.curved, None, RED), town.Country('#c8c3b8', '#8a9290', '#8a8279', '', '', '', '', town.curved, None, '#999999')
    place = lambda c: group(town.bell_tower(c), 90, 176, .92)
    add(sheet, 'level_tower', 180, 190, place(open_))
    add(sheet, 'pass_tower', 180, 190, place(open_) + group(symbols.tick(), 116, 128, 1.2))
    add(sheet, 'lock_tower', 180, 190, place(closed) + group(symbols.lock(), 62, 112, 1.2))
    for name, colour in (('9', GOLD), ('10', '#c3ced6'), ('11', '#d59a66'), ('12', '#e6d3ae')):
        add('ccbResources/tower_rank.plist', f'tower_rank_{name}', 620, 104, rect(2, 2, 616, 100, '#fff6e2', 14, dark(colour, .3), 4) + path('M14,4H150L110,100H14Q4,100 4,90V14Q4,4 14,4Z', colour))
    for digit in range(10):
        add('ccbResources/tower_rank.plist', f'tower_rank_number_{digit}', 34, 56, words(str(digit), 16, 46, 48, BRIGHT, INK, 3))
        if 0 < digit < 4:
            add('ccbResources/tower_rank.plist', f'tower_rank_gold_number_{digit}', 56, 72, words(str(digit), 27, 60, 64, '#fff0a8', dark(RED, .4), 4.5))


MAP = (768, 1500)       # of the way past the towers; the page opens at its upper end
STOPS = ((250, 260), (520, 640), (260, 1030))


def tower_map():
    """A stair of islands in the air, down from the first tower."""
    w, h = MAP
    sky = rect(0, 0, w, h, fade('#4f86a8', '#9fd0d0', '#e9f0cf', '#f7dfb0'))
    way = [(420, -20), (330, 120), (250, 280), (380, 460), (520, 660), (400, 850), (260, 1050), (400, 1260), (640, h + 20)]
    path_ = stroke(way, '#ffffff', 40, opacity=.5) + stroke(way, '#c9b48a', 12, stroke_dasharray='4 30')
    lands = ''.join(group(path('M-160,10Q-120,70 -60,64L0,140L60,64Q120,70 160,10Z', '#a9805a', INK, 5) + ellipse(0, 8, 165, 40, c, INK, 5), x, y + 84) for (x, y), c in zip(STOPS, ('#9fcb6d', '#8cc4c0', '#d8c07a')))
    clouds = ''.join(group(ellipse(0, 0, 120, 26, '#ffffff') + ellipse(-40, -20, 50, 34, '#ffffff') + ellipse(24, -28, 60, 42, '#ffffff'), x, y, s, opacity=.8)
                          for x, y, s in ((640, 1240, 1.1), (110, 780, 1), (660, 400, 1.2), (110, 1400, 1), (620, 120, .9)))
    return sky + path_ + clouds + lands


def tower_way():
    w, h = MAP
    add('ccbResources/tower_way.plist', 'tower_way', w, h, tower_map())
    objects = ''.join(f'    <object x="{x - 90}" y="{y - 95}" width="180" height="190"/>\n' for x, y in STOPS)
    files['ccbResources/map.tmx'] = (f'<map width="{w}" height="{h}" tilewidth="1" tileheight="1">\n  <imagelayer><image source="tower_way.png"/></imagelayer>\n'
                                     f'  <objectgroup name="o_layer_1">\n{objects}  </objectgroup>\n</map>\n')


# --- the guide: a hole in the dark, rings and a pointing hand ---

def guide():
    sheet = 'ccbResources/userguide.plist'
    add(sheet, 'ug_mask', 180, 180, path('M0,0H180V180H0ZM90,12A78,78 0 1 0 90,168A78,78 0 1 0 90,12Z', '#ffffff', fill_rule='evenodd'))
    add(sheet, 'ug_novice_3', 200, 200, circle(100, 100, 88, None, GOLD, 7, stroke_dasharray='40 29') + circle(100, 100, 88, None, '#ffffff', 2, stroke_dasharray='40 29'))
    add(sheet, 'ug_novice_4', 200, 200, circle(100, 100, 76, None, '#fff6cf', 5, opacity=.8))
    hand = path('M38,92Q30,96 32,80V50Q20,52 18,40Q18,20 32,12H62Q78,14 78,36V48Q78,60 64,58H50V84Q50,92 38,92Z', '#fbdcbb', INK, 5) + path('M50,58V44M62,56V42', None, INK, 4) + rect(24, 0, 48, 16, RAIN, 5, INK, 5)
    add(sheet, 'ug_arrow', 96, 100, hand)


# --- activities ---

ACTIVITY_NAMES = {'box': '奖池', 'gift': '升级', 'login': '登录', 'lottery': '投资', 'ninja': '忍者', 'soul': '魂魄', 'stone': '宝石', 'tree': '神树', 'fire': '烟花', 'pay': '基金', 'flower': '七日', 'letter': '任务'}
ACTIVITIES = {'box': lambda: gear.chest('#a8673c', GOLD), 'gift': lambda: gear.parcel(RED, GOLD), 'login': lambda: gear.parcel('#65a84f', GOLD), 'lottery': lambda: group(symbols.gold(), 12, 12, 2),
              'ninja': lambda: group(people.cut(figure(people.CAST['ninja_42'], things.HELD), 96, 96, (200, 166), .4), 8, 8, 1.08), 'soul': lambda: group(symbols.soul(), 12, 12, 2),
              'stone': lambda: gear.stone('#a678d8', True), 'tree': lambda: group(town.money_tree(town.COUNTRY['Wind']), 60, 116, .5), 'fire': lambda: group(things.rocket(Person()), 50, 100, .95),
              'pay': gear.ingots, 'flower': lambda: ''.join(circle(x, y, 20, '#f08fa6', INK, 4) for x, y in ring(5, 27, 60, 60)) + circle(60, 60, 16, GOLD, INK, 4), 'letter': gear.letter}


def activities():
    for i, (name, sign) in enumerate(ACTIVITIES.items()):
        is_open = name != 'pay'           # the fund is not, in this world
        colour = list(COUNTRIES.values())[i % 5] if is_open else '#9a9a9a'
        back = rect(3, 3, 114, 114, dark(colour, .15), 22, INK, 4) + rect(8, 8, 104, 100, fade(light(colour, .55), light(colour, .1)), 17)
        add(f'ccbResources/activity_btns{("", "_2", "_3")[i // 4]}.plist', f'activity_{name}', 120, 120,
            back + group(sign(), 22, 8, .63, opacity=1 if is_open else .45) + words(ACTIVITY_NAMES[name], 60, 106, 27, '#fffaf0', dark(colour, .5), 3.5))
    for digit in range(10):
        add('characters/activity_11.plist', f'counter_{digit}', 60, 84, words(str(digit), 28, 70, 76, '#ffe27a', dark(RED, .5), 4))
    wedge = ''.join(path('M300,300L' + 'L'.join(f'{x:.1f},{y:.1f}' for x, y in [ring(80, 258, 300, 300, -90 - 22.5)[(i * 10 + j) % 80] for j in range(11)]) + 'Z', c, INK, 4)
                    for i, c in enumerate(('#fff0c4', '#f6b97a') * 4))
    lights = ''.join(circle(x, y, 9, '#fff6c4' if i % 2 else LANTERN, INK, 3.5) for i, (x, y) in enumerate(ring(24, 278, 300, 300)))
    add('ccbResources/turntable.plist', 'turntable', 600, 600, circle(300, 300, 296, RED, INK, 6) + wedge + lights + circle(300, 300, 84, GOLD, INK, 6) + circle(300, 300, 68, '#fff0b8', dark(GOLD, .4), 4))
    add('ccbResources/turntable.plist', 'turntable_on', 130, 130, circle(65, 65, 54, None, '#fff6b0', 16, opacity=.6) + circle(65, 65, 54, None, '#ffffff', 6))


# --- pieces of effects, mostly white, so that layouts can colour them ---

def effects():
    sheet = 'animations/effects.plist'
    rays = ''.join(polygon([(200, 200)] + ring(32, 196, 200, 200)[i:i + 2], '#ffffff') for i in range(0, 32, 2))
    add(sheet, 'effect_rays', 400, 400, rays + circle(200, 200, 90, fade('#ffffff', ('#ffffff', 0), round_=True)))
    add(sheet, 'effect_glow', 200, 200, circle(100, 100, 98, fade('#ffffff', ('#ffffff', 0), round_=True)))
    add(sheet, 'effect_ring', 200, 200, circle(100, 100, 88, None, '#ffffff', 9) + circle(100, 100, 74, None, '#ffffff', 2.5))
    add(sheet, 'effect_smoke', 140, 120, ''.join(circle(x, y, r, '#ffffff') for x, y, r in ((44, 74, 34), (92, 76, 36), (68, 46, 36))))
    add(sheet, 'effect_column', 160, 420, rect(0, 0, 160, 420, fade(('#ffffff', 0), ('#ffffff', .9), ('#ffffff', 0), across=True)))
    add(sheet, 'effect_leaf', 64, 40, path('M2,20Q26,-4 62,20Q26,42 2,20Z', '#8cc46a', INK, 3) + line([(6, 20), (52, 20)], '#4f7a35', 3))
    add(sheet, 'effect_drop', 30, 50, path('M15,2C20,16 28,24 28,34A13,13 0 0 1 2,34C2,24 10,16 15,2Z', '#9fdcf0', INK, 3))
    for name, lid in (('chest_closed', gear.chest('#a8673c', GOLD)), ('chest_open', path('M14,40Q18,4 42,4H78Q102,4 106,40Z', '#7c4b2e', INK, 4.5) + ellipse(60, 52, 46, 13, '#fff3b0', INK, 4.5)
                                                                     + rect(14, 54, 92, 48, dark('#a8673c', .12), 4, INK, 4.5) + ''.join(rect(x, 56, 12, 46, GOLD, 1, INK, 3.5) for x in (24, 84)))):
        add(sheet, name, 240, 216, group(lid, scale=2))
    courier = Person(hair='swept', hair_colour='#37474f', main=RAIN, trim='#dcefe6', scarf=RED, hat='band', back=None, eyes='fierce', mouth='grin')
    for i, (lifted, rise, lean) in enumerate(((1, 0, -2), (0, 14, 0), (-1, 0, 2), (0, 14, 0)), 1):
        add(sheet, f'run_{i}', 240, 290, group(group(figure(courier, things.HELD, lifted), -200, -452), 120, 282 - rise, .6, lean))
    for i, (a, b) in enumerate(((-30, 30), (0, 0), (40, -10)), 1):     # hands that form the signs of a ninjutsu
        fist = rect(-34, -20, 68, 84, '#fbdcbb', 24, INK, 5) + ''.join(rect(-30 + k * 16, -74 + abs(k - 1) * 10, 17, 70, '#fbdcbb', 8, INK, 5) for k in range(3)) + rect(-40, 56, 80, 40, RAIN, 8, INK, 5)
        add(sheet, f'sign_{i}', 240, 240, group(fist, 88, 120, turn=a) + group(fist, 152, 126, (-1, 1), b))


def single_pictures():
    picture('splash/splash_01.png', 560, 420, group(symbols.bell(), 160, 20, 5) + words('檐铃阁', 278, 350, 84, RAIN, INK, 4))
    picture('ccbResources/activity_icon_1.png', 120, 120, gear.parcel(RED, GOLD))
    picture('listitem.png', 400, 110, rect(3, 3, 394, 104, RAIN, 18, INK, 4))
    picture('mytest.png', 150, 200, rect(5, 5, 140, 190, RAIN, 14, INK, 4) + group(symbols.star(LANTERN), 15, 40, 2.5))
    picture('HelloWorld.png', 256, 256, rect(0, 0, 256, 256, RAIN) + rect(10, 10, 236, 236, None, 8, GOLD, 8) + group(symbols.bell(), 44, 40, 3.5))


def noodle_board(open_):
    """A board beside the door that says when the cook is in."""
    colour = GREEN if open_ else '#8d8578'
    return line([(60, 4), (60, 22)], INK, 5) + rect(6, 22, 148, 92, WOOD, 10, INK, 5) + rect(16, 32, 128, 72, colour, 6, dark(colour, .4), 3) + words('开张' if open_ else '打烊', 78, 84, 48, BRIGHT, dark(colour, .7), 3)


def noodles():
    sheet = 'ccbResources/ramen.plist'
    for name, open_, text in (('timein', True, '面好了，趁热吃！'), ('timeout', False, '还没到开饭的时候')):
        add(sheet, f'ramen_{name}', 160, 120, noodle_board(open_))
        add(sheet, f'ramen_{name}_label', 230, 36, words(text, 114, 27, 25, BRIGHT, INK, 2.5))
    add(sheet, 'ramen_cook', 400, 480, figure(Person(hair='fringe', hair_colour='#5f5a58', skin='tan', big=True, hat='cloth', trim=WHITE, clothes='vest', main=RED, features=('moustache',), mouth='none', eyes='happy', holds='teacup'), things.HELD))


def potential():
    for name, colour in (('r', RED), ('g', '#5fae5a'), ('b', BLUE)):
        add('ccbResources/potential.plist', f'potential_{name}_bg', 160, 160, circle(80, 80, 78, fade(light(colour, .35), dark(colour, .25))) + ellipse(56, 46, 26, 15, '#ffffff', opacity=.5))
    add('ccbResources/potential.plist', 'potential_glass', 172, 172, circle(86, 86, 81, None, INK, 9) + circle(86, 86, 81, None, GOLD, 4) + path('M36,62A56,56 0 0 1 74,30', None, '#ffffff', 7, opacity=.8))
    for name, colour, turn in (('potential_up', '#65b84f', 0), ('potential_down', RED, 180)):
        add(FIRST, name, 32, 32, group(path('M0,-13L13,1H6V13H-6V1H-13Z', colour, INK, 3), 16, 16, turn=turn))


def draw():
    for part in (captions, sets, wars, towers, tower_way, guide, activities, noodles, potential, effects, single_pictures):
        part()
