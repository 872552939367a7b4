"""A penny machine: behind its porthole a diver needs air, and an octopus has ink. Whatever is in a bubble goes up."""
from bath import *

R.seed('ink_octopus')
CELL = 88
AIR = {1: ('round', mix(FOAM, TIDE, 0.3), 'ring'), 2: ('cushion', AMBER, 'shell')}
INKS = {3: ('drop', mix(PLUM, NIGHT, 0.3), 'drop'), 4: ('crystal', mix(MOSS, NIGHT, 0.15), 'eye'), 5: ('lozenge', mix(RUST, UMBER, 0.35), 'fish')}


def bubble(shape, c, what):
    """A thing within a bubble."""
    s = circ(0, 0, 30, rad((0, FOAM, 0.05), (0.75, FOAM, 0.1), (1, '#ffffff', 0.55)))
    return (
        s + move(glass(shape, c, what, 42), 0, 1)
        + path('M-22 -10Q-18 -22 -6 -25', stroke='#ffffff', stroke_width=3.6, stroke_linecap='round', opacity=0.9)
        + circ(15, 18, 2.6, '#ffffff', opacity=0.8)
    )


for kind, (shape, c, what) in {**AIR, **INKS}.items():
    save_piece(f'minigames/ink_octopus/bubble_{kind}', 92, 92, move(bubble(shape, c, what), 0, 0, 1.35))
    save_piece(f'minigames/ink_octopus/splash_{kind}', 100, 100, splash(c))
    save_piece(f'minigames/ink_octopus/glass_{kind}', 96, 230, tube_of_glass(48, 150, what, c))
    save_piece(f'minigames/ink_octopus/full_{kind}', 48, 150, tube_of_glass(48, 150, what, c, True))

# ---------- the machine: a porthole in painted iron
FAR = CELL * 3 + 12
IRON = mix(RUST, UMBER, 0.25)
s = shade_flat(1120, 590, 26, 0.6, 12)
s += rect(-560, -295, 1120, 590, lin(tone(IRON, 0.22), IRON, tone(IRON, -0.35), a=60), 26)
s += rect(-548, -283, 1096, 566, 'none', 18, stroke=BRASS, stroke_width=3, opacity=0.8)
s += ''.join(
    move(
        g(path('M0 0Q26 -4 30 -30M0 0Q4 -26 30 -30M8 -8L46 -46', stroke=BRASS, stroke_width=3, stroke_linecap='round')),
        x * 528, y * 263, 1, r
    )
    for x, y, r in ((-1, 1, 0), (-1, -1, 90), (1, -1, 180), (1, 1, 270))
)
for x in (-415, 415):
    s += rect(x - 118, -250, 236, 500, lin(tone(IRON, -0.5), tone(IRON, -0.25), a=60), 16)
    s += rect(x - 118, -250, 236, 500, 'none', 16, stroke=BRASS, stroke_width=2.4, opacity=0.7)
def window(far, fill, **a):
    """Round enough for a ship, and with room for a bubble in each corner."""
    return rect(-far, -far, 2 * far, 2 * far, fill, far - FAR + 92, **a)


s += window(FAR + 22, metal(BRASS)) + window(FAR + 3, tone(BRASS, -0.6))
s += ''.join(
    move(screw(8), x * (FAR + 12), y * (FAR + 12)) + move(screw(8), y * (FAR + 12), x * (FAR + 12))
    for x in (-1, 1) for y in (-0.6, -0.2, 0.2, 0.6)
)
sea = window(FAR, rad((0, tone(TIDE, 0.05)), (0.6, HARBOUR), (1, NIGHT), c=(0.4, 0.2), r=0.9))
sea += clip(
    ''.join(
        poly([(x, -290), (x + 34, -290), (x + 160, 290), (x + 40, 290)], '#dff5ea', opacity=0.08)
        for x in (-230, -120, 10, 110)
    )
    + ''.join(
        path(
            f'M{x} 290Q{x + 14} 230 {x - 6} 190Q{x - 20} 160 {x + 4} 120', stroke=mix(MOSS, HARBOUR, 0.4),
            stroke_width=9, stroke_linecap='round', opacity=0.8
        )
        for x in (-180, -150, 140, 176, 196)
    ),
    f'M{-FAR} {92 - FAR}A92 92 0 0 1 {92 - FAR} {-FAR}H{FAR - 92}A92 92 0 0 1 {FAR} {92 - FAR}V{FAR - 92}'
    f'A92 92 0 0 1 {FAR - 92} {FAR}H{92 - FAR}A92 92 0 0 1 {-FAR} {FAR - 92}Z'
)
save_piece('minigames/ink_octopus/board', 1160, 630, s + sea + window(FAR, 'none', stroke='#04121a', stroke_width=12, opacity=0.35))

