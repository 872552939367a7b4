"""Sea charts, pins, twine and a model basin."""
from rooms import *

R.seed('chart_room')


def room(lit):
    return shell(TIDE, 'damask', WALNUT, 'boards', WALNUT) + move(window(230, 250, curtain=PLUM), 683, 236)


save_room('museum/chart_room', room, [(0, 0, 1100, 760)])
