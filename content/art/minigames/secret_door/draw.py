"""A door in the panelling: its left half is carved, the right one has to become its reflection."""
from corners import *

R.seed('secret_door')

SIDE = 128
LEFT = [[(0, 0), (2, 1)], [(3, 0), (0, 1)], [(1, 1), (2, 0)], [(3, 1), (1, 0)]]  # quarter turns, mirrored; from the top, outer ones first


def scroll():
    """A vine that grows out of a corner and rolls itself up, with a leaf and a berry: its eight ways all differ."""
    spiral = [(4 + q * 2.05 * math.cos(q * 0.62 + 0.5), -6 + q * 2.05 * math.sin(q * 0.62 + 0.5)) for q in [i * 0.5 for i in range(2, 31)]]
    return [(-58, 58), (-52, 36), *reversed(spiral)]


def carved(turns, mirrored, c, deep=1.0):
    """The scroll in relief. It turns, its light doesn't."""

    def at(x, y):
        x = -x if mirrored else x
        for _ in range(turns):
            x, y = -y, x
        return x, y

    vine = [at(x, y) for x, y in scroll()]
    leaf_ = [at(x, y) for x, y in ((-50, 30), (-56, 6), (-40, -22), (-34, 4))]
    bx, by = at(44, 46)
    s = ''
    for dx, dy, colour in ((2.5, 3.5, tone(c, -0.75)), (-1.2, -1.5, tone(c, 0.7)), (0, 0, c)):
        moved = lambda points: [(x + dx * deep, y + dy * deep) for x, y in points]
        s += line(moved(vine), colour, 8) + blob(moved(leaf_), colour) + circ(bx + dx * deep, by + dy * deep, 9, colour)
    return s


def wood(c):
    k = vary(c, 0.03)
    s = rect(-SIDE / 2, -SIDE / 2, SIDE, SIDE, tone(c, -0.7))
    s += rect(-SIDE / 2 + 1.5, -SIDE / 2 + 1.5, SIDE - 3, SIDE - 3, lin(tone(k, 0.16), k, tone(k, -0.2), a=50), 3)
    return s + fibres(-SIDE / 2 + 3, -SIDE / 2 + 3, SIDE - 6, SIDE - 6, k)


door = wooden(4 * SIDE, 4 * SIDE, 'dark', WALNUT)
for r, row in enumerate(LEFT):
    for c, (turns, mirrored) in enumerate(row):
        y = (r - 1.5) * SIDE
        door += move(wood(WALNUT) + carved(turns, mirrored, BRASS), (c - 1.5) * SIDE, y)
        door += move(hollow(SIDE - 4, SIDE - 4, 5), (c + 0.5) * SIDE, y)
door += rect(-2.5, -2 * SIDE, 5, 4 * SIDE, metal())
save_piece('minigames/secret_door/door', 660, 640, door)

for turns in range(4):
    for mirrored in (0, 1):
        name = f'{turns}{"ab"[mirrored]}'
        save_piece(f'minigames/secret_door/right_{name}', SIDE, SIDE, wood(WALNUT) + carved(turns, mirrored, BRASS))
        dull = wood(mix(WALNUT, SLATE, 0.6)) + carved(turns, mirrored, mix(SLATE, NIGHT, 0.2), 0.6)
        dull += line([(-60, -22), (-24, -8), (-6, -30), (20, 4), (34, -2), (62, 30)], INK, 3, False, opacity=0.8)
        save_piece(f'minigames/secret_door/wrong_{name}', SIDE, SIDE, dull)
        loose = shade_flat(100, 100, 5, 0.5, 5) + g(wood(HONEY) + carved(turns, mirrored, mix(WALNUT, UMBER, 0.4)), transform='scale(.8)')
        save_piece(f'minigames/secret_door/carving_{name}', 124, 124, loose)

gap = rect(-8, -2 * SIDE, 16, 4 * SIDE, lin(AMBER, '#fffbe6', AMBER, a=0)) + glow(0, 0, 190, LAMP, 0.75, 300, 'normal')
save_piece('minigames/secret_door/ajar', 400, 620, gap)

# As it stands in the wall of the loft: shut, and ajar.
half = ''.join(
    move(wood(WALNUT) + carved(turns, mirrored, BRASS), (c - 0.5) * SIDE, (r - 1.5) * SIDE)
    for r, row in enumerate(LEFT)
    for c, (turns, mirrored) in enumerate(row)
)
other = g(half, transform='scale(-1 1)')
frame = rect(-78, -112, 156, 224, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.5), a=20), 4) + rect(-68, -102, 136, 214, INK)
shut = rect(-66, -100, 132, 212, tone(WALNUT, -0.2)) + ''.join(panelled(x, y, 58, 32, WALNUT, 5) for x in (-61, 3) for y in (-96, 74))
save_piece(
    'minigames/secret_door/exhibit', 170, 240,
    frame + shut + move(half, -32, 4, 0.25) + move(other, 32, 4, 0.25)
    + rect(-64, -60, 128, 128, 'none', stroke=metal(), stroke_width=2)
)
light = rect(-68, -102, 136, 214, lin(AMBER, LAMP, AMBER, a=0)) + glow(0, 0, 120, LAMP, 0.8)
leaf_ = g(half, transform='translate(-50 4) scale(.13 .26)') + g(other, transform='translate(50 4) scale(.13 .26)')
save_piece(
    'minigames/secret_door/exhibit_open', 170, 240,
    frame + light + rect(-68, -102, 36, 214, lin(UMBER, WALNUT, a=0)) + rect(32, -102, 36, 214, lin(WALNUT, UMBER, a=0))
    + leaf_
)
