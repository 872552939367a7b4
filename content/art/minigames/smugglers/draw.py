"""Two sliding doors full of smugglers, their goods and their excuses; and what the doors hide."""
from folk import person
from corners import *
from places import places

R.seed('smugglers')

DOOR = mix(HARBOUR, MOSS, 0.35)


# ---------- what they carried, as it was seized
def piglet(s=1.0):
    pink = mix(RUST, PAPER, 0.55)
    k = lin(tone(pink, 0.35), pink, tone(pink, -0.25), a=50)
    b = path('M-20 -26Q-38 -44 -34 -18ZM20 -26Q38 -44 34 -18Z', k, stroke=tone(pink, -0.4), stroke_width=1.5) + circ(0, 0, 34, k, 31)
    b += circ(0, 9, 15, tone(pink, -0.12), 11) + circ(-5, 9, 2.8, UMBER, 4) + circ(5, 9, 2.8, UMBER, 4) + circ(-13, -8, 3.4, INK) + circ(13, -8, 3.4, INK)
    return move(b + path('M-8 24Q0 29 8 24', stroke=UMBER, stroke_width=2.2), 0, 0, s)


def parrot():
    green, red = lin(tone(LEAF, 0.3), MOSS), lin(tone(RUST, 0.3), RUST)
    s = path('M-6 20Q-22 44 -20 64Q-8 56 2 30ZM2 22Q0 46 8 62Q16 46 12 24Z', red)
    s += path('M-22 -12Q-24 -42 2 -42Q26 -40 24 -8Q22 26 2 30Q-20 26 -22 -12Z', green)
    s += path('M-20 -8Q-26 20 0 30Q-4 8 -20 -8Z', lin(TIDE, HARBOUR)) + circ(8, -24, 9, FOAM) + circ(9, -24, 4, INK)
    return s + path('M20 -30Q42 -28 36 -4Q28 -12 18 -14Z', lin(tone(AMBER, 0.2), BRASS), stroke=tone(BRASS, -0.5), stroke_width=1.5)


def eel(points, r=9):
    s = line(points, tone(SLATE, -0.4), r * 2 + 3) + line(points, tone(MOSS, -0.15), r * 2)
    s += line([(x - 1, y - r * 0.5) for x, y in points], tone(LEAF, 0.2), 3, opacity=0.7)
    x, y = points[-1]
    return (
        s + circ(x, y, r * 1.25, tone(MOSS, -0.1)) + circ(x - 4, y - 4, 4, FOAM) + circ(x + 5, y - 4, 4, FOAM)
        + circ(x - 4, y - 3.4, 1.9, INK) + circ(x + 5, y - 3.4, 1.9, INK)
        + path(f'M{x - 6} {y + 5}Q{x} {y + 9} {x + 7} {y + 4}', stroke=INK, stroke_width=2)
    )


def beard(s=1.0):
    """A cat, head down."""
    c = mix('#53656a', FOAM, 0.12)
    b = path('M-24 -34Q-34 0 -22 22Q-12 44 0 45Q12 44 22 22Q34 0 24 -34Q0 -22 -24 -34Z', lin(tone(c, 0.3), c, tone(c, -0.3), a=40))
    b += path('M-21 22L-27 45L-7 37ZM21 22L27 45L7 37Z', c, stroke=tone(c, -0.35), stroke_width=1.5)
    b += ''.join(
        path(f'M{x} {y}q4 5 8 0', stroke=tone(c, -0.5), stroke_width=3, stroke_linecap='round')
        for x, y in ((-18, -10), (-4, -14), (10, -10), (-14, 2), (6, 2))
    )
    return move(b + circ(-9, 27, 4.5, LAMP) + circ(9, 27, 4.5, LAMP) + circ(-9, 27, 2, INK, 4) + circ(9, 27, 2, INK, 4) + path('M-3 18H3L0 21Z', RUST), 0, 0, s)


GOODS = {
    'piglet': piglet(1.15),
    'parrot': move(parrot(), 0, -8),
    'eel': eel([(-44, 26), (-26, 6), (-4, 24), (16, 14), (10, -8), (-10, -22)]),
    'clock': clockface(0, 0, 40, (4, 0)),
    'barrel': barrel(0, 44, 68, 84),
    'cat': cat(0, 46, 0.78),
}


