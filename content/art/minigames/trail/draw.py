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

# Twine with an arrowhead, which keep their shape when it is stretched.
twine = line([(-46, 3), (34, 3)], '#04121a', 8, False, opacity=0.3) + line([(-46, 0), (30, 0)], tone(RUST, -0.2), 7, False)
twine += line([(-46, -1.5), (30, -1.5)], tone(RUST, 0.4), 2, False)
twine += poly([(46, 0), (16, -16), (23, 0), (16, 16)], lin(tone(RUST, 0.3), tone(RUST, -0.2)))
save_piece('minigames/trail/twine', 100, 40, twine)
