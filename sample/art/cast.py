"""How the people of sample/tables/ninjainfo.txt look, by their number there."""
from figure import Person as P

GREEN, TEAL, BLUE, NAVY, VIOLET, RED, ORANGE, OCHRE, BROWN, GREY, CREAM, YELLOW, PINK, BLACK, WHITE = (
    '#6aa46a', '#2f8d8c', '#4a86b8', '#2f4664', '#8265b8', '#c94a3a', '#dd7f3b', '#c39242', '#8f6040', '#8a9395', '#fbf1da', '#f0c14a',
    '#dd8a9c', '#3f3a46', '#eef0ea')

PEOPLE = {
    # One and two stars: people of the roads.
    1: P(hair='bowl', main=GREEN, holds='broom', mouth='grin', size=.86),                                                           # 阿笤
    2: P(hair='topknot', hair_colour='#6f6a66', skin='brown', big=True, old=True, features=('beard',), clothes='vest', main=BLUE, holds='hook'),   # 老缆
    3: P(hair='short', hair_colour='#5a3a2a', main=ORANGE, holds='lantern', eyes='happy', size=.88, features=('freckles',)),            # 小烛
    4: P(hair='bun', hair_colour='#e8e4dc', old=True, eyes='old', brows='stern', mouth='frown', clothes='robe', main='#7a8f5a', other='basket', size=.94),   # 采笋婆婆
    5: P(hair='ponytail', hair_colour='#7a4526', skin='tan', clothes='vest', main=BROWN, hat='band', trim=RED, holds='whip', mouth='grin'),   # 铁蹄
    6: P(hair='fringe', hair_colour='#5f5a58', skin='tan', hat='cap', main=NAVY, trim=YELLOW, features=('moustache',), holds='clapper', other='lantern', eyes='old'),   # 三梆
    7: P(hair='swept', hair_colour='#37474f', hat='straw', clothes='straw', main=TEAL, holds='nails', eyes='narrow', mouth='flat'),      # 雨蓑
    8: P(hair='tails', hair_colour='#4a3b30', main='#8ab35c', trim='#f4efcf', holds='whistle', eyes='lash', brows='raised', mouth='o', size=.93),   # 竹哨
    9: P(hair='bob', hair_colour='#dfe6e6', skin='tan', main='#7cb8c8', trim=WHITE, other='sack', eyes='lash', mouth='smirk'),            # 盐花
    10: P(hair='spiky', hair_colour='#c49a5c', skin='tan', scarf=OCHRE, clothes='vest', main='#a5673f', other='scroll', mouth='grin', size=.9, hat='goggles'),   # 砂鼠
    11: P(hair='fringe', hair_colour='#4a4038', skin='tan', big=True, clothes='armour', hat='helmet', main='#7d7466', trim=OCHRE, holds='spear', brows='stern', mouth='flat'),   # 云梯
    12: P(hair='veil', hair_colour='#6c9a8b', eyes='closed', clothes='dress', main='#8cc4b0', trim='#e9f6e4', hat='leaf', mouth='o', features=()),   # 浮萍
    13: P(hair='short', hair_colour='#3c3030', skin='brown', big=True, clothes='vest', main='#9b8466', holds='gauntlet', other='gauntlet', brows='stern', mouth='smirk'),   # 石碾
    14: P(hair='bald', clothes='monk', main='#e6b566', trim='#c96b3c', other='lantern', eyes='wide', size=.82, mouth='o'),                   # 灯芯
    # Three stars.
    15: P(hair='long', hair_colour='#50613c', clothes='dress', main='#a9cf83', trim=CREAM, belt='#5f8a4c', holds='willow', eyes='lash'),     # 柳丝
    16: P(hair='topknot', hair_colour='#2f3a48', skin='tan', main='#3f6f95', holds='half_oar', features=('scar',), brows='stern', mouth='smirk', hat='band', trim='#d8e6ee'),   # 断桨
    17: P(hair='buns', hair_colour='#5b2430', clothes='dress', main=RED, trim=YELLOW, belt='#7c2d2a', other='ankle_bells', eyes='lash', mouth='smirk'),   # 赤铃
    18: P(hair='mane', hair_colour='#cfd6dc', hat='wolf', skin='tan', clothes='coat', main='#6e7f9c', scarf=WHITE, holds='short_blade', back='wolf', eyes='fierce', eye_colour='#4a90cf'),   # 霜齿
    19: P(hair='parted', hair_colour='#26303c', clothes='robe', main=WHITE, trim='#2c3a48', belt='#2c3a48', holds='brush', back='birds', mouth='flat', features=('glasses',)),   # 墨鹭
    20: P(hair='ponytail', hair_colour='#a68b4f', main='#9db06a', trim='#5d6b3a', holds='short_blade', other='left_blade', eyes='narrow', mouth='flat'),   # 苇刀
    21: P(hair='bob', hair_colour='#8fb6cf', clothes='dress', main='#a9d6e4', trim=WHITE, belt='#5b8fae', other='shield', eyes='wide', eye_colour='#4a90cf', mouth='flat'),   # 镜水
    22: P(hair='buns', hair_colour='#33282a', skin='tan', clothes='vest', main='#a8432f', holds='flame', features=('soot',), mouth='grin', brows='stern'),   # 炭眉
    23: P(hair='spiky', hair_colour='#9c7a4b', hat='feather', trim='#d9573f', main='#c9a25c', other='nails', eyes='happy', size=.86),         # 山雀
    55: P(hair='ponytail', hair_colour='#3c3a30', main='#59a06f', trim='#f3efcf', holds='bamboo_sword', eyes='lash', mouth='grin', hat='band', size=.96),   # 青筠
    56: P(hair='swept', hair_colour='#2c3a52', main='#3f7fa8', trim='#dcecf2', holds='oar', mouth='flat', eye_colour='#3f7fa8', size=.96),       # 陆澈
    57: P(hair='tails', hair_colour='#b9472e', main='#e0713c', trim=YELLOW, holds='rocket', mouth='grin', features=('plaster',), size=.96, eyes='wide'),   # 小满
    # Four stars.
    24: P(hair='long', hair_colour='#33524f', clothes='cloak', main='#2f7f7a', trim='#dcefe6', hat='bell', holds='short_blade', eyes='closed', mouth='flat'),   # 听檐
    25: P(hair='topknot', hair_colour='#414a30', skin='tan', big=True, clothes='armour', main='#79a356', trim='#d9c48a', other='shield', holds='bamboo_sword', brows='stern'),   # 青篾
    26: P(hair='veil', hair_colour='#232a3c', hat='straw', clothes='cloak', main='#2a3550', trim='#6f7fa0', holds='lamp_pole', eyes='narrow', mouth='flat', features=('mask',)),   # 夜渡
    27: P(hair='spiky', hair_colour='#e0713c', clothes='armour', main='#b5402f', trim=YELLOW, scarf=RED, holds='spear', eyes='fierce', mouth='grin', size=.94),   # 烽子
    28: P(hair='long', hair_colour='#6a5f58', clothes='armour', hat='helmet', main='#b7a27e', trim=CREAM, holds='umbrella', eyes='lash', mouth='flat', brows='stern'),   # 折云
    29: P(hair='parted', hair_colour='#7d8578', clothes='robe', main='#8fa08a', trim='#e8e4d4', belt='#586654', holds='lute', eyes='closed', mouth='none', features=('blindfold',)),   # 空谷
    30: P(hair='bun', hair_colour='#4a3768', clothes='dress', main=VIOLET, trim=YELLOW, belt='#4a3768', holds='thread', eyes='lash', mouth='smirk', hat='flower'),   # 绣雷
    31: P(hair='veil', hair_colour='#bfe0ee', clothes='robe', main='#78b6da', trim=WHITE, belt='#3f7fa8', hat='crown', eyes='lash', eye_colour='#3c86c4', mouth='flat', other='nails'),   # 寒汐
    32: P(hair='curls', hair_colour='#5b3a26', skin='dark', clothes='robe', main='#dca64a', trim='#b5402f', holds='drum', eyes='happy', mouth='grin', hat='cloth'),   # 沙鸣
    # Five stars.
    33: P(hair='veil', hair_colour='#d8efe0', clothes='cloak', main='#49a078', trim='#f3f7e6', hat='feather', holds='sword', back='winds', eyes='lash', eye_colour='#2f8d6c'),   # 岚归
    34: P(hair='ponytail', hair_colour='#3b2c5e', clothes='armour', main='#7a5cb4', trim=YELLOW, scarf=RED, holds='spear', back='bolts', eyes='fierce', eye_colour='#a678d8', mouth='grin'),   # 缨
    35: P(hair='mane', hair_colour='#41607a', skin='brown', hat='straw', clothes='cloak', main='#2e6a94', trim='#d5f0ff', holds='trident', back='waves', features=('beard',), mouth='none', eyes='narrow'),   # 沧浪客
    36: P(hair='long', hair_colour='#8e2b24', clothes='dress', main='#e0532f', trim=YELLOW, belt='#8e2b24', holds='fan', back='flames', eyes='lash', eye_colour='#dd5b38', hat='flower', mouth='smirk'),   # 焰织
    37: P(hair='short', hair_colour='#4d3f34', skin='brown', big=True, clothes='armour', main='#9b8050', trim=CREAM, holds='hammer', back='mountains', brows='worried', mouth='flat', features=('beard',)),   # 岳默
    38: P(hair='bun', hair_colour='#4a342e', clothes='dress', main='#d9a05b', trim='#fff4cf', belt=RED, holds='lamp_pole', back='lights', eyes='lash', hat='bell'),   # 灯娘
    39: P(hair='swept', hair_colour='#8b8792', clothes='robe', main='#4e4653', trim='#b9b1c4', belt='#2f2a34', holds='mute_lute', back='shadow', eyes='narrow', mouth='flat'),   # 无弦
    40: P(hair='swept', hair_colour='#2e2834', clothes='cloak', main='#4a3f5e', trim=RED, features=('halfmask',), holds='short_blade', other='left_blade', back='bolts', eyes='fierce', mouth='flat'),   # 半面
    45: P(hair='ponytail', hair_colour='#3c3a30', clothes='cloak', main='#3f8f62', trim='#f3efcf', hat='leaf', holds='bamboo_sword', back='leaves', eyes='lash', eye_colour='#49a078', mouth='grin'),   # 青筠·御风
    46: P(hair='swept', hair_colour='#2c3a52', clothes='robe', main='#2f6f9c', trim='#dcecf2', belt='#1f3f5c', holds='oar', back='waves', eye_colour='#3f9fd0', mouth='smirk'),   # 陆澈·观潮
    47: P(hair='tails', hair_colour='#c9502e', clothes='armour', main='#e0713c', trim=YELLOW, holds='rocket', back='flames', mouth='grin', eyes='wide', eye_colour='#dd7f3b', hat='goggles'),   # 小满·破晓
    # Six stars.
    41: P(hair='mane', hair_colour='#e8e4dc', old=True, clothes='robe', main='#54756a', trim=YELLOW, belt='#3c4f48', features=('longbeard',), holds='bell_mallet', back='great_bell', eyes='old', brows='stern'),   # 寂
    42: P(hair='veil', hair_colour='#e59aa8', clothes='dress', main='#f4e3c8', trim='#d9573f', belt=TEAL, hat='flower', holds='flute', other='hand_bell', back='wheel', eyes='happy', mouth='grin'),   # 谣
    43: P(hair='mane', hair_colour='#a9dbe6', skin='pale', old=True, clothes='cloak', main='#2b6f8f', trim='#bfe6ee', hat='horns', features=('longbeard',), other='teacup', back='waves', eyes='closed'),   # 潮祖
    44: P(hair='bald', clothes='monk', main='#e0a03c', trim=RED, holds='staff', back='lights', eyes='closed', belt=BROWN),                    # 燃灯

    # The Silent League and others who stand in the way.
    201: P(hair='short', skin='tan', clothes='vest', main='#7d6a58', features=('mask',), trim='#4a4048', other='hand_bell', eyes='narrow', size=.84),            # 偷铃小贼
    202: P(hair='fringe', hat='hood', main='#3d4350', trim='#7d8698', features=('mask',), eyes='narrow', holds='short_blade'),                                 # 缄默会哨探
    203: P(hair='topknot', skin='tan', big=True, clothes='vest', main='#6a4f3c', features=('moustache', 'scar'), other='sack', holds='short_blade', mouth='none', eyes='fierce'),   # 耗子刘
    204: P(hair='fringe', hat='hood', clothes='cloak', main='#56606a', trim='#cfd6d6', features=('fullmask',), other='left_blade', holds='short_blade'),            # 屋脊行者
    205: P(hair='bald', old=True, clothes='robe', main='#4a4652', trim='#9a93a6', belt='#2d2a33', features=('longbeard',), hair_colour='#bdb7b0', other='scroll', eyes='closed', skin='pale'),   # 哑伯
    206: P(hair='spiky', hair_colour='#4a5230', skin='brown', clothes='vest', main='#6f7a45', features=('paint',), trim='#e6ddb8', holds='bow', back='arrows', eyes='fierce', mouth='frown'),   # 竹海山匪
    207: P(hair='bald', skin='straw', clothes='vest', main='#7f9a4c', eyes='hollow', eye_colour='#ffdc6a', brows='stern', mouth='none', features=('grain',), blush=False, holds='bamboo_sword'),   # 铃缚竹傀
    208: P(hair='fringe', hair_colour='#3c4228', skin='brown', big=True, hat='leaf', clothes='straw', main='#5f7a3a', features=('beard',), holds='axe', eyes='fierce'),     # 匪首·独笋
    209: P(hair='veil', hair_colour='#4d5340', skin='pale', clothes='robe', main='#5b6b48', trim='#c6cf9c', other='strings', eyes='narrow', mouth='smirk', blush=False),     # 竹傀师
    210: P(hair='bald', skin='pale', clothes='cloak', main='#37424a', trim='#90a4a8', features=('blindfold',), holds='needles', mouth='flat', blush=False),                 # 无蝉
    211: P(hair='short', skin='brown', hat='cloth', trim='#3f7fa8', clothes='vest', main='#7f98a8', holds='hook', eyes='fierce', mouth='smirk'),                         # 水匪
    212: P(hair='long', hair_colour='#c6d2d0', skin='salt', main='#8fa0a0', eyes='hollow', eye_colour='#bfeaf2', brows='worried', mouth='o', features=('cracks',), blush=False),   # 盐尸
    213: P(hair='mane', hair_colour='#2d3f52', skin='brown', big=True, hat='cloth', trim=RED, clothes='vest', main='#34607f', features=('beard', 'patch'), holds='trident', eyes='fierce'),   # 翻江
    214: P(hair='fringe', hat='hood', clothes='cloak', main='#2d2b35', trim='#6b667a', features=('mask',), other='sack', eyes='glow', eye_colour='#8fb0d8', blush=False),       # 灭灯人
    215: P(hair='parted', hair_colour='#2a3442', skin='pale', clothes='robe', main='#39505f', trim='#9fb6c0', holds='oar', eyes='closed', mouth='flat', blush=False),          # 沉舟
    216: P(hair='ponytail', hair_colour='#6a3f24', skin='tan', hat='cloth', trim='#c9682f', clothes='vest', main='#b08350', features=('mask',), holds='whip', eyes='fierce'),   # 马贼
    217: P(hair='bald', skin='sand', clothes='coat', main='#b98a4c', eyes='hollow', eye_colour='#ff9a4a', brows='stern', mouth='none', features=('cracks',), blush=False, big=True),   # 砂傀
    218: P(hair='mane', hair_colour='#4a342c', skin='brown', hat='feather', trim='#6b4a3a', clothes='cloak', main='#7c4030', holds='spear', features=('scar',), eyes='fierce', mouth='frown'),   # 秃鹫
    219: P(hair='fringe', hat='hood', main='#c49a5c', trim='#7d5a34', features=('mask',), holds='short_blade', other='nails', eyes='narrow'),                              # 流沙忍者
    220: P(hair='veil', hair_colour='#6d5a48', skin='pale', clothes='dress', main='#8a7358', trim='#d9c9a4', holds='shovel', eyes='closed', mouth='frown', blush=False),       # 埋歌
    221: P(hair='fringe', hat='helmet', skin='tan', clothes='armour', main='#6f6a66', trim='#a8483a', holds='spear', eyes='fierce', mouth='frown'),                        # 叛关士卒
    222: P(hair='fringe', hat='helmet', clothes='armour', main='#59616a', trim='#30363c', features=('fullmask',), holds='axe', other='shield', big=True),                     # 铁面守卫
    223: P(hair='topknot', hair_colour='#5a5048', skin='brown', big=True, clothes='armour', main='#7a4538', trim=YELLOW, features=('beard', 'scar'), holds='hammer', eyes='fierce'),   # 石锁
    224: P(hair='swept', hair_colour='#dfe4ea', clothes='cloak', main='#9fb0c0', trim=WHITE, features=('mask',), holds='short_blade', other='left_blade', eyes='narrow'),        # 云中刺客
    225: P(hair='long', hair_colour='#b7afbd', old=True, skin='pale', clothes='robe', main='#574a63', trim='#c9b6d6', holds='mute_lute', eyes='closed', brows='stern', mouth='frown', blush=False),   # 断弦
    226: P(hair='topknot', hair_colour='#2f3540', hat='band', trim='#b9c4cc', main='#44586a', features=('mask',), holds='sword', eyes='fierce'),                            # 湖畔死士
    227: P(hair='bald', skin='rust', clothes='armour', main='#6f8a76', eyes='hollow', eye_colour='#8fe0c0', brows='stern', mouth='none', features=('cracks',), blush=False, big=True, holds='bell_mallet'),   # 钟锈傀儡
    228: P(hair='bun', hair_colour='#d7d0c4', old=True, skin='pale', clothes='robe', main='#8d6a52', trim='#e2cfae', other='sack', eyes='old', mouth='o', brows='raised', blush=False),   # 空瓮
    229: P(hair='swept', hair_colour='#3c3050', clothes='cloak', main='#5b4a78', trim='#d6c4ee', features=('halfmask',), back='shadow', holds='short_blade', eyes='narrow', mouth='smirk'),   # 双面影侍
    230: P(hair='veil', hair_colour='#e6e2ee', skin='pale', clothes='cloak', main='#2b2838', trim='#8f84b4', hat='crown', features=('fullmask',), holds='staff', back='shadow'),   # 会主·息
    301: P(hair='buns', hair_colour='#3b4a52', hat=None, main='#7fb0b8', holds='broom', size=.82, brows='stern', mouth='frown'),                                       # 扫雨童
    302: P(hair='bald', clothes='monk', main='#8fa3a0', trim='#4d6a70', holds='staff', eyes='closed', mouth='flat'),                                                  # 檐下僧
    303: P(hair='parted', hair_colour='#6b4a3a', clothes='vest', main='#a8504a', trim='#d9573f', holds='umbrella', features=('glasses',)),                               # 伞匠
    304: P(hair='fringe', hair_colour='#7a7a78', hat='cap', old=True, clothes='robe', main='#4f6f8a', trim='#dcecf2', features=('moustache',), other='scroll', mouth='none', eyes='old'),   # 滴漏官
    305: P(hair='curls', hair_colour='#6f93b8', main='#9cc3dc', trim=WHITE, holds='umbrella', eyes='wide', brows='worried', mouth='o', size=.88),                        # 雨师学徒
    306: P(hair='swept', hair_colour='#30343c', hat='straw', clothes='cloak', main='#5a6b70', trim='#c6d0cc', holds='sword', eyes='narrow', mouth='flat'),                # 避雨的剑客
    307: P(hair='mane', hair_colour='#dfe6e8', old=True, clothes='robe', main='#4a8088', trim='#dff0ee', features=('longbeard',), holds='umbrella', other='hand_bell', eyes='closed', back='winds'),   # 听雨翁
    308: P(hair='short', hair_colour='#8a6a44', skin='tan', hat='shell', clothes='vest', main='#e0a48c', other='basket', size=.88, mouth='grin'),                        # 拾贝人
    309: P(hair='bald', skin='straw', clothes='coat', main='#b3935a', eyes='glow', eye_colour='#5aaede', mouth='none', features=('grain',), blush=False, holds='hook', other='hook'),   # 缆绳精
    310: P(hair='bun', hair_colour='#cfd6d6', skin='brown', old=True, clothes='robe', main='#5f8fa0', trim='#e0eedd', holds='hook', other='basket', eyes='old', mouth='smirk'),   # 晒网婆
    311: P(hair='fringe', hat='helmet', skin='tan', clothes='armour', main='#3f7fa8', trim='#dcecf2', holds='trident', brows='stern', mouth='flat'),                     # 潮汐巡官
    312: P(hair='topknot', hair_colour='#5c6468', skin='brown', clothes='vest', main='#56718a', features=('blindfold', 'beard'), holds='oar', trim='#d8e0dc'),            # 盲眼水手
    313: P(hair='spiky', hair_colour='#f0a08c', skin='coral', big=True, clothes='vest', main='#b8483f', holds='gauntlet', other='gauntlet', eyes='fierce', mouth='grin', blush=False),   # 珊瑚力士
    314: P(hair='veil', hair_colour='#3f8f9c', clothes='dress', main='#8ed0d0', trim='#fff4e0', belt='#e39a8a', hat='shell', holds='fan', back='waves', eyes='lash', eye_colour='#2f8d8c'),   # 潮音娘娘
    315: P(hair='tails', hair_colour='#8a5a3a', main='#d6b25c', trim='#7fae6a', mouth='grin', eyes='wide', size=.82, hat='feather', other='whistle'),                     # 学舌童子
    316: P(hair='short', hair_colour='#6a4a30', skin='tan', big=True, clothes='vest', main='#7a8f52', features=('beard',), holds='axe'),                               # 山谷樵夫
    317: P(hair='parted', hair_colour='#8f8a7c', clothes='robe', main='#a38a62', trim='#efe2c0', other='teacup', eyes='closed', hat='leaf'),                            # 吹埙人
    318: P(hair='bald', skin='rust', big=True, clothes='armour', main='#a39a86', eyes='hollow', eye_colour='#ffe9a0', brows='calm', mouth='o', features=('cracks',), blush=False),   # 回音壁
    319: P(hair='bob', hair_colour='#4a4458', clothes='robe', main='#b28ab8', trim='#f2e6f4', holds='lute', back='shadow', mouth='smirk', eyes='narrow'),                 # 双生琴师
    320: P(hair='fringe', hat='cap', clothes='armour', main='#5f6a58', trim='#d9c48a', features=('mask',), holds='spear', brows='stern'),                               # 守口如瓶
    321: P(hair='veil', hair_colour='#d9cfe6', skin='pale', clothes='cloak', main='#7d6f9c', trim='#f0e6c8', hat='bell', holds='staff', back='wheel', eyes='glow', eye_colour='#a08ad0', mouth='none', blush=False),   # 昨日之声
    # A helpful puppet, also shown for whoever has no picture.
    100016: P(hair='bald', skin='wood', clothes='vest', main='#7fae8a', eyes='hollow', eye_colour='#a8f0c8', brows='calm', mouth='none', features=('grain',), hat='leaf', size=.84),
}


def picture(number):
    """The name that the tables use for a person's picture."""
    return 'npc42_4' if number == 100016 else f'{"enemy" if number > 200 else "ninja"}_{number:02}'


CAST = {picture(number): who for number, who in PEOPLE.items()}
