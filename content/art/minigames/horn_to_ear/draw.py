"""Five wheels with horns and ears between a gramophone and a door, and guests who only talk or only listen."""
from corners import *
from places import objects, places

R.seed('horn_to_ear')
WALL, OAK = mix(PLUM, HARBOUR, 0.55), mix(HONEY, WALNUT, 0.45)
SKIN = '#e8b48c'


def horn():
    """Its mouth is up, at the rim."""
    return (
        path('M-7 26L-7 8Q-8 -8 -25 -18H25Q8 -8 7 8V26Z', metal(), stroke=tone(BRASS, -0.6), stroke_width=2)
        + blob([(-25, -18), (0, -25), (25, -18), (0, -12)], tone(BRASS, -0.55), stroke=tone(BRASS, 0.5), stroke_width=2)
    )


def ear():
    return (
        path(
            'M-16 20Q-26 -2 -18 -16Q-8 -30 8 -24Q24 -18 18 0Q14 10 6 14Q4 28 -8 27Q-14 26 -16 20Z',
            lin(tone(SKIN, 0.3), tone(SKIN, -0.2)), stroke=tone(SKIN, -0.55), stroke_width=2.500
        )
        + path(
            'M-8 12Q-16 -6 -6 -13Q8 -18 8 -4Q6 4 -2 6', stroke=tone(SKIN, -0.5), stroke_width=3, stroke_linecap='round'
        )
    )


SIGNS = {'h': horn, 'e': ear}
s = shade_flat(1160, 600, 20, 0.6, 8) + rect(-580, -300, 1160, 600, lin(tone(WALL, 0.05), tone(WALL, -0.35)), 20)
s += ''.join(rect(-560 + i * 56, -290, 20, 420, tone(WALL, 0.35), opacity=0.28) for i in range(20))
s += ''.join(
    move(sign('leaf', tone(WALL, 0.5), 26), -522 + i * 56, -250 + j * 66 + (i % 2) * 33)
    for i in range(20)
    for j in range(6)
)
s += rect(-580, 240, 1160, 60, lin(tone(OAK, 0.1), tone(OAK, -0.4)), 12)
s += clip(fibres(-576, 242, 1152, 54, OAK), 'M-576 242h1152v54h-1152Z')
WHEELS = places('mg_horn_to_ear', 'wheel_?', around='room')
y0 = WHEELS[0][1]
for x, y in WHEELS:
    s += rect(x - 9, y, 18, 244 - y, tube(WALNUT)) + cast(x, 242, 50, 8)
for x, y in places('mg_horn_to_ear', 'perch_?', around='room'):
    s += rect(x - 62, y + 50, 124, 10, lin(tone(OAK, 0.5), tone(OAK, -0.3)), 5)
s += rect(-312, -172, 624, 12, lin(tone(OAK, 0.4), tone(OAK, -0.4)), 4) + rect(-312, -160, 624, 7, '#04121a', opacity=0.3)
s += rect(-566, y0 + 20, 90, 220 - y0, lin(tone(OAK, 0.2), tone(OAK, -0.4)), 8) + move(horn(), -500, y0, 1.9, 90)
s += rect(474, y0 - 150, 100, 390 - y0, tone(WALNUT, -0.5), 8)
s += rect(482, y0 - 142, 86, 380 - y0, lin(tone(RUST, 0.1), tone(RUST, -0.35)), 6)
s += rect(492, y0 - 130, 66, 76, tone(RUST, -0.3), 4) + circ(556, y0 + 60, 7, ball(BRASS)) + move(ear(), 494, y0, 1.5)
save_piece('minigames/horn_to_ear/room', 1180, 620, s)

names = {part['_sprite'].rsplit('_', 1)[1] for wheel in objects('mg_horn_to_ear', 'wheel_?') for part in wheel['components'] if part['type'] == 'Image'}
for name in sorted(names):
    w = circ(3, 6, 84, '#04121a', opacity=0.3, filter=blur(5))
    w += circ(0, 0, 82, lin(tone(OAK, 0.4), OAK, tone(OAK, -0.35), a=50))
    w += circ(0, 0, 82, 'none', stroke=metal(), stroke_width=5) + circ(0, 0, 24, metal())
    w += circ(0, 0, 9, tone(BRASS, -0.6))
    for i, letter in enumerate(name):
        w += move(SIGNS[letter](), *((0, -58), (58, 0), (0, 58), (-58, 0))[i], 1.05, i * 90) if letter in SIGNS else ''
    save_piece(f'minigames/horn_to_ear/wheel_{name}', 186, 186, w)
save_piece('minigames/horn_to_ear/glow', 210, 210, circ(0, 0, 86, 'none', stroke=LAMP, stroke_width=22, filter=blur(6)))
save_piece(
    'minigames/horn_to_ear/open', 160, 360,
    rect(-50, -126, 100, 252, 'none', 8, stroke=LAMP, stroke_width=14, filter=blur(7))
    + rect(-32, -106, 66, 76, rad((0, '#fffbe6'), (1, AMBER)), 4)
)
# Somebody has heard it and looks out.
inside = rect(-43, -121, 86, 242, rad((0, '#fffbe6'), (0.6, LAMP), (1, AMBER), c=(0.5, 0.55), r=0.8), 6) + cast(-4, 112, 30, 7, 0.4)
leaf_ = path('M43 -121L12 -130V130L43 121Z', lin(tone(RUST, 0.05), tone(RUST, -0.4), a=0)) + circ(17, 46, 5, ball(BRASS))
save_piece('minigames/horn_to_ear/opens', 160, 300, inside + move(drawing('cat', 72), -6, 84) + leaf_ + move(ear(), -31, 21, 1.5))
save_piece('minigames/horn_to_ear/glad', 44, 44, circ(0, 0, 21, rad((0, '#fffbe6'), (0.6, LAMP, 0.85), (1, LAMP, 0))) + drawing('musical-note', 30))
for who, mark_ in (('parrot', horn), ('rabbit', ear)):
    save_piece(
        f'minigames/horn_to_ear/{who}', 120, 126,
        move(drawing(who, 104), 0, -4)
        + circ(-36, 40, 21, rad((0, '#fffaf0'), (1, PAPER)), stroke=metal(), stroke_width=3)
        + move(mark_(), -36, 41, 0.6)
    )

# What stands for it in its room.
save_piece('minigames/horn_to_ear/exhibit', 180, 160, cast(0, 66, 76, 8) + rect(-80, 52, 160, 14, OAK, 4) + move(drawing('rabbit', 74), 42, 18))
save_piece('minigames/horn_to_ear/exhibit_parrot', 100, 100, drawing('parrot', 82))
