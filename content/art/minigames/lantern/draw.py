"""A lantern at night, in which fireflies settle; rain, snow and wind would put them out."""
from corners import *

R.seed('lantern')


def firefly(k=1.0):
    s = halo(46 * k, LAMP, 0.85)
    s += ''.join(
        path(
            f'M0 {-4 * k}Q{x * 34 * k} {-34 * k} {x * 38 * k} {-6 * k}Q{x * 20 * k} {6 * k} 0 {2 * k}Z', FOAM,
            opacity=0.75
        )
        for x in (-1, 1)
    )
    s += circ(0, 14 * k, 13 * k, rad((0, '#fffbe6'), (0.6, LAMP), (1, AMBER)), 18 * k) + circ(0, -10 * k, 10 * k, ball(UMBER))
    return (
        s
        + ''.join(
            circ(x * 4 * k, -12 * k, 2.6 * k, '#fffbe6')
            + path(
                f'M{x * 4 * k} {-18 * k}Q{x * 8 * k} {-30 * k} {x * 15 * k} {-30 * k}', stroke=UMBER,
                stroke_width=2 * k, stroke_linecap='round'
            )
            for x in (-1, 1)
        )
    )


def face(y, c=INK):
    return ''.join(circ(x, y, 3.2, c) for x in (-9, 9)) + path(f'M-8 {y + 14}Q0 {y + 7} 8 {y + 14}', stroke=c, stroke_width=2.8, stroke_linecap='round')


save_piece('minigames/lantern/firefly', 130, 130, firefly(1.25))
umbrella = path('M-50 -22Q-44 -62 0 -62Q44 -62 50 -22Q36 -32 25 -22Q12 -32 0 -22Q-12 -32 -25 -22Q-36 -32 -50 -22Z', lin(tone(LEAF, 0.25), LEAF, tone(MOSS, -0.3), a=60))
umbrella += threads([[(0, -61), (x * 0.7, -42), (x, -23)] for x in (-25, 25)], tone(MOSS, -0.3), 2)
held = line([(0, -60), (0, 8)], tone(WALNUT, 0.2), 3.4)
save_piece('minigames/lantern/firefly_in_the_rain', 130, 130, move(held, 26, 0) + move(firefly(1.05), 0, 16) + move(umbrella, 6, 0))
drop = circ(0, 0, 50, FOAM, opacity=0.14)
drop += path(
    'M0 -46Q34 -2 34 16A34 34 0 0 1 -34 16Q-34 -2 0 -46Z',
    rad((0, tone(TIDE, 0.7)), (0.6, tone(TIDE, 0.2)), (1, HARBOUR), c=(0.35, 0.4), r=0.8), stroke=FOAM, stroke_width=2.4
)
drop += face(8)
save_piece('minigames/lantern/drop', 130, 130, drop)
# It has heard that only fireflies are let in. The wings are paper, and the string shows.
paper = ''.join(path(f'M{x * 16} 4L{x * 60} -24L{x * 56} 14L{x * 20} 18Z', PAPER, stroke=tone(PAPER, -0.4), stroke_width=1.6) + path(f'M{x * 16} 8L{x * 54} -4', stroke=tone(PAPER, -0.35), stroke_width=1.4) for x in (-1, 1))
feelers = ''.join(path(f'M{x * 3} -38Q{x * 8} -56 {x * 18} -56', stroke=RUST, stroke_width=3, stroke_linecap='round') + circ(x * 19, -56, 4, RUST) for x in (-1, 1))
save_piece('minigames/lantern/drop_dressed_up', 130, 130, paper + feelers + drop + path('M-33 6Q0 -6 33 6', stroke=RUST, stroke_width=2.4))
drops = [(i / 11 * math.tau, R.uniform(30, 54), R.uniform(3, 7)) for i in range(11)]
save_piece('minigames/lantern/puff', 130, 130, ''.join(circ(d * math.cos(a), d * math.sin(a), r, FOAM, opacity=0.9) for a, d, r in drops) + circ(0, 0, 24, 'none', stroke=FOAM, stroke_width=4, opacity=0.6))
flake = circ(0, 0, 50, FOAM, opacity=0.14)
flake += ''.join(
    g(
        path('M0 0V-48M0 -30L-13 -42M0 -30L13 -42', stroke=FOAM, stroke_width=7, stroke_linecap='round'),
        transform=f'rotate({a})'
    )
    for a in range(0, 360, 60)
)
flake += circ(0, 0, 24, ball(FOAM)) + face(-3)
save_piece('minigames/lantern/snow', 130, 130, flake)
gust = circ(0, 0, 50, FOAM, opacity=0.14)
gust += path(
    'M-50 -18H16Q36 -18 34 -36Q28 -50 14 -42M-54 2H36Q54 4 50 20Q42 32 30 24M-44 22H6Q22 24 18 38Q10 48 0 42',
    stroke=tone(MIST, 0.5), stroke_width=8, stroke_linecap='round'
)
save_piece('minigames/lantern/gust', 130, 130, gust)

