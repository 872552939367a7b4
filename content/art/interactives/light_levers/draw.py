"""Below the lighthouse's lamp: levers lead its light over a mirror to the chart, and then over another one to its back."""
from corners import *
from props import *

R.seed('light_levers')
KEY = 'interactives/light_levers/'
LAMP_AT, MIRROR_AT, CHART_AT, LOW_AT = (-230, -150), (235, -130), (-70, 60), (152, 232)  # as the scene has them, y downwards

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


# The chart lies on glass, so that one may also read it from below.
SHEET = 'M-112 -48H112L150 48H-150Z'


def chart(paper, ink, land, inked=0.0):
    """An island and a lot of sea. What is on the back shows as far as light comes through."""
    c = path(SHEET, paper) + path('M-104 -42H104L136 42H-136Z', stroke=ink, stroke_width=1.6, opacity=0.6)
    c += path('M-66 -14Q-50 -34 -10 -34Q34 -40 66 -24Q70 -12 30 -6Q-20 -2 -66 -14Z', land, stroke=ink, stroke_width=2)
    way = path('M-52 -8Q-20 -2 18 5Q82 2 80 11Q78 16 58 16Q10 14 -33 16Q-104 14 -104 21Q-104 27 -86 26Q-30 30 24 26', stroke=RUST, stroke_width=3, stroke_dasharray='6 4')
    way += ''.join(
        circ(x, y, 8, '#fff3d0', 6, stroke=RUST, stroke_width=2.6) for x, y in ((18, 5), (58, 16), (-33, 16), (-86, 26), (24, 26))
    )
    return c + g(way, opacity=inked)


s += move(''.join(rect(x, 44, 9, 110, tone(WALNUT, -0.2)) for x in (-118, 109)), *CHART_AT)  # the legs behind the light
s += move(path('M-34 14H34L22 26H-22Z', metal()), *LOW_AT)
save_piece(KEY + 'board', 960, 580, s)

# The table hides what passes below it.
table = path('M-128 -56H128L172 54H-172Z', lin(tone(TIDE, 0.2), tone(HARBOUR, 0.1)), stroke=metal(), stroke_width=5, fill_opacity=0.85)
table = ''.join(rect(x, 50, 14, 150, lin(tone(HONEY, -0.1), WALNUT, a=0)) for x in (-168, 154)) + table
table += path('M-146 40L-120 -44M120 -44L146 40', stroke=FOAM, stroke_width=3, opacity=0.35) + rect(-174, 50, 348, 12, lin(HONEY, WALNUT), 3)
save_piece(KEY + 'table', 440, 460, table + chart(lin(tone(PAPER, -0.4), tone(PAPER, -0.55)), tone(TIDE, -0.3), tone(MOSS, -0.4)))

low = circ(0, 0, 42, metal(), 12) + circ(0, -2, 35, lin(FOAM, tone(MIST, -0.1), tone(TIDE, -0.1), a=50), 8)
save_piece(KEY + 'low_mirror', 100, 40, low)
# Its lid is shut until the mirror above stands right. Then it hangs down on the side that no light takes.
lid = path('M-42 0A42 12 0 0 0 42 0L40 -6Q0 -26 -40 -6Z', lin(tone(BRASS, 0.15), tone(BRASS, -0.45))) + circ(0, -3, 42, metal(), 12)
lid += circ(0, -5, 34, lin(tone(BRASS, 0.1), tone(BRASS, -0.35), a=50), 8, stroke=tone(BRASS, -0.5), stroke_width=1.5)
lid += rect(-5, -13, 10, 9, metal(), 4) + rect(36, -5, 10, 9, tone(BRASS, -0.5), 2)
save_piece(KEY + 'lid', 100, 50, lid)
hangs = path('M-6 -4Q10 -2 13 16Q14 36 4 42Q-8 30 -8 12Z', lin(tone(BRASS, 0.05), tone(BRASS, -0.5), a=0), stroke=tone(BRASS, -0.55), stroke_width=1.5)
save_piece(KEY + 'lid_open', 40, 100, hangs + rect(-8, -6, 10, 9, tone(BRASS, -0.5), 2))
beam = path('M0 -16L640 -46V46L0 16Z', lin((0, LAMP, 0.85), (0.75, LAMP, 0.5), (1, LAMP, 0.0), a=0))
save_piece(KEY + 'beam', 640, 100, move(beam, -320, 0))
# What a beam from below reaches of the paper: as wide as it is, and soft at its edges.
reach = path('M-200 -14L200 -74V74L-200 14Z', '#fff', filter=blur(5))
save_piece(KEY + 'reach', 400, 190, reach)
save_piece(KEY + 'pool', 400, 400, circ(0, 0, 165, '#fff', filter=blur(14)))  # and one from above, that has come a long way
lit = chart(lin('#fff3d0', LAMP), TIDE, mix(MOSS, LAMP, 0.4), 0.22)
save_piece(KEY + 'lit_chart', 440, 200, glow(0, 0, 210, LAMP, 0.6, 90) + lit)
through = chart(lin('#ffd28a', '#ffb45c'), mix(RUST, UMBER, 0.5), mix(MOSS, AMBER, 0.6), 1)
save_piece(KEY + 'ink', 440, 200, through)
save_piece(KEY + 'shines_through', 440, 200, glow(0, 14, 215, AMBER, 0.9, 96) + through)
save_piece(KEY + 'cat', 150, 80, cat_asleep(4, 30, 0.95))
