"""Materials, things and plants that recur in our places."""
from hand import *


# ---------- materials
def boards(x, y, w, h, count, c, upright=True, gap=1.6, nails=True, v=0.1, wear=1.0):
    """Boards side by side with their own tone, worn edges, grain and nails."""
    out = rect(x, y, w, h, tone(c, -0.75))
    size = (w if upright else h) / count
    for i in range(count):
        k = vary(c, v)
        bx, by, bw, bh = (x + i * size, y, size - gap, h) if upright else (x, y + i * size, w, size - gap)
        out += rect(bx, by, bw, bh, lin(tone(k, 0.10), k, tone(k, -0.18), a=0 if upright else 90))
        out += rect(bx, by, 1.3 if upright else bw, bh if upright else 1.3, tone(k, 0.45), opacity=0.5)
        for _ in range(int(2 * wear)):
            o = R.uniform(0.2, 0.85) * (size - gap)
            a, b = sorted(R.uniform(0, 1) for _ in range(2))
            m = (a + b) / 2
            if upright:
                p = [(bx + o, by + a * h), (bx + o + R.uniform(-2, 2), by + m * h), (bx + o, by + b * h)]
            else:
                p = [(bx + a * w, by + o), (bx + m * w, by + o + R.uniform(-2, 2)), (bx + b * w, by + o)]
            out += line(p, tone(k, -0.5), 1, opacity=0.5)
        if R.random() < 0.4 * wear:
            u, t = R.uniform(0.3, 0.7) * (size - gap), R.uniform(0.1, 0.9)
            kx, ky = (bx + u, by + t * h) if upright else (bx + t * w, by + u)
            s = size * 0.11
            out += circ(kx, ky, s * (1 if upright else 1.8), tone(k, -0.5), s * (1.8 if upright else 1), opacity=0.6)
            out += circ(kx, ky, s * 0.5, tone(k, -0.75), s * 0.7, opacity=0.6)
        if nails:
            for e in (0.03, 0.97):
                nx, ny = (bx + bw / 2, by + e * h) if upright else (bx + e * w, by + bh / 2)
                out += circ(nx, ny, 1.6, tone(k, -0.8)) + circ(nx - 0.5, ny - 0.5, 0.7, tone(k, 0.4))
    return out


def floor(q, count, c, rows=3, v=0.1):
    """Floor boards running away from the viewer over a perspective field."""
    out = poly([q(0, 0), q(1, 0), q(1, 1), q(0, 1)], tone(c, -0.75))
    for i in range(count):
        joints = sorted([0, 1] + [R.uniform(0.08, 0.92) for _ in range(R.randint(1, rows))])
        for a, b in zip(joints, joints[1:]):
            k = vary(c, v)
            e = 0.022 / count
            u0, u1 = i / count + e, (i + 1) / count - e
            f0, f1 = q(u0, a), q(u0, b)
            out += poly([f0, q(u1, a), q(u1, b - 0.004), q(u0, b - 0.004)], k)
            out += line([f0, f1], tone(k, 0.5), 0.9, False, opacity=0.45)
            for _ in range(2):
                t = R.uniform(u0, u1)
                out += line([q(t, a), q(t, b - 0.01)], tone(k, -0.5), 0.8, False, opacity=0.4)
    return out


def _stone(x0, y0, x1, y1, uneven):
    j = [R.uniform(0, uneven) for _ in range(9)]
    x, y = (x0 + x1) / 2, (y0 + y1) / 2
    return [
        (x0 + j[0], y0 + j[1]),
        (x, y0 + j[2] * 0.6),
        (x1 - j[3], y0 + j[4]),
        (x1, y),
        (x1 - j[5], y1 - j[6]),
        (x, y1),
        (x0 + j[7], y1 - j[8]),
        (x0, y),
    ]


def stones(x, y, w, h, row, c, v=0.12):
    """Courses of rough stones."""
    out = rect(x, y, w, h, tone(c, -0.62))
    yy = y
    while yy < y + h - 1:
        hh = min(row * R.uniform(0.82, 1.15), y + h - yy)
        xx = x - R.uniform(0, row)
        while xx < x + w:
            ww = row * R.uniform(1.2, 2.5)
            a, b = max(x, xx), min(x + w, xx + ww)
            if b - a > 5 and hh > 5:
                k = vary(c, v)
                p = _stone(a + 1.6, yy + 1.6, b - 1.6, yy + hh - 1.6, row * 0.07)
                out += path(smooth(p, k=0.1), lin(tone(k, 0.17), k, tone(k, -0.25), a=60))
                out += line(p[7:] + p[:3], tone(k, 0.5), 1.1, opacity=0.5)
            xx += ww
        yy += hh
    return out


