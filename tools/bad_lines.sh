#!/usr/bin/env bash
# Plays duels automatically over a bad connection, in simulated time: messages are late or lost, the connection fails for
# seconds, or one of the phones stands still. Reports what the two devices saw differently.
# tools/bad_lines.sh [duels]
set -u
cd "$(dirname "$0")/.." || exit 1
. tools/prepare.sh
build release game_net_test

cores=$(nproc)
rm -f build/bad_line.*.log
for ((i = 0; i < cores; ++i)); do
    DUELS=${1:-200} LENGTH=${LENGTH:-400} GTEST_TOTAL_SHARDS=$cores GTEST_SHARD_INDEX=$i \
        build/release/tests/game_net_test --gtest_filter='*BadLine*' >build/bad_line.$i.log 2>&1 &
done
wait
grep -hE -A 9 '^duel ' build/bad_line.*.log | grep -E '^(duel|    )'
good=$(cat build/bad_line.*.log | grep -c '^\[       OK')
echo "$good of ${1:-200} duels were the same on both devices."
((good == ${1:-200}))
