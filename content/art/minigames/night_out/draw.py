"""The two halves of a king, side by side. One of them was out last night."""
from corners import *
from court import *
from places import places

R.seed('night_out')
KING = ('king', RUST, HONEY, 'star', tone(UMBER, 0.15))
W, H, K = 560, 540, 3.7
AT = {
    name: places('mg_night_out', f'{name}_out', around='pictures')[0]
    for name in ('feather', 'eye', 'crumbs', 'ticket', 'leaf', 'button', 'paw', 'sign', 'sweet')
}
AT = {name: (x - 296, y) for name, (x, y) in AT.items()}


def at(what, name, turn=0, size=1):
    return move(what, *AT[name], size, turn)


def sceptre():
    return (
        rect(-6, -44, 12, 150, tube(BRASS), 4) + circ(0, -58, 24, ball(TIDE))
        + path('M-24 -60Q0 -48 24 -60M0 -82Q8 -58 0 -34', stroke=BRASS, stroke_width=5)
        + path('M-20 -36H20L11 -18H-11Z', metal())
    )


def lolly():
    swirl = circ(0, -58, 36, ball(mix(RUST, PAPER, 0.55)))
    swirl += path(
        'M0 -58Q10 -70 16 -56Q16 -38 -4 -38Q-26 -42 -22 -64Q-14 -86 10 -82Q32 -74 30 -50', stroke=RUST, stroke_width=8,
        stroke_linecap='round'
    )
    return rect(-4.5, -24, 9, 130, lin('#fff8e6', tone(PAPER, -0.2), a=0), 4) + swirl


def regalia():
    """What both halves wear, so that there is something to compare."""
    stars = [(-222, 176), (-176, 228), (-140, 150), (-100, 232), (-104, 96), (222, 176), (176, 236), (112, 212), (104, 100)]
    ermine = [(-62, 62), (-34, 84), (-8, 92), (24, 86), (52, 66), (-20, 64), (14, 62)]
    chain = [(x, 198 - (x / 14.5) ** 2) for x in range(-138, 139, 12)]
    s = ''.join(move(sign('star', tone(RUST, -0.22), 22), x, y, 1, 11 * i) for i, (x, y) in enumerate(stars))
    s += ''.join(path('M0 -6Q5 2 0 7Q-5 2 0 -6Z', INK, transform=f'translate({x},{y})') for x, y in ermine)
    return (
        s
        + ''.join(
            circ(x, y, 7, 'none', stroke=tone(BRASS, -0.3), stroke_width=5)
            + circ(x, y, 7, 'none', stroke=mix(HONEY, PAPER, 0.45), stroke_width=3)
            for x, y in chain
        )
    )


