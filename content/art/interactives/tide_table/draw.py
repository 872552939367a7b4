"""A page of the tide tables on the wet harbour steps. It has been a boat, and the sea has read some of it first."""
from papers import *
from corners import *

R.seed('tide_table')
SHEET = (-140, 0)  # its middle
ROWS = [118 - i * 51 for i in range(6)]  # the days, as the scene counts

# ---------- the steps at low water
board = rect(-480, -290, 960, 580, lin(tone(SLATE, 0.05), tone(HARBOUR, -0.1), a=30)) + stones(-490, -300, 980, 600, 118, mix(SLATE, HARBOUR, 0.35), 0.16)
board += rect(-480, -290, 960, 580, lin((0, LAMP, 0.3), (0.45, AMBER, 0.05), (1, NIGHT, 0.6), a=38))
for _ in range(16):  # puddles hold the evening
    x, y, r = R.uniform(-470, 470), R.uniform(-280, 280), R.uniform(26, 70)
    board += circ(x, y, r, lin(tone(AMBER, -0.25), tone(TIDE, -0.1), a=50), r * 0.3, opacity=0.4)
water = [(140, 330), (190, 236), (270, 214), (330, 176), (420, 168), (520, 120), (540, 330)]
board += path(smooth(water), lin(tone(TIDE, -0.1), tone(NIGHT, 0.05), a=60))
board += path(smooth(water[:6], False), stroke=FOAM, stroke_width=6, opacity=0.75, stroke_linecap='round')
board += threads(
    [[(x, y), (x + 26, y - 5), (x + 56, y)] for x, y in ((230, 262), (330, 226), (410, 246), (300, 280), (420, 200))],
    tone(MIST, 0.2), 2.4, opacity=0.7
)


board += cast(402, -206, 60, 15, 0.5) + move(drawing('star', 74, turn=-20), 402, -226)
board += ''.join(circ(402 + 15 * math.cos(a), -226 + 15 * math.sin(a), 2.6, tone(RUST, -0.2)) for a in range(6))
for x, y, r in ((300, -262, 15), (338, -246, 11), (318, -228, 9)):  # limpets
    board += cast(x + 4, y + 6, r * 1.4, r * 0.8, 0.5)
    board += circ(x, y, r, rad((0, tone(PAPER, -0.1)), (0.5, tone(SLATE, 0.3)), (1, tone(SLATE, -0.3)), c=(0.45, 0.4)))
    board += threads(
        [[(x, y), (x + r * math.cos(a), y + r * math.sin(a))] for a in (math.tau * i / 9 for i in range(9))],
        tone(SLATE, -0.3), 1.4
    )


# ---------- the page
def moon_of(age):
    """So many days old."""
    lit = path(f'M0 -15A15 15 0 0 1 0 15A{15 * math.cos(math.pi * age / 14.7):.1f} 15 0 0 0 0 -15Z', tone(PAPER, 0.4))
    return circ(0, 0, 17, SLATE) + circ(0, 0, 15.5, tone(HARBOUR, -0.1)) + lit


printed = rect(-268, -266, 536, 532, 'none', stroke=SLATE, stroke_width=2, opacity=0.5)
printed += rect(-262, -260, 524, 520, 'none', stroke=SLATE, stroke_width=1, opacity=0.5)
printed += ''.join(
    threads([[(-246, -y + 25.5), (0, -y + 25.5), (246, -y + 25.5)]], SLATE, 1.2, opacity=0.4)
    + move(moon_of(i), -220, -y)
    + path(
        f'M-84 {-y + 9}H46', stroke=SLATE, stroke_width=2.4, stroke_dasharray='0.1 9', stroke_linecap='round',
        opacity=0.6
    )
    for i, y in enumerate([ROWS[0] + 51] + ROWS) if i
)
printed += threads([[(-246, -ROWS[0] - 25.5), (246, -ROWS[0] - 25.5)]], SLATE, 2, opacity=0.6)
folded = crease(-290, 0, 290, 0, 0.9) + crease(0, -290, 0, 290, 0.7)
folded += ''.join(
    move(crease(-460, 0, 460, 0, 0.28, 12), 0, y, 1, r)
    for y, r in ((-40, 45), (-40, -45), (150, 22), (150, -22))
)
sheet = paper(580, 566, mix(PAPER, FOAM, 0.35), torn='left', wet=[(150, -150, 90), (-40, 230, 120), (230, 60, 70)], on_it=printed + folded, seed=4)
save_piece('interactives/tide_table/board', 960, 580, board + move(sheet, *SHEET, 1))

