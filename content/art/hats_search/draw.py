"""Lost property: eight gentlefolk without their hats, and eight hats that lie about in the cellar. A hat is of the same
cloth as its owner's coat, or says by its badge what the owner does.

Where heads and hats are stands in the scene ho_hats.
"""
from folk import FOLK, hat, person
from rooms import *

R.seed('hats_search')

WHO = ['captain', 'baker', 'fisher', 'lady', 'lamplighter', 'girl', 'sailor', 'widow']
HEADS = [(202 + i * 137.5, 236) for i in range(8)]  # the middle of each hat, when it's worn
BIG = 1.55

for who in WHO:
    save_piece(f'hats_search/{who}', 150, 210, move(hat(who), 0, 150 * BIG, BIG))
save_piece('hats_search/wrong', 44, 44, circ(0, 0, 18, ball(RUST)) + move(sign('?', PAPER, 26), 0, 0))
save_piece('hats_search/right', 44, 44, glow(0, 0, 22, AMBER, 0.6) + move(sign('heart', mix(RUST, AMBER, 0.3), 24), 0, 0))


def niche(who, x, y):
    """Its owner, from the waist up, behind a window for lost things."""
    w, h = 124, 236
    top = y - 66
    shape = f'M{x - w / 2} {top + h}V{top + 50}A{w / 2} 50 0 0 1 {x + w / 2} {top + 50}V{top + h}Z'
    inside_ = rect(x - w / 2, top, w, h, rad((0, tone(AMBER, -0.35)), (1, tone(UMBER, -0.2)), c=(0.5, 0.3), r=0.8))
    inside_ += move(person(who, bare=True), x, y + 150 * BIG, BIG)
    s = path(shape, stroke=tone(WALNUT, -0.5), stroke_width=20) + path(shape, stroke=lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.3), a=40), stroke_width=13)
    return s + clip(inside_, shape)


def lamp_on_chain(x, long):
    return line([(x, -10), (x, long)], INK, 3) + move(lantern(0, 0, 1.2), x - 12, long) + glow(x, long + 30, 210, AMBER, 0.5)


def shelf_with(x, y, w, what):
    return move(curios(w - 10, 54, what), x + 5, y) + rect(x, y, w, 10, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.4)), 2)


def room():
    s = shell(mix(SLATE, HONEY, 0.35), 'stone', None, 'flags', mix(SLATE, WALNUT, 0.4), back=(40, 20, 1326, 500))
    for who, (x, y) in zip(WHO, HEADS):
        s += niche(who, x, y)
    s += rect(112, 404, 1142, 22, lin(tone(WALNUT, 0.5), WALNUT, tone(WALNUT, -0.4)), 3) + rect(118, 426, 1130, 56, lin(tone(WALNUT, -0.1), tone(WALNUT, -0.5)))
    s += ''.join(panelled(124 + i * 141, 430, 132, 48, vary(WALNUT, 0.05), 6) for i in range(8))
    s += shelf_with(150, 108, 190, 'box books jar') + shelf_with(1030, 108, 190, 'jar box clock globe')
    for x in (430, 936):
        s += lamp_on_chain(x, 60)
    s += move(table(470, 88, mix(WALNUT, HONEY, 0.3)), 620, 640) + move(umbrellas(), 896, 630)
    return s + move(drawing('luggage', 104, stands=True), 984, 578)


def umbrellas():
    """In their stand."""
    s = cast(0, 2, 34, 7, 0.7) + ''.join(move(drawing('umbrella', 92, a), x, -76) for x, a in ((-14, 170), (12, 196)))
    return s + path('M-26 -70H26L20 0H-20Z', lin(tone(TIDE, 0.1), HARBOUR, tone(HARBOUR, -0.4), a=10)) + rect(-28, -74, 56, 8, metal(), 3)


def parcel(w, h, c=HONEY):
    return rect(-w / 2, -h, w, h, lin(tone(c, 0.15), tone(c, -0.35), a=30), 3) + rect(-3, -h, 6, h, tone(RUST, -0.1)) + rect(-w / 2, -h * 0.55, w, 5, tone(RUST, -0.1))


front = crate(36, 640, 190, 84, 0.16, HONEY) + crate(250, 648, 110, 54, 0.16, WALNUT) + move(barrel(0, 0, 86, 96), 1084, 596)
front += crate(1130, 646, 190, 78, 0.16, UMBER) + move(parcel(70, 40), 296, 590) + move(parcel(54, 34, mix(HONEY, RUST, 0.3)), 716, 546)
front += move(drawing('handbag', 66, stands=True), 556, 522) + move(drawing('gloves', 56, 20), 776, 536)
save('hats_search/background', 1366, 768, room())
save('hats_search/front', 1366, 768, front)

# ---------- how it is met: a hat stand that has lost everything, and with a hat again
stand = cast(0, 84, 46, 8) + rect(-5, -60, 10, 146, tube(WALNUT), 4) + ''.join(path(f'M0 {-44 + i * 14}Q{s_ * 24} {-44 + i * 14} {s_ * 32} {-62 + i * 14}', stroke=tube(WALNUT), stroke_width=7, stroke_linecap='round') for i, s_ in ((0, -1), (0, 1), (2, -1), (2, 1)))
stand += path('M-34 86Q0 62 34 86', stroke=tone(WALNUT, -0.2), stroke_width=8, stroke_linecap='round')
save_piece('hats_search/exhibit', 120, 200, stand)
save_piece('hats_search/exhibit_awake', 120, 220, stand + move(hat('lamplighter'), 0, 74, 0.95) + move(hat('girl'), 34, 62, 0.7))
