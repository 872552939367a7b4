"""A round owl with a maze in her belly, in which her own eye rolls about. She turns, so she is lit evenly."""
from corners import *
from places import objects, places

R.seed('owl_works')

C = 70
FEATHERS = mix(WALNUT, HONEY, 0.35)


def eye(r):
    s = circ(0, 0, r, tone(RUST, -0.4)) + circ(0, 0, r * 0.93, rad((0, LAMP), (0.6, AMBER), (1, tone(RUST, 0.05))))
    s += ''.join(
        path(
            f'M{r * 0.5 * math.cos(a):.1f} {r * 0.5 * math.sin(a):.1f}L{r * 0.82 * math.cos(a):.1f} {r * 0.82 * math.sin(a):.1f}',
            stroke=tone(RUST, 0.1), stroke_width=1.5, opacity=0.7
        )
        for a in [i * math.tau / 18 for i in range(18)]
    )
    return s + circ(0, 0, r * 0.46, INK) + circ(-r * 0.16, -r * 0.18, r * 0.14, '#fffdf0')


s = circ(5, 9, 306, '#04121a', opacity=0.5, filter=blur(8))
for k in (-1, 1):  # her ears
    s += path(
        f'M{k * 70} -284Q{k * 150} -290 {k * 226} -326Q{k * 226} -250 {k * 196} -214Z', tone(FEATHERS, -0.1),
        stroke=tone(FEATHERS, -0.5), stroke_width=4, stroke_linejoin='round'
    )
s += circ(0, 0, 304, tone(FEATHERS, -0.55)) + circ(0, 0, 300, rad((0, tone(FEATHERS, 0.1)), (0.75, FEATHERS), (1, tone(FEATHERS, -0.25))))
for ring, count in ((286, 44), (262, 40), (238, 36)):
    for i in range(count):
        a = (i + (ring == 262) * 0.5) * 360 / count
        s += g(
            path(
                f'M-15 {-ring + 2}Q0 {-ring - 20} 15 {-ring + 2}', tone(FEATHERS, 0.12), stroke=tone(FEATHERS, -0.45),
                stroke_width=2
            ),
            transform=f'rotate({a:.1f})'
        )
half = 3 * C
s += rect(-half - 8, -half - 8, 2 * half + 16, 2 * half + 16, tone(UMBER, -0.2), 26)
s += rect(-half - 3, -half - 3, 2 * half + 6, 2 * half + 6, mix(PAPER, HONEY, 0.35), 20)
for j in range(6):  # down on her belly
    for i in range(6):
        x, y = (i - 2.5) * C, (j - 2.5) * C
        s += ''.join(
            path(
                f'M{x + u - 9} {y + v - 4}Q{x + u} {y + v + 9} {x + u + 9} {y + v - 4}', stroke=mix(HONEY, WALNUT, 0.3),
                stroke_width=3, opacity=0.6
            )
            for u, v in ((-16, -14), (16, -14), (0, 12))
        )
# Her face: a disc of feathers round each eye, and the beak between them.
face = ''
for x in (-1.5 * C, 1.5 * C):
    face += circ(x, -2.5 * C + 8, 104, tone(FEATHERS, 0.12)) + circ(x, -2.5 * C + 8, 104, 'none', stroke=tone(FEATHERS, -0.35), stroke_width=5)
    face += ''.join(
        g(
            path('M-3 -54L0 -94L3 -54Z', tone(FEATHERS, 0.45)), transform=f'translate({x} {-2.5 * C + 4}) rotate({a})',
            opacity=0.75
        )
        for a in range(0, 360, 15)
    )
    face += circ(x, -2.5 * C, 50, tone(PAPER, 0.35)) + circ(x, -2.5 * C, 50, 'none', stroke=tone(HONEY, -0.2), stroke_width=3)
s += clip(face, f'M{-half} {-half}h{2 * half}v{2 * half}h{-2 * half}Z')
s += path(
    f'M-17 {-2.5 * C - 6}Q0 {-2.5 * C - 18} 17 {-2.5 * C - 6}Q10 {-2.5 * C + 22} 0 {-2.5 * C + 31}Q-10 {-2.5 * C + 22} -17 {-2.5 * C - 6}Z',
    lin(AMBER, tone(RUST, 0.1)), stroke=tone(RUST, -0.4), stroke_width=2
)
for x, y in places('mg_owl_works', 'hole_?', around='maze'):
    s += move(circ(0, 0, 30, tone(TIDE, -0.4)) + circ(0, 0, 28, TIDE) + circ(0, 0, 22, INK) + circ(0, 0, 14, tone(HARBOUR, -0.4)), x, y)
socket = circ(0, 0, 31, tone(UMBER, -0.3)) + circ(0, 0, 26, INK) + circ(0, 0, 31, 'none', stroke=LAMP, stroke_width=3.4, stroke_dasharray='8 7')
s += move(socket, *places('mg_owl_works', 'maze/socket', around='maze')[0])

walls = list(zip(places('mg_owl_works', 'wall_*', around='maze'), sorted(objects('mg_owl_works', 'wall_*'), key=lambda wall: int(wall['name'][5:]))))
for shade in (True, False):
    for (x, y), wall in walls:
        w, h = wall['components'][0]['_size']
        if shade:
            s += rect(x - w / 2 - 4, y - h / 2 - 4, w + 8, h + 8, tone(WALNUT, -0.65), 5)
        else:
            s += rect(x - w / 2 - 2, y - h / 2 - 2, w + 4, h + 4, BRASS, 3) + rect(x - w / 2 + 1, y - h / 2 + 1, w - 2, h - 2, tone(BRASS, 0.4), 2)
s += move(socket + eye(24), -1.5 * C, -2.5 * C)
save_piece('minigames/owl_works/owl', 660, 660, s)
save_piece('minigames/owl_works/eye', 56, 56, circ(0, 0, 27, '#04121a', opacity=0.3) + eye(24))

for way, k in (('left', 1), ('right', -1)):
    arc = path('M34 24A42 42 0 1 1 30 -30', stroke=LAMP, stroke_width=11, stroke_linecap='round')
    arc += path('M10 -38L44 -46L40 -10Z', LAMP, stroke=LAMP, stroke_width=4, stroke_linejoin='round')
    save_piece(f'minigames/owl_works/turn_{way}', 140, 140, button(62, HARBOUR) + g(move(arc, 0, 0, 0.78), transform=f'scale({-k} 1)' if k == 1 else None))

# In its room
save_piece('minigames/owl_works/exhibit', 180, 190, move(s + move(eye(24), 1.5 * C, -2.5 * C), 0, 4, 0.27))
save_piece('minigames/owl_works/exhibit_asleep', 180, 190, move(s, 0, 4, 0.27))
