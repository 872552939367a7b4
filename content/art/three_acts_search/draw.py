"""Behind the scenes of the little theatre: fifteen things that three short plays lack, and the stage they are missed on.

Where they lie stands in the scene ho_three_acts, and so does where each stands when it plays.
"""
from puppets import *
from rooms import *
from things import flat

R.seed('three_acts')

W, H = 600, 290  # of the stage

# ---------- what is missing: as it lies about, and as it stands on the stage, cut out of board and held by a stick
PROPS = {
    'moon': ('full-moon', 92, 80), 'boat': ('sailboat', 108, 104), 'whale': ('spouting-whale', 112, 110), 'octopus': ('octopus', 100, 92), 'anchor': ('anchor', 104, 66),
    'owl': ('owl', 100, 76), 'mushroom': ('mushroom', 92, 70), 'hedgehog': ('hedgehog', 104, 80), 'tree': ('evergreen-tree', 118, 150), 'frog': ('frog', 94, 70),
    'crown': ('crown', 104, 74), 'candle': ('candle', 100, 76), 'teapot': ('teapot', 100, 76), 'trumpet': ('trumpet', 112, 84), 'rose': ('rose', 108, 84),
}  # fmt: skip
for name, (what, size, played) in PROPS.items():
    save_piece(f'three_acts_search/{name}', size + 20, size + 20, drawing(what, size))
    board = g(flat(what), transform=f'scale({played / 32:.3f}) translate(-16 -16)')
    sides = filt(edge(0, 0, 2.4, PAPER, 1, 'cut') + edge(-4, 5, 4, '#0a2029', 0.6, 'shade') + merge('SourceGraphic', 'shade'))
    save_piece(f'three_acts_search/{name}_plays', played + 16, played + 16, g(board, filter=sides))


# ---------- three painted cloths
def waves(y, c, high=16, step=60, shift=0):
    d = f'M{-W / 2 - step} {y}'
    for i in range(int(W / step) + 3):
        x = -W / 2 - step + shift + i * step
        d += f'Q{x + step * 0.5} {y - high * 2} {x + step} {y}'
    return path(d + f'V{H / 2 + 6}H{-W / 2 - step}Z', lin(tone(c, 0.25), c, tone(c, -0.3))) + path(d, stroke=mix(c, FOAM, 0.6), stroke_width=3)


def sea():
    s = rect(-W / 2, -H / 2, W, H, lin(NIGHT, HARBOUR, TIDE, AMBER))
    s += ''.join(circ(R.uniform(-280, 280), R.uniform(-110, 0), R.uniform(1.2, 2.6), LAMP, opacity=0.8) for _ in range(26))
    return s + waves(46, tone(TIDE, -0.1), 14, 74) + waves(76, HARBOUR, 15, 66, 20)


def trunk_of_tree(x, w, c):
    s = path(f'M{x - w} {H / 2}Q{x - w * 0.4} 60 {x - w * 0.5} -{H / 2}H{x + w * 0.5}Q{x + w * 0.4} 60 {x + w} {H / 2}Z', lin(tone(c, 0.2), c, tone(c, -0.4), a=0))
    return s + threads([[(x + k * w * 0.3, -130), (x + k * w * 0.34, 100)] for k in (-1, 0, 1)], tone(c, -0.45), 2)


def wood_cloth():
    s = rect(-W / 2, -H / 2, W, H, lin(tone(MOSS, -0.5), tone(LEAF, -0.2), LAMP, a=70)) + glow(90, 10, 190, LAMP, 0.5)
    s += ''.join(trunk_of_tree(x, w, tone(WALNUT, t)) for x, w, t in ((-170, 17, -0.3), (-60, 12, -0.15), (60, 13, -0.1), (190, 18, -0.35)))
    s += ''.join(circ(x, -132, 62, tone(MOSS, t), 40) for x, t in ((-270, -0.2), (-180, -0.35), (-90, -0.2), (0, -0.35), (90, -0.2), (180, -0.35), (270, -0.2)))
    s += path('M-250 -40Q-160 -66 -84 -42', stroke=tone(WALNUT, -0.2), stroke_width=13, stroke_linecap='round')
    return s + blob([(-320, 96), (-180, 70), (0, 92), (170, 68), (320, 96), (320, 190), (-320, 190)], lin(tone(MOSS, 0.1), tone(MOSS, -0.4)))


