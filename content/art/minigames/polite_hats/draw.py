"""The door of a safe with four gentlemen on it. Their hats are the lock."""
from corners import *
from places import place_of

R.seed('polite_hats')
DOOR = mix(MOSS, HARBOUR, 0.62)
LOW, STEP, WIN = -60, 44, (3, 1, 4, 2)
SKIN = [mix(PAPER, HONEY, 0.35), mix(HONEY, WALNUT, 0.35), mix(PAPER, RUST, 0.18), mix(WALNUT, UMBER, 0.2)]
HAIR = [mix(SLATE, FOAM, 0.5), INK, mix(RUST, HONEY, 0.4), UMBER]
COATS = [PLUM, tone(HARBOUR, 0.1), WALNUT, RUST]


def face(i):
    """From the brim of his hat downwards; 0, 0 is the middle of his face."""
    k, h = SKIN[i], HAIR[i]
    s = ''.join(circ(x, 4, 11, tone(k, -0.1), 15) for x in (-50, 50))
    s += circ(0, 0, 50, rad((0, tone(k, 0.3)), (0.6, k), (1, tone(k, -0.35)), c=(0.36, 0.3), r=0.8), 62)
    s += ''.join(path(f'M{x * 50} -34Q{x * 56} -4 {x * 46} 16Q{x * 40} -8 {x * 40} -34Z', h) for x in (-1, 1))
    return s + circ(0, 10, 9, tone(k, -0.12), 12) + circ(-3, 6, 4, tone(k, 0.5), opacity=0.6)


def moustache(i, glad=False):
    h, y = HAIR[i], 26
    lift = -14 if glad else 10
    if i == 1:
        return rect(-17, y - 5, 34, 10, h, 5)
    if i == 2:
        return (
            path(
                f'M0 {y - 6}Q-20 {y - 12} -34 {y + 4}Q-36 {y + 38} 0 {y + 44}Q36 {y + 38} 34 {y + 4}Q20 {y - 12} 0 {y - 6}Z',
                lin(tone(h, 0.25), h)
            )
            + path(
                f'M-12 {y + 8}Q0 {y + (18 if glad else 4)} 12 {y + 8}', stroke=UMBER, stroke_width=4,
                stroke_linecap='round'
            )
        )
    return path(f'M0 {y - 4}Q-22 {y - 8} -42 {y + lift}Q-24 {y + 14} 0 {y + 6}Q24 {y + 14} 42 {y + lift}Q22 {y - 8} 0 {y - 4}Z', lin(tone(h, 0.3), h))


def eyes(i, glad=False):
    if glad:
        return ''.join(
            path(f'M{x - 10} -6Q{x} -18 {x + 10} -6', stroke=UMBER, stroke_width=4.500, stroke_linecap='round')
            + circ(x * 1.5, 14, 9, RUST, 6, opacity=0.35)
            for x in (-19, 19)
        )
    s = ''.join(
        circ(x, -8, 8, '#fff6e0', 6) + circ(x + 2, -11, 3.6, INK)
        + path(
            f'M{x - 11} -20L{x + 11} {-24 if x > 0 else -18}', stroke=HAIR[i], stroke_width=5, stroke_linecap='round'
        )
        for x in (-19, 19)
    )
    return s + (circ(19, -8, 14, 'none', stroke=BRASS, stroke_width=3) + path('M32 0Q44 30 38 60', stroke=BRASS, stroke_width=1.6) if i == 0 else '')


s = shade_flat(900, 590, 34, 0.6, 10) + rect(-450, -298, 900, 592, lin(tone(SLATE, 0.3), SLATE, tone(SLATE, -0.5), a=50), 34)
s += rect(-430, -280, 860, 556, lin(tone(DOOR, 0.2), DOOR, tone(DOOR, -0.3), a=50), 22) + rect(-418, -268, 836, 532, 'none', 16, stroke=metal(), stroke_width=4)
s += ''.join(put(screw(8), x, y) for x in (-440, 440) for y in (-200, -70, 70, 200))
s += ''.join(
    path(f'M{x * 408} {y * 256}q{-x * 40} 0 {-x * 40} {-y * 40}', stroke=BRASS, stroke_width=3)
    for x in (-1, 1)
    for y in (-1, 1)
)
for i in range(4):
    x = place_of('mg_polite_hats', f'hat_{i + 1}', around='stage')[0]
    top = -(LOW + WIN[i] * STEP)
    niche = f'M{x - 88} 246V-170Q{x - 88} -246 {x} -246Q{x + 88} -246 {x + 88} -170V246Z'
    c = COATS[i]
    body = rect(x - 90, -250, 180, 500, lin(tone(PAPER, 0.1), mix(PAPER, HONEY, 0.3)))
    body += ''.join(path(f'M{x - 90 + j * 20} -250V250', stroke=tone(HONEY, 0.1), stroke_width=5, opacity=0.22) for j in range(10))
    body += rect(x - 22, top + 104, 44, 60, tone(SKIN[i], -0.2))
    body += path(
        f'M{x - 84} 260V{top + 196}Q{x - 78} {top + 152} {x - 24} {top + 142}L{x} {top + 176}L{x + 24} {top + 142}Q{x + 78} {top + 152} {x + 84} {top + 196}V260Z',
        lin(tone(c, 0.25), c, tone(c, -0.35), a=30)
    )
    body += path(f'M{x - 24} {top + 142}L{x} {top + 178}L{x + 24} {top + 142}L{x + 16} {top + 128}H{x - 16}Z', FOAM)
    body += path(
        f'M{x - 18} {top + 166}L{x} {top + 174}L{x + 18} {top + 166}V{top + 186}L{x} {top + 178}L{x - 18} {top + 186}Z',
        INK if i != 1 else RUST
    )
    body += ''.join(circ(x, top + y, 5, ball(BRASS)) for y in (214, 250, 286))
    body += move(face(i) + eyes(i) + moustache(i), x, top + 62)
    s += clip(body, niche) + path(niche, stroke='#04121a', stroke_width=9, opacity=0.35) + path(niche, stroke=metal(), stroke_width=6)
