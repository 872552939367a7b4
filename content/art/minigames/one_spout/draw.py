"""Five patients, five seats on springs, and one copper pipe of syrup."""
from corners import *
from places import places

R.seed('one_spout')
COPPER = mix(RUST, BRASS, 0.45)
SYRUP = '#e88a2a'

# The wall: white tiles, and a pipe that has only one idea of how high a mouth is.
wall = rect(-560, -290, 1120, 560, tone(MIST, -0.35), 10)
for row in range(8):
    for column in range(15):
        x, y = -556 + column * 74.4, -286 + row * 69.4
        wall += rect(x, y, 71, 66, lin(tone(mix(FOAM, MIST, 0.35), R.uniform(-0.06, 0.1)), tone(mix(FOAM, TIDE, 0.35), R.uniform(-0.12, 0))), 3)
wall += rect(-560, -290, 1120, 560, lin((0, NIGHT, 0), (1, NIGHT, 0.4)), 10)
SEATS = places('mg_one_spout', 'seat_?', around='wall')
wall += rect(-575, -258, 1150, 8, '#04121a', opacity=0.3, filter=blur(5)) + rect(-580, -290, 1160, 34, lin(tone(COPPER, 0.55), COPPER, tone(COPPER, -0.5)), 8)
wall += ''.join(rect(x - 9, -296, 18, 46, lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.5)), 4) for x in (-525, -315, -105, 105, 315, 525))
for x, _ in SEATS:
    wall += line([(x, -190), (x, 250)], SYRUP, 5, False, opacity=0.75) + line([(x - 1.4, -190), (x - 1.4, 250)], LAMP, 1.4, False, opacity=0.7)
    wall += path(f'M{x - 20} -258H{x + 20}V-232L{x + 12} -204H{x - 12}L{x - 20} -232Z', tube(COPPER))
    wall += rect(x - 15, -208, 30, 9, tube(BRASS), 3) + circ(x, -186, 5, SYRUP, 7)
save_piece('minigames/one_spout/wall', 1160, 620, wall)


def seat(wide, thick, turns):
    """Its top is 50 below the middle of whoever sits on it."""
    s = rect(-7, -166, 14, 346, tube(SLATE))
    step = 300 / turns
    for i in range(turns):
        y = -160 + i * step
        s += line([(-wide, y + step * 0.5), (wide, y)], tone(SLATE, -0.5), thick, False)
        s += line([(wide, y), (-wide, y - step * 0.5)], tone(BRASS, 0.15), thick + 1, False)
        s += line([(wide, y - 1.5), (-wide, y - step * 0.5 - 1.5)], tone(BRASS, 0.7), thick * 0.3, False)
    return s + rect(-64, -180, 128, 20, lin(tone(RUST, 0.35), RUST, tone(RUST, -0.4)), 9) + rect(-54, -164, 108, 9, tube(HONEY), 3)


for name, form in {'weak': (19, 4, 13), 'firm': (25, 8, 10), 'strong': (31, 13, 7)}.items():
    save_piece(f'minigames/one_spout/{name}', 150, 360, seat(*form))

counter = rect(-575, -96, 1150, 210, lin(tone(WALNUT, 0.05), tone(WALNUT, -0.35)), 6) + fibres(-570, -60, 1140, 168, WALNUT)
counter += rect(-586, -108, 1172, 30, lin(tone(HONEY, 0.35), HONEY, tone(HONEY, -0.4)), 5) + fibres(-580, -104, 1160, 20, HONEY)
for x in (-420, -210, 0, 210, 420):
    counter += rect(x - 94, -64, 188, 160, tone(WALNUT, -0.45), 8) + rect(x - 90, -60, 180, 152, lin(tone(WALNUT, -0.25), tone(WALNUT, 0.1)), 6)
    counter += circ(x, 66, 62, '#04121a', 10, opacity=0.5, filter=blur(4))
save_piece('minigames/one_spout/counter', 1180, 230, counter)


def cushion(w, h, c):
    return (
        rect(-w / 2, 60 - h, w, h, lin(tone(c, 0.35), c, tone(c, -0.4)), h * 0.45)
        + line([(-w * 0.4, 60 - h * 0.5), (w * 0.4, 60 - h * 0.5)], tone(c, 0.4), 1.6, False, opacity=0.6)
    )


# Whoever is small brings something to sit on.
PATIENTS = {
    'mouse': move(drawing('mouse', 66), 0, -27) + cushion(92, 20, TIDE) + move(cushion(84, 18, RUST), 3, -20) + move(cushion(74, 18, MOSS), -2, -38),
    'rabbit': move(drawing('rabbit', 88), 0, -17) + cushion(92, 30, PLUM),
    'dog': move(drawing('dog', 104), 0, -8) + cushion(90, 16, HARBOUR),
    'pig': move(drawing('pig', 116), 0, 2),
    'elephant': move(drawing('elephant', 126), 0, 0),
}
for name, body in PATIENTS.items():
    save_piece(f'minigames/one_spout/{name}', 130, 130, body)

save_piece('minigames/one_spout/syrup', 30, 40, line([(0, -20), (0, 16)], SYRUP, 9) + line([(-2, -18), (-2, 12)], LAMP, 2.4))
save_piece('minigames/one_spout/glad', 44, 44, drawing('red-heart', 36, 8))
puddle = blob(
    [
        (-40, -12), (-14, -26), (18, -24), (42, -8), (40, 10), (32, 26), (24, 8), (8, 12), (2, 30), (-8, 10), (-24, 8),
        (-30, 22), (-40, 6)
    ],
    lin(tone(SYRUP, 0.4), SYRUP, tone(SYRUP, -0.2))
)
save_piece('minigames/one_spout/sticky', 110, 70, puddle + blob([(-26, -14), (-8, -20), (4, -17), (-12, -10)], LAMP, opacity=0.8))

# What stands for it in its room.
pipe_ = rect(-86, -78, 172, 16, lin(tone(COPPER, 0.5), COPPER, tone(COPPER, -0.5)), 6) + path('M-13 -64H13L8 -46H-8Z', tube(COPPER))
save_piece('minigames/one_spout/exhibit', 180, 160, pipe_ + cast(0, 72, 44, 7) + move(clip(seat(20, 6, 12), 'M-80 -190H80V-118H-80Z'), 0, 190, 1) )
save_piece('minigames/one_spout/exhibit_patient', 100, 100, move(PATIENTS['elephant'], 0, 0, 0.52))
