"""An enamelled lock with five keyholes and a bad memory; a magnet, and an iron key that would follow it anywhere."""
from corners import *
from places import places

R.seed('bad_memory')
BLUE = mix(HARBOUR, TIDE, 0.45)


def escutcheon(c, open_=False):
    s = path(
        'M0 -58Q34 -56 36 -16Q38 30 0 60Q-38 30 -36 -16Q-34 -56 0 -58Z', metal(c), stroke=tone(c, -0.6),
        stroke_width=1.6
    )
    s += put(screw(4, c), 0, -46) + put(screw(4, c), 0, 47)
    if open_:
        return s + circ(0, -12, 17, INK) + path('M-10 -4L-15 30H15L10 -4Z', INK)
    return s + circ(0, 0, 24, ball(tone(c, -0.15))) + path('M-12 -8Q0 -16 12 -8M-13 6Q0 -2 13 6', stroke=tone(c, -0.6), stroke_width=4, stroke_linecap='round')


s = shade_flat(1000, 580, 60, 0.55, 9)
s += rect(-500, -290, 1000, 576, lin(tone(SLATE, 0.25), SLATE, tone(SLATE, -0.5), a=55), 60)
s += rect(-484, -274, 968, 544, lin(tone(BLUE, 0.25), BLUE, tone(BLUE, -0.3), a=50), 48)
s += rect(-470, -260, 940, 516, 'none', 38, stroke=FOAM, stroke_width=3, opacity=0.8)
s += ''.join(put(screw(8, SLATE), x, y) for x in (-440, 440) for y in (-230, 226))
at = list(dict.fromkeys(places('mg_bad_memory', 'keyhole_?', around='stage')))  # some are asked for twice
s += path('M' + 'L'.join(f'{x} {y}' for x, y in at), stroke=FOAM, stroke_width=2.5, stroke_dasharray='3 12', opacity=0.4)
s += ''.join(move(circ(4, 8, 50, '#04121a', 62, opacity=0.35) + escutcheon(tone(SLATE, 0.1)), x, y) for x, y in at)
cloth = [(-176, 2), (-120, -26), (0, -6), (120, -26), (176, 2), (150, 46), (178, 112), (60, 92), (0, 118), (-60, 92), (-178, 112), (-150, 46)]
cloth_ = move(
    g(path(smooth(cloth), '#04121a'), opacity=0.4, transform='translate(5 9)', filter=blur(5))
    + blob(cloth, lin('#fff8e6', PAPER, mix(PAPER, MIST, 0.5), a=50))
    + path(smooth([(x * 0.9, y * 0.9 + 4) for x, y in cloth]), stroke=RUST, stroke_width=3.500, opacity=0.8)
    + path(
        'M-90 0Q-70 50 -100 80M84 0Q60 44 96 82M0 6Q10 50 0 92', stroke=tone(PAPER, -0.3), stroke_width=2, opacity=0.6
    )
    + ''.join(
        circ(x, y, 17, tone(PAPER, -0.12), stroke=RUST, stroke_width=2, stroke_dasharray='4 4', opacity=0.8)
        for x, y in ((-112, 30), (-56, 16), (0, 11), (56, 16), (112, 30))
    ),
    0, 0
)
save_piece('minigames/bad_memory/board', 1040, 600, s)
save_piece('minigames/bad_memory/cloth', 400, 200, move(cloth_, 0, -46))
s += cloth_
save_piece('minigames/bad_memory/open', 150, 150, halo(72, AMBER, 0.6) + escutcheon(BRASS, True))
save_piece(
    'minigames/bad_memory/light', 150, 150,
    circ(0, 0, 66, 'none', stroke=LAMP, stroke_width=11, filter=blur(4))
    + circ(0, 0, 66, 'none', stroke='#fffbe6', stroke_width=4) + path('M0 -8L-9 28H9Z', LAMP) + circ(0, -12, 13, LAMP)
)
knot = path(
    'M-20 18Q-28 -2 -6 -4Q2 -30 16 -22Q30 -10 8 2Q26 16 12 24Q-2 26 -6 8Q-10 24 -20 18Z',
    lin('#fffaf0', PAPER, mix(PAPER, MIST, 0.6)), stroke=tone(PAPER, -0.45), stroke_width=2
)
knot += path('M-6 -4Q4 0 8 2M-6 8Q0 2 8 2', stroke=RUST, stroke_width=2.4)
save_piece('minigames/bad_memory/knot', 64, 64, circ(2, 6, 22, '#04121a', 18, opacity=0.3) + knot)
iron = mix(SLATE, MIST, 0.35)
save_piece('minigames/bad_memory/key', 120, 120, move(key(118, iron, '312'), 0, 0, 1, 62))
horseshoe = path(
    'M-26 -34V2A26 26 0 0 0 26 2V-34', stroke='#04121a', stroke_width=26, opacity=0.35, transform='translate(4 7)'
)
horseshoe += path('M-26 -34V2A26 26 0 0 0 26 2V-34', stroke=tone(RUST, -0.4), stroke_width=25)
horseshoe += path('M-26 -34V2A26 26 0 0 0 26 2V-34', stroke=RUST, stroke_width=20)
horseshoe += path('M-31 -30V4A30 30 0 0 0 10 28', stroke=tone(RUST, 0.6), stroke_width=4, opacity=0.8)
horseshoe += ''.join(rect(x - 12.5, -46, 25, 18, lin(FOAM, MIST), 2) for x in (-26, 26))
save_piece('minigames/bad_memory/magnet', 110, 110, horseshoe)
bob = rect(-4, -140, 8, 230, tube(BRASS), 3) + circ(0, -136, 9, ball(BRASS))
bob += move(
    circ(4, 7, 38, '#04121a', opacity=0.4) + circ(0, 0, 38, even(BRASS))
    + circ(0, 0, 28, 'none', stroke=tone(BRASS, -0.5), stroke_width=2) + move(sign('?', UMBER, 40), 0, 0),
    0, 96
)
save_piece('minigames/bad_memory/pendulum', 110, 290, bob)
save_piece(
    'minigames/bad_memory/doubt', 150, 150,
    circ(3, 7, 50, '#04121a', opacity=0.4) + circ(0, 0, 50, ball(PAPER), stroke=RUST, stroke_width=4)
    + circ(44, 52, 10, PAPER, stroke=RUST, stroke_width=3) + move(sign('?', UMBER, 62), 0, 0)
)
# Now it knows again what the knots are for.
idea = circ(4, 9, 78, '#04121a', opacity=0.4) + circ(0, 0, 78, ball(PAPER), stroke=RUST, stroke_width=5)
idea += circ(64, 78, 13, PAPER, stroke=RUST, stroke_width=4) + move(drawing('light-bulb', 60), 58, -66, 1, 16)
idea += write('Buy a', -4, -18, 31, UMBER) + write('hanky!', 0, 19, 38, UMBER)
save_piece('minigames/bad_memory/idea', 220, 220, halo(108, LAMP, 0.9) + idea)
save_piece('minigames/bad_memory/exhibit', 180, 150, move(s, 0, 0, 0.165))
save_piece('minigames/bad_memory/exhibit_key', 90, 90, move(key(118, BRASS, '312'), 0, 0, 0.66, 40))
save_piece('minigames/bad_memory/memory', 64, 64, circ(0, 0, 29, rad((0, LAMP), (1, AMBER)), stroke=UMBER, stroke_width=2) + drawing('light-bulb', 50))
