"""Behind a front door: a long mat, four guests, and slippers in a row before each."""
from corners import *
from folk import person

R.seed('slippers')
GUESTS = {'dog': 150, 'snake': 128, 'flamingo': 166, 'snail': 130, 'octopus': 136, 'horse': 160, 't-rex': 160}

s = wooden(940, 500, mix(PAPER, RUST, 0.3), mix(HARBOUR, TIDE, 0.4))
# The wall with its paper and a rail, the guests' coats' hooks, the mat.
s += rect(-470, -250, 940, 272, lin(mix(MOSS, PAPER, 0.35), mix(MOSS, PAPER, 0.15)))
s += ''.join(
    path(f'M{x} {y}q9 -14 18 0q-9 16 -18 0M{x + 9} {y + 6}v14', stroke=tone(LEAF, 0.25), stroke_width=2.2, opacity=0.6)
    for y in range(-236, 0, 44)
    for x in range(-462 + (y // 44 % 2) * 26, 452, 52)
)
s += rect(-470, 10, 940, 16, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)))
s += rect(-470, 26, 940, 224, lin(tone(HONEY, -0.05), tone(HONEY, -0.3))) + fibres(-468, 28, 936, 220, HONEY)
for x in (-345, -115, 115, 345):
    s += circ(x, 14, 98, '#04121a', 13, opacity=0.35, filter=blur(4))
    s += move(
        shade_flat(216, 84, 12, 0.4, 4) + rect(-108, -42, 216, 84, lin(tone(PLUM, 0.15), PLUM, tone(PLUM, -0.25)), 12)
        + rect(-102, -36, 204, 72, 'none', 8, stroke=BRASS, stroke_width=2, stroke_dasharray='6 5'),
        x, 60 - 24
    )
    s += path(''.join(f'M{x + u * 108} {-2 + i * 10}h{u * 9}' for i in range(8) for u in (-1, 1)), stroke=PAPER, stroke_width=3, opacity=0.7)
save_piece('minigames/slippers/board', 1040, 600, s)
for what, size in GUESTS.items():
    save_piece(f'minigames/slippers/{what.replace("-", "_")}', 180, 180, move(drawing(what, size, stands=True), 0, 84 - size / 2))

legs = rect(-17, -12, 14, 32, lin(SLATE, INK, a=0)) + path('M-18 12H-2V30H-26Q-26 20 -18 19Z', lin(tone(INK, 0.2), INK))
legs += path(
    'M3 -12H18L14 30H7Z', lin(tone(HONEY, 0.3), HONEY, tone(WALNUT, -0.2), a=0), stroke=tone(WALNUT, -0.5),
    stroke_width=1.5
)
legs += rect(3, -10, 15, 4, BRASS)
save_piece('minigames/slippers/captain', 180, 180, move(person('captain') + legs, 0, 60, 0.8))


