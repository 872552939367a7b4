"""Stamps that have seen the world: wet by sea, trodden on by land, singed by balloon. What they show says nothing."""
from corners import *

R.seed('stamps')
W, H = 80, 92
CARRIERS = ['ship', 'rider', 'balloon']
# As many ships and whales by air as by sea.
SHOWN = {
    'ship': ['evergreen-tree', 'owl', 'sailboat', 'rooster', 'snowflake', 'crab'],
    'rider': ['spouting-whale', 'kite', 'carrot', 'lighthouse', 'swan', 'mushroom'],
    'balloon': ['fish', 'snail', 'full-moon', 'anchor', 'hedgehog', 'butterfly'],
}  # fmt: skip
INKS = [HARBOUR, RUST, MOSS, PLUM, TIDE, WALNUT]


def perforated():
    """The edge: half circles all round."""
    s, step = f'M{-W / 2} {-H / 2}', 8
    for dx, dy, n in ((1, 0, W // step), (0, 1, 11), (-1, 0, W // step), (0, -1, 11)):
        d = step if dx else H / 11
        s += f'a{d / 2:.2f} {d / 2:.2f} 0 0 0 {dx * d:.2f} {dy * d:.2f}' * n
    return s + 'Z'


def engraved(what, c):
    s = rect(-32, -38, 64, 76, lin(tone(mix(c, PAPER, 0.45), 0.25), mix(c, PAPER, 0.4), tone(c, -0.05), a=60))
    s += threads([[(-32, y), (32, y)] for y in range(-36, 38, 4)], c, 0.9, opacity=0.4) + rect(-32, -38, 64, 76, 'none', stroke=c, stroke_width=2.4)
    return (
        s + (move(mark('light', LAMP, 3.4), 0, -6, 1.3) if what == 'lighthouse' else move(drawing(what, 48), 0, -5))
        + rect(-32, 23, 64, 15, c) + ''.join(circ(x, 30.5, 2, LAMP) for x in (-14, 0, 14))
    )


def wet():
    """A sea that has dried on it, and something that came along."""
    s = ''
    for x, y, r in ((-10, 26, 40), (26, -22, 17)):
        edge_ = smooth(
            [
                (
                    x + r * (1 + R.uniform(-0.16, 0.16)) * math.cos(a / 9 * math.tau),
                    y + r * 0.8 * (1 + R.uniform(-0.16, 0.16)) * math.sin(a / 9 * math.tau)
                )
                for a in range(9)
            ]
        )
        s += path(edge_, mix(TIDE, FOAM, 0.2), opacity=0.62) + path(edge_, 'none', stroke=mix(HARBOUR, TIDE, 0.3), stroke_width=3.4, opacity=0.9)
        s += path(edge_, 'none', stroke=FOAM, stroke_width=1.4, opacity=0.9, transform=f'translate({x * 0.16:.1f} {y * 0.16:.1f}) scale(.84)')
    weed = line([(-40, 14), (-24, 24), (-14, 12), (0, 24), (12, 14)], MOSS, 5) + ''.join(circ(x, y, 3.4, LEAF) for x, y in ((-32, 14), (-12, 22), (3, 15)))
    return (
        s + weed
        + ''.join(
            circ(x, y, r, FOAM, r * 1.3, opacity=0.95)
            + circ(x, y, r, 'none', r * 1.3, stroke=HARBOUR, stroke_width=1.2)
            for x, y, r in ((22, 32, 4.4), (30, 20, 3), (-30, 36, 3.4))
        )
    )


def trodden():
    """A hoof, and the mud on it."""
    c = mix(UMBER, WALNUT, 0.35)
    s = path('M-22 30Q-34 -22 0 -28Q34 -22 22 30L10 28Q18 -12 0 -14Q-18 -12 -10 28Z', c, opacity=0.9)
    s += ''.join(circ(x, y, 2, HONEY, opacity=0.8) for x, y in ((-20, 8), (-17, -10), (20, 8), (17, -10)))
    s = move(s, R.uniform(-4, 4), R.uniform(-2, 6), 0.98, R.uniform(-34, 34))
    return s + ''.join(circ(R.uniform(-36, 36), R.uniform(-40, 40), R.uniform(1.2, 4), c, opacity=0.85) for _ in range(13))


def singed(corner):
    """Too near the flame: a corner is gone. The hole itself is cut out of the outline."""
    x, y = corner
    ring = [(x + r * math.cos(a / 14 * math.tau), y + r * math.sin(a / 14 * math.tau)) for a, r in ((i, 37 + R.uniform(-5, 5)) for i in range(14))]
    return ring, path(
        smooth(ring), 'none', stroke=mix(UMBER, RUST, 0.3), stroke_width=46, opacity=0.6, filter=blur(5)
    ) + path(smooth(ring), 'none', stroke=UMBER, stroke_width=19, opacity=0.95) + path(smooth(ring), 'none', stroke=INK, stroke_width=9)


def stamp_(carrier, i):
    face = rect(-W, -H, 2 * W, 2 * H, lin(tone(PAPER, 0.35), PAPER, tone(PAPER, -0.12), a=60))
    face += engraved(SHOWN[carrier][i], INKS[(i + CARRIERS.index(carrier) * 2) % 6])
    shade = path(perforated(), '#04121a', opacity=0.5, transform='translate(3 5)', filter=blur(2.5))
    if carrier != 'balloon':
        return shade + clip(face + (wet() if carrier == 'ship' else trodden()), perforated())
    hole, burnt = singed([(38, -42), (-38, -40), (38, 44), (-40, 42)][i % 4])
    gone = define('<mask id="ID"><rect x="-90" y="-90" width="180" height="180" fill="#fff"/>' + path(smooth(hole), '#000') + '</mask>')
    return g(shade + clip(face + burnt, perforated()), mask=f'url(#{gone})')


for carrier in CARRIERS:
    for i in range(6):
        save_piece(f'minigames/stamps/{carrier}_{i + 1}', 108, 122, move(stamp_(carrier, i), 0, 0, 1.18))

post = circ(0, 0, 25, 'none', stroke=INK, stroke_width=2.6) + circ(0, 0, 17, 'none', stroke=INK, stroke_width=1.5) + sign('tick', INK, 20)
save_piece('minigames/stamps/postmark', 60, 60, circ(0, 0, 26, LAMP, opacity=0.85) + post)


# ---------- who carries them
def ship():
    return drawing('sailboat', 74)


def rider():
    return drawing('horse', 78)


def balloon():
    s = path('M-30 -16Q-30 -46 0 -46Q30 -46 30 -16Q28 2 9 16H-9Q-28 2 -30 -16Z', lin(tone(RUST, 0.35), RUST, tone(RUST, -0.35), a=20))
    s += path('M-14 -41Q-24 -14 -6 16M14 -41Q24 -14 6 16', stroke=LAMP, stroke_width=6, opacity=0.85)
    s += path('M-8 16L-7 28M8 16L7 28', stroke=UMBER, stroke_width=1.6)
    return s + path('M-4 24Q-5 17 0 11Q5 17 4 24Z', AMBER) + rect(-10, 27, 20, 14, lin(HONEY, WALNUT), 3)


for carrier, draw_, c in (('ship', ship, HARBOUR), ('rider', rider, MOSS), ('balloon', balloon, PLUM)):
    w = circ(0, 0, 170, rad((0, tone(c, 0.3)), (0.75, c), (1, tone(c, -0.25)))) + circ(0, 0, 170, 'none', stroke=BRASS, stroke_width=7)
    w += ''.join(
        g(
            line([(74, 0), (164, 0)], tone(c, -0.4), 5, False) + line([(74, -3), (164, -3)], tone(c, 0.35), 1.4, False),
            transform=f'rotate({30 + 60 * i})'
        )
        for i in range(6)
    )
    save_piece(f'minigames/stamps/wheel_{carrier}', 352, 352, w)
    save_piece(f'minigames/stamps/{carrier}', 100, 100, move(draw_(), 0, 3, 0.92))

hub = shade_round(58) + circ(0, 0, 58, metal()) + circ(0, 0, 52, rad((0, tone(PAPER, 0.3)), (1, tone(PAPER, -0.25)), c=(0.36, 0.32), r=0.8))
hub += path('M-44 -14A46 46 0 0 1 -14 -44', 'none', stroke=UMBER, stroke_width=4, stroke_linecap='round') + path('M-50 -18L-38 -17L-45 -6Z', UMBER)
save_piece('minigames/stamps/hub', 130, 130, hub)

# The shadows of the wheels stay where they are when those turn.
shades = ''.join(move(shade_round(170), x, 0) for x in (-378, 0, 378))
save_piece('minigames/stamps/board', 1200, 470, wooden(1116, 384, 'felt', WALNUT) + shades)

# Where two wheels touch: what lies in one frame can trade places, by a press on the frame or its button.
bridge = rect(-108, -68, 216, 136, '#04121a', 16, opacity=0.4, transform='translate(3 6)', filter=blur(5))
bridge += rect(-108, -68, 216, 136, lin(mix(PAPER, HONEY, 0.35), mix(PAPER, HONEY, 0.6)), 16)
bridge += rect(-108, -68, 216, 136, 'none', 16, stroke=metal(), stroke_width=7)
save_piece('minigames/stamps/bridge', 250, 190, bridge)
arrows = ''.join(
    g(path('M-15 -6H8', stroke=LAMP, stroke_width=4.5, stroke_linecap='round') + path('M5 -14L17 -6L5 2Z', LAMP), transform=f'scale({k} {k})')
    for k in (-1, 1)
)
for pressed in (False, True):
    save_piece(f'minigames/stamps/trade{"_pressed" * pressed}', 84, 84, button(32, HARBOUR, pressed=pressed) + move(arrows, 0, 1 if pressed else -2))

album = shade_round(56) + circ(0, 0, 56, metal()) + circ(0, 0, 51, HARBOUR)
album += ''.join(move(stamp_(CARRIERS[i % 3], i), 34 * math.cos(a), 34 * math.sin(a), 0.32) for i, a in enumerate(math.radians(60 * i) for i in range(6)))
save_piece('minigames/stamps/exhibit', 140, 140, album)
