"""Stars with clouds before them, a moon, an owl and a sheep that sleep, and a crossbow that shoots breath. The sky is a
chart of what the crossbow reaches: a line and an arc for each notch beside the handles."""
from corners import *
from places import objects, places

R.seed('star_crossbow')
W_, H_ = 760, 470


def star_face(r, asleep=False):
    p = [((r, r * 0.5)[i % 2] * math.sin(i * math.pi / 5), -(r, r * 0.5)[i % 2] * math.cos(i * math.pi / 5)) for i in range(10)]
    s = halo(r * 2, LAMP, 0.7) + poly(p, rad((0, '#fffbe6'), (1, AMBER)), stroke=AMBER, stroke_width=r * 0.24, stroke_linejoin='round')
    if asleep:
        s += path('M-10 -2Q-6 2 -2 -2M2 -2Q6 2 10 -2', stroke=UMBER, stroke_width=2, stroke_linecap='round')
    else:
        s += circ(-r * 0.2, -r * 0.06, r * 0.07, UMBER) + circ(r * 0.2, -r * 0.06, r * 0.07, UMBER)
    return s + path(f'M{-r * .18:.1f} {r * .16:.1f}Q0 {r * .36:.1f} {r * .18:.1f} {r * .16:.1f}', stroke=UMBER, stroke_width=2, stroke_linecap='round')


def owl(k):
    s = path('M-26 -34L-20 -18Q0 -26 20 -18L26 -34Q34 0 24 30Q0 44 -24 30Q-34 0 -26 -34Z', lin(tone(k, 0.3), k, tone(k, -0.4), a=40))
    s += path('M-14 6Q0 40 14 6Q0 -2 -14 6Z', tone(k, 0.45))
    s += ''.join(
        circ(x, -8, 10, tone(k, 0.5))
        + path(f'M{x - 6} -7Q{x} -1 {x + 6} -7', stroke=UMBER, stroke_width=2.4, stroke_linecap='round')
        for x in (-11, 11)
    )
    return s + path('M-3 0H3L0 7Z', AMBER)


PUFFS = [(-40, 6, 26), (-14, -14, 32), (20, -8, 30), (44, 10, 22), (0, 14, 34)]


def wool():
    """Of clouds and sheep."""
    s = ''.join(circ(x + 3, y + 7, r, '#04121a', r * 0.8, opacity=0.3) for x, y, r in PUFFS)
    for x, y, r in PUFFS:
        s += circ(
            x + R.uniform(-4, 4), y + R.uniform(-4, 4), r,
            rad((0, tone(FOAM, 0.2)), (0.6, mix(MIST, FOAM, 0.4)), (1, mix(MIST, SLATE, 0.3)), c=(0.38, 0.3), r=0.8),
            r * 0.86
        )
    return s


def sheep():
    k = tone(UMBER, -0.2)
    s = ''.join(rect(x, 24, 8, 26, k, 4) for x in (-34, -18, 12, 26)) + wool()
    s += move(circ(0, 0, 13, k, 6), 25, -20, 1, -24) + move(circ(0, 0, 13, k, 6), 61, -20, 1, 24)
    s += circ(43, -8, 17, lin(tone(k, 0.25), k, a=40), 21) + circ(43, -27, 13, mix(MIST, FOAM, 0.5), 8)
    return s + path('M30 -10Q35 -5 40 -10M46 -10Q51 -5 56 -10M39 5Q43 8 47 5', stroke=FOAM, stroke_width=2.2, stroke_linecap='round')


def nightcap():
    s = path('M-21 0Q-18 -34 8 -36Q34 -36 38 -8Q30 -20 20 -16Q20 -6 21 0Z', lin(tone(RUST, 0.3), RUST, tone(RUST, -0.35), a=20))
    s += path('M-8 -29L-2 0M10 -35L9 0', stroke=FOAM, stroke_width=4, opacity=0.8)
    return s + rect(-24, -5, 48, 9, FOAM, 4.5) + circ(38, -5, 7, ball(FOAM))


def open_eye(r, c):
    return circ(0, 0, r, '#fffbe6') + circ(0, 0, r * 0.72, c) + circ(0, 0, r * 0.4, INK) + circ(-r * 0.25, -r * 0.3, r * 0.2, '#ffffff')


