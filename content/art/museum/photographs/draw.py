"""Shy animals, the camera that waits for them, and the album."""
from corners import *
from painted import photo

R.seed('photographs')
KEY = 'museum/photographs/'


def face(name, size):
    """Only the head is drawn well: below it there is a body with two paws, for those who come out all the way."""
    c = {'fox': mix(RUST, AMBER, 0.35), 'raccoon': SLATE}[name]
    body = path('M-34 70Q-40 18 0 12Q40 18 34 70Z', lin(tone(c, 0.15), tone(c, -0.35)))
    paws = ''.join(circ(x, 40, 9, ball(tone(c, -0.45)), 7) for x in (-22, 22))
    return body + drawing(name, size) + paws


def bat():
    """Upright, since it hangs anyway."""
    c = mix(PLUM, UMBER, 0.45)
    ears = ''.join(
        g(
            path('M-8 -14Q-34 -34 -30 -62Q-8 -52 4 -26Z', lin(tone(c, 0.2), c))
            + path('M-13 -22Q-27 -36 -25 -52Q-13 -44 -6 -28Z', tone(RUST, 0.25), opacity=0.7),
            transform=f'scale({k} 1)'
        )
        for k in (1, -1)
    )
    wings = ''.join(g(path('M0 12Q-40 4 -44 70L-30 62L-22 72L-10 62L0 72Z', lin(tone(c, -0.1), tone(c, -0.45))), transform=f'scale({k} 1)') for k in (1, -1))
    eyes = ''.join(circ(x, -6, 9.5, ball(AMBER)) + circ(x, -5, 5.4, INK) + circ(x - 2, -8, 1.8, FOAM) for x in (-12, 12))
    mouth = path('M-9 11Q0 17 9 11', stroke=INK, stroke_width=2) + poly([(-5, 13), (-2, 14), (-3.5, 19)], FOAM) + poly([(5, 13), (2, 14), (3.5, 19)], FOAM)
    return wings + ears + circ(0, 0, 29, rad((0, tone(c, 0.35)), (1, tone(c, -0.2)), c=(0.4, 0.3), r=0.8)) + eyes + path('M-3 5h6l-3 4Z', INK) + mouth


def dodo():
    return drawing('dodo', 116)


ANIMALS = {'fox': face('fox', 74), 'raccoon': face('raccoon', 76), 'bat': bat(), 'dodo': dodo()}
for name, body in ANIMALS.items():
    save_piece(KEY + name, 130, 150, body)

# ---------- what came out of the camera
W_, H_ = 300, 220


def print_(name, behind, animal, before='', turn=0):
    ground_ = rect(-W_ / 2, -H_ / 2, W_, H_, behind)
    save_piece(f'{KEY}photo_{name}', W_ + 50, H_ + 50, photo(W_, H_, ground_ + animal + before))


sky = lin(tone(MIST, 0.3), PAPER, tone(AMBER, 0.1))
rail = rect(-150, 40, 300, 16, tone(FOAM, -0.1)) + ''.join(rect(x, 56, 20, 60, lin(FOAM, tone(FOAM, -0.35), a=0), 8) for x in range(-140, 150, 40))
print_('fox', sky, path('M-150 30Q-90 -10 -20 20T150 10V60H-150Z', tone(TIDE, 0.1)) + move(ANIMALS['fox'], -24, -6, 1.35), rail)
tiles = ''.join(rect(x, y, 48, 48, lin(tone(TIDE, 0.45), tone(TIDE, 0.05), a=50), 4) for x in range(-150, 150, 50) for y in range(-110, 110, 50))
towel = path('M-150 62Q-60 50 20 60T150 56V110H-150Z', lin(FOAM, tone(MIST, -0.1))) + path('M-150 78Q-60 66 20 76T150 72', stroke=RUST, stroke_width=7)
print_('raccoon', TIDE, tiles + move(ANIMALS['raccoon'], 30, 4, 1.4), towel + move(drawing('soap', 40), -70, 50))
board = rect(-150, -110, 300, 46, lin(tone(HONEY, 0.1), WALNUT))
print_('bat', lin(tone(SLATE, -0.2), tone(SLATE, 0.25)), g(move(ANIMALS['bat'], 0, 10, 1.4), transform='rotate(180)'), board + glow(-110, 60, 70, LAMP, 0.5))
counter = rect(-150, 50, 300, 60, lin(tone(RUST, 0.1), tone(RUST, -0.4))) + rect(-150, 44, 300, 12, tone(HONEY, 0.2))
ducks = ''.join(move(drawing('duck', 66), x, 22) for x in (-108, 112))
print_('dodo', lin(UMBER, tone(HONEY, -0.1)), move(ANIMALS['dodo'], 4, -16, 1.25), ducks + counter)


