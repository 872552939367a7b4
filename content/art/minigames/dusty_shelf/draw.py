"""In the night something fell off the shelf. What, when, and who is to be asked; and then everything has to go back."""
from folk import *
from frames import fibres, gilded
from places import place_of


R.seed('dusty_shelf')


# ---------- the questions
def clock(time, size=1.0, turn=0):
    """With feet and a handle, so that one sees which way is up."""
    s = path('M-40 46V-6A40 40 0 0 1 40 -6V46Z', lin(tone(RUST, 0.25), RUST, tone(RUST, -0.35), a=30), stroke=tone(RUST, -0.6), stroke_width=1.5)
    s = rect(-34, 44, 14, 10, metal(), 3) + rect(20, 44, 14, 10, metal(), 3) + path('M-11 -46Q0 -66 11 -46', stroke=metal(), stroke_width=5) + s
    return move(s + clockface(0, 2, 33, time), 0, 0, size, turn)


hat_ = drawing('top-hat', 104, 6)
heap = g(hat_, transform='translate(6 74) scale(1.5 .86) rotate(-8)') + move(drawing('open-book', 118, -14), -46, 44)
heap += move(drawing('amphora', 104, 78), 36, 24) + move(clock((8, 20), 0.86, 115), -22, -8)
heap += ''.join(
    path(
        f'M0 0L{R.uniform(8, 16):.0f} {R.uniform(-4, 4):.0f}L{R.uniform(2, 8):.0f} {R.uniform(7, 12):.0f}Z',
        tone(PAPER, -0.1), transform=f'translate({x} {y}) rotate({R.uniform(0, 360):.0f})'
    )
    for x, y in ((-120, 92), (96, 96), (130, 84), (60, 108), (-88, 112))
)

bear = drawing('teddy-bear', 104, stands=True) + move(g(drawing('bucket', 70), transform='rotate(180)'), 0, -30)
owl_ = drawing('owl', 84, stands=True)
owl_ += ''.join(
    circ(x, -16, 12.5, mix(HONEY, PAPER, 0.2))
    + path(f'M{x - 8} -15Q{x} -8 {x + 8} -15', stroke=UMBER, stroke_width=2.6, stroke_linecap='round')
    for x in (-13, 13)
)
owl_ += path('M-22 -30Q-10 -56 26 -62Q30 -50 22 -28Q0 -38 -22 -30Z', TIDE) + circ(28, -61, 6, PAPER)
doll = drawing('nesting-dolls', 92, stands=True)
hare = drawing('rabbit', 92, stands=True) + move(drawing('open-book', 58, -6), -30, -12)

W, H = 600, 390
wall = rect(-W / 2, -H / 2, W, H, lin(mix(MOSS, PAPER, 0.35), mix(MOSS, SLATE, 0.4), a=60))
wall += threads([[(x, -H / 2), (x, 70)] for x in range(-290, 300, 28)], mix(MOSS, PAPER, 0.55), 5, opacity=0.3)
wall += rect(-W / 2, 66, W, H, lin(tone(HONEY, 0.05), tone(WALNUT, -0.1))) + fibres(-W / 2, 74, W, 120, HONEY)
wall += rect(-W / 2, 56, W, 14, lin(tone(PAPER, -0.1), tone(WALNUT, 0.2)))
wall += rect(-190, -84, 380, 14, lin(tone(WALNUT, 0.4), WALNUT)) + rect(-190, -70, 380, 8, '#04121a', opacity=0.4)
wall += ''.join(path(f'M{x} -70V-48H{x + 12}L{x + 26} -70Z', tone(WALNUT, -0.1)) for x in (-170, 140))
wall += rect(-186, -88, 372, 5, FOAM, opacity=0.5) + path('M-60 -84Q-40 -50 -66 -10T-40 60', stroke=tone(RUST, 0.1), stroke_width=2.4)  # dust, and a thread that runs down
wall += move(owl_, 146, -128) + move(bear, -232, 104) + move(doll, 150, 112) + move(hare, 242, 92) + move(heap, -40, 70)
save_piece('minigames/dusty_shelf/morning', W + 130, H + 130, gilded(W, H, 'paper') + clip(wall, f'M{-W / 2} {-H / 2}h{W}v{H}h{-W}Z'))

for name, what in {
    'time_1': clock((12, 39), 0.92), 'time_2': clock((3, 40), 0.92), 'time_3': clock((8, 20), 0.92), 'time_4': clock((4, 41), 0.92),
    'fell_1': drawing('amphora', 92), 'fell_2': drawing('top-hat', 88), 'fell_3': drawing('open-book', 92), 'fell_4': clock((8, 20), 0.9),
    'saw_1': drawing('teddy-bear', 92), 'saw_2': drawing('rabbit', 88), 'saw_3': drawing('owl', 84), 'saw_4': drawing('nesting-dolls', 88),
}.items():  # fmt: skip
    save_piece(f'minigames/dusty_shelf/{name}', 144, 144, tile(124, c=PAPER, r=14) + move(what, 0, -3))