# ---------- what the photographer saw
def wanted(name):
    if name == 'piglet':
        bundle = path(
            'M-34 -34Q-40 -74 -8 -78Q34 -78 32 -42Q24 -12 -4 -14Q-28 -14 -34 -34Z',
            lin('#fff6e2', PAPER, tone(PAPER, -0.25))
        )
        bundle += ''.join(
            circ(-2 + 23 * math.cos(a), -54 + 21 * math.sin(a), 6, '#fff6e2')
            for a in (i * 0.63 for i in range(10))
        )
        return person('widow') + bundle + move(piglet(0.6), -2, -54)
    if name == 'parrot':
        hat = move(
            path('M22 4Q44 12 58 -4Q44 -10 22 -10Z', RUST) + path('M20 10Q40 22 52 14Q42 4 22 0Z', MOSS)
            + path('M-18 -16Q-38 -16 -36 4Q-28 -4 -16 -2Z', lin(AMBER, BRASS), stroke=UMBER, stroke_width=1.5)
            + circ(-8, -10, 7, FOAM) + circ(-9, -10, 3, INK),
            0, -163
        )
        return person('lamplighter') + hat
    if name == 'eel':
        return person('sailor') + eel([(-26, -64), (-30, -90), (-14, -102), (12, -101), (27, -92), (14, -80), (-8, -84), (-14, -66), (-4, -46)], 7)
    if name == 'clock':
        s = person('lady') + path('M-24 -92Q-34 -66 -20 -46H20Q34 -66 24 -92Z', tone(PLUM, -0.35)) + clockface(0, -70, 23, (4, 0))
        return (
            s
            + path(
                'M-27 -96Q-40 -68 -24 -42L-17 -46Q-28 -70 -18 -94ZM27 -96Q40 -68 24 -42L17 -46Q28 -70 18 -94Z',
                tone(PLUM, 0.2)
            )
            + line([(0, -42), (10, -14)], BRASS, 3) + circ(11, -10, 7.5, ball(BRASS))
        )
    if name == 'barrel':
        s = person('baker') + barrel(0, -16, 68, 78) + rect(-4, -40, 8, 12, BRASS, 2) + circ(0, -22, 3.5, RUST)
        return (
            s
            + ''.join(
                path(
                    f'M{x * 24} -99Q{x * 46} -92 {x * 43} -60Q{x * 42} -44 {x * 27} -42', stroke=tone(PAPER, -0.14),
                    stroke_width=12, stroke_linecap='round'
                )
                + circ(x * 22, -42, 7, '#e8b98c')
                for x in (-1, 1)
            )
        )
    return (
        person('boy') + move(beard(0.95), 0, -84)
        + path(
            'M-15 -114Q-6 -120 0 -113Q6 -120 15 -114Q7 -106 0 -109Q-7 -106 -15 -114Z', mix('#53656a', FOAM, 0.3),
            stroke=SLATE, stroke_width=1
        )
    )


