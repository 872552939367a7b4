"""The entrance hall of the museum: the harbour in its great window, tickets at the left, and a door without a handle."""
from rooms import *

R.seed('hall')


def hall(lit):
    s = shell(HARBOUR, 'damask', WALNUT, 'chequer', mix(PAPER, HONEY, 0.3))
    s += move(window(250, 300, curtain=RUST), 683, 232)
    s += move(painting(84, 108, 'cat'), 440, 176) + move(painting(112, 78, 'ship'), 934, 170)
    s += move(wall_lamp(lit), 1130, 190, 1.25) + move(wall_lamp(lit), 212, 230, 1.25)
    s += move(door(104, 226, TIDE, what='anchor', glass=True), 312, FOOT) + move(
        door(104, 226, PLUM, handle=False, what='moon'), 1078, FOOT
    )
    s += move(long_clock(236), 438, FOOT + 8) + move(cabinet(150, 200, 3), 934, FOOT + 8)
    s += move(rug(560, 130), 683, 646)
    s += (
        move(counter(270, 108), 262, 652)
        + g(old_books(), transform='translate(204 531) scale(.5 .24)')
        + move(drawing('bellhop-bell', 44, stands=True), 320, 514)
    )
    s += move(plinth(92, 118, what='light'), 1104, 650) + move(dome(92, 146, move(model_ship(76), 0, -8)), 1104, 524)
    s += move(barrier(210, 78), 683, 590) + move(chandelier(250, lit, 30), 683, 8)
    return s


front = near(move(drape(260, 830, PLUM), 76, -20) + move(plant(330), 1318, 806))
save_room(
    'museum/hall',
    hall,
    [(0, -234, 800, 600), (-383, -84, 560, 600), (357, -84, 560, 620), (-433, 136, 560, 540), (421, 156, 520, 560)],
    front,
)
