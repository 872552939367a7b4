"""What Marit lost and her father found again in the sky: five star signs, and among their stars what the stars are like."""
from corners import *
from second_looks import look

R.seed('stars')

# ---------- the sky, drawn small and shown four times as large: it has no edges
SKY = (800, 420)
sky = rect(0, 0, *SKY, lin('#081527', '#0d2945', '#153f55', a=100))
sky += line([(-40, 330), (170, 250), (330, 215), (520, 120), (860, 40)], '#8fb7cf', 110, opacity=0.2, filter=blur(26))
sky += line([(-40, 350), (200, 240), (420, 176), (620, 80), (860, 10)], '#d9c6e6', 44, opacity=0.16, filter=blur(14))
sky += ''.join(glow(x, y, r, c, 0.2) for x, y, r, c in ((120, 80, 130, '#6d5f9c'), (420, 360, 150, '#2f8a8f'), (700, 250, 160, '#7a5a8c')))
save('stars_search/sky', *SKY, sky)


def small_stars(w, h, n):
    s = ''
    for _ in range(n):
        x, y, r = R.uniform(6, w - 6), R.uniform(6, h - 6), R.choice([0.9, 1.1, 1.5, 2.2])
        s += circ(x, y, r, R.choice([FOAM, '#fff6d8', '#cfe2ff']), opacity=R.uniform(0.35, 0.95))
    return s


save('stars_search/small_stars', 640, 420, small_stars(640, 420, 90))


# ---------- a thing made of starlight
def starlight(strength=1.0):
    tables = (('R', '.07 .3 .72 1'), ('G', '.2 .5 .88 1'), ('B', '.42 .72 .98 1'))
    steps = '<feColorMatrix type="saturate" values=".0" result="grey"/><feComponentTransfer in="grey" result="blue">'
    steps += ''.join(f'<feFunc{c} type="table" tableValues="{t}"/>' for c, t in tables) + '</feComponentTransfer>'
    steps += '<feColorMatrix in="SourceGraphic" type="saturate" values=".7" result="own"/>'
    steps += '<feComposite in="blue" in2="own" operator="arithmetic" k2=".8" k3=".24" result="lit"/>'
    steps += '<feGaussianBlur in="SourceAlpha" stdDeviation="4"/>'
    steps += f'<feColorMatrix values="{as_colour("#a9d4ff", f"0 0 0 {0.75 * strength:.2f} 0")}" result="shine"/>'
    return filt(steps + merge('shine', 'lit'))


def fading(body, size):
    """Towards its lower right it thins out into the sky."""
    light = lin((0, '#ffffff'), (0.4, '#e0e0e0'), (1, '#303030'), a=62)
    return g(body, mask=f'url(#{define(f"""<mask id="ID">{rect(-0.7 * size, -0.7 * size, 1.4 * size, 1.4 * size, light)}</mask>""")})')


def starry(name, size, turn=0):
    k = size / 32
    s = fading(g(g(look(name), transform=f'rotate({turn}) scale({k:.3f}) translate(-16 -16)'), filter=starlight()), size)
    for _ in range(4):
        a, r = R.uniform(0, 6.3), R.uniform(0.15, 0.42) * size
        s += glow(r * math.cos(a), r * math.sin(a), 9, '#ffffff', 0.9) + circ(r * math.cos(a), r * math.sin(a), 1.7, '#ffffff')
    return s


THINGS = {
    'socks': 104, 'old-key': 108, 'feather': 112, 'bell': 100, 'ring': 92, 'candle': 112, 'teacup-without-handle': 96, 'watch': 108,
    'snail': 84, 'mushroom': 84, 'butterfly': 88, 'small-airplane': 96, 'mouse': 86, 'fallen-leaf': 88, 'spiral-shell': 84, 'crown': 90,
    'carrot': 92, 'four-leaf-clover': 84,
}  # fmt: skip
SEEN_AS = {'snail': 'snail, from above', 'mushroom': 'mushroom, brown', 'spiral-shell': 'spiral-shell, long', 'crown': 'crown, of paper'}
for name, size in THINGS.items():
    save_piece(f'stars_search/{name.replace("-", "_")}', size * 1.3, size * 1.3, starry(SEEN_AS.get(name, name), size))