def photograph(name):
    w, h = 126, 138
    c = mix(PAPER, HONEY, 0.45)
    seen = rect(-w / 2, -h / 2, w, h, rad((0, tone(c, 0.4)), (1, tone(c, -0.45)), c=(0.45, 0.35), r=0.8)) + move(wanted(name), 0, 92, 0.92)
    s = shade_flat(w + 18, h + 18, 2, 0.55, 6) + rect(-w / 2 - 9, -h / 2 - 9, w + 18, h + 18, lin('#fff6e2', PAPER, a=50), 2)
    seen += rect(-w / 2, -h / 2, w, h, mix(HONEY, PAPER, 0.4), opacity=0.14)
    s += clip(seen, f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z') + rect(-w / 2, -h / 2, w, h, 'none', stroke='#3a2318', stroke_width=1.5, opacity=0.6)
    return s + move(pin(), 0, -h / 2 + 1, 0.9)


for name in GOODS:
    save_piece(f'minigames/smugglers/face_{name}', 164, 184, photograph(name))


# ---------- an excuse, torn off a notebook
def slip():
    w, h = 160, 138
    top = ''.join(f'L{-w / 2 + i * w / 19:.0f} {-h / 2 + (0 if i % 2 else 6)}' for i in range(20))
    d = f'M{-w / 2} {h / 2}{top}L{w / 2} {h / 2}Z'
    s = path(d, '#04121a', opacity=0.5, transform='translate(2 6)', filter=blur(4)) + path(d, lin('#fff6e2', PAPER, tone(PAPER, -0.12), a=50))
    s += ''.join(line([(-w / 2 + 6, y), (w / 2 - 6, y)], TIDE, 1.2, opacity=0.3) for y in range(-40, 64, 21))
    return s + move(pin(TIDE), 0, -h / 2 + 8, 0.9)


save_piece('minigames/smugglers/slip', 184, 162, slip())
save_piece('minigames/smugglers/chosen_face', 184, 196, chosen(144, 156, 6))
save_piece('minigames/smugglers/chosen_slip', 192, 172, chosen(160, 138, 6))
ok = circ(0, 0, 22, 'none', stroke=RUST, stroke_width=4) + move(sign('tick', RUST, 24), 0, 0)
save_piece('minigames/smugglers/stamped', 70, 60, move(g(ok, filter=rough(2), opacity=0.85), 0, 0, 1, -14))


# ---------- the doors
def door(side):
    w, h = 502, 560
    s = shade_flat(w, h, 4, 0.6, 10) + boards(-w / 2, -h / 2, w, h, 5, DOOR, True, wear=0.8)
    for y in (-h / 2 + 26, h / 2 - 26):
        s += rect(-w / 2, y - 17, w, 34, lin(tone(DOOR, 0.25), tone(DOOR, -0.2)), 3) + ''.join(move(screw(5, SLATE), x, y) for x in range(-220, 221, 110))
    s += rect(-w / 2 if side > 0 else w / 2 - 12, -h / 2, 12, h, lin(tone(DOOR, 0.3), tone(DOOR, -0.4), a=0))
    s += ''.join(rect(x - 8, -h / 2 - 20, 16, 60, metal(SLATE), 3) + move(screw(5, SLATE), x, -h / 2 + 26) for x in (-150, 150))
    handle = rect(-7, -40, 14, 80, metal(SLATE), 6) + circ(0, -34, 6, ball(SLATE)) + circ(0, 34, 6, ball(SLATE))
    s += move(handle, -side * (w / 2 - 24), 12)
    half = 'right' if side > 0 else 'left'
    for x, y in places('mg_smugglers', f'{half}/hook_*', around=f'{half}/door'):
        s += cast(x, y + 44, 46, 10, 0.5) + path(f'M{x} {y - 62}V{y - 48}', stroke=tone(SLATE, 0.3), stroke_width=4) + circ(x, y - 64, 6, ball(SLATE))
    return s


for side, name in ((-1, 'left'), (1, 'right')):
    save_piece(f'minigames/smugglers/door_{name}', 540, 600, door(side))
for name, body in GOODS.items():
    ticket = move(rect(-15, -9, 30, 18, lin(PAPER, tone(PAPER, -0.2)), 2) + circ(-10, 0, 2, UMBER), 34, 36, 1, 16)
    save_piece(f'minigames/smugglers/{name}', 120, 124, move(body, 0, 0) + ticket)

rail = rect(-683, -7, 1366, 14, lin(tone(SLATE, 0.4), SLATE, tone(SLATE, -0.5))) + ''.join(circ(x, 0, 5, ball(SLATE)) for x in range(-640, 641, 160))
save_piece('minigames/smugglers/rail', 1366, 34, cast(0, 10, 700, 8, 0.4) + rail)

# ---------- the way down to the sea
w, h = 660, 560
s = rect(-w / 2, -h / 2, w, h, tone(UMBER, -0.3)) + stones(-w / 2, -h / 2, w, h, 46, mix(RUST, UMBER, 0.55))
arch = 'M-190 280V-60A190 190 0 0 1 190 -60V280Z'
sea = rect(-200, -260, 400, 560, lin(NIGHT, HARBOUR, mix(TIDE, AMBER, 0.2), TIDE)) + circ(40, -96, 34, ball(LAMP)) + move(halo(120, LAMP, 0.5), 40, -96)
sea += rect(-200, 20, 400, 300, lin(TIDE, HARBOUR, NIGHT))
sea += threads(
    [[(40 + R.gauss(0, 26 + i), 26 + i * 7), (62 + R.gauss(0, 26 + i), 26 + i * 7)] for i in range(16)], LAMP, 2.4,
    opacity=0.7
)
sea += move(path('M-34 0H36L26 13H-24ZM-1 0V-46H2V0ZM6 -6V-42L30 -6Z', mix(NIGHT, PLUM, 0.3)), -70, 44)
for i in range(7):  # steps
    y, half = 96 + i * 27, 96 + i * 17
    sea += path(f'M{-half} {y}H{half}L{half + 12} {y + 16}H{-half - 12}Z', lin(tone(SLATE, 0.35), SLATE))
    sea += rect(-half - 12, y + 16, 2 * half + 24, 12, tone(SLATE, -0.45))
s += clip(sea, arch) + path(arch, 'none', stroke=tone(SLATE, -0.1), stroke_width=26)
s += path(arch, 'none', stroke=tone(SLATE, 0.35), stroke_width=3, stroke_dasharray='44 5')
s += barrel(-268, 258, 96, 120) + barrel(-196, 272, 70, 86) + crate(230, 268, 96, 84) + lantern(276, 112, 1.1)
s += rect(-w / 2, -h / 2, w, h, rad((0, '#04121a', 0), (0.6, '#04121a', 0.1), (1, '#04121a', 0.75), r=0.75))
save_piece('minigames/smugglers/behind', w, h, s)
save_piece('minigames/smugglers/cat_behind', 176, 156, cat(0, 56, 1.15))

# ---------- papers
folded = shade_flat(104, 66, 2, 0.5, 5) + rect(-52, -33, 104, 66, lin('#fff6e2', PAPER, tone(PAPER, -0.2), a=50), 2)
folded += path('M-52 -33L0 8L52 -33', stroke=tone(PAPER, -0.35), stroke_width=2) + circ(0, 8, 12, ball(RUST))
folded += move(sign('anchor', tone(RUST, -0.4), 13), 0, 8)
save_piece('minigames/smugglers/note_folded', 130, 96, folded)
opened = shade_flat(72, 100, 2, 0.5, 5) + rect(-36, -50, 72, 100, lin('#fff6e2', PAPER, tone(PAPER, -0.2), a=50), 2)
opened += ''.join(line([(-26, y), (24 - (y % 4) * 4, y)], UMBER, 2.2, opacity=0.5) for y in range(-34, 38, 10))
opened += line([(-36, 0), (36, 0)], tone(PAPER, -0.3), 1.5)
save_piece('minigames/smugglers/note_read', 100, 126, opened)
docs = ''.join(
    move(
        shade_flat(84, 104, 3, 0.35, 4) + rect(-42, -52, 84, 104, lin(tone(c, 0.2), c, tone(c, -0.2), a=50), 3), dx, dy,
        1, r
    )
    for c, dx, dy, r in ((PAPER, 5, 4, 9), (FOAM, -3, 2, -6), (HONEY, 0, 0, 2))
)
save_piece(
    'minigames/smugglers/docs', 130, 146,
    docs + move(rect(-26, -15, 52, 30, PAPER, 2) + move(sign('crown', RUST, 20), 0, 0), 0, -12, 1, 2)
    + line([(-42, 26), (42, 30)], RUST, 4, False)
)

# ---------- how it is met in its room
SMALL = 0.27
for half, way, names in (('left', -1, ('eel', 'piglet', 'clock')), ('right', 1, ('cat', 'parrot', 'barrel'))):
    on_it = ''.join(move(photograph(name), x, -150) + move(GOODS[name], x, -16) + move(slip(), x, 150) for name, x in zip(names, (-165, 0, 165)))
    save_piece(f'minigames/smugglers/exhibit_{half}', 150, 170, move(door(way) + on_it, 0, 0, SMALL))
save_piece('minigames/smugglers/exhibit_rail', 330, 20, rect(-160, -3, 320, 6, lin(tone(SLATE, 0.4), tone(SLATE, -0.4)), 3))
