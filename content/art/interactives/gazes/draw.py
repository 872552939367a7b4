"""Five ancestors who can't help looking at whoever it was."""
from corners import *
from people import PEOPLE

R.seed('gazes')
PLACES = {'captain': (-350, -62), 'lady': (-180, 86), 'judge': (0, -66), 'boy': (180, 84), 'aunt': (352, -58)}  # downwards
W, H = 166, 206
SKINS = {'captain': '#d99b6e', 'lady': '#f0cfae', 'judge': '#e6b890', 'boy': '#eab98d', 'aunt': '#e9c7a6'}
GROUNDS = {'captain': HARBOUR, 'lady': PLUM, 'judge': WALNUT, 'boy': MOSS, 'aunt': mix(TIDE, SLATE, 0.4)}
FRAMES_OF = {'captain': BRASS, 'lady': mix(BRASS, RUST, 0.4), 'judge': WALNUT, 'boy': HONEY, 'aunt': BRASS}


def eyes(look, cross=False):
    """Large ones; `look` is where to, in both directions up to 1."""
    s = ''
    for x in (-19, 19):
        s += circ(x, 0, 14.5, '#fffaf0', 16, stroke=tone(UMBER, 0.1), stroke_width=1.6)
        s += circ(x + look[0] * 8, look[1] * 9, 6.8, INK) + circ(x + look[0] * 8 - 2, look[1] * 9 - 2.4, 2.2, '#ffffff')
    brow = 'M-36 -17Q-20 -28 -7 -19M36 -17Q20 -28 7 -19' if not cross else 'M-36 -26L-8 -17M36 -26L8 -17'
    return s + path(brow, stroke=UMBER, stroke_width=5, stroke_linecap='round')


def shaded(c):
    return lin(tone(c, 0.3), c, tone(c, -0.35), a=50)


def person(who, look, extra=''):
    """Head and shoulders, with the eyes at 0, -8."""
    c = SKINS[who]
    coat = {'captain': HARBOUR, 'lady': RUST, 'judge': INK, 'boy': TIDE, 'aunt': PLUM}[who]
    s = path('M-84 110Q-78 52 -28 46H28Q78 52 84 110Z', shaded(coat)) + rect(-15, 26, 30, 30, tone(c, -0.2), 8)
    back, front, mouth = '', '', path('M-13 32Q0 38 13 32', stroke=tone(RUST, -0.2), stroke_width=4, stroke_linecap='round')
    if who == 'captain':
        front = path('M-50 -30Q-58 -72 0 -76Q58 -72 50 -30Q0 -46 -50 -30Z', shaded(HARBOUR))
        front += path('M-44 -30Q0 -18 44 -30Q0 -46 -44 -30Z', INK) + move(sign('anchor', LAMP, 24), 0, -56)
        mouth = path('M-46 8Q-50 62 0 70Q50 62 46 8Q30 28 10 22Q0 16 -10 22Q-30 28 -46 8Z', lin('#f2ead8', '#c9c2b0'))
        mouth += path('M-12 36Q0 44 12 36', stroke=RUST, stroke_width=4, stroke_linecap='round')
    if who == 'lady':
        back = ''.join(circ(x, y, 22, shaded(HONEY)) for x, y in ((-42, -4), (42, -4), (-44, 26), (44, 26)))
        front = circ(0, -42, 76, shaded(mix(PLUM, RUST, 0.4)), 15)
        front += path('M-36 -46Q-34 -86 0 -86Q34 -86 36 -46Q0 -36 -36 -46Z', shaded(mix(PLUM, RUST, 0.4)))
        front += rect(-36, -56, 72, 9, LAMP) + path('M24 -60Q62 -72 58 -96Q34 -92 24 -60Z', lin(FOAM, MIST))
        mouth = path('M-9 32Q-4 27 0 30Q4 27 9 32Q0 40 -9 32Z', RUST)
    if who == 'judge':
        back = ''.join(circ(x * 44, y, 19, shaded(PAPER)) for x in (-1, 1) for y in (-36, -8, 20, 46))
        front = path('M-48 -26Q-46 -74 0 -74Q46 -74 48 -26Q24 -44 0 -36Q-24 -44 -48 -26Z', shaded(PAPER))
        front += path(
            'M-26 -66Q-18 -52 -28 -42M0 -72V-42M26 -66Q18 -52 28 -42', stroke=tone(PAPER, -0.3), stroke_width=3
        )
        mouth = path('M-14 36Q0 29 14 36', stroke=tone(RUST, -0.3), stroke_width=4.5, stroke_linecap='round')
    if who == 'boy':
        front = path(
            'M-46 -16Q-58 -66 -20 -64Q-10 -90 8 -68Q22 -86 26 -64Q58 -62 46 -16Q34 -42 0 -40Q-34 -42 -46 -16Z',
            shaded(RUST)
        )
        front += ''.join(circ(x, y, 2, RUST, opacity=0.6) for x, y in ((-30, 18), (-22, 22), (24, 18), (32, 22)))
        mouth = circ(0, 33, 6, '#5d1f22', 7)  # he whistles
    if who == 'aunt':
        back = circ(0, -66, 24, shaded(MIST)) + circ(0, -14, 52, shaded(MIST), 54)
        front = path('M-48 -16Q-44 -60 0 -60Q44 -60 48 -16Q30 -44 0 -44Q-30 -44 -48 -16Z', shaded(MIST))
        front += ''.join(circ(x, -8, 19, 'none', 20, stroke=BRASS, stroke_width=3.5) for x in (-19, 19))
        mouth = path('M-10 34H10', stroke=tone(RUST, -0.2), stroke_width=4.5, stroke_linecap='round')
    s += back + path('M-46 -14Q-46 -58 0 -58Q46 -58 46 -14Q44 40 0 52Q-44 40 -46 -14Z', shaded(c))
    s += ''.join(circ(x, 18, 9, RUST, 6, opacity=0.25) for x in (-30, 30))
    s += path('M0 4Q8 20 -2 21', stroke=tone(c, -0.35), stroke_width=3.5, stroke_linecap='round')
    return s + mouth + move(eyes(look, who == 'judge'), 0, -8) + front + extra


