"""Coin machines with painted glass, to stand or hang in a room. Each is drawn round 0, 0:

    save_piece('minigames/hen/exhibit', 190, 190, coin_machine(170, 170, TIDE, street))

What is behind the glass is drawn round its middle and cut to it: `behind_glass(w, h)` is how large that is.
"""
from pieces import *


def behind_glass(w, h):
    return w - 24, h - 58


def coin_machine(w, h, c, inside, crest=''):
    """A case with bulbs along its top, and below the glass a slot, a crank and a tray."""
    wide, high = behind_glass(w, h)
    y = -h / 2 + 16 + high / 2
    s = shade_flat(w, h, 12, 0.55, 6)
    s += path(f'M{-w / 2} {h / 2 - 8}V{-h / 2 + 8}Q{-w / 2} {-h / 2} {-w / 2 + 10} {-h / 2}H{w / 2 - 10}Q{w / 2} {-h / 2} {w / 2} {-h / 2 + 8}V{h / 2 - 8}Q{w / 2} {h / 2} {w / 2 - 8} {h / 2}H{-w / 2 + 8}Q{-w / 2} {h / 2} {-w / 2} {h / 2 - 8}Z', lin(tone(c, 0.3), c, tone(c, -0.42)))
    s += ''.join(circ(x, -h / 2 + 7, 3.2, LAMP, stroke=tone(BRASS, -0.2), stroke_width=1.2) for x in (w * (i / 8 - 0.5) * 0.9 for i in range(9)))
    s += rect(-wide / 2 - 4, y - high / 2 - 4, wide + 8, high + 8, metal(BRASS), 6)
    s += move(clip(inside, f'M{-wide / 2} {-high / 2}h{wide}v{high}h{-wide}Z'), 0, y)
    s += path(f'M{-wide / 2} {y - high / 2}h{wide * 0.3}L{-wide / 2} {y + high * 0.3}Z', '#ffffff', opacity=0.12)
    foot = h / 2 - 21
    s += rect(-w * 0.16, foot - 10, w * 0.32, 21, INK, 5, stroke=BRASS, stroke_width=2)
    s += rect(-w * 0.37, foot - 10, 16, 20, metal(BRASS), 3) + rect(-w * 0.37 + 6.5, foot - 6, 3, 12, INK)
    s += circ(w * 0.33, foot, 9, metal(BRASS)) + line([(w * 0.33, foot), (w * 0.33 + 9, foot - 8)], tone(BRASS, -0.4), 4, False) + circ(w * 0.33 + 10, foot - 9, 4.5, ball(RUST))
    return s + (move(crest, 0, -h / 2) if crest else '')