def rope(p, r=4, c=HONEY, soft=True):
    return (
        line(p, tone(c, -0.75), r * 2 + 1.6, soft)
        + line(p, c, r * 2 - 0.6, soft)
        + line(
            p,
            tone(c, -0.45),
            r * 1.9,
            soft,
            stroke_dasharray=f'{r * .5:.1f} {r * .9:.1f}',
            stroke_linecap='butt',
            opacity=0.7,
        )
        + line([(x - r * 0.35, y - r * 0.35) for x, y in p], tone(c, 0.5), r * 0.5, soft, opacity=0.6)
    )


def leaf(x, y, l, a, c, w=0.3):
    """One leaf from its stalk outwards."""
    s, t = math.sin(math.radians(a)), math.cos(math.radians(a))
    f = lambda u, v: (x + t * u * l - s * v * l, y + s * u * l + t * v * l)
    return path(
        'M' + pts([f(0, 0)]) + 'Q' + pts([f(0.45, -w * 1.4), f(1, 0)]) + 'Q' + pts([f(0.45, w * 1.4), f(0, 0)]) + 'Z', c
    ) + path(
        'M' + pts([f(0, 0)]) + 'Q' + pts([f(0.45, -w * 1.4), f(1, 0)]) + 'L' + pts([f(0, 0)]) + 'Z',
        tone(c, 0.22),
        opacity=0.7,
    )


def gear(cx, cy, r, teeth, fill, hole=0.2, spokes=5, depth=0.14, rimw=0.26, **a):
    """A wheel with teeth, cut-out spokes and a hub hole, as one even-odd path."""
    d = 'M'
    p = []
    for i in range(teeth):
        for o, q in ((-0.30, 1 - depth), (-0.17, 1), (0.17, 1), (0.30, 1 - depth)):
            t = (i + o) / teeth * math.tau
            p.append((cx + math.cos(t) * r * q, cy + math.sin(t) * r * q))
    d += pts(p) + 'Z'
    inner, outer = r * (hole + 0.14), r * (1 - depth - rimw)
    for i in range(spokes):
        a0, a1 = (i + 0.14) / spokes * math.tau, (i + 0.86) / spokes * math.tau
        b0, b1 = (i + 0.26) / spokes * math.tau, (i + 0.74) / spokes * math.tau
        at = lambda t, q: f'{cx + math.cos(t) * q:.1f} {cy + math.sin(t) * q:.1f}'
        d += f'M{at(a0, outer)}A{outer:.1f} {outer:.1f} 0 0 1 {at(a1, outer)}'
        d += f'L{at(b1, inner)}A{inner:.1f} {inner:.1f} 0 0 0 {at(b0, inner)}Z'
    h = r * hole
    d += f'M{cx - h:.1f} {cy:.1f}a{h:.1f} {h:.1f} 0 1 0 {2 * h:.1f} 0a{h:.1f} {h:.1f} 0 1 0 {-2 * h:.1f} 0Z'
    return path(d, fill, fill_rule='evenodd', **a)


def metal(c=BRASS, a=60):
    return lin(
        (0, tone(c, 0.55)),
        (0.25, tone(c, 0.15)),
        (0.5, c),
        (0.62, tone(c, 0.35)),
        (0.78, tone(c, -0.25)),
        (1, tone(c, -0.5)),
        a=a,
    )


def tube(c, a=0):
    """A round body seen from the side, lit from the left."""
    return lin((0, tone(c, -0.25)), (0.22, tone(c, 0.35)), (0.45, c), (0.8, tone(c, -0.4)), (1, tone(c, -0.6)), a=a)


