"""What is lost and found in the storehouse, by evening and by night, and what stands before it and hides a part."""
from pieces import *
from props import *
from things import drawing

# What it is in the set of drawings, how large, how it lies, and how far from the lamp.
THINGS = {
    'abacus': ('abacus', 104, 0, 0.14),
    'anchor': ('anchor', 118, 24, 0.1),
    'pineapple': ('pineapple', 118, -10, 0.1),
    'book': ('open-book', 112, 4, 0),
    'boot': ('hiking-boot', 92, 0, 0.12),
    'candle': ('candle', 122, 0, 0),
    'compass': ('compass', 94, 12, 0.08),
    'crown': ('crown', 96, -8, 0.1),
    'crystal_ball': ('crystal-ball', 92, 0, 0.2),
    'dagger': ('dagger', 128, -46, 0.12),
    'feather': ('feather', 112, -12, 0.22),
    'globe': ('globe-showing-europe-africa', 94, 14, 0.28),
    'hammer': ('hammer', 112, -30, 0.1),
    'melon': ('melon', 100, 18, 0.1),
    'saw': ('carpentry-saw', 128, 62, 0.1),
    'scissors': ('scissors', 100, 140, 0.1),
    # the second visit
    'drum': ('drum', 104, 0, 0.05),
    'frog': ('frog', 92, 0, 0.05),
    'kite': ('kite', 126, 10, 0.05),
    'nesting_doll': ('nesting-dolls', 96, 0, 0.15),
    'owl': ('owl', 100, 0, 0.1),
    'teddy_bear': ('teddy-bear', 98, -8, 0.15),
    'trumpet': ('trumpet', 114, 16, 0.05),
    'violin': ('violin', 138, 12, 0.1),
}
for name, (what, size, turn, dim) in THINGS.items():
    wide = size * 1.2
    save_piece(f'storehouse/{name}', wide, wide, drawing(what, size, turn, dim=dim, stands=abs(turn) < 15))


# ---- the boat's lantern in its parts; x, y is the middle of each
def roof():
    m = metal(tone(BRASS, -0.1))
    s = circ(0, -25, 11, 'none', stroke=m, stroke_width=5) + path('M-32 20Q-30 -12 0 -14Q30 -12 32 20Z', m)
    s += rect(-40, 17, 80, 12, m, 4) + path('M-20 8Q-16 -4 -4 -7', stroke='#fff2cc', stroke_width=3, stroke_linecap='round', opacity=0.6)
    return s + ''.join(circ(x, 5, 3.2, UMBER) for x in (-14, 0, 14))


def chimney():
    glass = lin((0, '#dff2e4', 0.85), (0.3, '#8fc4c0', 0.5), (0.75, '#5d9aa0', 0.5), (1, '#23525e', 0.8), a=0)
    s = path('M-17 -42H17Q15 -22 25 -6Q31 14 19 42H-19Q-31 14 -25 -6Q-15 -22 -17 -42Z', glass, stroke='#cfe9df', stroke_width=1.6)
    s += path('M-14 -34Q-12 -18 -19 -4Q-23 12 -15 32', stroke='#fbfff0', stroke_width=4, stroke_linecap='round', opacity=0.75)
    return s + circ(0, -42, 17, 'none', 4, stroke='#e9fff5', stroke_width=1.6) + circ(0, 42, 19, '#12303d', 4, opacity=0.5)


def burner():
    m = metal(tone(BRASS, -0.05))
    s = path('M-38 34Q-42 4 -20 0H20Q42 4 38 34Q0 42 -38 34Z', m) + rect(-17, -12, 34, 14, metal(tone(BRASS, -0.25)), 3)
    s += rect(-8, -32, 16, 22, lin('#fff2cc', '#cdb98c'), 3) + path('M14 -6H26', stroke=m, stroke_width=5) + circ(30, -6, 7, m)
    return s + path('M-28 24Q-28 10 -16 8', stroke='#fff2cc', stroke_width=3, stroke_linecap='round', opacity=0.6)


def matches():
    s = poly([(-44, -8), (30, -22), (44, 10), (-30, 26)], lin(tone(RUST, 0.2), tone(RUST, -0.25), a=40))
    s += poly([(-30, 26), (44, 10), (44, 22), (-30, 38)], '#3f2a20') + poly([(-30, -4), (22, -14), (30, 6), (-22, 17)], PAPER)
    s += move(sign('sun', UMBER, 20), 0, 1, r=-11)
    for i, x in enumerate((20, 28, 36)):
        s += path(f'M{x - 6} {-15 + i * 4}L{x + 8} {-29 + i * 6}', stroke='#e6cf9c', stroke_width=3.4, stroke_linecap='round')
        s += circ(x + 9, -30 + i * 6, 4, tone(RUST, 0.1))
    return s


