"""Three shelves of toys that sleep on each other's places, and open their eyes on their own."""
from corners import *

R.seed('sleepy_shelves')
XS = (-330, -110, 110, 330)
SHELVES = [  # who, and what is painted on the edge below them
    [('rabbit', 'ears'), ('elephant', 'ears'), ('bear', 'ears'), ('cat', 'ears')],
    [('mouse', 'cheese-wedge'), ('penguin', 'fish'), ('hen', 'ear-of-corn'), ('squirrel', 'chestnut')],
    [('sailor', 'anchor'), ('queen', 'crown'), ('cook', 'cooking'), ('dancer', 'ballet-shoes')],
]
BOTTOMS = (-140, 44, 228)  # where they stand, downwards
FUR = {
    'rabbit': '#d9c7a6', 'elephant': mix(SLATE, MIST, 0.5), 'bear': HONEY, 'cat': mix(SLATE, RUST, 0.15),
    'mouse': mix(MIST, PAPER, 0.3), 'penguin': mix(NIGHT, SLATE, 0.35), 'hen': '#ead9b4', 'squirrel': mix(RUST, HONEY, 0.45),
    'sailor': '#e8b98c', 'queen': '#f0cfae', 'cook': '#e3ab80', 'dancer': '#d99f74',
}  # fmt: skip
COATS = {
    'rabbit': TIDE, 'elephant': RUST, 'bear': HARBOUR, 'cat': AMBER, 'mouse': PLUM, 'penguin': RUST, 'hen': MOSS,
    'squirrel': HARBOUR, 'sailor': HARBOUR, 'queen': PLUM, 'cook': PAPER, 'dancer': '#d98f86'
}


def shaded(c):
    return lin(tone(c, 0.3), c, tone(c, -0.35), a=60)


def ears(who, c):
    """What sticks out behind the head: enough to know everybody by."""
    k, inner = shaded(c), mix(c, '#d98f86', 0.6)
    if who == 'rabbit':
        return ''.join(move(circ(0, -26, 12, k, 27) + circ(0, -23, 5.5, inner, 18), x * 17, -26, 1, x * 10) for x in (-1, 1))
    if who == 'elephant':
        return ''.join(circ(x * 42, 2, 25, k, 31) + circ(x * 43, 4, 16, inner, 22) for x in (-1, 1))
    if who in ('bear', 'mouse'):
        r, x0, y = (14, 29, -27) if who == 'bear' else (22, 31, -27)
        return ''.join(circ(x * x0, y, r, k) + circ(x * x0, y + 2, r * 0.58, inner) for x in (-1, 1))
    if who in ('cat', 'squirrel'):
        return ''.join(path(f'M{x * 8} -30L{x * 38} -58L{x * 39} -14Z', k) + path(f'M{x * 17} -32L{x * 34} -49L{x * 35} -22Z', inner) for x in (-1, 1))
    if who == 'hen':
        return path('M-16 -32Q-22 -52 -9 -48Q-4 -64 5 -50Q18 -58 16 -34Z', lin(tone(RUST, 0.2), tone(RUST, -0.2)))
    return ''


