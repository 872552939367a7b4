"""Six court cards on the captain's table. The upper half of each has lost what it held, the lower half still holds it.

Where the cards and the things lie stands in the prefab searches/cards.
"""
from corners import *
from court import *
from hiding import company

R.seed('cards_search')
STEEL = mix(SLATE, MIST, 0.55)
CW, CH = 168, 250  # a card


# ---------- what they hold, upright round 0, 0, and where a hand takes it
def sword():
    blade = path('M-8 14L-7 -44L0 -58L7 -44L8 14Z', lin(tone(STEEL, 0.6), tone(STEEL, 0.35), tone(STEEL, -0.3), a=0))
    blade += line([(0, -50), (0, 12)], tone(STEEL, -0.45), 1.8, False)
    return blade + path('M-24 10Q-14 22 0 14Q14 22 24 10L22 22Q0 30 -22 22Z', metal()) + rect(-5, 20, 10, 28, tube(RUST), 3) + circ(0, 52, 7.5, ball(BRASS))


def sceptre():
    orb = circ(0, -34, 15, ball(RUST)) + path('M-15 -36Q0 -28 15 -36M0 -49Q6 -34 0 -19', stroke=BRASS, stroke_width=3.4)
    top = path('M-3.5 -48V-53H-9V-59H-3.5V-64H3.5V-59H9V-53H3.5V-48Z', metal())
    return rect(-5, -20, 10, 72, tube(BRASS), 3) + path('M-14 -20H14L8 -8H-8Z', metal()) + orb + top + circ(0, 52, 7.5, ball(BRASS))


def stalk():
    return (
        path('M0 -20Q5 16 -1 56', stroke=tube(MOSS), stroke_width=6, stroke_linecap='round')
        + leaf(1, 20, 34, -38, LEAF, 0.5) + leaf(0, 34, 32, 215, MOSS, 0.5)
    )


def rose():
    petals = ''.join(circ(13 * math.cos(a), -36 + 12 * math.sin(a), 12.5, ball(mix(RUST, '#d2526a', 0.55))) for a in [0.5 + i * 1.2566 for i in range(5)])
    heart = circ(0, -37, 13, ball(mix(RUST, '#e0607a', 0.55)))
    heart += path(
        'M-7 -38Q-4 -47 4 -44Q11 -38 4 -33Q-3 -31 -2 -37', stroke=tone(RUST, -0.45), stroke_width=2.4,
        stroke_linecap='round'
    )
    return stalk() + petals + heart


def tulip():
    c = mix(PLUM, '#b070c0', 0.45)
    back = path('M-18 -48Q-10 -62 0 -62Q10 -62 18 -48L12 -24H-12Z', tone(c, -0.25))
    return (
        stalk() + back
        + path(
            'M-20 -54Q-4 -46 0 -30Q4 -46 20 -54Q24 -20 0 -16Q-24 -20 -20 -54Z',
            lin(tone(c, 0.5), c, tone(c, -0.35), a=30)
        )
        + path('M0 -60Q10 -40 0 -18Q-10 -40 0 -60Z', lin(tone(c, 0.45), tone(c, 0.05)))
    )


def handle(c=BRASS):
    return path('M-5 0L-4 24Q-8 38 -4 50Q0 56 4 50Q8 38 4 24L5 0Z', tube(c))


def mirror():
    glass = lin(mix(FOAM, TIDE, 0.25), mix(TIDE, HARBOUR, 0.3), a=55)
    return handle() + circ(0, -26, 25, metal(), 31) + circ(0, -26, 19, glass, 25) + poly([(-14, -22), (4, -48), (11, -45), (-10, -12)], FOAM, opacity=0.5)


def fan():
    leaf_ = circ(0, -26, 26, lin('#fff2d4', PAPER, tone(PAPER, -0.25), a=40), 31) + circ(0, -26, 26, 'none', 31, stroke=tone(RUST, 0.1), stroke_width=3.4)
    ribs = ''.join(line([(0, 3), (22 * math.sin(a), -26 - 27 * math.cos(a))], tone(HONEY, -0.2), 1.6, False) for a in (-1.1, -0.55, 0, 0.55, 1.1))
    return handle(HONEY) + leaf_ + ribs + move(sign('fish', HARBOUR, 26), 0, -28)


HELD = dict(sword=sword, sceptre=sceptre, rose=rose, tulip=tulip, mirror=mirror, fan=fan)


