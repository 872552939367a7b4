"""The top landing: two galleries of doors under a skylight, the end of the winding stairs, and a ship that hangs over them.

Doors stand at the places that the scene rm_museum_upstairs gives them. Each bears what its room has on the floor plan.
"""
from rooms import *

R.seed('upstairs')

BACK, UPPER, SMALL = (84, 58, 1282, 486), 262, 0.8
PLUMS, SEAS = mix(PLUM, RUST, 0.35), mix(TIDE, HARBOUR, 0.4)
ABOVE = [
    (RUST, 'parrot'), (SEAS, 'scroll'), (HONEY, 'carousel-horse'), (HARBOUR, 'crystal-ball'), (MOSS, 'mouse-face'),
    (TIDE, 'bathtub'), (UMBER, 'light-bulb'), (PLUMS, 'gear')
]
BELOW = [
    (TIDE, 'magnet'), (MOSS, 'scissors'), (PLUMS, 'chess-pawn'), (SLATE, 'telephone'), (HONEY, 'alembic'),
    (PLUM, 'top-hat'), (HARBOUR, 'joker'), (RUST, 'coin')
]
PLACES = [148, 266, 384, 502, 864, 982, 1100, 1218]


def marked(colour, what):
    """A door with a round shield of enamel."""
    shield = circ(1, 2, 27, '#04121a', opacity=0.45) + circ(0, 0, 26, metal()) + circ(0, 0, 22, lin(tone(PAPER, 0.3), tone(PAPER, -0.12), a=50))
    return door(92, 208, colour) + move(shield + drawing(what, 33), 0, -151)


def ship(lit):
    """Every house by the sea has hung one up, to bring the others home."""
    s = threads([[(-44, -150), (-30, -20)], [(44, -150), (34, -20)]], tone(BRASS, -0.1), 2)
    hull = path('M-92 -24L96 -32Q86 14 56 22H-56Q-82 12 -92 -24Z', lin(tone(HONEY, 0.25), WALNUT, tone(WALNUT, -0.4)))
    hull += path('M-89 -17L93 -24', stroke=BRASS, stroke_width=3) + path('M-80 2Q0 12 84 -4', stroke=tone(WALNUT, -0.5), stroke_width=1.6)
    for x in (-52, -26, 0, 26, 52):
        hull += circ(x, -6, 6, metal()) + circ(x, -6, 4, LAMP if lit else tone(HARBOUR, -0.2)) + (move(halo(16, LAMP, 0.7), x, -6) if lit else '')
    for x, t in ((-40, 84), (4, 104), (46, 76)):
        s += rect(x - 2, -28 - t, 4, t, tone(WALNUT, 0.15))
        for low, high, wide in ((0.12, 0.52, 25), (0.58, 0.94, 19)):
            a, b = -28 - t * low, -28 - t * high
            s += path(
                f'M{x - wide} {a:.0f}Q{x - wide + 9} {(a + b) / 2:.0f} {x - wide + 4} {b:.0f}H{x + wide - 4}Q{x + wide + 9} {(a + b) / 2:.0f} {x + wide} {a:.0f}Q{x} {a - 7:.0f} {x - wide} {a:.0f}Z',
                lin('#fff4d8', PAPER, tone(PAPER, -0.3), a=20)
            )
        s += poly([(x, -28 - t), (x + 16, -24 - t), (x, -19 - t)], RUST)
    lamp_ = path('M-6 28H6L9 46H-9Z', LAMP if lit else mix(TIDE, SLATE, 0.4), stroke=BRASS, stroke_width=1.6)
    lamp_ += rect(-8, 24, 16, 4, metal()) + rect(-10, 46, 20, 4, metal())
    return s + hull + (move(halo(90, AMBER, 0.7), 0, 38) if lit else '') + lamp_


def landing(lit):
    s = shell(mix(PLUM, HARBOUR, 0.55), 'stars', WALNUT, 'boards', HONEY, 'glass', BACK) + gallery(UPPER, BACK)
    for foot, doors in ((UPPER, ABOVE), (FOOT, BELOW)):
        for x, look in zip(PLACES, doors):
            s += move(marked(*look), x, foot, SMALL)
    for x in (578, 788):
        s += move(wall_lamp(lit), x, 176, 0.8) + move(wall_lamp(lit), x, 392, 0.8)
    s += circ(683, 536, 128, '#04121a', 26) + circ(683, 536, 128, 'none', 26, stroke=tone(WALNUT, 0.2), stroke_width=7)
    s += move(winding_stairs(UPPER + 6, 548, 22), 683, 0)
    s += move(cast(0, 0, 70, 10) + armchair(96, RUST), 1010, 640) + move(plant(130), 1108, 632) + move(globe(34), 300, 622)
    return s + move(ship(lit), 683, 160, 0.86)


lights = [(0, 90, 640, 720), (-410, 60, 640, 720), (410, 60, 640, 720)]
save_room('museum/upstairs', landing, lights, near(move(plant(300), 40, 812) + move(crate(0, 0, 170, 110), 1260, 730)), window_at=(683, 60))
left, _, right, _ = BACK
save('museum/upstairs/railing', right - left, 44, railing(0, right - left), (0, -40, right - left, 44))

# What hangs over a door without a room: one sheet, two nails.
folds = lin(*[tone(mix(PAPER, MIST, 0.35), t) for t in (-0.2, 0.2, -0.08, -0.36, 0.16, -0.12, -0.42, 0.1, -0.3)], a=0)
sheet = path('M-58 -222Q-30 -208 0 -212Q32 -206 58 -222Q55 -110 66 -4Q44 6 24 -2Q4 8 -18 0Q-42 8 -66 -3Q-56 -110 -58 -222Z', folds)
sheet += path(
    'M-54 -216Q-20 -180 -6 -120M54 -216Q24 -176 16 -96M-40 -20Q-30 -80 -34 -130M40 -16Q34 -60 38 -110',
    stroke='#6f7c78', stroke_width=2.4, opacity=0.5
)
sheet += move(pin(), -55, -219, 0.5) + move(pin(), 55, -219, 0.5)
save('museum/house/sheet', 150, 240, sheet, (-75, -230, 150, 240))
