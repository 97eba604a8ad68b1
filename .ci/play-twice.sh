#!/usr/bin/env bash
# Starts the real program without a window, wins level 1, ends it, starts it again and finds level 2 open.
set -eu
cd "$(dirname "$0")/.."
program=build/play/bin/bubbles_robot
data=$(mktemp -d)
trap 'rm -rf "$data"' EXIT

# run SCRIPT: plays it, then ends the program as the system would.
run() {
  timeout 600 "$program" --no-window --data "$data/player" --script "$1" >"$data/log" 2>&1 &
  local process=$! code=0
  while ! grep -q 'ready to leave' "$data/log"; do
    kill -0 "$process" 2>/dev/null || { cat "$data/log"; echo "The program ended by itself."; return 1; }
    sleep 0.2
  done
  pkill -TERM -P "$process" || kill "$process"
  wait "$process" || code=$?
  [ "$code" = 0 ] || { cat "$data/log"; echo "The program ended with $code."; return 1; }
}

cat >"$data/first" <<'END'
seed 1
scene game
win
expect NowLevel 2
say ready to leave
END
cat >"$data/second" <<'END'
scene map
expect NowLevel 2
tap Play
scene game
expect OpenLevel 2
say ready to leave
END
run "$data/first"
run "$data/second"
echo "Level 1 won, level 2 open after a new start."
