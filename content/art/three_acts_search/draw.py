"""Behind the scenes of the little theatre: fifteen things that three short plays lack, and the stage they are missed on.

Where they lie stands in the scene ho_three_acts, and so does where each stands when it plays.
"""
from hiding import *
from puppets import *
from rooms import *

R.seed('three_acts')

W, H = 600, 290  # of the stage

# ---------- what is missing: as it lies about, and as it stands on the stage, cut out of board and held by a stick
PROPS = {
    'moon': ('full-moon', 92, 80), 'boat': ('sailboat', 108, 104), 'whale': ('spouting-whale', 112, 110), 'octopus': ('octopus', 100, 92), 'anchor': ('anchor, with four arms', 104, 66),
    'owl': ('owl', 100, 76), 'mushroom': ('mushroom', 92, 70), 'hedgehog': ('hedgehog, rolled up', 104, 80), 'tree': ('evergreen-tree', 118, 150), 'frog': ('frog, leaping', 100, 76),
    'crown': ('crown, of paper', 104, 74), 'candle': ('candle, burnt down', 100, 76), 'teapot': ('teapot, of porcelain', 100, 80), 'trumpet': ('trumpet, with a banner', 112, 88), 'rose': ('rose, open', 108, 84),
}  # fmt: skip
# As they lie about, some are of their neighbours' colours.
COLOURS = {
    'moon': (BRASS, 0.45), 'boat': (PAPER, 0.75), 'octopus': (RUST, 0.5), 'anchor': (WALNUT, 0.7), 'owl': (WALNUT, 0.4),
    'tree': (MOSS, 0.5), 'teapot': (RUST, 0.4), 'candle': (PAPER, 0.4), 'trumpet': (BRASS, 0.5)
}
for name, (what, size, played) in PROPS.items():
    save_piece(f'three_acts_search/{name}', size + 20, size + 20, lurking(what, size * 0.94, 0, *COLOURS.get(name, ())))
    board = g(look(what), transform=f'scale({played / 32:.3f}) translate(-16 -16)')
    sides = filt(edge(0, 0, 2.4, PAPER, 1, 'cut') + edge(-4, 5, 4, '#0a2029', 0.6, 'shade') + merge('SourceGraphic', 'shade'))
    save_piece(f'three_acts_search/{name}_plays', played + 16, played + 16, g(board, filter=sides))


# ---------- three painted cloths
def waves(y, c, high=16, step=60, shift=0):
    d = f'M{-W / 2 - step} {y}'
    for i in range(int(W / step) + 3):
        x = -W / 2 - step + shift + i * step
        d += f'Q{x + step * 0.5} {y - high * 2} {x + step} {y}'
    return path(d + f'V{H / 2 + 6}H{-W / 2 - step}Z', lin(tone(c, 0.25), c, tone(c, -0.3))) + path(d, stroke=mix(c, FOAM, 0.6), stroke_width=3)


def sea():
    s = rect(-W / 2, -H / 2, W, H, lin(NIGHT, HARBOUR, TIDE, AMBER))
    s += ''.join(circ(R.uniform(-280, 280), R.uniform(-110, 0), R.uniform(1.2, 2.6), LAMP, opacity=0.8) for _ in range(26))
    return s + waves(46, tone(TIDE, -0.1), 14, 74) + waves(76, HARBOUR, 15, 66, 20)


def trunk_of_tree(x, w, c):
    s = path(
        f'M{x - w} {H / 2}Q{x - w * 0.4} 60 {x - w * 0.5} -{H / 2}H{x + w * 0.5}Q{x + w * 0.4} 60 {x + w} {H / 2}Z',
        lin(tone(c, 0.2), c, tone(c, -0.4), a=0)
    )
    return s + threads([[(x + k * w * 0.3, -130), (x + k * w * 0.34, 100)] for k in (-1, 0, 1)], tone(c, -0.45), 2)


