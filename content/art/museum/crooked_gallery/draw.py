"""Frames, shelves and plinths that nobody hung straight, on red walls, each below its own picture lamp.

The things of wonder stand and hang where the scene rm_crooked_gallery puts them; what moves is a picture of its own.
"""
from folk import hat, likeness, person
from rooms import *

R.seed('crooked_gallery')

PLINTHS = [(215, 118, 2), (500, 132, -3), (866, 124, 2.4), (1151, 112, -2)]  # x, height, how far it leans
LAMPS = [288, 478, 888, 1083]


def picture_lamp(lit):
    """A long shade on two arms, over whatever hangs below."""
    s = move(halo(120, AMBER, 0.5), 0, 20) if lit else ''
    s += path('M-30 0Q-34 -22 0 -24Q34 -22 30 0', stroke=metal(), stroke_width=4) + circ(0, -24, 6, ball(BRASS))
    return s + rect(-52, -6, 104, 13, metal(), 6) + rect(-46, 5, 92, 4, LAMP if lit else tone(MIST, -0.4), 2)


def bench():
    """For looking at things from far away."""
    s = cast(0, 2, 130, 14, 0.7) + ''.join(rect(x - 6, -44, 12, 44, tube(WALNUT)) for x in (-92, 92))
    s += rect(-112, -62, 224, 24, lin(tone(RUST, 0.25), RUST, tone(RUST, -0.4)), 10) + rect(-108, -40, 216, 8, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)), 3)
    return s + ''.join(circ(x, -51, 2.4, tone(RUST, -0.5)) for x in range(-84, 85, 28))


def room(lit):
    s = shell(tone(RUST, -0.12), 'damask', WALNUT, 'boards', HONEY, back=(150, 62, 1216, 470))
    s += move(window(150, 214, curtain=PLUM), 683, 244)
    for x in LAMPS:
        s += move(picture_lamp(lit), x, 96)
    s += move(painting(38, 46, 'moon'), 190, 320, 1, -7) + move(painting(38, 46, 'flowers'), 1180, 322, 1, 8)
    s += move(rug(430, 96, PLUM, UMBER), 683, 606) + move(bench(), 683, 606, 1, 1.5)
    for x, high, lean in PLINTHS:
        s += move(plinth(96, high), x, 660, 1, lean)
    return s


front = near(move(drape(230, 830, RUST), 52, -20) + g(move(drape(230, 830, RUST), 52, -20), transform='translate(1366 0) scale(-1 1)'))
save_room('museum/crooked_gallery', room, [(-300, 150, 720, 620), (300, 150, 720, 620), (0, -110, 1000, 620)], front)


def exhibit(name, w, h, body):
    save_piece(f'museum/crooked_gallery/{name}', w, h, body)


# ---------- a vane on its post; the fish turns
post = rect(-3, -34, 6, 112, tube(BRASS)) + circ(0, 78, 20, metal(), 6) + circ(0, -36, 7, ball(BRASS))
post += rect(-44, 8, 88, 4, metal(), 2) + path('M-30 22L30 -2', stroke=tone(BRASS, -0.2), stroke_width=4)
post += circ(-46, 10, 6, ball(BRASS)) + circ(46, 10, 6, ball(BRASS))
fish = path(
    'M62 0C44 -24 4 -26 -28 -6L-60 -24L-50 0L-60 24L-28 6C4 26 44 24 62 0Z',
    lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.4)), stroke=tone(BRASS, -0.5), stroke_width=1.6
)
fish += circ(42, -5, 3.4, INK) + path('M26 -15Q18 0 26 15M8 -18Q0 0 8 18M-10 -13Q-17 0 -10 13', stroke=tone(BRASS, -0.4), stroke_width=2)
exhibit('vane_post', 120, 180, post)
exhibit('vane_fish', 140, 64, fish)

# ---------- a shelf that hangs from one nail; one book looks out
exhibit('bookshelf', 210, 150, shelf(130, 70, 1) + move(books(0, 0, 122, 62), -61, 28))
exhibit('book', 24, 66, rect(-9, -30, 18, 60, tube(AMBER), 2) + rect(-9, -20, 18, 2, RUST) + rect(-9, 18, 18, 2, RUST) + move(sign('moon', RUST, 13), 0, 0))

# ---------- the lamplighter in wax, who lifts his hat
exhibit('wax_figure', 130, 210, move(person('lamplighter', bare=True), 0, 96))
exhibit('wax_hat', 70, 60, move(hat('lamplighter'), 0, 160))

# ---------- three of the family
for who, w, h in (('captain', 62, 76), ('lady', 50, 62), ('boy', 44, 54)):
    exhibit(f'family_{who}', w + 40, h + 40, painting(w, h, likeness(who, h)))

# ---------- a theatre for marionettes
stage = wooden(128, 116, tone(PLUM, -0.4), HARBOUR)
stage += rect(-64, 38, 128, 20, lin(HONEY, WALNUT)) + ''.join(g(drape(46, 100, RUST), transform=f'translate({x * 46} -58) scale({-x} 1)') for x in (-1, 1))
exhibit('theatre', 210, 200, move(stage, 0, 0, 0.9))

# ---------- the frame of the picture in which a house wakes
exhibit('picture_frame', 270, 240, move(gilded(160, 130, 'dark'), 0, 0, 0.83))

# ---------- a meadow that a hedgehog has walked into
meadow = rect(-70, -54, 140, 108, lin(MIST, PAPER, tone(MOSS, 0.4))) + path('M-70 -8Q-30 -26 10 -10T70 -16V54H-70Z', lin(tone(MOSS, 0.35), MOSS))
exhibit('meadow', 200, 170, painting(140, 108, meadow))
