"""Toy boxes whose painted fronts have lost their colours, and the round patches that were cut out of them."""
from corners import *
from painted import *
from places import places

R.seed('toy_boxes')

GREY = filt('<feColorMatrix values=".34 .44 .14 0 .1 .33 .43 .14 0 .1 .3 .4 .14 0 .1 0 0 0 1 0"/>', 0)
BOXES = [  # name, its picture, the colour of its wood, the toy that looks out
    ('sea', 'sea', RUST, 'duck'),
    ('lighthouse', 'lighthouse', BRASS, 'teddy-bear'),
    ('ship', 'ship', PLUM, 'kite'),
    ('flowers', 'flowers', HONEY, 'trumpet'),
    ('cat', 'cat', TIDE, 'yarn'),
    ('moon', 'moon', RUST, 'top-hat'),
    ('parrot', 'parrot', MOSS, 'violin'),
    ('horse', 'carousel-horse', HARBOUR, 'umbrella'),
]
WIDE, HIGH, HOLE = 176, 128, 42


def front(c, picture, hole):
    """The front of a box, with its picture and perhaps a hole in that."""
    s = cast(0, 84, 112, 12, 0.7) + rect(-106, -80, 212, 160, lin(tone(c, 0.2), c, tone(c, -0.3), a=50), 6)
    s += fibres(-104, -78, 208, 14, c) + fibres(-104, 65, 208, 14, c)
    s += clip(picture, f'M{-WIDE / 2} {-HIGH / 2}h{WIDE}v{HIGH}h{-WIDE}Z')
    s += rect(-WIDE / 2, -HIGH / 2, WIDE, HIGH, 'none', 2, stroke=tone(c, -0.6), stroke_width=3)
    s += rect(-110, -88, 220, 12, lin(tone(c, 0.45), c, tone(c, -0.4)), 4)
    corner = path('M0 0H26Q24 20 0 26Z', metal(), stroke=tone(BRASS, -0.6), stroke_width=1)
    for x, y in ((-1, 1), (1, 1)):
        s += g(corner, transform=f'translate({x * 106} {y * 80}) scale({-x} {-y})') + put(screw(3), x * 98, y * 72)
    return s + (move(hollow(HOLE), *hole) if hole else '')


holes = [(x - u, y - v) for (x, y), (u, v) in zip(places('mg_toy_boxes', 'box_?/hole'), places('mg_toy_boxes', 'box_?'))]
for (name, what, c, toy), (x, y) in zip(BOXES, holes):
    picture = painted(what, WIDE, HIGH)
    save_piece(f'minigames/toy_boxes/{name}', 240, 190, front(c, picture, None))
    save_piece(f'minigames/toy_boxes/{name}_grey', 240, 190, g(front(c, picture, (x, y)), filter=GREY))
    looks_out = drawing(toy, 96, -8)
    save_piece(f'minigames/toy_boxes/{name}_toy', 120, 120, looks_out)
    save_piece(f'minigames/toy_boxes/{name}_toy_grey', 120, 120, g(looks_out, filter=GREY))
    cut = clip(move(picture, -x, -y), f'M{-HOLE} 0a{HOLE} {HOLE} 0 1 0 {2 * HOLE} 0a{HOLE} {HOLE} 0 1 0 {-2 * HOLE} 0Z')
    edge_ = circ(0, 0, HOLE, 'none', stroke=lin(LAMP, HONEY, UMBER, a=50), stroke_width=3)
    save_piece(f'minigames/toy_boxes/{name}_patch', 104, 104, shade_round(HOLE, 0.5) + cut + edge_)

# ---------- whose hat it is, as is seen in the end; his ears have made way for it
ear = path('M-6 -8Q-10 -34 12 -34Q42 -30 44 8Q44 34 33 36Q20 34 18 12Q14 -6 4 -2Z', lin('#fffaf0', PAPER, tone(PAPER, -0.25), a=30), stroke=tone(PAPER, -0.45), stroke_width=1.5)
ear += path('M20 -18Q35 -8 35 10Q35 24 32 26Q26 22 25 8Q24 -8 20 -18Z', '#e8a79c')
rabbit = move(ear, 16, -18) + g(move(ear, 16, -18), transform='scale(-1 1)')
rabbit += circ(0, 4, 35, rad((0, '#ffffff'), (0.6, '#fbf4e6'), (1, tone(PAPER, -0.2)), c=(0.4, 0.32), r=0.8), 33, stroke=tone(PAPER, -0.45), stroke_width=1.5)
rabbit += ''.join(circ(x, -2, 5, INK) + circ(x - 1.6, -4, 1.7, '#ffffff') + circ(x * 1.5, 12, 6, '#e8a79c', 4, opacity=0.7) for x in (-14, 14))
rabbit += path('M-6 7H6L0 13Z', '#c9625a') + path('M0 13V17M-9 17Q-4 22 0 17Q4 22 9 17', 'none', stroke=UMBER, stroke_width=2, stroke_linecap='round')
rabbit += rect(-5, 20, 4.6, 8, '#ffffff', 1.5, stroke=tone(PAPER, -0.4), stroke_width=0.8) + rect(0.4, 20, 4.6, 8, '#ffffff', 1.5, stroke=tone(PAPER, -0.4), stroke_width=0.8)
save_piece('minigames/toy_boxes/rabbit', 130, 140, rabbit)
