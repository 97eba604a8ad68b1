#!/usr/bin/env bash
# Takes the README's two rows of pictures from the running game. Needs ImageMagick, and the robot of .ci/run.
set -eu
cd "$(dirname "$0")/.."
robot=${ROBOT:-build/play/bin/bubbles_robot}
scratch=$(mktemp -d)
trap 'rm -rf "$scratch"' EXIT

# play PICTURE DAY ORDER...: a player of his own; the orders' last screen becomes that picture.
play() {
  printf '%s\n' "clock $2 12:00:00" "${@:3}" 'wait 3' "picture $scratch/$1.png" end >"$scratch/orders"
  "$robot" --no-window --data "$scratch/$1" --cloud "$scratch/cloud.db" --script "$scratch/orders"
}

# won LEVEL: what he has saved who has won all levels before that one.
won() {
  printf 'set Level.%03d.StarsCount 3\n' $(seq $(($1 - 1)))
  printf 'set %s\n' "NowLevel $1" "PreviousBoxIndex $((($1 - 1) * 3 / 20))" 'Lauched 1' 'Lifes 5' 'GuideAndUserLogin 1' 'IsNoAds 1'
}

play 6 2027-01-18 'set IsNoAds 1' 'set CardSystemTutorialLevel 1' 'set CardSystem_Tutorial_3 1' \
  'set WildCardFragmentTutorial 1' 'set WildCardTutorial 1' 'advance 1' 'set NowLevel 50' 'set Gems 2450' 'load map' 'advance 4' \
  "picture $scratch/2.png" 'entrance TreasureDig' 'advance 0' 'entrance TreasureDig' 'wait 3' \
  'tap 268 750' 'wait 2' 'tap 640 560' 'wait 2' 'tap 820 380' 'wait 3' "picture $scratch/4.png" 'advance 0' \
  'entrance GoldenPass' 'wait 4' "picture $scratch/5.png" 'advance 0' 'tap Slots/Events' 'wait 2' \
  "picture $scratch/3.png" 'load map' 'advance 0' 'console -cff' 'load map' 'advance 0' 'tap Slots/Card' 'wait 3' 'tap Seaside'

mapfile -t forty < <(won 45)
mapfile -t seventy < <(won 70)
mapfile -t dragons < <(won 75)
mapfile -t ninety < <(won 90)
aim='press 330 1250'
play 1 2027-01-18 "${dragons[@]}" 'advance 0' enter "$aim"
island=('advance 0' 'tap DungeonButton' 'wait 2' 'tap ActivityTab_DungeonMunarvagr')
mapfile -t won_stages < <(printf 'set DungeonMunarvagrLevel.%03d.StarsCount 3\n' $(seq 8))
play 7 2027-05-20 "${ninety[@]}" "${island[@]}" 'tap Confirm' 'wait 1' 'tap Confirm' 'wait 2' 'tap Close' 'wait 1' \
  'tap Quit' 'set DungeonMunarvagrNowLevel 9' 'set DungeonMunarvagrOpenLevel 9' "${won_stages[@]}" \
  "${island[@]}" 'wait 3' 'tap Close' 'wait 6' 'drag 800 700 800 880'
play 8 2027-05-20 'seed 2' "${ninety[@]}" 'set R_C_1_BE 1' 'set Gems 900' 'advance 0' 'entrance RogueMapButton' 'wait 2' \
  'tap Rogue_Enter' 'wait 2' 'tap Rogue_Climb' 'wait 3' 'tap PLAY' 'wait 6' "$aim"
play 9 2027-05-20 "${forty[@]}" 'advance 0' 'set CastleBattle_HasShowGuide 1' 'tap Slots/Events' 'wait 2' 'tap Go' \
  'wait 2' 'tap FIGHT'
play a 2027-04-10 "${seventy[@]}" 'advance 2' 'entrance FlyingChess' 'advance 0' 'entrance FlyingChess' \
  'wait 3' 'tap ROLL' 'wait 9' 'advance 0' 'entrance FlyingChess'
play b 2027-10-20 "${seventy[@]}" 'advance 5' 'entrance HalloweenClimb' 'advance 0' 'entrance HalloweenClimb'
mapfile -t houses < <(printf 'set Christmas_SmallTown_DecorateState_%s\n' '1 3' '2 3' '3 3' '4 3' '5 2')
play c 2026-12-30 "${seventy[@]}" 'set CHRISTMAS_ACTIVITY_TUTORIAL 1' "${houses[@]}" 'advance 3' \
  'entrance Christmas_SmallTown' 'wait 4'
montage "$scratch"/?.png -tile 6x2 -geometry 300x+4+4 -background white -depth 8 -strip docs/screens.png
