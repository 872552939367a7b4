"""Webs in a moonlit cellar window, torn by a cat, and the spider who mends them in her boots."""
from corners import *
from places import places

R.seed('spider_web')
SILK = mix(FOAM, PAPER, 0.3)
OAK = tone(WALNUT, -0.12)


def night(outline, x0, y0, x1, y1):
    """What the windows show: a moon behind thin clouds, and roofs far below."""
    s = rect(x0, y0, x1 - x0, y1 - y0, lin(tone(NIGHT, 0.06), mix(NIGHT, HARBOUR, 0.45), mix(HARBOUR, TIDE, 0.4)))
    s += ''.join(circ(R.uniform(x0, x1), R.uniform(y0, y0 + (y1 - y0) * 0.7), R.uniform(0.8, 2.1), FOAM, opacity=R.uniform(0.25, 0.8)) for _ in range(90))
    s += move(halo(190, MIST, 0.6), 330, -150)
    s += circ(330, -150, 44, rad((0, '#fff9e6'), (0.8, PAPER), (1, tone(PAPER, -0.1))))
    s += circ(318, -160, 8, tone(PAPER, -0.14), opacity=0.5) + circ(342, -138, 11, tone(PAPER, -0.14), opacity=0.5)
    s += ''.join(circ(x, y, w, MIST, 9, opacity=0.13) for x, y, w in ((250, -120, 120), (370, -176, 90), (-280, -60, 150), (-60, -150, 110)))
    roofs = f'M{x0} {y1}V{y1 - 62}'
    x = x0
    while x < x1:
        w, h = R.uniform(40, 84), R.uniform(24, 62)
        roofs += f'L{x + w / 2:.0f} {y1 - 58 - h:.0f}L{x + w:.0f} {y1 - 54:.0f}'
        x += w
    s += path(roofs + f'V{y1}Z', lin(tone(NIGHT, -0.2), NIGHT))
    s += ''.join(rect(R.uniform(x0 + 20, x1 - 20), y1 - R.uniform(20, 62), 6, 8, AMBER, opacity=0.8) for _ in range(14))
    return clip(s, outline)


def beam(x0, y0, x1, y1, w=34):
    """A hewn beam between two points."""
    l, a = math.dist((x0, y0), (x1, y1)), math.degrees(math.atan2(y1 - y0, x1 - x0))
    s = rect(-8, -w / 2 + 9, l + 16, w, '#04121a', 4, opacity=0.45, filter=blur(5))
    s += rect(-8, -w / 2, l + 16, w, lin(tone(OAK, 0.3), OAK, tone(OAK, -0.4)), 4) + fibres(-8, -w / 2, l + 16, w, OAK)
    return g(s, transform=f'translate({x0} {y0}) rotate({a:.1f})')


def anchors(lines):
    return threads(lines, SILK, 1.6, opacity=0.5)


def paws(x, y, turn):
    """Who has been here."""
    paw = circ(0, 5, 8, FOAM, 7) + ''.join(circ(a, b, 3.6, FOAM) for a, b in ((-10, -4), (-4, -10), (4, -10), (10, -4)))
    return g(move(paw, x, y, 1, turn), opacity=0.4)


# ---- three panes, of which each holds a web

panes = [(x - 133, -236, x + 133, 236) for x in (-310, 0, 310)]
s = shade_flat(960, 540, 6, 0.6, 10)
for x0, y0, x1, y1 in panes:
    s += night(f'M{x0} {y0}H{x1}V{y1}H{x0}Z', -450, -240, 450, 240)
    s += rect(x0, y0, x1 - x0, y1 - y0, 'none', stroke=lin((0, '#04121a', 0.8), (0.5, '#04121a', 0.1), a=55), stroke_width=18)
for x in (-462, -155, 155, 462):
    s += beam(x, -262, x, 262, 42)
