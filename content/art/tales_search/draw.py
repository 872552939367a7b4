"""The tale-teller's office: his book of tales, a letter with another one inside, and whatever he used as a bookmark.

Sheets are drawn as large as they are read; what stands on them is text of the game.
"""
from corners import *
from frames import book
from hiding import *
from papers import *
from rooms import *

R.seed('tales_search')


# ---------- the room
def corkboard(w, h):
    s = rect(-w / 2 - 12, -h / 2 - 12, w + 24, h + 24, lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.4), a=40), 6)
    s += rect(-w / 2, -h / 2, w, h, lin(tone(HONEY, -0.05), tone(HONEY, -0.32), a=50), 3, filter=grain(0.4, 0.4, 0.3, 0.2, 7))
    for x, y, a, c in (
        (-118, -42, -6, PAPER), (-52, -58, 4, mix(PAPER, TIDE, 0.3)), (116, -50, 5, PAPER),
        (-112, 44, 5, mix(PAPER, AMBER, 0.4)), (110, 44, -4, mix(PAPER, RUST, 0.25))
    ):
        words = threads([[(-20, y1), (R.uniform(6, 22), y1)] for y1 in (-16, -6, 4, 14)], UMBER, 1.6, opacity=0.5)
        s += move(note(words, 62, 66, 0, c), x, y, 0.95, a)
    return s + threads([[(-118, -66), (-52, -82), (116, -74), (110, 20)], [(-52, -82), (-112, 20)]], RUST, 1.6, opacity=0.9)


def speaking_tube():
    horn = path('M-30 -26Q0 -12 0 12L14 12Q14 -12 44 -26Z', lin(tone(BRASS, 0.45), BRASS, tone(BRASS, -0.45), a=0))
    horn += circ(7, -26, 37, lin(tone(BRASS, 0.5), tone(BRASS, -0.3)), 9) + circ(7, -26, 30, UMBER, 6)
    flange = circ(7, 210, 20, metal(tone(BRASS, -0.1))) + ''.join(circ(7 + 13 * math.cos(i), 210 + 13 * math.sin(i), 2.4, UMBER) for i in (0.8, 2.4, 3.9, 5.5))
    return path('M7 10V210', stroke=tone(BRASS, -0.4), stroke_width=14) + path('M5 10V210', stroke=tone(BRASS, 0.2), stroke_width=5) + flange + horn


def room():
    s = shell(mix(PLUM, NIGHT, 0.25), 'stars', WALNUT, 'boards', WALNUT, back=(90, 40, 1276, 500))
    s += move(window(130, 200, columns=2, curtain=RUST), 196, 214)
    s += move(cabinet(200, 320, 4, WALNUT, 'books books jar', glass=False), 386, 506)
    s += move(cabinet(200, 320, 4, WALNUT, 'books globe books', glass=False), 1010, 506)
    s += move(corkboard(320, 196), 722, 206) + move(speaking_tube(), 508, 226)
    s += move(rug(620, 110, RUST, HARBOUR), 683, 640) + move(floor_lamp(300, True), 1200, 590) + move(armchair(190, MOSS), 1100, 640)
    return s + move(table(430, 134, WALNUT), 660, 646)


save('tales_search/background', 1366, 768, room() + glow(1190, 320, 520, AMBER, 0.45, 420) + glow(660, 480, 420, AMBER, 0.2, 240))

