#!/usr/bin/env bash
# Measures how long builds take: one from nothing without the compiler's cache, and one after a change to a single file.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
export CCACHE_DISABLE=1

row() { # name, seconds, goal
    local word=holds
    [ "$2" -le "$3" ] || word="falls short"
    printf '%-64s %9ds   %9ds   %s\n' "$1" "$2" "$3" "$word"
}

start=$SECONDS
cmake --preset check -B "$folder" >/dev/null
cmake --build "$folder" --target platform_tests >/dev/null
row "Build: the platform layer and its tests, from nothing" $((SECONDS - start)) 180

start=$SECONDS
touch src/platform/event/EventDispatcher.cpp
cmake --build "$folder" --target platform_tests >/dev/null
ctest --test-dir "$folder" -R EventDispatcher -j 8 >/dev/null
row "Build: after a change to one file, with its tests" $((SECONDS - start)) 10
