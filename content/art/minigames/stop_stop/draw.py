"""The sea behind glass: a telegram folded into a boat, and buoys that all say the same."""
from corners import *

R.seed('stop_stop')
W_, H_ = 900, 540

frame = shade_flat(W_ + 66, H_ + 66, 22, 0.6, 10)
frame += rect(
    -W_ / 2 - 34, -H_ / 2 - 44, W_ + 68, H_ + 78, lin(tone(HARBOUR, 0.3), HARBOUR, tone(HARBOUR, -0.4), a=60), 20
)
frame += rect(-W_ / 2 - 8, -H_ / 2 + 2, W_ + 16, H_ + 16, metal(BRASS), 6)
wire = path('M-300 -283Q0 -268 300 -283', stroke=BRASS, stroke_width=4)
wire += ''.join(
    move(
        rect(-4, -16, 8, 30, tone(WALNUT, 0.1), 2) + rect(-13, -13, 26, 5, tone(WALNUT, 0.2), 2)
        + circ(-9, -16, 3.5, PAPER) + circ(9, -16, 3.5, PAPER),
        x, -286
    )
    for x in (-322, 322)
)
save_piece('minigames/stop_stop/board', 1000, 640, frame + wire + ''.join(put(screw(6, BRASS), x, y) for x in (-470, 470) for y in (-298, 290)))

sky = rect(-600, -210, 1200, 420, lin('#e6c892', '#d7a982', '#a9a79c', '#6f9aa0')) + glow(180, 60, 240, LAMP, 0.7) + circ(180, 70, 34, '#fff3cc')
for x, y, k in ((-420, -60, 1.3), (-120, -110, 1), (330, -80, 1.5)):
    sky += move(''.join(circ(u, v, r, '#fff0da', opacity=0.6) for u, v, r in ((-44, 4, 15), (-16, -6, 22), (14, 0, 18), (44, 6, 12))), x, y, k)
save_piece('minigames/stop_stop/sky', 1200, 420, sky)
town = path('M-550 45V20Q-420 -12 -300 14T-60 20Q100 -20 240 10T550 16V45Z', mix(MOSS, SLATE, 0.5))
for i in range(16):
    x, c = -500 + 66 * i + R.uniform(-8, 8), R.choice((RUST, PAPER, HONEY, PLUM))
    town += rect(x, 14 - R.uniform(0, 8), 24, 30, mix(c, SLATE, 0.35)) + path(f'M{x - 3} 12L{x + 12} -2L{x + 27} 12Z', mix(RUST, SLATE, 0.5))
town += rect(-18, -36, 16, 76, PAPER, 2) + rect(-18, -14, 16, 12, RUST) + rect(-18, 10, 16, 12, RUST)
town += rect(-21, -43, 22, 9, INK, 2) + circ(-10, -39, 12, LAMP, opacity=0.7)
save_piece('minigames/stop_stop/town', 1100, 90, town)

sea = rect(-W_ / 2, -190, W_, 380, lin('#7fa7a4', TIDE, HARBOUR)) + glow(60, -180, 300, LAMP, 0.45, 90)
for i in range(22):
    y = -182 + 372 * (i / 22) ** 1.7
    for k in range(5):
        x, w = R.uniform(-440, 440), 20 + 120 * (i / 22)
        sea += path(
            f'M{x - w:.0f} {y:.0f}q{w / 2:.0f} {-2 - i * 0.4:.1f} {w:.0f} 0t{w:.0f} 0', stroke=tone(MIST, 0.2),
            stroke_width=1 + i * 0.12, opacity=0.45, stroke_linecap='round'
        )
save_piece('minigames/stop_stop/sea', W_, 380, sea)

foam = lambda w: circ(0, 0, w, '#eef6ee', w * 0.2, opacity=0.55) + circ(0, 2, w * 0.7, tone(TIDE, -0.3), w * 0.12)
buoy = foam(66)
buoy += path('M-50 2Q-54 -30 -30 -34H30Q54 -30 50 2Q0 18 -50 2Z', lin(tone(RUST, 0.4), RUST, tone(RUST, -0.45), a=0))
buoy += rect(-7, -62, 14, 34, tube(SLATE))
buoy += path('M-24 -118H24L46 -96V-66L24 -44H-24L-46 -66V-96Z', PAPER)
buoy += path('M-22 -113H22L41 -94V-68L22 -49H-22L-41 -68V-94Z', lin(tone(RUST, 0.25), RUST))
buoy += write('STOP', 0, -72, 27, PAPER)
save_piece('minigames/stop_stop/buoy', 180, 300, buoy)
reef = foam(80)
reef += path(
    'M-74 4L-56 -42L-30 -34L-8 -86L18 -52L40 -64L72 4Q0 22 -74 4Z',
    lin(tone(SLATE, 0.35), SLATE, tone(SLATE, -0.5), a=20)
)
reef += path('M-8 -86L-14 -30L-40 0M18 -52L22 -8', stroke=tone(SLATE, -0.5), stroke_width=3, opacity=0.6)
reef += path('M-8 -80V-124', stroke=WALNUT, stroke_width=6) + rect(-42, -132, 70, 32, PAPER, 4) + write('STOP', -7, -116, 23, RUST)
save_piece('minigames/stop_stop/reef', 180, 300, reef)
reeds = foam(40)
reeds += ''.join(
    path(f'M{x} 4Q{x + t} -40 {x + 2 * t} -{h}', stroke=vary(MOSS), stroke_width=6, stroke_linecap='round')
    + rect(x + 2 * t - 4, -h - 18, 8, 24, WALNUT, 4)
    for x, t, h in ((-22, -5, 70), (-6, 2, 96), (10, 6, 80), (24, 9, 58))
)
save_piece('minigames/stop_stop/reeds', 180, 300, reeds)
save_piece('minigames/stop_stop/post', 180, 300, foam(26) + rect(-9, -84, 18, 90, tube(WALNUT), 3) + move(gull(0, 0, 0.8), 0, -96))
save_piece(
    'minigames/stop_stop/rock', 180, 300,
    foam(62) + path('M-56 4Q-50 -46 -12 -50Q40 -54 56 4Q0 20 -56 4Z', lin(tone(SLATE, 0.3), tone(SLATE, -0.4), a=30))
)

