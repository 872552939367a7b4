"""A queen and a king who won't go to bed, with candles, a pillow, tea and a blanket."""
from corners import *
from court import *

R.seed('pillow_fight')
QUEEN = ('queen', HARBOUR, MIST, 'moon', tone(HONEY, -0.1))
KING = ('king', RUST, HONEY, 'star', tone(UMBER, 0.15))
W, H = 168, 250
CROWNS['bare'] = lambda c: ''


def picture(who):
    """The card behind them. Its lower half has been asleep for hours."""
    _, c, other, suit, hair = who
    field = f'M{-W / 2 + 8} {-H / 2 + 8}H{W / 2 - 8}V0H{-W / 2 + 8}Z'
    s = shade_flat(W, H, 9, 0.5, 5) + rect(-W / 2, -H / 2, W, H, lin('#fbeed0', PAPER, '#d8c194', a=55), 9)
    s += g(clip(half(*who, '', 'asleep', False), field), transform='rotate(180)')
    s += clip(half(*who[:3], '', hair, '', 'bare', False), f'M{-W / 2 + 8} -26H{W / 2 - 8}V0H{-W / 2 + 8}Z')  # seen when they lean
    s += move(sign(suit, c, 20), -65, -104)
    return s + rect(-W / 2 + 8, -H / 2 + 8, W - 16, H - 16, 'none', 4, stroke=tone(HONEY, -0.1), stroke_width=1.6)


def eyes(size, pupil=2.2, aside=0.0, down=0.0):
    return ''.join(
        circ(x, -71, size, '#fffdf2', stroke=INK, stroke_width=1) + circ(x + aside, -71 + down, pupil, INK) for x in (-6.5, 6.5)
    )


def brows(outer, inner, width=2.2):
    return path(f'M-12 {outer}L-2.5 {inner}M12 {outer}L2.5 {inner}', stroke=INK, stroke_width=width, stroke_linecap='round')


def mouth(w, h, y=-54.5):
    return circ(0, y, w, '#7c2a22', ry=h, stroke=INK, stroke_width=0.8) + circ(0, y + h * 0.5, w * 0.6, '#d8786a', ry=h * 0.35)


# Drawn over a sleeping face.
MOODS = {
    'calm': eyes(4.6, 2.2, 1.7) + brows(-79, -78.4, 1.6),
    'cross': eyes(4.4, 2.2, 1.8, 0.8) + brows(-82, -75.4, 3) + path('M-5 -54L5 -54', stroke=INK, stroke_width=2.2, stroke_linecap='round'),
    'wide': eyes(6.4, 1.9) + brows(-83, -85, 1.8) + mouth(2.6, 3),
    'glad': eyes(4.6, 2.2, 1.7) + brows(-81, -82, 1.6) + path('M-8 -58Q0 -46 8 -58Z', '#fffdf2', stroke=INK, stroke_width=1),
    'hit': eyes(6.2, 0) + path('M-9.5 -74L-3.5 -68M-3.5 -74L-9.5 -68M3.5 -74L9.5 -68M9.5 -74L3.5 -68', stroke=INK, stroke_width=1.7, stroke_linecap='round')
    + path('M-7 -54Q-4.6 -58 -2.4 -54.4Q0 -51 2.4 -54.4Q4.6 -58 7 -54', stroke=INK, stroke_width=2, stroke_linecap='round'),
    'yawn': mouth(6.4, 8.4, -55),
    'asleep': '',
}


def upper(who, mood, cap='bare'):
    s = half(*who[:3], '', who[4], '', cap, False) + MOODS[mood]
    return s + rect(-W / 2 + 8, -1.6, W - 16, 3.2, metal())


def arm(c):
    sleeve = line([(2, 0), (34, -3), (62, 0)], tone(c, -0.45), 33, stroke_linecap='round') + line([(2, 0), (34, -3), (62, 0)], tone(c, 0.12), 28, stroke_linecap='round')
    cuff = rect(56, -17, 15, 34, lin('#fff2d4', tone(PAPER, -0.2)), 5)
    return sleeve + cuff + circ(82, 0, 14, SKIN, stroke=tone(RUST, -0.2), stroke_width=1.4) + path('M84 -8L95 -7M86 0L96 0M84 8L94 7', stroke=tone(RUST, -0.2), stroke_width=2, stroke_linecap='round')


for name, who in (('queen', QUEEN), ('king', KING)):
    save_piece(f'minigames/pillow_fight/{name}_card', 280, 400, move(picture(who), 0, 0, 1.5))
    for mood in MOODS:
        save_piece(f'minigames/pillow_fight/{name}_{mood}', 240, 170, move(upper(who, mood), 0, 74, 1.5))
    save_piece(f'minigames/pillow_fight/{name}_crown', 90, 70, move(CROWNS[name](who[1]), 0, 145, 1.5))
    save_piece(f'minigames/pillow_fight/{name}_arm', 200, 50, arm(who[1]))
