"""Wax figures on plinths, and an old photograph of how they stood, taken from behind."""
import json

from folk import *
from places import places
from rooms import plinth

R.seed('wax_figures')


def stage(objects):
    """What the scene says of the figures: who they are, and where each belongs."""
    for thing in objects:
        for part in thing.get('components', []):
            if part['type'] == 'MmgMainCharactersStage':
                return part
        if found := stage(thing.get('children', [])):
            return found
    return None


GAME = stage(json.loads((ART.parent / 'scenes' / 'mg_wax_figures.json').read_text()))
(LEFT_, UP), POINTS = places('mg_wax_figures', 'board')[0], GAME['_points']
SIZE, FOOT_ = 0.86, 84  # how large they are, and where their feet are in their pictures

board = gilded(600, 490, 'velvet')
for x, y in POINTS:
    board += move(plinth(92, 44), x - LEFT_, -y - UP + FOOT_ + 52)
save_piece('minigames/wax_figures/board', 740, 600, board)

for who in GAME['_figures']:
    save_piece(f'minigames/wax_figures/{who}', 116, 184, move(person(who), 0, FOOT_, SIZE))
save_piece('minigames/wax_figures/chosen', 142, 210, chosen(112, 180, 20))

# From behind, left is right, and the back row stands in front.
seen = rect(-220, -180, 440, 360, lin(tone(PLUM, 0.3), tone(PLUM, -0.2))) + rect(-220, -20, 440, 200, lin(HONEY, tone(HONEY, -0.3)))
group = [(*POINTS[at], who) for who, at in zip(GAME['_figures'], GAME['_winPositions'])]
middle, back_row = sum(x for x, _, _ in group) / len(group), max(y for _, y, _ in group)
for x, y, who in sorted(group, key=lambda one: one[1]):
    size, foot = (0.8, 122) if y == back_row else (0.62, 8)
    seen += move(person(who, back=True), (middle - x) * size * 0.74, foot, size)
save_piece('minigames/wax_figures/photo', 440, 360, photo(350, 270, seen) + move(pin(RUST), 0, -138))
