"""A roof garden in the last green of the evening: bowls of stone, turf and water on pillars, and the harbour below.

The bowls stand where the scene rm_garden_of_steps has its things of wonder.
"""
from places import find
from rooms import *

R.seed('garden_of_steps')
STONE, GREEN = mix(SLATE, PAPER, 0.42), mix(MOSS, HARBOUR, 0.3)
SKY = ('#17404c', '#2f6566', '#6f9a7c', '#c9cc8c', '#f0cf8a')
RAIL, FOOT_ = 296, 420  # of the parapet

FILLED = {
    'wind_vanes': STONE, 'sledge': tone(FOAM, 0.2), 'gull_duel': tone(TIDE, 0.2), 'toy_boats': TIDE, 'tin_knight': mix(TIDE, SLATE, 0.5),
    'frog': mix(TIDE, MOSS, 0.3), 'fallen_leaves': HONEY, 'glow_worms': tone(GREEN, -0.2), 'trays': WALNUT,
}
BOWLS = [(path.split('gmg_')[1], W / 2 + x, H / 2 - y) for path, (x, y) in find('rm_garden_of_steps', 'gmg_*').items()]


def evening(lit):
    s = rect(0, 0, W, RAIL + 90, lin(*SKY)) + glow(930, RAIL - 10, 330, LAMP, 0.7)
    for y, k, n in ((64, SKY[2], 5), (128, SKY[3], 7), (190, SKY[4], 8)):  # clouds that have kept some light
        for _ in range(n):
            x = R.uniform(0, W)
            s += rect(x - 90, y + R.uniform(-22, 22), R.uniform(110, 260), R.uniform(4, 10), tone(k, 0.2), 5, opacity=0.4)
    s += rect(0, RAIL - 46, W, 120, lin(mix(TIDE, AMBER, 0.35), HARBOUR))
    s += threads(
        [
            [(x, y), (x + R.uniform(20, 70), y)]
            for x, y in ((930 + R.gauss(0, 150), RAIL - 42 + 46 * R.random()) for _ in range(70))
        ],
        LAMP, 1.6, opacity=0.6
    )
    s += path(f'M300 {RAIL - 44}Q390 {RAIL - 78} 470 {RAIL - 70}Q560 {RAIL - 84} 660 {RAIL - 44}Z', mix(HARBOUR, MIST, 0.3))
    s += rect(462, RAIL - 122, 13, 56, FOAM) + rect(462, RAIL - 104, 13, 10, RUST) + rect(462, RAIL - 84, 13, 8, RUST)
    s += rect(459, RAIL - 131, 19, 11, LAMP, 2) + glow(468, RAIL - 126, 46, LAMP, 0.7)
    for i in range(15):  # roofs of the town
        x, h = i * 96 + R.uniform(-26, 26), R.uniform(24, 60)
        k = mix(HARBOUR, NIGHT, R.uniform(0.2, 0.7))
        s += path(f'M{x} {RAIL + 30}V{RAIL - h + 28}L{x + 42} {RAIL - h}L{x + 84} {RAIL - h + 28}V{RAIL + 30}Z', k)
        s += (rect(x + 34, RAIL - h + 34, 9, 12, AMBER, 1, opacity=0.9) if R.random() < 0.6 else '')
    return s


def parapet():
    s = rect(0, RAIL + 14, W, FOOT_ - RAIL - 14, tone(GREEN, -0.5))
    for _ in range(900):  # a hedge behind the balusters
        x, y = R.uniform(0, W), R.uniform(RAIL + 20, FOOT_)
        s += circ(x, y, R.uniform(6, 11), vary(tone(GREEN, 0.1 - (y - RAIL) / 400), 0.14))
    for i in range(36):
        x = i * 39 + 8
        s += path(
            f'M{x - 6} {RAIL + 12}Q{x - 15} {RAIL + 62} {x - 7} {RAIL + 92}V{FOOT_}H{x + 7}V{RAIL + 92}Q{x + 15} {RAIL + 62} {x + 6} {RAIL + 12}Z',
            tube(STONE)
        )
    return s + rect(0, RAIL, W, 20, lin(tone(STONE, 0.5), STONE, tone(STONE, -0.35))) + rect(0, FOOT_ - 14, W, 18, lin(tone(STONE, 0.2), tone(STONE, -0.4)))


def trellis(x, flip):
    """An arch of laths with roses on it, at the side of the picture."""
    s = ''.join(rect(a, 60, 8, 470, tube(tone(WALNUT, 0.1))) for a in (0, 60, 120))
    s += ''.join(rect(-6, b, 140, 6, tone(WALNUT, 0.05)) for b in range(80, 520, 62))
    for a in (10, 66, 118):
        p = [(a + R.uniform(-16, 16), b) for b in range(540, 40, -60)]
        s += vine(p, GREEN, 21, 9) + ''.join(move(flower(R.choice([RUST, PLUM, PAPER]), R.uniform(10, 15)), px + R.uniform(-14, 14), py) for px, py in p[1::2])
    return g(s, transform=f'translate({x} 0) scale({-1 if flip else 1} 1)')


def bowl(what):
    """It stands round 0, 0 on its pillar; what is played with stands in it."""
    k = FILLED[what]
    s = cast(6, 128, 62, 13, 0.7) + path('M-26 30H26L32 118H-32Z', tube(tone(STONE, -0.1)))
    s += rect(-42, 112, 84, 14, tube(STONE), 3) + rect(-34, 26, 68, 10, tube(STONE), 3)
    s += path('M-84 2Q-78 36 -30 38H30Q78 36 84 2Z', tube(STONE)) + circ(0, 2, 84, lin(tone(STONE, 0.45), tone(STONE, -0.1)), 22)
    s += circ(0, 3, 74, tone(k, -0.5), 17.5) + circ(1, 5, 72, rad((0, tone(k, 0.4)), (0.6, k), (1, tone(k, -0.3)), c=(0.36, 0.3), r=0.8), 15.5)
    if k in (TIDE, FILLED['frog']):
        s += threads([[(x, y), (x + 12, y - 2), (x + 24, y)] for x, y in ((-44, 2), (6, -2), (26, 8), (-18, 12))], FOAM, 1.6, opacity=0.6)
    return s


def room(lit):
    s = evening(lit) + parapet()
    near_ = (H + 30 - FOOT_) * 1.2
    q = quad((0, FOOT_), (W, FOOT_), (W + near_, H + 30), (-near_, H + 30))
    s += FLOORS['flags'](q, mix(STONE, GREEN, 0.15)) + poly([q(0, 0), q(1, 0), q(1, 0.1), q(0, 0.1)], lin((0, '#04121a', 0.5), (1, '#04121a', 0)))
    for _ in range(120):  # grass between the flags
        x, y = q(R.random(), R.randrange(1, 7) / 7)
        s += threads([[(x + a, y), (x + a * 1.7, y - R.uniform(6, 13))] for a in (-4, 0, 4)], vary(LEAF, 0.2), 1.8, opacity=0.8)
    s += trellis(20, False) + trellis(W - 20, True)
    garland = [(130, 92), (330, 142), (520, 152), (683, 132), (846, 152), (1036, 142), (1236, 92)]
    s += bulbs(garland, lit, 30)
    for what, x, y in sorted(BOWLS, key=lambda b: b[2]):
        s += move(bowl(what), x, y + 24)
    return s


front = near(move(plant(300), 70, 800) + move(plant(330, LEAF), 1310, 806))
save_room('museum/garden_of_steps', room, [(-350, 20, 780, 700), (350, 20, 780, 700), (0, 120, 900, 560)], front, window_at=(900, 260))
