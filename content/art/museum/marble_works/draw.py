"""A wall of wooden runs, with cogs, buckets and one very large magnet."""
from rooms import *

R.seed('marble_works')

WALL = mix('#3c5060', TIDE, 0.25)

# The ends of each gutter, the way a marble goes; the scene's clip `rolls_down` follows them.
GUTTERS = [((-168, -272), (128, -238)), ((160, -206), (-126, -170)), ((-160, -138), (124, -102))]


def gutter(a, b):
    """A half pipe of wood on brackets, open to us."""
    (x0, y0), (x1, y1) = a, b
    long, turn = math.hypot(x1 - x0, y1 - y0), math.degrees(math.atan2(y1 - y0, x1 - x0))
    body = rect(-10, -5, long + 20, 26, '#04121a', 8, opacity=0.35, transform='translate(5 9)') + rect(-10, -6, long + 20, 10, tone(HONEY, -0.45), 5)
    body += rect(-12, 0, long + 24, 19, lin(tone(HONEY, 0.45), HONEY, tone(HONEY, -0.4)), 7) + fibres(-6, 2, long + 12, 14, HONEY)
    ends = rect(long + 4, -24, 11, 42, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3), a=0), 4)
    holders = ''.join(path(f'M{t * long:.0f} 18v22', stroke=tone(WALNUT, -0.2), stroke_width=7) + circ(t * long, 42, 6, ball(BRASS)) for t in (0.14, 0.86))
    return move(holders + body + ends, x0, y0, 1, turn)


def run():
    """Round 0, 0; what falls into the funnel on top comes out at the basket."""
    s = rect(-214, -330, 428, 378, '#04121a', 10, opacity=0.35, transform='translate(7 10)')
    s += rect(-214, -330, 428, 378, lin(mix(PLUM, UMBER, 0.45), tone(UMBER, -0.15), a=55), 10)
    s += fibres(-210, -326, 420, 370, mix(PLUM, UMBER, 0.4), True)
    s += rect(-205, -321, 410, 360, 'none', 8, stroke=tone(BRASS, -0.1), stroke_width=3, opacity=0.7)
    s += ''.join(put(screw(6), x, y) for x in (-198, 198) for y in (-314, 32))
    s += ''.join(gutter(a, b) for a, b in GUTTERS)
    s += path('M-206 -318H-138L-158 -286H-186Z', lin(tone(RUST, 0.3), tone(RUST, -0.3)), stroke=tone(RUST, -0.5), stroke_width=2)
    return (
        s + path('M-170 2H-96L-106 42H-160Z', lin(tone(HONEY, 0.2), tone(HONEY, -0.35)))
        + ''.join(
            path(f'M{-168 + i * 2} {8 + i * 9}H{-98 - i * 2}', stroke=tone(HONEY, -0.5), stroke_width=2.4)
            for i in range(4)
        )
    )


def marble_lamp(lit, c, drop, r=32):
    """A ball of glass in a brass cup, on its chain."""
    s = line([(0, 0), (0, drop)], tone(BRASS, -0.4), 4, False) + path(f'M-20 {drop}H20L26 {drop + 16}H-26Z', metal())
    y = drop + 10 + r
    if not lit:
        return s + move(marble(r, mix(c, NIGHT, 0.45)), 0, y)
    return s + halo_at(0, y, 130, c) + move(marble(r, tone(c, 0.35)), 0, y) + circ(0, y, r * 0.75, rad((0, '#fffdf0', 0.95), (0.5, LAMP, 0.6), (1, LAMP, 0)))


def halo_at(x, y, r, c):
    return move(halo(r, mix(c, AMBER, 0.6), 0.9), x, y)


def magnet():
    """It hangs from a beam, and things hang from it."""
    s = rope([(0, -120), (0, -60)], 5)
    s += path('M-52 58V0A52 52 0 0 1 52 0V58', stroke=tone(RUST, -0.5), stroke_width=38)
    s += path('M-52 56V0A52 52 0 0 1 52 0V56', stroke=RUST, stroke_width=32)
    s += path('M-62 40V0A62 62 0 0 1 -30 -54', stroke=tone(RUST, 0.5), stroke_width=5, opacity=0.6)
    s += ''.join(rect(x - 17, 44, 34, 24, lin(FOAM, MIST, SLATE, a=20), 2) for x in (-52, 52))
    s += move(drawing('spoon', 50, 135), -56, 92) + move(key(54, BRASS, '213'), 50, 94, 1, 84) + move(drawing('nut-and-bolt', 34), 68, 88)
    return s


def room(lit):
    s = shell(WALL, 'planks', WALNUT, 'boards', mix(HONEY, WALNUT, 0.3), 'beams', (70, 36, 1296, 488))
    for x, y, r, teeth, c in ((442, 66, 40, 12, SLATE), (930, 340, 46, 14, BRASS), (1002, 372, 32, 10, SLATE), (414, 300, 34, 11, RUST)):
        s += move(g(cog(r, teeth, c), opacity=0.9), x, y)
    s += move(run(), 683, 362) + shelf_board(196, 424, 270) + shelf_board(906, 424, 280)
    s += move(magnet(), 1216, 190)
    for x, c, drop, r in ((262, TIDE, 36, 32), (600, AMBER, 4, 22), (770, LEAF, 4, 22), (1084, RUST, 36, 32)):
        s += move(marble_lamp(lit, c, drop, r), x, 0)
    return s + move(rug(520, 104, HARBOUR, RUST), 683, 640)


def marbles_in(w, h):
    """A barrel that somebody has filled with marbles."""
    s = barrel(-w / 2, -h, w, h, WALNUT) + circ(0, -h + 4, w * 0.44, INK, w * 0.12)
    return (
        s
        + ''.join(
            move(
                marble(R.uniform(15, 20), R.choice([TIDE, RUST, LEAF, AMBER, PLUM])), R.uniform(-w * 0.34, w * 0.34),
                -h - R.uniform(-6, 16)
            )
            for _ in range(16)
        )
    )


save_room(
    'museum/marble_works', room, [(0, 90, 900, 820), (-440, 70, 700, 860), (440, 70, 700, 860)],
    near(move(marbles_in(190, 170), 62, 784) + move(g(cog(96, 14, SLATE)), 1352, 742)), window_at=(683, 180)
)
save_piece('museum/marble_works/marble', 34, 34, marble(13, AMBER))
# what the cog and the nose stand on
save_piece('museum/marble_works/shelf', 224, 68, shelf_board(-100, -17, 200))