save_piece('minigames/dusty_shelf/parrot', 200, 220, move(drawing('parrot', 176, flip=True), 0, 10) + move(drawing('top-hat', 62, 8), 26, -76))
perch = cast(0, 168, 90, 16, 0.7) + rect(-6, -10, 12, 176, tube(BRASS)) + path('M-60 170Q0 146 60 170Z', metal())
perch += rect(-84, -18, 168, 14, tube(HONEY), 7) + circ(-84, -11, 10, ball(BRASS)) + circ(84, -11, 10, ball(BRASS))
save_piece('minigames/dusty_shelf/perch', 220, 380, perch)
bubble = path(
    'M-190 -78Q-206 -78 -206 -62V44Q-206 60 -190 60H-20L14 96L30 60H190Q206 60 206 44V-62Q206 -78 190 -78Z',
    lin('#fff8e6', PAPER, a=60), stroke=tone(WALNUT, 0.1), stroke_width=2
)
save_piece('minigames/dusty_shelf/bubble', 430, 210, bubble)
nuts = rect(-110, -20, 220, 40, tone(WALNUT, -0.4), 20, stroke=metal(), stroke_width=4)
save_piece('minigames/dusty_shelf/bowl', 236, 56, nuts)
save_piece(
    'minigames/dusty_shelf/nuts', 208, 30,
    clip(
        ''.join(circ(x, y, 8, ball(vary(HONEY, 0.2))) for y in (-8, 6) for x in range(-104, 110, 12)),
        'M-92 -14H92Q104 -14 104 0Q104 14 92 14H-92Q-104 14 -104 0Q-104 -14 -92 -14Z'
    )
)

# ---------- the shelf: dust lies wherever nothing stood
ring = lambda r, w: f'M{-r} 0a{r} {r} 0 1 0 {2 * r} 0a{r} {r} 0 1 0 {-2 * r} 0Z' + (
    f'M{-r + w} 0a{r - w} {r - w} 0 1 1 {2 * (r - w)} 0a{r - w} {r - w} 0 1 1 {-2 * (r - w)} 0Z' if w else ''
)
spots = lambda points, r: ''.join(f'M{x - r} {y}a{r} {r} 0 1 0 {2 * r} 0a{r} {r} 0 1 0 {-2 * r} 0Z' for x, y in points)
star_ = 'M' + pts([((40 if i % 2 == 0 else 17) * math.sin(i * math.pi / 5), -(40 if i % 2 == 0 else 17) * math.cos(i * math.pi / 5)) for i in range(10)]) + 'Z'
FEET = {
    'teapot': 'M0 36C-54 4 -42 -36 -19 -34Q-5 -32 0 -16Q5 -32 19 -34C42 -36 54 4 0 36Z', 'clock': spots([(-30, -28), (30, -28), (-30, 28), (30, 28)], 10),
    'amphora': spots([(0, -32), (-30, 22), (30, 22)], 11), 'hourglass': ring(38, 11), 'honey': 'M-40 -26H40V-12H-40ZM-40 12H40V26H-40Z', 'cup': star_,
}  # fmt: skip
THINGS = {
    'teapot': 'teapot', 'clock': 'mantelpiece-clock', 'amphora': 'amphora', 'hourglass': 'hourglass-done',
    'honey': 'honey-pot', 'cup': 'trophy', 'feather': 'feather', 'yarn': 'yarn'
}
GROUND = {'teapot': RUST, 'clock': BRASS, 'amphora': tone(RUST, 0.2), 'hourglass': HONEY, 'honey': WALNUT, 'cup': BRASS}
CAT = 'M-62 6Q-66 -34 0 -36Q66 -34 62 6Q56 40 0 38Q-56 40 -62 6ZM-34 56a15 13 0 1 0 30 0a15 13 0 1 0 -30 0ZM4 56a15 13 0 1 0 30 0a15 13 0 1 0 -30 0ZM60 -16Q112 -20 104 22Q98 44 74 38Q92 26 84 8Q78 -2 60 2Z'