# ---------- things
def barrel(x, y, w, h, c=WALNUT):
    """Standing barrel; x, y is the middle of its foot."""
    b = w * 0.13
    top, belly = num(y - h), num(y - h / 2)

    def stave(t, foot):
        """One line down its side, t from -1 (left) to 1 (right)."""
        end, out = num(x + t * (w / 2 - b)), num(x + t * (w / 2 + b))
        return f'{end} {top}Q{out} {belly} {end} {num(foot)}'

    right = f'{num(x + w / 2 + b)} {belly} {num(x + w / 2 - b)} {top}'
    d = f'M{stave(-1, y)}Q{num(x)} {num(y + w * 0.16)} {num(x + w / 2 - b)} {num(y)}Q{right}Z'
    s = path(d, tube(c))
    for i in range(1, 7):
        t = i / 7 * 2 - 1
        s += path('M' + stave(t, y + w * 0.08 * (1 - t * t)), stroke=tone(c, -0.65), stroke_width=1.6, opacity=0.8)
    s += circ(x, y - h, w / 2 - b, tone(c, -0.55), w * 0.13) + circ(
        x, y - h + 1.5, w / 2 - b - 4, lin(tone(c, -0.1), tone(c, 0.15), a=0), w * 0.13 - 3
    )
    for t in (0.14, 0.32, 0.72, 0.9):
        hw = w / 2 - b + 4 * b * t * (1 - t) + 0.5
        yy = y - h + h * t
        s += path(
            f'M{x - hw:.1f} {yy:.1f}Q{x:.1f} {yy + w * .17:.1f} {x + hw:.1f} {yy:.1f}',
            stroke=tube(mix(SLATE, BRASS, 0.25)),
            stroke_width=h * 0.05,
        )
    return s


def crate(x, y, w, h, d=0.22, c=HONEY, slats=4, lid=True):
    """Box of slats seen a little from above; x, y is its lower left front corner."""
    t = h * d
    s = poly(
        [(x + t * 0.5, y - h - t), (x + w - t * 0.1, y - h - t), (x + w, y - h), (x, y - h)],
        lin(tone(c, 0.2), tone(c, -0.05)) if lid else tone(c, -0.8),
    )
    if lid:
        for i in range(1, slats):
            u = i / slats
            s += line(
                [(x + t * 0.5 * (1 - u), y - h - t * (1 - u)), (x + w - t * 0.1 * (1 - u), y - h - t * (1 - u))],
                tone(c, -0.7),
                1.5,
                False,
            )
    else:
        s += poly(
            [
                (x + t * 0.5, y - h - t),
                (x + w - t * 0.1, y - h - t),
                (x + w - t * 0.1, y - h - t + 5),
                (x + t * 0.5, y - h - t + 5),
            ],
            tone(c, 0.1),
        )
    s += rect(x, y - h, w, h, tone(c, -0.8))
    sh = h / slats
    for i in range(slats):
        k = vary(tone(c, -0.08), 0.09)
        s += rect(
            x + R.uniform(0, 1.5),
            y - h + i * sh + 1,
            w - R.uniform(0, 2),
            sh - 3,
            lin(tone(k, 0.16), k, tone(k, -0.25), a=20),
            1,
        )
        s += rect(x + 1, y - h + i * sh + 1, w - 2, 1.2, tone(k, 0.5), opacity=0.55)
    for xx in (x, x + w - w * 0.12):
        k = vary(c)
        s += rect(xx, y - h, w * 0.12, h, lin(tone(k, 0.25), k, tone(k, -0.3), a=0), 1)
        for i in range(slats):
            s += circ(xx + w * 0.06, y - h + (i + 0.5) * sh, 1.6, tone(c, -0.8)) + circ(
                xx + w * 0.06 - 0.5, y - h + (i + 0.5) * sh - 0.6, 0.6, LAMP
            )
    return s


def lantern(x, y, s=1, lit=True):
    """Ship's lantern hanging from x, y; 34 wide, 66 high at size 1."""
    m = metal(tone(BRASS, -0.15))
    b = path('M0 0V10', stroke=INK, stroke_width=2) + circ(0, 12, 5, 'none', stroke=m, stroke_width=2.4)
    b += path('M-9 26Q-8 17 0 17Q8 17 9 26Z', m) + rect(-13, 25, 26, 5, m, 2)
    b += path(
        'M-11 30H11L14 58H-14Z',
        rad((0, '#fffbe6'), (0.35, LAMP), (0.75, AMBER), (1, '#b5682c'), c=(0.5, 0.6), r=0.6)
        if lit
        else lin('#31525a', '#16303a'),
    )
    if lit:
        b += path('M0 38Q6 47 3 52Q0 55 -3 52Q-6 47 0 38Z', '#fffdf2')
    b += (
        path('M-11 30L-14 58M11 30L14 58M0 30V58M-12.5 44H12.5', stroke=tone(BRASS, -0.45), stroke_width=2)
        + rect(-16, 57, 32, 6, m, 2)
        + rect(-11, 63, 22, 3, tone(BRASS, -0.5), 1)
    )
    return move(b, x, y, s)


