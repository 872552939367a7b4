"""Masks, and the wall that has kept their shapes: pale where the sun never came."""
from rooms import _pattern
from painted import *
from places import places

R.seed('masks')

CHINS = {
    'round': 'M-46 -20Q-50 -54 0 -56Q50 -54 46 -20Q48 44 0 56Q-48 44 -46 -20Z',
    'pointed': 'M-46 -20Q-50 -54 0 -56Q50 -54 46 -20Q40 26 0 72Q-40 26 -46 -20Z',
    'square': 'M-46 -20Q-50 -54 0 -56Q50 -54 46 -20L48 36Q46 58 24 60H-24Q-46 58 -48 36Z',
}
PAIRS = {  # what is drawn at the left and mirrored to the right
    'horns': 'M-44 -32Q-74 -52 -60 -92Q-46 -66 -14 -54Z',
    'ears': 'M-46 -26L-54 -86L-8 -54Z',
    'hare': 'M-36 -44Q-46 -94 -26 -96Q-8 -94 -8 -52Z',
}
CROWN = 'M-44 -36L-52 -86L-24 -62L0 -94L24 -62L52 -86L44 -36Z'
SUN = 'M' + pts([((52, 76)[i % 2] * math.cos(q), -14 + (52, 76)[i % 2] * math.sin(q)) for i in range(15) for q in [math.pi * (1 + (i - 0.5) / 13)]]) + 'Z'
MASKS = [  # what it wears, its chin, its colour, its mood
    ('horns', 'pointed', RUST, 1),
    ('crown', 'round', HARBOUR, -1),
    ('hare', 'round', PAPER, 1),
    ('ears', 'pointed', BRASS, 1),
    ('horns', 'square', MOSS, -1),
    ('sun', 'round', AMBER, 1),
    ('ears', 'round', SLATE, -1),
    ('hare', 'square', PLUM, -1),
    ('crown', 'pointed', TIDE, 1),
]


def outline(wears, chin):
    """The paths that make up its shape; the face comes last."""
    if wears in PAIRS:
        top = [(PAIRS[wears], 1), (PAIRS[wears], -1)]
    else:
        top = [(CROWN if wears == 'crown' else SUN, 1)]
    return top + [(CHINS[chin], 1)]


def shape(wears, chin, fill, **a):
    return ''.join(path(d, fill, transform=f'scale({side} 1)', **a) for d, side in outline(wears, chin))


def mask(wears, chin, c, mood):
    top = BRASS if wears in ('crown', 'sun') else tone(c, -0.15)
    s = g(shape(wears, chin, '#04121a'), transform='translate(6 10)', opacity=0.45, filter=blur(4))
    *tops, (face, _) = outline(wears, chin)
    for d, side in tops:
        s += path(d, lin(tone(top, 0.35), top, tone(top, -0.35), a=50), transform=f'scale({side} 1)', stroke=tone(top, -0.55), stroke_width=1.5)
    if wears in ('ears', 'hare'):
        s += ''.join(path(d, tone(RUST, 0.2), transform=f'scale({side} 1) translate(-12 -20) scale(.6)', opacity=0.6) for d, side in tops)
    s += path(face, rad((0, tone(c, 0.5)), (0.55, c), (1, tone(c, -0.42)), c=(0.38, 0.3), r=0.8), stroke=tone(c, -0.6), stroke_width=1.5)
    ink = tone(c, -0.7)
    for side in (-1, 1):
        s += g(
            path('M10 -12Q22 -26 36 -12Q24 -2 10 -12Z', INK)
            + path(f'M8 {-26 - 4 * mood}Q22 {-38 - 3 * mood} 38 {-28 + 4 * mood}', stroke=ink, stroke_width=4, stroke_linecap='round')
            + circ(28, 14, 8, tone(RUST, 0.1), opacity=0.45),
            transform=f'scale({side} 1)',
        )
    s += path('M-4 -10Q-10 10 0 13Q9 11 5 6', stroke=ink, stroke_width=3, stroke_linecap='round', opacity=0.7)
    s += path(f'M-18 {30 - 5 * mood}Q0 {30 + 13 * mood} 18 {30 - 5 * mood}', stroke=INK, stroke_width=5, stroke_linecap='round')
    return s + circ(0, -44, 5, ball(BRASS)) + path('M-34 -34Q-20 -50 -6 -50', stroke='#fff6dc', stroke_width=4, stroke_linecap='round', opacity=0.35)


def kept(wears, chin):
    """What the sun has left of the wallpaper's colour."""
    fresh = mix(PLUM, RUST, 0.35)
    fresh = tone(fresh, 0.3)
    return shape(wears, chin, fresh, stroke=tone(fresh, 0.3), stroke_width=2) + shape(wears, chin, fresh) + shape(wears, chin, _pattern('damask', fresh))


W, H = 920, 500
wall = wooden(W, H, mix(PLUM, SLATE, 0.45), WALNUT) + rect(-W / 2, -H / 2, W, H, _pattern('damask', mix(PLUM, SLATE, 0.45)), opacity=0.5)
pegs = places('mg_masks', 'peg_*', around='wall')  # the last one is to spare
for (wears, chin, _, _), (x, y) in zip(MASKS, pegs):
    wall += move(kept(wears, chin), x, y)
for x, y in pegs:
    wall += move(circ(3, 5, 6, '#04121a', opacity=0.5) + circ(0, 0, 6, ball(BRASS)), x, y - 44)
save_piece('minigames/masks/wall', 1000, 620, wall)
for i, (wears, chin, c, mood) in enumerate(MASKS, 1):
    save_piece(f'minigames/masks/mask_{i}', 160, 200, mask(wears, chin, c, mood))
eye = path('M10 -12Q22 -26 36 -12Q24 -2 10 -12Z', rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER)))
save_piece('minigames/masks/eyes', 160, 200, ''.join(g(move(halo(24, AMBER, 0.8), 23, -13) + eye, transform=f'scale({side} 1)') for side in (-1, 1)))
