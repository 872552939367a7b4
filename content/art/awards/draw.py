"""The awards: medals on ribbons, each with its sign. The greater ones of a kind have more stripes, and a crown of rays."""
from pieces import *

R.seed('awards')

AWARDS = {  # ribbon, sign, rank
    'puzzle_1': (TIDE, 'key', 1), 'puzzle_3': (TIDE, 'clock', 2), 'puzzle_5': (HARBOUR, 'anchor', 3),
    'puzzle_10': (HARBOUR, 'bell', 4), 'puzzle_all': (RUST, 'crown', 5),
    'search_1': (MOSS, 'eye', 1), 'search_3': (MOSS, 'bird', 2), 'search_5': (LEAF, 'light', 3),
    'search_10': (LEAF, 'star', 4), 'search_all': (PLUM, 'sun', 5),
    'fast_3': (HONEY, 'drop', 2), 'fast_5': (HONEY, 'flame', 3), 'fast_10': (RUST, 'wave', 4),
    'glance_3': (PLUM, 'fish', 1), 'glance_5': (PLUM, 'shell', 2), 'glance_10': (PLUM, 'boat', 3),
    'minute_puzzle': (SLATE, 'clock', 1), 'minute_search': (SLATE, 'moon', 2), 'light_fingers': (SLATE, 'feather', 2),
    'bottles': (TIDE, 'heart', 5), 'picture': (AMBER, 'boat', 5), 'pockets': (RUST, 'cat', 1),
}


def ribbon(c, stripes):
    d = 'M-25 -62H25L31 -8H-31Z'
    s = path(d, lin(tone(c, 0.25), c, tone(c, -0.35), a=70))
    for i in range(stripes):
        x = (i - (stripes - 1) / 2) * 10
        s += poly([(x - 2, -62), (x + 2, -62), (x * 1.18 + 2.5, -8), (x * 1.18 - 2.5, -8)], tone(c, 0.5), opacity=0.65)
    return s + path('M-25 -62L-31 -8', stroke=LAMP, stroke_width=1.4, opacity=0.6)


def medal(c, what, rank):
    face = tone(mix(c, NIGHT, 0.25), -0.05)
    s = move(shade_round(36, 0.5), 2, 22) + ribbon(c, min(rank, 3))
    rays = ''
    if rank > 3:
        rays = ''.join(move(path('M-4 -33L0 -46L4 -33Z', metal(BRASS)), 0, 0, 1, a) for a in range(0, 360, 30))
    coin = rays + gear(0, 0, 37, 24, metal(BRASS), hole=0, spokes=0, depth=0.07, stroke=tone(BRASS, -0.5), stroke_width=0.8)
    coin += circ(0, 0, 32, lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.4), a=235)) + circ(0, 0, 27, tone(BRASS, -0.6))
    coin += circ(0, 0, 25.5, rad((0, tone(face, 0.35)), (0.6, face), (1, tone(face, -0.35)), c=(0.38, 0.32), r=0.78))
    return s + move(coin + sign(what, LAMP, 29, 4) + gloss(30, 0.4), 0, 20)


for name, look in AWARDS.items():
    save_piece(f'awards/{name}', 100, 138, medal(*look))

# What hangs there before: a hook with the shape that the dust has drawn on the wall.
hook = path('M0 -66V-58Q0 -52 5 -52', stroke=metal(BRASS), stroke_width=3.4, stroke_linecap='round') + circ(0, -66, 3.6, ball(BRASS))
shape = path('M-25 -62H25L31 -8H-31Z', '#04121a') + circ(0, 20, 37, '#04121a')
save_piece(
    'awards/empty', 100, 138,
    g(shape, opacity=0.2)
    + g(circ(0, 20, 36, 'none', stroke=LAMP, stroke_width=1.2, stroke_dasharray='4 5'), opacity=0.35) + hook
)
