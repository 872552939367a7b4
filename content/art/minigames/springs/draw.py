"""Brass animals on springs. Some are solid and some are hollow, and only the springs know which."""
from corners import *
from places import places
from things import flat, volume

R.seed('springs')

ANIMALS = ['whale', 'duck', 'elephant', 'rabbit', 'rooster', 'turtle', 'mouse']  # from the lightest to the heaviest


def cast_in_brass(name, size):
    """A drawing of the set, as if it had been poured."""
    ramp = ''.join(
        f'<feFunc{channel} type="table" tableValues="{values}"/>'
        for channel, values in (('R', '.16 .55 .86 1'), ('G', '.09 .36 .65 .93'), ('B', '.07 .14 .31 .72'))
    )
    if name == 'rabbit':  # he is white, and would look as if he had been picked
        ramp = ''.join(f'<feFunc{channel} type="linear" slope="0.74"/>' for channel in 'RGB') + f'</feComponentTransfer><feComponentTransfer>{ramp}'
    brass = filt(f'<feColorMatrix type="saturate" values="0"/><feComponentTransfer>{ramp}</feComponentTransfer>')
    body = g(flat(name), transform=f'scale({size / 32:.3f}) translate(-16 -16)')
    return cast(0, size * 0.46, size * 0.42, 8, 0.6) + g(g(body, filter=volume(size, False)), filter=brass)


for i, name in enumerate(ANIMALS, 1):
    save_piece(f'minigames/springs/{name}', 112, 112, cast_in_brass(name, 104))

    # Its spring: the heavier, the thicker.
    wire_, turns, high = 4 + 1.7 * i, 8, 280
    s, step = '', high / turns
    for j in range(turns):
        y = -high / 2 + j * step
        s += path(f'M30 {y:.1f}Q34 {y + step * 0.34:.1f} -30 {y + step * 0.5:.1f}', stroke=tone(SLATE, -0.3), stroke_width=wire_, stroke_linecap='round')
    for j in range(turns):
        y = -high / 2 + j * step
        s += path(
            f'M-30 {y + step * 0.5:.1f}Q-34 {y + step * 0.84:.1f} 30 {y + step:.1f}',
            stroke=lin(tone(SLATE, 0.2), tone(MIST, 0.35), tone(MIST, -0.1), tone(SLATE, 0.1), a=0), stroke_width=wire_,
            stroke_linecap='round'
        )
    save(f'minigames/springs/spring_{i}', 72, high, s, (-36, -high / 2, 72, high))

tray_ = shade_flat(112, 30, 6, 0.4, 4) + rect(-56, -18, 112, 12, lin(tone(BRASS, 0.55), BRASS, tone(BRASS, -0.3)), 4)
tray_ += path('M-46 -6H46L30 18H-30Z', lin(tone(BRASS, 0.1), tone(BRASS, -0.45)))
save_piece('minigames/springs/tray', 126, 60, tray_)
save_piece('minigames/springs/wrong', 60, 60, move(lamp(11), 0, 4))
save_piece('minigames/springs/right', 60, 60, move(lamp(11, True) + sign('tick', UMBER, 13, 5), 0, 4))
save_piece('minigames/springs/chosen', 146, 146, chosen(112, 112, 20))

# The machine, with a golden thread at the height where everybody belongs.
board = plate(880, 540, 'slate')
(_, thread), foot = places('mg_springs', 'cell_1', around='board')[0], places('mg_springs', 'spring_1', around='board')[0][1]
thread += 60
board += rect(-440, foot, 880, 270 - foot, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.4))) + rect(-440, foot, 880, 6, tone(BRASS, 0.2))
for x, _ in places('mg_springs', 'spring_*', around='board'):
    board += move(rect(-42, -6, 84, 14, metal(), 4), x, foot)
board += line([(-432, thread + 3), (432, thread + 3)], '#04121a', 4, opacity=0.4)
board += line([(-432, thread), (432, thread)], AMBER, 3.4) + line([(-432, thread - 1), (432, thread - 1)], LAMP, 1.2)
board += ''.join(move(knob(0, 0, 9), x, thread) for x in (-430, 430))
save_piece('minigames/springs/board', 980, 640, board)
