"""Pieces to play with, in all their states. Each is drawn round 0, 0 with its own shadow:

    save_piece('minigames/tides/moon', 90, 90, disc(38, TIDE, 'moon'))
    save_piece('minigames/tides/chosen', 110, 110, chosen(38))

What the game turns (`cog`, `dial`) is lit evenly, since its light would turn with it; arrows come in four pictures.
"""
from props import *
from writing import *

WAYS = {'up': 0, 'right': 90, 'down': 180, 'left': 270}


def save_piece(key, w, h, body):
    """A picture whose middle is 0, 0."""
    save(key, w, h, body, (-w / 2, -h / 2, w, h))


# ---------- signs
def _more_signs(c, w):
    a = dict(stroke=c, stroke_width=w, stroke_linecap='round', stroke_linejoin='round')
    heart = 'M0 18C-26 2 -20 -17 -9 -16Q-2 -15 0 -7Q2 -15 9 -16C20 -17 26 2 0 18Z'
    return {
        'heart': path(heart, c),
        'spade': path('M0 -18C-24 0 -20 12 -10 11Q-4 10 -1 6Q-1 15 -7 18H7Q1 15 1 6Q4 10 10 11C20 12 24 0 0 -18Z', c),
        'diamond': path('M0 -19L14 0L0 19L-14 0Z', c),
        'club': circ(0, -9, 7.5, c)
        + circ(-9, 3, 7.5, c)
        + circ(9, 3, 7.5, c)
        + path('M-2 -2H2Q1 14 7 18H-7Q-1 14 -2 -2Z', c),
        'drop': path('M0 -19C5 -9 13 -2 13 6A13 13 0 0 1 -13 6C-13 -2 -5 -9 0 -19Z', c),
        'flame': path('M2 -20C4 -9 15 -5 14 7Q12 19 0 19Q-13 18 -13 6Q-12 -3 -6 -8Q-5 0 0 -1Q-4 -12 2 -20Z', c),
        'leaf': path('M-15 16C-20 -8 0 -19 18 -18C19 2 6 18 -11 12M-15 18Q-6 2 8 -8', **a),
        'feather': path('M-16 19Q-8 4 4 -6M-10 9C-16 -8 4 -18 18 -19C18 -4 8 14 -10 9Z', **a),
        'key': circ(-10, 0, 7, 'none', **a) + path('M-3 0H19M19 0V8M11 0V7', **a),
        'bell': path('M-15 11Q-10 6 -10 -4Q-9 -15 0 -16Q9 -15 10 -4Q10 6 15 11Z', c)
        + circ(0, 15, 4, c)
        + circ(0, -17, 2.6, c),
        'crown': path('M-18 13L-19 -9L-9 0L0 -16L9 0L19 -9L18 13Z', c) + path('M-17 18H17', **a),
        'eye': path('M-20 0Q0 -20 20 0Q0 20 -20 0Z', **a) + circ(0, 0, 5.5, c),
        'clock': circ(0, 0, 18, 'none', **a) + path('M0 -10V0L8 5', **a),
        'boat': path('M-18 6H18L12 17H-12Z', c) + path('M-2 2V-19L-15 2ZM3 2V-14L14 2Z', c),
        'bird': path('M-20 -8Q-9 -15 0 0Q9 -15 20 -8Q8 -8 0 10Q-8 -8 -20 -8Z', c),
        'cat': path('M-15 -17L-6 -10H6L15 -17V4Q13 17 0 17Q-13 17 -15 4Z', c)
        + circ(-6, 1, 2, PAPER)
        + circ(6, 1, 2, PAPER),
        'cross': path('M-13 -13L13 13M13 -13L-13 13', **{**a, 'stroke_width': w * 1.5}),
        'tick': path('M-15 1L-4 12L16 -12', **{**a, 'stroke_width': w * 1.5}),
        'ring': circ(0, 0, 14, 'none', **{**a, 'stroke_width': w * 1.5}),
        'square': rect(-14, -14, 28, 28, c, 3),
        'triangle': path('M0 -16L17 14H-17Z', c, stroke=c, stroke_width=3, stroke_linejoin='round'),
        **{
            way: g(
                path('M0 -18L17 0H7V17H-7V0H-17Z', c, stroke=c, stroke_width=2, stroke_linejoin='round'),
                transform=f'rotate({r})',
            )
            for way, r in WAYS.items()
        },
    }


