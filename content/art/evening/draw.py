"""The evening on which Finn's kite got away: the kite, what it leaves behind, and who can be played."""
import people
from pieces import *
from things import drawing, volume

R.seed('evening')

corners = [(-58, -66), (4, -44), (10, 42), (-68, -2)]  # its nose, then clockwise
sails = ''.join(
    path(f'M{a[0]} {a[1]}L{b[0]} {b[1]}L-32 -22Z', lin(tone(c, 0.12), tone(c, -0.12)))
    for a, b, c in zip(corners, corners[1:] + corners[:1], ('#95bc56', '#ecbe60', '#338eab', '#bc4b3f'))
)
save_piece('evening/kite', 190, 190, g(sails, filter=volume(150, True)))
# Its tail, round one arm of the chandelier: it is still there when Ines comes.
tail = [(-4, -60), (8, -30), (-8, 0), (6, 30), (-6, 62)]
s = line(tail, tone(PAPER, -0.3), 2.4)
for (x, y), c in zip(tail[1:], (AMBER, TIDE, RUST, AMBER)):
    bow = path('M0 0L-13 -8V8ZM0 0L13 -8V8Z', lin(tone(c, 0.25), tone(c, -0.2)), stroke=tone(c, -0.4), stroke_width=1) + circ(0, 0, 3, tone(c, -0.1))
    s += move(bow, x, y, 1, R.uniform(-14, 14))
save_piece('evening/tail', 44, 150, s)

save_piece('evening/umbrella', 90, 190, drawing('closed-umbrella', 140, turn=45))
save_piece('items/umbrella', 100, 100, drawing('closed-umbrella', 84))
save_piece('items/kite_string', 100, 100, drawing('thread', 76))

for name, face, light in (('ines', 'calm', TIDE), ('finn', 'glad', '#f0bd78'), ('odile', 'calm', '#c98f6a')):
    back = circ(0, 0, 150, rad((0, tone(light, 0.35)), (0.6, mix(light, TIDE, 0.4)), (1, mix(light, NIGHT, 0.75)), c=(0.4, 0.4), r=0.75))
    who = clip(back + move(people.PEOPLE[name].whole(face), 0, 14, 0.96), 'M-150 0A150 150 0 1 0 150 0A150 150 0 1 0 -150 0Z')
    ring = path('M-160 0A160 160 0 1 0 160 0A160 160 0 1 0 -160 0ZM-147 0A147 147 0 1 1 147 0A147 147 0 1 1 -147 0Z', metal())
    save_piece(f'evening/{name}', 330, 330, circ(4, 8, 160, '#04121a', opacity=0.4) + who + ring)

# Nobody else, where somebody stays who they were.
save_piece('evening/nobody', 8, 8, '')
