"""The arcade at night: four machines behind painted glass, four lost pennies, and the things that belong in the pictures.

Where everything is stands in the scene ho_arcade.
"""
from rooms import *

R.seed('arcade_search')

MACHINES = {  # its colour, what is missing in its picture, and the figure that goes on top
    'sea': (TIDE, ['anchor', 'spiral-shell', 'fish'], 'sailboat'),
    'sky': (HARBOUR, ['bird', 'full-moon', 'balloon'], 'ringed-planet'),
    'garden': (MOSS, ['mushroom', 'red-apple', 'lady-beetle'], 'snail'),
    'ball': (PLUM, ['violin', 'top-hat', 'bouquet'], 'carousel-horse'),
}
W, H = 196, 400


def glass(name, lit):
    """The picture behind the glass, asleep or lit from within."""
    w, h = 150, 150
    scene = {
        'sea': lambda: rect(-w / 2, -h / 2, w, h, lin(AMBER, TIDE, NIGHT)) + ''.join(path(f'M{-w / 2} {y}q19 -14 38 0t38 0t38 0t38 0', stroke=FOAM, stroke_width=3, opacity=0.7) for y in (0, 24, 48)),
        'sky': lambda: rect(-w / 2, -h / 2, w, h, lin(INK, HARBOUR, TIDE)) + ''.join(circ(R.uniform(-70, 70), R.uniform(-70, 30), 1.6, FOAM) for _ in range(24)) + path(f'M{-w / 2} 75V44Q-30 18 0 44T{w / 2} 40V75Z', NIGHT),
        'garden': lambda: rect(-w / 2, -h / 2, w, h, lin(mix(AMBER, PAPER, 0.4), LEAF, MOSS)) + ''.join(move(tuft(MOSS, 52), x, 75) for x in (-54, -10, 40)),
        'ball': lambda: rect(-w / 2, -h / 2, w, h, lin(tone(PLUM, 0.3), tone(PLUM, -0.5))) + move(chandelier(100, lit, 2, 4), 0, -74) + rect(-w / 2, 42, w, 34, lin(HONEY, tone(HONEY, -0.5))),
    }[name]()
    if lit:
        scene += ''.join(move(drawing(what, 54), x, y) for what, (x, y) in zip(MACHINES[name][1], ((-42, 26), (4, -20), (46, 30))))
        scene += glow(0, 0, 110, LAMP, 0.35)
    else:
        scene += rect(-w / 2, -h / 2, w, h, NIGHT, opacity=0.55)
    shape = f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z'
    return clip(scene, shape) + poly([(-w / 2, h * 0.1), (w * 0.05, -h / 2), (w * 0.25, -h / 2), (-w / 2, h * 0.4)], '#f4fff6', opacity=0.12) + path(shape, stroke=metal(), stroke_width=7)


def machine(name):
    """Stands at 0, 0; its slot for the penny is at 58, -84."""
    c = MACHINES[name][0]
    s = cast(0, 2, W * 0.62, 14, 0.7) + rect(-W / 2, -H + 40, W, H - 44, lin(tone(c, 0.22), c, tone(c, -0.45), a=15), 8)
    s += path(f'M{-W / 2 - 8} {-H + 46}Q0 {-H - 26} {W / 2 + 8} {-H + 46}Z', lin(tone(BRASS, 0.3), tone(BRASS, -0.4))) + rect(-W / 2 - 10, -14, W + 20, 16, lin(tone(c, 0.1), tone(c, -0.6)), 3)
    s += move(glass(name, False), 0, -252) + panelled(-W / 2 + 14, -150, W - 28, 126, tone(c, -0.1), 10)
    s += rect(42, -108, 34, 48, metal(), 5) + rect(56, -102, 5, 34, INK, 2) + rect(-60, -92, 62, 40, INK, 5) + rect(-56, -88, 54, 32, tone(c, -0.75), 4)
    return s + ''.join(circ(x, -H + 40, 5, ball(mix(LAMP, SLATE, 0.5))) for x in range(-80, 81, 32))


for name, (_, things, figure) in MACHINES.items():
    save_piece(f'arcade_search/{name}_awake', 170, 170, glass(name, True))
    save_piece(f'arcade_search/{name}_figure', 110, 110, drawing(figure, 92, stands=True))
    for what in things:
        save_piece(f'arcade_search/{what.replace("-", "_")}', 110, 110, drawing(what, 92))
save_piece('arcade_search/penny', 70, 70, circ(2, 4, 29, '#04121a', opacity=0.45) + circ(0, 0, 29, metal(BRASS, 40)) + circ(0, 0, 23, 'none', stroke=tone(BRASS, -0.5), stroke_width=2) + move(sign('crown', tone(BRASS, -0.55), 26), 0, 0))
save_piece('arcade_search/slot', 60, 70, circ(0, 0, 26, 'none', stroke=LAMP, stroke_width=4, stroke_dasharray='8 7'))
save_piece('arcade_search/top', 120, 110, circ(0, 38, 46, 'none', 12, stroke=LAMP, stroke_width=4, stroke_dasharray='8 7'))


def room():
    s = shell(mix(PLUM, NIGHT, 0.5), 'stars', None, 'chequer', mix(PAPER, RUST, 0.3), 'plain', back=(50, 20, 1316, 470))
    for i, name in enumerate(MACHINES):
        s += move(machine(name), 200 + i * 322, 566)
    for x in (361, 683, 1005):
        s += rect(x - 58, 250, 116, 9, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.4)), 2) + move(curios(108, 52, 'box jar clock gem shell'), x - 54, 250)
        s += line([(x, 259), (x, 380)], tone(HONEY, 0.2), 1.6)  # something may hang from it
        s += glow(x, 40, 150, AMBER, 0.5) + move(wall_lamp(True), x, 112, 0.8)
    return s


front = crate(300, 640, 120, 58, 0.16, HONEY) + crate(944, 640, 120, 58, 0.16, WALNUT) + move(barrel(0, 0, 70, 76), 648, 560)
save('arcade_search/background', 1366, 768, room())
save('arcade_search/front', 1366, 768, front)

# ---- how it is met: a small machine, dark and lit
small = g(machine('sky'), transform='scale(.42) translate(0 190)')
save_piece('arcade_search/exhibit', 110, 190, small)
save_piece('arcade_search/exhibit_awake', 110, 190, small + g(glass('sky', True), transform='translate(0 -26) scale(.42)'))
