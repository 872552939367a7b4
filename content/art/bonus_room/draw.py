"""The keepsake room under the chandlery's roof, and what is kept there from near by."""
from rooms import *

R.seed('keepsakes')

WALL = tone(PLUM, -0.1)


def slope(side):
    """Half of the roof: boards, and the beam that they lie on."""
    def x(u):
        return 683 + side * u
    s = poly([(x(300), -10), (x(700), -10), (x(700), 330)], lin(tone(WALNUT, -0.2), tone(WALNUT, -0.55)))
    s += threads([[(x(300 + t * 400), -10), (x(700), 330 - t * 340)] for t in (0.2, 0.4, 0.6, 0.8)], tone(WALNUT, -0.75), 3)
    (x0, y0), (x1, y1) = (x(286), -16), (x(708), 342)
    long, turn = math.hypot(x1 - x0, y1 - y0), math.degrees(math.atan2(y1 - y0, x1 - x0))
    return (
        s
        + move(
            rect(4, -6, long, 30, '#04121a', opacity=0.35)
            + rect(0, -15, long, 28, lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.4)), 2)
            + fibres(2, -13, long - 4, 24, WALNUT),
            x0, y0, 1, turn
        )
    )


def award_board(w=250, h=190):
    """Green cloth in a frame, where the medals hang."""
    return wooden(w, h, 'felt', WALNUT)


def easel(h=330):
    """It stands at 0, 0; what it holds has its lower edge at 0, -112."""
    wood_ = lin(tone(HONEY, 0.25), HONEY, tone(HONEY, -0.4), a=0)
    s = cast(0, 2, 130, 14)
    for a, b in (((-86, 0), (-12, -h)), ((86, 0), (12, -h))):
        s += line([a, b], tone(HONEY, -0.4), 13, False) + line([a, b], tone(HONEY, 0.1), 8, False)
    return s + rect(-128, -118, 256, 13, wood_, 2) + rect(-128, -106, 256, 5, tone(HONEY, -0.5))


def shelf_at_window(w, rows=4, gap=48):
    s = ''
    for i in range(rows):
        y = i * gap
        s += rect(-w / 2, y, w, 8, lin(tone(HONEY, 0.45), HONEY, tone(HONEY, -0.4)), 2) + rect(-w / 2, y + 8, w, 4, '#04121a', opacity=0.4)
    return s


def room():
    s = shell(WALL, 'damask', WALNUT, 'boards', HONEY, 'plain', (150, 26, 1216, 508))
    s += move(award_board(), 364, 274)
    s += move(window(262, 222, arched=False, columns=3, rows=1), 998, 262) + move(shelf_at_window(258), 998, 198)
    s += slope(-1) + slope(1)
    s += poly([(880, 384), (1136, 384), (1010, 768), (560, 768)], lin((0, LAMP, 0.22), (1, LAMP, 0)), filter=blur(10))
    s += bulbs([(430, 66), (560, 92), (683, 98), (806, 92), (936, 66)], True, 34)
    s += move(rug(560, 130, RUST, HARBOUR), 690, 646)
    s += move(easel(), 683, 572)
    s += move(counter(250, 92, WALNUT), 318, 584) + move(model_ship(96), 262, 486) + move(globe(26), 336, 486) + books(366, 486, 60, 38)
    s += move(armchair(156, MOSS), 1020, 640) + move(cat_asleep(0, 0, 0.9), 1014, 572)
    s += move(plant(120), 1160, 560)
    return s + back_door() + move(floor_lamp(262, True), 508, 574)