def pane(x, y, w, h, cols, rows, frame=WALNUT, light=True, t=4, seen=''):
    """A window with glazing bars; `seen` is drawn behind its panes."""
    s = rect(x - t * 1.6, y - t * 1.6, w + t * 3.2, h + t * 3.2, tone(frame, -0.6), 2) + rect(
        x - t * 1.6, y - t * 1.6, w + t * 3.2, t * 1.5, lin(tone(frame, 0.3), frame), 1
    )
    s += rect(
        x,
        y,
        w,
        h,
        rad((0, '#fff2c6'), (0.4, '#ffd180'), (1, '#c26f2f'), c=(0.45, 0.55), r=0.75)
        if light
        else lin('#7fb0b0', '#2b5662', '#16343f', a=60),
    )
    s += seen
    cw, ch = w / cols, h / rows
    for i in range(cols):
        for j in range(rows):
            if R.random() < 0.6:
                px, py = x + i * cw, y + j * ch
                s += poly(
                    [(px, py + ch * 0.7), (px + cw * 0.7, py), (px + cw, py), (px, py + ch)],
                    '#fff6da',
                    opacity=R.uniform(0.05, 0.18),
                )
    for i in range(cols + 1):
        s += rect(x + i * cw - t / 2, y, t, h, lin(tone(frame, 0.15), tone(frame, -0.35), a=0))
    for j in range(rows + 1):
        s += rect(x, y + j * ch - t / 2, w, t, lin(tone(frame, 0.25), tone(frame, -0.35)))
    return s


def gull(x, y, s=1, flip=False):
    b = path(
        'M-24 4Q-10 -6 4 -8Q8 -17 16 -16Q22 -15 22 -10L28 -8L22 -6Q18 6 2 9Q-10 11 -24 4Z', lin('#f3efdc', '#a9b7b0')
    ) + path('M-28 3Q-14 -8 0 -5Q2 2 -8 6Z', lin('#7f9394', '#4b6268'))
    b += (
        path('M22 -10L29 -8L22 -6Z', AMBER)
        + circ(17.5, -11, 1.3, INK)
        + path('M-2 9V18M4 8V18', stroke=AMBER, stroke_width=1.8)
    )
    return g(b, transform=f'translate({x} {y}) scale({-s if flip else s} {s})')


def clockface(x, y, r, time=(9, 10), rim_=BRASS, face=PAPER, numerals=12):
    """A round dial in its brass ring; all clocks of the island stand still."""
    s = (
        circ(x, y, r, metal(rim_))
        + circ(x, y, r * 0.87, tone(rim_, -0.6))
        + circ(x, y, r * 0.84, rad((0, '#fff6de'), (0.7, face), (1, tone(face, -0.25)), c=(0.38, 0.32), r=0.8))
    )
    for i in range(numerals):
        a = i / numerals * math.tau
        q = 0.62 if i % 3 == 0 else 0.69
        s += line(
            [
                (x + r * q * math.cos(a), y + r * q * math.sin(a)),
                (x + r * 0.77 * math.cos(a), y + r * 0.77 * math.sin(a)),
            ],
            UMBER,
            max(1, r * (0.065 if i % 3 == 0 else 0.035)),
            False,
            stroke_linecap='butt',
        )
    h, m = (time[0] + time[1] / 60) / 12 * math.tau - math.pi / 2, time[1] / 60 * math.tau - math.pi / 2
    s += line(
        [
            (x - r * 0.1 * math.cos(h), y - r * 0.1 * math.sin(h)),
            (x + r * 0.42 * math.cos(h), y + r * 0.42 * math.sin(h)),
        ],
        INK,
        max(1.4, r * 0.08),
        False,
    )
    s += line(
        [
            (x - r * 0.12 * math.cos(m), y - r * 0.12 * math.sin(m)),
            (x + r * 0.64 * math.cos(m), y + r * 0.64 * math.sin(m)),
        ],
        INK,
        max(1, r * 0.05),
        False,
    )
    return (
        s
        + circ(x, y, r * 0.07, metal())
        + path(
            f'M{num(x - r * 0.6)} {num(y - r * 0.25)}A{num(r * 0.65)} {num(r * 0.65)} 0 0 1 '
            f'{num(x - r * 0.05)} {num(y - r * 0.64)}',
            stroke='#fff',
            stroke_width=r * 0.06,
            stroke_linecap='round',
            opacity=0.5,
        )
    )


