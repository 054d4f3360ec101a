#!/usr/bin/env bash
# Plays the tutorial, all kinds of battles, and the castle between them with random taps, drags and presses, under the
# sanitisers. Each round is different. Ends when something breaks, when a normal player couldn't continue afterwards, or
# when the time is up.
# tools/play_at_random.sh [minutes]
set -u
cd "$(dirname "$0")/.." || exit 1
. tools/prepare.sh
build debug game_battle_screen_test game_storm_test

rounds=0
end=$((SECONDS + 60 * ${1:-8}))
while ((SECONDS < end)); do
    dice=$((RANDOM % 9999 + 1))
    for tests in game_battle_screen_test game_storm_test; do
        build/debug/tests/$tests --gtest_filter='*RandomPlay*:*Storm*' --gtest_shuffle --gtest_random_seed=$dice \
            >build/random_play.log 2>&1 ||
            fail "A test has failed; build/random_play.log says where. To repeat it: $tests --gtest_shuffle --gtest_random_seed=$dice"
    done
    ((++rounds))
done
echo "$rounds rounds of battles and visits to the castle, and nothing broke."
