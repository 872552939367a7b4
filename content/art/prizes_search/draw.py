"""The prize stall: four who have set their hearts on something, and the small change of a fair that pays for it. Later
come the mice, each in the colour of its shelf.

Where everything is stands in the scene ho_prizes.
"""
from folk import person
from hiding import *
from rooms import *

R.seed('prizes_search')

CHANGE = {
    'boy': ['coin', 'chestnut', 'marble'], 'girl': ['candy', 'ring', 'cherries'],
    'sailor': ['admission-tickets', 'spiral-shell', 'old-key'], 'lady': ['four-leaf-clover', 'feather', 'gem-stone'],
}  # fmt: skip
PRIZES = {'boy': 'kite', 'girl': 'teddy-bear', 'sailor': 'sailboat, in a bottle', 'lady': 'carousel-horse'}
BIG = 1.5


# Each shelf has one colour, and so have the small things that lie there.
GOLD, RED, BROWN, BLUE, GREEN = BRASS, RUST, tone(HONEY, -0.15), TIDE, MOSS
COLOURS = {
    'coin': (GOLD, 0.5), 'old-key': (GOLD, 0.6), 'candy': (RED, 0.4), 'admission-tickets': (RED, 0.5), 'cherries': (RED, 0.35), 'ring': (HONEY, 0.4),
    'chestnut': (mix(BROWN, RUST, 0.5), 0.5), 'spiral-shell': (BROWN, 0.6), 'feather': (BROWN, 0.6), 'gem-stone': (BLUE, 0.5), 'four-leaf-clover': (GREEN, 0.7),
}  # fmt: skip
SEEN_AS = {'old-key': 'old-key, with a tag', 'spiral-shell': 'spiral-shell, long', 'feather': 'feather, banded'}


def glass_ball(r, c):
    return circ(0, 0, r, ball(c)) + circ(-r * 0.33, -r * 0.4, r * 0.25, '#ffffff', r * 0.2, opacity=0.6)


def small(what):
    return glass_ball(40, TIDE) + path(
        'M-30 14Q-10 -24 8 4T34 -10', stroke=LAMP, stroke_width=7, stroke_linecap='round', opacity=0.8
    ) if what == 'marble' else lurking(SEEN_AS.get(what, what), 90, 0, *COLOURS[what])


for who, things in CHANGE.items():
    for what in things:
        save_piece(f'prizes_search/{what.replace("-", "_")}', 112, 112, small(what))
    save_piece(f'prizes_search/{who}_prize', 110, 110, lurking(PRIZES[who], 92))
    wish = path(
        'M-52 -40Q-52 -62 0 -62Q52 -62 52 -40Q52 -12 14 -8L2 14L-4 -8Q-52 -10 -52 -40Z', lin('#fffdf0', PAPER),
        stroke=tone(HONEY, -0.3), stroke_width=2
    )
    save_piece(f'prizes_search/{who}', 230, 320, move(person(who), 0, 140, BIG) + move(wish + move(lurking(PRIZES[who], 50), 0, -36), 56, -84))
    save_piece(f'prizes_search/{who}_glad', 230, 320, move(person(who), 0, 140, BIG) + move(lurking(PRIZES[who], 84), 46, 62))


def awning():
    s = ''
    for i in range(18):
        c = (RUST, PAPER, TIDE, PAPER)[i % 4]
        s += path(f'M{i * 78 - 20} -10H{i * 78 + 58}V92Q{i * 78 + 19} 126 {i * 78 - 20} 92Z', lin(tone(c, 0.12), tone(c, -0.3)))
    return s + ''.join(glow(x, 124, 42, AMBER, 0.6) + circ(x, 124, 8, ball((LAMP, RUST, LEAF)[i % 3])) for i, x in enumerate(range(20, 1366, 78)))


def shelf_of_prizes(x, y, w, c, things):
    """Crowded, and all of it in one colour. Each is (what, where, size, turn); those with a `^` stand behind, on a step."""
    s = rect(x + 8, y - 38, w - 16, 38, lin(tone(c, -0.35), tone(c, -0.6)), 3) + rect(x, y, w, 11, lin(tone(WALNUT, 0.5), tone(WALNUT, -0.4)), 2)
    for what, at, size, turn in sorted(things, key=lambda thing: '^' not in thing[0]):
        s += move(lurking(what.strip('^'), size, turn, c, 0.5), x + at, y - size * 0.46 - (36 if '^' in what else 0))
    return s


