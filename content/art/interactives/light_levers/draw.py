"""Below the lighthouse's lamp: two levers lead its light over a mirror to the chart table."""
from corners import *
from props import *

R.seed('light_levers')
KEY = 'interactives/light_levers/'
LAMP_AT, MIRROR_AT, CHART_AT = (-230, -150), (235, -130), (40, 190)  # as the scene has them, y downwards

s = rect(-480, -290, 960, 580, lin(tone(NIGHT, 0.05), tone(NIGHT, -0.4)))
for x in range(-480, 481, 96):
    s += path(f'M{x} -290L{x + 96} 150M{x + 96} -290L{x} 150', stroke=tone(HARBOUR, 0.08), stroke_width=3, opacity=0.6)
s += rect(-480, 60, 960, 8, tone(HARBOUR, 0.05), opacity=0.5) + rect(-480, 150, 960, 140, lin(tone(UMBER, 0.05), tone(UMBER, -0.5)))
s += ''.join(path(f'M{x} 150L{x * 1.5:.0f} 290', stroke=tone(UMBER, -0.6), stroke_width=2) for x in range(-460, 461, 92))
s += path('M-470 40Q-300 20 -150 44T180 34T470 46V150H-470Z', tone(HARBOUR, -0.35), opacity=0.6)

lens = rect(-66, -92, 132, 184, metal(), 14) + rect(-56, -80, 112, 160, lin(tone(MIST, 0.15), tone(TIDE, -0.1)), 10)
lens += ''.join(path(f'M-56 {y}Q0 {y - 9} 56 {y}', stroke=FOAM, stroke_width=2, opacity=0.4) for y in range(-66, 80, 13))
lens += circ(0, 0, 38, rad((0, '#fff6dc'), (0.5, LAMP), (1, AMBER))) + circ(0, 0, 40, 'none', stroke=metal(), stroke_width=5)
s += glow(*LAMP_AT, 170, AMBER, 0.55) + move(rect(-10, -160, 20, 80, metal()) + lens, *LAMP_AT)

mirror = rect(-7, 40, 14, 240, tube(BRASS)) + rect(-44, 272, 88, 14, metal(), 6)
mirror += circ(0, 0, 58, metal(), 58) + circ(0, 0, 48, lin(FOAM, tone(MIST, -0.1), tone(TIDE, -0.1), a=50))
mirror += path('M-30 8L8 -30M-18 22L22 -18', stroke=FOAM, stroke_width=4, opacity=0.6)
s += move(mirror, *MIRROR_AT)

chart = path('M-128 -26H128L160 40H-160Z', lin(tone(PAPER, -0.25), tone(PAPER, -0.45)))
chart += path('M-90 14Q-40 -16 0 8T96 2', stroke=tone(TIDE, -0.2), stroke_width=3)
chart += circ(2, 9, 9, 'none', 5, stroke=RUST, stroke_width=3)
table = rect(-172, 38, 344, 18, lin(HONEY, WALNUT), 3) + ''.join(rect(x, 54, 16, 60, WALNUT) for x in (-150, 134))
s += move(table + chart, *CHART_AT)
save_piece(KEY + 'board', 960, 580, s)

beam = path('M0 -16L640 -46V46L0 16Z', lin((0, LAMP, 0.85), (0.75, LAMP, 0.5), (1, LAMP, 0.0), a=0))
save_piece(KEY + 'beam', 640, 100, move(beam, -320, 0))
lit = path('M-128 -26H128L160 40H-160Z', lin('#fff3d0', LAMP))
lit += path('M-90 14Q-40 -16 0 8T96 2', stroke=TIDE, stroke_width=4)
lit += circ(2, 9, 11, 'none', 6, stroke=RUST, stroke_width=4)
save_piece(KEY + 'lit_chart', 440, 200, glow(0, 6, 210, LAMP, 0.6, 90) + lit)
