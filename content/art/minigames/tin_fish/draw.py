"""A round sea behind a porthole, and a tin fish who sinks in it. The sea turns, so it is lit evenly."""
from corners import *
from places import objects, place_of, places

R.seed('tin_fish')

C = 80

s = circ(0, 0, 306, rad((0, tone(TIDE, 0.3)), (0.6, TIDE), (1, HARBOUR)))
for _ in range(46):  # it has no up and down: ripples lie round its middle
    a, r = R.uniform(0, math.tau), R.uniform(60, 290)
    w = R.uniform(0.12, 0.4)
    s += path(
        f'M{r * math.cos(a):.0f} {r * math.sin(a):.0f}A{r:.0f} {r:.0f} 0 0 1 {r * math.cos(a + w):.0f} {r * math.sin(a + w):.0f}',
        stroke=FOAM, stroke_width=R.uniform(1.5, 3.5), stroke_linecap='round', opacity=0.22
    )
half = 2.5 * C
s += rect(-half, -half, 2 * half, 2 * half, lin(mix(MIST, TIDE, 0.4), mix(MIST, TIDE, 0.6), a=45), opacity=0.5)
for i in range(5):
    for j in range(5):
        if (i + j) % 2:
            s += rect((i - 2.5) * C, (j - 2.5) * C, C, C, FOAM, opacity=0.1)
for a, what, size in ((30, 'spiral-shell', 46), (120, 'crab', 50), (205, 'octopus', 60), (290, 'spiral-shell', 40), (255, 'herb', 50), (70, 'herb', 54)):
    s += move(drawing(what, size, a + 90), 250 * math.cos(math.radians(a)), 250 * math.sin(math.radians(a)))
walls = list(zip(places('mg_tin_fish', 'wall_*', around='maze'), sorted(objects('mg_tin_fish', 'wall_*'), key=lambda wall: int(wall['name'][5:]))))
for grow, c in ((5, tone(HARBOUR, -0.6)), (3, tone(RUST, 0.05)), (-1, tone(RUST, 0.5))):  # like coral
    for (x, y), wall in walls:
        w, h = wall['components'][0]['_size']
        s += rect(x - w / 2 - grow, y - h / 2 - grow, w + 2 * grow, h + 2 * grow, c, 6)
save_piece('minigames/tin_fish/sea', 640, 640, s)

rim_ = circ(0, 0, 312, 'none', stroke='#04121a', stroke_width=26, opacity=0.35)
rim_ += circ(0, 0, 310, 'none', stroke=metal(), stroke_width=32)
rim_ += circ(0, 0, 295, 'none', stroke=tone(BRASS, -0.6), stroke_width=3)
rim_ += circ(0, 0, 325, 'none', stroke=tone(BRASS, 0.5), stroke_width=2)
rim_ += ''.join(put(screw(8), 310 * math.cos(a), 310 * math.sin(a)) for a in [i * math.tau / 12 + 0.26 for i in range(12)])
rim_ += path('M-236 -120A265 265 0 0 1 -96 -247', stroke='#fffdf0', stroke_width=13, stroke_linecap='round', opacity=0.3)
save_piece('minigames/tin_fish/rim', 660, 660, rim_)

hatch = rect(-41, -9, 82, 16, tone(LEAF, -0.5), 5) + rect(-38, -7, 76, 11, LEAF, 4)
hatch += path('M-12 10L0 22L12 10Z', LAMP, stroke=LAMP, stroke_width=3, stroke_linejoin='round')
hatch += ''.join(circ(x, -1.5, 3, LAMP) for x in (-28, 28))
save_piece('minigames/tin_fish/hatch', 90, 50, hatch)

ring = circ(0, 0, 25, 'none', stroke=tone(RUST, -0.4), stroke_width=17) + circ(0, 0, 25, 'none', stroke='#fbeed0', stroke_width=14)
ring += ''.join(
    path(
        f'M{25 * math.cos(a):.1f} {25 * math.sin(a):.1f}A25 25 0 0 1 {25 * math.cos(a + 0.8):.1f} {25 * math.sin(a + 0.8):.1f}',
        stroke=RUST, stroke_width=14
    )
    for a in [i * math.tau / 4 for i in range(4)]
)
save_piece('minigames/tin_fish/ring', 72, 72, ring)

body = path(
    'M-24 0Q-10 -20 8 -17Q26 -12 29 0Q26 12 8 17Q-10 20 -24 0Z', lin(tone(MIST, 0.4), MIST, tone(SLATE, 0.1)),
    stroke=tone(SLATE, -0.4), stroke_width=2
)
body += path('M-20 0L-31 -14Q-25 0 -31 14Z', AMBER, stroke=tone(RUST, -0.2), stroke_width=1.5, stroke_linejoin='round')
body += ''.join(path(f'M{x} -9Q{x + 6} 0 {x} 9', stroke=tone(SLATE, -0.1), stroke_width=2) for x in (-12, -4, 4))
body += circ(17, -4, 5, '#fffdf0') + circ(18.5, -4, 2.6, INK) + path('M20 7Q24 3 28 4', stroke=UMBER, stroke_width=2)
body += rect(-5, -25, 3, 8, metal()) + circ(-3.5, -26, 5, 'none', stroke=BRASS, stroke_width=3)
save_piece('minigames/tin_fish/fish', 64, 64, body)

save_piece('minigames/tin_fish/knob', 80, 80, circ(0, 0, 27, tone(HARBOUR, -0.6)))
save_piece('minigames/tin_fish/bar', 84, 20, rect(-41, -7, 82, 14, tone(HARBOUR, -0.6), 7) + rect(-39, -5, 78, 10, AMBER, 5) + rect(-36, -3, 72, 3, LAMP, 2))
knob_ = circ(0, 0, 24, even(BRASS), stroke=tone(BRASS, -0.6), stroke_width=2)
# Which way it turns looks the same however the sea lies.
way = path('M-11 -11A15.500 15.500 0 0 1 2 -15.500', stroke=UMBER, stroke_width=3.6, stroke_linecap='round') + path('M1 -21.500L10 -14L1 -9.500Z', UMBER)
knob_ += ''.join(g(way, transform=f'rotate({a})') for a in (0, 90, 180, 270))
save_piece('minigames/tin_fish/screw', 56, 56, knob_)

for way, k in (('left', -1), ('right', 1)):
    arc = path('M34 24A42 42 0 1 1 30 -30', stroke=LAMP, stroke_width=11, stroke_linecap='round')
    arc += path('M10 -38L44 -46L40 -10Z', LAMP, stroke=LAMP, stroke_width=4, stroke_linejoin='round')
    save_piece(f'minigames/tin_fish/turn_{way}', 140, 140, button(62, RUST) + g(move(arc, 0, 0, 0.78), transform=f'scale({k} 1)'))

# In its room: the sea turns behind the rim, and the fish stays on top.
save_piece('minigames/tin_fish/exhibit_sea', 180, 180, move(s, 0, 0, 0.27))
save_piece('minigames/tin_fish/exhibit_rim', 190, 190, move(rim_, 0, 0, 0.28))
save_piece('minigames/tin_fish/exhibit_fish', 80, 80, move(ring + body, 0, 0, 1.05))
