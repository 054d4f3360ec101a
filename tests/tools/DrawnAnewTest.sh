#!/usr/bin/env bash
# The scripts that draw the pictures and maps must draw exactly those that the game contains.
set -eu
copy=$(mktemp -d)
trap 'rm -rf "$copy"' EXIT
cp -r content "$copy"
export CONTENT=$copy/content PYTHONDONTWRITEBYTECODE=1
tools/art/draw.sh
/usr/bin/python3 tools/maps/draw.py
diff -rq content "$CONTENT" && exit
echo "These differ from what tools/art or tools/maps draw: change the script, not its picture."
exit 1
