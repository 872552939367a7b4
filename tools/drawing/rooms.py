"""Whole rooms: a shell, furniture, and lamps that wake them.

    def room(lit):
        return shell(PLUM, 'damask') + move(window(240, 300), 683, 240) + move(wall_lamp(lit), 400, 200)

    save_room('museum/study', room, [(400, 200, 420, 420)])

What hangs on a wall is drawn round its middle, what stands round the middle of its foot. `save_room` writes the room as it
is with its lamps out, `background`, and for each lamp a picture `light_1`, `light_2`… of what its light shows, soft at
its edges, to be faded in on top.
"""
from painted import *

W, H = 1366, 768
BACK = LEFT, TOP, RIGHT, FOOT = 186, 66, 1180, 486  # the far wall, if a room has no other


# ---------- the shell
def _pattern(name, c):
    """Wallpaper: a small motif that repeats."""
    k, o = tone(c, 0.3), 0.3
    motif, w, h = {
        'stripes': (rect(0, 0, 16, 40, k, opacity=0.16) + rect(19, 0, 1.6, 40, k, opacity=o), 36, 40),
        'damask': (
            path(
                'M24 4C34 18 40 24 24 40C8 24 14 18 24 4ZM24 40V52M24 48Q10 46 6 34Q18 36 24 48Q38 46 42 34Q30 36 24 48',
                stroke=k,
                stroke_width=1.6,
                opacity=o,
            ),
            48,
            58,
        ),
        'stars': (move(sign('star', k, 13), 16, 16) + circ(40, 40, 1.8, k), 48, 48),
        'waves': (path('M0 14Q10 2 20 14T40 14M0 30Q10 18 20 30T40 30', stroke=k, stroke_width=1.6, opacity=o), 40, 32),
        'diamonds': (
            path('M0 22L16 0L32 22L16 44Z', stroke=k, stroke_width=1.3, opacity=o) + circ(16, 22, 2, k, opacity=o),
            32,
            44,
        ),
        'leaves': (move(sign('leaf', k, 18), 14, 16) + move(sign('leaf', k, 18), 40, 42, 1, 90), 54, 56),
        'tiles': (
            rect(1, 1, 32, 32, lin(tone(c, 0.45), tone(c, 0.1), a=50), 3)
            + path('M5 12Q5 5 12 5', stroke='#fffdf0', stroke_width=2),
            34,
            34,
        ),
    }[name]
    return f'url(#{define(f"""<pattern id="ID" width="{w}" height="{h}" patternUnits="userSpaceOnUse"><g opacity=".6">{motif}</g></pattern>""")})'


def shell(wall=HARBOUR, pattern='damask', panel=WALNUT, floor_='boards', ground_=HONEY, roof='beams', back=BACK):
    """Walls, floor and ceiling. `pattern` is a wallpaper, 'tiles', 'planks' or 'stone'; `panel=None` leaves the wainscot
    out; `roof` is 'beams', 'plain' or 'glass'. `back` is the far wall: left, top, right, foot. A low one makes a cellar,
    one that lies to the side lets us look along the other."""
    left, top, right, foot = back
    wide, high = right - left, foot - top
    s = rect(0, 0, W, H, tone(wall, -0.5))
    if pattern == 'planks':
        s += boards(left, top, wide, high, round(wide / 55), wall, wear=0.6)
    elif pattern == 'stone':
        s += stones(left, top, wide, high, 46, wall)
    else:
        s += rect(left, top, wide, high, lin(tone(wall, 0.12), wall, tone(wall, -0.15))) + rect(
            left, top, wide, high, _pattern(pattern, wall)
        )
    s += _side(left, top, foot, -1, wall, pattern, panel) + _side(right, top, foot, 1, wall, pattern, panel)
    if panel:
        s += rect(left, foot - 112, wide, 112, tone(panel, -0.2))
        count = round(wide / 83)
        for i in range(count):
            s += panelled(left + i * wide / count + 2, foot - 104, wide / count - 4, 92, vary(panel, 0.05), 7)
        s += rect(left, foot - 117, wide, 9, lin(tone(panel, 0.45), panel, tone(panel, -0.4))) + rect(
            left, foot - 12, wide, 12, lin(tone(panel, 0.2), tone(panel, -0.4))
        )
    s += _ceiling(back, panel or WALNUT, roof)
    near = (H + 30 - foot) * 1.2
    q = quad((left, foot), (right, foot), (right + near, H + 30), (left - near, H + 30))
    return (
        s
        + FLOORS[floor_](q, ground_)
        + poly([q(0, 0), q(1, 0), q(1, 0.12), q(0, 0.12)], lin((0, '#04121a', 0.5), (1, '#04121a', 0)))
    )


