"""Three weather frogs in their jars, and seven bowls of water into which stones go."""
from corners import *
from places import places

R.seed('weather_frogs')
WATER = mix(TIDE, MIST, 0.25)

JARS = places('mg_weather_frogs', 'glass_?', around='sky')
BOWLS = places('mg_weather_frogs', 'bowls/bowl_?', around='shelf')

# A window to the weather: it hasn't made up its mind either.
sky = move(wooden(1060, 420, 'dark', WALNUT), 0, -50)
sky += rect(-530, -260, 1060, 420, lin(HARBOUR, mix(TIDE, PLUM, 0.35), mix(AMBER, RUST, 0.3), tone(RUST, -0.3)))
for x, y, k in ((-430, -200, 1.1), (-150, -214, 0.8), (150, -190, 1.2), (440, -212, 0.9), (-290, -130, 0.6), (300, -110, 0.6)):
    sky += move(
        ''.join(
            circ(dx, dy, r, mix(MIST, PLUM, 0.35), opacity=0.55)
            for dx, dy, r in ((-44, 6, 22), (-14, -8, 32), (24, -2, 27), (54, 8, 18))
        ),
        x, y, k
    )
save_piece(
    'minigames/weather_frogs/sky', 1180, 600,
    sky + ''.join(rect(x - 6, -260, 12, 420, lin(tone(WALNUT, 0.25), tone(WALNUT, -0.4), a=0)) for x in (-150, 150))
)

glass = 'M-80 -92Q-80 -108 -84 -112H84Q80 -108 80 -92V125H-80Z'
body = path(glass, '#dff2ea', opacity=0.1)
body += path('M-80 125V-92Q-80 -106 -85 -112M80 125V-92Q80 -106 85 -112', stroke='#e8f6ee', stroke_width=4, opacity=0.7)
body += path('M-62 -80V90', stroke='#ffffff', stroke_width=9, stroke_linecap='round', opacity=0.35)
body += path('M64 -60V70', stroke=LAMP, stroke_width=4, stroke_linecap='round', opacity=0.4)
body += rect(-89, -120, 178, 14, tube(BRASS), 7)
save_piece('minigames/weather_frogs/glass', 180, 250, body)

water = rect(-74, -140, 148, 300, lin(tone(WATER, 0.3), WATER, tone(HARBOUR, -0.1)), opacity=0.88)
water += circ(0, -140, 74, tone(WATER, 0.45), 9) + circ(4, -141, 48, LEAF, 8) + circ(0, -143, 48, tone(LEAF, 0.3), 7)
water += ''.join(circ(R.uniform(-60, 60), R.uniform(-100, 120), R.uniform(2, 5), FOAM, opacity=0.35) for _ in range(14))
save_piece('minigames/weather_frogs/water', 150, 300, water)
save_piece('minigames/weather_frogs/frog', 100, 90, drawing('frog', 80))
save_piece('minigames/weather_frogs/sun', 110, 110, glow(0, 0, 54, AMBER, 0.8) + drawing('sun', 70))

# Below the jars: pipes, so that everybody sees which bowl fills what.
shelf_ = rect(-590, -122, 1180, 246, lin(tone(HONEY, -0.25), tone(WALNUT, -0.3)), 8)
shelf_ += fibres(-584, -100, 1168, 220, WALNUT)
shelf_ += rect(-598, -126, 1196, 24, lin(tone(HONEY, 0.4), HONEY, tone(HONEY, -0.4)), 5)
COPPER = mix(RUST, BRASS, 0.45)
for j, x in enumerate((-300, 0, 300)):
    for k in range(2 * j, 2 * j + 3):
        u, v = BOWLS[k]
        side = (u > x) - (u < x)
        way = [(x + side * 34, -112), (x + side * 34, -74), (u - side * 16, -74), (u - side * 16, v - 12)] if side else [(x, -112), (x, v - 12)]
        shelf_ += line(way, '#04121a', 18, False, opacity=0.4, transform='translate(3 4)')
        shelf_ += line(way, tone(COPPER, -0.35), 15, False, stroke_linejoin='round')
        shelf_ += line(way, COPPER, 11, False, stroke_linejoin='round')
        shelf_ += line(way, tone(COPPER, 0.6), 2.5, False, stroke_linejoin='round')
    shelf_ += rect(x - 52, -122, 104, 18, tube(BRASS), 5)
for u, v in BOWLS:
    shelf_ += circ(u + 3, v + 8, 66, '#04121a', 58, opacity=0.45, filter=blur(4))
    shelf_ += circ(u, v, 65, lin(tone(FOAM, 0.2), mix(FOAM, MIST, 0.5), tone(SLATE, 0.1)), 58)
    shelf_ += circ(u, v + 1, 57, lin(tone(WATER, -0.45), tone(WATER, 0.1)), 50)
    shelf_ += path(
        f'M{u - 40} {v - 16}q20 -14 44 -14', stroke=FOAM, stroke_width=3, stroke_linecap='round', opacity=0.5
    )
save_piece('minigames/weather_frogs/shelf', 1200, 260, shelf_)

TONES = [PAPER, RUST, MIST, HONEY, PLUM, SLATE, mix(UMBER, SLATE, 0.4)]
for value, c in enumerate(TONES, 1):
    r = 19 + 4 * value
    size = max(2 * r + 10, 70)
    edge_ = [(r * R.uniform(0.9, 1.04) * math.cos(a * math.pi / 5), r * R.uniform(0.82, 0.96) * math.sin(a * math.pi / 5)) for a in range(10)]
    s = cast(2, 5, r, r * 0.85, 0.5) + blob(edge_, lin(tone(c, 0.4), c, tone(c, -0.5), a=60))
    s += blob(
        [(-r * 0.5, -r * 0.42), (-r * 0.1, -r * 0.62), (r * 0.2, -r * 0.5), (-r * 0.2, -r * 0.3)], '#ffffff',
        opacity=0.35
    )
    s += ''.join(circ(R.uniform(-r, r) * 0.55, R.uniform(-r, r) * 0.5, R.uniform(1, 2.6), tone(c, -0.5), opacity=0.6) for _ in range(4 + value * 2))
    save_piece(f'minigames/weather_frogs/stone_{value}', size, size, s)

jar_ = rect(-34, -34, 68, 100, lin(tone(WATER, 0.2), HARBOUR), 8, opacity=0.8)
jar_ += rect(-38, -60, 76, 128, 'none', 10, stroke='#e8f6ee', stroke_width=3, opacity=0.7)
save_piece('minigames/weather_frogs/exhibit', 100, 150, cast(0, 70, 44, 6) + jar_)
save_piece('minigames/weather_frogs/exhibit_frog', 80, 70, drawing('frog', 58))
