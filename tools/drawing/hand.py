"""The hand that draws our pictures: colours, light, shapes, and the SVG files made of them.

Functions return SVG text; a picture is the sum of such texts, painted in that order:

    from hand import *
    sea = rect(0, 0, 400, 300, lin(TIDE, NIGHT)) + glow(90, 60, 120)
    save('quay/postcard', 400, 300, sea)

Gradients, filters and clips are made where they are used; `save` writes those that a picture needs.
content/art/PALETTE.md tells which colours and which light; props.py has what recurs in our places.
"""
import base64
import math
import os
import pathlib
import random
import re
import subprocess

ART = pathlib.Path(__file__).resolve().parents[2] / 'content' / 'art'
OUT = pathlib.Path(os.environ.get('ART_OUT') or ART)  # the build keeps what a draw.py draws to itself

INK, NIGHT, HARBOUR, TIDE, MIST, FOAM = '#0b1820', '#12303d', '#1f4c58', '#3c7880', '#8fb0a8', '#dbe5d0'
SLATE, MOSS, LEAF = '#46575a', '#566b46', '#93a35a'
UMBER, WALNUT, HONEY, BRASS, AMBER, LAMP = '#2e1d17', '#6a4429', '#a8713d', '#cf9a48', '#f4b45c', '#ffe6ac'
RUST, PLUM, PAPER = '#b2532f', '#6d3f4f', '#efdcb4'

# All small unevenness. Seed it first (`R.seed(7)`), so that a picture comes out the same each time.
R = random.Random(7)


# ---------- colours
def rgb(colour):
    return [int(colour[i : i + 2], 16) for i in (1, 3, 5)]


def mix(a, b, t):
    return '#' + ''.join('%02x' % max(0, min(255, round(p + (q - p) * t))) for p, q in zip(rgb(a), rgb(b)))


def tone(colour, t):
    """t > 0: into the lamp light; t < 0: into the blue shadow."""
    return mix(colour, '#ffd490', t) if t > 0 else mix(colour, '#0a2029', -t)


def vary(colour, t=0.08):
    return tone(colour, R.uniform(-t, t))


# ---------- what shapes refer to: gradients, filters, clips, stamps
_definitions = {}  # markup -> its name; in order of making


def define(markup):
    """Names a definition, whose own id is written as ID."""
    return _definitions.setdefault(markup, f'd{len(_definitions)}')


def _stops(stops):
    """Colours, evenly spread, or (place, colour[, opacity])."""
    text = ''
    for i, stop in enumerate(stops):
        place, colour, *opacity = (i / (len(stops) - 1), stop) if isinstance(stop, str) else stop
        text += f'<stop offset="{place:.2f}" stop-color="{colour}"'
        text += f' stop-opacity="{opacity[0]}"/>' if opacity else '/>'
    return text


def lin(*stops, a=90, at=None):
    """A gradient in the direction a (90: down) over the shape, or between two points of the picture (at)."""
    if at:
        where = 'gradientUnits="userSpaceOnUse" x1="%s" y1="%s" x2="%s" y2="%s"' % tuple(num(v) for v in at)
    else:
        x, y = math.cos(math.radians(a)) / 2, math.sin(math.radians(a)) / 2
        where = f'x1="{.5 - x:.2f}" y1="{.5 - y:.2f}" x2="{.5 + x:.2f}" y2="{.5 + y:.2f}"'
    return f'url(#{define(f"""<linearGradient id="ID" {where}>{_stops(stops)}</linearGradient>""")})'


def rad(*stops, at=None, c=(0.5, 0.5), r=0.5):
    """A round gradient over the shape, or round a point of the picture: at = (x, y, radius)."""
    if at:
        where = 'gradientUnits="userSpaceOnUse" cx="%s" cy="%s" r="%s"' % tuple(num(v) for v in at)
    else:
        where = f'cx="{c[0]}" cy="{c[1]}" r="{r}"'
    return f'url(#{define(f"""<radialGradient id="ID" {where}>{_stops(stops)}</radialGradient>""")})'


