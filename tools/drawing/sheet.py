#!/usr/bin/env python3
"""Everything there is to draw with, on sheets, each thing with the words that draw it: tools/drawing/sheet.py [WORD]

Writes build/drawing/{grounds,frames,pieces,shells,painted,folk,people,furniture,looks,corners}.png; with a word, only the sheets whose name has it.
"""
import sys

from folk import FOLK, likeness, person
from grounds import LIGHTS, MATERIALS, ground
from people import FACES, PEOPLE
from hiding import lurking
from rooms import *
from second_looks import SECOND_LOOKS

SHEETS = ART.parents[1] / 'build' / 'drawing'

FRAMES_SHOWN = """
wooden(300, 220, 'wood')|wooden(300, 220, 'dark')|wooden(300, 220, 'felt', HARBOUR)|plate(300, 220)
plate(300, 220, 'dark', SLATE)|kerb(300, 220, 'sand')|kerb(300, 220, 'water')|tray(320, 240, 4, 3)
tray(320, 240, 1, 3, 'dark')|book(340, 250)|crate_lid(320, 240, stencil='FRAGILE')|gilded(300, 220, 'velvet')
shelf(320, 250)|plate(300, 220, 'slate')|gilded(300, 220, 'paper')|wooden(300, 220, 'brass', PLUM)
"""
PIECES_SHOWN = """
disc(38, PAPER, 'moon')|disc(38, TIDE, '7')|disc(38, HARBOUR, 'A', lit=True)|tile(76, 76, PAPER, 'fish')|tile(76, 96, HONEY, '12')|card(70, 98, 'heart')|card(70, 98, 'Q', INK)|card(70, 98, back=True)
marble(30, TIDE)|gem(34, RUST)|peg(84, RUST)|peg(84, HARBOUR, 'moon')|weight(64, '5')|key(100, BRASS, '213')|pin(RUST)|needle(44)
button(36, RUST, 'bell')|button(36, RUST, 'bell', pressed=True)|button(36, RUST, 'bell', off=True)|arrow('up')|arrow('right', pressed=True)|arrow('left', off=True)|switch(76)|switch(76, on=True)
lever(110)|lever(110, up=False)|cog(44, 12)|cog(44, 16, SLATE, what='sun')|dial(38)|scale(50, SIGNS)|lamp(26)|lamp(26, lit=True)|bulb(22)|bulb(22, lit=True)
chosen(36)|chosen(76, 76)|may_go(36)|may_go(76, 76)|hollow(36)|hollow(76, 76)|socket(16, LEAF, lit=True)|plug(13, RUST)
wire([(-45, 20), (-10, -20), (45, 0)], RUST)|wire([(-45, 20), (-10, -20), (45, 0)], TIDE, lit=True)|pipe([(-45, -30), (0, -30), (0, 40)])|pipe([(-45, -30), (0, -30), (0, 40)], 12, SLATE, TIDE)
"""
FURNITURE_SHOWN = """
window(170, 210)|window(170, 190, arched=False, curtain=MOSS)|door(100, 220, RUST, what='sun')|door(100, 220, TIDE, glass=True)|cabinet(180, 250)|cabinet(180, 250, 3, HARBOUR, 'books jar', glass=False)
table(230, 104)|table(230, 104, WALNUT, cloth_=RUST)|counter(240, 108)|plinth(84, 118, what='light')|armchair(130, MOSS)|rug(240, 60)
long_clock(260)|globe(44)|telescope(190)|model_ship(150)|dome(96, 150, model_ship(76))|plant(180)
barrier(200)|painting(130, 100, 'ship')|painting(100, 130, 'flowers')|painting(100, 130, 'moon')|drape(150, 190, PLUM)|name_plate('Tile Bath')
chandelier(200, lit=True)|hanging_lamp(90, lit=True)|hanging_lamp(90, c=RUST)|wall_lamp(lit=True)|floor_lamp(220, lit=True)|bulbs([(-100, -20), (0, 10), (100, -20)], lit=True)
"""
SHELLS_SHOWN = """
shell(HARBOUR, 'damask')|shell(PLUM, 'stripes', UMBER, 'boards', WALNUT)|shell(mix(MOSS, HARBOUR, .4), 'leaves', HONEY)
shell(mix(SLATE, PAPER, .25), 'stone', None, 'flags', SLATE, back=(250, 120, 1110, 440))|shell(mix(TIDE, FOAM, .25), 'tiles', None, 'chequer', FOAM, 'plain')|shell(tone(HONEY, -.3), 'planks', None)
shell(mix(NIGHT, PLUM, .3), 'stars', UMBER, 'boards', WALNUT, 'glass', (240, 190, 1126, 500))|shell(mix(RUST, WALNUT, .3), 'diamonds', UMBER, 'chequer', PAPER)|shell(mix(PAPER, HONEY, .4), 'waves', TIDE, back=(420, 80, 1290, 480))
"""
PAINTED_SHOWN = """
painting(330, 230, 'sea')|painting(330, 230, 'lighthouse')|painting(330, 230, 'ship')|painting(330, 230, 'flowers')
painting(330, 230, 'cat')|painting(330, 230, 'teddy-bear')|photo(330, 230, 'lighthouse')|photo(330, 230, 'cat')
"""
STANDING = 'door cabinet table counter plinth armchair long_clock globe telescope model_ship dome plant barrier floor_lamp'.split()
HANGING = 'drape chandelier hanging_lamp'.split()


