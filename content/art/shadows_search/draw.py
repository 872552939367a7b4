"""The lamp room at night: eight shadows stayed on the wall when their things were put away, and later eight more.

Where everything is stands in the scene ho_shadows. A shadow leans away from the lamp in the middle.
"""
from hiding import *
from places import places
from rooms import *

R.seed('shadows')

# two and two are much alike
THINGS = {
    'umbrella': 'umbrella, inside out', 'mushroom': 'mushroom', 'duck': 'duck', 'swan': 'swan',
    'violin': 'violin, from behind', 'guitar': 'guitar', 'hat': 'top-hat, upside down', 'bucket': 'bucket, of wood',
}  # fmt: skip
COLOURS = {'umbrella': (PLUM, 0.6), 'violin': (RUST, 0.3), 'hat': (PLUM, 0.4), 'bucket': (TIDE, 0.75)}  # of their neighbours
LATE = {
    'axe': ('axe', RUST, 0.45), 'boot': ('hiking-boot', WALNUT, 0.6), 'teapot': ('teapot', RUST, 0.3), 'trophy': ('trophy, of silver', PLUM, 0.7),
    'hammer': ('hammer', WALNUT, 0.7), 'skate': ('ice-skate', TIDE, 0.6), 'porcelain': ('teapot, of porcelain', PAPER, 0.85), 'amphora': ('amphora, broken', PAPER, 0.85),
}  # fmt: skip
COOL = '#14303a'

for name, what in THINGS.items():
    save_piece(f'shadows_search/{name}', 130, 130, lurking(what, 104, 0, *COLOURS.get(name, ())))
for name, (what, *colour) in LATE.items():
    save_piece(f'shadows_search/{name}', 110, 110, lurking(what, 84, 0, *colour))


def shadow(what, lean, high):
    """Longer than the thing, and leaning."""
    dark = filt(f'<feFlood flood-color="{COOL}" result="c"/><feComposite in="c" in2="SourceAlpha" operator="in"/><feGaussianBlur stdDeviation="2.2"/>')
    return g(g(look(what), transform=f'skewX({lean}) scale(5.6 {5.6 * high:.2f}) translate(-16 -29)'), filter=dark, opacity=0.72)


places_ = places('ho_shadows', 'spot_?')
for (name, what), (late, (late_what, *_)), (x, y) in zip(THINGS.items(), LATE.items(), places_):
    lean, high = -x / 24, 0.94 if y < -100 else 1.16  # the upper ones keep clear of the buttons in the corners
    save(f'shadows_search/{name}_shadow', 340, 270, shadow(what, lean, high), (-170, -220, 340, 270))
    save(f'shadows_search/{late}_shadow', 340, 270, shadow(late_what, lean, high), (-170, -220, 340, 270))

halo_ = glow(0, 0, 84, LAMP, 0.85)
save_piece('shadows_search/right', 170, 170, halo_)
save_piece('shadows_search/wrong', 60, 60, circ(0, 0, 21, ball(RUST)) + path('M-8 -8L8 8M8 -8L-8 8', stroke=PAPER, stroke_width=5.5, stroke_linecap='round'))


# ---------- the room
def ledge(x, y, w=270):
    s = rect(x - w / 2, y, w, 13, lin(tone(WALNUT, 0.5), tone(WALNUT, -0.2)), 3)
    s += rect(x - w / 2 + 3, y + 13, w - 6, 9, lin((0, '#04121a', 0.45), (1, '#04121a', 0)))
    return (
        s
        + ''.join(
            path(
                f'M{x + side * w * 0.36:.0f} {y + 13}v26q0 10 {side * -16} 10', stroke=metal(), stroke_width=6,
                stroke_linecap='round'
            )
            for side in (-1, 1)
        )
    )


def room():
    wall = mix(HONEY, PAPER, 0.32)
    s = shell(wall, 'stripes', WALNUT, 'boards', tone(WALNUT, 0.06), 'beams', back=(-60, 16, 1426, 476))
    s += glow(683, 250, 760, LAMP, 0.55, 380) + rect(0, 0, 1366, 768, rad((0, INK, 0), (0.6, INK, 0.05), (1, INK, 0.62), c=(0.5, 0.38), r=0.72))
    for x, y in places_:
        s += ledge(683 + x, 384 + y + 52, 200)
    s += move(table(330, 96, HONEY), 683, 560) + cast(683, 466, 46, 8, 0.6)
    lamp_ = path('M-34 0H34L26 -16H-26Z', metal()) + rect(-5, -62, 10, 48, metal(), 3) + path('M-40 -62H40L24 -70H-24Z', metal())
    return s + glow(683, 360, 200, LAMP, 0.9) + move(lamp_ + circ(0, -104, 36, rad((0, '#fffdf0'), (0.6, LAMP), (1, AMBER))), 683, 464)


save('shadows_search/background', 1366, 768, room())


# ---------- what never had a shadow here: of the same colours, and none of them fits one
def striped_box(x, y, w, h, c=PLUM):
    """For collars and gloves; dark, with a red ribbon round it."""
    s = rect(-w / 2, -h, w, h, lin(tone(c, 0.2), c, tone(c, -0.5), a=0), 6)
    s += rect(-w / 2 - 4, -h, w + 8, h * 0.22, lin(tone(c, 0.3), tone(c, -0.35), a=0), 5)
    s += rect(-w / 2, -h * 0.4, w, h * 0.16, RUST)
    return move(cast(3, 0, w * 0.6, 6) + s, x, y)


