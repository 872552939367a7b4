"""A model of a village pond at the end of winter, under a light that is the sun or the moon."""
from corners import *

R.seed('sun_and_moon')
SNOW = '#eef0e4'

# Everything is drawn as it stands: 0, 0 is the middle of the board.
sky = rect(-475, -270, 950, 400, lin(mix(TIDE, MIST, 0.4), mix(MIST, LAMP, 0.45), mix(LAMP, AMBER, 0.2)))
hills = path('M-475 20Q-360 -60 -230 -6Q-120 -84 20 -18Q150 -90 270 -20Q380 -70 475 -14V150H-475Z', lin(mix(MIST, SNOW, 0.5), mix(TIDE, MIST, 0.6)))
hills += ''.join(
    move(
        path('M0 -44L16 -14H9L22 8H-22L-9 -14H-16Z', mix(HARBOUR, TIDE, 0.35))
        + path('M0 -44L8 -28L0 -32L-8 -28Z', SNOW),
        x, y, k
    )
    for x, y, k in ((-176, -20, 0.9), (-140, -30, 0.7), (210, -42, 1), (250, -26, 0.8), (296, -18, 0.9), (56, -14, 0.6))
)
ground = path('M-475 90Q-300 52 -120 78Q80 100 240 72Q380 54 475 82V270H-475Z', lin(SNOW, tone(FOAM, -0.08), tone(MIST, -0.12)))
ground += ''.join(
    path(f'M{x} {y}q14 -7 34 -2', stroke=tone(MIST, -0.15), stroke_width=2.4, stroke_linecap='round', opacity=0.5)
    for x, y in ((R.uniform(-450, 420), R.uniform(120, 255)) for _ in range(22))
)
hollow_ = circ(96, 200, 214, tone(MIST, -0.3), 54)
hollow_ += circ(96, 206, 206, lin(tone(HONEY, -0.35), tone(WALNUT, 0.05)), 47)
hollow_ += ''.join(
    circ(x, y, R.uniform(4, 10), vary(SLATE, 0.2), R.uniform(3, 6))
    for x, y in ((R.uniform(-50, 240), R.uniform(190, 236)) for _ in range(18))
)


def house(snow=True):
    s = cast(0, 4, 150, 16, 0.5) + rect(-118, -168, 236, 170, lin(tone(PAPER, 0.1), tone(PAPER, -0.12), tone(HONEY, 0.1), a=20))
    for x in (-118, -14, 104):
        s += rect(x, -168, 14, 170, tone(WALNUT, 0.05))
    s += rect(-118, -168, 236, 12, tone(WALNUT, 0.05)) + rect(-118, -60, 236, 9, tone(WALNUT, 0.05))
    s += rect(56, -262, 34, 66, lin(tone(RUST, 0.1), tone(RUST, -0.4), a=0)) + rect(51, -268, 44, 12, SNOW if snow else tone(RUST, 0.2), 5)
    s += path('M-146 -156L-4 -264L146 -156Q150 -144 138 -142H-138Q-150 -144 -146 -156Z', lin(tone(RUST, 0.05), tone(RUST, -0.45)))
    if snow:
        s += path(
            'M-148 -154L-4 -266L148 -154L128 -150Q112 -172 92 -170Q70 -204 44 -196Q18 -232 -6 -226Q-34 -226 -52 -196Q-84 -196 -98 -168Q-122 -166 -132 -148Z',
            lin('#fbfaf0', tone(FOAM, -0.05))
        )
    return s + rect(30, -52, 50, 54, lin(tone(HARBOUR, 0.15), tone(HARBOUR, -0.3)), 4) + knob(72, -24, 4)


