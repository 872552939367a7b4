"""Grounds: what a mini-game's board lies on. Each fills the screen and is shared by all games of a room.

`ground('wood', 'lamp')` is the picture's text; the build keeps every one as `art/grounds/wood_lamp`.
"""
from props import *
from writing import *

W, H = 1366, 768
LIGHTS = ['dusk', 'lamp', 'moon']


# ---------- materials
def wood(c=None):
    """A table top: broad boards, whose grain flows round its knots."""
    c = c or tone(HONEY, -0.12)
    y, out = 0, rect(0, 0, W, H, tone(c, -0.8))
    while y < H:
        high = min(R.uniform(92, 150), H - y)
        if H - y - high < 50:
            high = H - y
        k = vary(c, 0.12)
        out += rect(0, y, W, high - 2.4, lin(tone(k, 0.12), k, tone(k, -0.14)))
        knots = [(R.uniform(0, W), R.uniform(0.3, 0.7) * high, R.uniform(9, 16)) for _ in range(R.choice([0, 1, 1, 2]))]

        def flow(x, v):
            for kx, ky, size in knots:
                away = math.exp(-(((x - kx) / size / 4) ** 2)) * math.exp(-(((v - ky) / size / 1.6) ** 2))
                v += away * size * (1 if v > ky else -1)
            return y + min(high - 5, max(2, v))

        dark, light = [], []
        for i in range(int(high / 8)):
            v, wave, phase = (i + R.uniform(0.2, 0.8)) * 8, R.uniform(0.5, 2.5), R.uniform(0, 6)
            start, end = sorted(R.uniform(-0.3, 1.3) for _ in range(2))
            xs = [x for x in range(-40, W + 80, 44) if start * W < x < end * W + 200]
            (light if i % 4 == 3 else dark).append([(x, flow(x, v + wave * math.sin(x / 170 + phase))) for x in xs])
        out += threads([p for p in dark if len(p) > 2], tone(k, -0.45), 1.3, opacity=0.42)
        out += threads([p for p in light if len(p) > 2], tone(k, 0.4), 1.2, opacity=0.35)
        for kx, ky, size in knots:
            for s, o in ((1, 0.3), (0.7, 0.45), (0.36, 0.8)):
                out += circ(kx, y + ky, size * s * 1.7, tone(k, -0.55), size * s * 0.8, opacity=o)
        out += rect(0, y, W, 1.4, tone(k, 0.5), opacity=0.6)
        y += high
    return g(out, filter=grain(0.006, 0.12, 0.12, 0.08, 4))


def stone(c=None):
    """Flags of a quay, with moss in their joints."""
    c = c or mix(SLATE, PAPER, 0.36)
    out = stones(0, 0, W, H, 92, c, 0.1)
    for _ in range(26):
        x, y = R.uniform(0, W), R.choice([R.uniform(0, 150), R.uniform(600, H)])
        out += circ(x, y, R.uniform(5, 20), vary(MOSS, 0.2), R.uniform(2, 6), opacity=0.5)
    return g(out, filter=grain(0.03, 0.035, 0.13, 0.09, 6))


def _coast(x, y, r, n=26):
    """Bays and capes: a few slow waves and a little unrest."""
    a, b = R.uniform(0, 6), R.uniform(0, 6)
    turns = [i / n * math.tau for i in range(n)]
    far = [r * (1 + 0.16 * math.sin(2 * t + a) + 0.1 * math.sin(5 * t + b) + R.uniform(-0.05, 0.05)) for t in turns]
    return [(x + q * math.cos(t), y + 0.78 * q * math.sin(t)) for t, q in zip(turns, far)]


