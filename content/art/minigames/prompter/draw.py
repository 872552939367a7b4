"""The prompter's box, seen from within: a book of verses, a lamp with a shade of tin, and the words nobody could remember."""
from puppets import *

R.seed('prompter')
s = shade_flat(860, 560, 16, 0.7, 12) + rect(-426, -276, 852, 552, lin(tone(WALNUT, 0.15), tone(WALNUT, -0.4)), 16)
s += rect(-406, -256, 812, 512, lin(tone(MOSS, -0.1), tone(MOSS, -0.45), a=50), 10)
s += ''.join(
    rect(-390 + i * 2, -244 + i * 2, 780 - i * 4, 490 - i * 3, tone(PAPER, -0.24 + i * 0.07), 4)
    for i in range(4)
)
s += rect(-382, -236, 764, 476, lin('#fcf2d8', PAPER, tone(PAPER, -0.12), a=40), 4)
s += path('M-300 0H300', stroke=tone(RUST, 0.1), stroke_width=2, stroke_dasharray='2 7')
s += move(sign('star', tone(RUST, 0.1), 20), 0, 0)
save_piece('minigames/prompter/book', 900, 600, s)
for who, look in (('admiral', 'speaks'), ('dumble', 'calm'), ('ottilie', 'cross'), ('snap', 'glad'), ('tam', 'sad')):
    face = circ(0, 3, 38, '#04121a', opacity=0.3, filter=blur(4)) + circ(0, 0, 38, lin(tone(TIDE, 0.2), HARBOUR))
    face += clip(move(COMPANY[who].head(look), 0, 8, 0.36), 'M-37 0A37 37 0 0 1 37 0A37 37 0 0 1 -37 0Z')
    face += circ(0, 0, 38, 'none', stroke=BRASS, stroke_width=4)
    save_piece(f'minigames/prompter/{who}', 90, 90, face)
slip = blob(
    [(-78, -30), (-20, -33), (40, -29), (79, -31), (76, 0), (80, 30), (20, 32), (-40, 29), (-80, 32), (-76, 2)],
    lin('#fff7e2', PAPER), stroke=tone(PAPER, -0.35), stroke_width=1.5
)
save_piece('minigames/prompter/slip', 176, 84, shade_flat(150, 54, 8, 0.5, 5) + slip)
save_piece('minigames/prompter/gap', 170, 56, rect(-80, -24, 160, 48, tone(PAPER, -0.14), 8, stroke=tone(UMBER, 0.2), stroke_width=2, stroke_dasharray='6 5'))
save_piece('minigames/prompter/wrong', 170, 56, path('M-66 4Q-50 -14 -34 4T-2 4T30 4T62 4', stroke=RUST, stroke_width=6, stroke_linecap='round'))
mini = rect(-66, -44, 132, 90, tone(MOSS, -0.2), 6) + rect(-58, -38, 116, 78, PAPER, 3)
mini += threads([[(-46, y), (24, y)] for y in (-24, -8, 8, 24)], UMBER, 3)
mini += ''.join(rect(28, y - 5, 22, 10, RUST, 3) for y in (-8, 24))
save_piece('minigames/prompter/exhibit', 150, 120, shade_flat(136, 94, 6, 0.5, 5) + mini)
save_piece('minigames/prompter/exhibit_whisper', 80, 80, move(COMPANY['dumble'].head('speaks'), 0, 10, 0.3))

save_piece('minigames/prompter/rose', 130, 130, drawing('rose', 104))