def filt(steps, margin=0.2):
    size = f'x="{-margin:g}" y="{-margin:g}" width="{1 + 2 * margin:g}" height="{1 + 2 * margin:g}"'
    return f'url(#{define(f"""<filter id="ID" {size} color-interpolation-filters="sRGB">{steps}</filter>""")})'


def blur(s):
    return filt(f'<feGaussianBlur stdDeviation="{s}"/>', 0.6)


def as_colour(colour, alpha):
    """The values of a colour matrix that paints in one colour; alpha is the matrix's last row."""
    r, g_, b = [v / 255 for v in rgb(colour)]
    return f'0 0 0 0 {r:.2f} 0 0 0 0 {g_:.2f} 0 0 0 0 {b:.2f} {alpha}'


def edge(dx, dy, soft, colour, opacity, name):
    """What a shape shows of itself beyond its own copy, moved by dx, dy."""
    return (
        f'<feOffset in="SourceAlpha" dx="{dx:.2f}" dy="{dy:.2f}"/>'
        f'<feGaussianBlur stdDeviation="{soft:.2f}" result="moved"/>'
        '<feComposite in="SourceAlpha" in2="moved" operator="out"/>'
        f'<feColorMatrix values="{as_colour(colour, f"0 0 0 {opacity} 0")}" result="{name}"/>'
    )


def merge(*layers):
    return '<feMerge>' + ''.join(f'<feMergeNode in="{name}"/>' for name in layers) + '</feMerge>'


def rim(light=2.0, shade=7.0, la=0.75, sa=0.5, lc='#ffd48a', sc='#071a24', side=1):
    """The light that all things share: a warm edge at the upper left, cool shade at the lower right.

    A side of -1 is for what will be mirrored.
    """
    return filt(
        edge(light * side, light * 1.15, light * 0.35, lc, la, 'light')
        + edge(-shade * 0.8 * side, -shade, shade * 0.7, sc, sa, 'shade')
        + merge('SourceGraphic', 'shade', 'light')
    )


def grain(fx, fy, dark=0.5, light=0.25, seed=1, dc='#0a1418', lc='#ffe2b0'):
    """Texture on whatever is drawn: stretched for wood, even for stone, fine for paper."""
    return filt(
        f'<feTurbulence type="fractalNoise" baseFrequency="{fx} {fy}" numOctaves="3" seed="{seed}" result="noise"/>'
        f'<feColorMatrix in="noise" values="{as_colour(dc, f"{-dark * 6:.3f} 0 0 0 {dark * 2.9:.2f}")}"/>'
        '<feComposite in2="SourceAlpha" operator="in" result="dark"/>'
        f'<feColorMatrix in="noise" values="{as_colour(lc, f"0 {light * 6:.3f} 0 0 {-light * 3.2:.2f}")}"/>'
        '<feComposite in2="SourceAlpha" operator="in" result="light"/>' + merge('SourceGraphic', 'dark', 'light'),
        0,
    )


def rough(scale=3, f=0.04, seed=3):
    """Edges as if cut by hand."""
    return filt(
        f'<feTurbulence type="fractalNoise" baseFrequency="{f}" numOctaves="2" seed="{seed}"/>'
        f'<feDisplacementMap in="SourceGraphic" scale="{scale}" xChannelSelector="R" yChannelSelector="G"/>'
    )


def clip(body, outline):
    """Only what lies within the outline (path data)."""
    return g(body, clip_path=f'url(#{define(f"""<clipPath id="ID"><path d="{outline}"/></clipPath>""")})')


def stamp(body):
    """Drawn once, then put in many places with `put`."""
    return define(f'<g id="ID">{body}</g>')


def put(name, x, y, s=1.0, r=0, flip=False):
    turn = f' rotate({num(float(r))})' if r else ''
    return el(
        'use',
        href='#' + name,
        transform=f'translate({num(float(x))} {num(float(y))}){turn} scale({-s if flip else s:.2f} {s:.2f})',
    )


# ---------- elements; attributes are given as in SVG, with _ for -
def num(v):
    return f'{v:.1f}'.removesuffix('.0') if isinstance(v, float) else str(v)


