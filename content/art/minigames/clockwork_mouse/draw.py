"""Tin tracks on a kitchen oilcloth, mousetraps, and a clockwork mouse that follows orders to the letter."""
from corners import *
from places import objects

R.seed('clockwork_mouse')
TIN = mix(SLATE, FOAM, 0.45)


def cloth(w, h, c):
    """Checked oilcloth in a tray."""
    s = shade_flat(w + 40, h + 40, 20, 0.6, 12) + rect(-w / 2 - 20, -h / 2 - 20, w + 40, h + 40, lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.35), a=55), 22)
    s += rect(-w / 2, -h / 2, w, h, mix(PAPER, FOAM, 0.3), 8)
    field = ''.join(rect(x, -h / 2, 23, h, c, opacity=0.42) for x in range(int(-w / 2), int(w / 2), 46))
    field += ''.join(rect(-w / 2, y, w, 23, c, opacity=0.42) for y in range(int(-h / 2), int(h / 2), 46))
    s += clip(field, f'M{-w / 2} {-h / 2}H{w / 2}V{h / 2}H{-w / 2}Z')
    s += rect(-w / 2, -h / 2, w, h, lin((0, '#04121a', 0.35), (0.25, '#04121a', 0), (1, '#04121a', 0.3), a=60), 8)
    return s + rect(-w / 2, -h / 2, w, h, 'none', 8, stroke='#04121a', stroke_width=6, opacity=0.3)


def tracks(tracks_):
    """A groove between two rims of tin, and a turntable at each crossing."""
    part = tracks_['components'][0]
    rows, (px, py), (d, _) = part['_layout'], part['_pivot'], part['_offset']
    at = lambda i, j: rows[j][i] if 0 <= j < len(rows) and 0 <= i < len(rows[j]) else ' '
    lines, discs, goal = [], '', None
    for j, row in enumerate(rows):
        for i, what in enumerate(row):
            x, y = px + i * d, -py + j * d
            if what in 'oSF':
                discs += circ(x + 3, y + 7, 33, '#04121a', opacity=0.35, filter=blur(3))
                discs += circ(x, y, 32, lin(tone(TIN, 0.35), TIN, tone(TIN, -0.35), a=55))
                discs += circ(x, y, 25, tone(TIN, -0.12))
                discs += circ(x, y, 25, 'none', stroke=tone(TIN, 0.4), stroke_width=2)
                discs += ''.join(
                    circ(x + u, y + v, 2.6, tone(TIN, -0.5))
                    for u, v in ((-18, 0), (18, 0), (0, -18), (0, 18))
                )
            if what == 'F':
                goal = x, y
            flat = what == '-' or what == 'x' and at(i - 1, j) in 'oSF-' and at(i + 1, j) in 'oSF-' and at(i - 1, j) != ' ' and at(i + 1, j) != ' '
            if what in '-|x':
                lines.append([(x - d, y), (x + d, y)] if flat else [(x, y - d), (x, y + d)])
    s = g(threads(lines, '#04121a', 32), transform='translate(3 7)', opacity=0.35, filter=blur(3))
    s += threads(lines, tone(TIN, -0.35), 31) + threads(lines, tone(TIN, 0.3), 27) + threads(lines, tone(TIN, -0.3), 17)
    s += threads(lines, tone(TIN, -0.05), 13)
    return s + discs, goal


def cheese(r):
    s = g(
        path(f'M{-r} {r * 0.3}L{r * 0.2} {-r * 0.7}L{r} {r * 0.1}V{r * 0.6}H{-r}Z', '#04121a'),
        transform='translate(3 6)', opacity=0.4, filter=blur(3)
    )
    s += path(f'M{-r} {r * 0.2}L{r * 0.2} {-r * 0.7}L{r} {r * 0.2}Z', tone(AMBER, 0.4))
    s += path(f'M{-r} {r * 0.2}H{r}V{r * 0.7}H{-r}Z', lin(tone(AMBER, 0.2), tone(AMBER, -0.12)))
    return (
        s
        + ''.join(
            circ(x * r, y * r, q * r, tone(AMBER, -0.3), q * r * 0.8)
            for x, y, q in ((-0.5, 0.45, 0.14), (0.1, 0.5, 0.1), (0.6, 0.42, 0.16), (0.2, -0.2, 0.12))
        )
    )


