"""Six slides of a magic lantern: six weathers, six seas, and one horizon."""
from corners import *

R.seed('one_horizon')
EDGES = (62, -46, 30, -8, 54, 10, -66)  # how high the sea stands where two slides meet, downwards
WIDE, HIGH = 140, 262
SKIES = (
    (mix(AMBER, PAPER, 0.4), mix(RUST, PAPER, 0.35), TIDE), (mix(TIDE, FOAM, 0.6), FOAM, mix(TIDE, MOSS, 0.3)), (SLATE, mix(SLATE, MIST, 0.5), mix(HARBOUR, SLATE, 0.5)),
    (mix(PLUM, RUST, 0.4), AMBER, mix(PLUM, HARBOUR, 0.5)), (NIGHT, mix(NIGHT, HARBOUR, 0.7), mix(NIGHT, TIDE, 0.25)), (MIST, PAPER, mix(MIST, TIDE, 0.5)),
)  # fmt: skip


def sea(i, x):
    """From -70 to 70."""
    t = (x + WIDE / 2) / WIDE
    return EDGES[i] + (EDGES[i + 1] - EDGES[i]) * (1 - math.cos(t * math.pi)) / 2


def slide(i):
    top, low, water = SKIES[i]
    way = [(x, sea(i, x)) for x in range(-70, 71, 10)]
    s = rect(-70, -131, 140, 262, lin(top, low))
    if i == 0:
        s += circ(26, -36, 26, rad((0, '#fffdf0'), (0.6, LAMP), (1, AMBER)))
    if i == 2:
        s += ''.join(
            blob(
                [(x - 34, y), (x - 16, y - 16), (x + 8, y - 18), (x + 32, y - 4), (x + 20, y + 8), (x - 20, y + 8)],
                tone(SLATE, -0.3 + k * 0.12)
            )
            for k, (x, y) in enumerate(((-20, -92), (26, -78)))
        )
        s += path('M8 -70L-6 -44H6L-6 -18', stroke=LAMP, stroke_width=4, stroke_linejoin='round')
        s += threads([[(x, -62), (x - 10, -30)] for x in (-56, -40, -24, 28, 44, 58)], FOAM, 1.6, opacity=0.5)
    if i == 4:
        s += ''.join(circ(R.uniform(-64, 64), R.uniform(-126, -20), R.uniform(0.8, 2), FOAM) for _ in range(34)) + move(drawing('full-moon', 44), -30, -84)
    if i == 5:
        s += ''.join(rect(-70, y, 140, 12, '#ffffff', opacity=0.25, filter=blur(4)) for y in (-100, -66, -30))
    guests = {
        0: ('swan', -34, 40), 1: ('spouting-whale', 2, 60), 2: ('motor-boat', 0, 48), 3: ('palm-tree', 12, 66),
        4: ('octopus', 22, 50), 5: ('penguin', 8, 46)
    }
    name, x, size = guests[i]
    s += move(drawing(name, size), x, sea(i, x) - size * 0.34)
    s += path('M' + pts(way) + 'L70 131L-70 131Z', lin(tone(water, 0.12), tone(water, -0.4))) + line(way, '#fffdf0', 5)
    s += line([(x, y + 9) for x, y in way], FOAM, 1.8, opacity=0.5)
    s += ''.join(path(f'M{x} {sea(i, x) + d}q8 -7 16 0', stroke=FOAM, stroke_width=1.8, opacity=0.4) for x, d in ((-50, 34), (14, 44), (-20, 62), (34, 26)))
    frame = path('M-74 -137H74V137H-74ZM-70 -131V131H70V-131Z', metal(), fill_rule='evenodd', stroke=tone(BRASS, -0.6), stroke_width=1)
    return (
        shade_flat(148, 274, 4, 0.5, 5) + clip(s, 'M-70 -131H70V131H-70Z')
        + path('M-66 -127H-20L-66 -30Z', '#ffffff', opacity=0.12) + frame
        + ''.join(rect(x - 12, -147, 24, 12, metal(), 3) for x in (-44, 44))
    )


for i in range(6):
    save_piece(f'interactives/one_horizon/slide_{i + 1}', 160, 306, slide(i))
save_piece('interactives/one_horizon/chosen', 180, 310, chosen(150, 276, 6))

board = rect(-480, -290, 960, 580, lin(tone(WALNUT, -0.1), tone(WALNUT, -0.5))) + fibres(-480, -290, 960, 580, WALNUT)
board += rect(-456, -156, 912, 312, '#04121a', 10, opacity=0.5) + rect(-450, -150, 900, 300, rad((0, '#fff6d8'), (0.6, LAMP), (1, tone(AMBER, -0.25))), 6)
for y in (-182, 156):
    board += rect(-470, y, 940, 26, lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.5)), 5) + ''.join(move(screw(5), x, y + 13) for x in (-452, -226, 0, 226, 452))
board += ''.join(
    move(sign(what, tone(BRASS, 0.1), 46, 3), x, y)
    for what, x, y in (
        ('moon', -380, -236), ('wave', 0, -236), ('sun', 380, -236), ('anchor', -380, 238), ('light', 0, 238),
        ('star', 380, 238)
    )
)
save_piece('interactives/one_horizon/board', 960, 580, board)

ship = path('M-26 4H26Q20 20 10 20H-14Q-24 18 -26 4Z', metal(RUST), stroke=tone(RUST, -0.6), stroke_width=1.5)
ship += line([(0, 4), (0, -30)], tone(BRASS, -0.2), 3, False)
ship += path('M3 -30Q24 -14 20 0H3Z', PAPER, stroke=tone(PAPER, -0.5), stroke_width=1)
ship += path('M-3 -24Q-18 -10 -17 0H-3Z', PAPER, stroke=tone(PAPER, -0.5), stroke_width=1)
save_piece('interactives/one_horizon/ship', 70, 70, move(ship, 0, 2))

# ---------- the lantern in its room, and what it throws on the wall
lantern_ = cast(0, 56, 96, 12, 0.6)
lantern_ += rect(-62, -30, 104, 78, lin(tone(RUST, 0.2), RUST, tone(RUST, -0.4)), 8, filter=rim(2, 6))
lantern_ += path('M-34 -30V-52H14V-30M-24 -52V-66H4V-52', tone(RUST, -0.25), stroke=tone(RUST, -0.5), stroke_width=2)
lantern_ += rect(40, -14, 30, 42, metal(), 3) + circ(72, 7, 9, lin(FOAM, TIDE), 22) + rect(-52, 46, 16, 12, metal(), 2)
lantern_ += rect(16, 46, 16, 12, metal(), 2) + rect(-48, -16, 74, 44, tone(RUST, -0.35), 4)
lantern_ += move(sign('wave', LAMP, 34, 3), -11, 6)
save_piece('interactives/one_horizon/lantern', 180, 150, lantern_)
thrown = ''.join(g(clip(slide(i), 'M-70 -70H70V90H-70Z'), transform=f'translate({-175 + i * 70} 0) scale(.5)') for i in range(6))
save_piece('interactives/one_horizon/thrown', 440, 100, rect(-214, -38, 428, 84, LAMP, 6, opacity=0.5, filter=blur(5)) + thrown)