def _side(x, top, foot, way, wall, pattern, panel):
    """A wall that runs towards us, to the left (-1) or right (1)."""
    far = max(40, (x if way < 0 else W - x) + 60)
    q = quad((x, top), (x + way * far, top - far * 0.46), (x + way * far, foot + far * 0.84), (x, foot))
    k = tone(wall, -0.16 if way < 0 else 0.06)
    s = poly([q(0, 0), q(1, 0), q(1, 1), q(0, 1)], tone(wall, -0.62) if pattern == 'stone' else k)
    if pattern == 'stone':
        for j in range(9):
            cuts = [0, *((i + R.uniform(0.3, 0.7)) / 4 for i in range(4)), 1]
            for a, b in zip(cuts, cuts[1:]):
                p = [
                    q(a + 0.012, j / 9 + 0.008),
                    q(b - 0.012, j / 9 + 0.008),
                    q(b - 0.012, (j + 1) / 9 - 0.008),
                    q(a + 0.012, (j + 1) / 9 - 0.008),
                ]
                s += path(smooth(p, k=0.05), vary(k, 0.12))
    elif pattern == 'planks':
        s += threads([[q(i / 6, 0), q(i / 6, 1)] for i in range(1, 6)], tone(wall, -0.7), 2.4)
    elif pattern == 'tiles':
        s += threads(
            [[q(i / 7, 0), q(i / 7, 1)] for i in range(1, 7)] + [[q(0, j / 12), q(1, j / 12)] for j in range(1, 12)],
            tone(wall, -0.4),
            1.4,
            opacity=0.7,
        )
    if panel:
        v = 1 - 112 / (foot - top)
        s += poly([q(0, v), q(1, v), q(1, 1), q(0, 1)], tone(panel, -0.15)) + line(
            [q(0, v), q(1, v)], tone(panel, 0.3), 5, False, opacity=0.8
        )
        for a, b in ((0.04, 0.3), (0.36, 0.62), (0.68, 0.97)):
            s += poly(
                [q(a, v + 0.04), q(b, v + 0.04), q(b, 0.96), q(a, 0.96)],
                tone(panel, -0.32),
                stroke=tone(panel, -0.62),
                stroke_width=2.4,
            )
    shade = lin((0, '#04121a', 0.12), (1, '#04121a', 0.72), a=180 if way < 0 else 0)
    return s + poly([q(0, 0), q(1, 0), q(1, 1), q(0, 1)], shade)


def _ceiling(back, wood_, roof):
    left, top, right, _ = back
    over = top * 1.9
    q = quad((left - over * 1.6, top - over), (right + over * 1.6, top - over), (right, top), (left, top))
    edges = [q(0, 0), q(1, 0), q(1, 1), q(0, 1)]
    if roof == 'glass':
        s = poly(edges, lin(NIGHT, HARBOUR, mix(TIDE, AMBER, 0.3)))
        stars = [q(R.uniform(0.05, 0.95), R.uniform(0.3, 0.9)) for _ in range(40)]
        s += ''.join(circ(x, y, R.uniform(0.6, 1.7), FOAM, opacity=0.8) for x, y in stars)
        s += threads(
            [[q(i / 12, 0), q(i / 12, 1)] for i in range(13)] + [[q(0, 0.72), q(1, 0.72)]], mix(SLATE, NIGHT, 0.4), 5
        )
    else:
        s = poly(edges, lin(tone(wood_, -0.72), tone(wood_, -0.5)))
        for i in range(7 if roof == 'beams' else 0):
            a, b = (i + 0.4) / 7, (i + 0.6) / 7
            s += poly([q(a, 0), q(b, 0), q(b, 1), q(a, 1)], lin(tone(wood_, -0.2), tone(wood_, -0.5), a=0))
    return s + rect(left - 4, top - 5, right - left + 8, 14, lin(tone(wood_, 0.4), wood_, tone(wood_, -0.5)), 2)


def _boards(q, c):
    return floor(q, 18, c)


def _chequer(q, c, other=None, n=12, rows=7):
    """Two kinds of stone in turn, each a little different."""
    other, s = other or mix(c, NIGHT, 0.62), ''
    depth = [j / rows for j in range(rows + 1)]
    for j in range(rows):
        for i in range(n):
            k = vary(c if (i + j) % 2 else other, 0.06)
            s += poly(
                [q(i / n, depth[j]), q((i + 1) / n, depth[j]), q((i + 1) / n, depth[j + 1]), q(i / n, depth[j + 1])],
                k,
                stroke=tone(other, -0.5),
                stroke_width=0.8,
            )
    return s


def _flags(q, c):
    s = poly([q(0, 0), q(1, 0), q(1, 1), q(0, 1)], tone(c, -0.6))
    for j in range(7):
        at = sorted([0, 1] + [(i + R.uniform(0.2, 0.8)) / 9 for i in range(9)])
        for a, b in zip(at, at[1:]):
            k = vary(c, 0.1)
            s += poly(
                [
                    q(a + 0.002, j / 7 + 0.006),
                    q(b - 0.002, j / 7 + 0.006),
                    q(b - 0.002, (j + 1) / 7 - 0.006),
                    q(a + 0.002, (j + 1) / 7 - 0.006),
                ],
                k,
            )
            s += line([q(a + 0.003, j / 7 + 0.01), q(b - 0.003, j / 7 + 0.01)], tone(k, 0.5), 1, False, opacity=0.5)
    return s


FLOORS = {'boards': _boards, 'chequer': _chequer, 'flags': _flags}


