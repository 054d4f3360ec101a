"""How hard the campaign is: plays its battles many times over and tells how they end.

python3 tools/balance/battles.py                                    all battles, with the cards that everybody has
python3 tools/balance/battles.py 5 6 --deck Fighter:6,Archer:5,Wizard:4 --castle 4

A card's number is its level. All sides play by themselves: a squad of the next card every 15 seconds, then attack.
Build the game first: ./run --help does.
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
RESULT = re.compile(r"Battle \d+: (\w+), \w+, after (\d+) s\.(.*)")
CASTLE = re.compile(r"'s castle: (\d+) of (\d+)")
FRAMES = 40_000     # a little longer than a battle can last
WORKERS = os.cpu_count()


def read_units(content):
    return {path.stem: json.loads(path.read_text()) for path in Path(content, "records/units").rglob("*.json")}


def player(units, deck, castle):
    """The save of somebody who owns these cards."""
    ids = {name: record["idObject"] for name, record in units.items()}
    cards = [card.split(":") for card in deck.split(",") if card]
    data = {"app_version": "1.0.0", "is_tutorial_complete": True, "slots_units0": ":".join(str(ids[name]) for name, *_ in cards)}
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
        raise SystemExit(f"battle {battle} with seed {seed} came to no end:\n{told.stdout}{told.stderr}")
    left = [int(hp) / int(full) for hp, full in CASTLE.findall(found[3])] + [0, 0]
    return found[1], int(found[2]), left[0], left[1]    # of the player's castle, and of the enemy's


def options_of(text):
    """Those that all of these programs know."""
    options = argparse.ArgumentParser(description=text, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("--content", default=str(ROOT / "content"))
    options.add_argument("--game", default=str(ROOT / "build/release/castles"))
    return options


def main():
    options = options_of(__doc__)
    options.add_argument("battles", nargs="*", type=int, default=[1, 2, 3, 4, 5, 6])
    options.add_argument("--deck", default="", help="the player's cards and their levels")
    options.add_argument("--castle", type=int, default=1, help="the level of his castle")
    options.add_argument("--times", type=int, default=40, help="how often each battle is played")
    wish = options.parse_args()

    save = player(read_units(wish.content), wish.deck, wish.castle)
    print("battle   won  lost  tied   minutes: half, nearly all   castles: own, enemy's")
    with ThreadPoolExecutor(WORKERS) as pool:
        for battle in wish.battles:
            ends = list(pool.map(lambda seed: play(wish.game, wish.content, save, battle, seed), range(1, wish.times + 1)))
            shares = [100 * sum(state == name for state, *_ in ends) / len(ends) for name in ("Win", "Lose", "Tie")]
            times = sorted(end[1] / 60 for end in ends)
            own, enemy = (100 * statistics.mean(end[i] for end in ends) for i in (2, 3))
            print(f"{battle:>6}" + "".join(f"{share:>5.0f}%" for share in shares) + f"{statistics.median(times):>15.1f}"
                  f"{times[len(times) * 9 // 10]:>13.1f}{own:>16.0f}%{enemy:>8.0f}%", flush=True)


if __name__ == "__main__":
    main()
