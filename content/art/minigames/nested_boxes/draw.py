"""Five boxes in each other, what holds them shut, and the mouse that lives in the last one."""
from corners import *
from painted import harbour

R.seed('nested_boxes')
FOLDER = 'minigames/nested_boxes'


def box(name, w, h, body, size=1.0):
    save_piece(f'{FOLDER}/{name}', w * size, h * size, move(body, 0, 0, size))


def ajar(w, h, r=6):
    """Light that falls out of a box whose lid is loose."""
    s = ''.join(
        rect(-w / 2 - k, -h / 2 - k, w + 2 * k, h + 2 * k, 'none', r + k, stroke=AMBER, stroke_width=6, opacity=o)
        for k, o in ((2, 0.9), (8, 0.4), (14, 0.22), (20, 0.1))
    )
    return s + rect(-w / 2, -h / 2, w, h, 'none', r, stroke='#fff4cf', stroke_width=5)


def strap(x, y, w, h, c):
    """A leather strap, stitched at its edges."""
    s = rect(x + 3, y + 4, w, h, '#04121a', 3, opacity=0.4) + rect(
        x, y, w, h, lin(tone(c, 0.2), c, tone(c, -0.3), a=0 if h > w else 90), 3
    )
    inner = [(x + 5, y + 4, x + 5, y + h - 4), (x + w - 5, y + 4, x + w - 5, y + h - 4)]
    if w > h:
        inner = [(x + 4, y + 5, x + w - 4, y + 5), (x + 4, y + h - 5, x + w - 4, y + h - 5)]
    for a, b, d, e in inner:
        s += path(f'M{a} {b}L{d} {e}', stroke=tone(c, 0.6), stroke_width=1.6, stroke_dasharray='6 5', opacity=0.8)
    return s


# ---------- the crate: four nails stand out among those that sit fast
crate_ = crate_lid(640, 400, HONEY, '')
crate_ += g(write('LOST', 0, -40, 104, UMBER), opacity=0.75, transform='rotate(-3)')
crate_ += g(write('handle with curiosity', 0, 74, 34, UMBER), opacity=0.75, transform='rotate(-2)')
crate_ += ''.join(
    put(screw(3.4, SLATE), x, y) for x in (-190, -60, 70, 200) for y in (-190, -100, 12, 104, 196) if (x + y) % 3
)
box('crate', 760, 520, crate_)

nail = cast(7, 14, 22, 9, 0.5) + line([(12, 15), (0, 0), (-7, -16)], tone(SLATE, -0.25), 8)
nail += line([(10, 13), (-1, 0), (-8, -16)], tone(SLATE, 0.55), 3)
nail += circ(-8, -19, 11, rad((0, tone(SLATE, 0.8)), (0.6, SLATE), (1, tone(SLATE, -0.5)), c=(0.35, 0.3)), 8)
box('nail', 80, 80, nail)

ticket = shade_flat(118, 64, 5, 0.5, 5) + path(
    'M-59 -32H59V-8A8 8 0 0 0 59 8V32H-59V8A8 8 0 0 0 -59 -8Z', lin(tone(PAPER, 0.3), PAPER, tone(PAPER, -0.15), a=50)
)
ticket += rect(-46, -23, 92, 46, 'none', 3, stroke=RUST, stroke_width=1.6) + write('No. 7', 0, 0, 30, RUST)
box('ticket', 140, 90, g(ticket, transform='rotate(7)'))

# ---------- the trunk: two buckles, and a padlock whose key hangs behind a label
c = mix(HARBOUR, INK, 0.2)
trunk = shade_flat(600, 392, 26, 0.6, 10) + rect(-300, -196, 600, 392, lin(tone(c, 0.22), c, tone(c, -0.35), a=50), 26)
for y in (-140, 92):
    trunk += rect(-300, y, 600, 34, lin(tone(HONEY, 0.15), HONEY, tone(HONEY, -0.35))) + fibres(-298, y, 596, 34, HONEY)
    trunk += ''.join(circ(x, y + 17, 5, ball(BRASS)) for x in range(-270, 280, 60))
trunk += rect(-300, -52, 600, 5, '#04121a', opacity=0.75) + rect(-300, -47, 600, 2, tone(c, 0.6), opacity=0.5)
for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1)):
    corner = path('M0 0H64Q64 22 44 26Q26 30 26 46Q22 64 0 64Z', metal(BRASS), stroke=tone(BRASS, -0.6), stroke_width=1)
    trunk += g(corner, transform=f'translate({x * 301} {y * 197}) scale({-x} {-y})')
