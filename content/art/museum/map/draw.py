"""The floor plan: the museum cut open like a doll's house, each room with a picture of its own.

Which room lies where stands in the map's museum level (content/prefabs/map/museum.json).
"""
from things import *

CELL, TALL = 158, 96  # of a room, in units of the screen
ROOMS = {
    # name: wall, floor, the things in it
    'observatory': ('#27405a', SLATE, 'telescope', 'ringed-planet'),
    'toy_loft': ('#8a5a32', HONEY, 'teddy-bear', 'kite'),
    'garden_of_steps': ('#3f5a44', MOSS, 'potted-plant', 'snail'),
    'lamp_room': ('#705028', UMBER, 'light-bulb', 'candle'),
    'game_parlour': ('#2f5a48', WALNUT, 'chess-pawn', 'game-die'),
    'tale_teller': ('#6a4a34', UMBER, 'open-book', 'parrot'),
    'paper_cabinet': ('#8a7650', WALNUT, 'scroll', 'envelope'),
    'carousel_room': ('#7a4450', HONEY, 'carousel-horse', 'musical-note'),
    'room_of_signs': ('#2c3450', INK, 'crystal-ball', 'star'),
    'card_room': ('#6a2f34', UMBER, 'joker', 'hourglass-done'),
    'wardrobe': ('#6d3f4f', WALNUT, 'top-hat', 'dress'),
    'menders_studio': ('#7a6a48', HONEY, 'thread', 'scissors'),
    'museum_bedroom': ('#33506a', WALNUT, 'bed', 'full-moon'),
    'puppet_theatre': ('#7a3030', UMBER, 'performing-arts', 'violin'),
    'chart_room': ('#2f5a60', WALNUT, 'compass', 'sailboat'),
    'crooked_gallery': ('#7d4038', UMBER, 'framed-picture', 'amphora'),
    'hall_of_switches': ('#4a3a30', INK, 'level-slider', 'control-knobs'),
    'museum_hall': ('#5a6a66', SLATE, 'old-key', 'mantelpiece-clock'),
    'museum_landing': ('#4c5a3c', UMBER, 'ladder', 'candle'),
    'museum_upstairs': ('#3d4466', UMBER, 'sailboat', 'ladder'),
    'fairground': ('#8a5a40', HONEY, 'ferris-wheel', 'balloon'),
    'telegraph_office': ('#46575a', UMBER, 'telephone', 'electric-plug'),
    'apothecary': ('#4a6448', WALNUT, 'alembic', 'herb'),
    'locksmith': ('#503a50', INK, 'locked-with-key', 'gear'),
    'lost_property': ('#54503c', UMBER, 'umbrella', 'luggage'),
    'marble_works': ('#3c5060', SLATE, 'yo-yo', 'magnet'),
    'labyrinth': ('#40443c', INK, 'mouse-face', 'cheese-wedge'),
    'tile_bath': ('#3c7080', TIDE, 'bathtub', 'soap'),
    'penny_arcade': ('#6a3f5a', UMBER, 'slot-machine', 'coin'),
}


def room(wall, boards, left, right):
    """Lit from above, with its floor and two things that stand on it."""
    w, h, floor = CELL - 8, TALL - 8, TALL - 28
    body = rect(0, 0, w, h, lin(tone(wall, 0.22), wall, tone(wall, -0.3)))
    for x in range(12, w, 24):
        body += rect(x, 0, 1.5, floor, tone(wall, 0.25), opacity=0.18)
    body += rect(0, floor - 5, w, 5, tone(boards, -0.1)) + rect(0, floor, w, h - floor, lin(tone(boards, 0.2), tone(boards, -0.3)))
    body += move(drawing(left, 50, stands=True), 44, floor - 16) + move(drawing(right, 40, stands=True), 104, floor - 10)
    body += line([(w / 2, 0), (w / 2, 12)], UMBER, 1.5) + circ(w / 2, 15, 4, LAMP) + glow(w / 2, 15, 62, AMBER, 0.6)
    return clip(body, f"M0 0H{w}V{h}H0Z")


