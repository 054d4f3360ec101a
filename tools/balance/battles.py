"""Measures how hard the campaign is. A scripted player who knows the game fights for each castle many times.

python3 tools/balance/battles.py                    all castles, with the cards that players usually have there
python3 tools/balance/battles.py --level 1          with cards of level 1: he should lose from castle 3 on, except 7 and 13
python3 tools/balance/battles.py 0 1 --beginner     the player plays badly, as after his first lessons
python3 tools/balance/battles.py 5 11 --times 30    only castles 5 and 11, 30 battles each
python3 tools/balance/battles.py 5 --watch DIR      one battle; prints what both sides own and saves a picture every 20 s

Build the program first: cmake --build build/release --target castle_battle
"""
import argparse
import json
import os
import re
import statistics
import subprocess
import tempfile
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
PROGRAM = ROOT / "build/release/tools/balance/castles/castle_battle"
LEVELS = [4, 4, 4, 4, 4, 5, 5, 5, 5, 6, 6, 6, 7, 7, 7, 8, 8, 9]    # level of the player's cards when he reaches each castle
ENDED = re.compile(r"^(?:Castle|League) \d+: (\w+)[^\d]*(\d+) s$", re.M)
RESULT = re.compile(r"Battle \d+: (\w+), \w+, after (\d+) s\.(.*)")
CASTLE = re.compile(r"'s castle: (\d+) of (\d+)")
FRAMES = 40_000     # a little longer than a battle can last
WORKERS = os.cpu_count()


def read_units(content):
    return {path.stem: json.loads(path.read_text()) for path in Path(content, "records/units").rglob("*.json")}


def player(units, deck, castle):
    """The save of a player who owns these cards."""
    ids = {name: record["idObject"] for name, record in units.items()}
    cards = [card.split(":") for card in deck.split(",") if card]
    data = {"is_tutorial_complete": True, "slots_units0": ":".join(str(ids[name]) for name, *_ in cards)}
    for name, *level in cards:
        data[f"main_upgrades_upg_level_{ids[name]}"] = int(level[0]) - 1 if level else 0
    for value in ("HP", "Attack"):
        data[f"main_upgrades_upg_level_prop_1_{value}"] = castle - 1
    return json.dumps({"gm": {"save": [{"key": "super_rts", "data": data}]}})


def play(game, content, save, battle, seed):
    with tempfile.TemporaryDirectory() as folder:
        Path(folder, "main.state").write_text(save)
        told = subprocess.run([game, "--headless", "--battle", str(battle), "--seed", str(seed), "--frames", str(FRAMES),
                               "--content", content, "--data", folder], capture_output=True, text=True)
    found = RESULT.search(told.stdout + told.stderr)
    if not found:
        raise SystemExit(f"battle {battle} with seed {seed} did not end:\n{told.stdout}{told.stderr}")
    left = [int(hp) / int(full) for hp, full in CASTLE.findall(found[3])] + [0, 0]
    return found[1], int(found[2]), left[0], left[1]    # the share of hit points left to the player's castle, and to the enemy's


def options_of(text):
    """Returns a parser with the options that several of these programs share."""
    options = argparse.ArgumentParser(description=text, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("--content", default=str(ROOT / "content"))
    options.add_argument("--game", default=str(ROOT / "build/release/castles"))
    return options


def walls(level):
    """Returns the castle's level for players with cards of this level."""
    return 1 + sum(level >= least for least in (2, 4, 6, 8))


def fight(number, level, seed, *more, kind="castle"):
    told = subprocess.run([PROGRAM, f"--{kind}", str(number), "--level", str(level), "--walls", str(walls(level)),
                           "--seed", str(seed), *more], capture_output=True, text=True, cwd=ROOT)
    found = ENDED.search(told.stdout)
    if not found:
        raise SystemExit(f"{kind} {number} with seed {seed} did not end:\n{told.stdout}{told.stderr}")
    return found[1], int(found[2]), told.stdout


def main():
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("castles", nargs="*", type=int, default=range(len(LEVELS)))
    options.add_argument("--level", type=int, help="the level of all cards; default: the usual one at that castle")
    options.add_argument("--beginner", action="store_true", help="the player builds two mines, buys only Fighters, and attacks every two minutes")
    options.add_argument("--times", type=int, default=10, help="battles for each castle")
    options.add_argument("--processes", type=int, default=2)
    options.add_argument("--watch", metavar="DIR", help="prints the course of one battle for each castle, and saves its pictures in DIR")
    wish = options.parse_args()

    if wish.watch:
        Path(wish.watch).mkdir(parents=True, exist_ok=True)
        for castle in wish.castles:
            print(fight(castle, wish.level or LEVELS[castle], 1, "--tell", "--pictures", str(Path(wish.watch).resolve()))[2])
        return
    more = ["--beginner"] if wish.beginner else []
    print("castle  level   won   minutes: won, lost")
    with ThreadPoolExecutor(wish.processes) as pool:
        for castle in wish.castles:
            level = wish.level or LEVELS[castle]
            ends = list(pool.map(lambda seed: fight(castle, level, seed, *more), range(1, wish.times + 1)))
            times = {won: [time / 60 for state, time, _ in ends if (state == "Win") == won] for won in (True, False)}
            mean = ["" if not times[won] else f"{statistics.median(times[won]):.1f}" for won in (True, False)]
            print(f"{castle:>6}{level:>7}{100 * len(times[True]) / len(ends):>5.0f}%{mean[0]:>15}{mean[1]:>6}", flush=True)


if __name__ == "__main__":
    main()