def books(x, y, w, h, lean=True):
    """A row of books standing on y."""
    s, e = '', x + w
    while x < e - 5:
        b, t = R.uniform(7, 17), h * R.uniform(0.7, 1)
        b = min(b, e - x)
        c = vary(R.choice([RUST, HARBOUR, MOSS, PLUM, WALNUT, HONEY, '#a89468', TIDE]), 0.18)
        bk = rect(x, y - t, b - 1, t, lin(tone(c, 0.25), c, tone(c, -0.35), a=0), 1)
        for v in (0.12, 0.2, 0.8):
            bk += rect(x, y - t + t * v, b - 1, max(1, t * 0.022), mix(BRASS, c, 0.2), opacity=0.8)
        if lean and R.random() < 0.12 and x + b + t * 0.2 < e:
            s += g(bk, transform=f'rotate({R.uniform(5, 10):.1f} {x + b:.0f} {y})')
            x += t * 0.14
        else:
            s += bk
        x += b
    return s


def jar(x, y, w, h, c=TIDE, cork=True, label=False):
    """A bottle or jar standing on y, its middle at x."""
    neck, side, shoulder = w * 0.22, w / 2, y - h * 0.8
    outline = [
        (-neck, y - h),
        (-neck, shoulder),
        (-side, y - h * 0.62),
        (-side, y - h * 0.5),
        (-side, y - 3),
        (-side + 3, y),
    ]
    d = smooth([(x + u, v) for u, v in outline] + [(x - u, v) for u, v in reversed(outline)], k=0.08)
    s = path(d, lin((0, tone(c, 0.3)), (0.5, c), (1, tone(c, -0.45)), a=0), opacity=0.92)
    s += path(
        f'M{x - w * .32:.1f} {y - h * .54:.1f}V{y - h * .14:.1f}',
        stroke='#f6ffe9',
        stroke_width=max(1.2, w * 0.09),
        stroke_linecap='round',
        opacity=0.6,
    )
    if label:
        s += (
            rect(x - w * 0.36, y - h * 0.45, w * 0.72, h * 0.26, PAPER, 1)
            + rect(x - w * 0.24, y - h * 0.37, w * 0.46, 1.4, UMBER, opacity=0.7)
            + rect(x - w * 0.24, y - h * 0.3, w * 0.34, 1.4, UMBER, opacity=0.7)
        )
    if cork:
        s += rect(x - w * 0.19, y - h * 1.08, w * 0.38, h * 0.13, lin(tone(HONEY, 0.3), tone(HONEY, -0.2), a=0), 1.5)
    return s


def panelled(x, y, w, h, c, frame=10):
    """A panelled door leaf."""
    s = rect(x, y, w, h, lin(tone(c, 0.18), c, tone(c, -0.25), a=30), 1.5) + rect(
        x + frame, y + frame, w - 2 * frame, h - 2 * frame, tone(c, -0.6), 1
    )
    s += rect(
        x + frame + 1.5, y + frame + 2, w - 2 * frame - 2, h - 2 * frame - 2, lin(tone(c, -0.2), tone(c, 0.05), a=60), 1
    )
    k = frame + min(w, h) * 0.09
    return (
        s
        + rect(x + k, y + k, w - 2 * k, h - 2 * k, lin(tone(c, 0.22), c, tone(c, -0.22), a=45), 1)
        + rect(x + k, y + k, w - 2 * k, 1.5, tone(c, 0.5), opacity=0.7)
    )


