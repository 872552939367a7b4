"""A bear who is ill in a new way after each remedy, eight things that might help, and the pill that makes an end of it."""
from corners import *
from places import places

R.seed('side_effects')
FUR = mix(HONEY, WALNUT, 0.15)


def bear(c=FUR, mood='ill', cheeks=None):
    """Sitting up in bed, 180 wide; his head is round 0, -40."""
    s = circ(0, 104, 92, lin(tone(c, 0.2), tone(c, -0.4)), 88)
    for d in (-1, 1):
        s += circ(d * 66, -104, 30, lin(tone(c, 0.3), c, tone(c, -0.4), a=60)) + circ(d * 65, -101, 17, tone(mix(c, RUST, 0.35), 0.15))
    s += circ(0, -40, 92, rad((0, tone(c, 0.4)), (0.6, c), (1, tone(c, -0.4)), c=(0.35, 0.3), r=0.8), 82)
    s += circ(0, -12, 38, lin(tone(c, 0.65), tone(c, 0.3)), 30)
    s += circ(0, -28, 13, lin(tone(UMBER, 0.3), UMBER), 9) + line([(0, -20), (0, -10)], UMBER, 3, False)
    if mood == 'glad':
        s += ''.join(
            path(f'M{d * 34 - 11} -48q11 -13 22 0', stroke=UMBER, stroke_width=5, stroke_linecap='round')
            for d in (-1, 1)
        )
        s += path('M-18 -10Q0 12 18 -10', stroke=UMBER, stroke_width=4, stroke_linecap='round')
    else:
        s += ''.join(
            circ(d * 34, -48, 8.5, INK) + circ(d * 34 - 2.5, -51, 3, '#ffffff')
            + line([(d * 22, -70), (d * 46, -62)], tone(c, -0.55), 4.5, False)
            for d in (-1, 1)
        )
        s += path('M-14 0Q0 -14 14 0', stroke=UMBER, stroke_width=4, stroke_linecap='round')
    if cheeks:
        s += ''.join(circ(d * 56, -22, 15, cheeks, 10, opacity=0.6) for d in (-1, 1))
    return s


def on_top(*things):
    return ''.join(move(drawing(name, size, turn), x, y) for name, size, x, y, turn in things)


icicles = ''.join(
    poly([(x - 8, y), (x + 8, y), (x, y + h)], lin('#f4ffff', '#9fd0e0'), opacity=0.9)
    for x, y, h in (
        (-74, -78, 34), (-54, -76, 24), (56, -76, 26), (76, -80, 38), (0, -20, 30), (-30, 10, 22), (32, 10, 26)
    )
)
snow = path('M-84 -92Q-60 -140 0 -134Q60 -140 84 -92Q60 -104 34 -96Q0 -110 -34 -96Q-60 -104 -84 -92Z', lin('#ffffff', '#bcdde6'))
shaved = path('M-46 -102Q0 -146 46 -102Q0 -84 -46 -102Z', lin('#f0c8ac', '#d79c82'))
shaved += threads([[(x, -112), (x + 2, -119)] for x in range(-26, 30, 13)], tone(FUR, -0.4), 2)
LOOKS = [
    bear(mix(FUR, '#7fb4cc', 0.62)) + icicles + snow + on_top(('snowflake', 40, -140, -110, 0), ('snowflake', 30, 142, -60, 20)),
    on_top(('fire', 110, -64, -140, -14), ('fire', 130, 0, -158, 0), ('fire', 110, 64, -140, 14)) + bear(mix(FUR, '#d6452c', 0.6), cheeks=AMBER) + on_top(('fire', 44, 0, 12, 180)),
    bear(mix(FUR, LEAF, 0.45)) + on_top(('tulip', 84, -56, -136, -20), ('sunflower', 104, 0, -156, 0), ('blossom', 66, 56, -128, 12), ('herb', 60, -92, -96, -40), ('herb', 60, 92, -92, 30)),
    bear(cheeks=RUST) + shaved,
    on_top(('rabbit-face', 92, 0, -176, 0)) + bear() + path('M-62 -112Q0 -92 62 -112L52 -168H-52Z', lin(tone(SLATE, 0.1), NIGHT, a=0)) + rect(-84, -122, 168, 16, lin(tone(SLATE, 0.25), NIGHT), 8) + rect(-54, -138, 108, 14, RUST),
    on_top(('rabbit-face', 92, 0, -176, 0), ('carrot', 54, 52, -172, 10)) + bear(mood='glad', cheeks='#e8836a') + path('M-62 -112Q0 -92 62 -112L52 -168H-52Z', lin(tone(SLATE, 0.1), NIGHT, a=0)) + rect(-84, -122, 168, 16, lin(tone(SLATE, 0.25), NIGHT), 8) + rect(-54, -138, 108, 14, RUST) + on_top(('red-heart', 34, -132, -100, -12), ('red-heart', 26, 134, -128, 14)),
]
blanket = path('M-190 206V96Q-150 66 -96 84Q0 112 96 84Q150 66 190 96V206Z', lin(tone(TIDE, 0.25), TIDE, tone(HARBOUR, -0.1)))
blanket += ''.join(rect(-180 + i * 62, 130 + (i % 2) * 28, 40, 34, c, 4, opacity=0.75) for i, c in enumerate((RUST, HONEY, PLUM, LEAF, BRASS, MIST)))
for k, look in enumerate(LOOKS):
    save_piece(f'minigames/side_effects/look_{k}', 400, 420, clip(move(look, 0, 24), 'M-200 -210H200V190H-200Z') + blanket)

