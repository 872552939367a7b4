"""A ticket machine in the shape of a snail. Her shell is the slit, and she won't be hurried."""
from corners import *
from places import objects, place_of

R.seed('snail_ticket')

SKIN = mix(LEAF, PAPER, 0.45)

# The slit is where the scene's zones are: their outer sides one after another, and back along the inner ones.
outer, inner = [], []
for zone in next(objects('mg_snail_ticket', 'machine'))['children'][:5]:
    points = [(x, -y) for part in zone['components'] for x, y in part.get('_points', [])]
    half = len(points) // 2
    outer += points[1:half - 1]
    inner += points[half + 1:-1][::-1]
middle = [((a + c) / 2, (b + d) / 2) for (a, b), (c, d) in zip(outer, inner)]

s = cast(-40, 272, 430, 30, 0.7)
foot = 'M-424 282C-486 282 -470 190 -462 130H-316C-316 196 -250 226 -60 214H190Q330 210 410 262Q300 284 0 282Z'
s += path(foot, lin(tone(SKIN, 0.2), tone(SKIN, -0.4)), stroke=tone(SKIN, -0.55), stroke_width=2.5)
s += threads([[(-390 + i * 52, 268), (-372 + i * 52, 258), (-354 + i * 52, 268)] for i in range(14)], tone(SKIN, -0.5), 2.4, opacity=0.6)
rim_ = circ(0, 0, 290, tone(WALNUT, -0.6)) + circ(0, 0, 286, metal()) + circ(0, 0, 274, tone(BRASS, -0.6))
rim_ += circ(
    0, 0, 271, rad((0, tone(RUST, 0.3)), (0.6, mix(RUST, HONEY, 0.4)), (1, tone(RUST, -0.3)), c=(0.38, 0.32), r=0.8)
)
s += circ(10, 18, 292, '#04121a', opacity=0.45, filter=blur(9)) + rim_
rays = ''.join(
    path(f'M0 0L{270 * math.cos(a):.0f} {270 * math.sin(a):.0f}', stroke=tone(UMBER, 0.1), stroke_width=2, opacity=0.35)
    for a in [i * math.tau / 26 for i in range(26)]
)
s += rays + line(middle, tone(BRASS, -0.5), 82) + line(middle, metal(), 77) + line(middle, tone(HONEY, 0.28), 68) + line(middle, tone(HONEY, 0.1), 62)
s += line(middle, tone(UMBER, -0.4), 17)
s += line(middle, tone(INK, 0.02), 12)
for x, y in middle[6:-4:7]:
    s += circ(x, y, 3, BRASS, opacity=0.7)
x, y = place_of('mg_snail_ticket', 'machine/stamp', around='machine')
s += move(circ(0, 0, 33, tone(RUST, -0.5)) + circ(0, 0, 30, ball(RUST)) + circ(0, 0, 22, 'none', stroke=LAMP, stroke_width=2.6) + sign('star', LAMP, 24), x, y)
save_piece('minigames/snail_ticket/board', 1010, 620, move(s, 56, 0))


def stalk(x, y, lean):
    s = path(
        f'M{x} 40Q{x + lean * 0.2} {y + 60} {x + lean} {y}', stroke=tone(SKIN, -0.5), stroke_width=21,
        stroke_linecap='round'
    )
    s += path(f'M{x} 40Q{x + lean * 0.2} {y + 60} {x + lean} {y}', stroke=SKIN, stroke_width=17, stroke_linecap='round')
    return (
        s + circ(x + lean, y, 21, tone(SKIN, -0.5)) + circ(x + lean, y, 19, '#fffbe6')
        + circ(x + lean + 5, y + 3, 9, INK) + circ(x + lean + 2, y, 3, '#fffdf0')
        + path(f'M{x + lean - 20} {y - 2}A20 20 0 0 1 {x + lean + 20} {y - 2}Z', tone(SKIN, -0.12))
    )


cap = path('M-62 -4Q0 -40 62 -4L58 16Q0 -8 -58 16Z', lin(HARBOUR, NIGHT), stroke=BRASS, stroke_width=3)
cap += path('M-66 14Q0 -12 40 10Q0 22 -66 14Z', tone(INK, 0.06)) + move(sign('star', LAMP, 17), 2, -8)
head = stalk(-26, -104, -34) + stalk(24, -112, 30)
head += path('M-76 148Q-104 20 -40 4Q20 -14 62 18Q92 60 70 148Z', lin(tone(SKIN, 0.25), tone(SKIN, -0.3), a=50), stroke=tone(SKIN, -0.5), stroke_width=2.5)
head += path('M-56 66Q-26 92 14 70', stroke=tone(SKIN, -0.65), stroke_width=5, stroke_linecap='round')
head += circ(-54, 54, 11, RUST, opacity=0.35) + circ(26, 56, 11, RUST, opacity=0.35) + move(cap, -4, 12, 1.05, -4)
save_piece('minigames/snail_ticket/head', 230, 300, head)


def ticket(mark=''):
    d = 'M-44 -28H44V-9A9 9 0 0 0 44 9V28H-44V9A9 9 0 0 0 -44 -9Z'
    s = path(d, '#04121a', opacity=0.5, transform='translate(3 6)', filter=blur(3)) + path(d, lin('#fff6dc', PAPER, '#d9c08e', a=50))
    s += path('M-34 -20H34V20H-34Z', stroke=RUST, stroke_width=2.2) + move(drawing('snail', 34), -10, 0)
    s += threads([[(13, -8 + i * 8), (27, -8 + i * 8)] for i in range(3)], UMBER, 2.6)
    return s + mark


save_piece('minigames/snail_ticket/ticket', 112, 84, ticket())
save_piece(
    'minigames/snail_ticket/way_out', 100, 100,
    halo(48, LAMP, 0.5) + circ(0, 0, 30, 'none', stroke=LAMP, stroke_width=4, stroke_dasharray='9 8')
    + sign('left', LAMP, 30)
)
save_piece(
    'minigames/snail_ticket/stamped', 112, 84,
    g(circ(4, 0, 23, 'none', stroke=RUST, stroke_width=5) + move(sign('tick', RUST, 26), 4, 0), transform='rotate(-14)')
)

# In its room: she without her head, which looks round.
save_piece('minigames/snail_ticket/exhibit', 270, 170, move(s, 4, 0, 0.27))
save_piece('minigames/snail_ticket/exhibit_head', 70, 90, move(head, 0, 0, 0.28))
