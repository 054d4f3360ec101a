"""How well computers play the arena: they fight each other, with the same cards and castles on both sides.

python3 tools/balance/bots.py                         200 battles on each arena, between all characters
python3 tools/balance/bots.py 101 103 --times 32      on these arenas, only so often
python3 tools/balance/bots.py --minds PvpMaster,PvpLazy

Below the tables stands who wasted a minute of a battle, and how: he left a worker without work, gold for a squad in his
purse, or a full army at home.
Build it first: cmake --build build/release --target bot_battle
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
FAULT = re.compile(r"^(\d): (?:worker \d+ )?(.*) at \d+ s$", re.M)


def play(battle):
    arena, minds, seed = battle
    told = subprocess.run([PROGRAM, str(arena), *minds, str(seed)], capture_output=True, text=True, cwd=ROOT)
    found = RESULT.search(told.stdout)
    if not found:
        raise SystemExit(f"{arena} {minds} with seed {seed} came to no end:\n{told.stdout}{told.stderr}")
    return int(found[1]), int(found[2]), {(minds[int(side)], fault) for side, fault in FAULT.findall(told.stdout)}


def share(part, whole):
    return f"{100 * part / whole:.0f}%" if whole else ""


def main():
    arenas = [arena["id"] for arena in json.loads((ROOT / "content/config/castles.json").read_text())["arenas"]]
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("arenas", nargs="*", type=int, default=arenas)
    options.add_argument("--minds", default=MINDS, help="of content/records/fsm")
    options.add_argument("--times", type=int, default=200, help="battles on each arena")
    options.add_argument("--processes", type=int, default=3)
    wish = options.parse_args()

    minds = wish.minds.split(",")
    pairs = list(itertools.product(minds, repeat=2))
    won, met, faults = collections.Counter(), collections.Counter(), collections.Counter()
    print("arena  left  right  none   minutes: half, nearly all, longest")
    with ThreadPoolExecutor(wish.processes) as pool:
        for arena in wish.arenas:
            battles = [(arena, pairs[i % len(pairs)], 1000 * arena + i) for i in range(wish.times)]  # each with other cards
            ends = list(pool.map(play, battles))
            for (_, pair, _), (winner, _, wasted) in zip(battles, ends):
                met.update([pair, pair[::-1]])
                if winner >= 0:
                    won[pair[winner], pair[1 - winner]] += 1
                faults.update(wasted)
            times = sorted(end[1] / 60 for end in ends)
            sides = "".join(f"{share(sum(end[0] == side for end in ends), len(ends)):>6}" for side in (0, 1, -1))
            print(f"{arena:>5}{sides}{statistics.median(times):>15.1f}{times[len(times) * 9 // 10]:>13.1f}{times[-1]:>9.1f}",
                  flush=True)

    print("\nwins against" + "".join(f"{mind:>12}" for mind in minds))
    for one in minds:
        print(f"{one:<12}" + "".join(f"{share(won[one, other], met[one, other]) if one != other else '':>12}" for other in minds))
    print()
    for (mind, fault), times in sorted(faults.items()):
        print(f"{mind}: {fault}: in {times} of {len(wish.arenas) * wish.times} battles")


if __name__ == "__main__":
    main()