for name, other in {'old-key': 'of iron', 'bell': 'with a handle', 'feather': 'of a peacock', 'candle': 'burnt down', 'ring': 'in its box', 'socks': 'striped'}.items():  # the second one looks otherwise
    save_piece(f'stars_search/{name.replace("-", "_")}_2', THINGS[name] * 1.3, THINGS[name] * 1.3, starry(f'{name}, {other}', THINGS[name]))
for name in list(THINGS)[:8]:
    save_piece(f'stars_search/{name.replace("-", "_")}_icon', 96, 96, drawing(name, 82))

# Beside each of them shines what could be taken for it: x, y from the star to aim at, y upwards as in the scene.
AROUND = {
    'umbrella': [('boxing-glove', -348, -58, 84, 0), ('ice-skate', -190, -20, 84, 0), ('hook', 276, -84, 84, 20), ('anchor, with four arms', 112, -96, 80, 0), ('fish', -8, 232, 80, -20), ('leaf-fluttering-in-wind', -180, 180, 84, 0), ('lobster', 392, 6, 84, 0), ('tropical-fish', 402, 190, 80, 0), ('pear', -430, 196, 78, 0)],
    'kite': [('light-bulb', -318, 116, 82, 20), ('tulip', -166, 40, 84, -10), ('hook', 350, 40, 84, 60), ('spoon', 196, 128, 88, 0), ('doughnut', -22, -146, 76, 0), ('ring-buoy', 138, -120, 76, 0), ('fish, eaten', 388, -70, 84, 0), ('rocket', -390, 214, 84, 0), ('turtle', -404, -60, 84, 0)],
    'swan': [('doughnut', -344, 56, 76, 0), ('ringed-planet', -204, -34, 84, 0), ('light-bulb', -44, 226, 80, 200), ('tulip', 126, 212, 80, 20), ('bucket, of wood', 352, -80, 80, 0), ('honey-pot, upset', 196, -130, 78, 0), ('fish', -368, 190, 80, 0), ('whale', 396, 76, 88, 0), ('octopus', -366, -120, 80, 0)],
    'boot': [('boxing-glove', 326, 120, 80, 0), ('gloves', 172, 60, 84, 30), ('lotion-bottle', -344, 108, 84, -8), ('salt', -190, 162, 80, 8), ('leaf-fluttering-in-wind', 214, -146, 84, 0), ('fish', 40, -160, 80, 20), ('octopus', -392, -50, 80, 0), ('hedgehog', 386, 226, 84, 0)],
    'rabbit': [('lotion-bottle', 316, -76, 84, 0), ('salt', 166, -126, 80, 12), ('compass', -296, 186, 80, 0), ('sports-medal', -140, 214, 84, 0), ('bucket, upset', -334, -82, 84, 0), ('pot-of-food', -166, -118, 78, 0), ('hedgehog', 44, 232, 80, 0), ('fish', 392, 196, 84, 20)],
}  # fmt: skip
for sign_, others in AROUND.items():
    save_piece(f'stars_search/{sign_}_around', 960, 600, ''.join(move(starry(what, size, turn), x, -y) for what, x, y, size, turn in others))

