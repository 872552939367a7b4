"""A ghost bent out of one wire. Letters are pushed on along its hem, like beads."""
import re

from corners import *
from places import find, place_of, places

R.seed('ghost_beads')
hem = places('mg_ghost_beads', 'stage_1/wire/place_?', around='board')
bends = places('mg_ghost_beads', 'stage_1/wire/bend_?', around='board')
(mx, my), = places('mg_ghost_beads', 'stage_1/mouth', around='board')
way = [(mx + 20, my)] + [p for pair in zip(bends, hem) for p in pair]
METAL = mix(FOAM, TIDE, 0.3)


def bent(points, w=9, soft=True):
    d = points if isinstance(points, str) else (smooth(points, False) if soft else 'M' + pts(points))
    a = dict(stroke_linecap='round', stroke_linejoin='round')
    return (
        path(d, stroke='#04121a', stroke_width=w + 4, opacity=0.45, transform='translate(5 8)', **a)
        + path(d, stroke=tone(METAL, -0.55), stroke_width=w, **a) + path(d, stroke=METAL, stroke_width=w * 0.55, **a)
        + path(d, stroke='#fdfdf2', stroke_width=w * 0.18, transform='translate(-1 -1.4)', **a)
    )


# ---------- the back of a toy theatre: a cloth with a moonlit window, over a rail for the keys
CLOTH = mix(MOSS, NIGHT, 0.62)
ground = gilded(900, 500, tone(CLOTH, -0.1), mix(BRASS, SLATE, 0.35))
ground += circ(0, -70, 400, rad((0, mix(LEAF, FOAM, 0.4), 0.3), (0.6, LEAF, 0.1), (1, LEAF, 0)), 250)
for x in range(-420, 430, 60):
    for y in range(-220, 130, 60):
        ground += move(path('M0 -7L2 -2L7 0L2 2L0 7L-2 2L-7 0L-2 -2Z', FOAM, opacity=0.1), x + (30 if y % 120 else 0), y)
rail = rect(-410, 180, 820, 106, '#04121a', 22, opacity=0.4, filter=blur(6))
rail += rect(-412, 176, 824, 104, lin(tone(WALNUT, 0.2), WALNUT, tone(WALNUT, -0.5)), 20)
rail += rect(-400, 186, 800, 84, tone(UMBER, -0.2), 14)


def hollows(there):
    """Where the beads come to lie."""
    return ''.join(circ(x, y, 47, 'none', stroke=LAMP, stroke_width=2.6, stroke_dasharray='5 10', stroke_linecap='round', opacity=0.55) for x, y in there)


x0, y0 = hem[-1]
body = [(x0, y0), (x0 + 66, y0 - 26), (236, 10), (214, -84), (146, -178), (0, -226), (-146, -178), (-214, -84), (-232, 10), (-222, 62)]
shade_ = smooth([*way[1:], *body[1:]], True)
board = ground + path(shade_, '#f2f4e2', opacity=0.1)
board += bent([*way, *body[1:]], 10)
board += bent([(-88, -128), (-64, -146), (-44, -126), (-62, -108), (-88, -128)], 7)
board += bent([(44, -128), (66, -146), (88, -126), (68, -108), (44, -128)], 7)
board += bent([(-26, -58), (0, -76), (26, -58), (20, -30), (0, -20), (-20, -30), (-26, -58)], 7)
board += bent([(-222, -60), (-286, -100), (-300, -146), (-270, -158), (-246, -120)], 8)
board += bent([(230, -60), (286, -110), (306, -152), (276, -166), (250, -124)], 8)
board += hollows(hem) + rail
save_piece('minigames/ghost_beads/board', 1000, 590, board)

# ---------- the second one: the wire is rolled up, and ends in a pair of boots
turns = find('mg_ghost_beads', 'stage_2/wire/*_?*')
ax, ay = place_of('mg_ghost_beads', 'stage_2/board')
inward = [(x - ax, -y - ay) for n in range(1, 6) for kind in ('bend', 'place') for at, (x, y) in turns.items() if re.search(rf'/{kind}_{n}(_|$)', at)]
boot = 'M-34 -86Q-8 -94 18 -86L16 -14Q54 -8 62 16Q64 34 44 36H-36Q-42 4 -34 -86Z'
pair = move(bent(boot, 8) + bent('M-36 22H62', 5) + bent('M-33 -66Q-8 -74 18 -66', 5), 316, -24, 0.94) + move(bent(boot, 8) + bent('M-36 22H62', 5) + bent('M-33 -66Q-8 -74 18 -66', 5), 352, 74, 0.94)
spiral = ground + circ(0, -30, 228, '#f2f4e2', 168, opacity=0.08) + pair + bent([(mx + 20, my), *inward], 9)
save_piece('minigames/ghost_beads/board_2', 1000, 590, spiral + hollows(places('mg_ghost_beads', 'stage_2/wire/place_?', around='board')) + rail)

