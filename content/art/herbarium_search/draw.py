"""Marit's herbarium: pressed flowers, and on other pages the prints that they left. A print is seen from behind, so it
looks the other way.

What lies on which page stands in the prefab searches/herbarium.
"""
from corners import *
from papers import stain

R.seed('herbarium_search')


# ---------- flowers, pressed flat, round 0, 0 and about 150 high
def stem(c=MOSS, bend=10, foot=74, top=-20):
    return path(f'M0 {top}Q{bend} {foot * .3:.0f} {-bend * .4:.0f} {foot}', stroke=c, stroke_width=4.4, stroke_linecap='round')


def petals(c, count, long, wide, x=0, y=0, first=-90, eye=''):
    s = ''
    for i in range(count):
        a = first + i * 360 / count
        tip = f'M0 0C{long * .3:.0f} {-wide} {long} {-wide} {long} 0C{long} {wide} {long * .3:.0f} {wide} 0 0Z'
        veins = path(
            f'M4 0H{long * .8:.0f}M6 1L{long * .74:.0f} {wide * .34:.0f}M6 -1L{long * .74:.0f} {-wide * .34:.0f}',
            stroke=tone(c, -0.4), stroke_width=1.1, opacity=0.6
        )
        s += g(path(tip, tone(c, R.uniform(-0.1, 0.14)), stroke=tone(c, -0.3), stroke_width=1) + veins, transform=f'translate({x} {y}) rotate({a:.0f})')
    return s + eye


def poppy():
    c = mix(RUST, '#d0482e', 0.5)
    eye = circ(0, -34, 9, UMBER) + ''.join(circ(15 * math.cos(i), -34 + 15 * math.sin(i), 2, UMBER) for i in range(7))
    return stem(bend=14) + leaf(4, 30, 40, 28, MOSS, 0.25) + leaf(4, 44, 34, 160, MOSS, 0.25) + petals(c, 4, 40, 32, 0, -34, -45, eye)


def daisy():
    return stem(bend=-8) + leaf(-2, 44, 36, -30, LEAF, 0.3) + petals('#fbf2dc', 13, 38, 7, 0, -34, -90, circ(0, -34, 11, ball(AMBER)))


def bellflower():
    c = mix(HARBOUR, '#6a78c8', 0.6)
    bell_ = path(
        'M0 -4C-16 0 -14 18 -21 33L-10 28L0 36L10 28L21 33C14 18 16 0 0 -4Z', lin(tone(c, 0.35), c, tone(c, -0.25)),
        stroke=tone(c, -0.35), stroke_width=1
    )
    bell_ += path('M0 2V30M-7 6L-10 26M7 6L10 26', stroke=tone(c, -0.35), stroke_width=1.1, opacity=0.7)
    arms = path('M2 74Q8 10 -6 -56M3 36Q20 22 30 4M4 10Q-14 0 -26 -16', stroke=MOSS, stroke_width=3.6, stroke_linecap='round')
    return arms + leaf(2, 58, 34, 150, MOSS, 0.22) + move(bell_, 30, 2, 0.95, -14) + move(bell_, -27, -18, 0.95, 12) + move(bell_, -5, -62, 1.05, 6)


def lavender():
    c, s = mix(PLUM, '#8a70c0', 0.6), ''
    for x, top in ((-24, -40), (2, -56), (26, -32)):
        s += path(f'M0 72Q{x * .3:.0f} 20 {x} {top + 40}', stroke=MOSS, stroke_width=3)
        s += ''.join(
            leaf(x, top + 46 - j * 10, 14, -90 + side * 48, tone(c, R.uniform(-0.15, 0.25)), 0.5)
            for j in range(6)
            for side in (-1, 1)
        )
        s += leaf(x, top - 6, 14, -90, tone(c, 0.2), 0.5)
    return s


def frond():
    return move(fern(mix(MOSS, LEAF, 0.4), 146, 15), -26, 72)


