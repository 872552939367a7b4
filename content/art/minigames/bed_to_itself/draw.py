"""Thirteen beds from above, six couples, and a cat."""
from corners import *

R.seed('bed_to_itself')
SHEET = mix(PAPER, FOAM, 0.5)
W, H = 130, 164

s = shade_flat(W, H, 10, 0.5, 7) + rect(-W / 2, -H / 2, W, H, lin(tone(HONEY, 0.2), WALNUT, a=55), 10)
s += rect(-W / 2 - 4, -H / 2 - 4, W + 8, 18, lin(tone(HONEY, 0.35), HONEY, tone(WALNUT, -0.1)), 7)
s += ''.join(circ(x, -H / 2 + 4, 6, ball(BRASS)) for x in (-W / 2 + 2, W / 2 - 2))
s += rect(-W / 2 + 8, -H / 2 + 17, W - 16, H - 24, lin('#fffdf4', SHEET, tone(SHEET, -0.16), a=55), 8)
s += path(
    'M-46 -58Q0 -68 46 -58Q54 -26 46 4Q0 12 -46 4Q-54 -26 -46 -58Z',
    rad((0, '#fffffa'), (0.6, tone(SHEET, 0.15)), (1, tone(SHEET, -0.2)), c=(0.4, 0.3)), stroke=tone(SHEET, -0.22),
    stroke_width=1.4
)
bed = s
save_piece('minigames/bed_to_itself/bed', 150, 180, bed)

for name in ('frog', 'cow', 'lion', 'bear', 'chicken', 'rabbit'):
    what = name if name in ('frog', 'lion', 'bear', 'chicken') else f'{name}-face'
    save_piece(f'minigames/bed_to_itself/{name}', 110, 110, drawing(what, 82))
    save_piece(f'minigames/bed_to_itself/{name}_couple', 110, 110, move(drawing(what, 56, -7, flip=True), -25, 2) + move(drawing(what, 56, 7), 25, 2))
for name, what in (('crown', 'crown'), ('hat', 'top-hat'), ('honey', 'honey-pot'), ('bell', 'bell'), ('egg', 'egg')):
    save_piece(f'minigames/bed_to_itself/{name}', 110, 110, drawing(what, 70, 6))
comb = rect(-36, -16, 72, 14, lin(tone(AMBER, 0.3), AMBER, tone(RUST, -0.1)), 6) + ''.join(rect(x, -4, 4.5, 24 - abs(x) * 0.12, tone(AMBER, -0.15), 2) for x in range(-34, 32, 8))
save_piece('minigames/bed_to_itself/comb', 110, 110, g(move(comb, 0, 0, 1, -14), filter=rim(2, 6)))
CAT = '#53656a'
cat_ = path(
    'M-34 -8L-32 -44L-12 -28H12L32 -44L34 -8Q34 30 0 31Q-34 30 -34 -8Z', lin(tone(CAT, 0.3), CAT, tone(CAT, -0.3), a=55)
)
cat_ += path('M-28 -34L-27 -16L-17 -25ZM28 -34L27 -16L17 -25Z', mix(RUST, PAPER, 0.5))
cat_ += path(
    'M-4 -30L0 -14L4 -30M-14 -27L-9 -15M14 -27L9 -15', stroke=tone(CAT, -0.45), stroke_width=4, stroke_linecap='round'
)
cat_ += ''.join(
    path(f'M{x - 8} 0Q{x} 8 {x + 8} 0', stroke=INK, stroke_width=3.6, stroke_linecap='round')
    for x in (-15, 15)
)
cat_ += path('M-5 10H5L0 15Z', mix(RUST, PAPER, 0.4))
cat_ += path('M0 15Q-6 22 -12 17M0 15Q6 22 12 17', stroke=INK, stroke_width=2.4, stroke_linecap='round')
cat_ += path('M-22 12L-46 8M-22 17L-44 22M22 12L46 8M22 17L44 22', stroke=PAPER, stroke_width=1.8, opacity=0.7)
save_piece('minigames/bed_to_itself/cat', 110, 110, cat_)

# A blanket is pulled over the head and hangs over the foot of the bed. It is folded from its upper edge.
for i, c in enumerate((PLUM, HARBOUR, mix(MOSS, NIGHT, 0.15), RUST), 1):
    outline = 'M-60 -56Q-58 -66 -44 -67Q0 -80 44 -67Q58 -66 60 -56L62 60Q62 68 54 68H-54Q-62 68 -62 60Z'
    b = g(path(outline, '#04121a'), transform='translate(4 6)', opacity=0.35, filter=blur(4)) + path(outline, lin(tone(c, 0.25), c, tone(c, -0.3), a=60))
    pattern = ''.join(
        path(f'M{x} -70V66', stroke=tone(c, 0.45), stroke_width=3, opacity=0.6)
        + path(f'M{x + 9} -70V66', stroke=tone(c, -0.3), stroke_width=5, opacity=0.5)
        for x in range(-50, 60, 25)
    )
    pattern += ''.join(path(f'M-60 {y}H60', stroke=tone(c, 0.4), stroke_width=3, opacity=0.4) for y in range(-30, 66, 25))
    b += clip(pattern, outline)
    b += path('M-60 -56Q-58 -66 -44 -67Q0 -80 44 -67Q58 -66 60 -56L60 -42Q0 -56 -60 -42Z', lin('#fffdf4', SHEET))
    b += circ(0, -18, 34, '#fff2d0', ry=26, opacity=0.2, filter=blur(9))
    save_piece(f'minigames/bed_to_itself/blanket_{i}', 150, 150, b)
    if i == 1:
        blanket = b
save_piece('minigames/bed_to_itself/found', 50, 50, drawing('mending-heart', 40, 8))

W2, H2 = 1150, 580
f = shade_flat(W2, H2, 6, 0.5, 9) + boards(-W2 / 2, -H2 / 2, W2, H2, 11, mix(WALNUT, HONEY, 0.3), upright=False)
f += rect(-W2 / 2, -H2 / 2, W2, H2, rad((0, LAMP, 0.2), (0.6, LAMP, 0), (1, '#0a2029', 0.5), c=(0.4, 0.34), r=0.8))
for y in (-92, 92):
    f += rect(-W2 / 2 + 46, y - 17, W2 - 92, 34, lin(tone(PLUM, 0.15), tone(PLUM, -0.25)), 4, opacity=0.85)
    f += ''.join(rect(-W2 / 2 + 46, y + k, W2 - 92, 3, BRASS, opacity=0.7) for k in (-12, 9))
save_piece('minigames/bed_to_itself/board', 1240, 640, f)

# What stands for it in its room.
save_piece('minigames/bed_to_itself/exhibit', 130, 160, move(bed + move(blanket, 0, 14), 0, 0, 0.8))
save_piece(
    'minigames/bed_to_itself/exhibit_awake', 130, 160,
    move(bed + move(cat_, 0, -26, 0.95) + g(move(blanket, 0, 0), transform='translate(0 48) scale(1 .5)'), 0, 0, 0.8)
)

save_piece('minigames/bed_to_itself/snore', 70, 70, write('z', 2, 3, 58, INK, opacity=0.6) + write('z', 0, 0, 58, FOAM))
