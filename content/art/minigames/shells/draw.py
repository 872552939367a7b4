"""Hide-and-seek on a beach of three grounds: a shell in its own place can hardly be seen."""
from corners import *
from places import places

R.seed('shells')

PEBBLES, RIPPLES, WEED = TIDE, tone(HONEY, 0.3), MOSS
FORMS = {
    'fan': 'M-13 42Q-17 34 -14 30L-47 -8Q-52 -22 -40 -28Q-36 -42 -22 -42Q-12 -50 0 -46Q12 -50 22 -42Q36 -42 40 -28Q52 -22 47 -8L14 30Q17 34 13 42Z',
    'snail': 'M-44 30Q-54 -4 -34 -28Q-12 -50 18 -40Q48 -28 47 4Q45 36 12 43Q-8 46 -20 40Q-34 48 -44 30Z',
    'horn': 'M-50 26Q-48 40 -34 42Q-14 46 6 22L50 -40Q52 -48 44 -47L-18 -10Q-44 4 -50 26Z',
    'cowrie': 'M-50 2Q-46 -32 -4 -36Q44 -36 51 -2Q48 30 4 36Q-42 36 -50 2Z',
}


# ---------- grounds, and shells of the same
def pebbles(w, h):
    s = rect(-w / 2, -h / 2, w, h, PEBBLES)
    for _ in range(int(w * h / 260)):
        x, y, r = R.uniform(-w / 2, w / 2), R.uniform(-h / 2, h / 2), R.uniform(4, 8.5)
        s += circ(x, y, r, vary(mix(PEBBLES, FOAM, R.choice((0.1, 0.45, 0.7))), 0.12), r * R.uniform(0.7, 0.95))
    return s


def ripples(w, h):
    waves = [[(x, y + 5 * math.sin(x / 26 + y * 0.21)) for x in range(int(-w / 2) - 20, int(w / 2) + 40, 18)] for y in range(int(-h / 2), int(h / 2) + 14, 13)]
    return (
        rect(-w / 2, -h / 2, w, h, RIPPLES) + threads(waves, tone(RUST, -0.1), 4.6, opacity=0.75)
        + threads([[(x, y - 4) for x, y in p] for p in waves], LAMP, 1.6, opacity=0.6)
    )


def weed(w, h):
    s = rect(-w / 2, -h / 2, w, h, tone(WEED, -0.15))
    for c, o in ((tone(MOSS, -0.5), 0.7), (LEAF, 0.85), (tone(LEAF, 0.3), 0.6)):
        blades = []
        for _ in range(int(w * h / 900)):
            x, y, l, a = R.uniform(-w / 2, w / 2), R.uniform(-h / 2, h / 2 + 14), R.uniform(20, 32), R.uniform(-0.45, 0.45)
            blades.append([(x, y), (x + a * l * 0.3, y - l / 2), (x + a * l, y - l)])
        s += threads(blades, c, 3.4, opacity=o)
    return s


def lines_of(form):
    """What makes a shell of a patch of ground."""
    if form == 'fan':
        return path(''.join(f'M{x * 0.2:.0f} 32Q{x * 0.75:.0f} 6 {x} {-40 + abs(x) * 0.5:.0f}' for x in (-42, -27, -13, 0, 13, 27, 42))) + path('M-14 31H14')
    if form == 'snail':
        return line([(0.92 * r * math.cos(a), 0.86 * r * math.sin(a)) for r, a in ((40 - i * 1.4, 2.5 - i * 0.42) for i in range(27))], None, None)
    if form == 'horn':
        return path('M-30 -2Q-12 8 -2 30M-8 -16Q6 -8 14 10M12 -27Q24 -22 28 -8M29 -38Q36 -34 38 -24M-50 26Q-30 16 -14 40')
    return path('M-42 1Q0 10 43 -1') + path(''.join(f'M{x} {4 - abs(x) * 0.03:.0f}l-2 9M{x + 4} {3 - abs(x) * 0.03:.0f}l1 -9' for x in range(-34, 36, 9)))


def shell(form, ground):
    d = FORMS[form]
    s = path(d, '#04121a', opacity=0.5, transform='translate(4 7)', filter=blur(4))
    s += clip(ground(110, 110), d)
    s += path(d, rad((0, LAMP, 0.5), (0.45, LAMP, 0.05), (0.7, '#04121a', 0.12), (1, '#04121a', 0.62), c=(0.34, 0.28), r=0.8))
    s += g(lines_of(form), fill='none', stroke='#071a24', stroke_width=3.2, stroke_linecap='round', opacity=0.55)
    s += g(lines_of(form), fill='none', stroke=LAMP, stroke_width=1.2, stroke_linecap='round', opacity=0.45, transform='translate(-1.5 -2)')
    return s + path(d, 'none', stroke=lin((0, LAMP, 0.8), (0.5, LAMP, 0.1), (1, '#04121a', 0.7), a=60), stroke_width=2.4)


