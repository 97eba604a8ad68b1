#!/usr/bin/env bash
# Lets the random finger touch the real program, from a save at that level and on a day when the dated events run.
# Prints each fault with the steps before it; the whole log and the player's data stay when there was one.
#
#   .ci/random-finger.sh LEVEL TOUCHES [SEED] [PROGRAM]
set -eu
cd "$(dirname "$0")/.."
level=$1 touches=$2 seed=${3:-1} program=${4:-build/test/bin/bubbles_robot}
data=$(mktemp -d)

cat >"$data/script" <<END
clock 2026-12-24 12:00:00
seed $seed
set Lauched 1
set Gems 3000
set Lifes 5
scene map
random $level $touches $seed
end
END
if "$program" --no-window --data "$data/player" --cloud "$data/cloud.db" --script "$data/script" >"$data/log" 2>&1; then
  grep '^the finger has' "$data/log"
  rm -rf "$data"
else
  grep -B 20 -A 10 '^error: ' "$data/log" || true
  tail -n 60 "$data/log"
  echo "The log and the player's data are in $data."
  exit 1
fi
