"""Open water, three slates with a sign on each, and penguins in lifebuoys."""
from corners import *
from places import places

R.seed('rope_signs')
SEA = mix(TIDE, FOAM, 0.12)
# Cells of a field of 11 by 7, in the order of the rope.
SIGNS = [(33, 27, 62, 3, 70), (23, 29, 46, 5, 70), (3, 61, 47, 18, 34)]

s = shade_flat(1160, 600, 22, 0.6, 8) + rect(-580, -300, 1160, 600, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4)), 22)
s += clip(fibres(-576, -296, 1152, 592, WALNUT), 'M-576 -296h1152v592h-1152Z')
s += rect(-314, -290, 884, 540, rad((0, tone(SEA, 0.3)), (1, tone(SEA, -0.35))), 16)
for i in range(120):
    x, y, w = R.uniform(-300, 510), R.uniform(-280, 238), R.uniform(16, 50)
    s += path(f'M{x:.0f} {y:.0f}q{w / 4:.0f} -6 {w / 2:.0f} 0t{w / 2:.0f} 0', stroke=tone(SEA, R.choice([0.5, -0.3])), stroke_width=2.200, opacity=0.6)
s += rect(-314, -290, 884, 540, 'none', 16, stroke=metal(), stroke_width=6)
s += rect(-302, 258, 872, 36, tone(WALNUT, -0.65), 14) + rect(-298, 262, 864, 28, lin(HARBOUR, tone(SEA, -0.1)), 11)
# The way of the ship that reads them: a buoy for each sign, and then the open sea.
s += ''.join(circ(x, 276, 3, FOAM, opacity=0.4) for x in range(-262, 500, 16))
s += ''.join(circ(x, 277, 9, RUST) + circ(x, 275, 5, PAPER) for x in (-6, 250)) + glow(532, 276, 30, LAMP, 0.6) + move(sign('light', LAMP, 34), 534, 275)
save_piece('minigames/rope_signs/sea', 1180, 620, s)
save_piece('minigames/rope_signs/cell', 16, 16, circ(0, 0, 4, '#e8fff8', opacity=0.35))
wake = rect(-384, -9, 768, 18, tone(FOAM, 0.1), 9, opacity=0.5)
wake += ''.join(
    path(f'M{x} 0q8 -6 16 0t16 0', stroke='#ffffff', stroke_width=2.4, opacity=0.8)
    for x in range(-378, 350, 40)
)
save_piece('minigames/rope_signs/bar', 768, 26, wake)
save_piece('minigames/rope_signs/ship', 76, 76, drawing('ship', 72, flip=True))
save_piece('minigames/rope_signs/light', 250, 190, rect(-113, -83, 226, 166, 'none', 12, stroke=LAMP, stroke_width=14, filter=blur(6)))

for i, cells in enumerate(SIGNS, 1):
    columns, rows = [c % 11 for c in cells], [c // 11 for c in cells]
    middle = lambda along: (min(along) + max(along)) / 2
    p = [((x - middle(columns)) * 17.6, (y - middle(rows)) * 17) for x, y in zip(columns, rows)]  # as the water is
    d = shade_flat(222, 162, 10, 0.5, 4) + rect(-111, -81, 222, 162, lin(tone(HONEY, 0.2), tone(HONEY, -0.4)), 10)
    d += rect(-101, -71, 202, 142, lin(tone(SLATE, -0.4), tone(SLATE, -0.6)), 5)
    d += line([*p, p[0]], PAPER, 4.5, False, opacity=0.85)
    d += ''.join(circ(x, y, 9, AMBER) + circ(x, y, 9, 'none', stroke=PAPER, stroke_width=2.500) for x, y in p)
    save_piece(f'minigames/rope_signs/sign_{i}', 230, 170, d)

penguin = circ(3, 12, 38, '#04121a', opacity=0.35, filter=blur(5)) + move(drawing('ring-buoy', 88), 0, 4) + move(drawing('penguin', 66), 0, -8)
save_piece('minigames/rope_signs/penguin', 124, 124, penguin)

# What stands for it in its room.
e = cast(0, 66, 76, 8) + rect(-80, 44, 160, 20, lin(tone(TIDE, 0.3), tone(TIDE, -0.3)), 8) + path('M-50 22Q0 56 50 22', stroke=HONEY, stroke_width=6)
save_piece('minigames/rope_signs/exhibit', 180, 160, e + move(penguin, -50, 16, 0.85) + move(penguin, 50, 16, 0.85))
save_piece('minigames/rope_signs/exhibit_flag', 90, 80, drawing('triangular-flag', 62))
