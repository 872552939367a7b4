"""A big wheel at night, for mice. Wherever it stops a ride gets better, or worse."""
from corners import *
from people import PEOPLE
from things import flat

R.seed('mouse_wheel')
IRON = mix(BRASS, PAPER, 0.15)
CARS = (AMBER, TIDE, RUST, PLUM, MOSS, RUST, TIDE)
GREY, BROWN = mix(SLATE, PAPER, 0.4), mix(WALNUT, PAPER, 0.3)
ROSE = '#e8a8a0'


def mouse(c=GREY, mood='glad', look=0, waves=False):
    """A head round 0, 0 that looks over the edge. `look` moves its eyes."""
    s = ''.join(circ(x, -20, 16, tone(c, -0.15)) + circ(x, -19, 10, mix(c, ROSE, 0.6)) for x in (-17, 17))
    s += path('M-22 -2Q-22 -22 0 -22Q22 -22 22 -2Q20 22 0 24Q-20 22 -22 -2Z', rad((0, tone(c, 0.4)), (0.6, c), (1, tone(c, -0.35)), c=(0.4, 0.3), r=0.8))
    dark = tone(c, -0.65)
    if mood == 'cries':
        s += ''.join(path(f'M{x - 5} -6Q{x} -1 {x + 5} -6', stroke=INK, stroke_width=2.6, stroke_linecap='round') for x in (-9, 9))
    elif mood == 'sick':
        s += ''.join(circ(x, -4, 5.6, PAPER) + path(f'M{x} -4q2 -2 2.4 .6q-1 3 -4 1.6q-2 -3 .6 -5.4', stroke=INK, stroke_width=1.5) for x in (-9, 9))
    else:
        s += ''.join(circ(x + look, -4, 4, INK) + circ(x + look - 1.2, -5.4, 1.4, '#fff') for x in (-9, 9))
    if mood == 'cross':
        s += path('M-15 -14L-5 -10M15 -14L5 -10', stroke=dark, stroke_width=2.8, stroke_linecap='round')
    if mood == 'afraid':
        s += path('M-15 -10L-6 -14M15 -10L6 -14', stroke=dark, stroke_width=2.4, stroke_linecap='round')
    s += circ(0, 5, 4, tone(RUST, 0.25), 3.2)
    mouth = {'glad': 'M-8 10Q0 19 8 10Z', 'cross': 'M-7 16Q0 9 7 16', 'afraid': 'M-7 15Q-3.5 11 0 15Q3.5 11 7 15', 'sick': 'M-8 13Q-4 17 0 13Q4 10 8 14'}
    if mood == 'cries':
        s += circ(0, 15, 7, '#6e2f2a', 6) + circ(0, 18, 4.4, ROSE, 2.6)
        s += ''.join(path(f'M{x * 9} -3Q{x * 26} -10 {x * 33} 8', stroke=mix(TIDE, FOAM, 0.6), stroke_width=3.4, stroke_linecap='round', stroke_dasharray='7 4') for x in (-1, 1))
    else:
        s += path(mouth[mood], '#8a3c34' if mood == 'glad' else 'none', stroke=dark, stroke_width=2.2, stroke_linecap='round')
    s += threads([[(-6, 7), (-24, 4)], [(-6, 9), (-23, 12)], [(6, 7), (24, 4)], [(6, 9), (23, 12)]], PAPER, 1)
    return s + (line([(24, 14), (38, -6)], c, 7) + circ(38, -8, 5, mix(c, ROSE, 0.6)) if waves else '')


# ---------- the cars
def roof(c):
    return path('M-50 -26Q0 -58 50 -26L44 -20Q0 -40 -44 -20Z', lin(tone(c, 0.35), tone(c, -0.2)))


DIM = filt('<feColorMatrix values=".66 0 0 0 .01 0 .7 0 0 .03 0 0 .8 0 .06 0 0 0 1 0"/>')


