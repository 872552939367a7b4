"""What stands in the corner at night: horns, claws, a maw, and in the middle of it a cat."""
from corners import *

R.seed('kind_monster')
W_, S = 107, 93
CELLS = {'A': (-107, -139), 'B': (0, -139), 'C': (107, -139), 'D': (-160, -46), 'E': (-53, -46), 'F': (53, -46), 'G': (160, -46),
         'H': (-107, 46), 'I': (0, 46), 'J': (107, 46), 'K': (-53, 139), 'M': (53, 139), 'N': (160, 139)}
SHINE = mix(LEAF, FOAM, 0.55)


def hexagon(x, y, r=62):
    return [(x + r * math.sin(math.radians(60 * i)), y - r * math.cos(math.radians(60 * i))) for i in range(6)]


def outline(name, r=62):
    return 'M' + pts(hexagon(*CELLS[name], r)) + 'Z'


def figure(c, w=4.5):
    """All of it in one light; nothing tells what is cat and what isn't."""
    a = dict(stroke=c, stroke_width=w, stroke_linecap='round', stroke_linejoin='round')
    both = ''
    # the cat: ears, eyes, whiskers, paws
    both += path('M-50 -88L-46 -150Q-24 -132 -12 -110Q-6 -112 0 -112M-38 -106L-37 -130L-24 -116', **a)
    both += path('M-50 -88Q-78 -66 -76 -36Q-72 -8 -40 2Q-18 8 0 8', **a)
    both += path('M-58 -54Q-40 -74 -22 -52Q-38 -36 -58 -54Z', **a) + path('M-40 -64Q-35 -54 -40 -44Q-45 -54 -40 -64Z', c)
    both += path('M-60 -24L-100 -34M-60 -14L-102 -10', **{**a, 'stroke_width': w * 0.7})
    both += path('M-136 84Q-142 52 -122 34Q-104 22 -84 34Q-66 52 -76 84M-120 84V66M-94 84V66M-136 84H-76', **a)
    # the dark: horns, claws and talons
    both += path(
        'M-62 -100Q-66 -146 -104 -152Q-132 -154 -136 -130Q-136 -112 -118 -114M-62 -100Q-92 -110 -98 -126Q-106 -138 -118 -132M-76 -138L-70 -122M-98 -150L-94 -132',
        **a
    )
    both += path('M-112 -30Q-132 -12 -160 -14Q-184 -18 -186 -40M-186 -40L-204 -72L-174 -56L-172 -92L-154 -58L-138 -90L-134 -52L-112 -64', **a)
    both += path('M-58 102Q-86 112 -92 148L-100 174L-78 160L-66 184L-52 160L-32 180L-30 152Q-18 132 -20 106', **a)
    s = both + g(both, transform='scale(-1 1)')
    s += path('M-7 -22H7L0 -13ZM0 -13V-4', fill=c, **{**a, 'stroke_width': w * 0.7})
    s += path(
        'M-42 28Q0 12 42 28Q50 62 26 90Q0 104 -26 90Q-50 62 -42 28ZM-42 30L-30 54L-18 24L-4 52L8 22L20 52L32 25L42 44M-32 82L-22 60L-10 94L2 66L14 95L24 62L33 80',
        **a
    )
    return s + path('M112 176Q146 186 160 160Q172 132 148 116Q130 108 128 126Q130 138 142 134M112 160Q136 168 144 152', **a)


def lit(c=SHINE):
    return g(figure(c, 13), opacity=0.3, filter=blur(7)) + figure(c)


# ---------- a corner of the bedroom, behind a curtain
board = shade_flat(970, 552, 24, 0.7, 12)
night = rect(-480, -274, 960, 548, rad((0, mix(NIGHT, HARBOUR, 0.5)), (0.5, mix(NIGHT, INK, 0.2)), (1, INK), c=(0.5, 0.48), r=0.6), 20)
for x in range(-480, 481, 60):
    night += rect(x, -274, 2, 548, HARBOUR, opacity=0.35)
    night += ''.join(
        move(path('M0 -8Q6 0 0 8Q-6 0 0 -8Z', TIDE, opacity=0.22), x + 30, y + (20 if x % 120 else 0))
        for y in range(-250, 270, 54)
    )
