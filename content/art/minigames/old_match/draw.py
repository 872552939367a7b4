"""A chess board with the marks of many evenings, turned pieces, and photographs of one match, with a candle in each."""
from corners import *
from places import cells, objects

R.seed('old_match')
D = 90
SIZE = 6 * D
CELLS = {what: (round(x / D + 2.5), round(y / D + 2.5)) for what, x, y in cells('mg_old_match') if what != '.'}
PIECES = [thing_['name'] for kind in ('white_*', 'black_*') for thing_ in objects('mg_old_match', kind)]
ORDER = ['white_knight', 'black_bishop', 'white_queen', 'black_knight', 'white_rook', 'white_king', 'black_king', 'white_pawn']
middle = lambda cell: ((cell[0] - 2.5) * D, (cell[1] - 2.5) * D)


def ground():
    """The field with its inlays and stains: nobody could mistake one corner for another."""
    s = ''
    for row in range(6):
        for column in range(6):
            (x, y), dark = middle((column, row)), (row + column) % 2
            c = vary(mix(WALNUT, INK, 0.25) if dark else mix(HONEY, PAPER, 0.45), 0.06)
            s += rect(x - D / 2, y - D / 2, D, D, lin(tone(c, 0.14), c, tone(c, -0.14), a=50))
            s += fibres(x - D / 2 + 1, y - D / 2 + 1, D - 2, D - 2, c, dark == 1)
    for what, cell, c in (
        ('moon', (0, 5), PAPER), ('star', (5, 0), PAPER), ('anchor', (2, 0), UMBER), ('fish', (5, 4), UMBER),
        ('shell', (2, 3), PAPER), ('sun', (0, 1), PAPER)
    ):
        s += g(move(sign(what, c, 54), *middle(cell)), opacity=0.6)
    for (x, y), r in ((middle((4, 1.5)), 36), (middle((1.4, 4.3)), 36)):  # somebody drank tea here
        s += circ(x, y, r, 'none', stroke=tone(HONEY, -0.65), stroke_width=5, opacity=0.5)
        s += circ(x + 1, y + 1, r - 4, 'none', stroke=tone(HONEY, -0.65), stroke_width=1.6, opacity=0.4)
    return (
        s + line([middle((2.2, 4.7)), middle((3.1, 5.3))], tone(PAPER, -0.1), 2, False, opacity=0.6)
        + line([middle((2.3, 4.7)), middle((3.3, 5.2))], tone(PAPER, -0.1), 1.4, False, opacity=0.6)
    )


FIELD = ground()
board = shade_flat(SIZE + 74, SIZE + 74, 6, 0.6, 10) + bars(SIZE + 8, SIZE + 8, 32, mix(WALNUT, UMBER, 0.45))
board += rect(-SIZE / 2 - 4, -SIZE / 2 - 4, SIZE + 8, SIZE + 8, tone(BRASS, -0.2), 2)
board += FIELD + rect(-SIZE / 2, -SIZE / 2, SIZE, SIZE, rad((0, LAMP, 0.22), (0.7, LAMP, 0), (1, '#04121a', 0.3), c=(0.4, 0.34), r=0.8)) + sunk(SIZE, SIZE)
save_piece('minigames/old_match/board', 660, 640, board)


def piece(name):
    """Turned on a lathe; its foot is at 0, 42."""
    side, kind = name.split('_')
    c = mix(PAPER, FOAM, 0.3) if side == 'white' else mix(PLUM, INK, 0.45)
    part = dict(fill=lin(tone(c, 0.35), c, tone(c, -0.5), a=0), stroke=tone(c, -0.65), stroke_width=1.5)
    d = {
        'pawn': 'M-12 -6A15 15 0 1 1 12 -6Z',
        'rook': 'M-16 -6L-19 -36H-11V-29H-5V-36H5V-29H11V-36H19L16 -6Z',
        'bishop': 'M-9 -6Q-20 -24 0 -46Q20 -24 9 -6Z',
        'queen': 'M-14 -6L-23 -42L-11 -28L0 -47L11 -28L23 -42L14 -6Z',
        'king': 'M-14 -6Q-25 -32 -8 -34H8Q25 -32 14 -6Z',
        'knight': 'M-15 -2Q-18 -20 -6 -28L-22 -20Q-30 -22 -27 -30L-8 -46L-6 -54L2 -46Q24 -40 19 -2Z',
    }[kind]
    s = cast(4, 42, 32, 9, 0.6) + path('M-14 30Q-9 14 -11 -6H11Q9 14 14 30Z', **part)
    s += path('M-27 43Q-28 31 -17 28H17Q28 31 27 43Q0 50 -27 43Z', **part) + path(d, **part)
    if kind != 'knight':
        s += circ(0, -5, 16, part['fill'], 4.5, stroke=tone(c, -0.65), stroke_width=1.5)
    s += {
        'king': path('M-3 -56H3V-50H9V-44H3V-34H-3V-44H-9V-50H-3Z', **part), 'queen': circ(0, -49, 4.6, ball(c)),
        'bishop': path('M4 -36L-4 -22', stroke=tone(c, -0.7), stroke_width=3) + circ(0, -48, 4, ball(c)),
        'knight': circ(-6, -36, 2.6, tone(c, -0.8)) + path('M3 -40Q14 -24 9 -6', stroke=tone(c, -0.5), stroke_width=2.4)
    }.get(kind, '')
    return s


