"""A narrow room for everything that anybody has ever locked: keys up to the ceiling, safes with their doors open, and velvet."""
from rooms import *

R.seed('locksmith')
WALL = mix(PLUM, NIGHT, 0.42)
VELVET = mix(PLUM, RUST, 0.22)
STEEL = mix(SLATE, HARBOUR, 0.4)
LEFT, TOP, RIGHT, FOOT = 120, 26, 1246, 500


def hanging_key():
    c = R.choice([BRASS, tone(BRASS, -0.3), mix(SLATE, MIST, 0.4), mix(RUST, WALNUT, 0.4), HONEY])
    l, r = R.uniform(24, 40), R.uniform(4.5, 7)
    s = circ(0, 0, 1.8, tone(BRASS, 0.4)) + circ(0, r + 1, r, 'none', stroke=c, stroke_width=2.6) + rect(-1.6, 2 * r, 3.2, l - r, c)
    return (
        s + ''.join(rect(1.4, y, R.uniform(4, 7), 2.8, c) for y in (l + r - 6, l + r - 11))
        + line([(-1, 2 * r + 2), (-1, l + r - 3)], '#fff2cc', 0.9, False, opacity=0.6)
    )


KEYS = [stamp(hanging_key()) for _ in range(16)]
# Shelves on the wall, x and width; things stand on them at `SHELF`.
SHELVES, SHELF = [(334, 382), (1032, 382)], 262


def shelf_(w, lit):
    c = mix(WALNUT, NIGHT, 0.1)
    s = ''.join(path(f'M{x} 12V44Q{x} 20 {x + k * 34} 14Z', lin(tone(c, 0.3), tone(c, -0.3))) for x, k in ((-w * 0.42, 1), (w * 0.42, -1)))
    return s + rect(-w / 2, 0, w, 14, lin(tone(c, 0.5), c, tone(c, -0.4)), 3) + rect(-w / 2 + 6, -4, w - 12, 5, VELVET, 2)


def tray_lamp(lit):
    """A lamp as small as a thimble, bent over its tray; it stands at 0, 0."""
    s = circ(0, -2, 11, metal(), 4) + path('M0 -3V-50Q0 -66 16 -62', stroke=BRASS, stroke_width=3) + (move(halo(54, AMBER, 0.9), 20, -48) if lit else '')
    return s + path('M8 -50Q10 -66 24 -64Q34 -60 32 -48Z', lin(tone(MOSS, 0.4), MOSS)) + (circ(20, -49, 6, '#fffbe6', 3.5) if lit else '')


def counter_(lit):
    """As long as the room: a velvet top, glass below it, and padlocks behind the glass."""
    c = mix(WALNUT, UMBER, 0.35)
    s = cast(683, 604, 600, 30, 0.7) + poly([(190, 414), (1176, 414), (1222, 470), (144, 470)], lin(tone(VELVET, -0.1), tone(VELVET, 0.16)))
    s += poly([(190, 414), (1176, 414), (1180, 419), (186, 419)], tone(c, 0.4))
    s += rect(140, 468, 1086, 14, lin(tone(c, 0.6), c, tone(c, -0.3)), 4) + rect(152, 482, 1062, 112, c)
    for i in range(6):
        x = 164 + i * 174.5
        s += rect(x, 490, 164, 92, lin(mix(NIGHT, PLUM, 0.3), mix(INK, PLUM, 0.4)), 4) + rect(x, 566, 164, 16, tone(VELVET, -0.2))
        for j in range(4):
            k, u, size = R.choice([BRASS, STEEL, HONEY, mix(RUST, WALNUT, 0.3)]), x + 24 + j * 39, R.uniform(0.75, 1.15)
            s += move(
                path('M-8 -14V-22A8 8 0 0 1 8 -22V-14', stroke=mix(SLATE, MIST, 0.5), stroke_width=3.5)
                + rect(-13, -16, 26, 24, lin(tone(k, 0.4), k, tone(k, -0.4), a=50), 5) + circ(0, -6, 2.6, INK)
                + rect(-1.2, -6, 2.4, 8, INK),
                u, 558, round(size, 2)
            )
        s += rect(x, 490, 164, 92, 'none', 4, stroke=metal(), stroke_width=3)
        s += poly([(x + 20, 490), (x + 60, 490), (x + 18, 582), (x, 582), (x, 540)], '#e8fff8', opacity=0.07)
    return s + rect(146, 590, 1074, 14, lin(tone(c, 0.1), tone(c, -0.5)), 3)


