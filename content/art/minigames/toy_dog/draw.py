"""A toy dog that has lost all its bones, and one that it never had."""
from corners import *
from places import place_of

R.seed('toy_dog')
IVORY = '#f4ead2'
CLOTH = mix(HONEY, RUST, 0.35)
BODY = [(-318, -30), (-300, -58), (-262, -72), (-238, -112), (-196, -116), (-172, -84), (-158, -50), (-60, -46), (60, -50), (170, -58), (228, -52), (252, -70), (268, -120), (300, -148), (312, -136), (292, -96), (280, -30), (272, 20), (262, 62), (264, 112), (272, 138), (212, 138), (210, 110), (196, 70), (150, 54), (20, 58), (-90, 60), (-104, 84), (-106, 112), (-98, 138), (-160, 138), (-158, 110), (-166, 70), (-186, 30), (-206, -4), (-240, -8), (-288, -8)]  # fmt: skip


def knobbed(a, b, w):
    """A bone as dogs draw them."""
    x, y, u, v = *a, *b
    long = math.hypot(u - x, v - y)
    nx, ny = -(v - y) / long * w * 0.5, (u - x) / long * w * 0.5
    ends = ''.join(circ(p + s * nx, q + s * ny, w * 0.62, IVORY) for p, q in (a, b) for s in (-1, 1))
    return line([a, b], IVORY, w, False) + ends


vertebra = lambda x, y, s=1.0, r=0: move(rect(-11, -9, 22, 18, IVORY, 6) + path('M-5 -8L0 -22L6 -8Z', IVORY), x, y, s, r)
BONES = {  # each round 0, 0, upright as in the dog
    'skull': path('M-56 16Q-58 -2 -36 -6Q-14 -12 -4 -34Q20 -48 42 -32Q54 -14 42 8Q28 18 12 14L-4 20Q-40 30 -56 16Z', IVORY) + circ(12, -14, 8.5, tone(WALNUT, -0.4)) + path('M-56 12L-48 20L-42 13L-34 21L-28 14L-20 21L-14 15', stroke=tone(WALNUT, -0.2), stroke_width=2.2) + circ(-48, 2, 3, tone(WALNUT, -0.4)),
    'ribs': ''.join(vertebra(x, -26) for x in (-44, -18, 8, 34)) + ''.join(path(f'M{x} -20Q{x + 20} 8 {x - 6} 36', stroke=IVORY, stroke_width=8, stroke_linecap='round') for x in (-46, -24, -2, 20, 42)),
    'back': ''.join(vertebra(x, 2 + 3 * math.cos(x / 30), 1.12) for x in (-54, -27, 0, 27, 54)),
    'hips': path('M-44 -16Q-20 -36 14 -24Q44 -14 46 10Q36 34 14 26Q2 12 -12 14Q-40 14 -44 -16Z', IVORY) + circ(20, 6, 9, tone(WALNUT, -0.4)) + circ(-16, -8, 5, tone(WALNUT, -0.4)),
    'tail': ''.join(vertebra(x, y, s, r) for x, y, s, r in ((-16, 42, 1, -76), (-9, 18, 0.86, -72), (0, -4, 0.74, -68), (10, -24, 0.62, -62), (22, -42, 0.5, -52))),
    'foreleg': knobbed((-2, -48), (-4, 2), 12) + knobbed((-4, 15), (-1, 42), 10) + ''.join(circ(x, 55, 5.5, IVORY, 4) for x in (-13, -3, 7)),
    'hindleg': knobbed((-14, -46), (12, -8), 13) + knobbed((12, 4), (0, 40), 10) + ''.join(circ(x, 55, 5.5, IVORY, 4) for x in (-13, -3, 7)),
    'snack': knobbed((-42, 0), (42, 0), 18),
}  # fmt: skip
shaped = rim(1.8, 5, 0.7, 0.45)
for name, bone in BONES.items():
    save_piece(f'minigames/toy_dog/{name}', 160, 160, g(bone, filter=shaped))
    plate_ = shade_round(60, 0.5)
    plate_ += circ(0, 0, 60, rad((0, tone(WALNUT, 0.2)), (0.75, WALNUT), (1, tone(WALNUT, -0.3))))
    plate_ += circ(0, 0, 54, 'none', stroke=tone(WALNUT, 0.4), stroke_width=1.4, opacity=0.6)
    plate_ += path('M-9 -60H9L0 -46Z', LAMP, stroke=tone(BRASS, -0.4), stroke_width=1)  # up
    size = 0.74 if name in ('foreleg', 'hindleg', 'tail', 'back') else 0.8
    save_piece(
        f'minigames/toy_dog/{name}_loose', 150, 150,
        plate_ + g(move(bone, 2, 3, size), fill='#04121a', opacity=0.35) + g(move(bone, 0, 0, size), filter=shaped)
    )