def wood_cloth():
    s = rect(-W / 2, -H / 2, W, H, lin(tone(MOSS, -0.5), tone(LEAF, -0.2), LAMP, a=70)) + glow(90, 10, 190, LAMP, 0.5)
    s += ''.join(trunk_of_tree(x, w, tone(WALNUT, t)) for x, w, t in ((-170, 17, -0.3), (-60, 12, -0.15), (60, 13, -0.1), (190, 18, -0.35)))
    s += ''.join(circ(x, -132, 62, tone(MOSS, t), 40) for x, t in ((-270, -0.2), (-180, -0.35), (-90, -0.2), (0, -0.35), (90, -0.2), (180, -0.35), (270, -0.2)))
    s += path('M-250 -40Q-160 -66 -84 -42', stroke=tone(WALNUT, -0.2), stroke_width=13, stroke_linecap='round')
    return s + blob([(-320, 96), (-180, 70), (0, 92), (170, 68), (320, 96), (320, 190), (-320, 190)], lin(tone(MOSS, 0.1), tone(MOSS, -0.4)))


def hall():
    s = rect(-W / 2, -H / 2, W, H, lin(tone(PLUM, -0.25), mix(PLUM, RUST, 0.6)))
    for x in (-200, 0, 200):
        s += path(
            f'M{x - 62} 96V-40Q{x - 62} -108 {x} -108Q{x + 62} -108 {x + 62} -40V96Z', lin(NIGHT, HARBOUR, AMBER),
            stroke=tone(HONEY, -0.1), stroke_width=9
        )
        s += path(f'M{x} -106V96M{x - 62} -20H{x + 62}', stroke=tone(HONEY, -0.1), stroke_width=5)
    s += ''.join(rect(x - 17, -H / 2, 34, H, lin(tone(PAPER, -0.1), tone(PAPER, -0.45), a=0)) for x in (-100, 100, -300, 300))
    s += path('M-236 64H236L250 150H-250Z', lin(PAPER, tone(PAPER, -0.3))) + path('M-236 64H236', stroke=LAMP, stroke_width=5)
    return s + ''.join(path(f'M{x} 66Q{x + 29} 102 {x + 58} 66', stroke=RUST, stroke_width=4) for x in range(-232, 220, 58))


for name, cloth in (('sea', sea), ('wood', wood_cloth), ('hall', hall)):
    save_piece(f'three_acts_search/{name}', W, H, clip(cloth(), f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z'))
save_piece('three_acts_search/sea_front', W, 70, move(clip(waves(112, NIGHT, 16, 60, 30), f'M{-W / 2} 76H{W / 2}V{H / 2}H{-W / 2}Z'), 0, -111))
save_piece(
    'three_acts_search/curtain', W, H + 8,
    move(velvet(W, H, RUST, 13), -W / 2, -H / 2)
    + rect(-W / 2, H / 2 - 12, W, 16, lin(tone(BRASS, 0.35), tone(BRASS, -0.3)))
)
save_piece('three_acts_search/valance', W, 70, move(valance(W, 46, RUST, 9), -W / 2, -35))
save_piece('three_acts_search/lights', W, 130, move(footlights(W * 0.96, 9), 0, 46))


# ---------- what hides some of them: shut, and with its front before what looks out
def trunk_(open_):
    s = rect(-112, -136, 224, 66, lin(tone(RUST, -0.3), tone(RUST, -0.55)), 8, stroke=tone(WALNUT, -0.1), stroke_width=9) if open_ else ''
    s += rect(-108, -78, 216, 84, tone(WALNUT, -0.75), 4)
    return s


def trunk_front():
    s = rect(-112, -66, 224, 74, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.35)), 5)
    s += ''.join(rect(x, -66, 14, 74, lin(tone(BRASS, 0.2), tone(BRASS, -0.4)), 2) for x in (-88, 74))
    return g(s, filter=rim(2, 7, 0.7, 0.4)) + move(sign('star', tone(AMBER, -0.2), 26), -40, -30) + move(sign('moon', tone(AMBER, -0.2), 26), 40, -30)


def lid():
    return (
        g(
            rect(-116, -100, 232, 40, lin(tone(WALNUT, 0.42), WALNUT), 9)
            + ''.join(rect(x, -100, 14, 40, lin(tone(BRASS, 0.35), tone(BRASS, -0.2)), 2) for x in (-88, 74)),
            filter=rim(2, 7, 0.7, 0.4)
        )
        + rect(-14, -76, 28, 26, metal(), 4)
    )


