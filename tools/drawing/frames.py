"""Frames for boards. Each leaves a field of w x h free round 0, 0, and reaches up to 60 units beyond it:

    board = wooden(560, 420) + ''.join(move(hollow(60), x, y) for x, y in places)
    save_piece('minigames/tides/board', 680, 540, board)

A board is a smaller picture of its own: the ground behind it is shared.
"""
from pieces import *


def fibres(x, y, w, h, c, upright=False):
    """The grain of a piece of wood, as lines: quicker to bake than noise, and sharp at every size."""
    long, wide = (h, w) if upright else (w, h)
    dark, light = [], []
    for i in range(max(2, int(wide / 5))):
        v = (i + R.uniform(0.1, 0.9)) * wide / max(2, int(wide / 5))
        a, b = sorted((R.uniform(0, 1), R.uniform(0, 1)))
        p = [(long * (a + (b - a) * j / 3), min(wide - 1, max(1, v + R.uniform(-1.2, 1.2)))) for j in range(4)]
        (light if i % 3 == 0 else dark).append([(x + q, y + u) if upright else (x + u, y + q) for u, q in p])
    return threads(dark, tone(c, -0.5), 1.1, opacity=0.4) + threads(light, tone(c, 0.5), 1, opacity=0.3)


def inside(w, h, field):
    """What the field is laid with: the name of one of FIELDS, or a colour."""
    c = FIELDS.get(field, field)
    s = rect(-w / 2, -h / 2, w, h, lin(tone(c, 0.1), c, tone(c, -0.18), a=50))
    if field == 'wood':
        count = max(2, round(h / 70))
        for i in range(count):
            k = vary(c, 0.08)
            y, high = -h / 2 + i * h / count, h / count
            s += rect(-w / 2, y, w, high - 1.2, lin(tone(k, 0.1), k, tone(k, -0.1))) + fibres(-w / 2, y, w, high, k)
            s += rect(-w / 2, y + high - 1.4, w, 1.4, tone(c, -0.7), opacity=0.8)
    elif field in ('felt', 'velvet'):
        nap = ''.join(f'M{R.uniform(0, 40):.1f} {R.uniform(0, 40):.1f}l{R.uniform(-2, 2):.1f} 2' for _ in range(90))
        hair = path(nap, stroke=tone(c, 0.4), stroke_width=0.8, opacity=0.18)
        s += rect(
            -w / 2,
            -h / 2,
            w,
            h,
            f'url(#{define(f"""<pattern id="ID" width="40" height="40" patternUnits="userSpaceOnUse">{hair}</pattern>""")})',
        )
    elif field in ('paper', 'sand'):
        dots = ''.join(
            f'M{R.uniform(-.49, .49) * w:.0f} {R.uniform(-.49, .49) * h:.0f}h.1' for _ in range(int(w * h / 260))
        )
        s += path(dots, stroke=tone(c, -0.5), stroke_width=1.5, stroke_linecap='round', opacity=0.25)
    shade = rad(
        (0, '#04121a', 0),
        (0.35, '#04121a', 0.03),
        (0.6, '#04121a', 0.1),
        (0.8, '#04121a', 0.2),
        (1, '#04121a', 0.32),
        c=(0.36, 0.3),
        r=0.9,
    )
    light = rad(
        (0, '#ffe6ac', 0.2), (0.3, '#ffe6ac', 0.13), (0.6, '#ffe6ac', 0.04), (1, '#ffe6ac', 0), c=(0.36, 0.3), r=0.75
    )
    return s + rect(-w / 2, -h / 2, w, h, shade) + rect(-w / 2, -h / 2, w, h, light)


