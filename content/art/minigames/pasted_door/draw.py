"""A poster was pasted over a front door. The rain has washed it white, but the door still presses through."""
from folk import *
from places import places
from scraps import *

R.seed('pasted_door')
W, H = 330, 480  # the door's leaf; the poster covers it


def fittings():
    """All that stands out from the door, as (path, whether it is cut in)."""
    def strap(y, end):
        return [(f'M-160 {y - 9}H-76{end}H-160Z', 0)] + [(f'M{x} {y}m-4 0a4 4 0 1 0 8 0a4 4 0 1 0 -8 0Z', 1) for x in (-144, -116, -88)]

    s = strap(-124, 'Q-56 -152 -34 -124Q-56 -96 -76 -115') + strap(150, 'L-62 132L-56 146L-32 150L-56 154L-62 168L-76 159')
    s += [('M24 -208Q24 -226 58 -226Q92 -226 92 -208V-176Q92 -158 58 -158Q24 -158 24 -176Z', 0), ('M44 -212H74L60 -172H48L60 -201H44Z', 1)]  # number 7
    s += [('M-8 -104A24 22 0 0 1 40 -104A24 22 0 0 1 -8 -104Z', 0), ('M-14 -84Q-20 -34 16 -30Q52 -34 46 -84L36 -82Q40 -44 16 -42Q-8 -44 -4 -82Z', 0), ('M6 -108a4 4 0 1 0 8 0a4 4 0 1 0 -8 0ZM20 -108a4 4 0 1 0 8 0a4 4 0 1 0 -8 0Z', 1)]  # a knocker with a face
    s += [('M-62 40H66Q74 40 74 48V78Q74 86 66 86H-62Q-70 86 -70 78V48Q-70 40 -62 40Z', 0), ('M-52 56H56V64H-52Z', 1)]  # the letter flap
    s += [('M112 -44Q130 -52 148 -44V36Q130 46 112 36Z', 0), ('M130 -28a13 13 0 1 0 .1 0Z', 0), ('M130 10a7 7 0 1 0 -5 12L122 32H138L135 22A7 7 0 0 0 130 10Z', 1)]  # knob and keyhole
    s += [('M10 232V176Q10 136 56 136Q102 136 102 176V232Z', 0), ('M22 224V178Q22 148 56 148Q90 148 90 178V224Z', 1)]  # the cat's own door
    s += [('M-112 -102L-102 -74L-72 -74L-96 -56L-87 -27L-112 -44L-137 -27L-128 -56L-152 -74L-122 -74Z', 0)]  # a star
    return s


SHAPES = fittings()


def leaf_():
    s = shade_flat(W, H, 2, 0.5, 6) + boards(-W / 2, -H / 2, W, H, 5, mix(TIDE, HARBOUR, 0.3))
    s += rect(-W / 2, -H / 2, W, H, lin((0, '#ffe6b4', 0.16), (0.5, '#04121a', 0), (1, '#04121a', 0.4), a=55))
    s += ''.join(path(d, '#04121a', transform='translate(3 5)', opacity=0.4) for d, cut in SHAPES if not cut)
    return s + ''.join(path(d, tone(BRASS, -0.75)) if cut else path(d, metal(BRASS, 55), stroke=tone(BRASS, -0.5), stroke_width=1.4) for d, cut in SHAPES)


def poster():
    s = rect(-W / 2, -H / 2, W, H, lin('#f6ead0', tone(PAPER, 0.1), tone(PAPER, -0.12), a=60), filter=grain(0.02, 0.03, 0.08, 0.08, 6, '#7a4a20'))
    rays = ''.join(
        f'M0 -40L{700 * math.cos(a):.0f} {-40 + 700 * math.sin(a):.0f}L{700 * math.cos(a + 0.13):.0f} {-40 + 700 * math.sin(a + 0.13):.0f}Z'
        for a in [i * math.tau / 24 for i in range(24)]
    )
    s += path(rays, RUST, opacity=0.07)
    s += threads(
        [[(x, -H / 2), (x + R.uniform(-6, 6), 0), (x + R.uniform(-4, 4), H / 2)] for x in range(-150, 160, 22)], TIDE,
        5, opacity=0.05
    )
    for d, cut in SHAPES:
        if cut:
            s += path(d, tone(PAPER, -0.28), filter=blur(1.2)) + path(d, stroke='#fffaf0', stroke_width=1.4, transform='translate(1.2 1.6)', opacity=0.8)
        else:
            s += path(d, stroke='#5a3a1c', stroke_width=9, opacity=0.22, filter=blur(4))
            s += path(d, '#5a3a1c', opacity=0.4, transform='translate(3 4)', filter=blur(2.2))
            s += path(d, lin('#fffaf0', tone(PAPER, 0.15), tone(PAPER, -0.2), a=55), stroke='#fffaf0', stroke_width=1.2)
    return s


frame_ = shade_flat(W + 70, H + 50, 3, 0.6, 9) + rect(-W / 2 - 34, -H / 2 - 32, W + 68, H + 54, lin(tone(PAPER, 0), mix(PAPER, SLATE, 0.5), a=40), 3)
frame_ += rect(-W / 2 - 34, -H / 2 - 32, W + 68, H + 54, 'none', 3, stroke=tone(SLATE, -0.4), stroke_width=1.6)
frame_ += rect(-W / 2 - 44, -H / 2 - 46, W + 88, 18, lin(tone(PAPER, 0.1), tone(SLATE, 0.1)), 3)
hall_ = rect(-W / 2, -H / 2, W, H, rad((0, '#fff2c4'), (0.5, '#f2b866'), (1, '#8a4f2a'), c=(0.5, 0.35), r=0.8))
hall_ += rect(-W / 2, H / 2 - 74, W, 74, tone(RUST, -0.3)) + rect(-W / 2, H / 2 - 78, W, 5, WALNUT)

hall_ += ''.join(
    move(person(who), x, y, k)
    for who, x, y, k in (
        ('captain', -66, 176, 1.55), ('lady', 104, 180, 1.5), ('baker', 22, 196, 1.62), ('boy', -34, 232, 1.3),
        ('girl', 78, 236, 1.22)
    )
)
frame_ += clip(hall_, f'M{-W / 2} {-H / 2}h{W}v{H}h{-W}Z') + sunk(W, H, 0, 12)
frame_ += rect(-W / 2 - 56, H / 2 + 18, W + 112, 26, lin(mix(SLATE, PAPER, 0.5), SLATE), 3)
save_piece('minigames/pasted_door/frame', 470, 620, frame_)
save_piece('minigames/pasted_door/leaf', 350, 500, leaf_())
for i, (place, outline) in enumerate(tear(places('mg_pasted_door', 'place_?', around='leaf'), W, H), 1):
    save_piece(f'minigames/pasted_door/scrap_{i}', 190, 230, scrap(poster(), place, outline))

slip = paper(128, 46, tone(PAPER, 0.1), folds='v')
save_piece('minigames/pasted_door/slip', 160, 70, slip)
save_piece('minigames/pasted_door/note', 460, 360, paper(400, 300, folds='v h', seed=7))

save_piece('minigames/pasted_door/exhibit', 200, 262, g(frame_, transform='scale(.42)'))
save_piece('minigames/pasted_door/exhibit_leaf', 144, 208, g(poster(), transform='scale(.42)'))
