"""Six windows on the deep, and a serpent in pieces: `part_12` comes in at height 1 and leaves at height 2."""
import json
import re

from corners import *
from places import places

R.seed('peep_show')

W, H = 140, 230
HEIGHTS = (-75, -25, 25, 75)  # where it passes from window to window
THICK = 19

SCENE = (ART.parent / 'scenes' / 'mg_peep_show.json').read_text()
AT = places('mg_peep_show', 'window_?', around='board')


# ---------- the board, with the deep behind all windows
board = plate(934, 412, 'dark', tone(BRASS, -0.12))
deep = rect(-470, -H / 2, 940, H, lin(mix(TIDE, MIST, 0.3), TIDE, HARBOUR, NIGHT))
deep += ''.join(poly([(x, -H / 2), (x + 34, -H / 2), (x - 40, H / 2), (x - 110, H / 2)], LAMP, opacity=0.07) for x in range(-440, 480, 120))
for x in range(-460, 470, 23):
    high = R.uniform(14, 62)
    weed = [(x + 5 * math.sin(i * 1.3 + x), H / 2 - i * high / 5) for i in range(6)]
    deep += line(weed, mix(MOSS, NIGHT, R.uniform(0.3, 0.6)), R.uniform(3, 7))
deep += path(f'M-470 {H / 2}V{H / 2 - 12}Q-300 {H / 2 - 34} -120 {H / 2 - 14}T240 {H / 2 - 16}T470 {H / 2 - 12}V{H / 2}Z', mix(SLATE, NIGHT, 0.5))
deep += ''.join(circ(R.uniform(-460, 460), R.uniform(-100, 90), R.uniform(1.5, 4), 'none', stroke=FOAM, stroke_width=1, opacity=0.5) for _ in range(60))
for x, y in AT:
    board += move(rect(-W / 2 - 5, -H / 2 - 9, W + 10, H + 18, metal(), 9) + rect(-W / 2 - 1, -H / 2 - 3, W + 2, H + 6, tone(BRASS, -0.65), 5), x, y)
    board += clip(move(deep, 0, y), f'M{x - W / 2} {y - H / 2}h{W}v{H}h{-W}Z')
save_piece('minigames/peep_show/board', 1040, 540, board)


# ---------- the serpent
def way(a, b, x0=-W / 2 - 1, x1=W / 2 + 1):
    """Its back bone, level where it passes to the next window."""
    return [(x0 + (x1 - x0) * t, a + (b - a) * t * t * (3 - 2 * t)) for t in [i / 24 for i in range(25)]]


def body(bone, thick=lambda t: THICK):
    """Round, with a light belly, rings and a comb on its back."""
    up, low, comb = [], [], []
    for i, (x, y) in enumerate(bone):
        (a, b), (c, d) = bone[max(0, i - 1)], bone[min(len(bone) - 1, i + 1)]
        far, r = math.dist((a, b), (c, d)), thick(i / (len(bone) - 1))
        n = ((d - b) / far, -(c - a) / far)
        up.append((x + n[0] * r, y + n[1] * r))
        low.append((x - n[0] * r, y - n[1] * r))
        comb.append((x + n[0] * (r + 9 * (i % 2) * r / THICK), y + n[1] * (r + 9 * (i % 2) * r / THICK)))
    k = mix(LEAF, AMBER, 0.25)
    half = [((x + 2 * u) / 3, (y + 2 * v) / 3) for (x, y), (u, v) in zip(bone, low)]
    s = poly(comb + low[::-1], RUST) + poly(up + low[::-1], k)
    s += poly(half + low[::-1], tone(PAPER, -0.05)) + poly([((x + u) / 2, (y + v) / 2) for (x, y), (u, v) in zip(bone, up)] + up[::-1], tone(k, -0.28))
    for i in range(2, len(bone) - 1, 4):
        s += line([up[i], half[i]], tone(k, -0.5), 3, False, opacity=0.7)
    return s + line(up, tone(k, -0.65), 2, False) + line(low, tone(k, -0.65), 2, False)


