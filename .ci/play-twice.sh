#!/usr/bin/env bash
# Starts the real program without a window, wins level 1, ends it as the system would, starts it again and wins level 2.
set -eu
cd "$(dirname "$0")/.."
program=${1:-build/play/bin/bubbles_robot}
data=$(mktemp -d)
trap 'rm -rf "$data"' EXIT

fail() {
  cat "$data/log"
  echo "$1"
  exit 1
}

cat >"$data/first" <<'END'
clock 2027-01-11 12:00:00
seed 1
advance 1
expect NowLevel 2
say ready to leave
END
timeout 600 "$program" --no-window --data "$data/player" --script "$data/first" >"$data/log" 2>&1 &
process=$!
until grep -q 'ready to leave' "$data/log"; do
  kill -0 "$process" 2>/dev/null || fail "The program ended by itself."
  sleep 0.2
done
pkill -TERM -P "$process" || kill "$process"
wait "$process" || fail "Asked to end, the program ended with $?."

cat >"$data/second" <<'END'
clock 2027-01-11 13:00:00
seed 1
scene map
expect NowLevel 2
advance 1
expect NowLevel 3
end
END
timeout 600 "$program" --no-window --data "$data/player" --script "$data/second" >"$data/log" 2>&1 ||
  fail "The second run ended with $?."
echo "Level 1 won, and level 2 after a new start."
