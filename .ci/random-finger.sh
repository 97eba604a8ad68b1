#!/usr/bin/env bash
# Lets the random finger touch the real program, from a save at that level: on that day, and from where the orders lead.
# Prints each fault with the steps before it; the whole log and the player's data stay when there was one.
#
#   .ci/random-finger.sh LEVEL TOUCHES [SEED] [DAY] [ORDER...]     ROBOT names another program
set -eu
cd "$(dirname "$0")/.."
level=$1 touches=$2 seed=${3:-1} day=${4:-2026-12-24} program=${ROBOT:-build/test/bin/bubbles_robot}
data=$(mktemp -d)
{
  printf '%s\n' "clock $day 12:00:00" "seed $seed"
  printf 'set Level.%03d.StarsCount 3\n' $(seq $((level - 1)))
  printf 'set %s\n' "NowLevel $level" "PreviousBoxIndex $(((level - 1) * 3 / 20))" 'Lauched 1' 'Gems 3000' 'Lifes 5'
  printf '%s\n' 'scene map' "${@:5}" "random $level $touches $seed" end
} >"$data/script"
if "$program" --no-window --data "$data/player" --cloud "$data/cloud.db" --script "$data/script" >"$data/log" 2>&1; then
  grep '^the finger has' "$data/log"
  rm -rf "$data"
else
  grep -B 20 -A 10 '^error: ' "$data/log" || true
  tail -n 60 "$data/log"
  echo "The log and the player's data are in $data."
  exit 1
fi