def marit():
    """Six years old, from her boots up: a round head, two plaits that stand out, and a tooth that is missing."""
    skin, hair, dress = '#eec6a0', '#a5582c', tone(TIDE, -0.1)
    s = ''.join(path(f'M{x} -34V-8', stroke=PAPER, stroke_width=9) + path(f'M{x - 8} -10H{x + 6}Q{x + 13 * k} -2 {x + 8 * k} 0H{x - 9}Z', '#4a3026') for x, k in ((-10, 1), (12, 1)))
    s += path('M-15 -90Q-36 -58 -39 -28Q0 -16 39 -28Q36 -58 15 -90Z', lin(tone(dress, 0.2), tone(dress, -0.3)))
    s += path('M-11 -86Q-18 -54 -20 -27Q0 -21 20 -27Q18 -54 11 -86Z', lin(FOAM, tone(PAPER, -0.1)))
    s += ''.join(path(f'M{14 * k} -86Q{34 * k} -76 {30 * k} -52', stroke=tone(dress, 0.1), stroke_width=11, stroke_linecap='round') + circ(30 * k, -47, 6, skin) for k in (-1, 1))
    s += ''.join(
        path(f'M{26 * k} -122Q{48 * k} -122 {52 * k} -100', stroke=hair, stroke_width=11, stroke_linecap='round')
        + path(f'M{47 * k} -98L{57 * k} -102L{56 * k} -92Z', RUST) + path(f'M{51 * k} -94L{54 * k} -82', stroke=hair, stroke_width=8, stroke_linecap='round') for k in (-1, 1)
    )
    s += circ(0, -124, 34, hair) + circ(0, -118, 29, skin)
    s += path('M-31 -122Q-28 -150 0 -153Q28 -150 31 -122Q18 -140 2 -141Q-16 -139 -31 -122Z', hair)
    s += ''.join(circ(x, -118, 4.4, INK) + circ(x - 1.3, -120, 1.4, FOAM) + circ(x * 1.6, -108, 5, RUST, opacity=0.3) for x in (-11, 11))
    s += path('M-10 -104Q0 -94 10 -104Q0 -101 -10 -104Z', '#7a3230') + rect(-4, -103, 3.4, 3.4, FOAM) + path('M-2 -112H2', stroke=tone(skin, -0.3), stroke_width=2)
    return s + path('M0 -155L-17 -166V-146ZM0 -155L17 -166V-146Z', RUST) + circ(0, -155, 4.5, tone(RUST, 0.2))


print_(
    'marit', lin(tone(MIST, -0.1), PAPER), move(marit(), -10, 104, 1.15),
    move(drawing('black-cat', 70, flip=True), 92, 76) + rect(44, 46, 90, 62, tone(PAPER, -0.1), opacity=0.45)
)

# ---------- through the finder: black all round, and brackets that close in
opening = 'M-235 -128Q-235 -150 -213 -150H213Q235 -150 235 -128V128Q235 150 213 150H-213Q-235 150 -235 128Z'
dark = path('M-360 -210H360V210H-360Z' + opening, '#060d12', fill_rule='evenodd') + path(opening, stroke=tone(BRASS, -0.25), stroke_width=2.5)
save_piece(KEY + 'finder', 720, 420, dark)