save_piece(
    'minigames/lantern/glow', 620, 620,
    glow(0, 0, 300, AMBER, 0.3)
    + ''.join(
        circ(0, 0, r, 'none', stroke=LAMP, stroke_width=1.4, stroke_dasharray='2 13', opacity=0.35)
        for r in (190, 245, 300)
    )
)
# A tree at the right stretches its branch over half the meadow. Both are drawn as they lie there, from 150, -258.
branch = [(-530, 26), (-370, -12), (-190, -6), (-20, -24), (200, -14), (400, 14), (580, 70)]
tree = line(branch, tone(WALNUT, -0.65), 27) + line(branch, tone(WALNUT, -0.35), 19) + line([(x, y - 6) for x, y in branch], tone(WALNUT, 0.2), 3, opacity=0.6)
tree += line([(-20, -24), (50, -66), (140, -84)], tone(WALNUT, -0.35), 10) + rope([(-150, -12), (-147, 30), (-150, 78)], 5)
for x, y, a in (
    (-470, 0, 200), (-420, 20, 40), (-330, -20, 320), (-260, 6, 150), (-60, -26, 20), (40, 4, 130), (90, -76, 10),
    (140, -90, 60), (120, -70, 130), (170, -8, 100), (-210, -14, 340), (250, -20, 310), (290, 10, 70), (-490, 14, 250),
    (-500, 22, 80)
):
    tree += leaf(x, y, R.uniform(44, 66), a, vary(mix(MOSS, HARBOUR, 0.35), 0.1), 0.4)
save_piece('minigames/lantern/branch', 1100, 240, tree)

# ---------- the meadow: far away, so half the size will do
def hills(y, rise, c):
    crest = smooth([(-820, y), (-500, y - rise), (-120, y - rise * 0.2), (260, y - rise * 1.1), (820, y + 10)], False)
    return path(crest + 'V460H-820Z', lin(tone(c, 0.12), tone(c, -0.45)))


night = rect(-800, -450, 1600, 900, lin(mix(INK, NIGHT, 0.6), NIGHT, mix(HARBOUR, TIDE, 0.25), mix(TIDE, MIST, 0.2)))
night += ''.join(circ(R.uniform(-790, 790), R.uniform(-440, 60), R.uniform(1.2, 2.8), FOAM, opacity=R.uniform(0.25, 0.85)) for _ in range(130))
night += glow(-430, -215, 330, FOAM, 0.5) + circ(-430, -215, 56, rad((0, '#fffbe6'), (1, tone(PAPER, 0.1))))
night += circ(-416, -226, 11, tone(PAPER, -0.1), opacity=0.5) + circ(-446, -196, 15, tone(PAPER, -0.1), opacity=0.4)
night += hills(120, 50, mix(HARBOUR, SLATE, 0.4))
for x, k in ((-650, 1.1), (-575, 0.8), (-520, 1), (340, 0.9), (410, 1.2), (490, 0.8)):
    crown = rect(-4, 0, 8, 52, tone(WALNUT, -0.5)) + ''.join(circ(u, v, r, mix(HARBOUR, MOSS, 0.3)) for u, v, r in ((0, -22, 30), (-22, 4, 24), (22, 4, 25)))
    night += move(crown + circ(-9, -28, 17, mix(TIDE, MOSS, 0.35), opacity=0.55) + circ(-27, 0, 12, mix(TIDE, MOSS, 0.35), opacity=0.45), x, 78, k)
night += hills(190, 40, mix(HARBOUR, MOSS, 0.45)) + hills(270, 30, mix(NIGHT, MOSS, 0.4))
for _ in range(90):
    x, y = R.uniform(-790, 790), R.uniform(290, 440)
    night += move(tuft(mix(NIGHT, MOSS, R.uniform(0.3, 0.65)), R.uniform(30, 62), 7), x, y)
