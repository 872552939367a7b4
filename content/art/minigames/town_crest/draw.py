"""Six beasts for one banner, each of three pieces: they meet in the same places, whoever they belong to."""
from corners import *
from places import place_of

R.seed('town_crest')
W, H = 122, 150
TOP, LOW = -22, 28  # where a body goes on in the next piece
E = W / 2 + 1


class Beast:
    def __init__(self, c):
        self.c, self.fill = c, lin(tone(c, 0.28), c, tone(c, -0.3), a=80)
        self.edge = dict(stroke=tone(c, -0.55), stroke_width=3.4, stroke_linejoin='round', stroke_linecap='round')

    def shape(self, d, fill=None):
        return path(d, fill or self.fill, **self.edge)

    def lines(self, d, width=2.6, c=None):
        return path(d, 'none', stroke=c or tone(self.c, -0.45), stroke_width=width, stroke_linecap='round', stroke_linejoin='round')


def leg(b, x, y, foot=13, wide=13):
    return b.shape(f'M{x - wide / 2} {y}L{x - wide / 2 + 2} 66H{x + foot}Q{x + foot - 1} 59 {x + wide / 2 - 1} 58L{x + wide / 2} {y}Z')


def trunk(b, up=0, low=0, extra=''):
    """The middle piece: a body from one edge to the other."""
    return b.shape(f'M{-E} {TOP}Q0 {TOP - up} {E} {TOP}V{LOW}Q0 {LOW + low} {-E} {LOW}Z') + extra


def eye(x, y, r=5.5):
    return circ(x, y, r, LAMP) + circ(x + 1, y, r * 0.5, INK)


def herring():
    b = Beast(TIDE)
    tail = b.shape(f'M{E} {TOP}Q10 {TOP + 4} -14 -5L-50 -36Q-40 3 -50 42L-14 10Q10 {LOW - 4} {E} {LOW}Z') + b.lines('M-44 -24L-22 -3M-44 30L-22 8M-40 3H-18')
    scales = ''.join(f'M{x} {y}q9 6 0 12' for x in range(-48, 50, 17) for y in (-16, -2, 12))
    body = b.shape('M-26 -26L2 -54L30 -28Z') + b.shape('M-20 32L-6 56L14 32Z') + trunk(b, 14, 14) + b.lines(scales, 2.2)
    head = b.shape(f'M{-E} {TOP}Q20 {TOP - 6} 46 2Q24 {LOW + 8} {-E} {LOW}Z') + b.lines(f'M-30 {TOP + 4}Q-16 4 -30 {LOW - 4}M46 4L26 10') + eye(8, -6)
    return tail, body, head


def gull():
    b = Beast(mix(FOAM, PAPER, 0.4))
    dark = lin(tone(SLATE, 0.3), SLATE, a=70)
    tail = b.shape(f'M{E} {TOP}Q14 {TOP} -52 -4L-40 8L-50 16L-34 20Q10 {LOW} {E} {LOW}Z') + b.shape('M-52 -4L-10 -8L-40 8Z', dark)
    legs_ = ''.join(
        path(
            f'M{x} 30V60M{x - 9} 66L{x} 59L{x + 11} 66', stroke=AMBER, stroke_width=5, stroke_linecap='round',
            stroke_linejoin='round'
        )
        for x in (-6, 18)
    )
    body = legs_ + trunk(b, 10, 18) + b.shape('M46 -16Q20 -30 -20 -18Q-48 -6 -60 10Q-20 22 14 16Q40 10 46 -16Z', dark)
    body += b.lines('M-44 8Q-10 10 20 2M-20 14Q8 12 30 4')
    head = b.shape('M34 -50L58 -41L34 -36Z', AMBER)
    head += b.shape(f'M{-E} {TOP}Q-30 {TOP} -16 -44Q-6 -66 18 -62Q40 -56 36 -36Q24 -24 12 -10Q-6 22 {-E} {LOW}Z')
    head += eye(18, -46)
    return tail, body, head


