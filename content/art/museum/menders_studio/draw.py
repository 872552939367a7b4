"""Whatever is broken in the house comes onto this table. The lamp above it has a lens, so that no crack hides."""
from rooms import *

R.seed('menders_studio')
WALL = mix(MIST, PAPER, 0.35)


def lens_lamp(lit):
    """It hangs over the table on jointed arms; its lens is at 0, 214."""
    s = circ(0, 4, 20, metal(), 7)
    joints = [(0, 4), (58, 74), (-34, 128), (0, 196)]
    for a, b in zip(joints, joints[1:]):
        s += line([a, b], tone(BRASS, -0.5), 11, False) + line([a, b], metal(BRASS), 7, False)
    s += ''.join(circ(x, y, 9, ball(BRASS)) for x, y in joints[1:3])
    s += path('M-62 210Q-64 176 0 172Q64 176 62 210Z', lin(tone(RUST, 0.3), RUST, tone(RUST, -0.4), a=20))
    s += path('M-62 210Q-64 176 0 172', stroke=tone(RUST, 0.6), stroke_width=2.4)
    glass = rad((0, '#fffdf0'), (0.6, '#fff0c0'), (1, LAMP)) if lit else lin(mix(TIDE, MIST, 0.5), mix(TIDE, NIGHT, 0.4), a=60)
    s += circ(0, 214, 72, metal(), 17) + circ(0, 214, 63, glass, 12.5)
    s += path('M-46 210Q-20 203 10 204', stroke='#fffdf4', stroke_width=3, stroke_linecap='round', opacity=0.8)
    if lit:
        s = (
            poly(
                [(-60, 216), (60, 216), (330, 470), (-330, 470)],
                lin((0, '#fff2c4', 0.55), (0.7, LAMP, 0.16), (1, AMBER, 0)), filter=blur(9)
            )
            + s + move(halo(150, LAMP, 0.7), 0, 214)
        )
    return s


def workbench(w, high, c=HONEY):
    """Its top is seen from above; its front edge is at 0, the back one 66 higher, and it stands on `high`."""
    s = cast(0, high, w * 0.56, 22, 0.7)
    for x, y, k in ((-w * 0.42, high - 26, -0.4), (w * 0.42, high - 26, -0.45), (-w * 0.465, high, 0.02), (w * 0.465, high, -0.14)):
        s += rect(x - 13, 10, 26, y - 10, tube(tone(c, k)), 2)
    s += rect(-w * 0.44, high * 0.62, w * 0.88, 12, lin(tone(c, -0.1), tone(c, -0.45)))
    top = [(-w / 2 + 44, -66), (w / 2 - 44, -66), (w / 2, 0), (-w / 2, 0)]
    s += poly(top, lin(tone(c, 0.02), tone(c, 0.36), a=70)) + clip(fibres(-w / 2, -64, w, 62, c), f'M{pts(top)}Z')
    s += rect(-w / 2, 0, w, 26, lin(tone(c, 0.5), c, tone(c, -0.35)), 2) + fibres(-w / 2 + 3, 3, w - 6, 20, c)
    for x in (-w * 0.26, w * 0.26):
        s += rect(x - 62, 30, 124, 30, lin(tone(c, 0.05), tone(c, -0.25)), 3, stroke=tone(c, -0.6), stroke_width=1.6) + knob(x, 45, 5)
    return s


def tools_():
    """Glue with its brush, tweezers, scraps: what the table is never without."""
    pot_ = path('M-16 0L-20 -30H20L16 0Z', tube(RUST)) + rect(-22, -36, 44, 9, tube(tone(RUST, 0.1)), 3)
    pot_ += path('M12 -34Q18 -30 15 -14Q12 -8 10 -16V-34Z', '#fff0c4') + line([(2, -32), (16, -66)], HONEY, 4.5, False)
    pot_ += rect(11, -74, 9, 12, PAPER, 3)
    s = move(cast(0, 2, 26, 6, 0.5) + pot_, -318, -26)
    s += path('M-96 -20L-30 -34L-94 -26Z', metal(SLATE)) + path('M-96 -22L-34 -38L-96 -28Z', metal(MIST))
    for x, y, r in ((-130, -12, 10), (60, -14, -20), (76, -50, 34), (220, -10, 8), (-20, -10, 50), (340, -30, 15)):
        s += move(path('M-13 -5L-2 -9L12 -4L9 6L-4 8L-14 4Z', tone(PAPER, 0.3), stroke=tone(PAPER, -0.3), stroke_width=0.8), x, y, 1, r)
    return s


def ledge(x, *colours):
    """Cups without handles, waiting for them. One sees where they were."""
    s = ''
    for i, c in enumerate(colours):
        cup = cast(1, 1, 17, 4, 0.6)
        cup += path(
            'M-15 -28H15Q15 -4 6 0H-6Q-15 -4 -15 -28Z', lin('#fffdf4', PAPER, tone(PAPER, -0.35), a=10),
            stroke=tone(SLATE, -0.2), stroke_width=1
        )
        cup += path('M-14.600 -21H14.600L14 -14H-14Z', c) + circ(0, -28, 15, tone(PAPER, -0.3), 3.4)
        cup += circ(15, -20, 3, tone(PAPER, -0.5)) + circ(11, -8, 2.6, tone(PAPER, -0.5))
        s += move(cup, x + i * 40, 369, 1.05)
    return s


def room(lit):
    s = shell(WALL, 'leaves', tone(WALNUT, 0.08), 'boards', tone(HONEY, -0.2), 'beams')
    s += move(window(176, 184, True, WALNUT), 344, 196)
    for x in (212, 1154):
        s += move(wall_lamp(lit), x, 212, 0.9)
    s += ledge(470, TIDE, RUST, MOSS) + ledge(786, PLUM, TIDE)
    s += rect(914, 300, 186, 10, lin(tone(HONEY, 0.3), HONEY))
    s += ''.join(
        move(drawing(what, 40, r), x, 330) + circ(x, 306, 3.6, ball(BRASS))
        for what, x, r in (
            ('scissors', 938, 140), ('paintbrush', 984, 30), ('screwdriver', 1030, -40), ('wrench', 1076, 40)
        )
    )
    s += move(rug(560, 96, MOSS, HARBOUR), 683, 640)
    return (
        s + move(workbench(760, 132), 683, 512) + move(tools_(), 683, 512)
        + cat_asleep(776, 634, 0.95, tone('#53656a', 0.14)) + move(lens_lamp(lit), 683, 66)
    )


# x, y, width, height of what each lamp shows; the scene has them at the same places.
lights = [(0, 60, 760, 700), (-430, 90, 560, 700), (430, 90, 560, 700)]
front = near(move(crate(0, 0, 150, 84), -30, 690) + move(drawing('umbrella', 150, 30), 60, 668))
front += near(move(jar(0, 0, 74, 120, RUST), 1318, 778) + move(drawing('teapot', 120, -8), 1252, 726))
save_room('museum/menders_studio', room, lights, front, window_at=(344, 196))