def safe(h, open_=False):
    """It stands at 0, 0. Open, there is nothing in it but a cup."""
    w = h * 0.82
    s = cast(0, 2, w * 0.62, 12, 0.7)
    s += rect(-w / 2, -h, w, h - 8, lin(tone(STEEL, 0.3), STEEL, tone(STEEL, -0.45), a=40), 12)
    s += ''.join(rect(x, -10, 24, 12, INK, 3) for x in (-w / 2 + 10, w / 2 - 34))
    s += rect(-w / 2 + 14, -h + 14, w - 28, h - 38, 'none', 7, stroke=metal(), stroke_width=3)
    if open_:
        return (
            s + rect(-w / 2 + 20, -h + 20, w - 40, h - 50, lin(INK, mix(PLUM, INK, 0.4)), 5)
            + rect(-w / 2 + 20, -h * 0.48, w - 40, 6, tone(STEEL, 0.2))
            + move(drawing('teacup-without-handle', 44, stands=True), 4, -h * 0.48 - 21)
            + move(drawing('mouse', 46, stands=True), 10, -54)
        )
    return (
        s
        + move(
            circ(0, 0, 34, metal()) + circ(0, 0, 25, even(SLATE))
            + path(
                ''.join(f'M0 0L{38 * math.cos(q):.0f} {38 * math.sin(q):.0f}' for q in (0.5, 2.6, 4.7)), stroke=BRASS,
                stroke_width=7, stroke_linecap='round'
            )
            + circ(0, 0, 8, ball(BRASS)),
            0, -h * 0.55
        )
        + rect(-24, -h * 0.24, 48, 14, BRASS, 3)
    )


def room(lit):
    s = shell(WALL, 'damask', mix(WALNUT, UMBER, 0.3), 'boards', mix(WALNUT, HONEY, 0.3), 'beams', back=(LEFT, TOP, RIGHT, FOOT))
    s += rect(532, 44, 302, 372, lin(tone(UMBER, 0.1), tone(UMBER, -0.2)), 6)
    s += rect(526, 38, 314, 384, 'none', 8, stroke=lin(tone(WALNUT, 0.4), tone(WALNUT, -0.3)), stroke_width=10)
    for j in range(7):
        s += rect(540, 56 + j * 51, 286, 4, tone(WALNUT, 0.15))
        s += ''.join(
            put(
                R.choice(KEYS), 554 + i * 21.500 + R.uniform(-2, 2), 58 + j * 51, R.uniform(0.84, 1.04),
                R.uniform(-5, 5)
            )
            for i in range(13) if R.random() > 0.06
        )
    s += ''.join(move(shelf_(w, lit), x, SHELF) for x, w in SHELVES)
    s += counter_(lit) + ''.join(move(tray_lamp(lit), x, 440) for x in (167, 339, 511, 683, 855, 1027))
    return s + move(rug(420, 90, RUST, PLUM), 430, 652) + move(safe(206), 1246, 664) + move(safe(190, True), 112, 668)


def ring(n, r=80):
    """Keys that hang into the picture, so near that one could take them."""
    s = circ(0, 0, r, 'none', stroke=metal(), stroke_width=12)
    return (
        s
        + ''.join(
            move(
                move(key(260, BRASS, R.choice(['213', '321', '132'])), 130, 0), r * math.cos(math.radians(q)),
                r * math.sin(math.radians(q)), 1, q
            )
            for q in (90 + (i - (n - 1) / 2) * 26 for i in range(n))
        )
    )


front = near(move(ring(3), 34, -46, 0.8) + move(ring(3, 70), 1346, -60, 0.8))
save_room('museum/locksmith', room, [(0, 60, 660, 700), (-400, 60, 660, 720), (400, 60, 660, 720)], front, window_at=(683, 200))
