"""Lorenz ran out of wire: between a lemon and two lamps hangs whatever was in the kitchen drawer."""
from corners import *
from places import places

R.seed('kitchen_wire')
COPPER = mix(RUST, HONEY, 0.35)
LEVELS = (-42, 0, 42)  # at which things are hooked in
THINGS = [  # in, out, the thing, its size and turn
    (1, 2, 'spoon', 104, 62), (2, 0, 'old-key', 92, 8), (0, 2, 'trumpet', 100, 40), (2, 1, 'scissors', 92, 28),
    (1, 0, 'wrench', 96, 16), (0, 0, 'hook', 84, 40), (0, 0, 'bell', 78, 0), (0, 1, 'linked-paperclips', 92, 10),
]  # fmt: skip


def way(a, b, half=76):
    ease = lambda t: t * t * (3 - 2 * t)
    return [(-half + 2 * half * i / 10, a + (b - a) * ease(i / 10)) for i in range(11)]


def rod(points, lit=False):
    c = tone(COPPER, 0.4) if lit else COPPER
    s = line(points, AMBER, 26, opacity=0.55, filter=blur(6)) if lit else line([(x + 2, y + 5) for x, y in points], '#04121a', 9, opacity=0.35)
    s += line(points, tone(c, -0.55), 11) + line(points, c, 8) + line([(x, y - 2) for x, y in points], '#fffbe0' if lit else tone(c, 0.6), 2.6)
    return s


def hooked(a, b, thing, size, turn, lit=False):
    points = way(LEVELS[a], LEVELS[b])
    s = rod(points, lit)
    for x, y in (points[0], points[-1]):
        s += circ(x * 0.94, y, 10, ball(LAMP if lit else BRASS), stroke=tone(BRASS, -0.6), stroke_width=1.4)
    return s + move(drawing(thing, size, turn), 0, (LEVELS[a] + LEVELS[b]) / 2 + (14 if a == b else 0))


# ---------- a kitchen wall with two rails
board = wooden(1010, 520, mix(PAPER, TIDE, 0.32), WALNUT)
for j in range(7):
    for i in range(13):
        k = vary(mix(PAPER, TIDE, 0.3), 0.06)
        board += rect(-505 + i * 78, -260 + j * 78, min(76, 505 - (-505 + i * 78)), min(76, 260 - (-260 + j * 78)), lin(tone(k, 0.15), tone(k, -0.12), a=55), 4)
        if (i, j) in ((0, 0), (11, 0), (4, 0), (0, 5), (7, 5), (2, 5), (11, 5), (8, 0)):
            board += move(sign(('fish', 'wave', 'star', 'shell')[(i + j) % 4], mix(TIDE, HARBOUR, 0.3), 34, 3), -467 + i * 78, -222 + j * 78, 1)
board += sunk(1010, 520, 0, 12)
for x, y in places('mg_kitchen_wire', 'thing_*', around='board'):
    board += rect(x - 73, y - 76, 146, 152, '#04121a', 12, opacity=0.14)
    board += rect(x - 73, y - 76, 146, 152, 'none', 12, stroke=tone(TIDE, -0.4), stroke_width=2, opacity=0.5)
save_piece('minigames/kitchen_wire/board', 1120, 630, board)

for i, thing in enumerate(THINGS, 1):
    save_piece(f'minigames/kitchen_wire/thing_{i}', 180, 170, hooked(*thing))
    save_piece(f'minigames/kitchen_wire/live_{i}', 180, 170, hooked(*thing, lit=True))
save_piece('minigames/kitchen_wire/chosen', 180, 180, chosen(146, 152, 14))


def lemon(lit):
    """Gives current to both rails."""
    s = rod([(-6, -46), (0, -100), (30, -107), (72, -107)], lit) + rod([(-6, 46), (0, 100), (30, 107), (72, 107)], lit)
    s += (halo(90, LAMP, 0.6) if lit else '') + move(drawing('lemon', 128), -12, 0)
    for x, y, c in ((-6, -46, COPPER), (-6, 46, SLATE)):
        s += rect(x - 7, y - 16, 14, 32, tube(c), 3)
    return s


def bulb(lit):
    s = rod([(-70, 0), (-30, 0)], lit) + (halo(84, AMBER, 0.8) if lit else '') + shade_round(36)
    s += rect(-40, -17, 26, 34, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.5)), 4) + ''.join(rect(x, -18, 3, 36, tone(BRASS, -0.5)) for x in (-34, -27, -20))
    s += path(
        'M-14 -14Q0 -38 26 -36A36 36 0 0 1 26 36Q0 38 -14 14Z',
        rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER)) if lit else rad(
            (0, mix(FOAM, TIDE, 0.2), 0.9), (1, mix(TIDE, SLATE, 0.4), 0.9), c=(0.4, 0.3), r=0.8
        )
    )
    return (
        s
        + path(
            'M-12 -5H12L18 -14L24 6L30 -14L36 6M-12 5H12', stroke=RUST if lit else tone(SLATE, -0.3), stroke_width=2.4
        )
        + path('M8 -24Q26 -32 42 -22', stroke='#fff', stroke_width=4, stroke_linecap='round', opacity=0.7)
    )


for lit, name in ((False, ''), (True, '_lit')):
    save_piece(f'minigames/kitchen_wire/lemon{name}', 220, 300, lemon(lit))
    save_piece(f'minigames/kitchen_wire/bulb{name}', 220, 180, bulb(lit))
save_piece(
    'minigames/kitchen_wire/button', 150, 120,
    rect(-62, -42, 124, 92, '#04121a', 16, opacity=0.4, filter=blur(5)) + rect(-62, -46, 124, 88, metal(), 14)
    + move(button(36, RUST, 'light'), 0, -3)
)

things = lambda lit: rod([(-80, 30), (-30, 30), (20, 30), (70, 30)], lit) + move(drawing('lemon', 58), -66, 26) + move(drawing('spoon', 66, 60), -4, 30)
save_piece('minigames/kitchen_wire/exhibit', 200, 130, things(False) + move(bulb(False), 66, 6, 0.62, -90))
save_piece('minigames/kitchen_wire/exhibit_awake', 200, 150, things(True) + move(bulb(True), 66, 6, 0.62, -90))
