"""A fair under a dark tent: awnings, a string of coloured bulbs to every corner, sawdust on the boards.

Three booths stand at the back, a cart, a table and a drum before them; the things of wonder are put there by the scene.
"""
from rooms import *

R.seed('fairground')

APEX = (683, -90)
EDGE = 238  # where the roof ends and the walls begin
FOOT = 500
CLOTHS = (mix(PLUM, NIGHT, 0.5), mix(HARBOUR, NIGHT, 0.35))


def hem(x):
    return EDGE - 150 * ((x - 683) / 683) ** 2


def tent():
    """Stripes that run from its top to the hem and down the walls."""
    edges = [683 + 760 * math.sin(math.radians(a)) for a in range(-90, 91, 12)]
    s = rect(0, 0, W, H, tone(CLOTHS[0], -0.3))
    for i, (a, b) in enumerate(zip(edges, edges[1:])):
        k = vary(CLOTHS[i % 2], 0.06)
        s += poly([(a, hem(a)), (b, hem(b)), (b, FOOT + 90), (a, FOOT + 90)], lin(tone(k, -0.25), tone(k, 0.05), tone(k, -0.15), a=0))
        s += path(
            f'M{APEX[0]} {APEX[1]}L{a:.0f} {hem(a):.0f}Q{(a + b) / 2:.0f} {(hem(a) + hem(b)) / 2 + 12:.0f} {b:.0f} {hem(b):.0f}Z',
            lin(tone(k, -0.5), tone(k, 0.22))
        )
    teeth = shadow = ''
    for i in range(30):
        a, b = i * W / 30, (i + 1) * W / 30
        k = vary((RUST, PAPER)[i % 2], 0.05)
        tooth = f'M{a:.0f} {hem(a) - 4:.0f}L{b:.0f} {hem(b) - 4:.0f}V{hem(b) + 20:.0f}Q{(a + b) / 2:.0f} {hem((a + b) / 2) + 44:.0f} {a:.0f} {hem(a) + 20:.0f}Z'
        teeth += path(tooth, lin(tone(k, -0.35), tone(k, -0.05), tone(k, -0.25)))
        shadow += path(tooth, '#04121a')
    return s + g(shadow, opacity=0.4, transform='translate(4 12)') + teeth


def strings(lit):
    """Bulbs from the top of the tent to its corners."""
    s = ''
    for x, y, sag in ((40, 210, 60), (330, 262, 34), (1036, 262, 34), (1326, 210, 60)):
        way = [(683 + (x - 683) * t, 20 + (y - 20) * t + sag * math.sin(math.pi * t)) for t in (0, 0.2, 0.4, 0.6, 0.8, 1)]
        s += bulbs(way, lit, 34)
    return s


def awning(w, c, other=PAPER):
    """Its hem hangs on y = 0."""
    n = max(5, round(w / 34) | 1)
    wide, s = w / n, rect(-w / 2 + 10, -8, w - 20, 32, '#04121a', 12, opacity=0.45)
    for i in range(n):
        k, x = (c, other)[i % 2], -w / 2 + i * wide
        s += path(f'M{x * 0.82:.1f} -54L{(x + wide) * 0.82:.1f} -54L{x + wide:.1f} -6V4Q{x + wide / 2:.1f} 22 {x:.1f} 4V-6Z', lin(tone(k, 0.2), tone(k, -0.3)))
    return s


def booth(w, h, c, sign_, lit):
    """Stands on 0, 0: a counter, an open window of w x h above it, an awning."""
    s = cast(0, 4, w * 0.6, 16, 0.7) + rect(-w / 2, -86 - h, w, h, lin(INK, tone(c, -0.72), tone(c, -0.6)))
    s += ''.join(rect(x, -96 - h, 12, h + 96, lin(tone(HONEY, 0.2), tone(HONEY, -0.45), a=0), 2) for x in (-w / 2 - 8, w / 2 - 4))
    s += boards(-w / 2, -80, w, 80, round(w / 30), tone(c, -0.1), wear=0.5)
    s += rect(-w / 2 - 16, -92, w + 32, 16, lin(tone(HONEY, 0.45), HONEY, tone(HONEY, -0.4)), 3)
    s += move(disc(24, PAPER, sign_), 0, -40) + move(awning(w + 50, c), 0, -80 - h)
    return g(s, filter=rim(2, 7, 0.6, 0.4)) + (glow(0, -h * 0.6 - 80, w * 0.6, LAMP, 0.32) if lit else '')


def cart():
    """For popcorn; its window is drawn by the game."""
    s = cast(0, 4, 96, 12, 0.7) + rect(-78, -74, 156, 50, lin(tone(RUST, 0.15), tone(RUST, -0.35)), 5)
    s += rect(-86, -84, 172, 14, lin(tone(BRASS, 0.5), tone(BRASS, -0.3)), 3)
    return (
        s
        + ''.join(
            move(
                circ(0, 0, 20, 'none', stroke=even(BRASS), stroke_width=5)
                + threads(
                    [[(0, 0), (18 * math.cos(a), 18 * math.sin(a))] for a in (0, 1.05, 2.1, 3.14, 4.2, 5.24)], BRASS,
                    2.4
                ),
                x, -20
            )
            for x in (-50, 50)
        )
    )


def drum(w, h, c):
    """A round stage for whatever turns."""
    s = cast(0, 2, w * 0.58, 14, 0.7) + path(f'M{-w / 2} {-h}V-6Q0 18 {w / 2} -6V{-h}Z', lin(tone(c, -0.3), tone(c, 0.15), tone(c, -0.45), a=0))
    s += ''.join(path(f'M{x} {-h + 8}l17 {h - 16}l17 {-(h - 16)}Z', PAPER, opacity=0.75) for x in range(round(-w / 2 + 6), round(w / 2 - 30), 34))
    return s + circ(0, -h, w / 2, lin(tone(HONEY, 0.4), tone(HONEY, -0.2)), w / 9, stroke=tone(BRASS, -0.1), stroke_width=4)


def room(lit):
    s = tent()
    s += FLOORS['boards'](quad((60, FOOT - 6), (1306, FOOT - 6), (1306 + 400, H + 30), (60 - 400, H + 30)), mix(HONEY, WALNUT, 0.3))
    s += ''.join(circ(R.uniform(40, W - 40), R.uniform(FOOT + 20, H), R.uniform(1, 2.6), tone(HONEY, 0.5), opacity=R.uniform(0.2, 0.7)) for _ in range(260))
    s += strings(lit)
    s += move(booth(210, 170, HARBOUR, 'star', lit), 214, 530) + move(booth(210, 170, TIDE, 'moon', lit), 1152, 530)
    s += move(booth(310, 170, RUST, 'bird', lit), 683, 512)
    return s + move(cart(), 410, 652) + move(table(210, 84, WALNUT, PLUM), 683, 664) + move(drum(190, 56, RUST), 962, 656)


front = near(move(drape(170, 840, PLUM), -34, -20) + g(move(drape(170, 840, PLUM), -34, -20), transform='translate(1366 0) scale(-1 1)'))
save_room('museum/fairground', room, [(0, 60, 760, 640), (-440, 20, 700, 680), (440, 20, 700, 680)], front, window_at=(683, 210))