FIELDS = {
    'wood': tone(HONEY, -0.1),
    'dark': tone(NIGHT, 0.03),
    'felt': mix(MOSS, HARBOUR, 0.5),
    'velvet': mix(PLUM, INK, 0.2),
}
FIELDS |= {
    'paper': PAPER,
    'slate': mix(SLATE, NIGHT, 0.5),
    'sand': mix(PAPER, HONEY, 0.35),
    'brass': tone(BRASS, -0.1),
    'water': mix(TIDE, HARBOUR, 0.4),
}


def sunk(w, h, r=0, deep=9):
    """The frame's shadow on the field, from the upper left."""
    shade = lambda a: lin((0, '#04121a', 0.6), (1, '#04121a', 0), a=a)
    s = rect(-w / 2, -h / 2, w, deep * 1.5, shade(90)) + rect(-w / 2, -h / 2, deep * 1.3, h, shade(0))
    return s + rect(-w / 2, -h / 2, w, h, 'none', r or None, stroke='#04121a', stroke_width=1.6, opacity=0.7)


def bars(w, h, wide, c, joint=True):
    """Four bars of wood round a field, mitred; each is lit as it lies."""
    x, y = w / 2, h / 2
    s = ''
    for i, (side, t) in enumerate((('top', 0.2), ('left', 0.1), ('right', -0.12), ('bottom', -0.2))):
        k = tone(vary(c, 0.04), t)
        corners = {
            'top': [(-x - wide, -y - wide), (x + wide, -y - wide), (x, -y), (-x, -y)],
            'left': [(-x - wide, -y - wide), (-x, -y), (-x, y), (-x - wide, y + wide)],
            'right': [(x + wide, -y - wide), (x + wide, y + wide), (x, y), (x, -y)],
            'bottom': [(-x - wide, y + wide), (-x, y), (x, y), (x + wide, y + wide)],
        }[side]
        upright = side in ('left', 'right')
        box = (
            -x - wide if side != 'right' else x,
            -y - wide if side != 'bottom' else y,
            wide if upright else w + 2 * wide,
            h + 2 * wide if upright else wide,
        )
        b = poly(corners, lin(tone(k, 0.25), k, tone(k, -0.2), a=0 if upright else 90)) + fibres(*box, k, upright)
        s += clip(b, f'M{pts(corners)}Z')
        s += (
            line([corners[0], corners[3 if side in ("top", "right") else 1]], tone(c, -0.7), 1.1, False, opacity=0.7)
            if joint
            else ''
        )
    s += rect(
        -x - wide,
        -y - wide,
        w + 2 * wide,
        h + 2 * wide,
        'none',
        3,
        stroke=lin((0, '#ffe6b4', 0.8), (0.4, '#ffe6b4', 0.2), (0.6, '#04121a', 0.2), (1, '#04121a', 0.6), a=50),
        stroke_width=2,
    )
    return s


def wooden(w, h, field='wood', c=WALNUT, metal_=BRASS):
    """A wooden frame with a metal edge and brass corners."""
    s = (
        shade_flat(w + 64, h + 64, 6, 0.6, 9)
        + bars(w + 8, h + 8, 28, c)
        + rect(-w / 2 - 5, -h / 2 - 5, w + 10, h + 10, metal(metal_), 2)
    )
    s += inside(w, h, field) + sunk(w, h)
    corner = path(
        'M0 0H46Q48 12 36 14Q17 17 14 36Q12 48 0 46Z', metal(metal_), stroke=tone(metal_, -0.6), stroke_width=1
    )
    for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1)):
        u, v = x * (w / 2 + 33), y * (h / 2 + 33)
        s += g(corner, transform=f'translate({u:.1f} {v:.1f}) scale({-x} {-y})') + put(
            screw(4.5, metal_), u - x * 11, v - y * 11
        )
    return s


