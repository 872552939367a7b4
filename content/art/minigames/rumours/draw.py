"""How a story goes round the harbour, along a fishing line on cork; and how the fish tell it, on the bottom of the sea."""
from folk import person
from corners import *
from places import places

R.seed('rumours')

W_, H_ = 164, 132
SEA = mix(TIDE, HARBOUR, 0.4)


def fish(l, c=TIDE, eye=1.0):
    """Looks to the left; round 0, 0."""
    k = l / 100
    s = path('M34 -4L58 -24Q52 0 58 22L34 6Z', lin(tone(c, 0.1), tone(c, -0.35)))
    s += path('M-14 -20Q4 -38 24 -18Z', tone(c, -0.25)) + path('M-4 16Q6 32 18 26L14 12Z', tone(c, -0.25))
    s += path('M-50 2Q-34 -26 0 -23Q28 -20 42 0Q24 20 -6 22Q-36 22 -50 2Z', lin(tone(c, 0.4), c, tone(c, -0.1), FOAM, a=84))
    s += path('M-24 -16Q-14 0 -24 16', stroke=tone(c, -0.4), stroke_width=2.4)
    s += ''.join(
        path(f'M{x} {y}q5 4 0 8', stroke=tone(c, -0.3), stroke_width=1.6, opacity=0.7)
        for x, y in ((-6, -10), (6, -8), (18, -6), (0, 2), (12, 3))
    )
    s += circ(-34, -5, 6 * eye, FOAM) + circ(-35, -5, 3.2 * eye, INK) + path('M-49 5Q-42 9 -37 6', stroke=INK, stroke_width=2)
    return move(s, 0, 0, round(k, 3))


def boat(l, c=RUST):
    k = l / 100
    return move(
        path('M-50 -14H50Q42 14 22 14H-24Q-44 12 -50 -14Z', lin(tone(c, 0.3), c, tone(c, -0.35)))
        + path('M-48 -8H47', stroke=tone(c, 0.5), stroke_width=3),
        0, 0, round(k, 3)
    )


def above(horizon=16):
    """The bay on a fine day."""
    s = rect(-90, -70, 180, 140, lin(mix(TIDE, PAPER, 0.5), mix(AMBER, PAPER, 0.6))) + rect(-90, horizon, 180, 90, lin(mix(TIDE, FOAM, 0.15), SEA))
    return s + threads([[(x, y), (x + 8, y - 2), (x + 16, y)] for x, y in ((-70, 28), (40, 32), (-20, 50), (-60, 56), (56, 54))], FOAM, 1.6, opacity=0.6)


def below(high=-14):
    """The same from below."""
    s = rect(-90, -70, 180, 140, lin(mix(AMBER, PAPER, 0.6), mix(AMBER, PAPER, 0.5)))
    s += path(f'M-90 {high}Q-60 {high - 6} -30 {high}T30 {high}T90 {high}V70H-90Z', lin(mix(TIDE, FOAM, 0.35), TIDE, HARBOUR, tone(HARBOUR, -0.4)))
    s += path('M-90 58Q-40 46 10 56T90 52V70H-90Z', mix(HONEY, HARBOUR, 0.45))
    return s + threads([[(x, 60), (x + 4, 44), (x - 3, 28)] for x in (-74, -66, 70, 77)], MOSS, 4)


def man(s, x, y, turn=0):
    return move(person('fisher'), x, y, s, turn)


def rod(x, y, tip, hook):
    return line([(x, y), tip], tone(HONEY, 0.2), 2.6, False) + line([tip, hook], FOAM, 1.2, False)


