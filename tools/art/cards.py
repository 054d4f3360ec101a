"""Draws the pictures of units and buildings for their cards: content/sprites/cards. The feet are in the middle of the lower edge."""
from pose import pose, save

W, H = 120, 108
SCALE = {"archer": .7, "ranger": .7, "golem": .62, "wizard": .62, "frost": .62, "storm": .57, "paladin": .55, "berserker": .62, "gryphon": .52, "flier": .5,
         "spearman": .66, "crossbow": .68, "ogre": .5, "brute": .68, "castle_1": .31, "cave": .42, "warehouse": .52, "guntower": .62,
         "beamtower": .45, "supporttower": .41}
UNITS = ("worker fighter spearman berserker paladin archer crossbow ranger wizard frost storm healer alchemist golem flier gryphon "
         "creep brute ogre").split()
BUILDINGS = {"castle_1": "idle_1", "cave": "mine_1", "warehouse": "idle_1", "guntower": "idle_1", "beamtower": "idle_1",
             "supporttower": "idle_1"}


def draw(name, clip):
    save(f"cards/{name}", W, H, f'<g transform="translate({W / 2:.0f} {H - 4}) scale({SCALE.get(name, .72)})">{pose(name, clip, 0.3)}</g>')


for unit in UNITS:
    draw(unit, "idle_1")
for building, clip in BUILDINGS.items():
    draw(building, clip)
