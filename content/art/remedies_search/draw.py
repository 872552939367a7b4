"""The cabinet against longing: behind twelve doors sit six small patients, each in a jar, and the six things they long for.

Where doors and jars are stands in the scene ho_remedies.
"""
from hiding import *
from places import places
from rooms import *

R.seed('remedies_search')

PATIENTS = {'frog': 'crown, with a cap', 'bee': 'honey-pot, of glass', 'rabbit': 'carrot', 'squirrel': 'chestnut', 'bat': 'full-moon', 'butterfly': 'tulip'}
PICTURES = {'bee': 'honeybee', 'rabbit': 'rabbit-face', 'squirrel': 'chipmunk'}
WIDE, TALL = 142, 150  # of a compartment


def in_jar(what, c):
    """Somebody small behind glass, with a cork that has holes to breathe."""
    back = path('M-34 -34Q-44 -22 -44 -6V40Q-44 52 -32 52H32Q44 52 44 40V-6Q44 -22 34 -34Z', lin(mix(c, PAPER, 0.55), tone(c, -0.1), a=60), opacity=0.8)
    shine = path('M-32 -16V36', stroke='#fffdf0', stroke_width=6, stroke_linecap='round', opacity=0.55)
    edge_ = path('M-34 -34Q-44 -22 -44 -6V40Q-44 52 -32 52H32Q44 52 44 40V-6Q44 -22 34 -34Z', stroke=tone(c, -0.45), stroke_width=3)
    cork = rect(-32, -48, 64, 17, lin(HONEY, tone(HONEY, -0.4)), 4) + ''.join(circ(x, -41, 2.4, UMBER) for x in (-16, 0, 16))
    return back + move(drawing(what, 62), 0, 14) + shine + edge_ + cork


COLOURS = dict(zip(PATIENTS, (LEAF, AMBER, MIST, RUST, TIDE, PLUM)))
for patient, cure in PATIENTS.items():
    save_piece(f'remedies_search/{patient}', 110, 124, lit(move(in_jar(PICTURES.get(patient, patient), COLOURS[patient]), 0, 2, 0.9), 100, 0.04, side=0.25))
    save_piece(f'remedies_search/{patient}_cure', 110, 124, lurking(cure, 84))

# ---------- nobody stands in there alone: what x, y counts from is the middle of the compartment, and its floor is at 56
PRESERVED = {  # what stands in other jars, all of the same colour
    'frog': ('leafy-green', 'pea-pod'), 'bee': ('lemon', 'ear-of-corn'), 'rabbit': ('garlic', 'onion'), 'squirrel': ('potato', 'ginger-root'), 'bat': ('eggplant', 'fallen-leaf'), 'butterfly': ('hibiscus', 'maple-leaf'),
}  # fmt: skip
COMPANY = {
    'frog_cure': [('trophy, upset', -40, 24, 62, 0, BRASS, 0.4), ('bellhop-bell', 42, 34, 46, 0, BRASS, 0.4), ('trophy, of silver', 14, 8, 76, 0, BRASS, 0.5)],
    'bee_cure': [('amphora', -42, 16, 72, 0, HONEY, 0.6), ('funeral-urn, open', 44, 22, 62, 0, HONEY, 0.6), ('pot-of-food', 4, 14, 66, 0, HONEY, 0.6)],
    'rabbit_cure': [('hot-pepper', -40, 30, 56, 20, RUST, 0.4), ('ginger-root', 40, 32, 52, 0, HONEY, 0.5), ('roasted-sweet-potato', -30, -16, 54, 60, RUST, 0.6), ('hot-pepper', 42, -20, 52, 190, AMBER, 0.5)],
    'squirrel_cure': [('coconut', -40, 30, 54, 0, WALNUT, 0.5), ('potato', 42, 34, 46, 0, WALNUT, 0.6), ('peanuts', -30, -16, 50, 0, WALNUT, 0.5), ('cookie', 40, -12, 48, 0, WALNUT, 0.5)],
    'bat_cure': [('cookie', -42, 32, 46, 0, HONEY, 0.7), ('moon-cake', 42, 34, 46, 0, HONEY, 0.6), ('rice-cracker', -34, -20, 50, 0, HONEY, 0.7), ('coin', 42, -22, 44, 0, HONEY, 0.6)],
    'butterfly_cure': [('rose', -42, 18, 72, -10, RUST, 0.3), ('hibiscus', 40, 30, 50, 0, RUST, 0.4), ('rose', 40, -22, 66, 16, PLUM, 0.3), ('lotus', -30, -34, 44, 0, RUST, 0.4)],
}  # fmt: skip


