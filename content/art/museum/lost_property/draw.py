"""Crates, tickets and lanterns in brick vaults; everything is found once."""
from rooms import *

R.seed('lost_property')

BRICK = mix(RUST, UMBER, 0.55)
VAULTS = ((330, 250), (683, 300), (1036, 250))  # the middle of each and how wide it is


def bricks(x, y, w, h, c, row=17):
    s = rect(x, y, w, h, tone(c, -0.55))
    for j in range(math.ceil(h / row)):
        at = x - (j % 2) * row
        while at < x + w:
            a, b = max(x, at + 1), min(x + w, at + row * 2 - 1)
            k = vary(c, 0.14)
            if b > a:
                s += rect(a, y + j * row + 1, b - a, min(row, h - j * row) - 2, lin(tone(k, 0.16), tone(k, -0.12)), 1.5)
            at += row * 2
    return s


def vault(x, w, top, foot):
    """A niche with a round head, and the ring of bricks over it."""
    r = w / 2
    inside_ = f'M{x - r} {foot}V{top + r}A{r} {r} 0 0 1 {x + r} {top + r}V{foot}Z'
    s = clip(bricks(x - r, top, w, foot - top, tone(BRICK, -0.42)), inside_)
    s += path(inside_, rad((0, '#04121a', 0.05), (0.7, '#04121a', 0.35), (1, '#04121a', 0.8), c=(0.5, 0.62), r=0.75))
    count = round(r * math.pi / 19)
    for i in range(count):
        a, b = (math.pi * (1 + (i + e) / count) for e in (0.05, 0.95))
        k = vary(tone(BRICK, 0.12), 0.14)
        ring = [(x + q * math.cos(t), top + r + q * math.sin(t)) for q, t in ((r, a), (r + 30, a), (r + 30, b), (r, b))]
        s += poly(ring, lin(tone(k, 0.2), tone(k, -0.14)))
    for side in (-1, 1):
        s += bricks(x + side * r - (30 if side < 0 else 0), top + r, 30, foot - top - r, tone(BRICK, 0.06), 19)
    return s


def rack(x, y, w, rows, kinds):
    """Shelves in a vault, with what nobody has come for."""
    s = ''
    for i, kind in enumerate(kinds[:rows]):
        foot = y + i * 62
        s += rect(x - w / 2, foot, w, 9, lin(tone(HONEY, 0.15), tone(HONEY, -0.4)), 2) + rect(
            x - w / 2, foot + 9, w, 12, lin((0, '#04121a', 0.5), (1, '#04121a', 0))
        )
        for j, name in enumerate(kind):
            u = x - w / 2 + (j + 0.5) * w / len(kind)
            s += move(drawing(name, 44), u, foot - 22)
            s += rect(u - 8, foot + 1, 16, 9, PAPER, 1) + line([(u - 4, foot + 5), (u + 4, foot + 5)], RUST, 1.4)
    return s


def room(lit):
    s = shell(BRICK, 'planks', None, 'flags', mix(SLATE, UMBER, 0.35), 'plain', (146, 34, 1220, 486))
    s += bricks(146, 34, 1074, 452, BRICK, 19)
    for x, w in VAULTS:
        s += vault(x, w, 96, 486)
    s += rect(146, 440, 1074, 46, lin((0, '#04121a', 0), (1, '#04121a', 0.55)))
    things = (
        ('umbrella', 'trumpet', 'alarm-clock', 'teapot', 'violin'),
        ('hiking-boot', 'handbag', 'scarf', 'watch', 'kite'),
    )
    s += rack(683, 268, 284, 2, things) + move(name_plate('Lost and waiting'), 683, 178)
    for x in (506, 860):
        s += lantern(x, 40, 1.15, lit)
        if lit:
            s += glow(x, 88, 120, AMBER, 0.5)
    return s


front = near(move(crate(0, 0, 230, 150), -110, 700) + move(crate(0, 0, 190, 120), 1290, 690))
save_room('museum/lost_property', room, [(-177, 90, 900, 700), (177, 90, 900, 700)], front, window_at=(330, 200))
