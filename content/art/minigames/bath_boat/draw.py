"""A gutter along the wall, full of drops that stream to the left. One harbour, and too many drains."""
from bath import *

R.seed('bath_boat')
CELL = 88
DROPS = {
    1: ('drop', mix(TIDE, FOAM, 0.2), 'wave'), 2: ('leaf', mix(LEAF, MOSS, 0.3), 'leaf'),
    3: ('round', mix(RUST, AMBER, 0.2), 'shell'), 4: ('cushion', mix(BRASS, LAMP, 0.35), 'star')
}
for kind, (shape, c, what) in DROPS.items():
    save_piece(f'minigames/bath_boat/drop_{kind}', 94, 98, glass(shape, c, what, 76))
    save_piece(f'minigames/bath_boat/splash_{kind}', 110, 110, splash(c, 44))


def paper_boat(k=1.0):
    """Folded from a laundry list."""
    s = cast(0, 28, 40, 8, 0.5) + poly([(0, -36), (24, 10), (-24, 10)], lin('#fffdf0', tone(PAPER, -0.1), a=20))
    s += poly([(0, -36), (24, 10), (4, 10)], tone(PAPER, -0.25))
    s += poly([(-44, -6), (0, 10), (44, -6), (26, 28), (-26, 28)], lin('#fffdf4', PAPER, tone(PAPER, -0.25), a=40))
    s += line([(-26, 28), (0, 10), (26, 28)], tone(PAPER, -0.45), 1.6, False)
    s += threads(
        [[(-24, 14 + i * 5), (-8 + i * 2, 16 + i * 5)] for i in range(2)] + [[(12, 18), (26, 14)]], BLUE, 1.6,
        opacity=0.7
    )
    s += line([(0, -36), (0, -46)], UMBER, 2) + poly([(0, -47), (15, -42), (0, -37)], RUST)
    return move(s, 0, 4, k)


save_piece('minigames/bath_boat/boat', 100, 100, paper_boat())

# ---------- the gutter; on its left edge are the drains and the harbour
W_, H_ = 6 * CELL, 6 * CELL
LEFT = -W_ / 2 - 62


def gutter_with(harbour):
    board = basin(W_, H_, mix(PAPER, MIST, 0.4), lin(tone(TIDE, -0.1), HARBOUR, NIGHT, a=200), 33)
    cells = [((i - 2.5) * CELL, (j - 2.5) * CELL) for i in range(6) for j in range(6)]
    board += ''.join(
        path(
            f'M{x - 30} {y}Q{x - 15} {y - 7} {x} {y}T{x + 30} {y}', stroke=FOAM, stroke_width=2.4, opacity=0.16,
            stroke_linecap='round'
        )
        for x, y in cells
    )
    # Whatever reaches the left edge goes out there.
    board += rect(LEFT - 50, -W_ / 2 - 12, 100, W_ + 24, lin(tone(COPPER, 0.3), COPPER, tone(COPPER, -0.4), a=0), 16)
    board += ''.join(move(screw(6), LEFT + x, y) for x in (-38, 38) for y in (-W_ / 2, W_ / 2))
    for j in range(6):
        y = (j - 2.5) * CELL
        board += path(f'M{LEFT + 40} {y - 30}H{-W_ / 2 + 4}V{y + 30}H{LEFT + 40}Z', lin(NIGHT, HARBOUR, a=0))
        if j == harbour:
            board += rect(LEFT - 40, y - 40, 82, 80, lin(tone(AMBER, 0.3), BRASS, a=60), 14)
            board += rect(LEFT - 33, y - 33, 75, 66, rad((0, LAMP), (0.6, mix(AMBER, TIDE, 0.25)), (1, TIDE)), 10)
            board += move(halo(90, AMBER, 0.6), LEFT, y) + move(sign('anchor', tone(BRASS, -0.7), 50), LEFT, y)
        else:
            board += circ(LEFT, y, 37, metal(SLATE)) + circ(LEFT, y, 31, INK)
            board += ''.join(
                circ(
                    LEFT + r * math.cos(a), y + r * math.sin(a), 4.2, tone(NIGHT, -0.75), stroke=tone(SLATE, 0.3),
                    stroke_width=1.3
                )
                for r, n in ((21, 8), (9, 4))
                for a in (i * math.tau / n for i in range(n))
            )
    return board


save_piece('minigames/bath_boat/board', 800, 640, gutter_with(3))
save_piece('minigames/bath_boat/board_2', 800, 640, gutter_with(0))

# Who lives in the drains.
for name in ('blowfish', 'crab', 'frog', 'turtle', 'duck'):
    save_piece(f'minigames/bath_boat/{name}', 90, 90, circ(0, 26, 32, tone(TIDE, 0.2), 9, opacity=0.8) + move(drawing(name, 70), 0, -6))

# What is said of a boat that goes down a drain: on a list like the one it was folded from, rather wet.
slip = [(-264, -82), (-90, -88), (120, -80), (266, -86), (262, 10), (268, 84), (60, 80), (-130, 88), (-262, 80), (-268, -10)]
lost = g(poly(slip, '#04121a'), opacity=0.5, transform='translate(5 10)', filter=blur(8)) + poly(slip, lin('#fffdf4', PAPER, tone(PAPER, -0.12), a=30))
lost += ''.join(circ(x, y, r, tone(TIDE, 0.4), opacity=0.22) for x, y, r in ((-232, 58, 20), (-200, 70, 9), (236, -58, 17), (210, -70, 8), (244, 60, 11)))
save_piece('minigames/bath_boat/lost', 560, 190, lost + line([(0, -84), (4, 82)], tone(PAPER, -0.2), 1.6, False, opacity=0.6))

# In its room it sails along a gutter.
gutter = rect(-98, 10, 196, 34, lin(tone(COPPER, 0.3), COPPER, tone(COPPER, -0.45)), 12)
gutter += rect(-92, 13, 184, 10, lin(TIDE, HARBOUR), 5) + ''.join(rect(x, 40, 10, 16, tube(COPPER)) for x in (-70, 60))
save_piece('minigames/bath_boat/exhibit', 210, 130, cast(0, 58, 80, 6, 0.4) + gutter)
save_piece('minigames/bath_boat/exhibit_boat', 80, 80, paper_boat(0.75))
