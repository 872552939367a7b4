"""A wall as black as a night without a moon. Somebody has drawn on it what he saw there, and it glows."""
from rooms import *

R.seed('room_of_signs')
WALL = mix(INK, HARBOUR, 0.46)
SHINE = mix(LEAF, FOAM, 0.5)

# Star signs that no sailor knows: a whale and a kettle. Each line is a way from star to star.
SIGNS_ = [
    [(150, 330), (196, 292), (262, 282), (330, 300), (386, 338), (428, 322), (448, 286), (430, 352), (448, 376), (396, 360), (330, 378), (240, 380), (178, 364), (150, 330)],
    [(254, 270), (246, 240), (226, 226)], [(254, 270), (264, 238), (284, 226)],
    [(900, 330), (918, 288), (962, 270), (1010, 288), (1030, 330), (1004, 372), (930, 374), (900, 330)], [(1024, 312), (1064, 296), (1078, 262)], [(946, 268), (962, 246), (982, 268)],
    [(560, 330), (588, 352), (620, 340), (650, 360)], [(740, 362), (772, 340), (806, 350), (830, 326)],
]


def glowing(points, lit):
    if not lit:
        return line(points, SHINE, 2, False, opacity=0.2) + ''.join(circ(x, y, 3, SHINE, opacity=0.34) for x, y in points)
    s = g(line(points, SHINE, 11, False), opacity=0.4, filter=blur(5)) + line(points, mix(SHINE, '#ffffff', 0.35), 2.8, False)
    return s + ''.join(move(halo(17, SHINE, 0.9), x, y) + circ(x, y, 4.2, '#fbffee') for x, y in points)


def mural(lit):
    s = ''.join(circ(R.uniform(110, 1256), R.uniform(56, 400), R.uniform(0.8, 2.2), SHINE, opacity=0.85 if lit else 0.4) for _ in range(150))
    s += ''.join(glowing(way, lit) for way in SIGNS_)
    name = write('Marit', 683, 252, 120, SHINE, 'hands/lorenz', opacity=1 if lit else 0.24)
    return s + (g(name, opacity=0.6, filter=blur(7)) if lit else '') + name


def shelf_(w):
    """A board on two brackets; things stand on 0."""
    c = mix(WALNUT, NIGHT, 0.2)
    return (
        ''.join(path(f'M{x} 10V38L{x + s * 26} 10Z', tone(c, -0.3)) for x, s in ((-w * 0.36, 1), (w * 0.36, -1)))
        + rect(-w / 2, 0, w, 12, lin(tone(c, 0.45), c, tone(c, -0.4)), 3)
    )


def room(lit):
    s = shell(WALL, 'stars', mix(WALNUT, NIGHT, 0.42), 'boards', mix(UMBER, HARBOUR, 0.35), 'beams', back=(84, 40, 1282, 486))
    s += rect(84, 40, 1198, 372, rad((0, mix(WALL, TIDE, 0.2), 0.9), (0.7, WALL, 0.9), (1, INK, 0.9), c=(0.5, 0.5), r=0.62)) + mural(lit)
    s += move(rug(700, 124, HARBOUR, PLUM), 660, 622)
    s += move(shelf_(186), 227, 482)
    s += move(table(270, 104, mix(WALNUT, NIGHT, 0.15)), 692, 566) + move(table(230, 92, mix(HONEY, NIGHT, 0.3)), 968, 600)
    return s + move(cabinet(176, 150, 1, mix(WALNUT, NIGHT, 0.2), 'jar books box'), 1166, 556) + move(armchair(150, mix(PLUM, HARBOUR, 0.4)), 386, 590)


# x, y, width, height of what each lamp shows; the scene has them at the same places.
lights = [(0, 130, 760, 620), (-400, 50, 660, 720), (400, 50, 660, 720)]
front = near(move(drape(230, 830, PLUM), 26, -20) + g(move(drape(200, 830, PLUM), 22, -20), transform='translate(1366 0) scale(-1 1)'))
save_room('museum/room_of_signs', room, lights, front, window_at=(683, 250))
