"""Turnip lanterns on a doorstep. Each wants as many candles round it as it has teeth."""
from corners import *
from places import places

R.seed('turnip_teeth')
TEETH = (3, 1, 2, 3, 2, 1)
TURNIPS = (mix(PLUM, PAPER, 0.35), mix(AMBER, PAPER, 0.25), mix(LEAF, PAPER, 0.35), mix(RUST, AMBER, 0.5), mix(PAPER, HONEY, 0.2), mix(PLUM, RUST, 0.45))


def turnip(c, teeth, mood):
    """Asleep, lit from within, or cross."""
    inside = {'asleep': mix(c, INK, 0.82), 'content': LAMP, 'cross': RUST}[mood]
    glows = mood == 'content'
    s = cast(4, 66, 78, 15, 0.6)
    s += ''.join(leaf(x, -56, 44, a, vary(MOSS, 0.12), 0.34) for x, a in ((-8, -128), (8, -52), (0, -92), (-3, -108), (4, -70)))
    body = smooth([(0, -62), (44, -56), (70, -22), (64, 24), (36, 56), (6, 70), (-6, 70), (-36, 56), (-64, 24), (-70, -22), (-44, -56)])
    s += path(body, rad((0, tone(c, 0.55)), (0.5, c), (1, tone(c, -0.45)), c=(0.36, 0.28), r=0.8), filter=rim(2.4, 9, 0.7, 0.45))
    s += clip(''.join(path(f'M-80 {y}Q0 {y + 14} 80 {y}', stroke=tone(c, -0.35), stroke_width=1.6, opacity=0.45) for y in (-44, -34, 40, 50, 58)), body)
    face = ''
    if mood == 'asleep':
        face += ''.join(path(f'M{x - 13} -14Q{x} -3 {x + 13} -14', stroke=inside, stroke_width=6, stroke_linecap='round') for x in (-27, 27))
    elif mood == 'content':
        face += ''.join(path(f'M{x - 15} -6Q{x} -34 {x + 15} -6Q{x} -14 {x - 15} -6Z', inside) for x in (-27, 27))
    else:
        face += ''.join(
            path(
                f'M{-x * 14 + x * 27} -28L{x * 14 + x * 27} -40L{x * 12 + x * 27} -12Q{x * 27} -4 {-x * 12 + x * 27} -14Z',
                inside
            )
            for x in (-1, 1)
        )
    # The mouth is as wide for all; its teeth are what counts.
    face += path('M-46 12Q0 22 46 12Q44 46 0 50Q-44 46 -46 12Z', inside)
    wide = 19
    for i in range(teeth):
        x = (i - (teeth - 1) / 2) * 27
        face += path(
            f'M{x - wide / 2} {15 + 0.004 * (46 * 46 - x * x) * 0.5:.1f}h{wide}v17q{-wide / 2} 5 {-wide} 0Z',
            tone(c, -0.25) if glows else lin('#fffdf0', PAPER, tone(PAPER, -0.15)), stroke=tone(c, -0.5), stroke_width=2
        )
    if glows:
        s += g(face, filter=blur(7), opacity=0.9)
    return s + face


def candle_(lit):
    s = circ(0, 36, 38, tone(SLATE, -0.5), 20, opacity=0.6) + cast(3, 42, 26, 6, 0.5) + circ(0, 40, 26, metal(), 8) + circ(0, 37, 20, tone(BRASS, -0.35), 5.5)
    s += path('M-11 -6Q0 -11 11 -6V36Q0 42 -11 36Z', tube(PAPER))
    s += path(
        'M-11 -4Q-12 10 -8 12Q-5 12 -5 2M7 -5Q7 18 11 20', stroke='#fff8e4', stroke_width=4, stroke_linecap='round'
    )
    return s + line([(0, -8), (1, -17)], INK, 2.6)


board = kerb(880, 500, tone(mix(SLATE, HONEY, 0.2), -0.2))
spots = places('mg_turnip_teeth', 'turnip_?', around='board')
for x, y in spots:
    board += move(
        rect(-108, -94, 216, 188, lin(tone(mix(SLATE, MIST, 0.4), -0.02), tone(SLATE, -0.22), a=60), 10)
        + rect(-108, -94, 216, 188, 'none', 10, stroke=lin('#ffe6b4', '#04121a', a=60), stroke_width=2, opacity=0.5),
        x, y
    )
for _ in range(26):
    board += leaf(
        R.choice((-1, 1)) * R.uniform(380, 430), R.uniform(-235, 235), R.uniform(14, 24), R.uniform(0, 360),
        vary(R.choice((RUST, AMBER, HONEY)), 0.15), 0.42
    )
save_piece('minigames/turnip_teeth/board', 990, 610, board)

for i, (c, teeth) in enumerate(zip(TURNIPS, TEETH), 1):
    save_piece(f'minigames/turnip_teeth/turnip_{i}', 180, 200, turnip(c, teeth, 'asleep'))
    save_piece(f'minigames/turnip_teeth/content_{i}', 180, 200, halo(90, AMBER, 0.6) + turnip(tone(c, 0.1), teeth, 'content'))
    save_piece(f'minigames/turnip_teeth/cross_{i}', 180, 200, turnip(mix(c, RUST, 0.25), teeth, 'cross'))
save_piece('minigames/turnip_teeth/candle', 90, 120, candle_(False))
save_piece(
    'minigames/turnip_teeth/flame', 150, 150,
    halo(70, AMBER, 0.75)
    + path(
        'M1 -34C4 -18 16 -8 14 8Q12 22 0 22Q-13 21 -13 7Q-12 -4 -7 -9Q-4 -22 1 -34Z',
        rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER), c=(0.5, 0.72), r=0.7)
    )
)

pair = lambda mood: move(turnip(TURNIPS[0], 3, mood), -46, 4, 0.62) + move(turnip(TURNIPS[3], 2, mood), 42, 10, 0.55)
save_piece('minigames/turnip_teeth/exhibit', 200, 130, pair('asleep'))
save_piece('minigames/turnip_teeth/exhibit_awake', 200, 130, halo(80, AMBER, 0.4) + pair('content'))
