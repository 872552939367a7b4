"""A firework wheel, sparks with signs, and the wind, who would like to blow them out."""
from corners import *

R.seed('sparks')
# What each wheel wants, and what it doesn't, come in the same dress: one has to look.
THINGS = (
    'anchor', 'bat', 'bed', 'bicycle', 'butterfly', 'cactus', 'candle',
    'carrot', 'coat', 'crab', 'dolphin', 'gloves', 'hedgehog', 'ice',
    'ice-cream', 'ice-skate', 'octopus', 'owl', 'penguin', 'rooster', 'scarf',
    'snowflake', 'snowman', 'socks', 'soft-ice-cream', 'spiral-shell', 'sunflower', 'sunglasses',
    'teapot', 'telescope', 'tropical-fish'
)
rays = ''.join(path(f'M0 -44L{5 - i % 2} {-62 + 7 * (i % 2)}L-5 -44Z', tone(AMBER, 0.5), transform=f'rotate({i * 30})') for i in range(12))
for thing in THINGS:
    save_piece(f'minigames/sparks/thing_{thing.replace("-", "_")}', 130, 130, halo(64, AMBER, 0.8) + rays + disc(50, PAPER) + drawing(thing, 76))

for what, c in (('wave', TIDE), ('moon', PLUM), ('flame', RUST)):
    wheel = shade_round(160)
    wheel += circ(0, 0, 158, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.4)), stroke=metal(), stroke_width=7)
    wheel += circ(0, 0, 74, even(c), stroke=tone(BRASS, -0.1), stroke_width=6)
    wheel += ''.join(path('M0 -80Q26 -112 0 -150Q-14 -112 0 -80Z', tone(c, -0.1), transform=f'rotate({a + 18})', opacity=0.55) for a in range(0, 360, 36))
    save_piece(f'minigames/sparks/wheel_{what}', 400, 400, wheel + circ(0, 0, 54, PAPER) + sign(what, tone(c, -0.45), 74))
for lit, name in ((False, 'bulb_out'), (True, 'bulb')):
    save_piece(f'minigames/sparks/{name}', 90, 90, lamp(22, lit))

# At last the wheel does what it was built for.
rain = ''
for i in range(36):
    far = 250 + 70 * R.random()
    rain += path(f'M0 -150Q{34 + 20 * R.random()} -200 {60 + 30 * R.random()} -{far}', stroke=(LAMP, AMBER, mix(AMBER, RUST, 0.5))[i % 3], stroke_width=5 - i % 3, stroke_linecap='round', opacity=0.85, transform=f'rotate({i * 10})')
    rain += path('M0 -13L3 -3L13 0L3 3L0 13L-3 3L-13 0L-3 -3Z', (LAMP, PAPER)[i % 2], transform=f'rotate({i * 10 + 16}) translate(0 -{far}) scale({0.6 + 0.6 * R.random():.2f})')
save_piece('minigames/sparks/fire_rain', 700, 700, halo(340, AMBER, 0.35) + rain)
lit_up = shade_round(160) + circ(0, 0, 158, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)), stroke=metal(), stroke_width=7)
lit_up += ''.join(path('M0 -60Q30 -112 0 -150Q-16 -112 0 -60Z', c, transform=f'rotate({a})') for a, c in zip(range(0, 360, 30), (TIDE, PLUM, RUST) * 4))
lit_up += ''.join(f'<g transform="rotate({a}) translate(0 -112)">{lamp(20, True)}</g>' for a in range(15, 375, 60))
save_piece('minigames/sparks/wheel_lit', 400, 400, lit_up + circ(0, 0, 50, PAPER) + sign('star', tone(RUST, -0.2), 66))

cloud = circ(0, 0, 96, rad((0, tone(MIST, 0.5)), (0.6, mix(MIST, SLATE, 0.4)), (1, SLATE), c=(0.4, 0.3), r=0.8))
cloud += ''.join(
    circ(x, y, r, rad((0, tone(MIST, 0.45)), (1, mix(MIST, SLATE, 0.5)), c=(0.4, 0.3), r=0.8))
    for x, y, r in ((-40, -78, 34), (10, -92, 40), (62, -66, 36), (88, -18, 30))
)
cloud += circ(-56, 30, 34, rad((0, tone(RUST, 0.4)), (1, mix(RUST, MIST, 0.6))))
angry = ''.join(circ(x, -14, 11, '#fffbe6') + circ(x - 4, -12, 5.5, INK) for x in (-50, 4))
angry += path('M-70 -38L-40 -30M-8 -30L20 -40', stroke=INK, stroke_width=6, stroke_linecap='round')
angry += circ(-84, 34, 11, INK, 13) + path('M-104 26Q-116 24 -122 16M-104 36H-122M-104 46Q-114 50 -120 58', stroke=FOAM, stroke_width=4, stroke_linecap='round')
save_piece('minigames/sparks/wind', 270, 290, shade_round(90) + cloud)
save_piece('minigames/sparks/wind_angry', 270, 290, angry)

# Now he has seen it turn, and forgets to blow.
amazed = ''.join(
    circ(x, -16, 17, '#fffbe6') + circ(x - 5, -16, 10, INK)
    + path(
        'M0 -6L1.600 -1.600L6 0L1.600 1.600L0 6L-1.600 1.600L-6 0L-1.600 -1.600Z', LAMP,
        transform=f'translate({x - 7} -19)'
    )
    for x in (-52, 4)
)
amazed += path('M-74 -48Q-56 -62 -38 -52M-8 -52Q8 -62 24 -48', stroke=INK, stroke_width=6, stroke_linecap='round') + circ(34, 26, 17, RUST, opacity=0.3)
amazed += path('M-50 26Q-26 34 -2 24Q0 62 -26 62Q-50 60 -50 26Z', INK) + path('M-40 50Q-26 40 -10 50Q-16 60 -26 60Q-36 60 -40 50Z', RUST)
save_piece('minigames/sparks/wind_amazed', 270, 290, amazed)

