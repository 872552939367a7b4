"""The entrance hall of the museum: five doors, each with the sign of its room, one to the back stairs, and between them
one without a handle.

Doors stand at the places that the scene rm_museum_hall gives them; `ajar` is laid over one that is open.
"""
from rooms import *

R.seed('hall')

DOORS = [(258, RUST, 'eye'), (396, HONEY, 'star'), (534, SLATE, 'flame'), (836, MOSS, 'leaf'), (974, TIDE, 'anchor'), (1112, UMBER, 'up')]


def hall(lit):
    s = shell(HARBOUR, 'damask', WALNUT, 'chequer', mix(PAPER, HONEY, 0.3))
    for x, colour, what in DOORS:
        s += move(door(92, 208, colour, what=what), x, FOOT)
    s += move(painting(70, 88, 'cat'), 327, 168) + move(painting(92, 66, 'ship'), 905, 166)
    s += move(window(150, 96, arched=False, columns=5, rows=2), 685, 148)
    s += move(door(112, 232, PLUM, handle=False, what='moon'), 685, FOOT)
    s += move(shade_round(37) + disc(37, WALNUT) + clockface(0, 0, 30, (11, 25)), 1112, 168)
    s += move(rug(520, 120), 683, 622)
    s += move(counter(270, 108), 262, 664) + g(old_books(), transform='translate(204 543) scale(.5 .24)')
    s += move(drawing('bellhop-bell', 44, stands=True), 320, 526)
    s += move(chandelier(250, lit, 18), 683, 0)
    return s


front = near(move(drape(260, 830, PLUM), 76, -20) + move(plant(330), 1318, 806))
save_room('museum/hall', hall, [(0, 214, 820, 560), (-383, 54, 560, 620), (377, 54, 560, 620)], front, window_at=(683, 140))

# A door that is open: warm light in its gap and on the floor before it.
gap = rect(-46, -208, 92, 208, INK) + rect(-46, -208, 92, 208, lin('#7a4a26', '#ffd894', '#c47a38', a=0))
gap += poly([(-46, -208), (-22, -196), (-22, -6), (-46, 0)], lin(UMBER, WALNUT, a=0)) + glow(6, -90, 120, LAMP, 0.7)
gap += poly([(-46, 0), (46, 0), (92, 74), (-74, 74)], lin((0, '#ffd894', 0.5), (1, '#ffd894', 0)))
save('museum/hall/ajar', 200, 300, gap, (-100, -216, 200, 300))

for burns in (False, True):
    save_piece(f'museum/house/lamp{"_lit" * burns}', 60, 60, bulb(12, burns))
    save_piece(f'museum/hall/light{"_lit" * burns}', 40, 40, bulb(7, burns))