def chart(c=None):
    """A sea chart on the table: islands, depths, courses and a rose."""
    c = c or PAPER
    out, lie = wood(WALNUT), 'M70 34L420 22L960 30L1300 18L1306 400L1292 744L760 738L330 750L62 736L74 380Z'
    out += path(lie, '#04121a', transform='translate(7 10)', opacity=0.5, filter=blur(8))
    sheet = path(lie, lin(tone(c, 0.1), c, tone(c, -0.12), a=35))
    rose = (1080, 560)
    rays = [
        [rose, (rose[0] + 1500 * math.cos(q), rose[1] + 1500 * math.sin(q))]
        for q in [i * math.tau / 16 for i in range(16)]
    ]
    sheet += threads(rays, tone(RUST, -0.1), 0.9, opacity=0.28)
    for x, y, r in ((180, 170, 120), (1190, 150, 135), (250, 640, 105), (700, 20, 80), (760, 760, 70)):
        land = _coast(x, y, r)
        for s, o in ((1.34, 0.1), (1.2, 0.14), (1.08, 0.2)):
            wide = [(x + (px - x) * s, y + (py - y) * s) for px, py in land]
            sheet += blob(wide, TIDE, opacity=o)
        sheet += blob(
            land, lin(mix(LEAF, c, 0.55), mix(MOSS, c, 0.5), a=60), stroke=tone(HONEY, -0.3), stroke_width=1.6
        )
        hills = [
            [(x + u - 9, y + v + 5), (x + u, y + v - 6), (x + u + 9, y + v + 5)]
            for u, v in ((-18, 0), (4, -9), (20, 6))
        ]
        sheet += threads(hills, tone(HONEY, -0.4), 1.4, opacity=0.7)
    waves = [(R.uniform(90, 1280), R.uniform(50, 720)) for _ in range(34)]
    sheet += threads(
        [[(x, y), (x + 5, y - 3), (x + 10, y), (x + 15, y - 3), (x + 20, y)] for x, y in waves], TIDE, 1.3, opacity=0.4
    )
    for i in range(16):
        q, l = i * math.tau / 16, (92, 36, 58, 36)[i % 4]
        tip, side = (l * math.sin(q), -l * math.cos(q)), 11 if i % 4 == 0 else 7
        for way, colour in ((-1, RUST if i % 4 == 0 else TIDE), (1, tone(c, -0.05))):
            corner = (side * math.sin(q + way * 0.5), -side * math.cos(q + way * 0.5))
            sheet += move(poly([(0, 0), corner, tip], colour, stroke=tone(HONEY, -0.45), stroke_width=0.8), *rose)
    sheet += circ(*rose, 64, 'none', stroke=tone(HONEY, -0.3), stroke_width=1.4, opacity=0.7)
    sheet += threads(
        [[(400, 20), (404, 380), (398, 750)], [(972, 20), (966, 380), (970, 750)]], tone(c, -0.5), 2, opacity=0.25
    )
    sheet += threads(
        [[(402, 20), (406, 380), (400, 750)], [(974, 20), (968, 380), (972, 750)]], '#fff6de', 2, opacity=0.5
    )
    return out + g(clip(sheet, lie), filter=grain(0.012, 0.014, 0.06, 0.06, 5, '#7a4a22'))


def sand(c=None):
    """The beach after the tide: ripples, pebbles and a few shells at its edges."""
    c = c or mix(PAPER, HONEY, 0.34)
    out = rect(0, 0, W, H, lin(tone(c, 0.12), c, tone(c, -0.16), a=40))
    dark, light = [], []
    for i in range(24):
        y, phase = i * 34 - 10, R.uniform(-0.5, 0.5)
        p = [
            (x, y + 9 * math.sin(x / 95 + i * 0.45 + phase) + 5 * math.sin(x / 41 + i)) for x in range(-30, W + 60, 30)
        ]
        cut = R.randint(4, len(p) - 6)
        for part in (p[: cut - 1], p[cut + 1 :]):
            dark.append(part)
            light.append([(x - 1, v - 5) for x, v in part])
    out += threads(dark, tone(c, -0.4), 5, opacity=0.26) + threads(light, '#fff0cc', 3.4, opacity=0.34)
    for _ in range(90):
        x, y, r = R.uniform(0, W), R.uniform(0, H), R.uniform(1.6, 6)
        if 250 < x < 1116 and 80 < y < 690:
            r = min(r, 2)
        k = vary(R.choice([SLATE, MIST, HONEY, WALNUT]), 0.2)
        out += circ(x + r * 0.4, y + r * 0.5, r, '#0a1820', r * 0.75, opacity=0.35) + circ(x, y, r, k, r * 0.75)
        out += circ(x - r * 0.3, y - r * 0.25, r * 0.35, tone(k, 0.6), opacity=0.7)
    return g(out, filter=grain(0.5, 0.5, 0.13, 0.12, 8, '#5a3a20'))