def knob(x, y, r=4):
    return circ(x + 0.8, y + 1.6, r, '#0a1418', opacity=0.6) + circ(
        x, y, r, rad((0, tone(BRASS, 0.75)), (0.5, BRASS), (1, tone(BRASS, -0.55)), c=(0.35, 0.3), r=0.7)
    )


def cat(x, y, s=1, flip=False, c='#53656a'):
    """Odile's cat, sitting and looking at the player."""
    k = path('M30 -4Q62 -2 62 -26Q60 -44 50 -46Q57 -30 44 -20Q34 -16 22 -16Z', lin(tone(c, 0.1), tone(c, -0.35)))
    k += path(
        'M-20 0Q-30 -22 -20 -48Q-14 -66 0 -70Q20 -72 28 -46Q42 -26 34 0Z', lin(tone(c, 0.28), c, tone(c, -0.35), a=30)
    )
    k += path('M-15 0Q-21 -26 -12 -50Q-4 -40 4 -50Q10 -24 4 0Z', lin(PAPER, '#b9ab8d', a=60)) + path(
        'M22 0Q10 -22 24 -30Q38 -22 36 0Z', lin(tone(c, 0.1), tone(c, -0.25))
    )
    k += path(
        'M-19 0Q-18 -10 -10 -8Q-4 -9 -4 0ZM-2 0Q-2 -10 6 -8Q13 -8 13 0Z',
        tone(PAPER, 0.2),
        stroke=tone(c, -0.5),
        stroke_width=1,
    )
    k += path(
        'M-28 -88L-27 -112L-12 -101Q-4 -104 5 -101L20 -112L21 -87Q24 -66 -4 -62Q-31 -66 -28 -88Z',
        lin(tone(c, 0.35), c, tone(c, -0.25), a=40),
    )
    k += path('M-25 -104L-24 -94L-16 -100ZM17 -104L17 -94L9 -100Z', '#b98078') + path(
        'M-14 -71Q-13 -78 -4 -79Q5 -78 6 -71Q4 -64 -4 -63.500Q-12 -64 -14 -71Z', lin('#f6e8ca', '#d9c49c')
    )
    k += (
        path(
            'M-21 -84Q-15 -92 -9 -83Q-15 -78 -21 -84ZM1 -83Q7 -92 13 -84Q7 -78 1 -83Z',
            lin('#ffe08a', '#d99a3a'),
            stroke='#22343a',
            stroke_width=1.4,
        )
        + circ(-15, -84.5, 1.9, INK, 4)
        + circ(7, -84.5, 1.9, INK, 4)
        + circ(-16, -86.5, 1.1, '#fff')
        + circ(6, -86.5, 1.1, '#fff')
    )
    k += (
        path('M-7 -76H-1L-4 -72.5Z', '#b9625a')
        + path(
            'M-4 -72.5V-70.5M-9 -69.5Q-6.500 -67.500 -4 -70.500Q-1.500 -67.500 1 -69.500',
            stroke='#6b4a3a',
            stroke_width=1,
            stroke_linecap='round',
        )
        + path(
            'M-14 -73L-32 -76M-14 -70L-31 -67M6 -73L24 -76M6 -70L23 -67',
            stroke='#f4ead2',
            stroke_width=0.9,
            opacity=0.8,
        )
    )
    k += path(
        'M-7 -101V-94M-2 -102V-93M3 -101V-94M24 -46Q30 -44 33 -38M22 -54Q27 -54 30 -49',
        stroke=tone(c, -0.5),
        stroke_width=2.6,
        stroke_linecap='round',
        opacity=0.7,
    )
    k += path('M-16 -60Q-4 -53 13 -60', stroke=RUST, stroke_width=4.5, stroke_linecap='round') + circ(
        -4, -54, 4, metal()
    )
    return g(k, transform=f'translate({x} {y}) scale({-s if flip else s} {s})')