def back_door():
    """In the slanting wall to the left, ajar: light and the smell of tar come up the stairs."""
    def at(u, v):  # 0, 0 is its upper corner near by, 1, 1 the lower one far away
        x = 24 + u * 92
        top, bottom = 322 + u * 6, 613 - u * 77
        return x, top + v * (bottom - top)
    def board(u0, v0, u1, v1, fill, **more):
        return poly([at(u0, v0), at(u1, v0), at(u1, v1), at(u0, v1)], fill, **more)
    s = poly([at(0, 1), at(1, 1), (330, 606), (150, 700)], lin((0, LAMP, 0.4), (1, LAMP, 0), a=0), filter=blur(8))
    s += board(-0.1, -0.05, 1.1, 1, lin(tone(WALNUT, 0.35), tone(WALNUT, -0.3))) + board(0, 0, 1, 1, lin(AMBER, tone(AMBER, 0.3), LAMP))
    for i in range(5):  # the first stairs down
        s += board(0.08, 0.62 + i * 0.08, 1, 0.65 + i * 0.08, tone(WALNUT, -0.2 - i * 0.08), opacity=0.75)
    s += board(0, 0, 0.42, 1, lin(tone(HARBOUR, -0.1), tone(HARBOUR, -0.5), a=0))
    for v in (0.07, 0.55):
        s += board(0.07, v, 0.35, v + 0.37, lin(tone(HARBOUR, -0.45), tone(HARBOUR, -0.2)))
    return s + circ(*at(0.36, 0.5), 5, BRASS) + glow(*at(0.75, 0.4), 130, LAMP, 0.5)


front = near(move(crate(0, 0, 200, 120), -120, 730) + move(plant(190), 1310, 760))
save('bonus_room/room', W, H, awake(room()))
save('bonus_room/foreground', W, H, front)


# ---------- the wall with the awards
def wall():
    s = shell(WALL, 'damask', None, 'boards', HONEY, 'plain', (-60, -60, W + 60, H + 60))
    s += rect(0, 0, W, 34, lin(tone(WALNUT, -0.5), tone(WALNUT, -0.3))) + rect(0, 30, W, 12, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.5)))
    s += move(wooden(1130, 486, 'felt', WALNUT), 683, 342)
    s += rect(0, 668, W, 120, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4))) + rect(0, 660, W, 12, lin(tone(WALNUT, 0.5), WALNUT, tone(WALNUT, -0.4)))
    for i in range(9):
        s += panelled(i * 152 + 4, 682, 144, 100, vary(WALNUT, 0.05), 9)
    shade = rad((0, '#fff4d8'), (0.5, '#ffe2b4'), (0.85, '#a58a78'), (1, '#5b5a64'), at=(600, 250, W * 0.6))
    return s + rect(0, 0, W, H, shade, style='mix-blend-mode:multiply') + glow(560, 120, 520, AMBER, 0.28)


save('bonus_room/wall', W, H, wall())


# ---------- the window with the bottles
def shelves():
    s = rect(0, 0, W, H, lin(tone(WALL, 0.05), tone(WALL, -0.2)))
    s += move(window(1130, 590, arched=False, columns=5, rows=1), 683, 346)
    for y in (189, 336, 483, 630):
        s += rect(106, y, 1154, 17, lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.35)), 2)
        s += rect(106, y + 17, 1154, 8, lin((0, '#04121a', 0.5), (1, '#04121a', 0)))
        s += fibres(108, y + 2, 1150, 13, HONEY)
    shade = rad((0, '#fff8e6'), (0.55, '#ffe9c8'), (0.9, '#b39a8c'), (1, '#67636e'), at=(800, 380, W * 0.62))
    return s + rect(0, 0, W, H, shade, style='mix-blend-mode:multiply')


save('bonus_room/window', W, H, shelves())


# ---------- the table with the picture
def drawing_table():
    s = rect(0, 0, W, H, lin(tone(WALNUT, 0.18), WALNUT, tone(WALNUT, -0.35), a=60))
    for i in range(8):
        s += rect(0, i * 97, W, 96, vary(WALNUT, 0.07), opacity=0.55) + fibres(0, i * 97 + 2, W, 92, WALNUT)
    sheet = shade_flat(800, 540, 3, 0.6, 9) + rect(-400, -270, 800, 540, lin(tone(PAPER, 0.25), PAPER, tone(PAPER, -0.14), a=55), 2)
    lines = [(-380, 51), (-250, 34), (-160, 40), (-90, 50), (380, 50)]
    sheet += g(pencil(lines, UMBER, 2) + pencil([(34, 48), (80, 20), (150, 6), (220, 20), (250, 48)], UMBER, 2) + pencil([(122, 6), (126, -70), (142, -70), (146, 6)], UMBER, 2, False)
               + pencil([(-380, 190), (380, 186)], UMBER, 2), opacity=0.4)
    s += move(sheet + ''.join(move(pin(c), x, y) for c, x, y in ((RUST, -386, -252), (HARBOUR, 386, -252), (MOSS, -386, 260), (RUST, 386, 260))), 683, 350)
    s += move(brushes(), 1316, 690, 0.9, 20) + move(mug(), 60, 700, 0.95)
    shade = rad((0, '#fff6e0'), (0.5, '#ffe4bc'), (0.85, '#a08a7c'), (1, '#5a5c66'), at=(600, 300, W * 0.62))
    return s + rect(0, 0, W, H, shade, style='mix-blend-mode:multiply')