for x in (-170, 126):
    trunk += strap(x, -196, 44, 392, RUST)
trunk += rect(-38, -62, 76, 74, metal(BRASS), 8, stroke=tone(BRASS, -0.6), stroke_width=1.4)
trunk += rect(-14, -34, 28, 20, tone(BRASS, -0.7), 5)
for x, what, k in ((-262, 'anchor', TIDE), (236, 'palm', AMBER)):
    trunk += move(disc(32, k, 'anchor' if what == 'anchor' else 'sun', rim_=PAPER), x + 8, 24)
box('trunk', 680, 470, trunk)

buckle = strap(-22, -40, 44, 80, tone(RUST, 0.12))
buckle += rect(-31, -26, 62, 46, 'none', 8, stroke='#04121a', stroke_width=9, opacity=0.35)
buckle += rect(-32, -29, 64, 46, 'none', 8, stroke=metal(BRASS, 50), stroke_width=9)
buckle += line([(0, -27), (0, 18)], tone(BRASS, 0.3), 7) + circ(0, 32, 4, UMBER)
box('buckle', 100, 100, buckle)

padlock = shade_flat(74, 62, 10, 0.5, 6) + path(
    'M-22 -24V-42A22 22 0 0 1 22 -42V-24', stroke=metal(SLATE, 40), stroke_width=11
)
padlock += rect(-37, -28, 74, 62, metal(BRASS, 50), 10, stroke=tone(BRASS, -0.55), stroke_width=1.4)
padlock += circ(0, -4, 8, UMBER) + path('M-5 0H5L8 20H-8Z', UMBER)
padlock = move(padlock, 0, 6)
box('padlock', 110, 130, padlock)
box('padlock_with_key', 110, 130, padlock + g(key(60, tone(BRASS, 0.3), '21'), transform='translate(0 20) rotate(90)'))

box('key', 130, 70, g(key(104, BRASS, '213'), transform='rotate(18)'))

label = shade_flat(140, 66, 8, 0.45, 5) + path(
    'M-70 0L-46 -33H70V33H-46Z', lin(tone(PAPER, 0.25), PAPER, tone(PAPER, -0.16), a=50)
)
label += circ(-50, 0, 6, tone(PAPER, -0.6)) + write('Saltmere', 12, -7, 25, UMBER) + write('or thereabouts', 12, 16, 14, UMBER)
box('label', 170, 90, g(label, transform='rotate(-6)'))

# ---------- the hat box: three pins hide among its dots, one of them under the bow
c = mix(PLUM, RUST, 0.35)
hatbox = shade_flat(470, 330, 60, 0.6, 9)
hatbox += rect(-235, -165, 470, 330, lin(tone(c, 0.3), c, tone(c, -0.35), a=0), 60)
dots = ''
for row in range(7):
    for column in range(10):
        x, y = -216 + column * 48 + (row % 2) * 24, -112 + row * 44
        if abs(x) < 214 and y < 146 and abs(x) > 34:
            dots += circ(x, y, 8.5, ball(PAPER)) + circ(x, y, 8.5, 'none', stroke=tone(c, -0.4), stroke_width=1)
hatbox += dots
hatbox += rect(-242, -165, 484, 62, lin(tone(c, 0.45), tone(c, 0.1), tone(c, -0.25)), 22)
hatbox += rect(-238, -105, 476, 5, '#04121a', opacity=0.6)
hatbox += rect(-22, -165, 44, 330, lin(tone(TIDE, 0.3), TIDE, tone(TIDE, -0.25), a=0))
box('hatbox', 560, 410, hatbox, 1.35)

ribbon = ''
for side in (-1, 1):
    loop = smooth([(0, 0), (side * 34, -36), (side * 78, -34), (side * 84, 2), (side * 40, 12)])
    tail = f'M0 0L{side * 26} 62L{side * 44} 50L{side * 58} 62L{side * 18} 0Z'
    ribbon += path(tail, lin(tone(TIDE, 0.1), tone(TIDE, -0.3)))
    ribbon += path(loop, lin(tone(TIDE, 0.42), TIDE, tone(TIDE, -0.35), a=60 if side > 0 else 120))
    ribbon += line([(side * 18, -8), (side * 52, -18)], tone(TIDE, -0.5), 2, opacity=0.6)
ribbon = cast(4, 16, 86, 34, 0.5) + ribbon + rect(-15, -15, 30, 30, lin(tone(TIDE, 0.45), tone(TIDE, -0.2)), 8)
box('bow', 200, 150, ribbon, 1.35)