def cage():
    """What is left of the lantern: foot, rods and handle, and the shapes of what is missing."""
    shade = filt('<feFlood flood-color="#04121a"/><feComposite in2="SourceAlpha" operator="in"/>')
    gone = g(move(roof(), 0, -64, 1.1), move(chimney(), 0, 6, 1.1), move(burner(), 0, 74, 1.1), filter=shade)
    m = metal(tone(BRASS, -0.2))
    rods = path('M-56 -92Q-50 -148 0 -150Q50 -148 56 -92', stroke=m, stroke_width=6) + rect(-22, -157, 44, 13, metal(tone(RUST, -0.2)), 6)
    rods += ''.join(rect(x - 4, -94, 8, 200, m, 3) + circ(x, -94, 8, m) for x in (-56, 56))
    rods += rect(-68, 102, 136, 16, m, 6) + rect(-50, 96, 100, 8, tone(BRASS, -0.5), 3)
    return cast(0, 118, 92, 14, 0.6) + g(gone, opacity=0.55) + g(rods, filter=rim(1.4, 5))


save_piece('storehouse/lantern_cage', 220, 330, cage())
for name, part in (('roof', roof), ('glass', chimney), ('burner', burner), ('matches', matches)):
    drawn = g(part(), filter=rim(1.4, 5))
    save_piece(f'storehouse/lantern_{name}', 116, 116, cast(2, 40, 42, 9, 0.5) + drawn)
    save_piece(f'storehouse/lantern_{name}_icon', 96, 96, move(drawn, 0, 2, 0.9))
    save_piece(f'storehouse/lantern_{name}_there', 116, 116, move(drawn, 0, 0, 1.1))
flame = path('M0 30C-16 18 -13 2 0 -26C13 2 16 18 0 30Z', lin('#fff6d0', '#ffb13d')) + path('M0 28C-7 20 -6 10 0 -6C6 10 7 20 0 28Z', '#fffbe6')
save_piece('storehouse/lantern_flame', 60, 80, flame)


# ---- the window when the sun has just set, as the harbour has it, and its light on the floor
sky = circ(268, 138, 61, lin((0, '#1a3850'), (0.35, '#4f5f78'), (0.56, '#c9825c'), (0.66, '#f0b267')))
sky += ''.join(circ(x, y, r, '#fff6dd', opacity=0.85) for x, y, r in ((238, 106, 1.5), (252, 94, 1), (294, 100, 1.7)))
sky += path('M208 150Q240 136 268 152T328 148L326 170Q300 199 268 199Q232 199 211 168Z', '#12303d')
frame = lin(tone(HONEY, -0.35), tone(HONEY, -0.6))
sky += rect(265, 77, 6, 122, frame) + rect(207, 135, 122, 6, frame) + circ(268, 138, 26, 'none', stroke=frame, stroke_width=6)
save('storehouse/evening_window', 126, 126, sky, (205, 75, 126, 126))
beam = poly([(232, 190), (310, 170), (760, 640), (430, 650)], lin((0, '#e6c9a4', 0.4), (1, '#d9c3b0', 0), at=(270, 180, 600, 650)))
save('storehouse/evening_light', 600, 520, g(beam, filter=blur(9)), (200, 150, 600, 520))


# ---- below the bench, where no light falls before the lantern burns: somebody small has made himself a home
def home():
    s = rect(838, 444, 272, 90, lin(tone(PLUM, -0.5), tone(UMBER, -0.2)))
    colours = [PLUM, MOSS, HONEY, TIDE, RUST]
    for i in range(11):  # a quilt for a wall
        for j in range(4):
            s += rect(838 + i * 25, 444 + j * 22, 24, 21, tone(colours[(i * 2 + j * 3) % 5], R.uniform(-0.25, 0.05)), 2)
    s += poly([(838, 532), (1110, 532), (1130, 556), (820, 556)], lin(tone(HONEY, -0.1), tone(UMBER, 0.1)))
    s += path('M842 540Q846 506 884 508Q924 504 930 538Q886 552 842 540Z', lin(tone(PAPER, 0.1), tone(PAPER, -0.35))) + path('M852 532Q884 522 920 531', stroke=tone(PAPER, -0.4), stroke_width=2)
    s += path('M868 552Q900 520 984 528Q1010 534 1012 554Z', lin(tone(TIDE, 0.2), tone(TIDE, -0.3))) + path('M900 552Q930 532 1004 540', stroke=tone(FOAM, -0.1), stroke_width=4, opacity=0.7)
    drawn = rect(-41, -29, 82, 58, lin('#fff4d6', PAPER), 2) + path('M-30 12Q0 28 30 12L22 22Q0 28 -22 22Z', RUST)  # two in a boat
    drawn += circ(-9, -8, 5.5, '#c98a5a') + path('M-9 -2V14M-16 4H-2', stroke=PLUM, stroke_width=3.4) + circ(9, -1, 4.6, '#c98a5a') + path('M9 4V14M4 8H15', stroke=TIDE, stroke_width=3)
    drawn += circ(22, -7, 6, '#ffb13d') + path('M22 -16V-20M30 -12L34 -15M31 -5H36M14 -12L11 -15M22 3V12', stroke='#e08a1e', stroke_width=2.2, stroke_linecap='round')
    drawn += path('M-36 22Q-28 18 -20 22T-4 22T12 22T28 22T36 21', stroke=TIDE, stroke_width=2.4) + circ(0, -26, 3, RUST)
    s += move(g(drawn, filter=rim(1, 3, 0.4, 0.5)), 932, 482, 1, -4)
    boat = poly([(-17, 0), (17, 0), (10, 10), (-10, 10)], lin('#fff4d6', '#cdb98c')) + poly([(-9, 0), (0, -13), (9, 0)], '#efdcb4')
    return s + move(boat, 954, 532, 1, 6)


