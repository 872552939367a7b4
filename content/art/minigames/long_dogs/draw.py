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


def relieved(c):
    """The puppy from the side at last, nose up and eyes shut. Its other hind leg is busy."""
    leg = lambda x, y, k: rect(x - 5, y, 10, 70 - y, k, 5) + rect(x - 9, 63, 15, 8, tone(k, 0.25), 4)
    s = leg(-32, 44, tone(c, -0.35)) + leg(60, 40, tone(c, -0.25)) + leg(-46, 42, tone(c, -0.12))
    s += path('M66 34Q84 30 80 8', stroke=tone(c, -0.1), stroke_width=7, stroke_linecap='round')
    s += rect(-58, 26, 128, 27, c, 13) + rect(-50, 29, 110, 6, tone(c, 0.4), 3, opacity=0.5)
    s += ''.join(circ(x, y, r, FOAM) for x, y, r in ((-24, 37, 6), (-6, 44, 4), (60, 35, 4)))
    s += path('M-56 42L-44 24L-58 4L-72 14Z', c, stroke=c, stroke_width=9, stroke_linejoin='round')
    s += path('M-66 26L-42 34L-45 42L-69 33Z', RUST) + circ(-61, 33, 4, LAMP)
    s += circ(-62, 4, 17, c) + path('M-66 -8Q-86 -10 -94 -4Q-96 6 -84 10L-64 14Z', tone(c, 0.15)) + circ(-93, -5, 5, INK)
    s += path('M-88 8Q-80 14 -72 8', stroke=INK, stroke_width=2.4, stroke_linecap='round')
    s += path('M-73 -1q5 -7 10 -1', stroke=INK, stroke_width=3, stroke_linecap='round')
    return s + path('M-56 -10Q-40 -4 -42 20Q-46 30 -54 24Q-60 6 -56 -10Z', tone(c, -0.35))


coat = mix(HONEY, LAMP, 0.35)
raised = path('M48 46Q44 22 32 17L28 25Q37 32 40 46Q44 54 52 52Z', tone(coat, 0.08), stroke=tone(coat, 0.08), stroke_width=6, stroke_linejoin='round')
trunk = path('M6 -30Q9 30 0 74H38Q29 30 32 -30Z', lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.4), a=0))
trunk += path('M15 -20Q16 20 11 66M24 -20Q23 20 28 62', stroke=tone(WALNUT, -0.5), stroke_width=1.6, opacity=0.6)
crown = rad((0, tone(LEAF, 0.3)), (1, tone(LEAF, -0.35)), c=(0.35, 0.3), r=0.8)
tree = trunk + ''.join(circ(x, y, r, crown) for x, y, r in ((-24, -48, 32), (62, -50, 34), (19, -80, 42), (20, -46, 32)))
ahs = path('M-78 -22l-3 -11M-66 -24l1 -12M-54 -21l5 -10', stroke=LAMP, stroke_width=3.5, stroke_linecap='round')
oval = 'M-96 0A96 124 0 0 1 96 0A96 124 0 0 1 -96 0Z'
relief = circ(0, 118, 150, lin(tone(LEAF, -0.2), tone(LEAF, -0.6)), 46)
relief += move(g(relieved(coat), filter=volume(70, True)) + tree + g(raised + circ(29, 20, 6, tone(coat, 0.3)), filter=volume(70, True)) + ahs, 5, 16, 0.87)
relief = path(oval, lin(HARBOUR, mix(TIDE, AMBER, 0.45), mix(AMBER, RUST, 0.3))) + clip(relief, oval) + path(oval, stroke=metal(), stroke_width=7)
save_piece('minigames/long_dogs/relief', 360, 468, move(relief, 0, 0, 1.8))
save_piece(
    'minigames/long_dogs/exhibit', 190, 120,
    circ(0, 20, 92, mix(RUST, PLUM, 0.4), 34) + circ(0, 20, 82, 'none', 28, stroke=BRASS, stroke_width=2.5)
    + move(lying(3, COATS[0], False), -8, 6, 0.54) + move(lying(3, COATS[1], False), 14, 34, 0.54)
)
save_piece('minigames/long_dogs/exhibit_puppy', 110, 60, move(lying(2, mix(HONEY, LAMP, 0.35), False, True), 0, 0, 0.56))
