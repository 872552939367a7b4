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
