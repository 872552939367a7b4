"""A door in the panelling. On its left half it is night, and monsters stare out; the right half shows by lamplight what
they are: a few things that lie together. Only one of them is what nobody takes it for."""
from corners import *
from things import flat, volume

R.seed('secret_door')

SIDE = 128
FUR = mix(TIDE, MOSS, 0.35)


def thing_(name, size, x=0, y=0, turn=0, flip=False):
    return move(g(flat(name), transform=f'scale({-size / 32 if flip else size / 32:.3f} {size / 32:.3f}) translate(-16 -16)'), x, y, 1, turn)


def wool(r):
    s = circ(0, 0, r, lin(tone(RUST, 0.35), RUST, tone(RUST, -0.35), a=40))
    for a in (-30, 40, 95):
        s += g(threads([[(-r * 0.86, k * r * 0.3), (0, k * r * 0.3 - r * 0.2), (r * 0.86, k * r * 0.3)] for k in (-1, 0, 1)], tone(RUST, -0.4), 1.5, opacity=0.55), transform=f'rotate({a}) scale(.9)')
    return s


def pin_(x0, y0, x1, y1):
    return line([(x0, y0), (x1, y1)], mix(BRASS, PAPER, 0.4), 4.2, False) + circ(x1, y1, 4.6, PLUM)


def nightcap(x=0, y=0, s=1, turn=0):
    c = path('M-24 8Q-20 -22 4 -24Q34 -24 42 10Q28 -8 20 8Z', lin(tone(PLUM, 0.4), PLUM, tone(PLUM, -0.3), a=20))
    c += path('M-10 -17L-6 5M6 -24L6 5M26 -18L18 2', stroke=FOAM, stroke_width=3.6, opacity=0.85)
    return move(c + rect(-27, 3, 50, 10, FOAM, 5) + circ(42, 13, 7, FOAM), x, y, s, turn)


ARMCHAIR = 'M-32 -50Q0 -60 32 -50Q38 -46 37 -8Q54 -12 55 4L52 44H44L42 52H34L33 44H-33L-34 52H-42L-44 44H-52L-55 4Q-54 -12 -37 -8Q-38 -46 -32 -50Z'


def seated(body):
    """There is room for a nightcap above it."""
    return move(body, 0, 7, 0.88)


def armchair(wakes=False):
    """Somebody with soft arms, whom everybody has sat upon, in what he wears at night."""
    s = path(ARMCHAIR, lin(tone(FUR, 0.36), FUR, tone(FUR, -0.4), a=40))
    s += threads([[(x, y), (x + 2, y + 7)] for x, y in ((-28, -40), (-20, -48), (22, -44), (28, -30), (-30, -20), (30, -14), (-46, 14), (-42, 30), (46, 16), (43, 32), (-20, 38), (20, 38), (0, 40), (-10, 34), (10, 34))], tone(FUR, -0.4), 2, opacity=0.7)
    s += circ(0, 18, 26, tone(FUR, 0.42), 18)
    for x in (-46, 46):
        s += circ(x, 0, 10, tone(FUR, 0.2), 9) + path(f'M{x - 4} 2V8M{x + 4} 2V8', stroke=tone(FUR, -0.5), stroke_width=2, stroke_linecap='round')
    for x in (-13, 13):
        if wakes:
            s += circ(x, -26, 8.5, '#fff6e0') + circ(x + 1, -25, 4.2, INK)
        else:
            s += path(f'M{x - 8} -28Q{x} -20 {x + 8} -28', stroke=INK, stroke_width=3, stroke_linecap='round')
    s += path('M-14 -10Q0 0 14 -10', stroke=INK, stroke_width=3, stroke_linecap='round') + path('M-9 -7L-6 1L-2 -5Z', '#fff6e0') + path('M9 -7L6 1L2 -5Z', '#fff6e0')
    return seated(s + thing_('teddy-bear', 34, 4, 19, 8) + nightcap(0, -50, 1.08, -3))


def spider():
    s = line([(0, -64), (0, -10)], RUST, 3, False)
    for side in (-1, 1):
        for y0, x1, y1 in ((-4, 52, -30), (2, 58, -6), (8, 56, 20), (13, 44, 42)):
            s += pin_(0, y0, side * x1, y1)
    return s + move(wool(25), 0, 6)


