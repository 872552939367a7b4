"""A lock cut open: five shafts, five beds on springs, and somebody asleep in each."""
from corners import *
from places import places
from things import ours

R.seed('getting_up')
SLEEPERS = {'mouse': ('mouse-face', 56), 'cat': ('cat-face', 74), 'dog': ('dog-face', 92), 'bear': ('bear', 110), 'elephant': ('elephant', 118)}
BLANKETS = {'mouse': RUST, 'cat': MOSS, 'dog': PLUM, 'bear': mix(HARBOUR, TIDE, 0.5), 'elephant': mix(HONEY, RUST, 0.3)}

s = plate(900, 520, 'brass', tone(BRASS, -0.06))
for x, _ in places('mg_getting_up', 'bed_*', around='stage'):
    s += rect(x - 82, -256, 164, 400, lin(tone(UMBER, 0.05), tone(UMBER, -0.3)), 14) + rect(x - 74, -246, 148, 380, lin(mix(NIGHT, HARBOUR, 0.5), NIGHT), 10)
    s += circ(x, -212, 16, LAMP, opacity=0.9) + circ(x + 7, -216, 14, mix(NIGHT, HARBOUR, 0.45))
    s += ''.join(circ(x + u, v, 1.8, LAMP) for u, v in ((-48, -220), (-30, -186), (46, -196), (54, -232), (30, -168)))
    coil = ''.join(f'M{x - 30} {y}Q{x} {y + 14} {x + 30} {y - 6}' for y in range(20, 140, 14))
    s += path(coil, stroke='#04121a', stroke_width=9, opacity=0.5)
    s += path(coil, stroke=mix(SLATE, MIST, 0.5), stroke_width=6, stroke_linecap='round')
    s += rect(x - 82, -256, 164, 400, 'none', 14, stroke=tone(BRASS, 0.5), stroke_width=2)
save_piece('minigames/getting_up/board', 1000, 620, s)

EYES = {'mouse': ((12, 22.5), (20, 22.5)), 'cat': ((12, 18.5), (20, 18.5)), 'dog': ((13, 13.5), (19, 13.5)), 'bear': ((12, 16.5), (20, 16.5)), 'elephant': ((5.5, 13.5),)}
FUR = {'mouse': '#cdc4d6', 'cat': '#ffb02e', 'dog': '#f3c07b', 'bear': '#a56953', 'elephant': '#9b9b9b'}


def shut_eyes(what):
    """In the measure of the drawing."""
    return ''.join(
        circ(x, y, 1.9, ours(FUR[what], 0.34)) + path(f'M{x - 1.9} {y - 0.3}q1.9 2.2 3.8 0', stroke=INK, stroke_width=0.8, stroke_linecap='round')
        for x, y in EYES[what]
    )


def bed(what, up):
    """Its foot is at 0, 62; the head of whoever is in it looks out."""
    name, size = SLEEPERS[what]
    c = BLANKETS[what]
    s = path('M-66 40V-24Q-66 -44 -50 -44H50Q66 -44 66 -24V40Z', lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.3))) + rect(-54, -14, 108, 50, PAPER, 18)
    y = 18 - size / 2 - (12 if up else 0)
    s += g(drawing(name, size, 0 if up else -9), transform=f'translate(0 {y})')
    if not up:
        s += g(shut_eyes(what), transform=f'translate(0 {y}) rotate(-9) scale({size / 32:.3f}) translate(-16 -16)')
        k = size / 92
        s += move(
            path(
                'M-34 4Q-20 -46 30 -44Q62 -40 60 -4Q44 -22 32 -8Q36 0 34 4Q0 -12 -34 4Z',
                lin(tone(c, 0.3), c, tone(c, -0.3))
            )
            + path('M-38 8Q0 -12 38 8', stroke=FOAM, stroke_width=11, stroke_linecap='round') + circ(60, 2, 9, FOAM),
            -size * (0.16 if what == 'elephant' else 0.03), y - size * (0.22 if what == 'elephant' else 0.16),
            round(min(k, 1.12), 2), -9
        )
    s += path('M-70 62V26Q-36 10 0 24T70 20V62Z', lin(tone(c, 0.25), c, tone(c, -0.3)))
    s += ''.join(
        rect(x, 34 + i % 2 * 12, 13, 13, tone(c, 0.45), 2, opacity=0.6)
        for i, x in enumerate(range(-60, 56, 19))
    )
    s += path('M-70 27Q-36 11 0 25T70 21', stroke=FOAM, stroke_width=6)
    return (
        s + rect(-74, 58, 148, 14, metal(), 5)
        + (
            path(
                'M-58 -84l-12 -10M-46 -98l-6 -14M58 -84l12 -10M46 -98l6 -14', stroke=LAMP, stroke_width=5,
                stroke_linecap='round'
            ) if up else ''
        )
    )