def plate(w, h, field='brass', c=BRASS):
    """A plate of brass, screwed on, with an engraved line."""
    s = shade_flat(w + 56, h + 56, 14, 0.55, 8) + rect(-w / 2 - 28, -h / 2 - 28, w + 56, h + 56, metal(c, 50), 14)
    brushed = path(
        ''.join(
            f'M{R.uniform(-.48, .2) * (w + 40):.0f} {R.uniform(-.48, .48) * (h + 46):.0f}h{R.uniform(.1, .28) * w:.0f}'
            for _ in range(int(h / 4))
        ),
        stroke='#fff0c8',
        stroke_width=0.8,
        opacity=0.22,
    )
    s += brushed + rect(
        -w / 2 - 27,
        -h / 2 - 27,
        w + 54,
        h + 54,
        'none',
        13,
        stroke=lin((0, '#fff2cc', 0.9), (0.5, '#fff2cc', 0.1), (1, '#04121a', 0.5), a=50),
        stroke_width=2,
    )
    s += ''.join(put(screw(6, c), x * (w / 2 + 14), y * (h / 2 + 14)) for x in (-1, 1) for y in (-1, 1))
    if field == 'brass':
        return (
            s
            + rect(-w / 2, -h / 2, w, h, 'none', 6, stroke=tone(c, -0.6), stroke_width=1.6, opacity=0.7)
            + rect(-w / 2 + 1, -h / 2 + 1.2, w, h, 'none', 6, stroke=tone(c, 0.7), stroke_width=1, opacity=0.6)
        )
    return s + inside(w, h, field) + sunk(w, h)


def kerb(w, h, field='sand', c=None):
    """Hewn stones round a bed or a basin."""
    c = c or mix(SLATE, PAPER, 0.42)
    s = shade_flat(w + 76, h + 76, 10, 0.5, 7) + rect(-w / 2 - 36, -h / 2 - 36, w + 72, h + 72, tone(c, -0.66), 6)
    for upright in (False, True):
        long = h if upright else w + 72
        count = max(2, round(long / 84))
        for side in (-1, 1):
            for i in range(count):
                a, size = -long / 2 + i * long / count, long / count
                v = side * ((w if upright else h) / 2 + 18)
                x0, y0, x1, y1 = (v - 17, a, v + 17, a + size) if upright else (a, v - 17, a + size, v + 17)
                k, p = vary(c, 0.12), _hewn(x0 + 1.2, y0 + 1.2, x1 - 1.2, y1 - 1.2)
                s += path(smooth(p, k=0.1), lin(tone(k, 0.22), k, tone(k, -0.28), a=55)) + line(
                    p[7:] + p[:3], tone(k, 0.6), 1.3, opacity=0.6
                )
                s += ''.join(
                    circ(
                        R.uniform(x0 + 5, x1 - 5),
                        R.uniform(y0 + 5, y1 - 5),
                        R.uniform(0.7, 2),
                        tone(k, R.choice([-0.4, 0.3])),
                        opacity=0.5,
                    )
                    for _ in range(5)
                )
    return s + inside(w, h, field) + sunk(w, h, 0, 12)


def _hewn(x0, y0, x1, y1):
    j, x, y = [R.uniform(0, 3.5) for _ in range(8)], (x0 + x1) / 2, (y0 + y1) / 2
    return [
        (x0 + j[0], y0 + j[1]),
        (x, y0),
        (x1 - j[2], y0 + j[3]),
        (x1, y),
        (x1 - j[4], y1 - j[5]),
        (x, y1),
        (x0 + j[6], y1 - j[7]),
        (x0, y),
    ]


