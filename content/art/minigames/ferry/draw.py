"""A harbour of stone with buoys in rows, piers that turn on poles, six boats, and a light at the way out."""
from corners import *
from places import objects, place_of, places

R.seed('ferry')
W, H, D = 680, 500, 170
board = kerb(W, H, 'water')
board += clip(
    ''.join(
        path(
            f'M{x} {y}q12 -7 24 0t24 0t24 0', stroke=FOAM, stroke_width=2, stroke_linecap='round',
            opacity=R.uniform(0.1, 0.35)
        )
        for x, y in ((R.uniform(-W / 2, W / 2 - 60), R.uniform(-H / 2 + 8, H / 2 - 8)) for _ in range(90))
    ),
    f'M{-W / 2} {-H / 2}h{W}v{H}h{-W}Z'
)

# The way out: the wall is open there, and behind it the water is lit.
x, y = place_of('mg_ferry', 'buoy_3', around='board')
sea = mix(TIDE, HARBOUR, 0.25)
board += circ(W / 2 + 22, y, 96, rad((0, sea), (0.72, sea), (1, sea, 0)), 88)
board += circ(W / 2 + 40, y, 72, rad((0, LAMP, 0.7), (1, LAMP, 0))) + move(sign('light', LAMP, 50), W / 2 + 44, y)
for v in (-82, 82):
    board += move(
        shade_round(24, 0.5) + circ(0, 0, 24, lin(tone(SLATE, 0.4), tone(SLATE, -0.3), a=55))
        + circ(0, 0, 17, RUST if v < 0 else LEAF) + circ(0, 0, 9, '#fffbe6') + halo(40, LAMP, 0.7),
        W / 2 + 20, y + v
    )

buoys = places('mg_ferry', 'buoy_*', around='board')
for a in buoys:  # chains of corks between them
    for b in buoys:
        if a < b and abs(a[0] - b[0]) + abs(a[1] - b[1]) == D:
            board += ''.join(circ(a[0] + (b[0] - a[0]) * t / 9, a[1] + (b[1] - a[1]) * t / 9, 3.6, tone(PAPER, -0.1), opacity=0.75) for t in range(3, 7))
for u, v in buoys:
    board += circ(u, v + 4, 21, '#04121a', 12, opacity=0.35) + circ(u, v, 17, even(RUST)) + circ(u, v, 10, PAPER) + circ(u, v, 4, UMBER)
save_piece('minigames/ferry/board', 900, 640, board)


def pier(arms):
    """Seen from above, lit evenly, since it turns; `arms` are quarters of a turn from the top."""
    s = ''
    for i in arms:
        arm = rect(-13, -100, 26, 100, '#04121a', 6, opacity=0.3, transform='translate(3 5)')
        arm += rect(-12, -98, 24, 98, tone(HONEY, -0.15), 4, stroke=tone(WALNUT, -0.5), stroke_width=1.6)
        arm += ''.join(rect(-12, -94 + j * 13, 24, 1.8, tone(WALNUT, -0.5)) for j in range(7))
        arm += rect(-28, -112, 56, 26, INK, 13) + rect(-24, -108, 48, 18, tone(SLATE, 0.1), 9)
        arm += ''.join(rect(k, -108, 7, 18, RUST) for k in (-16, -3.5, 9))
        s += g(arm, transform=f'rotate({90 * i})')
    return (
        s + circ(3, 5, 34, '#04121a', opacity=0.35)
        + circ(0, 0, 33, even(mix(SLATE, PAPER, 0.3)), stroke=tone(SLATE, -0.5), stroke_width=1.6)
        + circ(0, 0, 19, even(BRASS), stroke=tone(BRASS, -0.6), stroke_width=1.6) + circ(0, 0, 6, UMBER)
    )


for thing_ in objects('mg_ferry', 'pier_*'):
    ring = [p for p in thing_['components'] if '_obstacles' in p][0]['_obstacles']
    arms = []
    for obstacle in ring:
        (x0, y0), (x1, y1) = (place_of('mg_ferry', dot[3:], around='board') for dot in obstacle['Dots'][:2])
        u, v = (x0 + x1) / 2 - thing_['at'][0], (y0 + y1) / 2 + thing_['at'][1]
        arms.append(0 if v < -9 else 2 if v > 9 else 1 if u > 0 else 3)
    save_piece(f'minigames/ferry/{thing_["name"]}', 260, 260, pier(arms))

for name, drawn, size in (
    ('ferry', 'ship', 118), ('sailboat', 'sailboat', 104), ('canoe', 'canoe', 110), ('speedboat', 'speedboat', 108),
    ('duck', 'duck', 96), ('motorboat', 'motor-boat', 106)
):
    wake = circ(0, 36, 52, FOAM, 13, opacity=0.5) + circ(0, 34, 46, mix(TIDE, HARBOUR, 0.4), 9)
    badge = move(disc(19, RUST, 'light', LAMP), -36, 24) if name == 'ferry' else ''  # it wants to get to the light
    save_piece(f'minigames/ferry/{name}', 130, 130, wake + move(drawing(drawn, size, flip=name == 'ferry'), 0, -2) + badge)

# An arm on the way there can't swing.
barred = circ(0, 0, 22, '#04121a', opacity=0.4, transform='translate(2 4)')
barred += circ(0, 0, 22, RUST, stroke=PAPER, stroke_width=3) + rect(-13, -4, 26, 8, PAPER, 2)
save_piece('minigames/ferry/barred', 112, 112, barred)

# ---------- a tin basin for its table in the parlour
tin = cast(0, 34, 112, 12, 0.5)
tin += path('M-104 -6Q-98 36 0 36Q98 36 104 -6Z', lin(tone(RUST, 0.3), RUST, tone(RUST, -0.45), a=0))
tin += circ(0, -6, 106, metal(), 30) + circ(0, -5, 98, lin(HARBOUR, tone(TIDE, 0.25)), 25)
tin += ''.join(path(f'M{x} {y}q8 -5 16 0t16 0', stroke=FOAM, stroke_width=2, opacity=0.7) for x, y in ((-70, -4), (-20, -16), (30, -2), (-30, 8), (42, -14)))
save_piece('minigames/ferry/exhibit', 230, 90, tin)