def closed():
    """Where no room has been opened yet the house still has its front: boards, and a window with its shutters closed."""
    w, h = CELL - 8, TALL - 8
    s = rect(0, 0, w, h, lin('#54423a', '#3a2c28'))
    for y in range(0, h, 11):
        s += rect(0, y, w, 1.6, '#1c1412', opacity=0.5) + rect(0, y + 1.6, w, 1, '#8a7060', opacity=0.18)
    s += rect(w / 2 - 27, 14, 54, 60, '#241915', 2) + rect(w / 2 - 31, 74, 62, 5, '#6f5a4c', 1)
    for x in (w / 2 - 24, w / 2 + 1):
        s += rect(x, 17, 23, 54, lin('#3f5a5c', '#27393e'), 1)
        s += ''.join(rect(x + 3, y, 17, 2, '#16262a', opacity=0.8) for y in range(22, 68, 5))
    return s


def lantern():
    """The little tower on the roof, all of glass, in which the stairs end."""
    s = rect(-83, -50, 166, 112, lin('#4b3426', '#33201a'), 3)
    s += path('M-88 -50Q-70 -84 0 -88Q70 -84 88 -50Z', lin('#4d7470', '#2c4a4e')) + rect(-90, -53, 180, 6, '#6a5a48', 2)
    s += threads([[(x, -50), (x * 0.7, -74), (x * 0.2, -87)] for x in (-56, -28, 0, 28, 56)], '#1f3438', 1.6)
    return s + circ(0, -91, 5, BRASS)


def house():
    """Night over the harbour, the hill, and the house with its dark frame for five floors."""
    wide, top = 6 * CELL + 16, 150
    x = (1366 - wide) / 2
    R.seed(11)
    body = rect(0, 0, 1366, 768, lin(INK, NIGHT, HARBOUR))
    for _ in range(90):
        body += circ(R.uniform(0, 1366), R.uniform(0, 380), R.uniform(0.6, 1.7), FOAM, opacity=R.uniform(0.2, 0.8))
    body += circ(1240, 110, 34, FOAM) + glow(1240, 110, 130, MIST, 0.5)
    body += rect(0, 560, 1366, 60, lin(TIDE, HARBOUR), opacity=0.5)
    body += path('M0 640 Q180 560 330 600 T1040 590 Q1220 560 1366 630 V768 H0Z', lin(MOSS, '#1c2a26', INK))
    roof = [(x - 26, top + 106), (x + 60, top - 42), (x + wide - 60, top - 42), (x + wide + 26, top + 106)]
    body += poly(roof, lin('#5b3a32', '#33201e')) + ''.join(
        line([(x - 26 + i * 6, top + 106 - i * 12.4), (x + wide + 26 - i * 6, top + 106 - i * 12.4)], '#24150f', 1.4, opacity=0.6)
        for i in range(1, 12))
    for chimney in (x + 150, x + wide - 190):
        body += rect(chimney, top - 84, 40, 56, lin(RUST, '#5b2c20', a=0)) + rect(chimney - 5, top - 90, 50, 9, UMBER)
    body += rect(x, top + 100, wide, 4 * TALL + 12, lin('#4b3426', '#2a1a14'))
    body += rect(x + CELL, top, 4 * CELL + 16, TALL + 8, lin('#4b3426', '#33201a'), 4)
    body += move(lantern(), 683, 106)
    for across, down in [(683, 106)] + [(683 + (i - 2.5) * CELL, 202 + j * TALL) for j in range(5) for i in range(6) if j or 0 < i < 5]:
        body += move(closed(), across - CELL / 2 + 4, down - TALL / 2 + 4)
    body += rect(x - 14, top + 100 + 3 * TALL + 4, wide + 28, 7, '#6a5a48')  # the street
    return body


save('museum/map/background', 1366, 768, house())
for name, look in ROOMS.items():
    R.seed(len(name))
    save(f'museum/map/{name}', CELL - 8, TALL - 8, room(*look))