(foot,) = places('mg_star_crossbow', 'crossbow', around='board')
(perch,) = places('mg_star_crossbow', 'owl', around='board')
(meadow,) = places('mg_star_crossbow', 'sheep', around='board')
(stand,) = objects('mg_star_crossbow', 'stand')
REACH = [stand['scale'] * (50 + 162.5 * i) for i in range(1, 5)]  # of the middle handle's notches


def seen_from_below(r, turn):
    a = math.radians(turn)
    return foot[0] + r * math.sin(a), foot[1] - r * math.cos(a)


sky = rect(-W_ / 2, -H_ / 2, W_, H_, lin(INK, NIGHT, HARBOUR, mix(TIDE, PLUM, 0.3)))
sky += ''.join(circ(R.uniform(-375, 375), R.uniform(-230, 190), R.uniform(0.6, 2), FOAM, opacity=R.uniform(0.3, 1)) for _ in range(170))
for i in range(-4, 5):
    sky += line([seen_from_below(REACH[0], i * 11.25), seen_from_below(REACH[-1], i * 11.25)], LAMP, 1.6, False, opacity=0.34)
for r in REACH:
    sky += line([seen_from_below(r, i * 4.5) for i in range(-10, 11)], LAMP, 1.6, opacity=0.34)
    sky += ''.join(circ(*seen_from_below(r, i * 11.25), 2.6, LAMP, opacity=0.6) for i in range(-4, 5))