TOLD = {  # as the people tell it
    1: above() + man(0.42, -4, 12) + boat(110) + rod(12, 0, (36, -38), (38, -8)) + move(fish(20, MIST), 38, -2, 1, 90),
    2: above() + man(0.5, -16, 13) + boat(110) + move(fish(58, TIDE), 24, -8, 1, 64),
    3: above(30) + man(0.62, -36, 62) + move(fish(124, mix(TIDE, MOSS, 0.4)), 26, 0, 1, 84),
    4: above(-20) + move(man(0.2, 0, 2) + boat(34), 62, -14) + line([(48, -16), (0, -30), (-46, 14)], FOAM, 1.4) + move(fish(148, HARBOUR), -8, 30),
    5: above(14) + move(fish(184, mix(SLATE, MOSS, 0.5), 0.8), 2, 34, 1, -3) + path('M-34 12Q-10 -14 30 -6Q50 0 58 16Z', lin(LEAF, MOSS)) + move(rect(-5, -44, 10, 44, lin(PAPER, tone(PAPER, -0.2), a=0)) + rect(-4.4, -32, 8.8, 8, RUST) + rect(-4.4, -16, 8.8, 8, RUST) + rect(-3, -53, 6, 9, LAMP) + path('M-6 -53L0 -62L6 -53Z', RUST), 14, -5) + move(rect(-8, -10, 16, 11, PAPER) + path('M-11 -10L0 -19L11 -10Z', RUST), 38, 2) + move(boat(26) + path('M0 -4V-24L12 -6Z', FOAM), -66, 6) + rect(-90, 44, 180, 40, lin((0, SEA, 0.2), (1, SEA, 0.95))),
}
LISTENS = move(fish(34, AMBER), 50, 34)
HEARD = {  # as the fish tell it
    1: below() + move(man(0.22, 0, 2) + boat(40), -10, -18) + rod(-4, -36, (20, -46), (22, 24)) + path('M22 24q0 7 -5 5', stroke=FOAM, stroke_width=1.6) + LISTENS,
    2: below() + move(man(0.37, 0, 6) + boat(62), -14, -14) + rod(4, -42, (36, -52), (38, 14)) + LISTENS,
    3: below() + man(0.52, -16, 12) + move(boat(40), -23, 10) + LISTENS,
    4: below() + man(0.68, -22, 62) + LISTENS,
    5: below(34) + man(1.5, -14, 176) + line([(-10, 8), (30, 60)], PAPER, 8, False) + line([(-10, 8), (30, 60)], RUST, 8, False, stroke_dasharray='1 13') + move(fish(26, AMBER), 60, 52),
}