def car(c, who, over='', lit=True):
    """Hangs from 0, -50. Whoever sits in it does so between its back and its front; `over` lies on its roof.

    Where somebody isn't happy its lamps are out: that is seen before any face.
    """
    s = line([(0, -50), (-38, -30)], IRON, 5, False) + line([(0, -50), (38, -30)], IRON, 5, False) + roof(c)
    s += rect(-40, -24, 80, 40, rad((0, LAMP), (0.5, mix(AMBER, c, 0.25)), (1, tone(c, -0.3)), c=(0.5, 0.4), r=0.75) if lit else tone(c, -0.8), 6)
    s += line([(-39, -24), (-39, 12)], IRON, 4, False) + line([(39, -24), (39, 12)], IRON, 4, False)
    s += who + path('M-46 10H46Q46 42 24 46H-24Q-46 42 -46 10Z', lin(tone(c, 0.3), c, tone(c, -0.35)), filter=rim(1.6, 5))
    s += path('M-46 10Q-38 24 -30 10Q-22 24 -15 10Q-7 24 0 10Q7 24 15 10Q22 24 30 10Q38 24 46 10Z', PAPER)
    if not lit:
        return g(s + move(sign('star', tone(c, -0.45), 17), 0, 32) + over, filter=DIM)
    return s + move(halo(24, LAMP, 0.9) + sign('star', '#fff3c4', 18), 0, 32) + over


def hat(c=NIGHT):
    """Tall, round 0, 0 at its brim."""
    s = path('M-14 0L-16 -62Q0 -67 16 -62L14 0Z', lin(tone(c, 0.3), c, tone(c, -0.3), a=0)) + rect(-14.6, -14, 29.2, 9, RUST)
    return s + circ(0, 0, 24, lin(tone(c, 0.25), c), 4.6)


def crushed(c=NIGHT):
    """The same one, where the roof is lower than the hat is tall."""
    s = path('M-14 0L-18 -5L-13 -10L-19 -15L-13 -20L-17 -25H17L13 -20L19 -15L13 -10L18 -5L14 0Z', lin(tone(c, 0.35), c, tone(c, -0.3), a=0))
    return s + threads([[(-18, -5), (18, -5)], [(-19, -15), (19, -15)]], tone(c, 0.45), 1.6) + circ(0, 0, 25, lin(tone(c, 0.25), c), 5)


def cloud(x, y, c):
    return move(''.join(circ(dx, dy, r, c) for dx, dy, r in ((-16, 2, 8), (-6, -4, 10), (7, -3, 9), (17, 3, 7))) + rect(-22, 1, 46, 8, c, 4), x, y)


rain = threads([[(x, -18 + x % 5), (x - 4, -8 + x % 5)] for x in range(-32, 36, 8)] + [[(x, -2 + x % 4), (x - 4, 8 + x % 4)] for x in range(-34, 36, 9)], mix(TIDE, FOAM, 0.85), 2.4)
puss = PEOPLE['cat'].head('glad')
TALL = CARS[5]  # where the hat rides
splinters = poly([(-20, -42), (-17, -52), (-13, -44), (-9, -50), (9, -50), (13, -44), (18, -52), (20, -41), (0, -37)], tone(TALL, 0.35))
hungry = move(move(PEOPLE['cat'].gaze(), -11, 3) + PEOPLE['cat'].head('calm'), 15, -15, 0.24) + move(drawing('fork-and-knife', 30, 10), 36, 0)
RIDES = (  # who sits there, cross and happy, and what lies on the roof then
    (
        rain + move(mouse(GREY, 'cross'), 0, -4, 0.72) + cloud(0, -30, mix(SLATE, FOAM, 0.25)),
        circ(0, -10, 40, rad((0, LAMP, 0.8), (1, AMBER, 0))) + move(mouse(GREY), 0, -8) + move(flat('sunglasses'), -19, -30, 1.18),
        move(drawing('sun', 40), 0, -62),
    ), (
        hungry + move(mouse(tone(GREY, 0.35), 'afraid', 3), -21, -6, 0.7),
        move(puss, 15, -15, 0.24) + move(mouse(GREY), -21, -8, 0.68) + move(drawing('cheese-wedge', 28), -3, 6), '',
    ), (
        move(mouse(tone(GREY, 0.3), 'afraid'), 0, 8, 0.74) + ''.join(circ(x, 9, 5, ROSE) for x in (-23, 23)),
        move(drawing('books', 44), 0, 8) + move(mouse(GREY, waves=True), 0, -19, 0.66), '',
    ), (
        move(mouse(mix(MOSS, LEAF, 0.5), 'sick'), 0, -10),
        move(mouse(GREY), -5, -10) + move(drawing('soft-ice-cream', 42, 10), 26, -4), '',
    ), (
        move(mouse(GREY, 'cross', -5), -20, -8, 0.8) + move(mouse(BROWN, 'cross', 5), 20, -8, 0.8),
        move(mouse(GREY, look=3), -16, -9, 0.8, 9) + move(mouse(BROWN, look=-3), 16, -9, 0.8, -9),
        move(flat('red-heart'), -10, -78, 0.62),
    ), (
        move(mouse(BROWN, 'cross'), 0, -5, 0.9) + move(crushed(), 0, -16, 0.92),
        move(mouse(BROWN), 0, -5, 0.9),
        move(hat(), 0, -24) + roof(TALL) + splinters + clip(move(hat(), 0, -24), 'M-40 -100H40V-47H-40Z'),
    ), (
        move(mouse(BROWN, 'cries'), 0, -12, 0.95),
        move(mouse(BROWN), -3, -10) + move(drawing('lollipop', 42, 16), 27, -6), '',
    ),
)
for i, (c, (cross, happy, over)) in enumerate(zip(CARS, RIDES), 1):
    save_piece(f'minigames/mouse_wheel/cross_{i}', 170, 220, move(car(c, cross, lit=False), 0, 38, 1.25))
    save_piece(f'minigames/mouse_wheel/happy_{i}', 170, 220, move(car(c, happy, over), 0, 38, 1.25))