def cat_():
    b = Beast(mix(SLATE, HARBOUR, 0.35))
    stripe = tone(b.c, -0.5)
    curl = path(
        'M-2 2Q-44 0 -42 -34Q-40 -62 -20 -58', 'none', stroke=tone(b.c, -0.55), stroke_width=19, stroke_linecap='round'
    )
    curl += path('M-2 2Q-44 0 -42 -34Q-40 -62 -20 -58', 'none', stroke=b.c, stroke_width=13, stroke_linecap='round')
    curl += b.lines('M-48 -36L-36 -34M-44 -14L-34 -20M-36 -54L-30 -46', 4, stripe)
    tail = curl + leg(b, 18, 12) + b.shape(f'M{E} {TOP}Q10 {TOP - 6} -8 0Q-14 34 16 42Q40 38 {E} {LOW}Z')
    body = leg(b, 40, 16) + trunk(b, -4, 4) + b.lines('M-40 -20V-2M-18 -18V4M4 -17V2M26 -18V-2', 6, stripe)
    head = b.shape('M-14 -36L-16 -66L8 -52Z') + b.shape('M22 -52L46 -66L44 -34Z')
    head += b.shape(f'M{-E} {TOP}Q-34 {TOP - 2} -20 -36Q14 -62 46 -36Q58 -10 34 4Q8 14 -10 10Q-26 30 {-E} {LOW}Z')
    head += eye(4, -24) + eye(32, -24)
    head += path('M14 -12H24L19 -6Z', RUST) + b.lines('M19 -6Q16 0 11 -1M19 -6Q22 0 27 -1') + b.lines('M36 -8L58 -12M36 -4L57 0M2 -8L-16 -10', 1.8, PAPER)
    return tail, body, head


def goat():
    b = Beast(mix(HONEY, PAPER, 0.5))
    tail = b.shape('M0 -14Q-22 -36 -34 -28Q-28 -10 -6 -2Z') + leg(b, 20, 12, 8, 14) + b.shape(f'M{E} {TOP}Q6 {TOP - 8} -8 2Q-10 34 16 40Q40 38 {E} {LOW}Z')
    shag = 'M-61 28' + ''.join(f'L{x + 5} {46 - abs(x) * 0.1:.0f}L{x + 11} 30' for x in range(-61, 56, 11)) + 'V0H-61Z'
    body = leg(b, 36, 16, 8, 14) + b.shape(shag) + trunk(b, 0, -6) + b.lines('M-40 2q4 8 0 14M-16 -6q4 8 0 14M8 4q4 8 0 14M32 -6q4 8 0 14')
    horn = path('M6 -50Q-2 -74 -30 -64', 'none', stroke=UMBER, stroke_width=12, stroke_linecap='round')
    horn += path('M6 -50Q-2 -74 -30 -64', 'none', stroke=HONEY, stroke_width=7, stroke_linecap='round')
    head = horn + b.shape('M-2 -40L-24 -38L-6 -28Z') + b.shape('M28 -8Q32 12 22 24Q12 12 14 -4Z', PAPER)
    head += b.shape(f'M{-E} {TOP}Q-28 {TOP - 4} -10 -46Q8 -58 22 -44L50 -18Q52 -6 36 -4Q10 -6 4 -12Q-14 22 {-E} {LOW}Z')
    head += eye(12, -34, 5) + b.lines('M48 -16L40 -14')
    return tail, body, head


def snail():
    b = Beast(mix(LEAF, HONEY, 0.45))
    tail = b.shape(f'M{E} {TOP}Q30 14 -54 58Q0 66 {E} 58V{LOW}Z')
    shell = circ(-4, -14, 48, lin(tone(RUST, 0.35), RUST, tone(RUST, -0.35), a=55), 46, **b.edge)
    shell += line(
        [(-4 + r * math.cos(a), -12 + r * math.sin(a)) for r, a in ((40 - i * 1.5, 1.6 - i * 0.42) for i in range(26))],
        tone(RUST, -0.5), 4
    )
    body = b.shape(f'M{-E} {TOP}Q0 0 {E} {TOP}V58H{-E}Z') + shell
    feelers = ''.join(
        path(
            f'M{x} -30Q{x + 4} -50 {x + 12} -60', 'none', stroke=tone(b.c, -0.5), stroke_width=6, stroke_linecap='round'
        )
        + eye(x + 13, -62, 6)
        for x in (4, 24)
    )
    head = feelers + b.shape(f'M{-E} {TOP}Q-20 -14 -4 -30Q18 -46 38 -28Q46 -8 28 8Q8 20 4 40Q10 58 -6 58H{-E}Z') + b.lines('M36 -14Q28 -8 20 -10')
    return tail, body, head