def part(left, right):
    if left == 'x':
        y = HEIGHTS[int(right)]
        bone = way(y + (26 if y < 0 else -26), y, -46)
        x, y = bone[0]
        fin = path('M6 0Q-14 -24 -24 -20Q-14 0 -24 20Q-14 24 6 0Z', RUST, stroke=tone(RUST, -0.5), stroke_width=2)
        return move(fin, x, y) + body(bone, lambda t: 4 + (THICK - 4) * min(1, t * 1.25) ** 0.7)
    if right == 'x':
        y = HEIGHTS[int(left)]
        k = mix(LEAF, AMBER, 0.25)
        s = body(way(y, y, x1=16))
        s += path(
            f'M12 {y - 18}Q24 {y - 36} 44 {y - 22}Q64 {y - 12} 62 {y + 4}Q58 {y + 18} 36 {y + 22}Q22 {y + 24} 12 {y + 18}',
            k, stroke=tone(k, -0.65), stroke_width=2
        )
        s += path(f'M61 {y + 5}Q46 {y + 10} 34 {y + 6}', stroke=tone(k, -0.65), stroke_width=2.4, stroke_linecap='round')
        s += path(f'M8 {y - 20}L2 {y - 42}L20 {y - 27}L24 {y - 46}L34 {y - 26}Z', RUST) + circ(34, y - 13, 7, PAPER) + circ(36, y - 13, 3.6, INK)
        return s + circ(55, y - 5, 1.6, INK)
    return body(way(HEIGHTS[int(left)], HEIGHTS[int(right)]))


for left, right in sorted(set(re.findall(r'peep_show/part_(.)(.)', SCENE))):
    save_piece(f'minigames/peep_show/part_{left}{right}', W, H, part(left, right))


# ---------- once it is whole it swims on, and comes by again with whoever had been believed by nobody
def diver(waves):
    suit, edge = mix(HONEY, PAPER, 0.25), dict(stroke=tone(HONEY, -0.6), stroke_width=2)
    s = path('M-9 6Q-20 22 -14 36L-4 34Q-6 22 4 10Z', tone(suit, -0.2), **edge) + path('M-18 -26Q0 -34 18 -26L14 10Q0 16 -14 10Z', lin(tone(suit, 0.25), suit, tone(suit, -0.3), a=20), **edge)
    s += path('M2 4Q20 6 18 36L7 36Q8 20 -4 14Z', suit, **edge) + rect(4, 34, 20, 9, metal(), 3) + rect(-15, 2, 30, 6, UMBER, 2)
    s += path('M-14 -20Q-26 -8 -14 2', 'none', stroke=tone(HONEY, -0.6), stroke_width=12, stroke_linecap='round') + path('M-14 -20Q-26 -8 -14 2', 'none', stroke=suit, stroke_width=8.5, stroke_linecap='round')
    hand = (34, -52) if waves else (38, -34)
    arm = f'M14 -20Q28 -20 {hand[0]} {hand[1]}'
    s += path(arm, 'none', stroke=tone(HONEY, -0.6), stroke_width=12, stroke_linecap='round') + path(arm, 'none', stroke=suit, stroke_width=8.5, stroke_linecap='round') + circ(*hand, 6.5, ball(RUST))
    s += circ(0, -43, 20, metal(), stroke=tone(BRASS, -0.6), stroke_width=1.6) + rect(-14, -29, 28, 6, metal(), 3) + circ(2, -43, 13.5, tone(BRASS, -0.5)) + circ(2, -43, 11.5, '#f0c49c')
    s += path('M-7 -38Q2 -26 11 -38Q2 -42 -7 -38Z', FOAM) + circ(-2, -46, 1.8, INK) + circ(7, -46, 1.8, INK) + path('M-6 -50Q2 -56 10 -50', 'none', stroke='#ffffff', stroke_width=2, opacity=0.7, stroke_linecap='round')
    return s


serpent = ''.join(g(part(*ends), transform=f'translate({x} 0) scale({150 / W} 1)') for ends, (x, _) in zip(('x1', '13', '32', '21', '12', '2x'), AT))
save_piece('minigames/peep_show/serpent', 920, H, serpent)
for waves in (0, 1):
    save_piece(f'minigames/peep_show/serpent_ridden_{waves + 1}', 920, H, serpent + move(diver(waves), 204, -52, 0.95, 6))
