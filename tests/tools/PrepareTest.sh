#!/usr/bin/env bash
# Builds a small project in the way of this one. A copy of its folder must build the sources in the copy, not the original ones.
set -eu
place=$(mktemp -d)
trap 'rm -rf "$place"' EXIT
mkdir -p "$place"/first/{tools,cmake,part}
cp tools/prepare.sh "$place/first/tools"
cp cmake/Folders.cmake "$place/first/cmake"
cd "$place/first"
: >tools/packages.txt
cat >CMakePresets.json <<'END'
{"version": 6, "configurePresets": [{"name": "release", "generator": "Ninja", "binaryDir": "${sourceDir}/build/release"}]}
END
cat >CMakeLists.txt <<'END'
cmake_minimum_required(VERSION 3.25)
project(small LANGUAGES NONE)
include(cmake/Folders.cmake)
add_folders(part)
finish_folders()
END
cat >part/CMakeLists.txt <<'END'
add_library(part INTERFACE)
add_custom_target(say COMMAND ${CMAKE_COMMAND} -E cat ${CMAKE_SOURCE_DIR}/build/include/part/part/Word.h VERBATIM)
END
echo first >part/Word.h

said() { bash -c '. tools/prepare.sh; build release say'; }
said | grep -qx first || { echo "The project does not build at all."; exit 1; }
cp -a "$place/first" "$place/second"
cd "$place/second"
echo second >part/Word.h
output=$(said)
grep -qx second <<<"$output" || { echo "The copy builds what lies elsewhere:"; echo "$output"; exit 1; }