def frame(who, body):
    c, g_ = FRAMES_OF.get(who, BRASS), GROUNDS.get(who, SLATE)
    s = shade_flat(W - 4, H - 4, 8, 0.6, 9) + rect(-W / 2, -H / 2, W, H, lin(tone(c, 0.45), c, tone(c, -0.45), a=50), 9, filter=rim(2, 6))
    s += rect(-W / 2 + 8, -H / 2 + 8, W - 16, H - 16, 'none', 5, stroke=tone(c, -0.4), stroke_width=2)
    w, h = W / 2 - 17, H / 2 - 17
    inner = rect(-w, -h, 2 * w, 2 * h, rad((0, tone(g_, 0.35)), (1, tone(g_, -0.5)), c=(0.4, 0.35), r=0.8)) + move(body, 0, 16, 0.96)
    s += clip(inner, f'M{-w} {-h}H{w}V{h}H{-w}Z') + rect(-w, -h, 2 * w, 2 * h, 'none', stroke=tone(c, -0.6), stroke_width=3)
    return s + path(f'M{-w + 4} {-h + 4}H{w * 0.2}L{-w + 4} {h * 0.3}Z', '#ffffff', opacity=0.07)


def towards(who, target):
    (x, y), (tx, ty) = PLACES[who], PLACES[target]
    far = math.hypot(tx - x, ty - y)
    return (tx - x) / far, (ty - y) / far


crumbs = move(drawing('cookie', 40, 14), 42, 52) + ''.join(circ(R.uniform(-14, 16), R.uniform(40, 52), 1.8, HONEY) for _ in range(9))
hidden = path('M-64 -40Q-70 -92 -46 -84Q-38 -104 -26 -84Q-14 -92 -20 -60Z', shaded(RUST))
hidden += ''.join(circ(x, -62, 7, '#fffaf0') + circ(x + 2, -61, 3.4, INK) for x in (-55, -39))
for who in PLACES:
    # First they look at him, then at where he hides, then at somebody else.
    at_him = frame(who, person(who, (-0.75, -0.8), crumbs) if who == 'boy' else person(who, towards(who, 'boy')))
    save_piece(f'interactives/gazes/{who}_1', W + 28, H + 28, at_him)
    if who == 'boy':
        after = frame(who, ''.join(circ(x, y, 3, HONEY) for x, y in ((-20, 56), (-4, 62), (10, 54), (24, 64), (38, 58))))
    else:
        after = frame(who, (hidden if who == 'lady' else '') + person(who, (-0.55, -0.85) if who == 'lady' else towards(who, 'lady')))
    save_piece(f'interactives/gazes/{who}_2', W + 28, H + 28, after)
    save_piece(f'interactives/gazes/{who}_3', W + 28, H + 28, frame(who, person(who, (0, 0))))
