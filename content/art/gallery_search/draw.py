"""What fell out of the paintings: nine pictures with a hole each, and a room full of things that were painted once.

Where holes are and where the things lie stands in the scene ho_paintings.
"""
from folk import person
from rooms import *
from things import flat

R.seed('gallery_search')

THINGS = {
    'whale': 'spouting-whale', 'hat': 'top-hat', 'yarn': 'yarn', 'butterfly': 'butterfly', 'owl': 'owl',
    'balloon': 'balloon', 'cup': 'teacup-without-handle', 'crown': 'crown', 'swan': 'swan',
}  # fmt: skip
SIZE = 100


def hole(name):
    """Bare linen where it was, in its own outline."""
    colour = f'<feColorMatrix in="SourceAlpha" values="{as_colour(mix(PAPER, MIST, 0.35), "0 0 0 1 0")}" result="linen"/>'
    torn = filt(colour + edge(4, 5, 3, '#1c1410', 0.8, 'deep') + edge(-1.4, -1.6, 0.6, '#fff3d0', 0.7, 'lip') + merge('linen', 'deep', 'lip'))
    return g(flat(THINGS[name]), transform=f'scale({SIZE / 32}) translate(-16 -16)', filter=torn)


for name, what in THINGS.items():
    save_piece(f'gallery_search/{name}', 120, 120, drawing(what, SIZE))
    save_piece(f'gallery_search/{name}_hole', 112, 112, hole(name))


# ---------- what is still in the pictures
def sitter(who, c, high):
    ground_ = rect(-high, -high, 2 * high, 2 * high, rad((0, tone(c, 0.35)), (1, tone(c, -0.5)), c=(0.42, 0.4), r=0.45))
    return ground_ + move(person(who, bare=True), 0, high * 2.05, round(high / 66, 3))


def tea_table(w, h):
    s = rect(-w / 2, -h / 2, w, h, rad((0, tone(MOSS, 0.25)), (1, tone(MOSS, -0.5)), c=(0.4, 0.3), r=0.9))
    s += rect(-w / 2, h * 0.14, w, h * 0.4, lin(tone(PAPER, -0.05), tone(PAPER, -0.45)))
    return s + move(drawing('teapot', h * 0.62, stands=True), -w * 0.2, -h * 0.03)


def pond(w, h):
    s = rect(-w / 2, -h / 2, w, h, lin(tone(AMBER, 0.1), mix(MOSS, TIDE, 0.5), tone(TIDE, -0.35)))
    s += ''.join(line([(x, y), (x + R.uniform(16, 40), y)], PAPER, 1.6, opacity=0.35) for x, y in [(R.uniform(-w / 2, w / 2), R.uniform(0, h / 2)) for _ in range(16)])
    return s + ''.join(move(tuft(MOSS, h * 0.5), x, h * 0.5) for x in (-w * 0.44, w * 0.45))


def night(w, h):
    s = rect(-w / 2, -h / 2, w, h, lin(INK, NIGHT, HARBOUR)) + circ(w * 0.26, -h * 0.22, h * 0.13, ball(LAMP)) + glow(w * 0.26, -h * 0.22, h * 0.4, LAMP, 0.4)
    s += ''.join(circ(R.uniform(-w / 2, w / 2), R.uniform(-h / 2, h * 0.1), 1.3, FOAM, opacity=0.7) for _ in range(26))
    branch = path(f'M{-w / 2} {h * 0.28}Q{-w * 0.1} {h * 0.2} {w * 0.34} {h * 0.36}', stroke=tone(UMBER, -0.2), stroke_width=11, stroke_linecap='round')
    return s + branch + ''.join(leaf(x, h * 0.26, 22, a, MOSS) for x, a in ((-w * 0.34, -60), (w * 0.1, 70), (w * 0.26, -50)))