def hall():
    s = rect(-W / 2, -H / 2, W, H, lin(tone(PLUM, -0.25), mix(PLUM, RUST, 0.6)))
    for x in (-200, 0, 200):
        s += path(f'M{x - 62} 96V-40Q{x - 62} -108 {x} -108Q{x + 62} -108 {x + 62} -40V96Z', lin(NIGHT, HARBOUR, AMBER), stroke=tone(HONEY, -0.1), stroke_width=9)
        s += path(f'M{x} -106V96M{x - 62} -20H{x + 62}', stroke=tone(HONEY, -0.1), stroke_width=5)
    s += ''.join(rect(x - 17, -H / 2, 34, H, lin(tone(PAPER, -0.1), tone(PAPER, -0.45), a=0)) for x in (-100, 100, -300, 300))
    s += path('M-236 64H236L250 150H-250Z', lin(PAPER, tone(PAPER, -0.3))) + path('M-236 64H236', stroke=LAMP, stroke_width=5)
    return s + ''.join(path(f'M{x} 66Q{x + 29} 102 {x + 58} 66', stroke=RUST, stroke_width=4) for x in range(-232, 220, 58))


for name, cloth in (('sea', sea), ('wood', wood_cloth), ('hall', hall)):
    save_piece(f'three_acts_search/{name}', W, H, clip(cloth(), f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z'))
save_piece('three_acts_search/sea_front', W, 70, move(clip(waves(112, NIGHT, 16, 60, 30), f'M{-W / 2} 76H{W / 2}V{H / 2}H{-W / 2}Z'), 0, -111))
save_piece('three_acts_search/curtain', W, H + 8, move(velvet(W, H, RUST, 13), -W / 2, -H / 2) + rect(-W / 2, H / 2 - 12, W, 16, lin(tone(BRASS, 0.35), tone(BRASS, -0.3))))
save_piece('three_acts_search/valance', W, 70, move(valance(W, 46, RUST, 9), -W / 2, -35))
save_piece('three_acts_search/lights', W, 130, move(footlights(W * 0.96, 9), 0, 46))


# ---------- what hides some of them: shut, and with its front before what looks out
def trunk_(open_):
    s = rect(-112, -136, 224, 66, lin(tone(RUST, -0.3), tone(RUST, -0.55)), 8, stroke=tone(WALNUT, -0.1), stroke_width=9) if open_ else ''
    s += rect(-108, -78, 216, 84, tone(WALNUT, -0.75), 4)
    return s


def trunk_front():
    s = rect(-112, -66, 224, 74, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.35)), 5) + ''.join(rect(x, -66, 14, 74, lin(tone(BRASS, 0.2), tone(BRASS, -0.4)), 2) for x in (-88, 74))
    return g(s, filter=rim(2, 7, 0.7, 0.4)) + move(sign('star', tone(AMBER, -0.2), 26), -40, -30) + move(sign('moon', tone(AMBER, -0.2), 26), 40, -30)


def lid():
    return g(rect(-116, -100, 232, 40, lin(tone(WALNUT, 0.42), WALNUT), 9) + ''.join(rect(x, -100, 14, 40, lin(tone(BRASS, 0.35), tone(BRASS, -0.2)), 2) for x in (-88, 74)), filter=rim(2, 7, 0.7, 0.4)) + rect(-14, -76, 28, 26, metal(), 4)


def box(part):
    """For hats; round, with a ribbon."""
    c = mix(PLUM, RUST, 0.2)
    if part == 'inside':
        return circ(0, -62, 74, tone(c, -0.75), 17)
    if part == 'front':
        s = path('M-74 -62Q0 -38 74 -62V-4Q0 22 -74 -4Z', lin(tone(c, 0.35), c, tone(c, -0.45), a=0)) + ''.join(path(f'M{x} -52V{10 - abs(x) * 0.16:.0f}', stroke=tone(PAPER, -0.05), stroke_width=7) for x in (-46, -16, 16, 46))
        return g(s, filter=rim(2, 7, 0.7, 0.4))
    s = path('M-80 -82V-60Q0 -34 80 -60V-82Z', lin(tone(c, 0.2), tone(c, -0.35), a=0)) + circ(0, -82, 80, lin(tone(c, 0.45), c), 19)
    bow_ = path('M0 -88L-34 -106Q-42 -88 -34 -74ZM0 -88L34 -106Q42 -88 34 -74Z', lin(tone(AMBER, 0.3), tone(BRASS, -0.1))) + circ(0, -88, 9, ball(AMBER))
    return g(s, filter=rim(2, 7, 0.7, 0.4)) + bow_