# ---------- how the papers lie about
lying = g(
    g(book(880, 500, PLUM), transform='scale(.22 .11)')
    + threads(
        [[(-84 + 94 * k, y), (-18 + 94 * k, y + 1)] for k in (0, 1) for y in (-18, -9, 0, 9)], UMBER, 1.3, opacity=0.5
    )
)
save_piece('tales_search/book', 240, 100, cast(4, 30, 112, 10, 0.5) + lying)
shut = rect(-44, -29, 88, 58, lin('#fff6e0', PAPER, tone(PAPER, -0.2), a=55), 2)
shut += path('M-44 -28L0 8L44 -28', tone(PAPER, 0.08), stroke=tone(PAPER, -0.45), stroke_width=1.6)
shut += circ(0, 6, 9, ball(RUST))
open_ = poly(
    [(-44, -28), (0, -62), (44, -28)], lin(tone(PAPER, -0.28), tone(PAPER, -0.08)), stroke=tone(PAPER, -0.45),
    stroke_width=1.2
)
open_ += poly([(-34, -26), (-31, -48), (34, -44), (35, -26)], '#fffaf0')
open_ += rect(-44, -29, 88, 58, lin('#fff6e0', PAPER, tone(PAPER, -0.2), a=55), 2)
open_ += path('M-44 28L-10 0M44 28L10 0', stroke=tone(PAPER, -0.4), stroke_width=1.4)
for name, body in (('envelope', shut), ('envelope_open', open_)):
    save_piece(
        f'tales_search/{name}', 130, 150,
        g(shade_flat(84, 54, 2, 0.5, 5) + body, filter=rim(1, 3, 0.6, 0.3), transform='rotate(-5)')
        + move(pin(TIDE), 2, -28)
    )
slip = rect(-62, -42, 124, 84, lin('#fffdf4', tone(PAPER, 0.1), tone(PAPER, -0.16), a=55), 2) + crease(0, -42, 0, 42, 0.9, 12) + crease(-62, 0, 62, 0, 0.7, 12)
save_piece('tales_search/slip', 160, 120, g(shade_flat(118, 78, 2, 0.55, 6) + slip + move(sign('star', RUST, 26), -30, -20), transform='rotate(6)'))

# ---------- how they are read
worn = rect(-440, -248, 880, 496, PAPER, opacity=0.5, filter=grain(0.011, 0.014, 0.12, 0.1, 4, '#7a4a20'))
save_piece('tales_search/sheet_book', 980, 600, book(880, 500, PLUM) + g(worn, style='mix-blend-mode:multiply') + stain(-330, 170, 40, o=0.25))
save_piece('tales_search/sheet_letter', 600, 600, paper(520, 520, folds='h', wet=[(180, -190, 46)], seed=5))


def crayon(points, c, width=5):
    return line(points, c, width, opacity=0.85, filter=rough(4, 0.25, 5))


moon = crayon([(150 + 34 * math.cos(i), -120 + 34 * math.sin(i)) for i in (1.2, 2, 2.8, 3.6, 4.4, 5.1)], AMBER, 6)
bed = crayon([(40, 120), (40, 170), (210, 170), (210, 96)], RUST) + crayon([(42, 140), (208, 140)], HARBOUR)
bed += crayon([(60 + 14 * math.cos(i), 126 + 12 * math.sin(i)) for i in range(7)], UMBER, 4)
father = crayon([(130 + 16 * math.cos(i), 22 + 16 * math.sin(i)) for i in range(7)], UMBER, 4)
father += crayon([(130, 38), (128, 92)], TIDE, 7) + crayon([(128, 56), (92, 74), (98, 92)], TIDE, 5)
father += crayon([(126, 92), (112, 134)], UMBER) + crayon([(130, 92), (146, 134)], UMBER)
save_piece(
    'tales_search/sheet_slip', 640, 500,
    paper(
        540, 400, tone(PAPER, 0.15), folds='v h', torn='left', ruled=rules(540, 400, 40), seed=12,
        on_it=moon + bed + father
    )
)


# ---------- the pictures in the tales, as if cut in wood
def woodcut(body):
    rows = ' '.join(f'{a} {b} {c} 0 {d}' for a, b, c, d in ((0.26, 0.5, 0.1, 0.12), (0.22, 0.44, 0.1, 0.06), (0.18, 0.36, 0.08, 0.02)))
    return g(body, filter=filt(f'<feColorMatrix values="{rows} 0 0 0 .82 0"/>'))


