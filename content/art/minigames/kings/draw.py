"""The waxed floor of a palace between low walls, three carpets, three kings in felt slippers, and the cat."""
from corners import *
from places import cells, objects

R.seed('kings')
CELL = 90
FLOOR = {(round(x / CELL * 2), round(y / CELL * 2)): (x, y) for what, x, y in cells('mg_kings') if what == '.'}
outline = ''.join(rect(x - CELL / 2 - 1, y - CELL / 2 - 1, CELL + 2, CELL + 2, '#000') for x, y in FLOOR.values())


def walls(wide, fill, dx=0, dy=0, **a):
    return g(''.join(rect(x - CELL / 2 - wide + dx, y - CELL / 2 - wide + dy, CELL + 2 * wide, CELL + 2 * wide, fill, 8) for x, y in FLOOR.values()), **a)


STONE = mix(SLATE, PAPER, 0.5)
board = walls(30, '#04121a', 6, 12, opacity=0.5, filter=blur(7)) + walls(30, tone(STONE, -0.42), 0, 5) + walls(30, lin(tone(STONE, 0.3), STONE, a=55))
board += walls(24, tone(STONE, -0.12)) + walls(11, metal()) + walls(6, tone(BRASS, -0.6))
for (u, v), (x, y) in FLOOR.items():
    c = vary(mix(PAPER, MIST, 0.15) if (u + v) // 2 % 2 else mix(TIDE, SLATE, 0.35), 0.05)
    board += rect(x - CELL / 2, y - CELL / 2, CELL, CELL, lin(tone(c, 0.16), c, tone(c, -0.16), a=55))
    vein = [(x + R.uniform(-44, 44), y - 44), (x + R.uniform(-30, 30), y + R.uniform(-20, 20)), (x + R.uniform(-44, 44), y + 44)]
    board += clip(
        line(vein, tone(c, 0.5), 1.6, opacity=0.4) + line(
            [(a + 9, b) for a, b in vein], tone(c, -0.4), 1, opacity=0.35
        ),
        f'M{x - 45} {y - 45}h90v90h-90Z'
    )
    # the wax: what stands above is mirrored in long soft lights
    board += path(f'M{x - 34} {y - 45}h22L{x - 24} {y + 45}h-21ZM{x + 6} {y - 45}h9L{x + 3} {y + 45}h-9Z', '#fffdf0', opacity=0.13)

CREST = {'sun': RUST, 'moon': mix(TIDE, NIGHT, 0.35), 'star': mix(MOSS, LEAF, 0.3)}
for name, c in CREST.items():
    part = next(p for p in next(iter(objects('mg_kings', f'king_{name}')))['components'] if '_winX' in p)
    x, y = -270 + CELL * part['_winX'], -225 + CELL * part['_winY']
    rug_ = shade_flat(80, 80, 6, 0.5, 4) + rect(-40, -40, 80, 80, lin(tone(c, 0.15), c, tone(c, -0.25), a=55), 6)
    rug_ += rect(-34, -34, 68, 68, 'none', 4, stroke=BRASS, stroke_width=2.6, stroke_dasharray='7 4')
    board += move(rug_ + sign(name, LAMP, 50), x, y)
save_piece('minigames/kings/board', 740, 640, board)
save_piece('minigames/kings/throne_light', 130, 130, halo(64, LAMP, 0.9) + chosen(82, 82, 8))


def crown(c):
    s = path('M-19 -34L-22 -56L-10 -45L0 -59L10 -45L22 -56L19 -34Q0 -29 -19 -34Z', metal(), stroke=tone(BRASS, -0.55), stroke_width=1.3)
    return s + ''.join(circ(x, y, 3, ball(c)) for x, y in ((-22, -57), (0, -60), (22, -57))) + circ(0, -40, 3.4, ball(c))


def king(c, what, beard, head):
    """A stout one, from before; his feet are at 0, 40."""
    s = cast(4, 42, 36, 10, 0.55) + circ(-13, 41, 14, tone(c, -0.35), 6) + circ(13, 41, 14, tone(c, -0.35), 6)
    robe = 'M-14 -14Q-38 6 -37 38Q0 48 37 38Q38 6 14 -14Z'
    s += path(robe, lin(tone(c, 0.3), c, tone(c, -0.4), a=25)) + path('M-37 30Q0 42 37 30V39Q0 49 -37 39Z', '#fbf3df')
    s += ''.join(circ(x, 36 + 4 - x * x / 260, 1.7, INK) for x in range(-30, 31, 10)) + move(sign(what, LAMP, 30), 0, 17)
    s += circ(0, -24, 18, rad((0, '#f6d2ac'), (1, '#c98d68'), c=(0.38, 0.32), r=0.8))
    s += path('M-18 -24Q-20 2 0 6Q20 2 18 -24Q12 -14 0 -15Q-12 -14 -18 -24Z', lin(tone(beard, 0.2), tone(beard, -0.2)))
    s += circ(-6, -26, 2.3, INK) + circ(6, -26, 2.3, INK) + circ(0, -20, 3.6, '#d08a6c')
    s += path('M-4 -11Q0 -8 4 -11', stroke=UMBER, stroke_width=1.8, stroke_linecap='round')
    return move(s + head, 0, 4)


for name, beard in (('sun', '#8a4a28'), ('moon', FOAM), ('star', '#3a2c28')):
    save_piece(f'minigames/kings/{name}', 100, 120, king(CREST[name], name, beard, crown(CREST[name])))
    shine = circ(-6, -36, 6, '#fff6e4', 3, opacity=0.8)
    save_piece(f'minigames/kings/{name}_bare', 100, 120, king(CREST[name], name, beard, shine))  # he has given it away
    save_piece(f'minigames/kings/{name}_crown', 56, 44, move(crown(CREST[name]), 0, 46))
save_piece('minigames/kings/cat', 100, 120, move(sleeping_cat(), 0, -4, 0.46))

# ---------- a corner of the palace for its shelf in the parlour
q = quad((-84, -18), (84, -18), (104, 16), (-104, 16))
hall = cast(0, 30, 112, 9, 0.5) + rect(-106, 14, 212, 14, lin(tone(STONE, 0.2), tone(STONE, -0.4)), 2)
hall += ''.join(
    poly(
        [q(i / 7, j / 3), q((i + 1) / 7, j / 3), q((i + 1) / 7, (j + 1) / 3), q(i / 7, (j + 1) / 3)],
        mix(TIDE, SLATE, 0.35) if (i + j) % 2 else mix(PAPER, MIST, 0.15)
    )
    for i in range(7)
    for j in range(3)
)
save_piece('minigames/kings/exhibit', 230, 70, hall)
