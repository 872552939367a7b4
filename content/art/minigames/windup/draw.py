"""A house of rooms that can trade places, and a wind-up penguin who has lost his marbles in it."""
from corners import *
from papers import paper

R.seed('windup')

FLOOR = 106  # the upper edge of each room's floor, as drawn


def room(c, things='', gap=0, front=''):
    """A wooden room, open to us; it has a floor, perhaps with a hole."""
    s = rect(-140, -120, 280, 240, tone(WALNUT, -0.5), 5) + rect(-140, -114, 280, FLOOR + 114, lin(tone(c, -0.1), tone(c, 0.16), tone(c, -0.12)))
    s += ''.join(rect(-133 + i * 38, -114, 1.6, FLOOR + 114, tone(c, -0.5), opacity=0.45) for i in range(1, 7)) + fibres(-133, -114, 266, FLOOR + 110, c, True)
    s += rect(-133, -114, 266, 26, lin((0, '#04121a', 0.5), (1, '#04121a', 0))) + rect(-133, -114, 18, 220, lin((0, '#04121a', 0.35), (1, '#04121a', 0), a=0))
    s += rect(-140, FLOOR - 12, 280, 12, tone(c, -0.35)) + things
    for x, w in ([(-140, 140 - gap / 2), (gap / 2, 140 - gap / 2)] if gap else [(-140, 280)]):
        s += rect(x, FLOOR, w, 14, lin(tone(HONEY, 0.45), HONEY, tone(HONEY, -0.35)), 2) + fibres(x, FLOOR + 1, w, 12, HONEY)
    if gap:
        s += rect(-gap / 2, FLOOR - 12, gap, 26, lin(tone(INK, 0.05), INK))
        s += ''.join(path(f'M{k * gap / 2} {FLOOR + 3}l{-k * 5} 11h{k * 5}Z', tone(HONEY, -0.4)) for k in (-1, 1))
    # Posts that end above his head: here he comes and goes.
    posts = ''.join(
        path(f'M{x} -116H{x - k * 12}V-8Q{x - k * 12} 8 {x} 22Z', lin(tone(WALNUT, 0.3), tone(WALNUT, -0.25), a=0))
        for x, k in ((-140, -1), (140, 1))
    )
    shades = ''.join(rect(x, 16, 14, FLOOR - 16, lin((0, '#04121a', 0.4 * (x < 0)), (1, '#04121a', 0.4 * (x > 0)), a=0)) for x in (-140, 126))
    edge_ = path('M-139 12V-119H139V12', stroke=lin((0, '#ffe6b4', 0.9), (0.6, '#ffe6b4', 0.1), a=50), stroke_width=2.4)
    return s + shades + front + posts + rect(-140, -120, 280, 8, lin(tone(WALNUT, 0.35), WALNUT), 3) + edge_


def picture(x, y, what, c):
    return move(rect(-27, -22, 54, 44, tone(BRASS, -0.1), 2) + rect(-22, -17, 44, 34, tone(c, -0.2)) + sign(what, LAMP, 24), x, y)


hall = picture(-56, -40, 'fish', TIDE) + picture(40, -46, 'light', RUST) + rect(-84, FLOOR - 4, 168, 5, RUST, 2)
save_piece('minigames/windup/hall', 280, 240, room(mix(TIDE, PAPER, 0.3), hall))

screen = rect(-9, -112, 20, 218, '#04121a', opacity=0.4)
screen += rect(-12, -113, 22, 219, lin(tone(RUST, 0.3), RUST, tone(RUST, -0.4), a=0), 3)
screen += fibres(-11, -112, 20, 216, RUST, True) + move(sign('cross', LAMP, 15), -1, -20)
save_piece('minigames/windup/divided', 280, 240, room(mix(BRASS, PAPER, 0.35), '', 0, screen))

puffs = ''.join(
    path(f'M{x} {y}q{w} -24 0 -48q{-w} -24 0 -44', stroke=FOAM, stroke_width=4, stroke_linecap='round', opacity=o)
    for x, y, w, o in ((-26, 86, 12, 0.6), (0, 70, -12, 0.75), (26, 88, 12, 0.6))
)
bellows = puffs + path('M-44 106L-34 84H34L44 106Z', lin(tone(BRASS, 0.3), tone(BRASS, -0.4)))
bellows += ''.join(rect(-30 + i * 12, 88, 6, 13, INK, 2) for i in range(6))
save_piece('minigames/windup/bellows', 280, 240, room(mix(MOSS, PAPER, 0.35), bellows))

