#!/usr/bin/env python3
"""Things from the Fluent Emoji set (MIT licence) in our light and palette.

    thing = drawing('teapot', 70, turn=-12)        in a script of your own: round 0, 0, with its shadow
    tools/drawing/things.py old-key=key teapot     writes content/art/things/key.svg and teapot.svg

What has been used lies in icons/, to be committed. A new name is looked up in the npm package
@iconify-json/fluent-emoji-flat, which is fetched once into the build folder.
"""
import json
import sys
import tarfile

from hand import *

PACKAGE = '@iconify-json/fluent-emoji-flat'
ICONS = pathlib.Path(__file__).parent / 'icons'
CACHE = ART.parents[1] / 'build' / 'drawing'
PALETTE = [INK, NIGHT, HARBOUR, TIDE, MIST, FOAM, SLATE, MOSS, LEAF]
PALETTE += [UMBER, WALNUT, HONEY, BRASS, AMBER, LAMP, RUST, PLUM, PAPER]
_set = {}


def load_set():
    if not _set:
        CACHE.mkdir(parents=True, exist_ok=True)
        if not list(CACHE.glob('*.tgz')):
            subprocess.run(['npm', 'pack', '--silent', PACKAGE], cwd=CACHE, check=True, stdout=subprocess.DEVNULL)
        with tarfile.open(next(CACHE.glob('*.tgz'))) as package:
            _set.update(json.load(package.extractfile('package/icons.json'))['icons'])
    return _set


def icon(name):
    """The set's own drawing, 32 x 32."""
    file = ICONS / f'{name}.svg'
    if not file.exists():
        if OUT != ART:
            sys.exit(f'tools/drawing/icons has no {name}.svg: run the script by hand once and commit what it brings')
        if name not in load_set():
            near = [other for other in load_set() if any(part in other for part in name.split('-'))]
            sys.exit(f'The set has no "{name}"' + (f'; it has {", ".join(near[:12])}' if near else ''))
        ICONS.mkdir(exist_ok=True)
        file.write_text(load_set()[name]['body'] + '\n')
    return file.read_text().strip()


def ours(colour, pull):
    """A colour of the set, drawn to the nearest of ours; lights warmer, darks bluer, all calmer."""
    if len(colour) == 4:
        colour = '#' + ''.join(digit * 2 for digit in colour[1:])

    def parts(c):
        """Brightness, and how far each channel is from grey."""
        r, g_, b = [v / 255 for v in rgb(c)]
        bright = 0.3 * r + 0.59 * g_ + 0.11 * b
        return bright, r - bright, g_ - bright, b - bright

    mine = parts(colour)
    weights = (1.4, 1, 1, 1)
    near = min(PALETTE, key=lambda c: sum(w * (a - b) ** 2 for w, a, b in zip(weights, mine, parts(c))))
    bright = mine[0]
    grey = '#' + f'{round(bright * 255):02x}' * 3
    colour = mix(mix(colour, grey, 0.16), near, pull)
    return mix(mix(colour, '#ffe2a8', 0.2 * bright), '#0f2a35', 0.3 * (1 - bright) ** 1.5)


def flat(name, pull=0.34):
    """The bare drawing, 32 x 32, in our colours."""
    body = icon(name)
    body = re.sub(r'#[0-9a-fA-F]{6}\b|#[0-9a-fA-F]{3}\b', lambda m: ours(m[0], pull), body)
    own = re.sub(r'\W', '', name)  # keeps the ids of two drawings apart
    return re.sub(r'(id="|url\(#|href="#)([^")]+)', lambda m: m[1] + own + re.sub(r'\W', '', m[2]), body)


def volume(size, lies):
    """A side in the light and one in the shade, both soft: no outline. What lies has its shadow on the ground."""
    sides = edge(-size * 0.1, -size * 0.12, size * 0.08, '#0a2a3a', 0.58, 'shade')
    sides += edge(size * 0.08, size * 0.1, size * 0.07, '#ffdc9a', 0.48, 'light')
    if not lies:
        return filt(sides + merge('SourceGraphic', 'shade', 'light'))
    shadow = (
        f'<feOffset in="SourceAlpha" dx="{size * 0.03:.2f}" dy="{size * 0.055:.2f}"/>'
        f'<feGaussianBlur stdDeviation="{size * 0.022:.2f}"/>'
        f'<feColorMatrix values="{as_colour("#04121a", "0 0 0 .5 0")}" result="ground"/>'
    )
    return filt(sides + shadow + merge('ground', 'SourceGraphic', 'shade', 'light'))


def drawing(name, size, turn=0, flip=False, dim=0.0, stands=False):
    """A thing of the set round 0, 0. It lies on the ground, or stands there at 0, size / 2. `dim` lets it be in the
    shadow, up to about .4."""
    k = size / 32
    body = g(flat(name), transform=f'rotate({turn}) scale({-k if flip else k:.3f} {k:.3f}) translate(-16 -16)')
    body = g(body, filter=volume(size, not stands))
    if stands:
        body = cast(size * 0.04, size * 0.44, size * 0.42, size * 0.09) + body
    if not dim:
        return body
    rows = [f'{1 - dim:.3f} 0 0 0 {0.03 * dim:.3f}', f'0 {1 - dim * 0.9:.3f} 0 0 {0.08 * dim:.3f}']
    rows += [f'0 0 {1 - dim * 0.75:.3f} 0 {0.11 * dim:.3f}', '0 0 0 1 0']
    return g(body, filter=filt(f'<feColorMatrix values="{" ".join(rows)}"/>'))


def main():
    if len(sys.argv) < 2:
        sys.exit(__doc__)
    for argument in sys.argv[1:]:
        name, _, picture = argument.partition('=')
        save(f'things/{picture or name.replace("-", "_")}', 96, 96, move(drawing(name, 84), 48, 48))


if __name__ == '__main__':
    main()
