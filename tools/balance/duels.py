"""Who wins when two sides spend the same gold: a table of duels of all cards, read from content/records.

python3 tools/balance/duels.py [gold] [level]

A cell tells what is left of the row's army after it met the column's: +40 means it won with 40 % of its hit points,
-40 that it lost and the other one kept 40 %. Abilities, towers and healing are not counted; fliers and those who cannot
reach them are left out against each other. The last column is the mean: cards of one price range should lie near zero.
"""
import json
import math
import sys
from pathlib import Path

RECORDS = Path(__file__).resolve().parents[2] / "content" / "records" / "units"
FRAME, START, LONGEST = 0.05, 12.0, 120.0      # seconds, map units between the armies, seconds


def number(text):
    return float(str(text).replace(".", "").replace(",", "."))


def read():
    records = {path.stem: json.loads(path.read_text()) for path in RECORDS.rglob("*.json")}
    for record in records.values():
        step = {}
        for level in record.get("upgradeParam", []):       # a step repeats the one before, but for what it says
            step.update(level)
            level.update(step)
    return records


def worth(record, upgrade, level):
    """The values of a card after its first level - 1 steps."""
    values = {name: number(value) for name, value in record["upgradableParam"].items()}
    for step in upgrade["upgradeParam"][:level - 1]:
        for name, value in step["upgradeProperties"].items():
            values[name] = values.get(name, 0) + number(value)
    return values


def army(record, values, gold, side):
    squads = gold / values["Price"]
    count = max(1, round(squads * values["CountUnits"]))
    share = squads * values["CountUnits"] / count           # no half units: the rest is spread over their strength
    return [{"hp": values["HP"] * math.sqrt(share), "attack": values["Attack"] * math.sqrt(share), "x": side * START / 2 + side * (i // 6),
             "y": (i % 6) - 2.5, "wait": 0.25, "side": side, "range": values["RadiusAttack"], "speed": values["Speed"], "fire": values["FireTime"]}
            for i in range(count)]


def fight(a, b):
    full = [sum(unit["hp"] for unit in side) for side in (a, b)]
    time = 0
    while a and b and time < LONGEST:
        time += FRAME
        hits, steps = [], []
        for own, others in ((a, b), (b, a)):
            for unit in own:
                target = min(others, key=lambda other: math.hypot(other["x"] - unit["x"], other["y"] - unit["y"]))
                far = math.hypot(target["x"] - unit["x"], target["y"] - unit["y"])
                if far >= unit["range"]:
                    share = min(unit["speed"] * FRAME, far) / far
                    steps.append((unit, (target["x"] - unit["x"]) * share, (target["y"] - unit["y"]) * share))
                    continue
                unit["wait"] -= FRAME
                if unit["wait"] <= 0:
                    unit["wait"] = unit["fire"]
                    hits.append((target, unit["attack"]))
        for unit, x, y in steps:
            unit["x"] += x
            unit["y"] += y
        for target, attack in hits:
            target["hp"] -= attack
        a, b = ([unit for unit in side if unit["hp"] > 0] for side in (a, b))
    left = [sum(unit["hp"] for unit in side) / most for side, most in zip((a, b), full)]
    return 100 * (left[0] - left[1])


def reaches(one, other):
    return other.get("positionInSpace") != "Fly" or one.get("isAttackFly") or other.get("isHitByMelee")


def main():
    gold = float(sys.argv[1]) if len(sys.argv) > 1 else 900
    level = int(sys.argv[2]) if len(sys.argv) > 2 else 9
    records = read()
    cards = sorted((name for name, record in records.items() if record.get("categorySpawnObject") == "Units" and record.get("isShowInLeftPanel")),
                   key=lambda name: number(records[name]["upgradableParam"]["Price"]))
    values = {name: worth(records[name], records[records[name]["upgradeRef"]], level) for name in cards}
    print(" " * 16 + "".join(f"{name[:5]:>6}" for name in cards) + "  mean")
    for one in cards:
        row = []
        for other in cards:
            fair = reaches(records[one], records[other]) and reaches(records[other], records[one])
            row.append(fight(army(records[one], values[one], gold, -1), army(records[other], values[other], gold, 1)) if fair else None)
        met = [result for result, other in zip(row, cards) if result is not None and other != one]
        print(f"{one:<11}{values[one]['Price']:>4.0f} " + "".join(f"{'' if r is None else f'{r:+.0f}':>6}" for r in row) + f"{sum(met) / max(1, len(met)):>+6.0f}")


if __name__ == "__main__":
    main()
