#!/usr/bin/env python3
"""Draws things to find from the Fluent Emoji set (MIT licence) in our light and palette.

    tools/drawing/things.py old-key=key teapot     writes content/art/things/key.svg and teapot.svg

For a thing that stands in a scene, call `drawing` from a script of your own: it turns, dims and sizes it.
The set comes from the npm package @iconify-json/fluent-emoji-flat, fetched once into the build folder.
"""
import json
import sys
import tarfile

from hand import *

PACKAGE = '@iconify-json/fluent-emoji-flat'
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
    body = load_set()[name]['body']
    body = re.sub(r'#[0-9a-fA-F]{6}\b|#[0-9a-fA-F]{3}\b', lambda m: ours(m[0], pull), body)
    own = re.sub(r'\W', '', name)  # keeps the ids of two drawings apart
    return re.sub(r'(id="|url\(#|href="#)([^")]+)', lambda m: m[1] + own + re.sub(r'\W', '', m[2]), body)


def volume(size):
    """Soft roundness under a light from the upper left, with our warm edge and cool shade."""
    return filt(
        f'<feGaussianBlur in="SourceAlpha" stdDeviation="{size * 0.055:.2f}"/>'
        f'<feDiffuseLighting surfaceScale="{size * 0.085:.2f}" diffuseConstant="1.22"'
        ' lighting-color="#fff1d6" result="lit">'
        '<feDistantLight azimuth="230" elevation="56"/></feDiffuseLighting>'
        '<feBlend in="SourceGraphic" in2="lit" mode="multiply"/>'
        '<feComposite in2="SourceAlpha" operator="in" result="round"/>'
        + edge(max(0.9, size * 0.016), max(1, size * 0.018), max(0.4, size * 0.006), '#ffdf9f', 0.75, 'light')
        + edge(-size * 0.05, -size * 0.06, size * 0.04, '#071a24', 0.5, 'shade')
        + merge('round', 'shade', 'light')
    )


def drawing(name, size, turn=0, flip=False, dim=0.0):
    """A thing of the set round 0, 0; `dim` lets it stand in the shadow, up to about .4."""
    k = size / 32
    body = g(flat(name), transform=f'rotate({turn}) scale({-k if flip else k:.3f} {k:.3f}) translate(-16 -16)')
    body = g(body, filter=volume(size))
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
        if name not in load_set():
            near = [other for other in load_set() if name in other]
            sys.exit(f'The set has no "{name}"' + (f'; it has {", ".join(near[:8])}' if near else ''))
        save(f'things/{picture or name.replace("-", "_")}', 96, 96, move(drawing(name, 84), 48, 48))


if __name__ == '__main__':
    main()