def platform():
    s = cast(0, 60, 190, 14, 0.6) + rect(-150, 18, 300, 38, lin(tone(HONEY, 0.2), tone(WALNUT, -0.1)), 4)
    s += threads([[(x, 22), (x, 54)] for x in range(-126, 140, 28)], tone(WALNUT, -0.5), 2)
    s += rect(-158, 8, 316, 13, lin(tone(HONEY, 0.5), HONEY), 3)
    for x in (-138, 138):
        s += rect(x - 4, -34, 8, 44, tube(IRON)) + halo(26, AMBER, 0.6).replace('cx="0"', f'cx="{x}"').replace('cy="0"', 'cy="-40"') + circ(x, -40, 9, LAMP)
    return s


def keeper(mood='glad'):
    """He turns the wheel."""
    s = path('M-17 62Q-22 24 0 20Q22 24 17 62Z', lin(tone(RUST, 0.1), tone(RUST, -0.4))) + ''.join(circ(0, y, 2.4, LAMP) for y in (34, 44, 54))
    s += move(mouse(GREY, mood), 0, 0)
    return s + path('M-17 -17Q-16 -33 0 -33Q16 -33 17 -17Z', lin(tone(HARBOUR, 0.3), HARBOUR)) + path('M-19 -16Q0 -24 19 -16Q8 -10 -19 -16Z', INK) + circ(0, -25, 3.4, LAMP)


# ---------- a fairground at night
RADIUS, MIDDLE = 198, -64  # of the wheel, on the board
board = wooden(820, 560, 'dark', mix(PLUM, WALNUT, 0.5))
board += rect(-410, -280, 820, 560, lin(mix(NIGHT, PLUM, 0.25), mix(HARBOUR, PLUM, 0.4), mix(PLUM, RUST, 0.35)))
board += ''.join(circ(R.uniform(-400, 400), R.uniform(-272, 90), R.uniform(0.9, 2.2), FOAM, opacity=0.8) for _ in range(70))
for x, w, h, c in ((-330, 170, 130, RUST), (-205, 130, 96, MOSS), (320, 180, 140, TIDE), (205, 120, 90, PLUM)):
    c = mix(c, NIGHT, 0.55)
    board += ''.join(
        poly(
            [(x, 250 - h), (x - w / 2 + i * w / 6, 280), (x - w / 2 + (i + 1) * w / 6, 280)],
            tone(mix(PAPER, NIGHT, 0.6) if i % 2 else c, -0.1)
        )
        for i in range(6)
    )
    board += path(f'M{x} {250 - h}V{228 - h}L{x + 20} {236 - h}L{x} {243 - h}', RUST, stroke=IRON, stroke_width=2)
for way in ([(-405, -170), (-270, -120), (-120, -200)], [(405, -170), (270, -120), (120, -200)]):
    board += line(way, INK, 2)