def clover():
    c, s = mix(MOSS, LEAF, 0.25), stem(bend=-12, top=-16)
    for i in range(4):
        heart = path(
            'M0 0C-5 -14 -24 -20 -23 -38C-22 -53 -5 -54 0 -41C5 -54 22 -53 23 -38C24 -20 5 -14 0 0Z',
            tone(c, 0.05 - 0.1 * (i % 2)), stroke=tone(c, -0.35), stroke_width=1
        )
        pale = path('M-14 -26Q0 -36 14 -26', stroke=tone(c, 0.5), stroke_width=4, opacity=0.6) + path('M0 -2V-40', stroke=tone(c, -0.35), stroke_width=1.2)
        s += g(heart + pale, transform=f'translate(0 -20) rotate({i * 90 + 45}) scale(.92)')
    return s


def ginkgo():
    c = mix(AMBER, LEAF, 0.25)
    veins = ''.join(
        line([(0, 22), (58 * math.sin(a), 22 - 74 * math.cos(a))], tone(c, -0.3), 1.2, False, opacity=0.6)
        for a in [-1 + i * 0.2 for i in range(11)]
    )
    return (
        path('M0 20Q4 48 -10 76', stroke=tone(c, -0.35), stroke_width=4, stroke_linecap='round')
        + path(
            'M0 24Q-34 8 -64 -10Q-62 -44 -38 -60Q-18 -66 -6 -56L0 -34L6 -56Q20 -68 40 -58Q64 -42 62 -8Q34 8 0 24Z',
            lin(tone(c, 0.25), c, tone(c, -0.2), a=60), stroke=tone(c, -0.35), stroke_width=1
        )
        + veins
    )


FLOWERS = dict(poppy=poppy, daisy=daisy, bellflower=bellflower, lavender=lavender, frond=frond, clover=clover, ginkgo=ginkgo)


def print_of(body):
    """What colour and sap left on the paper in a hundred years: brown, strongest along the rims."""
    tint = f'<feColorMatrix values="0 0 0 0 .42  0 0 0 0 .25  0 0 0 0 .11  -.5 -.5 -.3 .98 0" result="tint"/>'
    return g(g(body, filter=filt(tint + edge(0, 0, 3.4, '#6b3f1c', 0.9, 'rim_') + merge('tint', 'rim_'))), transform='scale(-1 1)')


def lit_round(body, flip=False):
    """A light round it, for what was picked."""
    out = f'<feMorphology in="SourceAlpha" operator="dilate" radius="5"/><feGaussianBlur stdDeviation="2.6" result="wide"/><feColorMatrix in="wide" values="{as_colour(AMBER, "0 0 0 1.6 0")}"/><feComposite in2="SourceAlpha" operator="out"/>'
    return g(g(body, filter=filt(out, 0.3)), transform='scale(-1 1)' if flip else None)


def strips(*places):
    """Of gummed paper, which hold it."""
    return ''.join(
        move(
            rect(-17, -5, 34, 10, lin(tone(PAPER, 0.4), tone(PAPER, -0.08)), 1, opacity=0.92)
            + path('M-17 5H17', stroke=tone(UMBER, 0.2), stroke_width=1, opacity=0.4),
            x, y, 1, r
        )
        for x, y, r in places
    )


for name, draw in FLOWERS.items():
    shadow = g(
        draw(),
        filter=filt(
            f'<feOffset dx="2" dy="3"/><feGaussianBlur stdDeviation="1.6"/><feColorMatrix values="{as_colour("#3a2010", "0 0 0 .45 0")}"/>'
        )
    )
    R.seed(name)
    pressed = draw()
    save_piece(f'herbarium_search/{name}', 160, 176, shadow + g(pressed, filter=rim(1, 5, 0.35, 0.3)))
    save_piece(f'herbarium_search/{name}_print', 160, 176, print_of(pressed))
    save_piece(f'herbarium_search/{name}_light', 160, 176, lit_round(pressed))
    save_piece(f'herbarium_search/{name}_print_light', 160, 176, lit_round(pressed, True))
    save_piece(
        f'herbarium_search/{name}_there', 160, 176,
        g(shadow + g(pressed, filter=rim(1, 5, 0.35, 0.3)), transform='scale(-1 1)') + strips((0, 54, -8), (4, 8, 10))
    )

# ---------- what else is on the pages: flowers that were glued in long ago, their names, and drawings of a child's
def violet():
    return stem(bend=8) + leaf(2, 40, 40, 200, MOSS, 0.5) + petals(PLUM, 5, 30, 22, 0, -34, -90, circ(0, -34, 5, AMBER))