waves = ''.join(path(f'M-150 {y}' + 'q12 -9 25 0t25 0' * 6, stroke=UMBER, stroke_width=2, opacity=0.55) for y in (62, 76, 90))
stars = ''.join(move(sign('star', UMBER, 13), x, y) for x, y in ((-120, -78), (-60, -104), (40, -98), (116, -70)))
lamp_ = move(lantern(0, 0, 2.3), 0, -64)
lamp_ += ''.join(
    line(
        [
            (70 * math.cos(i * 0.5236), 30 + 70 * math.sin(i * 0.5236)),
            (98 * math.cos(i * 0.5236), 30 + 98 * math.sin(i * 0.5236))
        ],
        UMBER, 2, False, opacity=0.5
    )
    for i in range(12)
)
for i, picture in enumerate(
    (
        move(drawing('spouting-whale', 170), 0, 0) + waves,
        move(drawing('sailboat', 160), 0, -6) + move(drawing('mouse-face', 46), -34, 30) + waves, lamp_
    ),
    1
):
    save_piece(f'tales_search/tale_{i}', 360, 280, woodcut(picture + stars))

# ---------- whatever lay at hand: in his book for so long that it has taken on the ink of the pictures
BOOKMARKS = {  # hardly larger than what is printed there
    'spoon': (90, 116), 'feather': (86, 40), 'scarf': (82, 12), 'old-key': (86, 50), 'admission-tickets': (82, -14), 'paintbrush': (88, 74),
    'socks': (82, -10), 'four-leaf-clover': (80, 18), 'butterfly': (82, -20),
}  # fmt: skip
SEEN_AS = {
    'teapot': 'teapot, of porcelain', 'old-key': 'old-key, with a tag', 'butterfly': 'butterfly, at rest',
    'top-hat': 'top-hat, crushed', 'hourglass-done': 'hourglass-done, broken', 'owl': 'owl, white'
}
for name, (size, turn) in BOOKMARKS.items():
    body = g(look(SEEN_AS.get(name, name)), transform=f'rotate({turn}) scale({size / 32:.3f}) translate(-16 -16)')
    save_piece(f'tales_search/{name.replace("-", "_")}', size * 1.3, size * 1.3, woodcut(body) + g(body, opacity=0.06))

# What is printed round them: a border of two rows below both pages, one above the picture, and some beside it.
BORDER = [(-400 + 58 * i, (204, 166)[i % 2]) for i in range(7)] + [(52 + 58 * i, (166, 204)[i % 2]) for i in range(7)]
BORDER += [(62 + 66 * i, (-200, -190)[i % 2]) for i in range(6)] + [(64, -64), (390, -112), (64, 10), (398, -36)]
AROUND = [  # a place left free is that of a bookmark
    ['fish, slim', 'cooking', '', 'fork-and-knife', 'spiral-shell, long', 'fishing-pole', 'crab', 'tropical-fish', 'pretzel', 'octopus', '', 'knot', 'squid', 'jellyfish',
     'fish, eaten', 'coral', 'ring-buoy', 'dolphin', 'shrimp', 'fish, slim', 'oyster', '', 'turtle', 'lobster'],
    ['hook', 'wrench', 'anchor, with four arms', '', 'scissors', 'magnifying-glass-tilted-left', 'wheel', 'cheese-wedge', 'chocolate-bar', 'world-map', 'envelope', '', 'newspaper', 'sandwich',
     'baguette-bread', 'telescope', 'carrot', '', 'screwdriver', 'croissant', 'cookie', 'fish, eaten', 'cheese-wedge', 'candle, unlit'],
    ['black-cat', 'gloves', 'flat-shoe', 'hiking-boot, of rubber', '', 'ballet-shoes', 'running-shoe', 'shamrock', 'tulip', 'shamrock', 'sunflower', '', 'shamrock', 'hyacinth',
     'bat', 'honeybee', 'ribbon', 'bat', '', 'lady-beetle', 'spider', 'beetle', 'mushroom, brown', 'candle, burnt down'],
]  # fmt: skip
for i, motifs in enumerate(AROUND, 1):
    prints = ''.join(
        g(look(what), transform=f'translate({x} {y}) rotate({R.uniform(-14, 14):.0f}) scale(2.1) translate(-16 -16)')
        for what, (x, y) in zip(motifs, BORDER) if what
    )
    save_piece(f'tales_search/around_{i}', 880, 500, woodcut(prints))