board = wooden(950, 540, 'dark', mix(HARBOUR, TIDE, 0.35))
board += clip(sky + hills + ground + move(house(), -346, 128) + hollow_, 'M-475 -270H475V270H-475Z')
board += sunk(950, 540, 0, 10)
for x in (250, 274, 330, 352, 366):
    board += line([(x, 176), (x + R.uniform(-5, 5), 104 + R.uniform(-14, 14))], tone(MOSS, 0.1), 4)
    board += move(circ(0, 0, 5, tone(WALNUT, 0.1), 14), x, 100 + R.uniform(-10, 10))
board += circ(0, -186, 100, lin(tone(BRASS, 0.2), tone(BRASS, -0.5), a=60)) + circ(0, -186, 91, mix(NIGHT, TIDE, 0.4))
board += ''.join(move(path('M-5 -92L0 -104L5 -92Z', BRASS), 0, -186, 1, a) for a in range(0, 360, 20))
save_piece('minigames/sun_and_moon/board', 1000, 590, board)

# Once all has happened the snow has had enough.
meadow = path('M-475 90Q-300 52 -120 78Q80 100 240 72Q380 54 475 82V270H-475Z', lin(tone(LEAF, 0.3), LEAF, mix(LEAF, MOSS, 0.6)))
meadow += path(
    'M-475 20Q-360 -60 -230 -6Q-120 -84 20 -18Q150 -90 270 -20Q380 -70 475 -14V82Q380 54 240 72Q80 100 -120 78Q-300 52 -475 90Z',
    lin(mix(MIST, LEAF, 0.45), mix(MOSS, MIST, 0.4))
)
meadow += ''.join(
    move(path('M0 -44L16 -14H9L22 8H-22L-9 -14H-16Z', mix(HARBOUR, MOSS, 0.5)), x, y, k)
    for x, y, k in ((-176, -20, 0.9), (-140, -30, 0.7), (210, -42, 1), (250, -26, 0.8), (296, -18, 0.9), (56, -14, 0.6))
)
meadow += ''.join(
    move(flower((PAPER, AMBER, tone(PLUM, 0.4))[i % 3], 6, 5), x, y)
    for i, (x, y) in enumerate((R.uniform(-460, 460), R.uniform(112, 262)) for _ in range(56))
)
for x in (250, 274, 330, 352, 366):
    meadow += line([(x, 176), (x + 3, 106)], tone(MOSS, 0.1), 4) + circ(x + 3, 100, 5, tone(WALNUT, 0.1), 14)
save_piece('minigames/sun_and_moon/spring', 950, 540, meadow + move(house(False), -346, 128))

# ---------- the light
sun = halo(94, LAMP, 0.75) + ''.join(move(path('M-11 -52L0 -84L11 -52Z', lin(LAMP, AMBER)), 0, 0, 1, i * 30) for i in range(12)) + circ(0, 0, 56, ball(AMBER))
sun += circ(-18, -8, 5, UMBER) + circ(18, -8, 5, UMBER)
sun += path('M-22 14Q0 34 22 14', stroke=UMBER, stroke_width=4.4, stroke_linecap='round')
sun += circ(-32, 9, 8, RUST, opacity=0.35) + circ(32, 9, 8, RUST, opacity=0.35)
save_piece('minigames/sun_and_moon/sun', 190, 190, sun)
moon = halo(94, FOAM, 0.5) + path('M18 -68A70 70 0 1 0 18 68A54 54 0 0 1 18 -68Z', lin('#fdf8e4', tone(FOAM, 0.1), tone(MIST, -0.05), a=60))
moon += path('M-40 -8Q-32 0 -24 -8', stroke=SLATE, stroke_width=4.4, stroke_linecap='round')
moon += path('M-32 24Q-24 32 -14 26', stroke=SLATE, stroke_width=4, stroke_linecap='round')
moon += ''.join(move(sign('star', LAMP, k), x, y) for x, y, k in ((44, -24, 22), (56, 22, 15), (30, 4, 12)))
save_piece('minigames/sun_and_moon/moon', 190, 190, moon)
night = rect(-475, -270, 950, 540, lin((0, mix(NIGHT, INK, 0.3), 0.84), (0.5, NIGHT, 0.66), (1, mix(NIGHT, HARBOUR, 0.4), 0.5)))
night += ''.join(
    circ(x, y, r, FOAM, opacity=0.9)
    for x, y, r in (
        (R.uniform(-460, 460), R.uniform(-262, -80), R.uniform(1, 2.6))
        for _ in range(46)
    ) if abs(x) > 112 or y > -80
)
save_piece('minigames/sun_and_moon/night', 950, 540, night)
snow = rect(-475, -270, 950, 540, FOAM, opacity=0.6)
snow += ''.join(circ(R.uniform(-470, 470), R.uniform(-265, 265), R.uniform(3, 10), '#fdfcf4') for _ in range(420))
save_piece('minigames/sun_and_moon/snow', 950, 540, snow)

