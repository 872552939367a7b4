"""Wax figures on plinths, and an old photograph of how they stood, taken from behind."""
from folk import *
from places import objects, place_of
from rooms import plinth

R.seed('wax_figures')


# Who they are, where they can stand, and where each belongs.
GAME = next(objects('mg_wax_figures', 'figures'))['components'][-1]
POINTS, (X, Y) = GAME['_points'], place_of('mg_wax_figures', 'board')
SIZE, FOOT_ = 0.86, 84  # how large they are, and where their feet are in their pictures

board = gilded(600, 490, 'velvet')
for x, y in POINTS:
    board += move(plinth(92, 44), x - X, -y - Y + FOOT_ + 52)
save_piece('minigames/wax_figures/board', 740, 600, board)

for who in GAME['_figures']:
    save_piece(f'minigames/wax_figures/{who}', 116, 184, move(person(who), 0, FOOT_, SIZE))
    save_piece(f'minigames/wax_figures/{who}_back', 116, 184, move(person(who, back=True), 0, FOOT_, SIZE))
save_piece('minigames/wax_figures/chosen', 142, 210, chosen(112, 180, 20))

# From behind, left is right, and the back row stands in front.
seen = rect(-220, -180, 440, 360, lin(tone(PLUM, 0.3), tone(PLUM, -0.2))) + rect(-220, -20, 440, 200, lin(HONEY, tone(HONEY, -0.3)))
group = [(*POINTS[at], who) for who, at in zip(GAME['_figures'], GAME['_winPositions'])]
middle, back_row = sum(x for x, _, _ in group) / len(group), max(y for _, y, _ in group)
for x, y, who in sorted(group, key=lambda one: one[1]):
    size, foot = (0.8, 122) if y == back_row else (0.62, 8)
    seen += move(person(who, back=True), (middle - x) * size * 0.74, foot, size)
save_piece('minigames/wax_figures/photo', 440, 360, photo(350, 270, seen) + move(pin(RUST), 0, -138))