save('bonus_room/table', W, H, drawing_table())


# ---------- small things
def soft_place(w, h, o=0.3):
    return (
        rect(-w / 2, -h / 2, w, h, '#04121a', 8, opacity=o)
        + rect(-w / 2, -h / 2, w, h, 'none', 8, stroke=LAMP, stroke_width=1.6, stroke_dasharray='6 7', opacity=o + 0.15)
    )


save_piece('bonus_room/missing', 112, 104, soft_place(92, 84))
save_piece('bonus_room/placed', 112, 104, g(soft_place(92, 84, 0.12) + sign('tick', LAMP, 30), opacity=0.55))
save_piece(
    'bonus_room/ring', 84, 24,
    circ(0, 0, 32, rad((0, '#04121a', 0.05), (0.7, '#04121a', 0.35), (1, '#04121a', 0)), 7)
    + circ(0, 0, 25, 'none', 5, stroke=PAPER, stroke_width=1.4, opacity=0.5)
)
save_piece('bonus_room/canvas', 250, 170, rect(-121, -81, 242, 162, tone(WALNUT, -0.4), 2) + rect(-117, -77, 234, 154, lin(tone(PAPER, 0.25), PAPER, tone(PAPER, -0.2), a=55), 1)
           + pencil([(-112, 17), (-70, 10), (-28, 16), (112, 16)], UMBER, 1.4) + pencil([(10, 14), (44, 2), (74, 14)], UMBER, 1.4))


# ---------- buttons on the map
def round_button(icon, pressed=False):
    """As those of the interface; the icon is path data round 0, 0."""
    ring = lin(tone(BRASS, 0.3), BRASS, tone(BRASS, -0.35), a=270 if pressed else 60)
    y = 2 if pressed else 0
    face = rad((0, NIGHT), (1, HARBOUR)) if pressed else rad((0, tone(HARBOUR, 0.25)), (0.6, HARBOUR), (1, NIGHT), c=(0.38, 0.3), r=0.8)
    s = circ(0, 0 if pressed else 4, 43, '#041016', opacity=0.6) + circ(0, y, 42, '#06131a') + circ(0, y, 41, ring)
    s += circ(0, y, 36, '#08161c') + circ(0, y, 34.8, face)
    s += '' if pressed else path('M-26 -12.6A29.400 29.400 0 0 1 18.900 -22.700', stroke='#e6fff2', stroke_width=2.2, stroke_linecap='round', opacity=0.3)
    line_ = dict(stroke_width=4.2, stroke_linecap='round', stroke_linejoin='round')
    return (
        s + path(icon, stroke='#04141b', opacity=0.6, transform=f'translate(0 {y + 2.5})', **line_)
        + path(icon, stroke='#f6d48d', transform=f'translate(0 {y})', opacity=0.8 if pressed else 1, **line_)
    )


