"""Where ninjas are hired, and what they arrive with."""
import symbols
import things
from animations import lantern
from cast import CAST
from figure import figure
from paint import *
from sheets import add, files

SHEET = 'store/recruit.plist'
LANDING = (564, 330)


def arriving(name, x, y, size, turn=1):
    return group(group(figure(CAST[name], things.HELD), -200, -452), x, y, (size * turn, size))


def boat():
    hull = path('M-196,-38Q-130,-8 0,-8T196,-38Q170,48 92,50H-92Q-170,48 -196,-38Z', WOOD, INK, 6)
    return hull + path('M-172,2Q0,30 172,2', None, dark(WOOD), 5) + path('M-150,24Q0,46 150,24', None, dark(WOOD), 4)


def landing():
    """Dusk at the landing: the ferry brings three who look for work."""
    w, h = LANDING
    sky = rect(0, 0, w, h, fade('#3d4f80', '#8d6fa0', '#ee9a7a', '#fbd28f'))
    sun = circle(282, 176, 150, fade(('#fff3c8', .9), ('#fff3c8', 0), round_=True)) + circle(282, 176, 70, '#fff0bd')
    hills = blob([(-40, 260), (30, 140), (120, 190), (200, 150), (290, 212), (400, 160), (470, 120), (620, 200), (640, 300)], '#7b6396')
    water = rect(0, 226, w, h, fade('#c98a92', '#5d6a9c', '#33476f'))
    glints = ''.join(line([(x, y), (x + l, y)], '#ffe3b0', 4, opacity=.6) for x, y, l in
                     ((226, 238, 112), (90, 252, 40), (430, 248, 52), (40, 300, 60), (470, 304, 54), (150, 316, 34)))
    people = arriving('ninja_33', 166, 282, .5) + arriving('ninja_35', 396, 282, .5, -1) + arriving('ninja_36', 282, 288, .56)
    pier = ''.join(rect(x, 262, 14, 90, dark(WOOD, .4), 2, INK, 4) for x in (10, 78, 472, 540)) \
        + rect(-10, 250, 112, 20, WOOD, 4, INK, 4) + rect(462, 250, 112, 20, WOOD, 4, INK, 4)
    posts = ''.join(rect(x, 84, 11, 170, WOOD, 2, INK, 4) + lantern(x + 6 + d, 150, .86, .8) + line([(x + 6, 100), (x + 6 + d, 100)], INK, 6)
                    for x, d in ((24, 34), (530, -34)))
    scene = sky + sun + hills + water + glints + people + group(boat(), 282, 296) + pier + posts
    return clip(rect(3, 3, w - 6, h - 6, INK, 18), scene) + rect(3, 3, w - 6, h - 6, None, 18, INK, 5)


def seal():
    """Drawn in light where hands call somebody; white, to be coloured."""
    n = 360
    c = n / 2
    rings = ''.join(circle(c, c, r, None, '#ffffff', w) for r, w in ((172, 6), (158, 2), (118, 4), (54, 4)))
    star = ''.join(line([ring(5, 118, c, c)[i], ring(5, 118, c, c)[(i + 2) % 5]], '#ffffff', 4) for i in range(5))
    signs = ''.join(group(words(sign, 0, 12, 34, '#ffffff'), *ring(5, 138, c, c, -54)[i], turn=i * 72 + 36) for i, sign in enumerate('水火风土雷'))
    return circle(c, c, 176, fade(('#ffffff', .35), ('#ffffff', .05), round_=True)) + rings + star + signs + words('召', c - 2, c + 23, 66, '#ffffff')


# --- ten drawn cards: dealt face down, turned one after another; a gleam tells of a rare one before it turns ---

SPREAD = (640, 720)
ROWS = (3, 4, 3)
STEP = (154, 222)
SMALL = .78             # of a card's picture
DEALT, PACE = 1.1, .19


def places():
    for row, cards in enumerate(ROWS):
        for column in range(cards):
            yield SPREAD[0] / 2 + (column - (cards - 1) / 2) * STEP[0], SPREAD[1] / 2 + (1 - row) * STEP[1]


def stars(card):
    """The first lies in the middle, the others to both sides."""
    return ''.join(f'          <sprite name="sprite_star{card}_{star}" frame="com_normal_star" scale="0.56" pos="{94 + dx},36" visible="no"/>\n'
                   for star, dx in enumerate((0, -26, 26, 52, -52), 1)).rstrip()


def times(i):
    """When a card is dealt, begins to turn, and shows its face."""
    return i * .07, DEALT + i * PACE, DEALT + i * PACE + .12


