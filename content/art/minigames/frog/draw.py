"""A frog on a pond, seen from above, leaves that it can hop to, and the flower on which it likes to end."""
from corners import *

R.seed('frog')


def lily(r, c, notch):
    """A round leaf with its notch; the water shows through under it."""
    at = lambda q, d: (d * math.cos(math.radians(q)), d * math.sin(math.radians(q)))
    ring = [at(notch + q, r * R.uniform(0.95, 1.02)) for q in range(16, 345, 18)]
    outline = path(
        smooth([at(notch, r * 0.12)] + ring, k=0.12),
        rad((0, tone(c, 0.42)), (0.6, c), (1, tone(c, -0.34)), c=(0.36, 0.3), r=0.8), stroke=tone(c, 0.45),
        stroke_width=1.6
    )
    shadow = move(circ(0, 0, r, '#04121a', opacity=0.42, filter=blur(5)), 5, 9)
    veins = threads([[at(notch + q, r * 0.12), at(notch + q, r * 0.86)] for q in range(36, 340, 36)], tone(c, 0.5), 1.8, opacity=0.55)
    return shadow + outline + veins


leaf_ = lily(50, mix(LEAF, MOSS, 0.4), -40)
save_piece('minigames/frog/leaf', 124, 124, leaf_)
bloom = ''.join(
    leaf(0, 0, r, q, tone(c, R.uniform(0, 0.15)), 0.34)
    for r, c, start in ((44, mix(PLUM, PAPER, 0.45), 0), (33, mix(PLUM, PAPER, 0.68), 22), (22, PAPER, 0))
    for q in range(start, 360 + start, 45)
)
save_piece('minigames/frog/flower', 124, 124, lily(54, mix(MOSS, HARBOUR, 0.2), 120) + bloom + circ(0, 0, 8, ball(AMBER)))
save_piece('minigames/frog/target', 124, 124, may_go(51))

# ---------- the frog turns, so no side of it is lit
SKIN = mix(LEAF, AMBER, 0.3)
dark = tone(SKIN, -0.5)
limb = lambda d, w: path(
    d, stroke=dark, stroke_width=w + 3, stroke_linecap='round', stroke_linejoin='round'
) + path(d, stroke=SKIN, stroke_width=w, stroke_linecap='round', stroke_linejoin='round')
both = lambda b: b + g(b, transform='scale(-1 1)')


def frog(arm, leg):
    drawn = circ(0, 6, 34, '#04121a', opacity=0.4, filter=blur(6))
    drawn += both(limb(leg, 9) + limb(arm, 7))
    drawn += path(
        'M0 -36C16 -36 24 -22 24 -4C24 18 14 32 0 32C-14 32 -24 18 -24 -4C-24 -22 -16 -36 0 -36Z',
        rad((0, tone(SKIN, 0.3)), (0.7, SKIN), (1, tone(SKIN, -0.2))), stroke=dark, stroke_width=1.8
    )
    return (
        drawn
        + both(
            path('M8 -14Q14 6 7 26', stroke=tone(SKIN, -0.3), stroke_width=3, stroke_linecap='round')
            + circ(13, -26, 8.5, tone(SKIN, 0.2), stroke=dark, stroke_width=1.6) + circ(13.5, -28, 4, INK)
            + circ(12.3, -29.6, 1.3, FOAM)
        )
    )


save_piece('minigames/frog/frog', 100, 100, frog('M14 -8L30 -18L28 -30', 'M12 20L34 8L26 32L36 38'))
save_piece('minigames/frog/frog_leaps', 100, 100, g(frog('M14 -14L26 -28L22 -44', 'M10 22L20 34L14 46L20 58'), transform='translate(0 -6) scale(0.88)'))

stone = blob([(-60, 10), (-40, -34), (10, -44), (56, -20), (62, 20), (20, 44), (-36, 42)], lin(tone(SLATE, 0.4), SLATE, tone(SLATE, -0.4), a=55))
save_piece('minigames/frog/stone', 170, 150, g(stone, filter=rim()) + move(drawing('snail', 60), 4, -16))

# the snail has seen many a leap
card = rect(-4, 0, 8, 74, lin(tone(HONEY, 0.1), tone(HONEY, -0.4)), 3) + shade_flat(84, 62, 8, 0.4, 4)
card += rect(-42, -31, 84, 62, lin('#fbeed0', PAPER, '#d3bb8c', a=55), 8)
save_piece('minigames/frog/full_marks', 100, 160, card + sign('10', RUST, 46))
