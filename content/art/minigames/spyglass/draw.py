"""The bay by night, and a glass in which one sees who is out there."""
from corners import *
from folk import person
from painted import harbour

R.seed('spyglass')
W_, H_ = 720, 400


def own_photo(body):
    sheet = shade_flat(132, 106, 2, 0.5, 5) + rect(-66, -53, 132, 106, lin('#fff6e2', PAPER, a=50), 2)
    return sheet + clip(rect(-58, -45, 116, 90, lin(mix(TIDE, PAPER, 0.4), TIDE)) + body, 'M-58 -45h116v78h-116Z')


bay = move(harbour(W_, H_), -W_ / 2, -H_ / 2)
bay += rect(
    -W_ / 2, -H_ / 2, W_, H_, lin(NIGHT, mix(HARBOUR, TIDE, 0.4), NIGHT), style='mix-blend-mode:multiply', opacity=0.62
)
bay += ''.join(circ(R.uniform(-355, 355), R.uniform(-196, 0), R.uniform(0.6, 1.8), FOAM, opacity=R.uniform(0.4, 1)) for _ in range(90))


def village(places, size=1.0):
    """Dark houses whose windows shine, also in the water."""
    s = ''
    for x, y in places:
        w, h = R.uniform(15, 24) * size, R.uniform(11, 19) * size
        s += poly([(x - w / 2, y), (x - w / 2, y - h), (x, y - h - 9 * size), (x + w / 2, y - h), (x + w / 2, y)], tone(NIGHT, -0.35))
        for dx in (-w / 4, w / 4) if w > 19 * size else (0,):
            s += glow(x + dx, y - h / 2, 9 * size, LAMP, 0.5) + rect(x + dx - 1.8 * size, y - h / 2 - 2.5 * size, 3.6 * size, 5 * size, LAMP)
            s += ''.join(
                line([(x + dx - b, 50 + i * 9), (x + dx + b, 50 + i * 9)], AMBER, 1.6, False, opacity=0.5 - i * 0.09)
                for i, b in enumerate((5, 7, 4, 6, 3))
            )
    return s


def moonlight(x, count=26):
    """Its road on the water."""
    s = ''
    for i in range(count):
        y = 46 + i * 6
        b = 5 + i * 0.9 + R.uniform(0, 9)
        s += line([(x + R.uniform(-7, 7) - b, y), (x + R.uniform(-7, 7) + b, y)], LAMP, 1.8, False, opacity=0.46 - i * 0.013)
    return s


bay += poly([(180, 41), (228, 26), (292, 20), (360, 8), (360, 41)], tone(HARBOUR, -0.5))
bay += village([(232, 33), (256, 31), (283, 28), (312, 27), (340, 22)], 0.85)
bay += village([(-346, 38), (-322, 39), (-190, 40), (-166, 42)], 0.9) + moonlight(-180)
bay += poly([(125, -45), (360, -92), (360, -14)], lin((0, LAMP, 0.42), (1, LAMP, 0), a=0))
bay += poly([(119, -45), (-60, -74), (-60, -24)], lin((0, LAMP, 0), (1, LAMP, 0.3), a=0))
bay += glow(122, -45, 24, LAMP, 0.9)
bay += glow(-180, -130, 90, LAMP, 0.5) + move(sign('moon', LAMP, 56), -180, -130)
save_piece('minigames/spyglass/picture', W_, H_, clip(bay, f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z'))

girl = move(person('girl'), 0, 46, 0.6) + line([(20, 4), (32, -22)], tone(RUST, 0.1), 8) + circ(33, -26, 5, tone(HONEY, 0.5))
cat_ = move(cat(0, 44, 0.8), 0, 0)
bear = move(drawing('teddy-bear', 56), 0, -12)
bear += path('M-42 8H42Q36 40 0 40T-42 8Z', lin(tone(RUST, 0.3), RUST, tone(RUST, -0.4), a=30))
bear += path('M-42 8H42', stroke=tone(RUST, 0.5), stroke_width=3)
for name, body in (('girl', girl), ('cat', cat_), ('bear', bear)):
    save_piece(f'minigames/spyglass/{name}', 100, 124, body)
    save_piece(f'minigames/spyglass/photo_{name}', 160, 130, own_photo(move(body, 0, -4, 0.82)))

# ---------- the glass
save_piece('minigames/spyglass/glass', 168, 168, circ(0, 0, 83, '#ffffff'))
ring = circ(8, 12, 98, 'none', stroke='#04121a', stroke_width=14, opacity=0.4, filter=blur(4)) + circ(0, 0, 91, 'none', stroke=metal(BRASS), stroke_width=18)
ring += circ(0, 0, 82, 'none', stroke=tone(BRASS, -0.6), stroke_width=2) + circ(0, 0, 100, 'none', stroke=tone(BRASS, 0.5), stroke_width=1.4)
ring += circ(0, 0, 82, rad((0, '#04121a', 0), (0.8, '#04121a', 0.05), (1, '#04121a', 0.5))) + gloss(80, 0.4)
cross = 'M-80 0H-22M22 0H80M0 -80V-22M0 22V80'
ring += path(cross, stroke=INK, stroke_width=3.4, opacity=0.5) + path(cross, stroke=LAMP, stroke_width=1.6)
ring += circ(0, 0, 22, 'none', stroke=INK, stroke_width=3.6, opacity=0.5)
ring += circ(0, 0, 22, 'none', stroke=LAMP, stroke_width=1.8)
save_piece('minigames/spyglass/ring', 210, 210, ring)
save_piece('minigames/spyglass/look', 150, 150, button(62, TIDE, 'eye'))

board = move(gilded(W_ + 2, H_ + 2, 'dark', WALNUT), 0, -32)
save_piece('minigames/spyglass/board', 1000, 640, board)
