"""Four kinds of ink jars, and the faces they make."""
from corners import *
from places import place_of

R.seed('ink_twins')
JARS = {  # outline of the glass, where the ink ends, colour
    'round': ('M-13 -34H13V-26Q46 -14 46 14Q46 46 14 48H-14Q-46 46 -46 14Q-46 -14 -13 -26Z', -14, TIDE),
    'square': ('M-15 -34H15V-25H40Q44 -25 44 -20V43Q44 48 39 48H-39Q-44 48 -44 43V-20Q-44 -25 -40 -25H-15Z', -14, RUST),
    'cone': ('M-12 -34H12V-24L48 40Q51 48 42 48H-42Q-51 48 -48 40L-12 -24Z', -8, mix(LEAF, MOSS, 0.4)),
    'jug': ('M-14 -34H14Q31 -30 29 -16Q28 -8 22 -5Q47 4 46 26Q44 48 20 48H-20Q-44 48 -46 26Q-47 4 -22 -5Q-28 -8 -29 -16Q-31 -30 -14 -34Z', -20, PLUM),
}  # fmt: skip


def jar_(kind):
    d, top, c = JARS[kind]
    s = cast(5, 49, 44, 7, 0.75) + path(d, lin(tone(mix(c, FOAM, 0.5), 0.2), mix(c, FOAM, 0.35), a=0))
    s += clip(rect(-60, top, 120, 80, lin(tone(c, 0.3), c, tone(c, -0.42), a=25)) + circ(0, top, 60, tone(c, 0.42), 5), d)
    s += path(d, 'none', stroke=lin((0, LAMP, 0.85), (0.5, FOAM, 0.25), (1, INK, 0.7), a=50), stroke_width=2.6)
    s += clip(path('M-36 -20Q-42 16 -30 42L-22 42Q-33 14 -27 -22Z', FOAM, opacity=0.45), d)
    s += rect(-17, -47, 34, 15, lin(tone(HONEY, 0.3), HONEY, tone(WALNUT, -0.1), a=0), 4) + rect(-20, -36, 40, 6, metal(), 2)
    return s


def face(cross):
    """Wide awake and furious, or at peace."""
    k = dict(stroke=INK, stroke_linecap='round')
    if cross:
        s = ''.join(
            circ(x, 0, 7, '#fff6e2', 7.5) + circ(x - x * 0.12, 1.5, 3.4, INK)
            + path(f'M{x - x * 0.75:.0f} -5L{x + x * 0.5:.0f} -13', stroke_width=4.4, **k)
            for x in (-13, 13)
        )
        return s + path('M-9 17Q0 8 9 17', stroke_width=3.8, **k)
    return (
        ''.join(path(f'M{x - 7} 0Q{x} 7 {x + 7} 0', stroke_width=3.6, **k) for x in (-13, 13))
        + path('M-6 11Q0 16 6 11', stroke_width=3.4, **k) + circ(-22, 9, 5, LAMP, opacity=0.35)
        + circ(22, 9, 5, LAMP, opacity=0.35)
    )


for kind in JARS:
    save_piece(f'minigames/ink_twins/{kind}', 112, 112, jar_(kind))
for name, cross in (('calm', False), ('cross', True)):
    save_piece(f'minigames/ink_twins/{name}', 64, 44, face(cross))

# ---------- a rack with a lamp for every line
first = place_of('mg_ink_twins', 'first', around='board')
DX, DY = 150, 124  # from cell to cell, as in the scene
last = first[0] + 3 * DX, first[1] + 3 * DY
board = shade_flat(800, 596, 12, 0.6, 10)
board += rect(-400, -298, 800, 596, lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.35), a=50), 12)
board += fibres(-396, -294, 792, 588, WALNUT)
left, right = first[0] - DX / 2 - 6, last[0] + DX / 2 + 6
for i in range(4):
    y = first[1] + i * DY + 50
    board += rect(left, y - DY + 13, right - left, DY - 12, lin(tone(UMBER, -0.15), tone(UMBER, 0.12)), 3)
    board += rect(left, y - DY + 13, right - left, 13, '#04121a', opacity=0.5)
    for j in range(4):  # old stains where they always stood
        board += circ(first[0] + j * DX, y - 1, 42, R.choice((TIDE, RUST, PLUM, MOSS)), 5, opacity=0.3)
    board += rect(left - 8, y, right - left + 16, 13, lin(tone(HONEY, 0.4), HONEY, tone(WALNUT, -0.2)), 2)
    board += rect(left, y + 13, right - left, 5, '#04121a', opacity=0.45)
for j in range(4):
    x = first[0] + j * DX
    board += line([(x, first[1] - 92), (x, first[1] - 66)], BRASS, 4, False)
    board += rect(x - 46, first[1] - 122, 92, 60, lin(tone(UMBER, 0.06), tone(UMBER, -0.1)), 30, opacity=0.7)
for i in range(4):
    y = first[1] + i * DY
    board += line([(right, y), (first[0] + DX * 3.78, y)], BRASS, 4, False) + circ(first[0] + DX * 3.78, y, 33, tone(UMBER, -0.05), opacity=0.7)
board += ''.join(move(screw(6), x * 384, y * 282) for x in (-1, 1) for y in (-1, 1))
save_piece('minigames/ink_twins/board', 860, 640, board)

for kind in JARS:
    for name, cross in ((kind, False), (f'{kind}_asleep', True)):
        save_piece(f'minigames/ink_twins/exhibit_{name}', 54, 56, move(jar_(kind) + move(face(cross), 0, 16), 0, 0, 0.48))
