"""The lost key: a town map under a window, a notebook beside it, and the doors that the key could belong to."""
from corners import *
from papers import paper
from places import place_of, places

R.seed('lost_key')

W_, H_ = 940, 820  # the map; the window shows a part of it

# what distinguishes the houses: how many chimneys they have. Two of them stand by the water
CHIMNEYS = {'4': 1, '11': 2, '7': 1, '2': 2, '9': 2, '15': 1, '6': 2, '12': 1}


def house(chimneys, c):
    """96 wide, its foot at 0, 44."""
    s = cast(4, 46, 60, 12, 0.5)
    for x in (-26, 22)[:chimneys]:
        s += rect(x, -56, 13, 34, lin(tone(RUST, 0.1), tone(RUST, -0.35), a=0), 1) + rect(x - 2, -60, 17, 6, tone(UMBER, 0.2), 1)
        s += path(f'M{x + 7} -64Q{x - 3} -74 {x + 8} -82Q{x + 18} -90 {x + 10} -98', stroke=FOAM, stroke_width=4, stroke_linecap='round', opacity=0.6)
    s += rect(-40, -14, 80, 58, lin(tone(c, 0.45), tone(c, 0.1), a=40), 2)
    s += poly([(-50, -10), (-34, -42), (34, -42), (50, -10)], lin(tone(HARBOUR, 0.1), tone(HARBOUR, -0.25)), filter=rim(1.5, 3))
    s += threads([[(-46 + 4 * k, -18 - 8 * k), (46 - 4 * k, -18 - 8 * k)] for k in range(3)], INK, 1.2, opacity=0.35)
    s += rect(-9, 12, 18, 32, lin(UMBER, tone(UMBER, -0.3)), 2) + circ(5, 29, 1.8, BRASS)
    return s + ''.join(rect(x, 2, 16, 16, LAMP, 1) + line([(x + 8, 2), (x + 8, 18)], UMBER, 1.5, False) for x in (-32, 16))


def tree(h=46):
    return cast(2, 4, h * 0.4, 6, 0.4) + rect(-2.5, -h * 0.4, 5, h * 0.42, WALNUT) + circ(0, -h * 0.62, h * 0.36, ball(vary(MOSS, 0.18)))


town = rect(-W_ / 2, -H_ / 2, W_, H_, rad((0, tone(PAPER, 0.12)), (1, tone(PAPER, -0.16)), r=0.8))
streets = [[(-470, -205), (-250, -190), (0, -160), (240, -180), (470, -150)], [(-250, -410), (-235, -190), (-215, 10), (-30, 170), (20, 410)],
           [(240, -410), (230, -180), (215, 0), (235, 190), (220, 410)], [(-215, 10), (0, 10), (215, 0), (470, 30)], [(-6, 186), (235, 190), (470, 180)]]
squares = ((222, -176, 46), (216, 6, 34))  # with a well and a fountain
town += ''.join(line(points, tone(HONEY, 0.1), 36) for points in streets) + ''.join(circ(x, y, r + 3, tone(HONEY, 0.1)) for x, y, r in squares)
town += ''.join(line(points, tone(PAPER, 0.25), 30) for points in streets)
for x, y, r in squares:
    town += circ(x, y, r, tone(PAPER, 0.25)) + circ(x, y, r * 0.42, SLATE) + circ(x, y, r * 0.3, TIDE)
for x, y, w, h in ((-440, -140, 150, 80), (0, -400, 200, 60), (330, -380, 120, 90), (290, 70, 160, 70), (70, 230, 130, 120)):  # gardens
    town += rect(x, y, w, h, mix(PAPER, LEAF, 0.45), 8) + threads([[(x + 10, y + v), (x + w - 10, y + v)] for v in range(14, h - 6, 15)], MOSS, 4, opacity=0.35)
coast = [(-480, -10), (-420, 20), (-392, 120), (-330, 178), (-240, 216), (-210, 300), (-196, 360), (-110, 420)]
town += path(smooth(coast, False) + 'L-480 420Z', lin(tone(TIDE, 0.15), HARBOUR), stroke=tone(HONEY, 0.25), stroke_width=9)
for x, y in ((-420, 150), (-360, 240), (-290, 300), (-430, 330), (-330, 370), (-250, 380)):
    town += move(sign('wave', FOAM, 34), x, y)
