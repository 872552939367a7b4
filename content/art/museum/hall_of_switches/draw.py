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
    s += ''.join(path(f'M{x} 300V326L{x + 18} 300Z', tone(WALNUT, -0.3)) for x in (160, 264))
    s += move(shade_flat(168, 12, 3, 0.5, 6), 221, 298) + rect(137, 292, 168, 11, tube(WALNUT), 2)
    for x, w in TABLES:
        s += move(table(w, 112, tone(WALNUT, -0.05)), x, 640)
    return s + move(plinth(88, 112), 478, 634)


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
    exhibit(
        name, 170, 170,
        ''.join(
            rect(x - 21, y - 21, 42, 42, AMBER, 6, opacity=0.5, filter=blur(5))
            + rect(x - 17, y - 17, 34, 34, rad((0, '#fffbe6'), (1, AMBER)), 4)
            for x, y in lit_
        )
    )

# ---------- a door leaf that leans on the wall; its knobs turn
leaf_ = shade_flat(128, 230, 4, 0.6, 8) + rect(-64, -115, 128, 230, lin(tone(PLUM, 0.2), PLUM, tone(PLUM, -0.4), a=40), 3)
leaf_ += panelled(-54, -105, 108, 100, PLUM, 5) + panelled(-54, 5, 108, 100, PLUM, 5)
exhibit('door', 160, 250, leaf_)
exhibit('knob', 70, 70, circ(0, 0, 31, even(BRASS)) + circ(0, 0, 23, tone(HARBOUR, -0.2)) + sign('light', LAMP, 30) + path('M-4 -24L0 -31L4 -24Z', INK))

# ---------- three books; the middle one has something to tell
for name, c, what, w in (('book_left', TIDE, 'fish', 46), ('book_middle', RUST, 'moon', 50), ('book_right', MOSS, 'star', 46)):
    b = rect(-w / 2, -46, w, 92, lin(tone(c, 0.25), c, tone(c, -0.35), a=30), 3) + rect(-w / 2 + 5, -41, w - 10, 82, 'none', 2, stroke=BRASS, stroke_width=1.6)
    exhibit(name, w + 12, 104, b + rect(-w / 2 + 9, -34, w - 18, 24, PAPER, 2) + move(sign(what, BRASS, 24), 0, 16))

# ---------- a photograph of the lighthouse: brown, then in colour, with a beam that moves
brown = move(photo(130, 96, 'lighthouse'), 0, 0)
exhibit('photo_brown', 160, 130, brown)
exhibit(
    'photo', 160, 130,
    shade_flat(146, 112, 2, 0.5, 4) + rect(-73, -56, 146, 112, lin('#fff6e2', PAPER, a=50), 2)
    + clip(lighthouse(130, 96), 'M-65 -48h130v96h-130Z')
)
exhibit('beam', 130, 60, poly([(0, 0), (-62, -16), (-62, 12)], lin((0, LAMP, 0), (1, LAMP, 0.8), a=0)) + circ(0, 0, 9, rad((0, '#fffbe6', 1), (1, LAMP, 0))))

# ---------- a postcard with the cat, who winks
card = shade_flat(112, 90, 2, 0.5, 4) + rect(-56, -45, 112, 90, PAPER, 2)
picture = rect(-50, -39, 100, 78, tone(RUST, -0.05)) + clip(cat(0, 39, 0.7), 'M-50 -45h100v84h-100Z')
exhibit('postcard', 130, 110, card + picture)
# asleep, it is in pieces, every other one upside down
exhibit('postcard_asleep', 130, 110, card + ''.join(
    clip(g(picture, transform=f'rotate({(i + j) % 2 * 180} {x} {y})'), f'M{x - 12} {y - 12.5}h24v25h-24Z')
    for i, x in enumerate((-37.5, -12.5, 12.5, 37.5)) for j, y in enumerate((-26, 0, 26))
))
exhibit('wink', 130, 110, circ(5, -20.2, 5.8, '#53656a', 5.4) + path('M0 -19.500Q5 -15 10 -19.500', stroke=INK, stroke_width=1.6, stroke_linecap='round'))

# ---------- a garden in a three-cornered bed
bed = poly(
    [(-100, 40), (100, 40), (40, -34), (-40, -34)], lin(tone(SLATE, 0.3), tone(SLATE, -0.2)), stroke=tone(SLATE, 0.3),
    stroke_width=6, stroke_linejoin='round'
)
bed += rect(-103, 38, 206, 16, lin(tone(SLATE, 0.1), tone(SLATE, -0.5)), 3)
bed += poly([(-88, 34), (88, 34), (35, -28), (-35, -28)], lin(MOSS, mix(MOSS, LEAF, 0.7)))
WALK = [(-20, 34), (-14, 16), (12, 8), (30, -4), (14, -14), (0, -24)]
bed += line(WALK, mix(PAPER, HONEY, 0.3), 11)
bed += ''.join(
    circ(x, y + 7, r * 1.1, '#04121a', r * 0.4, opacity=0.4) + circ(x, y - r * 0.5, r, ball(c))
    for x, y, r, c in (
        (-50, 14, 12, MOSS), (-30, -8, 10, LEAF), (58, 20, 13, LEAF), (-66, 28, 8, MOSS), (-10, -18, 7, MOSS),
        (38, -16, 8, MOSS)
    )
)
exhibit('garden', 220, 110, bed)
exhibit('lights', 220, 110, ''.join(circ(x, y - 6, 16, rad((0, AMBER, 0.8), (1, AMBER, 0))) + circ(x, y - 6, 3, '#fffbe6') for x, y in WALK))

# ---------- a wooden hand on its foot; it turns at the wrist
exhibit('wrist', 90, 150, rect(-9, 44, 18, 26, tube(tone(HONEY, 0.1)), 3) + rect(-30, 62, 60, 10, tube(WALNUT), 3))
k = tone(HONEY, 0.16)
arm = rect(-7, -8, 14, 10, tube(k), 3)
hand_ = path('M-26 -48Q-30 -24 -10 -6H12Q28 -22 28 -48Z', lin(tone(k, 0.3), k, tone(k, -0.35), a=40), stroke=tone(k, -0.55), stroke_width=1.2)
for x, high in ((-20, 44), (-6, 50), (8, 46), (21, 36)):
    hand_ += rect(x - 6, -46 - high, 12, high + 8, tube(k), 6, stroke=tone(k, -0.55), stroke_width=1) + circ(x, -46 - high * 0.42, 2.6, BRASS)
hand_ += move(rect(-6, -34, 12, 38, tube(k), 6, stroke=tone(k, -0.55), stroke_width=1), -22, -20, 1, -46)
exhibit('hand', 130, 210, arm + hand_)
