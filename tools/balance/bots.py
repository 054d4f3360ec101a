"""Measures how well the computer opponents play in the arena. They fight each other, with equal cards and castles.

python3 tools/balance/bots.py                         200 battles on each arena, between all characters
python3 tools/balance/bots.py 101 103 --times 32      only these arenas, with 32 battles each
python3 tools/balance/bots.py --minds PvpMaster,PvpLazy

"hungry" counts the battles that hunger has ended, because the map had no gold left. Below the tables, the program prints
which units fought, and which characters wasted a minute of a battle: with an idle worker, with gold for a squad that
they did not buy, or with a full army that stayed at home.
Build the program first: cmake --build build/release --target bot_battle
"""
import argparse
import collections
import itertools
import json
import re
import statistics
import subprocess
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
PROGRAM = ROOT / "build/release/tools/balance/bots/bot_battle"
MINDS = "PvpLazy,PvpRusher,PvpBuilder,PvpMaster"
RESULT = re.compile(r"^(-?\d) wins after (\d+) s$", re.M)
HUNGER = re.compile(r"^hunger after (\d+) s$", re.M)
AGE = re.compile(r"^age (\d)$", re.M)
FOUGHT = re.compile(r"^fought: (.*)$", re.M)
FAULT = re.compile(r"^(\d): (?:(?:worker|fighter) \d+ )?(.*) at \d+ s$", re.M)


End = collections.namedtuple("End", "winner seconds wasted isHungry age fought")


def play(battle):
    arena, minds, seed = battle
    told = subprocess.run([PROGRAM, str(arena), *minds, str(seed)], capture_output=True, text=True, cwd=ROOT)
    found = RESULT.search(told.stdout)
    if not found:
        raise SystemExit(f"{arena} {minds} with seed {seed} did not end:\n{told.stdout}{told.stderr}")
    return End(int(found[1]), int(found[2]), {(minds[int(side)], fault) for side, fault in FAULT.findall(told.stdout)},
               HUNGER.search(told.stdout) is not None, max(map(int, AGE.findall(told.stdout))), FOUGHT.findall(told.stdout))


def share(part, whole):
    return f"{100 * part / whole:.0f}%" if whole else ""


def main():
    arenas = [arena["id"] for arena in json.loads((ROOT / "content/config/castles.json").read_text())["arenas"]]
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("arenas", nargs="*", type=int, default=arenas)
    options.add_argument("--minds", default=MINDS, help="the characters, which are graphs in content/records/fsm")
    options.add_argument("--times", type=int, default=200, help="battles on each arena")
    options.add_argument("--seed", type=int, default=0, help="the random seed of the first battle")
    options.add_argument("--processes", type=int, default=3)
    wish = options.parse_args()

    minds = wish.minds.split(",")
    pairs = list(itertools.product(minds, repeat=2))
    won, met, faults, fought = (collections.Counter() for _ in range(4))
    print("arena  left  right  none   minutes: half, nearly all, longest   hungry  age III  IV")
    with ThreadPoolExecutor(wish.processes) as pool:
        for arena in wish.arenas:
            first = 1000 * arena + wish.seed    # each battle has different cards
            battles = [(arena, pairs[i % len(pairs)], first + i) for i in range(wish.times)]
            ends = list(pool.map(play, battles))
            for (_, pair, _), end in zip(battles, ends):
                met.update([pair, pair[::-1]])
                if end.winner >= 0:
                    won[pair[end.winner], pair[1 - end.winner]] += 1
                faults.update(end.wasted)
                fought.update(end.fought)
            times = sorted(end.seconds / 60 for end in ends)
            sides = "".join(f"{share(sum(end.winner == side for end in ends), len(ends)):>6}" for side in (0, 1, -1))
            more = [sum(end.isHungry for end in ends), *(sum(end.age >= age for end in ends) for age in (3, 4))]
            print(f"{arena:>5}{sides}{statistics.median(times):>15.1f}{times[len(times) * 9 // 10]:>13.1f}{times[-1]:>9.1f}"
                  + "".join(f"{share(count, len(ends)):>9}" for count in more), flush=True)

    print("\nwins against" + "".join(f"{mind:>12}" for mind in minds))
    for one in minds:
        print(f"{one:<12}" + "".join(f"{share(won[one, other], met[one, other]) if one != other else '':>12}" for other in minds))
    print("\nfought in so many battles: " + ", ".join(f"{name} {times}" for name, times in fought.most_common()) + "\n")
    for (mind, fault), times in sorted(faults.items()):
        print(f"{mind}: {fault}: in {times} of {len(wish.arenas) * wish.times} battles")


if __name__ == "__main__":
    main()
