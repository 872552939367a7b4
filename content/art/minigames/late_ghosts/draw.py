"""A machine of painted glass: marbles on a winding run, a gun in the middle, and three ghosts in a bunk with candles."""
from corners import *
from machines import behind_glass, coin_machine
from places import places

R.seed('late_ghosts')
COLOURS = {'blue': ('#3f9fd0', 'drop'), 'yellow': ('#f2b23a', 'star'), 'green': ('#7fb03c', 'leaf')}

for name, (c, what) in COLOURS.items():
    own = marble(27, c) + sign(what, tone(c, -0.7), 29, 4.4)
    save_piece(f'minigames/late_ghosts/marble_{name}', 66, 66, own)
    save_piece(f'minigames/late_ghosts/shot_{name}', 66, 66, own + path('M-8 -17L0 -29L8 -17Q0 -21 -8 -17Z', PAPER, stroke=tone(c, -0.6), stroke_width=1.5))
    beam = path('M46 0L300 -26V26Z', lin((0, c, 0.55), (1, c, 0), a=0))
    beam += ''.join(circ(70 + 30 * i, 0, 4.5 - 0.4 * i, tone(c, 0.6), opacity=0.95 - 0.1 * i) for i in range(1, 8))
    save_piece(f'minigames/late_ghosts/light_{name}', 620, 110, beam)
    save_piece(f'minigames/late_ghosts/arrow_{name}', 40, 40, path('M-10 -15L10 0L-10 15Z', tone(c, 0.4), stroke=tone(c, -0.5), stroke_width=1.5))
    save_piece(f'minigames/late_ghosts/arrow_light_{name}', 80, 80, halo(34, tone(c, 0.5), 0.8))

# ---- the night behind the glass
W_, H_ = 860, 530
night = rect(-W_ / 2, -H_ / 2, W_, H_, lin('#0d2033', '#173a4e', '#2b5560'))
night += glow(-150, -50, 170, LAMP, 0.35) + path('M-150 -90A40 40 0 1 0 -111 -40A33 33 0 1 1 -150 -90Z', lin('#fffbe6', LAMP, a=50))
night += ''.join(circ(R.uniform(-420, 420), R.uniform(-255, 120), R.uniform(0.9, 2.4), LAMP, opacity=R.uniform(0.3, 0.9)) for _ in range(90))
x = -430
while x < 430:
    w, h = R.uniform(54, 96), R.uniform(50, 120)
    roof = R.uniform(18, 40)
    night += path(f'M{x:.0f} 265V{265 - h:.0f}L{x + w / 2:.0f} {265 - h - roof:.0f}L{x + w:.0f} {265 - h:.0f}V265Z', lin('#10222e', '#0a1820'))
    for k in range(2):
        if R.random() < 0.45:
            night += rect(x + 12 + k * (w - 36), 265 - h + 14, 11, 15, AMBER, 2, opacity=0.75)
    x += w - 4