def winding_key(s=1.0):
    """Two flat wings on a tube, as they stick in the backs of toys."""
    wings = path(
        'M0 -4Q-6 -20 -20 -20Q-33 -19 -32 -7Q-31 5 -18 5Q-7 5 0 2Q7 5 18 5Q31 5 32 -7Q33 -19 20 -20Q6 -20 0 -4Z',
        metal(), stroke=tone(BRASS, -0.5), stroke_width=1.6
    )
    return move(
        rect(-5.5, -6, 11, 32, tube(BRASS), 3) + rect(-5.5, 20, 11, 5, tone(BRASS, -0.45), 1) + wings
        + path(
            'M-25 -13Q-19 -17 -12 -13M12 -13Q19 -17 25 -13', stroke='#fff6d8', stroke_width=2.6, stroke_linecap='round'
        )
        + circ(0, -3, 4, tone(BRASS, 0.35)),
        0, 0, s
    )


for i, (scene, c) in enumerate(zip(objects('mg_clockwork_mouse', 'tracks'), (RUST, HARBOUR)), 1):
    laid, (x, y) = tracks(scene)
    prize = move(halo(40, LAMP, 0.6) + shade_round(20, 0.3) + winding_key(1.1), x, y) if i == 1 else move(halo(40, LAMP, 0.6) + cheese(26), x, y)
    save_piece(f'minigames/clockwork_mouse/board_{i}', 900, 640, cloth(830, 560, c) + laid + prize)

# ---- what is on the tracks


def trap(sprung):
    s = shade_flat(56, 64, 5, 0.6, 6) + rect(-29, -33, 58, 66, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.3), a=55), 5) + fibres(-29, -33, 58, 66, HONEY, True)
    s += line([(-24, 4), (24, 4)], tone(SLATE, 0.2), 5, False) + ''.join(circ(x, 4, 4.5, 'none', stroke=SLATE, stroke_width=2.4) for x in range(-20, 24, 8))
    if sprung:
        return (
            s + path('M-22 4V-25H22V4', stroke=tone(SLATE, 0.45), stroke_width=5, stroke_linejoin='round')
            + move(cheese(9), 0, -12)
            + ''.join(line([(x, y), (x * 1.3, y * 1.3)], RUST, 3.4) for x, y in ((-27, -27), (27, -27), (0, -33)))
        )
    return s + path('M-22 4V28H22V4', stroke=tone(SLATE, 0.45), stroke_width=5, stroke_linejoin='round') + move(cheese(13), 0, -15)


save_piece('minigames/clockwork_mouse/trap', 84, 84, trap(False))
save_piece('minigames/clockwork_mouse/trap_sprung', 84, 84, trap(True))


def mouse(wound):
    """From above, its nose up; lit evenly, since it turns."""
    c = mix(MIST, SLATE, 0.35)
    s = g(circ(0, 4, 25, '#04121a', 34), opacity=0.4, filter=blur(5))
    s += path('M0 30Q14 40 4 50Q-4 54 -10 48', stroke=RUST, stroke_width=4, stroke_linecap='round')
    s += path(
        'M0 -40Q25 -14 24 10Q22 34 0 34Q-22 34 -24 10Q-25 -14 0 -40Z',
        rad((0, tone(c, 0.45)), (0.6, c), (1, tone(c, -0.35)), c=(0.5, 0.5), r=0.6)
    )
    s += path('M-22 14Q0 22 22 14M0 -8V32', stroke=tone(c, -0.35), stroke_width=1.6, opacity=0.7)
    s += ''.join(circ(x, -14, 11, tone(c, -0.1)) + circ(x, -14, 7, '#d9a49a') for x in (-18, 18))
    s += ''.join(circ(x, -25, 3, INK) for x in (-7, 7)) + circ(0, -39, 4.5, RUST)
    s += line([(-6, -35), (-22, -40)], FOAM, 1.4, False) + line([(6, -35), (22, -40)], FOAM, 1.4, False)
    s += ''.join(circ(x, y, 1.8, tone(c, -0.5)) for x, y in ((-15, 2), (15, 2), (-14, 24), (14, 24)))
    return s + (move(winding_key(0.8), 0, 10) if wound else circ(0, 10, 5.5, tone(c, -0.5)) + rect(-2.2, 7.8, 4.4, 4.4, INK))