# ---------- on the wall
def window(w, h, arched=True, frame=WALNUT, curtain=None, columns=4, rows=4):
    """A window on the evening harbour."""
    r = w / 2 if arched else 0
    outline = (
        f'M{-w / 2} {h / 2}V{-h / 2 + r}'
        + (f'A{r} {r} 0 0 1 {w / 2} {-h / 2 + r}' if arched else f'H{w / 2}')
        + f'V{h / 2}Z'
    )
    s = (
        path(outline, stroke=tone(frame, -0.6), stroke_width=26, stroke_linejoin='miter')
        + path(outline, stroke=lin(tone(frame, 0.35), frame, tone(frame, -0.3), a=40), stroke_width=21)
        + path(outline, stroke=tone(frame, 0.5), stroke_width=1.4, opacity=0.5)
    )
    glass = move(harbour(w, h), -w / 2, -h / 2)
    across = ''.join(
        rect(-w / 2 + i * w / columns - 2.5, -h / 2, 5, h, lin(tone(frame, 0.1), tone(frame, -0.5), a=0))
        for i in range(1, columns)
    )
    down = ''.join(
        rect(
            -w / 2,
            -h / 2 + (r if arched else 0) + i * (h - r) / rows - 2.5,
            w,
            5,
            lin(tone(frame, 0.3), tone(frame, -0.45)),
        )
        for i in range(0 if arched else 1, rows)
    )
    shine = poly(
        [(-w * 0.5, h * 0.1), (-w * 0.1, -h * 0.5), (w * 0.08, -h * 0.5), (-w * 0.5, h * 0.36)], '#fff6da', opacity=0.1
    )
    s += clip(glass + shine + across + down, outline) + path(outline, stroke=tone(frame, -0.65), stroke_width=3)
    s += rect(-w / 2 - 22, h / 2 + 6, w + 44, 13, lin(tone(frame, 0.5), frame, tone(frame, -0.4)), 2)
    if curtain:
        s += (
            move(drape(w * 0.3, h + 74, curtain), -w / 2 - 8, -h / 2 - 26)
            + g(drape(w * 0.3, h + 74, curtain), transform=f'translate({w / 2 + 8} {-h / 2 - 26}) scale(-1 1)')
            + rect(-w * 0.72, -h / 2 - 34, w * 1.44, 8, metal(), 4)
            + circ(-w * 0.72, -h / 2 - 30, 8, ball(BRASS))
            + circ(w * 0.72, -h / 2 - 30, 8, ball(BRASS))
        )
    return s


def drape(w, h, c=PLUM):
    """A curtain that hangs from 0, 0 and is tied back to the left."""
    folds = lin(*[tone(c, t) for t in (-0.3, 0.25, -0.1, -0.45, 0.2, -0.15, -0.5, 0.12, -0.4)], a=0)
    s = path(
        f'M{-w * .7:.1f} 0H{w * .5:.1f}Q{w * .44:.1f} {h * .4:.1f} {-w * .3:.1f} {h * .6:.1f}Q{-w * .12:.1f} {h * .8:.1f} {-w * .06:.1f} {h:.1f}H{-w * .74:.1f}Q{-w * .6:.1f} {h * .8:.1f} {-w * .56:.1f} {h * .6:.1f}Q{-w * .74:.1f} {h * .4:.1f} {-w * .7:.1f} 0Z',
        folds,
    )
    return s + path(
        f'M{-w * .6:.1f} {h * .58:.1f}Q{-w * .42:.1f} {h * .64:.1f} {-w * .26:.1f} {h * .585:.1f}',
        stroke=metal(),
        stroke_width=6,
        stroke_linecap='round',
    )


def door(w=112, h=236, c=RUST, handle=True, what='', glass=False):
    """A door in its frame; it stands at 0, 0."""
    s = (
        rect(-w / 2 - 14, -h - 14, w + 28, h + 14, lin(tone(c, -0.2), tone(c, -0.5), a=20), 3)
        + rect(-w / 2 - 12, -h - 12, w + 24, 4, tone(c, 0.4), opacity=0.6)
        + rect(-w / 2 - 2, -h - 2, w + 4, h + 2, INK)
    )
    s += rect(-w / 2, -h, w, h, lin(tone(c, 0.2), c, tone(c, -0.25), a=30))
    for y, high in ((0.06, 0.4), (0.52, 0.42)):
        s += panelled(-w / 2 + 9, -h + h * y, w / 2 - 12, h * high, c, 4) + panelled(
            3, -h + h * y, w / 2 - 12, h * high, c, 4
        )
    if glass:
        s += rect(
            -w / 2 + 14,
            -h * 0.93,
            w - 28,
            h * 0.4,
            rad((0, '#fff2c6'), (0.5, '#ffd180'), (1, '#c26f2f'), c=(0.45, 0.55), r=0.75),
            3,
            stroke=tone(c, -0.6),
            stroke_width=3,
        ) + rect(-2, -h * 0.93, 4, h * 0.4, c)
    if what:
        s += move(disc(17, tone(BRASS, -0.1), what), 0, -h * 0.72)
    return s + (rect(w / 2 - 18, -h * 0.52, 8, 30, metal(), 3) + knob(w / 2 - 14, -h * 0.47, 6) if handle else '')


def name_plate(text, w=0, c=BRASS):
    """A brass plate with engraved words."""
    w = w or width_of(text, 22) + 44
    s = (
        shade_flat(w, 38, 5, 0.5, 3)
        + rect(-w / 2, -19, w, 38, metal(c), 5)
        + rect(-w / 2 + 4, -15, w - 8, 30, 'none', 3, stroke=tone(c, -0.5), stroke_width=1.2)
    )
    return (
        s
        + write(text, 0.7, 1, 22, tone(c, 0.6))
        + write(text, 0, 0, 22, tone(c, -0.75))
        + put(screw(3, c), -w / 2 + 11, 0)
        + put(screw(3, c), w / 2 - 11, 0)
    )


