"""A jointed wooden hand that knows the finger alphabet, the note on which that stands, and a shadow to say good night."""
import json

from corners import *
from places import find, place_of, places

R.seed('wooden_hand')

# Thumb first; 0 is straight, 1 bent, 2 folded. The scene's three letters stand as they do here.
ALPHABET = {'A': '02222', 'E': '21111', 'I': '22220', 'O': '11000', 'S': '00220', 'T': '10222'}
WOOD = tone(HONEY, 0.16)


def limb(x0, y0, x1, y1, r0, r1, c=WOOD):
    """A turned piece of wood between two joints."""
    far = math.dist((x0, y0), (x1, y1))
    body = path(
        f'M{-r0} 0Q{-r0 * 1.12:.1f} {-far / 2:.1f} {-r1} {-far:.1f}Q0 {-far - r1 * 1.1:.1f} {r1} {-far:.1f}Q{r0 * 1.12:.1f} {-far / 2:.1f} {r0} 0Q0 {r0 * 0.9:.1f} {-r0} 0Z',
        tube(c), stroke=tone(c, -0.55), stroke_width=1.4
    )
    grain_ = ''.join(f'M{x * r0:.1f} {-far * 0.1:.1f}Q{x * r0 * 1.1:.1f} {-far / 2:.1f} {x * r1:.1f} {-far * 0.94:.1f}' for x in (-0.3, 0.15, 0.5))
    body += path(grain_, stroke=tone(c, -0.4), stroke_width=1.1, opacity=0.5)
    return move(body, x0, y0, 1, math.degrees(math.atan2(x1 - x0, y0 - y1)))


def joint(x, y, r=9):
    return (
        circ(x, y, r, ball(BRASS), stroke=tone(BRASS, -0.6), stroke_width=1)
        + line([(x - r * 0.5, y + r * 0.3), (x + r * 0.5, y - r * 0.3)], tone(BRASS, -0.7), 1.8, False)
    )


def finger(how):
    """Its knuckle is at 0, 94. The more it is bent away, the darker it is; a tip that looks at us is light."""
    if how == 0:
        return limb(0, 90, 0, 14, 31, 28) + limb(0, 4, 0, -56, 28, 26) + limb(0, -66, 0, -106, 26, 21) + joint(0, 9) + joint(0, -61, 8)
    if how == 1:  # the tip looks at us
        return (
            limb(0, 90, 0, 22, 31, 29) + limb(0, 34, 0, -12, 30, 29, tone(WOOD, -0.08))
            + circ(0, 18, 26, ball(tone(WOOD, 0.55)), 23, stroke=tone(WOOD, -0.55), stroke_width=1.4) + joint(0, -14, 8)
        )
    return limb(0, 92, 0, 12, 31, 30, tone(WOOD, -0.35)) + limb(0, 18, 0, 82, 29, 23, tone(WOOD, -0.25)) + joint(0, 14)


def thumb(how):
    """Its knuckle is at 50, 34."""
    if how == 0:
        return limb(50, 34, 0, -8, 33, 29) + limb(-8, -14, -48, -56, 28, 22) + joint(-4, -11)
    if how == 1:
        return limb(50, 34, 6, 2, 33, 30) + limb(6, 0, 16, -44, 28, 22, tone(WOOD, 0.35)) + joint(6, 0)
    return limb(46, 30, 62, 4, 33, 30, tone(WOOD, -0.35)) + limb(62, 8, 128, -8, 29, 23, tone(WOOD, -0.2)) + joint(62, 6)


def palm():
    s = path(
        'M-132 -70Q-134 -96 -96 -94H136Q176 -94 174 -58Q172 40 130 104Q110 130 76 132H-34Q-74 130 -96 92Q-128 40 -132 -70Z',
        lin(tone(WOOD, 0.3), WOOD, tone(WOOD, -0.4), a=50), stroke=tone(WOOD, -0.55), stroke_width=1.6
    )
    s += path('M-100 -50Q0 -20 150 -56M-96 -10Q20 30 140 -20M-60 120Q-10 20 -100 -30', stroke=tone(WOOD, -0.35), stroke_width=2.2, opacity=0.55)
    return s


def wrist():
    return (
        rect(-28, 120, 100, 70, tube(tone(WOOD, -0.15)), 8) + rect(-54, 176, 152, 26, tube(WALNUT), 6)
        + ''.join(rect(-34, y, 112, 10, metal(), 5) for y in (126, 158))
    )


KNUCKLES = ((-96, 0.94), (-18, 1), (60, 0.95), (138, 0.8))


def hand(signs):
    """Its palm and fingers in one picture, as large as in the game."""
    s = palm()
    for (x, k), how in zip(KNUCKLES, signs[1:]):
        s += move(finger(int(how)), x, -94, k)
    return s + move(thumb(int(signs[0])), -164, 64)


