"""Round tables with cards left lying, a low lamp over each, and chairs that somebody has only just pushed back."""
from rooms import *

R.seed('card_room')
WALL = mix(RUST, NIGHT, 0.62)
FELT = mix(MOSS, NIGHT, 0.25)
SUITS = [('moon', HARBOUR), ('shell', RUST), ('star', MOSS), ('anchor', PLUM)]


def round_table(w, h, cards=()):
    """It stands at 0, 0 on one carved leg; its top is h above. Cards lie at x, -1 (far) to 1 (near)."""
    r, flat = w / 2, w * 0.12
    s = cast(0, 2, r * 0.72, 15, 0.75)
    s += path(
        f'M-{r * .42:.0f} 2Q-{r * .2:.0f} -16 -14 -20H14Q{r * .2:.0f} -16 {r * .42:.0f} 2L{r * .3:.0f} 6Q0 -12 -{r * .3:.0f} 6Z',
        lin(tone(WALNUT, 0.2), tone(WALNUT, -0.35))
    )
    s += path(
        f'M-11 -18Q-22 {-h * .3:.0f} -10 {-h * .45:.0f}Q-4 {-h * .6:.0f} -14 {-h + 20}H14Q4 {-h * .6:.0f} 10 {-h * .45:.0f}Q22 {-h * .3:.0f} 11 -18Z',
        tube(WALNUT)
    )
    s += circ(0, -h + 12, r, tone(WALNUT, -0.5), ry=flat) + circ(0, -h, r, lin(tone(HONEY, 0.1), WALNUT, tone(WALNUT, -0.35), a=30), ry=flat)
    s += circ(
        0, -h - 2, r - 12, rad((0, tone(FELT, 0.35)), (0.7, FELT), (1, tone(FELT, -0.3)), c=(0.45, 0.4)), ry=flat - 5
    )
    s += circ(0, -h - 2, r - 12, 'none', ry=flat - 5, stroke=BRASS, stroke_width=1.4, opacity=0.6)
    for x, y, turn, face in cards:
        c = card(38, 54, *(SUITS[face] if face >= 0 else ()), back=face < 0)
        s += g(move(c, 0, 0, 1, turn), transform=f'translate({x} {-h - 2 + y * flat * 0.62:.0f}) scale(1 .42)')
    return s


def chair(c, flip=False):
    """Pushed back, as if somebody were coming back."""
    s = cast(0, 2, 50, 9, 0.6) + ''.join(line([(x, -62), (x * 1.12, 0)], tone(WALNUT, k), 8, False) for x, k in ((-34, 0.1), (34, -0.25)))
    s += path(
        'M-36 -62Q-44 -150 -30 -176Q0 -190 30 -176Q44 -150 36 -62Z',
        lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.35), a=20)
    )
    s += path('M-26 -72Q-32 -146 -22 -166Q0 -176 22 -166Q32 -146 26 -72Z', lin(tone(c, 0.25), c, tone(c, -0.35), a=30))
    s += ''.join(circ(x, y, 2.4, ball(BRASS)) for x, y in ((-14, -150), (14, -150), (0, -124), (-16, -98), (16, -98)))
    s += rect(-44, -72, 88, 18, lin(tone(c, 0.35), tone(c, -0.25)), 8)
    return g(s, transform='scale(-1 1)') if flip else s


def console(w):
    """A narrow shelf on the wall."""
    s = ''.join(path(f'M{u} 10V44Q{u + 18} 40 {u + 26} 10Z', tone(WALNUT, -0.3)) for u in (-w / 2 + 18, w / 2 - 44))
    return rect(-w / 2 + 4, 12, w, 11, '#04121a', opacity=0.4) + s + rect(-w / 2, 0, w, 12, lin(tone(WALNUT, 0.5), WALNUT, tone(WALNUT, -0.35)), 3)


def table_lamp(lit):
    s = cast(0, 2, 24, 5, 0.6) + circ(0, 0, 21, metal(), ry=6) + rect(-4, -50, 8, 50, tube(BRASS), 3)
    if lit:
        s += move(halo(120, AMBER, 0.9), 0, -64)
    return (
        s
        + path(
            'M-18 -92H18L36 -50Q0 -40 -36 -50Z',
            lin(tone(LAMP, 0.2), AMBER) if lit else lin(tone(RUST, 0.1), tone(RUST, -0.4))
        )
        + path('M-36 -50Q0 -40 36 -50', stroke=metal(), stroke_width=3)
    )


def room(lit):
    s = shell(WALL, 'damask', tone(WALNUT, -0.05), 'boards', mix(WALNUT, HONEY, 0.2), 'beams', back=(100, 50, 1266, 492))
    s += move(window(150, 176, True, WALNUT, PLUM, 3, 4), 488, 176)
    s += move(console(196), 1169, 262)
    s += move(rug(640, 130, HARBOUR, PLUM), 683, 640)
    s += move(hanging_lamp(176, lit, RUST, 150), 1010, 50) + move(floor_lamp(300, lit, RUST), 62, 560)
    s += move(chair(HARBOUR), 852, 596) + move(round_table(220, 104, ((-60, 0, 30, 2), (64, 0.3, -20, -1))), 1010, 628)
    s += move(round_table(190, 92, ((66, 0.5, 20, 1), (-68, 0.2, -50, -1))), 176, 636)
    s += move(round_table(180, 78, ((-62, 0.4, 12, 0), (60, 0.5, 70, 3))), 1236, 640)
    s += move(round_table(330, 104, ((-128, -0.3, 20, 1), (-112, 0.5, -35, -1), (118, 0.5, 30, 3), (134, -0.2, -12, 0), (92, -0.7, 60, -1))), 683, 646)
    return s + move(table_lamp(lit), 683, 532)


lights = [(0, -20, 620, 660), (420, 40, 800, 760), (-430, 20, 620, 720)]
front = near(move(chair(PLUM), 64, 860, 1.9) + move(move(card(64, 92, 'heart', RUST), 0, 0, 1, 24) + move(card(64, 92, back=True), 46, 18, 1, -14), 1262, 738))
save_room('museum/card_room', room, lights, front, window_at=(488, 176))
