"""Everybody who speaks, as the layers of a puppet: prefabs/people/person.json says where each belongs."""
from people import *

for name, person in PEOPLE.items():
    R.seed(name)
    still = person.layers()
    save(f'people/{name}/body', 380, 220, still['body'], (-190, 30, 380, 220))
    save(f'people/{name}/eyes', 152, 100, still['eyes'], (-76, -48, 152, 100))
    save(f'people/{name}/lids', 152, 100, still['lids'], (-76, -48, 152, 100))
    for face in FACES:
        save(f'people/{name}/{face}', 300, 348, person.layers(face)['head'], (-150, -196, 300, 348))

# The porthole in which one sees who speaks: an evening behind glass, and its brass ring.
evening = circ(0, 0, 82, lin('#2f6470', '#7fa39a', '#f0bd78', '#d98a4c')) + clip(
    circ(-34, 30, 70, rad((0, '#ffe6ac', 0.9), (1, '#ffe6ac', 0))) + blob([(-90, 44), (-40, 34), (20, 40), (90, 32), (90, 90), (-90, 90)], '#2a5a64', opacity=0.75), 'M-82 0A82 82 0 1 0 82 0A82 82 0 1 0 -82 0Z'
)
save('people/glass', 164, 164, evening, (-82, -82, 164, 164))
ring = 'M-89 0A89 89 0 1 0 89 0A89 89 0 1 0 -89 0ZM-76 0A76 76 0 1 1 76 0A76 76 0 1 1 -76 0Z'
shade = clip(circ(0, 0, 78, 'none', stroke='#0a1c24', stroke_width=12, opacity=0.4, filter=blur(4)), 'M-78 0A78 78 0 1 0 78 0A78 78 0 1 0 -78 0Z')
rivets = ''.join(circ(82.5 * math.cos(math.radians(a)), 82.5 * math.sin(math.radians(a)), 3, rad('#ffe3a0', '#8a6028', c=(0.35, 0.3))) for a in range(22, 382, 45))
save('people/ring', 184, 184, shade + path(ring, metal(), filter=rim(1.6, 3, 0.9, 0.5)) + rivets, (-92, -92, 184, 184))
