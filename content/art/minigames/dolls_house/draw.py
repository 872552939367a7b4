"""A doll's house with five rooms, the family that lives in it, and the little lift that goes from floor to floor.

The rooms are drawn as large as those of the museum, and shown smaller: `spot` counts as the scene does.
"""
from corners import *
from folk import hat, person
from rooms import *

R.seed('dolls_house')
FOLDER = 'minigames/dolls_house'
SIZE = 0.66
WIDE, HIGH = round(W * SIZE), round(H * SIZE)


def spot(x, y):
    """A place of the scene in a room that is drawn whole."""
    return W / 2 + x / SIZE, H / 2 - y / SIZE


def house_room(name, body):
    save(f'{FOLDER}/{name}', WIDE, HIGH, awake(body), (0, 0, W, H))


def piece(name, w, h, body):
    save_piece(f'{FOLDER}/{name}', w, h, body)


# ---------- the lift: a hatch in the wall, in the same place on every floor
def lift():
    s = rect(-84, -112, 168, 212, lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.4), a=50), 6)
    s += rect(-68, -94, 136, 180, tone(INK, -0.3), 3) + rect(-68, 60, 136, 26, lin(tone(HONEY, 0.2), tone(HONEY, -0.4)))
    for x in (-46, 46):
        s += line([(x, -94), (x, 62)], tone(HONEY, -0.1), 5, False)
    return s + move(sign('up', LAMP, 22), -22, -103) + move(sign('down', LAMP, 22), 22, -103)


LIFT = (-318, 6)

# ---------- the front, with its garden
front = rect(0, 0, W, H, lin(mix(TIDE, PAPER, 0.2), '#f0c07c', '#ffdf9c')) + move(harbour(W, 620), 0, -60)
front += rect(0, 560, W, 210, lin(tone(MOSS, 0.15), tone(MOSS, -0.35)))
front += boards(300, 90, 766, 510, 12, mix(TIDE, PAPER, 0.25), upright=False)
front += poly([(250, 110), (683, -90), (1116, 110)], lin(tone(RUST, 0.1), tone(RUST, -0.3))) + rect(250, 104, 866, 16, tone(PAPER, 0.1), 3)
for x, y in ((430, 230), (936, 230), (430, 450), (936, 450)):
    front += move(window(120, 130, arched=False, frame=tone(PAPER, -0.05), columns=2, rows=2), x, y)
front += move(window(100, 110, frame=tone(PAPER, -0.05), columns=2, rows=2), 683, 190)
front += rect(588, 330, 190, 276, tone(PAPER, 0.05), 4) + rect(606, 346, 154, 260, tone(UMBER, -0.4)) + glow(683, 470, 120, AMBER, 0.7, 170)
front += rect(560, 600, 246, 24, lin(tone(SLATE, 0.5), SLATE), 3)
front += poly([(600, 624), (766, 624), (880, 768), (486, 768)], lin(tone(HONEY, 0.1), tone(HONEY, -0.3)))
for x in (210, 330, 1020, 1150):
    front += move(tuft(MOSS, 70), x + 40, 690) + line([(x + 40, 688), (x + 38, 628)], tone(MOSS, -0.2), 4)
    front += move(flower(R.choice([RUST, AMBER, PAPER]), 20, 8), x + 38, 622)
house_room('front', front)
piece('door_shut', 120, 190, move(panelled(-77, -130, 154, 260, RUST, 12) + move(disc(26, BRASS, 'light'), 0, -60) + knob(56, 12, 9), 0, 0, SIZE))
bell_ = rect(-5, -70, 10, 34, tone(BRASS, -0.3)) + line([(0, -40), (0, 4)], PAPER, 4, False) + circ(0, 10, 9, ball(RUST))
piece('bell', 100, 120, move(drawing('bell', 58), 0, -14) + line([(0, 12), (0, 40)], PAPER, 4, False) + circ(0, 44, 8, ball(RUST)))

# ---------- the hall
hall = shell(MOSS, 'stripes', WALNUT, 'chequer', PAPER)
hall += move(door(170, 330, RUST, what='flame'), *spot(-200, -60)) + move(door(170, 330, PLUM, what='moon'), *spot(200, -60))
hall += move(long_clock(300), 683, 500) + move(rug(360, 80), 683, 640) + move(plant(200), 250, 560)
hall += move(wall_lamp(True), 520, 230) + move(wall_lamp(True), 846, 230)
house_room('hall', hall)

