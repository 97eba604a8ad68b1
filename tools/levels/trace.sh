#!/usr/bin/env bash
# What the simple player meets in every level of the map with ten seeds each, turn by turn. Two builds play alike when
# their traces are the same:
#
#   tools/levels/trace.sh before.txt            # then change the code, and: ninja -C build/play TellHowLevelsPlay
#   tools/levels/trace.sh after.txt && diff before.txt after.txt
#
# On a busy machine some games differ by themselves: let both builds play those levels once more.
#
# It takes some seven minutes on one core. CORES, LEVELS, SEEDS and PLAYER choose otherwise: LEVELS="174 176" SEEDS=3.
set -eu
cd "$(dirname "$0")/../.."
export PLAYER=${PLAYER:-build/play/bin/TellHowLevelsPlay} SEEDS=${SEEDS:-10}
out=$1 levels=${LEVELS:-$(seq 200)}
export PARTS=$(mktemp -d)
trap 'rm -r "$PARTS"' EXIT
printf '%s\n' $levels | xargs -P "${CORES:-1}" -I{} sh -c '$PLAYER trace {} 0 $SEEDS > $PARTS/{} 2>&1' ||
  echo "some games broke off: see $out" >&2
for level in $levels; do cat "$PARTS/$level"; done > "$out"
