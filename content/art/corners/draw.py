"""What lies round the boards of mini-games; any scene may use it."""
from corners import *

for name, (w, h, draw) in CORNERS.items():
    R.seed(name)
    save_piece(f'corners/{name}', w, h, draw())
