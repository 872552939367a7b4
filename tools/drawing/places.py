"""Where a scene puts its things, so that a picture and its rules can't disagree.

    for x, y in places('mg_tides', 'hole_*'):
        board += move(hollow(40), x, y)

A place is counted from the middle of the screen, with y downwards, as pictures are drawn. A board that doesn't lie in
the middle of the screen says where it lies: places('mg_tides', 'hole_*', around='board'). Of prefabs only what the scene
adds to them counts, so in a room of the museum places are those of its picture.
"""
import fnmatch
import json
import math
import re

from hand import ART


def _tree(objects, path='', x=0.0, y=0.0, angle=0.0, size=1.0):
    for thing in objects:
        if 'name' not in thing:
            continue
        at, scale = thing.get('at', [0, 0]), thing.get('scale', 1)
        scale = scale[0] if isinstance(scale, list) else scale
        q, own = math.radians(angle), f'{path}/{thing["name"]}'
        u = x + size * (at[0] * math.cos(q) - at[1] * math.sin(q))
        v = y + size * (at[0] * math.sin(q) + at[1] * math.cos(q))
        yield own, (u, v)
        below = thing.get('children', []) + [{'name': part, **more} for part, more in thing.get('overrides', {}).items()]
        yield from _tree(below, own, u, v, angle + thing.get('angle', 0), size * scale)


def _read(scene):
    return json.loads((ART.parent / 'scenes' / f'{scene}.json').read_text())


def _things(objects):
    for thing in objects:
        yield thing
        yield from _things(thing.get('children', []))


def objects(scene, names):
    """What a scene says of the things called so, as its JSON has it: objects('mg_tides', 'hole_*')."""
    return (thing for thing in _things(_read(scene)) if fnmatch.fnmatch(thing.get('name', ''), names))


def _natural(path):
    return [int(part) if part.isdigit() else part for part in re.split(r'(\d+)', path)]


def find(scene, names):
    """The paths and places of all things called so, sorted as people count: tile_2 before tile_10."""
    parts = names.count('/') + 1
    found = {path: at for path, at in _tree(_read(scene)) if fnmatch.fnmatch('/'.join(path.split('/')[-parts:]), names)}
    if not found:
        raise SystemExit(f'{scene}.json has nothing called "{names}"')
    return {path: found[path] for path in sorted(found, key=_natural)}


def places(scene, names, around=None):
    """Places of all things whose name (or path's end) is like `names`: "tile_*", "tray/slot_?"."""
    x, y = next(iter(find(scene, around).values())) if around else (0, 0)
    return [(u - x, y - v) for u, v in find(scene, names).values()]


def place_of(scene, name, around=None):
    return places(scene, name, around)[0]


def cells(scene, board='board'):
    """The cells of a board that the scene draws as text, seen from its object: each sign with its place."""
    for thing in objects(scene, board):
        for part in thing.get('components', []):
            if '_layout' in part:
                (x, y), (dx, dy) = part['_pivot'], part['_offset']
                (cx, cy), (rx, ry) = part.get('_oddColumns', (0, 0)), part.get('_oddRows', (0, 0))
                return [
                    (sign, x + i * dx + i % 2 * cx + j % 2 * rx, j * dy - y - i % 2 * cy - j % 2 * ry)
                    for j, row in enumerate(part['_layout'])
                    for i, sign in enumerate(row)
                ]
    raise SystemExit(f'{scene}.json has no board "{board}"')
