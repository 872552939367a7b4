"""Five painted pieces of scenery on ropes, and somebody on each of them who would like to be seen."""
from puppets import *

R.seed('flying_scenery')
W, H = 720, 420


def cut(points, fill, body=''):
    """A piece of scenery: what lies below a line of points is painted on it."""
    d = smooth(points, False) + f'L{W / 2} {H / 2}L{-W / 2} {H / 2}Z'
    return g(path(d, fill) + clip(body, d), filter=rim(2, 7, 0.7, 0.4)) + path(smooth(points, False), stroke=tone(PAPER, -0.1), stroke_width=2.4, opacity=0.7)


def face(x, y, k=1.0):
    """Eyes and a smile, for whatever has none by nature."""
    s = ''.join(circ(u, 0, 4.4, INK) + circ(u - 1.4, -1.6, 1.4, '#fff') for u in (-12, 12))
    s += path('M-9 12Q0 20 9 12', stroke=INK, stroke_width=3, stroke_linecap='round')
    return move(s, x, y, k)


stars = ''.join(circ(R.uniform(-W / 2, W / 2), R.uniform(-H / 2, 60), R.uniform(1, 2.6), FOAM, opacity=0.8) for _ in range(60))
sky = rect(-W / 2, -H / 2, W, H, lin(NIGHT, HARBOUR, mix(TIDE, PLUM, 0.4))) + stars + circ(214, -128, 46, ball(LAMP)) + face(214, -130, 1.3)

peaks = [(-360, -20), (-270, -34), (-186, -92), (-130, -48), (-90, -26), (-30, -70), (6, -44), (60, -20), (150, -50), (240, -14), (360, -40)]
snow = ''.join(
    path(
        f'M{x - 44} {y + 50}L{x} {y - 16}L{x + 44} {y + 52}Q{x + 22} {y + 36} {x + 8} {y + 54}Q{x - 12} {y + 34} {x - 44} {y + 50}Z',
        '#f2efe4'
    )
    for x, y in ((-186, -92), (-30, -70))
)
mountains = move(drawing('ewe', 58), -186, -116) + cut(peaks, lin(mix(SLATE, PLUM, 0.3), tone(SLATE, -0.35)), snow)

hills = [(-360, 60), (-260, 42), (-150, 60), (-40, 34), (70, 4), (170, 30), (270, 58), (360, 40)]
trees = ''.join(
    poly([(x - 20, y + 56), (x, y), (x + 20, y + 56)], tone(MOSS, -0.5), opacity=0.8)
    for x, y in ((-330, 70), (-292, 60), (-180, 78), (-120, 84), (200, 60), (250, 76), (310, 72))
)
wood = move(drawing('castle', 108), 76, -36) + cut(hills, lin(tone(MOSS, 0.1), tone(MOSS, -0.4)), trees)

surf = [(-360, 104)] + [(x, 92 + (i % 2) * 16) for i, x in enumerate(range(-330, 340, 44))] + [(360, 100)]
waves = threads(
    [
        [(x + i * 11, y + (i % 2) * 6) for i in range(5)]
        for x, y in ((-300, 140), (-160, 130), (-20, 146), (120, 134), (250, 150), (-230, 176), (60, 178))
    ],
    FOAM, 2.4, opacity=0.6
)
sea = move(drawing('spouting-whale', 104), -196, 74) + cut(surf, lin(tone(TIDE, 0.15), tone(HARBOUR, -0.1)), waves)

bank = [(-360, 150), (-250, 160), (-120, 148), (0, 164), (130, 154), (250, 142), (360, 156)]
blades = threads([[(x, 210), (x + R.uniform(-6, 6), 210 - R.uniform(24, 46))] for x in range(-356, 360, 9)], tone(LEAF, -0.25), 2.4)
shore = move(drawing('frog', 74), 262, 124) + move(drawing('mushroom', 44), 196, 140) + cut(bank, lin(tone(LEAF, 0.05), tone(MOSS, -0.3)), blades)

for name, body in (('sky', sky), ('mountains', mountains), ('wood', wood), ('sea', sea), ('shore', shore)):
    save_piece(f'minigames/flying_scenery/{name}', W, H, body)
    view = {'sky': (214, -128), 'mountains': (-178, -78), 'wood': (76, -10), 'sea': (-190, 84), 'shore': (240, 130)}[name]
    small = rect(-75, -50, 150, 100, '#e7d6b0') + clip(move(body, -view[0] * 0.66, -view[1] * 0.66, 0.66), 'M-75 -50H75V50H-75Z')
    save_piece(
        f'minigames/flying_scenery/{name}_small', 176, 126,
        shade_flat(166, 116, 6, 0.5, 4) + rect(-83, -58, 166, 116, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.3)), 6)
        + small
    )
save_piece('minigames/flying_scenery/moonlight', 320, 320, halo(150, LAMP, 0.55))
save_piece('minigames/flying_scenery/windows', 130, 100, ''.join(move(halo(17, LAMP, 1), x, y) for x, y in ((-25, 6), (0, 12), (26, 6))))

# What stands before it all: the stage with its curtains, and the board for strip and rope.
frame = rect(-W / 2 - 26, -H / 2 - 26, W + 52, 30, lin(tone(BRASS, 0.3), BRASS, tone(BRASS, -0.5)), 4)
frame += ''.join(
    rect(x, -H / 2 - 26, 30, H + 52, lin(tone(BRASS, 0.2), tone(BRASS, -0.5), a=0), 4)
    for x in (-W / 2 - 28, W / 2 - 2)
)
frame += move(curtain(84, H, RUST), -W / 2, -H / 2) + move(curtain(84, H, RUST, True), W / 2, -H / 2) + move(valance(W, 54, RUST, 9), -W / 2, -H / 2)
frame += rect(-W / 2 - 40, H / 2 - 4, W + 80, 50, lin(tone(WALNUT, 0.25), tone(WALNUT, -0.35)), 5) + move(footlights(W * 0.9, 7), 0, H / 2 - 2)
save_piece('minigames/flying_scenery/frame', 840, 540, frame)
save_piece('minigames/flying_scenery/behind', 760, 460, shade_flat(750, 450, 6, 0.7, 12) + boards(-W / 2, -H / 2, W, H, 12, tone(WALNUT, -0.45)))

rack = wooden(196, 440, 'dark') + rect(134, -250, 66, 500, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.3), a=0), 8) + rect(163, -236, 8, 472, INK, 4)
save_piece('minigames/flying_scenery/rack', 420, 560, rack)
knot_ = ''.join(path(f'M-17 {y}Q0 {y + 12} 17 {y}', stroke=tone(HONEY, -0.4), stroke_width=3) for y in (-30, -18, -6, 6, 18))
grip = shade_flat(44, 96, 20, 0.6, 6)
grip += rect(-20, -46, 40, 88, lin(tone(HONEY, 0.35), HONEY, tone(HONEY, -0.35), a=0), 18) + knot_
grip += path('M-18 40L-22 62M-6 42L-8 68M6 42L8 68M18 40L22 62', stroke=HONEY, stroke_width=6, stroke_linecap='round')
save_piece('minigames/flying_scenery/rope', 80, 150, grip)

small = move(sky + mountains + wood + sea + shore + frame, 0, 0, 0.21)
save_piece('minigames/flying_scenery/exhibit', 190, 130, small)
save_piece('minigames/flying_scenery/exhibit_whale', 50, 40, move(drawing('spouting-whale', 36), 0, 0))