town += move(sign('boat', PAPER, 52), -400, 232) + move(sign('boat', PAPER, 40), -290, 344)
green = [(x, y) for x, y in ((-440, -330), (-300, -120), (-170, -350), (-20, -330), (10, -60), (150, -80), (330, -330), (430, -260), (420, -60),
                             (300, 100), (90, -390), (-60, 60), (130, 290), (420, 120), (60, 330), (440, 380), (-440, -120), (180, 400))]
for x, y in sorted(green, key=lambda at: at[1]):
    town += move(tree(R.uniform(40, 58)), x, y)
for number in CHIMNEYS:
    x, y = place_of('mg_lost_key', f'house_{number}', around='map')
    town += move(house(CHIMNEYS[number], R.choice((HONEY, MIST, RUST, LEAF, PLUM))), x, y - 18)
    save_piece(f'minigames/lost_key/plate_{number}', 70, 70, disc(26, PAPER, number))
town += move(circ(0, 0, 34, PAPER, opacity=0.7) + sign('sun', UMBER, 54), 420, -360)
# Somebody can't get into the house beside it.
shed = cast(2, 19, 30, 7, 0.5) + boards(-19, -12, 38, 30, 5, tone(HONEY, -0.1), upright=True)
shed += poly([(-25, -9), (-20, -22), (25, -17), (25, -9)], lin(tone(RUST, 0.1), tone(RUST, -0.25))) + rect(-8, -2, 16, 20, tone(INK, -0.2), 1)
town += move(shed + write('z z z', 8, -36, 20, INK), 26, 112)
save_piece('minigames/lost_key/map', W_, H_, town)
# Whoever is at home looks out. At one door nobody does.
AT_HOME = {4: 'dog-face', 11: 'cat-face', 7: 'mouse-face', 2: 'rabbit-face', 9: 'penguin', 15: 'duck', 12: 'pig-face'}
for number in CHIMNEYS:
    s = move(circ(0, 0, 22, MOSS, opacity=0.92) + sign('tick', PAPER, 30), 32, 30, 0.7)
    if int(number) in AT_HOME:
        s = halo(40, LAMP, 0.7) + rect(-11, -8, 22, 34, LAMP, 2) + move(drawing(AT_HOME[int(number)], 46), 0, 2) + s
    save_piece(f'minigames/lost_key/visited_{number}', 116, 150, s)
save_piece('minigames/lost_key/owner', 116, 150, halo(56, LAMP, 0.9) + rect(-13, -10, 26, 36, LAMP, 2) + move(drawing('hedgehog', 70), 0, 4))

# ---- the board: a window for the map, and the notebook

save_piece('minigames/lost_key/board', 640, 590, wooden(540, 480, 'paper', mix(HARBOUR, NIGHT, 0.3)))
page = shade_flat(372, 556, 6, 0.55, 7) + rect(-186, -278, 372, 556, lin(tone(RUST, 0.05), tone(RUST, -0.3)), 8)
page += move(paper(346, 532, tone(PAPER, 0.15), ruled='', seed=9), 4, 0)
lines = places('mg_lost_key', 'line_*', around='notebook')
page += threads([[(-156, v + 24), (164, v + 24)] for _, v in lines], TIDE, 1.6, opacity=0.4)
page += ''.join(circ(-172, v, 5, INK, opacity=0.7) + path(f'M-172 {v}Q-196 {v - 10} -194 {v + 4}', stroke=metal(), stroke_width=4) for _, v in lines)
save_piece('minigames/lost_key/notebook', 420, 600, page)
save_piece('minigames/lost_key/strike', 310, 40, pencil([(-148, 4), (-60, -3), (40, 3), (146, -4)], RUST, 4))
ring_ = [(148 * math.cos(t), 27 * math.sin(t)) for t in [i * math.tau / 24 - 2.6 for i in range(26)]]
save_piece('minigames/lost_key/circle', 330, 70, pencil(ring_, RUST, 4))

# ---- in its room: the map in a frame, and the key that hangs from it

framed = gilded(168, 104, 'paper') + g(town, transform='scale(.18 .128)')
save_piece('minigames/lost_key/exhibit', 280, 210, framed)
save_piece('minigames/lost_key/exhibit_key', 90, 180, move(key(84, BRASS, '213'), 0, 36, 1, 90))  # swings about its ring
