"""Tobias' wireless: a walnut box with a window in which one sees who is calling, and all that comes out of it."""
import base64

import people
from folk import *
from frames import *
from pieces import *

R.seed('wireless')
CASE = 'M-206 206V-40Q-206 -214 0 -214Q206 -214 206 -40V206Z'
GLASS = (-60, -62, 98)

# ---- the box; the portrait, the needle and the texts are laid over it
shell = lin(tone(BRASS, 0.42), BRASS, tone(BRASS, -0.2), tone(BRASS, 0.1), tone(BRASS, -0.55), a=62)
box = cast(6, 212, 240, 26, 0.8) + path(CASE, shell, filter=grain(0.006, 0.2, 0.12, 0.2, 5))
box += path(CASE, stroke=tone(BRASS, -0.8), stroke_width=3)
inner = 'M-184 186V-38Q-184 -190 0 -190Q184 -190 184 -38V186Z'
box += path(inner, lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.5), a=62), filter=grain(0.004, 0.09, 0.34, 0.3, 5))
box += path(inner, stroke=tone(BRASS, -0.7), stroke_width=2)
box += ''.join(move(screw(4), x, y) for x, y in ((-198, 150), (198, 150), (-198, -20), (198, -20), (-112, -172), (112, -172)))
for x in (-150, 150):
    box += rect(x - 26, 204, 52, 12, metal(), 4)

x, y, r = GLASS
box += circ(x, y, r + 18, rad((0, '#04121a', 0.7), (0.86, '#04121a', 0.6), (1, '#04121a', 0)))
box += circ(x, y, r + 10, metal()) + circ(x, y, r, tone(NIGHT, -0.3))
box += circ(x, y, r - 2, rad((0, '#7a5a35'), (0.6, '#3a4a48'), (1, NIGHT), c=(0.4, 0.4), r=0.75))
box += ''.join(move(screw(4), x + (r + 5) * math.cos(a), y + (r + 5) * math.sin(a)) for a in [i * math.tau / 8 + 0.2 for i in range(8)])

# The dial: from nobody to everybody.
dx, dy = 116, -52
box += circ(dx, dy, 62, rad((0, '#04121a', 0.7), (0.86, '#04121a', 0.6), (1, '#04121a', 0))) + circ(dx, dy, 54, metal())
box += circ(dx, dy, 48, rad((0, '#fff3d2'), (0.7, PAPER), (1, tone(PAPER, -0.25)), c=(0.4, 0.35), r=0.8))
for i in range(13):
    a = math.radians(-150 + i * 10)
    far = 42 if i % 3 else 44
    near = 36 if i % 3 else 31
    box += line(
        [
            (dx + near * math.cos(a), dy + 12 + near * math.sin(a)),
            (dx + far * math.cos(a), dy + 12 + far * math.sin(a))
        ],
        RUST if i > 9 else UMBER, 2.4, False
    )
box += circ(dx, dy, 54, 'none', stroke=tone(BRASS, -0.6), stroke_width=1)

# The voice comes through here.
cloth = rect(-164, 62, 328, 62, tone(RUST, -0.62), 12) + rect(-164, 62, 328, 62, lin('#04121a', tone(RUST, -0.55), a=80), 12, opacity=0.6)
box += cloth + ''.join(rect(-156, 69 + 13 * i, 312, 6, metal(), 3) for i in range(4))
box += rect(-166, 134, 332, 48, metal(), 8) + rect(-160, 140, 320, 36, lin(tone(PAPER, 0.3), PAPER, tone(PAPER, -0.14)), 5)
box += move(dial(19), dx - 28, 36) + move(dial(19), dx + 30, 36)
save('wireless/set', 480, 470, box, (-240, -240, 480, 470))

save_piece('wireless/needle', 20, 84, move(needle(38), 0, 0))
save_piece('wireless/lamp', 90, 90, lamp(13, True))

# Over whoever is seen: the glass, and the evening that lies on it.
shine = clip(path('M-86 -30A92 92 0 0 1 10 -92L-20 -60Q-60 -40 -70 6Z', '#fff6dc', opacity=0.2), 'M-96 0A96 96 0 1 0 96 0A96 96 0 1 0 -96 0Z')
shine += path(
    'M-98 0A98 98 0 1 0 98 0A98 98 0 1 0 -98 0ZM-84 -4A84 84 0 1 1 84 -4A84 84 0 1 1 -84 -4Z',
    rad((0, '#04121a', 0), (1, '#04121a', 0.6)), opacity=0.5
)
save_piece('wireless/glass', 200, 200, shine)


# ---- whom one can reach
def seen(key, body, light='#f0bd78'):
    back = circ(0, 0, 96, rad((0, tone(light, 0.3)), (0.5, mix(light, TIDE, 0.35)), (1, mix(light, NIGHT, 0.75)), c=(0.4, 0.4), r=0.75))
    save_piece(f'wireless/{key}', 196, 196, clip(back + body, 'M-96 0A96 96 0 1 0 96 0A96 96 0 1 0 -96 0Z'))


seen('tobias', move(people.PEOPLE['tobias'].whole(), 0, 8, 0.62))
bird = base64.b64encode((ART / 'closeups' / 'cuckoo_bird.svg').read_bytes()).decode()
door = path('M-62 96V-20Q-62 -74 0 -74Q62 -74 62 -20V96Z', lin(tone(UMBER, -0.3), '#0c1a20'), stroke=tone(WALNUT, 0.2), stroke_width=9)
seen(
    'workshop',
    rect(
        -100, -100, 200, 200, lin(tone(WALNUT, 0.25), tone(WALNUT, -0.45), a=60), filter=grain(0.004, 0.09, 0.3, 0.3, 6)
    )
    + door + el('image', x=-104, y=-62, width=204, height=139, href='data:image/svg+xml;base64,' + bird)
)
seen('pell', move(person('widow'), 0, 262, 2.1), MIST)
seen('weather', move(person('lamplighter'), 0, 268, 2.1), '#8fb0c0')

