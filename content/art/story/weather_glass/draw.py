"""What sort of weather Mr Crane is: foul on the left, fair on the right. And the tea that he makes when it clears up."""
from corners import *

R.seed('weather_glass')


def cloud():
    return g(
        circ(-9, 2, 10, '#8fa3a8') + circ(6, -3, 13, '#a9b9ba') + rect(-19, 1, 38, 12, '#7f949b', 6)
        + line([(-8, 16), (-11, 21)], MIST, 3) + line([(6, 16), (3, 21)], MIST, 3),
        filter=rim(1.2, 3)
    )


def gust():
    return path('M-19 -4H6Q15 -4 14 -12Q11 -18 5 -14M-19 5H13Q21 6 19 14Q15 19 9 15M-15 14H0', stroke=MIST, stroke_width=4.5, stroke_linecap='round')


def sun():
    rays = ''.join(line([(14 * math.cos(a), 14 * math.sin(a)), (20 * math.cos(a), 20 * math.sin(a))], AMBER, 4) for a in (i * math.tau / 8 for i in range(8)))
    return rays + circ(0, 0, 10.5, ball(AMBER))


def cup():
    s = path('M11 -5Q24 -6 20 4Q17 10 9 9', stroke=PAPER, stroke_width=4)
    s += path('M-15 -8H13Q13 15 -1 16Q-15 15 -15 -8Z', lin(tone(PAPER, 0.4), PAPER, tone(PAPER, -0.3), a=20))
    s += circ(-1, -8, 14, tone(RUST, -0.3), 3.4)
    return g(s, filter=rim(1.2, 3)) + path('M-6 -14q-4 -4 0 -7M4 -14q-4 -4 0 -7', stroke=FOAM, stroke_width=2.4, stroke_linecap='round')


for name, mark_ in (('cloud', cloud()), ('gust', gust()), ('sun', sun()), ('cup', cup())):
    save_piece(f'story/weather_glass/{name}', 48, 48, mark_)

plate_ = rect(-234, -84, 468, 168, lin(tone(HONEY, 0.25), HONEY, tone(WALNUT, -0.15), a=60), 22, filter=rim(2.4, 7)) + fibres(-226, -76, 452, 152, HONEY)
for x, c in ((-112, tone(NIGHT, 0.02)), (112, tone(HARBOUR, 0.12))):
    plate_ += rect(x - 100, -36, 200, 108, even(BRASS), 16) + rect(x - 95, -31, 190, 98, lin(tone(c, -0.3), c), 12)
    plate_ += ''.join(circ(x - 69 + i * 46, y, 3, tone(MIST, -0.2), opacity=0.5) for i in range(4) for y in (-7, 41))
plate_ += ''.join(move(screw(4), x, y) for x in (-220, 220) for y in (-70, 70))
save_piece('story/weather_glass/plate', 500, 200, shade_flat(456, 156, 20, 0.6, 8) + plate_)

mug_ = cast(2, 14, 22, 5, 0.6) + path('M11 -8Q24 -8 21 3Q18 10 10 9', stroke=TIDE, stroke_width=4.5)
mug_ += rect(-14, -13, 27, 28, lin(tone(TIDE, 0.3), TIDE, tone(TIDE, -0.4), a=10), 4)
mug_ += circ(-0.5, -13, 13.5, tone(UMBER, 0.1), 3.4) + line([(3, -13), (9, -29)], tone(MIST, 0.2), 3)
save_piece('story/weather_glass/mug', 60, 70, mug_)