# its eyes light up when it has heard its name; a full wire can be shaken
save_piece('minigames/ghost_beads/looks', 260, 100, ''.join(circ(x, 0, 46, rad((0, LAMP, 0.9), (0.4, AMBER, 0.4), (1, AMBER, 0))) + circ(x, 2, 8, INK) for x in (-66, 66)))
marks = ''.join(path(f'M{k * x} -{h}Q{k * (x + 14)} 0 {k * x} {h}', stroke=LAMP, stroke_width=6, stroke_linecap='round', opacity=0.8) for k in (-1, 1) for x, h in ((268, 26), (292, 40)))
save_piece('minigames/ghost_beads/shake', 780, 400, marks)

# the funnel through which they come
funnel = path('M-48 -54H30Q44 -52 40 -38L22 -16V16L40 38Q44 52 30 54H-48Q-58 0 -48 -54Z', metal(tone(BRASS, -0.1)), stroke=tone(BRASS, -0.6), stroke_width=2)
funnel += circ(-46, 0, 11, lin(tone(BRASS, -0.7), tone(BRASS, -0.2), a=0), 50) + path('M22 -18H44V18H22Z', metal())
funnel += ''.join(move(screw(4), x, y) for x, y in ((-14, -42), (-14, 42)))
save_piece('minigames/ghost_beads/mouth', 120, 130, funnel)

bead = shade_round(41, 0.6) + circ(0, 0, 41, ball('#f7efd6'))
bead += circ(0, 0, 33, 'none', stroke=tone(HONEY, 0.1), stroke_width=2, opacity=0.6) + rect(-46, -5, 9, 10, metal(), 3)
bead += rect(37, -5, 9, 10, metal(), 3)
save_piece('minigames/ghost_beads/bead', 96, 96, bead)
key_ = shade_round(38, 0.6) + circ(0, 0, 40, metal(tone(BRASS, -0.1)))
key_ += circ(0, 0, 34, rad((0, tone(HARBOUR, 0.25)), (0.7, HARBOUR), (1, tone(HARBOUR, -0.5)), c=(0.4, 0.34), r=0.75))
key_ += move(gloss(34, 0.25), 0, 0)
save_piece('minigames/ghost_beads/key', 88, 88, key_)


# ---------- who it was
def ghost():
    """A bed sheet, with somebody's boots."""
    s = cast(0, 206, 130, 20, 0.6)
    for x in (-52, 46):
        s += path(
            f'M{x - 24} 150H{x + 22}V184Q{x + 50} 186 {x + 50} 206H{x - 24}Z',
            lin(tone(WALNUT, 0.3), tone(WALNUT, -0.4))
        )
        s += rect(x - 26, 200, 78, 9, UMBER, 3)
    d = 'M-150 170Q-180 40 -130 -90Q-100 -200 0 -204Q100 -200 130 -90Q180 40 150 170Q120 140 96 172Q66 142 34 174Q4 144 -30 174Q-62 142 -92 172Q-120 142 -150 170Z'
    s += path(d, lin('#fffdf0', tone(FOAM, 0.1), tone(MIST, -0.1), a=40))
    s += path(
        'M-96 130Q-112 30 -86 -60M-36 140Q-44 60 -30 10M42 140Q52 70 38 20M100 130Q116 40 92 -40',
        stroke=tone(MIST, -0.15), stroke_width=5, stroke_linecap='round', opacity=0.5
    )
    s += path(
        'M-140 10Q-206 -30 -214 -96Q-206 -122 -182 -112Q-164 -70 -126 -60ZM140 10Q206 -30 214 -96Q206 -122 182 -112Q164 -70 126 -60Z',
        lin('#fffdf0', tone(MIST, 0.1))
    )
    s += circ(-40, -96, 19, INK, 24) + circ(40, -96, 19, INK, 24) + circ(-35, -103, 6, FOAM) + circ(45, -103, 6, FOAM) + circ(0, -44, 18, INK, 22)
    return s + rect(-118, 84, 52, 46, tone(RUST, 0.1), 3, stroke=PAPER, stroke_width=2, stroke_dasharray='5 4') + move(sign('heart', PAPER, 24), -92, 107)


save_piece('minigames/ghost_beads/ghost', 520, 500, circ(0, 0, 258, rad((0, INK, 0.8), (0.7, INK, 0.55), (1, INK, 0)), 245) + ghost())
save_piece('minigames/ghost_beads/exhibit', 130, 130, move(ghost(), 0, 0, 0.3))