def head(who, awake):
    c = FUR[who]
    s = circ(0, 0, 40, rad((0, tone(c, 0.4)), (0.6, c), (1, tone(c, -0.35)), c=(0.36, 0.3), r=0.85), 36)
    if who == 'penguin':
        s += path('M0 -14Q-14 -30 -27 -16Q-36 6 -18 24Q0 34 18 24Q36 6 27 -16Q14 -30 0 -14Z', '#fff4de')
    if who in ('bear', 'cat', 'squirrel', 'rabbit', 'mouse'):
        s += circ(0, 15, 16, tone(c, 0.45), 12) + circ(0, 9, 5, INK, 4)
        s += path('M0 12V18M-8 19Q-4 24 0 18Q4 24 8 19', stroke=INK, stroke_width=2.2, stroke_linecap='round')
    if who in ('cat', 'mouse'):
        s += threads([[(x * 16, y), (x * 42, y - 3 + i * 6)] for x in (-1, 1) for i, y in enumerate((13, 18))], INK, 1.4, opacity=0.6)
    if who == 'elephant':
        s += path('M-9 4Q-12 40 4 50Q18 54 18 42Q8 44 10 4Z', shaded(c)) + threads([[(-9, y), (9, y + 1)] for y in (16, 24, 32)], tone(c, -0.4), 1.6)
    if who in ('hen', 'penguin'):
        s += path('M-10 6Q0 -2 10 6L0 20Z', lin(tone(AMBER, 0.3), AMBER, RUST)) + ('' if who == 'penguin' else circ(0, 24, 5, RUST, 8))
    if who in ('sailor', 'queen', 'cook', 'dancer'):
        hair = {'sailor': RUST, 'queen': HONEY, 'cook': UMBER, 'dancer': INK}[who]
        s += path('M-40 4Q-44 -38 0 -40Q44 -38 40 4Q34 -18 10 -20Q-20 -16 -40 4Z', shaded(hair)) + circ(0, 8, 4.5, tone(c, -0.15))
        s += path('M-9 19Q0 26 9 19', stroke=tone(RUST, -0.2), stroke_width=3, stroke_linecap='round')
        if who == 'sailor':
            s += path('M-36 -22Q-30 -52 0 -52Q30 -52 36 -22Q0 -34 -36 -22Z', lin('#fff6e2', tone(PAPER, -0.1)))
            s += path('M-36 -20Q0 -34 36 -20', stroke=HARBOUR, stroke_width=8)
        if who == 'queen':
            s += circ(-36, 14, 13, shaded(hair)) + circ(36, 14, 13, shaded(hair)) + circ(0, -42, 13, shaded(hair))
        if who == 'cook':
            s += path('M-22 17Q-10 8 0 15Q10 8 22 17Q10 24 0 19Q-10 24 -22 17Z', UMBER) + circ(-17, -50, 17, '#fff4e0')
            s += circ(17, -50, 17, '#eadcc0') + circ(0, -56, 19, '#fff8ea')
            s += rect(-27, -48, 54, 22, lin('#fff4e0', '#dcc9a8', a=0), 4)
        if who == 'dancer':
            s += circ(0, -46, 14, shaded(hair)) + path('M-14 -40Q0 -34 14 -40', stroke='#d98f86', stroke_width=5)
    for x in (-16, 16):
        if awake:
            s += circ(x, -6, 10, '#fffaf0', 11) + circ(x, -6, 6.4, INK) + circ(x - 2.4, -9, 2.4, '#ffffff')
        else:
            s += path(f'M{x - 9} -6Q{x} 3 {x + 9} -6', stroke='#fffaf0' if who == 'nobody' else INK, stroke_width=3.6, stroke_linecap='round')
    return s + ''.join(circ(x, 8, 6, RUST, 4, opacity=0.28) for x in (-27, 27))


def toy(who, awake):
    """It sits at 0, 70."""
    c, coat = FUR[who], COATS[who]
    s = cast(2, 68, 52, 9, 0.6) + move(ears(who, c), 0, -16)
    if who == 'cat':
        s += path('M34 66Q78 62 70 26', stroke=c, stroke_width=11, stroke_linecap='round')
    if who == 'squirrel':
        s += path('M34 62Q88 60 78 6Q72 -30 46 -18Q66 0 52 24Q44 40 30 46Z', shaded(c))
    s += path('M-20 10Q-42 30 -40 62Q0 76 40 62Q42 30 20 10Z', shaded(coat))
    s += ''.join(circ(x * 22, 62, 15, shaded(c), 9) + circ(x * 36, 36, 9, shaded(c), 13) for x in (-1, 1))
    s += circ(0, 36, 3.4, BRASS) + circ(0, 50, 3.4, BRASS)
    if who == 'dancer':
        s += path('M-54 52Q-30 34 0 36Q30 34 54 52Q30 62 0 58Q-30 62 -54 52Z', '#f0c2b4', opacity=0.92)
    s = g(s, filter=rim(1.6, 5, 0.7, 0.35)) + move(head(who, awake), 0, -16, 1, 0 if awake else 7)
    return s if awake else g(s, filter=filt('<feColorMatrix values=".62 0 0 0 .03 0 .68 0 0 .06 0 0 .78 0 .1 0 0 0 1 0"/>', 0))