save('storehouse/corner', 300, 130, clip(home(), 'M836 444H1108V487H998V556H836Z'), (826, 436, 300, 130))
dark = path('M842 449H1102V482H993V551H842Z', '#050d14')
save('storehouse/corner_dark', 340, 170, g(dark, filter=blur(5), opacity=0.95), (806, 416, 340, 170))


# ---- what stands before the things
def heap(x, y, w, h, c):
    """A cloth thrown down."""
    s = path(f'M{x - w / 2} {y}Q{x - w * .42} {y - h} {x - w * .16} {y - h * .8}Q{x} {y - h * 1.15} {x + w * .2} {y - h * .7}Q{x + w * .44} {y - h * .8} {x + w / 2} {y}Z', lin(tone(c, 0.2), tone(c, -0.4), a=70))
    return s + path(f'M{x - w * .3} {y - 3}Q{x - w * .2} {y - h * .6} {x - w * .05} {y - h * .7}M{x + w * .1} {y - 2}Q{x + w * .12} {y - h * .5} {x + w * .26} {y - h * .55}', stroke=tone(c, -0.5), stroke_width=1.4, opacity=0.5)


def straw(x, y, w):
    return ''.join(
        path(f'M{x + u:.0f} {y + v:.0f}l{R.uniform(-18, 18):.0f} {R.uniform(-9, 5):.0f}', stroke=R.choice(['#d9bb79', '#b08d52', '#efd9a0']), stroke_width=2, stroke_linecap='round')
        for u, v in ((R.uniform(-w, w), R.uniform(-6, 6)) for _ in range(int(w * 0.8)))
    )


def front(name, *things):
    save(f'storehouse/{name}', 1366, 768, g(*things, filter=rim(1, 4, 0.5, 0.4)))


R.seed('storehouse')
front(
    'front',
    jar(548, 179, 30, 62, TIDE, label=True), books(440, 179, 44, 50, False),  # the feather
    books(556, 275, 26, 46, False), heap(630, 275, 56, 18, RUST),  # the globe
    jar(486, 367, 26, 52, MOSS), heap(540, 367, 70, 16, TIDE),  # the abacus
    jar(912, 297, 26, 54, HONEY, label=True), books(982, 297, 24, 42, False),  # the compass
    jar(1010, 408, 28, 58, RUST), jar(884, 410, 30, 50, TIDE, label=True),  # the book
    jar(1108, 408, 30, 50, MOSS),  # the candle
    rope([(1084, 474), (1110, 462), (1140, 466), (1166, 476), (1180, 520)], 6),  # the pineapple
    straw(796, 634, 54), straw(1112, 640, 40), straw(300, 556, 30),
)  # fmt: skip
R.seed('night')
front(
    'front_by_night',
    jar(650, 179, 28, 60, RUST), heap(566, 179, 60, 16, HONEY),  # the dolls
    books(566, 275, 22, 44, False), heap(628, 275, 44, 14, MOSS),  # the thread
    jar(478, 367, 28, 56, TIDE, label=True), heap(548, 367, 60, 18, PLUM),  # the bear
    jar(912, 297, 28, 58, MOSS, label=True), jar(990, 297, 30, 62, TIDE),  # the lantern's glass
    jar(880, 410, 30, 56, HONEY), books(986, 410, 40, 30, False),
    rope([(1076, 476), (1104, 466), (1140, 470), (1170, 482)], 6),  # the trumpet
    straw(800, 636, 54), straw(300, 560, 30), straw(652, 634, 44),
)  # fmt: skip