def tray(w, h, columns=1, rows=1, field='felt', c=HONEY):
    """A shallow tray, divided for the pieces that wait in it."""
    s = shade_flat(w + 32, h + 32, 10, 0.55, 6) + rect(
        -w / 2 - 16, -h / 2 - 16, w + 32, h + 32, lin(tone(c, 0.25), c, tone(c, -0.3), a=50), 10
    )
    s += (
        fibres(-w / 2 - 15, -h / 2 - 15, w + 30, 13, c)
        + fibres(-w / 2 - 15, h / 2 + 2, w + 30, 13, c)
        + inside(w, h, field)
        + sunk(w, h, 0, 7)
    )
    for i in range(1, columns):
        s += _slat(-w / 2 + i * w / columns - 4, -h / 2, 8, h, c)
    for i in range(1, rows):
        s += _slat(-w / 2, -h / 2 + i * h / rows - 4, w, 8, c)
    return s + rect(
        -w / 2 - 15,
        -h / 2 - 15,
        w + 30,
        h + 30,
        'none',
        9,
        stroke=lin((0, '#fff0c4', 0.8), (0.5, '#fff0c4', 0), a=50),
        stroke_width=1.6,
    )


def _slat(x, y, w, h, c):
    """A thin wall between two hollows, with its shadow."""
    upright = h > w
    shadow = (
        rect(x + 4, y + 5, w, h - 5, '#04121a', opacity=0.4)
        if upright
        else rect(x, y + 5, w, h, '#04121a', opacity=0.4)
    )
    return shadow + rect(x, y, w, h, lin(tone(c, 0.35), tone(c, -0.2), a=0 if upright else 90))


def book(w, h, c=RUST):
    """An open book; its pages are the field, its spine at 0."""
    s = shade_flat(w + 50, h + 40, 10, 0.6, 9) + rect(
        -w / 2 - 22, -h / 2 - 18, w + 44, h + 36, lin(tone(c, 0.12), c, tone(c, -0.35), a=50), 9
    )
    s += rect(-w / 2 - 17, -h / 2 - 13, w + 34, h + 26, 'none', 6, stroke=BRASS, stroke_width=1.4, opacity=0.7)
    for i in range(4, -1, -1):
        d, k = i * 2.4, tone(PAPER, -0.1 * (i % 2) - 0.05 * i)
        s += path(
            f'M0 {-h / 2 + 5 - d * .2:.1f}Q{-w * .25:.1f} {-h / 2 - 9:.1f} {-w / 2 - d:.1f} {-h / 2 + 2:.1f}V{h / 2 + d * .8:.1f}Q{-w * .25:.1f} {h / 2 - 9 + d * .8:.1f} 0 {h / 2 + 5 + d * .5:.1f}Q{w * .25:.1f} {h / 2 - 9 + d * .8:.1f} {w / 2 + d:.1f} {h / 2 + d * .8:.1f}V{-h / 2 + 2:.1f}Q{w * .25:.1f} {-h / 2 - 9:.1f} 0 {-h / 2 + 5 - d * .2:.1f}Z',
            k,
            stroke=tone(PAPER, -0.4),
            stroke_width=0.6,
        )
    fold = lin(
        (0, '#3a2010', 0),
        (0.42, '#3a2010', 0.1),
        (0.5, '#3a2010', 0.5),
        (0.54, '#fff8e4', 0.5),
        (0.7, '#fff8e4', 0),
        a=0,
    )
    return (
        s
        + rect(-w / 4, -h / 2 + 2, w / 2, h - 2, fold)
        + path('M-6 0h12V44L0 34L-6 44Z', tone(RUST, 0.1), transform=f'translate({w * .3:.0f} {h / 2 - 4:.0f})')
    )