# What it is, where its eyes are in the dark, and the same things as they lie about.
HEAPS = [
    (spider(), [(-9, 0, 5.5), (9, 0, 5.5), (-4, 12, 3), (5, 12, 3)],
     move(wool(21), -16, -12) + line([(-6, 6), (8, 22), (-14, 28), (-30, 20)], RUST, 2.6) + ''.join(pin_(10 + k * 9, 34, 18 + k * 9, -36) for k in range(4))),
    (thing_('gloves', 50, -27, -28, -32, True) + thing_('gloves', 50, 27, -28, 32) + thing_('hiking-boot', 72, 3, 22, 90), [(-10, 0, 5.5), (13, 0, 5.5)],
     thing_('gloves', 44, -22, -18, -24) + thing_('gloves', 44, 22, -20, 16, True) + thing_('hiking-boot', 52, 2, 26, 0)),
    (thing_('croissant', 78, 0, -27, -135) + thing_('bucket', 66, 0, 20), [(-14, 12, 6.5), (14, 12, 6.5)],
     thing_('bucket', 52, -17, 10) + thing_('croissant', 44, 23, -18, 20)),
    (thing_('broom', 122, -1, -2, 151) + thing_('coat', 76, 0, 26), [(-7, -38, 4.6), (7, -38, 4.6)],
     thing_('coat', 54, -14, 12) + thing_('broom', 66, 20, -6, -20)),
    (thing_('spoon', 62, -18, -26, 32) + thing_('spoon', 62, 18, -26, -122 + 180) + thing_('handbag', 72, 0, 22), [(-25, -43, 6), (25, -43, 6)],
     thing_('handbag', 52, -16, 14) + thing_('spoon', 54, 12, -20, 80) + thing_('spoon', 54, 30, -8, 84)),
    (thing_('carpentry-saw', 100, -2, -12, -45) + thing_('closed-umbrella', 92, 0, 26, 130), [(15, -22, 7)],
     thing_('carpentry-saw', 56, -16, -14, 10) + thing_('closed-umbrella', 56, 16, 16, 0)),
    (thing_('scissors', 84, 0, 16) + thing_('top-hat', 66, 0, -32), [(-19, -3, 7), (19, -3, 7)],
     thing_('top-hat', 50, -16, -14) + thing_('scissors', 50, 20, 18, 30)),
    (armchair(), [], nightcap(-14, -20, 0.95, -8) + thing_('teddy-bear', 46, 14, 20, 12)),
]


def panel(c, light=None):
    s = rect(-SIDE / 2, -SIDE / 2, SIDE, SIDE, tone(c, -0.6)) + rect(-SIDE / 2 + 1.5, -SIDE / 2 + 1.5, SIDE - 3, SIDE - 3, lin(tone(c, 0.16), c, tone(c, -0.25), a=50), 3)
    s += fibres(-SIDE / 2 + 3, -SIDE / 2 + 3, SIDE - 6, SIDE - 6, c)
    return s + (glow(-10, -14, 74, light, 0.85, mode='normal') if light else '')


def seen(heap, wakes=False):
    what = move(armchair(True) if wakes and not heap[1] else heap[0], s=0.9)
    return panel(HONEY, LAMP) + g(g(what, transform='translate(5 6)'), filter=filt(f'<feColorMatrix values="{as_colour(INK, "0 0 0 .4 0")}"/><feGaussianBlur stdDeviation="2"/>')) + g(what, filter=rim(1.4, 4))


def feared(heap):
    """The same in the dark."""
    s = panel(mix(HARBOUR, TIDE, 0.35)) + glow(0, -6, 70, MIST, 0.5, mode='normal')
    s += g(move(heap[0] if heap[1] else seated(path(ARMCHAIR, INK)), s=0.9), filter=filt(f'<feColorMatrix values="{as_colour("#050d12", "0 0 0 1.6 0")}"/>'))
    for x, y, r in [(0.9 * x, 0.9 * y, r) for x, y, r in heap[1]]:
        s += glow(x, y, r * 2.6, AMBER, 0.8, mode='normal') + circ(x, y, r, lin(LAMP, AMBER)) + circ(x, y + 0.5, r * 0.3, INK, r * 0.78)
    return s


def awake():
    """The only one that is none of its things, when it opens its eyes."""
    s = path('M-14 -10Q0 3 14 -10', stroke=LAMP, stroke_width=3, stroke_linecap='round') + path('M-9 -7L-6 2L-2 -4Z', LAMP) + path('M9 -7L6 2L2 -4Z', LAMP)
    for x in (-13, 13):
        s += glow(x, -28, 26, AMBER, 0.9, mode='normal') + circ(x, -28, 10, lin(LAMP, AMBER)) + circ(x, -27, 3, INK, 7)
    return feared(HEAPS[-1]) + move(seated(s), s=0.9)