save_piece('minigames/clockwork_mouse/mouse', 92, 112, mouse(False))
save_piece('minigames/clockwork_mouse/mouse_wound', 92, 112, mouse(True))

# ---- the orders: a card with nine places, a button to let it go, and a switch between list and word

card_ = shade_flat(218, 218, 5, 0.5, 7) + path('M-108 -108H84L108 -84V108H-108Z', lin(tone(PAPER, 0.25), PAPER, tone(PAPER, -0.18), a=55))
card_ += ''.join(
    rect(x - 28, y - 28, 56, 56, tone(PAPER, -0.14), 8)
    + rect(x - 28, y - 28, 56, 56, 'none', 8, stroke=tone(PAPER, -0.4), stroke_width=1.8)
    for x in (-64, 0, 64)
    for y in (-64, 0, 64)
)
save_piece('minigames/clockwork_mouse/card', 230, 230, card_)
for name, turn in (('up', 0), ('right', 90), ('down', 180), ('left', 270)):
    save_piece(
        f'minigames/clockwork_mouse/order_{name}', 52, 52,
        g(
            path(
                'M0 -19L17 -1H7V18H-7V-1H-17Z', tone(RUST, -0.15), stroke=tone(RUST, -0.15), stroke_width=3,
                stroke_linejoin='round'
            ),
            transform=f'rotate({turn})'
        )
    )
save_piece(
    'minigames/clockwork_mouse/go', 104, 104,
    shade_round(43, 0.55) + circ(0, 0, 46, metal()) + circ(0, 0, 38, ball(MOSS))
    + path('M-11 -18L19 0L-11 18Z', PAPER, stroke=PAPER, stroke_width=6, stroke_linejoin='round')
)
save_piece('minigames/clockwork_mouse/knob', 56, 56, shade_round(20, 0.5) + circ(0, 0, 21, metal()) + circ(0, 0, 17, ball(RUST)))
for on in (False, True):
    mark_ = lambda many: ''.join(
        path(
            f'M{x} -7L{x + 7} 0L{x} 7', stroke=PAPER, stroke_width=3.6, stroke_linecap='round', stroke_linejoin='round'
        )
        for x in ((-12, -3, 6) if many else (-4,))
    )
    s = shade_flat(98, 64, 30, 0.5, 5) + rect(-50, -33, 100, 66, metal(), 33)
    s += rect(-44, -27, 88, 54, lin(INK, HARBOUR), 27) + g(move(mark_(True), -22, 0), opacity=0.85)
    s += g(move(mark_(False), 22, 0), opacity=0.85)
    x = 22 if on else -22
    save_piece(f'minigames/clockwork_mouse/at_once_{"on" if on else "off"}', 110, 84, s + circ(x, 0, 25, ball(AMBER)) + g(move(mark_(not on), x, 0)))
save_piece(
    'minigames/clockwork_mouse/exhibit', 190, 130,
    cast(0, 40, 88, 16, 0.5) + circ(0, 8, 84, lin(tone(TIN, 0.3), TIN, tone(TIN, -0.35), a=55), 46)
    + circ(0, 5, 70, tone(TIN, -0.3), 36) + circ(0, 5, 54, mix(PAPER, RUST, 0.4), 26)
)