# ---- what it sees itself: a lens in a brass frame, with a mark in each corner
def around(w, h, thick):
    outer, hole = f'M{-w / 2 - thick} {-h / 2 - thick}H{w / 2 + thick}V{h / 2 + thick}H{-w / 2 - thick}Z', f'M{-w / 2} {-h / 2}V{h / 2}H{w / 2}V{-h / 2}Z'
    s = path(outer + hole, lin(tone(BRASS, 0.3), BRASS, tone(BRASS, -0.4), a=50), stroke=tone(BRASS, -0.65), stroke_width=1.5, filter=rim(1.6, 4, 0.8, 0.4))
    return s + ''.join(move(screw(5), i * (w + thick) / 2, j * (h + thick) / 2) for i in (-1, 1) for j in (-1, 1))


def corners_of(w, h, long=34):
    return ''.join(
        path(
            f'M{i * (w / 2 - 16)} {j * (h / 2 - 16 - long)}V{j * (h / 2 - 16)}H{i * (w / 2 - 16 - long)}', stroke=LAMP,
            stroke_width=4, stroke_linecap='round', opacity=0.9
        )
        for i in (-1, 1)
        for j in (-1, 1)
    )


save_piece('wireless/viewfinder', 410, 290, around(360, 240, 20) + corners_of(360, 240))
for pressed, name in ((False, 'shutter'), (True, 'shutter_pressed')):
    save_piece(f'wireless/{name}', 130, 130, button(54, TIDE, 'eye', pressed))
for pressed, name in ((False, 'record'), (True, 'record_pressed')):
    save_piece(f'wireless/{name}', 130, 130, button(54, RUST, 'ring', pressed))

# The reel that keeps a voice.
reel = circ(0, 0, 62, even(tone(WALNUT, -0.2))) + threads_round(60, 40, tone(WALNUT, 0.3))
reel += ''.join(circ(24 * math.cos(a), 24 * math.sin(a), 8, INK) for a in (0.3, 2.4, 4.5)) + circ(0, 0, 12, even(BRASS))
save_piece('wireless/reel', 140, 140, shade_round(62) + reel)

# ---- the photograph of Odile's chart, and below it what the lens sees on the wall of the cave
ORDER = ('star', 'anchor', 'fish', 'shell', 'moon')
sepia = rect(-262, -152, 524, 136, rad((0, '#f0d9a8'), (0.7, '#d9b77c'), (1, '#9a7446'), r=0.75), 4)
for i, what in enumerate(ORDER):
    bell = path('M-40 26Q-28 14 -27 -10Q-26 -40 0 -42Q26 -40 27 -10Q28 14 40 26Z', '#f3dcae', stroke='#7a4a28', stroke_width=3) + circ(0, 32, 5, '#7a4a28')
    sepia += move(bell + move(sign(what, '#4a2a18', 30), 0, -6), -218 + 84 * i, -82)
    sepia += move(path('M-7 0H7M3 -5L8 0L3 5', stroke='#7a4a28', stroke_width=3, stroke_linecap='round'), -176 + 84 * i, -74) if i < 4 else ''
stone = rect(-262, 6, 524, 146, rad((0, '#3c6068'), (0.6, '#234650'), (1, '#10272f'), c=(0.45, 0.4), r=0.7), 4, filter=grain(0.03, 0.05, 0.14, 0.07, 8))


def carved(what, size, c='#d5e2cf'):
    return move(sign(what, '#07171e', size), 1.6, 2) + sign(what, c, size)


def initials(size, c='#ffe6ac'):
    return move(write('L+O', 0, 0, size, '#07171e'), 1.6, 2) + write('L+O', 0, 0, size, c)


stone += ''.join(move(carved(what, 46), -218 + 84 * i, 80) for i, what in enumerate(ORDER)) + move(initials(30), 202, 84)
stone += path('M166 46Q202 36 236 50Q244 88 234 116Q200 126 170 114Q158 78 166 46Z', stroke='#ffe6ac', stroke_width=2.4, opacity=0.5)
save_piece('wireless/chart_and_wall', 548, 328, rect(-274, -164, 548, 328, lin('#fff6e2', PAPER), 6) + sepia + stone)
save_piece('wireless/photo_frame', 620, 400, around(548, 328, 24))

# The same signs as they stand in the cave, small and worn.
wall = ''.join(move(carved(what, 22, '#7fa09c'), -84 + 31 * i, R.uniform(-3, 3)) for i, what in enumerate(ORDER)) + move(initials(15, '#a9a684'), 80, 3)
save_piece('wireless/wall_signs', 230, 50, g(wall, opacity=0.8))

# ---- the strip of paper on which it writes
strip = rect(-230, -44, 460, 88, lin('#fff3d6', PAPER, tone(PAPER, -0.12)), 2, filter=rim(1.2, 4, 0.7, 0.3))
strip += ''.join(circ(-216 + 18 * i, y, 2.6, tone(PAPER, -0.4)) for i in range(25) for y in (-36, 36))
save_piece('wireless/strip', 480, 108, strip)

# As it stands in the harbour office before it is lent.
save('wireless/small', 72, 72, move(box + move(needle(38), dx, dy + 12, 1, -20), 0, 0, 0.145), (-36, -36, 72, 72))