bed_ = cast(0, 262, 250, 18, 0.5) + rect(-214, -180, 428, 350, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)), 60)
bed_ += rect(-192, -158, 384, 320, lin(tone(HONEY, -0.1), tone(WALNUT, 0)), 46)
bed_ += circ(0, 10, 170, lin('#ffffff', mix(FOAM, MIST, 0.5)), 110)
bed_ += rect(-222, 166, 444, 74, lin(tone(WALNUT, 0.35), tone(WALNUT, -0.35)), 12)
bed_ += ''.join(circ(d * 212, -150, 20, ball(BRASS)) for d in (-1, 1))
for x in (-470, 470):  # a shelf on each side
    bed_ += move(shelf(262, 372, 2), x, 18)
save_piece('minigames/side_effects/bed', 1300, 600, bed_)

for name, what in {
    'pepper': 'hot-pepper', 'bucket': 'bucket', 'scissors': 'scissors', 'hat': 'top-hat', 'carrot': 'carrot',
    'magnet': 'magnet', 'lemon': 'lemon', 'umbrella': 'umbrella'
}.items():
    save_piece(f'minigames/side_effects/{name}', 112, 112, drawing(what, 92))

pill = rect(-356, -196, 712, 412, '#04121a', 206, opacity=0.45, filter=blur(8)) + rect(-360, -210, 720, 412, lin(tone(RUST, 0.45), RUST, tone(RUST, -0.5)), 206)
pill += clip(
    rect(0, -210, 380, 412, lin(tone(PAPER, 0.4), PAPER, tone(HONEY, -0.1))), 'M0 -210H154A206 206 0 0 1 154 202H0Z'
)
pill += rect(-330, -182, 660, 356, lin(tone(PLUM, -0.45), tone(HARBOUR, -0.25)), 178)
for x, y in places('mg_side_effects', 'salts/cell_*', around='salts'):
    pill += poly(
        [(x + 54 * math.cos(math.radians(60 * i)), y + 54 * math.sin(math.radians(60 * i))) for i in range(6)],
        mix(PLUM, HARBOUR, 0.4), opacity=0.75, stroke=tone(PLUM, 0.45), stroke_width=1.8
    )
pill += path('M-300 -120Q-262 -188 -170 -196', stroke='#ffffff', stroke_width=9, stroke_linecap='round', opacity=0.5)
save_piece('minigames/side_effects/pill', 760, 460, pill)

save_piece(
    'minigames/side_effects/exhibit', 150, 130,
    cast(0, 58, 50, 7) + move(bear(mood='glad', cheeks='#e8836a'), 0, 10, 0.34) + move(drawing('top-hat', 44), 0, -42)
)
save_piece('minigames/side_effects/exhibit_rabbit', 50, 50, drawing('rabbit-face', 32))
