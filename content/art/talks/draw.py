"""What people hold out in talks."""
from papers import *

R.seed('talks')

# Odile's word for Tobias, from where his eyepiece was.
ring = circ(0, 0, 62, 'none', stroke=UMBER, stroke_width=9, opacity=0.1, filter=blur(2)) + circ(0, 0, 62, 'none', stroke=UMBER, stroke_width=2, opacity=0.16)
save_piece('talks/eyepiece_slip', 540, 400, paper(460, 320, tone(PAPER, 0.15), folds='h', seed=23, on_it=move(ring, 128, 86)))