def rooster():
    b = Beast(mix(RUST, AMBER, 0.25))
    plumes = ''.join(
        path(f'M40 6Q{x} {y} {u} {v}', 'none', stroke=INK, stroke_width=19, stroke_linecap='round')
        + path(f'M40 6Q{x} {y} {u} {v}', 'none', stroke=c, stroke_width=12, stroke_linecap='round')
        for x, y, u, v, c in ((10, -64, -34, -20, HARBOUR), (0, -44, -44, 8, MOSS), (4, -20, -34, 32, PLUM))
    )
    tail = plumes + b.shape(f'M{E} {TOP}Q26 {TOP - 2} 10 4Q24 {LOW} {E} {LOW}Z')
    legs_ = ''.join(
        path(
            f'M{x} 34V60M{x - 10} 66L{x} 59L{x + 12} 66', stroke=BRASS, stroke_width=5.5, stroke_linecap='round',
            stroke_linejoin='round'
        )
        for x in (-4, 20)
    )
    body = legs_ + trunk(b, 4, 24)
    body += b.shape('M34 -8Q10 -20 -22 -10Q-42 2 -36 18Q-4 30 16 18Q32 10 34 -8Z', lin(tone(PLUM, 0.3), PLUM))
    body += b.lines('M-28 12Q0 18 20 4')
    comb = path('M2 -52Q-2 -70 10 -66Q12 -76 22 -68Q34 -72 32 -56Q38 -48 28 -46Z', RUST, stroke=tone(RUST, -0.5), stroke_width=3)
    head = comb + b.shape('M32 -42L56 -32L32 -27Z', BRASS) + path('M26 -26Q36 -14 28 -6Q18 -12 20 -26Z', RUST, stroke=tone(RUST, -0.5), stroke_width=2.6)
    head += b.shape(f'M{-E} {TOP}Q-32 {TOP} -10 -44Q8 -62 28 -48Q38 -34 26 -22Q10 -14 4 6Q-12 28 {-E} {LOW}Z')
    head += eye(16, -40, 5) + b.lines('M-30 -12L-22 4M-14 -18L-8 0M-2 -22L2 -8')
    return tail, body, head


BEASTS = {'herring': herring, 'gull': gull, 'cat': cat_, 'goat': goat, 'snail': snail, 'rooster': rooster}
OUTLINE = f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z'
whole, mixed = {}, {}
for name, draw_ in BEASTS.items():
    parts = [clip(part, OUTLINE) for part in draw_()]
    whole[name] = ''.join(move(part, (i - 1) * W, 0) for i, part in enumerate(parts))
    for i, part in enumerate(parts):  # as they were mended
        mixed.setdefault((len(whole) + i * 2) % 6, []).append(move(part, (i - 1) * W, 0))
    for what, part in zip(('tail', 'body', 'head'), parts):
        save_piece(f'minigames/town_crest/{name}_{what}', W, H, part)