mirror = shade_round(66, 0.6)
mirror += circ(0, 0, 68, lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.45), a=50), 74, filter=rim(2, 6))
mirror += ''.join(
    circ(math.cos(a) * 62, math.sin(a) * 68, 4, tone(BRASS, 0.3))
    for a in (math.pi * k / 8 for k in range(16))
)
oval = 'M-54 0A54 60 0 1 0 54 0A54 60 0 1 0 -54 0Z'
seen = circ(0, 0, 60, lin(mix(FOAM, TIDE, 0.35), mix(TIDE, HARBOUR, 0.5)), 64) + move(PEOPLE['ines'].whole('worried'), -4, 6, 0.33)
mirror += clip(seen, oval) + path('M-40 -30Q-28 -50 -8 -54M-46 -12L-43 -20', stroke='#ffffff', stroke_width=5, stroke_linecap='round', opacity=0.6)
save_piece('interactives/gazes/mirror', 170, 180, mirror)

# Who was wronged turns to the wall.
back_ = shade_flat(W - 4, H - 4, 8, 0.6, 9)
back_ += rect(-W / 2, -H / 2, W, H, lin(tone(HONEY, 0.15), tone(HONEY, -0.35), a=50), 5, filter=rim(2, 6))
back_ += rect(-W / 2 + 18, -H / 2 + 18, W - 36, H - 36, lin(tone(PAPER, -0.25), tone(PAPER, -0.45)))
back_ += path(f'M{-W / 2 + 18} 0H{W / 2 - 18}M0 {-H / 2 + 18}V{H / 2 - 18}', stroke=tone(HONEY, -0.2), stroke_width=11)
back_ += path(f'M{-W / 2 + 9} -40Q0 -14 {W / 2 - 9} -40', stroke=UMBER, stroke_width=3)
back_ += ''.join(circ(x * (W / 2 - 9), -40, 4, BRASS) for x in (-1, 1))
save_piece(
    'interactives/gazes/back', W + 28, H + 28,
    back_
    + move(
        rect(-26, -13, 52, 26, PAPER, 3)
        + path('M-16 4Q0 -8 16 4', stroke=RUST, stroke_width=3.5, stroke_linecap='round'),
        28, 52, 1, -8
    )
)

wall_ = mix(RUST, PLUM, 0.35)
board = rect(-480, -290, 960, 580, lin(tone(wall_, 0.05), tone(wall_, -0.4), a=60))
board += ''.join(
    move(sign('leaf', tone(wall_, 0.07), 34, 2.4), x + (y // 70 % 2) * 40, y, 1, 20)
    for x in range(-460, 480, 80)
    for y in range(-270, 220, 70)
)
board += ''.join(
    glow(x, -220, 230, LAMP, 0.4)
    + path(f'M{x - 62} -262H{x + 62}', stroke=BRASS, stroke_width=11, stroke_linecap='round')
    + path(f'M{x} -262V-284', stroke=BRASS, stroke_width=5)
    for x in (-350, 0, 352)
)
board += rect(-480, 226, 960, 64, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4))) + rect(-480, 222, 960, 9, lin(tone(HONEY, 0.3), tone(HONEY, -0.3)))
board += move(
    shade_flat(330, 34, 4, 0.5, 3)
    + rect(
        -165, -17, 330, 34, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.25), a=20), 5, stroke=tone(BRASS, -0.5),
        stroke_width=1.5
    )
    + ''.join(move(screw(3.6), x, 0) for x in (-152, 152)),
    0, 252
)
save_piece('interactives/gazes/board', 960, 580, board)

# ---------- a few of them on their wall; in the end only the eyes move
near_ = ''.join(
    move(frame(who, person(who, look)), x, y, 0.34, r)
    for who, look, x, y, r in (
        ('captain', (1, 0.1), -36, -14, -5), ('aunt', (-1, 0.2), 36, -18, 4), ('boy', (-0.7, -0.8), 2, 26, 3)
    )
)
save_piece('interactives/gazes/near', 160, 150, near_)
near_ = ''.join(move(frame(who, person(who, (0, 0))), x, y, 0.34, r) for who, x, y, r in (('captain', -36, -14, -5), ('aunt', 36, -18, 4), ('boy', 2, 26, 3)))
save_piece('interactives/gazes/near_out', 160, 150, near_)