# ---------- the kitchen
kitchen = shell(mix(TIDE, PAPER, 0.35), 'tiles', None, 'chequer', HONEY, 'beams')
kitchen += move(lift(), *spot(*LIFT)) + move(cabinet(190, 280, 3, HARBOUR, 'jar', glass=False), 1060, 500)
kitchen += move(window(190, 190, arched=False, columns=3, rows=2), 683, 190) + rect(430, 250, 90, 10, HONEY, 3) + circ(475, 262, 6, ball(BRASS))
kitchen += move(hanging_lamp(30, True, RUST, 120), 683, 60)
house_room('kitchen', kitchen)
plates = ''.join(circ(x, -126, 26, lin('#fff8ea', tone(PAPER, -0.2)), 7) + circ(x, -127, 17, PAPER, 4) for x in (-170, -60, 60, 170))
piece('table', 440, 170, move(table(480, 110, HONEY, RUST) + plates, 0, 76, 0.86))
pot_ = rect(-62, -34, 124, 74, lin(tone(SLATE, 0.5), SLATE, tone(SLATE, -0.4), a=0), 14)
pot_ += rect(-70, -42, 140, 14, lin(tone(SLATE, 0.7), SLATE), 6) + circ(0, -50, 9, ball(RUST))
piece('soup', 120, 90, move(cast(0, 40, 70, 12) + pot_, 0, 4, 0.72))
steam = ''.join(
    path(
        f'M{x} 20q-16 -22 0 -40t0 -40', stroke='#fff8ea', stroke_width=8, stroke_linecap='round', opacity=0.6,
        filter=blur(2)
    )
    for x in (-34, 0, 34)
)
piece('steam', 120, 110, move(steam, 0, 12, 0.9) + glow(0, 0, 54, LAMP, 0.5))

# ---------- the bedroom
bedroom = shell(PLUM, 'stars', None, 'boards', UMBER)
bedroom += move(lift(), *spot(*LIFT)) + move(rug(460, 80, HARBOUR, PLUM), 683, 640) + move(window(170, 200, columns=3, rows=3), 620, 200)
ladder = rect(-52, -330, 12, 330, HONEY) + rect(40, -330, 12, 330, tone(HONEY, -0.2))
ladder += ''.join(rect(-46, y, 92, 11, lin(tone(HONEY, 0.3), tone(HONEY, -0.3)), 3) for y in range(-310, 0, 44))
bedroom += rect(806, 56, 150, 20, tone(INK, -0.4)) + move(ladder, *spot(126, -62))
house_room('bedroom', bedroom)
bed_ = rect(-150, -92, 18, 126, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3), a=0), 6) + rect(132, -50, 18, 84, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3), a=0), 6)
bed_ += rect(-134, -36, 268, 56, lin('#fff8ea', tone(PAPER, -0.2)), 8)
cover = path('M-66 -42Q20 -66 134 -44V22H-66Z', lin(tone(HARBOUR, 0.35), HARBOUR, tone(HARBOUR, -0.3)))
cover += ''.join(move(sign('star', LAMP, 15), x, -12) for x in (-30, 20, 70, 112))
piece('bed', 320, 190, cast(0, 36, 160, 16) + bed_ + cover)
lids = ''.join(circ(x, -1, 3.4, '#efcaa4') + path(f'M{x - 4} -2Q{x} 3 {x + 4} -2', stroke=INK, stroke_width=1.8, stroke_linecap='round') for x in (-7.5, 7.5))
sleeper = clip(move(person('boy'), 0, 128) + lids, 'M-40 -40H40V21H-40Z')  # without his collar
piece(
    'boy_asleep', 320, 190,
    cast(0, 36, 160, 16) + bed_ + circ(-96, -44, 34, lin('#fff8ea', tone(PAPER, -0.2)), 16)
    + g(sleeper, transform='translate(-87 -53) rotate(-72)') + cover + write('z z z', -38, -84, 26, LAMP)
)
shut = panelled(-60, -120, 60, 220, HONEY, 9) + panelled(0, -120, 60, 220, HONEY, 9) + knob(-8, 0, 5) + knob(8, 0, 5)
case = rect(-70, -134, 140, 246, lin(tone(HONEY, 0.1), tone(HONEY, -0.4)), 5)
piece(
    'wardrobe', 190, 270,
    cast(0, 112, 84, 12) + case + rect(-60, -120, 120, 220, tone(UMBER, -0.5)) + rect(-60, -70, 120, 6, HONEY)
    + move(drawing('dress', 60), -24, -36) + move(drawing('scarf', 46), 30, -40)
)
piece('wardrobe_shut', 190, 270, case + shut)

