"""A clockwork bird whose hearts all tick at another pace, and an ear trumpet to listen to them."""
from corners import *
from frames import fibres

R.seed('clockwork_bird')
HEARTS = [(-138, -92), (-84, 22), (62, 84), (74, -50), (226, 8)]  # neck, breast, belly, wing, tail; as the close-up has them
W, H = 960, 580


def shaded(d, c, **a):
    return path(d, lin(tone(c, 0.45), tone(c, 0.05), tone(c, -0.42), a=58), stroke=tone(c, -0.6), stroke_width=2, **a)


s = rect(-W / 2, -H / 2, W, H, rad((0, mix(MIST, PAPER, 0.5)), (0.6, mix(MIST, SLATE, 0.4)), (1, tone(HARBOUR, -0.2)), c=(0.4, 0.3), r=0.85))
s += ''.join(
    move(sign('leaf', mix(MIST, PAPER, 0.7), 20), x + (y // 74 % 2) * 30, y, 1, 40 * (x % 3))
    for x in range(-460, 470, 68)
    for y in range(-270, 130, 74)
)
s += rect(-W / 2, 176, W, 120, lin(tone(HONEY, 0.2), HONEY, tone(HONEY, -0.35))) + fibres(-W / 2, 182, W, 106, HONEY)
s += rect(-W / 2, 172, W, 7, tone(HONEY, 0.55))
s += cast(10, 234, 260, 34, 0.7)
bird = ''.join(
    shaded(f'M{x} 150L{x - 6} 212H{x + 6}L{x + 10} 150Z', BRASS)
    + shaded(f'M{x - 42} 226Q{x} 200 {x + 40} 226Q{x} 236 {x - 42} 226Z', tone(BRASS, -0.1))
    for x in (-20, 58)
)
bird += ''.join(
    shaded(d, k)
    for d, k in (
        ('M170 -20Q300 -96 398 -72Q360 -30 226 44Z', RUST), ('M176 4Q310 -34 410 6Q352 40 220 66Z', tone(RUST, 0.15)),
        ('M166 30Q290 36 372 84Q300 104 196 88Z', tone(RUST, -0.12))
    )
)
bird += shaded(
    'M-250 -140Q-262 -222 -176 -226Q-96 -226 -84 -148Q-76 -104 -20 -108Q120 -122 196 -30Q240 40 166 116Q96 176 -10 170Q-130 164 -156 60Q-168 8 -204 -42Q-240 -84 -250 -140Z',
    BRASS
)
bird += clip(
    ''.join(
        path(f'M{x} -240Q{x + 40} 0 {x - 20} 200', stroke=tone(BRASS, -0.45), stroke_width=2, opacity=0.5)
        for x in range(-190, 230, 62)
    ),
    'M-250 -140Q-262 -222 -176 -226Q-96 -226 -84 -148Q-76 -104 -20 -108Q120 -122 196 -30Q240 40 166 116Q96 176 -10 170Q-130 164 -156 60Q-168 8 -204 -42Q-240 -84 -250 -140Z'
)
bird += shaded('M-10 -76Q120 -112 182 -12Q146 42 60 12Q-6 -14 -10 -76Z', TIDE)
bird += ''.join(
    path(f'M{x} -62Q{x + 50} -20 {x + 66} {12 - i * 4}', stroke=tone(TIDE, 0.45), stroke_width=2.4, opacity=0.7)
    for i, x in enumerate((20, 50, 80))
)
bird += shaded('M-246 -160L-318 -140L-244 -124Z', AMBER) + path('M-316 -140L-246 -142', stroke=tone(AMBER, -0.6), stroke_width=2)
bird += path(
    'M-186 -226Q-206 -272 -176 -284Q-176 -254 -164 -230ZM-166 -228Q-166 -272 -134 -278Q-146 -250 -146 -224Z', RUST,
    stroke=tone(RUST, -0.5), stroke_width=1.6
)
bird += move(rect(-44, -7, 44, 14, metal(), 4) + circ(-62, 0, 22, 'none', stroke=metal(), stroke_width=10), -150, 92, 1, -24)  # its key
lids = circ(-196, -174, 17, tone(BRASS, -0.12), stroke=tone(BRASS, -0.6), stroke_width=2)
lids += path('M-212 -172Q-196 -160 -180 -172', stroke=tone(BRASS, -0.7), stroke_width=3, stroke_linecap='round')
s += g(bird + lids, filter=rim(2.2, 8, 0.5, 0.3))
for x, y in HEARTS:  # the lids under which a heart sleeps well
    s += move(
        circ(0, 0, 47, metal()) + circ(0, 0, 40, even(tone(BRASS, 0.1))) + sign('heart', tone(RUST, 0.05), 42)
        + circ(0, 0, 40, 'none', stroke=tone(BRASS, -0.5), stroke_width=1.5),
        x, y
    )
s += rect(-W / 2, -H / 2, W, H, rad((0, '#fff0c0', 0.25), (0.5, '#fff0c0', 0), (1, '#04121a', 0.35), c=(0.4, 0.3), r=0.85))
save_piece('interactives/clockwork_bird/board', W, H, s)

heart = circ(0, 0, 47, metal()) + circ(0, 0, 41, rad((0, tone(NIGHT, 0.1)), (1, INK)))
heart += cog(27, 12, tone(BRASS, -0.1), 4) + circ(0, 0, 41, 'none', stroke='#04121a', stroke_width=4, opacity=0.6)
save_piece('interactives/clockwork_bird/heart', 110, 110, heart)
hand = line([(0, 8), (0, -32)], RUST, 6, False) + circ(0, -32, 8, even(AMBER)) + circ(0, 0, 7, even(BRASS))
save_piece('interactives/clockwork_bird/hand', 100, 100, hand)
save_piece(
    'interactives/clockwork_bird/ring', 150, 150,
    circ(0, 0, 58, 'none', stroke=LAMP, stroke_width=12, opacity=0.5, filter=blur(5))
    + circ(0, 0, 58, 'none', stroke='#fffbe8', stroke_width=3.5)
)

# The trumpet: its mouth lies round the pointer, so that one sees what one hears.
for i in range(6):
    t = path('M40 40Q86 70 120 128Q130 150 152 150', stroke=tone(BRASS, -0.5), stroke_width=19, stroke_linecap='round')
    t += path('M40 40Q86 70 120 128Q130 150 152 150', stroke=metal(BRASS, 40), stroke_width=14, stroke_linecap='round')
    t += circ(0, 0, 62, 'none', stroke=tone(BRASS, -0.5), stroke_width=15)
    t += circ(0, 0, 62, 'none', stroke=metal(BRASS, 50), stroke_width=10) + circ(152, 150, 12, ball(UMBER))
    t += ''.join(circ(*((1 - q) ** 2 * 40 + 2 * q * (1 - q) * 86 + q * q * 120, (1 - q) ** 2 * 40 + 2 * q * (1 - q) * 70 + q * q * 128), 6.4, ball(LEAF if k < i else tone(SLATE, -0.2))) for k, q in enumerate((0.12, 0.32, 0.52, 0.72, 0.92)))  # who has been heard
    save_piece(f'interactives/clockwork_bird/trumpet_{i}', 360, 360, t)

save_piece(
    'interactives/clockwork_bird/eye', 50, 50,
    circ(0, 0, 18, '#fffbe8', stroke=tone(BRASS, -0.6), stroke_width=2.4) + circ(-4, -1, 9, INK)
    + circ(-7, -4, 3, '#fff')
)
small = g(bird + lids + ''.join(move(circ(0, 0, 44, even(tone(BRASS, 0.1))) + sign('heart', RUST, 42), x, y) for x, y in HEARTS), transform='scale(.2)')
save_piece('interactives/clockwork_bird/bird', 170, 130, cast(2, 46, 56, 9, 0.5) + small)
save_piece('interactives/clockwork_bird/bird_sings', 170, 130, cast(2, 46, 56, 9, 0.5) + small + circ(-39, -35, 3.8, '#fffbe8') + circ(-40, -35, 2, INK))
save_piece('interactives/clockwork_bird/note', 40, 44, drawing('musical-note', 30))
save_piece(
    'interactives/clockwork_bird/label', 280, 100,
    shade_flat(252, 78, 3, 0.45, 4) + rect(-126, -39, 252, 78, lin(tone(PAPER, 0.4), PAPER, a=50), 3)
    + circ(0, -32, 4.5, ball(RUST))
)