def el(tag, body='', **attributes):
    text = ''.join(f' {k.replace("_", "-")}="{num(v)}"' for k, v in attributes.items() if v is not None)
    return f'<{tag}{text}>{body}</{tag}>' if body else f'<{tag}{text}/>'


def g(*body, **attributes):
    return el('g', ''.join(body), **attributes)


def move(body, x=0, y=0, s=1, r=0):
    """Put at x, y, then turned by r degrees and scaled by s."""
    turn, size = f' rotate({num(float(r))})' if r else '', f' scale({s})' if s != 1 else ''
    return g(body, transform=f'translate({num(float(x))} {num(float(y))}){turn}{size}')


def rect(x, y, w, h, fill, r=0, **a):
    return el('rect', x=float(x), y=float(y), width=float(w), height=float(h), rx=r or None, fill=fill, **a)


def circ(x, y, r, fill, ry=None, **a):
    if ry is None:
        return el('circle', cx=float(x), cy=float(y), r=float(r), fill=fill, **a)
    return el('ellipse', cx=float(x), cy=float(y), rx=float(r), ry=float(ry), fill=fill, **a)


def pts(points):
    return ' '.join(f'{num(float(x))} {num(float(y))}' for x, y in points)


def path(d, fill='none', **a):
    return el('path', d=d, fill=fill, **a)


def poly(points, fill, **a):
    return path(f'M{pts(points)}Z', fill, **a)


def smooth(points, closed=True, k=1 / 6):
    """A soft curve through the points, as path data."""
    count = len(points)

    def at(i):
        return points[i % count] if closed else points[max(0, min(count - 1, i))]

    d = 'M' + pts(points[:1])
    for i in range(count if closed else count - 1):
        a, b, c, e = at(i - 1), at(i), at(i + 1), at(i + 2)
        d += 'C' + pts(
            [
                (b[0] + (c[0] - a[0]) * k, b[1] + (c[1] - a[1]) * k),
                (c[0] - (e[0] - b[0]) * k, c[1] - (e[1] - b[1]) * k),
                c,
            ]
        )
    return d + ('Z' if closed else '')


def blob(points, fill, **a):
    return path(smooth(points), fill, **a)


def line(points, colour, width, soft=True, **a):
    return path(
        smooth(points, False) if soft else 'M' + pts(points),
        **{'stroke': colour, 'stroke_width': width, 'stroke_linejoin': 'round', 'stroke_linecap': 'round', **a},
    )


def threads(lines, colour, width=1, **a):
    """Many soft lines as one path, which keeps pictures small."""
    return path(
        ''.join(smooth(p, False) for p in lines), stroke=colour, stroke_width=width, stroke_linecap='round', **a
    )


def glow(x, y, r, colour=AMBER, o=0.6, ry=None, mode='screen'):
    fill = rad((0, colour, o), (0.25, colour, o * 0.55), (0.55, colour, o * 0.18), (1, colour, 0))
    return circ(x, y, r, fill, ry, style=f'mix-blend-mode:{mode}')


def cast(x, y, rx, ry=None, o=0.55, colour='#04121a'):
    """The soft shadow that puts a thing on the ground."""
    return circ(x, y, rx, rad((0, colour, o), (0.5, colour, o * 0.7), (1, colour, 0)), ry or rx * 0.22)


def quad(a, b, c, d):
    """Maps u (left to right) and v (top to bottom) onto four corners in perspective, clockwise from the upper left."""
    (x0, y0), (x1, y1), (x2, y2), (x3, y3) = a, b, c, d
    dx1, dx2, sx = x1 - x2, x3 - x2, x0 - x1 + x2 - x3
    dy1, dy2, sy = y1 - y2, y3 - y2, y0 - y1 + y2 - y3
    whole = dx1 * dy2 - dx2 * dy1
    p, q = (sx * dy2 - dx2 * sy) / whole, (dx1 * sy - sx * dy1) / whole

    def at(u, v):
        near = p * u + q * v + 1
        return (
            ((x1 - x0 + p * x1) * u + (x3 - x0 + q * x3) * v + x0) / near,
            ((y1 - y0 + p * y1) * u + (y3 - y0 + q * y3) * v + y0) / near,
        )

    return at


