"""A birthday cake from above, and a very small dragon that is to light its candles."""
from corners import *
from places import places

R.seed('dragon_cake')
ICING, SPONGE, SCALE = mix(PAPER, '#e8a8a0', 0.25), mix(HONEY, WALNUT, 0.25), mix(LEAF, TIDE, 0.45)


def dragon():
    """Seen from above, looking to the right."""
    s = circ(4, 8, 74, rad((0, '#04121a', 0.5), (0.7, '#04121a', 0.3), (1, '#04121a', 0)), 52)
    tail = [(-40, 0), (-66, 10), (-86, -4), (-100, -22)]
    s += line(tail, tone(SCALE, -0.4), 19) + line(tail, SCALE, 13)
    s += path('M-104 -18L-122 -44L-88 -36Z', tone(RUST, 0.1), stroke=tone(RUST, -0.4), stroke_width=2)
    for k in (-1, 1):
        wing = f'M-6 {k * 16}Q-18 {k * 62} -46 {k * 84}Q-34 {k * 60} -50 {k * 56}Q-34 {k * 46} -46 {k * 34}Q-30 {k * 30} -30 {k * 14}Z'
        s += path(wing, lin(tone(RUST, 0.35), RUST, tone(RUST, -0.3)), stroke=tone(RUST, -0.5), stroke_width=2)
        s += threads([[(-8, k * 16), (-24, k * 50), (-46, k * 82)], [(-12, k * 16), (-30, k * 40), (-49, k * 55)]], tone(RUST, -0.45), 3)
        s += circ(14, k * 25, 8, tone(SCALE, -0.2), 6) + circ(-26, k * 24, 9, tone(SCALE, -0.2), 6)
    s += circ(-8, 0, 42, rad((0, tone(SCALE, 0.5)), (0.6, SCALE), (1, tone(SCALE, -0.45)), c=(0.5, 0.4), r=0.65), 28)
    s += circ(48, 0, 27, rad((0, tone(SCALE, 0.55)), (0.6, SCALE), (1, tone(SCALE, -0.4)), c=(0.5, 0.42), r=0.65), 24) + circ(70, 0, 14, tone(SCALE, 0.2), 15)
    s += ''.join(path(f'M{x} -6L{x + 6} 0L{x} 6L{x - 13} 0Z', AMBER, stroke=tone(AMBER, -0.4), stroke_width=1.2) for x in (-56, -38, -20, -2, 16))
    for k in (-1, 1):
        s += circ(52, k * 14, 9, '#fffdf0') + circ(56, k * 14, 5, INK) + circ(54.5, k * 14 - 2, 1.8, '#fff') + circ(78, k * 5, 2.4, tone(SCALE, -0.7))
        s += path(f'M30 {k * 18}L14 {k * 32}L38 {k * 24}Z', PAPER, stroke=tone(PAPER, -0.4), stroke_width=1.4)
    return s


plate_ = circ(8, 16, 312, '#04121a', opacity=0.5, filter=blur(9))
plate_ += circ(0, 0, 306, rad((0.8, '#eef4ee'), (0.9, MIST), (0.94, '#f6faf2'), (1, tone(MIST, -0.3))))
plate_ += circ(0, 0, 296, 'none', stroke=TIDE, stroke_width=5, opacity=0.7)
cake = circ(6, 12, 262, '#04121a', opacity=0.4, filter=blur(8)) + circ(0, 4, 260, tone(SPONGE, -0.2))
drops = [
    (
        math.cos(i * math.tau / 36) * (250 + 9 * (i % 2) + R.uniform(-3, 4)),
        math.sin(i * math.tau / 36) * (250 + 9 * (i % 2) + R.uniform(-3, 4))
    )
    for i in range(36)
]
cake += path(smooth(drops), rad((0, tone(ICING, 0.35)), (0.7, ICING), (1, tone(ICING, -0.18)), c=(0.36, 0.3), r=0.85), filter=rim(3, 9, 0.8, 0.3))
cake += ''.join(
    move(
        circ(0, 0, 15, ball('#fff4e2')) + path('M-8 0A8 8 0 0 1 5 -7', stroke=tone(ICING, -0.25), stroke_width=2),
        math.cos(a) * 226, math.sin(a) * 226
    )
    for a in (math.radians(i * 360 / 32 + 5.6) for i in range(32))
)
for _ in range(90):
    a, far = R.uniform(0, math.tau), R.uniform(116, 140) if R.random() < 0.5 else R.uniform(30, 110)
    cake += move(rect(-5, -1.8, 10, 3.6, vary(R.choice((RUST, AMBER, TIDE, MOSS, PLUM)), 0.1), 1.8), math.cos(a) * far, math.sin(a) * far, 1, R.uniform(0, 180))
for x, y in places('mg_dragon_cake', 'candle_*', around='board'):
    cake += circ(x, y + 26, 30, tone(ICING, -0.25), 12) + circ(x, y + 24, 27, tone(ICING, 0.4), 10)
