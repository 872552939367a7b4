"""A small safe with four dials, and a mirror. What it shows hangs behind whoever stands here."""
from corners import *

R.seed('mirror_lock')
WALL, STEEL = mix(PLUM, INK, 0.3), mix(SLATE, HARBOUR, 0.4)
CODE = ('snail', False), ('snail', False), ('duck', True), ('snail', True)  # what it is, and whether it looks to the right


def animal(what, looks_right, size=78):
    """Both look to the left in their drawings."""
    return drawing(what, size, flip=looks_right)


def label():
    """Pinned over the door, as it is; the mirror turns it round."""
    s = shade_flat(330, 150, 4, 0.4, 4)
    s += rect(-165, -75, 330, 150, lin('#fff4da', PAPER, mix(PAPER, HONEY, 0.3), a=50), 4)
    s += rect(-156, -66, 312, 132, 'none', 3, stroke=RUST, stroke_width=2)
    s += write('Lorenz', 0, -38, 32, UMBER, 'hands/lorenz') + ''.join(move(animal(*one, 66), -114 + 76 * i, 22) for i, one in enumerate(CODE))
    return s + ''.join(circ(x, -66, 5, ball(RUST)) for x in (-152, 152))


s = rect(0, 0, 960, 580, lin(tone(WALL, 0.14), WALL, tone(WALL, -0.35), a=40))
s += ''.join(
    path(
        f'M{x} {y}q13 -22 26 0q-13 24 -26 0M{x + 13} {y - 11}v22', stroke=tone(WALL, 0.4), stroke_width=1.6, opacity=0.4
    )
    for y in range(20, 580, 58)
    for x in range(-10 + (y // 58 % 2) * 30, 960, 60)
)
s += rect(0, 498, 960, 82, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.4))) + fibres(0, 500, 960, 78, WALNUT) + rect(0, 496, 960, 5, metal())
# The mirror: the other side of the room is in it, with a door and what hangs there.
oval = 'M40 262Q40 40 226 40Q412 40 412 262Q412 484 226 484Q40 484 40 262Z'
far = rect(30, 30, 400, 460, lin(mix(HONEY, PLUM, 0.5), mix(NIGHT, PLUM, 0.4)))
far += rect(112, 236, 228, 260, lin(tone(WALNUT, 0.15), tone(WALNUT, -0.3)), 4)
far += ''.join(
    rect(x, y, 84, 96, 'none', 3, stroke=tone(WALNUT, -0.5), stroke_width=3)
    for x in (132, 236)
    for y in (256, 372)
)
far += circ(322, 372, 8, ball(BRASS))
far += g(label(), transform='translate(226 158) scale(-1 1)') + path('M70 400L250 60M100 440L330 60', stroke='#f6ffff', stroke_width=20, opacity=0.09)
s += g(path(oval, '#04121a'), opacity=0.5, transform='translate(6 12)', filter=blur(9))
s += path(oval, metal(), stroke=metal(), stroke_width=34) + clip(far, oval)
s += path(oval, stroke=tone(BRASS, -0.5), stroke_width=5)
s += path(
    oval, stroke=metal(tone(BRASS, 0.2)), stroke_width=22,
    transform='translate(226 262) scale(1.06) translate(-226 -262)'
)
s += ''.join(
    move(circ(0, 0, 13, ball(BRASS)) + circ(0, 0, 5, ball(RUST)), 226 + 199 * math.cos(q), 262 + 236 * math.sin(q))
    for q in (i / 10 * math.tau + 0.3 for i in range(10))
)
# The safe.
s += move(
    shade_flat(500, 330, 18, 0.6, 8)
    + rect(-250, -165, 500, 330, lin(tone(STEEL, 0.3), STEEL, tone(STEEL, -0.4), a=55), 18)
    + rect(-236, -151, 472, 302, 'none', 12, stroke=metal(), stroke_width=4)
    + ''.join(put(screw(6), x, y) for x in (-220, 220) for y in (-135, 135))
    + path('M-236 -112H236M-236 112H236', stroke=tone(STEEL, -0.5), stroke_width=2)
    + move(sign('light', BRASS, 30), 0, -132),
    701, 330
)
s += ''.join(rect(x, 494, 50, 16, tone(STEEL, -0.5), 5) for x in (490, 862))
save('interactives/mirror_lock/board', 960, 580, s)

d = shade_flat(104, 142, 14, 0.5, 4) + rect(-53, -72, 106, 144, metal(), 14)
d += rect(-46, -56, 92, 112, lin(tone(PAPER, -0.25), '#fff6e0', tone(PAPER, -0.3)), 6)
d += path('M-12 -62L0 -70L12 -62ZM-12 62L0 70L12 62Z', INK)
save_piece('interactives/mirror_lock/dial', 112, 150, d)
for what in ('snail', 'duck'):
    for looks_right in (False, True):
        save_piece(f"interactives/mirror_lock/{what}_{'right' if looks_right else 'left'}", 100, 100, animal(what, looks_right))

# What is in it: a peppermint, and a few words.
o = rect(-250, -165, 500, 330, lin(tone(STEEL, 0.2), tone(STEEL, -0.4), a=55), 18)
o += rect(-228, -143, 456, 286, lin(mix(PLUM, INK, 0.5), PLUM), 8)
o += rect(-228, -143, 456, 30, lin((0, '#04121a', 0.7), (1, '#04121a', 0)))
o += move(
    shade_flat(220, 130, 3, 0.4, 3) + rect(-110, -65, 220, 130, lin('#fff4da', PAPER), 3)
    + write('You could', 0, -20, 34, UMBER, 'hands/lorenz') + write('have asked.', 0, 22, 34, UMBER, 'hands/lorenz'),
    -70, 20, 1, -5
)
o += move(drawing('candy', 96), 136, 60)
save_piece('interactives/mirror_lock/open', 500, 330, o)
glass = move(
    path(oval, metal(), stroke=metal(), stroke_width=34) + path(oval, lin(mix(TIDE, FOAM, 0.3), HARBOUR))
    + path('M120 380L290 100', stroke=FOAM, stroke_width=34, opacity=0.35),
    -98, -66, 0.25
)
small = rect(-250, -165, 500, 330, lin(tone(STEEL, 0.3), STEEL, tone(STEEL, -0.4), a=55), 18)
small += rect(-236, -151, 472, 302, 'none', 12, stroke=BRASS, stroke_width=10)
dials = ''.join(rect(x - 50, -66, 100, 132, PAPER, 12) for x in (-174, -58, 58, 174))
for name, inside_ in (('near', small + dials), ('near_open', o)):
    save_piece(f'interactives/mirror_lock/{name}', 190, 130, glass + move(inside_, 42, 18, 0.21))
