"""A wheel of painted glass: a bedtime story that goes round."""
from corners import *
from places import places

R.seed('moon_tale')
SKY = lin(NIGHT, HARBOUR, mix(TIDE, PLUM, 0.25), at=(0, -60, 0, 60))
SEA = lin(tone(TIDE, 0.1), HARBOUR, NIGHT, at=(0, 0, 0, 60))


def stars(n=14, low=10):
    return ''.join(circ(R.uniform(-56, 56), R.uniform(-56, low), R.uniform(0.6, 1.5), FOAM, opacity=0.8) for _ in range(n))


def moon(x, y, r, awake=False):
    k = r / 20
    eyes = circ(-7, -2, 2, UMBER) + circ(7, -2, 2, UMBER) if awake else path(
        'M-11 -2Q-7 3 -3 -2M3 -2Q7 3 11 -2', stroke=UMBER, stroke_width=1.8, stroke_linecap='round'
    )
    face = circ(0, 0, 20, ball(LAMP)) + eyes + path('M-5 8Q0 12 5 8' if awake else 'M-3 9Q0 7 3 9', stroke=UMBER, stroke_width=1.8, stroke_linecap='round')
    face += circ(-12, 5, 3.5, RUST, opacity=0.25) + circ(12, 5, 3.5, RUST, opacity=0.25)
    return move(halo(r * 2.3, LAMP, 0.75), x, y) + move(face, x, y, round(k, 2))


def sea(y):
    waves = [[(u + i * 5, y + v + (i % 2) * 2.4) for i in range(5)] for u, v in ((-50, 12), (-6, 8), (26, 16), (-30, 26), (10, 30), (-14, 42))]
    return rect(-62, y, 124, 62 - y + 4, SEA) + threads(waves, mix(FOAM, TIDE, 0.3), 1.4, opacity=0.7)


def shining_fish(x, y, k=1.0, turn=0):
    b = path(
        'M-30 0Q-12 -20 12 -14Q30 -8 33 0Q30 8 12 14Q-12 20 -30 0Z', lin(tone(TIDE, 0.35), TIDE, tone(HARBOUR, 0.1))
    )
    b += path('M-26 0L-46 -14Q-40 0 -46 14Z', TIDE)
    b += circ(2, 1, 12, rad((0, '#fffbe0'), (0.6, LAMP, 0.9), (1, AMBER, 0.1))) + circ(23, -4, 3.4, '#fff')
    b += circ(24, -4, 1.8, INK) + path('M28 4Q24 8 20 6', stroke=INK, stroke_width=1.6)
    return move(halo(52, LAMP, 0.6) + b, x, y, k, turn)


def bird(x, y, k=1.0):
    """A gull in the air, seen from the side, that looks where it is going."""
    b = path('M-34 6Q-10 -6 10 -8Q18 -16 27 -12L38 -8L27 -5Q20 8 0 12Q-20 14 -34 6Z', lin('#fff8e6', MIST))
    b += path('M-6 -3Q-24 -34 -50 -36Q-34 -14 8 4Z', lin(MIST, '#fff8e6', a=40))
    b += path('M2 -5Q6 -36 28 -48Q24 -20 14 0Z', lin(tone(MIST, -0.2), '#f4ecd6', a=70))
    return move(b + circ(24, -9, 1.9, INK) + path('M29 -9L40 -7L29 -4Z', AMBER), x, y, k)


def house(x, y, chimney_lit):
    b = poly([(-30, 0), (-30, -34), (0, -58), (30, -34), (30, 0)], lin(tone(MIST, 0.1), tone(SLATE, -0.2), a=20))
    b += poly([(-38, -30), (0, -62), (38, -30), (32, -27), (0, -52), (-32, -27)], tone(RUST, -0.1))
    b += rect(12, -68, 13, 26, tone(RUST, -0.25)) + rect(10, -71, 17, 5, tone(RUST, 0.1))
    b += rect(-18, -26, 15, 15, LAMP if chimney_lit else INK) + rect(6, -22, 14, 22, tone(WALNUT, -0.2))
    return move((move(halo(32, LAMP, 0.9), 18, -70) if chimney_lit else '') + b, x, y)


def lighthouse_with(top):
    b = poly([(-15, 50), (-10, -8), (10, -8), (15, 50)], lin(PAPER, mix(RUST, PAPER, 0.5), a=0))
    b += rect(-12.5, 8, 25, 12, RUST) + rect(-14, 32, 28, 12, RUST) + rect(-15, -12, 30, 5, NIGHT)
    return b + top