def bottles(x, y, *rings):
    """For throwing rings at."""
    s = ''
    for i, c in enumerate(rings):
        u = x + i * 36
        s += path(
            f'M{u - 6} {y - 92}H{u + 6}V{y - 62}Q{u + 16} {y - 48} {u + 15} {y}H{u - 15}Q{u - 16} {y - 48} {u - 6} {y - 62}Z',
            lin(tone(MOSS, 0.3), MOSS, tone(MOSS, -0.5), a=0), opacity=0.95
        )
        if c:
            s += path(f'M{u - 24} {y - 56}A24 9 0 0 0 {u + 24} {y - 56}', stroke=c, stroke_width=7)
            s += circ(u, y - 56, 24, 'none', 9, stroke=c, stroke_width=6, opacity=0.5)
    return s


def room():
    s = shell(mix(NIGHT, PLUM, 0.5), 'stripes', None, 'boards', HONEY, 'plain', back=(40, 10, 1326, 470))
    s += shelf_of_prizes(
        90, 228, 540, GOLD,
        [
            ('^trumpet, with a banner', 40, 86, 12), ('bell', 92, 72, 0), ('^trophy, of silver', 200, 84, 0),
            ('honey-pot, of glass', 254, 66, 0), ('^crown, of paper', 300, 82, -8), ('1st-place-medal', 348, 74, 0),
            ('^postal-horn', 452, 84, 0), ('sports-medal', 506, 74, 10), ('^saxophone', 146, 88, 0),
            ('^star', 250, 76, 0), ('^sunflower', 396, 86, 0)
        ]
    )
    s += shelf_of_prizes(
        736, 228, 540, RED,
        [
            ('^closed-book', 40, 80, 10), ('flower-playing-cards', 86, 70, -12), ('envelope', 190, 74, 12),
            ('^balloon', 230, 84, 0), ('mushroom, picked', 282, 70, 0), ('^lobster', 380, 86, 0),
            ('^red-paper-lantern', 500, 84, 0), ('^rose', 132, 88, 14), ('^boxing-glove', 318, 80, 0),
            ('^lady-beetle', 440, 74, 20)
        ]
    )
    s += shelf_of_prizes(
        90, 344, 540, BROWN,
        [
            ('hedgehog', 42, 74, 0), ('^basket', 92, 84, 0), ('potato', 190, 56, 0), ('^snail, withdrawn', 240, 82, 0),
            ('^violin, in its case', 346, 88, 8), ('snail, withdrawn', 388, 60, 0), ('^amphora, black', 452, 80, 0),
            ('peanuts', 500, 64, 20), ('^chipmunk', 166, 86, 0), ('^owl, white', 296, 82, 0), ('^guitar', 400, 88, 24)
        ]
    )
    s += shelf_of_prizes(
        736, 344, 540, BLUE,
        [
            ('^whale', 42, 84, 0), ('yo-yo', 88, 68, 0), ('^closed-umbrella', 258, 84, 10),
            ('nazar-amulet', 306, 62, 0), ('^telescope, of brass', 352, 84, 0), ('^octopus', 452, 82, 0),
            ('blue-book', 504, 66, 14), ('^fish', 124, 80, 0), ('^teapot', 196, 82, 0), ('^yarn, a skein', 404, 72, 0)
        ]
    )
    return s + awning() + glow(683, 250, 640, AMBER, 0.22, 300)


def balls(x, y, w, colours):
    """Glass balls, heaped behind the edge of a crate that stands at y."""
    return ''.join(move(glass_ball(r, c), x + w * u, y - v) for u, v, r, c in colours)