def cat_asleep(x, y, s=1, c='#53656a'):
    k = path('M-50 0Q-58 -30 -22 -42Q24 -52 48 -28Q62 -4 40 0Z', lin(tone(c, 0.3), c, tone(c, -0.35), a=60))
    k += path('M44 -4Q20 10 -30 3Q-44 0 -40 -8Q-20 0 20 -8Z', lin(tone(c, 0.1), tone(c, -0.3))) + path(
        'M-30 -40Q-20 -30 -24 -22M-10 -45Q-2 -34 -7 -24M10 -45Q18 -34 13 -25M28 -40Q36 -30 31 -22',
        stroke=tone(c, -0.45),
        stroke_width=3,
        stroke_linecap='round',
        opacity=0.6,
    )
    k += path(
        'M-60 -18L-62 -36L-50 -30Q-44 -32 -38 -30L-26 -37L-25 -18Q-26 -2 -42 -1Q-60 -2 -60 -18Z',
        lin(tone(c, 0.38), c, tone(c, -0.25), a=40),
    ) + path('M-59 -31L-58 -25L-53 -28ZM-29 -31L-30 -25L-34 -28Z', '#b98078')
    k += (
        path('M-55 -16Q-51 -12 -47 -16M-38 -16Q-34 -12 -30 -16', stroke=UMBER, stroke_width=1.8, stroke_linecap='round')
        + path('M-45 -10H-40L-42.500 -7.500Z', '#b9625a')
        + path('M-50 -8L-66 -9M-50 -5L-65 -2M-35 -8L-20 -9', stroke='#f4ead2', stroke_width=0.9, opacity=0.7)
    )
    return move(k, x, y, s)


# ---------- plants; stalks start at 0,0 and grow upwards
def fern(c, l=100, k=13):
    """A frond from 0,0 upwards, bending to the right."""
    p = lambda t: (l * 0.42 * t * t, -l * t * (1 - 0.22 * t))
    s = ''
    for i in range(1, k + 1):
        t = i / (k + 1)
        x, y = p(t)
        q = l * 0.34 * math.sin(t * 2.9 + 0.25) + 3
        a = math.degrees(math.atan2(p(t + 0.01)[1] - y, p(t + 0.01)[0] - x))
        for sd in (-1, 1):
            s += leaf(x, y, q, a + sd * 62, tone(c, 0.12 if sd < 0 else -0.12), 0.17)
    return line([p(t / 6) for t in range(7)], tone(c, -0.35), 2) + s


def bigleaf(c, l=70):
    """A broad leaf with cuts, stalk at 0,0."""
    d = f'M0 0Q{-l * .1:.0f} {-l * .5:.0f} 0 {-l * .62:.0f}'
    o = ''
    w = [
        (0.0, 0.62),
        (-0.34, 0.52),
        (-0.62, 0.74),
        (-0.42, 0.84),
        (-0.66, 1.0),
        (-0.42, 1.04),
        (-0.54, 1.26),
        (-0.28, 1.26),
        (-0.2, 1.5),
        (0, 1.72),
        (0.2, 1.5),
        (0.28, 1.26),
        (0.54, 1.26),
        (0.42, 1.04),
        (0.66, 1.0),
        (0.42, 0.84),
        (0.62, 0.74),
        (0.34, 0.52),
    ]
    pp = [(x * l, -y * l) for x, y in w]
    o += path(d, stroke=tone(c, -0.3), stroke_width=3) + path(
        smooth(pp, k=0.12), lin(tone(c, 0.25), c, tone(c, -0.3), a=30)
    )
    o += path(smooth(pp[:10] + [(0, -l * 0.9)], k=0.1), tone(c, 0.3), opacity=0.35) + line(
        [(0, -l * 0.62), (0, -l * 1.66)], tone(c, 0.4), 1.6
    )
    for y in (0.76, 0.98, 1.2):
        o += line([(0, -l * y), (-l * 0.4, -l * (y + 0.05))], tone(c, 0.4), 1, opacity=0.7) + line(
            [(0, -l * y), (l * 0.4, -l * (y + 0.05))], tone(c, 0.4), 1, opacity=0.7
        )
    return o


def palm(c, l=90, k=9):
    s = ''
    for i in range(k):
        a = -90 + (i - (k - 1) / 2) * 150 / k
        s += leaf(0, 0, l * (1 - abs(i - (k - 1) / 2) / k * 0.45), a, tone(c, 0.18 - 0.34 * i / k), 0.085)
    return s