def box(part):
    """For hats; round, with a ribbon."""
    c = mix(PLUM, RUST, 0.2)
    if part == 'inside':
        return circ(0, -62, 74, tone(c, -0.75), 17)
    if part == 'front':
        s = path('M-74 -62Q0 -38 74 -62V-4Q0 22 -74 -4Z', lin(tone(c, 0.35), c, tone(c, -0.45), a=0))
        s += ''.join(
            path(f'M{x} -52V{10 - abs(x) * 0.16:.0f}', stroke=tone(PAPER, -0.05), stroke_width=7)
            for x in (-46, -16, 16, 46)
        )
        return g(s, filter=rim(2, 7, 0.7, 0.4))
    s = path('M-80 -82V-60Q0 -34 80 -60V-82Z', lin(tone(c, 0.2), tone(c, -0.35), a=0)) + circ(0, -82, 80, lin(tone(c, 0.45), c), 19)
    bow_ = path('M0 -88L-34 -106Q-42 -88 -34 -74ZM0 -88L34 -106Q42 -88 34 -74Z', lin(tone(AMBER, 0.3), tone(BRASS, -0.1))) + circ(0, -88, 9, ball(AMBER))
    return g(s, filter=rim(2, 7, 0.7, 0.4)) + bow_


def cape():
    d = 'M-70 46Q-78 -20 -30 -48Q4 -66 36 -46Q80 -16 76 44Q52 56 30 46Q6 60 -20 48Q-46 60 -70 46Z'
    folds = threads([[(-22, -44), (-42, 44)], [(0, -52), (-6, 50)], [(24, -46), (40, 42)]], tone(HARBOUR, -0.5), 5)
    stars = ''.join(move(sign('star', tone(AMBER, -0.05), 20), x, y) for x, y in ((-40, 10), (12, -18), (50, 20), (4, 24)))
    return g(path(d, lin(tone(HARBOUR, 0.3), HARBOUR, tone(HARBOUR, -0.4), a=60)) + clip(folds, d), filter=rim(2, 7, 0.7, 0.5)) + stars


save('three_acts_search/trunk_lid', 260, 80, lid(), (-130, -112, 260, 80))
save('three_acts_search/trunk_front', 240, 90, trunk_front(), (-120, -74, 240, 90))
save('three_acts_search/trunk_open', 250, 160, trunk_(True), (-125, -146, 250, 160))
save('three_acts_search/box_lid', 180, 90, box('lid'), (-90, -116, 180, 90))
save('three_acts_search/box_front', 170, 90, box('front'), (-85, -70, 170, 90))
save_piece('three_acts_search/cape', 170, 130, cape())


tassel = path('M-22 104Q0 92 22 104L27 148H-27Z', lin(tone(RUST, 0.3), tone(RUST, -0.35)))
tassel += threads([[(x, 112), (x * 1.2, 146)] for x in range(-16, 20, 8)], tone(RUST, -0.5), 2)
save_piece('three_acts_search/rope', 70, 310, rope([(0, -155), (1, 96)], 6) + g(tassel, filter=rim(2, 6, 0.7, 0.4)) + circ(0, 98, 17, ball(BRASS)))


# ---------- the room
def room():
    s = shell(mix(PLUM, UMBER, 0.5), 'stripes', WALNUT, 'boards', tone(HONEY, -0.2), 'beams', back=(-40, 20, 1406, 470))
    s += move(shelf(246, 300, 2), 184, 284) + move(shelf(246, 300, 2), 1182, 284)
    s += move(
        rect(-W / 2 - 20, 0, W + 40, 96, lin(tone(WALNUT, 0.05), tone(WALNUT, -0.45)))
        + threads([[(x, 4), (x * 1.02, 92)] for x in range(-290, 300, 58)], tone(WALNUT, -0.6), 2),
        683, 390
    )
    s += move(gilded(W, H, 'dark'), 683, 208) + rect(683 - W / 2 - 26, 352, W + 52, 17, lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.4)), 3)
    s += move(rug(560, 96, PLUM, RUST), 683, 590)
    s += cast(176, 632, 130, 16, 0.7) + cast(1196, 634, 92, 14, 0.7) + move(box('inside'), 1196, 628)
    return s + glow(683, 330, 620, AMBER, 0.3, 330)


