"""A country road on a roll, and a carousel horse who has had enough of turning round."""
from corners import *

R.seed('straight_on')
W_, H_ = 900, 540

frame = shade_flat(W_ + 66, H_ + 66, 22, 0.6, 10)
frame += rect(-W_ / 2 - 34, -H_ / 2 - 44, W_ + 68, H_ + 78, lin(tone(RUST, 0.3), RUST, tone(RUST, -0.4), a=60), 20)
frame += rect(-W_ / 2 - 8, -H_ / 2 + 2, W_ + 16, H_ + 16, metal(BRASS), 6)
frame += rect(-306, -292, 612, 28, INK, 14) + rect(-306, -292, 612, 28, 'none', 14, stroke=metal(BRASS), stroke_width=4)
frame += ''.join(move(sign('star', LAMP, 24), x, y) for x in (-460, -390, 390, 460) for y in (-286,))
save_piece('minigames/straight_on/board', 1000, 640, frame + ''.join(put(screw(6, BRASS), x, 288) for x in (-470, 470)))
save_piece('minigames/straight_on/bar', 600, 22, rect(-300, -11, 600, 22, lin(LAMP, AMBER, RUST), 11) + rect(-290, -7, 580, 5, '#ffffff', 3, opacity=0.35))

sky = rect(-W_ / 2, -210, W_, 420, lin('#8fc0bd', '#d8dcb4', '#f6d79a')) + glow(-230, -60, 200, LAMP, 0.8) + circ(-230, -60, 36, '#fff6d4')
for x, y, k in ((-40, -130, 1.5), (310, -90, 1.2)):
    sky += move(''.join(circ(u, v, r, '#fff8ea', opacity=0.75) for u, v, r in ((-44, 4, 15), (-16, -6, 22), (14, 0, 18), (44, 6, 12))), x, y, k)
save_piece('minigames/straight_on/sky', W_, 420, sky)


def rolling(fill, heights, foot):
    """A line of hills whose ends meet."""
    n = len(heights)
    p = [(-450 + 900 * i / n, heights[i % n]) for i in range(-2, n + 3)]
    return path(smooth(p, False) + f'V{foot}H-700Z', fill)


hills = rolling(mix(MOSS, MIST, 0.5), (-30, -70, -20, -54, -10, -40), 100) + rolling(mix(LEAF, MIST, 0.25), (30, 0, 26, 50, 8, 30), 100)
save_piece('minigames/straight_on/hills', 901, 200, clip(hills, 'M-451 -100H451V100H-451Z'))
trees = rolling(mix(MOSS, LEAF, 0.4), (64, 44, 70, 52, 60), 130)
for x, h, c in ((-370, 120, MOSS), (-250, 90, LEAF), (-90, 140, MOSS), (60, 100, mix(LEAF, AMBER, 0.4)), (190, 130, LEAF), (330, 96, MOSS)):
    trees += rect(x - 5, 60 - h * 0.4, 10, h * 0.5 + 20, tone(WALNUT, 0.1), 3)
    trees += ''.join(
        circ(x + u * h, 60 - v * h, r * h, lin(tone(c, 0.3), c, tone(c, -0.3), a=50))
        for u, v, r in ((-0.2, 0.55, 0.25), (0.18, 0.55, 0.26), (0, 0.8, 0.3))
    )
save_piece('minigames/straight_on/trees', 901, 260, trees)
ground = rect(-W_ / 2, -115, W_, 230, lin(mix(PAPER, HONEY, 0.35), HONEY, tone(HONEY, -0.25)))
ground += rect(-W_ / 2, -115, W_, 14, lin(LEAF, MOSS)) + rect(-W_ / 2, 102, W_, 14, MOSS)
for y in (-30, 40):
    ground += path(f'M{-W_ / 2} {y}H{W_ / 2}', stroke=tone(LEAF, -0.1), stroke_width=5, stroke_dasharray='26 34', stroke_linecap='round', opacity=0.7)
ground += ''.join(
    path(
        f'M{R.uniform(-440, 400):.0f} {R.uniform(-95, 95):.0f}h{R.uniform(14, 50):.0f}', stroke=tone(HONEY, -0.3),
        stroke_width=2.5, stroke_linecap='round', opacity=0.35
    )
    for _ in range(60)
)
save_piece('minigames/straight_on/ground', W_, 230, ground)
shoe = path('M-16 18C-28 -4 -18 -22 0 -22C18 -22 28 -4 16 18', stroke=BRASS, stroke_width=11)
shoe += ''.join(circ(x, y, 2, INK) for x, y in ((-19, 6), (-15, -10), (0, -19), (15, -10), (19, 6)))
save_piece('minigames/straight_on/mark', 80, 60, g(move(circ(0, 0, 26, PAPER, opacity=0.75) + sign('right', RUST, 32), 0, 0), opacity=1))
save_piece('minigames/straight_on/shoe', 70, 70, shade_round(26) + disc(30, HARBOUR) + move(shoe, 0, 2, 0.75))

