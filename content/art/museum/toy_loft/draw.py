"""Rafters, sawdust, tin and painted wood; everything has its peg."""
from rooms import *

R.seed('toy_loft')


def room(lit):
    return shell(HONEY, 'damask', WALNUT, 'boards', HONEY) + move(window(230, 250, curtain=PLUM), 683, 236)


save_room('museum/toy_loft', room, [(0, 0, 1100, 760)])
