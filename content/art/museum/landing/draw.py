"""The back stairs: two galleries, one above the other, and winding stairs between them.

Doors stand at the places that the scene rm_museum_landing gives them; there is room for eight more. `railing` is laid
before the doors of the upper gallery.
"""
from rooms import *

R.seed('landing')

UPPER, SMALL = 262, 0.8  # where the doors above stand, and how large all of them are here
DOORS = [(396, FOOT, UMBER, 'key'), (970, FOOT, HONEY, 'sun'), (396, UPPER, RUST, 'heart'), (970, UPPER, TIDE, 'eye')]


def winding_stairs(top, foot, steps=34, r=74):
    """Treads round a post at 0; those that are nearer lie before it."""
    at = lambda i: (r * math.cos(i / 13 * math.tau + 0.6), 17 * math.sin(i / 13 * math.tau + 0.6))
    far = near = ''
    for i in range(steps):
        (x, depth), y = at(i), foot - (i + 1) * (foot - top) / steps
        wide, isNear = 9 + 11 * abs(depth) / 17, depth > 0
        c = tone(WALNUT, 0.34 if isNear else -0.25)
        edge = [(0, y), (x - wide, y + depth), (x + wide, y + depth)]
        tread = poly([(px, py + 6) for px, py in edge], tone(c, -0.55)) + poly(edge, lin(tone(c, 0.25), c))
        tread += line([(x, y + depth), (x, y + depth - 42)], BRASS if isNear else tone(BRASS, -0.5), 2.4)
        far, near = (far, near + tread) if isNear else (tread + far, near)
    hand = [(at(i / 10)[0], foot - (i / 10 + 1) * (foot - top) / steps + at(i / 10)[1] - 42) for i in range(steps * 10)]
    post = rect(-8, top - 20, 16, foot - top + 20, tube(UMBER))
    return cast(0, foot, 92, 14, 0.7) + far + post + near + threads([hand], tone(BRASS, 0.2), 4)


def gallery():
    s = rect(LEFT, UPPER, RIGHT - LEFT, 20, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.5)))
    s += rect(LEFT, UPPER + 20, RIGHT - LEFT, 34, lin((0, '#04121a', 0.55), (1, '#04121a', 0)))
    for x in range(LEFT + 60, RIGHT, 138):
        s += path(
            f'M{x - 6} {UPPER + 20}H{x + 30}Q{x + 4} {UPPER + 26} {x + 4} {UPPER + 58}H{x - 6}Z',
            lin(tone(WALNUT, 0.2), tone(WALNUT, -0.4)),
        )
    return s


def railing(x, wide):
    posts = ''.join(rect(i - 2.5, -34, 5, 34, tube(tone(WALNUT, 0.1))) for i in range(x + 6, x + wide, 17))
    return posts + rect(x, -38, wide, 7, lin(tone(WALNUT, 0.6), WALNUT, tone(WALNUT, -0.4)), 3)


def landing(lit):
    s = shell(MOSS, 'stripes', WALNUT, 'boards', UMBER, 'plain') + gallery()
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
