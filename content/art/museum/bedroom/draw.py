"""Marit's room: a child's bed, the harbour, a lamp that can be lit, and a box of tools."""
from rooms import *

R.seed('bedroom')


def bed():
    """Seen from its side, made and never slept in since."""
    s = cast(0, 4, 190, 16) + rect(-176, -150, 16, 154, metal(HONEY, 0), 5) + rect(150, -96, 14, 100, metal(HONEY, 0), 5)
    s += rect(-164, -58, 318, 44, lin(tone(HONEY, 0.1), tone(WALNUT, -0.2)), 4) + circ(-168, -154, 11, ball(BRASS)) + circ(157, -100, 9, ball(BRASS))
    s += blob([(-160, -62), (-158, -92), (-120, -102), (-76, -94), (-66, -66), (-110, -56)], lin(FOAM, MIST))
    s += path('M-92 -60Q-88 -104 -40 -102H118Q154 -100 152 -58V-30Q20 -22 -92 -34Z', lin(TIDE, HARBOUR, a=70))
    for i in range(7):
        s += move(sign(('star', 'moon', 'boat')[i % 3], PAPER, 20), -60 + i * 32, -76 + (i % 2) * 24, 1, i * 17)
    s += path('M-92 -60Q-88 -104 -40 -102H-8Q-40 -100 -46 -34L-92 -36Z', lin(PAPER, mix(PAPER, TIDE, 0.4)))
    return s + move(drawing('teddy-bear', 58, turn=-8), -104, -98)


def toolbox():
    s = cast(0, 2, 62, 9) + rect(-56, -44, 112, 44, lin(tone(RUST, 0.2), tone(RUST, -0.35)), 3) + rect(-56, -44, 112, 7, tone(RUST, 0.35))
    s += path('M-40 -44V-68H40V-44', stroke=metal(WALNUT), stroke_width=8, stroke_linejoin='round')
    return s + move(name_plate('INES'), 0, -20, 0.62)


def bedroom(lit):
    s = shell('#33506a', 'damask', WALNUT, 'boards', HONEY)
    s += move(window(230, 250, curtain=PLUM), 683, 236)
    s += move(painting(86, 66, 'ship'), 300, 190) + move(painting(66, 82, 'cat'), 1060, 186)
    s += move(bed(), 372, 556) + move(rug(420, 110, TIDE, PLUM), 683, 656)
    s += move(table(250, 112, HONEY), 1000, 590) + move(toolbox(), 960, 480)
    return s + move(floor_lamp(230, lit), 600, 566)


front = near(move(drape(230, 830, '#33506a'), 70, -20) + g(drape(230, 830, '#33506a'), transform='translate(1296 -20) scale(-1 1)'))
save_room('museum/bedroom', bedroom, [(-83, 4, 900, 720), (277, -36, 620, 560)], front)