# ---------- what stands on the floor
def curios(w, h, kinds='books jar shell globe cog gem clock box bust marble'):
    """A row of small things on a shelf; it stands on 0 and begins at 0."""
    s, x, kinds = '', 4.0, kinds.split()
    while x < w - 16:
        kind, t = R.choice(kinds), h * R.uniform(0.62, 0.86)
        c = vary(R.choice([RUST, TIDE, HONEY, PLUM, MOSS, BRASS, HARBOUR]), 0.12)
        if kind == 'books':
            wide = min(w - x - 4, R.uniform(26, 52))
            s += books(x, 0, wide, h * 0.82)
        elif kind == 'jar':
            wide = t * 0.5
            s += jar(x + wide / 2, 0, wide, t * 0.9, c)
        elif kind == 'box':
            wide = t * 0.8
            s += (
                rect(x, -t * 0.5, wide, t * 0.5, lin(tone(c, 0.2), tone(c, -0.3), a=40), 2)
                + rect(x, -t * 0.5, wide, t * 0.14, tone(c, 0.15), 2)
                + circ(x + wide / 2, -t * 0.3, 2.4, BRASS)
            )
        elif kind == 'bust':
            wide = t * 0.5
            s += move(peg(t, mix(PAPER, MIST, 0.5)), x + wide / 2, -t / 2)
        else:
            wide = t * 0.74
            r, foot = wide * 0.42, rect(x + wide * 0.3, -5, wide * 0.4, 5, tone(WALNUT, 0.1), 1)
            body = {
                'shell': lambda: circ(0, 0, r * 0.8, ball(mix(PAPER, RUST, 0.25)), r * 0.66),
                'marble': lambda: circ(0, 0, r * 0.8, ball(c)),
                'gem': lambda: gem(r * 0.7, c, 6),
                'cog': lambda: gear(0, 0, r, 10, metal()),
                'clock': lambda: clockface(0, 0, r),
                'globe': lambda: circ(0, 0, r * 0.9, ball(TIDE))
                + circ(0, 0, r, 'none', r * 0.3, stroke=BRASS, stroke_width=1.6),
            }[kind]()
            s += foot + move(body, x + wide / 2, -r - 4)
        x += wide + R.uniform(3, 9)
    return s


def cabinet(w=190, h=270, rows=4, c=WALNUT, kinds=None, glass=True):
    """A case full of small things, behind glass or open."""
    s = (
        cast(6, 0, w * 0.62, 13, 0.7)
        + rect(-w / 2, -h, w, h, lin(tone(c, 0.2), c, tone(c, -0.35), a=15), 3)
        + rect(-w / 2 + 11, -h + 20, w - 22, h - 62, tone(c, -0.76))
    )
    high = (h - 62) / rows
    for i in range(rows):
        y = -h + 20 + (i + 1) * high
        s += (
            move(curios(w - 28, high - 7, *([kinds] if kinds else [])), -w / 2 + 14, y - 5)
            + rect(-w / 2 + 11, y - 5, w - 22, 5, lin(tone(c, 0.35), tone(c, -0.3)))
            + rect(-w / 2 + 11, y - high, w - 22, high * 0.3, lin((0, '#04121a', 0.55), (1, '#04121a', 0)))
        )
    if glass:
        s += poly(
            [(-w / 2 + 11, -h * 0.5), (w * 0.1, -h + 20), (w * 0.3, -h + 20), (-w / 2 + 11, -h * 0.26)],
            '#e8fff4',
            opacity=0.1,
        )
        s += (
            rect(-4, -h + 20, 8, h - 62, lin(tone(c, 0.3), tone(c, -0.3), a=0))
            + knob(-9, -h * 0.48, 3)
            + knob(9, -h * 0.48, 3)
        )
    s += (
        rect(-w / 2 - 8, -h - 10, w + 16, 18, lin(tone(c, 0.45), c, tone(c, -0.4)), 3)
        + panelled(-w / 2 + 8, -38, w / 2 - 11, 30, c, 4)
        + panelled(3, -38, w / 2 - 11, 30, c, 4)
    )
    return s + rect(-w / 2 - 4, -7, w + 8, 9, lin(tone(c, 0.1), tone(c, -0.5)), 2)


def table(w=260, h=104, c=HONEY, cloth_=None):
    """A table, its top seen a little from above; things on it stand at about -h - 8."""
    s = cast(0, 2, w * 0.58, 16, 0.7)
    for x, y, k in ((-w * 0.4, -12, -0.35), (w * 0.4, -12, -0.4), (-w * 0.45, 0, 0), (w * 0.45, 0, -0.12)):
        s += path(
            f'M{x - 7} {-h + 8}H{x + 7}L{x + 4} {-h * .55:.0f}Q{x + 10} {-h * .4:.0f} {x + 4} {-h * .28:.0f}L{x + 5} {y}H{x - 5}L{x - 4} {-h * .28:.0f}Q{x - 10} {-h * .4:.0f} {x - 4} {-h * .55:.0f}Z',
            tube(tone(c, k)),
        )
    s += (
        rect(-w / 2 + 6, -h + 4, w - 12, 22, lin(tone(c, -0.15), tone(c, -0.42)))
        + rect(-26, -h + 8, 52, 14, lin(tone(c, 0.1), tone(c, -0.2)), 2, stroke=tone(c, -0.6), stroke_width=1.2)
        + knob(0, -h + 15, 3)
    )
    top = [(-w / 2 + 16, -h - 22), (w / 2 - 16, -h - 22), (w / 2 + 4, -h), (-w / 2 - 4, -h)]
    s += poly(top, lin(tone(c, 0.08), tone(c, 0.34), a=70)) + rect(
        -w / 2 - 4, -h, w + 8, 8, lin(tone(c, 0.5), c, tone(c, -0.3)), 2
    )
    if cloth_:
        s += path(
            f'M{-w * .3:.0f} {-h - 22}H{w * .3:.0f}L{w * .34:.0f} {-h}L{w * .32:.0f} {-h + 40}L{w * .16:.0f} {-h + 34}L0 {-h + 46}L{-w * .16:.0f} {-h + 34}L{-w * .32:.0f} {-h + 40}L{-w * .34:.0f} {-h}Z',
            lin(tone(cloth_, 0.25), cloth_, tone(cloth_, -0.3)),
        )
    return s


