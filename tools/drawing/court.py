"""Kings, queens and jacks as on playing cards: the upper half of each, its middle at 0, 0."""
from corners import *

SKIN = '#f0cfa0'


def fist(c):
    """Closes round what it holds at 0, 18."""
    cuff = path('M-22 26L-13 15L-1 27L-9 40Z', lin('#fff2d4', tone(PAPER, -0.2))) + path('M-22 26L-9 40', stroke=c, stroke_width=4)
    return cuff + path('M-11 14Q-4 6 8 10Q13 12 12 18Q13 26 8 30Q-2 34 -8 26Z', SKIN) + path('M2 15L12 16M2 21L12 22M1 27L9 28', stroke=tone(RUST, -0.2), stroke_width=1.6, opacity=0.8)


def open_hand(c):
    cuff = path('M-22 26L-13 15L-1 27L-9 40Z', lin('#fff2d4', tone(PAPER, -0.2))) + path('M-22 26L-9 40', stroke=c, stroke_width=4)
    fingers = ''.join(line([(0, 20), (12 * math.cos(a), 20 - 20 * math.sin(a))], SKIN, 5.6, False, stroke_linecap='round') for a in (0.1, 0.65, 1.15, 1.65)) + line([(-4, 20), (-11, 9)], SKIN, 5.6, False, stroke_linecap='round')
    return cuff + fingers + circ(0, 21, 9.5, SKIN)


def face(hair, beard, lady, eyes=True):
    s = path('M-22 -66Q-24 -98 0 -98Q24 -98 22 -66L25 -44Q14 -38 12 -50H-12Q-14 -38 -25 -44Z' if lady else 'M-20 -70Q-22 -96 0 -96Q22 -96 20 -70L22 -56H-22Z', hair)
    s += path('M-15 -82H15Q17 -62 9 -54Q0 -47 -9 -54Q-17 -62 -15 -82Z', lin(SKIN, tone(SKIN, -0.14), a=0))
    if beard:
        s += path('M-16 -68Q-10 -62 -7 -63Q0 -67 7 -63Q10 -62 16 -68Q17 -44 0 -36Q-17 -44 -16 -68Z', hair) + path('M-5 -57Q0 -54 5 -57', stroke='#a03c2c', stroke_width=2.4, stroke_linecap='round')
    else:
        s += path('M-4 -57Q0 -54 4 -57', stroke='#a03c2c', stroke_width=2.6, stroke_linecap='round') + circ(-9, -62, 3.4, RUST, opacity=0.35) + circ(9, -62, 3.4, RUST, opacity=0.35)
    look = circ(-6, -71, 1.9, INK) + circ(6, -71, 1.9, INK) if eyes else path('M-9 -71Q-6 -68 -3 -71M3 -71Q6 -68 9 -71', stroke=INK, stroke_width=1.6, stroke_linecap='round')
    return s + look + path('M-10 -76Q-6 -78 -3 -76M3 -76Q6 -78 10 -76M0 -70L-2 -64H1', stroke=tone(UMBER, 0.1), stroke_width=1.4, stroke_linecap='round')


CROWNS = {
    'king': lambda c: path('M-19 -82L-23 -106L-11 -95L0 -112L11 -95L23 -106L19 -82Z', metal()) + rect(-19, -87, 38, 6, c) + circ(0, -111, 3.4, ball(c)),
    'queen': lambda c: path('M-17 -84L-20 -99Q-10 -92 -8 -102Q0 -94 8 -102Q10 -92 20 -99L17 -84Z', metal()) + ''.join(circ(x, y, 3, ball(FOAM)) for x, y in ((-20, -100), (-8, -104), (8, -104), (20, -100))),
    'asleep': lambda c: path('M-20 -82Q-18 -108 4 -112Q34 -116 44 -84Q38 -80 34 -88Q24 -98 19 -82Z', lin(tone(c, 0.35), tone(c, -0.2))) + path('M-12 -98Q2 -92 14 -98M6 -110Q20 -104 26 -96', stroke=PAPER, stroke_width=3, opacity=0.6) + rect(-22, -88, 44, 8, tone(PAPER, 0.3), 4) + circ(40, -80, 6.5, ball(FOAM)),
    'jack': lambda c: path('M-25 -82Q-22 -102 0 -102Q24 -102 25 -82Q0 -90 -25 -82Z', lin(tone(c, 0.3), tone(c, -0.2))) + path('M-14 -96Q-32 -118 -38 -98Q-32 -92 -18 -90Z', lin(FOAM, MIST)),
}


def half(rank, c, other, suit, hair, hand, cap='', eyes=True):
    """Down to the middle of the card; `cap` is another rank's."""
    stripes = ''.join(path(f'M{x} 4L{x * .62:.0f} -46', stroke=other, stroke_width=7) for x in (-66, -44, 44, 66))
    coat = path('M-76 4Q-74 -36 -40 -44L-14 -52H14L40 -44Q74 -36 76 4Z', lin(tone(c, 0.25), c, tone(c, -0.25), a=20))
    chest = path('M-24 4L-17 -50H17L24 4Z', lin(tone(other, 0.2), tone(other, -0.15))) + ''.join(circ(0, y, 3.2, ball(BRASS)) for y in (-36, -22, -8))
    ruff = path('M-24 -48Q-20 -40 -14 -44Q-8 -36 0 -42Q8 -36 14 -44Q20 -40 24 -48Q12 -56 0 -54Q-12 -56 -24 -48Z', '#fbf0d6', stroke=tone(PAPER, -0.3), stroke_width=1)
    s = clip(coat + stripes, 'M-76 4Q-74 -36 -40 -44L-14 -52H14L40 -44Q74 -36 76 4Z') + chest + face(hair, rank == 'king', rank == 'queen', eyes) + ruff + CROWNS[cap or rank](c)
    return s + move(hand, 48, -46) + (move(sign(suit, c, 20), -65, -104) if suit else '')