s += beam(-486, -252, 486, -252, 44) + beam(-500, 252, 500, 252, 50)
knots = places('mg_spider_web', 'stage_1/knot_*', around='stage_1')
for i, x in enumerate((-310, 0, 310)):
    a, b, c, d, _ = knots[i * 5:i * 5 + 5]
    s += anchors(
        [
            [c, (x + 134, -236)], [c, (x + 134, c[1] + 26)], [d, (x - 134, -236)], [d, (x - 134, d[1] + 40)],
            [a, (x - 134, 236)], [b, (x + 134, 236)], [a, (a[0] + 30, 236)]
        ]
    )
for i, (x, y) in enumerate(((-410, 246), (-352, 256), (-290, 244), (-226, 257), (-60, 246), (6, 256), (66, 244), (230, 256), (292, 245))):
    s += paws(x, y, 90 + (i % 2) * 10)
x, y = knots[15]
bed = cast(3, 12, 44, 30, 0.6) + rect(-40, -26, 80, 56, lin(tone(RUST, 0.25), RUST, tone(RUST, -0.35), a=50), 5)
bed += rect(-33, -20, 66, 44, mix(PAPER, MIST, 0.3), 4) + rect(-33, 0, 66, 26, lin(tone(HARBOUR, 0.3), HARBOUR), 4)
bed += rect(-24, -16, 48, 14, tone(PAPER, 0.25), 6)
s += move(bed, x, y)
save_piece('minigames/spider_web/windows', 1100, 620, s)

# ---- a fanlight, on whose rays the last web hangs

ARCH = 'M-470 216A470 444 0 0 1 470 216Z'
for morning, name in ((False, 'fanlight'), (True, 'morning')):
    s = path('M-496 250V206A496 470 0 0 1 496 206V250Z', '#04121a', opacity=0.5, filter=blur(8))
    s += path('M-500 246V206A500 472 0 0 1 500 206V246Z', lin(tone(OAK, 0.25), OAK, tone(OAK, -0.3)), filter=rim(2, 8))
    if morning:
        s += clip(
            rect(-480, -250, 960, 480, lin(mix(TIDE, MIST, 0.4), mix(PAPER, AMBER, 0.3), tone(AMBER, 0.1)))
            + move(halo(420, LAMP, 0.9), 0, 216) + circ(0, 214, 60, '#fffbe6')
            + ''.join(
                circ(x, y, w, RUST, 8, opacity=0.2)
                for x, y, w in ((-200, 40, 140), (180, -20, 160), (60, 100, 200))
            ),
            ARCH
        )
    else:
        s += night(ARCH, -480, -250, 480, 226)
    s += path(ARCH, stroke=lin((0, '#04121a', 0.8), (0.5, '#04121a', 0.1), a=55), stroke_width=16)
    s += path('M-92 216A92 88 0 0 1 92 216Z', lin(tone(OAK, 0.2), tone(OAK, -0.3)), filter=rim(2, 6)) + move(sign('sun', BRASS, 54), 0, 178)
    knots = places('mg_spider_web', 'stage_2/knot_*', around='stage_2')
    s += anchors([[(x, y), (x * 1.13, 216 + (y - 216) * 1.1)] for x, y in knots[2::3]] + [[(x, y), (x * 0.6, 216 + (y - 186) * 0.6)] for x, y in knots[0::3]])
    s += beam(-516, 236, 516, 236, 46)
    save_piece(f'minigames/spider_web/{name}', 1100, 620, s)

# ---- thread and knots

