"""Tin houses on rods before a low sun. They go up and down; only their windows let the light through."""
from corners import *
from places import objects, places

R.seed('sunny_street')
TIN = [RUST, mix(TIDE, FOAM, 0.15), mix(HONEY, LAMP, 0.3), PLUM, mix(MOSS, LEAF, 0.4), mix(SLATE, MIST, 0.5)]

s = wooden(980, 556, mix(HARBOUR, INK, 0.35), mix(WALNUT, UMBER, 0.4))
DUSK = mix(PLUM, HARBOUR, 0.45)
s += rect(-490, -278, 980, 556, lin(tone(DUSK, -0.1), mix(DUSK, RUST, 0.25), mix(PLUM, RUST, 0.45)))
rays = [y for _, y in places('mg_sunny_street', 'rays/ray_?', around='stage')]
for y in rays:
    s += rect(
        -490, y - 20, 980, 40,
        lin((0, AMBER, 0), (0.3, AMBER, 0.35), (0.5, LAMP, 0.5), (0.7, AMBER, 0.35), (1, AMBER, 0))
    )
    s += rect(-490, y - 13, 980, 26, lin(AMBER, '#fff6d2', AMBER), opacity=0.93)
# The sun itself is half behind the first house, and clouds lie before it.
s += clip(
    circ(-462, 74, 120, rad((0, AMBER, 0.9), (1, AMBER, 0)))
    + circ(-462, 74, 62, rad((0, '#fffbe6'), (0.7, LAMP), (1, AMBER))),
    'M-490 -278H490V278H-490Z'
)
s += ''.join(
    path(
        f'M{x} {y}q{w * .2:.0f} -13 {w * .4:.0f} -4q{w * .25:.0f} -12 {w * .45:.0f} 1q{w * .1:.0f} 2 {w * .15:.0f} 6Z',
        tone(DUSK, 0.22), opacity=0.75
    )
    for x, y, w in ((-470, -226, 150), (-160, -250, 210), (60, -196, 120), (270, -236, 170), (-300, -190, 110))
)
save_piece('minigames/sunny_street/board', 1060, 620, s)


def house(i, windows):
    """Its walls have real holes, and go on below the quay."""
    c, w, foot = TIN[i], 132, 400
    top = min(windows) - 34
    holes = ''.join(f'M-25 {y - 14}V{y + 14}H25V{y - 14}Z' for y in windows)
    wall = f'M{-w / 2} {foot}V{top}H{w / 2}V{foot}Z' + holes
    s = rect(-12, foot - 4, 24, 104, tube(BRASS)) + path(wall, lin(tone(c, 0.22), c, tone(c, -0.3), a=10), fill_rule='evenodd')
    lines = ''.join(f'M{-w / 2 + 3} {y}h{17 + (y // 13) % 2 * 8}M{w / 2 - 3} {y}h-{20 - (y // 13) % 2 * 6}' for y in range(int(top) + 14, foot, 13))
    s += path(lines, stroke=tone(c, -0.45), stroke_width=1.6, opacity=0.6)
    s += rect(-w / 2, top, 4, foot - top, tone(c, 0.5), opacity=0.5)
    s += rect(w / 2 - 5, top, 5, foot - top, tone(c, -0.6), opacity=0.5)
    for y in windows:
        s += rect(-28, y - 17, 56, 34, 'none', 2, stroke=tone(PAPER, -0.1), stroke_width=5)
        s += path(f'M0 {y - 14}V{y + 14}', stroke=tone(PAPER, -0.2), stroke_width=3)
        s += rect(-34, y + 17, 68, 6, tone(PAPER, -0.25), 2)
        s += ''.join(
            rect(x, y - 17, 14, 34, lin(tone(c, -0.2), tone(c, -0.5), a=0), 2)
            + path(
                ''.join(f'M{x + 2} {y + v}h10' for v in (-10, -4, 2, 8)), stroke=tone(c, 0.2), stroke_width=1.5,
                opacity=0.6
            )
            for x in (-47, 33)
        )
    roof = tone(mix(c, UMBER, 0.6), -0.1)
    edge = (
        f'M{-w / 2 - 8} {top + 4}L0 {top - 46}L{w / 2 + 8} {top + 4}Z',
        f'M{-w / 2 - 8} {top + 4}V{top - 12}h24v-16h24v-16h42v16h24v16h24V{top + 4}Z',
        f'M{-w / 2 - 8} {top + 4}Q{-w / 2} {top - 40} 0 {top - 44}Q{w / 2} {top - 40} {w / 2 + 8} {top + 4}Z'
    )[i % 3]
    s = rect(26, top - 52, 18, 44, lin(tone(RUST, 0.1), tone(RUST, -0.4), a=0)) + rect(22, top - 56, 26, 8, tone(RUST, -0.3)) + s
    return s + path(edge, lin(tone(roof, 0.35), roof, tone(roof, -0.3), a=40), stroke=tone(roof, 0.4), stroke_width=1.6)


