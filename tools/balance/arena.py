"""Measures how often a player wins in the arena. A scripted player fights in each league, with the cards that players
usually have when they reach it.

python3 tools/balance/arena.py                      20 battles in each league
python3 tools/balance/arena.py 1 --times 60         only the first league
python3 tools/balance/arena.py 5 --level 6          with cards of level 6
python3 tools/balance/arena.py 1 2 --beginner       the player has just finished the lessons, and plays badly

"hungry" counts the battles that hunger has ended, because the map had no gold left. It should be low.
Build the program first: cmake --build build/release --target castle_battle
"""
import argparse
import statistics
from concurrent.futures import ThreadPoolExecutor

import battles

LEVELS = [1, 2, 2, 3, 4, 4, 4, 5]    # level of the player's cards when he reaches each league
FIRST_CARDS = ["--cards", "101:111"]


def fight(league, level, seed, *more):
    cards = FIRST_CARDS if league == 1 else []
    state, seconds, told = battles.fight(league, level, seed, *cards, *more, kind="league")
    return state == "Win", seconds / 60, "Hunger after" in told


def main():
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("leagues", nargs="*", type=int, default=range(1, len(LEVELS) + 1))
    options.add_argument("--level", type=int, help="the level of all cards; default: the usual one in that league")
    options.add_argument("--beginner", action="store_true", help="the player builds two mines, buys only Fighters, and attacks every two minutes")
    options.add_argument("--times", type=int, default=20, help="battles in each league")
    options.add_argument("--seed", type=int, default=1, help="the random seed of the first battle")
    options.add_argument("--processes", type=int, default=3)
    wish = options.parse_args()

    more = ["--beginner"] if wish.beginner else []
    print("league  level    won  hungry   minutes: half, nearly all, longest")
    with ThreadPoolExecutor(wish.processes) as pool:
        for league in wish.leagues:
            level = wish.level or LEVELS[league - 1]
            seeds = range(wish.seed, wish.seed + wish.times)
            won, minutes, hungry = zip(*pool.map(lambda seed: fight(league, level, seed, *more), seeds))
            times = sorted(minutes)
            print(f"{league:>6}{level:>7}{100 * sum(won) / len(won):>6.0f}%{100 * sum(hungry) / len(won):>7.0f}%"
                  f"{statistics.median(times):>15.1f}{times[len(times) * 9 // 10]:>13.1f}{times[-1]:>9.1f}", flush=True)


if __name__ == "__main__":
    main()