def shelf_board(x, y, w):
    """On two brackets; things stand on its upper edge."""
    s = ''.join(path(f'M{u} {y + 12}V{y + 44}L{u + 26} {y + 12}Z', tone(WALNUT, -0.3)) for u in (x + 24, x + w - 50))
    return s + rect(x + 4, y + 14, w, 12, '#04121a', opacity=0.4) + rect(x, y, w, 13, lin(tone(HONEY, 0.4), HONEY, tone(HONEY, -0.35)), 2)


def plinth(w=84, h=120, c=None, what=''):
    """A stone foot for an exhibit, which stands at -h - 6."""
    c = c or mix(MIST, PAPER, 0.35)
    s = (
        cast(4, 1, w * 0.78, 13, 0.7)
        + rect(-w / 2 - 8, -14, w + 16, 15, lin(tone(c, 0.1), tone(c, -0.35), a=15), 2)
        + rect(-w / 2, -h, w, h - 13, lin(tone(c, 0.22), c, tone(c, -0.42), a=8))
    )
    s += rect(
        -w / 2 + 9, -h + 22, w - 18, h - 46, 'none', 2, stroke=tone(c, -0.35), stroke_width=1.6, opacity=0.7
    ) + poly(
        [(-w / 2 - 2, -h - 14), (w / 2 + 2, -h - 14), (w / 2 + 10, -h), (-w / 2 - 10, -h)],
        lin(tone(c, 0.3), tone(c, 0.5)),
    )
    return (
        s
        + rect(-w / 2 - 10, -h, w + 20, 10, lin(tone(c, 0.35), tone(c, -0.3), a=20), 2)
        + (move(disc(min(20, w * 0.24), BRASS, what), 0, -h / 2) if what else '')
    )


def dome(w, h, inside_=''):
    """A glass dome on a wooden foot, over something small that stands at 0, -8."""
    s = (
        circ(0, 0, w * 0.58, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.4)), w * 0.12)
        + circ(0, -5, w * 0.55, tone(WALNUT, 0.28), w * 0.1)
        + inside_
    )
    shape = f'M{-w / 2} -5V{-h + w / 2}A{w / 2} {w / 2} 0 0 1 {w / 2} {-h + w / 2}V-5Q0 {w * .14:.0f} {-w / 2} -5Z'
    return (
        s
        + path(
            shape,
            lin((0, '#e8fff4', 0.3), (0.3, '#e8fff4', 0.06), (0.8, '#8fb0a8', 0.12), (1, '#e8fff4', 0.28), a=0),
            stroke='#e8fff4',
            stroke_width=1.4,
            stroke_opacity=0.5,
        )
        + path(
            f'M{-w * .36:.1f} {-h * .2:.1f}V{-h * .66:.1f}',
            stroke='#fffdf0',
            stroke_width=4,
            stroke_linecap='round',
            opacity=0.5,
        )
        + circ(0, -h - 3, 5, ball(BRASS))
    )


def counter(w=300, h=112, c=WALNUT):
    """A counter or sales desk; things on it stand at about -h - 8."""
    s = cast(0, 2, w * 0.58, 15, 0.7) + rect(-w / 2, -h, w, h, tone(c, -0.1))
    n = max(3, round(w / 84))
    s += ''.join(panelled(-w / 2 + i * w / n + 4, -h + 14, w / n - 8, h - 30, vary(c, 0.05), 6) for i in range(n))
    s += poly(
        [(-w / 2 + 4, -h - 22), (w / 2 - 4, -h - 22), (w / 2 + 12, -h), (-w / 2 - 12, -h)],
        lin(tone(c, 0.15), tone(c, 0.42), a=70),
    )
    return (
        s
        + rect(-w / 2 - 12, -h, w + 24, 10, lin(tone(c, 0.5), c, tone(c, -0.4)), 2)
        + rect(-w / 2 - 4, -10, w + 8, 11, lin(tone(c, 0.15), tone(c, -0.5)), 2)
    )


def armchair(w=120, c=RUST):
    k = w / 120
    s = cast(0, 2, 70, 13, 0.7) + path(
        'M-40 -4L-44 4M40 -4L44 4', stroke=tone(WALNUT, -0.2), stroke_width=9, stroke_linecap='round'
    )
    s += path('M-44 -60Q-52 -140 0 -144Q52 -140 44 -60Z', lin(tone(c, 0.25), c, tone(c, -0.3), a=35)) + ''.join(
        circ(x, y, 2.6, tone(c, -0.55))
        + path(f'M{x} {y}l-11 10M{x} {y}l11 10', stroke=tone(c, -0.4), stroke_width=1.2, opacity=0.6)
        for x, y in ((-18, -116), (18, -116), (0, -98), (-28, -92), (28, -92))
    )
    s += path('M-38 -58H38V-30H-38Z', lin(tone(c, 0.35), tone(c, -0.1))) + rect(
        -42, -34, 84, 30, lin(tone(c, 0.05), tone(c, -0.4)), 5
    )
    for x in (-1, 1):
        s += path(
            f'M{x * 38} -4V-64Q{x * 38} -78 {x * 51} -78Q{x * 64} -78 {x * 62} -62L{x * 58} -4Z',
            lin(tone(c, 0.25 if x < 0 else 0), tone(c, -0.35), a=60),
        ) + circ(x * 50, -65, 9, 'none', stroke=tone(c, -0.35), stroke_width=1.6)
    return move(s, 0, 0, round(k, 3))


