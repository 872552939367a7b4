"""The locksmith's case: eight tools, and the hollows that they left in its velvet. Two and two are much alike.

Where they belong stands in the prefab searches/tools.
"""
from rooms import *

R.seed('tools_search')
STEEL, VELVET = mix(SLATE, MIST, 0.45), mix(PLUM, INK, 0.12)
STAFF, CHROME = tube(HONEY, 90), lin(tone(STEEL, 0.55), tone(STEEL, 0.1), tone(STEEL, 0.4), tone(STEEL, -0.45))


# ---------- tools, lying along x round 0, 0
def grip(x, w, h=26, c=HONEY):
    """Turned, with a brass ring where the steel begins."""
    b = path(
        f'M{x} {-h * .36:.1f}Q{x + w * .2:.0f} {-h * .7:.1f} {x + w * .5:.0f} {-h * .42:.1f}T{x + w} {-h * .3:.1f}Q{x + w + 10} 0 {x + w} {h * .3:.1f}Q{x + w * .75:.0f} {h * .62:.1f} {x + w * .5:.0f} {h * .42:.1f}T{x} {h * .36:.1f}Z',
        tube(c, 90)
    )
    return b + rect(x - 5, -h * 0.4, 12, h * 0.8, tube(BRASS, 90), 2)


def hammer():
    """One end for nails, a ball for rivets."""
    head = path(
        'M-106 -18L-100 -30H-82L-76 -18V18L-70 26V44Q-91 50 -112 44V26L-106 18Z',
        lin(tone(STEEL, 0.5), STEEL, tone(STEEL, -0.45), a=20)
    )
    head += circ(-91, -38, 15, ball(STEEL))
    return rect(-84, -9, 190, 18, STAFF, 8) + head


def mallet():
    head = path('M-116 -40Q-92 -50 -66 -40L-62 40Q-92 50 -118 40Z', lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.4), a=20))
    rings = ''.join(rect(-117, y, 54, 7, tube(BRASS, 0), 2) for y in (-32, 25))
    return path('M-70 -8L96 -12Q110 0 96 12L-70 8Z', STAFF) + head + rings


def pliers():
    legs = path('M-44 -8Q10 -44 104 -40Q114 -32 104 -25Q30 -26 -20 8ZM-44 8Q10 44 104 40Q114 32 104 25Q30 26 -20 -8Z', tube(RUST, 90))
    jaws = path('M-114 -3Q-96 -20 -56 -20L-30 -12L-28 12L-56 20Q-96 20 -114 3Z', CHROME)
    return legs + jaws + line([(-113, 0), (-58, 0)], INK, 2.4, False) + circ(-42, 0, 9, ball(STEEL))


def pincers():
    legs = path('M-38 -8Q10 -40 106 -30Q114 -24 106 -17Q30 -20 -16 8ZM-38 8Q10 40 106 30Q114 24 106 17Q30 20 -16 -8Z', CHROME)
    jaws = path(
        'M-106 -2Q-104 -40 -70 -40Q-40 -36 -26 -10V10Q-40 36 -70 40Q-104 40 -106 2L-98 2Q-92 26 -70 26Q-56 22 -52 0Q-56 -22 -70 -26Q-92 -26 -98 -2Z',
        CHROME
    )
    return legs + jaws + circ(-36, 0, 9, ball(BRASS))


def file():
    teeth = path(''.join(f'M{x} -11l10 22' for x in range(-112, 6, 7)), stroke=tone(STEEL, -0.45), stroke_width=1.8, opacity=0.8)
    return path('M-118 -10Q-50 -17 16 -13V13Q-50 17 -118 10Z', CHROME) + teeth + grip(22, 82, 34, RUST)


def screwdriver():
    return path('M-118 -9H-104L-92 -5H18V5H-92L-104 9H-118Z', CHROME) + grip(22, 82, 38, MOSS)


def spanner():
    ends = 'M-118 -14L-98 -30Q-70 -32 -60 -12L62 -9Q72 -28 98 -24L80 -8V8L98 24Q72 28 62 9L-60 12Q-70 32 -98 30L-118 14L-92 10V-10Z'
    return path(ends, CHROME) + path('M-44 0H46', stroke=tone(STEEL, -0.4), stroke_width=5, stroke_linecap='round', opacity=0.6)


