"""A long table in the parlour, five chairs, a cat at its end, and five guests with a card each: whom they won't sit beside."""
from folk import *
from corners import sleeping_cat
from rooms import _pattern

R.seed('dinner_party')
W, H = 960, 580
X = (-336, -168, 0, 168, 336)
WALL = mix(MOSS, HARBOUR, 0.62)

s = rect(-W / 2, -H / 2, W, H, rad((0, tone(WALL, 0.25)), (0.6, WALL), (1, tone(WALL, -0.5)), c=(0.45, 0.25), r=0.8))
s += rect(-W / 2, -H / 2, W, 330, _pattern('damask', WALL))
s += rect(-W / 2, 60, W, H / 2 - 60, lin(tone(HONEY, -0.5), tone(HONEY, -0.15)))
s += ''.join(line([(x, 60), (x * 1.7, 290)], tone(HONEY, -0.65), 2, False) for x in range(-480, 481, 68))
for x in X:  # chairs with a heart cut into the back
    back_ = path(
        'M-46 60V-70Q-46 -108 0 -112Q46 -108 46 -70V60Z', lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.4), a=20),
        stroke=tone(WALNUT, -0.6), stroke_width=2
    )
    back_ += path('M-34 50V-64Q-34 -94 0 -97Q34 -94 34 -64V50Z', lin(tone(MOSS, 0.15), tone(MOSS, -0.35), a=20))
    s += move(back_ + ''.join(circ(u, v, 2.6, ball(BRASS)) for u, v in ((-18, -56), (18, -56), (0, -30))), x, 0)
save_piece('interactives/dinner_party/board', W, H, s)

T = W - 24  # up to the frame
top = rect(-T / 2, -54, T, 16, lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.2)))
top += rect(-T / 2, -38, T, 88, lin(mix(MOSS, HARBOUR, 0.3), tone(mix(MOSS, HARBOUR, 0.3), -0.45)))
top += ''.join(
    path(f'M{x} -38Q{x + 8} 6 {x - 4} 50', stroke='#04121a', stroke_width=7, opacity=0.16)
    for x in range(-450, 470, 74)
)
top += line([(-T / 2, 44), (T / 2, 44)], BRASS, 3, False, stroke_dasharray='12 6')
save_piece('interactives/dinner_party/table', W, 120, top)
save_piece('interactives/dinner_party/cat', 130, 110, move(sleeping_cat(), 0, 0, 0.54))
save_piece(
    'interactives/dinner_party/label', 520, 96,
    shade_flat(500, 82, 3, 0.5, 4) + rect(-250, -41, 500, 82, lin('#fbf1da', tone(PAPER, -0.08), a=55), 3)
    + ''.join(circ(x, 0, 4, ball(BRASS)) for x in (-240, 240))
)


def badge(body, crossed):
    """A card of 64 by 64 on the coat."""
    c = RUST if crossed else LEAF
    card_ = shade_flat(64, 64, 6, 0.5, 3) + rect(-32, -32, 64, 64, lin('#fffaf0', PAPER, a=55), 6) + clip(body, 'M-28 -28H28V28H-28Z')
    return (
        card_
        + (
            line([(25, -25), (-25, 25)], '#fff4e0', 8, False, opacity=0.7)
            + line([(25, -25), (-25, 25)], c, 5, False) if crossed else ''
        )
        + rect(-28, -28, 56, 56, 'none', 3, stroke=c, stroke_width=4)
    )


NOT_BESIDE = {'girl': 'fisher', 'baker': 'fisher', 'captain': 'girl', 'lady': 'girl', 'fisher': 'captain'}
for who, other in NOT_BESIDE.items():
    # Head and shoulders of the other one, as large as a thumb.
    guest = move(person(who), 0, 96, 0.98) + move(badge(move(person(other), 0, 76, 0.54), True), 38, 22)
    if who == 'girl':
        guest += move(badge(drawing('cat-face', 48), False), -38, 22)
    save_piece(f'interactives/dinner_party/{who}', 160, 220, guest)

# ---------- when all are content: nobody needs a card any more, and there are candles and cups
feast_ = clip(''.join(move(person(who), x, 34, 0.98) for who, x in zip(('girl', 'baker', 'captain', 'lady', 'fisher'), X)), f'M{-W / 2} -190H{W / 2}V-6H{-W / 2}Z')
for x in X:
    cup = cast(2, 8, 20, 5, 0.5)
    cup += path('M-15 -14H15Q14 8 5 8H-5Q-14 8 -15 -14Z', lin('#fffdf4', PAPER, tone(PAPER, -0.3), a=10))
    cup += circ(0, -14, 15, HONEY, 4)
    cup += path(
        f'M-4 -22q-7 -9 0 -18t0 -16M6 -22q-7 -9 0 -18', stroke='#fffdf4', stroke_width=3, opacity=0.6,
        stroke_linecap='round'
    )
    feast_ += move(cup, x + 56, 4)
for x in (-252, -84, 84, 252):
    feast_ += glow(x, -52, 70, AMBER, 0.5) + rect(x - 5, -40, 10, 46, lin('#fff3d4', tone(PAPER, -0.2), a=0), 2)
    feast_ += circ(x, 8, 16, metal(), 5) + path(f'M{x} -66Q{x + 8} -50 {x} -42Q{x - 8} -50 {x} -66Z', '#fff6d8')
save_piece('interactives/dinner_party/feast', 960, 380, feast_)

# ---------- the same party of wooden dolls, as it stands on the parlour's rug: before a laid table, and then at it
SEATS = (-92, -46, 0, 46, 92)
chairs_ = ''.join(
    path(
        f'M{x - 15} -18V-38Q{x - 15} -52 {x} -53Q{x + 15} -52 {x + 15} -38V-18Z',
        lin(tone(MOSS, 0.25), tone(MOSS, -0.25)), stroke=tone(WALNUT, 0.15), stroke_width=4
    )
    for x in SEATS
)
board_ = cast(0, 20, 132, 9, 0.6) + ''.join(rect(x, 8, 8, 14, WALNUT) for x in (-108, 100))
board_ += rect(-112, -13, 224, 25, lin(tone(mix(MOSS, HARBOUR, 0.3), 0.2), tone(MOSS, -0.3)), 2)
board_ += line([(-110, 8), (110, 8)], BRASS, 2, False, stroke_dasharray='6 3')
board_ += rect(-118, -21, 236, 9, lin(tone(HONEY, 0.5), HONEY), 2) + ''.join(circ(x, -18, 10, PAPER, 2.6) for x in SEATS)


def candles(*where):
    return ''.join(
        glow(x, -38, 34, AMBER, 0.7) + rect(x - 2.5, -34, 5, 15, PAPER) + circ(x, -38, 3, LAMP, 5) for x in where
    )


def dolls(guests, y):
    return ''.join(move(person(who), x, y, 0.3) for who, x in zip(guests, SEATS))


waiting = chairs_ + board_ + candles(-23, 23) + dolls(('lady', 'fisher', 'girl', 'captain', 'baker'), 44)
seated = chairs_ + dolls(('girl', 'baker', 'captain', 'lady', 'fisher'), 6) + board_ + candles(-69, -23, 23, 69)
save_piece('interactives/dinner_party/dolls', 270, 140, waiting)
save_piece('interactives/dinner_party/dolls_seated', 270, 140, seated)
