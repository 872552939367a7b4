"""Two glass cases with a grab in each. What hangs over them isn't where it comes down: its shadow is."""
from corners import *

R.seed('two_grabs')

s = rect(-480, -290, 960, 580, lin(tone(PLUM, -0.25), tone(PLUM, -0.6)))
s += ''.join(rect(-480 + 60 * i, -290, 30, 580, tone(PLUM, -0.5), opacity=0.4) for i in range(16))
for x, c in ((-236, RUST), (236, TIDE)):
    s += rect(x - 234, -262, 468, 540, lin(tone(c, 0.25), c, tone(c, -0.45)), 16)
    s += rect(x - 226, -262, 452, 482, metal(BRASS), 8)
    s += rect(x - 220, -255, 440, 470, lin(mix(c, NIGHT, 0.55), mix(c, NIGHT, 0.2)))
    s += glow(x, -200, 210, LAMP, 0.5)
    s += ''.join(
        circ(x + 190 * math.cos(a), -20 + 150 * math.sin(a) * 0.7 - 60, 3, LAMP, opacity=0.5)
        for a in [k * 0.42 for k in range(15)]
    )
    s += poly([(x - 180, 20), (x + 180, 20), (x + 220, 215), (x - 220, 215)], lin(tone(MOSS, 0.25), tone(MOSS, -0.05)))
    s += ''.join(
        path(
            f'M{x - 180 + 60 * k} 20L{x - 220 + 73.3 * k:.0f} 215', stroke=tone(MOSS, -0.35), stroke_width=2,
            opacity=0.6
        )
        for k in range(7)
    )
    s += ''.join(
        path(
            f'M{x - 180 - t * 40:.0f} {20 + 195 * t:.0f}H{x + 180 + t * 40:.0f}', stroke=tone(MOSS, -0.35),
            stroke_width=2, opacity=0.6
        )
        for t in (0.2, 0.44, 0.71)
    )
    s += rect(x - 220, -246, 440, 12, metal(SLATE), 4) + path(f'M{x - 200} -255H{x - 120}L{x - 220} 40V-220Z', '#ffffff', opacity=0.07)
    s += rect(x - 190, 230, 380, 46, INK, 12)
    s += rect(x - 190, 230, 380, 46, 'none', 12, stroke=metal(BRASS), stroke_width=4)
    s += ''.join(circ(x + k, 252, 22, '#ffffff', 7, opacity=0.06) for k in (-140, -46, 46, 140))
save_piece('interactives/two_grabs/board', 960, 580, s)

save_piece(
    'interactives/two_grabs/rope', 16, 480,
    rect(-3, -240, 6, 480, lin(tone(SLATE, 0.5), tone(SLATE, -0.3), a=0))
    + ''.join(path(f'M-3 {y}L3 {y - 6}', stroke=tone(SLATE, -0.4), stroke_width=1.5) for y in range(-236, 240, 9))
)
claw = lambda x, t: path(f'M{x * 0.3} -14Q{x * t} -6 {x * t} 22Q{x * t} 40 {x * (t - 0.55)} 46', stroke=metal(BRASS), stroke_width=9, stroke_linecap='round')
head = rect(-22, -44, 44, 28, metal(BRASS), 7) + circ(0, -14, 17, ball(BRASS)) + circ(-5, -20, 4, '#fff8e4', opacity=0.7)
save_piece('interactives/two_grabs/grab', 130, 110, claw(34, 1.5) + claw(-34, 1.5) + claw(6, 1) + head)
save_piece('interactives/two_grabs/grab_closed', 130, 110, claw(34, 0.9) + claw(-34, 0.9) + claw(6, 1) + head)
dark = circ(0, 0, 46, '#04121a', 17, opacity=0.6) + circ(0, 0, 30, '#04121a', 11, opacity=0.5)
dark += ''.join(circ(x, y, 9, '#04121a', 5, opacity=0.55) for x, y in ((-44, 5), (44, 5), (0, 17)))
save_piece('interactives/two_grabs/shadow', 110, 50, dark)


# ---- one of each pair lies on either side
def glove(c):
    s = path(
        'M-22 36V6Q-40 -10 -33 -20Q-26 -24 -17 -8L-20 -34Q-18 -44 -9 -38L-6 -14L-3 -42Q3 -50 9 -40L9 -14L16 -36Q24 -42 27 -32L23 8Q22 24 20 36Z',
        lin(tone(c, 0.35), c, tone(c, -0.35), a=40), stroke=tone(c, -0.5), stroke_width=2
    )
    return s + rect(-25, 30, 48, 14, PAPER, 5) + sign('heart', PAPER, 18)


