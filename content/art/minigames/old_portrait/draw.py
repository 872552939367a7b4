"""Odile's portrait, what a child has added to it, the photograph that tells, what moves in both, and the paper round it all."""
from copy import copy

from corners import *
from painted import harbour
from papers import paper
from people import PEOPLE
from places import places

R.seed('old_portrait')
FOLDER = 'minigames/old_portrait'
WIDE, HIGH = 540, 440


def winking():
    """With her near eye."""
    odile = PEOPLE['odile']
    near = copy(odile)
    near.eyes = odile.eyes[:1]
    layer = odile.layers()
    return layer['body'] + layer['eyes'] + near.lids() + layer['head']


def portrait(face='calm', changed=''):
    """As Lorenz painted it, or with one thing that has moved while nobody looked."""
    R.seed('old_portrait')  # the same sea each time
    s = move(harbour(WIDE, HIGH - 90), -WIDE / 2, -HIGH / 2) + rect(-WIDE / 2, 60, WIDE, HIGH / 2 - 60, lin(tone(PLUM, -0.1), tone(PLUM, -0.5)))
    if changed == 'lighthouse':
        x, y = WIDE * 0.17, -HIGH / 2 + (HIGH - 90) * 0.39
        for way, left, right in ((-150, 0.1, 0.9), (150, 0.9, 0.1)):
            s += poly([(x, y), (x + way, y - 44), (x + way, y + 8)], lin((0, LAMP, left), (1, LAMP, right), a=0))
        s += circ(x, y, 7, '#fffbe0')
    for x in (-WIDE / 2, WIDE / 2 - 34):
        s += rect(x, -HIGH / 2, 34, HIGH, lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.35), a=0))
    s += move(winking() if changed == 'eyes' else PEOPLE['odile'].whole(face), -10, -34, 0.96)
    s += rect(-WIDE / 2, 150, WIDE, 80, lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.4))) + fibres(-WIDE / 2, 152, WIDE, 66, WALNUT)
    flowers = [('sunflower', 212, 20, 78, 8), ('tulip', 172, 42, 66, -14)]
    if changed == 'flowers':
        flowers = [('tulip', 216, 32, 66, 10), ('sunflower', 170, 34, 78, -12)]
    for name, x, y, size, turn in (
        *flowers,
        ('teapot', -190, 124, 104, 0),
        ('teacup-without-handle', -90, 146, 62, 0),
        ('duck', 108, 152, 56, 0),
        ('octopus', 22, 166, 50, 0),
    ):
        if name == 'duck' and changed == 'photograph':
            x, y = -44, -222 + 26
        if (name, changed) != ('octopus', 'octopus'):
            s += move(drawing(name, size, turn, flip=name == changed), x, y)
    s += jar(166, 182, 54, 84, TIDE, False)
    if changed == 'octopus':
        s += g(move(drawing('octopus', 42), 167, 156), opacity=0.85)
    return clip(s, f'M{-WIDE / 2} {-HIGH / 2}h{WIDE}v{HIGH}h{-WIDE}Z')


picture = portrait()
framed = gilded(WIDE, HIGH, 'dark') + picture + sunk(WIDE, HIGH)
save_piece(f'{FOLDER}/portrait', WIDE + 130, HIGH + 130, framed)

