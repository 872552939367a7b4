"""An album of kind reviews, and the photographs that show what they meant."""
from puppets import *

R.seed('reviews')
W, H = 190, 140


def photo(body, sky=None):
    sky = sky or lin(mix(HONEY, PAPER, 0.3), mix(WALNUT, HONEY, 0.4))
    view = clip(rect(-W / 2, -H / 2, W, H, sky) + body, f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z')
    return (
        shade_flat(W + 20, H + 20, 3, 0.5, 5)
        + rect(-W / 2 - 10, -H / 2 - 10, W + 20, H + 20, lin('#fffaf0', tone(PAPER, 0.1)), 3) + view
        + rect(-W / 2, -H / 2, W, H, HONEY, opacity=0.12)
    )


def who(name, look, x, y, k, turn=0):
    return move(COMPANY[name].whole(look), x, y, k, turn)


boards_ = rect(-95, 40, 190, 40, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.2)))
night_eyes = ''.join(circ(x + d, y, 5, '#fff6dc') + circ(x + d + 1, y, 2.4, INK) for x, y in ((-60, -20), (-14, 14), (34, -30), (66, 22)) for d in (-8, 8))
planks = ''.join(
    move(rect(-44, -6, 88, 12, lin(tone(HONEY, 0.2), tone(HONEY, -0.3)), 2), x, y, 1, a)
    for x, y, a in ((-46, 46, 20), (10, 52, -14), (54, 40, 38), (-14, 34, -48), (38, 56, 4))
)
PHOTOS = {
    'tears': photo(boards_ + who('rumble', 'glad', 26, 48, 0.44) + ''.join(move(drawing('onion', 38), x, y) for x, y in ((-70, 42), (-44, 50), (-58, 22), (-22, 50)))),
    'house': photo(move(drawing('house', 74), 44, -16, 1, 32) + planks + who('berta', 'speaks', -56, 26, 0.34) + ''.join(circ(x, 50, r, PAPER, r * 0.6, opacity=0.6) for x, r in ((-20, 18), (20, 24), (70, 20)))),
    'air': photo(blob([(-50, -74), (-10, -50), (30, -58), (66, -40), (84, -74)], lin(TIDE, FOAM)) + move(drawing('bird', 30), 36, -56) + who('admiral', 'speaks', -10, 56, 0.42, -12) + ''.join(move(drawing('fallen-leaf', 26), x, y, 1, x) for x, y in ((54, -10), (70, 30), (-66, -24))) + threads([[(60, -30), (30, -20), (50, -8)], [(80, 4), (46, 8), (66, 22)]], PAPER, 3)),
    'seat': photo(boards_ + move(drawing('chair', 116), 8, 10) + move(drawing('black-cat', 74), 16, -14) + who('tam', 'sad', -62, 40, 0.3, -16)),
    'dark': photo(night_eyes, lin('#0c1a22', '#081218')),
    'show': photo(boards_ + who('pim', 'glad', 34, 46, 0.42, 12) + move(drawing('luggage', 62), -40, 34) + move(drawing('castle', 48), -42, -10, 1, -14)),
}
for name, body in PHOTOS.items():
    save_piece(f'minigames/reviews/{name}', 220, 170, body)

s = shade_flat(760, 560, 14, 0.7, 12)
s += rect(-376, -276, 752, 552, lin(tone(PLUM, 0.15), PLUM, tone(PLUM, -0.4), a=50), 14)
s += rect(-352, -254, 704, 508, lin(tone(SLATE, 0.35), tone(SLATE, 0.1), a=40), 5)
save_piece('minigames/reviews/album', 800, 600, s)
gap = rect(-105, -80, 210, 160, tone(SLATE, -0.05), 3, stroke=tone(SLATE, 0.5), stroke_width=2, stroke_dasharray='7 6')
gap += ''.join(path(f'M{x * 105} {y * 58}V{y * 80}H{x * 83}Z', PAPER) for x in (-1, 1) for y in (-1, 1))
save_piece('minigames/reviews/gap', 220, 170, gap)
cutting = blob(
    [(-170, -52), (-60, -56), (70, -51), (171, -55), (168, 0), (172, 54), (40, 56), (-70, 51), (-172, 55), (-168, 0)],
    lin('#f4ead0', '#dccda6'), stroke=tone(PAPER, -0.4), stroke_width=1.4
)
save_piece('minigames/reviews/cutting', 370, 130, shade_flat(330, 96, 4, 0.4, 4) + cutting)
line_ = wooden(200, 470, 'felt')
save_piece('minigames/reviews/pile', 320, 590, line_)
save_piece('minigames/reviews/exhibit', 160, 130, move(s + move(PHOTOS['show'], -150, -100, 1.3) + move(PHOTOS['tears'], 150, 110, 1.3), 0, 0, 0.2))
save_piece('minigames/reviews/exhibit_photo', 90, 70, move(PHOTOS['seat'], 0, 0, 0.38))
