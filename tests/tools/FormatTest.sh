#!/usr/bin/env bash
# All sources look as .clang-format says. Each version of the formatter reads it in its own way: tools/packages.txt names ours.
set -eu
formatter=$(grep '^clang-format-' tools/packages.txt)
command -v "$formatter" >/dev/null || { echo "$formatter is missing: ./test installs it."; exit 1; }
find app bench cmake engine foundation framework game remote services tests tools -name '*.h' -o -name '*.cpp' |
    xargs -P "$(nproc)" -n 100 "$formatter" --dry-run -Werror || { echo "Run $formatter -i on these files."; exit 1; }