# What lies on letters keeps its colours, and company.
save_piece('tales_search/ring', 110, 110, lurking('ring', 84, 128, SLATE, 0.68))
save_piece('tales_search/maple_leaf', 130, 130, lurking('maple-leaf', 88, 16, tone(RUST, 0.25), 0.85))
save_piece('tales_search/puzzle_piece', 120, 120, lurking('puzzle-piece', 88, 16, PAPER, 0.86))
small = (
    ('safety-pin', -84, 206, 74, 20), ('paperclip', -214, 116, 66, -20), ('coin', -212, 214, 48, 0), ('sewing-needle', -146, 214, 78, 10), ('nut-and-bolt', -88, 128, 60, 0), ('paperclip', 32, 216, 62, 60),
    ('linked-paperclips', -150, 138, 70, 30), ('hook', -26, 134, 66, 30), ('gear', -212, 166, 56, 0), ('magnet', 26, 146, 62, -24), ('nut-and-bolt', 214, 214, 54, 60),
)  # fmt: skip
save_piece('tales_search/on_letter', 560, 540, company([(*one, SLATE, 0.6) for one in small]))
torn = ''.join(
    move(
        g(
            poly(
                [
                    (u + R.uniform(-13, 13), v + R.uniform(-13, 13))
                    for u, v in ((-34, -30), (-6, -34), (24, -34), (38, 6), (14, 34), (-28, 28), (-36, 0))
                ],
                lin(tone(PAPER, 0.2), tone(PAPER, -0.12)), filter=rough(5, 0.05)
            ),
            filter=rim(1, 3, 0.5, 0.4)
        ),
        x, y, k, a
    )
    for x, y, k, a in (
        (212, -150, 0.9, 20), (134, -128, 0.8, 110), (218, -84, 0.8, 200), (70, -156, 0.85, 60), (226, -20, 0.75, 150),
        (150, -64, 0.8, 280), (84, -92, 0.7, 10)
    )
)
flowers_ = ''.join(
    crayon([(x, 190), (x + 4, 150)], MOSS)
    + g(
        path(
            f'M{x + 4} 136'
            + ''.join(
                f'Q{x + 4 + 34 * math.cos(i * 1.05):.0f} {146 + 34 * math.sin(i * 1.05):.0f} {x + 4 + 9 * math.cos(i * 1.05 + 0.5):.0f} {146 + 9 * math.sin(i * 1.05 + 0.5):.0f}'
                for i in range(6)
            ),
            tone(RUST, 0.1), stroke=RUST, stroke_width=5
        ),
        filter=rough(4, 0.25, 5), opacity=0.85
    )
    for x in (-226, -168, -50, 10)
)
save_piece('tales_search/on_slip', 600, 480, torn + flowers_)

# What stands in the room is of the colours there.
ROOM = {'teapot': (96, 0, RUST, 0.7), 'top-hat': (96, -8, MOSS, 0.75), 'hourglass-done': (92, 0, BRASS, 0.55), 'owl': (88, 0, mix(PLUM, WALNUT, 0.5), 0.7)}
for name, (size, turn, c, like) in ROOM.items():
    save_piece(f'tales_search/{name.replace("-", "_")}', size * 1.3, size * 1.3, lurking(SEEN_AS.get(name, name), size, turn, c, like))
