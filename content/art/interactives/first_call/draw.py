"""A telephone with six letters, and a note on what was first said into it."""
from corners import *
from papers import paper
from writing import write

R.seed('first_call')
WOOD = mix(WALNUT, RUST, 0.3)

s = rect(-480, -290, 960, 580, lin(tone(WOOD, 0.15), tone(WOOD, -0.4))) + clip(fibres(-480, -290, 960, 580, WOOD), 'M-480 -290h960v580h-960Z')
s += move(shade_flat(540, 540, 26, 0.6, 8), 180, 0)
s += rect(-90, -270, 540, 540, lin(tone(HARBOUR, 0.12), tone(HARBOUR, -0.25)), 26) + rect(-90, -270, 540, 540, 'none', 26, stroke=metal(), stroke_width=6)
for i in range(4):
    x = i * 120
    s += rect(x - 54, -234, 108, 126, metal(), 12) + rect(x - 46, -226, 92, 110, lin(INK, tone(NIGHT, 0.1)), 7)
    # Two of each kind.
    s += circ(x, -96, 6, LAMP) if i % 2 == 0 else poly([(x - 8, -90), (x + 8, -90), (x, -104)], LAMP)
s += cast(-290, 226, 130, 18, 0.6) + move(drawing('telephone', 270), -290, 96)
note = paper(290, 170, tone(PAPER, 0.05), torn='bottom', seed=9)
note += write('The first word', 0, -40, 46, UMBER, 'hands/lorenz')
note += write('she ever said.', 0, 2, 46, UMBER, 'hands/lorenz') + write('L.', 92, 52, 42, UMBER, 'hands/lorenz')
s += move(shade_flat(280, 160, 4, 0.5, 4) + note, -290, -170, 1, -4) + circ(-290, -246, 9, ball(RUST))
save_piece('interactives/first_call/board', 960, 580, s)

for k in 'laspre':
    key_ = circ(3, 8, 66, '#04121a', opacity=0.4, filter=blur(5)) + circ(0, 0, 66, metal())
    key_ += circ(0, 0, 55, tone(BRASS, -0.6))
    key_ += circ(0, -2, 52, rad((0, '#fffdf2'), (0.8, PAPER), (1, tone(PAPER, -0.25))))
    save_piece(f'interactives/first_call/key_{k}', 146, 146, key_ + write(k.upper(), 0, -2, 66, INK))
for k in 'pa':
    save_piece(
        f'interactives/first_call/letter_{k}', 104, 120,
        rect(-46, -55, 92, 110, lin(tone(AMBER, 0.5), AMBER), 7) + write(k.upper(), 0, 0, 76, INK)
        + rect(-46, -2, 92, 3, INK, opacity=0.35)
    )

n = cast(0, 56, 62, 8) + drawing('telephone', 122)
save_piece('interactives/first_call/near', 150, 130, n)
