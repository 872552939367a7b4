"""Five flasks on cushions, which tell how heavy they are, and a tall rack that would like to stop swaying."""
from corners import *

R.seed('heavy_light')
COPPER = mix(RUST, BRASS, 0.45)
FLASKS = {'shot': ('#5f6a70', 34), 'honey': (AMBER, 22), 'fish': (TIDE, 12), 'feathers': (FOAM, 3), 'smoke': (MIST, -40)}
HOMES = {'feathers': -360, 'shot': -250, 'smoke': -140, 'honey': -30, 'fish': 80}
SHELVES = [(290, 196 - i * 98) for i in range(5)]


def flask(name):
    """84 wide and 88 high; it stands at 0, 42."""
    c = FLASKS[name][0]
    glass = 'M-13 -30V-12Q-38 0 -38 20Q-38 42 -18 42H18Q38 42 38 20Q38 0 13 -12V-30Z'
    s = path(glass, '#dff2ea', opacity=0.28)
    if name == 'shot':
        inside_ = ''.join(circ(-30 + 12 * i + 6 * (j % 2), 37 - 10 * j, 6.8, ball('#6d7a84')) for j in range(4) for i in range(6))
    elif name == 'honey':
        inside_ = rect(-40, -2, 80, 46, lin(tone(AMBER, 0.4), AMBER, RUST)) + circ(0, -2, 34, tone(AMBER, 0.5), 4)
    elif name == 'fish':
        inside_ = rect(-40, 4, 80, 40, lin(mix(TIDE, FOAM, 0.5), TIDE)) + move(drawing('tropical-fish', 34), 0, 22)
    elif name == 'feathers':
        inside_ = move(drawing('feather', 40, 20), -8, 18) + move(drawing('feather', 36, -30), 12, 20)
    else:
        inside_ = ''.join(circ(R.uniform(-24, 24), R.uniform(-6, 26), R.uniform(9, 15), mix(FOAM, PLUM, 0.3), opacity=0.55) for _ in range(12))
    s += clip(inside_, glass) + path(glass, 'none', stroke='#f0faf2', stroke_width=2.6, opacity=0.85)
    s += path('M-28 14Q-26 4 -16 -2', stroke='#ffffff', stroke_width=4, stroke_linecap='round', opacity=0.7)
    return s + rect(-11, -42, 22, 15, lin(tone(HONEY, 0.35), HONEY, tone(HONEY, -0.35), a=0), 3)


def cushion(sink):
    """It gives way under what it carries."""
    c = RUST
    deep = max(sink, 0)
    s = cast(0, 54, 58, 9, 0.5)
    s += path(
        f'M-52 50Q-60 20 -50 6Q-34 -4 -26 4Q0 {8 + deep * 1.2:.0f} 26 4Q34 -4 50 6Q60 20 52 50Q0 58 -52 50Z',
        lin(tone(c, 0.4), c, tone(c, -0.45))
    )
    return s + ''.join(circ(x, 44, 3.4, BRASS) for x in (-46, 46))


board = rect(-480, -290, 960, 580, lin(mix(HARBOUR, MOSS, 0.5), tone(HARBOUR, -0.25)))
board += threads(
    [[(x, -290), (x + R.uniform(-1, 1), 290)] for x in range(-450, 480, 62)], tone(HARBOUR, -0.5), 3, opacity=0.6
)
board += glow(-200, -120, 420, LAMP, 0.25)
board += rect(-480, 186, 960, 110, lin(tone(HONEY, 0.1), tone(WALNUT, -0.1))) + fibres(-480, 190, 960, 100, HONEY)
board += rect(-480, 180, 960, 12, lin(tone(COPPER, 0.5), COPPER, tone(COPPER, -0.4)))
for name, x in HOMES.items():
    board += move(cushion(FLASKS[name][1]), x, 150)
# The rack: wide at its foot, thin at its top.
for side in (-1, 1):
    board += line(
        [(290 + side * 96, 262), (290 + side * 58, -268)], '#04121a', 17, False, opacity=0.35,
        transform='translate(6 6)'
    )
    board += line([(290 + side * 96, 262), (290 + side * 58, -268)], tone(COPPER, -0.35), 15, False)
    board += line([(290 + side * 95, 262), (290 + side * 57, -268)], tone(COPPER, 0.3), 6, False)
for i, (x, y) in enumerate(SHELVES):
    w, thick = 200 - i * 16, 20 - i * 3.4
    board += rect(x - w / 2, y + 42, w, thick, lin(tone(WALNUT, 0.5), WALNUT, tone(WALNUT, -0.45)), 3) + circ(x, y + 41, 32, '#04121a', 4, opacity=0.35)
save_piece('interactives/heavy_light/board', 960, 580, board)
for name in FLASKS:
    save_piece(f'interactives/heavy_light/{name}', 84, 88, flask(name))
save_piece('interactives/heavy_light/focus', 110, 114, chosen(84, 88, 18))

# What stands on the counter: first any way round, then so that nothing sways.
for key, order in (('mixed', ['shot', 'smoke', 'honey', 'feathers', 'fish']), ('sorted', ['smoke', 'feathers', 'fish', 'honey', 'shot'])):
    s = ''.join(line([(d * 34, 72), (d * 24, -74)], COPPER, 5, False) for d in (-1, 1))
    for i, name in enumerate(order):
        y = -54 + i * 29
        s += rect(-35, y + 11, 70, 4, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.2)), 1) + move(flask(name), 0, y, 0.28)
    save_piece(f'interactives/heavy_light/{key}', 120, 160, move(s, 0, 0, 1, -9 if key == 'mixed' else 0))