dark = mix(PLUM, WALNUT, 0.5)
near_ = company([
    ('trophy, of silver', 318, 138, 76, 0, BRASS, 0.6), ('amphora, black', 356, 136, 76, 0, HONEY, 0.7), ('sake', 474, 150, 54, 0, BRASS, 0.7),
    ('mantelpiece-clock', 938, 142, 66, 0, dark, 0.6), ('nesting-dolls', 990, 138, 76, 0, dark, 0.7), ('nesting-dolls', 1086, 138, 78, 0, dark, 0.7, True),
    ('red-apple, bitten', 886, 476, 48, 0, RUST, 0.5), ('closed-book', 548, 482, 56, 80, RUST, 0.6, False, 0.6), ('mate', 862, 466, 60, 0, RUST, 0.6), ('hot-beverage', 496, 470, 52, 0, RUST, 0.6),
    ('roll-of-paper', 560, 606, 60, 30, PAPER, 0.5), ('newspaper', 760, 612, 84, 14, PAPER, 0.5, False, 0.6), ('scroll', 330, 584, 80, -20, PAPER, 0.4), ('page-facing-up', 252, 574, 74, -24, PAPER, 0.4, False, 0.8), ('closed-book', 232, 612, 72, 60, PLUM, 0.6, False, 0.7),
])  # fmt: skip
save(
    'tales_search/company', 1366, 768,
    near_
    + ''.join(
        move(
            lit(
                path(
                    f'M-{w} -{w * 0.8:.0f}Q0 -{w * 0.6:.0f} {w} -{w * 0.8:.0f}Q{w * 0.8:.0f} 0 {w} {w * 0.8:.0f}Q0 {w * 0.62:.0f} -{w} {w * 0.8:.0f}Q-{w * 0.8:.0f} 0 -{w} -{w * 0.8:.0f}Z',
                    lin(tone(MOSS, 0.25), MOSS, tone(MOSS, -0.3), a=35)
                ),
                w * 2.4, 0.04
            ),
            x, y, 1, a
        )
        for w, x, y, a in ((34, 1056, 548, -16), (36, 1146, 552, 12))
    )
)
save(
    'tales_search/front', 1366, 768,
    company(
        [
            ('closed-book', 842, 496, 50, 86, RUST, 0.6, False, 0.6),
            ('teacup-without-handle', 796, 492, 42, 0, RUST, 0.6), ('wine-glass', 440, 146, 62, 0, BRASS, 0.7),
            ('sake', 378, 154, 46, 0, BRASS, 0.7), ('orange-book', 300, 626, 70, 20, RUST, 0.6, False, 0.7)
        ]
    )
    + move(jar(0, 0, 24, 40, BRASS), 412, 176) + move(books(0, 0, 46, 34), 1020, 178)
    + move(
        lit(
            path(
                'M-40 16Q-44 -12 -16 -16Q10 -26 30 -12Q46 0 40 18Q0 26 -40 16Z', lin(tone(MOSS, 0.3), tone(MOSS, -0.2))
            ),
            90, 0.04
        ),
        1118, 582
    )
)


# ---------- at the end they stand up from the page
def cut_out(body):
    edge_ = '<feMorphology in="SourceAlpha" operator="dilate" radius="3.4" result="wide"/><feFlood flood-color="#fff6e0"/><feComposite in2="wide" operator="in" result="card"/>'
    return g(body, filter=filt(edge_ + merge('card', 'SourceGraphic')))


sea = path('M-150 40' + 'q12 -16 25 0t25 0' * 6 + 'V62H-150Z', lin(tone(TIDE, 0.2), tone(TIDE, -0.3)))
cast_ = move(cut_out(drawing('spouting-whale', 96)), -88, -6)
cast_ += move(cut_out(drawing('sailboat', 92) + move(drawing('mouse-face', 28), -20, 18)), 22, -16)
cast_ += move(cut_out(lantern(0, 0, 1.3)), 112, -34)
save_piece('tales_search/popup', 360, 200, cast_ + cut_out(sea))

# ---------- how it is met on the back stairs: a lectern, its book shut, and open
stand = cast(0, 66, 44, 9, 0.6) + rect(-7, -6, 14, 66, tube(WALNUT))
stand += path('M-34 68Q-30 56 0 56Q30 56 34 68Z', lin(tone(WALNUT, 0.3), tone(WALNUT, -0.4)))
stand += poly([(-46, -14), (46, -14), (52, 2), (-52, 2)], lin(tone(WALNUT, 0.4), tone(WALNUT, -0.2)))
closed = rect(-32, -34, 64, 24, lin(tone(PLUM, 0.3), tone(PLUM, -0.3)), 3)
closed += rect(-29, -30, 60, 15, lin(PAPER, tone(PAPER, -0.25)), 1)
closed += rect(-34, -37, 66, 8, lin(tone(PLUM, 0.45), PLUM), 3)
save_piece('tales_search/exhibit', 130, 180, stand + closed)
save_piece(
    'tales_search/exhibit_awake', 130, 180,
    stand + move(g(book(880, 500, PLUM), transform='scale(.105 .05)'), 0, -16) + move(cast_ + cut_out(sea), 0, -44, 0.3)
)
save_piece('tales_search/exhibit_open', 130, 180, stand + move(g(book(880, 500, PLUM), transform='scale(.105 .05)'), 0, -16))