MORE_SIGNS = list(_more_signs(INK, 3))


def sign(what, c=UMBER, size=40, w=3.4):
    """One of SIGNS or MORE_SIGNS, or else a short text, within a square of that size."""
    if what in SIGNS or what in MORE_SIGNS:
        return move(mark(what, c, w) if what in SIGNS else _more_signs(c, w)[what], 0, 0, round(size / 40, 3))
    return write(what, 0, 0, min(size * 1.15, size * size / width_of(what, size)), c)


def ink_on(c):
    """Dark on light things, light on dark ones."""
    return tone(c, -0.72 if sum(rgb(c)) > 330 else 0.75)


def pressed_in(what, c, ground, size):
    """A sign that is cut into its ground: its lower right edge catches the light."""
    return move(sign(what, tone(ground, 0.55), size), 0.9, 1.1) + sign(what, c, size)


# ---------- light and shadow
def shade_round(r, o=0.55):
    """The shadow of something round that lies on the board. It needs r * 1.22 of room."""
    return circ(r * 0.07, r * 0.12, r * 1.1, rad((0, '#04121a', o), (0.8, '#04121a', o), (1, '#04121a', 0)))


def shade_flat(w, h, r=6, o=0.5, far=4):
    """The shadow of something flat and rectangular."""
    return rect(-w / 2 + far * 0.6, -h / 2 + far, w, h, '#04121a', r, opacity=o, filter=blur(far * 0.7))


def halo(r, c=AMBER, o=0.7):
    """Light round a lamp. It lies on whatever is behind the picture."""
    return circ(0, 0, r, rad((0, c, o), (0.3, c, o * 0.6), (0.6, c, o * 0.2), (1, c, 0)))


def gloss(r, o=0.5):
    """The lamp, mirrored in something round."""
    return path(
        f'M{-r * .72:.1f} {-r * .2:.1f}A{r * .75:.1f} {r * .75:.1f} 0 0 1 {-r * .12:.1f} {-r * .74:.1f}',
        stroke='#fff8e4',
        stroke_width=r * 0.1,
        stroke_linecap='round',
        opacity=o,
    )


def ball(c):
    return rad(
        (0, tone(c, 0.62)), (0.35, tone(c, 0.16)), (0.7, tone(c, -0.12)), (1, tone(c, -0.52)), c=(0.36, 0.3), r=0.76
    )


# ---------- what is set, carried and turned over
def disc(r, c=PAPER, what='', ink=None, rim_=BRASS, lit=False):
    """A flat piece in a metal ring; `lit` lets its face glow."""
    s = (
        (halo(r * 1.6) if lit else '')
        + shade_round(r)
        + circ(0, 0, r, metal(rim_))
        + circ(0, 0, r * 0.87, tone(rim_, -0.62))
    )
    face = ('#fffbe6', LAMP, AMBER) if lit else (tone(c, 0.3), c, tone(c, -0.3))
    s += circ(0, 0, r * 0.84, rad((0, face[0]), (0.6, face[1]), (1, face[2]), c=(0.38, 0.32), r=0.78))
    ink = ink or (RUST if lit else ink_on(c))
    return s + (pressed_in(what, ink, c, r * 1.02) if what else '') + gloss(r * 0.92, 0.35)


