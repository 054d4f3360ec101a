#!/usr/bin/env bash
# All sources must have the format that .clang-format describes. The versions of clang-format differ a little, so tools/packages.txt names the one to use.
set -eu
formatter=$(grep '^clang-format-' tools/packages.txt)
command -v "$formatter" >/dev/null || { echo "$formatter is missing: ./test installs it."; exit 1; }
find app bench cmake engine foundation framework game remote services tests tools -name '*.h' -o -name '*.cpp' |
    xargs -P "$(nproc)" -n 100 "$formatter" --dry-run -Werror || { echo "Run $formatter -i on these files."; exit 1; }