for what in SLEEPERS:
    save_piece(f'minigames/getting_up/{what}', 160, 270, bed(what, False))
    save_piece(f'minigames/getting_up/{what}_up', 160, 270, bed(what, True))
save_piece('minigames/getting_up/snore', 36, 36, write('z', 0, 8, 32, FOAM))
p = rect(-462, -82, 924, 164, lin(tone(BRASS, 0.2), tone(BRASS, -0.12), tone(BRASS, -0.35)), 8)
p += rect(-440, -62, 880, 46, lin(INK, NIGHT), 23) + rect(-440, -18, 880, 2, tone(BRASS, 0.6), opacity=0.6)
save_piece('minigames/getting_up/plate', 960, 176, p)
hand = path(
    'M-13 74V10Q-32 4 -30 -16Q-28 -26 -20 -20L-12 -10V-56Q-12 -68 -3 -68Q6 -68 6 -56V-24Q14 -30 18 -20Q26 -24 28 -12Q34 -10 32 2Q32 18 17 22V74Z',
    lin(tone(BRASS, 0.55), BRASS, tone(BRASS, -0.3), a=10), stroke=tone(BRASS, -0.65), stroke_width=2
)
hand += path('M6 -24V-8M18 -18V-4', stroke=tone(BRASS, -0.55), stroke_width=2.4) + rect(-17, 30, 38, 14, FOAM, 4)
hand += circ(2, 37, 3, RUST)
save_piece('minigames/getting_up/hand', 90, 150, g(path('M-13 74V10H17V74Z', '#04121a'), opacity=0.4, transform='translate(5 6)') + hand)
save_piece('minigames/getting_up/push', 110, 110, button(48, RUST) + move(hand, -1, -6, 0.5))


def excuse(who):
    """Who or what has to come up before."""
    bubble = 'M-56 -50H56Q66 -50 66 -40V28Q66 38 56 38H8L-6 56L-8 38H-56Q-66 38 -66 28V-40Q-66 -50 -56 -50Z'
    return (
        move(path(bubble, '#04121a', opacity=0.4), 3, 4) + path(bubble, lin(FOAM, PAPER), stroke=UMBER, stroke_width=2) + who
        + path(
            'M38 22V-8M22 2L38 -18L54 2', stroke=RUST, stroke_width=9, stroke_linecap='round', stroke_linejoin='round'
        )
    )


for what in ('mouse', 'dog', 'elephant', 'bear'):
    save_piece(f'minigames/getting_up/after_{what}', 140, 120, excuse(move(drawing(SLEEPERS[what][0], 66), -18, -6)))
save_piece('minigames/getting_up/push_again', 140, 120, excuse(move(hand, -20, -7, 0.54)))
rays_ = lambda: path(
    ''.join(
        f'M{27 * math.cos(q):.1f} {27 * math.sin(q):.1f}L{36 * math.cos(q):.1f} {36 * math.sin(q):.1f}'
        for q in (i / 10 * math.tau for i in range(10))
    ),
    stroke=LAMP, stroke_width=5, stroke_linecap='round'
)
save_piece(
    'minigames/getting_up/morning', 900, 330,
    ''.join(
        move(
            rect(-74, -34, 148, 190, lin((0, mix(TIDE, FOAM, 0.45)), (0.4, mix(AMBER, PAPER, 0.4)), (1, AMBER, 0)), 10) + halo(44, AMBER, 0.8)
            + circ(0, 0, 21, rad((0, '#fffbe6'), (1, LAMP))) + rays_(),
            x, 0
        )
        for x in range(-360, 361, 180)
    )
)
save_piece(
    'minigames/getting_up/exhibit', 170, 170,
    rect(-78, -80, 156, 160, metal(), 10)
    + ''.join(
        rect(x - 34, -70, 68, 140, NIGHT, 6)
        + path(
            ''.join(f'M{x - 14} {y}Q{x} {y + 6} {x + 14} {y - 3}' for y in range(26, 70, 7)), stroke=MIST,
            stroke_width=3
        )
        for x in (-37, 37)
    )
    + move(bed('bear', False), -37, 8, 0.44)
)
save_piece('minigames/getting_up/exhibit_up', 80, 110, move(bed('mouse', True), 0, 8, 0.44))
