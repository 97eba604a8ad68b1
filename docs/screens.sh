#!/usr/bin/env bash
# Takes the README's row of pictures from the running game. Needs ImageMagick, and the robot of .ci/run.
set -eu
cd "$(dirname "$0")/.."
scratch=$(mktemp -d)
trap 'rm -rf "$scratch"' EXIT
cat >"$scratch/orders" <<ORDERS
clock 2027-01-12 12:00:00
set IsNoAds 1
advance 1
set NowLevel 50
set Gems 2450
load map
advance 4
tour
picture $scratch/2.png
tap TreasureDigMapButton_Old
wait 3
picture $scratch/4.png
advance 0
tap GoldenPassMapButton
wait 4
picture $scratch/5.png
advance 0
tap Slots/Events
wait 2
picture $scratch/3.png
console -cff
load map
advance 0
tap Slots/Card
wait 3
tap Seaside
wait 3
picture $scratch/6.png
load map
enter
shoot
wait 3
picture $scratch/1.png
end
ORDERS
build/play/bin/bubbles_robot --no-window --data "$scratch/player" --cloud "$scratch/cloud.db" --script "$scratch/orders"
montage "$scratch"/?.png -tile 6x1 -geometry 300x+4+0 -background white -depth 8 -strip docs/screens.png
