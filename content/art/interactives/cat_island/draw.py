"""A chart out of which somebody cut seven discs, and put them back any way round. Set right, the island is a cat."""
from corners import *

R.seed('cat_island')
DISCS = [(-286, -8, 110), (-116, -112, 84), (30, 96, 94), (152, -66, 90), (322, 64, 86), (-150, 140, 84)]  # x, y downwards, radius
SEA, LAND = mix(PAPER, TIDE, 0.34), mix(PAPER, HONEY, 0.35)
INKED = mix(UMBER, RUST, 0.3)

# She lies curled up: head to the left, back upwards, the tail round her feet.
COAST = [
    (-356, 60), (-372, 4), (-346, -44), (-338, -92), (-306, -64), (-262, -64), (-232, -94), (-222, -40), (-186, -72),
    (-110, -122), (-10, -146), (110, -136), (214, -92), (292, -26), (338, 52), (342, 122), (296, 176), (200, 198),
    (90, 190), (-10, 184), (-90, 196), (-190, 190), (-250, 164), (-268, 130), (-318, 104)
]


def chart():
    s = rect(-480, -290, 960, 580, lin(tone(SEA, 0.3), SEA, tone(SEA, -0.2), a=50))
    s += threads(
        [[(x, -290), (x, 290)] for x in range(-420, 480, 120)] + [[(-480, y), (480, y)] for y in range(-240, 290, 120)],
        tone(SEA, -0.35), 1.4, opacity=0.5
    )
    for cx, cy in ((-420, 230), (430, -230)):
        s += threads([[(cx, cy), (cx + math.cos(a) * 1200, cy + math.sin(a) * 1200)] for a in (math.pi * k / 8 for k in range(16))], RUST, 1, opacity=0.22)
    for i, (wide, o) in enumerate(((58, 0.16), (36, 0.22), (16, 0.3))):
        s += path(smooth(COAST), 'none', stroke=tone(TIDE, -0.1), stroke_width=wide, opacity=o, stroke_linejoin='round')
    s += path(smooth(COAST), lin(tone(LAND, 0.35), LAND, tone(LAND, -0.15)), stroke=INKED, stroke_width=6)
    inside_ = ''.join(
        path(f'M{x} {y}q7 -15 14 0', stroke=INKED, stroke_width=2.4, stroke_linecap='round', opacity=0.65)
        for x, y in ((R.uniform(-150, 300), R.uniform(-110, 90)) for _ in range(46))
    )
    inside_ += path(
        'M-60 -140Q-30 -60 -84 -10M40 -150Q64 -70 16 -16M140 -130Q160 -60 112 -8M230 -90Q236 -30 196 10',
        stroke=tone(HONEY, -0.2), stroke_width=20, stroke_linecap='round', opacity=0.5
    )
    s += clip(inside_, smooth(COAST))
    # Its only river is a tail, and its lakes are asleep.
    s += path(
        'M338 100Q300 182 190 158Q80 128 -20 150Q-110 170 -190 148', stroke=tone(TIDE, 0.05), stroke_width=15,
        stroke_linecap='round'
    )
    s += path(
        'M338 100Q300 182 190 158Q80 128 -20 150Q-110 170 -190 148', stroke=tone(TIDE, 0.5), stroke_width=4,
        stroke_linecap='round', opacity=0.6
    )
    s += ''.join(path(f'M{x - 19} 2Q{x} 20 {x + 19} 2', stroke=INKED, stroke_width=7, stroke_linecap='round') for x in (-318, -252))
    s += path('M-293 28H-275L-284 40Z', RUST, stroke=INKED, stroke_width=2)
    s += path(
        'M-284 40V50M-304 50Q-294 62 -284 50Q-274 62 -264 50', stroke=INKED, stroke_width=5, stroke_linecap='round'
    )
    s += threads(
        [[(-312, y), (-404, y - 10 + i * 14)] for i, y in enumerate((42, 52))]
        + [[(-256, y), (-176, y - 8 + i * 14)] for i, y in enumerate((42, 52))],
        INKED, 3
    )
    s += path(
        'M-440 -120q14 -14 28 0t28 0M370 -120q14 -14 28 0t28 0M386 210q14 -14 28 0t28 0M-420 170q14 -14 28 0t28 0M-60 -226q14 -14 28 0t28 0',
        stroke=tone(TIDE, -0.2), stroke_width=4, stroke_linecap='round', opacity=0.6
    )
    s += move(drawing('sailboat', 62), 404, -40) + move(drawing('fish', 46, 12), -420, 92)
    return s + move(circ(0, 0, 46, tone(SEA, 0.4), opacity=0.8) + sign_rose(), 404, -206)


def sign_rose():
    s = ''.join(
        poly(
            [(0, -44 if k % 2 == 0 else -28), (6, -8), (0, 0), (-6, -8)], (RUST if k == 0 else HARBOUR),
            transform=f'rotate({k * 45})'
        )
        for k in range(8)
    )
    return s + circ(0, 0, 6, BRASS)


whole = stamp(chart())
board = put(whole, 0, 0)
for x, y, r in DISCS:
    board += circ(x, y, r + 3, tone(UMBER, -0.2)) + circ(x + 2, y + 4, r, '#04121a')
board += rect(-480, -290, 960, 580, 'none', stroke=tone(HONEY, -0.3), stroke_width=14, opacity=0.35)
save_piece('interactives/cat_island/board', 960, 580, board)
for i, (x, y, r) in enumerate(DISCS):
    round_ = f'M{-r} 0A{r} {r} 0 1 0 {r} 0A{r} {r} 0 1 0 {-r} 0Z'
    s = clip(put(whole, -x, -y), round_)
    s += circ(0, 0, r - 2, 'none', stroke=tone(PAPER, -0.35), stroke_width=3, opacity=0.8)
    s += circ(0, 0, r - 6, 'none', stroke='#fff6e0', stroke_width=1.6, opacity=0.5)
    save_piece(f'interactives/cat_island/disc_{i + 1}', 2 * r + 4, 2 * r + 4, s)
# She opens an eye, since somebody has found her.
save_piece(
    'interactives/cat_island/eye', 60, 50,
    circ(0, 0, 26, LAND, 20)
    + path('M-24 0Q0 -26 24 0Q0 22 -24 0Z', lin(tone(AMBER, 0.4), AMBER), stroke=INKED, stroke_width=4)
    + circ(0, -1, 4.5, INK, 11)
)

# ---------- as it leans in its room: one muddled, one asleep on its island
for right, name in ((False, 'near'), (True, 'near_right')):
    seen = put(whole, 0, 0)
    if not right:
        for k, (x, y, r) in enumerate(DISCS):
            round_ = f'M{x - r} {y}A{r} {r} 0 1 0 {x + r} {y}A{r} {r} 0 1 0 {x - r} {y}Z'
            seen += circ(x, y, r + 7, UMBER) + clip(g(put(whole, -x, -y), transform=f'translate({x} {y}) rotate({90 + 60 * k})'), round_)
    s = rect(-86, -55, 172, 110, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)), 4, filter=rim(1.6, 5)) + move(clip(seen, 'M-480 -290H480V290H-480Z'), 0, 0, 0.165)
    save_piece(f'interactives/cat_island/{name}', 190, 130, cast(0, 56, 92, 8, 0.7) + s)