# The same guests in fancy dress: a flamingo under a sheet, the dog as a whale, the captain as a pumpkin, and an octopus
# who has waited for years to wear that dress.
PINK, FUR, CORAL = '#e58a9b', '#c99a62', '#dc9468'
leg = line([(4, 20), (4, 80)], tone(PINK, -0.1), 7) + circ(4, 52, 6, tone(PINK, -0.2))
leg += path('M4 74L-14 86H20Z', tone(PINK, -0.25), stroke=tone(PINK, -0.25), stroke_width=4, stroke_linejoin='round')
sheet = 'M-10 -86C18 -90 26 -62 16 -40C30 -26 58 -14 62 14L66 46Q52 34 40 48Q26 36 12 50Q-2 38 -16 50Q-30 36 -44 48Q-54 38 -64 44C-62 4 -40 -8 -26 -30C-38 -56 -34 -84 -10 -86Z'
beak = path('M-30 -64Q-58 -62 -56 -42Q-46 -50 -28 -50Z', tone(PINK, 0.2)) + path('M-52 -56Q-60 -50 -56 -40Q-50 -46 -44 -50Z', INK)
ghost = path(
    sheet, lin(tone(PAPER, 0.4), PAPER, mix(PAPER, MIST, 0.7), a=40), stroke=tone(MIST, -0.2), stroke_width=1.5
)
ghost += circ(-16, -64, 5.5, INK) + circ(4, -65, 5.5, INK)
ghost += path('M-4 -30Q-14 0 -24 36M20 -14Q26 10 22 38M40 0Q46 16 46 34', stroke=tone(MIST, -0.15), stroke_width=3, stroke_linecap='round', opacity=0.7)
paws = ''.join(
    rect(x - 9, 34, 18, 46, lin(tone(FUR, 0.2), FUR, tone(FUR, -0.35), a=0), 8)
    + circ(x - 3, 79, 13, lin(tone(FUR, 0.25), tone(FUR, -0.15)), 8)
    for x in (-46, -20, 16, 42)
)
arms = ''.join(
    path(
        f'M{x} 50Q{x + u * 4} 84 {x + u * 22} 80Q{x + u * 32} 74 {x + u * 24} 66', stroke=tone(CORAL, d),
        stroke_width=13, stroke_linecap='round'
    )
    for x, u, d in ((-34, -1, -0.15), (34, 1, -0.15), (-12, -1, 0.1), (12, 1, 0.1))
)
DRESSED_UP = {
    'as_ghost': leg + beak + ghost,
    'as_whale': paws + move(drawing('whale', 152), 0, -14),
    'as_pumpkin': move(legs, 0, 50, 1.25) + move(drawing('jack-o-lantern', 122), 0, -22),
    'as_lady': arms + move(drawing('octopus', 92), 0, -44) + move(drawing('dress', 140), 0, 10),
}
for what, picture in DRESSED_UP.items():
    save_piece(f'minigames/slippers/{what}', 180, 180, cast(4, 80, 70, 12) + picture)


def slipper(c, wrong=False):
    s = path(
        'M0 -28Q17 -28 15 -4Q13 6 14 16Q14 29 0 29Q-14 29 -14 16Q-13 6 -15 -4Q-17 -28 0 -28Z',
        lin(mix(PAPER, HONEY, 0.4), HONEY)
    )
    s += path('M0 -29Q18 -29 16 -5Q0 -14 -16 -5Q-18 -29 0 -29Z', lin(tone(c, 0.35), c, tone(c, -0.3)))
    s = circ(3, 5, 17, '#04121a', 29, opacity=0.35) + s + circ(0, -20, 7, ball(LAMP if not wrong else INK))
    return g(
        s + (path('M-10 6L10 24M10 6L-10 24', stroke=INK, stroke_width=5, stroke_linecap='round') if wrong else ''),
        transform='rotate(180)' if wrong else None
    )


save_piece('minigames/slippers/slipper', 48, 64, slipper(mix(TIDE, FOAM, 0.1)))
save_piece('minigames/slippers/slipper_wrong', 48, 64, slipper(RUST, True))
for name, cross in (('more', True), ('less', False)):
    bar = path('M-15 0H15' + ('M0 -15V15' if cross else ''), stroke=LAMP, stroke_width=8, stroke_linecap='round')
    save_piece(f'minigames/slippers/{name}', 92, 92, button(39, HARBOUR if cross else SLATE) + move(bar, 0, -3))
save_piece('minigames/slippers/bell', 130, 130, button(56, RUST, 'bell'))
save_piece(
    'minigames/slippers/exhibit', 190, 140,
    rect(-84, 30, 168, 26, lin(tone(PLUM, 0.2), tone(PLUM, -0.3)), 6) + move(drawing('snake', 66, stands=True), -52, 4)
    + move(drawing('snail', 54, stands=True), 50, 10) + move(slipper(TIDE), 0, 30, 0.8, 80)
)
save_piece('minigames/slippers/visitor', 110, 110, drawing('flamingo', 96))