def brackets(w, h, c, width):
    corner = f'M{-w} {-h + 26}V{-h}H{-w + 26}'
    return ''.join(
        g(
            path(corner, stroke=c, stroke_width=width, stroke_linecap='round', stroke_linejoin='round'),
            transform=f'scale({x} {y})'
        )
        for x in (1, -1)
        for y in (1, -1)
    )


save_piece(KEY + 'focus', 300, 240, g(brackets(124, 94, INK, 7), opacity=0.5) + brackets(124, 94, FOAM, 3.4))
save_piece(KEY + 'focus_caught', 300, 240, halo(140, AMBER, 0.25) + brackets(112, 82, INK, 9) + brackets(112, 82, AMBER, 6))
save_piece(KEY + 'needle', 44, 44, path('M-8 -13L14 0L-8 13L-3 0Z', AMBER, stroke=INK, stroke_width=2.5, stroke_linejoin='round'))
bulb = path('M0 44Q4 74 34 100', stroke=tone(INK, 0.15), stroke_width=8) + rect(-13, 34, 26, 18, metal(), 4)
bulb += path('M-12 36Q-38 4 -30 -36Q-20 -72 0 -72T30 -36Q38 4 12 36Z', rad((0, tone(PLUM, 0.55)), (0.6, PLUM), (1, tone(PLUM, -0.4)), c=(0.35, 0.3), r=0.8))
bulb += ''.join(
    path(
        f'M{-26 + abs(y) * 0.1:.0f} {y}Q0 {y + 12} {26 - abs(y) * 0.1:.0f} {y}', stroke=tone(PLUM, -0.4),
        stroke_width=2, opacity=0.6
    )
    for y in (-34, -16, 2)
)
save_piece(KEY + 'bulb', 130, 220, bulb)
tripod = ''.join(line([(0, 0), (x, 92)], WALNUT, 7) for x in (-36, 4, 36)) + cast(0, 94, 52, 8)
bellows = ''.join(rect(-34 + i * 9, -30 + i, 10, 44 - 2 * i, tone(PLUM, -0.1 - 0.25 * (i % 2)), 1) for i in range(6))
box = rect(-50, -40, 26, 62, lin(tone(HONEY, 0.2), WALNUT), 3) + rect(18, -28, 12, 40, metal(), 2)
box += circ(34, -8, 13, metal()) + circ(36, -8, 8, NIGHT) + circ(33, -11, 2.4, FOAM)
cloth = path('M-52 -44Q-40 -56 -20 -42L-24 6Q-40 34 -62 40Q-54 -4 -52 -44Z', lin(tone(NIGHT, 0.2), INK))
save_piece(KEY + 'old_camera', 150, 210, tripod + bellows + box + cloth)
save_piece(KEY + 'camera', 110, 90, drawing('camera', 84, dim=0.25) + path('M-40 -22Q-62 20 -30 34', stroke=UMBER, stroke_width=5))

# ---------- the album
leather = rect(-500, -290, 1000, 580, lin(tone(PLUM, -0.1), tone(PLUM, -0.5)), 16)
leather += rect(-488, -278, 976, 556, 'none', 12, stroke=tone(BRASS, -0.1), stroke_width=2)
pages = ''.join(rect(x, -262, 468, 524, lin(*((tone(HONEY, -0.28), tone(HONEY, -0.5))[:: (1 if x < 0 else -1)]), a=0), 6) for x in (-470, 2))
corners_ = ''
for x in (-236, 236):
    for i in (-1, 1):
        for j in (-1, 1):
            corners_ += g(
                path('M0 0H34L0 34Z', lin(PAPER, tone(PAPER, -0.25))),
                transform=f'translate({x + i * 172} {-50 + j * 132}) scale({-i} {-j})', opacity=0.85
            )
save_piece(KEY + 'album', 1040, 620, shade_flat(1000, 580, 16) + leather + pages + corners_ + rect(-3, -262, 6, 524, tone(UMBER, -0.4), opacity=0.7))
for i in (1, 2):
    save_piece(f'{KEY}page_{i}', 80, 30, ''.join(circ(-14 + 28 * k, 0, 6 if k + 1 == i else 4.5, AMBER if k + 1 == i else tone(HONEY, -0.1)) for k in (0, 1)))