save_piece('minigames/pillow_fight/peeps', 60, 40, g(move(eyes(4.6, 2, 0, -1.6) + brows(-76, -80, 2.4), 0, 106, 1.5), transform='rotate(180)'))
save_piece(
    'minigames/pillow_fight/bubble', 40, 40,
    circ(0, 0, 17, rad((0, '#ffffff', 0.05), (0.7, '#dff2f4', 0.25), (1, '#ffffff', 0.75))) + path('M-10 -4Q-8 -11 -1 -12', stroke='#ffffff', stroke_width=2.6, stroke_linecap='round')
)

# ---------- what they use
TICK = mix(PAPER, FOAM, 0.5)
case = 'M-44 -30Q-52 -38 -46 -40Q-36 -34 0 -36Q36 -34 46 -40Q52 -38 44 -30Q48 0 44 30Q52 38 46 40Q36 34 0 36Q-36 34 -46 40Q-52 38 -44 30Q-48 0 -44 -30Z'
pillow = g(path(case, '#04121a'), transform='translate(4 7)', opacity=0.4, filter=blur(4))
pillow += path(case, rad((0, '#fffdf2'), (0.6, TICK), (1, tone(TICK, -0.3)), c=(0.38, 0.3), r=0.8))
pillow += ''.join(
    path(f'M{x} -34Q{x * 0.8:.0f} 0 {x} 34', stroke=mix(RUST, PAPER, 0.35), stroke_width=3, opacity=0.7)
    for x in (-28, -14, 0, 14, 28)
)
pillow += path(
    'M-38 -26Q-24 -18 -20 -8M38 26Q26 18 20 8', stroke=tone(TICK, -0.35), stroke_width=2, opacity=0.6,
    stroke_linecap='round'
)
save_piece('minigames/pillow_fight/pillow', 130, 130, move(pillow, 0, 0, 1.1, -12))
save_piece('minigames/pillow_fight/tea', 130, 130, drawing('hot-beverage', 96))


def patches(w, h, n, m):
    s = shade_flat(w, h, 14, 0.45, 5) + rect(-w / 2, -h / 2, w, h, PLUM, 14)
    colours = [PLUM, HARBOUR, mix(MOSS, PAPER, 0.2), RUST, mix(TIDE, PAPER, 0.15), HONEY]
    body = ''
    for i in range(n):
        for j in range(m):
            c = colours[(i * 2 + j * 3) % 6]
            x, y = -w / 2 + i * w / n, -h / 2 + j * h / m
            body += rect(x, y, w / n, h / m, lin(tone(c, 0.22), tone(c, -0.15), a=50))
            body += rect(
                x + 3, y + 3, w / n - 6, h / m - 6, 'none', 2, stroke=PAPER, stroke_width=1.6, stroke_dasharray='5 5',
                opacity=0.6
            )
    return (
        s
        + clip(
            body,
            f'M{-w / 2 + 12} {-h / 2}H{w / 2 - 12}Q{w / 2} {-h / 2} {w / 2} {-h / 2 + 12}V{h / 2 - 12}Q{w / 2} {h / 2} {w / 2 - 12} {h / 2}H{-w / 2 + 12}Q{-w / 2} {h / 2} {-w / 2} {h / 2 - 12}V{-h / 2 + 12}Q{-w / 2} {-h / 2} {-w / 2 + 12} {-h / 2}Z'
        )
    )


save_piece(
    'minigames/pillow_fight/blanket', 130, 130,
    move(patches(92, 74, 4, 3), 0, -2, 1, 6)
    + path('M-46 30Q0 22 46 36', stroke=tone(PLUM, -0.4), stroke_width=3, opacity=0.6)
)

# Pulled up to the nose; fingers hold it there.
worn = patches(276, 290, 7, 7)
for x in (-62, 62):
    worn += ''.join(
        rect(x + i * 13 - 7, -154, 12, 27, SKIN, 6, stroke=tone(RUST, -0.2), stroke_width=1.2) for i in (-1.5, -0.5, 0.5, 1.5)
    )
save_piece('minigames/pillow_fight/blanket_worn', 300, 330, worn)

feathers = ''.join(
    move(
        path('M-15 0Q-6 -8 14 -3Q18 0 14 3Q-6 8 -15 0Z', '#fffdf2', stroke=tone(TICK, -0.3), stroke_width=1)
        + path('M-20 0H10', stroke=tone(TICK, -0.35), stroke_width=1.2),
        r * math.cos(a), r * math.sin(a), R.uniform(0.7, 1.15), math.degrees(a) + R.uniform(-50, 50)
    )
    for a, r in ((i * 0.63 + R.uniform(-0.2, 0.2), R.uniform(34, 84)) for i in range(10))
)
save_piece('minigames/pillow_fight/feathers', 220, 220, feathers)