SEEN = {
    'whale': lambda w, h: painted('sea', w, h), 'hat': lambda w, h: sitter('captain', TIDE, h / 2), 'yarn': lambda w, h: painted('cat', w, h),
    'butterfly': lambda w, h: painted('flowers', w, h), 'owl': night, 'balloon': lambda w, h: painted('teddy-bear', w, h),
    'cup': tea_table, 'crown': lambda w, h: sitter('girl', PLUM, h / 2), 'swan': pond,
}  # fmt: skip
FRAMES = {
    'whale': (206, 166, 214, 152, -2), 'hat': (424, 158, 128, 168, 2), 'yarn': (640, 176, 178, 188, -1), 'butterfly': (872, 158, 168, 156, 2),
    'owl': (1112, 166, 196, 166, -2), 'balloon': (262, 366, 150, 156, 2), 'cup': (462, 374, 180, 130, -2), 'crown': (884, 368, 132, 166, 1), 'swan': (1098, 372, 196, 136, 2),
}  # fmt: skip


def room():
    s = shell(mix(TIDE, NIGHT, 0.35), 'damask', None, 'boards', WALNUT, back=(70, 44, 1296, 470))
    for name, (x, y, w, h, tilt) in FRAMES.items():
        s += move(painting(w, h, '<g>' + SEEN[name](w, h) + '</g>', BRASS if w > 150 else UMBER), x, y, 1, tilt)
    s += move(cabinet(168, 196, 3), 672, 480)
    s += move(plinth(70, 96), 96, 500) + move(globe(38), 96, 402)
    s += move(plinth(70, 96), 1270, 500) + move(books(0, 0, 60, 44), 1240, 398)
    s += move(chandelier(230, True, 6), 683, 0)
    s += move(rug(560, 92, PLUM, UMBER), 683, 586)
    for x, y, w, h in ((16, 496, 150, 300), (1350, 496, 150, 300)):
        s += move(curios(170, 60, 'box jar bust gem'), x if x < 683 else x - 190, y)
    return s


def canvases(h):
    """Rolled up, in a basket."""
    rolls = ''.join(move(rect(-9, -h, 18, h, tube(vary(c, 0.06)), 3) + circ(0, -h, 9, tone(c, -0.35), 3.4), x, -12, 1, r) for x, r, c in ((-26, -9, PAPER), (-4, -2, HONEY), (20, 7, mix(PAPER, TIDE, 0.3))))
    basket = path('M-46 -66H46L36 0H-36Z', lin(tone(HONEY, 0.1), tone(HONEY, -0.45), a=10)) + ''.join(path(f'M{-45 + y / 7:.0f} {-62 + y}H{45 - y / 7:.0f}', stroke=tone(HONEY, -0.5), stroke_width=2) for y in range(0, 60, 11))
    return cast(0, 2, 56, 10, 0.6) + rolls + basket


front = crate(52, 640, 196, 76, 0.16, HONEY) + crate(1150, 640, 160, 66, 0.16, UMBER)
front += move(painting(120, 84, 'ship', UMBER), 338, 596, 1, -12)  # it leans there, waiting for a nail
bench = ''.join(rect(x - 7, -46, 14, 46, tube(WALNUT)) for x in (-126, 126)) + rect(-150, -70, 300, 30, lin(tone(RUST, 0.25), RUST, tone(RUST, -0.45)), 12)
front += cast(683, 632, 170, 12, 0.6) + move(bench, 683, 630) + move(canvases(118), 1030, 632)

save('gallery_search/background', 1366, 768, room() + glow(683, 60, 620, AMBER, 0.3, 420))
save('gallery_search/front', 1366, 768, front)

# ---------- how it is met in the gallery: a pond without its swan
for name, swan in (('exhibit', hole('swan')), ('exhibit_awake', drawing('swan', SIZE))):
    save_piece(f'gallery_search/{name}', 210, 160, painting(168, 116, '<g>' + pond(168, 116) + move(swan, 0, 4, 0.8) + '</g>', UMBER))
