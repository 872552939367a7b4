"""A house cut open: trapdoors, chutes that cross each other, boxing gloves, and somebody who only wants to go to bed."""
import folk
from corners import *
from machines import behind_glass, coin_machine
from places import objects

R.seed('trapdoors')
W_, FLOOR = 860, 386
COLUMNS = (-320, -160, 0, 160, 320)

frame = shade_flat(920, 616, 20, 0.6, 10)
frame += rect(-460, -308, 920, 616, lin(tone(PLUM, 0.25), PLUM, tone(PLUM, -0.4), a=60), 18)
frame += rect(-440, -288, 880, 576, metal(BRASS), 8) + rect(-430, -278, 860, 556, INK)
frame += ''.join(move(lamp(7, True), x, -298) for x in range(-420, 421, 105)) + ''.join(put(screw(6, BRASS), x, 298) for x in (-440, 440))
save_piece('minigames/trapdoors/board', 960, 650, frame)


def wallpaper(y, h, c, what):
    s = rect(-W_ / 2, y, W_, h, lin(tone(c, 0.12), tone(c, -0.15)))
    return (
        s
        + ''.join(
            move(sign(what, tone(c, 0.3), 17), x, y + 18 + 34 * (k % 2) + 40 * j, 1)
            for j in range(int(h / 60) + 1)
            for k, x in enumerate(range(-410, 420, 44)) if 18 + 34 * (k % 2) + 40 * j < h - 10
        )
    )


attic = wallpaper(-62, 124, mix(TIDE, PAPER, 0.25), 'star') + move(pane(-38, -46, 76, 76, 2, 2), 210, 4)
save_piece('minigames/trapdoors/attic', W_, 124, attic)

earth = rect(-W_ / 2, -55, W_, 110, lin(tone(WALNUT, -0.2), tone(UMBER, -0.3)))
earth += ''.join(
    circ(R.uniform(-420, 420), R.uniform(-30, 50), R.uniform(5, 15), vary(SLATE, 0.1), R.uniform(4, 9))
    for _ in range(34)
)
save_piece('minigames/trapdoors/earth', W_, 110, earth + move(drawing('mouse', 44), 210, 2))


def chutes(floor):
    """Each lies above those before it where they cross."""
    ways = [part['_way'] for thing in list(objects('mg_trapdoors', 'door_?'))[5 * floor : 5 * floor + 5] for part in thing['components'] if '_way' in part]
    s = ''
    for p in ways:
        d = f'M{p[0][0]} {-p[0][1]}L{p[1][0]} {-p[1][1]}'
        for (x, y), (u, v) in zip(p[1:], p[2:]):
            m = (-y - v) / 2
            d += f'C{x} {m + (-v + y) * 0.1:.0f} {u} {m - (-v + y) * 0.1:.0f} {u} {-v}'
        for c, wide, at in ((INK, 42, 3), (tone(BRASS, -0.55), 35, 0), (tone(BRASS, -0.05), 31, 0), (tone(BRASS, 0.35), 20, -2), (tone(BRASS, 0.7), 5, -7)):
            s += path(d, stroke=c, stroke_width=wide, opacity=0.75 if c == INK else 1, transform=f'translate({at} 0)')
    ends = ''
    for door, p in zip(list(objects('mg_trapdoors', 'door_?'))[5 * floor : 5 * floor + 5], ways):
        right = any(part.get('_isCorrect') for part in door['components'])
        ends += move(rect(-24, -9, 48, 15, metal(BRASS), 4) + move(PILLOW if right else move(GLOVE, 0, 0, 0.68), 0, 35), p[-1][0], -p[-1][1] - 4)
    return s + ends


PILLOW = path(
    'M-34 -14Q0 -24 34 -14Q29 2 34 17Q0 26 -34 17Q-29 2 -34 -14Z', lin('#ffffff', PAPER, tone(PAPER, -0.3)),
    stroke=tone(PAPER, -0.45), stroke_width=1.5
)
PILLOW += path('M-26 -8Q0 -15 26 -8M-26 11Q0 18 26 11', stroke=TIDE, stroke_width=2.5)
FIST = path(
    'M-30 12Q-38 -30 -8 -36Q30 -40 34 -8Q36 14 22 24H-20ZM-30 4Q-44 -2 -38 -16Q-30 -24 -22 -8',
    lin(tone(RUST, 0.4), RUST, tone(RUST, -0.4), a=50), stroke=tone(RUST, -0.55), stroke_width=2
)
FIST += rect(-22, 20, 46, 14, PAPER, 4)
GLOVE = FIST

for floor, (c, what) in enumerate(((mix(MOSS, PAPER, 0.3), 'leaf'), (mix(RUST, PAPER, 0.45), 'heart'), (mix(PLUM, HARBOUR, 0.5), 'moon'))):
    s = wallpaper(-FLOOR / 2 + 290, 96, c, what)
    s += move(rect(-W_ / 2, 0, W_, 294, lin(tone(WALNUT, -0.35), tone(WALNUT, -0.62))) + fibres(-W_ / 2, 10, W_, 280, tone(WALNUT, -0.45), True), 0, -FLOOR / 2)
    s += ''.join(rect(x - 5, -FLOOR / 2 + 20, 10, 270, tone(WALNUT, -0.7), opacity=0.6) for x in (-400, -240, -80, 80, 240, 400))
    s += move(chutes(floor), 0, -FLOOR / 2)
    s += rect(-W_ / 2, -FLOOR / 2, W_, 22, lin(tone(HONEY, 0.35), tone(HONEY, -0.35))) + fibres(-W_ / 2, -FLOOR / 2 + 2, W_, 18, HONEY)
    if floor == 2:
        x = next(part['_way'][-1][0] for door in list(objects('mg_trapdoors', 'door_?'))[10:] for part in door['components'] if part.get('_isCorrect'))
        bed = rect(-86, 142, 12, 48, WALNUT, 3) + rect(74, 156, 12, 34, WALNUT, 3) + rect(-80, 162, 160, 20, PAPER, 5)
        bed += rect(-80, 174, 160, 12, tone(RUST, -0.1), 3) + move(PILLOW, -50, 158, 0.6) + cat_asleep(128, 186, 0.42)
        s += move(bed, x, 0) + rect(-W_ / 2, 186, W_, 10, HONEY)
    save_piece(f'minigames/trapdoors/floor_{floor + 1}', W_, FLOOR, clip(s, f'M{-W_ / 2} {-FLOOR / 2}h{W_}v{FLOOR}h{-W_}Z'))

