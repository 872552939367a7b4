"""Five painted pieces of scenery on ropes, and somebody on each of them who would like to be seen."""
from folk import person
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

# The second act: a house, one wall behind the other. Whoever lives farther back looks out of the windows before them.
def wall(fill, holes, rims, paint=''):
    """A whole piece of scenery with holes in it, which run against its outline; `rims` is the colour of their frames."""
    d = f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z' + ''.join(holes)
    s = g(path(d, fill) + clip(paint, d), filter=rim(2, 8, 0.7, 0.5))
    return s + ''.join(path(h, stroke=tone(rims, -0.4), stroke_width=13) + path(h, stroke=rims, stroke_width=8) for h in holes)


def ring(x, y, r):
    return f'M{x - r} {y}A{r} {r} 0 1 0 {x + r} {y}A{r} {r} 0 1 0 {x - r} {y}Z'


def arch(x, y, w, h):
    top = y - h / 2
    return f'M{x + w / 2} {y + h / 2}V{top + w / 2.6}Q{x + w / 2} {top} {x} {top}Q{x - w / 2} {top} {x - w / 2} {top + w / 2.6}V{y + h / 2}Z'


HOME = {'garden': (-44, 6), 'nursery': (122, -56), 'library': (-196, 66), 'front': (54, 128), 'ivy': (242, 104)}
glow_ = rect(-W / 2, -H / 2, W, H, rad((0, LAMP, 0.85), (0.3, AMBER, 0.35), (1, INK, 0.2), c=(0.44, 0.5), r=0.6))
garden = rect(-W / 2, -H / 2, W, H, lin(PLUM, mix(RUST, AMBER, 0.5), MOSS)) + glow_ + move(drawing('hedgehog', 84), *HOME['garden'])

stripes = ''.join(rect(x, -H / 2, 22, H, tone(TIDE, 0.25), opacity=0.5) for x in range(-360, 360, 44))
nursery = wall(lin(tone(TIDE, 0.1), tone(TIDE, -0.35)), [ring(*HOME['garden'], 62)], PAPER, stripes)
nursery += rect(66, -22, 112, 9, lin(tone(HONEY, 0.2), tone(WALNUT, -0.2)), 2) + move(drawing('teddy-bear', 72), 122, -58)

backs = ''.join(
    rect(x, y - h, 13, h, vary((RUST, MOSS, PLUM, HARBOUR, HONEY)[(x // 15 + y) % 5], 0.14), 2)
    for y in (-120, -40, 40, 120, 200) for x in range(-356, 350, 15) for h in (R.randint(50, 68),)
)
shelves = ''.join(rect(-W / 2, y, W, 10, lin(tone(WALNUT, 0.25), tone(WALNUT, -0.3))) for y in (-120, -40, 40, 120, 200))
library = wall(tone(WALNUT, -0.5), [arch(40, -34, 290, 206)], HONEY, backs + shelves)
library += circ(*HOME['library'], 48, tone(WALNUT, -0.55)) + move(drawing('owl', 76), *HOME['library'])

bricks = ''.join(
    rect(x + (j % 2) * 24, y, 45, 17, vary(mix(RUST, PLUM, 0.25), 0.16), 2, opacity=0.75)
    for j, y in enumerate(range(-210, 210, 20)) for x in range(-384, 360, 48)
)
panes = [ring(*HOME['garden'], 54), arch(122, -60, 104, 104), arch(-196, 62, 108, 112)]
front = wall(tone(RUST, -0.5), panes, PAPER, bricks)
front += rect(-16, 160, 140, 12, lin(PAPER, tone(PAPER, -0.35)), 2) + move(drawing('cat', 74), *HOME['front'])

leaves = ''.join(
    move(path('M0 -13Q12 -6 9 5Q4 13 0 10Q-4 13 -9 5Q-12 -6 0 -13Z', vary(mix(MOSS, LEAF, R.random() * 0.7), 0.15)), R.uniform(-360, 360), R.uniform(-210, 210), R.uniform(0.9, 1.5), R.uniform(0, 360))
    for _ in range(620)
)
ivy = wall(tone(MOSS, -0.45), [arch(-34, -8, 464, 384)], tone(MOSS, -0.2), leaves)
ivy += circ(*HOME['ivy'], 42, tone(MOSS, -0.6)) + move(drawing('parrot', 76), *HOME['ivy'])

VIEWS = {'sky': (214, -128), 'mountains': (-178, -78), 'wood': (76, -10), 'sea': (-190, 84), 'shore': (240, 130), **HOME}
for name, body in (
    ('sky', sky), ('mountains', mountains), ('wood', wood), ('sea', sea), ('shore', shore),
    ('garden', garden), ('nursery', nursery), ('library', library), ('front', front), ('ivy', ivy)
):
    save_piece(f'minigames/flying_scenery/{name}', W, H, body)
    view = VIEWS[name]
    small = rect(-75, -50, 150, 100, '#e7d6b0') + clip(move(body, -view[0] * 0.66, -view[1] * 0.66, 0.66), 'M-75 -50H75V50H-75Z')
    save_piece(
        f'minigames/flying_scenery/{name}_small', 176, 126,
        shade_flat(166, 116, 6, 0.5, 4) + rect(-83, -58, 166, 116, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.3)), 6)
        + small
    )
hanger = path('M-3 -10Q0 -14 3 -11Q4 -7 0 -5V-2L-11 7H11L0 -2', stroke=INK, stroke_width=3, stroke_linecap='round', stroke_linejoin='round')
save_piece('minigames/flying_scenery/hangs', 40, 40, disc(17, PAPER) + move(hanger, 0, 2))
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

# It falls after each act, and then one sees who has been watching.
half = velvet(W / 2 + 14, H, RUST, 9) + rect(0, H - 26, W / 2 + 14, 12, tone(BRASS, 0.1)) + rect(0, H - 12, W / 2 + 14, 4, tone(BRASS, 0.3))
save_piece('minigames/flying_scenery/half', W // 2 + 20, H, move(half, -W / 4 - 7, -H / 2))
for i, who in enumerate(('lady', 'sailor', 'girl', 'baker', 'widow')):
    save_piece(f'minigames/flying_scenery/guest_{i + 1}', 120, 244, move(person(who, back=True), 0, 88, 1.1))
save_piece('minigames/flying_scenery/thrown', 70, 70, drawing('rose', 58))

rack = wooden(196, 440, 'dark') + rect(134, -250, 66, 500, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.3), a=0), 8) + rect(163, -236, 8, 472, INK, 4)
save_piece('minigames/flying_scenery/rack', 420, 560, rack)
knot_ = ''.join(path(f'M-17 {y}Q0 {y + 12} 17 {y}', stroke=tone(HONEY, -0.4), stroke_width=3) for y in (-30, -18, -6, 6, 18))
grip = shade_flat(44, 96, 20, 0.6, 6)
grip += rect(-20, -46, 40, 88, lin(tone(HONEY, 0.35), HONEY, tone(HONEY, -0.35), a=0), 18) + knot_
grip += path('M-18 40L-22 62M-6 42L-8 68M6 42L8 68M18 40L22 62', stroke=HONEY, stroke_width=6, stroke_linecap='round')
save_piece('minigames/flying_scenery/rope', 80, 150, grip)

small = move(garden + nursery + library + front + ivy + frame, 0, 0, 0.21)
save_piece('minigames/flying_scenery/exhibit', 190, 130, small)
save_piece('minigames/flying_scenery/exhibit_hedgehog', 40, 40, drawing('hedgehog', 25))
