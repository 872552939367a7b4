"""Letter scales with a mouse asleep in one pan. He is cold."""
from corners import *
from frames import fibres

R.seed('mouse_scales')
FUR = mix(SLATE, HONEY, 0.35)

desk = rect(-480, -290, 960, 580, lin(mix(MOSS, NIGHT, 0.55), mix(MOSS, INK, 0.6), a=60))
for y in (-262, -152, -42):  # drawers behind it, out of the light
    for x in range(-420, 430, 168):
        c = vary(mix(MOSS, HARBOUR, 0.45), 0.06)
        desk += rect(x - 78, y - 46, 156, 98, lin(tone(c, 0.1), tone(c, -0.35)), 5, opacity=0.8)
        desk += rect(x - 34, y - 22, 68, 26, tone(PAPER, -0.35), 2)
        desk += threads(
            [[(x - 24, y - 12), (x + 18, y - 12)], [(x - 24, y - 4), (x + 4, y - 4)]], UMBER, 2, opacity=0.7
        )
        desk += circ(x, y + 26, 7, tone(BRASS, -0.25))
desk += rect(-480, 92, 960, 200, lin(tone(HONEY, 0.2), WALNUT, tone(WALNUT, -0.35)))
desk += fibres(-480, 96, 960, 190, WALNUT) + rect(-480, 88, 960, 7, tone(HONEY, 0.45))
desk += rect(-220, 128, 440, 150, lin(tone(MOSS, 0.1), tone(MOSS, -0.25)), 4, opacity=0.85) + glow(-120, -80, 420, AMBER, 0.35)
save_piece('interactives/mouse_scales/desk', 960, 580, desk)

post = cast(6, 196, 100, 14, 0.7) + path('M-92 196Q-88 164 -30 158H30Q88 164 92 196Z', metal())
post += path('M-13 160L-8 -152H8L13 160Z', tube(BRASS)) + ''.join(circ(0, y, 17, metal(), 8) for y in (140, 20, -120))
post += circ(0, -176, 15, ball(BRASS))
save_piece('interactives/mouse_scales/post', 220, 420, post)

bar = path(
    'M-262 5Q-130 -12 0 -17Q130 -12 262 5L262 13Q130 6 0 13Q-130 6 -262 13Z', metal(BRASS, 80),
    stroke=tone(BRASS, -0.5), stroke_width=1.4
)
bar += circ(0, -2, 21, metal()) + circ(0, -2, 9, tone(BRASS, -0.5))
bar += ''.join(circ(x, 8, 11, 'none', stroke=BRASS, stroke_width=5) for x in (-252, 252)) + move(needle(30), 0, -12)
save_piece('interactives/mouse_scales/bar', 600, 90, bar)

pan = ''.join(line([(0, -112), (x, 88)], tone(BRASS, -0.2), 3, False, stroke_dasharray='6 3') for x in (-118, 118, 0))
pan += path(
    'M-130 86H130Q112 116 0 116Q-112 116 -130 86Z', metal(BRASS, 30), stroke=tone(BRASS, -0.5), stroke_width=1.4
)
pan += circ(0, 86, 130, tone(BRASS, -0.25), 7)
save_piece('interactives/mouse_scales/pan', 270, 240, pan)


def mouse():
    s = path('M58 26Q92 34 84 8Q80 -4 70 4', 'none', stroke=mix(RUST, PAPER, 0.45), stroke_width=5, stroke_linecap='round')
    s += path('M-66 30Q-72 2 -36 -8Q8 -40 46 -12Q72 10 56 32Q0 42 -66 30Z', lin(tone(FUR, 0.35), FUR, tone(FUR, -0.35), a=60))
    s += circ(-34, -14, 17, tone(FUR, -0.15)) + circ(-34, -13, 11, mix(RUST, PAPER, 0.55)) + circ(-10, -18, 14, FUR) + circ(-10, -17, 9, mix(RUST, PAPER, 0.5))
    s += path('M-50 10Q-44 16 -37 11M-27 12Q-21 17 -15 11', 'none', stroke=INK, stroke_width=3, stroke_linecap='round')
    s += circ(-69, 20, 5, RUST) + threads([[(-62, 20), (-80, 10)], [(-62, 22), (-82, 24)]], PAPER, 1.3)
    return s + path('M-30 32Q-16 20 -2 30', 'none', stroke=tone(FUR, -0.4), stroke_width=3, stroke_linecap='round')


