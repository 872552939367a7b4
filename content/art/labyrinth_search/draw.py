"""Six vaults below the house, one beside and below the other. Somebody has carried things away through all of them, and
each left a trail: crumbs, drops, feathers, thread, footprints.

Where cells, trails and things are stands in the scene ho_labyrinth.
"""
from rooms import *

R.seed('labyrinth_search')

THINGS = ['cheese-wedge', 'oil-drum', 'feather', 'yarn', 'candle', 'old-key', 'crown', 'umbrella', 'open-book', 'teddy-bear', 'telescope', 'honey-pot', 'hiking-boot', 'gem-stone']
for what in THINGS:
    save_piece(f'labyrinth_search/{what.replace("-", "_")}', 116, 116, drawing(what, 98))


# ---------- the vault that all share
def archway(x, y, w, h):
    shape = f'M{x - w / 2} {y}V{y - h + w / 2}A{w / 2} {w / 2} 0 0 1 {x + w / 2} {y - h + w / 2}V{y}Z'
    return path(shape, stroke=tone(SLATE, -0.45), stroke_width=34) + path(shape, stroke=lin(tone(mix(SLATE, HONEY, 0.3), 0.3), tone(SLATE, -0.2), a=30), stroke_width=24) + path(shape, lin(INK, tone(NIGHT, -0.2)))


def vault():
    s = shell(mix(SLATE, HONEY, 0.28), 'stone', None, 'flags', mix(SLATE, WALNUT, 0.35), 'plain', back=(120, 30, 1246, 470))
    for x in (56, 1310):
        s += archway(x, 560, 130, 330)
    for x in (240, 1126):
        s += move(wall_lamp(True), x, 130) + glow(x, 110, 260, AMBER, 0.4)
    return s + glow(683, 150, 620, AMBER, 0.32, 360)


save('labyrinth_search/vault', 1366, 768, vault())


# ---------- what makes each its own; round the middle of the vault
def at(body, x, y, *more):
    return move(body, x - 683, y - 384, *more)


def barrels():
    return at(barrel(0, 0, 120, 150), 250, 530) + at(barrel(0, 0, 120, 150), 376, 540) + at(barrel(0, 0, 100, 120), 322, 396) + at(crate(0, 0, 170, 100), 960, 500)


def library():
    return at(cabinet(200, 290, 4, kinds='books books box'), 330, 486) + at(cabinet(200, 290, 4, kinds='books globe books'), 560, 486) + at(table(230, 100, WALNUT), 980, 540) + at(globe(40), 1010, 432)


def statues():
    s = ''.join(at(plinth(92, 110), x, 500) + at(peg(170, mix(PAPER, MIST, 0.5)), x, 304) for x in (300, 540, 826, 1066))
    return s + at(rug(460, 80, PLUM, UMBER), 683, 590)


def kitchen():
    shelf_ = at(rect(0, 0, 360, 10, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.4))), 250, 262) + at(curios(350, 64, 'jar jar box shell jar'), 254, 262)
    return shelf_ + at(counter(340, 112), 420, 520) + at(drawing('cooking', 110, stands=True), 400, 366) + at(barrel(0, 0, 100, 120), 980, 540)


def wardrobe_():
    return at(drape(300, 360, RUST), 360, 90) + at(armchair(150, PLUM), 560, 560) + at(cabinet(180, 250, 3, glass=False), 920, 490) + at(rug(340, 70, MOSS, RUST), 620, 590)


def workshop():
    tools_ = at(rect(0, 0, 330, 16, lin(tone(HONEY, 0.2), tone(HONEY, -0.3))), 470, 170) + ''.join(at(drawing(w, 66, 8), 512 + i * 82, 220) for i, w in enumerate(('hammer', 'wrench', 'carpentry-saw', 'screwdriver')))
    return tools_ + at(table(420, 110, HONEY), 640, 540) + at(crate(0, 0, 150, 90), 900, 560) + at(drawing('anchor', 120), 260, 440)


for i, inside_ in enumerate((barrels, library, statues, kitchen, wardrobe_, workshop), 1):
    save_piece(f'labyrinth_search/room_{i}', 1100, 700, inside_())


# ---------- trails, 300 long, from left to right
def along(make, n=7):
    return ''.join(move(make(), -140 + i * 280 / (n - 1), 12 * math.sin(i * 1.7), 1, R.uniform(-40, 40)) for i in range(n))


TRAILS = {
    'crumbs': lambda: along(lambda: circ(0, 0, R.uniform(4, 8), ball(HONEY)) + circ(9, 5, 3, ball(AMBER)), 10),
    'drops': lambda: along(lambda: path('M0 -9C4 -3 8 1 8 5A8 8 0 0 1 -8 5C-8 1 -4 -3 0 -9Z', lin(MIST, TIDE))),
    'feathers': lambda: along(lambda: path('M-16 8Q-4 -10 18 -8Q8 8 -16 8Z', lin(FOAM, MIST)) + line([(-16, 8), (14, -6)], SLATE, 1.4, False), 5),
    'thread': lambda: path('M-150 0Q-110 -26 -70 0T10 4T80 -6T150 6', stroke=RUST, stroke_width=4, stroke_linecap='round'),
    'prints': lambda: ''.join(move(circ(0, 0, 9, tone(UMBER, -0.2), 6, opacity=0.75) + ''.join(circ(12, y, 3, tone(UMBER, -0.2), opacity=0.75) for y in (-6, 0, 6)), -140 + i * 40, 10 * (-1) ** i) for i in range(8)),
}
for name, draw in TRAILS.items():
    save_piece(f'labyrinth_search/{name}', 340, 80, draw())

# ---------- how it is met: a trapdoor, shut and open
lid = shade_flat(150, 96, 4, 0.5, 5) + boards(-75, -48, 150, 96, 5, WALNUT) + circ(0, 0, 13, 'none', stroke=metal(), stroke_width=6)
hole_ = rect(-75, -48, 150, 96, lin(INK, NIGHT), 4, stroke=tone(WALNUT, -0.2), stroke_width=10) + ''.join(rect(-40 + i * 7, -30 + i * 18, 80 - i * 14, 8, lin(HONEY, tone(HONEY, -0.4)), 2) for i in range(4)) + glow(0, 20, 60, AMBER, 0.7)
save_piece('labyrinth_search/exhibit', 180, 130, g(lid, transform='scale(1.1 .6)'))
save_piece('labyrinth_search/exhibit_awake', 180, 130, g(hole_, transform='scale(1.1 .6)'))
