"""Four beds in which it is always the same time of the year, three steps in each, and twelve things that the wind mixed up.

Where the steps are stands in the scene ho_seasons.
"""
from hiding import *
from places import places
from rooms import *

R.seed('seasons')

YEAR = {
    'spring': ['tulip', 'hatching-chick', 'nest-with-eggs'], 'summer': ['sunflower', 'honeybee', 'soft-ice-cream'],
    'autumn': ['mushroom', 'hedgehog', 'jack-o-lantern'], 'winter': ['evergreen-tree', 'snowman', 'sled'],
}  # fmt: skip
for things in YEAR.values():
    for what in things:
        save_piece(f'seasons_search/{what.replace("-", "_")}', 124, 124, lurking('mushroom, brown' if what == 'mushroom' else what, 104, far=0.03))

AT_HOME = {  # who has stayed where it belongs: what grows, who calls, what children like; some are as green or red as their tree
    'spring': [
        ('cherry-blossom', -62, 114, 58, '#e6a9a0', 0.5), ('cherry-blossom', -146, 150, 46, '#e6a9a0', 0.5), ('hyacinth', 118, 196, 84), ('butterfly', -120, 330, 66), ('blossom', -20, 214, 66), ('blossom', 84, 238, 54), ('rabbit', -112, 428, 88),
        ('shamrock', 134, 424, 54), ('seedling', 40, 474, 74), ('snail, from above', 112, 560, 76), ('egg', -132, 592, 54, MOSS, 0.55), ('egg', 56, 602, 56, LEAF, 0.55), ('frog', -136, 512, 56),
    ],
    'summer': [
        ('cherries', -64, 112, 60, MOSS, 0.55), ('cherries', -144, 156, 52, MOSS, 0.65), ('hibiscus', 116, 192, 84), ('lady-beetle', -116, 336, 66), ('strawberry', -6, 216, 62), ('lizard', -110, 426, 88), ('hibiscus', 134, 420, 58),
        ('sunflower', 36, 470, 76), ('ring-buoy', 112, 552, 80), ('thong-sandal', -128, 594, 66, '#b7963a', 0.6), ('thong-sandal', 102, 610, 52, '#b7963a', 0.6), ('billed-cap', -134, 516, 56, '#b7963a', 0.5),
    ],
    'autumn': [
        ('maple-leaf', -62, 112, 58, RUST, 0.5), ('maple-leaf', -146, 154, 50, RUST, 0.5), ('brown-mushroom', 118, 200, 78), ('chipmunk', -114, 338, 80), ('maple-leaf', -10, 222, 62), ('owl, white', -112, 430, 84), ('red-apple', 134, 424, 50),
        ('mushroom', 38, 478, 66), ('ear-of-corn', 112, 484, 64), ('chestnut', 114, 566, 66), ('ear-of-corn', -130, 592, 66), ('fallen-leaf', 86, 612, 56), ('red-apple', -136, 518, 50),
    ],
    'winter': [
        ('bird', -62, 116, 56, WALNUT, 0.6), ('evergreen-tree', 118, 184, 100), ('deer', -112, 330, 92), ('evergreen-tree', 0, 208, 72), ('evergreen-tree', 66, 214, 84), ('penguin', -110, 428, 84), ('gloves', 134, 422, 54),
        ('snowflake', 36, 480, 54), ('ice-skate', 112, 560, 78), ('scarf', -130, 592, 64), ('gloves', 98, 612, 50), ('snowflake', -138, 516, 48),
    ],
}  # fmt: skip
LOOKS = {'spring': (LEAF, 0.35), 'summer': ('#b7963a', 0.35), 'autumn': (mix(RUST, HONEY, 0.5), 0.4), 'winter': (MIST, 0.5)}
STRAYS = {  # what the wind has blown into the trees and into the grass, in the colours of the wrong bed
    'red-apple': ('#e6a9a0', 0.6), 'snowflake': ('#fbf4dc', 0.92), 'chestnut': (tone(LEAF, 0.2), 0.45), 'ice-skate': (tone(MOSS, 0.35), 0.55), 'maple-leaf': (mix(RUST, '#d0808a', 0.5), 0.7), 'gloves': ('#b7963a', 0.65),
    'cherry-blossom': (RUST, 0.62), 'sunglasses': (HONEY, 0.3), 'hyacinth': (mix(RUST, HONEY, 0.5), 0.68), 'butterfly': (WALNUT, 0.6), 'strawberry': (MOSS, 0.68), 'lady-beetle': (MIST, 0.66),
}  # fmt: skip
for what, colour in STRAYS.items():
    save_piece(f'seasons_search/stray_{what.replace("-", "_")}', 80, 80, lurking(what, 72, 0, *colour, far=0.03))

W = 322  # of a bed


