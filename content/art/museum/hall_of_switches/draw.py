"""Dark panels, each with its brass knob, and small lights strung along them.

The things of wonder hang and stand where the scene rm_hall_of_switches puts them; what moves is a picture of its own.
"""
from rooms import *

R.seed('hall_of_switches')

LEFT, TOP, RIGHT, FOOT = 96, 54, 1270, 474
STRINGS = [[(96, 92), (300, 132), (520, 92)], [(846, 92), (1066, 132), (1270, 92)]]
TABLES = [(238, 236), (944, 244)]


def panels():
    """The far wall: three rows of panels; a knob on each, and here and there a little window."""
    s, wide, high = '', (RIGHT - LEFT) / 10, (FOOT - TOP) / 3
    for j in range(3):
        for i in range(10):
            x, y = LEFT + i * wide, TOP + j * high
            s += panelled(x + 2, y + 2, wide - 4, high - 4, vary(mix(HARBOUR, UMBER, 0.45), 0.05), 8)
            s += move(circ(1, 3, 7, '#04121a', opacity=0.5) + circ(0, 0, 6, ball(BRASS)), x + wide - 24, y + high / 2)
    return s


def room(lit):
    s = shell(tone(HARBOUR, -0.2), 'damask', UMBER, 'chequer', mix(PAPER, SLATE, 0.35), 'beams', (LEFT, TOP, RIGHT, FOOT))
    s += panels() + move(window(142, 196, frame=UMBER), 683, 214)
    for points in STRINGS:
        s += bulbs(points, lit, 24)
    s += move(rug(420, 92, HARBOUR, UMBER), 683, 612)
    for x, w in TABLES:
        s += move(table(w, 112, tone(WALNUT, -0.05)), x, 640)
    return s + move(plinth(88, 112, what='eye'), 478, 634)


front = near(move(drape(220, 830, HARBOUR), 44, -20) + move(plant(300), 1330, 806))
save_room('museum/hall_of_switches', room, [(-350, 120, 700, 560), (350, 120, 700, 560), (0, -40, 980, 700)], front, (683, 214))


def exhibit(name, w, h, body):
    save_piece(f'museum/hall_of_switches/{name}', w, h, body)


# ---------- the peep-show: what swims there lies between the deep and the windows
HOLES = ''.join(f'M{x - 27} -34h54v68h-54Z' for x in (-62, 0, 62))
exhibit('peep_deep', 190, 80, rect(-92, -37, 184, 74, lin(TIDE, HARBOUR, NIGHT)) + path('M-92 37V26Q-40 14 0 28T92 24V37Z', SLATE))
front_ = path(f'M-104 -54h208v108h-208Z{HOLES}', metal(BRASS, 50), fill_rule='evenodd') + path(HOLES, stroke=tone(BRASS, -0.6), stroke_width=3)
front_ += ''.join(put(screw(4), x * 96, y * 46) for x in (-1, 1) for y in (-1, 1))
exhibit('peep_front', 220, 120, front_)
k = mix(LEAF, AMBER, 0.25)
swims = ''.join(path(f'M{x} 12Q{x + 17} -22 {x + 34} 12', stroke=c, stroke_width=w) for x in (-54, -18) for c, w in ((tone(k, -0.6), 16), (k, 13)))
swims += path('M14 14Q18 -20 36 -18Q56 -14 54 -4Q46 4 34 0Q30 8 28 14Z', k, stroke=tone(k, -0.6), stroke_width=1.5) + circ(40, -10, 3, INK)
exhibit('peep_serpent', 130, 60, swims)

# ---------- a panel of nine small windows
PANES = [(x, y) for y in (-42, 0, 42) for x in (-42, 0, 42)]
panel = shade_flat(150, 150, 10, 0.5, 5) + rect(-75, -75, 150, 150, metal(SLATE, 50), 10)
panel += ''.join(rect(x - 18, y - 18, 36, 36, lin(HARBOUR, INK, a=55), 4, stroke=tone(BRASS, -0.1), stroke_width=2) for x, y in PANES)
exhibit('panel', 170, 170, panel)
for name, lit_ in (('panes_a', PANES[::2]), ('panes_b', PANES[1::2])):
    exhibit(name, 170, 170, ''.join(rect(x - 21, y - 21, 42, 42, AMBER, 6, opacity=0.5, filter=blur(5)) + rect(x - 17, y - 17, 34, 34, rad((0, '#fffbe6'), (1, AMBER)), 4) for x, y in lit_))

# ---------- a door leaf that leans on the wall; its knobs turn
leaf_ = shade_flat(128, 230, 4, 0.6, 8) + rect(-64, -115, 128, 230, lin(tone(PLUM, 0.2), PLUM, tone(PLUM, -0.4), a=40), 3)
leaf_ += panelled(-54, -105, 108, 100, PLUM, 5) + panelled(-54, 5, 108, 100, PLUM, 5)
exhibit('door', 160, 250, leaf_)
exhibit('knob', 70, 70, circ(0, 0, 31, even(BRASS)) + circ(0, 0, 23, tone(HARBOUR, -0.2)) + sign('light', LAMP, 30) + path('M-4 -24L0 -31L4 -24Z', INK))

# ---------- three books; the middle one has something to tell
for name, c, what, w in (('book_left', TIDE, 'fish', 46), ('book_middle', RUST, 'moon', 50), ('book_right', MOSS, 'star', 46)):
    b = rect(-w / 2, -46, w, 92, lin(tone(c, 0.25), c, tone(c, -0.35), a=30), 3) + rect(-w / 2 + 5, -41, w - 10, 82, 'none', 2, stroke=BRASS, stroke_width=1.6)
    exhibit(name, w + 12, 104, b + rect(-w / 2 + 9, -34, w - 18, 24, PAPER, 2) + move(sign(what, BRASS, 24), 0, 16))