board += night
for name in CELLS:
    board += path(outline(name, 60), 'none', stroke=TIDE, stroke_width=1.4, opacity=0.25)
board += lit()
folds = lin(*[tone(PLUM, t) for t in (-0.5, -0.05, -0.35, 0.12, -0.4, -0.1, -0.55)], a=0)
for side in (-1, 1):
    board += g(
        path('M-492 -280H-262Q-270 -100 -288 60Q-300 180 -280 280H-492Z', folds)
        + path('M-262 -280Q-270 -100 -288 60Q-300 180 -280 280', stroke=tone(BRASS, -0.1), stroke_width=5),
        transform=f'scale({side} 1)'
    )
board += rect(-498, -288, 996, 22, lin(tone(HONEY, 0.3), WALNUT, tone(WALNUT, -0.4)), 11) + circ(-498, -277, 15, ball(BRASS)) + circ(498, -277, 15, ball(BRASS))
save_piece('minigames/kind_monster/board', 1000, 580, board)


# ---------- patches of black card; on each is sketched what it hides
for name, (x, y) in CELLS.items():
    if name in 'EFJ':
        continue
    card_ = poly(hexagon(x + 3, y + 5), '#02090d', opacity=0.6, filter=blur(3))
    card_ += poly(hexagon(x, y), lin(mix(INK, SLATE, 0.42), mix(INK, SLATE, 0.16), a=60))
    card_ += poly(hexagon(x, y, 59), 'none', stroke=mix(SLATE, MIST, 0.4), stroke_width=1.6, opacity=0.7)
    card_ += clip(figure(mix(MIST, SLATE, 0.55), 3.2), outline(name, 57))
    save_piece(f'minigames/kind_monster/patch_{name}', 116, 132, move(card_, -x, -y))

growl = path(
    'M-84 -30Q-92 -50 -60 -48L-20 -50L60 -48Q90 -48 86 -24L84 14Q84 36 58 34H-16L-66 50L-46 32Q-84 34 -84 10Z',
    lin('#fff2d0', PAPER, tone(PAPER, -0.15)), stroke=UMBER, stroke_width=3
)
growl += path('M66 -8A20 20 0 1 1 58 -24', stroke=UMBER, stroke_width=5.5, stroke_linecap='round') + path('M50 -34L66 -28L56 -14Z', UMBER)
save_piece('minigames/kind_monster/growl', 190, 110, growl)

# ---------- the same corner with a lamp
seen = rect(-226, -212, 452, 424, rad((0, mix(HONEY, AMBER, 0.45)), (0.55, mix(HONEY, PLUM, 0.5)), (1, mix(PLUM, NIGHT, 0.5)), c=(0.5, 0.4), r=0.72), 60)
seen += move(halo(200, LAMP, 0.6), 0, -60)
seen += circ(0, 160, 190, rad((0, tone(RUST, 0.1)), (0.8, RUST), (1, tone(RUST, -0.4))), 36)
seen += circ(0, 160, 160, 'none', 28, stroke=PAPER, stroke_width=3, stroke_dasharray='9 8', opacity=0.8)
seen += cast(10, 156, 120, 20, 0.6) + cat(-14, 158, 3.02)
save_piece('minigames/kind_monster/cat', 470, 440, seen)

small = rect(-90, -84, 180, 168, lin(tone(HONEY, 0.25), WALNUT, tone(WALNUT, -0.4), a=55), 12)
save_piece(
    'minigames/kind_monster/exhibit_dark', 200, 190,
    shade_flat(180, 168, 12, 0.6, 6) + small + rect(-78, -72, 156, 144, mix(NIGHT, INK, 0.3), 8)
    + move(lit(), 0, 0, 0.35)
)
save_piece('minigames/kind_monster/exhibit', 200, 190, shade_flat(180, 168, 12, 0.6, 6) + small + clip(move(seen, 0, 0, 0.36), 'M-78 -72H78V72H-78Z'))