trunk = 'M800 -450H560Q604 -300 596 -120Q588 120 520 330Q640 300 690 350Q760 310 800 330Z'
night += path(trunk, lin(tone(WALNUT, -0.5), mix(UMBER, INK, 0.5), a=0))
night += ''.join(
    line(
        [(x, -450), (x + 12, -120), (x - 20, 150), (x - 30 + (x - 700) * 0.3, 310)], tone(WALNUT, -0.8), 4, opacity=0.6
    )
    for x in (640, 680, 730)
)
night += glow(0, 60, 420, AMBER, 0.35)
save_piece('minigames/lantern/night', 800, 450, g(night, transform='scale(.5)'))
K = 1.3  # how much larger the lantern hangs there than it is drawn here
glass = 'M-74 -92Q-92 0 -74 104H74Q92 0 74 -92Z'
body = circ(0, -158, 24, 'none', stroke=metal(), stroke_width=8)
body += path('M-40 -140H40L84 -92H-84Z', lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.5), a=0))
body += circ(0, -140, 40, tone(BRASS, 0.1), 9)
body += path(glass, lin(mix(NIGHT, SLATE, 0.5), INK), opacity=0.9)
body += path('M-60 -80Q-74 0 -62 90', stroke=FOAM, stroke_width=7, stroke_linecap='round', opacity=0.3)
cage = ''.join(
    path(f'M{x * 0.82} -92Q{x} 0 {x * 0.82} 104', stroke=tone(BRASS, -0.2), stroke_width=6)
    for x in (-90, 0, 90)
)
cage += rect(-90, 100, 180, 26, lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.5)), 6)
cage += rect(-104, 124, 208, 18, lin(tone(BRASS, 0.2), tone(BRASS, -0.5)), 5)
# Five beds of leaves, so that everybody sees how many are awaited.
BEDS = ((-34, 78), (30, 42), (-30, 4), (32, -32), (-16, -66))
bed = path('M-25 4Q0 26 25 4Q18 24 0 25Q-18 24 -25 4Z', lin(tone(LEAF, 0.3), tone(MOSS, 0.1), a=0)) + circ(-14, 7, 8, tone(PAPER, -0.1), 5) + path('M-25 4L-29 -6M25 4L29 -6', stroke=tone(MOSS, 0.3), stroke_width=2)
beds = ''.join(move(bed, x, y) for x, y in BEDS)
save_piece('minigames/lantern/lantern', 390, 520, move(body + beds + cage, 0, 0, K))
light = path(glass, lin(LAMP, AMBER, tone(AMBER, -0.1)), opacity=0.85) + beds
save_piece(
    'minigames/lantern/exhibit_awake', 390, 520,
    move(light + ''.join(move(firefly(0.62), x, y) for x, y in BEDS) + g(cage, opacity=0.85), 0, 0, K)
)
# As high as the glass alone, so that it rises with the first firefly.
save_piece('minigames/lantern/light', 260, 196 * K, move(light + g(cage, opacity=0.85), 0, -6 * K, K))


def sleeper(more):
    """Its eyes are shut, and its light stays on."""
    lids = ''.join(circ(x * 4, -12, 3.4, UMBER) + path(f'M{x * 4 - 3} -12Q{x * 4} -8.6 {x * 4 + 3} -12', stroke='#fffbe6', stroke_width=1.7, stroke_linecap='round') for x in (-1, 1))
    return move(firefly() + lids + more, 0, 0, 0.7 * K)


nightcap = path('M-11 -15Q-8 -30 4 -31Q20 -32 24 -18Q14 -24 10 -15Q0 -19 -11 -15Z', lin(RUST, tone(RUST, -0.3))) + circ(24, -17, 4, PAPER)
scarf = path('M-10 -3Q0 4 10 -3L11 2Q0 9 -11 2ZM4 4L12 18L5 20L0 6Z', lin(TIDE, tone(TIDE, -0.2)))
teddy = move(drawing('teddy-bear', 24), 17, 12)
blanket = path('M-19 12Q0 4 19 12Q20 30 0 34Q-20 30 -19 12Z', lin(tone(PLUM, 0.3), PLUM)) + ''.join(circ(x, y, 1.8, PAPER) for x, y in ((-9, 17), (2, 15), (11, 19), (-3, 25), (7, 27)))
mask = path('M-11 -15Q0 -19 11 -15L10 -8Q5 -6 0 -10Q-5 -6 -10 -8Z', lin(tone(TIDE, 0.4), TIDE))
for i, more in enumerate((nightcap, teddy, scarf, mask, blanket)):
    save_piece(f'minigames/lantern/sleeper_{i + 1}', 100, 100, sleeper(more))