z = ''.join(write('z', x, y, size, FOAM, opacity=0.8) for x, y, size in ((-70, -18, 17), (-82, -36, 13)))
save_piece('interactives/mouse_scales/mouse', 170, 100, mouse() + z)

cloth_ = 'M-64 34Q-70 6 -44 -8Q-6 -36 40 -14Q70 2 66 34L50 28L34 38L16 30L0 40L-18 30L-34 38L-50 29Z'
checks = ''.join(rect(x, -44, 9, 90, RUST, opacity=0.6) for x in range(-70, 72, 24))
checks += ''.join(rect(-76, y, 152, 9, RUST, opacity=0.6) for y in range(-40, 44, 22))
blanket = path(cloth_, '#04121a', opacity=0.45, transform='translate(4 6)', filter=blur(4))
blanket += path(cloth_, tone(PAPER, 0.15)) + clip(checks, cloth_)
blanket += path(cloth_, rad((0, LAMP, 0.35), (0.6, LAMP, 0), (1, '#04121a', 0.4), c=(0.35, 0.25), r=0.8))
blanket += path(
    'M-30 -10Q-22 14 -34 36M14 -18Q22 8 14 28M44 -6Q46 14 52 26', 'none', stroke=UMBER, stroke_width=1.8, opacity=0.5
)
save_piece('interactives/mouse_scales/blanket', 150, 104, blanket)

seal = cast(4, 46, 34, 7, 0.7) + rect(-27, 26, 54, 20, metal(), 4)
seal += path(
    'M-18 26Q-8 8 -13 -6Q-26 -34 0 -46Q26 -34 13 -6Q8 8 18 26Z', lin(tone(RUST, 0.4), RUST, tone(RUST, -0.4), a=10)
)
seal += rect(-16, -2, 32, 7, metal(), 3)
save_piece('interactives/mouse_scales/seal', 100, 112, seal)
inkwell = cast(4, 46, 40, 7, 0.7)
inkwell += path(
    'M-40 46L-30 0Q0 -10 30 0L40 46Z', lin(tone(TIDE, 0.4), HARBOUR, tone(HARBOUR, -0.4), a=20), stroke=FOAM,
    stroke_width=1.6
)
inkwell += circ(0, -2, 25, metal(), 8) + circ(0, -4, 17, INK, 5)
inkwell += move(
    path('M0 0Q-12 -40 12 -56Q20 -26 4 2Z', lin('#fff6e2', PAPER, tone(MIST, 0.1), a=0), stroke=SLATE, stroke_width=1.2)
    + line([(2, 2), (9, -48)], SLATE, 1.2),
    6, -2, 0.94, 14
)
save_piece('interactives/mouse_scales/inkwell', 100, 112, inkwell)
stone_ = mix(SLATE, MIST, 0.4)
owl = cast(4, 46, 38, 7, 0.7)
owl += path(
    'M-34 46Q-44 -6 -30 -42L-12 -34H12L30 -42Q44 -6 34 46Z', lin(tone(stone_, 0.35), stone_, tone(stone_, -0.4), a=20)
)
owl += ''.join(circ(x, -16, 13, tone(stone_, 0.4)) + circ(x, -16, 6, INK) for x in (-14, 14))
owl += poly([(-6, -6), (6, -6), (0, 6)], BRASS)
owl += ''.join(path(f'M{x} {y}q5 7 10 0', 'none', stroke=tone(stone_, -0.4), stroke_width=2.4) for y in (12, 24, 36) for x in (-20, -5, 10))
save_piece('interactives/mouse_scales/owl', 100, 112, owl)

# On the desk of the room: empty pans, and who lies in one.
for name, lean in (('heavy', 14), ('level', 0)):
    x, y = 252 * math.cos(math.radians(lean)), 252 * math.sin(math.radians(lean))
    small = move(post, 0, 10) + move(bar, 0, -166, 1, -lean) + move(pan, -x, -74 + y) + move(pan, x, -74 - y)
    save_piece(f'interactives/mouse_scales/{name}', 190, 140, move(small, 0, 0, 0.3))
save_piece('interactives/mouse_scales/asleep', 60, 40, move(mouse(), 0, 0, 0.32))
save_piece('interactives/mouse_scales/covered', 60, 40, move(mouse() + move(blanket, 8, -4, 0.94), 0, 0, 0.32))