# ---------- what there is, and what becomes of it
white = lambda r: rad((0, '#fffef6'), (0.6, SNOW), (1, tone(MIST, -0.1)), c=(0.36, 0.3), r=0.8)
hat = path('M-34 0Q0 10 34 0L30 -8H-30Z', INK) + rect(-21, -44, 42, 40, tube(SLATE), 3) + rect(-21, -16, 42, 8, RUST)
snowman = cast(4, 88, 64, 12, 0.4) + circ(0, 50, 46, white(1)) + circ(0, -8, 33, white(1)) + circ(0, -52, 25, white(1)) + move(hat, 0, -70, 0.86, -5)
snowman += circ(-9, -56, 3.4, INK) + circ(9, -56, 3.4, INK) + path('M0 -50L30 -44L0 -42Z', AMBER) + ''.join(circ(0, y, 3.6, INK) for y in (-16, 0, 34, 52))
snowman += line([(-30, -14), (-58, -36), (-66, -30)], WALNUT, 5) + line([(30, -14), (58, -32), (58, -46)], WALNUT, 5)
snowman += path('M-24 -32Q0 -20 24 -32L24 -24Q0 -12 -24 -24ZM14 -26L26 4L14 6L6 -20Z', RUST)
save_piece('minigames/sun_and_moon/snowman', 150, 210, snowman)
puddle = circ(0, 10, 76, lin(tone(TIDE, 0.35), TIDE), 18) + circ(-10, 6, 50, tone(FOAM, 0), 7, opacity=0.4)
puddle += move(hat, 6, 2, 0.9, 9) + move(path('M0 -6L34 0L0 6Z', AMBER), -56, 8, 1, 20)
save_piece('minigames/sun_and_moon/puddle', 170, 70, puddle)
water = circ(0, 3, 207, lin(tone(TIDE, 0.3), TIDE, mix(HARBOUR, TIDE, 0.4)), 47)
water += ''.join(
    path(f'M{x} {y}q18 -6 40 0', stroke=FOAM, stroke_width=2.6, stroke_linecap='round', opacity=0.6)
    for x, y in ((-150, -6), (-70, 22), (-40, -26), (60, 26), (110, -14), (-110, 24))
)
save_piece('minigames/sun_and_moon/water', 430, 110, water)

bud = cast(0, 32, 36, 7, 0.4) + path('M0 30Q-5 12 0 -4', stroke=MOSS, stroke_width=6, stroke_linecap='round')
bud += path('M-14 -4Q-16 -26 0 -38Q16 -26 14 -4Q0 6 -14 -4Z', lin(tone(PLUM, 0.5), PLUM))
bud += path('M-14 -2Q-12 -18 -3 -22Q-6 -8 -2 2ZM14 -2Q12 -18 3 -22Q6 -8 2 2Z', LEAF)
bud += path('M0 30Q-26 20 -38 30Q-20 38 0 30M0 30Q26 18 40 28Q22 38 0 30', LEAF)
save_piece('minigames/sun_and_moon/bud', 110, 90, bud)
lily = path('M-78 8Q-70 -20 0 -20Q74 -20 80 8Q70 32 4 32L-10 8L-24 30Q-72 26 -78 8Z', lin(tone(LEAF, 0.25), MOSS), stroke=tone(MOSS, -0.3), stroke_width=2)
lily += ''.join(
    move(path('M0 0Q-10 -16 0 -32Q10 -16 0 0Z', lin('#f9d9d0', tone(PLUM, 0.5))), 54, 0, 0.9, a)
    for a in (-70, -38, 38, 70, -14, 14, 0)
)
lily += circ(54, -6, 5, AMBER)
save_piece('minigames/sun_and_moon/lily', 170, 80, lily)