# ---------- pictures
def document(w, h, body, view=None):
    """The SVG text of a picture that shows `view` (x, y, width, height) of what is drawn."""
    markup = {name: text for text, name in _definitions.items()}
    refers = re.compile(r'(url\(#|href="#)(\w+)')
    used, found = set(), {m[1] for m in refers.findall(body)}
    while found:
        used |= found
        found = {m[1] for name in found if name in markup for m in refers.findall(markup[name])} - used
    # Numbered per picture, so that one picture's change leaves the others' text as it is.
    order = [name for name in markup if name in used]
    short = {name: f'd{i + 1}' for i, name in enumerate(order)}

    def renamed(text):
        return refers.sub(lambda m: m[1] + short.get(m[2], m[2]), text)

    definitions = '\n'.join(renamed(markup[name]).replace('id="ID"', f'id="{short[name]}"', 1) for name in order)
    frame = ' '.join(num(float(v)) for v in view or (0, 0, w, h))
    text = (
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{num(w)}" height="{num(h)}" viewBox="{frame}">\n'
        f'<defs>\n{definitions}\n</defs>\n{renamed(body)}\n</svg>\n'
    )
    return re.sub(r'(?<=>)(?=<(?:g|path|rect|circle|ellipse|use)\b)', '\n', text)


def save(key, w, h, body, view=None):
    """Writes the picture `art/KEY`: into content/art, or where the build collects what scripts draw."""
    file = OUT / f'{key}.svg'
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(document(w, h, body, view))


def thing(key, x, y, w, h, body):
    """A picture of its own, drawn in its scene's coordinates, and a line for it in LAYOUT.md."""
    save(key, w, h, body, (x, y, w, h))
    place(key, x + w / 2, y + h / 2, w, h)
    return body


def place(key, x, y, w, h, scene=(1366, 768)):
    """Notes in LAYOUT.md where the middle of a picture belongs: x, y as drawn, from the scene's upper left."""
    if OUT != ART:
        return
    folder, name = key.rsplit('/', 1)
    values = [num(float(v)) for v in (x - scene[0] / 2, scene[1] / 2 - y, w, h)]
    row = '| {} | {} | {} | {} x {} |'.format(name, *values)
    layout = ART / 'LAYOUT.md'
    head, *tables = layout.read_text().rstrip('\n').split('\n\n## ')
    rows = {table.split('\n', 1)[0]: table.split('\n')[3:] for table in tables}
    rows[folder] = sorted([r for r in rows.get(folder, []) if not r.startswith(f'| {name} |')] + [row])
    tables = [f'## {k}\n| picture | x | y | size |\n|---|---|---|---|\n' + '\n'.join(rows[k]) for k in sorted(rows)]
    layout.write_text('\n\n'.join([head, *tables]) + '\n')


def contact_sheet(keys, file, cell=200, columns=6):
    """Many pictures on one PNG, to judge them side by side."""
    body = ''
    for i, key in enumerate(keys):
        w, h = [
            float(v)
            for v in re.search(r'width="([\d.]+)" height="([\d.]+)"', (ART / f'{key}.svg').read_text()).groups()
        ]
        s = min((cell - 24) / w, (cell - 34) / h, 1.6)
        x, y = i % columns * cell + (cell - w * s) / 2, i // columns * cell + (cell - 14 - h * s) / 2
        png = subprocess.run(
            ['rsvg-convert', '--zoom', str(s), ART / f'{key}.svg'], capture_output=True, check=True
        ).stdout
        body += el(
            'image', x=x, y=y, width=w * s, height=h * s, href='data:image/png;base64,' + base64.b64encode(png).decode()
        )
        body += el(
            'text',
            key.rsplit('/', 1)[-1],
            x=i % columns * cell + cell / 2,
            y=i // columns * cell + cell - 5,
            text_anchor='middle',
            font_size=11,
            fill='#cde',
            font_family='sans-serif',
        )
    w, h = columns * cell, -(-len(keys) // columns) * cell
    subprocess.run(
        ['rsvg-convert', '--output', file],
        input=document(w, h, rect(0, 0, w, h, '#24404a') + body).encode(),
        check=True,
    )
