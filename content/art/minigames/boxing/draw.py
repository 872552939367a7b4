"""Rumble against Tam, on a deck that never lies still: the sea behind them, the ropes, the lamp and the mast."""
from painted import harbour
from puppets import *

R.seed('boxing')

WIDE, HIGH, LEDGE = 1020, 556, 112
DECK = tone(HONEY, -0.12)

board = g(plate(WIDE, HIGH, 'dark', tone(BRASS, -0.08)))
save_piece('minigames/boxing/board', 1140, 676, board)
save('minigames/boxing/sea', 768, 290, harbour(768, 290))  # shown at twice the size; it is far away


def post(x, c):
    s = rect(x - 13, -128, 26, 186, lin(tone(c, 0.35), c, tone(c, -0.45), a=0), 5) + circ(x, -132, 18, ball(BRASS))
    return s + ''.join(rect(x - 16, y - 8, 32, 16, lin(tone(BRASS, 0.3), tone(BRASS, -0.4)), 4) for y in (-84, -30))


def ropes():
    s = ''
    for y, sag in ((-84, 9), (-30, 7)):
        d = f'M-520 {y - 6}L-414 {y}Q0 {y + 2 * sag} 414 {y}L520 {y - 6}'
        s += path(d, stroke='#04121a', stroke_width=13, opacity=0.3, transform='translate(3 6)')
        s += path(d, stroke=tone(PAPER, -0.12), stroke_width=11)
        s += path(d, stroke=tone(PAPER, -0.45), stroke_width=11, stroke_dasharray='2.5 8')
        s += path(d, stroke=tone(PAPER, 0.5), stroke_width=2.5, transform='translate(0 -3)')
    return s


front = rect(-WIDE / 2, 50, WIDE, LEDGE, lin(tone(DECK, 0.25), DECK, tone(DECK, -0.4)))
front += threads([[(x, 56), (x * 1.05, 162)] for x in range(-470, 480, 94)], tone(DECK, -0.55), 2)
front += rect(-WIDE / 2, 42, WIDE, 16, lin(tone(BRASS, 0.45), BRASS, tone(BRASS, -0.45)))
front += ropes() + post(-414, RUST) + post(414, HARBOUR)
front += move(COMPANY['rumble'].head('cross'), -232, 84, 0.24)
save_piece('minigames/boxing/front', WIDE, 340, clip(front, f'M{-WIDE / 2} -170H{WIDE / 2}V162H{-WIDE / 2}Z'))

for full in (False, True):
    row = ''
    for i in range(6):
        c = RUST if full else tone(WALNUT, -0.5)
        row += move((glow(0, 0, 24, RUST, 0.5) if full else '') + sign('heart', c, 36), -175 + i * 70, 0)
    save_piece(f'minigames/boxing/hearts{"_full" if full else ""}', 420, 46, row)

    c = AMBER if full else tone(INK, 0.06)
    bar = rect(-206, -15, 412, 30, lin(tone(c, 0.4), c, tone(c, -0.3)) if full else c, 15)
    if not full:
        bar += rect(-206, -15, 412, 30, 'none', 15, stroke=tone(BRASS, 0.1), stroke_width=4)
        bar += move(COMPANY['tam'].head('cross'), -242, 2, 0.24)
    save_piece(f'minigames/boxing/courage{"_full" if full else ""}', 420 if full else 540, 60, bar)

# Where a blow is landed: a quarter, a half and three quarters of the way.
marks = ''.join(move(glove(1, RUST), x - 52 * 0.44, -46 * 0.44, 0.44) for x in (-103, 0, 103))
save_piece('minigames/boxing/marks', 420, 46, marks)

rod = rect(-440, -6, 880, 12, lin(tone(SLATE, 0.4), SLATE, tone(SLATE, -0.5)), 6) + glow(0, 0, 110, AMBER, 0.5, 30)
rod += rect(-80, -10, 160, 20, lin(tone(AMBER, 0.7), AMBER, tone(BRASS, -0.3)), 8) + ''.join(circ(x, 0, 17, ball(BRASS)) for x in (-446, -80, 80, 446))
save_piece('minigames/boxing/rod', 940, 60, rod)

light = poly(
    [(-24, -190), (24, -190), (150, 176), (-150, 176)], lin((0, AMBER, 0.45), (0.5, LAMP, 0.2), (1, LAMP, 0.08)),
    filter=blur(5)
)
light += circ(0, 176, 150, rad((0, LAMP, 0.6), (1, LAMP, 0)), 26)
save_piece('minigames/boxing/light', 360, 410, light)
lantern_ = path('M-13 -34Q-13 -54 0 -54Q13 -54 13 -34', stroke=tone(BRASS, -0.1), stroke_width=5)
lantern_ += path('M-30 -14L-14 -36H14L30 -14Z', metal()) + glow(0, 14, 60, LAMP, 0.8)
lantern_ += rect(-24, -14, 48, 52, rad((0, '#fffbe8'), (0.5, LAMP), (1, AMBER)), 7)
lantern_ += ''.join(rect(x - 2.5, -14, 5, 52, tone(BRASS, -0.25)) for x in (-22, 0, 22))
lantern_ += rect(-29, 36, 58, 11, metal(), 4)
save_piece('minigames/boxing/lamp', 130, 150, g(lantern_, filter=rim(1.6, 5, 0.7, 0.4)))

mast = rect(-13, -216, 26, 432, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.5), a=0), 8) + glow(0, 0, 60, AMBER, 0.5, 130)
mast += rect(-17, -100, 34, 200, lin(tone(AMBER, 0.7), AMBER, tone(BRASS, -0.35), a=0), 6)
mast += ''.join(rect(-25, y - 9, 50, 18, lin(tone(BRASS, 0.4), tone(BRASS, -0.4)), 6) for y in (-100, 100))
mast += ''.join(circ(0, y, 19, ball(BRASS)) for y in (-214, 214))
save_piece('minigames/boxing/mast', 130, 480, g(mast, filter=rim(1.6, 6, 0.7, 0.4)))
save_piece('minigames/boxing/star', 120, 120, glow(0, 0, 58, LAMP, 0.7) + g(sign('star', '#fff3c4', 84), filter=rim(2, 6, 0.8, 0.5)))
save_piece('minigames/boxing/strike', 170, 170, disc(66, HARBOUR) + move(glove(1, RUST), -52 * 1.06, -46 * 1.06, 1.06))