def picture(seen, edge_):
    s = shade_flat(W_ + 12, H_ + 12, 2, 0.5, 6) + rect(-W_ / 2 - 6, -H_ / 2 - 6, W_ + 12, H_ + 12, lin(tone(edge_, 0.25), edge_, tone(edge_, -0.1), a=50), 2)
    light = rad((0, '#ffe6ac', 0.18), (0.6, '#04121a', 0), (1, '#04121a', 0.4), c=(0.35, 0.3), r=0.85)
    return s + clip(seen + rect(-90, -70, 180, 140, light), f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z')


def fish_hook():
    return (
        path(
            'M0 -16Q10 -18 9 -6Q8 8 -2 7Q-10 5 -7 -4', stroke=tone(SLATE, 0.5), stroke_width=3.4, stroke_linecap='round'
        )
        + circ(0, -17, 4, 'none', stroke=tone(SLATE, 0.5), stroke_width=2.6)
    )


for i, seen in TOLD.items():
    save_piece(f'minigames/rumours/told_{i}', 196, 172, picture(seen, PAPER) + move(pin(RUST), 0, -H_ / 2 + 12, 0.9))
for i, seen in HEARD.items():
    save_piece(f'minigames/rumours/heard_{i}', 196, 172, picture(seen, mix(FOAM, MIST, 0.5)) + move(fish_hook(), 0, -H_ / 2 + 2))


def slip(c, top):
    w, h = 168, 112
    d = smooth(
        [
            (-w / 2 + 2, -h / 2), (0, -h / 2 + 2), (w / 2 - 1, -h / 2 - 1), (w / 2 + 1, 0), (w / 2 - 3, h / 2),
            (0, h / 2 - 3), (-w / 2, h / 2 + 1), (-w / 2 - 2, 4)
        ],
        k=0.06
    )
    s = path(d, '#04121a', opacity=0.5, transform='translate(2 6)', filter=blur(4)) + path(d, lin(tone(c, 0.3), c, tone(c, -0.15), a=50))
    return s + line([(w / 2 - 26, h / 2 - 2), (w / 2 - 2, h / 2 - 26)], tone(c, -0.3), 1.5, False) + move(top, 0, -h / 2 + 5, 0.9)


save_piece('minigames/rumours/slip', 196, 146, slip(mix(AMBER, PAPER, 0.65), move(pin(TIDE), 0, 12)))
save_piece('minigames/rumours/leaf', 196, 146, slip(mix(FOAM, MIST, 0.35), fish_hook()))
save_piece('minigames/rumours/chosen_picture', 210, 178, chosen(W_ + 12, H_ + 12, 4, RUST))
save_piece('minigames/rumours/chosen_slip', 210, 154, chosen(168, 112, 4, RUST))
glass = circ(0, 0, 15, rad((0, FOAM, 0.85), (1, MIST, 0.6))) + circ(0, 0, 15, 'none', stroke=metal(), stroke_width=5) + line([(11, 11), (23, 23)], WALNUT, 7)
save_piece('minigames/rumours/loupe', 60, 60, move(cast(3, 6, 20, 16, 0.35) + glass, -3, -3, 0.9))


# ---------- the boards, and the line that leads from mouth to mouth
def strung(kind, scene_stage, colour):
    spots = places('mg_rumours', f'{scene_stage}/{kind}_?', around=f'{scene_stage}/board')
    ends = [(x, y - H_ / 2 - 4) for x, y in spots]
    way = [(ends[0][0] - 120, ends[0][1] + 70)]
    for a, b in zip(ends, ends[1:]):
        way += [a, ((a[0] + b[0]) / 2, (a[1] + b[1]) / 2 + 16)]
    way += [ends[-1], (ends[-1][0] + 126, ends[-1][1] + 60)]
    return line(
        [(x + 2, y + 6) for x, y in way], '#04121a', 4, opacity=0.35, filter=blur(2)
    ) + line(way, colour, 3.6) + line([(x - 0.6, y - 1) for x, y in way], tone(colour, 0.6), 1.2), way


w, h = 1060, 500
cork_ = mix(HONEY, PAPER, 0.22)
crumbs_ = ''.join(
    circ(
        R.uniform(-w / 2, w / 2), R.uniform(-h / 2, h / 2), R.uniform(1.5, 6), vary(cork_, 0.35), R.uniform(1, 3.5),
        opacity=0.55
    )
    for _ in range(900)
)
cork = wooden(w, h, cork_, WALNUT) + clip(crumbs_, f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z') + sunk(w, h)
string, way = strung('photo', 'people', RUST)
x, y = way[0]
cork += string
cork += move(
    rect(-3.5, -60, 7, 120, tube(HONEY), 3) + circ(0, 16, 13, metal()) + circ(0, 16, 5, tone(BRASS, -0.4))
    + line([(0, 16), (12, 22)], WALNUT, 5),
    x + 8, y + 30, 1, -8
)
x, y = way[-1]
paper_ = shade_flat(60, 78, 2, 0.4, 4) + rect(-30, -39, 60, 78, lin(PAPER, tone(PAPER, -0.2), a=50), 1)
paper_ += rect(-24, -32, 48, 8, UMBER, opacity=0.8) + rect(-24, -18, 22, 20, SLATE, opacity=0.7)
paper_ += ''.join(rect(2, -18 + i * 7, 22, 2.4, UMBER, opacity=0.5) for i in range(7))
paper_ += ''.join(rect(-24, 8 + i * 7, 22, 2.4, UMBER, opacity=0.5) for i in range(4))
cork += move(paper_ + move(pin(), 0, -38, 0.8), x, y + 36, 1, 6)
save_piece('minigames/rumours/cork', 1180, 620, cork)

deep = kerb(w, h, tone(HARBOUR, 0.05))
deep += clip(
    path(
        f'M{-w / 2} 150Q-300 118 -60 156T300 140T{w / 2} 160V{h / 2}H{-w / 2}Z',
        lin(mix(HONEY, HARBOUR, 0.35), mix(HONEY, HARBOUR, 0.65))
    )
    + ''.join(
        path(f'M{x} -250L{x - 130} 250H{x - 40}L{x + 34} -250Z', lin((0, FOAM, 0.18), (1, FOAM, 0)))
        for x in (-360, -80, 210, 420)
    ),
    f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z'
)
for x in (-516, -498, -478, 470, 492, 512):
    l = R.uniform(150, 300)
    deep += line([(x, 240), (x + 14, 240 - l * 0.35), (x - 10, 240 - l * 0.7), (x + 6, 240 - l)], vary(MOSS, 0.2), 11)
    deep += line(
        [(x - 2, 240), (x + 12, 240 - l * 0.35), (x - 12, 240 - l * 0.7), (x + 4, 240 - l)], LEAF, 2, opacity=0.6
    )
deep += ''.join(circ(R.uniform(-500, 500), R.uniform(-230, 100), R.uniform(2, 7), 'none', stroke=FOAM, stroke_width=1.4, opacity=0.4) for _ in range(40))
string, way = strung('photo', 'fish', mix(MOSS, LEAF, 0.5))
deep += sunk(w, h) + string + move(fish(70, AMBER), way[0][0] + 12, way[0][1] + 26, 1, 12)
deep += g(move(fish(78, PLUM), 0, 0), transform=f'translate({way[-1][0] - 6:.0f} {way[-1][1] + 30:.0f}) scale(-1 1)')
save_piece('minigames/rumours/deep', 1180, 620, deep)

# ---------- and this is how large it was
def jar_(inside_=''):
    s = cast(0, 84, 74, 12, 0.6) + rect(-58, -84, 116, 168, lin((0, FOAM, 0.7), (0.5, MIST, 0.5), (1, FOAM, 0.65), a=0), 22)
    s += rect(-52, -44, 104, 122, lin((0, mix(TIDE, FOAM, 0.25), 0.92), (1, HARBOUR, 0.97)), 18) + inside_
    s += rect(-46, -102, 92, 24, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.3), a=0), 6)
    return s + rect(-58, -84, 116, 168, 'none', 22, stroke=FOAM, stroke_width=3, opacity=0.6) + line([(-44, -62), (-46, 40)], '#ffffff', 6, opacity=0.45)


save_piece('minigames/rumours/jar', 240, 320, move(jar_(move(fish(46, tone(FOAM, 0.1)), 0, 16)), 0, 0, 1.4))

# A pin that shines: this stays.
save_piece('minigames/rumours/right', 64, 64, move(halo(30, LEAF, 0.9), 0, 0) + circ(0, 0, 13, ball(LEAF)) + move(sign('tick', INK, 15), 0, 0))

# ---------- how it is met in its room: the board, and the herring as large as it was
small = ''.join(
    move(picture(TOLD[i], PAPER), x, y) + move(slip(mix(AMBER, PAPER, 0.65), pin(TIDE)), x, y + 180)
    for i, x, y in ((1, -392, -50), (2, -196, -150), (3, 0, -50), (4, 196, -150), (5, 392, -50))
)
save_piece('minigames/rumours/exhibit', 330, 180, move(cork + small, 0, 0, 0.27))
save_piece('minigames/rumours/exhibit_jar', 84, 100, move(jar_(), 0, 0, 0.44))
save_piece('minigames/rumours/exhibit_herring', 40, 24, fish(30, tone(FOAM, 0.1)))
