"""A card table that four people have left for a minute, and what they wrote; and who played on."""
from corners import *
from papers import paper
from people import PEOPLE

R.seed('back_in_a_minute')
W, H = 1200, 592
FELT = mix(PLUM, NIGHT, 0.35)
s = shade_flat(W, H, 60, 0.5, 10) + rect(-W / 2, -H / 2, W, H, lin(tone(HONEY, 0.1), WALNUT, tone(WALNUT, -0.4), a=50), 60)
s += rect(
    -W / 2 + 22, -H / 2 + 22, W - 44, H - 44,
    rad((0, tone(FELT, 0.32)), (0.6, FELT), (1, tone(FELT, -0.4)), c=(0.42, 0.34), r=0.8), 44
)
s += rect(-W / 2 + 22, -H / 2 + 22, W - 44, H - 44, 'none', 44, stroke='#04121a', stroke_width=6, opacity=0.35)
for x in (-250, 250):  # a lamp over either note that is compared
    s += g(circ(0, 0, 100, rad((0, LAMP, 0.5), (0.45, AMBER, 0.26), (1, AMBER, 0))), transform=f'translate({x} -24) scale(2.1 1.15)')
# What else was on the table: the die that is left, and a plate for six herrings.
tail = threads([[(0, -20), (0, 2)], [(-5, -15), (0, -12), (5, -15)], [(-5, -8), (0, -5), (5, -8)]], '#fffaf0', 2.4)
tail += path('M0 -1L-9 19Q0 13 9 19Z', lin(tone(TIDE, 0.2), tone(HARBOUR, 0.1)))
plate = cast(5, 12, 74, 44, 0.5) + circ(0, 0, 68, lin(RUST, tone(RUST, -0.35), a=60), 39, filter=rim(1.4, 4)) + circ(0, 0, 58, tone(RUST, -0.25), 31)
plate += ''.join(move(tail, (i - 2.5) * 17, abs(i - 2.5) * -2, 0.95, (i - 2.5) * -5) for i in range(6))
s += move(drawing('game-die', 56, -14), -508, 92) + move(plate, 506, 104)
save_piece('minigames/back_in_a_minute/board', 1260, 650, s)

# The hands they held, who has looked into them, and who has played them.
HANDS = (('star', RUST), ('moon', HARBOUR), ('anchor', PLUM), ('shell', MOSS))
for name, held in (('hands_left', ((-10, 24, 76, 0), (8, -20, 98, 1))), ('hands_right', ((10, -20, -74, 3), (-6, 24, -100, 2)))):
    s = ''.join(move(card(76, 108, *HANDS[who]), x, y, 1, turn) for x, y, turn, who in held)
    save_piece(f'minigames/back_in_a_minute/{name}', 160, 160, s)

FUR = PEOPLE['cat'].skin


def paw(w=46):
    """Its toes point up."""
    s = path(f'M{-w * 0.52} 16Q{-w * 0.56} -12 0 -14Q{w * 0.56} -12 {w * 0.52} 16Q{w * 0.4} 34 0 34Q{-w * 0.4} 34 {-w * 0.52} 16Z', lin('#fbf3e2', '#cfc6b2'), filter=rim(1.6, 4, 0.8, 0.4))
    return s + threads([[(x, -9), (x * 1.1, 6)] for x in (-w * 0.19, w * 0.19)], tone(FUR, -0.4), 2.4)


SLEEVE = 'M-19 96L-18 20H18L19 96Z'  # comes up over the edge of the table
arm = path(SLEEVE, lin(tone(FUR, 0.2), FUR, tone(FUR, -0.35), a=0))
arm += clip(threads([[(-24, y), (-6, y + 6), (4, y + 4)] for y in (42, 58, 74)], tone(FUR, -0.55), 6, opacity=0.6), SLEEVE)
arm += path(SLEEVE, lin((0, NIGHT, 0), (0.7, NIGHT, 0), (1, NIGHT, 0.75)))
arm = path(SLEEVE, '#04121a', opacity=0.3, transform='translate(5 -3)') + circ(5, 14, 25, '#04121a', opacity=0.3) + arm
save_piece('minigames/back_in_a_minute/paw', 90, 130, move(arm + paw(), 0, -38))

cat = move(PEOPLE['cat'].head('glad'), 0, -36, 0.92)
for i, hand in enumerate(HANDS):
    cat += move(card(76, 108, *hand), (i - 1.5) * 46, 62 + abs(i - 1.5) * 7, 1, (i - 1.5) * 14)
cat += ''.join(move(paw(), x, 106, 0.84, turn) for x, turn in ((-64, 10), (64, -10)))
save_piece('minigames/back_in_a_minute/winner', 300, 320, move(cat, 0, 10))

for i, torn in enumerate(('', 'bottom', '', 'right'), 1):
    save_piece(f'minigames/back_in_a_minute/paper_{i}', 290, 146, paper(274, 130, seed=i, torn=torn))
save_piece('minigames/back_in_a_minute/sheet', 800, 300, paper(760, 260, seed=6))
save_piece(
    'minigames/back_in_a_minute/strip', 870, 110,
    shade_flat(850, 96, 6, 0.4, 4) + rect(-425, -48, 850, 96, lin('#fdf1d4', PAPER, '#dcc595', a=55), 6)
    + rect(-418, -41, 836, 82, 'none', 3, stroke=HONEY, stroke_width=1.4, opacity=0.6)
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