drips = ''.join(path(f'M{x} {y}q6 10 0 14q-6 -4 0 -14Z', tone(TIDE, 0.5)) for x, y in ((-4, -76), (6, -22), (-2, 40)))
pond = pipe([(-70, -114), (-70, -94), (0, -94), (0, -82)], 7, SLATE) + drips
water = circ(0, FLOOR, 52, lin(tone(TIDE, 0.5), TIDE), 9) + circ(-12, FLOOR - 2, 20, FOAM, 2.4, opacity=0.7)
water += ''.join(circ(0, FLOOR, r, 'none', r * 0.17, stroke=FOAM, stroke_width=1.4, opacity=0.6) for r in (22, 38))
save_piece('minigames/windup/pond', 280, 240, room(mix(HARBOUR, SLATE, 0.5), pond, 0, water))

board_ = ''.join(path(f'M{x} 10V34L{x + k * 22} 10Z', tone(WALNUT, -0.2)) for x, k in ((-52, 1), (52, -1)))
board_ += rect(-61, 2, 128, 12, '#04121a', opacity=0.35)
board_ += rect(-64, -2, 128, 12, lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.3)), 3)
save_piece('minigames/windup/shelf', 280, 240, room(mix(PLUM, PAPER, 0.3), board_))
save_piece('minigames/windup/nails', 280, 240, ''.join(put(screw(9), x, y) for x in (-122, 122) for y in (-102, 88)))

save_piece(
    'minigames/windup/hole', 280, 240,
    room(
        mix(RUST, PAPER, 0.4),
        move(line([(0, 0), (0, 42)], tone(PAPER, -0.2), 3, False) + sign('down', LAMP, 30), 0, -60), 120
    )
)

for i, c in enumerate((TIDE, RUST, LEAF), 1):
    save_piece(f'minigames/windup/marble_{i}', 56, 56, halo(27, LAMP, 0.55) + marble(17, c))

# ---------- the penguin, walking to the right
KEY = rect(-8, -3, 18, 6, metal()) + ''.join(circ(-14, y, 8, 'none', stroke=metal(), stroke_width=5) for y in (-9, 9))
WING = path('M-6 -18Q10 -16 8 6Q4 20 -4 20Q-12 4 -6 -18Z', lin(mix(HARBOUR, MIST, 0.25), tone(HARBOUR, -0.3), a=20))
FOOT = path('M-14 5Q-10 -6 2 -6Q16 -4 17 5Z', lin(AMBER, tone(RUST, 0.1)))


def penguin(c, belly):
    s = path('M-27 2C-34 -30 -28 -74 2 -78C30 -76 32 -34 26 2Q0 14 -27 2Z', lin(tone(c, 0.25), c, tone(c, -0.4), a=20))
    s += path('M0 0C-8 -24 -4 -44 12 -48C28 -44 28 -20 24 0Q12 8 0 0Z', lin(tone(belly, 0.3), tone(belly, -0.1)))
    s += path('M22 -62L44 -54L22 -48Z', AMBER, stroke=tone(RUST, -0.2), stroke_width=1.2) + circ(14, -60, 7, '#fffbe6') + circ(16.5, -60, 3.6, INK)
    s += rect(-28, -40, 55, 2, tone(c, 0.5), opacity=0.4) + ''.join(circ(-22 + i * 11, -4, 1.6, tone(c, 0.5), opacity=0.7) for i in range(5))
    return s + path('M-22 -30Q-22 -62 -6 -70', stroke='#fff8e4', stroke_width=4, stroke_linecap='round', opacity=0.45)


# ---------- what his rooms have hidden: the others, on the ice, round a ring for marbles
RUNNER = tone(UMBER, -0.45)


