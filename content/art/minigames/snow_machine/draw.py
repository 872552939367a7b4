"""A machine that throws snowballs, and two bells that make it look the other way."""
from corners import *

R.seed('snow_machine')
SNOW = '#e6eef0'

yard = rect(-800, -450, 1600, 900, lin(mix(INK, NIGHT, 0.5), NIGHT, mix(HARBOUR, SLATE, 0.4)))
yard += ''.join(circ(R.uniform(-790, 790), R.uniform(-440, 0), R.uniform(0.8, 2.2), FOAM, opacity=R.uniform(0.3, 0.9)) for _ in range(150))
for x in range(-780, 800, 78):  # a fence and its caps of snow
    top = -50 + R.uniform(-8, 8)
    yard += poly(
        [(x, top + 14), (x + 26, top - 8), (x + 52, top + 14), (x + 52, 120), (x, 120)],
        lin(mix(HARBOUR, SLATE, 0.3), tone(HARBOUR, -0.5))
    )
    yard += path(
        f'M{x - 3} {top + 16}L{x + 26} {top - 14}L{x + 55} {top + 16}Q{x + 26} {top - 2} {x - 3} {top + 16}Z', SNOW
    )
yard += rect(-800, 10, 1600, 15, lin(SLATE, HARBOUR))
yard += path(
    'M-800 90Q-500 50 -180 84T420 70T800 92V450H-800Z', lin(SNOW, mix(MIST, TIDE, 0.25), mix(HARBOUR, MIST, 0.35))
)
yard += path('M-800 190Q-300 130 100 190T800 170V450H-800Z', lin(tone(SNOW, 0.3), mix(MIST, TIDE, 0.3)), opacity=0.65)
yard += ''.join(circ(R.uniform(-790, 790), R.uniform(-440, 440), R.uniform(1.5, 4.5), '#ffffff', opacity=R.uniform(0.3, 0.9)) for _ in range(130))
for x in (-330, 330):  # posts for the bells
    yard += cast(x, 118, 66, 11, 0.4) + rect(x - 110, -262, 12, 380, tube(WALNUT))
    yard += rect(x - 112, -268, 136, 13, lin(tone(WALNUT, 0.3), WALNUT), 4)
    yard += path(f'M{x - 114} -268Q{x - 40} -284 {x + 26} -268Z', SNOW)
    yard += line([(x, -256), (x, 60)], BRASS, 2, False, opacity=0.5)
save_piece('minigames/snow_machine/yard', 1600, 900, yard)


def ball_(x, y, r):
    return circ(x, y, r, rad((0, '#ffffff'), (0.6, SNOW), (1, mix(MIST, TIDE, 0.4)), c=(0.36, 0.3), r=0.8))


man = cast(0, 148, 120, 16, 0.4) + ball_(0, 74, 82) + ball_(0, -34, 58) + rect(-52, -20, 104, 17, RUST, 8)
man += path('M24 -10L42 44L20 40Z', lin(RUST, tone(RUST, -0.4)))
man += circ(0, 74, 40, even(BRASS)) + circ(0, 74, 31, INK) + ''.join(move(screw(4), 36 * math.cos(a * 1.047), 74 + 36 * math.sin(a * 1.047)) for a in range(6))
man += ''.join(circ(x, -52, 7, INK) for x in (-20, 20))
man += path('M-32 -72L-10 -64M32 -72L10 -64', stroke=INK, stroke_width=6, stroke_linecap='round')
man += path('M0 -44L34 -34L0 -31Z', AMBER)
man += path('M-18 -22Q0 -30 18 -22', stroke=INK, stroke_width=5, stroke_linecap='round')
man += rect(-62, -94, 124, 13, tone(NIGHT, 0.1), 5) + rect(-40, -154, 80, 64, lin(tone(NIGHT, 0.25), INK, a=0), 5) + rect(-40, -106, 80, 13, RUST)
save_piece('minigames/snow_machine/machine', 330, 330, man)
save_piece(
    'minigames/snow_machine/snowball', 220, 220,
    circ(6, 12, 92, '#04121a', opacity=0.3) + ball_(0, 0, 94)
    + ''.join(circ(R.uniform(-56, 56), R.uniform(-56, 56), R.uniform(4, 10), '#ffffff', opacity=0.7) for _ in range(22))
)

save_piece(
    'minigames/snow_machine/bell', 110, 130,
    halo(48, AMBER, 0.45)
    + path(
        'M-36 34Q-24 18 -24 -8Q-22 -36 0 -38Q22 -36 24 -8Q24 18 36 34Z',
        lin(tone(BRASS, 0.6), BRASS, tone(BRASS, -0.5), a=0)
    )
    + circ(0, 38, 9, ball(BRASS)) + circ(0, -42, 7, 'none', stroke=BRASS, stroke_width=4)
)
ring = circ(0, 0, 66, 'none', stroke=INK, stroke_width=13, opacity=0.6) + circ(0, 0, 66, 'none', stroke=LAMP, stroke_width=7)
ring += path('M-84 0H-54M84 0H54M0 -84V-54M0 84V54', stroke=LAMP, stroke_width=6, stroke_linecap='round')
save_piece('minigames/snow_machine/ring', 190, 190, ring)
save_piece('minigames/snow_machine/shoot', 170, 170, button(66, RUST, 'bell'))
# A flash may be coarse: half the size will do.
save_piece(
    'minigames/snow_machine/hit', 800, 450,
    g(
        rect(-800, -450, 1600, 900, rad((0, SNOW, 0.1), (0.5, SNOW, 0.5), (1, '#ffffff', 1)))
        + ''.join(ball_(R.uniform(-640, 640), R.uniform(-340, 340), R.uniform(14, 60)) for _ in range(34)),
        transform='scale(.5)'
    )
)
for full, name in ((False, 'bar_empty'), (True, 'bar')):
    s = '' if full else shade_flat(290, 60, 20, 0.4) + rect(-146, -32, 292, 64, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)), 30, stroke=metal(), stroke_width=4)
    save_piece(
        f'minigames/snow_machine/{name}', 300, 80,
        s
        + ''.join(
            ball_(x, 0, 24) + move(sign('tick', TIDE, 30), x, 0) if full else circ(x, 0, 24, INK, opacity=0.8)
            for x in (-105, -35, 35, 105)
        )
    )

# His last ball came back to him.
happy = ball_(0, -34, 58) + rect(-52, -20, 104, 17, RUST, 8) + rect(-62, -94, 124, 13, tone(NIGHT, 0.1), 5)
happy += path('M-28 -54Q-20 -66 -12 -54M12 -54Q20 -66 28 -54', stroke=INK, stroke_width=6, stroke_linecap='round')
happy += path('M0 -44L34 -34L0 -31Z', AMBER) + path('M-25 -37Q-3 2 20 -33Z', INK)
happy += ''.join(
    ball_(x, y, r)
    for x, y, r in (
        (-58, -92, 24), (58, -90, 26), (-34, -116, 34), (34, -118, 36), (0, -140, 42), (-8, -100, 30), (74, -4, 15),
        (-76, 8, 12)
    )
)
save_piece('minigames/snow_machine/snowed_in', 330, 390, happy)