x, y = place_of('mg_wooden_hand', 'hand', around='board')
board = gilded(860, 466, 'velvet')
board += g(
    move(wrist() + palm(), x + 8, y + 12), opacity=0.4,
    filter=filt(f'<feColorMatrix values="{as_colour("#04121a", "0 0 0 1 0")}"/><feGaussianBlur stdDeviation="6"/>')
)
save_piece('minigames/wooden_hand/board', 1000, 600, board + move(wrist() + palm(), x, y))
for how, name in enumerate(('straight', 'bent', 'folded')):
    save_piece(f'minigames/wooden_hand/finger_{name}', 76, 300, finger(how))
    save_piece(f'minigames/wooden_hand/thumb_{name}', 320, 170, thumb(how))

for letter in 'SEA':
    save_piece(f'minigames/wooden_hand/letter_{letter.lower()}', 110, 110, disc(44, tone(WALNUT, -0.1), letter, ink='#fff3d6'))
    save_piece(f'minigames/wooden_hand/letter_{letter.lower()}_lit', 170, 170, disc(44, PAPER, letter, lit=True))

# ---------- the alphabet, folded up and open
note_ = shade_flat(430, 372, 4, 0.6, 8) + rect(-215, -186, 430, 372, lin('#fff3d6', PAPER, '#dcc493', a=50), 3)
note_ += path('M-72 -186V186M72 -186V186M-215 0H215', stroke=tone(PAPER, -0.3), stroke_width=1.4, opacity=0.6)
for i, (letter, signs) in enumerate(ALPHABET.items()):
    u, v = -143 + i % 3 * 143, -93 + i // 3 * 186
    note_ += move(hand(signs), u + 10, v - 4, 0.33) + write(letter, u, v + 74, 38, UMBER)
save_piece('minigames/wooden_hand/note_open', 450, 390, note_)

folded = shade_flat(150, 142, 3, 0.55, 6) + rect(-75, -71, 150, 142, lin('#fff3d6', PAPER, '#d6bd8b', a=50), 3)
folded += poly([(-75, -71), (75, -71), (0, 6)], lin('#fff8e4', tone(PAPER, -0.12)))
folded += move(wrist() + hand('00000'), 2, 0, 0.21) + write('A – T', 0, 54, 19, UMBER)
save_piece('minigames/wooden_hand/note_folded', 200, 200, move(folded, 0, 0, 1.1, -5))

# ---------- good night: a paper screen, on which the fingers throw a shadow
SHADE = mix(UMBER, INK, 0.5)


def shadow_finger(long, wide):
    return f'M0 {-wide / 2}H{long - wide / 2:.1f}A{wide / 2} {wide / 2} 0 0 1 {long - wide / 2:.1f} {wide / 2}H0A{wide / 2} {wide / 2} 0 0 1 0 {-wide / 2}Z'


FINGER, THUMB = shadow_finger(196, 50), shadow_finger(140, 48)
PALM = 'M-250 240Q-214 90 -186 40Q-176 -70 -96 -84Q-30 -96 14 -70Q34 -20 18 40Q6 92 -46 104Q-96 112 -106 240Z'


def turned_right():
    """The fingers as they stand in the end, as the scene has it."""
    scene = json.loads((ART.parent / 'scenes' / 'mg_wooden_hand.json').read_text())
    things = next(thing for thing in scene if thing['name'] == 'game')['children']
    stage = next(thing for thing in things if thing['name'] == 'shadow')['components'][-1]
    at = places('mg_wooden_hand', 'screen/*', around='screen')
    names = [path.split('/')[-1] for path in find('mg_wooden_hand', 'screen/*')]
    for (button, _, angles, _), right in zip(stage['Fingers'], stage['winState']):
        name = button.split('/')[-1]
        yield (*at[names.index(name)], -angles[right], THUMB if name == 'thumb' else FINGER)


def dog(**a):
    return path(PALM, **a) + ''.join(move(path(d, **a), x, y, 1, q) for x, y, q, d in turned_right())


screen = rect(-430, -233, 860, 466, tone(PAPER, -0.45)) + circ(-30, -10, 420, rad((0, '#fff6dc'), (0.5, PAPER), (0.86, HONEY, 0.5), (1, HONEY, 0)), 300)
screen = clip(screen, 'M-430 -233h860v466h-860Z')
screen += path(
    'M-430 -78H430M-430 78H430M-215 -233V233M0 -233V233M215 -233V233', stroke=HONEY, stroke_width=1.4, opacity=0.25
)
screen += clip(dog(stroke=RUST, stroke_width=9, stroke_linejoin='round', stroke_dasharray='15 9') + dog(fill='#fff8e6'), 'M-430 -233h860v466h-860Z')
screen += clip(path(PALM, SHADE), 'M-430 -233h860v466h-860Z') + path('M-62 -52Q-44 -66 -26 -50Q-44 -42 -62 -52Z', '#fff6dc') + sunk(860, 466)
save_piece('minigames/wooden_hand/screen', 860, 466, screen)
save_piece('minigames/wooden_hand/shadow_finger', 240, 64, move(path(FINGER, SHADE), -92, 0))
save_piece('minigames/wooden_hand/shadow_thumb', 240, 64, move(path(THUMB, SHADE), -92, 0))
save_piece('minigames/wooden_hand/shadow_right', 40, 40, circ(0, 0, 17, rad((0, '#fffbe6'), (0.4, AMBER), (1, AMBER, 0))))
