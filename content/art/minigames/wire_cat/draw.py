"""A cat of wire and wool, who sparks when she is stroked with amber."""
from corners import *
from places import places

R.seed('wire_cat')

way = places('mg_wire_cat', 'cushion/spark_*', around='cushion')
COAT = mix(SLATE, HARBOUR, 0.35)


def wool(points, wide, c, count):
    """Fur that lies from the first point to the last."""
    s = line(points, tone(c, -0.4), wide + 6, opacity=0.6) + line(points, c, wide)
    s += line([(x - 4, y - wide * 0.2) for x, y in points], tone(c, 0.16), wide * 0.45, opacity=0.7)
    hair = {True: [], False: []}
    for _ in range(count):
        i = R.randrange(len(points) - 1)
        (x, y), (u, v) = points[i], points[i + 1]
        long = math.hypot(u - x, v - y) or 1
        dx, dy = (u - x) / long, (v - y) / long
        out, t = R.uniform(-0.46, 0.46) * wide, R.uniform(0, 1)
        a, b = x + (u - x) * t - dy * out, y + (v - y) * t + dx * out
        hair[R.random() < 0.5].append([(a, b), (a + dx * 13, b + dy * 13 + 1), (a + dx * 24, b + dy * 24 + out * 0.08)])
    return s + threads(hair[True], tone(c, 0.5), 1.6, opacity=0.4) + threads(hair[False], tone(c, -0.55), 1.6, opacity=0.5)


def cushion():
    d = 'M-430 210Q-470 130 -420 60Q-440 -60 -300 -20H330Q450 -70 430 60Q470 140 430 214Q300 262 0 256Q-320 264 -430 210Z'
    s = path(d, '#04121a', opacity=0.5, transform='translate(8 16)', filter=blur(10)) + path(d, lin(tone(RUST, 0.12), RUST, tone(RUST, -0.5)))
    s += path('M-418 70Q-200 110 0 100Q220 112 424 66', stroke=tone(RUST, -0.5), stroke_width=3, opacity=0.6)
    s += path(d, stroke=metal(), stroke_width=5, stroke_dasharray='15 7')
    return (
        s
        + ''.join(
            move(circ(0, 0, 12, ball(BRASS)) + threads([[(0, 8), (k, 44)] for k in (-9, -3, 3, 9)], BRASS, 3), x, y)
            for x, y in ((-428, 212), (430, 214))
        )
    )


def face(is_awake):
    s = ''
    for x in (-312, -224):
        if is_awake:
            s += circ(x, 2, 20, lin(LAMP, AMBER), 17) + circ(x + 2, 2, 5, INK, 14) + circ(x - 6, -6, 4, '#fffdf0')
            s += path(f'M{x - 21} 2Q{x} -24 {x + 21} 2', stroke=BRASS, stroke_width=4)
        else:
            s += path(f'M{x - 19} -2Q{x} 18 {x + 19} -2', stroke=LAMP, stroke_width=5, stroke_linecap='round')
    return s


body = path(smooth(way[2:20] + [(240, 178), (60, 184), (-130, 178), (-214, 120)]), lin(tone(COAT, 0.12), tone(COAT, -0.32)))
body += ''.join(
    path(
        f'M{x} -60Q{x + 34} 0 {x + 10} 70', stroke=tone(COAT, -0.35), stroke_width=15, stroke_linecap='round',
        opacity=0.6
    )
    for x in (-60, 20, 100, 180)
)
body += path('M-150 176Q-190 120 -120 100Q-60 100 -64 176Z', tone(COAT, 0.06))
body += threads([[(-136 + i * 22, 160), (-134 + i * 22, 176)] for i in range(3)], tone(COAT, -0.5), 3)
head = ''
for k in (-1, 1):
    ear = [(-268 + k * 112, 2), (-268 + k * 104, -112), (-268 + k * 22, -74)]
    head += poly(ear, lin(tone(COAT, 0.12), tone(COAT, -0.2)), stroke=COAT, stroke_width=10, stroke_linejoin='round')
    head += poly(
        [(-268 + k * 96, -24), (-268 + k * 94, -92), (-268 + k * 42, -66)], mix(COAT, RUST, 0.4),
        stroke=mix(COAT, RUST, 0.4), stroke_width=5, stroke_linejoin='round'
    )
head += circ(-268, 16, 118, rad((0, tone(COAT, 0.2)), (0.7, COAT), (1, tone(COAT, -0.35)), c=(0.4, 0.32), r=0.8), 96)
muzzle = move(
    path('M-258 34Q-249 46 -240 34Z', RUST, stroke=RUST, stroke_width=4, stroke_linejoin='round')
    + path(
        'M-249 42V50Q-262 64 -274 52M-249 50Q-236 64 -224 52', stroke=LAMP, stroke_width=3.4, stroke_linecap='round'
    ),
    -19, 14
)
muzzle += threads([[(-324 + k * 112, 46 + i * 9), (-374 + k * 212, 38 + i * 15)] for k in (0, 1) for i in range(3)], BRASS, 2.6)

lane = wool(way, 82, mix(COAT, MIST, 0.2), 900)
board = cushion() + body + lane + head + face(False) + muzzle
for x, y in way[1:]:
    board += circ(x, y, 7, tone(BRASS, -0.45)) + circ(x, y, 4.6, tone(INK, 0.1))
x, y = way[-1]
board += move(circ(0, 0, 37, 'none', stroke=LAMP, stroke_width=4, stroke_dasharray='9 8') + move(sign('bell', LAMP, 30), 0, 0), x, y)
save_piece('minigames/wire_cat/board', 960, 600, board)

open_eyes = ''.join(circ(x, 1, 25, COAT, 21) for x in (-312, -224)) + face(True)
save_piece('minigames/wire_cat/awake', 960, 600, glow(-268, 14, 160, AMBER, 0.35) + open_eyes)

spark = halo(34, LAMP, 0.95) + ''.join(path('M-2 -8L0 -26L3 -8Z', '#fffbe6', transform=f'rotate({a})') for a in range(20, 380, 60)) + circ(0, 0, 7, '#fffdf0')
save_piece('minigames/wire_cat/spark', 70, 70, spark)
amber = shade_round(38, 0.5) + circ(0, 0, 40, 'none', stroke=metal(), stroke_width=8)
amber += circ(
    0, 0, 35, rad((0, '#fff0c0', 0.95), (0.45, AMBER, 0.92), (1, tone(RUST, 0.1), 0.95), c=(0.38, 0.32), r=0.8)
)
amber += move(drawing('honeybee', 34, 30), 3, 5) + gloss(34, 0.8)
save_piece('minigames/wire_cat/amber', 104, 104, amber)

# In its room
save_piece('minigames/wire_cat/exhibit', 270, 160, move(board, 0, -2, 0.27))
save_piece('minigames/wire_cat/exhibit_awake', 270, 160, move(open_eyes + ''.join(move(spark, x, y) for x, y in way[1:-1]), 0, -2, 0.27))
