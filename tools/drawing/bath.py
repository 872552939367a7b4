"""What the tile bath is made of: glazed tiles, copper, drops of glass, tubs and those who sit in them."""
from corners import *

COPPER = mix(RUST, BRASS, 0.5)
GLAZE = mix(MIST, FOAM, 0.5)
BLUE = mix(HARBOUR, TIDE, 0.4)

# ---------- glass
GLASSES = {  # within 30 of the middle
    'drop': 'M0 -32C6 -18 25 -6 25 9A25 24 0 0 1 -25 9C-25 -6 -6 -18 0 -32Z',
    'round': 'M0 -28A28 28 0 1 1 0 28A28 28 0 1 1 0 -28Z',
    'cushion': 'M-26 -18Q-26 -26 -18 -26Q0 -30 18 -26Q26 -26 26 -18Q30 0 26 18Q26 26 18 26Q0 30 -18 26Q-26 26 -26 18Q-30 0 -26 -18Z',
    'crystal': 'M0 -31L26 -15V15L0 31L-26 15V-15Z',
    'lozenge': 'M0 -32Q4 -32 8 -26L27 -4Q30 0 27 4L8 26Q0 36 -8 26L-27 4Q-30 0 -27 -4L-8 -26Q-4 -32 0 -32Z',
    'leaf': 'M-24 24Q-34 -26 24 -26Q32 26 -24 24Z',
}


def glass(shape, c, what='', size=60):
    """A piece of glass with a sign in it. It is thick, so the light gathers on the side away from the lamp."""
    d = GLASSES[shape]
    s = path(d, '#04121a', opacity=0.45, transform='translate(2 5)', filter=blur(3))
    s += path(d, rad((0, tone(c, 0.3)), (0.5, c), (1, tone(c, -0.45)), c=(0.42, 0.36), r=0.72))
    s += path(d, rad((0, tone(c, 0.85), 0.75), (1, tone(c, 0.6), 0), c=(0.66, 0.74), r=0.42))
    if what:
        s += move(sign(what, tone(c, -0.6), 30), 1, 3) + move(sign(what, '#fff8e4', 30), 0, 2)
    s += path(d, 'none', stroke=lin((0, '#fffdf0', 0.9), (0.45, '#fffdf0', 0.1), (1, '#04121a', 0.5), a=55), stroke_width=2)
    s += path('M-17 -8Q-15 -17 -6 -20', stroke='#fffdf4', stroke_width=4.5, stroke_linecap='round', opacity=0.85) + circ(1, -21, 2.4, '#fffdf4', opacity=0.8)
    return move(s, 0, 0, size / 60)


def splash(c, r=38):
    """Droplets flying off."""
    return ''.join(move(circ(0, -r, 3.4 + i % 3, tone(c, 0.5), 5 + i % 3 * 1.4), 0, 0, 1, i * 40 + 9) for i in range(9)) + circ(0, 0, r * 0.74, 'none', stroke='#fffdf0', stroke_width=2.4, opacity=0.6)


def tube_of_glass(w, h, what, c, full=False):
    """To be filled from below. `full` is only what is in it."""
    d = f'M{-w / 2} {-h / 2}V{h / 2 - w / 2}A{w / 2} {w / 2} 0 0 0 {w / 2} {h / 2 - w / 2}V{-h / 2}Z'
    if full:
        s = clip(rect(-w / 2, -h / 2, w, h, lin(tone(c, 0.1), tone(c, 0.3), tone(c, -0.35), a=0)) + ''.join(circ(R.uniform(-w / 2, w / 2), R.uniform(-h / 2, h / 2), R.uniform(2, 5), tone(c, 0.7), opacity=0.5) for _ in range(int(h / 9))), d)
        return s + rect(-w * 0.3, -h / 2 + 6, w * 0.12, h - w, '#fffdf0', 3, opacity=0.4)
    s = path(d, '#04121a', opacity=0.4, transform='translate(4 6)', filter=blur(4)) + path(d, lin(tone(HARBOUR, 0.05), NIGHT, tone(HARBOUR, -0.4), a=0))
    s += threads([[(w * 0.2, -h / 2 + i * h / 9), (w / 2 - 2, -h / 2 + i * h / 9)] for i in range(1, 9)], FOAM, 1.4, opacity=0.7)
    s += path(d, 'none', stroke=lin((0, '#fffdf0', 0.9), (0.5, FOAM, 0.35), (1, FOAM, 0.7), a=20), stroke_width=3)
    s += rect(-w / 2 - 6, -h / 2 - 7, w + 12, 13, tube(COPPER), 4)
    return s + move(disc(w * 0.5, c, what), 0, h / 2 + w * 0.3)


def cork(w):
    """What closes a tube of glass that is full."""
    c, r = mix(HONEY, UMBER, 0.25), w / 2
    s = path(f'M{-r + 5} 20L{-r} -6Q{-r} -20 {-r + 9} -20H{r - 9}Q{r} -20 {r} -6L{r - 5} 20Z', lin(tone(c, 0.35), c, tone(c, -0.4), a=0))
    return s + ''.join(circ(R.uniform(-r + 8, r - 8), R.uniform(-14, 14), R.uniform(1, 2.2), tone(c, -0.4), opacity=0.6) for _ in range(14)) + rect(-r + 8, -16, w - 16, 5, tone(c, 0.6), 3, opacity=0.5)