hills = lin(tone(MOSS, -0.45), tone(NIGHT, -0.3))
sky += path(f'M-380 235V{meadow[1] + 14}Q{meadow[0] - 90} {meadow[1] + 14} {meadow[0]} {meadow[1] + 38}T60 235Z', hills)
sky += path('M-60 235Q80 200 170 172T380 160V235Z', hills)
branch = [(380, perch[1] + 66), (perch[0] + 90, perch[1] + 48), (perch[0] - 50, perch[1] + 36)]
sky += line(branch, tone(WALNUT, -0.5), 11) + line(branch, tone(WALNUT, -0.2), 6)
sky += ''.join(
    leaf(perch[0] + x, perch[1] + y, 30, a, MOSS)
    for x, y, a in ((-42, 34, 200), (-24, 40, 110), (110, 50, 70), (170, 58, -60))
)
board = shade_flat(W_ + 60, H_ + 60, 6, 0.6, 9) + bars(W_, H_, 28, mix(SLATE, WALNUT, 0.4))
board += clip(sky, f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z') + sunk(W_, H_)
board += rect(-W_ / 2, -H_ / 2, W_, H_, 'none', stroke=metal(), stroke_width=5)
save_piece('minigames/star_crossbow/board', 900, 600, board)

moon = halo(74, LAMP, 0.6) + circ(0, 0, 40, rad((0, '#fffbe6'), (0.7, LAMP), (1, AMBER), c=(0.4, 0.35), r=0.75))
moon += path('M-20 -4Q-13 3 -6 -4M6 -4Q13 3 20 -4M-8 14Q0 20 8 14', stroke=UMBER, stroke_width=2.6, stroke_linecap='round')
save_piece('minigames/star_crossbow/moon', 170, 170, moon)
save_piece('minigames/star_crossbow/moon_eye', 40, 40, open_eye(9, TIDE))
save_piece('minigames/star_crossbow/owl', 90, 110, owl(tone(HONEY, -0.1)))
save_piece('minigames/star_crossbow/owl_eye', 40, 40, open_eye(11, AMBER))
save_piece('minigames/star_crossbow/sheep', 150, 120, sheep())
save_piece('minigames/star_crossbow/sheep_eye', 40, 40, open_eye(7, LEAF))
save_piece('minigames/star_crossbow/star', 110, 110, star_face(27))
save_piece('minigames/star_crossbow/star_asleep', 110, 110, star_face(27, True) + move(nightcap(), 2, -17, 0.6, -6))

ASLEEP = path('M-18 4Q-12 9 -6 4M8 4Q14 9 20 4M-3 15Q1 18 5 15', stroke=SLATE, stroke_width=2.4, stroke_linecap='round')
for i in range(1, 4):
    save_piece(f'minigames/star_crossbow/cloud_{i}', 150, 110, wool() + ASLEEP)
arms = ''.join(line([(34, y), (58, y + 1), (80, y - 3)], c, w) for y in (6, 20) for c, w in ((mix(MIST, SLATE, 0.25), 15), (mix(MIST, FOAM, 0.7), 12)))
save_piece('minigames/star_crossbow/sleepwalker', 190, 170, wool() + arms + move(ASLEEP, 8, -2) + move(nightcap(), 0, -34, 1, -8))

# ---------- it turns, so it is lit evenly
bow = path('M-88 10Q-60 -44 0 -46Q60 -44 88 10', stroke=tone(WALNUT, -0.55), stroke_width=17, stroke_linecap='round')
bow += path(
    'M-88 10Q-60 -44 0 -46Q60 -44 88 10', stroke=mix(WALNUT, RUST, 0.3), stroke_width=11, stroke_linecap='round'
)
bow += path('M-88 10L0 34L88 10', stroke=PAPER, stroke_width=2.4) + circ(-88, 10, 7, even(BRASS)) + circ(88, 10, 7, even(BRASS))
bow += rect(-14, -58, 28, 150, tone(WALNUT, -0.55), 9)
bow += rect(-11, -55, 22, 144, lin(tone(WALNUT, -0.1), tone(WALNUT, 0.25), tone(WALNUT, -0.1), a=0), 7)
bow += circ(0, 62, 9, even(BRASS)) + circ(0, -46, 7, even(BRASS))
save_piece('minigames/star_crossbow/crossbow', 220, 220, bow)
dart = line([(0, 60), (0, -52)], tone(HONEY, 0.2), 6, False) + path('M-13 -52Q0 -74 13 -52Q0 -46 -13 -52Z', RUST)
dart += ''.join(path(f'M0 {y}L{x} {y + 14}V{y + 28}L0 {y + 14}Z', FOAM) for y in (30, 40) for x in (-14, 14))
save_piece('minigames/star_crossbow/arrow', 40, 150, dart)

for i, (c, what) in enumerate(((AMBER, 'tick'), (RUST, 'cross'), (FOAM, ''))):
    ring = circ(0, 0, 44, 'none', stroke=INK, stroke_width=10, opacity=0.5)
    ring += circ(0, 0, 44, 'none', stroke=c, stroke_width=5)
    ring += path('M0 -60V-36M0 60V36M-60 0H-36M60 0H36', stroke=c, stroke_width=4, stroke_linecap='round')
    ring = (halo(64, c, 0.5) if what else '') + ring + circ(0, 0, 4, c)
    save_piece(f'minigames/star_crossbow/aim_{i}', 130, 130, ring + (move(disc(16, PAPER, what), 34, -34) if what else ''))

# ---------- what each handle does when it goes up: to the left, further, to the right
panel_ = plate(332, 440, c=SLATE)


def swing(c):
    """The bolt before and after."""
    s = line([(0, 22), (0, -16)], c, 3, False, opacity=0.45, stroke_dasharray='5 5') + line([(0, 22), (-28, -2)], c, 5, False)
    return (
        s
        + path(
            'M1 -22Q-20 -26 -32 -13M-33 -26L-33 -12L-19 -13', stroke=c, stroke_width=4, stroke_linecap='round',
            stroke_linejoin='round'
        )
        + circ(0, 22, 5, c)
    )


def further(c):
    return (
        line([(0, 22), (0, -6)], c, 5, False)
        + path(
            'M0 -6V-24M-10 -16L0 -27L10 -16', stroke=c, stroke_width=4, stroke_linecap='round', stroke_linejoin='round'
        )
        + circ(0, 22, 5, c)
    )


for y in range(-112, 189, 75):  # beside each handle as many notches as there are lines to a side, or arcs
    for x in (-124, 0, 124):
        for near, far in ((-54, -30), (30, 54)):
            panel_ += line([(x + near, y + 1.4), (x + far, y + 1.4)], tone(SLATE, 0.6), 3, False) + line([(x + near, y), (x + far, y)], INK, 3, False)
for x, what, side in ((-124, swing, 1), (0, further, 1), (124, swing, -1)):
    for c, shift in ((tone(SLATE, 0.6), 1.5), (INK, 0)):
        panel_ += move(g(what(c), transform=f'scale({side} 1)'), x + shift / 2, -200 + shift)
save_piece('minigames/star_crossbow/panel', 420, 560, panel_)