def rug(w, h, c=RUST, other=HARBOUR):
    """An oval rug on the floor, round 0, 0."""
    s = circ(0, 3, w / 2 + 3, '#04121a', h / 2 + 3, opacity=0.4)
    for q, k in ((1, other), (0.94, PAPER), (0.91, c), (0.72, PAPER), (0.7, other), (0.42, BRASS), (0.39, c)):
        s += circ(0, 0, w / 2 * q, lin(tone(k, 0.1), tone(k, -0.15)), h / 2 * q)
    for i in range(28):
        t = i / 28 * math.tau
        s += circ(w * 0.407 * math.cos(t), h * 0.407 * math.sin(t), w * 0.011, LAMP if i % 2 else TIDE, h * 0.015)
    return s + move(sign('sun', LAMP, 44), 0, 0).replace(
        '<g transform="', f'<g transform="scale({w / 330:.2f} {h / 330:.2f}) ', 1
    )


def barrier(w=190, h=74, c=PLUM):
    """Two brass posts with a velvet rope."""
    post = (
        cast(0, 1, 20, 5, 0.7)
        + circ(0, -2, 15, metal(), 5)
        + rect(-3, -h, 6, h - 2, tube(BRASS))
        + circ(0, -h - 4, 7, ball(BRASS))
    )
    p = [(-w / 2, -h + 10), (-w / 4, -h * 0.55), (0, -h * 0.46), (w / 4, -h * 0.55), (w / 2, -h + 10)]
    return (
        move(post, -w / 2, 0)
        + move(post, w / 2, 0)
        + line(p, tone(c, -0.5), 10)
        + line(p, c, 8)
        + line([(x - 1, y - 2) for x, y in p], tone(c, 0.5), 2, opacity=0.7)
    )


def plant(h=170, c=MOSS, pot_=RUST):
    s = cast(0, 1, 34, 8, 0.7)
    s += move(
        ''.join(move(bigleaf(vary(c, 0.14), h * 0.23), 0, 0, 1, a) for a in (-72, 68, -40, 38, -12, 14)), 0, -h * 0.3
    )
    return s + pot(0, 0, h * 0.38, h * 0.34, pot_)


def long_clock(h=300, c=WALNUT):
    """A tall clock. It stands still, like all clocks of the island."""
    k = h / 300
    s = (
        cast(0, 1, 46, 9, 0.7)
        + rect(-32, -204, 64, 180, lin(tone(c, 0.2), c, tone(c, -0.35), a=10))
        + rect(-40, -40, 80, 40, lin(tone(c, 0.2), tone(c, -0.4), a=20), 2)
    )
    s += (
        rect(-20, -190, 40, 138, lin(INK, tone(NIGHT, -0.1)), 3)
        + rect(-1.4, -190, 2.8, 100, BRASS)
        + circ(0, -88, 13, ball(BRASS))
        + poly([(-20, -120), (6, -190), (16, -190), (-20, -92)], '#e8fff4', opacity=0.14)
    )
    s += path(
        'M-42 -204V-276Q-40 -300 0 -304Q40 -300 42 -276V-204Z', lin(tone(c, 0.25), c, tone(c, -0.3), a=20)
    ) + rect(-46, -208, 92, 8, lin(tone(c, 0.4), tone(c, -0.3)), 2)
    return move(s + clockface(0, -250, 32), 0, 0, round(k, 3))


def globe(r=44):
    land = blob([(-18, -16), (2, -24), (14, -10), (4, 2), (8, 18), (-6, 22), (-12, 4)], LEAF, opacity=0.75) + blob(
        [(20, 2), (32, 6), (26, 20), (18, 16)], LEAF, opacity=0.75
    )
    s = (
        cast(0, 1, 36, 7, 0.7)
        + path('M-22 0Q-6 -8 -5 -22H5Q6 -8 22 0Z', metal())
        + circ(0, -66, 42, ball(TIDE))
        + move(land, 0, -66)
        + circ(0, -66, 42, rad((0, '#04121a', 0), (0.7, '#04121a', 0.05), (1, '#04121a', 0.45), c=(0.36, 0.3), r=0.8))
    )
    return move(
        s + path('M-12 -114A49 49 0 0 1 18 -20', stroke=metal(), stroke_width=5) + circ(-12, -114, 4, ball(BRASS)),
        0,
        0,
        round(r / 44, 3),
    )


def telescope(h=190):
    s = (
        cast(0, 1, 60, 9, 0.6)
        + path('M0 -96L-46 0M0 -96L46 0M0 -96L6 -6', stroke=tube(WALNUT), stroke_width=8, stroke_linecap='round')
        + circ(0, -98, 11, ball(BRASS))
    )
    barrel_ = (
        rect(-78, -12, 74, 24, lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.5)))
        + rect(-8, -16, 86, 32, lin(tone(HARBOUR, 0.4), HARBOUR, NIGHT))
        + ''.join(
            rect(x, -y, 8, 2 * y, lin(tone(BRASS, 0.6), BRASS, tone(BRASS, -0.5)), 2)
            for x, y in ((-82, 14), (-12, 17), (72, 19))
        )
    )
    return move(s + g(barrel_, transform='translate(0 -112) rotate(-24)'), 0, 0, round(h / 190, 3))