# ---------- the court
COURT = [  # what is lost, who lost it
    ('sword', 'king', RUST, HONEY, 'anchor', tone(UMBER, 0.15)),
    ('rose', 'queen', HARBOUR, MIST, 'shell', tone(HONEY, -0.1)),
    ('fan', 'jack', MOSS, PAPER, 'leaf', WALNUT),
    ('tulip', 'jack', PLUM, AMBER, 'moon', tone(HONEY, 0.1)),
    ('sceptre', 'king', tone(HARBOUR, -0.1), RUST, 'star', SLATE),
    ('mirror', 'queen', RUST, MIST, 'sun', tone(UMBER, 0.1)),
]  # fmt: skip
field = f'M{-CW / 2 + 8} {-CH / 2 + 8}H{CW / 2 - 8}V0H{-CW / 2 + 8}Z'
for thing_, rank, c, other, suit, hair in COURT:
    held = HELD[thing_]()
    full = half(rank, c, other, suit, hair, held + fist(c))
    s = shade_flat(CW, CH, 9, 0.5, 5) + rect(-CW / 2, -CH / 2, CW, CH, lin('#fbeed0', PAPER, '#d8c194', a=55), 9)
    s += clip(half(rank, c, other, suit, hair, ''), field) + g(clip(full, field), transform='rotate(180)')
    s += rect(-CW / 2 + 8, -1.6, CW - 16, 3.2, metal())
    s += rect(-CW / 2 + 8, -CH / 2 + 8, CW - 16, CH - 16, 'none', 4, stroke=tone(HONEY, -0.1), stroke_width=1.6)
    save_piece(f'cards_search/card_{thing_}', CW + 18, CH + 20, s)
    save_piece(f'cards_search/{thing_}_hand', 76, 130, open_hand(c))
    save_piece(f'cards_search/{thing_}_there', 76, 130, g(held, filter=rim(1, 3)) + fist(c))
    save_piece(
        f'cards_search/{thing_}', 84, 146,
        move(
            g(
                held, fill='#04121a',
                filter=filt(
                    f'<feGaussianBlur stdDeviation="2.4"/><feColorMatrix values="{as_colour("#04121a", "0 0 0 .55 0")}"/>'
                )
            ),
            4, 6, 1.12
        )
        + move(g(held, filter=rim(1.2, 4)), 0, 0, 1.12)
    )

# ---------- the table
baize = inside(960, 580, 'felt')
cloth_ = ''.join(path(f'M{x} 0Q{x + 40} 200 {x - 20} 580', stroke=tone(MOSS, 0.3), stroke_width=26, opacity=0.1, filter=blur(14)) for x in (60, 300, 620, 880))


def pips(suit, count, c):
    """One that nobody lost anything on."""
    rows = {
        2: ((0, -46), (0, 46)), 3: ((0, -52), (0, 0), (0, 52)), 4: ((-26, -46), (26, -46), (-26, 46), (26, 46)),
        5: ((-26, -46), (26, -46), (0, 0), (-26, 46), (26, 46))
    }
    s = shade_flat(132, 196, 8, 0.5, 5)
    s += rect(-66, -98, 132, 196, lin('#f2e2c0', tone(PAPER, -0.06), '#c9b082', a=55), 8)
    s += rect(-59, -91, 118, 182, 'none', 4, stroke=tone(HONEY, -0.1), stroke_width=1.4)
    return s + ''.join(move(sign(suit, c, 34), x, y) for x, y in rows[count])


LOOSE = [  # as they were thrown down when the game broke off
    (pips('anchor', 5, RUST), 66, 214, 14), (card(132, 196, back=True), 190, 300, -38), (pips('moon', 3, PLUM), 40, 400, -24), (pips('shell', 4, HARBOUR), 176, 500, 28),
    (pips('sun', 2, RUST), 908, 176, -12), (card(132, 196, back=True), 838, 268, 26), (pips('leaf', 5, MOSS), 930, 352, 16), (pips('star', 3, HARBOUR), 846, 466, -30), (card(132, 196, back=True), 940, 550, 12),
]  # fmt: skip
loose = g(
    ''.join(move(one, x, y, 0.86, turn) for one, x, y, turn in LOOSE),
    filter=filt('<feColorMatrix values=".84 0 0 0 0  0 .86 0 0 .01  0 0 .9 0 .02  0 0 0 1 0"/>')
)
# what could be in a king's hand, but wasn't
beside = company([('fountain-pen', 66, 168, 84, 20, STEEL, 0.6), ('hibiscus', 74, 330, 58, 0, RUST, 0.5), ('rose', 200, 392, 76, 120, RUST, 0.4), ('magnifying-glass-tilted-left', 922, 226, 82, 20, BRASS, 0.6), ('spoon', 806, 150, 84, 50, BRASS, 0.7),
                  ('old-key', 796, 520, 84, 20, BRASS, 0.6), ('paintbrush', 912, 404, 80, 10, RUST, 0.5), ('oyster', 84, 448, 62, 0, PAPER, 0.5), ('hyacinth', 790, 330, 80, -60, PLUM, 0.5)])  # fmt: skip
save('cards_search/table', 960, 580, move(baize, 480, 290) + cloth_ + loose + beside + glow(470, 220, 640, AMBER, 0.16, 460))

# what lies on some of the things
deck = ''.join(move(card(104, 150, back=True), i * 1.6, -i * 2.2) for i in range(5))
save_piece('cards_search/deck', 150, 130, move(deck, 0, 0, 0.8, 74))
save_piece('cards_search/letter', 170, 120, move(letter(), 0, 0, 0.95, -9))

# ---------- how it is met on the window sill
def small(i, back):
    c = COURT[i]
    s = rect(-CW / 2, -CH / 2, CW, CH, lin('#fbeed0', PAPER, '#d8c194', a=55), 12)
    s += rect(-CW / 2 + 8, -CH / 2 + 8, CW - 16, CH - 16, 'none', 6, stroke=tone(HONEY, -0.1), stroke_width=2)
    hand = '' if back else HELD[c[0]]() + fist(c[2])
    return (
        shade_flat(CW, CH, 12, 0.5, 6) + s + clip(half(*c[1:], hand), field)
        + g(clip(half(*c[1:], HELD[c[0]]() + fist(c[2])), field), transform='rotate(180)')
    )


for name, back in (('exhibit', True), ('exhibit_awake', False)):
    save_piece(f'cards_search/{name}', 196, 146, ''.join(move(small(i, back), x, y, 0.4, r) for i, x, y, r in ((0, -42, 8, -16), (1, 0, 0, 0), (5, 42, 8, 16))))