def tree(c, leaves):
    s = path('M-8 0Q-4 -60 -26 -120M-2 -40Q8 -90 34 -126M-8 -70Q-50 -100 -66 -112', stroke=c, stroke_width=13, stroke_linecap='round')
    return s + ''.join(
        circ(x, y, r, vary(leaves, 0.12), opacity=0.95)
        for x, y, r in ((-60, -126, 34), (-22, -150, 42), (26, -148, 38), (56, -118, 26), (0, -116, 30))
    ) if leaves else s


def bush(x, y, r, c, season):
    balls = [(-0.9, -0.35, 0.7), (0.8, -0.35, 0.75), (0, -0.8, 0.95)]
    s = cast(x, y, r * 1.6, r * 0.2, 0.4) + ''.join(circ(x + a * r, y + b * r, k * r, ball(vary(tone(c, -0.2), 0.08))) for a, b, k in balls)
    if season == 'winter':
        return (
            s
            + ''.join(
                path(
                    f'M{x + (a - k) * r:.0f} {y + b * r:.0f}a{k * r:.0f} {k * r:.0f} 0 0 1 {2 * k * r:.0f} 0q{-k * r:.0f} {-k * r * 0.4:.0f} {-2 * k * r:.0f} 0Z',
                    '#f2f6f2'
                )
                for a, b, k in balls
            )
        )
    petals = {'spring': '#f2c9c0', 'summer': RUST, 'autumn': AMBER}[season]
    return s + ''.join(move(flower(petals, 6.5), x + R.uniform(-1.2, 1.2) * r, y - R.uniform(0.2, 1.3) * r) for _ in range(5))


def bed(season):
    """From its middle at the top; 640 high."""
    sky = {'spring': ('#9fc4bd', '#e8e3c0'), 'summer': ('#4d97a0', LAMP), 'autumn': ('#a8713d', '#f0c27a'), 'winter': ('#48646f', '#b9cdd0')}[season]
    land = {'spring': LEAF, 'summer': '#a99a3a', 'autumn': '#8a5b2c', 'winter': '#dfe8e4'}[season]
    s = rect(-W / 2, 0, W, 640, lin(*sky))
    if season == 'summer':
        s += glow(70, 90, 150, LAMP, 0.9) + circ(70, 90, 34, ball(LAMP))
    if season == 'winter':
        s += circ(84, 84, 24, '#f3f1e2', opacity=0.85)
    s += blob([(-190, 250), (-90, 206), (20, 240), (110, 200), (190, 240), (190, 700), (-190, 700)], lin(tone(land, 0.2), tone(land, -0.15)))
    bark = tone(WALNUT, -0.1)
    s += move(tree(bark, {'spring': '#e6a9a0', 'summer': MOSS, 'autumn': RUST, 'winter': ''}[season]), -96 if season != 'summer' else -104, 262)
    s += blob([(-190, 400), (-60, 360), (70, 392), (190, 356), (190, 700), (-190, 700)], lin(tone(land, 0.05), tone(land, -0.35)))
    green = {'spring': LEAF, 'summer': '#b7a53c', 'autumn': '#a2642b', 'winter': '#8fa8a8'}[season]
    for x, y in sorted(((R.uniform(-158, 158), R.uniform(268, 634)) for _ in range(34)), key=lambda at: at[1]):
        near_ = 0.55 + (y - 268) / 560
        plant_ = move(tuft(vary(tone(green, -0.12), 0.14), 46), x, y, near_)
        if R.random() < 0.17:
            plant_ += bush(x, y, 31 * near_, green, season)
        s += plant_
    bits = {'spring': '#f2c9c0', 'summer': AMBER, 'autumn': AMBER, 'winter': '#ffffff'}[season]
    for _ in range(46 if season == 'winter' else 26):
        x, y = R.uniform(-W / 2 + 8, W / 2 - 8), R.uniform(20, 620)
        if season in ('spring', 'winter'):
            s += circ(x, y, R.uniform(2, 4.6), bits, opacity=0.8)
        elif season == 'autumn':
            s += leaf(x, y, R.uniform(10, 17), R.uniform(0, 180), vary(mix(RUST, AMBER, R.random()), 0.1), 0.4)
        elif y > 300:
            s += path(f'M{x:.0f} {y:.0f}v-30', stroke=tone(HONEY, -0.1), stroke_width=2)
            s += ''.join(leaf(x, y - 20 - k * 5, 9, (-55, -125)[k % 2], bits, 0.4) for k in range(5))
    s += company([(what, x, y, size, 0, *(colour or LOOKS[season])) for what, x, y, size, *colour in AT_HOME[season]])
    return clip(s, f'M{-W / 2} 0H{W / 2}V640H{-W / 2}Z') + rect(-W / 2, 0, W, 640, lin((0, INK, 0.22), (0.2, INK, 0), (0.8, INK, 0.1), (1, INK, 0.4)))