# ---------- where the sea got at it, and what may have stood there
run = [(-66 + i * 9.5, (10 if i % 2 else -10) + R.uniform(-3, 3)) for i in range(15)]
wet = circ(0, 0, 78, HARBOUR, 21, opacity=0.34, filter=blur(7))
wet += line(run, HARBOUR, 7, False, opacity=0.62, filter=blur(4))
wet += ''.join(
    line([(x, 4), (x + R.uniform(-3, 3), R.uniform(14, 23))], HARBOUR, R.uniform(3, 5), opacity=0.35, filter=blur(1.8))
    for x in range(-58, 64, 13)
)
save_piece(
    'interactives/tide_table/wet', 176, 52,
    wet
    + path(
        'M-78 0Q-80 -20 -40 -22Q20 -26 66 -18Q84 -8 78 6Q60 24 0 22Q-70 24 -78 0Z', stroke=tone(HARBOUR, 0.1),
        stroke_width=1.8, opacity=0.5, filter=blur(0.6)
    )
)
scraps = path(
    'M-92 -30L-60 -33L-20 -29L30 -32L92 -30L90 4L93 30L40 28L-10 32L-60 29L-93 31L-90 0Z',
    lin(tone(PAPER, 0.4), PAPER, tone(PAPER, -0.16), a=55), stroke=tone(HONEY, -0.1), stroke_width=1.4
)
save_piece('interactives/tide_table/scrap', 200, 80, shade_flat(180, 58, 4, 0.6, 6) + scraps)
ring = [(72 * math.cos(a) * (1 + 0.02 * a), 25 * math.sin(a) * (1 + 0.03 * a)) for a in (i * 0.4 - 2.6 for i in range(19))]
save_piece('interactives/tide_table/ring', 190, 80, line(ring, RUST, 5.5, opacity=0.9, filter=rough(3, 0.2, 5)))


# ---------- a paper boat, before it is read and afterwards
def boat():
    c = mix(PAPER, FOAM, 0.3)
    s = poly([(0, -40), (-26, 4), (26, 4)], lin(tone(c, 0.4), c, a=0)) + poly([(0, -40), (0, 4), (26, 4)], tone(c, -0.18))
    s += poly([(-56, -14), (-30, 22), (32, 22), (58, -14), (0, 4)], lin(tone(c, 0.3), tone(c, -0.14), a=20))
    s += poly([(0, 4), (58, -14), (32, 22), (2, 22)], tone(c, -0.24))
    s += threads([[(x, 10), (x + 9, 10)] for x in (-30, -16, 8, 22)] + [[(x, 16), (x + 9, 16)] for x in (-24, -10, 12)], SLATE, 1.6, opacity=0.6)
    return g(s, filter=rim(1.2, 4, 0.8, 0.4))


sea = circ(0, 24, 60, tone(TIDE, -0.2), 8, opacity=0.7)
ripples = threads([[(-62, 25), (-30, 29), (0, 25), (30, 29), (62, 25)], [(-44, 33), (-12, 36), (24, 32)]], FOAM, 1.8, opacity=0.7)
sunk = clip(move(boat(), 2, 14, 1, -24), 'M-90 -90H90V26H-90Z')
save_piece('interactives/tide_table/near', 150, 110, sea + sunk + ripples)
flag = line([(0, -40), (0, -58)], UMBER, 2.4) + poly([(0, -58), (20, -52), (0, -45)], RUST)
save_piece('interactives/tide_table/near_sails', 150, 130, sea + move(flag + boat(), 0, 4) + ripples)