frame = shade_flat(W_ + 64, H_ + 64, 20, 0.6, 9) + bars(W_ + 8, H_ + 8, 28, PLUM) + rect(-W_ / 2 - 5, -H_ / 2 - 5, W_ + 10, H_ + 10, metal(BRASS), 8)
streak = path(f'M{-W_ / 2 + 40} {-H_ / 2}H{-W_ / 2 + 190}L{-W_ / 2} {-H_ / 2 + 260}V{-H_ / 2 + 60}Z', '#ffffff', opacity=0.05)
screws = ''.join(put(screw(6, BRASS), sx * (W_ / 2 + 19), sy * (H_ / 2 + 19)) for sx in (-1, 1) for sy in (-1, 1))
save_piece(
    'minigames/late_ghosts/board', 960, 630,
    frame + clip(night + streak, f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z') + sunk(W_, H_) + screws
    + rect(-148, 279, 296, 24, tone(PLUM, -0.7), 12, stroke=BRASS, stroke_width=2)
)

# ---- the runs, as the scene leads them
for turn in (1, 2, 3):
    p = places('mg_late_ghosts', f'path_{turn}/p_*', around='board')
    way = 'M%.0f %.0f' % p[0] + ''.join('C%.0f %.0f %.0f %.0f %.0f %.0f' % (*p[i + 1], *p[i + 2], *p[i + 3]) for i in range(0, len(p), 4))
    run = path(way, stroke='#04121a', stroke_width=68, stroke_linecap='round', opacity=0.35, transform='translate(4 8)')
    for c, wide in (
        (tone(BRASS, -0.5), 64), (BRASS, 61), (tone(BRASS, 0.4), 57), (tone(WALNUT, -0.5), 54),
        (tone(WALNUT, -0.25), 40), (tone(WALNUT, -0.05), 18)
    ):
        run += path(way, stroke=c, stroke_width=wide, stroke_linecap='round')
    x, y = p[-1]
    run += circ(x, y, 42, metal(BRASS)) + circ(x, y, 35, tone(RUST, -0.3)) + move(sign('bell', LAMP, 46), x, y)
    save_piece(f'minigames/late_ghosts/path_{turn}', W_, H_, run)
mouth = shade_round(42) + circ(0, 0, 44, metal(BRASS))
mouth += circ(0, 0, 37, lin(tone(RUST, 0.3), RUST, tone(RUST, -0.4), a=50)) + circ(0, 0, 24, INK)
mouth += circ(0, 0, 24, 'none', stroke=tone(BRASS, 0.3), stroke_width=3) + gloss(41, 0.5)
save_piece('minigames/late_ghosts/mouth', 110, 110, mouth)
gun = shade_round(44) + gear(0, 0, 54, 16, metal(BRASS), hole=0.6, spokes=0)
gun += circ(0, 0, 42, lin(tone(BRASS, 0.1), tone(BRASS, -0.5), a=50)) + circ(0, 0, 32, INK)
save_piece('minigames/late_ghosts/gun', 120, 120, gun)
shot = circ(0, 0, 11, ball(PAPER)) + path('M-5 5L0 -7L5 5Q0 1 -5 5Z', UMBER)
save_piece('minigames/late_ghosts/shot', 34, 34, shot)
bubble = 'M-42 -44H42Q52 -44 52 -34V26Q52 36 42 36H6L-8 54L-10 36H-42Q-52 36 -52 26V-34Q-52 -44 -42 -44Z'
for name, why in (
    ('bell_rang', sign('bell', RUST, 54) + path('M-28 -14Q-36 0 -28 14M28 -14Q36 0 28 14', stroke=RUST, stroke_width=5, stroke_linecap='round')),
    ('no_shots', move(shot, 0, 0, 2.3) + path('M-26 26L26 -26', stroke=RUST, stroke_width=9, stroke_linecap='round'))
):
    save_piece(
        f'minigames/late_ghosts/{name}', 116, 116,
        move(path(bubble, '#04121a', opacity=0.4), 3, 4) + path(bubble, lin(FOAM, PAPER), stroke=UMBER, stroke_width=2) + move(why, 0, -4)
    )
save_piece('minigames/late_ghosts/fright', W_, H_, rect(-W_ / 2, -H_ / 2, W_, H_, rad((0, '#e8f6ff', 0), (0.6, '#e8f6ff', 0.25), (1, '#e8f6ff', 0.95), r=0.72)))

# ---- the bunk
bunk = shade_flat(262, 470, 14, 0.6, 9)
bunk += rect(-132, -236, 264, 472, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.3), a=0), 14)
bunk += fibres(-130, -232, 260, 464, WALNUT, True)
for i in range(3):
    y = -140 + 140 * i
    bunk += rect(-114, y - 74, 228, 132, lin('#0c1b29', '#1c3b4b'), 16) + glow(-66, y - 10, 70, AMBER, 0.25)
    bunk += rect(-114, y - 74, 228, 132, 'none', 16, stroke=tone(BRASS, -0.1), stroke_width=4)
    for x in (range(-94, -57, 18), range(-98, -29, 17), range(-99, -28, 14))[i]:
        bunk += rect(x - 5, y + 2, 10, 34, lin('#fff6da', tone(PAPER, -0.35), a=0), 2)
bunk += ''.join(circ(x, -240, 9, metal(BRASS)) for x in (-122, 122))
save_piece('minigames/late_ghosts/beds', 290, 500, bunk)
for i, c in enumerate((RUST, MOSS, PLUM), 1):
    quilt = path('M104 34V-2Q90 -26 52 -20Q20 -8 2 -4Q-60 2 -104 4V34Z', lin(tone(c, 0.35), c, tone(c, -0.4)))
    quilt += ''.join(rect(-96 + 26 * k, 6 + 2 * (k % 2), 18, 18, tone(c, 0.4 if k % 2 else -0.3), 3, opacity=0.6) for k in range(8))
    save_piece(f'minigames/late_ghosts/blanket_{i}', 216, 70, quilt)
save_piece(
    'minigames/late_ghosts/flame', 40, 56,
    halo(19, LAMP, 0.9)
    + path(
        'M0 -16Q9 -2 7 7Q5 14 0 14Q-5 14 -7 7Q-9 -2 0 -16Z',
        rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER), c=(0.5, 0.7), r=0.6)
    )
)



