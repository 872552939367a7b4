"""The lamp room at night: eight shadows stayed on the wall when their things were put away.

Where everything is stands in the scene ho_shadows. A shadow leans away from the lamp in the middle.
"""
from places import places
from rooms import *
from things import flat

R.seed('shadows')

# two and two are much alike
THINGS = {'umbrella': 'umbrella', 'mushroom': 'mushroom', 'duck': 'duck', 'swan': 'swan', 'violin': 'violin', 'guitar': 'guitar', 'hat': 'top-hat', 'bucket': 'bucket'}
SPOTS = list(THINGS)
COOL = '#14303a'

for name, what in THINGS.items():
    save_piece(f'shadows_search/{name}', 130, 130, drawing(what, 108))


def shadow(what, lean, high):
    """Longer than the thing, and leaning."""
    dark = filt(f'<feFlood flood-color="{COOL}" result="c"/><feComposite in="c" in2="SourceAlpha" operator="in"/><feGaussianBlur stdDeviation="2.2"/>')
    return g(g(flat(what), transform=f'skewX({lean}) scale(5.6 {5.6 * high:.2f}) translate(-16 -29)'), filter=dark, opacity=0.72)


places_ = places('ho_shadows', 'spot_?')
for (name, what), (x, y) in zip(THINGS.items(), places_):
    lean, high = -x / 24, 1.16
    save(f'shadows_search/{name}_shadow', 250, 240, shadow(what, lean, high), (-125, -205, 250, 240))

halo_ = glow(0, 0, 84, LAMP, 0.85)
save_piece('shadows_search/right', 170, 170, halo_)
save_piece('shadows_search/wrong', 60, 60, circ(0, 0, 21, ball(RUST)) + path('M-8 -8L8 8M8 -8L-8 8', stroke=PAPER, stroke_width=5.5, stroke_linecap='round'))


# ---------- the room
def ledge(x, y, w=270):
    s = rect(x - w / 2, y, w, 13, lin(tone(WALNUT, 0.5), tone(WALNUT, -0.2)), 3) + rect(x - w / 2 + 3, y + 13, w - 6, 9, lin((0, '#04121a', 0.45), (1, '#04121a', 0)))
    return s + ''.join(path(f'M{x + side * w * 0.36:.0f} {y + 13}v26q0 10 {side * -16} 10', stroke=metal(), stroke_width=6, stroke_linecap='round') for side in (-1, 1))


def room(lit):
    wall = mix(HONEY, PAPER, 0.32)
    s = shell(wall, 'stripes', WALNUT, 'boards', tone(WALNUT, 0.06), 'beams', back=(-60, 16, 1426, 476))
    s += glow(683, 250, 760, LAMP, 0.55, 380) + rect(0, 0, 1366, 768, rad((0, INK, 0), (0.6, INK, 0.05), (1, INK, 0.62), c=(0.5, 0.38), r=0.72))
    for x, y in places_:
        s += ledge(683 + x, 384 + y + 52, 200)
    s += move(table(330, 96, HONEY), 683, 560) + cast(683, 466, 46, 8, 0.6)
    lamp_ = path('M-34 0H34L26 -16H-26Z', metal()) + rect(-5, -62, 10, 48, metal(), 3) + path('M-40 -62H40L24 -70H-24Z', metal())
    return s + glow(683, 360, 200, LAMP, 0.9) + move(lamp_ + circ(0, -104, 36, rad((0, '#fffdf0'), (0.6, LAMP), (1, AMBER))), 683, 464)


save('shadows_search/background', 1366, 768, room(True))


def clutter():
    """On the floor, before what stands there."""
    s = crate(30, 642, 150, 60, 0.16, HONEY) + move(books(0, 0, 120, 46), 470, 624) + crate(1180, 642, 156, 60, 0.16, WALNUT)
    return s + move(jar(0, 0, 50, 66, TIDE), 850, 640) + move(drawing('yarn', 70), 290, 626)


save('shadows_search/front', 1366, 768, clutter())

# ---------- how it is met: a lamp, and somebody's shadow without the somebody
stand = cast(0, 66, 50, 8, 0.6) + path('M-26 64H26L20 52H-20Z', metal()) + rect(-4, 8, 8, 46, metal(), 3)
save_piece('shadows_search/exhibit', 150, 150, stand + circ(0, -14, 26, lin(tone(MIST, -0.2), tone(SLATE, -0.2))))
save_piece('shadows_search/exhibit_awake', 190, 170, glow(0, -14, 90, LAMP, 0.8) + move(shadow('duck', 14, 1), 46, -18, 0.36) + stand + circ(0, -14, 26, rad((0, '#fffdf0'), (0.6, LAMP), (1, AMBER))))