def sent_away(heap):
    """It isn't at home here, and may be pressed."""
    s = circ(1, 2, 13, '#04121a', opacity=0.5) + circ(0, 0, 12.5, metal(), stroke=tone(BRASS, -0.6), stroke_width=1.4)
    return feared(heap) + move(s + path('M-5 -5L5 5M5 -5L-5 5', stroke=UMBER, stroke_width=3.6, stroke_linecap='round'), 29, 32)


def window_(is_round):
    """The frame round a panel. Those near the seam are round, so that each half finds its like in the other."""
    inner = 'M0 -57A57 57 0 1 0 0 57A57 57 0 1 0 0 -57Z' if is_round else 'M-56 -56H56V56H-56Z'
    s = path(f'M-64 -64H64V64H-64Z{inner}', lin(tone(WALNUT, 0.2), WALNUT, tone(WALNUT, -0.4), a=50), fill_rule='evenodd')
    return s + path(inner, stroke=metal(), stroke_width=3)


def at(i):
    """The middle of a tile on the right half, seen from the door's."""
    return (0.5 + i % 2) * SIDE, (i // 2 - 1.5) * SIDE


def half(look):
    return ''.join(move(look(heap) + window_(i % 2 == 0), *at(i)) for i, heap in enumerate(HEAPS))


door = wooden(4 * SIDE, 4 * SIDE, 'dark', WALNUT) + g(half(feared), transform='scale(-1 1)')
for i in range(8):
    door += move(rect(-62, -62, 124, 124, lin(INK, tone(UMBER, -0.2), a=60)) + window_(i % 2 == 0), *at(i))
door += rect(-3, -2 * SIDE, 6, 4 * SIDE, metal())
save_piece('minigames/secret_door/door', 660, 640, door)
for name, is_round in (('round', True), ('square', False)):
    save_piece(f'minigames/secret_door/frame_{name}', SIDE, SIDE, window_(is_round))
save_piece('minigames/secret_door/morning', 2 * SIDE, 4 * SIDE, g(move(half(lambda heap: seen(heap, True)), -SIDE), transform='scale(-1 1)'))

for i, heap in enumerate(HEAPS, 1):
    save_piece(f'minigames/secret_door/right_{i}', SIDE, SIDE, seen(heap))
    save_piece(f'minigames/secret_door/wrong_{i}', SIDE, SIDE, sent_away(heap))
    loose, size = g(panel(mix(HONEY, PAPER, 0.35)), transform='scale(.875)'), 1
    if i % 2:  # as the tiles near the seam
        loose, size = circ(3, 6, 56, '#04121a', opacity=0.45) + clip(loose, 'M0 -56A56 56 0 1 0 0 56A56 56 0 1 0 0 -56Z') + circ(0, 0, 55.2, 'none', stroke=tone(HONEY, -0.5), stroke_width=1.6), 0.9
    else:
        loose = shade_flat(112, 112, 6, 0.5, 5) + loose
    save_piece(f'minigames/secret_door/carving_{i}', 130, 130, loose + g(heap[2], filter=volume(50, True), transform=f'scale({size})'))
save_piece('minigames/secret_door/awake', SIDE, SIDE, awake() + window_(False))

gap = rect(-8, -2 * SIDE, 16, 4 * SIDE, lin(AMBER, '#fffbe6', AMBER, a=0)) + glow(0, 0, 190, LAMP, 0.75, 300, 'normal')
save_piece('minigames/secret_door/ajar', 400, 620, gap)

# As it stands in the wall of the loft: shut, and ajar.
frame = rect(-78, -112, 156, 224, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.5), a=20), 4) + rect(-68, -102, 136, 214, INK)
shut = rect(-66, -100, 132, 212, tone(WALNUT, -0.2)) + ''.join(panelled(x, y, 58, 32, WALNUT, 5) for x in (-61, 3) for y in (-96, 74))


def leaves_(look, x, wide=0.25):
    other = g(half(look), transform=f'scale({wide} .25)')
    return move(other, x, 4) + move(g(half(look), transform=f'scale(-{wide} .25)'), -x, 4)


save_piece('minigames/secret_door/exhibit', 170, 240, frame + shut + leaves_(feared, 0) + rect(-64, -60, 128, 128, 'none', stroke=metal(), stroke_width=2))
light = rect(-68, -102, 136, 214, lin(AMBER, LAMP, AMBER, a=0)) + glow(0, 0, 120, LAMP, 0.8)
save_piece(
    'minigames/secret_door/exhibit_open', 170, 240,
    frame + light + rect(-68, -102, 36, 214, lin(UMBER, WALNUT, a=0)) + rect(32, -102, 36, 214, lin(WALNUT, UMBER, a=0)) + leaves_(seen, 33, 0.13)
)