# ---------- stairs and galleries
def winding_stairs(top, foot, steps=34, r=74):
    """Treads round a post at 0; those that are nearer lie before it."""
    at = lambda i: (r * math.cos(i / 13 * math.tau + 0.6), 17 * math.sin(i / 13 * math.tau + 0.6))
    far = near = ''
    for i in range(steps):
        (x, depth), y = at(i), foot - (i + 1) * (foot - top) / steps
        wide, isNear = 9 + 11 * abs(depth) / 17, depth > 0
        c = tone(WALNUT, 0.34 if isNear else -0.25)
        edge = [(0, y), (x - wide, y + depth), (x + wide, y + depth)]
        tread = poly([(px, py + 6) for px, py in edge], tone(c, -0.55)) + poly(edge, lin(tone(c, 0.25), c))
        tread += line([(x, y + depth), (x, y + depth - 42)], BRASS if isNear else tone(BRASS, -0.5), 2.4)
        far, near = (far, near + tread) if isNear else (tread + far, near)
    hand = [(at(i / 10)[0], foot - (i / 10 + 1) * (foot - top) / steps + at(i / 10)[1] - 42) for i in range(steps * 10)]
    post = rect(-8, top - 20, 16, foot - top + 20, tube(UMBER))
    return cast(0, foot, 92, 14, 0.7) + far + post + near + threads([hand], tone(BRASS, 0.2), 4)


def gallery(y, back=BACK, c=WALNUT):
    """A gallery along the far wall, on its brackets; one walks on it at `y`."""
    left, _, right, _ = back
    s = rect(left, y, right - left, 20, lin(tone(c, 0.4), c, tone(c, -0.5)))
    s += rect(left, y + 20, right - left, 34, lin((0, '#04121a', 0.55), (1, '#04121a', 0)))
    for x in range(left + 60, right, 138):
        s += path(f'M{x - 6} {y + 20}H{x + 30}Q{x + 4} {y + 26} {x + 4} {y + 58}H{x - 6}Z', lin(tone(c, 0.2), tone(c, -0.4)))
    return s


def railing(x, wide, c=WALNUT):
    """It stands on 0, before whoever walks there."""
    posts = ''.join(rect(i - 2.5, -34, 5, 34, tube(tone(c, 0.1))) for i in range(x + 6, x + wide, 17))
    return posts + rect(x, -38, wide, 7, lin(tone(c, 0.6), c, tone(c, -0.4)), 3)


# ---------- lamps
def chandelier(w=220, lit=False, drop=60, arms=5):
    """It hangs from 0, 0."""
    y = drop + w * 0.3
    s = (
        (move(halo(w * 1.1, AMBER, 0.5), 0, y - 8) if lit else '')
        + line([(0, 0), (0, drop)], BRASS, 3, False, stroke_dasharray='6 3')
        + rect(-5, drop - 4, 10, w * 0.3, tube(BRASS), 4)
        + circ(0, y + 6, 11, ball(BRASS))
    )
    for i in range(arms):
        x = (i / (arms - 1) * 2 - 1) * w / 2
        z = y - w * 0.05 - 6 * (1 - abs(x) * 2 / w)
        s += (
            path(
                f'M0 {y}Q{x * .6:.1f} {y + 28} {x:.1f} {z:.1f}',
                stroke=lin(tone(BRASS, 0.4), tone(BRASS, -0.35)),
                stroke_width=4,
            )
            + circ(x, z, 10, metal(), 3.5)
            + rect(x - 4, z - 22, 8, 22, lin(PAPER, tone(PAPER, -0.3), a=0), 1)
        )
        s += flame_at(x, z - 22) if lit else line([(x, z - 22), (x + 1, z - 27)], UMBER, 1.6)
    return s


def flame_at(x, y, k=1.0):
    """A small flame that stands on x, y."""
    return move(
        halo(30, LAMP, 0.8)
        + path(
            'M0 -20Q8 -8 5 -1Q3 3 0 3Q-3 3 -5 -1Q-8 -8 0 -20Z',
            rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER), c=(0.5, 0.7), r=0.6),
        ),
        x,
        y - 4,
        k,
    )


def wall_lamp(lit=False, c=BRASS):
    """A lamp on an arm, on the wall; its light is at 0, -20."""
    glass = (
        rad((0, '#fffbe6'), (0.4, LAMP), (0.85, AMBER), (1, '#d08c3c'), c=(0.5, 0.6), r=0.6)
        if lit
        else lin(mix(TIDE, SLATE, 0.4), tone(NIGHT, 0.08), a=50)
    )
    s = (
        (move(halo(130, AMBER, 0.6), 0, -20) if lit else '')
        + circ(0, 26, 13, metal(c), 17)
        + path('M0 26Q22 30 16 8Q12 0 0 2', stroke=metal(c), stroke_width=5)
    )
    return (
        s
        + path('M-15 0Q-24 -22 -12 -42H12Q24 -22 15 0Z', glass, stroke=tone(c, -0.4), stroke_width=1.4)
        + rect(-17, -3, 34, 7, metal(c), 3)
        + rect(-13, -47, 26, 6, metal(c), 2)
        + (circ(-6, -26, 3, '#fff', 8, opacity=0.5))
    )