# ---------- the dog: a cloth skin round an empty inside
d = smooth(BODY, k=0.14)
skin = g(path(d, '#04121a', transform='translate(7 14)'), opacity=0.4, filter=blur(8))
inside_ = path(d, lin(tone(NIGHT, 0.06), INK, a=70))
inside_ += path(d, stroke=lin(tone(CLOTH, 0.3), CLOTH, tone(CLOTH, -0.35), a=60), stroke_width=25)
skin += clip(inside_, d) + path(d, stroke=tone(CLOTH, -0.55), stroke_width=2.2)
patches = [(-60, -40, 34, 18, TIDE, 4), (120, 52, 30, 16, PLUM, -6), (238, 60, 18, 26, MOSS, 4)]
skin += clip(
    ''.join(
        move(
            rect(-w, -h, 2 * w, 2 * h, c, 3)
            + rect(
                -w + 3, -h + 3, 2 * w - 6, 2 * h - 6, 'none', 2, stroke=PAPER, stroke_width=1.5, stroke_dasharray='5 4'
            ),
            x, y, 1, r
        )
        for x, y, w, h, c, r in patches
    ),
    d
)
pins = [place_of('mg_toy_dog', f'dog/{name}', around='dog') for name in BONES if name != 'snack']
skin += ''.join(circ(x + u, y + v, 3.6, ball(BRASS)) for x, y in pins for u, v in ((-9, 0), (9, 0)))
ear = path(
    'M-216 -112Q-176 -118 -168 -74Q-166 -26 -186 -10Q-206 -12 -214 -50Q-222 -84 -216 -112Z',
    lin(tone(CLOTH, 0.05), tone(CLOTH, -0.3), a=50), stroke=tone(CLOTH, -0.6), stroke_width=1.6
)
face = circ(-318, -38, 12, ball(INK)) + circ(-321, -42, 3, '#fff', opacity=0.7)
save_piece('minigames/toy_dog/dog', 760, 350, skin + face)
save_piece(
    'minigames/toy_dog/ear', 760, 350,
    ear + circ(-244, -78, 11, '#fffbe8', stroke=tone(CLOTH, -0.6), stroke_width=2) + circ(-248, -77, 6, INK)
    + path('M-258 -93Q-246 -101 -234 -94', stroke=tone(CLOTH, -0.6), stroke_width=4, stroke_linecap='round')
)
lead = line([(-176, -30), (-150, 40), (-60, 110), (60, 100), (150, 128), (300, 118), (346, 128)], RUST, 7)
lead += line(
    [(-176, -30), (-150, 40), (-60, 110), (60, 100), (150, 128), (300, 118), (346, 128)], tone(RUST, 0.5), 1.6,
    stroke_dasharray='6 6'
)
collar_ = path('M-200 -26Q-180 -10 -152 -34L-148 -18Q-176 8 -206 -12Z', RUST, stroke=tone(RUST, -0.5), stroke_width=1.4)
collar_ += circ(-176, -4, 8, ball(BRASS)) + move(peg(50, SLATE), 350, 112)
save_piece('minigames/toy_dog/collar', 760, 350, lead + collar_)

shelf_ = shade_flat(1130, 150, 12, 0.5, 8)
shelf_ += rect(-565, -75, 1130, 150, lin(tone(HONEY, 0.25), HONEY, tone(HONEY, -0.3), a=60), 12)
shelf_ += fibres(-560, -72, 1120, 144, HONEY)
for i in range(8):
    x = -483 + i * 138
    shelf_ += move(hollow(62), x, 0) + path(f'M{x - 11} -74H{x + 11}L{x} -60Z', RUST)  # the mark to stand under
save_piece('minigames/toy_dog/tray', 1150, 180, shelf_)

def small(body):
    return g(body, transform='scale(.34)')


bones = ''.join(move(g(bone, filter=shaped), *place_of('mg_toy_dog', f'dog/{name}', around='dog')) for name, bone in BONES.items())
looks = ear + circ(-244, -78, 11, '#fffbe8', stroke=tone(CLOTH, -0.6), stroke_width=2) + circ(-248, -77, 6, INK)
save_piece('minigames/toy_dog/exhibit', 270, 124, small(skin + face + bones + looks))
save_piece('minigames/toy_dog/exhibit_asleep', 270, 124, small(skin + face + looks))