def cloth(c=None):
    """Table linen, with woven bands and the folds it was kept in."""
    c = c or mix(PAPER, MIST, 0.3)
    out = rect(0, 0, W, H, c)
    for y, high, k in ((46, 26, HARBOUR), (82, 7, RUST), (96, 3, HARBOUR)):
        k = mix(k, c, 0.3)
        out += rect(0, y, W, high, k, opacity=0.85) + rect(0, H - y - high, W, high, k, opacity=0.85)
    out += ''.join(
        move(rect(-6, -6, 12, 12, mix(PAPER, c, 0.2)), x, y, 1, 45) for x in range(20, W, 44) for y in (59, H - 59)
    )
    weave = path('M0 1H6M0 4H6', stroke=tone(c, -0.5), stroke_width=0.8, opacity=0.3)
    weave += path('M1.500 0V6M4.500 0V6', stroke='#fff8e0', stroke_width=0.8, opacity=0.28)
    out += rect(
        0,
        0,
        W,
        H,
        f'url(#{define(f"""<pattern id="ID" width="6" height="6" patternUnits="userSpaceOnUse">{weave}</pattern>""")})',
    )
    for at in (342, 683, 1024):
        shade = lin(
            (0, '#0a2029', 0),
            (0.47, '#0a2029', 0.2),
            (0.5, '#fff3d0', 0.5),
            (0.56, '#fff3d0', 0.12),
            (1, '#fff3d0', 0),
            a=0,
        )
        out += rect(at - 70, 0, 140, H, shade)
    shade = lin(
        (0, '#0a2029', 0), (0.47, '#0a2029', 0.2), (0.5, '#fff3d0', 0.5), (0.56, '#fff3d0', 0.12), (1, '#fff3d0', 0)
    )
    return out + rect(0, 324, W, 120, shade)


def brass(c=None):
    """Plates of old brass, brushed and riveted."""
    c = c or mix(BRASS, WALNUT, 0.42)
    out = rect(0, 0, W, H, tone(c, -0.7))
    for x, y, w, h in (
        (0, 0, 452, 380),
        (455, 0, 456, 380),
        (914, 0, 452, 380),
        (0, 383, 300, 385),
        (303, 383, 760, 385),
        (1066, 383, 300, 385),
    ):
        k = vary(c, 0.06)
        out += rect(x, y, w, h, lin(tone(k, 0.24), k, tone(k, 0.08), tone(k, -0.2), a=R.uniform(30, 60)), 4)
        out += rect(x + 1, y + 1, w - 2, h - 2, 'none', 4, stroke=tone(k, 0.5), stroke_width=1.4, opacity=0.5)
        across, down = max(3, round(w / 90)), max(3, round(h / 90))
        spots = [(x + 16 + i * (w - 32) / across, v) for i in range(across + 1) for v in (y + 16, y + h - 16)]
        spots += [(u, y + 16 + i * (h - 32) / down) for i in range(1, down) for u in (x + 16, x + w - 16)]
        for u, v in spots:
            out += put(rivet(k), u, v)
    return g(out, filter=grain(0.004, 0.3, 0.1, 0.09, 3))


def rivet(c=BRASS):
    fill = rad((0, tone(c, 0.75)), (0.5, tone(c, 0.1)), (1, tone(c, -0.5)), c=(0.35, 0.3), r=0.75)
    return stamp(circ(1.4, 2, 6, '#071a24', opacity=0.5) + circ(0, 0, 5.4, fill))


def slate(c=None):
    """Slabs of slate, split in thin layers; what was reckoned on them hasn't quite been wiped away."""
    c = c or mix(SLATE, NIGHT, 0.35)
    out = rect(0, 0, W, H, tone(c, -0.7))
    for x, y, w, h in ((0, 0, 520, 300), (524, 0, 842, 300), (0, 304, 900, 464), (904, 304, 462, 464)):
        k = vary(c, 0.07)
        slab = rect(x, y, w, h, lin(tone(k, 0.16), k, tone(k, -0.14), a=50), 3)
        for _ in range(6):
            u, v, r = x + R.uniform(0, w), y + R.choice([0, h]), R.uniform(60, 190)
            layer = [
                (u + q * math.cos(t), v + q * 0.4 * math.sin(t))
                for t, q in [(i / 14 * math.tau, r * R.uniform(0.8, 1.15)) for i in range(14)]
            ]
            slab += path(
                smooth(layer, k=0.08),
                tone(k, R.choice([0.04, -0.1])),
                stroke=tone(k, 0.35),
                stroke_width=1.1,
                stroke_opacity=0.35,
            )
        out += clip(slab, f'M{x} {y}h{w}v{h}h{-w}Z') + rect(x, y, w, 1.5, tone(k, 0.55), opacity=0.6)
    for kind, x, y, size, turn in (('fish', 190, 90, 2.2, -8), ('wave', 122, 596, 2, 5), ('star', 1210, 120, 1.7, -8)):
        out += g(move(mark(kind, FOAM, 3), x, y, size, turn), opacity=0.16, filter=blur(1))
    return g(out, filter=grain(0.12, 0.4, 0.06, 0.06, 11))


