"""Measures which of two armies wins if both cost the same and meet on open ground, without castles.

python3 tools/balance/duels.py                          each class against the others and against a mixed army
python3 tools/balance/duels.py Golem Ranger,Paladin     these two armies
python3 tools/balance/duels.py --each                   each card against every other one

A cell shows how often the army of its row beats the army of its column. A battle that nobody has won counts
for the army on the right.
"""
import itertools
import json
import shutil
import statistics
import tempfile
from collections import Counter
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from battles import WORKERS, options_of, play, player, read_units

CLASSES = ["Fighter", "Archer", "Wizard", "Fighter,Archer,Wizard"]


def cards_of(units):
    return {name: unit for name, unit in units.items() if unit.get("categorySpawnObject") == "Units" and unit.get("isShowInLeftPanel")}


def value(record, name):
    return float(str(record["upgradableParam"][name]).replace(",", "."))


def squads(cards, army, gold):
    """Spends the gold evenly on the army's cards. Those with the longest range stand behind."""
    spent = dict.fromkeys(army.split(","), 0)
    bought = []
    while True:
        name = min(spent, key=lambda one: spent[one] + value(cards[one], "Price") / 2)
        if sum(spent.values()) + value(cards[name], "Price") / 2 > gold:
            return sorted(bought, key=lambda one: value(cards[one], "RadiusAttack"))
        spent[name] += value(cards[name], "Price")
        bought.append(name)


def placed(names, side):
    return [{"spawnMapObjectName": name, "position": [50 + side * (12 + 1.5 * (i // 4)), 32 - 4 * (i % 4)], "flipX": side > 0}
            for i, name in enumerate(names)]


def write(content, cards, pairs, gold, level):
    """Writes a campaign with these duels."""
    names, castles = [], []
    for i, (one, other) in enumerate(pairs):
        preset = {"type": "MapPlayerPreset", "id": 1000 + i, "playerPresets": [
            {"teamNumber": "Team1", "mapSpawnPreset": {"listPreset": placed(squads(cards, one, gold), -1)}},
            {"teamNumber": "Team2", "onlyBot": True, "mapSpawnPreset": {"listPreset": placed(squads(cards, other, gold), 1)}}]}
        (content / f"records/maps/Duel{i}.json").write_text(json.dumps(preset))
        names.append(f"records/maps/Duel{i}")
        castles.append({"id": i, "id_map": 1, "spawn_preset_id": 1000 + i, "end_target": ["destroy_all_enemies"], "level_units": level})
    (content / "records/MapPlayerPresets.json").write_text(json.dumps({"type": "MapPlayerPresetData", "mapPresetList": names}))
    (content / "config/castles.json").write_text(json.dumps({"meta_castles": castles}))


def fight(wish, pairs, seeds):
    """How often each army has beaten the other one of its pair. The first one starts on the left."""
    units = read_units(wish.content)
    save = player(units, "", 1)
    wins = Counter()
    with tempfile.TemporaryDirectory() as folder, ThreadPoolExecutor(WORKERS) as pool:
        shutil.copytree(wish.content, folder, dirs_exist_ok=True)
        write(Path(folder), cards_of(units), pairs, wish.gold, wish.level)
        fights = [(battle, seed) for battle in range(len(pairs)) for seed in seeds]
        ends = pool.map(lambda fight: play(wish.game, folder, save, fight[0] + 1, fight[1])[0], fights)
        for (battle, _), end in zip(fights, ends):
            left, right = pairs[battle]
            wins[(left, right) if end == "Win" else (right, left)] += 1
    return wins


def main():
    options = options_of(__doc__)
    options.add_argument("armies", nargs="*", default=CLASSES)
    options.add_argument("--each", action="store_true")
    options.add_argument("--gold", type=int, default=600)
    options.add_argument("--level", type=int, default=1)
    options.add_argument("--times", type=int, default=10)
    wish = options.parse_args()

    cards = cards_of(read_units(wish.content))
    armies = sorted(cards, key=lambda name: value(cards[name], "Price")) if wish.each else wish.armies
    pairs = list(itertools.permutations(armies, 2))     # each army stands once on the left and once on the right
    wins = fight(wish, pairs, range(1, wish.times // 2 + 1))

    width = max(len(name) for name in armies) + 2
    print(" " * width + "".join(f"{name[:8]:>10}" for name in armies) + "      mean")
    for one in armies:
        shares = [None if one == other else 100 * wins[one, other] / (wins[one, other] + wins[other, one]) for other in armies]
        print(f"{one:<{width}}" + "".join(f"{'' if share is None else f'{share:.0f}%':>10}" for share in shares) +
              f"{statistics.mean(share for share in shares if share is not None):>9.0f}%")


if __name__ == "__main__":
    main()
