"""A coin machine like a honeycomb, and a beetle with a magnet in his belly."""
from corners import *
from places import objects, place_of

R.seed('penny_beetle')

r, wide = 58, 58 * math.sqrt(3)
walls = [[(x, -y) for x, y in wall['components'][0]['_points']] for wall in objects('mg_penny_beetle', 'wall_*')]
xs, ys = [x for wall in walls for x, _ in wall], [y for wall in walls for _, y in wall]
w, h = max(xs) - min(xs) + 44, max(ys) - min(ys) + 30
mx, my = (max(xs) + min(xs)) / 2, (max(ys) + min(ys)) / 2


def hexagon(x, y, size):
    return [(x + size * math.cos(math.radians(30 + 60 * i)), y + size * math.sin(math.radians(30 + 60 * i))) for i in range(6)]


s = move(wooden(w, h, tone(UMBER, -0.2), PLUM), mx, my)
s += clip(
    ''.join(
        poly(
            hexagon(mx + (i + (j % 2) / 2) * wide, my + j * 1.5 * r, r - 1), vary(mix(HONEY, AMBER, 0.3), 0.12),
            opacity=0.28
        )
        for i in range(-7, 8)
        for j in range(-5, 6)
    ),
    f'M{mx - w / 2} {my - h / 2}h{w}v{h}h{-w}Z'
)
for i in range(8):
    for j in range(6):
        x, y = (i - 3.5 + (j % 2) * 0.5 - 0.25) * wide, (j - 2.5) * 1.5 * r
        c = vary(mix(HONEY, AMBER, 0.45), 0.1)
        s += poly(hexagon(x, y, r + 0.5), lin(tone(c, -0.12), tone(c, 0.22), a=50))
        s += poly(hexagon(x, y, r - 9), lin(tone(c, 0.25), tone(c, 0.05), a=50), opacity=0.6)
for colour, thick, dx in (('#04121a', 13, 4), (tone(PLUM, -0.5), 14, 0), (BRASS, 9, 0), (LAMP, 2.4, -1)):
    s += ''.join(line([(x + dx, y + dx) for x, y in wall], colour, thick, False, opacity=0.4 if dx == 4 else None) for wall in walls)
x, y = place_of('mg_penny_beetle', 'machine/slot', around='machine')
s += move(
    circ(0, 0, 38, tone(RUST, -0.5)) + circ(0, 0, 35, metal()) + circ(0, 0, 27, RUST) + rect(-5, -20, 10, 40, INK, 4)
    + circ(0, 0, 37, 'none', stroke=LAMP, stroke_width=3, stroke_dasharray='8 7'),
    x, y
)
save_piece('minigames/penny_beetle/board', 1010, 620, s)

penny = disc(25, mix(RUST, HONEY, 0.4), 'crown', rim_=tone(RUST, 0.2))
save_piece('minigames/penny_beetle/penny', 60, 60, penny)

save_piece('minigames/penny_beetle/socket', 70, 70, hollow(26))
# what one gets for five of them
save_piece('minigames/penny_beetle/crown', 120, 120, halo(58, LAMP, 0.9) + drawing('crown', 64))

shell = mix(HARBOUR, TIDE, 0.4)
beetle = shade_round(30, 0.55)
for k in (-1, 1):
    beetle += ''.join(
        path(f'M{k * 18} {y}L{k * 33} {y + d}L{k * 37} {y + d + 7}', stroke=INK, stroke_width=4, stroke_linecap='round')
        for y, d in ((-8, -8), (4, 0), (15, 6))
    )
    beetle += path(f'M{k * 6} -26Q{k * 20} -40 {k * 9} -40', stroke=INK, stroke_width=4, stroke_linecap='round')
beetle += circ(0, -19, 14, ball(INK), 12) + ''.join(circ(k * 7, -24, 4, LAMP) + circ(k * 7, -25, 1.8, INK) for k in (-1, 1))
beetle += circ(0, 5, 26, rad((0, tone(shell, 0.5)), (0.55, shell), (1, tone(shell, -0.45)), c=(0.36, 0.28), r=0.85), 27)
beetle += path('M0 -21V31', stroke=tone(shell, -0.6), stroke_width=2.4)
beetle += move(path('M-9 -9V2A9 9 0 0 0 9 2V-9', stroke=RUST, stroke_width=7) + path('M-9 -11V-6M9 -11V-6', stroke=FOAM, stroke_width=7), 0, 7) + gloss(24, 0.5)
save_piece('minigames/penny_beetle/beetle', 84, 84, beetle)

# In its room: on a case with a drawer for what it gives back.
case = cast(0, 112, 130, 12, 0.7) + ''.join(rect(x, 96, 18, 18, tone(PLUM, -0.5), 3) for x in (-100, 82))
case += rect(-108, 22, 216, 80, lin(tone(PLUM, 0.2), PLUM, tone(PLUM, -0.4)), 6) + fibres(-104, 26, 208, 72, PLUM)
case += rect(-46, 42, 92, 36, metal(), 5) + rect(-38, 50, 76, 20, INK, 4) + ''.join(move(disc(7, mix(RUST, HONEY, 0.4)), x, 66) for x in (-20, -4, 14))
save_piece('minigames/penny_beetle/exhibit', 250, 250, case + move(s, 0, -44, 0.23))
save_piece('minigames/penny_beetle/exhibit_beetle', 40, 40, move(beetle, 0, 0, 0.5))