behind = move(cloth(96, 62, PLUM), 62, 556) + company([
    ('circus-tent', 62, 518, 84, 0, PLUM, 0.8), ('lotus', 152, 542, 66, 0, PLUM, 0.75),  # folds, as an umbrella has them
    ('broom', 190, 520, 92, 0, RUST, 0.5), ('paintbrush', 264, 496, 72, 90, RUST, 0.5), ('accordion', 216, 588, 66, -16, RUST, 0.65),
    ('cactus', 466, 574, 76, 0, MOSS, 0.4), ('poultry-leg', 716, 560, 70, -50, RUST, 0.5),
    ('soft-ice-cream', 1216, 514, 78, 0, PAPER, 0.8), ('feather', 1290, 520, 76, 10, PAPER, 0.8), ('sake', 1208, 524, 74, 0, PAPER, 0.7),
    ('rocket', 300, 530, 88, 0, RUST, 0.4), ('boxing-glove', 250, 612, 60, 0, RUST, 0.4),
    ('oil-drum', 348, 508, 86, 0, TIDE, 0.5), ('wastebasket', 436, 512, 78, 0, TIDE, 0.7),
    ('sake', 512, 512, 78, 0, MOSS, 0.7), ('cactus', 566, 520, 74, 0, MOSS, 0.5), ('mate', 574, 600, 60, 0, WALNUT, 0.5),
    ('wood', 626, 520, 82, 0, WALNUT, 0.6), ('long-drum', 738, 522, 82, 0, WALNUT, 0.6), ('pear', 696, 604, 56, 0, WALNUT, 0.7),
    ('red-paper-lantern', 884, 512, 84, 0, RUST, 0.4), ('lady-beetle', 800, 612, 54, -20, RUST, 0.3),
    ('toolbox', 1074, 518, 76, 0, PLUM, 0.7), ('crystal-ball', 1130, 536, 66, 0, PLUM, 0.6),
]) + dotted_ball(800, 534, 38) + striped_box(950, 556, 58, 74) + striped_box(1010, 548, 48, 56, mix(PLUM, NIGHT, 0.5))  # fmt: skip
save('shadows_search/company', 1366, 768, behind)


def clutter():
    """On the floor, before what stands there."""
    s = company([('sake', 1250, 556, 54, 0, PAPER, 0.85), ('funeral-urn, of stone', 88, 556, 50, 0, PLUM, 0.7)])
    s += crate(30, 642, 150, 60, 0.16, HONEY) + crate(1180, 642, 156, 60, 0.16, WALNUT)
    s += move(books(0, 0, 84, 38), 466, 636)
    s += move(jar(0, 0, 34, 52, MOSS), 538, 628) + move(lurking('yarn, a skein', 62, 70, TIDE, 0.6), 306, 622)
    s += dotted_ball(904, 614, 24, tone(RUST, -0.05)) + striped_box(1040, 632, 66, 40, tone(PLUM, -0.1))
    s += move(cloth(70, 40, PLUM), 150, 588)
    s += dotted_ball(812, 586, 20) + striped_box(962, 622, 54, 36)
    s += striped_box(1048, 592, 46, 32, mix(PLUM, NIGHT, 0.5)) + striped_box(1112, 634, 58, 44) + striped_box(1106, 590, 44, 28, mix(PLUM, NIGHT, 0.5))
    return s + company([
        ('wood', 716, 634, 50, 90, WALNUT, 0.6), ('shopping-bags', 352, 626, 50, 0, TIDE, 0.7), ('boxing-glove', 284, 612, 44, 0, RUST, 0.4), ('oil-drum', 442, 596, 48, 0, TIDE, 0.5),
        ('sake', 492, 604, 46, 0, MOSS, 0.7), ('long-drum', 676, 608, 46, 0, WALNUT, 0.6),
        ('basket', 362, 574, 56, 0, TIDE, 0.75), ('pear', 456, 560, 42, 0, MOSS, 0.4), ('ballet-shoes', 222, 622, 52, 0, RUST, 0.5), ('package', 588, 630, 44, 0, HONEY, 0.6),
        ('soft-ice-cream', 1284, 556, 40, 0, PAPER, 0.8),
    ])  # fmt: skip


save('shadows_search/front', 1366, 768, clutter())

# ---------- how it is met: a lamp, and somebody's shadow without the somebody
stand = cast(0, 66, 50, 8, 0.6) + path('M-26 64H26L20 52H-20Z', metal()) + rect(-4, 8, 8, 46, metal(), 3)
save_piece('shadows_search/exhibit', 150, 150, stand + circ(0, -14, 26, lin(tone(MIST, -0.2), tone(SLATE, -0.2))))
save_piece(
    'shadows_search/exhibit_awake', 190, 170,
    glow(0, -14, 90, LAMP, 0.8) + move(shadow('duck', 14, 1), 46, -18, 0.36) + stand
    + circ(0, -14, 26, rad((0, '#fffdf0'), (0.6, LAMP), (1, AMBER)))
)
