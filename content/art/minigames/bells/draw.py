"""The ship's bells: the roofs below them with five windows, whoever looks out there, the pan for the galley and the gull."""
from folk import *
from pieces import *
from props import *

R.seed('bells')
WHO = ('widow', 'captain', 'baker', 'lady', 'lamplighter')
APART, WIDE, HIGH = 153, 104, 112  # as the scene has them

# ---- the roofs of the harbour street
slate = mix(RUST, HARBOUR, 0.62)
roofs = path('M-408 -4H408L415 106H-415Z', lin(tone(slate, 0.22), tone(slate, -0.4)), filter=rim(1.6, 6, 0.6, 0.5))
for row in range(8):
    roofs += ''.join(
        path(f'M{x} {4 + 13 * row}q10 10 20 0', stroke=tone(slate, -0.45), stroke_width=2, opacity=0.7)
        for x in range(-408 + 10 * (row % 2), 390, 20)
    )
for i in range(5):
    x = (i - 2) * APART
    dormer = rect(-WIDE / 2 - 10, -HIGH / 2 - 6, WIDE + 20, HIGH + 22, lin(tone(HONEY, -0.3), tone(UMBER, -0.15)), 3)
    dormer += path(f'M{-WIDE / 2 - 22} {-HIGH / 2 - 2}L0 {-HIGH / 2 - 34}L{WIDE / 2 + 22} {-HIGH / 2 - 2}Z', lin(tone(slate, 0.3), tone(slate, -0.2)))
    dormer += rect(-WIDE / 2, -HIGH / 2, WIDE, HIGH, lin('#0a1d28', tone(HARBOUR, -0.3)), 4)
    dormer += path(f'M0 {-HIGH / 2}V{HIGH / 2}M{-WIDE / 2} -8H{WIDE / 2}', stroke=tone(WALNUT, -0.2), stroke_width=5)
    dormer += path(f'M{-WIDE / 2 + 8} {-HIGH / 2 + 26}l18 -18M{WIDE / 2 - 40} 30l26 -26', stroke=MIST, stroke_width=3, opacity=0.3)
    roofs += move(g(dormer, filter=rim(1.6, 6, 0.6, 0.5)), x, -2)
save_piece('minigames/bells/roofs', 830, 216, roofs)


# ---- whoever looks out: woken, with the hat off, and glad, with the hat in the air. They bow and hop behind their sills.
for name, light in (('awake', AMBER), ('bare', mix(TIDE, MIST, 0.3)), ('glad', LAMP)):
    pane_ = rect(-WIDE / 2, -HIGH / 2, WIDE, HIGH, rad((0, tone(light, 0.35)), (0.6, light), (1, tone(light, -0.5)), c=(0.5, 0.4), r=0.75), 4)
    save_piece(f'minigames/bells/pane_{name}', 130, 190, pane_)
sill = rect(-WIDE / 2 - 6, HIGH / 2 - 9, WIDE + 12, 11, lin(tone(HONEY, 0.1), tone(UMBER, 0.1)), 3)
sill = rect(-WIDE / 2 - 9, HIGH / 2, WIDE + 18, 15, tone(UMBER, -0.15)) + sill
save_piece('minigames/bells/sill', 130, 190, sill)


def at_window(body):
    return clip(move(body, 0, HIGH / 2 + 62, 1.02), f'M{-WIDE / 2} {-HIGH / 2 - 60}H{WIDE / 2}V{HIGH / 2 + 14}H{-WIDE / 2}Z')


for i, who in enumerate(WHO):
    bare = person(who, bare=True)
    lids = ''.join(rect(x - 5, -136, 10, 7, SKIN, 3) + path(f'M{x - 5} -130q5 4 10 0', stroke=INK, stroke_width=1.8) for x in (-8, 8))
    sad = bare + lids + path('M11 -125q-4 7 0 9q4 -2 0 -9Z', '#bfe6f2') + move(move(hat(who), 0, 145), 2, -74, 0.84, 8)
    for name, body in (('awake', person(who)), ('bare', sad), ('glad', bare)):
        save_piece(f'minigames/bells/{who}_{name}', 130, 190, at_window(body))
    save_piece(f'minigames/bells/{who}_hat', 100, 90, move(hat(who), 0, 145))

# ---- the pan that calls to dinner
iron = mix(SLATE, INK, 0.35)
pan = rect(-8, -128, 16, 84, lin(tone(iron, 0.35), iron, tone(iron, -0.4), a=0), 7) + circ(0, -118, 4, '#0a1418')
pan += circ(0, 12, 62, lin(tone(iron, 0.4), iron, tone(iron, -0.4), a=50)) + circ(0, 12, 51, lin(tone(iron, -0.35), tone(iron, 0.1), a=50))
pan += move(sign('fish', tone(BRASS, 0.25), 58), 0, 12) + path('M-40 -10Q-30 -34 -6 -42', stroke=FOAM, stroke_width=4, opacity=0.5, stroke_linecap='round')
save_piece('minigames/bells/pan', 150, 220, move(circ(0, -122, 8, 'none', stroke=INK, stroke_width=3) + g(pan, filter=rim(2, 8)), 0, 26))
save_piece('minigames/bells/gull', 110, 80, move(gull(0, 0, 1.5, True), 0, 6))

# He sits on that bell because there is a fish on it, and thinks of nothing else.
smug = move(gull(0, 0, 1.5, True), 0, 6) + path('M-30 -13q4 4 8 0', stroke=INK, stroke_width=2.4, stroke_linecap='round')
smug = smug.replace('r="1.3"', 'r="0"')
save_piece('minigames/bells/gull_smug', 110, 80, smug)
cloud = ''.join(circ(x, y, r, '#fffdf2', stroke=UMBER, stroke_width=2.4) for x, y, r in ((-36, 0, 22), (-12, -14, 25), (18, -12, 24), (38, 4, 20), (14, 14, 22), (-14, 14, 22)))
cloud += ''.join(circ(x, y, r - 1.2, '#fffdf2') for x, y, r in ((-36, 0, 22), (-12, -14, 25), (18, -12, 24), (38, 4, 20), (14, 14, 22), (-14, 14, 22)))
cloud += ''.join(circ(x, y, r, '#fffdf2', stroke=UMBER, stroke_width=2) for x, y, r in ((58, 20, 6), (68, 27, 3.5)))
save_piece('minigames/bells/fish_dream', 150, 84, cloud + move(sign('fish', TIDE, 44), 0, 0))
