"""Sea charts, pins and twine on walls the colour of deep water, and a large table under a green lamp.

The things of wonder hang and stand where the scene rm_chart_room puts them; what moves is a picture of its own.
"""
from corners import chalk, map_roll, rope_coil
from rooms import *

R.seed('chart_room')


def room(lit):
    s = shell(tone(TIDE, -0.15), 'waves', WALNUT, 'boards', WALNUT, back=(128, 58, 1238, 462))
    s += move(window(168, 216, arched=False, frame=HONEY), 683, 226)
    s += move(counter(150, 92, HONEY), 1010, 520) + move(map_roll(), 1010, 424, 0.5, 6)
    s += move(rug(760, 120, HARBOUR, HONEY), 683, 690)
    s += move(globe(62), 190, 600) + move(plinth(110, 96, WALNUT), 1152, 676)
    s += move(table(660, 150, WALNUT), 683, 706)
    s += move(map_roll(), 590, 546, 0.36, -6) + move(rope_coil(), 775, 550, 0.2)
    return s + move(hanging_lamp(96, lit, MOSS, 190), 683, 0)


front = near(move(drape(230, 830, TIDE), 40, -20) + move(plant(300), 1336, 812))
save_room('museum/chart_room', room, [(0, -40, 900, 640), (-340, 120, 600, 560), (340, 120, 600, 560)], front, window_at=(683, 226))


def exhibit(name, w, h, body):
    save_piece(f'museum/chart_room/{name}', w, h, body)


# ---------- on the walls
land = [(-78, -50), (-40, -54), (-30, -30), (-52, -14), (-80, -20)]
coast = [(80, 52), (44, 54), (20, 34), (46, 20), (80, 12)]
sheet = shade_flat(166, 118, 2, 0.5, 6) + rect(-83, -59, 166, 118, lin(tone(PAPER, 0.3), PAPER, tone(PAPER, -0.2), a=50), 2)
sheet += clip(blob(land, mix(MOSS, PAPER, 0.4)) + blob(coast, mix(MOSS, PAPER, 0.4)), 'M-81 -57H81V57H-81Z')
way = [(-56, 22), (-20, -8), (14, 24), (36, -16), (62, -34)]
clues = ''.join(circ(x, y, 8, RUST) + circ(x, y, 5.6, PAPER) for x, y in way)
exhibit('trail', 190, 150, sheet + line(way, RUST, 2.6, False) + clues + move(pin(), -74, -48, 0.7) + move(pin(), 74, -50, 0.7))
exhibit('pin', 60, 70, move(pin(AMBER), 0, 18, 1.3))

slate = wooden(110, 66, 'slate', HONEY)
exhibit(
    'slate', 190, 150,
    move(
        slate + move(sign('key', FOAM, 26), -26, 0) + line([(-6, 0), (6, 0)], FOAM, 3)
        + move(sign('bell', FOAM, 26), 24, 0),
        0, 0, 0.92
    )
)
exhibit('chalk', 50, 40, move(rect(-17, -5, 34, 10, lin(FOAM, MIST), 4), 0, 0, 1, -35))

disc_ = circ(0, 0, 64, rad((0, HARBOUR), (1, NIGHT)))
points = [(-30, -28), (2, -44), (28, -14), (6, 8), (-10, 38)]
lines = line(points + [points[0]], LAMP, 1.4, False, opacity=0.7) + ''.join(circ(x, y, 3.6, LAMP) for x, y in points)
more = ''.join(circ(50 * q * math.cos(a), 50 * q * math.sin(a), 1.3, FOAM, opacity=0.8) for a, q in ((R.uniform(0, 7), R.uniform(0.3, 1.1)) for _ in range(34)))
exhibit('sky_rim', 170, 170, shade_round(74) + circ(0, 0, 74, metal()) + circ(0, 0, 66, tone(BRASS, -0.6)))
exhibit('sky', 130, 130, disc_ + more + lines)

picture = gilded(104, 72, tone(TIDE, 0.15))
isles = blob([(-44, -30), (-14, -32), (-20, -10), (-46, -8)], LEAF) + blob([(44, 30), (10, 32), (20, 12), (46, 6)], LEAF)
exhibit('ports', 190, 150, move(picture + isles + line([(-26, -16), (22, 18)], PAPER, 2, False, stroke_dasharray='5 5'), 0, 0, 0.95))
ship = path('M-16 4H16L11 14H-11Z', RUST) + path('M-1 2V-20L-13 2ZM3 2V-14L13 2Z', FOAM)
exhibit('ship', 50, 50, ship)


# ---------- on the table
def oval(rim_, inside_):
    tub = cast(0, 34, 92, 16, 0.7) + path('M-82 0Q-78 40 0 42Q78 40 82 0Z', tube(rim_)) + circ(0, 0, 82, metal(rim_), 26)
    return tub + circ(0, 2, 74, lin(tone(inside_, -0.3), inside_, tone(inside_, 0.3)), 20) + line([(-40, 6), (-14, 8), (10, 5)], FOAM, 2, opacity=0.4)


exhibit('basin', 200, 110, oval(SLATE, TIDE))
exhibit('bowl', 200, 110, oval(HONEY, HARBOUR))
exhibit(
    'buoy', 40, 50,
    path('M-11 12Q-12 -2 0 -4Q12 -2 11 12Q0 18 -11 12Z', tube(RUST)) + rect(-2, -16, 4, 14, BRASS)
    + glow(0, -17, 10, LAMP, 0.9, mode='normal') + circ(0, -17, 4, LAMP)
)
for i, c in enumerate((RUST, LEAF), 1):
    exhibit(
        f'boat_{i}', 60, 40,
        path('M-24 -6H24Q16 10 0 10H-14Q-22 6 -24 -6Z', lin(tone(c, 0.3), tone(c, -0.3)))
        + path('M-18 -6H18', stroke=tone(c, 0.5), stroke_width=2)
    )
exhibit('man_of_war', 170, 150, move(model_ship(128), 0, 62))

# ---------- a tank in which the water never keeps still
frame_ = rect(-62, -84, 124, 168, NIGHT, 4, opacity=0.75)
pipes = pipe([(-40, 60), (-40, 10), (10, 10), (10, -50), (40, -50)], 9)
exhibit('tank', 150, 190, cast(0, 88, 72, 12, 0.7) + frame_ + pipes)
exhibit('tank_water', 124, 90, rect(-59, -40, 118, 84, lin((0, MIST, 0.75), (0.1, TIDE, 0.65), (1, HARBOUR, 0.8))))
glass = rect(-62, -84, 124, 168, 'none', 5, stroke=metal(), stroke_width=8) + path('M-46 -70L-46 40M-36 -70L-36 -20', stroke=FOAM, stroke_width=4, opacity=0.35)
exhibit('tank_glass', 150, 190, glass + rect(-70, 76, 140, 14, metal(), 4))
