"""Pieces that look alike in many games, ready to be used by any scene.

`chosen` keeps its corners when it is sliced: one that goes round 200 x 80 is 228 x 108 large.
"""
from pieces import *

for way in WAYS:
    save_piece(f'pieces/arrow_{way}', 84, 84, arrow(way))
    save_piece(f'pieces/arrow_{way}_pressed', 84, 84, arrow(way, pressed=True))
    save_piece(f'pieces/arrow_{way}_off', 84, 84, arrow(way, off=True))
for name, lit in (('lamp', False), ('lamp_lit', True)):
    save_piece(f'pieces/{name}', 140, 140, lamp(26, lit))
round_arrow = path('M-17 9A19 19 0 1 1 13 13', stroke=LAMP, stroke_width=7, stroke_linecap='round') + path('M3 18L22 21L17 3Z', LAMP)
for name, way in (('turn_right', 1), ('turn_left', -1)):
    for pressed in (False, True):
        face = g(round_arrow, transform=f'translate(0 {1 if pressed else -2}) scale({way * 1.15} 1.15)')
        save_piece(f'pieces/{name}{"_pressed" * pressed}', 140, 140, button(56, HARBOUR, pressed=pressed) + face)
save_piece('pieces/chosen', 128, 128, chosen(100, 100))
save_piece('pieces/chosen_round', 128, 128, chosen(50))
save_piece('pieces/may_go', 128, 128, may_go(100, 100))
save_piece('pieces/may_go_round', 128, 128, may_go(50))

# What is slid along: the slot grows with its rectangle, whichever way that lies.
slot = circ(2, 4, 22, '#04121a', opacity=0.4) + circ(0, 0, 21, metal(BRASS)) + circ(0, 0, 15, tone(BRASS, -0.6)) + circ(0, 0, 14, lin(INK, NIGHT))
save_piece('pieces/slot', 60, 60, slot)
for name, ways in (('grip_across', ('left', 'right')), ('grip_upright', ('up', 'down')), ('grip', ())):
    grip = button(44, RUST) + ''.join(move(sign(way, LAMP, 20), *{'left': (-15, -2), 'right': (15, -2), 'up': (0, -17), 'down': (0, 13)}[way]) for way in ways)
    save_piece(f'pieces/{name}', 110, 110, grip)