# ---- folded from a telegram, seen from behind
strip = lambda x, y, t, turn=0: move(rect(-22, -9, 44, 17, '#fff8e4', 1) + write(t, 0, 5, 13, INK), x, y, 1, turn)
boat = circ(0, 62, 92, '#eef6ee', 17, opacity=0.7) + circ(0, 60, 74, tone(TIDE, -0.4), 11, opacity=0.8)
water = boat
boat = poly([(0, -84), (-46, 26), (46, 26)], lin('#fff3d4', PAPER, a=0)) + poly([(0, -84), (46, 26), (4, 26)], tone(PAPER, -0.18))
boat += poly([(-88, 4), (88, 4), (58, 60), (-58, 60)], lin('#fff3d4', PAPER, tone(PAPER, -0.3)))
boat += poly([(-88, 4), (0, 26), (88, 4), (58, 60), (-58, 60)], lin('#fff8e4', tone(PAPER, -0.12)))
boat += path('M-88 4L0 26L88 4M0 26V60', stroke=tone(PAPER, -0.4), stroke_width=2)
boat += strip(-33, 37, 'LATE', 12) + strip(33, 37, 'STOP', -12)
boat_only, boat = boat, water + boat
save_piece('minigames/stop_stop/boat', 200, 190, boat)
save_piece('minigames/stop_stop/mark', 60, 50, move(boat, 0, 0, 0.27))
save_piece('minigames/stop_stop/letter', 64, 64, shade_round(26) + drawing('envelope', 54))
drops = ''.join(
    move(
        path('M0 -19C5 -9 13 -2 13 6A13 13 0 0 1 -13 6C-13 -2 -5 -9 0 -19Z', lin('#ffffff', MIST), opacity=0.55)
        + circ(-4, 5, 3, '#ffffff', opacity=0.9),
        R.uniform(-430, 430), R.choice((-1, 1)) * R.uniform(130, 250), R.uniform(0.7, 2)
    )
    for _ in range(46)
)
save_piece('minigames/stop_stop/drops', W_, H_, drops)
save_piece('minigames/stop_stop/damp', W_, H_, rect(-W_ / 2, -H_ / 2, W_, H_, rad((0, HARBOUR, 0), (0.6, HARBOUR, 0.1), (1, HARBOUR, 0.7), r=0.72)))
# Whoever sinks is sent once more.
form = rect(-W_ / 2, -H_ / 2, W_, H_, lin('#fff3d4', PAPER, tone(PAPER, -0.18), a=55))
form += ''.join(path(f'M-400 {y}H400', stroke=SLATE, stroke_width=2, opacity=0.35) for y in range(-200, 241, 55))
form += move(
    rect(-250, -92, 500, 184, 'none', 16, stroke=RUST, stroke_width=11) + write('STOP', 0, 58, 168, RUST), 0, 0, 1, -9
)
save_piece('minigames/stop_stop/telegram', W_, H_, form)
light = halo(150, LAMP, 0.9)
light += ''.join(
    path(
        f'M0 0L{160 * math.cos(a - 0.07):.0f} {160 * math.sin(a - 0.07):.0f}L{160 * math.cos(a + 0.07):.0f} {160 * math.sin(a + 0.07):.0f}Z',
        rad((0, LAMP, 0.8), (1, LAMP, 0), at=(0, 0, 160))
    )
    for a in (-3.0, -2.5, -1.9, -1.2, -0.6, -0.1)
)
save_piece('minigames/stop_stop/harbour_light', 330, 450, move(light, 2, -62))

# ---- as it goes in its room: it has found the wire after all
pulley = path('M0 -36V-18', stroke=SLATE, stroke_width=5) + circ(0, -40, 9, metal(BRASS)) + circ(0, -40, 3, INK)
save_piece('minigames/stop_stop/exhibit', 120, 130, pulley + move(boat_only, 0, 22, 0.56))