for lit, name in ((False, '_out'), (True, '')):
    candles = ''
    for x in (-200 / 3, 0, 200 / 3):  # each with its light in a third of the picture, since they go out by thirds
        wax = rect(x - 19, -18, 38, 90, lin(tone(PAPER, 0.1), PAPER, tone(PAPER, -0.45), a=0), 6) + path(f'M{x} -18V-32', stroke=INK, stroke_width=4)
        flame = circ(x, -46, 32, rad((0, AMBER, 0.7), (1, AMBER, 0)))
        flame += path(f'M{x} -72Q{x + 16} -42 {x} -30Q{x - 16} -42 {x} -72Z', rad((0, '#fffbe6'), (1, AMBER)))
        candles += wax + (flame if lit else '')
    save_piece(f'minigames/sparks/candle{name}', 200, 170, candles)
    breath = ''.join(
        path(
            f'M{x - 26} 8Q{x - 13} -16 {x} 0T{x + 26} -8', stroke=FOAM if lit else INK, stroke_width=9,
            stroke_linecap='round', opacity=1 if lit else 0.5
        )
        for x in (-70, 0, 70)
    )
    save_piece(f'minigames/sparks/breath{name}', 220, 60, breath)

# ---------- behind it all the fair at night: far away, so half the size will do
def tent_(w, h, c):
    """Stands on 0, 0."""
    eaves = h * 0.52
    s = path(f'M{-w * 0.42} {-eaves}V0H{w * 0.42}V{-eaves}Z', lin(tone(c, -0.35), tone(c, -0.65)))
    for i in range(8):
        a, b = -w / 2 + w / 8 * i, -w / 2 + w / 8 * (i + 1)
        k = (c, mix(PAPER, c, 0.35))[i % 2]
        s += path(
            f'M0 {-h}Q{a * 0.4} {-h * 0.7} {a} {-eaves}Q{(a + b) / 2} {-eaves + 22} {b} {-eaves}Q{b * 0.4} {-h * 0.7} 0 {-h}Z',
            lin(tone(k, -0.15), tone(k, -0.5))
        )
    door_ = path(f'M0 {-eaves}Q{-w * 0.02} {-eaves * 0.4} {-w * 0.13} 0H{w * 0.13}Q{w * 0.02} {-eaves * 0.4} 0 {-eaves}Z', lin(AMBER, tone(RUST, -0.1)))
    return s + door_ + line([(0, -h), (0, -h - 26)], INK, 3, False) + path(f'M0 {-h - 26}L26 {-h - 18}L0 {-h - 10}Z', tone(c, 0.2))


sky = rect(-800, -450, 1600, 900, lin(mix(INK, NIGHT, 0.5), mix(NIGHT, PLUM, 0.3), mix(PLUM, HARBOUR, 0.35), mix(RUST, PLUM, 0.6)))
sky += ''.join(circ(R.uniform(-790, 790), R.uniform(-440, 20), R.uniform(1, 2.6), PAPER, opacity=R.uniform(0.25, 0.8)) for _ in range(110))
for x, w, h, c in ((-690, 280, 250, TIDE), (-260, 230, 200, PLUM), (300, 260, 220, TIDE), (640, 330, 300, RUST)):
    sky += glow(x, 170, w * 0.6, AMBER, 0.35) + move(tent_(w, h, mix(c, NIGHT, 0.35)), x, 210)
sky += path('M-800 200Q0 180 800 200V450H-800Z', lin(mix(WALNUT, PLUM, 0.5), mix(UMBER, NIGHT, 0.5)))
sky += ''.join(circ(R.uniform(-790, 790), R.uniform(215, 440), R.uniform(2, 5), mix(HONEY, PLUM, 0.4), R.uniform(1, 2), opacity=0.5) for _ in range(160))
for a, b in (((-800, -300), (-300, -330)), ((-300, -330), (300, -330)), ((300, -330), (800, -300))):
    dip = [(a[0] + (b[0] - a[0]) * t / 8, a[1] + (b[1] - a[1]) * t / 8 + 70 * (1 - (t / 4 - 1) ** 2)) for t in range(9)]
    sky += line(dip, INK, 3)
    sky += ''.join(
        glow(x, y + 9, 26, c, 0.8) + circ(x, y + 9, 6, tone(c, 0.5))
        for (x, y), c in zip(dip[1:], (AMBER, RUST, TIDE, LEAF) * 2)
    )
save_piece('minigames/sparks/fair', 800, 450, g(sky, transform='scale(.5)'))

# The wheel turns on a post, the candles stand on a barrel.
post = cast(0, 186, 130, 18, 0.5) + path('M-15 -190H15L20 180H-20Z', tube(WALNUT))
post += poly([(-18, 70), (-96, 178), (-70, 178), (-18, 106)], tone(WALNUT, -0.2))
post += poly([(18, 70), (96, 178), (70, 178), (18, 106)], tone(WALNUT, -0.45))
save_piece('minigames/sparks/post', 300, 420, post)
save_piece('minigames/sparks/barrel', 280, 300, cast(0, 132, 126, 18, 0.5) + barrel(0, 122, 206, 218, mix(WALNUT, HONEY, 0.25)))
