"""Household things on strings. Alone each casts a blot; side by side their shadows are a dragon that sleeps."""
from corners import *
from places import place_of

R.seed('marionettes')

WIDE, HIGH = 800, 190  # the linen on which they cast them
THINGS = {  # in the order of the dragon
    'teapot': lambda: drawing('teapot', 84),
    'umbrella': lambda: drawing('umbrella', 86),
    'boot': lambda: drawing('hiking-boot', 82),
    'lantern': lambda: lantern(0, -42, 1.24),
    'clock': lambda: drawing('mantelpiece-clock', 84),
    'bell': lambda: drawing('bell', 80),
    'hat': lambda: drawing('top-hat', 84),
    'plant': lambda: drawing('potted-plant', 92),
}


def dragon():
    """From the snout on its paws over the back to the tip of the tail; the ground is at y = 0."""
    c = mix(INK, PLUM, 0.42)
    back = [(-396, -16), (-388, -34), (-356, -46), (-330, -60), (-300, -52), (-262, -58), (-200, -94), (-150, -124), (-100, -146), (-50, -160)]
    back += [(0, -160), (50, -148), (100, -124), (150, -96), (200, -68), (250, -46), (300, -32), (334, -34), (360, -54), (364, -84)]
    tail = [(376, -84), (384, -48), (366, -18), (330, -4), (280, 0), (-392, 0)]
    s = path(smooth(back + tail), c)
    s += poly([(-342, -54), (-336, -92), (-318, -54)], c) + poly([(-322, -52), (-310, -84), (-300, -48)], c)  # its horns
    for i, ((x0, y0), (x1, y1)) in enumerate(zip(back[5:-3], back[6:-2])):  # and the row of spikes
        for t in (0.25, 0.75):
            x, y, high = x0 + (x1 - x0) * t, y0 + (y1 - y0) * t, 17 + 9 * math.sin(i * 0.5)
            s += poly([(x - 11, y + 8), (x + 4, y - high), (x + 12, y + 8)], c)
    s += poly([(346, -78), (372, -124), (396, -78), (371, -90)], c)
    light = dict(colour=mix(LAMP, PLUM, 0.25), width=3.4)
    s += line([(-362, -30), (-354, -25), (-345, -30)], **light) + line([(-393, -14), (-374, -11), (-352, -15)], **light)
    s += line([(-206, -12), (-170, -58), (-96, -92), (-10, -104), (70, -88), (118, -58)], **light)
    for x, y in ((-96, -92), (-10, -104), (70, -88)):
        s += line([(x, y), (x + 26, y + 44), (x + 30, -14)], **light)
    return s


shadow = g(dragon(), opacity=0.86, transform='scale(1 .88)')
for i in range(8):
    save(f'minigames/marionettes/shadow_{i + 1}', 100, HIGH, shadow, (-WIDE / 2 + i * 100, -HIGH, 100, HIGH))

eye = path('M-18 0Q0 -15 18 0Q0 13 -18 0Z', rad((0, LAMP), (0.7, AMBER), (1, RUST)), stroke=tone(PLUM, -0.5), stroke_width=2.5) + circ(0, -1, 3, INK, 7)
save_piece('minigames/marionettes/eye', 44, 36, eye)
save_piece('minigames/marionettes/smoke', 70, 70, circ(0, 0, 22, 'none', 18, stroke=mix(INK, PLUM, 0.42), stroke_width=9, opacity=0.8, filter=blur(1.5)))


def marionette(body):
    """It hangs from its cross by four strings."""
    s = cast(0, 124, 34, 7, 0.6)
    for x in (-1, 1):
        s += line([(x * 12, 36), (x * 17, 68), (x * 12, 104)], UMBER, 7.5) + line([(x * 12, 36), (x * 17, 68), (x * 12, 104)], HONEY, 4.5)
        s += path(f'M{x * 6} 120Q{x * 6} 104 {x * 12} 102Q{x * 20} 102 {x * 19} 110Q{x * 32} 112 {x * 32} 120Z', tone(RUST, -0.1 * x))
        s += line([(x * 24, 6), (x * 40, 22), (x * 41, -6)], UMBER, 7) + line([(x * 24, 6), (x * 40, 22), (x * 41, -6)], HONEY, 4)
        s += line([(x * 41, -10), (x * 36, -118)], FOAM, 1.3, opacity=0.75) + line([(x * 14, -36), (x * 10, -118)], FOAM, 1.3, opacity=0.75)
        s += circ(x * 41, -8, 6.5, ball(PAPER))
    s += rect(-42, -124, 84, 8, lin(tone(HONEY, 0.3), tone(WALNUT, -0.1)), 4) + rect(-5, -130, 10, 19, lin(tone(HONEY, 0.2), WALNUT, a=0), 4)
    s += body
    for x in (-11, 11):
        s += circ(x, -4, 8, '#fff6e2') + circ(x, -4, 8, 'none', stroke=UMBER, stroke_width=1.4) + circ(x + 1.5, -2.5, 3.6, INK)
    return s + path('M-7 12Q0 18 7 12', stroke=INK, stroke_width=2.6, stroke_linecap='round')


for name, draw in THINGS.items():
    save_piece(f'minigames/marionettes/{name}', 100, 264, marionette(draw()))
save_piece('minigames/marionettes/chosen', 130, 214, chosen(96, 184, 24))

# The theatre: linen on top, lit from below, and the stage.
_, up = place_of('mg_marionettes', 'shadows', around='board')
board = wooden(850, 540, tone(PLUM, -0.5), HARBOUR)
folds = lin(*[tone(PLUM, t) for t in (-0.5, -0.2, -0.55, -0.25, -0.6) * 5], a=0)
board += rect(-425, up + HIGH / 2, 850, 280, folds) + rect(-425, 216, 850, 54, lin(tone(HONEY, -0.1), tone(WALNUT, -0.2)))
board += threads([[(x, 217), (x * 1.06, 269)] for x in range(-400, 401, 67)], tone(WALNUT, -0.5), 1.6)
board += rect(-WIDE / 2 - 12, up - HIGH / 2 - 8, WIDE + 24, HIGH + 14, tone(WALNUT, -0.3), 4)
board += rect(-WIDE / 2, up - HIGH / 2, WIDE, HIGH, rad((0, '#fff3cf'), (0.5, '#ffdc97'), (1, tone(AMBER, -0.25)), c=(0.5, 0.9), r=0.75))
board += rect(-WIDE / 2 - 12, up + HIGH / 2 + 2, WIDE + 24, 13, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.4)), 4)
save_piece('minigames/marionettes/board', 960, 660, board)