def tile(w, h=None, c=PAPER, what='', ink=None, r=8):
    """A thick tile of wood, bone or glaze."""
    h = h or w
    s = shade_flat(w, h, r, 0.55, 6) + rect(-w / 2, -h / 2 + 4, w, h - 4, lin(tone(c, -0.4), tone(c, -0.62)), r)
    s += rect(-w / 2, -h / 2, w, h - 5, lin(tone(c, 0.3), c, tone(c, -0.16), a=55), r)
    s += rect(
        -w / 2 + 1,
        -h / 2 + 1,
        w - 2,
        h - 7,
        'none',
        r - 1,
        stroke=lin((0, '#fff4d8', 0.8), (0.5, '#fff4d8', 0.1), (1, '#0a2029', 0.25), a=55),
        stroke_width=1.6,
    )
    return s + (move(pressed_in(what, ink or ink_on(c), c, min(w, h) * 0.6), 0, -2.5) if what else '')


def card(w, h, what='', c=RUST, back=False):
    """A playing card; its back is the same for all."""
    s = shade_flat(w, h, 7, 0.45, 3) + rect(-w / 2, -h / 2, w, h, lin('#fbeed0', PAPER, '#d3bb8c', a=55), 7)
    if not back:
        s += rect(
            -w / 2 + 5, -h / 2 + 5, w - 10, h - 10, 'none', 4, stroke=tone(HONEY, 0.1), stroke_width=1.2, opacity=0.7
        )
        if not what:
            return s
        corner = move(sign(what, c, w * 0.16), -w / 2 + w * 0.15, -h / 2 + w * 0.16)
        return s + sign(what, c, w * 0.56) + corner + g(corner, transform='rotate(180)')
    s += rect(-w / 2 + 6, -h / 2 + 6, w - 12, h - 12, lin(tone(HARBOUR, 0.1), NIGHT, a=55), 4)
    lozenge = path('M0 7L7 0L14 7L7 14Z', stroke=BRASS, stroke_width=1, opacity=0.5) + circ(
        7, 7, 1.3, BRASS, opacity=0.7
    )
    s += rect(
        -w / 2 + 9,
        -h / 2 + 9,
        w - 18,
        h - 18,
        f'url(#{define(f"""<pattern id="ID" width="14" height="14" patternUnits="userSpaceOnUse">{lozenge}</pattern>""")})',
        3,
    )
    return s + circ(0, 0, w * 0.24, NIGHT, stroke=BRASS, stroke_width=1.6) + sign('light', BRASS, w * 0.3)


def marble(r, c=TIDE):
    """A ball of glass with a twist in it."""
    s = shade_round(r, 0.45) + circ(0, 0, r, ball(c))
    swirl = path(
        f'M{-r * .6:.1f} {r * .4:.1f}Q{-r * .2:.1f} {-r * .5:.1f} {r * .15:.1f} 0Q{r * .4:.1f} {r * .4:.1f} {r * .66:.1f} {-r * .3:.1f}Q{r * .3:.1f} {r * .9:.1f} 0 {r * .36:.1f}Q{-r * .2:.1f} {r * .1:.1f} {-r * .6:.1f} {r * .4:.1f}Z',
        tone(c, 0.6),
        opacity=0.5,
    )
    s += swirl + circ(r * 0.24, r * 0.34, r * 0.5, rad((0, tone(c, 0.8), 0.5), (1, tone(c, 0.8), 0)))
    return s + circ(-r * 0.34, -r * 0.4, r * 0.2, '#fffdf2', r * 0.14, opacity=0.9)


