"""A bath that was built for one small girl, and to which more and more guests came. The light is that of wet glass."""
import rooms
from bath import *
from rooms import *

R.seed('tile_bath')
WALL = mix(TIDE, MIST, 0.35)
WET = '#a8dcff'


def wet_window():
    """Round-headed and steamed up: of the harbour only the light comes through."""
    d = 'M-112 116V-10A112 112 0 0 1 112 -10V116Z'
    s = path(d, '#04121a', opacity=0.4, transform='translate(5 8)')
    s += path(d, 'none', stroke=tone(COPPER, -0.35), stroke_width=24) + path(d, 'none', stroke=COPPER, stroke_width=17)
    s += path(d, lin('#e4f6ff', WET, mix(WET, TIDE, 0.55)))
    drops = ''.join(
        circ(x, y, r, '#ffffff', r * 1.2, opacity=0.55)
        + line([(x, y - r), (x + R.uniform(-2, 2), y - r - R.uniform(8, 40))], '#ffffff', 1.6, False, opacity=0.28)
        for x, y, r in ((R.uniform(-104, 104), R.uniform(-90, 110), R.uniform(1.5, 4)) for _ in range(70))
    )
    # somebody has drawn on it with a finger
    finger = move(sign('boat', mix(TIDE, HARBOUR, 0.3), 44), 44, 54, 1, -6)
    finger += path(
        'M-78 78q9 -9 18 0t18 0t18 0', stroke=mix(TIDE, HARBOUR, 0.3), stroke_width=4, stroke_linecap='round',
        opacity=0.7
    )
    s += clip(drops + finger, d) + path('M0 -120V116M-112 20H112', stroke=tone(COPPER, -0.1), stroke_width=8)
    return s + rect(-134, 112, 268, 16, lin(tone(FOAM, 0.3), mix(MIST, SLATE, 0.3)), 3)


def globe(lit, drop, r=25):
    """Of milk glass, in a copper ring."""
    s = line([(0, 0), (0, drop)], tone(COPPER, -0.4), 4.5, False) + rect(-16, drop - 4, 32, 12, tube(COPPER), 3)
    if lit:
        return s + move(halo(130, LAMP, 0.8), 0, drop + r + 6) + circ(0, drop + r + 6, r, rad((0, '#fffdf4'), (0.7, LAMP), (1, AMBER)))
    return s + circ(0, drop + r + 6, r, rad((0, FOAM), (0.6, mix(MIST, TIDE, 0.4)), (1, HARBOUR), c=(0.35, 0.3), r=0.8))


def boiler():
    """It stands at 0, 0 and thinks about warm water."""
    s = cast(0, 2, 62, 10, 0.6) + ''.join(rect(x - 6, -30, 12, 30, tube(tone(COPPER, -0.3))) for x in (-36, 36))
    s += path('M-52 -28V-190Q-50 -226 0 -228Q50 -226 52 -190V-28Q0 -14 -52 -28Z', tube(COPPER))
    s += ''.join(rect(-54, y, 108, 8, tube(tone(COPPER, 0.15)), 3) for y in (-196, -116, -44))
    s += ''.join(circ(x, y, 3, tone(COPPER, 0.5)) for y in (-192, -112, -40) for x in range(-44, 50, 22))
    return (
        s
        + move(
            disc(25, PAPER) + line([(0, 0), (12, -13)], RUST, 3.5)
            + threads(
                [
                    [(16 * math.cos(a), 16 * math.sin(a)), (20 * math.cos(a), 20 * math.sin(a))]
                    for a in (2.6, 3.4, 4.2, 5, 5.8, 6.6)
                ],
                INK, 2
            ),
            0, -156
        )
        + rect(-22, -94, 44, 34, tone(UMBER, -0.3), 6)
        + rect(-17, -88, 34, 24, rad((0, LAMP), (0.5, AMBER), (1, RUST)), 4)
    )


def pool():
    """Let into the floor: 560 wide at its front edge."""
    s = poly([(-236, -52), (236, -52), (306, 66), (-306, 66)], lin(tone(FOAM, 0.1), mix(MIST, TIDE, 0.3)))
    s += threads([[(-236 + i * 472 / 16, -52), (-306 + i * 612 / 16, 66)] for i in range(17)], tone(TIDE, -0.35), 1.5, opacity=0.6)
    s += poly([(-214, -40), (214, -40), (272, 54), (-272, 54)], lin(mix(HARBOUR, TIDE, 0.2), mix(TIDE, WET, 0.25)))
    s += poly([(-214, -40), (214, -40), (220, -28), (-220, -28)], lin((0, '#04121a', 0.6), (1, '#04121a', 0)))
    s += ''.join(
        path(
            f'M{x} {y}q{w * .25:.0f} -5 {w * .5:.0f} 0t{w * .5:.0f} 0', stroke='#e4f6ff', stroke_width=2.2,
            stroke_linecap='round', opacity=0.5
        )
        for x, y, w in (
            (-180, -14, 70), (-60, 4, 90), (90, -16, 70), (-210, 28, 90), (20, 34, 110), (160, 20, 60), (-90, -26, 50)
        )
    )
    return s


