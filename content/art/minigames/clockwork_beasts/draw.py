"""Four beasts of tin, each with its trouble, the tools that might help, and the lever."""
from corners import *
from places import places

R.seed('beasts')


def winder():
    """The key in its back."""
    return rect(-3, -4, 30, 8, metal()) + circ(38, -9, 9, 'none', stroke=metal(), stroke_width=6) + circ(38, 9, 9, 'none', stroke=metal(), stroke_width=6)


def beast(what, size=150, flip=False):
    s = move(winder(), 42, -12, 1, -28) + cast(0, size * 0.44, size * 0.5, 12, 0.7) + drawing(what, size, flip=flip)
    return s


def flames(x, y, r):
    s = move(halo(50, RUST, 0.7), x, y)
    for dx, dy, k, c in ((0, 0, 1.1, RUST), (-14, 8, 0.8, AMBER), (13, 9, 0.75, AMBER), (0, 9, 0.55, LAMP)):
        s += move(sign('flame', c, 40), x + dx, y + dy, k, r)
    return s


def tangle():
    """Thread all over its arms."""
    s = ''
    for c in (RUST, AMBER, RUST):
        p = [(R.uniform(-70, 70), R.uniform(-8, 66)) for _ in range(12)]
        s += line(p, tone(c, -0.5), 5.5) + line(p, c, 3.6)
    return s


def rust():
    """Brown spots, and the sound that they make."""
    s = ''.join(circ(R.gauss(4, 26), R.gauss(14, 20), R.uniform(4, 9), tone(RUST, -0.1), R.uniform(3, 7), opacity=0.75) for _ in range(14))
    for x, side in ((-74, -1), (76, 1)):
        s += ''.join(
            path(
                f'M{x + side * i * 9} {30 - i * 5}l{side * 6} 9l{-side * 2} 8l{side * 7} 9', stroke=LAMP,
                stroke_width=3.4, stroke_linecap='round', stroke_linejoin='round'
            )
            for i in range(2)
        )
    return s


def needles():
    """On the floor, far from where they belong."""
    s = ''
    for _ in range(17):
        x, y, a = R.uniform(-88, 88), R.uniform(40, 66), R.uniform(-40, 40)
        s += move(
            line([(-12, 1.5), (12, 1.5)], INK, 3, False, opacity=0.5) + line([(-12, 0), (12, 0)], FOAM, 2.6, False)
            + circ(12, 0, 2.8, ball(RUST)),
            x, y, 1, a
        )
    return s


def oil_can():
    s = path('M-20 40L-26 2Q-24 -10 0 -10Q24 -10 26 2L20 40Z', lin(tone(TIDE, 0.4), TIDE, tone(TIDE, -0.45), a=0)) + rect(-8, -24, 16, 16, metal(), 2)
    s += path('M2 -20Q8 -40 48 -46L50 -42Q18 -34 8 -18Z', metal())
    s += path('M-26 6Q-48 8 -42 26Q-38 36 -22 30', stroke=metal(), stroke_width=5) + rect(-27, 10, 53, 6, metal())
    return shade_round(30, 0.4) + s + move(sign('drop', AMBER, 18), 52, -28) + move(sign('drop', PAPER, 20), 0, 27)


BEASTS = {
    'dragon': lambda: beast('dragon') + flames(-62, 12, -70),
    'octopus': lambda: beast('octopus') + tangle(),
    'elephant': lambda: beast('elephant') + rust(),
    'hedgehog': lambda: beast('hedgehog', 130) + needles(),
}
TOOLS = {
    'magnet': drawing('magnet', 88, 160), 'scissors': drawing('scissors', 88, 20), 'hammer': drawing('hammer', 92, 0),
    'bucket': drawing('bucket', 88, 0) + move(sign('wave', FOAM, 24), 0, -22), 'umbrella': drawing('umbrella', 92, 14), 'oil': oil_can(),
}  # fmt: skip

CAGE = rect(-106, -252, 212, 330, lin(mix(HARBOUR, NIGHT, 0.3), NIGHT), 10, stroke=metal(), stroke_width=3)
board = plate(932, 520, 'slate', BRASS)
pictures = {name: draw() for name, draw in BEASTS.items()}
for name in BEASTS:
    x, y = places('mg_clockwork_beasts', f'stage/{name}', around='board')[0]
    board += move(CAGE + move(pictures[name], 0, -136), x, y) + move(may_go(108, 108, 14), x, y)
board += rect(-466, 128, 932, 8, metal())
board += ''.join(
    move(circ(0, 0, 6, ball(BRASS)), x, y - 46)
    for x, y in [places('mg_clockwork_beasts', f'tools/{t}', around='board')[0] for t in TOOLS]
)
save_piece('minigames/clockwork_beasts/board', 1060, 640, board)
for name, picture in pictures.items():
    save_piece(f'minigames/clockwork_beasts/{name}', 210, 210, picture)
    calm = beast(name, 130 if name == 'hedgehog' else 150)
    save_piece(f'minigames/clockwork_beasts/tin_{name}', 210, 210, calm)
    save(f'minigames/clockwork_beasts/calm_{name}', 206, 180, CAGE + move(calm, 0, -136), (-103, -242, 206, 180))
for name, picture in TOOLS.items():
    save_piece(f'minigames/clockwork_beasts/{name}', 130, 130, picture)
for up in (True, False):
    save_piece(f'minigames/clockwork_beasts/lever_{"up" if up else "down"}', 110, 260, lever(240, up))
ring = wooden(740, 420, 'velvet', WALNUT) + glow(0, 0, 330, AMBER, 0.5) + rect(-330, 112, 660, 88, INK, 12, opacity=0.55)
save_piece('minigames/clockwork_beasts/meeting', 820, 500, ring)