HOUSES = list(objects('mg_sunny_street', 'house_?'))
WINDOWS = [[-part['_offset'][1] for part in each['components'] if part['type'] == 'BoxCollider2D'] for each in HOUSES]
for i, windows in enumerate(WINDOWS):
    save_piece(f'minigames/sunny_street/house_{i + 1}', 150, 1000, house(i, windows))

# Everybody comes to the window, once there is sun in it.
rules = next(part for part in next(objects('mg_sunny_street', 'stage'))['components'] if '_step' in part)
people = ''
for i, lift in enumerate(rules['_stepsForEachStickWin']):
    x, y = HOUSES[i]['at']
    for j, window in enumerate(WINDOWS[i]):
        who = path(
            'M-14 14Q-14 2 -5 1Q-10 -5 -6 -10Q0 -14 6 -10Q10 -5 5 1Q14 2 14 14Z', INK
        ) if (i + j) % 3 else path('M-10 14Q-14 2 -8 -3L-9 -12L-3 -7H3L9 -12L8 -3Q14 2 10 14Z', INK)
        people += move(who, x + (-9, 8, 1)[(i * 2 + j) % 3], window - y - lift * rules['_step'], 1)
save_piece('minigames/sunny_street/people', 980, 560, people)

c = mix(SLATE, UMBER, 0.35)
q = shade_flat(996, 140, 4, 0.5, 4) + clip(stones(-498, -78, 996, 146, 42, c), 'M-498 -78h996v146h-996Z')
q += rect(-498, 58, 996, 10, lin(tone(c, 0.3), tone(c, -0.4))) + rect(-498, -78, 996, 10, lin(tone(c, 0.5), c))
q += rect(-490, -10, 980, 18, lin(INK, NIGHT), 9) + rect(-490, 7, 980, 2, tone(BRASS, 0.4), opacity=0.6)
save_piece('minigames/sunny_street/quay', 1000, 166, q)
gear_ = cog(44, 12, BRASS, 4)
save_piece('minigames/sunny_street/gear', 110, 110, halo(54, AMBER, 0.5) + gear_)
street = rect(-90, -46, 180, 104, lin(mix(HARBOUR, PLUM, 0.4), INK), 8) + rect(-90, -10, 180, 15, AMBER) + rect(-90, 20, 180, 12, AMBER)
save_piece(
    'minigames/sunny_street/exhibit', 190, 170,
    move(street, 0, 14)
    + ''.join(move(clip(house(i, [-112, 22]), 'M-80 -230H80V170H-80Z'), -62 + i * 42, 18, 0.29) for i in (0, 1, 3))
    + rect(-94, 60, 188, 14, metal(), 4)
)
save_piece('minigames/sunny_street/exhibit_house', 50, 110, move(clip(house(2, [-112, 22]), 'M-80 -230H80V150H-80Z'), 0, 8, 0.29))