# ---------- the attic
attic = shell(tone(HONEY, -0.25), 'planks', None, 'boards', WALNUT, 'plain', (150, 10, 1216, 500))
for side in (-1, 1):
    attic += poly([(683 + side * 120, -10), (683 + side * 720, -10), (683 + side * 720, 380)], lin(tone(WALNUT, -0.3), tone(WALNUT, -0.6)))
attic += move(lift(), *spot(*LIFT)) + move(window(150, 150, columns=2, rows=2), 683, 150) + move(globe(60), 1010, 540) + move(crate(0, 0, 190, 110), 880, 560)
house_room('attic', attic)
box_ = rect(-74, -40, 148, 78, lin(tone(RUST, 0.1), tone(RUST, -0.35)), 6) + rect(-74, -6, 148, 8, metal(BRASS))
piece(
    'trunk_shut', 180, 130,
    cast(0, 40, 90, 12) + box_ + path('M-78 -38Q-78 -64 0 -64Q78 -64 78 -38Z', lin(tone(RUST, 0.35), tone(RUST, -0.1)))
    + rect(-12, -44, 24, 24, metal(BRASS), 4)
)
piece(
    'trunk', 180, 170,
    cast(0, 60, 90, 12) + path('M-72 -24V-66H72V-24Z', lin(tone(RUST, -0.3), tone(RUST, -0.1)))
    + move(rect(-74, -40, 148, 18, tone(UMBER, -0.5)) + box_, 0, 20)
)

# ---------- who lives there, and what they are looking for
for name, who, bare in (
    ('captain_bare', 'captain', True), ('captain', 'captain', False), ('girl', 'girl', False), ('boy', 'boy', False),
    ('cook', 'baker', False)
):
    piece(name, 120, 220, move(person(who, bare=bare), 0, 94, 0.94))
piece('hat', 90, 70, move(hat('captain'), 0, 210, 1.4))
piece('teddy', 90, 90, drawing('teddy-bear', 72))
piece('clock', 90, 90, drawing('alarm-clock', 70))


def thought(what):
    """What somebody is missing."""
    s = circ(-30, 44, 6, '#fff8ea') + circ(-20, 28, 9, '#fff8ea') + circ(0, -8, 40, lin('#ffffff', tone(PAPER, 0.2)), 32)
    return s + move(what, 0, -8)


piece('wants_hat', 110, 110, thought(move(hat('captain'), 0, 150, 1)))
piece('wants_teddy', 110, 110, thought(drawing('teddy-bear', 44)))

frame_ = wooden(WIDE - 8, HIGH - 8, 'dark', mix(RUST, PAPER, 0.12))
piece('frame', WIDE + 120, HIGH + 120, frame_)
piece('way_back', 84, 84, disc(34, HARBOUR, 'down'))

# ---------- in its room: shut, and open with all at home
def small_house(inside_):
    s = cast(0, 82, 118, 18, 0.7) + rect(-92, -34, 184, 116, lin(mix(TIDE, PAPER, 0.35), mix(TIDE, PAPER, 0.1), a=40), 3) + inside_
    s += poly([(-110, -30), (0, -98), (110, -30)], lin(tone(RUST, 0.15), tone(RUST, -0.3))) + rect(-112, -34, 224, 8, tone(PAPER, 0.05), 2)
    return s + rect(54, -92, 16, 34, tone(RUST, -0.35)) + rect(-100, 78, 200, 8, tone(HONEY, -0.2), 2)


panes = ''.join(rect(x - 14, y - 15, 28, 30, tone(PAPER, 0.1), 2) + rect(x - 11, y - 12, 22, 24, tone(HARBOUR, -0.2)) for x in (-58, 58) for y in (0, 48))
piece(
    'exhibit', 260, 220,
    small_house(
        panes + rect(-18, 22, 36, 58, tone(RUST, -0.05), 2) + knob(10, 54, 3)
        + move(circ(0, 0, 12, tone(HARBOUR, -0.2)), 0, -4)
    )
)
lit_rooms = ''
for x, y, c in ((-86, -26, PLUM), (3, -26, HONEY), (-86, 28, MOSS), (3, 28, mix(TIDE, PAPER, 0.4))):
    lit_rooms += rect(x, y, 83, 48, lin(tone(c, 0.45), tone(c, 0.05)), 1) + glow(x + 42, y + 16, 34, AMBER, 0.7) + rect(x, y + 42, 83, 6, tone(WALNUT, -0.1))
piece('exhibit_open', 260, 220, small_house(lit_rooms))
