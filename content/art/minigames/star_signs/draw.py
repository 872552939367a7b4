"""A sky that is larger than its window, and three signs to be found in it. Stars come in three shapes, so that a sketch
can tell them apart."""
import json

from corners import *
from places import find, places

R.seed('star_signs')
SCENE = 'mg_star_signs'


def star(kind, r):
    """A spark of four rays, a star of five, or a small wheel."""
    rays = {'a': 4, 'b': 5, 'c': 8}[kind]
    inner = {'a': 0.22, 'b': 0.42, 'c': 0.56}[kind]
    ends = [(r * q * math.sin(i * math.pi / rays), -r * q * math.cos(i * math.pi / rays)) for i in range(2 * rays) for q in ((1, inner)[i % 2],)]
    return ends


def sign_of(stage):
    """The lines of a sign, as pairs of places in the sky, and the shape of each of its stars."""
    text = (ART.parent / 'scenes' / f'{SCENE}.json').read_text()
    tree = next(o for o in json.loads(text) if o['name'] == 'game')['children']
    fields = next(o for o in tree if o['name'] == f'sign_{stage}')['components'][-1]
    pairs = [[name.split('/')[-1] for name in relation['Stars']] for relation in fields['_winRelationsForStages']]
    sky = next(o for o in tree if o['name'] == 'window')['children'][0]['children']
    kinds = {o['name']: o['components'][0]['_sprite'][-1] for o in sky if o['name'].startswith('star_')}
    where = {path.split('/')[-1]: at for path, at in zip(find(SCENE, 'star_*'), places(SCENE, 'star_*', around='sky')) if path.split('/')[-1] in kinds}
    return [(where[a], where[b]) for a, b in pairs], {where[name]: kinds[name] for pair in pairs for name in pair}


def middle(points):
    xs, ys = zip(*points)
    return (min(xs) + max(xs)) / 2, (min(ys) + max(ys)) / 2


sky = rect(0, 0, 730, 400, lin('#0d2633', NIGHT, mix(HARBOUR, PLUM, 0.3), a=70))
haze = [(0, 330), (160, 230), (330, 215), (520, 110), (730, 60), (730, 160), (540, 210), (360, 300), (170, 330), (0, 400)]
sky += g(path(smooth(haze), mix(MIST, PLUM, 0.4)), opacity=0.22, filter=blur(22))
sky += ''.join(circ(R.uniform(0, 730), R.uniform(0, 400), R.uniform(0.4, 1.1), FOAM, opacity=R.uniform(0.2, 0.7)) for _ in range(260))
save('minigames/star_signs/sky', 730, 400, sky)

save_piece('minigames/star_signs/board', 930, 570, plate(800, 440, 'dark'))
save_piece('minigames/star_signs/rim', 800, 440, sunk(800, 440))
for kind in 'abc':
    bright = poly(star(kind, 24), rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER)))
    save_piece(f'minigames/star_signs/star_{kind}', 90, 90, halo(44, LAMP, 0.5) + bright)
# It ends before the stars that it joins: above and below there is nothing, and that isn't stretched.
save_piece('minigames/star_signs/line', 14, 100, rect(-5, -24, 10, 48, LAMP, 5, opacity=0.18) + rect(-1.8, -24, 3.6, 48, LAMP, 1.8))

sheet = ''
for stage, y in ((1, -125), (2, 5), (3, 125)):
    lines, kinds = sign_of(stage)
    x0, y0 = middle(kinds)
    ends = [[(x - x0, y - y0) for x, y in pair] for pair in lines]
    shine = ''.join(line(pair, LAMP, 26, False, opacity=0.13) + line(pair, LAMP, 5, False, opacity=0.8) for pair in ends)
    save_piece(f'minigames/star_signs/sign_{stage}', 460, 380, shine)
    small = lambda x, y: ((x - x0) * 0.36, (y - y0) * 0.36)
    sketch = ''.join(pencil([small(*a), small(*b)], RUST, 1.8, False) for a, b in lines)
    sketch += ''.join(move(poly(star(kind, 9), UMBER), *small(*at)) for at, kind in kinds.items())
    sheet += move(sketch, 0, y)
save_piece('minigames/star_signs/note', 230, 430, note(sheet, 190, 390, 3))