for name, icon in (('awards', 'M-11 -21L-4 -6M11 -21L4 -6M-11 7A11 11 0 1 0 11 7A11 11 0 1 0 -11 7M-3 7L0 10L5 4'),
                   ('bottles', 'M-4 -21H4M-4 -21V-10Q-12 -5 -12 3V18Q-12 21 -9 21H9Q12 21 12 18V3Q12 -5 4 -10V-21M-4 4H4V15H-4Z'),
                   ('picture', 'M-20 -14H20V14H-20ZM-18 10L-7 -3L1 6L7 0L18 10M9 -6H10'),
                   ('chapter', 'M-20 -2L0 -20L20 -2M-14 -6V18H14V-6M-4 18V6H5V18'),
                   ('puzzles', 'M-15 -13H-4Q-9 -22 0 -22Q9 -22 4 -13H15V-2Q24 -7 24 2Q24 11 15 6V17H-15V6Q-6 11 -6 2Q-6 -7 -15 -2Z'),
                   ('searches', 'M-17 -4A13 13 0 1 0 9 -4A13 13 0 1 0 -17 -4M6 6L18 19'),
                   ('expeditions', 'M-20 6H20L13 18H-12ZM0 6V-20L16 0H0M-4 -12L-15 0H-4'),
                   ('music', 'M-9 13V-17L15 -21V9M-9 13A6 5 0 1 1 -21 13A6 5 0 1 1 -9 13M15 9A6 5 0 1 1 3 9A6 5 0 1 1 15 9M-9 -9L15 -13'),
                   ('wallpapers', 'M-21 -16H21V16H-21ZM-14 9L-5 -3L2 5L7 0L14 9M9 -8A2.500 2.500 0 1 0 14 -8A2.500 2.500 0 1 0 9 -8'),
                   ('shop', 'M-17 -5H17L13 19H-13ZM-9 -5V-11A9 9 0 0 1 9 -11V-5M-5 7A5 5 0 1 0 5 7A5 5 0 1 0 -5 7')):
    for pressed in (False, True):
        save_piece(f'bonus_room/to_{name}' + '_pressed' * pressed, 100, 100, round_button(icon, pressed))


unknown = rect(-225, -127, 450, 254, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4), a=60)) + fibres(-225, -127, 450, 254, WALNUT)
save_piece('bonus_room/unknown', 450, 254, unknown + move(cog(62, 14), -30, 8) + move(cog(40, 10, mix(BRASS, RUST, 0.3)), 66, -26))


# ---------- records
for number, colour in enumerate((RUST, AMBER, MOSS, HARBOUR, PLUM), 1):
    record = cast(3, 6, 40, 40) + circ(0, 0, 42, '#0d1216') + circ(0, 0, 41, rad((0, '#2b3136'), (0.7, '#171c20'), (1, '#0d1216')))
    record += ''.join(circ(0, 0, r, 'none', stroke='#4b545a', stroke_width=0.8, opacity=0.5) for r in (38, 34.5, 31, 27.5))
    record += poly([(0, 0), (-38, -17), (-30, -28)], '#ffffff', opacity=0.13) + poly([(0, 0), (38, 17), (30, 28)], '#ffffff', opacity=0.09)
    save_piece(
        f'bonus_room/record_{number}', 100, 100,
        record + circ(0, 0, 21, lin(tone(colour, 0.35), tone(colour, -0.1)))
        + circ(0, 0, 18, 'none', stroke=PAPER, stroke_width=1, opacity=0.5)
    )
save_piece('bonus_room/record_play', 40, 40, poly([(-6, -10), (11, 0), (-6, 10)], PAPER))
save_piece('bonus_room/record_pause', 40, 40, rect(-9, -10, 6, 20, PAPER, 1) + rect(3, -10, 6, 20, PAPER, 1))

# ---------- a comic, open at its first page
told = cast(2, 24, 34, 8) + poly([(-32, -20), (0, -14), (32, -20), (32, 18), (0, 24), (-32, 18)], tone(RUST, -0.2))
told += poly([(-29, -22), (0, -16), (0, 20), (-29, 14)], lin(tone(PAPER, 0.25), PAPER, a=0))
told += poly([(29, -22), (0, -16), (0, 20), (29, 14)], lin(tone(PAPER, -0.12), tone(PAPER, 0.2), a=0))
for side in (-1, 1):
    for y, colour in ((-13, HARBOUR), (1, RUST if side < 0 else AMBER)):
        told += poly([(side * 25, y - 2.6), (side * 5, y + 1.4), (side * 5, y + 11), (side * 25, y + 7)], colour)
save_piece('bonus_room/told', 80, 80, told)