# ---------- each prop lies among costumes and instruments that look like it
def wig(x, y, size, c=RUST):
    """On a wooden head; it has more curls than one needs."""
    s = rect(-6, 8, 12, 30, tube(HONEY), 3) + circ(0, 38, 20, tone(WALNUT, -0.1), 5) + circ(0, 0, 19, ball(HONEY), 24)
    curls = [(21 * math.cos(i), -10 + 20 * math.sin(i)) for i in (3.0, 3.6, 4.2, 4.8, 5.4, 6.0, 6.5)] + [(-25, 8), (25, 8), (-29, 24), (29, 24), (0, -22)]
    s += ''.join(circ(u, v, 11, rad((0, tone(c, 0.3)), (0.7, c), (1, tone(c, -0.35)), c=(0.35, 0.3))) for u, v in curls)
    return move(cast(3, 40, 24, 5) + lit(s, 100, 0.04, side=0.25), x, y, size / 80)


def disguise(x, y, w, c=WALNUT, turn=0):
    """A wooden mask with round eyes and a beak."""
    s = path(
        f'M{-w} {-w * 0.9}Q0 {-w * 1.2} {w} {-w * 0.9}Q{w * 1.1} {w * 0.4} 0 {w * 1.1}Q{-w * 1.1} {w * 0.4} {-w} {-w * 0.9}Z',
        lin(tone(c, 0.25), c, tone(c, -0.4), a=30)
    )
    s += ''.join(
        circ(k * w * 0.44, -w * 0.26, w * 0.33, tone(AMBER, 0.1)) + circ(k * w * 0.44, -w * 0.26, w * 0.2, INK)
        for k in (-1, 1)
    )
    s += path(f'M{-w * 0.14} 0H{w * 0.14}L0 {w * 0.4}Z', RUST)
    return move(lit(s, w * 2.6, 0.05, side=0.25), x, y, 1, turn)


def paper_hat(x, y, w, c=PAPER):
    """For a party: pointed, striped, with a tuft."""
    s = path(f'M{-w * 0.72} 0L0 {-w * 1.9}L{w * 0.72} 0Q0 {w * 0.3} {-w * 0.72} 0Z', lin(tone(c, 0.15), tone(c, -0.3), a=0))
    s += ''.join(
        path(
            f'M{-w * k} {-w * 1.9 + w * k * 2.6:.1f}Q0 {-w * 1.9 + w * k * 3:.1f} {w * k} {-w * 1.9 + w * k * 2.6:.1f}',
            stroke=tone(c, -0.25) if i % 2 else AMBER, stroke_width=w * 0.12
        )
        for i, k in enumerate((0.2, 0.36, 0.52))
    )
    s += circ(0, -w * 1.9, w * 0.2, ball(AMBER))
    return move(cast(3, w * 0.1, w * 0.8, 5) + s, x, y)


def green_cone(x, y, w, h, c=MOSS, turn=0):
    """A wizard's spare hat."""
    s = circ(0, 0, w * 1.1, lin(tone(c, 0.2), tone(c, -0.4)), w * 0.24)
    s += path(
        f'M{-w * 0.66} 0L{w * 0.1} {-h}L{w * 0.66} 0Q0 {w * 0.3} {-w * 0.66} 0Z',
        lin(tone(c, 0.25), tone(c, -0.35), a=0)
    )
    return move(
        cast(3, 4, w * 1.1, 6) + s + path(f'M{-w * 0.6} -6Q0 {w * 0.16} {w * 0.6} -6', stroke=AMBER, stroke_width=6)
        + move(sign('moon', AMBER, w * 0.5), 0, -h * 0.42),
        x, y, 1, turn
    )


