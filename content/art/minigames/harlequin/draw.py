"""A jester's coat, and the jester in it: diamonds of three cloths, of which no two alike may touch."""
from puppets import *
from places import places

R.seed('harlequin')
CLOTHS = [PLUM, AMBER, TIDE]
THREADS = ['#b0729a', AMBER, '#5cb5b8']  # likewise, but seen on dark green
pim = COMPANY['pim']
DIAMOND = 'M0 -60L54 0L0 60L-54 0Z'


def pattern(kind, w, h):
    """So that the three differ without their colours, too."""
    if kind == 0:
        return ''.join(move(sign('star', tone(AMBER, 0.1), 19), x, y) for x, y in ((0, -26), (-22, 4), (22, 4), (0, 32)))
    if kind == 1:
        return ''.join(rect(x, -h, 7, 2 * h, tone(RUST, -0.05), opacity=0.8) for x in range(-int(w), int(w), 18))
    return ''.join(circ(x, y, 6, PAPER, opacity=0.9) for y in range(-48, 60, 24) for x in range(-48 + (y // 24 % 2) * 12, 56, 24))


def on_bale(kind):
    """The same cloth, as wide as a bale."""
    if kind == 0:
        return ''.join(move(sign('star', tone(AMBER, 0.1), 19), x + shift, y) for y, shift in ((-26, 0), (1, 21), (28, 0)) for x in (-64, -22, 20))
    if kind == 1:
        return pattern(kind, 82, 60)
    return ''.join(circ(x + y // 24 % 2 * 12, y, 6, PAPER, opacity=0.9) for y in (-24, 0, 24) for x in range(-72, 50, 24))


def patch(kind):
    c = CLOTHS[kind]
    s = path(DIAMOND, lin(tone(c, 0.25), c, tone(c, -0.25), a=60)) + clip(pattern(kind, 60, 60), DIAMOND)
    return g(s, filter=rim(1.4, 5, 0.5, 0.4)) + path('M0 -52L46 0L0 52L-46 0Z', stroke=PAPER, stroke_width=2.2, stroke_dasharray='7 5', opacity=0.9)


for i in range(3):
    save_piece(f'minigames/harlequin/patch_{i + 1}', 116, 128, patch(i))
hole = path(DIAMOND, lin(tone(PAPER, -0.12), tone(PAPER, -0.3)))
hole += clip(
    threads(
        [[(x, -60), (x, 60)] for x in range(-54, 56, 7)] + [[(-56, y), (56, y)] for y in range(-60, 62, 7)],
        tone(PAPER, -0.45), 0.8, opacity=0.5
    ),
    DIAMOND
)
save_piece('minigames/harlequin/open', 116, 128, hole + path(DIAMOND, stroke=tone(UMBER, 0.1), stroke_width=1.6, stroke_dasharray='5 4'))

# The coat on its jester: sleeves, collar, and linen where nothing is sewn on yet.
coat = 'M-92 -212Q-200 -206 -246 -150L-262 214Q0 250 262 214L246 -150Q200 -206 92 -212Z'
s = ''.join(
    path(
        f'M{x * 206} -186Q{x * 320} -150 {x * 356} 20L{x * 286} 52Q{x * 268} -30 {x * 232} -60Z',
        lin(tone(AMBER, 0.2), AMBER, tone(AMBER, -0.4))
    )
    + circ(x * 322, 58, 36, ball(pim.wood))
    + path(f'M{x * 362} 14L{x * 280} 52', stroke=PLUM, stroke_width=20, stroke_linecap='round')
    for x in (-1, 1)
)
s += path(coat, lin(tone(PLUM, -0.1), tone(PLUM, -0.45))) + path('M-258 200Q0 236 258 200', stroke=BRASS, stroke_width=9)
save_piece('minigames/harlequin/coat', 780, 500, g(s, filter=rim(2.4, 9, 0.8, 0.42)))
collar = ''.join(
    poly([(x - 26, -26), (x + 26, -26), (x * 1.3, 40)], lin(tone((AMBER, TIDE)[i % 2], 0.2), (AMBER, TIDE)[i % 2]))
    + circ(x * 1.3, 42, 8, ball(BRASS))
    for i, x in enumerate((-92, -46, 0, 46, 92))
)
save_piece('minigames/harlequin/collar', 290, 110, g(collar, filter=rim(1.6, 5, 0.7, 0.4)))
for name, look in (('head', 'calm'), ('hurt', 'speaks'), ('glad', 'glad')):
    save_piece(f'minigames/harlequin/{name}', 250, 250, move(pim.head(look), 0, 22, 0.88))

# Bales of cloth, and a needle with a thread of each colour.
for i in range(3):
    c = CLOTHS[i]
    b = shade_flat(170, 104, 24, 0.6, 8) + rect(-82, -50, 164, 100, lin(tone(c, 0.35), c, tone(c, -0.5)), 22)
    b += clip(on_bale(i), 'M-82 -44H60V44H-82Z')
    b += circ(66, 0, 18, tone(c, -0.3), 48) + circ(66, 0, 12, tone(c, 0.1), 34) + circ(66, 0, 5, tone(WALNUT, 0.2), 14)
    save_piece(f'minigames/harlequin/bale_{i + 1}', 190, 130, b)
save_piece('minigames/harlequin/chosen', 210, 150, chosen(182, 118, 28))
for i in range(3):
    needle_ = line([(8, -8), (30, -34), (22, -60), (52, -74)], THREADS[i], 4.5, False)
    needle_ += path('M-34 34L14 -18L20 -12Z', lin('#ffffff', MIST, SLATE)) + circ(13, -13, 3, INK)
    save_piece(f'minigames/harlequin/needle_{i + 1}', 220, 240, move(needle_, 0, 10, 1.7))

mini = move(s, 0, 0, 0.23)
mini += ''.join(
    move(patch(k), x * 0.23, y * 0.23, 0.23)
    for k, x, y in (
        (1, -168, -124), (0, -56, -124), (1, 56, -124), (2, 168, -124), (2, -112, -62), (2, 0, -62), (0, 112, -62),
        (0, -168, 0), (1, -56, 0), (0, 56, 0), (1, 168, 0), (2, -112, 62), (2, 0, 62), (2, 112, 62), (1, -168, 124),
        (0, -56, 124), (1, 56, 124), (0, 168, 124)
    )
)
save_piece('minigames/harlequin/exhibit', 190, 130, mini)
save_piece('minigames/harlequin/exhibit_head', 80, 80, move(pim.head('glad'), 0, 8, 0.32))