def frog(sings):
    c = mix(LEAF, MOSS, 0.3)
    s = cast(0, 42, 46, 8, 0.4)
    s += path('M-44 40Q-52 8 -26 6Q-16 38 -20 42ZM44 40Q52 8 26 6Q16 38 20 42Z', lin(tone(c, 0.1), tone(c, -0.4)))
    s += circ(0, 12, 31, ball(c), 30) + circ(0, 22, 20, tone(c, 0.45), 18)
    s += circ(0, -14, 34, ball(c), 23) + circ(-18, -32, 12, ball(c)) + circ(18, -32, 12, ball(c))
    if sings:
        s += circ(-18, -33, 7, LAMP) + circ(18, -33, 7, LAMP) + circ(-17, -34, 3.6, INK) + circ(19, -34, 3.6, INK)
        s += circ(0, -6, 16, tone(RUST, -0.3), 10) + circ(0, 12, 20, tone(c, 0.6), 15)
    else:
        s += path('M-26 -32Q-18 -25 -10 -32M10 -32Q18 -25 26 -32M-16 -8Q0 0 16 -8', stroke=INK, stroke_width=3, stroke_linecap='round')
        s += path('M34 -40H46L34 -27H46', stroke=HARBOUR, stroke_width=3.4, stroke_linecap='round', stroke_linejoin='round')
    return s + path('M-22 42Q-14 34 -6 42M6 42Q14 34 22 42', stroke=tone(c, -0.3), stroke_width=5, stroke_linecap='round')


save_piece('minigames/sun_and_moon/frog', 120, 110, frog(False))
save_piece('minigames/sun_and_moon/singer', 120, 110, frog(True))
note_ = lambda c: circ(-8, 14, 9, c, 7) + line([(0, 12), (0, -18)], c, 4, False) + path('M0 -18Q14 -14 12 0', stroke=c, stroke_width=4, stroke_linecap='round')
save_piece(
    'minigames/sun_and_moon/song', 130, 110,
    move(note_(LAMP), -30, 24, 1, -10) + move(note_(AMBER), 6, -12, 1.2, 8) + move(note_(LAMP), 42, 16, 0.9, 14)
)


def window_(open_):
    s = rect(-52, -58, 104, 116, tone(WALNUT, -0.1), 5)
    if open_:
        s += rect(-44, -50, 88, 100, rad((0, LAMP), (1, AMBER)), 2)
        face = circ(0, 8, 23, ball('#e8b98c')) + path('M-24 0Q-20 -34 18 -30L38 -12L24 0Z', lin(tone(FOAM, 0.1), tone(TIDE, 0.2))) + circ(40, -10, 6, FOAM)
        face += path('M-14 2L-4 6M14 2L4 6', stroke=UMBER, stroke_width=3, stroke_linecap='round')
        face += circ(-8, 10, 2.6, INK) + circ(8, 10, 2.6, INK) + circ(0, 21, 8, tone(RUST, -0.4), 6)
        s += face + rect(-36, 34, 72, 18, PAPER, 8) + rect(-64, -56, 14, 112, tone(MOSS, -0.1), 2) + rect(50, -56, 14, 112, tone(MOSS, -0.1), 2)
    else:
        s += rect(-44, -50, 88, 100, lin(mix(HARBOUR, TIDE, 0.5), HARBOUR), 2)
        s += path('M-44 -50H-4Q-10 10 -38 50H-44ZM44 -50H4Q10 10 38 50H44Z', lin(tone(RUST, 0.2), RUST), opacity=0.85)
        s += rect(-3, -50, 6, 100, WALNUT) + rect(-44, -3, 88, 6, WALNUT)
        s += path('M-8 14H10L-8 36H10', stroke=FOAM, stroke_width=4.4, stroke_linecap='round', stroke_linejoin='round')
    return s + rect(-62, 54, 124, 12, lin(SNOW, MIST), 5)