# ---- in the way
rock = cast(0, 30, 48, 9, 0.5)
rock += path('M-44 30Q-46 -6 -18 -20Q6 -34 30 -12Q48 4 46 30Z', lin(tone(SLATE, 0.4), SLATE, tone(SLATE, -0.45), a=30))
rock += path('M-18 -20Q-8 0 -20 26M16 -22Q12 -4 24 8', stroke=tone(SLATE, -0.5), stroke_width=2.5, opacity=0.5)
save_piece('minigames/straight_on/rock', 110, 90, rock)
gnat = circ(0, 0, 4.5, INK, 3.2) + circ(-3, -4, 4.5, '#ffffff', 2.4, opacity=0.8) + circ(3, -4, 4.5, '#ffffff', 2.4, opacity=0.8)
swarm = lambda n, w, h: ''.join(move(gnat, w * R.uniform(-1, 1), h * R.uniform(-1, 1), R.uniform(1.1, 2.1), R.uniform(-30, 30)) for _ in range(n))
save_piece('minigames/straight_on/gnats', 180, 280, circ(0, 0, 84, '#2e1d17', 130, opacity=0.1) + swarm(46, 72, 118))
fence = ''.join(
    rect(x, y, 13, 84, lin(tone(PAPER, 0.2), tone(PAPER, -0.35), a=0), 4)
    + path(f'M{x} {y + 3}L{x + 6.5} {y - 9}L{x + 13} {y + 3}Z', PAPER)
    for x, y in ((-46, -140), (-22, -84), (2, -28), (26, 28))
)
fence = ''.join(path(f'M-42 {-118 + dy}L36 {62 + dy}', stroke=tone(PAPER, -0.15), stroke_width=11, stroke_linecap='round') for dy in (0, 30)) + fence
save_piece('minigames/straight_on/fence', 130, 310, fence)

# ---- the horse who has had enough
POLE = rect(-6, -190, 12, 190, metal(BRASS), 5)
POLE += ''.join(path(f'M-6 {y}L6 {y - 10}', stroke=tone(BRASS, -0.45), stroke_width=3.5) for y in range(-8, -180, -20))
coat = lin('#fffaf0', PAPER, tone(PAPER, -0.3), a=60)
body = path('M-66 -18Q-92 -6 -96 30Q-84 24 -78 6Q-70 -4 -62 -2Z', lin(tone(AMBER, 0.2), RUST))
body += ''.join(
    path(d, stroke=c, stroke_width=13, stroke_linecap='round', stroke_linejoin='round')
    for d, c in (
        ('M-44 14L-66 34L-58 58', tone(PAPER, -0.3)), ('M40 14L70 22L84 44', tone(PAPER, -0.3)),
        ('M-34 18L-44 44L-70 54', PAPER), ('M30 18L44 44L72 50', PAPER)
    )
)
body += path(
    'M-62 -14Q-40 -34 4 -26Q28 -28 38 -60Q42 -84 60 -88L66 -100L72 -86Q92 -76 98 -56Q92 -44 80 -50Q70 -54 66 -48Q64 -10 44 16Q10 30 -36 22Q-66 14 -62 -14Z',
    coat, stroke=tone(PAPER, -0.35), stroke_width=1.5
)
body += path('M60 -90Q34 -84 28 -52Q20 -30 2 -28Q20 -20 34 -34Q50 -52 56 -72Z', lin(tone(AMBER, 0.3), RUST))
body += circ(76, -70, 3.6, INK) + circ(89, -58, 1.8, tone(PAPER, -0.5))
body += path('M-26 -28Q0 -16 22 -26L26 0Q0 10 -30 0Z', lin(tone(TIDE, 0.2), HARBOUR), stroke=BRASS, stroke_width=3)
body += ''.join(circ(x, 4 + abs(x + 2) * -0.12, 4, AMBER) for x in (-24, -10, 4, 18))
body += path('M62 -48Q74 -42 92 -50M70 -86L64 -48', stroke=RUST, stroke_width=4)
save_piece('minigames/straight_on/horse', 230, 300, move(POLE, -2, 66) + move(body, 0, 20))
save_piece('minigames/straight_on/stars', 110, 50, ''.join(move(sign('star', AMBER, h), x, y) for x, y, h in ((-34, 6, 20), (0, -8, 26), (34, 6, 20))))

