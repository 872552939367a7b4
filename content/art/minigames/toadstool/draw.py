"""A wooden toadstool whose dots lie loose on wheels and rods."""
from corners import *

R.seed('toadstool')

U = 130  # from dot to dot
CAP = mix(RUST, PLUM, 0.12)


def face(glad):
    s = ''.join(circ(x, 0, 10, INK, 13 if not glad else 14) + circ(x - 3, -4, 3.6, '#fffdf0') for x in (-42, 42))
    s += ''.join(circ(x, 22, 13, RUST, 9, opacity=0.35) for x in (-68, 68))
    if glad:
        return s + path('M-26 22Q0 54 26 22Q0 30 -26 22Z', tone(RUST, -0.5), stroke=UMBER, stroke_width=3, stroke_linejoin='round')
    return (
        s + path('M-18 36Q0 22 18 36', stroke=UMBER, stroke_width=5, stroke_linecap='round')
        + path('M-56 -20L-34 -26M56 -20L34 -26', stroke=UMBER, stroke_width=4.5, stroke_linecap='round')
    )


stem = 'M-116 100C-112 180 -140 240 -166 286Q0 314 166 286C140 240 112 180 116 100Z'
s = cast(6, 292, 250, 26, 0.7) + path(stem, lin(tone(PAPER, 0.4), PAPER, tone(PAPER, -0.35), a=0)) + clip(fibres(-150, 100, 300, 200, PAPER, True), stem)
s += path('M-190 92Q0 168 190 92L204 132Q0 214 -204 132Z', lin(tone(PAPER, 0.3), tone(PAPER, -0.2)))
s += threads(
    [[(x, 110 + 26 * (1 - (x / 200) ** 2)), (x * 1.05, 146 + 26 * (1 - (x / 200) ** 2))] for x in range(-180, 190, 18)],
    tone(PAPER, -0.5), 2, opacity=0.5
)
cap = 'M-456 96C-470 -120 -270 -266 0 -266C270 -266 470 -120 456 96C420 150 200 172 0 172C-200 172 -420 150 -456 96Z'
s += path(cap, '#04121a', opacity=0.45, transform='translate(8 14)', filter=blur(9))
s += path(cap, rad((0, tone(CAP, 0.28)), (0.6, CAP), (1, tone(CAP, -0.42)), c=(0.4, 0.26), r=0.85))
s += clip(fibres(-460, -266, 920, 440, CAP), cap)
s += path(
    'M-400 -10C-370 -140 -220 -226 -60 -240', stroke='#ffe8c0', stroke_width=16, stroke_linecap='round', opacity=0.25
)
s += path('M-452 100C-420 152 -200 172 0 172C200 172 420 152 452 100', stroke=tone(CAP, -0.6), stroke_width=7, opacity=0.7)

for x, y in ((-U, -U), (U, -U), (0, 0), (-2 * U, 0), (2 * U, 0)):  # where dots belong; the wheels' middle lies 56 higher
    s += move(circ(0, 0, 41, tone(CAP, 0.45), opacity=0.55) + circ(0, 0, 41, 'none', stroke=LAMP, stroke_width=4, stroke_dasharray='10 8'), x, y - 56)
save_piece('minigames/toadstool/board', 1020, 620, s)
for name in ('sad', 'glad'):
    save_piece(f'minigames/toadstool/{name}', 260, 150, face(name == 'glad'))

wheel = ''
for a in range(0, 360, 90):
    arm = rect(-13, -90, 26, 90, tone(BRASS, -0.5), 3) + rect(-10, -90, 20, 90, BRASS, 2)
    cup = circ(0, -U, 55, 'none', stroke=tone(BRASS, -0.5), stroke_width=15)
    cup += circ(0, -U, 55, 'none', stroke=BRASS, stroke_width=11)
    cup += circ(0, -U, 55, 'none', stroke=tone(BRASS, 0.45), stroke_width=2.4)
    wheel += g(arm + cup, transform=f'rotate({a})')
wheel += circ(0, 0, 36, tone(BRASS, -0.5)) + circ(0, 0, 33, even(BRASS))
wheel += path(
    ''.join(
        f'M{16 * math.cos(a):.1f} {16 * math.sin(a):.1f}A16 16 0 0 1 {16 * math.cos(a + 2):.1f} {16 * math.sin(a + 2):.1f}'
        for a in (0, math.pi)
    ),
    stroke=UMBER, stroke_width=4.5, stroke_linecap='round'
)
save_piece(
    'minigames/toadstool/wheel', 404, 404,
    g(
        wheel,
        filter=filt(
            '<feOffset in="SourceAlpha" dx="3" dy="5"/><feGaussianBlur stdDeviation="4"/><feColorMatrix values="'
            + as_colour('#04121a', '0 0 0 .5 0') + '" result="s"/>' + merge('s', 'SourceGraphic'),
            0.1
        )
    )
)

rod = rect(-380, -44, 760, 96, '#04121a', 16, opacity=0.25)
for y in (-50, 36):
    rod += rect(-382, y, 764, 15, lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.4)), 7) + fibres(-376, y + 1, 752, 12, HONEY)
for x in [(i - 2.5) * U for i in range(6)]:
    rod += rect(x - 5, -40, 10, 80, lin(tone(HONEY, 0.3), tone(HONEY, -0.3), a=0), 3)
for k in (-1, 1):
    rod += move(
        rect(-14, -50, 28, 100, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3), a=0), 8) + circ(k * 26, 0, 30, ball(TIDE))
        + circ(k * 26 - 9, -11, 7, '#fffdf0', opacity=0.6),
        k * 384, 0
    )
save_piece('minigames/toadstool/rod', 900, 110, rod)

dot = shade_round(40, 0.5)
dot += circ(0, 0, 40, rad((0, '#fffdf0'), (0.55, tone(PAPER, 0.35)), (0.85, PAPER), (1, tone(PAPER, -0.4))))
dot += ''.join(
    circ(x, y, r, tone(PAPER, -0.22), opacity=0.5)
    for x, y, r in ((12, 10, 6), (-14, 6, 4), (2, -16, 5), (-6, 20, 3))
)
save_piece('minigames/toadstool/dot', 100, 100, dot)

# In its room
small = s + ''.join(move(dot, x, y - 56) for x, y in ((-U, -U), (U, -U), (0, 0), (-2 * U, 0), (2 * U, 0)))
for name in ('exhibit', 'exhibit_glad'):
    save_piece(f'minigames/toadstool/{name}', 210, 130, move(small + move(face(name != 'exhibit'), 0, 218), 0, -2, 0.21))
