"""The bath water is to be shared: the duck wants it hot, the penguin cold."""
from bath import *

R.seed('bath_war')
CELL = 70
WARM = {1: ('drop', RUST, 'flame'), 2: ('round', AMBER, 'sun'), 3: ('leaf', mix(PLUM, RUST, 0.5), 'heart')}
COLD = {4: ('crystal', mix(TIDE, FOAM, 0.25), 'star'), 5: ('lozenge', mix(HARBOUR, '#4a5f9a', 0.55), 'moon')}

for kind, (shape, c, what) in {**WARM, **COLD}.items():
    save_piece(f'minigames/bath_war/drop_{kind}', 76, 80, glass(shape, c, what, 60))
    save_piece(f'minigames/bath_war/splash_{kind}', 100, 100, splash(c))
    save_piece(f'minigames/bath_war/glass_{kind}', 100, 270, tube_of_glass(52, 190, what, c))
    save_piece(f'minigames/bath_war/full_{kind}', 52, 190, tube_of_glass(52, 190, what, c, True))

# Soap is on nobody's side.
bubble = circ(0, 0, 27, rad((0, '#ffffff', 0.1), (0.7, '#e8f4ff', 0.28), (1, '#ffffff', 0.75)))
bubble += path('M-19 8A21 21 0 0 0 10 18', stroke='#f4b8d8', stroke_width=4, stroke_linecap='round', opacity=0.75)
bubble += path('M-18 -6Q-15 -17 -5 -20', stroke='#ffffff', stroke_width=5, stroke_linecap='round') + circ(9, -15, 3, '#ffffff', opacity=0.9)
save_piece('minigames/bath_war/drop_6', 76, 80, bubble)
save_piece('minigames/bath_war/splash_6', 100, 100, splash(FOAM))

cells = [((i - 3.5) * CELL, (j - 3) * CELL) for i in range(8) for j in range(7)]
save_piece('minigames/bath_war/board', 680, 610, basin(8 * CELL, 7 * CELL, GLAZE, size=35) + wells(cells, CELL))

# The two who bathe, each in a tub of their own.
save_piece('minigames/bath_war/duck', 130, 130, move(duck(), 0, 10, 1.35))
for name, eye in (('glad', 'M9 -20Q16 -30 22 -20'), ('cold', 'M10 -27L20 -22L10 -17')):
    save_piece(
        f'minigames/bath_war/duck_{name}', 130, 130,
        move(duck(eye=path(eye, stroke=INK, stroke_width=3.4, stroke_linecap='round', stroke_linejoin='round')), 0, 10, 1.35)
    )
save_piece('minigames/bath_war/penguin', 130, 140, move(drawing('penguin', 118, flip=True), 0, 0))


def glad_penguin(size):
    """With his eyes shut and his beak open."""
    face = ''.join(circ(x, 7.8, 1.3, '#f8f1e0') + path(f'M{x - 1.1} 8.4L{x} 7L{x + 1.1} 8.4', stroke=INK, stroke_width=0.7, stroke_linecap='round', stroke_linejoin='round') for x in (14.4, 17.6))
    face += path('M13.2 12.900H18.800Q18.400 16 16 16T13.2 12.900Z', tone(RUST, -0.25)) + path('M14.600 15.200Q16 14 17.400 15.200Q16 16.500 14.600 15.200Z', '#e89a8a')
    return drawing('penguin', size, flip=True) + g(face, transform=f'scale({size / 32:.3f}) translate(-16 -16)')


save_piece('minigames/bath_war/penguin_glad', 130, 140, glad_penguin(118))
front = lambda c: move(tub(230, c), 0, 88)
save_piece('minigames/bath_war/tub_hot', 250, 190, front(tone(PAPER, 0.05)) + move(foam_on(190, -2), 0, 0))
ice = ''.join(
    move(
        rect(
            -13, -13, 26, 26, lin('#f4fdff', mix(TIDE, FOAM, 0.7), a=50), 5, stroke='#ffffff', stroke_width=1.4,
            opacity=0.92
        ),
        x, y, 1, a
    )
    for x, y, a in ((-78, -8, 10), (-46, -14, -18), (-12, -6, 30), (24, -14, 4), (56, -8, -24), (84, -12, 14))
)
save_piece('minigames/bath_war/tub_cold', 250, 190, front(mix(MIST, FOAM, 0.6)) + ice)
save_piece('minigames/bath_war/steam', 160, 130, move(steam(110, 100, 0.7), 0, 50))

