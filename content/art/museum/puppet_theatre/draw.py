"""A small stage, velvet, puppets that ask and answer.

Who plays stands in the scene rm_puppet_theatre; here is only where: the great stage, two booths, a trunk, a counter and a
ring on the rug.
"""
from puppets import *
from rooms import *

R.seed('puppet_theatre')

WALL = mix(PLUM, RUST, 0.35)


def booth(c, other, lit):
    """A striped one for a single hand, standing on 0, 0."""
    s = cast(0, 4, 110, 16, 0.7)
    for i in range(8):
        s += rect(-84 + i * 21, -130, 21, 130, lin(tone((c, other)[i % 2], 0.15), tone((c, other)[i % 2], -0.3)))
    s += move(rect(-84, -90, 168, 180, tone(INK, 0.06)) + theatre(168, 180, 0, c, tone(other, -0.5), WALNUT, 42, 0), 0, -220)
    s += rect(-96, -138, 192, 15, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.4)), 3)
    for x in (-92, 84):
        s += rect(x, -322, 9, 322, lin(tone(HONEY, 0.3), tone(HONEY, -0.3), a=0))
    s += path('M-106 -308Q-60 -322 0 -366Q60 -322 106 -308Z', lin(tone(c, 0.2), tone(c, -0.25))) + circ(0, -368, 10, ball(BRASS))
    return g(s, filter=rim(2, 8, 0.7, 0.4)) + (glow(0, -200, 120, LAMP, 0.35) if lit else '')


def great_stage(lit):
    """Round 0, 0, with its steps."""
    s = rect(-318, 128, 636, 92, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4)))
    s += threads([[(x, 132), (x * 1.02, 218)] for x in range(-290, 300, 58)], tone(WALNUT, -0.6), 2)
    s += gilded(560, 260, 'dark') + theatre(560, 260, 0, RUST, mix(HARBOUR, TIDE, 0.3), HONEY, 96, 0)
    s += rect(-330, 118, 660, 18, lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.4)), 3) + move(footlights(560, 9, lit), 0, 112)
    s += ''.join(rect(-60 - i * 12, 152 + i * 24, 120 + i * 24, 24, lin(tone(HONEY, 0.25 - i * 0.05), tone(HONEY, -0.3))) for i in range(3))
    return s


def trunk():
    """Stands on 0, 0; a puppet has room on its lid."""
    s = cast(0, 2, 104, 14, 0.7) + rect(-88, -72, 176, 72, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.3)), 5)
    s += rect(-92, -84, 184, 20, lin(tone(WALNUT, 0.4), WALNUT), 6)
    s += ''.join(rect(x, -84, 12, 84, lin(tone(BRASS, 0.2), tone(BRASS, -0.4)), 2) for x in (-72, 60)) + rect(-13, -70, 26, 22, metal(), 3)
    return g(s, filter=rim(2, 7, 0.7, 0.4)) + move(sign('star', tone(AMBER, -0.2), 26), -34, -28) + move(sign('moon', tone(AMBER, -0.2), 26), 34, -28)


def ring():
    """For those who settle things with gloves. Stands on 0, 0."""
    s = cast(0, 4, 176, 18, 0.7) + rect(-150, -30, 300, 30, lin(tone(RUST, 0.1), tone(RUST, -0.4)), 3)
    s += rect(-156, -38, 312, 12, lin(PAPER, tone(PAPER, -0.3)), 3)
    return s


def ropes():
    s = ''.join(line([(-146, y), (0, y + 6), (146, y)], PAPER, 4) for y in (-92, -66))
    return s + ''.join(rect(x - 6, -112, 12, 76, lin(tone(RUST, 0.3), tone(RUST, -0.3), a=0), 3) + circ(x, -112, 9, ball(BRASS)) for x in (-146, 146))


def room(lit):
    s = shell(WALL, 'damask', WALNUT, 'boards', tone(HONEY, -0.15), 'beams', (110, 46, 1256, 470))
    s += move(rug(620, 110, PLUM, RUST), 683, 616) + move(great_stage(lit), 683, 246)
    s += move(booth(MOSS, PAPER, lit), 206, 540) + move(booth(HARBOUR, AMBER, lit), 1160, 540)
    s += move(trunk(), 388, 628) + move(counter(210, 84, MOSS), 986, 628) + move(ring(), 683, 616)
    return s


front = near(move(drape(180, 840, RUST), -30, -20) + g(move(drape(180, 840, RUST), -30, -20), transform='translate(1366 0) scale(-1 1)'))
save_room('museum/puppet_theatre', room, [(0, 120, 900, 620), (-470, -40, 640, 640), (470, -40, 640, 640)], front, window_at=(683, 250))
save_piece('museum/puppet_theatre/ropes', 330, 130, move(ropes(), 0, 76))