def tuft(c, l=60, k=11):
    """Long narrow leaves hanging over."""
    s = ''
    for i in range(k):
        t = (i + 0.5) / k * 2 - 1
        t += R.uniform(-0.08, 0.08)
        h = l * R.uniform(0.7, 1.1)
        bend, tip = f'{t * l * 0.35:.0f} {-h:.0f}', f'{t * l * 0.95:.0f} {-h * (0.95 - abs(t) * 0.75):.0f}'
        d = f'M-2 0Q{bend} {tip}Q{t * l * 0.3:.0f} {-h * 0.78:.0f} 3 0Z'
        s += path(d, tone(c, 0.2 - 0.22 * (t + 1) + R.uniform(-0.06, 0.06)))
    return s


def flower(c, r=9, k=6, eye=AMBER):
    s = ''
    for i in range(k):
        s += leaf(0, 0, r, i * 360 / k, tone(c, R.uniform(-0.1, 0.15)), 0.36)
    return s + circ(0, 0, r * 0.26, eye)


def vine(p, c, size=12, every=9):
    """A hanging stem with leaves along it."""
    s = line(p, tone(c, -0.4), 1.8)
    for (x0, y0), (x1, y1) in zip(p, p[1:]):
        k = max(1, int(math.hypot(x1 - x0, y1 - y0) / every))
        for i in range(k):
            t = i / k
            s += leaf(
                x0 + (x1 - x0) * t,
                y0 + (y1 - y0) * t,
                size * R.uniform(0.7, 1.2),
                R.choice([35, 145]) + R.uniform(-28, 28),
                vary(c, 0.18),
                0.34,
            )
    return s


def pot(x, y, w, h, c='#b5673f'):
    """Flower pot standing on y."""
    return (
        poly([(x - w * 0.43, y - h * 0.8), (x + w * 0.43, y - h * 0.8), (x + w * 0.31, y), (x - w * 0.31, y)], tube(c))
        + rect(x - w / 2, y - h, w, h * 0.24, tube(tone(c, 0.08)), 2)
        + rect(x - w * 0.43, y - h * 0.76, w * 0.86, h * 0.06, '#0a1820', opacity=0.35)
    )


def mark(kind, c, w=3.4):
    """The island's signs, engraved on wheels and bells; about 40 units wide around 0,0."""
    a = dict(stroke=c, stroke_width=w, stroke_linecap='round', stroke_linejoin='round')
    corners = [((20, 8.5)[i % 2], i * math.pi / 5) for i in range(10)]
    star = f'M{pts([(r * math.sin(q), -r * math.cos(q)) for r, q in corners])}Z'
    return {
        'wave': path('M-20 -9q10 -11 20 0t20 0M-20 3q10 -11 20 0t20 0M-20 15q10 -11 20 0t20 0', **a),
        'moon': path('M7 -19A20 20 0 1 0 17 12A17 17 0 0 1 7 -19Z', c),
        'anchor': path('M0 -11V19M-10 -5H10M-17 5Q-15 18 0 19Q15 18 17 5M-17 5l-4 5M-17 5l5 3M17 5l4 5M17 5l-5 3', **a)
        + circ(0, -15.5, 4.4, 'none', **a),
        'star': path(star, c, stroke=c, stroke_width=1.5, stroke_linejoin='round'),
        'shell': path(
            'M0 18L-18 -4Q-16 -13 -10 -14Q-6 -20 0 -17Q6 -20 10 -14Q16 -13 18 -4ZM0 18L-9 -14M0 18V-17M0 18L9 -14', **a
        ),
        'fish': path('M-19 0Q-6 -15 9 0Q-6 15 -19 0ZM9 0L19 -10V10Z', c, **a) + circ(-10, -2.5, 2.2, PAPER),
        'sun': circ(0, 0, 8.5, c)
        + ''.join(
            line([(13 * math.cos(q), 13 * math.sin(q)), (20 * math.cos(q), 20 * math.sin(q))], c, w)
            for q in [i * math.tau / 8 for i in range(8)]
        ),
        'light': path('M-7 19L-4.500 -7H4.500L7 19ZM-7 -7H7M-5 -7V-14H5V-7M-7 -14L0 -20L7 -14ZM-6 6H6', **a)
        + path('M-11 -11L-20 -15M-11 -9L-20 -7M11 -11L20 -15M11 -9L20 -7', **{**a, 'stroke_width': w * 0.8}),
    }[kind]


SIGNS = ['wave', 'moon', 'anchor', 'star', 'shell', 'fish', 'sun', 'light']
