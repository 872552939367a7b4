"""Four wooden sailors in their box, who were dressed in the dark. What belongs together is knitted alike."""
from corners import *
from places import places

R.seed('sailors')

WOOD = mix(HONEY, PAPER, 0.45)


# ---------- four wools
def stripes(s=1.0):
    return rect(-120, -150, 240, 300, FOAM) + ''.join(rect(-120, y, 240, 11 * s, RUST) for y in range(-150, 150, int(22 * s)))


def dots(s=1.0):
    step = 24 * s
    return rect(-120, -150, 240, 300, tone(HARBOUR, 0.05)) + ''.join(
        circ((i + j % 2 / 2) * step, j * step * 0.8, 6.4 * s, LAMP) for i in range(-7, 8) for j in range(-9, 10)
    )


def zigzag(s=1.0):
    rows = [[(x * 13 * s, y + (7 if x % 2 else -7) * s) for x in range(-12, 13)] for y in range(-150, 160, int(23 * s))]
    return rect(-120, -150, 240, 300, AMBER) + ''.join(line(p, tone(UMBER, 0.05), 7 * s, False) for p in rows)


def checks(s=1.0):
    step = 30 * s
    bars = ''.join(
        rect(i * step - step / 4, -150, step / 2, 300, tone(MOSS, -0.45), opacity=0.6)
        + rect(-120, i * step - step / 4, 240, step / 2, tone(MOSS, -0.45), opacity=0.6)
        for i in range(-6, 7)
    )
    return rect(-120, -150, 240, 300, LEAF) + bars


WOOLS = {'red': stripes, 'blue': dots, 'yellow': zigzag, 'green': checks}
ROUND = lin((0, LAMP, 0.4), (0.3, LAMP, 0), (0.55, '#04121a', 0.05), (1, '#04121a', 0.55), a=25)


def knitted(wool, d, s=1.0, light=ROUND):
    """A piece in that wool, lit from the upper left."""
    return clip(wool(s), d) + path(d, light) + path(d, 'none', stroke=lin((0, LAMP, 0.8), (0.5, LAMP, 0), (1, '#04121a', 0.7), a=60), stroke_width=2)


# ---------- what they own
def hat(wool):
    d = 'M-47 22Q-50 -34 -22 -44Q0 -52 22 -44Q50 -34 47 22Z'
    brim = 'M-54 16Q-56 8 -48 8H48Q56 8 54 16V32Q54 40 46 40H-46Q-54 40 -54 32Z'
    bobble = ''.join(circ(13 * math.cos(a), -52 + 12 * math.sin(a), 8, vary(PAPER, 0.12)) for a in (i * 0.7 for i in range(9))) + circ(0, -53, 12, ball(PAPER))
    ribs = path(''.join(f'M{x} 12V36' for x in range(-44, 48, 8)), stroke='#04121a', stroke_width=2, opacity=0.35)
    return path(brim, '#04121a', opacity=0.5, transform='translate(3 8)', filter=blur(4)) + knitted(wool, d, 0.8) + bobble + knitted(wool, brim, 0.8) + ribs


def ring(wool):
    d = 'M-66 0A66 58 0 1 0 66 0A66 58 0 1 0 -66 0ZM-33 0A33 27 0 1 1 33 0A33 27 0 1 1 -33 0Z'
    s = path(d, '#04121a', opacity=0.5, transform='translate(3 9)', filter=blur(4)) + clip(wool(0.9), d) + path(d, ROUND)
    s += circ(0, -2, 49, 'none', 42, stroke=LAMP, stroke_width=5, opacity=0.25)
    for a in (45, 135, 225, 315):
        x, y = 50 * math.cos(math.radians(a)), 43 * math.sin(math.radians(a))
        s += move(rect(-7, -20, 14, 40, lin(tone(PAPER, 0.3), tone(PAPER, -0.25)), 4), x, y, 1, a + 90)
    return s + circ(0, 0, 66, 'none', 58, stroke=lin((0, LAMP, 0.8), (0.5, LAMP, 0), (1, '#04121a', 0.7), a=60), stroke_width=2)


def game(wool):
    """A box with a board on its lid, and a piece that was glued there."""
    s = shade_flat(108, 84, 6, 0.6, 8) + knitted(wool, 'M-54 -42H54V42H-54Z', 0.9) + rect(-36, -29, 72, 58, tone(UMBER, 0.1), 3)
    s += ''.join(rect(-33 + i * 11, -26 + j * 10.4, 11, 10.4, PAPER if (i + j) % 2 else tone(WALNUT, -0.2)) for i in range(6) for j in range(5))
    return s + move(peg(42, tone(RUST, 0.1)), 8, 18) + rect(-54, 38, 108, 7, tone(UMBER, -0.2), 2, opacity=0.6)


OWN = {'hat': (hat, 130, 156), 'ring': (ring, 156, 140), 'game': (game, 132, 112)}
for colour, wool in WOOLS.items():
    for kind, (draw, w, h) in OWN.items():
        save_piece(f'minigames/sailors/{kind}_{colour}', w, h, draw(wool))
