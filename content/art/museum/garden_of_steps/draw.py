"""A roof garden with boards of stone, turf and water."""
from rooms import *

R.seed('garden_of_steps')


def room(lit):
    return shell(MOSS, 'damask', WALNUT, 'flags', SLATE) + move(window(230, 250, curtain=PLUM), 683, 236)


save_room('museum/garden_of_steps', room, [(0, 0, 1100, 760)])