# ---------- walls and frames
def wall(w, h, size=44, c=GLAZE, painted_=0.0):
    """Glazed tiles side by side."""
    s = rect(-w / 2, -h / 2, w, h, tone(c, -0.5))
    for j in range(round(h / size)):
        for i in range(round(w / size)):
            k, x, y = vary(c, 0.08), -w / 2 + i * size, -h / 2 + j * size
            s += rect(x + 1, y + 1, size - 2, size - 2, lin(tone(k, 0.3), k, tone(k, -0.18), a=50), 4)
            s += path(f'M{x + size * .14:.1f} {y + size * .4:.1f}Q{x + size * .14:.1f} {y + size * .14:.1f} {x + size * .4:.1f} {y + size * .13:.1f}', stroke='#fffdf4', stroke_width=2.2, stroke_linecap='round', opacity=0.5)
            if R.random() < painted_:
                s += move(mark(R.choice(SIGNS), BLUE, 3), x + size / 2, y + size / 2, size / 62)
    return s


def basin(w, h, c=GLAZE, field=None, size=36, rim=None):
    """A field of w by h, sunk into a frame of tiles with a copper edge."""
    n = 2 * size
    s = shade_flat(w + n + 12, h + n + 12, 14, 0.6, 10) + rect(-w / 2 - size - 6, -h / 2 - size - 6, w + n + 12, h + n + 12, tube(rim or COPPER), 12)
    s += move(wall(round((w + n) / size) * size, round((h + n) / size) * size, size, c, 0.16), 0, 0)
    s += rect(-w / 2 - 5, -h / 2 - 5, w + 10, h + 10, lin(tone(rim or COPPER, 0.4), rim or COPPER, tone(rim or COPPER, -0.4), a=50), 8)
    return s + rect(-w / 2, -h / 2, w, h, field or lin(tone(HARBOUR, -0.05), NIGHT, tone(NIGHT, -0.4), a=60), 5) + sunk(w, h, 5, 11)


def wells(cells, size, c=HARBOUR):
    """Where the pieces lie: middles of cells."""
    return ''.join(rect(x - size / 2 + 2, y - size / 2 + 2, size - 4, size - 4, lin(tone(c, -0.35), tone(c, 0.02), a=60), 9, opacity=0.6) for x, y in cells)


def pipe_run(points, r=9):
    return pipe(points, r, COPPER)


def tap(c=COPPER, hot=True):
    """It drips at 0, 0."""
    s = path('M-8 0V-22Q-8 -46 -34 -46H-62V-66H-30Q10 -66 10 -24V0Z', tube(c)) + rect(-13, -6, 28, 9, tube(tone(c, 0.1)), 3) + rect(-30, -84, 10, 22, tube(c))
    return s + move(disc(15, RUST if hot else TIDE, 'flame' if hot else 'star'), -25, -92)


# ---------- tubs and who sits in them
def tub(w=260, c=PAPER):
    """On two feet; its foot is at 0, 0 and its edge 102 higher, for a width of 260."""
    s = cast(0, 2, 130, 14, 0.6) + path('M-126 -92Q-118 -8 -84 -6H84Q118 -8 126 -92Z', lin(tone(c, 0.2), c, tone(mix(c, MIST, 0.5), -0.25), a=60)) + rect(-134, -102, 268, 15, lin('#fffdf0', tone(c, -0.2)), 8)
    return move(s + ''.join(circ(x, -2, 10, metal(COPPER), 6) for x in (-88, 88)), 0, 0, w / 260)


def foam_on(w, y=0, r=(9, 20), count=26):
    """A heap of bubbles along a line."""
    return ''.join(circ(R.uniform(-w / 2, w / 2), y - R.uniform(0, 18), R.uniform(*r), rad((0, '#ffffff', 0.95), (0.7, FOAM, 0.75), (1, MIST, 0.35))) for _ in range(count))


def steam(w=90, h=90, o=0.5):
    return ''.join(path(f'M{x} 0Q{x + 16} {-h * .3:.0f} {x} {-h * .55:.0f}Q{x - 14} {-h * .8:.0f} {x + 6} {-h}', stroke='#fffdf4', stroke_width=7, stroke_linecap='round', opacity=o, filter=blur(3)) for x in (-w * 0.35, 0, w * 0.35))


def duck(hat_='', eye=''):
    """Yellow, of rubber, from the side, about 80 wide."""
    s = cast(0, 34, 34, 6, 0.5) + path('M-38 8Q-46 -12 -30 -6Q-18 2 -4 -2Q-14 -34 10 -38Q34 -38 32 -14Q31 -4 24 2Q38 16 26 28Q6 40 -20 32Q-36 26 -38 8Z', rad((0, tone(LAMP, 0.3)), (0.5, AMBER), (1, tone(AMBER, -0.42)), c=(0.4, 0.25), r=0.85))
    s += path('M30 -20Q46 -24 48 -15Q42 -8 29 -10Z', lin(tone(RUST, 0.3), RUST)) + (eye or circ(16, -22, 4, INK) + circ(17.4, -23.6, 1.4, '#fff'))
    return s + path('M-20 10Q-4 2 12 10Q8 24 -8 22Q-18 20 -20 10Z', tone(AMBER, -0.16)) + hat_