def page(name, rows, w, h, back=None):
    """Rows of cells; a cell is its label and what is shown."""
    columns = max(len(row) for row in rows)
    body = back or rect(0, 0, w * columns, h * len(rows), lin(mix(HONEY, PAPER, 0.35), HONEY))
    for j, row in enumerate(rows):
        for i, (label, shown) in enumerate(row):
            size = min(13, 13 * (w - 8) / width_of(label, 13, 'Vollkorn-Regular'))
            body += move(shown, (i + 0.5) * w, (j + 0.5) * h - 8)
            body += write(label, (i + 0.5) * w, (j + 1) * h - 10, size, INK, 'Vollkorn-Regular')
    SHEETS.mkdir(parents=True, exist_ok=True)
    text = document(columns * w, len(rows) * h, body).encode()
    subprocess.run(['rsvg-convert', '--output', SHEETS / f'{name}.png'], input=text, check=True)
    print(SHEETS / f'{name}.png')


def shown(text):
    """Calls, a line a row, shown with their own text."""
    R.seed(1)
    return [[(call, eval(call)) for call in line.split('|')] for line in text.strip().splitlines()]


def furniture():
    """What stands is shown with its foot at the cell's lower edge, what hangs from the upper one."""
    at = lambda call: 130 if call.split('(')[0] in STANDING else -130 if call.split('(')[0] in HANGING else 0
    return [[(call, move(drawn, 0, at(call))) for call, drawn in row] for row in shown(FURNITURE_SHOWN)]


def shells():
    """Empty rooms, as their lamps show them."""
    screen = f'M0 0H{W}V{H}H0Z'
    small = lambda room: g(clip(awake(room), screen), transform='scale(.36) translate(-683 -384)')
    return [[(call, small(drawn)) for call, drawn in row] for row in shown(SHELLS_SHOWN)]


def grounds():
    screen = f'M0 0H{W}V{H}H0Z'
    small = lambda material, light: g(
        clip(ground(material, light), screen), transform='scale(.23) translate(-683 -384)'
    )
    return [[(f'{material}_{light}', small(material, light)) for light in LIGHTS] for material in MATERIALS]


def signs(each=8):
    names = SIGNS + MORE_SIGNS
    return [[(f"sign('{name}')", sign(name)) for name in names[i : i + each]] for i in range(0, len(names), each)]


def corners(each=8):
    cells = [(name, draw()) for name, (_, _, draw) in CORNERS.items()]
    return [cells[i : i + each] for i in range(0, len(cells), each)]


def looks(each=8):
    """After the set's own drawing come the others of the same thing."""
    names = sorted({name.split(',')[0] for name in SECOND_LOOKS} | set(SECOND_LOOKS))
    return [[(name, lurking(name, 110)) for name in names[i : i + each]] for i in range(0, len(names), each)]


def folk():
    """From before, from behind, and as a portrait."""
    return [
        [(f"person('{who}')", move(person(who), 0, 88)) for who in FOLK],
        [(f"person('{who}', back=True)", move(person(who, True), 0, 88)) for who in FOLK],
        [(f"likeness('{who}', 120)", painting(100, 120, likeness(who, 120))) for who in FOLK],
    ]


def people():
    small = lambda drawn: g(drawn, transform='scale(.6)')
    return [[(f"PEOPLE['{name}'].whole('{face}')", small(who.whole(face))) for name, who in PEOPLE.items()] for face in FACES]


def main():
    sheets = {
        'grounds': lambda: page('grounds', grounds(), 330, 212),
        'frames': lambda: page('frames', shown(FRAMES_SHOWN), 460, 370),
        'pieces': lambda: page('pieces', shown(PIECES_SHOWN) + signs(), 190, 140),
        'shells': lambda: page('shells', shells(), 510, 316),
        'painted': lambda: page('painted', shown(PAINTED_SHOWN), 400, 320),
        'folk': lambda: page('folk', folk(), 170, 236),
        'people': lambda: page('people', people(), 250, 330),
        'furniture': lambda: page('furniture', furniture(), 290, 320),
        'looks': lambda: page('looks', looks(9), 160, 160),
        'corners': lambda: page('corners', corners(), 230, 230),
    }
    for name, draw in sheets.items():
        if name.startswith(sys.argv[1] if len(sys.argv) > 1 else ''):
            draw()


main()
