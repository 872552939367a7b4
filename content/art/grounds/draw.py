"""The grounds that mini-games lie on, each in the light of dusk, of a lamp and of the moon."""
from grounds import *

for material in MATERIALS:
    for light in LIGHTS:
        save(f'grounds/{material}_{light}', W, H, ground(material, light))
