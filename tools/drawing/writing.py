"""Letters as shapes, read from the game's own fonts, so that no picture needs a font.

    write('12', 0, 0, 30, UMBER)        in the middle of a disc at 0, 0
"""
import struct

from hand import *

FONTS = ART.parent / 'fonts'
_fonts = {}


class Font:
    """The outlines of a TrueType file."""

    def __init__(self, file):
        self.data = file.read_bytes()
        count = self.read('>H', 4)[0]
        self.tables = {self.data[at : at + 4]: self.read('>II', at + 8)[0] for at in range(12, 12 + 16 * count, 16)}
        self.size = self.read('>H', self.tables[b'head'] + 18)[0]
        self.longPlaces = self.read('>h', self.tables[b'head'] + 50)[0]
        self.widths = self.read('>H', self.tables[b'hhea'] + 34)[0]
        self.glyphs = self._characters()
        self.capital = max(y for contour in self.outline(ord('H')) for _, y, _ in contour)

    def read(self, form, at):
        return struct.unpack_from(form, self.data, at)

    def _characters(self):
        start, found = self.tables[b'cmap'], {}
        for i in range(self.read('>H', start + 2)[0]):
            at = start + self.read('>I', start + 8 + 8 * i)[0]
            if self.read('>H', at)[0] != 4:
                continue
            n = self.read('>H', at + 6)[0] // 2
            ends, starts = self.read(f'>{n}H', at + 14), self.read(f'>{n}H', at + 16 + 2 * n)
            shifts, offsets = self.read(f'>{n}H', at + 16 + 4 * n), self.read(f'>{n}H', at + 16 + 6 * n)
            for k in range(n):
                for character in range(starts[k], min(ends[k], 0xFFFE) + 1):
                    glyph = character
                    if offsets[k]:
                        place = at + 16 + 6 * n + 2 * k + offsets[k] + 2 * (character - starts[k])
                        glyph = self.read('>H', place)[0]
                    if glyph or not offsets[k]:
                        found[character] = (glyph + shifts[k]) & 0xFFFF
        return found

    def width(self, character):
        glyph = min(self.glyphs.get(character, 0), self.widths - 1)
        return self.read('>H', self.tables[b'hmtx'] + 4 * glyph)[0]

    def outline(self, character):
        """Closed contours of (x, y, whether the line passes through it), y up."""
        return self._glyph(self.glyphs.get(character, 0))

    def _glyph(self, glyph):
        form, step = ('>II', 4) if self.longPlaces else ('>HH', 2)
        at, end = self.read(form, self.tables[b'loca'] + step * glyph)
        if at == end:
            return []
        at = self.tables[b'glyf'] + at * (1 if self.longPlaces else 2)
        contours = self.read('>h', at)[0]
        return self._parts(at + 10) if contours < 0 else self._simple(at + 10, contours)

    def _simple(self, at, contours):
        ends = self.read(f'>{contours}H', at)
        at += 2 * contours
        at += 2 + self.read('>H', at)[0]
        flags = []
        while len(flags) <= ends[-1]:
            flags.append(self.data[at])
            at += 1
            if flags[-1] & 8:
                flags += [flags[-1]] * self.data[at]
                at += 1
        axes = []
        for short, same in ((2, 16), (4, 32)):
            value, values = 0, []
            for flag in flags:
                if flag & short:
                    value += self.data[at] if flag & same else -self.data[at]
                    at += 1
                elif not flag & same:
                    value += self.read('>h', at)[0]
                    at += 2
                values.append(value)
            axes.append(values)
        points = [(x, y, bool(flag & 1)) for x, y, flag in zip(*axes, flags)]
        return [points[a:b] for a, b in zip([0, *(end + 1 for end in ends)], [end + 1 for end in ends])]

    def _parts(self, at):
        """A letter put together from others, such as one with an accent."""
        contours, more = [], True
        while more:
            flags, glyph = self.read('>HH', at)
            dx, dy = self.read('>hh' if flags & 1 else '>bb', at + 4)
            at += 8 if flags & 1 else 6
            at += 2 if flags & 8 else 4 if flags & 64 else 8 if flags & 128 else 0
            contours += [[(x + dx, y + dy, on) for x, y, on in contour] for contour in self._glyph(glyph)]
            more = flags & 32
        return contours


def font(name):
    if name not in _fonts:
        _fonts[name] = Font(FONTS / f'{name}.ttf')
    return _fonts[name]


def width_of(text, size, name='AveriaSerif-Bold'):
    face = font(name)
    return sum(face.width(ord(letter)) for letter in text) * size / face.size


def write(text, x, y, size, colour, name='AveriaSerif-Bold', align=0.5, **a):
    """One line of text whose capitals have their middle at y; `align` 0 begins at x, 0.5 is centred, 1 ends there."""
    face, d = font(name), ''
    k, x = size / face.size, x - align * width_of(text, size, name)
    y += face.capital * k / 2
    for letter in text:
        for contour in face.outline(ord(letter)):
            points = [(x + px * k, y - py * k, on) for px, py, on in contour]
            first = next((i for i, point in enumerate(points) if point[2]), 0)
            points = points[first:] + points[: first + 1]
            d += 'M' + pts([points[0][:2]])
            for (ax, ay, through), (bx, by, on) in zip(points[1:], [*points[2:], points[0]]):
                if through:
                    d += 'L' + pts([(ax, ay)])
                else:
                    d += 'Q' + pts([(ax, ay), (bx, by) if on else ((ax + bx) / 2, (ay + by) / 2)])
            d += 'Z'
        x += face.width(ord(letter)) * k
    return path(d, colour, **a)
