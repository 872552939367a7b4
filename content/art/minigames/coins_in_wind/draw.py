"""A square by night where five people make music, each with a hat before them, and a gull who likes coins."""
from corners import *
from folk import hat, person
from places import places

R.seed('coins_in_wind')
W_, H_ = 800, 390
PLAYS = {'sailor': ('long-drum', 50, 0), 'captain': ('postal-horn', 56, -10), 'lady': ('violin', 58, 20), 'fisher': (), 'lamplighter': ('flute', 56, 0)}
FEET = [place for who in PLAYS for place in places('mg_coins_in_wind', who, around='field')]
POLE = 200


def upturned(who, size):
    return move(g(hat(who), transform=f'rotate(180 0 -146)'), 0, 146 * size + 6, size)


stones = rect(-W_ / 2, -H_ / 2, W_, H_, lin(tone(SLATE, -0.55), tone(SLATE, -0.25), tone(SLATE, -0.1)))
y, size = -H_ / 2 + 60.0, 9.0
while y < H_ / 2 + 12:
    x = -W_ / 2 - R.uniform(0, size * 2)
    while x < W_ / 2 + 20:
        w = size * R.uniform(1.5, 2.1)
        k = vary(mix(SLATE, HARBOUR, 0.3), 0.16)
        stones += rect(x, y, w, size * 0.9, lin(tone(k, 0.14), tone(k, -0.28)), size * 0.35)
        x += w + 2
    y += size + 1.6
    size *= 1.045
stones += rect(-W_ / 2, -H_ / 2, W_, 62, lin(NIGHT, HARBOUR))
stones += ''.join(
    circ(R.uniform(-395, 395), R.uniform(-192, -150), R.uniform(0.6, 1.6), FOAM, opacity=0.8)
    for _ in range(40)
)
for i in range(11):  # houses on the far side
    x, high = -W_ / 2 + i * 74, R.uniform(26, 50)
    k = vary(mix(NIGHT, PLUM, 0.3), 0.15)
    stones += rect(x, -133 - high, 72, high, k) + poly([(x - 3, -133 - high), (x + 36, -156 - high), (x + 75, -133 - high)], tone(k, -0.3))
    stones += ''.join(rect(x + u, -126 - high, 9, 12, AMBER if R.random() < 0.5 else INK, 1) for u in (14, 46))
stones += line([(POLE, -66), (POLE, -172)], tone(WALNUT, -0.3), 5, False) + circ(POLE, -174, 5, ball(BRASS))
company = ''
for (x, y), who in sorted(zip(FEET, PLAYS), key=lambda one: one[0][1]):
    k = 0.62 + (y + 60) * 0.0014
    stones += circ(x + 46, y - 6, 96, rad((0, AMBER, 0.34), (1, AMBER, 0)), 44)
    stones += circ(x + 38, y + 4, 74, mix(RUST if who != 'lady' else TIDE, UMBER, 0.25), 24, stroke=tone(BRASS, -0.2), stroke_width=2)

    # Their feet are in the middle, so that they sway on them.
    figure = person(who, bare=True)
    if PLAYS[who]:
        what, size, turn = PLAYS[who]
        figure += move(drawing(what, size, turn), 0, -58)
    save_piece(f'minigames/coins_in_wind/{who}', 170, 290, move(figure, 0, 0, k))
    upturned_ = cast(0, 8, 30, 8, 0.7) + move(upturned(who, 0.86), 0, -14)
    save_piece(f'minigames/coins_in_wind/hat_{who}', 120, 90, upturned_)
    save_piece(f'minigames/coins_in_wind/worn_{who}', 120, 120, move(hat(who), 0, 146))
    if who == 'sailor':
        stone = filt('<feColorMatrix values=".2 .36 .12 0 .16  .2 .38 .14 0 .2  .2 .38 .16 0 .2  0 0 0 1 0"/>')
        save_piece('minigames/coins_in_wind/statue', 170, 290, g(move(figure, 0, 0, k), filter=stone))
        stones += circ(x, y + 13, 30, tone(SLATE, -0.35), 9) + rect(x - 30, y, 60, 13, lin(tone(SLATE, 0.3), tone(SLATE, -0.3), a=0)) + circ(x, y, 30, tone(SLATE, 0.35), 9)
    if who == 'fisher':
        for name, wide in (('drawn', 1.15), ('squeezed', 0.62)):
            bellows = g(drawing('accordion', 64), transform=f'scale({wide} 1)')
            save_piece(f'minigames/coins_in_wind/{name}', 140, 80, bellows)
            if name == 'drawn':
                figure += move(bellows, 0, -58, 1 / k)
    company += move(figure, x, y, k) + move(upturned_, x + 46, y - 12)
