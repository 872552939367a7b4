"""A card table that four people have left for a minute, and what they wrote."""
from corners import *
from papers import paper

R.seed('back_in_a_minute')
W, H = 1200, 592
FELT = mix(PLUM, NIGHT, 0.35)
s = shade_flat(W, H, 60, 0.5, 10) + rect(-W / 2, -H / 2, W, H, lin(tone(HONEY, 0.1), WALNUT, tone(WALNUT, -0.4), a=50), 60)
s += rect(
    -W / 2 + 22, -H / 2 + 22, W - 44, H - 44,
    rad((0, tone(FELT, 0.32)), (0.6, FELT), (1, tone(FELT, -0.4)), c=(0.42, 0.34), r=0.8), 44
)
s += rect(-W / 2 + 22, -H / 2 + 22, W - 44, H - 44, 'none', 44, stroke='#04121a', stroke_width=6, opacity=0.35)
for x, y, turn, what, c in ((-566, -4, 78, 'star', RUST), (-548, -46, 98, 'moon', HARBOUR), (566, -32, -74, 'shell', MOSS), (552, 10, -100, 'anchor', PLUM)):  # the hands they held
    s += move(card(76, 108, what, c), x * 0.93, y, 1, turn)
for x in (-250, 250):
    s += move(
        rect(-148, -74, 296, 148, '#fff6dc', 10, opacity=0.1)
        + rect(
            -148, -74, 296, 148, 'none', 10, stroke=BRASS, stroke_width=2.6, stroke_dasharray='3 9',
            stroke_linecap='round', opacity=0.9
        ),
        x, -24
    )
save_piece('minigames/back_in_a_minute/board', 1260, 650, s)

for i, torn in enumerate(('', 'bottom', '', 'right'), 1):
    save_piece(f'minigames/back_in_a_minute/paper_{i}', 290, 146, paper(274, 130, seed=i, torn=torn))
save_piece(
    'minigames/back_in_a_minute/strip', 1010, 110,
    shade_flat(990, 96, 6, 0.4, 4) + rect(-495, -48, 990, 96, lin('#fdf1d4', PAPER, '#dcc595', a=55), 6)
    + rect(-488, -41, 976, 82, 'none', 3, stroke=HONEY, stroke_width=1.4, opacity=0.6)
)
save_piece('minigames/back_in_a_minute/known', 64, 64, disc(24, MOSS, 'tick', PAPER))
clip_ = 'M-44 16V-12Q-44 -34 -22 -34H26Q46 -34 46 -14Q46 6 26 6H-16Q-26 6 -26 -4Q-26 -14 -16 -14H22'
for name, c, lit in (('clip', BRASS, True), ('clip_off', mix(SLATE, NIGHT, 0.3), False)):
    s = disc(56, mix(NIGHT, HARBOUR, 0.6) if lit else tone(NIGHT, 0.05), rim_=BRASS if lit else SLATE)
    s += path(clip_, stroke='#04121a', stroke_width=11, opacity=0.4, transform='translate(2 12)')
    s += path(clip_, stroke=tone(c, 0.25), stroke_width=8, stroke_linecap='round', transform='translate(-1 7)')
    save_piece(f'minigames/back_in_a_minute/{name}', 150, 130, s)

# What stands for it in its room.
small = ''.join(
    move(
        paper(274, 130, seed=k)
        + ''.join(line([(-96, y), (96 - 30 * (y > 10), y)], HARBOUR, 7, True, opacity=0.6) for y in (-28, 0, 28))
        + move(pin(RUST), 0, -52, 2.4),
        x, y, 0.28, turn
    )
    for k, x, y, turn in ((1, -2, -46, -5), (2, 4, -2, 6), (3, -3, 42, -3))
)
save_piece('minigames/back_in_a_minute/exhibit', 96, 144, small)