for name in PIECES:
    save_piece(f'minigames/old_match/{name}', 90, 110, move(piece(name), 0, 6))

SEPIA = filt('<feColorMatrix values="0.38 0.5 0.18 0 0.02  0.32 0.45 0.16 0 0  0.24 0.34 0.13 0 0  0 0 0 1 0"/>', 0)
where = {name: CELLS['abcdefgh'[i]] for i, name in enumerate(ORDER)}
for k, name in enumerate(ORDER[:5], 1):
    where[name] = CELLS['ABCDE'[k - 1]]
    x, y = middle(where[name])
    seen = rect(-SIZE / 2 - 36, -SIZE / 2 - 36, SIZE + 72, SIZE + 72, mix(WALNUT, UMBER, 0.45)) + FIELD
    seen += ''.join(move(piece(other), *middle(cell)) for other, cell in sorted(where.items(), key=lambda o: o[1][1]))
    crop = clip(rect(-92, -82, 184, 164, tone(WALNUT, -0.5)) + g(g(move(seen, -x * 0.56 - 22, -y * 0.56 + 4, 0.56), filter=SEPIA)), 'M-92 -82H92V82H-92Z')
    high = 118 - 23 * (k - 1)  # what is left of the candle
    wick = 66 - high
    candle_ = rect(44, -82, 48, 164, lin((0, '#1a0f08', 0), (0.3, '#1a0f08', 0.85), (1, '#1a0f08', 0.95), a=0))
    candle_ += circ(71, 68, 20, tone(BRASS, -0.2), 7)
    candle_ += rect(62, wick, 18, high, lin('#fff3d4', tone(PAPER, -0.25), a=0), 3)
    candle_ += circ(71, wick - 12, 24, rad((0, LAMP, 0.9), (1, AMBER, 0)))
    candle_ += path(f'M71 {wick - 24}Q79 {wick - 9} 71 {wick - 2}Q63 {wick - 9} 71 {wick - 24}Z', '#fff6d8')
    frame = shade_flat(204, 184, 3, 0.55, 5) + rect(-102, -92, 204, 184, lin('#fbf1da', tone(PAPER, -0.08), a=55), 3)
    photo = frame + crop + candle_ + rect(-92, -82, 184, 164, 'none', stroke=UMBER, stroke_width=1.2, opacity=0.5)
    save_piece(f'minigames/old_match/photo_{k}', 210, 190, photo)
    save_piece(f'minigames/old_match/photo_{k}_near', 588, 532, move(photo, 0, 0, 2.8))

no = pencil([(-190, -180), (-40, -30), (190, 190)], RUST, 26) + pencil([(180, -190), (30, -10), (-190, 180)], RUST, 26)
save_piece('minigames/old_match/no', 560, 560, g(no, opacity=0.85))

# ---------- as it stands on its table in the parlour
q = quad((-86, -26), (86, -26), (108, 26), (-108, 26))
seen = cast(0, 32, 124, 12, 0.5) + poly([(-112, 28), (112, 28), (112, 37), (-112, 37)], tone(WALNUT, -0.4))
seen += poly([(-92, -30), (92, -30), (114, 29), (-114, 29)], lin(WALNUT, tone(WALNUT, 0.2)))
seen += ''.join(
    poly(
        [q(i / 6, j / 6), q((i + 1) / 6, j / 6), q((i + 1) / 6, (j + 1) / 6), q(i / 6, (j + 1) / 6)],
        mix(WALNUT, INK, 0.35) if (i + j) % 2 else mix(HONEY, PAPER, 0.5)
    )
    for i in range(6)
    for j in range(6)
)
save_piece('minigames/old_match/exhibit', 250, 90, seen)