PICTURES = [
    # Each ends with what begins the next one.
    rect(-62, -62, 124, 124, SKY) + stars() + moon(0, 4, 25) + sea(12) + path('M-38 14Q-30 0 -34 -12M38 14Q30 0 34 -12M-26 12Q-26 2 -30 -4', stroke=FOAM, stroke_width=2.4, stroke_linecap='round'),
    rect(-62, -62, 124, 124, lin(TIDE, HARBOUR, NIGHT)) + threads([[(-52, 52), (-46, 34), (-54, 18), (-47, 4)], [(48, 56), (54, 38), (46, 24)]], MOSS, 4) + shining_fish(2, 2, 1.15) + ''.join(circ(44 + i * 3, -12 - i * 13, 2 + i, 'none', stroke=FOAM, stroke_width=1.2) for i in range(3)),
    rect(-62, -62, 124, 124, SKY) + stars() + sea(34) + shining_fish(24, 10, 0.62, 80) + bird(-10, -6, 1.0),
    rect(-62, -62, 124, 124, SKY) + stars() + house(-12, 54, False) + bird(-22, -34, 0.6) + shining_fish(7, -34, 0.5, 84) + path('M1 -56v-5M13 -56v-5', stroke=FOAM, stroke_width=1.6),
    rect(-62, -62, 124, 124, lin(tone(WALNUT, 0.1), UMBER)) + rect(-62, 34, 124, 30, tone(WALNUT, 0.2)) + poly([(24, 34), (24, -20), (62, -30), (62, 34)], tone(RUST, -0.3)) + rect(34, -2, 28, 36, INK)
    + cat(-12, 46, 0.78) + move(halo(34, LAMP, 1), -12, 24) + circ(-12, 24, 8, '#fffbe0', opacity=0.7) + move(path('M-14 0H12M-8 -5V5M-2 -5V5M4 -5V5M12 0L19 -5V5ZM-14 0L-20 -4V4Z', stroke=PAPER, stroke_width=1.8, fill=PAPER), 34, 46),
    rect(-62, -62, 124, 124, SKY) + stars() + poly([(0, -28), (-70, -52), (-70, -4)], LAMP, opacity=0.4) + poly([(0, -28), (70, -52), (70, -4)], LAMP, opacity=0.4) + sea(36)
    + move(lighthouse_with(cat(0, -8, 0.46) + move(halo(30, LAMP, 1), 0, -20)), 0, 11) + ''.join(move(path('M-8 0H8L5 4H-5ZM0 -1V-12L7 -2Z', INK), x, y) for x, y in ((-40, 44), (38, 48))),
    rect(-62, -62, 124, 124, SKY) + stars(18) + cat(-14, 62, 0.72) + moon(28, -30, 15, True) + path('M4 6L14 -6M10 12L24 4M-2 -2L4 -14', stroke=FOAM, stroke_width=2.2, stroke_linecap='round'),
]


def slide(i):
    """Glass in a brass ring; the colours shine."""
    s = shade_round(64, 0.5) + circ(0, 0, 64, metal()) + circ(0, 0, 59, tone(BRASS, -0.6))
    s += clip(PICTURES[i], 'M-57 0A57 57 0 0 1 57 0A57 57 0 0 1 -57 0Z') + circ(0, 0, 57, rad((0.7, '#04121a', 0), (1, '#04121a', 0.45)))
    return s + path('M-46 -14Q-40 -40 -12 -48', stroke='#fffbe8', stroke_width=5, stroke_linecap='round', opacity=0.35)


wheel = circ(6, 12, 285, rad((0, '#04121a', 0.6), (0.9, '#04121a', 0.6), (1, '#04121a', 0)))
wheel += circ(0, 0, 272, metal(BRASS, 50)) + circ(0, 0, 262, rad((0, tone(WALNUT, 0.25)), (0.7, WALNUT), (1, tone(WALNUT, -0.35)), c=(0.4, 0.35), r=0.7))
wheel += ''.join(circ(0, 0, r, 'none', stroke=tone(WALNUT, t), stroke_width=1.3, opacity=0.4) for r, t in ((250, 0.5), (236, -0.5), (142, 0.5), (134, -0.5)))
wheel += ''.join(put(screw(5), 252 * math.cos(a), 252 * math.sin(a)) for a in [math.pi / 2 + i * math.tau / 7 for i in range(7)])
for x, y in places('mg_moon_tale', 'hole_?', around='wheel') + places('mg_moon_tale', 'slide_0', around='wheel'):
    wheel += move(hollow(62), x, y)
    a = math.atan2(y, x) + math.tau / 14  # the story goes round like a clock
    wheel += move(
        path('M-7 -9L8 0L-7 9Q-3 0 -7 -9Z', metal(), stroke=tone(BRASS, -0.5), stroke_width=1), 196 * math.cos(a),
        196 * math.sin(a), 1, math.degrees(a) + 90
    )
save_piece('minigames/moon_tale/wheel', 590, 590, wheel)
for i in range(7):
    save_piece(f'minigames/moon_tale/slide_{i}', 150, 150, slide(i))
save_piece('minigames/moon_tale/next', 170, 170, may_go(58))

hub = circ(0, 0, 126, metal(BRASS, 50)) + circ(0, 0, 119, tone(BRASS, -0.6))
hub += circ(0, 0, 117, rad((0, '#fff8e2'), (0.7, PAPER), (1, tone(PAPER, -0.3)), c=(0.42, 0.36), r=0.75))
save_piece('minigames/moon_tale/hub', 260, 260, hub)
save_piece('minigames/moon_tale/light', 170, 170, chosen(64))

whole = wheel
whole += ''.join(
    move(slide(i), x, y)
    for i, (x, y) in enumerate(
        places('mg_moon_tale', 'slide_0', around='wheel') + places('mg_moon_tale', 'hole_?', around='wheel')
    )
)
whole += hub + move(sign('moon', WALNUT, 110), 0, 0)
save_piece('minigames/moon_tale/exhibit', 196, 196, g(whole, transform='scale(.33)'))