def buttercup():
    return (
        stem(bend=-10) + leaf(-2, 30, 34, -20, LEAF, 0.3) + leaf(-2, 50, 34, 200, LEAF, 0.3)
        + petals(AMBER, 5, 27, 18, 0, -34, -54, circ(0, -34, 8, ball(HONEY)))
    )


def cornflower():
    c = mix(HARBOUR, '#4a6ac8', 0.5)
    return stem(bend=6) + leaf(2, 30, 44, 20, MOSS, 0.14) + leaf(2, 46, 40, 165, MOSS, 0.14) + petals(c, 9, 33, 9, 0, -34, -90, circ(0, -34, 9, ball(PLUM)))


def oak():
    c = mix(RUST, HONEY, 0.5)
    edge_ = 'M0 74L0 44C-16 50 -30 38 -20 26C-40 26 -42 6 -24 2C-42 -8 -34 -28 -16 -24C-24 -42 -8 -56 0 -60C8 -56 24 -42 16 -24C34 -28 42 -8 24 2C42 6 40 26 20 26C30 38 16 50 0 44'
    return (
        path(edge_ + 'Z', lin(tone(c, 0.2), tone(c, -0.2)), stroke=tone(c, -0.4), stroke_width=1.4)
        + path('M0 76V-50M0 24L-20 12M0 24L20 12M0 -2L-20 -14M0 -2L20 -14', stroke=tone(c, -0.45), stroke_width=2.2)
    )


def glued(draw, x, y, size, turn):
    body = draw()
    return move(g(g(body, filter=rim(1, 5, 0.35, 0.3)), opacity=0.82) + strips((0, 56, -6), (2, 6, 12)), x, y, size, turn)


def name(x, y, turn=0):
    """In a hand that nobody can read any more."""
    words = ''.join(f'q3 {-a} 6 0t6 0' for a in [R.uniform(3, 9) for _ in range(4)])
    return move(
        rect(-36, -12, 72, 24, lin(tone(PAPER, 0.45), tone(PAPER, 0.05)), 2, stroke=tone(RUST, 0.1), stroke_width=1.2)
        + path(f'M-25 3{words}', stroke=UMBER, stroke_width=1.8, opacity=0.75),
        x, y, 1, turn
    )


def snail_drawn():
    turns = [(r_ * math.cos(a), r_ * math.sin(a)) for a, r_ in ((i * 0.5, 3 + i * 1.15) for i in range(22))]
    return pencil(turns) + pencil([(-44, 30), (-10, 29), (30, 28), (44, 10), (50, -14)]) + pencil([(50, -14), (46, -26)]) + pencil([(50, -14), (58, -25)])


def can_drawn():
    return (
        pencil([(-26, -18), (-30, 30), (26, 30), (22, -18), (-26, -18)]) + pencil([(24, 18), (50, -14), (58, -10)])
        + pencil([(-26, -12), (-50, 0), (-29, 22)])
        + ''.join(pencil([(62 + i * 5, -2 + i * 3), (64 + i * 5, 10 + i * 6)]) for i in range(3))
    )


def bee_drawn():
    body = [(24 * math.cos(i * 0.45), 15 * math.sin(i * 0.45)) for i in range(15)]
    way = path('M-30 6C-70 34 -96 -8 -66 -18C-42 -24 -52 22 -104 24', stroke=UMBER, stroke_width=2, stroke_dasharray='2 8', stroke_linecap='round', opacity=0.7)
    return (
        way + pencil(body) + pencil([(-6, -13), (-6, 13)]) + pencil([(6, -14), (6, 14)])
        + pencil([(-2, -14), (-14, -34), (4, -36), (4, -14)]) + pencil([(6, -14), (18, -32), (26, -20), (10, -12)])
    )


