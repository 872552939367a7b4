"""How things hide: in the colours of their neighbours, lit from the side, with their shadow on what is behind them.

    lurking('fish', 100, 30, WALNUT, 0.6)         one to be found, or one of those around it; 0, 0 is its middle
    company([('fish', 120, 80, 100, 30, WALNUT, 0.6), …])      many that are only looked at, where x, y says

A thing is best hidden by what looks like it: about two others for each, and something that stands before a part of it.
"""
from second_looks import look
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
    body = look(what)
    if c:
        body = coloured(body, c, like)
    body = g(body, transform=f'scale(1 {flat_}) rotate({turn}) scale({-k if flip else k:.3f} {k:.3f}) translate(-16 -16)')
    return (cast(size * 0.05, size * 0.45, size * 0.44, size * 0.08) if stands else '') + lit(body, size, **light)


def company(things):
    """Each is (what, x, y, size, turn, colour, like), from `turn` on as far as needed; the lower ones stand in front."""
    return ''.join(move(lurking(what, *more), x, y) for what, x, y, *more in things)


def cloth(w, h, c=RUST):
    """Thrown over something that is as high as h, and its seam shows that it can be taken away."""
    s = path(f'M{-w * 0.46} {h * 0.5}Q{-w * 0.52} {-h * 0.2} {-w * 0.36} {-h * 0.4}Q{-w * 0.1} {-h * 0.56} {w * 0.14} {-h * 0.46}Q{w * 0.42} {-h * 0.44} {w * 0.46} {h * 0.02}L{w * 0.5} {h * 0.46}Q{w * 0.38} {h * 0.54} {w * 0.26} {h * 0.46}T{0} {h * 0.48}T{-w * 0.24} {h * 0.47}T{-w * 0.46} {h * 0.5}Z', lin(tone(c, 0.3), c, tone(c, -0.45), a=25))
    folds = [[(w * x, -h * 0.36), (w * (x * 1.2 - 0.02), h * 0.05), (w * (x * 1.3), h * 0.42)] for x in (-0.26, -0.08, 0.12, 0.3)]
    s += threads(folds, tone(c, -0.5), 3, opacity=0.5) + threads([[(x + 5, y) for x, y in fold] for fold in folds], tone(c, 0.45), 2, opacity=0.5)
    seam = [(-w * 0.44, h * 0.38), (-w * 0.2, h * 0.36), (0, h * 0.38), (w * 0.24, h * 0.36), (w * 0.48, h * 0.34)]
    return cast(4, h * 0.48, w * 0.54, h * 0.08) + s + line(seam, tone(LAMP, -0.1), 3, stroke_dasharray='7 6')


def dotted_ball(x, y, r, c=RUST):
    """Red with white dots, as mushrooms are."""
    s = circ(0, 0, r, rad((0, tone(c, 0.4)), (0.6, c), (1, tone(c, -0.45)), c=(0.36, 0.3))) + ''.join(circ(u * r, v * r, r * k, PAPER) for u, v, k in ((-0.4, -0.4, 0.2), (0.3, -0.5, 0.16), (0.05, 0.05, 0.22), (0.6, 0.1, 0.14), (-0.5, 0.35, 0.15), (0.25, 0.6, 0.15)))
    return move(cast(4, r * 0.92, r, r * 0.2) + s, x, y)