def portrait(was_out):
    s = shade_flat(W, H, 24, 0.5, 9) + rect(-W / 2, -H / 2, W, H, lin('#fbeed0', PAPER, '#d8c194', a=55), 24)
    king = move(half(*KING[:3], '', KING[4], ''), 0, 252, K)
    inner = f'M{-W / 2 + 20} {-H / 2 + 20}H{W / 2 - 20}V{H / 2 - 16}H{-W / 2 + 20}Z'
    body = at(drawing('feather', 92, 52 if was_out else 8), 'feather') + clip(king, inner) + regalia()
    hand = at((lolly() if was_out else sceptre()), 'sweet', 8) + at(move(fist(KING[1]), 0, -30, 2.7), 'sweet', 0)
    body += at(sign('moon' if was_out else 'star', RUST, 66), 'sign')
    body += hand
    if was_out:
        body += at(drawing('fallen-leaf', 46, 30), 'leaf') + at(drawing('admission-tickets', 46, -24), 'ticket')
        body += at(
            rect(-17, -13, 33, 27, mix(SKIN, '#c9b48c', 0.55), 9)
            + path('M-13 0Q0 11 13 0', stroke=INK, stroke_width=5.5, stroke_linecap='round'),
            'eye'
        )
        body += at(
            ''.join(
                circ(R.uniform(-26, 26), R.uniform(-16, 18), R.uniform(2.2, 3.8), ball(mix(HONEY, AMBER, 0.6)))
                for _ in range(7)
            )
            + path('M-10 6Q0 12 8 4', stroke='#c4402c', stroke_width=6, stroke_linecap='round'),
            'crumbs'
        )
        body += at(g(drawing('paw-prints', 58, 24), opacity=0.4), 'paw')
    else:  # a brooch and a handkerchief, where a leaf and a ticket will stick
        body += at(circ(0, 0, 19, metal()) + circ(0, 0, 14, ball(RUST)), 'leaf')
        body += at(path('M-20 12L-8 -16L4 2L14 -14L22 12Z', '#fff8e6', stroke=tone(PAPER, -0.3), stroke_width=2, stroke_linejoin='round'), 'ticket')
    body += at(
        circ(0, 0, 15, mix(HONEY, BRASS, 0.1))
        + (
            path(
                'M-6 -5L6 5M6 -5L-6 5', stroke=tone(UMBER, 0.2), stroke_width=2.6
            ) if was_out else circ(0, 0, 14, ball(BRASS))
            + circ(-4, -2, 2, UMBER) + circ(4, -2, 2, UMBER)
        ),
        'button'
    )
    s += clip(body, inner) + rect(-W / 2 + 20, -H / 2 + 20, W - 40, H - 36, 'none', 10, stroke=tone(HONEY, -0.1), stroke_width=4)
    return s + rect(-W / 2 + 20, H / 2 - 22, W - 40, 9, metal())


save_piece('minigames/night_out/board', 1240, 600, move(portrait(False), -296, 0) + move(portrait(True), 296, 0))
ring_ = path('M-4 -42Q34 -46 42 -10Q46 34 4 42Q-38 42 -43 4Q-44 -32 -10 -43', stroke_linecap='round', stroke='#c4402c', stroke_width=6)
save_piece(
    'minigames/night_out/found', 100, 100,
    path(
        'M-4 -42Q34 -46 42 -10Q46 34 4 42Q-38 42 -43 4Q-44 -32 -10 -43', stroke='#fff3d0', stroke_width=11, opacity=0.7
    )
    + ring_
)
save_piece(
    'minigames/night_out/sparkle', 90, 90,
    circ(0, 0, 40, rad((0, '#ff9a70', 0.8), (1, RUST, 0)))
    + path('M-18 -18L18 18M18 -18L-18 18', stroke='#c4402c', stroke_width=8, stroke_linecap='round')
)
save_piece(
    'minigames/night_out/counter', 150, 70,
    shade_flat(130, 54, 12, 0.5, 4) + rect(-65, -27, 130, 54, metal(), 12)
    + rect(-59, -21, 118, 42, lin(tone(NIGHT, 0.14), tone(NIGHT, -0.2)), 8)
)

# What stands for it in its room.
pic = shade_flat(168, 250, 9, 0.5, 5) + rect(-84, -125, 168, 250, lin('#fbeed0', PAPER, '#d8c194', a=55), 9)
up = clip(half(*KING, ''), 'M-76 -117H76V0H-76Z')
save_piece('minigames/night_out/exhibit', 130, 170, move(pic + up + g(up, transform='rotate(180)') + rect(-76, -1.6, 152, 3.2, metal()), 0, 0, 0.62, -4))
save_piece('minigames/night_out/exhibit_sweet', 50, 70, move(lolly(), 0, 4, 0.3))

# Found out, he may as well sleep.
lid = circ(0, 0, 13, mix(SKIN, '#d9bd92', 0.5)) + path('M-13 0Q0 11 13 0', stroke=INK, stroke_width=5.5, stroke_linecap='round')
snore = ''.join(
    path(
        f'M{x - r} {y - r}H{x + r}L{x - r} {y + r}H{x + r}', stroke=RUST, stroke_width=r * 0.42, stroke_linecap='round',
        stroke_linejoin='round'
    )
    for x, y, r in ((-70, -36, 9), (-96, -70, 13), (-128, -112, 18))
)
save_piece('minigames/night_out/asleep', 320, 300, lid + snore)