def great_key():
    bow = ''.join(circ(x, y, 21, 'none', stroke=metal(), stroke_width=10) for x, y in ((70, -17), (70, 17), (94, 0)))
    bit = path('M-112 4V44H-98V30H-88V44H-74V4Z', metal())
    return bow + rect(-118, -7, 170, 14, tube(BRASS, 90), 5) + bit + ''.join(rect(x, -11, 8, 22, tube(BRASS, 90), 3) for x in (28, -64))


TOOLS = dict(hammer=hammer, mallet=mallet, pliers=pliers, pincers=pincers, file=file, screwdriver=screwdriver, spanner=spanner, great_key=great_key)


# ---------- velvet, and what it remembers
def pressed(body, deep=9, light=0.5):
    """The hollow that something leaves: dark, and lit where it ends."""
    flat = f'<feMorphology in="SourceAlpha" operator="dilate" radius="3"/><feGaussianBlur stdDeviation="1.2" result="wide"/><feColorMatrix in="wide" values="{as_colour(tone(VELVET, -.42), "0 0 0 3 -.6")}" result="flat"/>'
    lip = f'<feOffset in="wide" dx="1.6" dy="2.4"/><feColorMatrix values="{as_colour("#ffc9a8", f"0 0 0 {light} 0")}" result="lip"/>'
    steps = flat + lip + edge(deep * 0.8, deep, deep * 0.5, '#04070d', 0.85, 'shade') + merge('lip', 'flat', 'shade')
    return g(body, filter=filt(steps, 0.15))


for name, draw in TOOLS.items():
    save_piece(f'tools_search/{name}', 260, 120, g(draw(), filter=rim(1.4, 5)))
    save_piece(f'tools_search/{name}_hollow', 260, 120, pressed(draw()))
    save_piece(f'tools_search/{name}_there', 260, 120, pressed(draw(), 4, 0.2) + g(draw(), filter=rim(1.4, 5)))

# ---------- the case, open: velvet, and the tray beside it
def brass_screws(*places):
    return ''.join(put(screw(4), x, y) for x, y in places)


inner = move(inside(820, 590, VELVET) + sunk(820, 590, 0, 15), 555, 290)
folds = ''.join(
    path(
        f'M150 {y}Q430 {y - 16} 610 {y + 6}T970 {y - 8}', stroke=mix(VELVET, '#ffc8a0', 0.3), stroke_width=22,
        opacity=0.16, filter=blur(12)
    )
    for y in (70, 220, 370, 500)
)
well = rect(0, 0, 146, 580, lin(tone(UMBER, 0.1), UMBER, a=0)) + fibres(0, 0, 146, 580, tone(UMBER, 0.1), True)
wall = rect(132, 0, 20, 580, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.4), a=0)) + rect(150, 0, 5, 580, metal(BRASS, 90))
plate_ = shade_flat(150, 38, 5, 0.5, 3) + rect(-75, -19, 150, 38, metal(), 5)
plate_ += write('L. Marlow', 0, 7, 22, tone(BRASS, -0.65)) + brass_screws((-65, 0), (65, 0))
ruler = rect(-170, -17, 340, 34, metal(BRASS, 80), 3)
ruler += path(
    ''.join(f'M{-160 + i * 8} -16v{14 if i % 5 == 0 else 8}' for i in range(41)), stroke=UMBER, stroke_width=1.6
)
spots = [(29 * (i / 11) ** 0.5 * math.cos(i * 2.4), 29 * (i / 11) ** 0.5 * math.sin(i * 2.4)) for i in range(12)]
tin = circ(0, 0, 52, metal()) + circ(0, 0, 45, tone(UMBER, -0.3)) + ''.join(put(screw(round(R.uniform(7, 9))), x, y, 1, R.uniform(0, 90)) for x, y in spots)
whole = inner + folds + move(pressed(rect(-170, -17, 340, 34, INK, 3), 4) + ruler, 690, 536, 1, -1)
whole += move(pressed(circ(0, 0, 52, INK), 4) + tin, 884, 420) + move(plate_, 250, 540) + well + wall
save('tools_search/case', 960, 580, whole + glow(420, 60, 620, AMBER, 0.12, 420))