PAGES = [
    glued(cornflower, -234, -104, 0.68, 10) + glued(violet, 62, -102, 0.7, -8) + glued(cornflower, 232, 92, 0.7, -14) + glued(buttercup, -306, 116, 0.6, 8) + glued(violet, -372, 92, 0.8, -10) + glued(oak, 344, 122, 0.8, 18) + glued(buttercup, 206, -126, 0.7, 6) + move(can_drawn(), -92, 92) + name(-322, -26, -3) + name(-128, -16, 2) + name(-226, 184, -2) + name(122, 164, 3) + name(326, 28, -3) + name(204, -60, 2),
    glued(buttercup, -238, -96, 0.68, 12) + glued(violet, -226, 96, 0.68, -10) + glued(buttercup, 226, -100, 0.7, 8) + glued(oak, -54, -120, 0.62, 24) + glued(buttercup, 298, 112, 0.6, -8) + glued(cornflower, -330, -108, 0.86, -6) + glued(violet, 92, 92, 0.72, 12) + glued(oak, 364, 100, 0.76, -20) + move(bee_drawn(), -70, 52) + name(-324, -30, 2) + name(-150, -4, -3) + name(-316, 166, 3) + name(132, -16, -2) + name(326, -6, 3) + name(222, 180, -2),
    glued(oak, -56, -96, 0.66, -16) + glued(cornflower, -352, 100, 0.68, 8) + glued(buttercup, 62, 92, 0.66, -10) + glued(violet, 66, -120, 0.62, 14) + glued(oak, 252, 92, 0.62, 20) + glued(buttercup, -146, -104, 0.8, 10) + glued(cornflower, 186, 100, 0.74, -12) + glued(violet, -232, 108, 0.7, 14) + move(snail_drawn(), 310, -122) + name(-300, 6, 3) + name(-146, -32, -3) + name(-122, 168, -2) + name(132, 20, 2) + name(322, 166, -3) + name(316, -74, -2),
]
for i, on_it in enumerate(PAGES, 1):
    save_piece(f'herbarium_search/page_{i}', 872, 420, on_it)

# ---------- the book on its stone
W_, H_ = 880, 470
stones_ = g(rect(0, 0, 960, 580, tone(SLATE, -0.25)) + stones(0, 0, 960, 580, 96, tone(SLATE, -0.1)), opacity=1)
ruled = ''.join(path(f'M{x} {-H_ / 2 + 26}h380v{H_ - 52}h-380Z', stroke=tone(RUST, 0.1), stroke_width=1.4, opacity=0.4) for x in (-418, 38))
spots_ = ''.join(stain(x, y, r, o=0.16) for x, y, r in ((-330, 130, 46), (300, -150, 60), (150, 170, 34)))
petals_ = ''.join(move(flower(c, 12, 5), x, y) for x, y, c in ((22, 560, PLUM), (930, 556, RUST), (44, 18, PAPER), (912, 40, PLUM), (14, 300, RUST)))
save(
    'herbarium_search/book', 960, 580,
    stones_ + move(book(W_, H_, mix(MOSS, HARBOUR, 0.4)) + ruled + spots_, 480, 254) + petals_
    + glow(640, 40, 640, AMBER, 0.2, 420)
)

# ---------- how it is met in the garden: shut on the balustrade, and open
cover = shade_flat(92, 26, 3, 0.5, 4) + rect(-46, -14, 92, 28, lin(tone(MOSS, 0.25), tone(MOSS, -0.35)), 4)
cover += rect(-42, -8, 90, 16, lin(PAPER, tone(PAPER, -0.3)), 2)
cover += ''.join(path(f'M-40 {y}H46', stroke=tone(PAPER, -0.4), stroke_width=0.8) for y in (-4, 0, 4))
cover += path('M30 4V22L34 18L38 22V4Z', RUST)
save_piece('herbarium_search/exhibit', 130, 60, cover)
leaves_ = path(
    'M0 10Q-26 -6 -58 2V-8Q-26 -18 0 0Q26 -18 58 -8V2Q26 -6 0 10Z', lin(tone(PAPER, 0.3), tone(PAPER, -0.15))
)
leaves_ += path('M-60 4Q-26 -4 0 12Q26 -4 60 4V10Q26 2 0 18Q-26 2 -60 10Z', tone(MOSS, -0.1))
blooms = ''.join(move(draw(), x, y, 0.42, r) for draw, x, y, r in ((bellflower, -34, -32, -18), (poppy, 0, -42, 2), (daisy, 32, -32, 16)))
save_piece('herbarium_search/exhibit_awake', 140, 150, blooms + leaves_)