whole = rect(-50, 2, 100, 3, '#04121a', opacity=0.3) + rect(-50, -3, 100, 5, SILK, opacity=0.35) + rect(-50, -1.6, 100, 3, '#fffdf0')
save_piece('minigames/spider_web/whole', 100, 14, whole)
torn = path('M-50 0Q-36 1 -30 6T-20 17', stroke=SILK, stroke_width=2, opacity=0.75, stroke_linecap='round')
torn += path('M50 0Q38 1 33 5T24 14', stroke=SILK, stroke_width=2, opacity=0.75, stroke_linecap='round')
torn += line([(-50, 0), (50, 0)], SILK, 2, False, opacity=0.28, stroke_dasharray='3 5')
save_piece('minigames/spider_web/torn', 100, 44, torn)
save_piece('minigames/spider_web/bead', 28, 28, circ(1, 2, 6, '#04121a', opacity=0.5) + circ(0, 0, 5.5, ball(MIST)))
save_piece('minigames/spider_web/open', 96, 96, may_go(36))
save_piece(
    'minigames/spider_web/dew', 52, 60,
    halo(26, FOAM, 0.5)
    + path(
        'M0 -22Q17 2 15 10Q12 24 0 24Q-12 24 -15 10Q-17 2 0 -22Z',
        rad((0, '#ffffff', 0.95), (0.5, tone(TIDE, 0.45), 0.9), (1, tone(TIDE, 0.1), 0.95), c=(0.4, 0.7), r=0.7)
    )
    + circ(-5, 6, 4, '#ffffff') + path('M8 14Q6 20 0 20', stroke='#ffffff', stroke_width=2, stroke_linecap='round')
)

# ---- the spider, from above; she looks up and has eight boots

PLUSH = mix(PLUM, INK, 0.25)


def spider():
    legs = ''
    for side in (-1, 1):
        for i, (kx, ky, fx, fy) in enumerate(((22, -30, 27, -47), (34, -16, 45, -26), (35, 8, 47, 16), (24, 24, 33, 41))):
            legs += path(
                f'M{side * 8} {-8 + i * 5}L{side * kx} {ky}L{side * fx} {fy}', stroke=tone(PLUSH, -0.2), stroke_width=5,
                stroke_linecap='round', stroke_linejoin='round'
            )
            boot = rect(-5, -8, 10, 15, even_boot, 5) + rect(-6, 4, 12, 4, tone(PAPER, 0.1), 2)
            legs += move(boot, side * fx, fy, 1, math.degrees(math.atan2(fy - ky, side * (fx - kx))) + 90)
    s = circ(0, 14, 23, rad((0, tone(PLUSH, 0.4)), (0.7, PLUSH), (1, tone(PLUSH, -0.35)), c=(0.5, 0.45), r=0.6), 25)
    s += ''.join(
        path(
            f'M{-w} {y}Q0 {y - 9} {w} {y}', stroke=tone(AMBER, 0.1), stroke_width=4, stroke_linecap='round', opacity=0.9
        )
        for w, y in ((12, 8), (15, 18), (10, 28))
    )
    s += circ(0, -15, 16, rad((0, tone(PLUSH, 0.45)), (0.8, PLUSH), (1, tone(PLUSH, -0.2))))
    for x in (-7, 7):
        s += circ(x, -22, 6.5, '#fffdf0') + circ(x, -24, 3.2, INK)
    return legs + s


even_boot = tone(RUST, 0.12)
save_piece('minigames/spider_web/spider', 110, 110, g(circ(0, 2, 34, '#04121a', opacity=0.35, filter=blur(7))) + spider())

# ---- what hangs in its room: a frame with a web, from which she lets herself down
web = ''.join(line([(0, 0), (72 * math.cos(a), 72 * math.sin(a))], SILK, 1.8, False) for a in [i * math.tau / 9 for i in range(9)])
web += ''.join(
    path(
        'M'
        + 'L'.join(
            f'{r * (1 + 0.05 * (i % 2)) * math.cos(i * math.tau / 9):.1f} {r * (1 + 0.05 * (i % 2)) * math.sin(i * math.tau / 9):.1f}'
            for i in range(10)
        ),
        stroke=SILK, stroke_width=1.5, opacity=0.9
    )
    for r in (16, 30, 45, 60)
)
save_piece('minigames/spider_web/exhibit', 200, 190, gilded(130, 120, NIGHT, OAK) + clip(web, 'M-65 -60H65V60H-65Z'))
save_piece('minigames/spider_web/exhibit_thread', 10, 110, rect(-0.9, -55, 1.8, 110, SILK))
