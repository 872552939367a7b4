"""A captain's chart, to be gone into: four islands, each drawn as finely as it is seen when one is there.

Where islands and things are stands in the scene ho_chart.
"""
from grounds import _coast
from rooms import *

R.seed('chart_search')

K = 2.6  # how much larger an island is when one has gone there
ISLANDS = {'teapot': (353, 234), 'whale': (1013, 234), 'cat': (353, 504), 'owl': (1013, 504)}
THINGS = ['croissant', 'egg', 'honey-pot', 'pancakes', 'violin', 'trumpet', 'bell', 'drum', 'scarf', 'socks', 'gloves', 'hot-beverage', 'hourglass-done', 'alarm-clock', 'watch', 'mantelpiece-clock']


def sea_marks(n):
    waves = [(R.uniform(-560, 560), R.uniform(-290, 290)) for _ in range(n)]
    return threads([[(x, y), (x + 14, y - 8), (x + 28, y), (x + 42, y - 8), (x + 56, y)] for x, y in waves], TIDE, 3, opacity=0.4)


def land(r, more):
    coast = [(x * 1.45, y * 0.95) for x, y in _coast(0, 20, r)]
    s = ''.join(blob([(x * k, 20 + (y - 20) * k) for x, y in coast], TIDE, opacity=o) for k, o in ((1.28, 0.12), (1.16, 0.16), (1.06, 0.22)))
    s += blob(coast, lin(mix(LEAF, PAPER, 0.45), mix(MOSS, PAPER, 0.3), a=60), stroke=tone(HONEY, -0.3), stroke_width=4)
    return s + more


def hills(places):
    return ''.join(path(f'M{x - w} {y}Q{x - w * 0.3} {y - h} {x} {y - h}Q{x + w * 0.5} {y - h * 0.9} {x + w} {y}Z', lin(mix(MOSS, PAPER, 0.25), mix(LEAF, PAPER, 0.3)), stroke=tone(MOSS, -0.35), stroke_width=3) for x, y, w, h in places)


def trees(places, kind='evergreen-tree', size=120):
    return ''.join(move(drawing(kind, size * R.uniform(0.85, 1.1), stands=True), x, y) for x, y in sorted(places, key=lambda p: p[1]))


def name_of(text, y):
    w = width_of(text, 46) + 70
    return path(f'M{-w / 2} {y - 28}H{w / 2}L{w / 2 - 22} {y}L{w / 2} {y + 28}H{-w / 2}L{-w / 2 + 22} {y}Z', lin(tone(PAPER, 0.3), tone(PAPER, -0.1)), stroke=tone(HONEY, -0.4), stroke_width=3) + write(text, 0, y, 46, UMBER)


DRAWN = {
    'teapot': lambda: land(270, hills([(-230, 60, 130, 90), (250, 40, 120, 80)]) + move(drawing('teapot', 280, stands=True), 0, -40) + trees([(-330, 40), (-180, 130), (190, 130), (330, 80)], 'palm-tree')) + name_of('Teapot Island', -262),
    'whale': lambda: land(250, hills([(-250, 30, 120, 90), (230, 60, 110, 70)]) + move(circ(0, 90, 190, lin(TIDE, mix(TIDE, PAPER, 0.3)), 84) + drawing('spouting-whale', 220), 0, 20) + trees([(-330, 70), (330, 60), (-250, 170)], 'palm-tree')) + name_of('Whale Bay', -262),
    'cat': lambda: land(260, hills([(-270, 60, 110, 70), (270, 70, 110, 80)]) + cat(-10, 130, 3, False, mix(SLATE, MOSS, 0.3)) + trees([(-340, 100), (-190, 170), (230, 160)])) + name_of('Cat Rock', -262),
    'owl': lambda: land(270, trees([(-340, 40), (-250, -40), (-160, 20), (-250, 120), (150, -30), (250, 10), (340, 70), (180, 130), (-70, -60), (60, -70)], size=150) + move(drawing('owl', 150), 0, 70)) + name_of('Owl Wood', -262),
}
for name, draw in DRAWN.items():
    R.seed(name)
    save_piece(f'chart_search/{name}', 1340, 720, sea_marks(26) + draw())
for what in THINGS:
    save_piece(f'chart_search/{what.replace("-", "_")}', 116, 116, drawing(what, 98))


def sheet():
    body = rect(0, 0, 1366, 768, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4))) + boards(0, 0, 1366, 768, 9, WALNUT, upright=False)
    lie = 'M40 20L420 10L960 16L1330 8L1338 400L1326 740L760 730L330 742L34 728L46 380Z'
    body += path(lie, '#04121a', transform='translate(7 10)', opacity=0.5, filter=blur(8))
    middle = (683, 372)
    inside_ = path(lie, lin(tone(PAPER, 0.1), PAPER, tone(PAPER, -0.14), a=35))
    inside_ += threads([[middle, (middle[0] + 1500 * math.cos(i * math.tau / 16), middle[1] + 1500 * math.sin(i * math.tau / 16))] for i in range(16)], tone(RUST, -0.1), 0.9, opacity=0.3)
    for i in range(16):
        q, l = i * math.tau / 16, (70, 28, 44, 28)[i % 4]
        inside_ += move(poly([(0, 0), (8 * math.sin(q - 0.5), -8 * math.cos(q - 0.5)), (l * math.sin(q), -l * math.cos(q))], RUST if i % 4 == 0 else TIDE) + poly([(0, 0), (8 * math.sin(q + 0.5), -8 * math.cos(q + 0.5)), (l * math.sin(q), -l * math.cos(q))], PAPER, stroke=tone(HONEY, -0.45), stroke_width=0.6), *middle)
    way = [ISLANDS['teapot'], (640, 180), ISLANDS['whale'], (1180, 380), ISLANDS['owl'], (700, 560), ISLANDS['cat']]
    inside_ += line(way, RUST, 3, stroke_dasharray='9 9', opacity=0.7)
    return body + clip(inside_, lie)


save('chart_search/background', 1366, 768, sheet())
glass_ = circ(0, 0, 34, 'none', stroke=metal(), stroke_width=9) + circ(0, 0, 30, rad((0, '#ffffff', 0.35), (1, '#cfe8e0', 0.12))) + path('M25 25L52 52', stroke=tube(WALNUT), stroke_width=13, stroke_linecap='round')
save_piece('chart_search/go_in', 120, 120, glass_)

# ---------- how it is met: a chart that is rolled up, and spread out
roll = cast(0, 34, 70, 9) + rect(-70, -12, 140, 40, lin(tone(PAPER, 0.2), PAPER, tone(PAPER, -0.4)), 18) + circ(-66, 8, 9, tone(PAPER, -0.3), 19) + rect(-12, -14, 16, 44, RUST, 3)
spread = shade_flat(150, 104, 3, 0.5, 5) + rect(-75, -52, 150, 104, lin(tone(PAPER, 0.2), tone(PAPER, -0.15), a=40), 3) + blob([(-50, -20), (-20, -30), (-6, -8), (-30, 8), (-54, 0)], LEAF) + blob([(20, 10), (50, 4), (56, 28), (26, 34)], MOSS) + line([(-24, -8), (8, 8), (36, 18)], RUST, 2.4, stroke_dasharray='5 5')
save_piece('chart_search/exhibit', 180, 120, roll)
save_piece('chart_search/exhibit_awake', 180, 130, spread)