save_piece('minigames/dragon_cake/board', 640, 650, plate_ + cake)
save_piece('minigames/dragon_cake/dragon', 260, 190, dragon())


def candle_(c):
    s = path('M-9 -16Q0 -20 9 -16V26Q0 31 -9 26Z', tube(tone(c, 0.25)))
    s += clip(''.join(path(f'M-14 {y}L14 {y - 12}', stroke='#fff6e4', stroke_width=5) for y in (-8, 6, 20, 34)), 'M-9 -16Q0 -20 9 -16V26Q0 31 -9 26Z')
    return s + line([(0, -17), (1, -25)], INK, 2.6)


for i, c in enumerate((RUST, TIDE, MOSS, PLUM, RUST, TIDE, MOSS, PLUM), 1):
    if i < 5:
        save_piece(f'minigames/dragon_cake/candle_{i}', 50, 80, candle_(c))
flame = path(
    'M1 -30C4 -16 14 -7 12 7Q10 19 0 19Q-11 18 -11 6Q-10 -3 -6 -8Q-3 -19 1 -30Z',
    rad((0, '#fffdf0'), (0.5, LAMP), (1, tone(AMBER, -0.05)), c=(0.5, 0.72), r=0.7)
)
save_piece('minigames/dragon_cake/flame', 120, 120, halo(58, AMBER, 0.8) + flame)
fire = path('M-46 0Q-16 -20 26 -16Q16 -8 46 0Q16 8 26 16Q-16 20 -46 0Z', lin((0, LAMP), (0.5, AMBER), (1, RUST), a=0))
save_piece('minigames/dragon_cake/fire', 130, 70, g(fire, filter=blur(6), opacity=0.8) + fire + path('M-40 0Q-10 -8 18 0Q-10 8 -40 0Z', '#fffbe8'))
puff = ''.join(
    circ(x, y, r, rad((0, '#ffffff', 0.95), (0.7, '#eef2ea', 0.8), (1, MIST, 0.1)))
    for x, y, r in ((-34, 0, 13), (-12, -8, 19), (-8, 11, 17), (18, -12, 24), (20, 14, 22), (42, 2, 18))
)
save_piece('minigames/dragon_cake/sneeze', 140, 90, puff)


def paw():
    return circ(0, 5, 9, UMBER, 7.5) + ''.join(circ(x, y, 3.6, UMBER, 4.6) for x, y in ((-9, -4), (-3.4, -9), (3.4, -9), (9, -4)))


def steps(count, way):
    """A round biscuit with as many paws as it will go."""
    c = mix(HONEY, PAPER, 0.35)
    s = shade_round(70)
    s += circ(0, 0, 70, rad((0, tone(c, 0.4)), (0.75, c), (1, tone(c, -0.4)), c=(0.38, 0.32), r=0.78), filter=rim(2, 6))
    s += circ(0, 0, 59, 'none', stroke=tone(c, -0.35), stroke_width=2.4, stroke_dasharray='2 8', stroke_linecap='round')
    a0 = -150 if way > 0 else -30
    arc = [(math.cos(math.radians(a)) * 40, math.sin(math.radians(a)) * 40 + 8) for a in (range(-20, -165, -12) if way > 0 else range(-160, -15, 12))]
    s += line(arc, UMBER, 7)
    (x0, y0), (x1, y1) = arc[-2], arc[-1]
    s += move(path('M-9 -12L13 0L-9 12Z', UMBER, stroke=UMBER, stroke_width=3, stroke_linejoin='round'), x1, y1, 1, math.degrees(math.atan2(y1 - y0, x1 - x0)))
    return s + ''.join(move(paw(), (i - (count - 1) / 2) * 28, 20, 1.1) for i in range(count))


save_piece('minigames/dragon_cake/biscuit_3', 170, 170, steps(3, 1))
save_piece('minigames/dragon_cake/biscuit_2', 170, 170, steps(2, -1))


def small(lit):
    s = cast(0, 44, 90, 12) + circ(0, 36, 84, lin('#f6faf2', MIST), 14)
    s += path('M-62 -6V28Q0 48 62 28V-6Z', tube(SPONGE))
    s += path('M-62 -8V10Q-50 24 -40 9Q-28 28 -14 14Q0 30 16 14Q30 28 42 10Q52 22 62 8V-8Z', ICING)
    s += circ(0, -8, 62, tone(ICING, 0.3), 15)
    for x, y, c in ((-44, -24, RUST), (-20, -31, TIDE), (22, -31, MOSS), (46, -24, PLUM)):
        s += move(candle_(c) + (move(flame, 0, -26, 0.7) if lit else ''), x, y, 0.75)
    return s


save_piece('minigames/dragon_cake/exhibit', 200, 130, small(False))
save_piece('minigames/dragon_cake/exhibit_awake', 200, 130, halo(70, AMBER, 0.4) + small(True))
save_piece('minigames/dragon_cake/exhibit_dragon', 90, 70, move(drawing('dragon', 52), 0, 0))
