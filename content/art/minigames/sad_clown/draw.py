"""A stage of grey velvet, a clown on it, five suns that could rise and four drops that could fall."""
from puppets import *
from places import places

R.seed('sad_clown')

board = wooden(1020, 556, 'dark', tone(TIDE, -0.1)) + theatre(1020, 556, 196, mix(TIDE, SLATE, 0.5), mix(PLUM, HARBOUR, 0.5), HONEY, 120, 9)
for x, y in places('mg_sad_clown', 'sun_?', around='board') + places('mg_sad_clown', 'drop_?', around='board'):
    board += line([(x, -278), (x, y - 26)], tone(PAPER, -0.4), 2, False)
for what, name in (('sun', 'sun_?'), ('drop', 'drop_?')):
    for x, y in places('mg_sad_clown', name, around='board'):
        board += move(disc(29, tone(SLATE, -0.1), what, tone(SLATE, -0.5), tone(BRASS, -0.4)), x, y)
save_piece('minigames/sad_clown/board', 1140, 676, board)

save_piece('minigames/sad_clown/sun', 130, 130, halo(44, LAMP, 0.9) + disc(29, AMBER, 'sun', RUST, lit=True))
save_piece('minigames/sad_clown/drop', 90, 90, disc(29, TIDE, 'drop', FOAM, SLATE))
save_piece('minigames/sad_clown/answer', 330, 156, tile(318, 140, PAPER, r=14))
