"""Four discs in a marble's way: the close-up of 960 by 580, and its pieces. The marble's way is an arc, with which each disc
has only one of its grooves in common."""
import json

from corners import *

R.seed('marble_discs')

parts = json.loads((ART.parent / 'prefabs/interactives/marble_discs.json').read_text())['children'][0]['children']
rod = next(part for part in parts if part['name'] == 'rod')
far = -rod['children'][0]['at'][1]
axis = (rod['at'][0], -rod['at'][1])  # round which the marble swings, far above
discs = [(part['at'][0], -part['at'][1]) for part in parts if part['name'].startswith('disc_')]


def way(x0, x1, around=(0, 0)):
    """The marble's way between two places, seen from a disc's middle."""
    xs = [x0 + (x1 - x0) * i / 12 for i in range(13)]
    return [(x - around[0], axis[1] + math.sqrt(far * far - (x - axis[0]) ** 2) - around[1]) for x in xs]


def groove(points, c):
    deep = mix(UMBER, c, 0.25)
    return (
        line(points, tone(c, 0.45), 43, False, stroke_linecap='butt')
        + line(points, tone(deep, -0.5), 39, False, stroke_linecap='butt')
        + line([(x + 1, y + 4) for x, y in points], tone(deep, 0.06), 30, False, stroke_linecap='butt')
    )


wood = mix(WALNUT, UMBER, 0.2)
board = rect(-480, -290, 960, 580, lin(tone(wood, 0.2), wood, tone(wood, -0.35), a=55)) + fibres(-480, -290, 960, 580, wood)
for y in (-250, 250):
    board += rect(-480, y - 12, 960, 24, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.4))) + ''.join(put(screw(6), x, y) for x in range(-440, 480, 110))
board += groove(way(-470, 470), HONEY)
for x, y in discs:
    board += circ(x + 4, y + 8, 103, '#04121a', opacity=0.45, filter=blur(5)) + circ(x, y, 101, tone(wood, -0.7))
x, y = way(430, 440)[0]
board += path(
    f'M{x - 6} {y - 30}Q{x + 40} {y - 34} {x + 50} {y - 30}V{y + 44}H{x - 6}Z', lin(tone(RUST, 0.2), tone(RUST, -0.4))
)
board += circ(x + 20, y + 2, 21, INK) + move(sign('right', LAMP, 24), x + 20, y - 56)
save_piece('interactives/marble_discs/board', 960, 580, board)

for i, ((x, y), c) in enumerate(zip(discs, (TIDE, RUST, LEAF, PLUM)), 1):
    face = mix(HONEY, c, 0.22)
    s = circ(0, 0, 97, tone(face, -0.5)) + circ(0, 0, 95, rad((0, tone(face, 0.22)), (0.8, face), (1, tone(face, -0.15))))
    s += ''.join(circ(0, 0, r, 'none', stroke=tone(face, -0.3), stroke_width=1.5, opacity=0.5) for r in (24, 44, 64, 80))
    # Another groove, which leads nowhere, and then the right one.
    wrong = [(-96, -52), (96, -52)] if i % 2 else [(-96, 30), (96, 62)]
    cut = g(groove([(u, v) for u, v in wrong], face), transform=f'rotate({(0, 118, 74, 205, 152)[i]})') + groove(way(x - 100, x + 100, (x, y)), face)
    s += clip(cut, 'M-94 0A94 94 0 1 1 94 0A94 94 0 1 1 -94 0Z') + circ(0, 0, 95, 'none', stroke=BRASS, stroke_width=6)
    s += circ(0, 0, 97.5, 'none', stroke=tone(BRASS, -0.6), stroke_width=1.6)
    s += ''.join(g(rect(-2, -99, 4, 8, tone(BRASS, -0.6)), transform=f'rotate({a})') for a in range(0, 360, 30))
    s += circ(0, 0, 9, even(BRASS), stroke=tone(BRASS, -0.6), stroke_width=1.5)
    save_piece(f'interactives/marble_discs/disc_{i}', 204, 204, s)

save_piece('interactives/marble_discs/marble', 54, 54, marble(18, AMBER))

# In the room: the discs as they sit in the run, in each other's way and then in line.
for name, turns in (('row', (70, 20, 130, 45)), ('row_open', (0, 0, 0, 0))):
    row = rect(-90, -24, 180, 48, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.3)), 12)
    row += rect(-90, -24, 180, 48, 'none', 12, stroke=BRASS, stroke_width=2.5)
    row += rect(-90, -4, 180, 8, tone(UMBER, -0.3))
    for x, c, a in zip((-66, -22, 22, 66), (TIDE, RUST, LEAF, PLUM), turns):
        row += move(
            circ(2, 3, 18, '#04121a', opacity=0.4) + circ(0, 0, 19, BRASS) + circ(0, 0, 16, mix(HONEY, c, 0.25))
            + g(rect(-16, -4, 32, 8, tone(UMBER, -0.3)), transform=f'rotate({a})'),
            x, 0
        )
    save_piece(f'interactives/marble_discs/{name}', 190, 60, row)