def step(season, kind):
    """A slab of stone, its upper edge at 0."""
    c = {'spring': MOSS, 'summer': HONEY, 'autumn': WALNUT, 'winter': MIST}[season]
    stone = mix(SLATE, PAPER, 0.3)
    s = cast(4, 34, 74, 9, 0.5) + path('M-74 -9H74L66 10H-66Z', lin(tone(stone, 0.35), stone))
    s += rect(-66, 10, 132, 23, lin(tone(stone, -0.05), tone(stone, -0.4)), 2)
    top = tone(c, 0.35) if season != 'winter' else '#f2f6f2'
    s += path('M-75 -9Q-40 -16 0 -12Q40 -17 75 -9L70 4Q50 12 34 4Q10 14 -8 5Q-36 13 -50 5Q-64 10 -70 3Z', top)
    return s + move(sign(kind, tone(stone, -0.62), 17), 0, 22)


def garden():
    s = rect(0, 0, 1366, 768, lin(tone(SLATE, -0.2), tone(SLATE, -0.5)))
    for i, season in enumerate(YEAR):
        s += move(bed(season), 185 + i * 332, 12)
    for n, (x, y) in enumerate(places('ho_seasons', 'cell_*')):
        s += move(step(list(YEAR)[n // 3], ('leaf', 'bird', 'heart')[n % 3]), 683 + x, 384 + y + 50)
    for x in (19, 351, 683, 1015, 1347):  # between them a post with a climbing rose
        s += rect(x - 9, 0, 18, 660, tube(tone(WALNUT, 0.05)))
        s += ''.join(leaf(x, y, 22, (30, 150)[y // 30 % 2], vary(MOSS, 0.15), 0.4) for y in range(20, 650, 30))
        s += ''.join(move(flower(vary(RUST, 0.2), 8), x + R.uniform(-7, 7), y) for y in range(50, 640, 110))
    return (
        s + rect(0, 650, 1366, 118, lin(tone(SLATE, 0.1), tone(SLATE, -0.4)))
        + threads([[(x, 654), (x * 1.03 - 20, 768)] for x in range(40, 1366, 120)], tone(SLATE, -0.6), 3)
    )


def growth(season):
    """What has grown before a step, and hides the feet of whoever stands there."""
    green = {'spring': LEAF, 'summer': '#b7a53c', 'autumn': '#a2642b', 'winter': '#c9d8d6'}[season]
    s = ''.join(move(tuft(vary(tone(green, -0.1), 0.14), R.uniform(34, 48)), x, R.uniform(2, 14)) for x in (-58, -34, 30, 56))
    bits = {'spring': '#f2c9c0', 'summer': RUST, 'autumn': AMBER, 'winter': '#f6faf6'}[season]
    return s + ''.join(move(flower(bits, 7), R.choice((-1, 1)) * R.uniform(24, 64), R.uniform(-22, 8)) for _ in range(5))


def before_strays():
    """What the wind has blown behind a bush can only be seen in part."""
    where = {
        'spring': (300, 540, LEAF), 'summer': (556, 642, '#b7a53c'), 'autumn': (900, 642, '#a2642b'),
        'winter': (1228, 643, '#8fa8a8'),
    }  # fmt: skip
    return ''.join(bush(x, y, 19, c, season) for season, (x, y, c) in where.items())


save('seasons_search/background', 1366, 768, garden())
R.seed('growth')
front = ''.join(
    move(growth(list(YEAR)[n // 3]), 683 + x, 384 + y + 52) for n, (x, y) in enumerate(places('ho_seasons', 'cell_*'))
)
save('seasons_search/front', 1366, 768, front + before_strays())
save_piece('seasons_search/right', 170, 170, glow(0, 0, 80, LAMP, 0.9))
save_piece('seasons_search/picked', 140, 140, chosen(116, 116, 26))
bloom = ''.join(move(flower(vary((RUST, PAPER, AMBER, PLUM)[i % 4], 0.15), R.uniform(13, 19)), -660 + i * 33, R.uniform(-22, 22)) for i in range(41))
save_piece('seasons_search/bloom', 1366, 90, line([(-683, -8), (-340, 10), (0, -8), (340, 10), (683, -8)], MOSS, 7) + bloom)


# ---------- how it is met: a round tub in four quarters
def tub(mixed):
    s = cast(0, 46, 66, 10, 0.6) + path('M-62 -6L-50 44H50L62 -6Z', lin(tone(RUST, 0.25), RUST, tone(RUST, -0.4), a=0)) + circ(0, -6, 62, tone(UMBER, 0.05), 20)
    looks = ('tulip', 'sunflower', 'mushroom', 'evergreen-tree')
    order = (3, 0, 1, 2) if mixed else (0, 1, 2, 3)
    colours = (LEAF, '#a99a3a', '#8a5b2c', '#dfe8e4')
    for i, k in enumerate(order):
        x = -42 + i * 28
        s += circ(x, -7, 15, colours[i], 8) + move(drawing(looks[k], 36), x, -25)
    return s


save_piece('seasons_search/exhibit', 140, 130, tub(True))
save_piece('seasons_search/exhibit_awake', 140, 130, glow(0, -20, 64, LAMP, 0.4) + tub(False))