def curtain(is_open):
    """Before a bed; whoever sleeps wants to be seen."""
    c = mix(HARBOUR, PLUM, 0.4)
    edge = 'M-67 -58H-46Q-52 -8 -58 4Q-50 30 -46 62H-67Z' if is_open else 'M-67 -58H67V62Q56 57 45 62Q34 67 22 62Q11 57 0 62Q-11 67 -22 62Q-34 57 -45 62Q-56 67 -67 62Z'
    s = path(edge, lin(tone(c, 0.25), c, tone(c, -0.35), a=70))
    if is_open:
        s += path('M-60 -56Q-58 -8 -62 4M-53 -56Q-56 -8 -60 4M-61 8Q-58 34 -55 60', stroke=tone(c, -0.45), stroke_width=2.4) + rect(-67, 1, 11, 7, LAMP, 3)
    else:
        s += ''.join(path(f'M{x} -56Q{x + 3} 0 {x} 60', stroke=tone(c, -0.45), stroke_width=7, opacity=0.5) for x in range(-50, 60, 22))
        s += ''.join(move(sign('star', LAMP, 13), x, y) for x, y in ((-39, -30), (6, -40), (48, -20), (-16, -4), (27, 4)))
    return s + rect(-71, -64, 142, 6, metal(BRASS), 3) + ''.join(circ(x, -58, 3.4, metal(BRASS)) for x in ((-64, -57, -50) if is_open else range(-60, 61, 20)))


save_piece('minigames/late_ghosts/curtain', 150, 150, curtain(False))
save_piece('minigames/late_ghosts/curtain_open', 150, 150, curtain(True))


# ---- three who are up past their bedtime
def ghost(k, cap, face):
    """Awake, at its worst, or asleep; k is how large it is."""
    sheet = 'M-38 44V-6Q-38 -46 0 -46Q38 -46 38 -6V44Z'
    arms = {'boo': 'M-34 4Q-62 -26 -52 -44Q-40 -40 -28 -14ZM34 4Q62 -26 52 -44Q40 -40 28 -14Z'}.get(face, '')
    s = g(path(sheet, '#dff3ff'), opacity=0.4, filter=blur(6)) + path(arms, '#eef6f0')
    s += path(sheet, lin((0, '#ffffff'), (0.5, '#eef4ee'), (1, mix(MIST, TIDE, 0.35)), a=50))
    if face == 'asleep':
        s += ''.join(path(f'M{x - 8} -8Q{x} 0 {x + 8} -8', stroke=INK, stroke_width=3.4, stroke_linecap='round') for x in (-14, 14)) + circ(2, 12, 4, INK, 5)
    else:
        wide = 10 if face == 'boo' else 7.5
        s += ''.join(circ(x, -8, wide, INK, wide * 1.25) + circ(x - 2.5, -12, 2.8, '#ffffff') for x in (-14, 14))
        s += circ(0, 18, 11, INK, 14) + circ(0, 26, 7, RUST, 5) if face == 'boo' else path(
            'M-7 12Q0 16 7 12', stroke=INK, stroke_width=3, stroke_linecap='round'
        )
    s += ''.join(circ(x, 6, 6, RUST, 4, opacity=0.3) for x in (-25, 25))
    s += path(
        'M-36 -22Q-30 -62 6 -66Q40 -66 52 -34Q40 -46 30 -42Q36 -32 36 -22Q0 -36 -36 -22Z',
        lin(tone(cap, 0.35), cap, tone(cap, -0.35), a=30)
    )
    s += path('M-38 -18Q0 -34 38 -18L37 -27Q0 -43 -37 -27Z', PAPER) + circ(53, -30, 8, ball(PAPER))
    return move(s, 0, 0, k)


for name, k, cap in (('small', 0.72, RUST), ('middle', 0.86, MOSS), ('large', 1, PLUM)):
    for face in ('awake', 'boo', 'asleep'):
        save_piece(f'minigames/late_ghosts/{name}_{face}', 150, 150, ghost(k, cap, face))
save_piece('minigames/late_ghosts/zzz', 70, 70, ''.join(write('z', x, y, h, FOAM) for x, y, h in ((-14, 18, 17), (0, 4, 21), (12, -14, 26))))

# ---- as it hangs in its room
w, h = behind_glass(270, 200)
arch = path('M-96 44Q-110 -52 0 -54Q110 -52 96 44', stroke=tone(BRASS, -0.2), stroke_width=27, stroke_linecap='round')
arch += path('M-96 44Q-110 -52 0 -54Q110 -52 96 44', stroke=tone(WALNUT, -0.3), stroke_width=21, stroke_linecap='round')
arch += ''.join(
    move(marble(10, COLOURS[k][0]), x, y)
    for k, x, y in (
        ('green', -99, 32), ('green', -98, 10), ('blue', -90, -12), ('yellow', -74, -31), ('yellow', -53, -45),
        ('blue', -29, -52)
    )
)
sky = rect(-w / 2, -h / 2, w, h, lin('#0d2033', '#2b5560'))
sky += ''.join(
    circ(R.uniform(-w / 2, w / 2), R.uniform(-h / 2, h / 2), R.uniform(0.8, 1.8), LAMP, opacity=0.7)
    for _ in range(40)
)
save_piece('minigames/late_ghosts/exhibit', 300, 230, coin_machine(270, 200, PLUM, sky + arch))