def silhouette(who):
    """Only the head, as a shape cut into the edge of the shelf."""
    dark = filt(f'<feColorMatrix values="{as_colour(UMBER, "0 0 0 1 0")}"/>')
    if who == 'elephant':  # nobody knows it without its trunk
        s = ''.join(path(f'M{x * 15} -32Q{x * 44} -50 {x * 62} -26Q{x * 72} 8 {x * 46} 22Q{x * 30} 22 {x * 24} -2Z', INK) for x in (-1, 1))
        s += circ(0, -14, 21, INK, 26) + path('M-15 -4Q-14 24 -8 36Q2 52 20 42Q26 32 18 28Q8 34 7 22Q10 8 15 -4Z', INK)
    else:
        s = ears(who, FUR[who]) + circ(0, 0, 40, INK, 36)
    return g(s, filter=dark)


for row in SHELVES:
    for who, _ in row:
        for awake in (False, True):
            save_piece(f'interactives/sleepy_shelves/{who}{"_awake" if awake else ""}', 160, 150, move(toy(who, awake), 0, 15, 0.82))
save_piece('interactives/sleepy_shelves/chosen', 176, 150, circ(0, 4, 86, rad((0, LAMP, 0), (0.45, LAMP, 0.12), (0.72, AMBER, 0.7), (1, AMBER, 0)), 74))

board = rect(-480, -290, 960, 580, lin(tone(WALNUT, -0.05), tone(WALNUT, -0.45))) + fibres(-480, -290, 960, 580, WALNUT, True)
for i, y in enumerate(BOTTOMS):
    paper = (mix(HARBOUR, TIDE, 0.4), mix(PLUM, HARBOUR, 0.45), mix(MOSS, HARBOUR, 0.5))[i]
    board += rect(-452, y - 140, 904, 142, lin(tone(paper, -0.1), tone(paper, 0.1), tone(paper, -0.35)), 4)
    for k in range(57):  # a wallpaper of the smallest pattern there is
        x, up = -426 + k % 19 * 46 + k // 19 % 2 * 23, y - 118 + k // 19 * 44
        board += move(sign(('star', 'moon', 'leaf')[i], tone(paper, 0.3), 13, 1.6), x, up)
    board += glow(XS[(2, 1, 3)[i]], y - 90, 190, LAMP, 0.3) + rect(-452, y - 140, 904, 14, '#04121a', opacity=0.35, filter=blur(6))
    board += rect(-466, y - 2, 932, 46, lin(tone(HONEY, 0.25), HONEY, tone(WALNUT, -0.1)), 3)
    board += fibres(-466, y, 932, 44, HONEY) + rect(-466, y - 2, 932, 4, tone(HONEY, 0.6), opacity=0.7)
TALL = {'rabbit': (30, 0.27), 'elephant': (22, 0.36), 'cat': (27, 0.34)}  # where its head lies on the card, and how large it is there
for y, row in zip(BOTTOMS, SHELVES):  # last, or the light of the next shelf would lie on them
    for x, (who, clue) in zip(XS, row):
        board += rect(x - 52, y + 2, 104, 41, lin('#fff2d4', tone(PAPER, -0.12)), 5, stroke=tone(HONEY, -0.4), stroke_width=1.5)
        down, size = TALL.get(who, (24, 0.4))
        board += move(silhouette(who), x, y + down, size) if clue == 'ears' else move(drawing(clue, 37), x, y + 22)
save_piece('interactives/sleepy_shelves/board', 960, 580, board)

# ---------- how it hangs in the loft: everybody asleep, then nobody
for awake, name in ((False, 'near'), (True, 'near_awake')):
    s = rect(-98, -44, 196, 96, lin(tone(WALNUT, -0.2), tone(WALNUT, -0.5)), 4) + rect(-90, -38, 180, 78, lin(mix(HARBOUR, TIDE, 0.4), tone(HARBOUR, -0.2)))
    s += ''.join(move(toy(who, awake), x, 2, 0.5) for who, x in (('bear', -62), ('mouse', -2), ('sailor', 60)))
    s += rect(-102, 37, 204, 14, lin(tone(HONEY, 0.3), tone(HONEY, -0.3)), 2)
    save_piece(f'interactives/sleepy_shelves/{name}', 220, 116, s)
