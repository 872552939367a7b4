"""A card in seven pieces, face down, and what is on its face."""
from corners import *
from court import *
from scraps import *

R.seed('torn_card')
W, H = 290, 420
SPOTS = [(-66, -122), (58, -134), (4, -44), (-84, 6), (82, 22), (-36, 96), (66, 128)]  # as the close-up has them

# Nothing on the back tells one piece from another.
lozenge = path('M0 14L14 0L28 14L14 28Z', stroke=BRASS, stroke_width=1.6, opacity=0.55) + circ(14, 14, 2.4, BRASS, opacity=0.75)
back = rect(-W / 2, -H / 2, W, H, lin('#fbeed0', PAPER, '#d8c194', a=55))
back += rect(-W / 2 + 15, -H / 2 + 15, W - 30, H - 30, lin(tone(HARBOUR, 0.1), NIGHT, a=55), 6)
back += rect(
    -W / 2 + 18, -H / 2 + 18, W - 36, H - 36,
    f'url(#{define(f"""<pattern id="ID" width="28" height="28" patternUnits="userSpaceOnUse">{lozenge}</pattern>""")})',
    4
)
for i, (at, outline) in enumerate(tear(SPOTS, W, H, 2.6), 1):
    save_piece(f'interactives/torn_card/scrap_{i}', 250, 250, scrap(back, at, outline))

# ---------- the queen of lamps: a girl who goes first into the dark
MARIT = ('queen', PLUM, AMBER, '', tone(HONEY, -0.05))
lamp_ = path('M0 -30Q-16 -44 0 -56Q16 -44 0 -30', stroke=BRASS, stroke_width=3.4) + move(halo(62, AMBER, 0.9), 0, -8)
lamp_ += rect(-15, -28, 30, 40, lin('#fffbe0', AMBER), 6) + rect(-18, -32, 36, 7, metal(), 3)
lamp_ += rect(-18, 10, 36, 8, metal(), 3) + path('M0 -22Q8 -10 0 4Q-8 -10 0 -22Z', '#fffdf0')
field = f'M-78 -117H78V0H-78Z'
upper = clip(half(*MARIT, lamp_ + move(fist(PLUM), 0, 4)), field)
face_ = move(upper + g(upper, transform='rotate(180)') + rect(-78, -1.6, 156, 3.2, metal()), 0, 0, 1.7)
corner_ = move(sign('light', PLUM, 44), -W / 2 + 36, -H / 2 + 40)
card_ = shade_flat(W, H, 6, 0.5, 8) + rect(-W / 2, -H / 2, W, H, lin('#fbeed0', PAPER, '#d8c194', a=55), 6)
card_ += rect(-W / 2 + 12, -H / 2 + 12, W - 24, H - 24, 'none', 4, stroke=tone(HONEY, -0.1), stroke_width=2.6)
card_ += face_ + corner_ + g(corner_, transform='rotate(180)')
for _, outline in tear(SPOTS, W, H, 2.6):  # it was torn, and shows it
    card_ += path(f'M{pts(outline)}Z', stroke=tone(PAPER, -0.35), stroke_width=1.4, opacity=0.55)
save_piece('interactives/torn_card/face', 310, 440, card_)
save_piece('interactives/torn_card/mended', 80, 110, move(card_, 0, 0, 0.23))
heap = ''.join(
    move(scrap(back, at, outline), x, y, 0.24, turn)
    for (at, outline), (x, y, turn) in zip(
        tear(SPOTS, W, H, 2.6),
        ((-44, 0, 20), (-12, 8, -40), (22, -4, 70), (48, 6, 10), (-26, -12, 100), (8, -14, -15), (38, -14, 150))
    )
)
save_piece('interactives/torn_card/heap', 150, 70, g(heap, transform='scale(1 .72)'))

# ---------- green cloth in the light of one lamp
s = move(inside(960, 580, 'felt'), 480, 290) + glow(480, 250, 420, LAMP, 0.4, 330)
s += ''.join(
    path(f'M{x} 0Q{x + 40} 200 {x - 20} 580', stroke=tone(MOSS, 0.3), stroke_width=26, opacity=0.08, filter=blur(14))
    for x in (90, 330, 640, 860)
)
s += rect(480 - W / 2, 290 - H / 2, W, H, '#04121a', 6, opacity=0.16)
s += rect(480 - W / 2, 290 - H / 2, W, H, 'none', 6, stroke=PAPER, stroke_width=2, stroke_dasharray='3 9', opacity=0.4)
save('interactives/torn_card/board', 960, 580, s)