def crate_lid(w, h, c=HONEY, stencil=''):
    """Slats on two battens, nailed; the field is what lies on them."""
    count, s = max(3, round((h + 40) / 78)), shade_flat(w + 56, h + 52, 3, 0.6, 9)
    for side in (-1, 1):
        s += rect(side * (w / 2 + 4) - 15, -h / 2 - 28, 30, h + 56, lin(tone(c, 0.05), tone(c, -0.35), a=0), 2)
    high = (h + 40) / count
    for i in range(count):
        k, y, out = vary(tone(c, -0.05), 0.1), -h / 2 - 20 + i * high, R.uniform(-4, 4)
        s += rect(-w / 2 - 26 + out, y + 4, w + 52, high - 4, '#04121a', 2, opacity=0.45)
        s += rect(-w / 2 - 26 + out, y, w + 52, high - 4, lin(tone(k, 0.16), k, tone(k, -0.2)), 2) + fibres(
            -w / 2 - 24, y + 1, w + 48, high - 6, k
        )
        s += rect(-w / 2 - 25 + out, y, w + 50, 1.4, tone(k, 0.6), opacity=0.6)
        s += ''.join(
            put(screw(3, SLATE), side * (w / 2 + 4 + v), y + high / 2 - 2 + v) for side in (-1, 1) for v in (-6, 6)
        )
    return s + (g(write(stencil, 0, 0, 54, UMBER), opacity=0.3, transform='rotate(-4)') if stencil else '')


def gilded(w, h, field='paper', c=BRASS):
    """A picture frame with a bead and carved corners."""
    s = (
        shade_flat(w + 84, h + 84, 5, 0.6, 10)
        + bars(w + 44, h + 44, 20, tone(c, -0.2))
        + bars(w + 20, h + 20, 12, tone(c, 0.12))
        + bars(w, h, 10, tone(c, -0.32))
    )
    bead = stamp(circ(0, 0, 3.6, ball(c)))
    for upright in (False, True):
        long = (h if upright else w) + 30
        n = int(long / 9)
        for i in range(n + 1):
            a = -long / 2 + i * long / n
            s += ''.join(
                put(bead, v if upright else a, a if upright else v)
                for v in (-((w if upright else h) / 2 + 15), (w if upright else h) / 2 + 15)
            )
    carved = ''.join(
        leaf(0, 0, l, a, tone(c, t), 0.34)
        for l, a, t in ((54, 2, -0.1), (54, 88, -0.15), (42, 22, 0.12), (42, 68, 0.05), (30, 45, 0.35))
    ) + circ(0, 0, 9, ball(c))
    for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1)):
        s += g(carved, transform=f'translate({x * (w / 2 + 33):.1f} {y * (h / 2 + 33):.1f}) scale({-x} {-y})')
    return s + inside(w, h, field) + sunk(w, h)


def shelf(w, h, rows=3, c=WALNUT):
    """A case with shelves, seen from the front; things stand on the upper edge of each board."""
    s = shade_flat(w + 56, h + 56, 3, 0.6, 10) + rect(
        -w / 2 - 22, -h / 2 - 22, w + 44, h + 44, lin(tone(c, 0.15), c, tone(c, -0.3), a=0), 3
    )
    s += inside(w, h, 'wood') + rect(-w / 2, -h / 2, w, h, tone(c, -0.75), opacity=0.62)
    for i in range(rows):
        top, foot = -h / 2 + i * h / rows, -h / 2 + (i + 1) * h / rows
        s += rect(-w / 2, top, w, 26, lin((0, '#04121a', 0.7), (1, '#04121a', 0)))
        s += (
            rect(-w / 2, foot - 22, w, 12, lin(tone(c, -0.1), tone(c, 0.32)))
            + rect(-w / 2, foot - 10, w, 10, lin(tone(c, 0.2), tone(c, -0.2)))
            + fibres(-w / 2, foot - 10, w, 10, c)
        )
    s += (
        rect(-w / 2, -h / 2, 14, h, lin((0, '#04121a', 0.6), (1, '#04121a', 0), a=0))
        + fibres(-w / 2 - 20, -h / 2 - 20, 18, h + 40, c, True)
        + fibres(w / 2 + 2, -h / 2 - 20, 18, h + 40, c, True)
    )
    s += rect(-w / 2 - 32, -h / 2 - 34, w + 64, 16, lin(tone(c, 0.4), c, tone(c, -0.3)), 3) + rect(
        -w / 2 - 30, h / 2 + 14, w + 60, 14, lin(tone(c, 0.2), tone(c, -0.3)), 2
    )
    return s