def hanging_lamp(drop=120, lit=False, c=MOSS, w=92):
    """A lamp with a wide shade over a table; it hangs from 0, 0."""
    s = line([(0, 0), (0, drop)], INK, 3, False)
    if lit:
        s += move(halo(w * 1.7, AMBER, 0.6), 0, drop + 40) + poly(
            [(-w * 0.44, drop + 38), (w * 0.44, drop + 38), (w * 1.3, drop + 260), (-w * 1.3, drop + 260)],
            lin((0, LAMP, 0.32), (1, AMBER, 0)),
            filter=blur(7),
        )
    s += circ(0, drop + 38, w * 0.26, LAMP if lit else tone(MIST, -0.4), 9) + path(
        f'M-9 {drop}H9Q14 {drop + 12} {w / 2} {drop + 36}Q0 {drop + 46} {-w / 2} {drop + 36}Q-14 {drop + 12} -9 {drop}Z',
        lin(tone(c, 0.4), c, tone(c, -0.45), a=20),
    )
    return (
        s
        + path(f'M{-w / 2} {drop + 36}Q0 {drop + 46} {w / 2} {drop + 36}', stroke=metal(), stroke_width=3)
        + rect(-8, drop - 7, 16, 9, metal(), 2)
    )


def floor_lamp(h=220, lit=False, c=AMBER):
    s = cast(0, 1, 30, 7, 0.7) + circ(0, -2, 23, metal(), 6) + rect(-2.5, -h + 30, 5, h - 32, tube(BRASS))
    shade = lin('#ffe9b4', c, tone(c, -0.2)) if lit else lin(mix(c, SLATE, 0.5), mix(c, NIGHT, 0.6))
    return (
        (move(halo(h * 0.8, AMBER, 0.55), 0, -h + 20) if lit else '')
        + s
        + path(f'M-20 {-h}H20L38 {-h + 48}Q0 {-h + 56} -38 {-h + 48}Z', shade)
        + path(f'M-38 {-h + 48}Q0 {-h + 56} 38 {-h + 48}', stroke=tone(RUST, -0.1), stroke_width=3.4)
    )


def bulbs(points, lit=False, each=26):
    """A string of coloured bulbs."""
    s, colours = line(points, INK, 2.4), (AMBER, RUST, TIDE, LEAF)
    i = 0
    for (x0, y0), (x1, y1) in zip(points, points[1:]):
        n = max(1, round(math.hypot(x1 - x0, y1 - y0) / each))
        for j in range(n):
            c, i = colours[i % 4], i + 1
            k = tone(c, 0.45) if lit else mix(c, NIGHT, 0.55)
            s += move(
                (halo(26, c, 0.7) if lit else '') + rect(-2.5, 0, 5, 5, INK) + circ(0, 10, 5.4, ball(k), 7),
                x0 + (x1 - x0) * j / n,
                y0 + (y1 - y0) * j / n,
            )
    return s


# ---------- light
def asleep(body, window_at=(683, 232)):
    """The room with its lamps out: only the evening comes in, through its window."""
    x, y = window_at
    shade = rad(
        (0, '#ffedcc'), (0.22, '#f3d9b4'), (0.45, '#94a9aa'), (0.75, '#52717f'), (1, '#304f60'), at=(x, y, W * 0.62)
    )
    return body + rect(0, 0, W, H, shade, style='mix-blend-mode:multiply') + glow(x, y, W * 0.4, AMBER, 0.3)


def awake(body):
    """The room with all its lamps lit."""
    shade = rad((0, '#fff6e0'), (0.5, '#ffe6c0'), (0.85, '#c9a888'), (1, '#7f7c78'), at=(W / 2, H * 0.42, W * 0.66))
    return body + rect(0, 0, W, H, shade, style='mix-blend-mode:multiply') + glow(W / 2, H * 0.3, W * 0.5, AMBER, 0.2)


def near(body, light=0.3):
    """Things of the foreground: so close that they are dark, and frame the picture."""
    rows = [f'{light} 0 0 0 .02', f'0 {light} 0 0 .045', f'0 0 {light} 0 .06', '0 0 0 1 0']
    return g(body, filter=filt(f'<feColorMatrix values="{" ".join(rows)}"/>'))


def save_room(key, room, lights, foreground='', window_at=(683, 232)):
    """`room(lit)` draws it. A light is x, y, width, height of what a lamp shows. It counts as scenes do, from the middle and
    upwards: the scene has `light_1` at the same x, y, faded out until the lamp burns."""
    seed = R.getstate()
    save(f'{key}/background', W, H, asleep(room(False), window_at))
    R.setstate(seed)  # the same room again
    body = awake(room(True))
    for i, (right, up, w, h) in enumerate(lights, 1):
        x, y = W / 2 + right, H / 2 - up
        soft = circ(x, y, w / 2, rad((0, '#fff', 1), (0.45, '#fff', 0.95), (0.75, '#fff', 0.4), (1, '#fff', 0)), h / 2)
        mask = define(f'<mask id="ID" maskUnits="userSpaceOnUse" x="0" y="0" width="{W}" height="{H}">{soft}</mask>')
        warm = glow(x, y, w * 0.6, '#ffe2a6', 1, h * 0.6, 'soft-light') + glow(x, y, w * 0.5, AMBER, 0.22, h * 0.5)
        save(f'{key}/light_{i}', w, h, g(body + warm, mask=f'url(#{mask})'), (x - w / 2, y - h / 2, w, h))
    if foreground:
        save(f'{key}/foreground', W, H, foreground)