# ---------- where they live
def field(name):
    w, h = 394, 156
    up, down = {
        'herring': (HARBOUR, TIDE), 'gull': (MIST, FOAM), 'cat': (NIGHT, PLUM), 'goat': (MIST, LEAF),
        'snail': (MOSS, LEAF), 'rooster': (AMBER, PAPER)
    }[name]
    s = rect(-w / 2, -h / 2, w, h, lin(tone(up, -0.05), tone(down, -0.1)))
    if name == 'herring':
        s += ''.join(path(f'M{-200} {y}' + 'q14 -11 28 0t28 0' * 8, 'none', stroke=FOAM, stroke_width=3, opacity=0.4) for y in (-62, -40, 50, 68))
    if name == 'gull':
        s += ''.join(
            circ(x + i * 17, y - (i % 2) * 9, 18, '#fff6e2', 13, opacity=0.75)
            for x, y in ((-176, -42), (116, 20), (-10, -58))
            for i in range(4)
        )
        s += rect(-w / 2, 64, w, 16, SLATE)
    if name == 'cat':
        s += circ(-150, -44, 19, LAMP)
        s += ''.join(circ(R.uniform(-190, 190), R.uniform(-72, 0), 1.6, FOAM) for _ in range(22))
        s += ''.join(path(f'M{x} 64q11 14 22 0v16h-22Z', vary(RUST, 0.15)) for x in range(-198, 198, 22))
    if name == 'goat':
        s += poly(
            [(-197, 78), (-120, -48), (-60, 30), (20, -70), (96, 20), (150, -34), (197, 40), (197, 78)],
            mix(SLATE, MIST, 0.4)
        )
        s += poly([(-2, -42), (20, -70), (44, -42), (24, -48)], FOAM) + rect(-w / 2, 62, w, 18, MOSS)
    if name == 'snail':
        s += ''.join(
            path(f'M{x} 80Q{x + 20} -20 {x + 90} -50', 'none', stroke=tone(LEAF, 0.25), stroke_width=5, opacity=0.5)
            for x in range(-230, 190, 48)
        )
        s += ''.join(
            line([(x, y), (x - 5, y + 15)], FOAM, 2.4, opacity=0.6)
            for x, y in ((R.uniform(-190, 190), R.uniform(-74, 10)) for _ in range(22))
        )
        s += rect(-w / 2, 57, w, 22, tone(MOSS, -0.2))
    if name == 'rooster':
        s += ''.join(
            poly(
                [
                    (0, 70), (280 * math.cos(a), 70 + 280 * math.sin(a)),
                    (280 * math.cos(a + 0.13), 70 + 280 * math.sin(a + 0.13))
                ],
                LAMP, opacity=0.6
            )
            for a in (-math.pi + i * 0.26 for i in range(13))
        )
        s += circ(0, 70, 60, RUST, opacity=0.55) + rect(-w / 2, 64, w, 16, WALNUT)
    s = clip(s, f'M{-w / 2} {-h / 2}H{w / 2}V{h / 2}H{-w / 2}Z')
    return (
        s + rect(-w / 2, -h / 2, w, h, 'none', 2, stroke=BRASS, stroke_width=5)
        + rect(-w / 2, -h / 2, w, h, 'none', 2, stroke=LAMP, stroke_width=1.4, stroke_dasharray='7 5')
    )


cloth_ = 'M-450 -272H450V262L400 288L300 262L200 288L100 262L0 288L-100 262L-200 288L-300 262L-400 288L-450 262Z'
board = path(cloth_, '#04121a', opacity=0.55, transform='translate(7 11)', filter=blur(8))
board += path(cloth_, lin(tone(RUST, 0.05), tone(RUST, -0.2), tone(RUST, 0.02), tone(RUST, -0.35), a=8))
board += threads([[(x, -270), (x + 3, 0), (x, 262)] for x in range(-444, 450, 12)], tone(RUST, -0.4), 1, opacity=0.35)
board += path(cloth_, 'none', stroke=BRASS, stroke_width=6)
board += rect(-472, -290, 944, 22, lin(tone(HONEY, 0.3), WALNUT, tone(WALNUT, -0.4)), 11) + ''.join(circ(x * 474, -279, 17, ball(BRASS)) for x in (-1, 1))
fields = ''.join(move(field(name), *place_of('mg_town_crest', f'bodys/{name}_body', around='board')) for name in BEASTS)
save_piece('minigames/town_crest/board', 980, 640, board + fields)
for key, beasts in (('exhibit', list(whole.values())), ('exhibit_asleep', [''.join(mixed[i]) for i in range(6)])):
    small = board + fields + ''.join(move(beast, *place_of('mg_town_crest', f'bodys/{name}_body', around='board')) for name, beast in zip(whole, beasts))
    save_piece(f'minigames/town_crest/{key}', 224, 146, move(small, 0, 0, 0.228))

# ---------- once all are whole: the rooster crows, and the herring answers as well as it can
rays = ''.join(
    path(f'M{r * 0.55 - 30:.0f} {-r}Q{r * 1.25 - 24:.0f} -6 {r * 0.8 - 30:.0f} {r * 0.8:.0f}', stroke=LAMP, stroke_width=6, stroke_linecap='round')
    for r in (14, 27, 40)
)
save_piece('minigames/town_crest/crow', 90, 100, rays)
blub = circ(0, 0, 18, rad((0, '#ffffff', 0.1), (0.8, FOAM, 0.4), (1, '#ffffff', 0.9)), stroke='#ffffff', stroke_width=2)
save_piece('minigames/town_crest/blub', 44, 44, blub + circ(-6, -7, 4, '#ffffff'))