# ---------- the star signs, on the grid of 32 that the drawings have; the first star is the one to aim at
SIGNS_ = {
    'umbrella': ([(16, 16), (2, 16.5), (5, 8), (16, 3), (27, 8), (30, 16.5), (16, 26), (13, 29.5), (10.5, 26)], '1 2 3 4 5 0 1,0 6 7 8,0 3'),
    'kite': ([(11, 13.5), (4, 2), (16.5, 7), (17.5, 24.5), (2, 15), (21, 29), (27, 26), (24, 16), (27.5, 11)], '1 2 3 4 1,1 0 3 5 6 7 8,4 0 2'),
    'hiking-boot': ([(19, 16), (2, 9), (18, 9), (27, 20), (30, 26), (28, 29.5), (2, 29.5), (2, 26)], '1 2 0 3 4 5 6 7 1,7 4'),
    'swan': ([(16, 16), (4, 13), (2.5, 8), (7, 3.5), (12, 8), (10, 19), (24, 15), (29, 13), (30, 21), (24, 30), (10, 30), (5, 24)], '1 2 3 4 5 0 6 7 8 9 10 11 1'),
    'rabbit': ([(17, 12), (1, 16), (6, 8), (14, 2), (17, 6), (21, 8), (25, 12), (29.5, 14), (25, 22), (23, 30), (8, 30), (7.5, 19)], '1 2 3 4 5 0 6 7 8 9 10 11 1'),
}  # fmt: skip
STEP = 15


def lines(stars, ways):
    (x0, y0), s = stars[0], ''
    at = [((x - x0) * STEP, (y - y0) * STEP) for x, y in stars]
    for way in ways.split(','):
        s += line([at[int(i)] for i in way.split()], '#bcd8f2', 2.2, False, opacity=0.65, stroke_dasharray='2 7', stroke_linecap='round')
    return s + ''.join(glow(x, y, 20, '#bfe0ff', 0.8) + circ(x, y, 4.4, '#f4fbff') for x, y in at[1:])


for name, (stars, ways) in SIGNS_.items():
    key = name.split('-')[-1]
    save_piece(f'stars_search/{key}_sign', 600, 600, lines(stars, ways))
    (x0, y0), k = stars[0], STEP
    figure = g(look(name), transform=f'scale({k}) translate({-x0} {-y0})')
    save_piece(f'stars_search/{key}_figure', 600, 600, g(g(figure, filter=starlight(0.6)), opacity=0.3))

aim = glow(0, 0, 44, LAMP, 0.9) + move(sign('star', LAMP, 34), 0, 0) + circ(0, 0, 5, '#fffdf0')
save_piece('stars_search/aim', 110, 110, aim)

# ---------- stardust before the things, and the telescope before it all
for i in (1, 2, 3):
    cloud = ''.join(circ(R.uniform(-46, 46), R.uniform(-9, 9), R.uniform(26, 40), '#123a58', R.uniform(13, 20)) for _ in range(5))
    edge_ = ''.join(circ(R.uniform(-40, 40), R.uniform(-16, -6), R.uniform(14, 26), '#6f9dc0', R.uniform(4, 7)) for _ in range(4))
    save_piece(f'stars_search/dust_{i}', 190, 110, g(cloud, filter=blur(7)) + g(edge_, filter=blur(5), opacity=0.5) + move(small_stars(120, 36, 14), -60, -18))

cross = circ(0, 0, 84, 'none', stroke=metal(), stroke_width=9) + circ(0, 0, 77, 'none', stroke=tone(BRASS, -0.6), stroke_width=2)
for a in range(0, 360, 90):
    cross += g(rect(30, -2.5, 50, 5, metal(), 2) + rect(88, -7, 26, 14, metal(), 5), transform=f'rotate({a})')
cross += ''.join(g(rect(68, -1, 9, 2, BRASS), transform=f'rotate({a})') for a in range(0, 360, 15))
save_piece('stars_search/cross', 250, 250, g(cross, filter=rim(1.4, 5)))


def rib(x, turn):
    return g(
        rect(-34, -60, 68, 900, lin(tone(HARBOUR, -0.55), tone(HARBOUR, -0.2), tone(HARBOUR, -0.7), a=0))
        + rect(20, -60, 12, 900, metal(tone(BRASS, -0.25))),
        transform=f'translate({x} 0) rotate({turn})'
    )