def tiles(c=None, size=96):
    """Glazed tiles of a bath; here and there one is painted."""
    c = c or mix(MIST, FOAM, 0.45)
    out = rect(0, 0, W, H, tone(c, -0.45))
    for j in range(-(-H // size)):
        for i in range(-(-W // size) + 1):
            k = vary(c, 0.07)
            x, y = i * size - 41, j * size
            out += rect(x + 1.6, y + 1.6, size - 3.2, size - 3.2, lin(tone(k, 0.25), k, tone(k, -0.15), a=50), 5)
            if (i + 2 * j) % 5 == 0:
                blue, middle = mix(HARBOUR, TIDE, 0.4), (x + size / 2, y + size / 2)
                out += move(mark(SIGNS[(i * 3 + j) % 8], blue, 3), *middle, 1.05)
                for corner in range(4):
                    out += g(
                        path(
                            'M-42 -22Q-38 -38 -22 -42M-42 -30Q-40 -40 -30 -42',
                            stroke=blue,
                            stroke_width=2.4,
                            stroke_linecap='round',
                        ),
                        transform=f'translate({middle[0]} {middle[1]}) rotate({90 * corner})',
                    )
            out += path(
                f'M{x + 12} {y + 30}Q{x + 13} {y + 13} {x + 30} {y + 11}',
                stroke='#fffdf0',
                stroke_width=3,
                stroke_linecap='round',
                opacity=0.55,
            )
    return out


def velvet(c=None):
    """Draped velvet: it shines where its pile turns away from the eye."""
    c = c or mix(PLUM, INK, 0.18)
    out = rect(0, 0, W, H, lin(tone(c, 0.1), c, tone(c, -0.2), a=50))
    folds = [((-60, v), (v * 0.38, v * 0.42), (v * 1.15, -60)) for v in (150, 300, 500)]
    folds += [((W + 60, H - v), (W - v * 0.4, H - v * 0.36), (W - v * 1.2, H + 60)) for v in (130, 290, 480)]
    lit_sides = [[(x - 24, y - 22) for x, y in fold] for fold in folds]
    out += g(threads(folds, tone(c, -0.7), 46), opacity=0.5, filter=blur(14))
    out += g(threads(lit_sides, mix(c, '#ffc8a0', 0.5), 16), opacity=0.5, filter=blur(8))
    return g(out, filter=grain(0.35, 0.6, 0.1, 0.09, 2))


def turf(c=None):
    """A lawn from above: blades in tufts, clover, daisies at the edges."""
    c = c or mix(mix(MOSS, LEAF, 0.25), TIDE, 0.16)
    out = rect(0, 0, W, H, lin(tone(c, 0.05), tone(c, -0.12), a=60))
    for _ in range(26):
        k = tone(c, R.choice([-0.4, 0.3]))
        x, y, r = R.uniform(0, W), R.uniform(0, H), R.uniform(90, 220)
        out += circ(x, y, r, rad((0, k, 0.3), (1, k, 0)), r * 0.6)
    tufts = []
    for shade in (-0.4, -0.2, 0.06, 0.26):
        blades = ''
        for _ in range(13):
            lean, l = R.uniform(-17, 17), R.uniform(11, 24)
            blades += f'M{R.uniform(-13, 13) + lean * .4:.0f} {R.uniform(-4, 4):.0f}q{lean * .2:.0f} {-l * .6:.0f} {lean:.0f} {-l:.0f}'
        tufts.append(stamp(path(blades, stroke=tone(c, shade), stroke_width=2, stroke_linecap='round', opacity=0.62)))
    for y in range(0, H + 30, 15):  # the near ones cover the far ones
        for _ in range(17):
            out += put(R.choice(tufts), R.uniform(0, W), y + R.uniform(-7, 7), R.uniform(0.7, 1.2), 0, R.random() < 0.5)
    clover = stamp(
        ''.join(circ(6 * math.cos(t), 6 * math.sin(t), 5, tone(LEAF, 0.05 * i)) for i, t in enumerate((-1.6, 0.5, 2.6)))
    )
    daisy = stamp(flower('#f4ead2', 9, 9))
    for i in range(64):
        x, y = R.uniform(0, W), R.uniform(0, H)
        if not (230 < x < 1136 and 70 < y < 700):
            out += put(clover if i % 3 else daisy, x, y, R.uniform(0.6, 1.1), R.uniform(0, 90))
    return out


def felt(c=None):
    """The baize of a card table, stitched along its wooden edge."""
    c = c or mix(MOSS, HARBOUR, 0.45)
    out = rect(0, 0, W, H, lin(tone(c, 0.08), c, tone(c, -0.12), a=50))
    out += rect(26, 26, W - 52, H - 52, 'none', 34, stroke=tone(c, -0.35), stroke_width=5, opacity=0.6)
    out += rect(
        26, 25, W - 52, H - 52, 'none', 34, stroke=BRASS, stroke_width=2.6, stroke_dasharray='11 7', opacity=0.7
    )
    for x, y in ((26, 26), (W - 26, 26), (26, H - 26), (W - 26, H - 26)):
        turn = 45 + 90 * [(26, 26), (W - 26, 26), (W - 26, H - 26), (26, H - 26)].index((x, y))
        q = math.radians(turn)
        out += g(move(sign_of_corner(BRASS), x + 62 * math.cos(q), y + 62 * math.sin(q), 1, turn - 90), opacity=0.6)
    return g(out, filter=grain(0.5, 0.5, 0.1, 0.07, 14))


def sign_of_corner(c):
    """Three leaves, as they are printed in the corners of a card table."""
    return ''.join(leaf(0, 12, 30, a, c, 0.3) for a in (30, 90, 150)) + circ(0, 12, 4, c)


def cork(c=None):
    """A board of cork, full of old pinholes."""
    c = c or mix(HONEY, PAPER, 0.16)
    out = rect(0, 0, W, H, lin(tone(c, 0.08), c, tone(c, -0.14), a=50))
    for shade, count in ((-0.42, 700), (-0.2, 800), (0.25, 600)):
        crumbs = ''.join(
            f'M{R.uniform(0, W):.0f} {R.uniform(0, H):.0f}l{R.uniform(-7, 7):.0f} {R.uniform(-4, 4):.0f}'
            for _ in range(count)
        )
        out += path(crumbs, stroke=tone(c, shade), stroke_width=4.6, stroke_linecap='round', opacity=0.34)
    holes = [(R.uniform(0, W), R.uniform(0, H)) for _ in range(60)]
    return out + ''.join(circ(x, y, 1.8, UMBER) + circ(x + 0.8, y + 1, 1, tone(c, 0.5)) for x, y in holes)


def marble_floor(c=None):
    """Slabs of pale stone with veins."""
    c = c or mix(FOAM, PAPER, 0.5)
    out = rect(0, 0, W, H, tone(c, -0.5))
    for x in range(-62, W, 248):
        for y in range(-116, H, 248):
            k = vary(c, 0.05)
            slab = rect(x + 1.5, y + 1.5, 245, 245, lin(tone(k, 0.1), k, tone(k, -0.1), a=50))
            for _ in range(5):
                u, v, turn, vein = x + R.uniform(0, 248), y + R.uniform(-20, 200), R.uniform(0.3, 1.1), []
                for _ in range(6):
                    vein.append((u, v))
                    u, v, turn = u + 46 * math.cos(turn), v + 46 * math.sin(turn), turn + R.gauss(0, 0.45)
                slab += line(vein, mix(SLATE, c, 0.3), R.choice([1, 1.6, 5]), opacity=R.uniform(0.1, 0.34))
            out += clip(slab, f'M{x + 1.5} {y + 1.5}h245v245h-245Z') + rect(
                x + 2, y + 2, 244, 1.4, '#fffdf0', opacity=0.6
            )
    for x in range(-62, W + 248, 248):
        for y in range(-116, H + 248, 248):
            out += move(rect(-15, -15, 30, 30, lin(tone(HARBOUR, 0.15), NIGHT)), x, y, 1, 45)
    return out


def water(c=None):
    """A pond from above, rippled, with lilies at its edge."""
    c = c or mix(TIDE, HARBOUR, 0.35)
    out = rect(0, 0, W, H, lin(tone(c, 0.1), c, tone(c, -0.25), a=50))
    ripples = []
    for _ in range(90):
        x, y, l, bow = R.uniform(-60, W), R.uniform(0, H), R.uniform(40, 150), R.uniform(3, 9)
        ripples.append([(x + l * t, y + bow * math.sin(math.pi * 2 * t)) for t in (0, 0.25, 0.5, 0.75, 1)])
    out += threads(ripples[:60], mix(FOAM, c, 0.3), 2.4, opacity=0.3) + threads(ripples[60:], NIGHT, 4, opacity=0.3)
    for x, y, r in (
        (70, 120, 58),
        (168, 60, 40),
        (40, 230, 34),
        (1290, 640, 62),
        (1190, 716, 44),
        (1330, 520, 36),
        (1260, 70, 34),
        (90, 700, 48),
    ):
        k, turn = vary(mix(MOSS, LEAF, 0.4), 0.12), R.uniform(0, 360)
        pad = path(
            f'M0 0L{r * .98:.1f} {-r * .2:.1f}A{r} {r} 0 1 0 {r * .98:.1f} {r * .2:.1f}Z',
            lin(tone(k, 0.2), k, tone(k, -0.25), a=50 - turn),
        )
        veins = threads(
            [
                [(0, 0), (r * 0.86 * math.cos(t), r * 0.86 * math.sin(t))]
                for t in (0.7, 1.4, 2.1, 2.8, 3.5, 4.2, 4.9, 5.6)
            ],
            tone(k, 0.4),
            1.2,
            opacity=0.5,
        )
        out += circ(x + 9, y + 14, r, '#04121a', opacity=0.3) + move(pad + veins, x, y, 1, turn)
    return (
        out
        + move(flower(mix(PAPER, RUST, 0.12), 34, 9), 150, 74)
        + move(flower(mix(PAPER, RUST, 0.12), 30, 9), 1220, 690)
    )


MATERIALS = {
    f.__name__: f for f in (wood, stone, chart, sand, cloth, brass, slate, tiles, velvet, turf, felt, cork, water)
}
MATERIALS |= {
    'marble': marble_floor,
    'walnut': lambda c=None: wood(c or tone(WALNUT, -0.05)),
    'painted': lambda c=None: wood(c or mix(HARBOUR, SLATE, 0.35)),
    'copper': lambda c=None: brass(c or mix(RUST, WALNUT, 0.4)),
    'night': lambda c=None: velvet(c or mix(NIGHT, HARBOUR, 0.4)),
}


# ---------- lights
def window(colour, o):
    """The light that falls in through a window with six panes."""
    panes = ''.join(
        poly(
            [(u + v * 0.3, v), (u + 112 + v * 0.3, v), (u + 157 + v * 0.3, v + 150), (u + 45 + v * 0.3, v + 150)],
            colour,
        )
        for u in (0, 128, 256)
        for v in (0, 166)
    )
    return g(move(panes, -70, -20, 1.45, -9), filter=blur(8), opacity=o, style='mix-blend-mode:soft-light')


def foliage():
    """The shade of a tree that stands at the left."""
    out = ''
    for x, y, a in ((-30, 120, 20), (60, -40, 62), (-40, 420, -8), (330, -50, 84), (1420, 690, 200), (1250, 830, 245)):
        for i in range(9):
            q = math.radians(a)
            out += leaf(
                x + i * 30 * math.cos(q), y + i * 30 * math.sin(q), R.uniform(60, 90), a + (58, -58)[i % 2], INK, 0.24
            )
    return g(out, filter=blur(5), opacity=0.3)


def lit(body, light, outside=False):
    """Lays the light of an evening over a picture that fills the screen."""
    shade = lambda fill: rect(0, 0, W, H, fill, style='mix-blend-mode:multiply')
    if light == 'dusk':
        body += foliage() if outside else window('#ffe0a0', 0.55)
        body += shade(lin('#ffeccb', '#ecd0a8', '#a3aaa2', '#47697a', a=35)) + glow(0, 0, W * 0.6, AMBER, 0.36)
    elif light == 'lamp':
        pool = rad(
            (0, '#fff2d4'), (0.35, '#f3cf9c'), (0.7, '#8f7f70'), (1, '#22404c'), at=(W * 0.42, H * 0.36, W * 0.68)
        )
        body += shade(pool) + glow(W * 0.4, H * 0.3, W * 0.44, AMBER, 0.26)
    else:
        body += foliage() if outside else window('#e8fff4', 0.5)
        body += rect(0, 0, W, H, '#2c5a70', opacity=0.3) + shade(lin('#cfe2e4', '#9dbcc6', '#5f8798', '#2f5068', a=40))
        body += glow(W, H * 0.04, W * 0.3, AMBER, 0.4)  # somebody has left a lamp on
    return body


def ground(material, light='lamp', colour=None):
    """A full-screen ground; another colour gives another table, cloth or wall."""
    R.seed(f'{material} {colour}')
    return lit(MATERIALS[material](colour), light, material in ('sand', 'turf', 'water'))