field = clip(stones, f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z')
save_piece('minigames/coins_in_wind/field', W_, H_, field)

frame = path(f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z', stroke='#04121a', stroke_width=40, opacity=0.5, filter=blur(6))
frame += bars(W_, H_, 22, mix(BRASS, WALNUT, 0.55))
frame += path(f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z', stroke=metal(), stroke_width=5)
save_piece('minigames/coins_in_wind/frame', 940, 530, frame)
save_piece('minigames/coins_in_wind/far', 940 * 0.205, 530 * 0.205, move(field + company + frame, 0, 0, 0.205))  # in the room

coin = shade_round(22, 0.4) + circ(0, 0, 23, metal(BRASS))
coin += circ(0, 0, 18, tone(BRASS, 0.1), stroke=tone(BRASS, -0.5), stroke_width=1.5)
coin += sign('star', tone(BRASS, -0.6), 22)
save_piece('minigames/coins_in_wind/coin', 60, 60, coin)
thanks = halo(64, LAMP, 0.7) + ''.join(move(coin, x, y, 0.5) for x, y in ((-10, -4), (9, -7), (0, 3)))
for x, y, k in ((40, -44, 0.9), (56, -8, 0.75)):
    note_ = circ(-6, 12, 6, LAMP, 4.5) + path('M-1 11V-12Q10 -10 9 0', stroke=LAMP, stroke_width=3, stroke_linecap='round')
    thanks += move(note_, x, y, k)
save_piece('minigames/coins_in_wind/thanks', 150, 130, thanks)
save_piece(
    'minigames/coins_in_wind/next', 170, 130,
    circ(0, 8, 66, 'none', 34, stroke=AMBER, stroke_width=12, opacity=0.5, filter=blur(4))
    + circ(0, 8, 66, 'none', 34, stroke=LAMP, stroke_width=4, stroke_dasharray='14 8')
    + path('M-13 -58H13L0 -40Z', LAMP, stroke=UMBER, stroke_width=2)
)
aim = circ(0, 0, 38, 'none', stroke=INK, stroke_width=9, opacity=0.5)
aim += circ(0, 0, 38, 'none', stroke=FOAM, stroke_width=4)
aim += path('M0 -48V-28M0 48V28M-48 0H-28M48 0H28', stroke=FOAM, stroke_width=4, stroke_linecap='round')
aim += move(coin, 0, 0, 0.5)
save_piece('minigames/coins_in_wind/aim', 100, 100, aim)

# ---------- the wind: an arrow that fills, and a sock on its pole
arrow_ = 'M-68 -9H20V-25L68 0L20 25V9H-68Z'
save_piece(
    'minigames/coins_in_wind/wind', 190, 110,
    shade_flat(176, 92, 12, 0.5, 5) + rect(-88, -46, 176, 92, metal(BRASS), 12)
    + rect(-80, -38, 160, 76, lin(INK, NIGHT), 8)
)
save_piece('minigames/coins_in_wind/wind_fill', 150, 60, path(arrow_, lin((0, TIDE), (1, FOAM), a=0), stroke=FOAM, stroke_width=2, stroke_linejoin='round'))
for name, side in (('right', 1), ('left', -1)):
    sock = ''.join(
        poly(
            [
                (side * (a - 54), -15 + a * 0.08), (side * (b - 54), -15 + b * 0.08), (side * (b - 54), 15 + b * 0.02),
                (side * (a - 54), 15 + a * 0.02)
            ],
            lin(tone(c, 0.3), c, tone(c, -0.35))
        )
        for a, b, c in ((0, 24, RUST), (24, 48, PAPER), (48, 72, RUST), (72, 94, PAPER))
    )
    save_piece(f'minigames/coins_in_wind/sock_{name}', 130, 70, sock)

# ---------- whatever else happens in the square
gust = ''.join(
    path(f'M{x} {y}H{x + l}C{x + l + 26} {y} {x + l + 26} {y - 24} {x + l + 8} {y - 22}Q{x + l - 2} {y - 19} {x + l + 4} {y - 11}', stroke=FOAM, stroke_width=w, stroke_linecap='round', opacity=o)
    for x, y, l, w, o in ((-70, 0, 96, 6, 1), (-40, 16, 52, 4.5, 0.8), (-80, -16, 50, 4, 0.7))
)
save_piece('minigames/coins_in_wind/gust', 180, 90, gust)
save_piece('minigames/coins_in_wind/gull_sits', 110, 70, gull(0, 4, 1.25))
save_piece('minigames/coins_in_wind/gull_rich', 110, 70, gull(0, 4, 1.25) + move(coin, 39, -3, 0.42))
wings = ''.join(path(f'M{x} -4Q{x - 8} -34 {x - 30} -44Q{x + 4} -46 {x + 16} -6Z', lin(tone(c, 0.2), tone(c, -0.2)), stroke='#4b6268', stroke_width=1) for x, c in ((8, '#7f9394'), (-2, '#c9d0c4')))
save_piece('minigames/coins_in_wind/gull_flies', 130, 110, gull(0, 8, 1.25) + wings + move(coin, 39, 1, 0.42))
save_piece('minigames/coins_in_wind/gull_light', 130, 110, gull(0, 8, 1.25) + wings)
save_piece('minigames/coins_in_wind/gull_rests', 130, 110, gull(0, 8, 1.25))
save_piece('minigames/coins_in_wind/gull_in_hat', 110, 110, gull(0, 24, 1.25) + move(hat('lamplighter'), 21, 72, 0.45))