def gem(r, c=RUST, sides=8):
    """A cut stone; each of its sides has a light of its own."""
    at = lambda i, q: (r * q * math.cos((i + 0.5) / sides * math.tau), r * q * math.sin((i + 0.5) / sides * math.tau))
    s = shade_round(r * 0.92, 0.45)
    for i in range(sides):
        towards = -math.cos((i + 1) / sides * math.tau - math.pi / 4)
        s += poly([at(i, 1), at(i + 1, 1), at(i + 1, 0.58), at(i, 0.58)], tone(c, 0.12 + 0.5 * towards))
    s += poly([at(i, 0.58) for i in range(sides)], lin(tone(c, 0.62), tone(c, 0.1), tone(c, -0.25), a=50))
    return s + poly([at(i, 0.5) for i in range(sides // 2, sides // 2 + 3)], '#fff8e4', opacity=0.55)


def peg(h, c=RUST, what=''):
    """A turned figure that stands on the board; its foot is at 0, h / 2."""
    k = h / 84
    b = cast(0, 38, 32, 10, 0.7) + path(
        'M-26 34Q-28 20 -16 16Q-10 0 -12 -6H12Q10 0 16 16Q28 20 26 34Q0 46 -26 34Z', tube(c)
    )
    b += path('M-17 18Q0 26 17 18', stroke=tone(c, -0.5), stroke_width=2, opacity=0.7) + path(
        'M-25 30Q0 41 25 30', stroke=tone(c, 0.4), stroke_width=1.4, opacity=0.6
    )
    b += (
        rect(-15, -10, 30, 6, tube(tone(c, 0.1)), 3)
        + circ(0, -23, 16, ball(c))
        + circ(-5.5, -29, 4, '#fff8e4', 3, opacity=0.65)
    )
    return move(b + (move(sign(what, tone(c, 0.7), 17), 0, 27) if what else ''), 0, 0, round(k, 3))


def weight(w, what='', c=BRASS):
    """A weight for scales, seen from the front; it stands at 0, w * 0.6."""
    s = (
        cast(0, w * 0.58, w * 0.62, w * 0.1, 0.7)
        + rect(-w * 0.09, -w * 0.5, w * 0.18, w * 0.24, tube(c))
        + circ(0, -w * 0.55, w * 0.17, ball(c))
    )
    s += path(
        f'M{-w * .34:.1f} {-w * .26:.1f}Q{-w * .5:.1f} {-w * .24:.1f} {-w * .5:.1f} {-w * .1:.1f}V{w * .56:.1f}Q0 {w * .64:.1f} {w * .5:.1f} {w * .56:.1f}V{-w * .1:.1f}Q{w * .5:.1f} {-w * .24:.1f} {w * .34:.1f} {-w * .26:.1f}Q0 {-w * .33:.1f} {-w * .34:.1f} {-w * .26:.1f}Z',
        tube(c),
    )
    s += ''.join(
        path(
            f'M{-w * .5:.1f} {y * w:.1f}Q0 {(y + .07) * w:.1f} {w * .5:.1f} {y * w:.1f}',
            stroke=tone(c, t),
            stroke_width=1.6,
            opacity=0.7,
        )
        for y, t in ((-0.1, -0.5), (-0.08, 0.5), (0.46, -0.5), (0.48, 0.5))
    )
    return s + (move(pressed_in(what, tone(c, -0.72), c, w * 0.44), 0, w * 0.2) if what else '')


def key(l, c=BRASS, teeth='213'):
    """A key lying from left to right; `teeth` tells its bit, so that each fits one lock."""
    r, steps = l * 0.17, len(teeth)
    d = f'M{-l / 2 + 2 * r:.1f} -3.500H{l / 2:.1f}V3.500H{-l / 2 + 2 * r:.1f}Z'
    bit = ''.join(f'M{l / 2 - 5 - (steps - i) * 7:.1f} 2h6v{3 + 4 * int(t)}h-6Z' for i, t in enumerate(teeth))
    rings = ''.join(
        rect(x, -6, 4, 12, metal(c), 1.5) for x in (-l / 2 + 2 * r + 1, -l / 2 + 2 * r + 8, l / 2 - 14 - steps * 7)
    )
    bow = circ(-l / 2 + r, 0, r * 0.76, 'none', stroke=metal(c), stroke_width=r * 0.42) + circ(
        -l / 2 + r, 0, r * 0.95, 'none', stroke=tone(c, 0.55), stroke_width=1, opacity=0.6
    )
    shadow = path(d + bit, '#04121a') + circ(-l / 2 + r, 0, r * 0.76, 'none', stroke='#04121a', stroke_width=r * 0.42)
    return (
        g(shadow, transform='translate(3 5)', opacity=0.45, filter=blur(2))
        + path(d + bit, lin(tone(c, 0.4), c, tone(c, -0.4)))
        + rings
        + bow
    )


def pin(c=RUST):
    """A pin in a map; its point is at 0, 0 and its head 26 above."""
    return (
        line([(0, 0), (13, 5)], '#04121a', 3, False, opacity=0.35)
        + line([(0, 0), (0, -20)], lin(FOAM, SLATE, at=(-1, 0, 1, 0)), 2.2, False)
        + move(circ(0, 0, 9, ball(c)) + circ(-3, -3.4, 2.4, '#fff8e4', opacity=0.7), 0, -24)
    )


# ---------- what is pressed, pulled and turned
def button(r, c=RUST, what='', pressed=False, off=False):
    """A round button in a brass seat."""
    c = mix(c, SLATE, 0.6) if off else c
    deep, y = (0.8, 1.5) if pressed else (1, -2.5)
    s = shade_round(r, 0.5) + circ(0, 0, r, metal()) + circ(0, 0, r * 0.86, lin(INK, tone(BRASS, -0.4), a=60))
    s += circ(0, y + 5, r * 0.77, tone(c, -0.66)) if not pressed else ''
    s += circ(0, y, r * 0.77, rad((0, tone(c, 0.42 * deep)), (0.55, c), (1, tone(c, -0.36)), c=(0.38, 0.3), r=0.78))
    ink = tone(c, 0.25) if off else LAMP
    return (
        s
        + (move(pressed_in(what, ink, tone(c, -0.8), r * 0.84), 0, y) if what else '')
        + move(gloss(r * 0.78, 0.2 if pressed or off else 0.5), 0, y)
    )


def arrow(way, r=30, c=HARBOUR, pressed=False, off=False):
    """One of four buttons: up, right, down, left."""
    return button(r, c, way, pressed, off)


def lever(h, up=True, c=RUST):
    """A lever in its slotted plate; save both places."""
    w, end = h * 0.34, -1 if up else 1
    s = (
        shade_flat(w, h, 8, 0.5, 5)
        + rect(-w / 2, -h / 2, w, h, metal(), 8)
        + rect(-w / 2 + 2, -h / 2 + 2, w - 4, h - 4, 'none', 7, stroke=tone(BRASS, 0.6), stroke_width=1.2, opacity=0.5)
    )
    s += ''.join(put(screw(), x * (w / 2 - 9), y * (h / 2 - 9)) for x in (-1, 1) for y in (-1, 1))
    s += rect(-6, -h * 0.36, 12, h * 0.72, lin(INK, NIGHT), 6) + rect(
        5, -h * 0.35, 1.6, h * 0.7, tone(BRASS, 0.6), opacity=0.6
    )
    y = end * h * 0.31
    s += line([(5, 5), (11, y + 9)], '#04121a', 12, False, opacity=0.35) + poly(
        [(-4, 2), (4, 2), (6, y), (-6, y)], tube(mix(SLATE, FOAM, 0.35))
    )
    return s + move(
        circ(3, 6, w * 0.31, '#04121a', opacity=0.35)
        + circ(0, 0, w * 0.31, ball(c))
        + circ(-w * 0.1, -w * 0.12, w * 0.07, '#fff8e4', opacity=0.7),
        0,
        y,
    )


def switch(w, on=False, c=BRASS):
    """A small switch that lies to the left or to the right; its window shows which."""
    h, x = w * 0.5, w * (0.24 if on else -0.24)
    s = (
        shade_flat(w, h, h / 2, 0.45, 3)
        + rect(-w / 2, -h / 2, w, h, metal(c), h / 2)
        + rect(-w / 2 + 4, -h / 2 + 4, w - 8, h - 8, lin(AMBER, LAMP) if on else lin(INK, HARBOUR), h / 2)
    )
    return s + circ(x + 2, 3, h * 0.42, '#04121a', opacity=0.4) + circ(x, 0, h * 0.42, ball(mix(PAPER, BRASS, 0.3)))


def screw(r=5, c=BRASS):
    return stamp(
        circ(0.8, 1.4, r, '#071a24', opacity=0.5)
        + circ(0, 0, r, ball(c))
        + line([(-r * 0.6, r * 0.4), (r * 0.6, -r * 0.4)], tone(c, -0.75), r * 0.3, False)
    )


def even(c):
    """Metal that may be turned: its light lies in rings."""
    return rad(
        (0, tone(c, 0.3)),
        (0.3, tone(c, -0.1)),
        (0.55, tone(c, 0.25)),
        (0.8, c),
        (0.93, tone(c, 0.32)),
        (1, tone(c, -0.3)),
    )


def cog(r, teeth=12, c=BRASS, spokes=5, what=''):
    """A toothed wheel; it may turn."""
    s = g(gear(0, 0, r, teeth, '#04121a', spokes=spokes), opacity=0.45, filter=blur(3)) + gear(
        0, 0, r, teeth, even(c), spokes=spokes, stroke=tone(c, -0.5), stroke_width=1
    )
    s += circ(0, 0, r * 0.25, even(tone(c, 0.1)), stroke=tone(c, -0.55), stroke_width=1.2)
    return s + (sign(what, tone(c, -0.7), r * 0.36) if what else circ(0, 0, r * 0.09, tone(c, -0.7)))


def dial(r, c=BRASS, ridges=28):
    """A knob with a ridged edge and a mark that points up; it may turn."""
    at = lambda i, q: (r * q * math.cos(i / ridges / 2 * math.tau), r * q * math.sin(i / ridges / 2 * math.tau))
    s = circ(0, 0, r * 1.12, rad((0, '#04121a', 0.6), (0.84, '#04121a', 0.6), (1, '#04121a', 0)))
    s += poly([at(i, 1 if i % 2 else 0.95) for i in range(2 * ridges)], even(tone(c, -0.12))) + threads_round(
        r, ridges, tone(c, -0.6)
    )
    s += (
        circ(0, 0, r * 0.8, tone(c, -0.55))
        + circ(0, 0, r * 0.77, even(c))
        + circ(0, 0, r * 0.3, 'none', stroke=tone(c, -0.3), stroke_width=1, opacity=0.6)
    )
    return (
        s
        + line([(0, -r * 0.66), (0, -r * 0.34)], tone(c, -0.8), r * 0.12, False)
        + line([(0, -r * 0.64), (0, -r * 0.36)], LAMP, r * 0.05, False)
    )


def threads_round(r, count, colour):
    d = ''.join(
        'M' + pts([(q * r * math.cos(t), q * r * math.sin(t)) for q in (0.83, 0.95)])
        for t in [i / count * math.tau for i in range(count)]
    )
    return path(d, stroke=colour, stroke_width=1.4, opacity=0.7)


def scale(r, marks, c=PAPER, ink=UMBER):
    """The face behind a dial or a needle: signs or numbers all round, the first on top."""
    s = (
        shade_round(r, 0.5)
        + circ(0, 0, r, metal())
        + circ(0, 0, r * 0.93, tone(BRASS, -0.6))
        + circ(0, 0, r * 0.915, rad((0, tone(c, 0.35)), (0.7, c), (1, tone(c, -0.22)), c=(0.4, 0.35), r=0.8))
    )
    for i, what in enumerate(marks):
        q = i / len(marks) * math.tau
        s += move(sign(what, ink, min(r * 0.24, 2.4 * r / len(marks))), r * 0.74 * math.sin(q), -r * 0.74 * math.cos(q))
    return s


def needle(l, c=RUST):
    """A hand that turns about 0, 0 and points up."""
    return (
        path(
            f'M-3.500 {l * .2:.1f}L-5 0L0 {-l:.1f}L5 0L3.500 {l * .2:.1f}Z',
            lin(tone(c, 0.2), tone(c, -0.1), a=0),
            stroke=tone(c, -0.5),
            stroke_width=0.8,
        )
        + circ(0, 0, 8, even(BRASS))
        + circ(0, 0, 2, INK)
    )


def lamp(r, lit=False, c=AMBER):
    """A bulb in its ring, dark or lit; leave r * 1.6 of air round a lit one."""
    s = (halo(r * 2.5, c) if lit else '') + shade_round(r, 0.5) + circ(0, 0, r, metal()) + circ(0, 0, r * 0.8, INK)
    if lit:
        s += circ(
            0,
            0,
            r * 0.74,
            rad((0, '#fffdf0'), (0.35, tone(c, 0.75)), (0.8, c), (1, tone(c, -0.2)), c=(0.46, 0.44), r=0.62),
        )
    else:
        k = mix(c, NIGHT, 0.74)
        s += circ(0, 0, r * 0.74, rad((0, tone(k, 0.24)), (0.6, k), (1, tone(k, -0.5)), c=(0.4, 0.34), r=0.8))
        s += path(
            f'M{-r * .2:.1f} {r * .34:.1f}V0L{-r * .08:.1f} {-r * .16:.1f}L0 0L{r * .08:.1f} {-r * .16:.1f}L{r * .2:.1f} 0V{r * .34:.1f}',
            stroke=tone(k, 0.4),
            stroke_width=1.2,
            opacity=0.7,
        )
    return s + gloss(r * 0.74, 0.7 if lit else 0.4)


def bulb(r, lit=False, c=AMBER):
    """A bulb hanging from its cap, which nobody takes for a keyhole; leave r * 1.6 of air round a lit one."""
    glass = f'M{-r * .42:.1f} {-r * .8:.1f}C{-r * .42:.1f} {-r * .3:.1f} {-r:.1f} {-r * .3:.1f} {-r:.1f} {r * .3:.1f}'
    glass += f'A{r:.1f} {r:.1f} 0 0 0 {r:.1f} {r * .3:.1f}C{r:.1f} {-r * .3:.1f} {r * .42:.1f} {-r * .3:.1f} {r * .42:.1f} {-r * .8:.1f}Z'
    wire = f'M{-r * .2:.1f} {-r * .7:.1f}L{-r * .45:.1f} {r * .3:.1f}L{-r * .15:.1f} {r * .05:.1f}L{r * .15:.1f} {r * .3:.1f}'
    wire += f'L{r * .45:.1f} {r * .05:.1f}L{r * .2:.1f} {-r * .7:.1f}'
    s = (halo(r * 2.5, c) if lit else '') + shade_round(r, 0.45)
    if lit:
        s += path(glass, rad((0, '#fffdf0'), (0.4, tone(c, 0.75)), (0.85, c), (1, tone(c, -0.2)), c=(0.5, 0.6), r=0.6))
    else:
        s += path(glass, rad((0, '#8fa3a0'), (0.7, '#5f7774'), (1, '#41595a'), c=(0.4, 0.5), r=0.7))
        s += path(wire, stroke='#e8d9b0', stroke_width=max(0.9, r * 0.09), stroke_linejoin='round', opacity=0.8)
    s += path(glass, stroke='#fff3d6' if lit else '#d5e2da', stroke_width=max(0.8, r * 0.08), opacity=0.8)
    s += rect(-r * 0.5, -r * 1.4, r, r * 0.68, metal(a=0), r * 0.12)
    s += path(f'M{-r * .5:.1f} {-r * 1.16:.1f}H{r * .5:.1f}M{-r * .5:.1f} {-r * .94:.1f}H{r * .5:.1f}', stroke=INK, stroke_width=0.8, opacity=0.6)
    return s + g(gloss(r * 0.8, 0.8 if lit else 0.6), transform=f'translate(0 {r * .3:.1f})')


# ---------- where something may go, and what is chosen
def _outline(w, h, r, **a):
    return rect(-w / 2, -h / 2, w, h, 'none', r, **a) if h else circ(0, 0, w, 'none', **a)


def chosen(w, h=None, r=12, c=AMBER):
    """The ring of what is chosen: round with the radius w, or round a rectangle w x h. Leave 14 units of air."""
    return _outline(w, h, r, stroke=c, stroke_width=10, filter=blur(5)) + _outline(
        w, h, r, stroke=tone(c, 0.6), stroke_width=3.5
    )


def may_go(w, h=None, r=12, c=LAMP):
    """An open place that waits: a soft light and a dashed edge."""
    light = rad((0, c, 0.42), (0.7, c, 0.16), (1, c, 0.04))
    inside = rect(-w / 2, -h / 2, w, h, light, r) if h else circ(0, 0, w, light)
    return (
        inside
        + _outline(w, h, r, stroke=UMBER, stroke_width=4.5, opacity=0.35)
        + _outline(w, h, r, stroke=c, stroke_width=2.6, stroke_dasharray='9 7', stroke_linecap='round')
    )


def hollow(w, h=None, r=8, c=UMBER):
    """A place cut into the board, round or rectangular; its lower right edge is lit."""
    fill = lin(tone(c, -0.45), tone(c, 0.12), a=55)
    light = lin((0, '#04121a', 0.75), (0.45, '#04121a', 0.2), (0.6, '#ffe0a4', 0.15), (1, '#ffe0a4', 0.75), a=55)
    return (rect(-w / 2, -h / 2, w, h, fill, r) if h else circ(0, 0, w, fill)) + _outline(
        w, h, r, stroke=light, stroke_width=2.2
    )


# ---------- wires and pipes
def wire(points, c=RUST, r=4, lit=False, soft=True):
    """A covered wire; `lit` when a current runs in it."""
    s = g(line([(x + 2, y + 4) for x, y in points], '#04121a', r * 2, soft), opacity=0.35)
    s += line(points, tone(c, 0.2), r * 4.5, soft, opacity=0.35, filter=blur(r)) if lit else ''
    s += line(points, tone(c, -0.6), r * 2 + 1.4, soft) + line(points, tone(c, 0.35) if lit else c, r * 2 - 0.4, soft)
    return s + line(
        [(x - r * 0.3, y - r * 0.35) for x, y in points],
        '#fffbe6' if lit else tone(c, 0.5),
        r * 0.55,
        soft,
        opacity=0.75,
    )


def pipe(points, r=12, c=BRASS, water=None):
    """A pipe with sharp bends and a collar at each end; with `water` it is open on top."""
    s = line([(x + 3, y + 6) for x, y in points], '#04121a', r * 2, False, opacity=0.35, stroke_linecap='butt')
    for width, t in ((2, -0.6), (1.8, -0.25), (1.35, 0), (0.8, 0.28), (0.3, 0.6)):
        shift = (2 - width) * r * 0.22
        s += line([(x - shift, y - shift) for x, y in points], tone(c, t), r * width, False, stroke_linecap='butt')
    if water:
        s += (
            line(points, tone(water, -0.5), r * 1.3, False, stroke_linecap='butt')
            + line(points, water, r, False, stroke_linecap='butt')
            + line(points, FOAM, 1.6, False, stroke_dasharray='14 18', opacity=0.7)
        )
    for (x, y), (u, v) in ((points[0], points[1]), (points[-1], points[-2])):
        upright = abs(v - y) > abs(u - x)
        w, h = (r * 2.5, r * 0.8) if upright else (r * 0.8, r * 2.5)
        s += rect(
            x - w / 2,
            y - h / 2,
            w,
            h,
            lin(tone(c, 0.5), c, tone(c, -0.5), a=0 if upright else 90),
            2.5,
            stroke=tone(c, -0.65),
            stroke_width=0.8,
        )
    return s


def socket(r=16, c=RUST, lit=False):
    """Where a wire is plugged in."""
    return (
        (halo(r * 2, c, 0.6) if lit else '')
        + shade_round(r, 0.4)
        + circ(0, 0, r, metal())
        + circ(0, 0, r * 0.74, tone(c, 0.3) if lit else c)
        + circ(0, 0, r * 0.5, lin(INK, NIGHT, a=60))
    )


def plug(r=13, c=RUST):
    """The end of a wire, seen from above as it sits in a socket."""
    return shade_round(r, 0.45) + circ(0, 0, r, ball(c)) + circ(0, 0, r * 0.5, ball(tone(BRASS, -0.1)))