# ---- where straight on leads
car = cast(0, 196, 250, 22, 0.55) + rect(-246, 150, 492, 44, lin(tone(RUST, 0.3), RUST, tone(RUST, -0.4)), 10)
car += rect(-252, 142, 504, 14, metal(BRASS), 6) + ''.join(move(lamp(8, True), x, 173) for x in range(-216, 217, 48))
car += rect(-230, -96, 460, 240, lin(tone(PLUM, -0.2), tone(PLUM, -0.5)))
car += ''.join(
    circ(x, 20, 62, lin(mix(LAMP, PLUM, 0.3), mix(TIDE, PLUM, 0.4)), 86, stroke=BRASS, stroke_width=4)
    for x in (-150, 0, 150)
)
car += ''.join(rect(x - 6, -96, 12, 240, metal(BRASS), 4) for x in (-226, -76, 76, 226))
car += ''.join(move(move(POLE, -2, 66) + move(body, 0, 20), x, 84, 0.62) for x in (-162, 160))
n = 12
for i in range(n):
    c, x0, x1 = (RUST, PAPER)[i % 2], -262 + 524 * i / n, -262 + 524 * (i + 1) / n
    car += path(f'M0 -226L{x0:.0f} -104H{x1:.0f}Z', lin(tone(c, 0.2), tone(c, -0.2)))
    car += path(f'M{x0:.0f} -106H{x1:.0f}V-84Q{(x0 + x1) / 2:.0f} -62 {x0:.0f} -84Z', lin(c, tone(c, -0.3)))
car += rect(-264, -112, 528, 9, metal(BRASS), 4) + circ(0, -226, 9, ball(AMBER))
save_piece('minigames/straight_on/carousel', 560, 470, car)

# ---- what is pressed
tail = path(
    'M-20 -22Q24 -24 18 4Q12 26 -16 24M-12 -14Q14 -12 8 6Q2 18 -10 18', stroke=LAMP, stroke_width=6,
    stroke_linecap='round'
)
tail += move(gnat, -24, 6, 1.7) + move(gnat, 28, -22, 1.7)
leap = path('M-30 20Q0 -46 30 14', stroke=LAMP, stroke_width=7, stroke_linecap='round')
leap += path('M36 -4L30 18L10 8', stroke=LAMP, stroke_width=7, stroke_linecap='round', stroke_linejoin='round')
leap += path('M-10 26V0M10 26V0M-16 10H16', stroke=PAPER, stroke_width=5, stroke_linecap='round')
for name, what, c in (('swish', tail, HARBOUR), ('jump', leap, MOSS)):
    save_piece(f'minigames/straight_on/{name}', 150, 150, button(62, c, off=True) + g(move(what, 0, -2), opacity=0.35))
    save_piece(f'minigames/straight_on/{name}_lit', 150, 150, button(62, c) + move(what, 0, -2))
save_piece('minigames/straight_on/light', 210, 210, halo(100, LAMP, 0.95))
for name, what in (('swish', swarm(18, 40, 36)), ('jump', move(fence, 4, 10, 0.4))):
    bubble = path(
        'M-80 -42Q-80 -54 -68 -54H-16L0 -74L16 -54H68Q80 -54 80 -42V58Q80 70 68 70H-68Q-80 70 -80 58Z',
        lin(tone(TIDE, 0.15), tone(TIDE, -0.25)), stroke=PAPER, stroke_width=2
    )
    save_piece(f'minigames/straight_on/{name}_hint', 190, 150, bubble + move(what, 0, 8))
save_piece(
    'minigames/straight_on/start', 170, 170,
    halo(84, LAMP, 0.6) + button(66, RUST)
    + path('M-18 -28L29 -3L-18 22Z', LAMP, stroke=LAMP, stroke_width=6, stroke_linejoin='round')
)

# ---- as it stands in its room: a hill, a fence, and the road
stand = cast(0, 46, 112, 12, 0.6) + circ(0, 34, 112, lin(tone(HONEY, 0.2), tone(HONEY, -0.4)), 20)
stand += circ(0, 24, 112, lin(LEAF, MOSS), 19)
stand += path('M-100 20Q0 4 100 22', stroke=mix(PAPER, HONEY, 0.5), stroke_width=13, stroke_linecap='round')
save_piece('minigames/straight_on/exhibit', 250, 110, stand + move(fence, 66, 6, 0.2) + move(rock, -70, 14, 0.34))