def cymbal(x, y, rx, ry, turn=0):
    s = circ(0, 0, rx, metal(tone(BRASS, 0.1)), ry)
    s += ''.join(
        circ(0, 0, rx * k, 'none', ry * k, stroke=tone(BRASS, -0.35), stroke_width=1.6, opacity=0.7)
        for k in (0.85, 0.66, 0.48)
    )
    s += circ(0, 0, rx * 0.26, ball(BRASS), ry * 0.26)
    return move(lit(s, rx * 2.2, 0.05, side=0.25), x, y, 1, turn)


def among_them():
    s = wig(164, 60, 84, tone(RUST, -0.05)) + wig(296, 62, 80, mix(RUST, HONEY, 0.4)) + dotted_ball(1104, 66, 33) + dotted_ball(1222, 74, 25, tone(RUST, -0.1))
    s += disguise(98, 214, 36, WALNUT, -6) + disguise(254, 212, 37, tone(WALNUT, 0.1), 8) + disguise(1268, 372, 32, mix(WALNUT, RUST, 0.3), -8)
    s += paper_hat(1100, 250, 36) + paper_hat(1262, 250, 38, mix(PAPER, AMBER, 0.25)) + cymbal(372, 466, 44, 42, 10)
    s += cymbal(458, 450, 38, 38, -8) + cymbal(494, 506, 34, 30)
    s += green_cone(328, 584, 34, 92, MOSS, -8) + green_cone(412, 560, 30, 78, tone(MOSS, 0.1), 10)
    return s + company([
        ('drum, torn', 96, 376, 78, 0, RUST, 0.6), ('pot-of-food', 206, 374, 78, 0, RUST, 0.7), ('red-apple, bitten', 272, 386, 56, 0, RUST, 0.5),
        ('sake', 1110, 366, 86, 0, PAPER, 0.7), ('roll-of-paper', 1216, 376, 70, 0, PAPER, 0.6), ('lotion-bottle', 1154, 366, 80, 0, PAPER, 0.7),
        ('hook', 900, 440, 84, 0, WALNUT, 0.7), ('pick', 1024, 438, 84, 0, WALNUT, 0.7), ('saxophone', 566, 592, 92, 0, BRASS, 0.5), ('flute', 470, 560, 84, 20, BRASS, 0.6),
        ('crocodile', 762, 610, 84, 0, MOSS, 0.4), ('turtle', 858, 552, 74, 0, MOSS, 0.4), ('cactus', 782, 524, 66, 0, MOSS, 0.4),
        ('hibiscus', 872, 618, 58, 0, RUST, 0.4), ('tulip', 930, 560, 84, 30, RUST, 0.4), ('hibiscus', 960, 600, 54, 0, PLUM, 0.3),
    ])  # fmt: skip


def in_the_way():
    s = move(books(0, 0, 70, 40), 986, 640) + move(rope_coil(), 430, 618, 0.72)
    s += disguise(212, 242, 22, tone(WALNUT, -0.1), 4) + paper_hat(1222, 258, 20, tone(PAPER, -0.05))
    s += company(
        [
            ('red-apple, bitten', 122, 396, 38, 0, RUST, 0.5), ('hourglass-done, broken', 1214, 390, 50, 0, PAPER, 0.5),
            ('hibiscus', 914, 632, 44, 0, RUST, 0.4)
        ]
    )
    return s + dotted_ball(1140, 86, 16, tone(RUST, 0.05)) + cymbal(432, 506, 22, 20)


save('three_acts_search/background', 1366, 768, room())
save('three_acts_search/company', 1366, 768, among_them())
save('three_acts_search/front', 1366, 768, in_the_way())


# ---------- how it is met: a stage in a box, shut and playing
def little_stage(play):
    s = clip(move(sea() if play else velvet(W, H, RUST, 9), 0 if play else -W / 2, 0 if play else -H / 2), f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z')
    if play:
        s += move(drawing('full-moon', 90), 170, -70) + move(drawing('sailboat', 170), -20, 6) + waves(112, NIGHT, 16, 60, 30)
        s = clip(s, f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z')
    return move(gilded(W, H, 'dark') + s + move(valance(W, 62, RUST, 7), -W / 2, -H / 2), 0, 0, 0.26)


save_piece('three_acts_search/exhibit', 200, 116, little_stage(False))
save_piece('three_acts_search/exhibit_awake', 200, 116, little_stage(True))
