"""Three rows of lamps on a kitchen wall: a lemon makes the current, and at the other end stands the tea."""
from corners import *
from places import places

R.seed('lemon_tea')
COPPER = mix(RUST, BRASS, 0.45)
LAMPS = {(line_, row): place for (line_, row), place in zip([(i, j) for i in range(3) for j in range(8)], places('mg_lemon_tea', 'lamp_*', around='wall'))}

s = shade_flat(1160, 610, 18, 0.6, 8) + rect(-580, -305, 1160, 610, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.3)), 18)
s += rect(-566, -291, 1132, 582, lin(tone(mix(HARBOUR, MOSS, 0.4), -0.1), tone(mix(HARBOUR, MOSS, 0.4), -0.4)), 10)
s += ''.join(rect(-562 + i * 75.400, -287 + j * 72.500, 72, 69, '#ffffff', 4, opacity=R.uniform(0.01, 0.06)) for i in range(15) for j in range(8))


def cable(points):
    return (
        line([(x + 3, y + 5) for x, y in points], '#04121a', 13, True, opacity=0.4)
        + line(points, tone(HONEY, -0.45), 12) + line(points, HONEY, 8)
        + line([(x, y - 2) for x, y in points], tone(HONEY, 0.6), 2)
    )


(ax, ay), (zx, zy) = LAMPS[0, 2], LAMPS[2, 2]
s += cable([(-470, ay), (ax - 130, ay), (ax, ay)]) + cable([(zx, zy), (zx + 130, zy), (470, zy)])
for (x0, y0), (x1, y1) in ((LAMPS[0, 1], LAMPS[1, 4]), (LAMPS[1, 5], LAMPS[2, 1])):
    s += cable([(x0, y0), (x0 + 110, y0), (x1 - 110, y1), (x1, y1)])
for line_ in range(3):
    x = LAMPS[line_, 0][0]
    s += rect(x - 22, -300 + 14, 50, 576, '#04121a', 20, opacity=0.3) + rect(x - 26, -292, 52, 580, lin(tone(WALNUT, 0.45), tone(WALNUT, -0.2), a=0), 20)
s += cast(-490, ay + 74, 62, 9) + rect(-556, ay + 70, 130, 14, HONEY, 4) + move(drawing('lemon', 118), -490, ay + 18)
s += cast(490, zy + 74, 62, 9) + rect(426, zy + 70, 130, 14, HONEY, 4) + move(drawing('teapot', 122), 490, zy + 14)
save_piece('minigames/lemon_tea/wall', 1180, 630, s)

save_piece('minigames/lemon_tea/dark', 64, 64, lamp(15))
save_piece('minigames/lemon_tea/lit', 64, 64, lamp(15, True))
rays = ''.join(path(f'M-3.500 -8L0 {-34 + 11 * (i % 2)}L3.500 -8Z', '#fff4c4', transform=f'rotate({i * 36})') for i in range(10))
save_piece('minigames/lemon_tea/spark', 84, 84, halo(40, AMBER, 0.9) + rays + circ(0, 0, 11, rad((0, '#ffffff'), (1, LAMP))))
for side, k in (('right', 1), ('left', -1)):
    for span in ((2, 3, 4)):
        h = span * 36
        d = f'M{-k * 34} {-h}H{k * 8}Q{k * 24} {-h} {k * 24} {-h + 16}V{h - 16}Q{k * 24} {h} {k * 8} {h}H{-k * 34}'
        p = path(d, stroke='#04121a', stroke_width=19, opacity=0.35, transform='translate(3 5)')
        p += path(d, stroke=tone(COPPER, -0.5), stroke_width=18, stroke_linecap='round')
        p += path(d, stroke=COPPER, stroke_width=13, stroke_linecap='round')
        p += path(d, stroke=tone(COPPER, 0.6), stroke_width=3, stroke_linecap='round')
        save_piece(
            f'minigames/lemon_tea/handle_{side}_{span}', 92, span * 72 + 44,
            p + rect(k * 24 - 14, -28, 28, 56, lin(tone(RUST, 0.3), tone(RUST, -0.3)), 12)
            + ''.join(rect(k * 24 - 10, y, 20, 3, tone(RUST, -0.5)) for y in (-12, -1, 10))
        )

# Tea is ready.
curl = ''.join(
    path(
        f'M{x} 70Q{x + 26} 36 {x} 6Q{x - 24} -24 {x + 8} -66', stroke='#fffdf4', stroke_width=12,
        stroke_linecap='round', opacity=0.75, filter=blur(3)
    )
    for x in (-40, 0, 40)
)
save_piece('minigames/lemon_tea/steam', 150, 170, curl)

# What stands for it in its room.
save_piece(
    'minigames/lemon_tea/exhibit', 180, 160,
    cast(0, 66, 76, 8) + rect(-80, 50, 160, 14, HONEY, 4) + path('M-40 30Q-4 70 30 34', stroke=COPPER, stroke_width=6)
    + move(drawing('lemon', 64), -48, 22)
)
save_piece('minigames/lemon_tea/exhibit_teapot', 100, 100, drawing('teapot', 88))