# The same wall from near; it is shown at twice its size.
near_ = rect(-330, -165, 660, 330, lin(mix(MOSS, PAPER, 0.35), mix(MOSS, SLATE, 0.4), a=60))
near_ += threads([[(x, -165), (x, 40)] for x in range(-320, 330, 24)], mix(MOSS, PAPER, 0.55), 5, opacity=0.3)
near_ += rect(-330, 40, 660, 130, lin(tone(HONEY, 0.05), tone(WALNUT, -0.1))) + fibres(-330, 48, 660, 115, HONEY)
near_ += rect(-330, 32, 660, 11, lin(tone(PAPER, -0.1), tone(WALNUT, 0.2)))
near_ += rect(-330, -165, 660, 330, rad((0, '#fff0c0', 0.3), (0.5, '#fff0c0', 0), (1, '#04121a', 0.5), c=(0.4, 0.3), r=0.8))
save_piece('minigames/dusty_shelf/wall', 660, 330, near_)

board = shade_flat(1120, 200, 4, 0.6, 12) + rect(-560, -80, 1120, 150, lin(tone(WALNUT, -0.1), tone(WALNUT, 0.18))) + fibres(-560, -78, 1120, 146, WALNUT)
dust = rect(-560, -80, 1120, 150, lin(mix(FOAM, SLATE, 0.25), mix(FOAM, PAPER, 0.4)), opacity=0.72)
dust += ''.join(circ(R.uniform(-550, 550), R.uniform(-74, 64), R.uniform(1, 3), '#fffdf4', opacity=0.5) for _ in range(240))
marks = ''
for name, foot in [(name, FEET[name]) for name in FEET] + [('cat', CAT)]:
    x, y = place_of('mg_dusty_shelf', f'marks/{name}', around='marks')
    flat_ = f'translate({x:.0f} {y:.0f}) scale(1 .56)'
    marks += g(
        path(foot, lin(tone(WALNUT, -0.25), tone(WALNUT, 0.05)), fill_rule='evenodd')
        + path(foot, stroke='#fffdf4', stroke_width=2, opacity=0.6, transform='translate(1 2)'),
        transform=flat_
    )
board += dust + marks + rect(-566, 68, 1132, 30, lin(tone(WALNUT, 0.45), WALNUT, tone(WALNUT, -0.3)), 3)
board += fibres(-560, 72, 1120, 22, WALNUT) + rect(-560, -82, 1120, 12, lin((0, '#04121a', 0.5), (1, '#04121a', 0)))
save_piece('minigames/dusty_shelf/shelf', 1160, 240, board)

for name, what in THINGS.items():
    save_piece(f'minigames/dusty_shelf/{name}', 132, 132, drawing(what, 108, 0 if name != 'feather' else 30, stands=name not in ('feather', 'yarn')))
    s = shade_round(150, 0.6)
    if name in FEET:
        c = GROUND[name]
        s += circ(0, 0, 150, rad((0, tone(c, 0.1)), (0.8, tone(c, -0.15)), (1, tone(c, -0.4)))) + circ(0, 0, 128, 'none', stroke=tone(c, -0.35), stroke_width=2)
        s += g(
            path(FEET[name], '#04121a', fill_rule='evenodd', transform='translate(2.4 4)', opacity=0.5)
            + path(
                FEET[name], lin(tone(c, 0.6), tone(c, 0.15), a=55), fill_rule='evenodd', stroke=tone(c, -0.5),
                stroke_width=0.8
            ),
            transform='scale(2.5)'
        )
    else:
        s = move(drawing(what, 230), 0, 0)
    save_piece(f'minigames/dusty_shelf/{name}_under', 330, 330, s)
save_piece('minigames/dusty_shelf/cat', 230, 260, cast(2, 104, 92, 18, 0.6) + cat(-12, 108, 1.9))
save_piece('minigames/dusty_shelf/caption', 640, 126, shade_flat(600, 94, 4, 0.5, 5) + rect(-300, -47, 600, 94, lin('#fff8e6', PAPER, a=60), 4))

small = rect(-105, 34, 210, 10, lin(tone(WALNUT, 0.45), WALNUT), 2) + rect(-101, 44, 202, 6, '#04121a', opacity=0.35)
small += ''.join(path(f'M{x} 44V66L{x + 22} 44Z', tone(WALNUT, -0.1)) for x in (-92, 70))
small += ''.join(move(drawing(THINGS[name], 44, stands=True), x, 14) for name, x in (('clock', -84), ('teapot', -42), ('amphora', 50), ('hourglass', 86)))
save_piece('minigames/dusty_shelf/exhibit', 230, 150, small)
# She has moved on to the cards: her prints go up the wall, and one of them is on the way down.
save_piece(
    'minigames/dusty_shelf/was_here', 90, 110,
    ''.join(
        g(move(drawing('paw-prints', 26), x, y, 1, turn), opacity=0.85)
        for x, y, turn in ((-20, 30, 10), (-4, 4, 24), (4, -24, 8), (22, -44, 40))
    )
)
