"""An armchair, a fire, and walls full of stories that nobody has checked."""
from rooms import *

R.seed('tale_teller')


def fireplace(lit):
    """It stands at 0, 0; the mantelpiece is 236 above."""
    c = mix(SLATE, PAPER, 0.3)
    s = cast(0, 2, 190, 16, 0.7) + stones(-138, -226, 276, 226, 34, c) + path('M-84 0V-104Q-84 -162 0 -162Q84 -162 84 -104V0Z', INK)
    s += path('M-84 0V-104Q-84 -162 0 -162Q84 -162 84 -104V0', stroke=tone(c, 0.3), stroke_width=7, opacity=0.6)
    s += ''.join(
        move(rect(-44, -9, 88, 18, tube(WALNUT), 8) + circ(44, 0, 9, tone(HONEY, 0.2)), x, y, 1, a)
        for x, y, a in ((-8, -12, 5), (8, -18, -9), (0, -32, 3))
    )
    if lit:
        s += move(halo(150, AMBER, 1), 0, -60)
    else:
        s += ''.join(circ(R.uniform(-46, 46), R.uniform(-34, -12), 3, tone(RUST, 0.2), opacity=0.8) for _ in range(16))
    s += rect(-166, -246, 332, 22, lin(tone(HONEY, 0.4), WALNUT, tone(WALNUT, -0.3)), 4) + rect(-154, -226, 308, 8, tone(WALNUT, -0.4))
    s += rect(-150, -6, 300, 14, lin(tone(c, 0.35), tone(c, -0.3)), 3)
    poker = line([(0, 0), (6, -104)], tone(SLATE, 0.2), 5, False) + circ(6, -110, 8, ball(BRASS))
    return s + move(poker, 154, -4, 1, 3) + move(poker, 164, -4, 1, 7)


def desk():
    """With ink stains; it stands at 0, 0, and what is on it at -112."""
    return move(table(330, 104, WALNUT), 0, 0) + circ(-96, -114, 12, INK, 3, opacity=0.6) + circ(110, -112, 7, INK, 2, opacity=0.6)


def paper_heap():
    s = cast(0, 4, 60, 9, 0.6)
    for i in range(9):
        s += move(rect(-34, -4, 68, 6, lin(tone(PAPER, 0.2), PAPER, tone(PAPER, -0.25), a=0), 1), R.uniform(-6, 6), -i * 5.5, 1, R.uniform(-5, 5))
    return s


def room(lit):
    s = shell(mix(PLUM, NIGHT, 0.25), 'stars', WALNUT, 'boards', WALNUT, back=(90, 40, 1276, 500))
    s += move(fireplace(lit), 683, 504) + move(candle_(lit), 822, 260)
    s += move(wall_lamp(lit), 140, 236) + move(wall_lamp(lit), 1232, 376)
    s += move(cabinet(216, 306, 4, WALNUT, 'books books jar', glass=False), 1014, 508)
    s += move(paper_heap(), 396, 520) + move(paper_heap(), 340, 526)
    s += move(rug(600, 116, RUST, HARBOUR), 690, 622)
    s += move(desk(), 236, 646)
    return s + move(armchair(196, MOSS), 920, 628) + move(table(180, 66, HONEY), 1186, 640)


def candle_(lit):
    s = circ(0, 0, 17, metal(), 4) + rect(-5, -34, 10, 34, lin(LAMP, PAPER, tone(PAPER, -0.2), a=0), 2)
    return s + (move(halo(44, AMBER, 0.9), 0, -46) + path('M-5 -36Q-6 -46 0 -56Q6 -46 5 -36Z', LAMP) if lit else line([(0, -34), (2, -40)], INK, 2))


front = near(move(drape(220, 830, PLUM), 30, -20) + g(move(drape(190, 830, PLUM), 24, -20), transform='translate(1366 0) scale(-1 1)'))
save_room('museum/tale_teller', room, [(0, 10, 860, 740), (-390, 40, 640, 700), (400, 40, 640, 700)], front, window_at=(683, 420))

# ---------- the fire, of which each flame burns by itself; they stand on the middle of their pictures
for i, flames in enumerate(
    (
        ((-16, 62, 18, RUST), (4, 98, 22, mix(RUST, AMBER, 0.5))),
        ((16, 70, 18, RUST), (-2, 84, 20, mix(RUST, AMBER, 0.6))),
        ((0, 66, 17, AMBER), (-20, 42, 11, LAMP), (16, 48, 11, LAMP))
    ),
    1
):
    body = ''.join(
        path(
            f'M{x - w} 0Q{x - w - 4} {-h * 0.5:.0f} {x + 3} {-h}Q{x + w + 6} {-h * 0.4:.0f} {x + w} 0Q{x} 8 {x - w} 0Z',
            k, opacity=0.92
        )
        for x, h, w, k in flames
    )
    save_piece(f'museum/tale_teller/flame_{i}', 110, 230, body)