behind = balls(28, 572, 150, [(0.16, 22, 30, TIDE), (0.8, 24, 34, MOSS), (0.52, 58, 28, PLUM), (0.96, -2, 24, TIDE)])
behind += bottles(640, 590, HONEY, None, RUST, HONEY)
behind += company(
    [
        ('potted-plant', 1216, 552, 92, 0, GREEN, 0.5), ('cactus', 1322, 552, 78, 0, GREEN, 0.6),
        ('shamrock', 1262, 520, 70, 0, GREEN, 0.7), ('herb', 1316, 506, 70, 30, GREEN, 0.6)
    ]
)
save_piece('prizes_search/hat', 124, 124, lurking('top-hat', 112, 0, BLUE, 0.6))
save_piece('prizes_search/plant_cloth', 170, 130, cloth(140, 104, GREEN))
save_piece('prizes_search/bottle_cloth', 170, 130, cloth(146, 106, RUST))
save('prizes_search/behind', 1366, 768, behind)
front = balls(28, 588, 150, [(0.36, 12, 26, MOSS), (0.72, 8, 22, TIDE)]) + crate(28, 640, 150, 60, 0.16, HONEY)
front += crate(612, 644, 150, 56, 0.16, RUST) + crate(1190, 640, 150, 60, 0.16, TIDE)
# before each of them stands something of its own colour
front += company([
    ('bell', 204, 200, 60, -6, GOLD, 0.5), ('honey-pot, of glass', 276, 206, 46, 0, GOLD, 0.5), ('trophy, of silver', 534, 202, 50, 0, GOLD, 0.5), ('1st-place-medal', 448, 206, 46, 0, GOLD, 0.5),
    ('envelope', 898, 204, 52, -8, RED, 0.5), ('mushroom, picked', 1034, 204, 50, 0, RED, 0.5), ('red-apple, halved', 1100, 208, 42, 0, RED, 0.4), ('flower-playing-cards', 1146, 202, 52, -14, RED, 0.5),
    ('potato', 264, 322, 46, 0, BROWN, 0.5), ('hedgehog', 194, 318, 52, 0, BROWN, 0.5), ('snail, withdrawn', 346, 320, 48, 0, BROWN, 0.5), ('peanuts', 412, 324, 44, 20, BROWN, 0.5), ('amphora, black', 552, 314, 58, 0, BROWN, 0.5),
])  # fmt: skip
save('prizes_search/background', 1366, 768, room())
save('prizes_search/front', 1366, 768, front)

for name, c in {'gold': GOLD, 'red': RED, 'brown': BROWN, 'blue': BLUE, 'green': GREEN, 'plum': PLUM}.items():
    save_piece(f'prizes_search/{name}_mouse', 76, 76, lurking('mouse-face', 54, 0, c, 0.78))
supper = cast(0, 34, 90, 10, 0.6) + drawing('cheese-wedge', 96)
supper += ''.join(
    move(drawing('mouse', 56, flip=flip), x, y)
    for x, y, flip in ((-72, 14, True), (70, 18, False), (14, -40, False))
)
save_piece('prizes_search/ending', 220, 170, glow(0, 0, 90, AMBER, 0.5) + supper)

# ---------- how it is met: an empty hook on a post, and a swing with somebody on it
post = cast(-67, 112, 40, 8, 0.6) + rect(-74, -74, 14, 184, lin(tone(HONEY, 0.3), tone(HONEY, -0.35), a=0), 4)
post += rect(-94, 102, 54, 12, lin(tone(HONEY, 0.2), tone(HONEY, -0.4)), 4)
hook = post + rect(-72, -62, 132, 14, lin(tone(HONEY, 0.3), tone(HONEY, -0.3)), 4)
hook += path('M0 -50V-34Q0 -22 10 -24', stroke=metal(), stroke_width=6, stroke_linecap='round')
tag = path('M-22 6L0 -10L22 6V40H-22Z', lin(PAPER, tone(PAPER, -0.2)), stroke=tone(HONEY, -0.4), stroke_width=2) + write('3', 0, 24, 26, RUST)
save_piece('prizes_search/exhibit', 200, 250, hook + move(tag, 4, -8))
swing = post + rect(-72, -62, 132, 14, lin(tone(HONEY, 0.3), tone(HONEY, -0.3)), 4)
swing += threads([[(x, -50), (x, 66)] for x in (-42, 50)], tone(PAPER, -0.15), 4)
swing += rect(-50, 64, 108, 10, lin(tone(RUST, 0.2), tone(RUST, -0.3)), 4)
save_piece('prizes_search/exhibit_awake', 200, 250, swing + move(drawing('teddy-bear', 92), 4, 26))
