"""The bay under fog, five pigeons in their lofts, and gulls that chase them home."""
from corners import *
from places import places

R.seed('pigeon_post')
SEA = mix(TIDE, HARBOUR, 0.45)

s = shade_flat(1160, 600, 22, 0.6, 8) + rect(-580, -300, 1160, 600, lin(tone(SEA, 0.2), SEA, tone(SEA, -0.35)), 22)
for i in range(150):
    x, y, w = R.uniform(-360, 540), R.uniform(-286, 286), R.uniform(14, 46)
    s += path(f'M{x:.0f} {y:.0f}q{w / 4:.0f} -6 {w / 2:.0f} 0t{w / 2:.0f} 0', stroke=tone(SEA, R.choice([0.35, -0.3])), stroke_width=2, opacity=0.6)
shore = blob(
    [
        (-580, -300), (-402, -300), (-386, -220), (-398, -120), (-380, -20), (-400, 90), (-384, 190), (-398, 300),
        (-580, 300)
    ],
    lin(tone(HONEY, 0.15), tone(HONEY, -0.3))
)
s += g(shore, transform='translate(6 4)', opacity=0.4) + clip(shore, 'M-580 -300h220v600h-220Z')
s += rect(-580, -300, 1160, 600, 'none', 22, stroke=metal(), stroke_width=6)
save_piece('minigames/pigeon_post/bay', 1180, 620, s)

cloud = ''.join(
    circ(x, y, r, rad((0, '#f2faf6', 0.98), (0.6, '#dcebe8', 0.93), (1, '#b9d0d2', 0)))
    for x, y, r in ((-34, 8, 50), (30, 10, 52), (0, -16, 54), (0, 22, 48), (-48, -10, 36), (48, -12, 36))
)
save_piece('minigames/pigeon_post/cloud', 170, 140, cloud)
save_piece('minigames/pigeon_post/glint', 90, 40, path('M-34 4q9 -8 18 0t18 0t18 0', stroke='#e8fff8', stroke_width=3, opacity=0.5, stroke_linecap='round'))

loft = shade_flat(132, 92, 10, 0.5, 4) + rect(-66, -44, 132, 88, lin(tone(RUST, 0.1), tone(RUST, -0.35)), 10)
loft += rect(-56, -32, 112, 72, lin(tone(WALNUT, -0.6), tone(WALNUT, -0.35)), 30)
loft += poly([(-74, -36), (0, -52), (74, -36), (74, -28), (-74, -28)], lin(tone(WALNUT, 0.4), WALNUT))
loft += rect(-64, 34, 134, 10, lin(tone(HONEY, 0.3), tone(HONEY, -0.3)), 4)
save_piece('minigames/pigeon_post/loft', 150, 100, loft)


LETTER = rect(-15, -10, 30, 20, PAPER, 2, stroke=UMBER, stroke_width=1) + path('M-15 -10L0 3L15 -10', stroke=UMBER, stroke_width=1.4) + circ(0, 2, 4, RUST)


def pigeon(flies):
    c = mix(SLATE, PLUM, 0.3)
    p = path(
        'M-40 6Q-34 -14 -4 -14Q10 -34 24 -30Q36 -26 34 -14L44 -9L34 -6Q30 18 4 22Q-16 24 -26 14L-50 18Z',
        lin(tone(c, 0.5), tone(c, -0.05)), stroke=tone(c, -0.5), stroke_width=1.5
    )
    p += path('M14 -20Q24 -6 32 -12L30 -2Q20 4 10 -6Z', mix(TIDE, PLUM, 0.4), opacity=0.8) + circ(27, -21, 3, INK)
    p += circ(28, -22, 1, '#ffffff') + path('M34 -14L45 -9L34 -6Z', AMBER)
    wing = 'M-18 0Q-22 -40 -44 -42Q-6 -50 12 -4Q0 8 -18 0Z' if flies else 'M-36 8Q-20 -12 8 -4Q8 14 -14 14Z'
    p += path(wing, lin(tone(c, 0.25), tone(c, -0.3)), stroke=tone(c, -0.5), stroke_width=1.5)
    return p if flies else p + move(LETTER, 40, 8)


save_piece('minigames/pigeon_post/pigeon', 110, 90, move(pigeon(False), -4, 10))
save_piece('minigames/pigeon_post/flying', 110, 90, move(pigeon(True), 0, 4))
save_piece('minigames/pigeon_post/letter', 40, 32, LETTER)
save_piece('minigames/pigeon_post/thanked', 110, 90, move(drawing('red-heart', 44), 0, 4))

gull = circ(6, 32, 30, '#04121a', 7, opacity=0.3, filter=blur(3))
gull += path('M-8 0Q-34 -44 -62 -30Q-44 -20 -26 10Z', lin('#ffffff', '#9db0b4'), stroke='#53656a', stroke_width=2)
gull += path('M8 0Q34 -44 62 -30Q44 -20 26 10Z', lin('#ffffff', '#9db0b4'), stroke='#53656a', stroke_width=2)
gull += path('M-62 -30Q-52 -34 -46 -32L-48 -22Z', INK) + path('M62 -30Q52 -34 46 -32L48 -22Z', INK)
gull += path(
    'M-28 8Q-20 -16 0 -18Q20 -16 28 8Q18 34 0 36Q-18 34 -28 8Z', lin('#ffffff', '#c4d2d2'), stroke='#53656a',
    stroke_width=2
)
gull += circ(-9, 2, 7, '#fffbe6', stroke='#53656a', stroke_width=1.5)
gull += circ(9, 2, 7, '#fffbe6', stroke='#53656a', stroke_width=1.5) + circ(-7, 4, 3, INK) + circ(7, 4, 3, INK)
gull += path('M-9 12Q0 8 9 12L0 28Z', AMBER, stroke=tone(AMBER, -0.4), stroke_width=1.4)
save_piece('minigames/pigeon_post/gull', 130, 100, gull)

for i, what in enumerate(('sailboat', 'ship', 'canoe', 'motor-boat', 'speedboat'), 1):
    save_piece(f'minigames/pigeon_post/ship_{i}', 110, 100, circ(0, 4, 46, LAMP, opacity=0.35, filter=blur(10)) + drawing(what, 84, flip=what == 'ship'))

# What stands for it in its room.
save_piece('minigames/pigeon_post/exhibit', 180, 160, cast(0, 66, 72, 8) + rect(-6, 10, 12, 56, tube(WALNUT), 3) + move(loft, 0, 0, 1.1))
save_piece('minigames/pigeon_post/exhibit_pigeon', 110, 90, move(pigeon(False), -4, 10))