# ---------- who fights
helmet = circ(0, 0, 52, ball(COPPER)) + rect(-44, 34, 88, 24, tube(COPPER), 8) + circ(6, -2, 33, metal(BRASS)) + circ(6, -2, 26, mix(TIDE, FOAM, 0.35))
face = circ(6, 2, 20, mix(HONEY, PAPER, 0.5), 21) + circ(0, -2, 3, INK) + circ(13, -2, 3, INK)
face += path('M-2 10Q6 15 14 10', stroke=INK, stroke_width=2.4, stroke_linecap='round')
face += path('M-10 6Q6 -2 22 6Q20 26 6 26Q-8 26 -10 6Z', tone(UMBER, 0.25), opacity=0)
helmet += clip(face, 'M-20 -2A26 26 0 1 1 32 -2A26 26 0 1 1 -20 -2Z')
helmet += path('M-10 -16Q-4 -24 6 -25', stroke='#ffffff', stroke_width=4, stroke_linecap='round', opacity=0.7)
helmet += ''.join(
    circ(6 + 29.5 * math.cos(a), -2 + 29.5 * math.sin(a), 3, tone(BRASS, 0.4))
    for a in (i * math.tau / 8 for i in range(8))
)
helmet += path('M-34 -40Q-60 -70 -50 -100', stroke=tone(UMBER, 0.2), stroke_width=9, stroke_linecap='round')
save_piece('minigames/ink_octopus/diver', 150, 220, move(helmet, 0, 20))
save_piece('minigames/ink_octopus/octopus', 150, 150, drawing('octopus', 132))
blots = ''.join(
    blob(
        [
            (x + r * R.uniform(0.7, 1.2) * math.cos(a), y + r * R.uniform(0.7, 1.2) * math.sin(a))
            for a in (i * math.tau / 11 for i in range(11))
        ],
        tone(INK, -0.1)
    )
    for x, y, r in (
        (0, 0, 210), (-150, -120, 120), (160, -90, 130), (120, 150, 130), (-150, 140, 120), (0, -210, 80),
        (-250, 20, 50), (250, 60, 46), (30, 250, 50)
    )
)
save_piece(
    'minigames/ink_octopus/ink', 640, 640,
    blots
    + ''.join(
        circ(x, y, r, mix(PLUM, INK, 0.6), opacity=0.6)
        for x, y, r in ((-60, -70, 60), (90, 40, 46), (-40, 110, 34))
    )
)
breath = circ(0, 0, 13, rad((0, FOAM, 0.1), (0.7, FOAM, 0.25), (1, '#ffffff', 0.8))) + circ(-4, -5, 2.6, '#ffffff')
save_piece('minigames/ink_octopus/breath', 32, 32, breath)
drop_of_ink = circ(0, 0, 12, tone(INK, -0.1)) + circ(-4, -4, 2.4, mix(PLUM, FOAM, 0.4))
save_piece('minigames/ink_octopus/drop_of_ink', 32, 32, drop_of_ink)
# He also spits at the window, a little at a time.
for i in (1, 2):
    spat = blob([(R.uniform(48, 76) * math.cos(a), R.uniform(44, 68) * math.sin(a)) for a in (k * math.tau / 12 for k in range(12))], tone(INK, -0.1))
    spat += ''.join(
        circ(r * math.cos(a), r * math.sin(a) * 0.9, w, tone(INK, -0.1))
        for r, a, w in ((R.uniform(72, 84), k * 1.05 + i, R.uniform(3, 9)) for k in range(6))
    )
    save_piece(
        f'minigames/ink_octopus/blot_{i}', 190, 180,
        spat
        + path(
            'M-36 -26Q-22 -42 2 -42', stroke=mix(PLUM, FOAM, 0.4), stroke_width=6, stroke_linecap='round', opacity=0.5
        )
    )

# What the cloth has taken up was a letter.
for i, line in enumerate(('Dear diver,', 'your bubbles', 'tickle. When', 'I giggle,', 'I leak.'), 1):
    slip = shade_flat(192, 62, 4, 0.5, 5) + rect(-96, -31, 192, 62, lin('#fffaf0', PAPER, a=55), 4)
    slip += ''.join(
        circ(R.uniform(-90, 90), R.choice((-1, 1)) * R.uniform(21, 27), R.uniform(1.5, 4), tone(INK, -0.1)) for _ in range(9)
    )
    save_piece(f'minigames/ink_octopus/line_{i}', 210, 90, slip + write(line, 0, 0, 28, INK, 'AveriaSerif-Bold'))

# Out of ink, he has to say it in pencil.
apology = shade_flat(190, 96, 4, 0.5, 5) + rect(-95, -48, 190, 96, lin('#fffaf0', PAPER, a=55), 4)
apology += write('Sorry', -8, -8, 52, SLATE, 'AveriaSerif-Bold') + path('M-70 28q10 -9 20 0t20 0t20 0t20 0t20 0', stroke=SLATE, stroke_width=3, stroke_linecap='round')
save_piece('minigames/ink_octopus/apology', 230, 130, apology + move(drawing('pencil', 54), 78, 20))

# In its room it stands on three feet.
small = rect(-62, -70, 124, 150, lin(tone(IRON, 0.22), IRON, tone(IRON, -0.35), a=60), 12)
small += rect(-56, -64, 112, 138, 'none', 9, stroke=BRASS, stroke_width=2) + rect(-46, -62, 92, 92, metal(BRASS), 19)
small += rect(-39, -55, 78, 78, rad((0, TIDE), (1, NIGHT)), 13) + rect(-30, 46, 60, 16, tone(IRON, -0.5), 4)
small += rect(-3, 48, 6, 12, BRASS)
save_piece('minigames/ink_octopus/exhibit', 150, 176, cast(0, 82, 66, 9, 0.6) + small)
save_piece('minigames/ink_octopus/exhibit_octopus', 56, 56, drawing('octopus', 48))
save_piece('minigames/ink_octopus/porthole', 552, 552, window(FAR, '#ffffff'))
save_piece('minigames/ink_octopus/cork', 64, 48, cork(46))
