"""A shopping list with much room round it, and a candle. What the lemon has drawn turns brown when it gets warm."""
from corners import *

R.seed('lemon_ink')
BROWN = mix(WALNUT, HONEY, 0.45)
PLACES_ = ((-206, -150), (214, 150), (-196, 158), (226, -120))

board = boards(-480, -290, 960, 580, 6, mix(UMBER, HARBOUR, 0.4), False) + rect(-480, -290, 960, 580, rad((0, NIGHT, 0), (1, INK, 0.55), c=(0.5, 0.5), r=0.72))
sheet_ = path('M-362 -252L350 -262L366 246L-352 258Z', lin('#f8e9c6', tone(PAPER, -0.06), tone(PAPER, -0.26), a=55))
board += path('M-356 -240L358 -250L374 258L-344 270Z', '#04121a', opacity=0.55, filter=blur(8)) + sheet_
board += path('M-4 -256L4 252', stroke=tone(PAPER, -0.3), stroke_width=3, opacity=0.6)
board += path('M-358 -4L358 -10', stroke=tone(PAPER, -0.3), stroke_width=3, opacity=0.6)
board += path('M-1 -256L7 252M-358 -1L358 -7', stroke='#fff6de', stroke_width=2, opacity=0.7)
for x, y in PLACES_:  # where it was wet the paper is a little wavy
    for i in range(5):
        u, v = x + R.uniform(-46, 46), y + R.uniform(-46, 46)
        board += path(
            f'M{u - 26:.0f} {v:.0f}q13 -6 26 0t26 0', stroke=tone(PAPER, -0.2), stroke_width=2.4, opacity=0.45,
            stroke_linecap='round'
        )
        board += path(
            f'M{u - 26:.0f} {v + 3:.0f}q13 -6 26 0t26 0', stroke='#fffaec', stroke_width=2, opacity=0.6,
            stroke_linecap='round'
        )
board += move(drawing('lemon', 96, -20), -420, -214) + move(drawing('lemon', 74, 40), -412, -140)
save_piece('interactives/lemon_ink/board', 960, 580, board)


def inked(body, x=0, y=0, k=1):
    """Drawn with a brush full of lemon, and baked."""
    return g(move(body, x, y, k), opacity=0.35, filter=blur(4)) + move(body, x, y, k)


def stroke(d, w=6, c=BROWN):
    return path(d, stroke=tone(c, -0.1), stroke_width=w, stroke_linecap='round', stroke_linejoin='round')


moon = stroke('M16 -62A62 62 0 1 0 16 62A78 78 0 0 1 16 -62Z') + stroke('M-36 -6Q-30 2 -22 -6M-32 22Q-22 32 -10 26', 5)
moon += ''.join(move(stroke('M0 -9V9M-9 0H9M-6 -6L6 6M6 -6L-6 6', 3), x, y) for x, y in ((52, -34), (66, 12), (40, 36)))
boat = stroke('M-74 28H74Q62 58 36 58H-40Q-64 56 -74 28Z')
boat += stroke('M0 28V-66M6 -60Q56 -20 58 18H6ZM-6 -42Q-40 -8 -44 18H-6Z')
boat += stroke('M-86 74q14 -9 28 0t28 0t28 0t28 0t28 0', 4)
boat += circ(-32, 10, 8, 'none', stroke=BROWN, stroke_width=4) + circ(-14, 14, 5.5, 'none', stroke=BROWN, stroke_width=4)
cat_ = stroke('M-70 40Q-78 -10 -30 -22Q20 -34 56 -6Q80 18 66 44Q40 58 -6 56Q-62 58 -70 40Z')
cat_ += stroke('M-66 4L-74 -34L-50 -18Q-38 -24 -26 -18L-6 -36L-10 2')
cat_ += stroke('M-56 8Q-50 14 -44 8M-30 8Q-24 14 -18 8M-40 20H-34', 4) + stroke('M60 46Q30 70 -14 48', 6)
light = stroke('M-20 66L-12 -20H12L20 66ZM-18 -20H18M-12 -20V-44H12V-20M-16 -44L0 -64L16 -44Z')
light += stroke('M22 -36L72 -56M22 -30L76 -26M-22 -36L-72 -56M-22 -30L-76 -26', 5) + stroke('M-16 22H16M-14 0H14', 4)
light += stroke('M-56 70Q-30 58 0 66Q30 74 58 66', 5)
for name, body in (('moon', moon), ('boat', boat), ('cat', cat_), ('light', light)):
    save_piece(f'interactives/lemon_ink/{name}', 210, 190, inked(body))

# ---------- the candle; its flame warms what lies at 0, 0
save_piece('interactives/lemon_ink/glow', 340, 340, halo(168, AMBER, 0.75) + halo(90, LAMP, 0.5))
save_piece('interactives/lemon_ink/warmth', 340, 340, circ(0, 0, 140, '#ffffff', filter=blur(12)))
stick = cast(2, 54, 50, 10, 0.5) + circ(0, 48, 44, metal(), 12) + circ(0, 44, 32, tone(BRASS, -0.4), 8)
stick += path('M40 48Q58 38 52 54Q46 64 36 56', stroke=metal(), stroke_width=6)
stick += rect(-14, -28, 28, 74, lin(tone(LAMP, 0.1), PAPER, tone(PAPER, -0.3), a=0), 5)  # a stump: it stays on the sheet
stick += path('M-14 -22Q-18 -8 -13 2M14 -24Q19 0 13 14', stroke='#fff6de', stroke_width=5, stroke_linecap='round')
stick += line([(0, -28), (1, -38)], INK, 3)
save_piece('interactives/lemon_ink/candle', 110, 134, stick)
save_piece(
    'interactives/lemon_ink/flame', 60, 80,
    path('M-12 18Q-16 0 0 -30Q16 0 12 18Q0 30 -12 18Z', lin(AMBER, LAMP))
    + path('M-6 18Q-8 8 0 -6Q8 8 6 18Q0 24 -6 18Z', '#fffdf0')
)
save_piece('interactives/lemon_ink/spark', 34, 34, halo(16, LEAF, 1) + circ(0, 0, 5.5, mix(LEAF, LAMP, 0.6)))

# ---------- in its room: a desk's corner with the sheet, before and after
small = cast(0, 10, 60, 9, 0.5) + path('M-52 -6L30 -14L54 8L-34 18Z', lin('#f8e9c6', tone(PAPER, -0.2), a=50))
small += move(stick, 64, -20, 0.5) + path('M57 -42Q55 -52 64 -64Q73 -52 71 -42Q64 -38 57 -42Z', LAMP)
save_piece('interactives/lemon_ink/desk', 230, 250, move(halo(56, AMBER, 0.5), 64, -48) + small)
brown = path('M-36 -3L-22 -8M-10 -8L6 -10M18 -2L30 -4M-24 4L-4 3M4 8L22 5M-16 11L-4 10', stroke=BROWN, stroke_width=3.4, stroke_linecap='round')
save_piece('interactives/lemon_ink/sheet', 230, 250, move(halo(56, AMBER, 0.5), 64, -48) + small + brown)