def wash_stand(w=230):
    """With a marble top at 0, 0."""
    s = cast(0, 112, w * 0.5, 10, 0.55)
    s += ''.join(rect(x - 7, 10, 14, 102, tube(COPPER)) for x in (-w / 2 + 22, w / 2 - 22))
    s += rect(-w / 2 + 22, 74, w - 44, 8, tube(COPPER))
    s += rect(-w / 2, -4, w, 18, lin('#f4f8f4', mix(MIST, FOAM, 0.5), tone(MIST, -0.3)), 4)
    for i, c in enumerate((RUST, PAPER, TIDE, PAPER)):  # towels, rolled
        s += circ(-60 + i * 40, 56, 18, lin(tone(c, 0.3), tone(c, -0.2)))
        s += path(f'M{-60 + i * 40 - 8} 56a8 8 0 1 1 8 8a13 13 0 0 1 -13 -12', stroke=tone(c, -0.45), stroke_width=2)
    return s


def room(lit):
    s = shell(WALL, 'tiles', None, 'chequer', mix(MIST, PAPER, 0.3), 'plain', (112, 34, 1254, 470))
    s += ''.join(rect(112, y, 1142, h, lin(tone(BLUE, 0.2), BLUE, tone(BLUE, -0.3))) for y, h in ((62, 9), (340, 12), (360, 4)))
    s += ''.join(move(mark(SIGNS[i % 8], tone(WALL, -0.45), 3), 146 + i * 56.8, 392, 0.62) for i in range(20))
    # the pipes know the way
    s += pipe_run([(112, 92), (512, 92), (512, 52), (866, 52), (866, 92), (1254, 92)], 8) + pipe_run([(1180, 92), (1180, 250)], 8)
    s += move(glow(0, 20, 330, WET, 0.5), 683, 170) + move(wet_window(), 683, 172)
    s += poly([(575, 300), (791, 300), (1010, 700), (420, 700)], lin((0, WET, 0.3), (1, WET, 0)), filter=blur(14))
    s += move(boiler(), 1180, 478) + move(wash_stand(), 985, 392)
    for x, d in ((330, 26), (1036, 26)):
        s += move(globe(lit, d), x, 34)
    s += move(pool(), 735, 596) + move(steam(360, 120, 0.2), 735, 570) + move(steam(120, 100, 0.3), 1180, 250)
    s += move(cat_asleep(0, 0, 0.9, tone('#53656a', 0.12)), 1080, 400 - 22, 0.9)
    return s


def by_wet_glass(body, window_at):
    """The evening is blue by the time it has come through so much water."""
    x, y = window_at
    shade = rad((0, '#eaf6ff'), (0.22, '#c4e0f4'), (0.45, '#86a9c8'), (0.75, '#4a6c94'), (1, '#2c4668'), at=(x, y, W * 0.62))
    return body + rect(0, 0, W, H, shade, style='mix-blend-mode:multiply') + glow(x, y, W * 0.4, WET, 0.28)


rooms.asleep = by_wet_glass

# x, y, width, height of what each lamp shows; the scene has them at the same places.
lights = [(0, 60, 760, 700), (-430, 90, 600, 700), (430, 90, 600, 700)]
front = near(move(tub(300, MIST), -40, 800) + move(foam_on(230, 0), -30, 690))
front += near(move(jar(0, 0, 74, 120, TIDE), 1300, 778) + move(drawing('sponge', 100, 12), 1236, 748))
save_room('museum/tile_bath', room, lights, front, window_at=(683, 180))

# ---------- the low stand by the pool that the beach in its frame stands on
stand = cast(0, 42, 100, 9, 0.6)
stand += ''.join(
    rect(x, 6, 10, 34 if abs(x + 5) > 80 else 27, tube(tone(BRASS, k)))
    for x, k in ((-80, -0.5), (70, -0.5), (-96, -0.2), (86, -0.2))
)
save_piece('museum/tile_bath/stand', 230, 104, stand + rect(-104, -4, 208, 12, lin(tone(MIST, 0.4), MIST, tone(MIST, -0.35)), 4))