SHAPES = {
    'hat': 'M-56 40Q-60 6 -48 4Q-48 -36 -20 -46Q-18 -66 0 -66Q18 -66 20 -46Q48 -36 48 4Q60 6 56 40Z',
    'ring': 'M-68 0A68 60 0 1 0 68 0A68 60 0 1 0 -68 0Z',
    'game': 'M-56 -44H56V46H-56Z',
}
for kind, d in SHAPES.items():
    save_piece(
        f'minigames/sailors/chosen_{kind}', 176, 160,
        path(d, 'none', stroke=AMBER, stroke_width=15, filter=blur(5)) + path(d, 'none', stroke=LAMP, stroke_width=6)
    )
    save_piece(f'minigames/sailors/kin_{kind}', 176, 160, path(d, 'none', stroke=LAMP, stroke_width=6, stroke_dasharray='3 11', stroke_linecap='round'))


# ---------- the sailors themselves
def head(who, glad):
    s = circ(0, -132, 57, rad((0, tone(WOOD, 0.35)), (0.6, WOOD), (1, tone(WOOD, -0.4)), c=(0.36, 0.3), r=0.75), 60)
    s += ''.join(line([(-40 + i * 3, -160 + i * 13), (-12, -163 + i * 14), (40 - i * 4, -160 + i * 13)], tone(WOOD, -0.35), 1, opacity=0.25) for i in range(5))
    s += circ(-33, -116, 12, RUST, opacity=0.4) + circ(33, -116, 12, RUST, opacity=0.4)
    beard = {1: tone(RUST, 0.15), 3: FOAM}.get(who)
    if beard:
        s += path('M-56 -128Q-52 -60 0 -58Q52 -60 56 -128Q38 -100 18 -104Q0 -96 -18 -104Q-38 -100 -56 -128Z', lin(tone(beard, 0.2), tone(beard, -0.25)))
    if who == 2:
        s += path('M-30 -104Q-16 -116 0 -106Q16 -116 30 -104Q14 -94 0 -100Q-14 -94 -30 -104Z', tone(UMBER, 0.1))
    s += circ(0, -122, 8, ball(tone(WOOD, -0.05)))
    if glad:
        s += path('M-32 -136Q-23 -150 -14 -136M14 -136Q23 -150 32 -136', stroke=INK, stroke_width=5, stroke_linecap='round')
        s += path('M-17 -100Q0 -74 17 -100Q0 -95 -17 -100Z', '#5a1f1c', stroke=INK, stroke_width=2)
    else:
        up = -8 if who % 2 else 4
        s += ''.join(circ(x, -139, 9.5, '#fff6e4') + circ(x + (4 if who % 2 else -3), -143, 4.8, INK) for x in (-22, 22))
        s += line([(-34, -158 + up * 0.3), (-13, -160)], tone(UMBER, 0.1), 4.5) + line([(13, -161 - up * 0.4), (34, -157)], tone(UMBER, 0.1), 4.5)
        s += line([(-10, -96), (0, -99), (11, -94)], INK, 4)
    return s


def sailor(who, wool):
    s = circ(0, 236, 96, '#04121a', 13, opacity=0.5, filter=blur(5))
    for side in (-1, 1):
        s += path(f'M{side * 6} 86H{side * 52}L{side * 46} 214H{side * 10}Z', tube(tone(HARBOUR, -0.25)))
        s += path(f'M{side * 8} 206H{side * 48}Q{side * 74} 214 {side * 72} 236H{side * 8}Z', lin(tone(UMBER, 0.3), tone(UMBER, -0.2)))
    s += knitted(wool, 'M-62 -56Q-40 -76 0 -76Q40 -76 62 -56Q70 10 62 100Q0 112 -62 100Q-70 10 -62 -56Z')
    s += rect(-18, -82, 36, 18, tone(WOOD, -0.25), 5)
    s += path('M-84 -4A84 74 0 1 0 84 -4A84 74 0 1 0 -84 -4ZM-40 -4A40 33 0 1 1 40 -4A40 33 0 1 1 -40 -4Z', '#04121a', opacity=0.42)  # worn
    for side in (-1, 1):  # the arms reach round to the front, so that there is something to hold
        d = f'M{side * 50} -60Q{side * 92} -56 {side * 98} 0Q{side * 104} 62 {side * 84} 112L{side * 58} 104Q{side * 74} 40 {side * 56} -10Z'
        s += knitted(wool, d) + circ(side * 68, 116, 17, ball(WOOD))
    return s + head(who, False)


for i, wool in enumerate(WOOLS.values()):
    save_piece(f'minigames/sailors/sailor_{i + 1}', 240, 520, sailor(i, wool))
    save_piece(f'minigames/sailors/glad_{i + 1}', 130, 150, move(head(i, True), 0, 128))

# ---------- their box
box = tray(1000, 520, 4, 1, 'velvet', WALNUT)
save_piece('minigames/sailors/board', 1120, 640, box)

# ---------- how they are met in their room
for i, (colour, wool) in enumerate(WOOLS.items()):
    body = sailor(i, wool) + move(head(i, True), 0, 0) + move(ring(wool), 0, 0, 1.1) + move(game(wool), 0, 122, 1.1) + move(hat(wool), 0, -181, 1.1)
    save_piece(f'minigames/sailors/exhibit_{i + 1}', 64, 134, move(body, 0, 4, 0.235))
lid = cast(0, 74, 116, 12, 0.6)
lid += rect(-102, -72, 204, 146, lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.35), a=40), 4)
lid += rect(-95, -65, 190, 132, lin(tone(PLUM, 0.1), tone(PLUM, -0.4), a=50), 2)
save_piece('minigames/sailors/exhibit_box', 240, 176, lid + ''.join(rect(x - 1.5, -65, 3, 132, WALNUT) for x in (-48, 0, 48)))