GROUNDS = {'pebbles': pebbles, 'ripples': ripples, 'weed': weed}
for ground_name, ground_ in GROUNDS.items():
    for form in FORMS:
        save_piece(f'minigames/shells/{form}_{ground_name}', 130, 130, shell(form, ground_))

for form, d in FORMS.items():
    save_piece(
        f'minigames/shells/chosen_{form}', 150, 150,
        path(d, 'none', stroke=AMBER, stroke_width=15, filter=blur(5)) + path(d, 'none', stroke=LAMP, stroke_width=6)
    )
    save_piece(f'minigames/shells/kin_{form}', 150, 150, path(d, 'none', stroke=FOAM, stroke_width=5, stroke_dasharray='3 10', stroke_linecap='round'))


# ---------- who lives in them
def eye(x, y, turn):
    s = path('M0 0Q-2 -14 0 -24', 'none', stroke=tone(RUST, 0.1), stroke_width=6, stroke_linecap='round')
    return move(s + circ(0, -30, 10, FOAM) + circ(1.5, -29, 5, INK) + circ(-1, -32, 1.8, '#ffffff'), x, y, 1, turn)


def legs(side):
    s = ''.join(line([(20, 24 + i * 7), (52 - i * 4, 20 + i * 14), (58 - i * 6, 38 + i * 13)], tone(RUST, 0.05 - i * 0.1), 7.5) for i in range(3))
    claw = line([(26, 12), (54, 2)], RUST, 9) + path('M48 4Q46 -20 66 -24Q60 -12 66 -8Q74 -16 76 -8Q76 8 48 4Z', lin(tone(RUST, 0.35), tone(RUST, -0.2)))
    return g(s + claw, transform=f'scale({side} 1)')


save_piece('minigames/shells/crab', 170, 150, legs(1) + legs(-1) + eye(-15, -32, -14) + eye(15, -32, 12))

# ---------- the beach
W_, H_ = 1000, 504
board = kerb(W_, H_, 'sand')


def shore(y, k):
    return [(x, y + 13 * math.sin(x / 120 + k) + 6 * math.sin(x / 47 + k * 2)) for x in range(-520, 521, 40)]


edges = [[(-520, -260), (520, -260)], shore(-84, 0.5), shore(86, 2.2), [(-520, 260), (520, 260)]]
beach = ''
for (name, ground_), up, low in zip(GROUNDS.items(), edges, edges[1:]):
    outline = smooth(up, False) + 'L' + smooth(low[::-1], False)[1:] + 'Z'
    beach += clip(move(ground_(W_ + 10, 206), 0, (up[0][1] + low[0][1]) / 2), outline)
for edge_ in edges[1:3]:
    beach += line([(x, y + 4) for x, y in edge_], '#04121a', 9, opacity=0.35, filter=blur(3)) + line(edge_, FOAM, 3, opacity=0.55)

# Everybody has left a print.
for name in ('fan', 'snail', 'horn', 'cowrie'):
    for x, y in places('mg_shells', f'{name}_on_*', around='board'):
        d = FORMS[name]
        dent = path(d, '#04121a', opacity=0.62) + path(d, 'none', stroke=lin((0, '#04121a', 0.8), (0.5, '#04121a', 0.2), (1, LAMP, 0.85), a=60), stroke_width=3)
        beach += move(dent, x, y, 1.36)
light = rad((0, LAMP, 0.26), (0.5, LAMP, 0.05), (0.75, '#04121a', 0.12), (1, '#04121a', 0.5), c=(0.34, 0.26), r=0.85)
inner = f'M{-W_ / 2} {-H_ / 2}H{W_ / 2}V{H_ / 2}H{-W_ / 2}Z'
board += clip(beach, inner) + rect(-W_ / 2, -H_ / 2, W_, H_, light) + sunk(W_, H_)
save_piece('minigames/shells/board', 1120, 620, board)

# ---------- how it is met in its room
hidden = ''.join(
    move(shell(name, GROUNDS[where]), x, y, 1.3)
    for name in FORMS
    for where in GROUNDS
    for x, y in places('mg_shells', f'{name}_on_{where}', around='board')
)
save_piece('minigames/shells/exhibit', 210, 124, move(board + hidden, 0, 0, 0.178))
