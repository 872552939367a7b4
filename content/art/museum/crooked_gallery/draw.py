"""Frames, shelves and plinths that nobody hung straight."""
from rooms import *

R.seed('crooked_gallery')


def room(lit):
    return shell(RUST, 'damask', WALNUT, 'boards', HONEY) + move(window(230, 250, curtain=PLUM), 683, 236)


save_room('museum/crooked_gallery', room, [(0, 0, 1100, 760)])
