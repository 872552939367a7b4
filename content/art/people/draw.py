"""Everybody who speaks, as the layers of a puppet: prefabs/people/person.json says where each belongs."""
import re

import people
from people import *

# Who is seen from far away has small pictures, too: large ones would get jagged edges there.
FAR_AWAY, SMALL = ('odile', 'finn'), 4

for name, person in PEOPLE.items():
    R.seed(name)
    still = person.layers()
    layers = {
        'body': (still['body'], (-190, 30, 380, 220)),
        'eyes': (still['eyes'], (-76, -48, 152, 100)),
        'lids': (still['lids'], (-76, -48, 152, 100)),
    }
    for face in FACES:
        layers[face] = (person.layers(face)['head'], (-150, -196, 300, 348))
    for layer, (body, view) in layers.items():
        w, h = view[2:]
        save(f'people/{name}/{layer}', w, h, body, view)
        if name in FAR_AWAY:
            save(f'people/{name}/far/{layer}', w // SMALL, h // SMALL, body, view)

# What follows of their clothes below the body, for those who are seen large: its last lines, drawn out.
for name, person in PEOPLE.items():
    y = 254 + person.sits
    last = clip(re.sub(' filter="[^"]*"', '', person.layers()['body']), f'M-190 {y}H190V{y + 3}H-190Z')
    begins = rect(-190, y - 30, 380, 200, lin((0, '#000'), (0.09, '#000'), (0.15, '#fff'), (1, '#fff')))
    mask = define(f'<mask id="ID" maskUnits="userSpaceOnUse" x="-190" y="{y - 30}" width="380" height="200">{begins}</mask>')
    drawn_out = g(last, transform=f'translate(0 {y - 14}) scale(1 50) translate(0 {-y})')
    if name == 'finn':  # whose stripes lie across
        stripes = ''.join(
            path(
                f'M-150 {at + 12}Q-60 {at - 16} 4 {at - 8}Q70 {at - 14} 150 {at + 14}', stroke='#2f6c78',
                stroke_width=13, opacity=0.9
            )
            for at in (274, 308, 342)
        )
        drawn_out += clip(stripes, 'M-118 200H118V360H-118Z')
    save(f'people/{name}/coat', 380, 140, g(drawn_out, mask=f'url(#{mask})'), (-190, 206, 380, 140))

# The porthole in which one sees who speaks: an evening behind glass, and its brass ring.
evening = circ(0, 0, 82, lin('#2f6470', '#7fa39a', '#f0bd78', '#d98a4c')) + clip(
    circ(-34, 30, 70, rad((0, '#ffe6ac', 0.9), (1, '#ffe6ac', 0))) + blob([(-90, 44), (-40, 34), (20, 40), (90, 32), (90, 90), (-90, 90)], '#2a5a64', opacity=0.75), 'M-82 0A82 82 0 1 0 82 0A82 82 0 1 0 -82 0Z'
)
save('people/glass', 164, 164, evening, (-82, -82, 164, 164))
ring = 'M-89 0A89 89 0 1 0 89 0A89 89 0 1 0 -89 0ZM-76 0A76 76 0 1 1 76 0A76 76 0 1 1 -76 0Z'
shade = clip(circ(0, 0, 78, 'none', stroke='#0a1c24', stroke_width=12, opacity=0.4, filter=blur(4)), 'M-78 0A78 78 0 1 0 78 0A78 78 0 1 0 -78 0Z')
rivets = ''.join(
    circ(
        82.5 * math.cos(math.radians(a)), 82.5 * math.sin(math.radians(a)), 3, rad('#ffe3a0', '#8a6028', c=(0.35, 0.3))
    )
    for a in range(22, 382, 45)
)
save('people/ring', 184, 184, shade + path(ring, metal(), filter=rim(1.6, 3, 0.9, 0.5)) + rivets, (-92, -92, 184, 184))

# A hand that is held out in talks, palm up. What lies on it lies round the middle of the picture.
def finger(skin, points, width):
    s = line(points, shadow(skin, 0.3), width + 3) + line(points, skin, width)
    return s + threads([[(x - 1, y - width * 0.24) for x, y in points]], tone(skin, 0.4), width * 0.28, opacity=0.55)


def hand_of(person, light, colour, shade, cuff, stripes=None):
    skin, sleeve = person.skin, 'M-30 44Q-66 78 -118 206L-160 340H-34L-10 206Q6 120 24 70Z'
    s = path(sleeve, lin(light, colour, shade, a=20))
    if stripes:
        across = [[(-200, 82 + y), (-80, 100 + y), (50, 134 + y)] for y in range(0, 260, 36)]
        s += clip(threads(across, stripes, 13, opacity=0.9), sleeve)
    s += threads([[(-30, 78), (-58, 130), (-78, 206), (-116, 340)], [(4, 92), (-18, 150), (-36, 226), (-66, 340)]], shade, 3, opacity=0.5)
    s += path('M-40 34Q0 40 32 64Q32 78 24 90Q-12 64 -54 60Q-50 44 -40 34Z', lin(cuff, mix(cuff, colour, 0.6), a=20))
    s += finger(skin, [(18, 26), (48, 20), (66, 6), (70, -10)], 15) + finger(skin, [(14, 30), (52, 28), (76, 16), (84, 0)], 16)
    s += blob(
        [(-36, 40), (-44, 20), (-30, 8), (0, 12), (30, 18), (44, 30), (36, 48), (18, 62), (-10, 56)],
        lin(tone(skin, 0.22), skin, shadow(skin, 0.22), a=70)
    )
    s += circ(2, 28, 26, shadow(skin, 0.4), 8, opacity=0.25)
    s += finger(skin, [(18, 40), (54, 40), (80, 30), (92, 14)], 16) + finger(skin, [(12, 50), (46, 54), (74, 46), (88, 32)], 15)
    return g(s + finger(skin, [(-30, 24), (-28, 4), (-18, -12)], 16), filter=rim(2.2, 6, 0.8, 0.4))


def paw(cat):
    c = cat.skin
    s = path('M-30 30Q-52 90 -74 206L-98 340H-16L8 206Q20 110 40 46Z', lin(tone(c, 0.2), c, shadow(c, 0.3), a=20))
    s += threads(
        [
            [(-40, 90), (-20, 98), (10, 92)], [(-48, 128), (-26, 136), (4, 130)], [(-56, 166), (-32, 174), (0, 168)],
            [(-66, 212), (-42, 220), (-6, 214)], [(-76, 262), (-54, 270), (-16, 264)]
        ],
        '#2c3b42', 8, opacity=0.55
    )
    s += blob([(-40, 40), (-34, 10), (0, 0), (40, 8), (56, 30), (40, 54), (0, 60), (-30, 56)], lin('#f7efdd', '#d5cdba', '#a59c8a', a=70))
    return g(s + threads([[(-8, 6), (-10, 22), (-6, 34)], [(18, 6), (18, 22), (20, 34)]], '#9c9280', 3), filter=rim(2.2, 6, 0.8, 0.4))


SLEEVES = {
    'ines': ('#3f818b', HARBOUR, '#143743', '#5ba0a6'),
    'odile': ('#6fa5a2', TIDE, '#21505a', '#c4ddd0'),
    'tobias': ('#eab758', '#d29a3e', '#7a4f22', '#f2c468'),
    'finn': ('#fff0cf', PAPER, '#a48f6c', '#2f6c78', '#2f6c78'),
}
for name, person in PEOPLE.items():
    people._side = -1 if person.looks_left else 1
    held_out = hand_of(person, *SLEEVES[name]) if name in SLEEVES else paw(person)
    save(f'people/{name}/hand', 290, 370, g(held_out, transform=f'scale({people._side} 1)'), (-170 if people._side > 0 else -120, -30, 290, 370))
people._side = 1
