"""A smuggler's clues on a sea chart. Each bears a small mark: what comes next, or in the fog what
comes after the next one."""
from corners import *

R.seed('trail')


def clue(what, hint):
    s = disc(50, PAPER, what, UMBER, HONEY)
    return s + (move(disc(19, RUST, hint, LAMP), 36, 36) if hint else '')


THERE = ['moon', 'bell', 'anchor', 'key', 'crown']
for i, what in enumerate(THERE):
    save_piece(f'minigames/trail/there_{i + 1}', 128, 128, clue(what, (THERE + ['cross'])[i + 1]))

FOG = ['bird', 'shell', 'light', 'leaf', 'boat', 'star', 'cat']
for i, what in enumerate(FOG):
    save_piece(f'minigames/trail/fog_{i + 1}', 128, 128, clue(what, (FOG + ['', 'cross'])[i + 2]))

# Round the clue under the pointer; what is picked shines.
ring = circ(0, 0, 62, 'none', stroke=UMBER, stroke_width=6, opacity=0.35)
ring += circ(0, 0, 62, 'none', stroke=LAMP, stroke_width=3.2, stroke_dasharray='11 8.5', stroke_linecap='round')
save_piece('minigames/trail/pointed_at', 140, 140, ring)

# Twine with an arrowhead, which keep their shape when it is stretched.
twine = line([(-46, 3), (34, 3)], '#04121a', 8, False, opacity=0.3) + line([(-46, 0), (30, 0)], tone(RUST, -0.2), 7, False)
twine += line([(-46, -1.5), (30, -1.5)], tone(RUST, 0.4), 2, False)
twine += poly([(46, 0), (16, -16), (23, 0), (16, 16)], lin(tone(RUST, 0.3), tone(RUST, -0.2)))
save_piece('minigames/trail/twine', 100, 40, twine)

# What all this was for: a chest, and in it the next map.
chest = cast(0, 74, 92, 14, 0.8) + path('M-84 -34Q-84 -78 0 -78Q84 -78 84 -34Z', lin(tone(WALNUT, -0.3), tone(WALNUT, -0.6)), stroke=metal(), stroke_width=6)
chest += rect(-86, -36, 172, 30, INK) + rect(-86, -12, 172, 84, lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.4)), 6) + fibres(-82, -8, 164, 76, WALNUT)
chest += ''.join(rect(x, -13, 14, 86, metal(), 2) for x in (-70, 56)) + rect(-88, -16, 176, 12, metal(), 3)
chest += circ(0, 12, 15, metal()) + rect(-3, 6, 6, 14, INK, 2)
save_piece('minigames/trail/chest', 220, 190, chest)
small = rect(-52, -40, 104, 80, lin(tone(PAPER, 0.4), tone(PAPER, -0.1), a=40), 3, stroke=tone(PAPER, -0.4), stroke_width=1.5)
small += line([(-36, 20), (-14, -6), (8, 14), (26, -12)], RUST, 4, False, stroke_dasharray='8 6') + move(sign('cross', RUST, 26), 32, -18)
save_piece('minigames/trail/map', 130, 110, small)