# Once the penguin has won.
def crystal(n, r):
    arm = path(
        f'M0 0V{-r}M0 {-r * .45:.0f}l{-r * .22:.0f} {-r * .2:.0f}M0 {-r * .45:.0f}l{r * .22:.0f} {-r * .2:.0f}M0 {-r * .7:.0f}l{-r * .17:.0f} {-r * .16:.0f}M0 {-r * .7:.0f}l{r * .17:.0f} {-r * .16:.0f}',
        stroke='#ffffff', stroke_width=max(2, r * 0.06), stroke_linecap='round'
    )
    return ''.join(g(arm, transform=f'rotate({i * 360 / n:.0f})') for i in range(n))


frost = rect(-280, -245, 560, 490, rad((0, '#cfe8f6', 0.62), (0.7, '#e4f4fc', 0.9), (1, '#ffffff', 0.97)), 5)
frost += ''.join(
    move(g(crystal(6, r), opacity=o), x, y, 1, x)
    for x, y, r, o in (
        (-190, -150, 80, 0.9), (210, 150, 96, 0.9), (190, -170, 52, 0.8), (-220, 170, 60, 0.8), (-60, -200, 34, 0.7),
        (60, 205, 40, 0.7), (250, -20, 40, 0.7), (-250, 10, 38, 0.7)
    )
)
save_piece('minigames/bath_war/frost', 560, 490, frost)
# What is in the air over both of them when somebody's glass has risen.
save_piece('minigames/bath_war/warm_air', 150, 90, move(steam(90, 70, 0.8), 0, 36))
flakes = ((-48, 6, 15), (-8, -18, 19), (38, 8, 17))
save_piece('minigames/bath_war/cold_air', 150, 90, ''.join(move(crystal(6, r), x, y, 1, x) for x, y, r in flakes))
floe = path('M-128 112L-96 92L-30 100L44 88L120 104L134 124L92 146L-84 150Z', lin('#ffffff', mix(TIDE, FOAM, 0.75)), stroke='#ffffff', stroke_width=3)
save_piece('minigames/bath_war/winner', 300, 330, floe + move(glad_penguin(226), 0, 8) + move(sign('crown', AMBER, 84), 0, -126))

# Once the duck has won, the ice has melted, and there is foam for both.
warmth = rect(-280, -245, 560, 490, rad((0, '#fff0c4', 0.75), (0.7, '#fbd49a', 0.92), (1, '#f0b070', 0.97)), 5)
warmth += ''.join(move(steam(120, 130, 0.6), x, y) for x, y in ((-190, -60), (0, -110), (190, -60)))
save_piece('minigames/bath_war/warmth', 560, 490, warmth)
save_piece('minigames/bath_war/warm_duck', 240, 270, move(duck(), 0, 24, 2.4) + move(sign('crown', AMBER, 76), 24, -92))
save_piece('minigames/bath_war/warm_penguin', 170, 190, move(drawing('penguin', 150, flip=True), 0, 10) + move(foam_on(70, 0, (9, 16), 12), 0, -58))
save_piece('minigames/bath_war/warm_tub', 500, 230, move(tub(450), 0, 74) + move(foam_on(390, 0, (14, 26), 26), 0, -60))

# In its room the two share one tub, with a thermometer between them.
save_piece('minigames/bath_war/exhibit_tub', 200, 100, move(tub(184), 0, 44) + move(foam_on(130, -22, (6, 12), 16), 0, 0))
save_piece('minigames/bath_war/exhibit_duck', 70, 70, move(duck(), 0, 4, 0.72))
save_piece('minigames/bath_war/exhibit_penguin', 70, 80, drawing('penguin', 62, flip=True))
save_piece('minigames/bath_war/cork', 64, 48, cork(50))