pin_ = cast(6, 10, 16, 8, 0.5) + line([(0, 0), (16, 24)], tone(SLATE, 0.5), 3.4)
pin_ += circ(0, 0, 12, ball(PAPER)) + circ(0, 0, 12, 'none', stroke=tone(BRASS, -0.1), stroke_width=2.4)
box('hat_pin', 80, 80, pin_, 1.2)

# ---------- the biscuit tin: strips of tape on a painted harbour
tin = shade_flat(330, 232, 18, 0.6, 8) + rect(-165, -116, 330, 232, metal(BRASS, 50), 18)
tin += clip(move(harbour(300, 202), -150, -101), f'M-138 -101H138Q150 -101 150 -89V89Q150 101 138 101H-138Q-150 101 -150 89V-89Q-150 -101 -138 -101Z')
tin += rect(-150, -101, 300, 202, 'none', 12, stroke=tone(BRASS, -0.5), stroke_width=2)
tin += rect(-92, 62, 184, 34, tone(RUST, -0.1), 6) + write('BISCUITS', 0, 79, 24, LAMP)
box('tin', 400, 300, tin, 1.8)


def tape(name, c, w, turn):
    zigzag = f'M{-w / 2} -15L{-w / 2 + 6} -10L{-w / 2} -5L{-w / 2 + 6} 0L{-w / 2} 5L{-w / 2 + 6} 10L{-w / 2} 15H{w / 2}L{w / 2 - 6} 10L{w / 2} 5L{w / 2 - 6} 0L{w / 2} -5L{w / 2 - 6} -10L{w / 2} -15Z'
    s = path(zigzag, '#04121a', transform='translate(2 3)', opacity=0.35) + path(zigzag, lin(tone(c, 0.28), c, a=70), opacity=0.94)
    box(name, 90, 90, g(s, transform=f'rotate({turn})'), 1.4)


tape('tape_1', mix(PAPER, AMBER, 0.35), 78, 84)
tape('tape_2', mix(TIDE, HARBOUR, 0.4), 78, -8)
tape('tape_3', mix(BRASS, PAPER, 0.3), 78, 12)
tape('tape_4', tone(RUST, -0.02), 66, -78)

# ---------- the matchbox, and who lives there
match = shade_flat(196, 128, 5, 0.6, 7) + rect(-98, -64, 196, 128, lin(tone(PAPER, 0.2), PAPER, tone(PAPER, -0.2), a=50), 5)
match += rect(-98, 42, 196, 22, tone(WALNUT, -0.2)) + rect(-86, -54, 172, 88, 'none', 4, stroke=RUST, stroke_width=3)
match += move(sign('light', RUST, 56), -46, -10) + write('TINY', 28, -26, 24, UMBER) + write('LIGHTS', 28, 2, 24, UMBER)
box('matchbox', 260, 190, match, 2.6)

home = rect(-92, -30, 184, 88, lin(tone(HONEY, 0.1), tone(HONEY, -0.35)), 5) + rect(-82, -22, 164, 72, tone(UMBER, -0.3), 3)
home += move(rect(-70, -16, 140, 50, lin(tone(RUST, 0.25), RUST, tone(RUST, -0.25)), 12), 0, 14)
home += ''.join(move(sign('heart', tone(RUST, 0.55), 16), x, 30) for x in (-44, 0, 44))
box('bed', 240, 150, shade_flat(184, 100, 5, 0.5, 8) + home, 2.2)
box('mouse', 240, 240, drawing('mouse-face', 180))

for name, w, h, r in (
    ('crate', 700, 456, 6),
    ('trunk', 606, 398, 28),
    ('hatbox', 654, 454, 80),
    ('tin', 604, 426, 34),
    ('matchbox', 516, 340, 12),
):
    box(f'{name}_ajar', w + 60, h + 60, ajar(w, h, r))

# ---------- in its room: shut, and with all of them open
shut = cast(0, 74, 130, 22, 0.7) + crate(-105, 74, 200, 132)
box('exhibit', 260, 220, shut + move(ticket, 40, 10, 0.45, 8))

nest, high = cast(0, 74, 130, 22, 0.7), 148
for c in (HONEY, mix(HARBOUR, INK, 0.2), mix(PLUM, RUST, 0.35), BRASS):
    wide = high * 1.36
    nest += rect(-wide / 2, 74 - high, wide, high, lin(tone(c, 0.25), c, tone(c, -0.35), a=50), 7)
    nest += rect(-wide / 2 + 9, 74 - high + 9, wide - 18, high - 14, tone(c, -0.72), 4)
    high -= 34
box('exhibit_open', 260, 220, nest)
