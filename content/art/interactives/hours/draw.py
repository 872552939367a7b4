"""One day on the quay, in six photographs: the sun goes round, and the cat goes with the shade."""
from corners import *

R.seed('hours')

W_, H_ = 132, 122


def day(hour):
    """From breakfast, 0, to supper, 5."""
    turn = math.radians(-74 + hour * 29.6)
    l = (92, 62, 44, 44, 62, 92)[hour]
    tip = (l * math.sin(turn), 14 + l * math.cos(turn) * 0.62)
    s = rect(-70, -64, 140, 130, lin(mix(MIST, PAPER, 0.55), mix(PAPER, AMBER, 0.3)))
    s += rect(-70, -18, 140, 12, lin(mix(TIDE, MIST, 0.4), TIDE))
    s += rect(-70, -8, 140, 80, lin(mix(HONEY, PAPER, 0.55), mix(HONEY, PAPER, 0.35)))
    s += ''.join(
        line([(x * 0.7, -8), (x * 1.7, 62)], mix(HONEY, UMBER, 0.3), 1.3, False, opacity=0.4)
        for x in range(-90, 91, 30)
    )
    s += line([(-70, 18), (70, 18)], mix(HONEY, UMBER, 0.3), 1.3, False, opacity=0.35)
    nx, ny = math.cos(turn) * 8, -math.sin(turn) * 8 * 0.62
    s += path(
        f'M{-nx:.1f} {14 - ny:.1f}L{tip[0] - nx * 0.8:.1f} {tip[1] - ny * 0.8:.1f}L{tip[0] + nx * 0.8:.1f} {tip[1] + ny * 0.8:.1f}L{nx:.1f} {14 + ny:.1f}Z',
        '#1a2b3a', opacity=0.62
    )
    s += circ(tip[0], tip[1], 13, '#1a2b3a', 8, opacity=0.62)
    s += path('M-9 16L-6 -40H6L9 16Q0 20 -9 16Z', tube(HONEY)) + circ(0, -47, 13, ball(mix(PAPER, FOAM, 0.4)), 12) + rect(-11, -38, 22, 6, metal(), 2)  # a lamp post, still out
    x, y = max(-46, min(46, tip[0] * 0.74)), 14 + (tip[1] - 14) * 0.74
    s += move(cat(0, 12, 0.36), x * 0.4 + 12, y + 12) if hour == 5 else move(cat_asleep(0, 5, 0.42), x, y + 6)
    light = rad((0, '#fff2d0', 0.25), (0.6, '#fff2d0', 0), (1, '#3a2318', 0.35), c=(0.5, 0.4), r=0.8)
    return s + rect(-70, -64, 140, 130, light)


for hour in range(6):
    s = shade_flat(W_ + 14, H_ + 14, 2, 0.5, 5) + rect(-W_ / 2 - 7, -H_ / 2 - 7, W_ + 14, H_ + 14, lin('#fff6e2', PAPER, a=50), 2)
    save_piece(f'interactives/hours/day_{hour + 1}', 160, 152, s + clip(day(hour), f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z'))
save_piece('interactives/hours/chosen', 176, 166, chosen(W_ + 14, H_ + 14, 4))

mounts = ''.join(
    path(
        'M0 0H30L0 30Z', metal(), stroke=tone(BRASS, -0.5), stroke_width=1.4,
        transform=f'translate({cx * 75} {cy * 70}) rotate({a})'
    )
    for cx, cy, a in ((-1, -1, 0), (1, -1, 90), (1, 1, 180), (-1, 1, 270))
)
save_piece('interactives/hours/mounted', 170, 160, mounts)

# ---------- the table, and a page of an album on it
table_ = boards(-480, -290, 960, 580, 6, mix(HONEY, WALNUT, 0.4), False)
page = shade_flat(930, 226, 4, 0.6, 8) + rect(-465, -113, 930, 226, lin(tone(PLUM, -0.1), tone(PLUM, -0.45), a=50), 6)
page += rect(-455, -103, 910, 206, 'none', 4, stroke=BRASS, stroke_width=1.6, opacity=0.6)
for i in range(6):
    x = -375 + i * 150
    page += move(
        ''.join(
            path('M0 0H26L0 26Z', mix(PAPER, BRASS, 0.4), transform=f'translate({cx * 72} {cy * 66}) rotate({a})')
            for cx, cy, a in ((-1, -1, 0), (1, -1, 90), (1, 1, 180), (-1, 1, 270))
        ),
        x, -14
    )
page += move(
    circ(0, 0, 12, AMBER)
    + ''.join(
        line([(17 * math.cos(a), 17 * math.sin(a)), (24 * math.cos(a), 24 * math.sin(a))], AMBER, 3)
        for a in (i * math.pi / 4 for i in range(8))
    ),
    -440, 82, 0.62
)
page += move(sign('moon', LAMP, 24), 440, 82)
page += path('M-410 82H-296M296 82H410', stroke=PAPER, stroke_width=2, stroke_dasharray='3 9', stroke_linecap='round', opacity=0.5)
light = rad((0, '#ffe6ac', 0.28), (0.5, '#04121a', 0), (1, '#04121a', 0.55), c=(0.4, 0.3), r=0.8)
save_piece('interactives/hours/table', 960, 580, table_ + move(page, 0, -148) + rect(-480, -290, 960, 580, light))

# ---------- how it is met in the room, and what comes of it
stool = cast(0, 24, 62, 9, 0.6) + ''.join(rect(x - 4, 0, 8, 24, tube(WALNUT), 2) for x in (-38, 38))
stool += path('M-54 -4Q0 -22 54 -4V8H-54Z', lin(tone(RUST, 0.25), tone(RUST, -0.35)))
lying = ''.join(
    move(rect(-12, -9, 24, 18, '#fff6e2', 1) + rect(-10, -7, 20, 14, mix(HONEY, PAPER, 0.4)), x, y, 1, a)
    for x, y, a in ((-26, -15, -16), (-6, -20, 8), (17, -16, 22), (34, -12, -8))
)
save_piece('interactives/hours/stool', 140, 80, stool + lying)
row = rect(-62, -13, 124, 26, lin(tone(PLUM, 0.1), tone(PLUM, -0.4)), 2) + ''.join(move(day(i), -50 + i * 20, 0, 0.125) for i in range(6))
save_piece('interactives/hours/row', 150, 50, cast(0, 13, 66, 5, 0.5) + row)
