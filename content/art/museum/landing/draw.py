"""The back stairs: two galleries, one above the other, and winding stairs between them.

Doors stand at the places that the scene rm_museum_landing gives them. `railing` is laid before those of the upper
gallery, `from_above` over the stairs once they lead on.
"""
from rooms import *

R.seed('landing')

UPPER, SMALL = 262, 0.8  # where the doors above stand, and how large all of them are here
DOORS = [(396, FOOT, UMBER, 'key'), (970, FOOT, HONEY, 'sun'), (396, UPPER, RUST, 'heart'), (970, UPPER, TIDE, 'eye')]


def landing(lit):
    s = shell(MOSS, 'stripes', WALNUT, 'boards', UMBER, 'plain') + gallery(UPPER)
    for x, foot, colour, what in DOORS:
        s += move(door(92, 208, colour, what=what), x, foot, SMALL)
    for x in (250, 1116):
        s += move(window(96, 116, columns=3, rows=3), x, 176)
    s += move(cabinet(96, 150, 3), 258, FOOT + 4) + move(long_clock(176), 1108, FOOT + 6)
    s += move(winding_stairs(44, FOOT + 46), 683, 0)
    for x in (530, 836):
        s += move(wall_lamp(lit), x, 380, 0.9)
    return s + move(rug(300, 60, MOSS, PLUM), 683, 632)


lights = [(-153, 10, 560, 560), (153, 10, 560, 560), (0, 160, 1200, 420)]
save_room('museum/landing', landing, lights, near(move(drape(240, 830, MOSS), 66, -20)))
save('museum/landing/railing', RIGHT - LEFT, 44, railing(0, 408) + railing(586, 408), (0, -40, RIGHT - LEFT, 44))

beam = poly([(-60, -150), (60, -150), (104, 150), (-104, 150)], lin((0, LAMP, 0.5), (1, LAMP, 0)), filter=blur(9)) + glow(0, -150, 110, LAMP, 0.8)
save('museum/landing/from_above', 260, 320, beam, (-130, -160, 260, 320))