def cape():
    d = 'M-70 46Q-78 -20 -30 -48Q4 -66 36 -46Q80 -16 76 44Q52 56 30 46Q6 60 -20 48Q-46 60 -70 46Z'
    folds = threads([[(-22, -44), (-42, 44)], [(0, -52), (-6, 50)], [(24, -46), (40, 42)]], tone(HARBOUR, -0.5), 5)
    stars = ''.join(move(sign('star', tone(AMBER, -0.05), 20), x, y) for x, y in ((-40, 10), (12, -18), (50, 20), (4, 24)))
    return g(path(d, lin(tone(HARBOUR, 0.3), HARBOUR, tone(HARBOUR, -0.4), a=60)) + clip(folds, d), filter=rim(2, 7, 0.7, 0.5)) + stars


save('three_acts_search/trunk_lid', 260, 80, lid(), (-130, -112, 260, 80))
save('three_acts_search/trunk_front', 240, 90, trunk_front(), (-120, -74, 240, 90))
save('three_acts_search/trunk_open', 250, 160, trunk_(True), (-125, -146, 250, 160))
save('three_acts_search/box_lid', 180, 90, box('lid'), (-90, -116, 180, 90))
save('three_acts_search/box_front', 170, 90, box('front'), (-85, -70, 170, 90))
save_piece('three_acts_search/cape', 170, 130, cape())


tassel = path('M-22 104Q0 92 22 104L27 148H-27Z', lin(tone(RUST, 0.3), tone(RUST, -0.35))) + threads([[(x, 112), (x * 1.2, 146)] for x in range(-16, 20, 8)], tone(RUST, -0.5), 2)
save_piece('three_acts_search/rope', 70, 310, rope([(0, -155), (1, 96)], 6) + g(tassel, filter=rim(2, 6, 0.7, 0.4)) + circ(0, 98, 17, ball(BRASS)))


# ---------- the room
def asleep_on_hook(name, x, y, size=0.5):
    return path(f'M{x} {y - 148 * size:.0f}V{y - 190 * size:.0f}', stroke=metal(), stroke_width=5) + move(COMPANY[name].whole('asleep'), x, y, size)


def room():
    s = shell(mix(PLUM, UMBER, 0.5), 'stripes', WALNUT, 'boards', tone(HONEY, -0.2), 'beams', back=(-40, 20, 1406, 470))
    s += move(shelf(246, 300, 2), 184, 284) + move(shelf(246, 300, 2), 1182, 284)
    s += move(rect(-W / 2 - 20, 0, W + 40, 96, lin(tone(WALNUT, 0.05), tone(WALNUT, -0.45))) + threads([[(x, 4), (x * 1.02, 92)] for x in range(-290, 300, 58)], tone(WALNUT, -0.6), 2), 683, 390)
    s += move(gilded(W, H, 'dark'), 683, 208) + rect(683 - W / 2 - 26, 352, W + 52, 17, lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.4)), 3)
    s += ''.join(move(drawing(what, size, stands=True), x, y) for what, x, y, size in (('jack-o-lantern', 92, 226, 82), ('top-hat', 96, 378, 80), ('bellhop-bell', 1096, 232, 70), ('nesting-dolls', 1276, 372, 90)))
    s += move(rug(560, 96, PLUM, RUST), 683, 590)
    s += cast(176, 632, 130, 16, 0.7) + cast(1196, 634, 92, 14, 0.7) + move(box('inside'), 1196, 628)
    return s + glow(683, 330, 620, AMBER, 0.3, 330)


def company():
    """Whom nobody is looking for, and who stand in the way."""
    s = ''.join(move(drawing(what, size, turn, stands=True), x, y) for what, x, y, size, turn in (('drum', 278, 228, 78, 0), ('violin', 284, 368, 98, 14), ('yarn', 1274, 234, 68, 0), ('hourglass-done', 1086, 374, 84, 0)))
    return s + move(books(0, 0, 104, 54), 930, 604) + move(rope_coil(), 430, 612, 0.8)


save('three_acts_search/background', 1366, 768, room())
save('three_acts_search/front', 1366, 768, company())


# ---------- how it is met: a stage in a box, shut and playing
def little_stage(play):
    s = clip(move(sea() if play else velvet(W, H, RUST, 9), 0 if play else -W / 2, 0 if play else -H / 2), f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z')
    if play:
        s += move(drawing('full-moon', 90), 170, -70) + move(drawing('sailboat', 170), -20, 6) + waves(112, NIGHT, 16, 60, 30)
        s = clip(s, f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z')
    return move(gilded(W, H, 'dark') + s + move(valance(W, 62, RUST, 7), -W / 2, -H / 2), 0, 0, 0.26)


save_piece('three_acts_search/exhibit', 200, 116, little_stage(False))
save_piece('three_acts_search/exhibit_awake', 200, 116, little_stage(True))
