"""Checks whether one card is strong enough to win in the arena alone. A scripted player buys this card first, then
Fighters, attacks at once and never digs gold.

python3 tools/balance/rushes.py                     each card, on the newest battlefield of each league
python3 tools/balance/rushes.py Paladin Ranger      only these cards
python3 tools/balance/rushes.py --leagues 8 --times 40

The enemy has cards of the same level, the same castle and as much gold, and plays as well as in the highest league. A
card is tested from the first league whose chests contain it. It is too strong if it wins more than two of three battles;
before the program says so, it repeats the test with twice as many battles. The exit code is 1 if a card is too strong.
Build the program first: cmake --build build/release --target castle_battle
"""
import argparse
import json
import sys
from concurrent.futures import ThreadPoolExecutor

import battles
from duels import value

MOST = 2 / 3
COMPANIONS = ["Fighter", "Archer", "Wizard", "Spearman"]
USUAL_LEVEL = 5    # legendary cards start at a higher level


def fight(units, card, league, seed):
    deck = [card, *(name for name in COMPANIONS if name != card)][:4]
    level = max(USUAL_LEVEL, int(units[card]["upgradableParam"].get("StartLevel", 1)))
    return battles.fight(league, level, seed, "--cards", ":".join(str(units[name]["idObject"]) for name in deck),
                         "--walls", "1", "--equal", "--rush", card, kind="league")[0] == "Win"


def first_leagues():
    """Returns the first league whose chests contain each card, by the card's id."""
    pools = json.loads((battles.ROOT / "content/config/config.json").read_text())["collections"]["pool_cards"]
    return {card["id_unit"]: card["level_available"] for cards in pools.values() for card in cards}


def main():
    first = first_leagues()
    units = {name: unit for name, unit in battles.read_units(battles.ROOT / "content").items()
             if unit.get("categorySpawnObject") == "Units" and unit.get("isShowInLeftPanel")}
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("cards", nargs="*", metavar="CARD", help=", ".join(units))
    options.add_argument("--leagues", type=int, nargs="+", default=range(1, 9))
    options.add_argument("--times", type=int, default=12, help="battles with each card in each league")
    options.add_argument("--seed", type=int, default=1, help="the random seed of the first battle")
    options.add_argument("--processes", type=int, default=3)
    wish = options.parse_args()
    if unknown := set(wish.cards) - set(units):
        options.error(f"there is no card {', '.join(unknown)}")

    tooStrong = []
    print("won in league" + "".join(f"{league:>6}" for league in wish.leagues))
    with ThreadPoolExecutor(wish.processes) as pool:
        for card in wish.cards or sorted(units, key=lambda name: value(units[name], "Price")):
            print(f"{card:<13}", end="", flush=True)
            for league in wish.leagues:
                if league < first.get(units[card]["idObject"], 1):
                    print(f"{'-':>6}", end="")
                    continue
                won = []
                for more in (wish.times, 2 * wish.times):
                    seeds = range(wish.seed + len(won), wish.seed + len(won) + more)
                    won += pool.map(lambda seed: fight(units, card, league, seed), seeds)
                    if sum(won) <= MOST * len(won):
                        break
                else:
                    tooStrong.append(f"{card} in league {league}: {sum(won)} of {len(won)}")
                print(f"{100 * sum(won) / len(won):>5.0f}%", end="", flush=True)
            print()
    print("\nToo strong:\n" + "\n".join(tooStrong) if tooStrong else "\nNo card is too strong.")
    sys.exit(bool(tooStrong))


if __name__ == "__main__":
    main()
