"""A tailor's dummy before a painted window, and everything it could put on against painted snow."""
from puppets import *

R.seed('cold_doll')
WALL = tone(mix(RUST, PAPER, 0.3), -0.12)


class Dummy(Puppet):
    """Stuffed with sawdust, and easily cold."""

    wood, cloth, trim, cheeks, iris = '#e9d6b2', '#d9c093', UMBER, '#d98f86', TIDE
    brow, brow_w = UMBER, 4

    def dress(self):
        return (
            line([(0, -96), (0, 110)], tone(UMBER, 0.2), 3, False)
            + ''.join(line([(-6, y), (6, y)], tone(UMBER, 0.2), 2.4, False) for y in range(-80, 110, 18))
        )


dummy = Dummy()
s = rect(0, 0, 960, 580, lin(tone(WALL, 0.14), WALL, tone(WALL, -0.35), a=40))
s += ''.join(rect(x, 0, 18, 580, tone(WALL, 0.3), opacity=0.16) for x in range(0, 960, 44))
s += rect(0, 506, 960, 74, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.4))) + fibres(0, 508, 960, 70, WALNUT)
# A window for the stage: behind it there is only more wall. It snows on it, sideways.
sky = rect(-120, -150, 240, 300, lin(mix(SLATE, HARBOUR, 0.4), MIST))
sky += path('M-120 70Q-40 40 30 74Q80 50 120 66V150H-120Z', '#f2f4f2')
sky += move(drawing('evergreen-tree', 90), 62, 50, 1, 12) + move(drawing('evergreen-tree', 60), -76, 62, 1, 10)
sky += ''.join(
    line([(x, y), (x + R.uniform(14, 30), y + R.uniform(4, 10))], '#ffffff', R.uniform(2, 4.5), False, opacity=0.9)
    for x, y in ((R.uniform(-124, 110), R.uniform(-150, 150)) for _ in range(70))
)
s += move(
    shade_flat(276, 336, 8, 0.5, 8) + rect(-136, -166, 272, 332, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.2)), 6)
    + clip(sky, 'M-120 -150H120V150H-120Z') + rect(-5, -150, 10, 300, WALNUT) + rect(-120, -8, 240, 10, WALNUT)
    + path('M-120 150Q-60 128 0 148Q60 130 120 150Z', '#ffffff') + rect(-150, 160, 300, 20, tone(WALNUT, 0.3), 4),
    480, 224, 1.3
)
# Two racks for what it could wear.
for x in (150, 810):
    s += move(
        shade_flat(250, 480, 10, 0.5, 6) + rect(-122, -236, 244, 472, lin(tone(WALNUT, 0.05), tone(WALNUT, -0.35)), 10)
        + ''.join(rect(-112, y, 224, 108, tone(WALNUT, -0.55), 5) for y in (-226, -111, 4, 119)),
        x, 262
    )
save('interactives/cold_doll/board', 960, 580, s)

stand = rect(-5, 90, 10, 60, metal()) + circ(0, 152, 62, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)), 14)
for name, look in (('doll', 'sad'), ('doubts', 'cross'), ('glad', 'glad')):
    save_piece(f'interactives/cold_doll/{name}', 320, 600, move(stand + dummy.whole(look), 0, 34, 1.16))

THINGS = {
    'woollen_hat': move(g(path('M-66 20Q-66 -54 0 -56Q66 -54 66 20Z', lin(tone(RUST, 0.2), RUST, tone(RUST, -0.3))) + ''.join(path(f'M{x} 16Q{x * 0.9:.0f} -30 {x * 0.3:.0f} -54', stroke=tone(RUST, -0.35), stroke_width=3) for x in (-44, -22, 0, 22, 44)) + rect(-74, 10, 148, 28, lin(tone(PAPER, 0.2), tone(PAPER, -0.2)), 13), filter=rim(1.6, 5, 0.6, 0.4)) + circ(0, -60, 17, ball(PAPER)), 0, 14, 0.95),
    'top_hat': drawing('top-hat', 118),
    'scarf': drawing('scarf', 112),
    'necktie': drawing('necktie', 104),
    'coat': drawing('coat', 150),
    'shirt': drawing('t-shirt', 132),
    'boots': move(drawing('hiking-boot', 72), -34, 0) + move(drawing('hiking-boot', 72), 34, 4),
    'sandals': move(drawing('thong-sandal', 66), -30, 0) + move(drawing('thong-sandal', 66), 30, 4),
}
for name, body in THINGS.items():
    save_piece(f'interactives/cold_doll/{name}', 160, 160, body)

flat = move(
    rect(-136, -166, 272, 332, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.2)), 6) + clip(sky, 'M-120 -150H120V150H-120Z')
    + rect(-5, -150, 10, 300, WALNUT) + rect(-120, -8, 240, 10, WALNUT) + rect(-130, 166, 14, 60, WALNUT)
    + rect(116, 166, 14, 60, WALNUT),
    0, -10, 0.4
)
dressed = stand + dummy.whole('glad') + move(THINGS['coat'], 0, 10, 1.1) + move(THINGS['scarf'], 0, -70, 0.8)
dressed += move(THINGS['woollen_hat'], 0, -226) + move(THINGS['boots'], 0, 130, 0.9)
save_piece('interactives/cold_doll/near', 130, 210, flat + move(stand + dummy.whole('sad'), 0, 34, 0.36))
save_piece('interactives/cold_doll/flat', 130, 210, flat)
save_piece('interactives/cold_doll/near_warm', 130, 210, move(dressed, 0, 34, 0.36))