# Worn upside down, with what was in it.
cup = path('M26 -6Q48 -12 44 8Q40 24 22 16', stroke=tone(FOAM, -0.1), stroke_width=7, stroke_linecap='round')
cup += path('M-31 22Q-32 -18 -16 -24H16Q32 -18 31 22Z', lin(tone(FOAM, 0.5), FOAM, tone(MIST, -0.25), a=25), stroke=tone(SLATE, -0.2), stroke_width=1.4)
cup += path('M-14 -25H14', stroke=tone(SLATE, -0.1), stroke_width=4, stroke_linecap='round') + path('M-29 10H30', stroke=RUST, stroke_width=3, opacity=0.7)
cup += path('M-27 21Q-26 38 -22 38Q-18 38 -18 24Q-12 24 -11 46Q-7 52 -4 45Q-4 24 4 24Q14 24 14 34Q18 40 21 33Q21 24 27 21Z', tone(WALNUT, -0.1))
save_piece('minigames/pillow_fight/cup', 110, 110, cup)
save_piece('minigames/pillow_fight/secret', 120, 120, move(card(84, 112, back=True), 0, 0, 1, 4))

# ---------- candles: who has none left is asleep
WAX = tone(PAPER, 0.2)
stick = rect(-7, -8, 14, 34, lin(WAX, tone(WAX, -0.3), a=0), 3) + path('M0 -8V-14', stroke=INK, stroke_width=2.4)
stick += circ(0, 27, 17, metal(), ry=6) + rect(-9, 22, 18, 6, metal(), 2)
save_piece(
    'minigames/pillow_fight/candle', 44, 74,
    stick + path('M1 -16Q-5 -24 2 -30Q7 -35 1 -36', stroke=MIST, stroke_width=2, opacity=0.5, stroke_linecap='round')
)
save_piece(
    'minigames/pillow_fight/flame', 44, 74,
    stick + glow(0, -18, 22, AMBER, 0.9) + path('M0 -34Q9 -20 5 -13Q0 -8 -5 -13Q-8 -20 0 -34Z', lin('#fff6d0', AMBER))
)

# ---------- the plans hang on the foot of a bed
s = shade_flat(420, 586, 26, 0.5, 9)
s += rect(-210, -293, 420, 586, lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.35), a=50), 26)
s += fibres(-204, -287, 408, 574, WALNUT, True)
for x in (-196, 196):
    s += rect(x - 15, -300, 30, 612, tube(tone(HONEY, -0.1)), 12) + circ(x, -300, 20, ball(HONEY))
s += rect(-182, -268, 364, 288, lin(tone(NIGHT, 0.14), NIGHT, tone(NIGHT, -0.3), a=55), 16)
s += rect(-182, -268, 364, 288, 'none', 16, stroke=metal(), stroke_width=4)
for row, c in ((-186, RUST), (-50, HARBOUR)):
    for x in (-114, 0, 114):
        s += rect(x - 52, row - 56, 104, 112, tone(mix(c, NIGHT, 0.55), 0.05), 14)
        s += rect(
            x - 52, row - 56, 104, 112, 'none', 14, stroke=tone(c, 0.25), stroke_width=2.4, stroke_dasharray='3 8',
            stroke_linecap='round'
        )
for x in (-114, 0, 114):
    s += path(f'M{x - 9} -124L{x} -114L{x + 9} -124M{x - 9} -112L{x} -122L{x + 9} -112', stroke=BRASS, stroke_width=3.4, stroke_linecap='round')
save_piece('minigames/pillow_fight/board', 460, 640, s)
save_piece('minigames/pillow_fight/button', 130, 130, disc(56, mix(NIGHT, HARBOUR, 0.6)))



# What stands for it in its room.
def figure(who, mood, cap=''):
    return picture(who) + upper(who, mood, cap)


save_piece(
    'minigames/pillow_fight/exhibit', 180, 160,
    cast(0, 68, 76, 8) + move(figure(QUEEN, 'calm'), -42, 2, 0.5, -7) + move(figure(KING, 'cross'), 42, 2, 0.5, 7)
)
save_piece(
    'minigames/pillow_fight/exhibit_awake', 180, 160,
    cast(0, 68, 76, 8) + move(figure(QUEEN, 'calm'), -42, 2, 0.5, -7) + move(figure(KING, 'asleep', 'asleep'), 42, 2, 0.5, 7)
)
