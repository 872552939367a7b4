"""The door of Marit's room from close by: a hatch as wide as two arms, and a lamp for each good night."""
from rooms import *

R.seed('last door')

leaf = rect(0, 0, W, H, lin(tone(PLUM, -0.55), tone(PLUM, -0.75)))
leaf += rect(120, -20, 1126, 820, lin(tone(PLUM, 0.12), PLUM, tone(PLUM, -0.25), a=30)) + fibres(122, -20, 1122, 808, PLUM)
for x in (120, 1228):
    leaf += rect(x, -20, 18, 820, lin(tone(PLUM, -0.3), tone(PLUM, -0.6), a=0))
leaf += rect(268, 42, 830, 584, tone(PLUM, -0.6), 10) + rect(276, 50, 814, 568, INK, 6)
leaf += clip(boards(276, 50, 814, 568, 15, tone(WALNUT, -0.35)), 'M276 50H1090V618H276Z')
leaf += rect(276, 50, 814, 568, rad((0, '#04121a', 0.35), (0.75, '#04121a', 0.55), (1, '#04121a', 0.9), r=0.7), 6)
leaf += rect(268, 42, 830, 584, 'none', 10, stroke=lin(tone(BRASS, 0.3), BRASS, tone(BRASS, -0.4), a=50), stroke_width=8)
leaf += ''.join(move(screw(6), x, y) for x in (282, 1084) for y in (56, 612))
leaf += move(shade_round(38) + disc(38, tone(BRASS, -0.1), 'moon'), 196, 334) + rect(1110, 128, 86, 368, '#04121a', 40, opacity=0.22)
for x, w in ((146, 480), (740, 480)):
    leaf += panelled(x, 650, w, 140, PLUM, 10)
shade = rad((0, '#fff0d4'), (0.45, '#d9c3b4'), (0.8, '#7f8a98'), (1, '#3d5262'), at=(W / 2, 330, W * 0.6))
save('interactives/last_door/door', W, H, leaf + rect(0, 0, W, H, shade, style='mix-blend-mode:multiply'))
for lit, name in ((False, 'lamp'), (True, 'lamp_lit')):
    save_piece(f'interactives/last_door/{name}', 120, 120, lamp(26, lit))
