"""A gull that is after the popcorn, a broom, and two gauges to be stopped in their middle."""
from corners import *

R.seed('gull_duel')
WHITE = '#f4efe0'


def outlined(d, fill, c):
    return path(d, fill, stroke=c, stroke_width=2.4, stroke_linejoin='round')


legs = ''.join(path(f'M{x} 52V88M{x - 14} 90L{x} 84L{x + 12} 90', stroke=AMBER, stroke_width=6, stroke_linecap='round') for x in (-8, 20))
body = legs + outlined('M-66 -44Q-60 54 16 58Q70 54 116 2Q80 6 58 -14Q10 -40 -20 -66Z', lin(WHITE, tone(WHITE, -0.08), mix(MIST, SLATE, 0.4), a=70), SLATE)
save_piece('minigames/gull_duel/body', 250, 200, body)
for cries, name in ((False, 'head'), (True, 'head_cries')):
    beak = 'M-34 -8Q-74 -22 -84 -4L-34 2ZM-34 6L-74 24Q-60 30 -32 16Z' if cries else 'M-34 -8Q-72 -10 -82 10Q-80 18 -72 12Q-50 10 -34 10Z'
    head = outlined(beak, lin(LAMP, AMBER, tone(AMBER, -0.3)), tone(AMBER, -0.6))
    head += circ(
        0, 0, 42, rad((0, '#fffdf4'), (0.7, WHITE), (1, MIST), c=(0.35, 0.3), r=0.8), stroke=SLATE, stroke_width=2.4
    )
    head += circ(-16, -8, 9, '#fffbe6', stroke=INK, stroke_width=2) + circ(-19, -7, 4.6, INK)
    head += path(
        'M-30 -26L-6 -20' if not cries else 'M-30 -18L-8 -28', stroke=INK, stroke_width=5, stroke_linecap='round'
    )
    save_piece(f'minigames/gull_duel/{name}', 190, 110, head)
wing = outlined(
    'M-64 -10Q-30 -40 20 -22Q56 -10 82 26Q50 24 44 18Q30 30 16 20Q-4 30 -16 18Q-56 24 -64 -10Z',
    lin(tone(MIST, 0.2), mix(MIST, SLATE, 0.5)), tone(SLATE, -0.3)
)
save_piece('minigames/gull_duel/wing', 180, 110, wing)
corn = ''.join(circ(x, y, r, ball(mix(PAPER, LAMP, k))) for x, y, r, k in ((80, -30, 8, 0.2), (90, -26, 9, 0.5), (84, -18, 8, 0.1), (94, -36, 7, 0.3)))
sister = g(move(body, 16, -60) + move(wing, 54, -74) + move(head, -64, -142), transform='translate(0 44) scale(-0.55 0.55)')
save_piece('minigames/gull_duel/sister', 220, 180, sister + corn)  # nobody has looked to that side
broom = rect(-5, -120, 10, 170, tube(HONEY))
broom += ''.join(line([(x * 0.35, 44), (x, 112)], vary(AMBER, 0.2), 5, False) for x in range(-34, 38, 6))
broom += rect(-15, 40, 30, 14, RUST, 4)
save_piece('minigames/gull_duel/broom', 100, 260, g(broom, transform='rotate(180)'))

sky = rect(-400, -160, 800, 320, lin(mix(HARBOUR, TIDE, 0.4), mix(TIDE, MIST, 0.5), mix(AMBER, PAPER, 0.4)))
sky += circ(250, 30, 44, rad((0, '#fffbe6'), (1, LAMP))) + glow(250, 30, 170, AMBER, 0.5)
sky += rect(-400, 50, 800, 110, lin(TIDE, HARBOUR))
sky += ''.join(
    path(
        f'M{R.uniform(-390, 360):.0f} {R.uniform(58, 100):.0f}h{R.uniform(14, 50):.0f}', stroke=FOAM, stroke_width=2,
        opacity=0.5
    )
    for _ in range(36)
)
sky += boards(-400, 112, 800, 48, 3, HONEY, upright=False)
board = shade_flat(860, 380, 6, 0.6, 9) + bars(800, 320, 30, RUST) + clip(sky, 'M-400 -160h800v320h-800Z') + sunk(800, 320)
save_piece('minigames/gull_duel/board', 900, 430, board)

for full, name in ((False, 'bar_empty'), (True, 'bar')):
    s = rect(-230, -20, 460, 40, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.4)), 20) + rect(-222, -13, 444, 26, INK, 13) if not full else rect(-222, -13, 444, 26, lin(tone(AMBER, 0.4), AMBER, RUST), 13) + ''.join(
        sign_
        for sign_ in (move(sign('star', PAPER, 18), x, 0) for x in range(-194, 220, 55))
    )
    save_piece(f'minigames/gull_duel/{name}', 480, 60, s)
gauge = shade_flat(430, 60, 14, 0.5)
gauge += rect(-216, -31, 432, 62, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)), 14, stroke=metal(), stroke_width=4)
gauge += rect(-200, -18, 400, 36, INK, 9)
gauge += rect(-40, -18, 80, 36, lin(tone(LEAF, 0.4), LEAF), 5) + move(sign('star', PAPER, 26), 0, 0)
gauge += ''.join(path(f'M{x} -12V12', stroke=SLATE, stroke_width=3) for x in range(-180, 190, 40) if abs(x) > 50)
save_piece('minigames/gull_duel/gauge', 460, 90, gauge)
save_piece(
    'minigames/gull_duel/needle', 40, 90,
    poly([(-13, -40), (13, -40), (0, -16)], AMBER, stroke=UMBER, stroke_width=2) + rect(-3, -20, 6, 40, LAMP)
    + poly([(-13, 40), (13, 40), (0, 16)], AMBER, stroke=UMBER, stroke_width=2)
)
save_piece('minigames/gull_duel/broom_button', 130, 130, button(46, MOSS) + g(broom, transform='rotate(35) scale(.4)'))
hide = move(
    poly([(-22, -14), (22, -14), (16, 28), (-16, 28)], PAPER, stroke=UMBER, stroke_width=2)
    + path('M-8 -14L-5 28M8 -14L5 28', stroke=RUST, stroke_width=8),
    0, 6
)
hide += path('M-30 -20Q0 -46 30 -20M18 -22L31 -19L32 -33', stroke=PAPER, stroke_width=5, stroke_linecap='round')
save_piece('minigames/gull_duel/hide_button', 130, 130, button(46, TIDE) + move(hide, 0, 4, 0.9))