door = poly([(-58, -20), (58, -20), (66, 20), (-66, 20)], lin(tone(WALNUT, 0.5), tone(WALNUT, 0.1)))
door += path('M-20 -20L-23 20M20 -20L23 20', stroke=tone(WALNUT, -0.5), stroke_width=2)
door += path('M-58 -20H58L66 20H-66Z', stroke=BRASS, stroke_width=4, stroke_linejoin='round') + circ(0, 4, 10, 'none', 7, stroke=metal(BRASS), stroke_width=5)
save_piece('minigames/trapdoors/door', 140, 52, door)
save_piece('minigames/trapdoors/door_lit', 140, 52, move(halo(25, LAMP, 0.9), 0, 3) + circ(0, 4, 10, 'none', 7, stroke=LAMP, stroke_width=5))
spring = path('M-14 50L14 42L-14 34L14 26L-14 18L14 10', stroke=tone(SLATE, 0.4), stroke_width=5, stroke_linejoin='round')
save_piece('minigames/trapdoors/glove', 80, 140, spring + move(GLOVE, 0, -22, 0.92))
pow_ = poly(
    [
        (a := (150 if i % 2 else 96)) and (a * 1.5 * math.cos(i * math.pi / 12), a * math.sin(i * math.pi / 12))
        for i in range(24)
    ],
    AMBER, stroke=RUST, stroke_width=9, stroke_linejoin='round'
)
save_piece('minigames/trapdoors/danger', W_, 556, rect(-W_ / 2, -278, W_, 556, RUST, opacity=0.25) + move(pow_ + move(GLOVE, 0, 4, 2), 0, -130, 0.8))

folk.FOLK['sleeper'] = ('none', PAPER, tone(PAPER, -0.04), '#d8d2c0', True, 36)
cap = path(
    'M-24 -134Q-20 -166 8 -162Q40 -156 44 -126Q34 -140 24 -136Q4 -146 -24 -134Z',
    lin(tone(TIDE, 0.3), TIDE, tone(TIDE, -0.3), a=40)
)
cap += circ(44, -122, 7, PAPER)
man = folk.person('sleeper') + cap
man += move(
    path('M-5 0V-16H5V0Z', '#fff6da') + circ(0, 0, 11, metal(BRASS), 4)
    + move(flame_small := path('M0 -12Q6 -2 4 4Q0 8 -4 4Q-6 -2 0 -12Z', AMBER), 0, -20),
    38, -46
)
save_piece('minigames/trapdoors/sleeper', 110, 120, move(man, 0, 50, 0.58))

SKIN = '#e0b490'
head = circ(0, 0, 17, lin(tone(SKIN, 0.2), SKIN, tone(SKIN, -0.2), a=40))
head += path('M-17 3Q-17 25 0 27Q17 25 17 3Q9 11 0 9Q-9 11 -17 3Z', lin('#fbf6ea', '#d8d2c0'))
head += path('M-11 -1q4 4 8 0M3 -1q4 4 8 0', stroke=INK, stroke_width=1.8, stroke_linecap='round') + circ(0, 5, 3.6, tone(SKIN, -0.12))
head += path('M-18 -5Q-17 -24 2 -25Q26 -24 32 -2Q20 -10 17 -6Q0 -12 -18 -5Z', lin(tone(TIDE, 0.3), TIDE, tone(TIDE, -0.3), a=40)) + circ(32, 1, 5, PAPER)
cover = path('M-30 18V2Q-26 -17 4 -17Q40 -18 58 -12Q68 -26 76 -8L80 18Z', lin(tone(RUST, 0.3), tone(RUST, -0.1), tone(RUST, -0.35)))
cover += path('M-30 18V2Q-27 -14 -14 -16L-10 18Z', lin('#fffaf0', tone(PAPER, -0.1)))
save_piece(
    'minigames/trapdoors/in_bed', 190, 130,
    move(head, -50, 0, 1, -68) + cover + ''.join(write('z', x, y, size, PAPER) for x, y, size in ((-28, -30, 16), (-14, -42, 20), (4, -54, 26)))
)

# ---- as it hangs in its room
w, h = behind_glass(180, 190)
inside = rect(-w / 2, -h / 2, w, h, tone(WALNUT, -0.5)) + move(chutes(0), 0, -h / 2 + 14, 0.235)
inside += rect(-w / 2, -h / 2, w, 12, HONEY) + rect(-w / 2, h / 2 - 52, w, 52, mix(PLUM, HARBOUR, 0.5))
inside += move(bed, 10, h / 2 - 104, 0.55)
save_piece('minigames/trapdoors/exhibit', 210, 220, coin_machine(180, 190, PLUM, inside))