def home():
    s = rect(-428, -246, 856, 300, lin((0, NIGHT), (0.55, TIDE), (1, mix(AMBER, MIST, 0.3))))
    s += ''.join(circ(R.uniform(-420, 420), R.uniform(-240, -90), R.uniform(0.8, 2), LAMP, opacity=0.7) for _ in range(46))
    for i in range(107):
        x, high = -428 + i * 8, 46 + 26 * math.sin(i / 9) + 12 * math.sin(i / 2.3)
        s += rect(x, -150 + 24 * math.sin(i / 13) - high, 8.4, high * 2, lin((0, LEAF, 0), (0.8, mix(LEAF, FOAM, 0.3), 0.42), (1, FOAM, 0)))
    for x, w, h in ((-404, 210, 120), (-236, 130, 62), (120, 190, 84), (270, 158, 128)):
        s += poly([(x, 56), (x + w * 0.16, 50 - h * 0.6), (x + w * 0.4, 50 - h), (x + w * 0.62, 50 - h * 0.72), (x + w, 56)], lin(FOAM, mix(MIST, TIDE, 0.4), a=30))
        s += poly([(x + w * 0.4, 50 - h), (x + w * 0.62, 50 - h * 0.72), (x + w, 56), (x + w * 0.52, 56)], mix(TIDE, HARBOUR, 0.4), opacity=0.45)
    s += rect(-428, 50, 856, 60, lin(mix(AMBER, TIDE, 0.55), TIDE, HARBOUR))
    s += ''.join(rect(R.uniform(-420, 360), 54 + i * 2.2, R.uniform(20, 70), 1.6, FOAM, opacity=0.45) for i in range(20))
    s += path('M-428 96Q-300 74 -140 84T160 78T428 94V246H-428Z', lin(FOAM, mix(FOAM, MIST, 0.6), mix(MIST, TIDE, 0.5)))
    s += path('M-428 100Q-300 78 -140 88T160 82T428 98', stroke='#fffbe6', stroke_width=4, opacity=0.7)
    s += circ(0, 176, 190, 'none', ry=44, stroke=mix(TIDE, HARBOUR, 0.4), stroke_width=5, stroke_dasharray='26 9', opacity=0.75)
    for x, y, size, c in ((-258, 146, 1.05, PLUM), (-82, 130, 0.88, TIDE), (8, 124, 0.86, RUST), (98, 130, 0.88, MOSS), (-218, 222, 1.3, SLATE)):
        body = cast(0, 12, 36, 8, 0.4) + move(FOOT, -8, 8) + move(FOOT, 12, 8) + move(KEY, -32, -30) + penguin(c, PAPER) + move(WING, -4, -28)
        s += move(body, x, y, size)
    s += ''.join(rect(-428, y, 856, 1.6, INK, opacity=0.28) for y in (-164, -82, 82, 164))
    s += rect(-426, -244, 852, 488, 'none', stroke=RUNNER, stroke_width=5) + rect(-428, -2.5, 856, 5, RUNNER)  # on these they slide
    s += ''.join(rect(x - 2.5, -246, 5, 492, RUNNER) for x in (-142, 142))
    return s + rect(-428, -246, 856, 34, lin((0, '#04121a', 0.6), (1, '#04121a', 0))) + rect(-428, -246, 26, 492, lin((0, '#04121a', 0.5), (1, '#04121a', 0), a=0))


# ---------- the house round them, with his box at its right
s = shade_flat(912, 546, 10, 0.6, 10)
s = move(s, -62, 0)
s += move(
    rect(-456, -274, 912, 548, lin(tone(WALNUT, 0.16), tone(WALNUT, -0.3), a=50), 10)
    + fibres(-452, -270, 904, 24, WALNUT) + fibres(-452, 248, 904, 24, WALNUT)
    + home(),
    -62, 0
)
s += move(''.join(put(screw(7), x, y) for x in (-442, 442) for y in (-260, 260)), -62, 0)
x0, ground = 370, 228
box_ = rect(x0 + 20, ground, 146, 46, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.35)), 4) + fibres(x0 + 22, ground + 2, 140, 40, WALNUT)
box_ += path(f'M{x0 + 22} {ground}V{ground - 150}L{x0 + 88} {ground - 214}L{x0 + 160} {ground - 150}V{ground}Z', lin(tone(TIDE, 0.2), HARBOUR, a=40))
box_ += path(
    f'M{x0 + 44} {ground}V{ground - 84}Q{x0 + 84} {ground - 132} {x0 + 124} {ground - 84}V{ground}Z',
    lin(tone(INK, 0.1), UMBER)
)
box_ += glow(x0 + 84, ground - 50, 60, AMBER, 0.5)
roof = [(x0 + 4, ground - 140), (x0 + 88, ground - 226), (x0 + 178, ground - 140)]
box_ += line(roof, tone(RUST, -0.5), 20, False) + line([(x, y - 3) for x, y in roof], RUST, 14, False) + move(sign('heart', LAMP, 30), x0 + 88, ground - 158)
save_piece('minigames/windup/board', 1132, 600, s + box_)
bars_ = ''.join(rect(x, -104, 5, 208, lin(tone(BRASS, 0.5), tone(BRASS, -0.4), a=0), 2) for x in (-11, -1, 9))
bars_ += ''.join(rect(-15, y, 34, 7, metal(), 2) for y in (-92, 0, 88))
save_piece('minigames/windup/gate', 44, 220, bars_)

# ---------- his parts
save_piece('minigames/windup/penguin', 100, 104, move(penguin(mix(HARBOUR, SLATE, 0.2), PAPER), 0, 40))
spots = ''.join(circ(x, y, r, tone(RUST, -0.1), opacity=0.8) for x, y, r in ((-10, -60, 7), (-16, -26, 9), (12, -22, 8), (4, -44, 5), (-4, -8, 6)))
save_piece('minigames/windup/penguin_rusty', 100, 104, move(penguin(mix(SLATE, RUST, 0.45), mix(PAPER, RUST, 0.3)) + spots, 0, 40))
save_piece('minigames/windup/wing', 30, 50, WING)
save_piece('minigames/windup/foot', 40, 20, FOOT)
save_piece('minigames/windup/key', 50, 50, KEY)
save_piece('minigames/windup/paper', 560, 250, paper(480, 190, torn='left right'))

# In its room: his box alone.
save_piece('minigames/windup/exhibit', 170, 236, move(box_, -(x0 + 90) * 0.8, -(ground - 92) * 0.8, 0.8))