front = g(rib(14, 3) + g(rib(14, 3), transform='translate(1366 0) scale(-1 1)'), filter=rim(1, 5))
sill = path('M0 768V640Q683 560 1366 640V768Z', lin(tone(UMBER, 0.16), tone(UMBER, -0.3), at=(0, 590, 0, 768)))
sill += ''.join(path(f'M0 {640 + d}Q683 {560 + d} 1366 {640 + d}', stroke=tone(UMBER, -0.4), stroke_width=2, opacity=0.6) for d in (22, 47, 76))
sill += path('M0 640Q683 560 1366 640', stroke=metal(tone(BRASS, -0.2)), stroke_width=9)
kept = glow(96, 612, 130, AMBER, 0.5) + cast(98, 690, 34, 8) + lantern(96, 590, 1.5)
kept += move(drawing('open-book', 104, -6), 1262, 690) + move(drawing('fountain-pen', 54, 20), 1222, 716)
save('stars_search/front', 1366, 768, front + g(sill, filter=rim(1, 4)) + kept)

# ---------- the last sign: a girl who isn't afraid of the dark
GIRL = [(0, -150), (-34, -112), (34, -112), (0, -84), (-64, -30), (84, -76), (-78, 110), (78, 110), (-26, 160), (30, 160)]
ways = [(0, 1, 3, 2, 0), (3, 4), (3, 5), (3, 6, 7, 3), (6, 8), (7, 9)]
s = ''.join(line([GIRL[i] for i in way], '#bcd8f2', 2.4, False, opacity=0.75, stroke_dasharray='2 7') for way in ways)
s += ''.join(glow(x, y, 24, '#bfe0ff', 0.9) + circ(x, y, 5, '#f4fbff') for x, y in GIRL if (x, y) != (84, -76))
save_piece('stars_search/marit_sign', 320, 420, s)
girl = circ(0, -116, 33, FOAM) + path('M-33 -118Q-38 -156 0 -156Q38 -156 33 -118Q20 -140 0 -140Q-20 -140 -33 -118Z', HONEY)
girl += path('M-30 -116Q-56 -92 -42 -66M30 -116Q54 -96 44 -70', stroke=HONEY, stroke_width=13, stroke_linecap='round')
girl += path('M-16 -82H16L80 112Q0 134 -80 112Z', TIDE)
girl += path('M-14 -72Q-44 -56 -64 -28M14 -72Q50 -62 82 -80', stroke=FOAM, stroke_width=15, stroke_linecap='round')
girl += path('M-26 118V154M28 118V154', stroke=FOAM, stroke_width=14, stroke_linecap='round')
save_piece('stars_search/marit_figure', 320, 420, g(g(girl, filter=starlight(0.8)), opacity=0.62))


# ---------- how it is met: a globe of dark glass with the sky inside
def globe_of_stars(lit):
    s = cast(0, 92, 62, 10) + path('M-44 92Q-40 74 -12 70V52H12V70Q40 74 44 92Z', metal(tone(BRASS, -0.15)))
    s += circ(0, -14, 68, rad((0, '#2f6f95' if lit else '#2a4656'), (0.7, '#123354' if lit else '#142c3a'), (1, '#081624'), c=(0.4, 0.32), r=0.7))
    for way in ([(-34, -46), (-10, -58), (16, -40), (4, -16), (-22, -20), (-34, -46)], [(10, 14), (34, 2), (46, -20)], [(-40, 12), (-18, 26), (2, 38)]):
        s += line(way, '#cfe6ff' if lit else MIST, 1.4, False, opacity=0.8 if lit else 0.35)
        s += ''.join((glow(x, y, 11, LAMP, 1) if lit else '') + circ(x, y, 2.6 if lit else 1.8, '#fffbe0' if lit else MIST) for x, y in way)
    s += path('M-52 -34Q-42 -62 -16 -72', stroke='#f3fbff', stroke_width=5, stroke_linecap='round', opacity=0.4)
    ring = path('M-82 -2Q0 34 82 -26', stroke=metal(), stroke_width=7) + circ(-82, -2, 7, metal()) + circ(82, -26, 7, metal())
    return g(s + ring, filter=rim(1.2, 5)) + (halo(80, '#9fd0ff', 0.4) if lit else '')


for lit, name in ((False, 'exhibit'), (True, 'exhibit_awake')):
    save_piece(f'stars_search/{name}', 190, 220, globe_of_stars(lit))