# What has moved, cut out of the whole: in the middle of the picture x, y, so wide and so high. The air round it keeps the
# lit edges of whatever is cut off there out of sight.
AIR = 60
MOVED = {
    'teapot': (-190, 124, 130, 100), 'octopus': (94, 166, 220, 100), 'lighthouse': (150, -84, 170, 100),
    'flowers': (196, 44, 130, 110), 'duck': (108, 152, 76, 70), 'eyes': (16, -34, 120, 60),
}
for name, (x, y, w, h) in MOVED.items():
    save_piece(f'{FOLDER}/moved_{name}', w + AIR, h + AIR, clip(move(portrait(changed=name), -x, -y), f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z'))

sepia = filt('<feColorMatrix values=".42 .4 .18 0 .06 .36 .36 .16 0 .03 .26 .27 .14 0 0 0 0 0 1 0"/>', 0)
size = 0.66
for name, body in (('photograph', picture), ('moved_photograph', portrait(changed='photograph'))):
    print_ = rect(-WIDE * size / 2 - 12, -HIGH * size / 2 - 12, WIDE * size + 24, HIGH * size + 24, lin(tone(PAPER, 0.4), PAPER), 2)
    print_ = shade_flat(WIDE * size + 20, HIGH * size + 20, 2, 0.5, 6) + print_ + move(g(body, filter=sepia), 0, 0, size)
    save_piece(f'{FOLDER}/{name}', 430, 380, g(print_ + move(pin(), 0, -HIGH * size / 2 + 2), transform='rotate(-4)'))

# ---------- what was added
ink = tone(INK, 0.05)
moustache = path('M0 -2C10 -14 30 -14 44 -2Q52 4 58 -6Q56 14 38 12Q16 14 0 4Q-16 14 -38 12Q-56 14 -58 -6Q-52 4 -44 -2C-30 -14 -10 -14 0 -2Z', ink)
save_piece(f'{FOLDER}/moustache', 130, 90, moustache)
at_last = portrait('glad') + move(drawing('crown', 74, 10), -44, -188) + move(moustache, 22, 172, 0.34)  # everybody keeps what suits them
save_piece(f'{FOLDER}/portrait_glad', WIDE + 130, HIGH + 130, clip(at_last, f'M{-WIDE / 2} {-HIGH / 2}h{WIDE}v{HIGH}h{-WIDE}Z') + sunk(WIDE, HIGH))
for name, icon_, size, turn in (
    ('crown', 'crown', 74, 10),
    ('whale', 'spouting-whale', 70, 0),
    ('snail', 'snail', 46, 0),
    ('cherries', 'cherries', 50, 0),
    ('mouse', 'mouse', 56, 0),
    ('lollipop', 'lollipop', 74, 22),
):
    save_piece(f'{FOLDER}/{name}', 100, 100, drawing(icon_, size, turn))
save_piece(f'{FOLDER}/eyes_in_the_dark', 60, 40, ''.join(circ(x, 0, 8, LAMP) + circ(x + 1.5, 0, 4, INK) for x in (-9.5, 9.5)))


# ---------- the paper
def sheet(name, w, h, c, print_):
    """Old paper with a torn edge; `print_` is what it was before."""
    edge = [(-w / 2 + i * w / 14, -h / 2 + R.uniform(-4, 4)) for i in range(15)]
    edge += [(w / 2 + R.uniform(-4, 4), -h / 2 + i * h / 6) for i in range(1, 6)]
    edge += [(w / 2 - i * w / 14, h / 2 + R.uniform(-4, 4)) for i in range(15)]
    edge += [(-w / 2 + R.uniform(-4, 4), h / 2 - i * h / 6) for i in range(1, 6)]
    s = poly([(x + 5, y + 7) for x, y in edge], '#04121a', opacity=0.35)
    s += clip(rect(-w / 2 - 8, -h / 2 - 8, w + 16, h + 16, lin(tone(c, 0.2), c, tone(c, -0.16), a=60)) + print_(w, h, c), f'M{pts(edge)}Z')
    s += threads([[(R.uniform(-w / 2, w / 2), -h / 2), (R.uniform(-w / 2, w / 2), h / 2)] for _ in range(3)], tone(c, -0.4), 1.4, opacity=0.5)
    save_piece(f'{FOLDER}/{name}', w + 60, h + 60, s)
    return s


def news(w, h, c):
    s = write('SALTMERE TIDINGS', 0, -h / 2 + 28, 21, tone(c, -0.65))
    rows = [[(x, y), (x + w / 4 - 18, y)] for x in (-w / 2 + 12 + i * w / 4 for i in range(4)) for y in range(int(-h / 2 + 52), int(h / 2), 9)]
    return s + threads(rows, tone(c, -0.55), 2.4, opacity=0.5)


def waves_(w, h, c):
    return ''.join(
        path(
            f'M{-w / 2} {y}' + 'q14 -12 28 0t28 0' * int(w / 56 + 1), stroke=tone(c, 0.4), stroke_width=2.4, opacity=0.6
        )
        for y in range(int(-h / 2), int(h / 2), 22)
    )


def stripes(w, h, c):
    return ''.join(rect(x, -h / 2 - 8, 15, h + 16, tone(c, -0.25), opacity=0.5) for x in range(int(-w / 2), int(w / 2), 38))


def dots(w, h, c):
    return ''.join(
        circ(x + (y // 30 % 2) * 15, y, 4, tone(c, 0.6), opacity=0.7)
        for x in range(int(-w / 2), int(w / 2), 30)
        for y in range(int(-h / 2), int(h / 2), 30)
    )

COLOURS = (mix(PAPER, SLATE, 0.12), mix(TIDE, SLATE, 0.4), mix(RUST, PAPER, 0.35), mix(MOSS, PAPER, 0.25), mix(HONEY, WALNUT, 0.3), mix(PLUM, PAPER, 0.25))
SHEETS = ((250, 500, news), (590, 150, waves_), (250, 490, stripes), (590, 190, dots), (590, 190, stripes), (590, 200, dots))
sheets = [sheet(f'sheet_{i}', w, h, c, print_) for i, ((w, h, print_), c) in enumerate(zip(SHEETS, COLOURS), 1)]


# What each is pulled off by keeps to its colours, and nearly to its pattern.
def loose(c):
    """The lower right corner of a sheet, folded over."""
    s = path('M40 -34V40H-34Z', '#04121a', opacity=0.62)
    s += path('M42 -36Q4 -30 -22 -22Q-30 4 -36 42Z', '#04121a', transform='translate(-5 -3)', opacity=0.3)
    return s + path('M42 -36Q4 -30 -22 -22Q-30 4 -36 42Z', lin(tone(c, -0.25), tone(c, 0.35), tone(c, 0.1), a=45), stroke=tone(c, 0.7), stroke_width=1.4)


def thread(c):
    """A wave that has had enough."""
    way = 'M-53 -23q14 -12 28 0t28 0C18 -2 32 14 14 26C-4 36 -14 18 0 14C18 10 24 34 12 50'
    return path(way, '#04121a', transform='translate(3 5)', stroke='#04121a', stroke_width=5, fill_opacity=0, opacity=0.45) + path(way, stroke=tone(c, 0.62), stroke_width=4.4, stroke_linecap='round')


def crooked(c):
    """A strip of gum paper among the stripes."""
    s = rect(-10, -44, 22, 92, '#04121a', opacity=0.3) + rect(-13, -48, 22, 92, lin(tone(c, 0.02), tone(c, -0.26), a=0), 1.5)
    return g(s + line([(-13, -48), (-13, 44)], tone(c, 0.4), 1.6, False), transform='rotate(15)')


def pinned(c):
    """One of the dots has a head."""
    return line([(3, 4), (19, 21)], '#04121a', 4, False, opacity=0.4) + circ(4, 6, 11, '#04121a', opacity=0.35) + circ(0, 0, 10, ball(tone(c, 0.4)))


def tail(c):
    """Somebody has moved in."""
    way = 'M0 -33C10 -12 -24 -4 -16 14C-8 30 18 16 22 42'
    return path(way, stroke='#04121a', stroke_width=8, opacity=0.35, transform='translate(4 6)', stroke_linecap='round') + path(way, stroke=mix(c, '#e8a8a0', 0.75), stroke_width=7, stroke_linecap='round')


for i, (held, c) in enumerate(zip((loose, thread, crooked, pinned, tail, loose), COLOURS), 1):
    save_piece(f'{FOLDER}/corner_{i}', 110, 110, held(c))

# What its painter says to whoever finds fault with the rest.
save_piece(f'{FOLDER}/reply', 270, 190, paper(220, 124, seed=5) + move(pin(), 0, -54))

# ---------- in its room: wrapped, and for all to see
wrapped = framed
for wrap, (x, y) in reversed(list(zip(sheets, places('mg_old_portrait', 'sheet_?', around='paper')))):
    wrapped += move(wrap, x, y)
for name, body in (('exhibit', wrapped), ('exhibit_open', gilded(WIDE, HIGH, 'dark') + portrait('glad') + sunk(WIDE, HIGH))):
    save_piece(f'{FOLDER}/{name}', 180, 160, move(body, 0, 0, 0.25, 3))