save_piece('minigames/sun_and_moon/shutters', 130, 140, window_(False))
save_piece('minigames/sun_and_moon/awake', 130, 140, window_(True))
boot = cast(0, 44, 50, 8, 0.3)
boot += path('M-34 -46H6L8 6Q40 10 46 28Q48 42 40 42H-34Z', lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.4), a=50))
boot += rect(-36, 38, 84, 9, tone(UMBER, 0.05), 3) + path('M-38 -50H10V-36H-38Z', tone(HONEY, 0.1))
boot += ''.join(line([(-4, y), (10, y - 5)], LAMP, 3, False) for y in (-22, -9, 4))
save_piece('minigames/sun_and_moon/boot', 110, 110, boot)


def duck():
    s = path(
        'M-42 8Q-44 40 4 40Q46 40 50 2Q38 12 22 4Q4 -8 -10 2Z',
        lin('#fdf6dc', tone(PAPER, 0.1), tone(PAPER, -0.2), a=60)
    )
    s += path('M-8 12Q18 6 30 18Q14 34 -8 26Z', tone(PAPER, -0.15))
    return s + circ(-24, -16, 21, ball(PAPER)) + path('M-42 -18Q-64 -16 -62 -6Q-50 -2 -40 -8Z', AMBER) + circ(-30, -22, 3.4, INK)


save_piece(
    'minigames/sun_and_moon/duck', 130, 130,
    cast(0, 56, 44, 8, 0.4) + path('M-6 38V54H-16M12 38V54H2', stroke=AMBER, stroke_width=5, stroke_linecap='round')
    + move(duck(), 4, 2)
    + path('M28 -56Q24 -66 34 -68Q46 -68 42 -56Q36 -50 36 -44', stroke=SLATE, stroke_width=4, stroke_linecap='round')
    + circ(36, -34, 3, SLATE)
)
# It sits behind the boot, if there is one by then.
save_piece('minigames/sun_and_moon/nest', 130, 150, move(duck(), -4, -34, 0.95) + move(sign('heart', RUST, 20), 44, -54))

# ---------- under a glass dome in its room
small = cast(0, 54, 96, 14, 0.6) + circ(0, 46, 92, lin(tone(HONEY, 0.1), tone(WALNUT, -0.3)), 18)
small += circ(0, 40, 84, lin(SNOW, MIST), 15) + circ(14, 42, 50, TIDE, 9)
save_piece(
    'minigames/sun_and_moon/exhibit', 200, 170,
    small + move(house(), -44, 40, 0.36) + path('M-88 40V-10Q-84 -80 0 -80Q84 -80 88 -10V40', FOAM, opacity=0.1)
    + path('M-88 40V-10Q-84 -80 0 -80Q84 -80 88 -10V40', stroke=FOAM, stroke_width=2.4, opacity=0.6)
    + path('M-70 -20Q-62 -58 -30 -66', stroke=FOAM, stroke_width=5, stroke_linecap='round', opacity=0.5)
    + circ(0, -84, 6, ball(BRASS))
)
save_piece('minigames/sun_and_moon/exhibit_duck', 60, 60, move(duck(), 0, -8, 0.4) + move(boot, 2, 12, 0.42))