def sock(c):
    s = path('M-16 -40H16V4L36 18Q42 36 22 38H-4Q-18 36 -16 18Z', lin(tone(c, 0.35), c, tone(c, -0.35), a=40), stroke=tone(c, -0.5), stroke_width=2)
    return s + rect(-18, -46, 36, 13, PAPER, 5) + ''.join(rect(-16, y, 32, 7, PAPER, opacity=0.75) for y in (-24, -8)) + circ(27, 28, 9, PAPER, opacity=0.7)


def boot(c):
    s = path(
        'M-20 -44H14V2Q42 4 42 26V36H-20Z', lin(tone(c, 0.4), c, tone(c, -0.4), a=40), stroke=tone(c, -0.5),
        stroke_width=2
    )
    s += rect(-23, 34, 67, 9, tone(c, -0.55), 4)
    return s + rect(-22, -46, 38, 11, tone(c, 0.4), 5) + path('M-12 -26V10', stroke='#ffffff', stroke_width=5, opacity=0.35, stroke_linecap='round')


for name, draw, c in (('glove', glove, RUST), ('sock', sock, mix(TIDE, '#6fb8d8', 0.5)), ('boot', boot, AMBER)):
    for side in ('left', 'right'):
        thing = draw(c)
        thing = g(thing, transform='scale(-1 1)') if side == 'right' else thing
        save_piece(f'interactives/two_grabs/{name}_{side}', 110, 110, cast(0, 44, 40, 7, 0.45) + thing)
# ---- who has slept below the sock, and who below the boot
save_piece('interactives/two_grabs/mouse', 110, 110, cast(0, 34, 36, 7, 0.45) + drawing('mouse', 74))
save_piece('interactives/two_grabs/heart', 60, 60, sign('heart', mix(RUST, '#ff8a6a', 0.5), 46))
save_piece(
    'interactives/two_grabs/label', 330, 92,
    shade_flat(316, 80, 3, 0.45, 4) + rect(-158, -40, 316, 80, lin('#fbf0d6', PAPER, a=50), 3)
    + ''.join(circ(x, -31, 3.6, ball(BRASS)) for x in (-149, 149))
)


# ---- how they stand in the room
def small(c):
    b = rect(-62, -100, 124, 200, lin(tone(c, 0.3), c, tone(c, -0.4)), 10) + rect(-54, -92, 108, 122, metal(BRASS), 6)
    b += rect(-49, -87, 98, 112, lin(mix(c, NIGHT, 0.4), mix(c, NIGHT, 0.1)))
    b += poly([(-40, 4), (40, 4), (49, 25), (-49, 25)], MOSS)
    return b + rect(-30, 48, 60, 28, INK, 6) + circ(42, 60, 6, ball(BRASS)) + path('M-49 -87H-20L-49 -20Z', '#ffffff', opacity=0.1)


def pair(awake):
    s = cast(0, 100, 140, 14, 0.6) + move(small(RUST), -66, 0) + move(small(TIDE), 66, 0)
    if awake:
        s += rect(-8, -64, 16, 60, INK, 6)
        s += path('M-66 -86V-46Q-60 -30 -18 -32M66 -86V-46Q60 -30 18 -32', stroke=SLATE, stroke_width=4)
        s += move(g(head + claw(34, 0.9) + claw(-34, 0.9), transform='rotate(-90)'), -14, -32, 0.4)
        s += move(g(head + claw(34, 0.9) + claw(-34, 0.9), transform='rotate(90)'), 14, -32, 0.4)
        s += move(sign('heart', RUST, 22), 0, -62)
    else:
        s += ''.join(
            path(f'M{x} -87V-56', stroke=SLATE, stroke_width=3)
            + move(head + claw(34, 1.5) + claw(-34, 1.5), x, -42, 0.36) + move(t, x + u, 8, 0.36)
            for x, u, t in ((-66, -16, glove(RUST)), (66, 14, boot(AMBER)))
        )
    return s


save_piece('interactives/two_grabs/near', 290, 230, pair(False))
save_piece('interactives/two_grabs/near_awake', 290, 230, pair(True))
