"""Lorenz's house at night, cut into tiles: asleep on them, awake behind them."""
from folk import *
from rooms import door, globe

R.seed('lantern_picture')

W, H, C = 580, 464, 116  # and the side of a tile


def opening(shape, w, h, lit, seen='', c=PAPER):
    """A window; `seen` is who is at home, standing at 0, h / 2."""
    outline = {
        'square': f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z',
        'arched': f'M{-w / 2} {h / 2}V{-h / 2 + w / 2}A{w / 2} {w / 2} 0 0 1 {w / 2} {-h / 2 + w / 2}V{h / 2}Z',
        'round': f'M{-w / 2} 0A{w / 2} {h / 2} 0 0 1 {w / 2} 0A{w / 2} {h / 2} 0 0 1 {-w / 2} 0Z',
    }[shape]
    s = path(outline, stroke=tone(c, -0.25), stroke_width=9, stroke_linejoin='round')
    inside_ = rect(-w / 2, -h / 2, w, h, rad((0, '#fff6d2'), (0.6, '#ffcf7a'), (1, '#d9853f'), r=0.7) if lit else lin(tone(HARBOUR, -0.1), INK, a=50))
    inside_ += rect(-1.5, -h / 2, 3, h, tone(c, -0.3)) + rect(-w / 2, -h * 0.14, w, 3, tone(c, -0.3))
    inside_ += seen if lit else poly([(-w / 2, h * 0.1), (w * 0.1, -h / 2), (w * 0.3, -h / 2), (-w / 2, h * 0.4)], FOAM, opacity=0.1)
    return s + clip(inside_, outline) + path(outline, stroke=tone(c, -0.6), stroke_width=1.5) + rect(-w / 2 - 8, h / 2 + 3, w + 16, 6, tone(c, -0.1), 2)


def shutters(w, h, c):
    return ''.join(
        rect(x - 9, -h / 2 - 3, 18, h + 6, lin(tone(c, 0.2), tone(c, -0.3), a=0), 2)
        + threads([[(x - 6, y), (x + 6, y)] for y in range(round(-h / 2) + 4, round(h / 2), 7)], tone(c, -0.5), 1.4)
        for x in (-w / 2 - 15, w / 2 + 15)
    )