board += path(f'M-12 {MIDDLE}L-120 282H-92L0 {MIDDLE + 30}L92 282H120L12 {MIDDLE}Z', lin(tone(IRON, 0.1), tone(IRON, -0.5)))
board += line([(-66, 150), (66, 150)], tone(IRON, -0.25), 10, False) + sunk(820, 560, 0, 10)


def stop(i, r=RADIUS):
    """Where the wheel holds the i-th car, against the clock from the platform."""
    a = math.radians(-90 + i * 360 / 7)
    return math.cos(a) * r, -math.sin(a) * r


NEXT = ((-1, LEAF), (1, AMBER))  # where a crank's next car waits, and its light
for i, c in NEXT:
    x, y = stop(i)
    lamps = [(math.cos(a) * 86, math.sin(a) * 86) for a in (k * math.tau / 20 for k in range(20))]
    ring = halo(110, c, 0.6) + ''.join(circ(*at, 11, rad((0, c, 0.8), (1, c, 0))) + circ(*at, 4.6, tone(c, 0.5)) for at in lamps)
    board += move(ring, x, y + MIDDLE + 58)
save_piece('minigames/mouse_wheel/board', 930, 670, board)

wheel = ''
for x, y in map(stop, range(7)):
    wheel += line([(0, 0), (x, y)], tone(IRON, -0.4), 9, False) + line([(0, 0), (x, y)], IRON, 5, False)
for r, w in ((RADIUS, 9), (136, 6)):
    wheel += circ(0, 0, r, 'none', stroke=tone(IRON, -0.4), stroke_width=w + 3) + circ(0, 0, r, 'none', stroke=IRON, stroke_width=w)
wheel += ''.join(
    circ(math.cos(a) * 167, math.sin(a) * 167, 12, rad((0, AMBER, 0.7), (1, AMBER, 0)))
    + circ(math.cos(a) * 167, math.sin(a) * 167, 4.5, LAMP)
    for a in (i * math.tau / 28 for i in range(28))
)
save_piece('minigames/mouse_wheel/wheel', 440, 440, wheel + circ(0, 0, 32, even(BRASS)) + circ(0, 0, 15, even(RUST)))
save_piece('minigames/mouse_wheel/platform', 360, 150, platform())
save_piece('minigames/mouse_wheel/keeper', 80, 120, move(keeper(), 0, -14))
save_piece('minigames/mouse_wheel/keeper_rides', 120, 120, move(keeper('sick') + ''.join(line([(x * 12, 36), (x * 36, 14)], GREY, 7) + circ(x * 37, 12, 5, mix(GREY, ROSE, 0.6)) for x in (-1, 1)), 0, -14))


def crank(way, c):
    """A handle that turns on by a car."""
    s = disc(66, mix(c, WALNUT, 0.45)) + circ(0, 22, 12, ball(c))
    arc = [(math.cos(math.radians(a)) * 38, math.sin(math.radians(a)) * 34 + 4) for a in (range(-20, -165, -12) if way > 0 else range(-160, -15, 12))]
    (x0, y0), (x1, y1) = arc[-2], arc[-1]
    return (
        s + line(arc, LAMP, 8)
        + move(
            path('M-9 -13L15 0L-9 13Z', LAMP, stroke=LAMP, stroke_width=3, stroke_linejoin='round'), x1, y1, 1,
            math.degrees(math.atan2(y1 - y0, x1 - x0))
        )
    )


for (name, way), (_, c) in zip((('left', 1), ('right', -1)), NEXT):
    save_piece(f'minigames/mouse_wheel/{name}', 170, 170, crank(way, c))

# ---------- in its room
save_piece('minigames/mouse_wheel/exhibit', 200, 170, path('M-5 -10L-50 82H-38L0 6L38 82H50L5 -10Z', metal(IRON)) + rect(-78, 76, 156, 9, metal(HONEY), 3))
save_piece('minigames/mouse_wheel/exhibit_wheel', 150, 150, move(wheel, 0, 0, 0.32) + circ(0, 0, 11, even(BRASS)))
for i, c in enumerate(CARS[:5], 1):  # each hangs upright, however the wheel stands
    save_piece(f'minigames/mouse_wheel/exhibit_car_{i}', 44, 64, move(car(c, move(mouse(waves=True), 0, -8)), 0, 12, 0.36))