save_piece('minigames/polite_hats/board', 940, 620, s)
for i in range(4):
    save_piece(f'minigames/polite_hats/pleased_{i + 1}', 120, 110, clip(face(i), 'M-39 -33H39V54H-39Z') + eyes(i, True) + moustache(i, True))


# Whoever wears it can be moved up and down.
badge = circ(1, 3, 17, '#04121a', opacity=0.4) + circ(0, 0, 16, tone(BRASS, -0.5)) + circ(0, 0, 14, ball(BRASS))
badge += path('M0 -11L8 -2H-8ZM0 11L8 2H-8Z', INK)


def hat(i):
    """Its brim is at 0."""
    c = [INK, mix(UMBER, SLATE, 0.4), mix(HONEY, LAMP, 0.5), HARBOUR][i]
    silk = lin(tone(c, 0.05), tone(c, 0.42), c, tone(c, -0.3), a=0)
    band = [PLUM, INK, RUST, BRASS][i]
    if i == 0:
        s = path('M-44 -6Q-40 -50 -50 -88Q0 -98 50 -88Q40 -50 44 -6Z', silk) + path('M-44 -26Q0 -16 44 -26V-8Q0 2 -44 -8Z', band)
    elif i == 1:
        s = path('M-50 -6Q-56 -76 0 -76Q56 -76 50 -6Z', silk) + path('M-51 -22Q0 -12 51 -22V-8Q0 2 -51 -8Z', band)
    elif i == 2:
        s = path('M-48 -4L-45 -72H45L48 -4Z', silk)
        s += ''.join(path(f'M{x} -70V-6', stroke=tone(c, -0.35), stroke_width=1.4, opacity=0.6) for x in range(-40, 48, 8))
        s += circ(0, -72, 45, lin(tone(c, 0.55), tone(c, 0.2)), 10) + circ(0, -72, 34, 'none', 7, stroke=tone(c, -0.25), stroke_width=1.4)
        s += path('M-49 -34Q0 -24 49 -34V-8Q0 2 -49 -8Z', band) + path('M46 -30Q66 -70 50 -90Q36 -66 40 -30Z', lin(tone(PLUM, 0.4), PLUM))
    else:
        s = path('M-56 -30Q-76 -72 0 -78Q76 -72 56 -30Z', silk)
        s += path('M-54 -34Q0 -24 54 -34V-8Q0 4 -54 -8Z', tone(c, -0.4))
        s += path('M-54 -30Q0 -20 54 -30', stroke=BRASS, stroke_width=4) + move(sign('anchor', BRASS, 26), 0, -48)
    brim = path(
        'M-60 -6Q0 22 60 -6Q56 14 0 20Q-56 14 -60 -6Z', lin(tone(INK, 0.3), INK)
    ) if i == 3 else circ(0, -2, 78, silk, 13) + path('M-76 -2Q0 16 76 -2', stroke=tone(c, 0.5), stroke_width=2, opacity=0.6)
    return circ(3, 9, 74, '#04121a', 15, opacity=0.4, filter=blur(4)) + s + brim + move(badge, 0, -12)


for i in range(4):
    save_piece(f'minigames/polite_hats/hat_{i + 1}', 176, 120, move(hat(i), 0, 34))
glad = move(clip(face(3), 'M-39 -33H39V54H-39Z') + eyes(3, True) + moustache(3, True), 294, 62 - LOW - WIN[3] * STEP)
save_piece(
    'minigames/polite_hats/exhibit', 170, 190,
    cast(0, 84, 80, 9) + move(clip(s + glad, 'M192 248V-170Q194 -258 294 -258Q394 -258 396 -170V248Z'), -172, 12, 0.585)
)
save_piece('minigames/polite_hats/exhibit_hat', 110, 90, move(hat(3), 0, 22, 0.585))
