"""A diving tower for twins. They do everything together, or not at all."""
from bath import *
from places import objects

R.seed('twin_divers')
S = 62
STRIPES = {1: RUST, 2: HARBOUR}


def twin(c, up=True, moustache=True):
    """In a striped costume, with a moustache; his feet are at 0, 29."""
    skin = mix(HONEY, PAPER, 0.55)
    s = ''.join(line([(x * 10, 14), (x * 10, 27)], skin, 8) for x in (-1, 1))
    s += ''.join(
        path(f'M{x * 10 - 6} 29H{x * 10 + 8}', stroke=tone(skin, -0.3), stroke_width=3, stroke_linecap='round')
        for x in (-1, 1)
    )
    s += ''.join(line([(x * 14, -2), (x * 23, -14), (x * 20, -27)] if up else [(x * 14, -2), (x * 25, 4)], skin, 7) for x in (-1, 1))
    d = 'M-17 -6Q0 -13 17 -6Q21 10 15 20H-15Q-21 10 -17 -6Z'
    s += clip(rect(-24, -16, 48, 40, PAPER) + ''.join(rect(-24, y, 48, 5, c) for y in range(-12, 24, 10)), d)
    s += path(d, lin((0, LAMP, 0.3), (0.5, LAMP, 0), (1, '#04121a', 0.4), a=20))
    s += circ(0, -17, 13, rad((0, tone(skin, 0.4)), (1, tone(skin, -0.2)), c=(0.38, 0.3), r=0.8))
    s += path('M-13.500 -19Q-13 -33 0 -33Q13 -33 13.500 -19Q0 -24 -13.500 -19Z', lin(tone(c, 0.35), tone(c, -0.25)))
    return (
        s + circ(-4.5, -17, 1.8, INK) + circ(4.5, -17, 1.8, INK)
        + (
            path(
                'M-9 -9Q-5 -14 0 -11Q5 -14 9 -9Q4 -7 0 -9Q-4 -7 -9 -9Z', tone(UMBER, 0.1)
            ) if moustache else path('M-4 -11Q0 -7 4 -11', stroke=RUST, stroke_width=2, stroke_linecap='round')
        )
    )


for i, c in STRIPES.items():
    save_piece(f'minigames/twin_divers/twin_{i}', 64, 72, cast(0, 30, 18, 4, 0.5) + twin(c))

plaits = ''.join(
    path(f'M{x * 12} -20Q{x * 24} -16 {x * 21} -4', stroke=tone(HONEY, -0.2), stroke_width=6, stroke_linecap='round')
    + circ(x * 21, -3, 3.5, RUST)
    for x in (-1, 1)
)
save_piece('minigames/twin_divers/sister', 64, 72, cast(0, 30, 14, 4, 0.5) + move(plaits + twin(MOSS, False, False), 0, 6, 0.8))

# ---------- what slides: tubs, crates of soap and rolled towels on one rope
KINDS = [mix(MIST, FOAM, 0.4), mix(RUST, PAPER, 0.35), mix(TIDE, FOAM, 0.2), mix(BRASS, PAPER, 0.3), mix(PLUM, PAPER, 0.35), mix(LEAF, FOAM, 0.3)]
for r, c in enumerate(KINDS):
    b = shade_flat(54, 54, 9, 0.55, 5) + rect(-28, -28, 56, 56, lin(tone(c, 0.35), c, tone(c, -0.28), a=55), 9)
    b += rect(
        -27, -27, 54, 54, 'none', 8,
        stroke=lin((0, '#fffdf0', 0.9), (0.5, '#fffdf0', 0.1), (1, '#04121a', 0.4), a=55), stroke_width=2
    )
    b += move(mark(SIGNS[(r * 3 + 1) % 8], tone(c, -0.5), 3), 0, 1, 0.8)
    b += path('M-20 -8Q-19 -20 -8 -21', stroke='#fffdf4', stroke_width=3, stroke_linecap='round', opacity=0.7)
    save_piece(f'minigames/twin_divers/block_{r + 1}', S + 6, S + 6, b)
rope = rect(-20, -4.5, 40, 9, tone(WALNUT, -0.3)) + rect(-20, -3.5, 40, 5, HONEY)
rope += ''.join(rect(x, -3.5, 2, 5, tone(HONEY, -0.35)) for x in (-16, -6, 4, 14))
save_piece('minigames/twin_divers/rope', 40, 10, rope)

# ---------- the tower, and the pool below it
W_, H_ = S * 9, S * 8
for name, stage in zip(('board', 'board_2'), objects('mg_twin_divers', 'stage_?')):
    board = basin(W_ + 4, H_ + 4, GLAZE, lin(mix(TIDE, MIST, 0.25), HARBOUR, tone(HARBOUR, -0.3)), 31)
    for i in (part['x'] for thing in stage['children'] for part in thing.get('components', []) if 'x' in part):
        x = (i - 4) * S
        board += rect(x - 27, -H_ / 2 + S, 54, H_ - 2 * S, lin((0, FOAM, 0.16), (1, FOAM, 0.05)))
        board += threads(
            [[(x - 27, -H_ / 2 + S), (x - 27, H_ / 2 - S)], [(x + 27, -H_ / 2 + S), (x + 27, H_ / 2 - S)]], FOAM, 1.5,
            opacity=0.45, stroke_dasharray='5 8'
        )
        board += rect(x - 40, -H_ / 2 + S - 1, 14, 9, tube(COPPER), 3) + rect(x + 26, -H_ / 2 + S - 1, 14, 9, tube(COPPER), 3)
    board += path(
        f'M{-W_ / 2} {H_ / 2 - S + 12}' + ''.join(f'q15.500 -10 31 0t31 0' for _ in range(9)) + f'V{H_ / 2}H{-W_ / 2}Z',
        lin(tone(TIDE, 0.25), mix(TIDE, HARBOUR, 0.4))
    )
    board += ''.join(path(f'M{x} {H_ / 2 - 22}q10 -6 20 0t20 0', stroke=FOAM, stroke_width=2, opacity=0.5) for x in range(-240, 230, 88))
    save_piece(f'minigames/twin_divers/{name}', 690, 620, board)
for way in ('left', 'right'):
    save_piece(f'minigames/twin_divers/{way}', 80, 80, arrow(way, 35))

tower = cast(0, 70, 60, 8, 0.5) + rect(-62, -22, 124, 10, lin(tone(HONEY, 0.3), HONEY), 3)
tower += ''.join(rect(x - 4, -14, 8, 84, tube(COPPER)) for x in (-46, 46))
tower += ''.join(rect(-46, y, 92, 4, tube(COPPER)) for y in (10, 34, 56))
save_piece('minigames/twin_divers/exhibit', 160, 180, tower)
