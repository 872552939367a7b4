"""Dark panels with brass knobs and little windows."""
from rooms import *

R.seed('hall_of_switches')


def room(lit):
    return shell(SLATE, 'damask', UMBER, 'chequer', SLATE) + move(window(230, 250, curtain=PLUM), 683, 236)


save_room('museum/hall_of_switches', room, [(0, 0, 1100, 760)])
