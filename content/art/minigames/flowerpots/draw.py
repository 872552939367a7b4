"""A tall house of painted tin: four ledges, two ladders, a postman, and a lady with flowerpots on the roof."""
from corners import *
from machines import behind_glass, coin_machine
from folk import *
from places import place_of, places

R.seed('flowerpots')
LEDGES = sorted({round(y) for x, y in places('mg_flowerpots', 'slot_?', around='board')}, reverse=True)
FLOOR = LEDGES[0] - LEDGES[1]
ROOF = LEDGES[-1] - FLOOR
WALL = mix(PAPER, RUST, 0.28)

s = shade_flat(850, 606, 20, 0.6, 10) + rect(-425, -303, 850, 606, lin(tone(MOSS, 0.1), tone(MOSS, -0.4), a=0), 16)
s += rect(-408, -286, 816, 572, metal(BRASS), 8)
s += rect(-400, -278, 800, 556, lin('#86b4b4', '#cfd6b4', '#f0cf94')) + glow(-290, -190, 120, LAMP, 0.5)
house = rect(-366, ROOF, 732, 600, lin(tone(WALL, 0.22), WALL, tone(WALL, -0.3), a=0))
house += ''.join(
    path(
        f'M{R.uniform(-350, 330):.0f} {R.uniform(ROOF + 10, 270):.0f}h{R.uniform(14, 32):.0f}', stroke=tone(WALL, -0.3),
        stroke_width=7, opacity=0.22
    )
    for _ in range(70)
)
SLOTS = places('mg_flowerpots', 'slot_?', around='board')
for floor, y in enumerate(LEDGES):
    free = [x for x in range(-330, 331, 30) if all(abs(x - u) > 62 for u, v in SLOTS if round(v) == y)]
    windows = []
    for x in free:
        if not windows or x - windows[-1] >= 90:
            windows.append(x)
    if floor == 0:
        windows = [x for x in windows if abs(x) > 70] + [0]
    for k, x in enumerate(windows):
        if x == 0 and floor == 0:
            house += rect(x - 30, y - 84, 60, 84, lin(tone(MOSS, 0.2), tone(MOSS, -0.3)), 4)
            house += rect(x - 22, y - 76, 44, 30, mix(LAMP, HARBOUR, 0.3), 3) + circ(x + 18, y - 36, 4, BRASS)
            continue
        c = (RUST, TIDE, MOSS, PLUM)[(floor + k) % 4]
        house += rect(x - 25, y - 88, 50, 58, PAPER, 3)
        house += rect(x - 20, y - 83, 40, 48, lin(mix(HARBOUR, LAMP, 0.2), mix(LAMP, HARBOUR, 0.25)), 2)
        house += path(f'M{x} {y - 83}v48M{x - 20} {y - 60}h40', stroke=PAPER, stroke_width=3)
        house += path(f'M{x - 20} {y - 83}h15Q{x - 8} {y - 60} {x - 20} {y - 42}ZM{x + 20} {y - 83}h-15Q{x + 8} {y - 60} {x + 20} {y - 42}Z', c, opacity=0.8)
for y in [*LEDGES[1:], ROOF]:
    house += rect(-380, y + 12, 760, 9, '#04121a', 3, opacity=0.25) + rect(-382, y - 2, 764, 15, lin(tone(PAPER, 0.2), tone(PAPER, -0.3)), 3)
pavement = rect(-400, LEDGES[0] - 2, 800, 60, lin(tone(SLATE, 0.25), tone(SLATE, -0.2)))
s += clip(house + pavement, 'M-400 -278H400V278H-400Z') + path('M-330 -278H-200L-400 40V-180Z', '#ffffff', opacity=0.1) + sunk(800, 556, 4, 10)
s += ''.join(put(screw(6, BRASS), x, y) for x in (-414, 414) for y in (-292, 292))
save_piece('minigames/flowerpots/board', 900, 640, s)

H = FLOOR + 12
ladder = ''.join(line([(x + 3, -H / 2 + 6), (x + 3, H / 2 + 4)], '#04121a', 8, False, opacity=0.3) for x in (-24, 24))
ladder += ''.join(rect(-26, y - 3, 52, 7, lin(tone(HONEY, 0.5), tone(HONEY, -0.2)), 3) for y in range(-48, 60, 19))
ladder += ''.join(rect(x - 5, -H / 2, 10, H, lin(tone(HONEY, 0.4), HONEY, tone(HONEY, -0.45), a=0), 4) for x in (-26, 26))
save_piece('minigames/flowerpots/ladder', 84, 132, ladder)
save_piece(
    'minigames/flowerpots/mark', 70, 124,
    path(
        f'M-22 {H / 2 - 8}V{-H / 2 + 8}M22 {H / 2 - 8}V{-H / 2 + 8}M-22 -30H22M-22 0H22M-22 30H22', stroke=UMBER,
        stroke_width=3.5, stroke_dasharray='3 8', stroke_linecap='round', opacity=0.6
    )
)

clay = path('M-20 -14H20L14 24H-14Z', lin(tone(RUST, 0.4), RUST, tone(RUST, -0.4), a=0))
clay += rect(-23, -20, 46, 11, lin(tone(RUST, 0.45), tone(RUST, -0.3), a=0), 3)
save_piece('minigames/flowerpots/pot', 50, 56, clay)
flower = lambda c: path(
    'M0 8V-14M0 0Q-12 -2 -12 -10Q-2 -10 0 0Q12 -2 12 -10Q2 -10 0 0', stroke=MOSS, stroke_width=3, fill=LEAF
) + ''.join(circ(7 * math.cos(a), -20 + 7 * math.sin(a), 5.5, c) for a in (0, 1.26, 2.51, 3.77, 5.03)) + circ(0, -20, 4.5, AMBER)
save_piece('minigames/flowerpots/pot_full', 60, 70, move(flower(PAPER), 0, 2) + move(clay, 0, 14, 0.8))
save_piece('minigames/flowerpots/letter', 74, 74, disc(32, PAPER, 'heart', RUST))

PARCEL = move(tile(34, 26, HONEY, r=3) + path('M0 -13V12M-17 0H17', stroke=PAPER, stroke_width=3), 0, 0)
small = lambda who, back=False: move(person(who, back), 0, 50, 0.6)
save_piece('minigames/flowerpots/postman', 100, 120, small('captain') + move(PARCEL, 14, 24))
save_piece('minigames/flowerpots/postman_back', 100, 120, small('captain', True))
save_piece('minigames/flowerpots/gardener', 100, 120, small('lady'))
save_piece('minigames/flowerpots/gardener_throws', 100, 120, small('lady') + move(clay, 26, -26, 0.8, 20))
save_piece('minigames/flowerpots/postman_glad', 100, 120, small('captain'))

# ---- as it hangs in its room
w, h = behind_glass(160, 210)
save_piece(
    'minigames/flowerpots/exhibit', 190, 240,
    coin_machine(160, 210, MOSS, rect(-w / 2, -h / 2, w, h, lin('#86b4b4', '#f0cf94')) + move(house, 0, 14, 0.26))
)