# A duster, dropped over one of the hollows: it fell in folds, and one corner turned over.
cloth = mix(AMBER, HONEY, 0.45)
hem = 'M-136 -22Q-96 -40 -62 -58Q-34 -48 -6 -62Q40 -50 74 -66Q104 -44 138 -34Q122 -4 130 22Q112 44 70 46Q44 64 8 50Q-30 70 -64 54Q-92 62 -116 46Q-112 12 -136 -22Z'
stripe = ''.join(
    path(
        'M-128 -16Q-92 -32 -60 -48Q-34 -39 -6 -52Q40 -41 72 -55Q100 -36 128 -28', stroke=RUST, stroke_width=w,
        transform=f'translate(0 {y})'
    )
    for w, y in ((4, 0), (2, 7))
)
creases = (
    (-62, -58, -20, 6, 8, 50), (-6, -62, 10, -10, 70, 46), (74, -66, 60, -16, 130, 22), (-116, 46, -66, 10, -96, -36),
    (-64, 54, -40, 26, -20, 6), (70, 46, 64, 14, 60, -16)
)
valleys = ''.join(path(f'M{x} {y}Q{u} {v} {i} {j}', stroke=tone(cloth, -0.6), stroke_width=11, opacity=0.55, filter=blur(4)) for x, y, u, v, i, j in creases)
ridges = ''.join(
    path(
        f'M{x - 9} {y}Q{u - 10} {v - 4} {i - 10} {j}', stroke=tone(cloth, 0.65), stroke_width=5, opacity=0.6,
        filter=blur(2)
    )
    for x, y, u, v, i, j in creases
)
turned = path('M138 -34Q122 -4 130 22Q104 20 92 2Q112 -16 138 -34Z', lin(tone(cloth, -0.1), tone(cloth, -0.4), a=60))
turned += path('M138 -34Q112 -16 92 2Q104 20 130 22', stroke=tone(cloth, 0.5), stroke_width=2, opacity=0.8)
duster = path(hem, '#04070d', transform='translate(5 9)', opacity=0.6, filter=blur(5))
duster += clip(path(hem, lin(tone(cloth, 0.3), cloth, tone(cloth, -0.35), a=50)) + stripe + valleys + ridges, hem)
duster += turned + path(hem, stroke=tone(cloth, -0.4), stroke_width=1.6)
save_piece('tools_search/duster', 300, 160, duster)
save_piece('tools_search/mouse', 90, 90, drawing('mouse', 74))  # who slept below it

# The light that runs over them when all are home.
save_piece('tools_search/gleam', 240, 560, path('M26 -236H84L-26 236H-84Z', '#fff0c8', opacity=0.34, filter=blur(15)))

# ---------- how it is met in the hall: closed, and open
box = lambda w, h: cast(0, h / 2 + 2, w * 0.62, 9, 0.7) + rect(-w / 2, -h / 2, w, h, lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.45)), 6)
metalwork = ''.join(rect(x, -24, 12, 48, metal(), 2) for x in (-66, 54)) + rect(-12, -8, 24, 20, metal(), 4) + circ(0, 0, 3, INK)
save_piece('tools_search/exhibit', 180, 110, path('M-24 -26Q-22 -44 0 -44T24 -26', stroke=tone(UMBER, 0.25), stroke_width=8) + box(150, 50) + metalwork)
lid = path(
    'M-70 -24L-62 -92H62L70 -24Z', lin(tone(WALNUT, 0.1), tone(WALNUT, -0.3)), stroke=tone(WALNUT, 0.3), stroke_width=3
)
lid += path('M-60 -28L-54 -84H54L60 -28Z', VELVET)
up = ''.join(
    move(g(TOOLS[n](), filter=rim(2, 6)), x, -46, 0.36, r)
    for n, x, r in (('hammer', -38, 82), ('screwdriver', -12, -96), ('great_key', 14, -84), ('spanner', 42, 100))
)
save_piece('tools_search/exhibit_awake', 180, 220, lid + up + box(150, 50) + metalwork)
