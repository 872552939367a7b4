"""A hearth rug full of dachshunds, a flap in the door, and a puppy who is in a hurry."""
from corners import *
from things import volume

R.seed('long_dogs')
C = 90
BLACK, TAN = mix(SLATE, UMBER, 0.62), mix(HONEY, RUST, 0.3)
COATS = [mix(RUST, WALNUT, 0.5), BLACK, mix(HONEY, PAPER, 0.15)]

s = wooden(6 * C + 12, 6 * C + 6, mix(RUST, PLUM, 0.45), WALNUT)
s += rect(-264, -264, 528, 528, 'none', 4, stroke=BRASS, stroke_width=5, opacity=0.8)
s += rect(-252, -252, 504, 504, 'none', 4, stroke=PAPER, stroke_width=2, stroke_dasharray='10 8', opacity=0.7)
for i in range(6):
    for j in range(6):
        x, y = (i - 2.5) * C, (j - 2.5) * C
        k = (PLUM, HARBOUR)[(i + j) % 2]
        s += path(f'M{x} {y - 38}L{x + 38} {y}L{x} {y + 38}L{x - 38} {y}Z', mix(k, RUST, 0.2), opacity=0.55)
        s += path(f'M{x} {y - 15}L{x + 15} {y}L{x} {y + 15}L{x - 15} {y}Z', BRASS, opacity=0.35)
s += clip(''.join(path(f'M-270 {y}H270', stroke='#04121a', stroke_width=1, opacity=0.12) for y in range(-268, 270, 5)), 'M-270 -270H270V270H-270Z')
# The flap, as wide as one of them, and the evening outside.
s += rect(268, -C + 2, 46, C - 4, lin(mix(TIDE, AMBER, 0.35), HARBOUR), 6) + rect(266, -C - 6, 54, 10, metal(), 4) + rect(266, -6, 54, 10, metal(), 4)
s += move(path('M-16 0H12M2 -12L15 0L2 12', stroke=LAMP, stroke_width=7, stroke_linecap='round', stroke_linejoin='round'), 292, -C / 2)
save_piece('minigames/long_dogs/board', 1080, 620, s)


def dog(cells, c, spots=False):
    """From above, lying from left to right; it looks to the right."""
    l = cells * C - 14
    x0, x1 = -l / 2, l / 2
    legs = ''.join(
        rect(x, y - 9, 30, 18, tone(c, -0.2), 9) + circ(x + 26, y, 8, TAN if c == BLACK else tone(c, 0.25))
        for x in (x0 + 20, x1 - 74)
        for y in (-27, 27)
    )
    tail = path(f'M{x0 + 20} 0Q{x0 + 2} -4 {x0 + 2} -22', stroke=tone(c, -0.1), stroke_width=9, stroke_linecap='round')
    s = tail + legs + rect(x0 + 10, -25, l - 52, 50, c, 25)
    s += rect(x0 + 24, -16, l - 84, 12, tone(c, 0.4), 6, opacity=0.45)
    if spots:
        s += ''.join(circ(x, y, r, FOAM) for x, y, r in ((x0 + 34, -8, 9), (x0 + 58, 10, 7), (x0 + 80, -10, 6)))
        s += rect(x1 - 66, -26, 11, 52, RUST, 5) + path(f'M{x1 - 60} 0l-13 -12v24Zl13 -12v24Z', RUST) + circ(x1 - 60, 0, 5, LAMP)
    elif cells > 2:
        s += rect(x1 - 68, -25, 9, 50, BRASS, 4)
    head = circ(x1 - 36, 0, 24, c, 22) + circ(x1 - 14, 0, 14, TAN if c == BLACK else tone(c, 0.15), 12) + circ(x1 - 3, 0, 6, INK, 7)
    head += ''.join(path(f'M{x1 - 48} {y * 12}Q{x1 - 40} {y * 34} {x1 - 58} {y * 38}Q{x1 - 70} {y * 30} {x1 - 56} {y * 10}Z', tone(c, -0.35)) for y in (-1, 1))
    if spots:
        head += ''.join(circ(x1 - 26, y, 6, '#fff8e4') + circ(x1 - 24, y, 3.5, INK) for y in (-9, 9))
    else:
        if c == BLACK:
            head += ''.join(circ(x1 - 36, y, 4, TAN) for y in (-9, 9))
        head += ''.join(
            path(
                f'M{x1 - 27} {y - 4}q5 4 0 8', stroke=INK if c == BLACK else tone(c, -0.7), stroke_width=3,
                stroke_linecap='round'
            )
            for y in (-9, 9)
        )
    return s + head


def lying(cells, c, upright, spots=False):
    body = dog(cells, c, spots)
    return g(g(body, transform='rotate(90)') if upright else body, filter=volume(70, True))


save_piece('minigames/long_dogs/puppy', 2 * C, C, lying(2, mix(HONEY, LAMP, 0.35), False, True))
for cells, ways in ((2, (False, True)), (3, (False, True))):
    for upright in ways:
        for i, c in enumerate(COATS):
            w, h = cells * C, C
            save_piece(
                f"minigames/long_dogs/{'upright' if upright else 'across'}_{cells}_{i + 1}", h if upright else w,
                w if upright else h, lying(cells, c, upright)
            )
relief = circ(0, 0, 96, rad((0, mix(TIDE, AMBER, 0.4)), (0.8, HARBOUR), (1, NIGHT)), 124) + circ(0, 0, 96, 'none', 124, stroke=metal(), stroke_width=7)
relief += move(drawing('deciduous-tree', 140, stands=True), 16, -22)
relief += move(g(dog(2, mix(HONEY, LAMP, 0.35), True), filter=volume(70, True)), -18, 66, 0.62)
relief += ''.join(
    path(f'M{x} 30l{x / 8} -14', stroke=LAMP, stroke_width=4, stroke_linecap='round')
    for x in (-60, -30, 0)
)
save_piece('minigames/long_dogs/relief', 360, 468, move(relief, 0, 0, 1.8))
save_piece(
    'minigames/long_dogs/exhibit', 190, 120,
    circ(0, 20, 92, mix(RUST, PLUM, 0.4), 34) + circ(0, 20, 82, 'none', 28, stroke=BRASS, stroke_width=2.5)
    + move(lying(3, COATS[0], False), -8, 6, 0.54) + move(lying(3, COATS[1], False), 14, 34, 0.54)
)
save_piece('minigames/long_dogs/exhibit_puppy', 110, 60, move(lying(2, mix(HONEY, LAMP, 0.35), False, True), 0, 0, 0.56))
