"""A lock with keys to play on. The cat has been at the jam, and then she has composed something."""
from corners import *
from props import cat, cat_asleep

R.seed('cat_tune')
JAM = mix(RUST, PLUM, 0.45)

s = wooden(880, 500, mix(UMBER, PLUM, 0.25), WALNUT)
s += rect(-430, -240, 860, 164, lin(tone(WALNUT, 0.12), WALNUT, tone(WALNUT, -0.3)), 4) + fibres(-428, -238, 856, 160, WALNUT)
s += rect(-430, -80, 860, 12, metal(), 3)
s += rect(-414, -64, 828, 300, tone(UMBER, -0.5), 6)
# The door of the lock, and the jar that was on its way there.
s += move(
    circ(4, 7, 78, '#04121a', opacity=0.4) + circ(0, 0, 76, metal())
    + circ(0, 0, 64, rad((0, tone(BRASS, 0.2)), (1, tone(BRASS, -0.3)))) + circ(0, -10, 13, INK)
    + path('M-8 -4L-15 30H15L8 -4Z', INK)
    + ''.join(put(screw(5), 70 * math.cos(q), 70 * math.sin(q)) for q in (0.8, 2.3, 3.9, 5.5)),
    -352, -164
)
s += move(
    blob([(-76, 10), (-60, -14), (-20, -20), (30, -8), (58, 8), (30, 26), (-30, 28)], lin(tone(JAM, 0.2), JAM))
    + circ(-30, 2, 8, LAMP, 3, opacity=0.5),
    300, -116
)
s += move(drawing('jar', 96, 82), 352, -146)
save_piece('minigames/cat_tune/board', 980, 600, s)

for name, down in (('key', False), ('key_down', True)):
    k = tone(PAPER, -0.14 if down else 0.16)
    y = 8 if down else 0
    s = ('' if down else shade_flat(124, 292, 8, 0.6, 5)) + rect(-62, -150 + y, 124, 298 - y, tone(PAPER, -0.5), 9)
    s += rect(-62, -150 + y, 124, 288 - y * 0.4, lin((0, tone(k, -0.12)), (0.2, k), (0.9, tone(k, 0.1)), (1, tone(k, -0.2))), 9)
    s += rect(-58, -146 + y, 6, 270, '#ffffff', 3, opacity=0.35) + (rect(-62, -150, 124, 60, lin((0, '#04121a', 0.6), (1, '#04121a', 0)), 9) if down else '')
    s += ''.join(
        line([(x, y0), (x + R.uniform(-6, 6), y0 + 30), (x + 3, y0 + 56)], tone(HONEY, -0.3), 1, opacity=0.3)
        for x, y0 in ((-30, -100), (26, 20), (10, 70))
    )
    save_piece(f'minigames/cat_tune/{name}', 130, 310, s)


def jam(x, y, r, ry=None):
    return (
        circ(x + 1, y + 2.500, r, tone(JAM, -0.5), ry)
        + circ(x, y, r, rad((0, tone(JAM, 0.35)), (1, JAM), c=(0.35, 0.3), r=0.8), ry)
        + circ(x - r * 0.3, y - (ry or r) * 0.4, r * 0.22, '#fff2e0', opacity=0.7)
    )


# The jam runs out: first it drips, then one toe after another stays clean.
TOES = [(-30, -6, 10), (-12, -27, 11), (12, -27, 11), (30, -6, 10)]
for i, toes in enumerate((4, 4, 3, 2, 1, 0, 0)):
    s = ''
    if i == 0:
        s += ''.join(
            jam(x, y, r)
            for x, y, r in ((-46, 22, 7), (44, 30, 9), (50, -26, 5), (-40, -36, 6), (8, 50, 6), (-22, 48, 4))
        )
        s += path('M-4 24V50', stroke=JAM, stroke_width=9, stroke_linecap='round')
    s += ''.join(jam(x, y, r) for x, y, r in TOES[:toes])
    s += jam(0, 16, 24, 19) if i < 6 else jam(-3, 14, 9, 7)
    save_piece(f'minigames/cat_tune/print_{i + 1}', 120, 120, s)

# A mouse has been at the ink, and her tail trails behind her while there is any.
for i, toes in enumerate((4, 3, 1, 0)):
    dot = lambda x, y, r: circ(x, y, r, rad((0, tone(HARBOUR, 0.3)), (1, tone(HARBOUR, -0.3)), c=(0.35, 0.3), r=0.8))
    s = ''.join(dot(x * 0.55, y * 0.6, 5.5) for x, y, _ in TOES[:toes]) + dot(0, 8, 10 if i < 3 else 5)
    save_piece(
        f'minigames/cat_tune/mouse_{i + 1}', 120, 120,
        move(
            s + (path('M2 20Q14 30 2 38', stroke=HARBOUR, stroke_width=4, stroke_linecap='round') if i < 2 else ''), 0,
            0, 1.45
        )
    )

save_piece('minigames/cat_tune/cat_asleep', 280, 190, cat_asleep(0, 62, 1.6))
fur = '#53656a'
eye = circ(-34, -15.5, 6, tone(fur, -0.5), 5) + circ(-34, -15.5, 5, LAMP, 4) + circ(-35, -15.5, 1.5, INK, 3.6)
ears = path('M-40 -30Q-32 -36 -25 -43Q-23 -30 -25 -18Z', lin(tone(fur, 0.2), tone(fur, -0.05), a=40)) + path('M-33 -32L-27 -38L-28 -26Z', '#b98078')
save_piece('minigames/cat_tune/cat_listens', 280, 190, move(cat_asleep(0, 0) + ears + eye, 0, 62, 1.6))
awake = cat(0, 62, 1.35)
save_piece('minigames/cat_tune/cat_looks', 280, 190, awake)
save_piece('minigames/cat_tune/cat_up', 280, 190, awake + ''.join(line([(x, -44), (x * 1.4, -62)], LAMP, 4, False) for x in (-34, 34)))
save_piece('minigames/cat_tune/mouse', 60, 60, drawing('mouse', 46))
save_piece('minigames/cat_tune/cheese', 50, 50, drawing('cheese-wedge', 36))
opened = circ(0, 0, 78, metal()) + circ(0, 0, 66, rad((0, UMBER), (1, INK))) + halo(62, AMBER, 0.5)
save_piece('minigames/cat_tune/opened', 170, 170, opened + move(drawing('honey-pot', 92), 0, 4))
save_piece('minigames/cat_tune/opened_2', 170, 170, opened + move(drawing('cheese-wedge', 88), 0, 4))
save_piece('minigames/cat_tune/emptied', 170, 170, opened)
save_piece(
    'minigames/cat_tune/exhibit', 190, 150,
    rect(-88, 6, 176, 62, lin(tone(WALNUT, 0.2), WALNUT, tone(WALNUT, -0.4)), 7)
    + ''.join(
        rect(-80 + i * 27, 20, 25, 44, lin(PAPER, tone(PAPER, -0.25)), 3) + (circ(-67 + i * 27, 44, 5 - i * 0.6, JAM))
        for i in range(6)
    )
    + rect(-88, 6, 176, 8, metal(), 3)
)
save_piece('minigames/cat_tune/sleeper', 154, 80, cat_asleep(0, 24, 1.1))
