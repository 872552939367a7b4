"""How things hide: in the colours of their neighbours, lit from the side, with their shadow on what is behind them.

    lurking('fish', 100, 30, WALNUT, 0.6)         one to be found, or one of those around it; 0, 0 is its middle
    company([('fish', 120, 80, 100, 30, WALNUT, 0.6), …])      many that are only looked at, where x, y says

A thing is best hidden by what looks like it: about two others for each, and something that stands before a part of it.
"""
from things import *


def coloured(body, c, like):
    """The drawing in shades of one colour, as far as `like` says."""

    def shade(m):
        red, green, blue = rgb(m[0])
        bright = (0.3 * red + 0.59 * green + 0.11 * blue) / 255
        return mix(m[0], tone(c, max(-0.8, min(0.8, (bright - 0.5) * 1.5))), like)

    return re.sub(r'#[0-9a-fA-F]{6}\b', shade, body)


def lit(body, size, far=0.05, shadow=0.5, side=0.42):
    """Anything drawn round 0, 0: its left is lit, its right in the shade, and its shadow falls on what is behind it."""
    white = filt(f'<feColorMatrix values="{as_colour("#ffffff", "0 0 0 1 0")}"/>')
    shape = f'url(#{define(f"""<mask id="ID" maskUnits="userSpaceOnUse" x="{-size}" y="{-size}" width="{size * 2}" height="{size * 2}">{g(body, filter=white)}</mask>""")})'
    half = size * 0.5
    light = lin((0, '#ffe0a0', side * 0.8), (0.42, '#ffe0a0', 0), (0.5, '#08202c', 0), (1, '#08202c', side * 1.3), at=(-half, -half * 0.7, half, half * 0.7))
    dark = filt(f'<feGaussianBlur stdDeviation="{size * 0.025:.2f}"/><feColorMatrix values="{as_colour("#04121a", f"0 0 0 {shadow} 0")}"/>')
    behind = g(body, filter=dark, transform=f'translate({size * far:.1f} {size * far * 1.1:.1f})')
    return behind + body + g(rect(-size, -size, size * 2, size * 2, light), mask=shape)


def lurking(what, size, turn=0, c=None, like=0.5, flip=False, flat_=1.0, stands=False, **light):
    """`flat_` below 1 lets it lie on the floor; `stands` puts it on the ground at 0, size / 2."""
    k = size / 32
    body = flat(what)
    if c:
        body = coloured(body, c, like)
    body = g(body, transform=f'scale(1 {flat_}) rotate({turn}) scale({-k if flip else k:.3f} {k:.3f}) translate(-16 -16)')
    return (cast(size * 0.05, size * 0.45, size * 0.44, size * 0.08) if stands else '') + lit(body, size, **light)


def company(things):
    """Each is (what, x, y, size, turn, colour, like), from `turn` on as far as needed; the lower ones stand in front."""
    return ''.join(move(lurking(what, *more), x, y) for what, x, y, *more in things)


def dust_sheet(w, h, c=PAPER, folds=5):
    """A cloth thrown over something, to be pulled away; round its middle."""
    a, b = w / 2, h / 2
    hem = ''.join(f'Q{a - (i + 0.5) * w / folds:.0f} {b + (9 if i % 2 else -5)} {a - (i + 1) * w / folds:.0f} {b}' for i in range(folds))
    d = f'M{-a} {b}Q{-a * 1.02} {-b * 0.3} {-a * 0.62} {-b * 0.76}Q{-a * 0.3} {-b * 1.1} {a * 0.1} {-b * 0.9}Q{a * 0.6} {-b * 0.98} {a * 0.8} {-b * 0.4}Q{a} {b * 0.1} {a} {b}{hem}Z'
    inside = ''.join(path(f'M{x * a:.0f} {-b}Q{x * a * 1.1:.0f} 0 {x * a * 1.35:.0f} {b * 1.1}', stroke=tone(c, -0.35), stroke_width=w * 0.045, opacity=0.5) for x in (-0.5, -0.1, 0.26, 0.6))
    inside += ''.join(path(f'M{x * a:.0f} {-b}Q{x * a * 1.1:.0f} 0 {x * a * 1.35:.0f} {b * 1.1}', stroke=tone(c, 0.4), stroke_width=w * 0.02, opacity=0.5) for x in (-0.62, -0.2, 0.16, 0.5))
    body = path(d, lin(tone(c, 0.22), c, tone(c, -0.4), a=40))
    return lit(body + clip(g(inside, filter=blur(w * 0.012)), d), max(w, h), 0.04, side=0.2)