def company_of(name):
    """Behind it, and a little before it."""
    if name in COMPANY:
        first, *others = COMPANY[name]
        return company(others), company([first])
    c, (left, right) = COLOURS[name], PRESERVED[name]
    behind = move(in_jar(left, c), -34, 4, 0.68) + move(in_jar(right, c), 38, 10, 0.62)
    return lit(behind, 110, 0.03, side=0.2), move(jar(0, 0, 26, 36, c), -46 if len(name) % 2 else 48, 57)


behind, before = '', ''
for name in [*PATIENTS, *COMPANY]:
    (x, y), = places('ho_remedies', f'things/{name}')
    column, row = round((x + 213) / 142), round((y + 202) / 150)
    one, two = company_of(name)
    behind += move(one, 470 + column * 142, 180 + row * 150)
    before += move(two, 470 + column * 142, 180 + row * 150)
save('remedies_search/company', 1366, 768, behind)

# What stands about in the room: everybody who is cured will find company of his own colours and shape there.
BROWN, DARK, GREY = mix(HONEY, WALNUT, 0.2), mix(MOSS, NIGHT, 0.3), mix(WALNUT, NIGHT, 0.35)
ROOM = [
    # bundles hung up to dry, for whoever has wings
    ('maple-leaf', 262, 92, 70, 170, MOSS, 0.75), ('fallen-leaf', 342, 92, 70, 200, MOSS, 0.75), ('maple-leaf', 344, 132, 58, 196, MOSS, 0.75), ('fallen-leaf', 268, 138, 54, 170, MOSS, 0.75),
    ('maple-leaf', 1018, 100, 72, 190, MOSS, 0.75), ('fallen-leaf', 1104, 88, 72, 160, MOSS, 0.75), ('maple-leaf', 1112, 132, 60, 170, MOSS, 0.75), ('fallen-leaf', 1030, 144, 56, 210, MOSS, 0.75),
    # pinned to the wall
    ('maple-leaf', 312, 214, 58, 14, DARK, 0.75), ('hibiscus', 304, 296, 54, 0, DARK, 0.8), ('fallen-leaf', 318, 374, 58, 30, DARK, 0.75),
    ('fallen-leaf', 1054, 216, 58, -30, DARK, 0.75), ('lotus', 1050, 296, 56, 0, DARK, 0.8), ('maple-leaf', 1046, 374, 58, -16, DARK, 0.75),
    # on the left table, and below it
    ('pot-of-food', 104, 402, 86, 0, BROWN, 0.7), ('basket', 142, 412, 68, 0, BROWN, 0.6), ('croissant', 234, 386, 58, -60, BROWN, 0.7), ('bread', 256, 418, 62, 0, BROWN, 0.6),
    ('cactus', 126, 512, 84, 0, GREY, 0.85), ('funeral-urn, of stone', 240, 514, 80, 0, GREY, 0.85), ('cactus', 290, 540, 78, 0, GREY, 0.85), ('onion', 86, 554, 62, 0, GREY, 0.75), ('garlic', 150, 546, 60, 0, GREY, 0.75),
    # on the right one, and below it
    ('sunflower', 1132, 398, 86, -14, AMBER, 0.3), ('sunflower', 1240, 400, 84, 16, AMBER, 0.3), ('sunflower', 1186, 372, 86, 0, AMBER, 0.3),
    ('leafy-green', 1126, 522, 80, 0, LEAF, 0.6), ('melon', 1240, 520, 74, 20, LEAF, 0.6), ('leafy-green', 1086, 564, 70, 0, LEAF, 0.6), ('pear', 1282, 552, 64, 0, LEAF, 0.6), ('pea-pod', 1188, 492, 62, -30, LEAF, 0.6),
]  # fmt: skip
BEFORE_THEM = [
    ('fallen-leaf', 338, 124, 46, 150, MOSS, 0.75), ('maple-leaf', 1040, 118, 52, 200, MOSS, 0.75), ('basket', 204, 426, 58, 0, BROWN, 0.6), ('coconut', 128, 434, 42, 0, BROWN, 0.6),
    ('basket', 170, 570, 68, 0, GREY, 0.7), ('onion', 222, 570, 56, 0, GREY, 0.75), ('lemon', 1150, 434, 40, 0, AMBER, 0.4), ('sunflower', 1206, 426, 56, 40, AMBER, 0.3),
    ('leafy-green', 1160, 562, 76, 0, LEAF, 0.6), ('pea-pod', 1212, 572, 60, 20, LEAF, 0.6),
]  # fmt: skip
save('remedies_search/front', 1366, 768, before + company(BEFORE_THEM))


