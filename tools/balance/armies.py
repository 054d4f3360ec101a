"""Checks whether one card is too strong late in a battle: it would be in every army that wins.

python3 tools/balance/armies.py                         all armies of three cards, each bought with the same gold
python3 tools/balance/armies.py --gold 800 --level 5    an earlier moment of a battle, with weaker cards

Each army fights a few others. The best go on to the next round, and in the last round each fights all others. An army
"wins" if it has won more than half of those battles. The exit code is 1 if one card is in all winning armies.
Build the game first: cmake --build build/release --target castles
"""
import itertools
import random
import sys
from collections import Counter

from battles import options_of, read_units
from duels import cards_of, fight

ROUNDS = [(1, 100), (2, 16)]    # opponents that each army meets from either side, and armies that reach the next round


def shares(wish, pairs, seed):
    """The share of its battles that each army has won."""
    won, fought = Counter(), Counter()
    for (winner, loser), times in fight(wish, pairs, [seed]).items():
        won[winner] += times
        fought.update({winner: times, loser: times})
    return {army: won[army] / fought[army] for army in fought}


def main():
    options = options_of(__doc__)
    options.add_argument("--gold", type=int, default=1500)
    options.add_argument("--level", type=int, default=9)
    options.add_argument("--seed", type=int, default=1)
    wish = options.parse_args()

    dice = random.Random(wish.seed)
    armies = [",".join(army) for army in itertools.combinations(sorted(cards_of(read_units(wish.content))), 3)]
    for others, left in ROUNDS:
        dice.shuffle(armies)
        pairs = [(army, armies[i - step]) for i, army in enumerate(armies) for step in range(1, others + 1)]
        won = shares(wish, pairs, wish.seed)
        armies = sorted(armies, key=won.get, reverse=True)[:left]
    won = shares(wish, list(itertools.permutations(armies, 2)), wish.seed)

    winners = sorted((army for army in armies if won[army] > 0.5), key=won.get, reverse=True)
    for army in winners:
        print(f"{100 * won[army]:>4.0f}%  {army}")
    cards = Counter(card for army in winners for card in army.split(","))
    print(f"\nOf {len(winners)} armies that win, so many have: " + ", ".join(f"{card} {times}" for card, times in cards.most_common()))
    tooStrong = [card for card, times in cards.items() if times == len(winners)]
    print("In every army that wins: " + ", ".join(tooStrong) if tooStrong else "No card is in every army that wins.")
    sys.exit(bool(tooStrong))


if __name__ == "__main__":
    main()
