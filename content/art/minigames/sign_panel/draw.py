"""Nine little windows with signs, dark and lit, in a panel of slate."""
from corners import *
from places import places

R.seed('sign_panel')

SIGNS_ON = ('sun', 'moon', 'star', 'bird', 'light', 'boat', 'leaf', 'wave', 'anchor')
SIZE = 136

board = plate(514, 514, 'slate', tone(SLATE, -0.05))
for x, y in [place for name in SIGNS_ON for place in places('mg_sign_panel', name, around='board')]:
    board += move(rect(-SIZE / 2 - 6, -SIZE / 2 - 6, SIZE + 12, SIZE + 12, metal(), 12) + hollow(SIZE, SIZE, 9, INK), x, y)
save_piece('minigames/sign_panel/board', 640, 640, board)


def bars():
    """The window's cross, before its light."""
    return path(f'M0 {-SIZE / 2}V{SIZE / 2}M{-SIZE / 2} 0H{SIZE / 2}', stroke='#04121a', stroke_width=3, opacity=0.14)


LIT = rect(-SIZE / 2, -SIZE / 2, SIZE, SIZE, rad((0, '#fffbe6'), (0.45, LAMP), (1, AMBER), c=(0.45, 0.42), r=0.72), 8) + bars()
for what in SIGNS_ON:
    pane = rect(-SIZE / 2, -SIZE / 2, SIZE, SIZE, lin(tone(HARBOUR, -0.1), tone(NIGHT, -0.1), INK, a=55), 8) + bars()
    pane += path(f'M{-SIZE / 2 + 8} 20L{-SIZE / 2 + 8} {-SIZE / 2 + 8}H20Z', '#e8fff4', opacity=0.07)
    save_piece(f'minigames/sign_panel/{what}', 150, 150, pane + sign(what, mix(TIDE, MIST, 0.2), 74))

    pane = rect(-SIZE / 2 - 4, -SIZE / 2 - 4, SIZE + 8, SIZE + 8, AMBER, 14, opacity=0.55, filter=blur(11))
    pane += LIT
    save_piece(f'minigames/sign_panel/{what}_lit', 210, 210, pane + sign(what, tone(RUST, -0.35), 78))

save_piece('minigames/sign_panel/glow', 174, 174, chosen(SIZE + 10, SIZE + 10, 14))

# All windows belong to one house, and somebody is at home. Their signs fade in that light.
panes = ''.join(f'M{x - SIZE / 2} {y - SIZE / 2}h{SIZE}v{SIZE}h{-SIZE}Z' for x in (-160, 0, 160) for y in (-160, 0, 160))
shadow = path(
    'M0 -96Q40 -96 76 -84L196 -224Q226 -110 218 10Q214 130 120 186Q60 214 0 214Q-60 214 -120 186Q-214 130 -218 10'
    'Q-226 -110 -196 -224L-76 -84Q-40 -96 0 -96Z', UMBER
)
bright = ''.join(move(LIT, x, y) for x in (-160, 0, 160) for y in (-160, 0, 160))
eyes = ''.join(path(f'M{x - 46} 4Q{x} -48 {x + 46} 4Q{x} 40 {x - 46} 4Z', LAMP) + circ(x, -2, 9, INK, 21) for x in (-150, 150))
eyes += path('M-22 6H22L0 30Z', RUST) + path('M0 30V44M-38 38Q-20 56 0 44Q20 56 38 38', stroke=AMBER, stroke_width=5, stroke_linecap='round')
eyes += ''.join(path(f'M{x * 100} {y}L{x * 222} {y + dy}', stroke=AMBER, stroke_width=4) for x in (-1, 1) for y, dy in ((112, -6), (132, 18)))
save_piece('minigames/sign_panel/somebody', 480, 480, bright + clip(shadow + eyes, panes))
