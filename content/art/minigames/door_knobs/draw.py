"""A door with six knobs. Rods run from each to those that it turns along, with a tip where they arrive. Behind it is a
smaller one, with a single knob."""
import json

from corners import *
from places import places

R.seed('door_knobs')

SIGNS_ON = {'light': TIDE, 'flame': RUST, 'boat': HARBOUR, 'bell': MOSS, 'crown': PLUM, 'anchor': SLATE}
SCENE = json.loads((ART.parent / 'scenes' / 'mg_door_knobs.json').read_text())
KNOBS = SCENE[-1]['children'][0]['components'][-1]['_objectsInfo']
AT = dict(zip((knob[0] for knob in KNOBS), places('mg_door_knobs', 'knob_?', around='board')))


def rod(a, b):
    """From knob to knob, and its tip before the second one."""
    far = math.dist(a, b)
    u, v = (b[0] - a[0]) / far, (b[1] - a[1]) / far
    on = lambda t: (a[0] + u * t, a[1] + v * t)
    body = line([on(74), on(far - 100)], tone(BRASS, -0.6), 17, False) + line([on(74), on(far - 100)], metal(), 13, False)
    body += line([on(76), on(far - 100)], LAMP, 3, False, opacity=0.5)
    tip = path('M-26 -21L8 0L-26 21Z', metal(), stroke=tone(BRASS, -0.65), stroke_width=2, stroke_linejoin='round')
    shadow = g(line([on(74), on(far - 90)], '#04121a', 17, False), opacity=0.5, transform='translate(4 7)', filter=blur(3))
    return shadow + body + move(tip, *on(far - 84), 1, math.degrees(math.atan2(v, u)))


board = wooden(720, 452, 'dark', PLUM)
for x, y in AT.values():
    board += panelled(x - 113, y - 104, 226, 208, tone(HARBOUR, -0.1), 9)
for knob in KNOBS:
    for other in knob[3] if len(knob) > 3 else []:
        board += rod(AT[knob[0]], AT[other])
for x, y in AT.values():  # what lies under the knobs doesn't turn
    board += move(shade_round(72, 0.7) + circ(0, 0, 73, metal()) + circ(0, 0, 69, tone(BRASS, -0.62)), x, y)
save_piece('minigames/door_knobs/board', 860, 600, board)

for what, c in SIGNS_ON.items():
    knob = circ(0, 0, 65, even(BRASS)) + threads_round(68, 40, tone(BRASS, -0.5))
    knob += circ(0, 0, 51, tone(c, -0.55)) + circ(0, 0, 48, rad((0, tone(c, 0.16)), (0.75, c), (1, tone(c, -0.25))))
    knob += sign(what, LAMP, 62) + path('M-7 -52L0 -63L7 -52Z', INK)
    save_piece(f'minigames/door_knobs/{what}', 140, 140, knob)

W, H = 716, 448
behind = rect(-W / 2, -H / 2, W, H, lin(tone(UMBER, -0.2), tone(PLUM, -0.45), INK)) + boards(-W / 2, -H / 2, W, H - 70, 13, tone(PLUM, -0.3))
behind += rect(-W / 2, H / 2 - 70, W, 70, lin(tone(WALNUT, -0.5), tone(WALNUT, -0.1)))
little, = places('mg_door_knobs', 'little_door', around='open')
little_leaf = panelled(-62, -95, 124, 190, tone(RUST, 0.05), 8)
little_leaf += move(shade_round(50, 0.7) + circ(0, 0, 48, even(BRASS)) + threads_round(50, 34, tone(BRASS, -0.5)) + circ(0, 0, 37, PAPER) + sign('heart', RUST, 48), 0, 1)
behind += move(halo(260, AMBER, 0.6) + rect(-70, -103, 140, 200, tone(UMBER, -0.4), 6) + little_leaf + rect(-60, 93, 120, 5, LAMP, 2), *little)
save_piece('minigames/door_knobs/leaf', 130, 196, little_leaf)

# Behind it sits somebody with a newspaper.
closet = boards(-62, -95, 124, 190, 5, tone(HONEY, -0.1)) + glow(0, -40, 120, LAMP, 0.7)
closet += rect(-62, 34, 124, 61, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.35))) + rect(-62, 28, 124, 10, lin(tone(HONEY, 0.5), HONEY))
save_piece('minigames/door_knobs/closet', 124, 190, closet)
sitting = path('M-30 40Q-36 -4 0 -6Q36 -4 30 40Z', lin(tone(SLATE, 0.4), SLATE, a=30)) + move(drawing('mouse-face', 78), 0, -24)
sitting += ''.join(path(f'M{x} 34V56', stroke=tone(SLATE, 0.2), stroke_width=8, stroke_linecap='round') + circ(x + 3, 59, 10, '#d9a08f', 5) for x in (-13, 13))
save_piece('minigames/door_knobs/mouse', 120, 140, sitting)
news = poly([(-46, -26), (0, -22), (46, -26), (46, 28), (0, 32), (-46, 28)], lin(tone(PAPER, 0.2), PAPER, tone(PAPER, -0.2), tone(PAPER, 0.1), a=0), stroke=tone(HONEY, -0.3), stroke_width=1.4)
news += ''.join(line([(x, y), (x + 32, y)], UMBER, 2, False, opacity=0.5) for x in (-39, 7) for y in (-4, 3, 10, 17)) + rect(-39, -18, 32, 8, UMBER, opacity=0.7) + rect(7, -18, 32, 15, SLATE)
news += ''.join(circ(x, 6, 7, '#d9a08f', 6) for x in (-46, 46))
save_piece('minigames/door_knobs/newspaper', 110, 80, news)

leaf_ = poly([(-W / 2, -H / 2), (-W / 2 + 118, -H / 2 - 12), (-W / 2 + 118, H / 2 + 12), (-W / 2, H / 2)], lin(tone(HARBOUR, -0.4), tone(HARBOUR, 0.05), a=0))
for y in (-112, 104):
    leaf_ += poly(
        [(-W / 2 + 18, y - 86), (-W / 2 + 100, y - 92), (-W / 2 + 100, y + 92), (-W / 2 + 18, y + 86)],
        tone(HARBOUR, -0.45), stroke=tone(HARBOUR, 0.1), stroke_width=3
    )
    leaf_ += circ(-W / 2 + 62, y, 22, metal(), 62) + circ(-W / 2 + 66, y, 15, tone(BRASS, -0.4), 46)
leaf_ += rect(-W / 2 + 116, -H / 2 - 12, 9, H + 24, tone(HARBOUR, 0.25), 3)
save_piece('minigames/door_knobs/open', 760, 490, behind + rect(-W / 2 + 120, -H / 2, 60, H, lin((0, INK, 0.6), (1, INK, 0), a=0)) + leaf_)