def gleam(i, x, y):
    _, turn, open_ = times(i)
    return f'''
      <node name="sprite_shine{i + 1}" pos="{x:.0f},{y:.0f}" visible="no">
        <sprite frame="effect_glow" color="#ffbf3c" blend="add" opacity="0">
          <anim in="anim" opacity="0 0; {turn - .35:.2f} 0; {turn:.2f} 255" scale="0 1; {turn - .35:.2f} 1 out; {open_ + .2:.2f} 1.9"/>
          <anim in="shine" opacity="0 255" scale="0 1.9 inout; 1.5 1.6 inout; 3 1.9 inout; 4.5 1.6 inout; 6 1.9"/>
        </sprite>
        <sprite frame="effect_rays" color="#ffcf5c" blend="add" opacity="0">
          <anim in="anim" opacity="0 0; {turn - .35:.2f} 0; {turn:.2f} 255; {open_ + .4:.2f} 70" scale="0 0.3; {turn - .35:.2f} 0.3 out; {open_ + .2:.2f} 0.8" rotation="0 0; 4 60"/>
          <anim in="shine" opacity="0 70" scale="0 0.8" rotation="0 60; 6 150"/>
        </sprite>
      </node>'''


def card(i, x, y):
    deal, turn, open_ = times(i)
    return f'''
      <node name="node_0{i}" size="148,206" anchor="0.5,0.5" pos="{x:.0f},{y:.0f}">
        <anim in="anim" pos="0 320,-200; {deal:.2f} 320,-200 out; {deal + .34:.2f} {x:.0f},{y:.0f}" rotation="0 200; {deal:.2f} 200 out; {deal + .34:.2f} 0"/>
        <sprite frame="result_card_back" scale="{SMALL}" pos="50%,50%">
          <anim in="anim" scale="0 {SMALL},{SMALL}; {turn:.2f} {SMALL},{SMALL} in; {open_:.2f} 0,{SMALL * 1.08:.2f}"/>
          <anim in="shine" scale="0 0"/>
        </sprite>
        <node size="188,262" anchor="0.5,0.5" scale="{SMALL}" pos="50%,50%">
          <anim in="anim" scale="0 0,{SMALL}; {open_:.2f} 0,{SMALL * 1.08:.2f} out; {open_ + .14:.2f} {SMALL * 1.1:.2f},{SMALL * 1.1:.2f} inout; {open_ + .32:.2f} {SMALL},{SMALL}"/>
          <sprite frame="result_card_face" pos="50%,50%"/>
          <sprite name="sprite_cardframe{i + 1}" frame="small_icon_frame_01" scale="1.34" pos="50%,175"/>
          <sprite name="sprite_itemicon{i + 1}" size="96,96" scale="1.34" pos="50%,175" visible="no"/>
          <ttf name="label_cardname{i + 1}" font="Arial-BoldMT 27" size="168,36" align="middle middle" pos="50%,70"/>
{stars(i + 1)}
        </node>
        <sprite frame="effect_glow" color="#fff0b8" blend="add" pos="50%,50%" opacity="0">
          <anim in="anim" opacity="0 0; {turn:.2f} 0; {open_:.2f} 230; {open_ + .3:.2f} 0" scale="0 0.5; {turn:.2f} 0.5 out; {open_ + .3:.2f} 1.9"/>
        </sprite>
        <button name="btn_card{i + 1}" click="clickCard{i + 1}" size="100%,100%" pos="50%,50%"/>
      </node>'''


def ten_cards():
    cards = ''.join(draw_(i, *place) for draw_ in (gleam, card) for i, place in enumerate(places()))
    sounds = ''.join(f'<sound at="{DEALT + i * PACE:.2f}" id="1"/>' for i in range(10))
    end = DEALT + 9 * PACE + .9
    return f'''<!-- Ten drawn cards. Written by sample/art/recruits.py. -->
<layout sheets="com_res/Resident.plist com_res/Resident_2.plist core_combat/result.plist animations/effects.plist" color="#5a3d2b">
  <layer anchor="0.5,0.5">
    <fill color="#241a2ee8"/>
    <sprite frame="effect_glow" color="#8f6fd0" pos="50%,50%" scale="6" opacity="120"/>
    <sprite frame="effect_rays" color="#ffdf9a" pos="50%,50%" scale="3.4" opacity="40">
      <anim in="anim" rotation="0 0; 4 20"/>
      <anim in="shine" rotation="0 20; 60 320"/>
    </sprite>
    <node pos="50%,50%+16" size="{SPREAD[0]},{SPREAD[1]}" anchor="0.5,0.5">
      <nine frame="com_title" insets="56,16,56,16" pos="50%,100%+36" size="340,72"/>
      <ttf name="labelTitle" font="Title 32" color="#fffaf0" pos="50%,100%+40"/>
      <node name="node_cards" size="100%,100%">{cards}
      </node>
      <button name="leftButton" click="leftHandler" frame="com_btn_yellow_01" frameDown="com_btn_yellow_02" frameOff="com_btn_grey_01" pos="50%,-32" size="240,76" titleFont="Title 32" titleColor="#fffaf0" title="确定"/>
      <button name="closeButton" click="dialogClose" frame="com_btn_close" frameDown="com_btn_close_on" frameOff="com_btn_close" pos="100%-40,100%+36"/>
    </node>
  </layer>
  <sequence name="anim" length="{end:.2f}" next="shine">{sounds}</sequence>
  <sequence name="shine" next="shine"/>
</layout>
'''


def draw():
    add(SHEET, 'recruit_landing', *LANDING, landing())
    add(SHEET, 'recruit_seal', 360, 360, seal())
    files['dlg_ui/TurnTenDialogView.ccbi'] = ten_cards()
