"""The way home: an album with the signs that a dog passes, and the map on which he passes them."""
from corners import *
from papers import paper
from places import objects, places

R.seed('way_home')

SIGNS_ON_THE_WAY = {'fish': TIDE, 'bell': tone(BRASS, -0.1), 'leaf': MOSS, 'flame': RUST, 'boat': HARBOUR}


def hanging(what, c):
    """A shop's sign on its iron arm."""
    s = line([(-46, -34), (34, -34)], INK, 5, False) + line([(-46, -14), (-20, -34)], INK, 3.5) + circ(38, -34, 4, INK)
    s += line([(-16, -34), (-16, -22)], INK, 2.5) + line([(22, -34), (22, -22)], INK, 2.5)
    return s + move(disc(34, c, what), 3, 14)


def photo(what, c):
    s = shade_flat(132, 148, 3, 0.45, 4) + rect(-66, -74, 132, 148, lin('#fff3d8', PAPER, a=55), 3)
    s += rect(-57, -65, 114, 112, lin(tone(MIST, 0.2), mix(c, MIST, 0.6), a=70))
    s += ''.join(rect(x, -65, 2, 112, INK, opacity=0.08) for x in (-30, 0, 30))
    return s + move(hanging(what, c), 0, -8) + pencil([(-38, 60), (-8, 57), (14, 61), (36, 58)], UMBER, 2)


for name, colour in SIGNS_ON_THE_WAY.items():
    save_piece(f'minigames/way_home/photo_{name}', 160, 176, photo(name, colour))
    save_piece(f'minigames/way_home/{name}', 92, 92, disc(35, colour, name))

# ---- the album: what was taken out leaves its corners behind

album = book(740, 410, RUST)
for x, y in places('mg_way_home', 'photo_?', around='album'):
    album += move(rect(-60, -68, 120, 136, tone(PAPER, -0.16), 3, opacity=0.6), x, y)
    for u, v in ((-1, -1), (1, -1), (1, 1), (-1, 1)):
        album += poly([(x + u * 66, y + v * 74), (x + u * 42, y + v * 74), (x + u * 66, y + v * 50)], UMBER, opacity=0.7)
paw = circ(0, 5, 8, UMBER, 7) + ''.join(circ(a, b, 3.6, UMBER) for a, b in ((-10, -4), (-4, -10), (4, -10), (10, -4)))
for i, (x, y) in enumerate(((52, 150), (84, 118), (128, 128), (170, 92), (204, 30), (236, -18), (230, -72), (276, -104))):
    album += g(move(paw, x, y, 1, (40, 70, 60, 50, 30, 20, 10, 40)[i]), opacity=0.35)
album += move(drawing('dog-face', 86, -6), -72, 124)
save_piece('minigames/way_home/album', 860, 520, album)

# ---- the map

town = paper(800, 520, PAPER, folds='++', seed=5)
tiles = list(zip(objects('mg_way_home', 'tile_*'), places('mg_way_home', 'tile_*', around='map')))
streets = [[(x - 46, y + R.uniform(-2, 2)), (x + 46, y + R.uniform(-2, 2))] for _, (x, y) in tiles]
streets += [[(x + R.uniform(-2, 2), y - 46), (x + R.uniform(-2, 2), y + 46)] for _, (x, y) in tiles]
town += threads(streets, HONEY, 7, opacity=0.28)
for thing, (x, y) in tiles:
    what = thing['components'][0]['_sprite'].split('/')[-1]
    town += circ(x, y, 31, tone(PAPER, 0.2)) + circ(x, y, 31, 'none', stroke=HONEY, stroke_width=2)
    if what in SIGNS_ON_THE_WAY:
        town += move(sign(what, tone(UMBER, 0.12), 38), x, y)
save_piece('minigames/way_home/map', 860, 560, town)

save_piece('minigames/way_home/dog', 92, 92, disc(38, PAPER) + drawing('dog-face', 58))
paw = circ(0, 7, 11, UMBER, 9) + ''.join(circ(x, y, 4.6, UMBER) for x, y in ((-13, -3), (-5, -11), (5, -11), (13, -3)))
save_piece('minigames/way_home/gone', 92, 92, disc(38, PAPER) + paw)
save_piece('minigames/way_home/at_home', 150, 150, halo(74, LAMP, 0.9) + drawing('dog-face', 92))
save_piece('minigames/way_home/home', 92, 92, disc(38, PAPER) + move(drawing('house', 54), 0, -2) + move(disc(15, HARBOUR, 'boat'), 22, 24))
save_piece('minigames/way_home/road', 92, 20, rect(-46, -5, 92, 10, RUST, 5))
save_piece('minigames/way_home/open', 112, 112, may_go(40))

# ---- the signs in their order, which begins again

tasks = shade_flat(690, 92, 46, 0.5, 5) + rect(-345, -46, 690, 92, lin(tone(HONEY, 0.1), WALNUT), 46, filter=rim(2, 5))
spots = places('mg_way_home', 'task_?', around='tasks')
for x, y in spots:
    tasks += move(hollow(38), x, y)
for (x, y), _ in zip(spots, spots[1:]):
    tasks += move(sign('right', LAMP, 18), x + 54, y)
tasks += path('M262 18Q300 18 300 0Q300 -18 274 -18', stroke=LAMP, stroke_width=5, stroke_linecap='round') + move(sign('left', LAMP, 20), 270, -18)
save_piece('minigames/way_home/tasks', 720, 110, tasks)
save_piece('minigames/way_home/all_tasks', 720, 110, ''.join(move(disc(32, c, what), x, y) for (what, c), (x, y) in zip(SIGNS_ON_THE_WAY.items(), spots)))
save_piece('minigames/way_home/next', 112, 112, chosen(41))

# ---- in its room: a kennel made of a crate

s = cast(0, 66, 92, 12) + rect(-66, -20, 132, 84, lin(tone(HONEY, 0.1), tone(HONEY, -0.3)), 3) + fibres(-66, -20, 132, 84, HONEY)
s += poly([(-84, -14), (0, -66), (84, -14), (74, 0), (0, -44), (-74, 0)], lin(tone(RUST, 0.15), tone(RUST, -0.25)), filter=rim(1.5, 4))
s += poly([(-66, -6), (0, -46), (66, -6), (66, 4), (-66, 4)], tone(HONEY, -0.1)) + path('M-30 64V18A30 30 0 0 1 30 18V64Z', lin(INK, tone(UMBER, -0.2)))
s += ''.join(
    line([(-66, y), (-32 if y > 0 else 66, y)], tone(HONEY, -0.5), 1.5, False)
    + line([(32, y), (66, y)], tone(HONEY, -0.5), 1.5, False)
    for y in (22, 43)
)
save_piece('minigames/way_home/exhibit', 190, 150, s)
save_piece('minigames/way_home/exhibit_dog', 80, 80, drawing('dog-face', 62))
