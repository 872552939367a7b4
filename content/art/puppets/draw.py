"""The company of the little theatre, in the parts that `skeletons/puppet` moves."""
from puppets import *

for name, puppet in COMPANY.items():
    save(f'puppets/{name}/body', 200, 240, puppet.body(), (-100, -120, 200, 240))
    for side, arm in ((-1, 'arm_left'), (1, 'arm_right')):
        save(f'puppets/{name}/{arm}', 120, 130, puppet.arm(side), (-60 + side * 35, -40, 120, 130))
    for face in FACES:
        save(f'puppets/{name}/{face}', 240, 310, puppet.head(face), (-120, -185, 240, 310))

bubble = path(
    'M-150 -44Q-150 -60 -134 -60H134Q150 -60 150 -44V26Q150 42 134 42H-60L-96 74L-92 42H-134Q-150 42 -150 26Z',
    lin('#fff6e2', PAPER), stroke=tone(UMBER, 0.1), stroke_width=2.5
)
save_piece('puppets/says', 330, 160, g(bubble, filter=rim(1.4, 4, 0.6, 0.25)))