def box(w, c):
    """Flowers under a window."""
    return (
        ''.join(
            move(flower(R.choice([c, PAPER, AMBER]), 5, 6), x, R.uniform(-6, 0))
            for x in range(-w // 2 + 5, w // 2, 9)
        )
        + rect(-w / 2, 2, w, 11, tone(WALNUT, 0.1), 2)
    )


def house(lit):
    someone = lambda who, k=0.62: move(person(who), 0, 62, k)  # leans on the sill
    x = [-232, -116, 0, 116, 232]
    s = rect(-W / 2, -H / 2, W, H, lin(NIGHT, HARBOUR, mix(TIDE, PLUM, 0.3)))
    s += ''.join(circ(R.uniform(-W / 2, W / 2), R.uniform(-H / 2, -60), R.uniform(0.7, 1.8), FOAM) for _ in range(60))
    s += circ(-250, -196, 20, ball(LAMP)) + circ(-241, -201, 17, mix(NIGHT, HARBOUR, 0.25))
    # the roof
    s += rect(-176, -222, 34, 60, tone(RUST, -0.2)) + rect(-181, -226, 44, 10, tone(RUST, 0.05), 2)
    roof = [(-286, -108), (-196, -204), (176, -204), (286, -108)]
    s += poly(roof, lin(tone(SLATE, 0.2), tone(SLATE, -0.35)))
    s += clip(
        threads(
            [
                [(u + 10 * (v % 2) + d, -204 + v * 12 + (6 if d == 6 else 0)) for d in (0, 6, 12)]
                for v in range(9)
                for u in range(-290, 290, 20)
            ],
            tone(SLATE, -0.5), 1.4
        ),
        f'M{pts(roof)}Z'
    )
    for u, shape, who in ((-116, 'arched', drawing('owl', 34)), (0, 'round', move(sign('star', RUST, 34), 0, 0)), (116, 'arched', drawing('teddy-bear', 36))):
        s += move(
            poly([(-36, 34), (-36, -16), (0, -46), (36, -16), (36, 34)], tone(MIST, -0.15))
            + line([(-44, -10), (0, -48), (44, -10)], tone(RUST, -0.15), 8, False) + opening(shape, 34, 40, lit, who),
            u, -146
        )
    s += rect(208, -190, 48, 84, lin(tone(MIST, 0.1), tone(MIST, -0.4), a=0)) + poly([(200, -188), (232, -230), (264, -188)], RUST)  # a turret with a lamp
    s += move(opening('square', 26, 32, lit, circ(0, 0, 9, '#fffdf0')), 232, -160)
    s += cat(-238, -106, 0.36)
    # the walls
    s += boards(-270, -108, 540, 345, 23, tone(MIST, -0.12), upright=False, nails=False) + rect(-278, -112, 556, 10, tone(PAPER, -0.1), 2)
    s += rect(-274, 112, 548, 9, tone(PAPER, -0.15), 2) + rect(-61, -104, 7, 338, lin(tone(BRASS, 0.1), tone(BRASS, -0.5), a=0))
    upper = [
        shutters(32, 62, MOSS) + opening('arched', 32, 62, lit, someone('widow')),
        opening('square', 62, 56, lit, someone('captain', 0.52)) + move(box(66, RUST), 0, 36),
        opening('arched', 46, 76, lit, someone('lady', 0.56)) + move(threads([[(i, 14), (i, 40)] for i in range(-42, 43, 7)], INK, 2) + rect(-46, 11, 92, 4, INK) + rect(-46, 38, 92, 6, tone(WALNUT, -0.2)), 0, 4),
        opening('round', 62, 62, lit, move(model_ship(48), 0, 26)),
        shutters(34, 58, TIDE) + opening('square', 34, 58, lit, someone('baker', 0.52)),
    ]
    lower = [
        opening('square', 56, 56, lit, someone('sailor', 0.5)) + move(box(60, PLUM), 0, 36),
        shutters(40, 64, RUST) + opening('arched', 40, 64, lit, move(cat(0, 0, 0.62), 0, 33)),
        rect(-40, 34, 80, 16, metal(), 4) + line([(-28, 42), (28, 42)], tone(BRASS, -0.6), 3, False, stroke_dasharray='9 4') + opening('round', 44, 44, lit, drawing('mouse-face', 34)),
        opening('arched', 30, 66, lit, someone('lamplighter', 0.5)),
        shutters(40, 50, PLUM) + opening('square', 40, 50, lit, someone('girl', 0.55)),
    ]
    for row, y in ((upper, -50), (lower, 58)):
        s += ''.join(move(one, u, y) for u, one in zip(x, row))
    # the ground
    s += rect(-W / 2, 216, W, 20, tone(MOSS, -0.4)) + move(door(52, 92, RUST, what='eye'), 0, 218)
    s += rect(-44, 214, 88, 10, tone(SLATE, 0.2), 2) + rect(-54, 222, 108, 12, tone(SLATE, 0.05), 2)
    s += move(opening('square', 54, 46, lit, drawing('potted-plant', 36)), -116, 166) + move(opening('square', 54, 46, lit, move(globe(17), 0, 24)), 116, 166)
    s += barrel(152, 224, 30, 40) + rect(-158, 206, 76, 6, tone(HONEY, 0.1), 2) + rect(-150, 212, 6, 14, WALNUT) + rect(-96, 212, 6, 14, WALNUT)
    s += ''.join(move(bigleaf(vary(MOSS, 0.2), 46), u, 226, 1, a) for u, a in ((-262, -40), (-250, 0), (-240, 40), (-206, -30), (-200, 20)))
    s += rect(-227, 150, 5, 80, INK) + move(lantern(0, 0, 0.9, lit), -224, 126)
    s += vine([(276, 230), (262, 150), (272, 70), (258, 0), (270, -60)], MOSS, 15, 8) + vine([(268, 226), (230, 180), (196, 178)], MOSS, 13, 8)
    night = rect(-W / 2, -H / 2, W, H, '#e9c9a0' if lit else '#5f84a3', style='mix-blend-mode:multiply')
    if lit:
        for u in x:
            night += ''.join(glow(u, y, 74, AMBER, 0.34) for y in (-150, -50, 58, 168))
    return s + night


for lit, name in ((False, 'asleep'), (True, 'awake')):
    R.seed('lantern_picture')  # the same house both times
    picture = clip(house(lit), f'M{-W / 2} {-H / 2}h{W}v{H}h{-W}Z')
    save_piece(f'minigames/lantern_picture/{name}', W, H, picture)
    save(f'minigames/lantern_picture/{name}_small', W * 0.23, H * 0.23, picture, (-W / 2, -H / 2, W, H))  # for the gallery's wall

save_piece('minigames/lantern_picture/board', 740, 630, plate(W + 6, H + 6, 'dark', tone(BRASS, -0.15)))
edge_ = rect(
    -C / 2 + 0.8, -C / 2 + 0.8, C - 1.6, C - 1.6, 'none', 4,
    stroke=lin((0, '#ffe6ac', 0.6), (0.5, '#ffe6ac', 0.08), (1, '#04121a', 0.8), a=45), stroke_width=2
)
save_piece('minigames/lantern_picture/edge', C, C, edge_)
save_piece('minigames/lantern_picture/chosen', C + 28, C + 28, chosen(C, C, 8))
