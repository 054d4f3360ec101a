"""Simulates what players get in a week from quests, the season's pass, chests and so on, and checks that all of it arrives.

python3 tools/balance/live.py                       sixty days with 15 and with 45 minutes of play, two players each
python3 tools/balance/live.py --minutes 15 --days 10 --lives 1

Each session starts the game anew. Sometimes the player leaves rewards behind that expire. Every day, what he owns must
be exactly what he was given (tests/game/life), so nothing is lost or given twice.
Build the program first: cmake --build build/release --target life
"""
import argparse
import collections
import statistics
import subprocess
from concurrent.futures import ThreadPoolExecutor

from battles import ROOT

WORKERS = 2         # lives that run in parallel, because each takes long
SOURCES = ["mine", "arena", "castles", "chests", "gifts", "quests", "pass", "shop"]


def live(program, minutes, days, seed):
    told = subprocess.run([program, str(minutes), str(days), str(seed)], capture_output=True, text=True, cwd=ROOT)
    if told.returncode:
        raise SystemExit(f"life {seed}, {minutes} minutes: {told.stderr.strip().splitlines()[-1]}")
    weeks, done = collections.defaultdict(lambda: [0, 0, 0]), {}
    for line in told.stdout.splitlines():
        words = line.split()
        if words[0] == "from":
            income = weeks[(int(words[1]) - 1) // 7 + 1, words[2]]
            for i, amount in enumerate(words[3:]):
                income[i] += int(amount)
        elif words[0] == "done":
            done[" ".join(words[2:])] = int(words[1])
    return weeks, done


def main():
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("--minutes", type=int, nargs="+", default=[15, 45], help="minutes of play for each day")
    options.add_argument("--days", type=int, default=60)
    options.add_argument("--lives", type=int, default=2)
    options.add_argument("--program", default=str(ROOT / "build/release/tests/life"))
    wish = options.parse_args()
    with ThreadPoolExecutor(WORKERS) as pool:
        lives = {minutes: [pool.submit(live, wish.program, minutes, wish.days, seed) for seed in range(1, wish.lives + 1)]
                 for minutes in wish.minutes}
        for minutes, started in lives.items():
            told = [life.result() for life in started]
            weeks = [week for week in (1, 4, 8) if week * 7 <= wish.days] or [1]
            print(f"\n{minutes} minutes a day: gold, crystals, cards in week\n{'':10}" + "".join(f"{week:>20}" for week in weeks))
            for source in SOURCES:
                means = [[statistics.mean(life[week, source][i] for life, _ in told) for i in range(3)] for week in weeks]
                print(f"{source:10}" + "".join(f"{', '.join(f'{mean:.0f}' for mean in three):>20}" for three in means))
            names = sorted({name for _, done in told for name in done})
            print("done: " + ", ".join(f"{name} {statistics.mean(done.get(name, 0) for _, done in told):.0f}" for name in names))
    print("\nAll that was earned arrived, and once.")


if __name__ == "__main__":
    main()