# ---------- doors, seen shut and swung aside
def leaf_of_door(w, h, c, what):
    s = rect(-w / 2, -h / 2, w, h, lin(tone(c, 0.25), c, tone(c, -0.35), a=30), 4, stroke=tone(c, -0.55), stroke_width=2)
    s += panelled(-w / 2 + 10, -h / 2 + 10, w - 20, h - 20, c, 8)
    return s + move(disc(26, PAPER, what), 0, -6) + knob(w / 2 - 15, 20, 6)


SIGNS_OF_DOORS = ['sun', 'moon', 'star', 'fish', 'shell', 'anchor', 'leaf', 'key', 'bell', 'heart', 'drop', 'eye']
for i, what in enumerate(SIGNS_OF_DOORS, 1):
    save_piece(f'remedies_search/door_{i}', WIDE, TALL, leaf_of_door(WIDE - 8, TALL - 10, vary(MOSS, 0.06), what))


# ---------- the room
def cabinet_of(columns, rows):
    w, h = columns * WIDE, rows * TALL
    s = shade_flat(w + 60, h + 60, 6, 0.55, 8) + rect(-w / 2 - 26, -h / 2 - 22, w + 52, h + 48, lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.45), a=30), 6)
    s += rect(-w / 2 - 40, -h / 2 - 40, w + 80, 24, lin(tone(WALNUT, 0.5), WALNUT, tone(WALNUT, -0.4)), 5)
    for i in range(columns):
        for j in range(rows):
            x, y = -w / 2 + i * WIDE, -h / 2 + j * TALL
            s += rect(x + 4, y + 5, WIDE - 8, TALL - 10, lin(tone(UMBER, -0.35), tone(UMBER, 0.12)), 3)
            s += rect(x + 4, y + TALL - 17, WIDE - 8, 12, lin(tone(HONEY, 0.1), tone(HONEY, -0.45)))
    return s


def room():
    s = shell(mix(MOSS, NIGHT, 0.45), 'leaves', None, 'flags', mix(SLATE, HONEY, 0.3), back=(70, 40, 1296, 520))
    s += move(window(120, 210, columns=2), 178, 226) + move(window(120, 210, columns=2), 1188, 226)
    s += move(cabinet_of(4, 3), 683, 330)
    for x in (178, 1188):
        s += move(table(210, 100, WALNUT), x, 560)
    herbs = ''.join(move(bigleaf(vary(MOSS, 0.2), 34), 0, 0, 1, a) for a in (160, 180, 200, 172, 190))
    return s + ''.join(line([(x, 40), (x, 70)], HONEY, 2) + move(herbs, x, 70) for x in (290, 336, 1034, 1080))


save('remedies_search/background', 1366, 768, room() + company(ROOM) + glow(683, 300, 640, AMBER, 0.3, 420))

# ---------- how it is met on the back stairs: a small cabinet with one door, and who sits in it
body = rect(-50, -60, 100, 120, lin(tone(WALNUT, 0.25), tone(WALNUT, -0.4), a=30), 5) + rect(-38, -48, 76, 96, tone(UMBER, -0.3), 3)
save_piece('remedies_search/exhibit', 120, 140, body + move(leaf_of_door(76, 96, MOSS, 'heart'), 0, 0))
save_piece('remedies_search/exhibit_awake', 120, 140, body + move(in_jar('frog', LEAF), 0, 6, 0.68) + move(drawing('crown', 22), 0, -8))

# ---------- whoever is cured plays hide-and-seek, in the colours of the room
HIDERS = {
    'frog': (96, -8, LEAF, 0.75), 'bat': (92, 180, tone(GREY, -0.3), 0.6), 'butterfly': (82, 200, mix(HONEY, WALNUT, 0.5), 0.75),
    'bee': (97, 50, AMBER, 0.5), 'rabbit': (92, 8, mix(GREY, PAPER, 0.12), 0.85), 'squirrel': (95, 0, BROWN, 0.8),
}  # fmt: skip
for who, (size, *more) in HIDERS.items():
    save_piece(f'remedies_search/hiding_{who}', 130, 130, lurking(PICTURES.get(who, who), size, *more, far=0.03))

# ---------- at the end nobody sits in a jar any more
party = glow(0, 10, 330, AMBER, 0.6, 150) + cast(0, 78, 250, 16, 0.5)
party += company([
    ('full-moon', 190, -84, 84), ('bat', 196, -70, 92, 10), ('honey-pot, of glass', -112, 34, 88), ('honeybee', -96, -40, 66, -10), ('tulip', 112, 24, 104, 6), ('butterfly', 116, -46, 74, 14),
    ('frog', -212, 30, 104), ('crown, with a cap', -212, -32, 66, -4), ('rabbit-face', 8, 20, 108), ('carrot', 40, 54, 66, 20), ('chipmunk', 220, 32, 96), ('chestnut', 188, 58, 44),
])  # fmt: skip
save_piece('remedies_search/ending', 660, 330, party)
