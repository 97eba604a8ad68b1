#!/usr/bin/env bash
# Players play the real program by real taps, whatever today's date is: a new one up to level 60, in some days around
# Christmas; one behind the last level; tourists who look at all that the map has on the way there, each in another
# season and two on a new phone; six who only want to play on, through the year, and come back after some days; and for each
# event of the year one of its level, on its second day and after its end. Fails on a logged error, a screen with no way on,
# a map buried in popups or offers, too many wins that don't lead straight on, too long a way to the next shot, and a feature
# that nobody met.
#
#   .ci/walk.sh [--long | --doors]
#       --long   the new one goes on through 400 days, to level 200 and the ranks behind it; takes hours
#       --doors  only the tourists, but each of them in five seasons, on his first phone and on a new one
#
# ROBOT names another program; PLAYERS how many play at once; WALK a new folder in which the logs, the pictures and the
# saved games are kept.
set -eu
cd "$(dirname "$0")/.."
robot=${ROBOT:-build/play/bin/bubbles_robot}
walk=${WALK:-$(mktemp -d)}
[ -n "${WALK:-}" ] || trap 'rm -rf "$walk"' EXIT
mkdir -p "$walk"

first_day=2026-12-20
runners='june october december february april august'
most_seconds=12   # from a win's CLAIM to the next shot, on half of the ways; he thinks before each tap
most_till_shot=25 # from a morning's start to the first shot, when he closes all that comes
least_straight=66 # percent of the wins after which no window comes, for who has settled in
most_windows=4    # that come by themselves on one visit of the map, but for who has been away for weeks
any_time='^(HardLevelPush|GoldenPassLastShopChance)$' # offers of one moment, which don't wait for the others
not_met='ConsoleCorner|TestActivity|Coupons' # for developers, and the coupons' hour, which is switched off

fail() {
  echo "$1"
  exit 1
}

# sitting DAY HOUR ENDING ORDER...: one run of the program. He quits it, or the system ends it with TERM or KILL.
sitting() {
  local time ending=$3 log process code=0
  time=$(date -u -d "$first_day +$(($1 - 1)) days" "+%F $2:00:00")
  log=$walk/$player-${time// /_}.log
  printf '%s\n' "clock $time" "seed $1$2" "${@:4}" "say he has done" >"$walk/$player.orders"
  [ "$ending" != quits ] || echo end >>"$walk/$player.orders"
  : >"$log"
  "$robot" --no-window --data "$walk/$player" --cloud "$walk/${account:-$player}.db" --script "$walk/$player.orders" >"$log" 2>&1 &
  process=$!
  if [ "$ending" != quits ]; then
    while kill -0 $process 2>/dev/null && ! grep -q '^he has done' "$log"; do sleep 0.1; done
    kill -s "$ending" $process 2>/dev/null || true
  fi
  wait $process 2>/dev/null || code=$?
  [ "$ending $code" != "KILL 137" ] || code=0
  if [ $code != 0 ] || grep -q '^error' "$log" || ! grep -q '^he has done' "$log"; then
    grep -m 3 -B 20 -A 60 '^error' "$log" || tail -n 40 "$log"
    fail "The $player's sitting of $time went wrong; the program ended with $code."
  fi
  echo "The $player has played on $time, after $SECONDS s"
}

noted() { cat "$walk/${2:-}"*.log | sed -n "s/^$1 //p"; } # WORD [PLAYER]

# won LEVEL: what somebody has saved who has won all levels before that one.
won() {
  printf 'set Level.%03d.StarsCount 3\n' $(seq $(($1 - 1)))
  printf 'set %s\n' "NowLevel $1" "PreviousBoxIndex $((($1 - 1) * 3 / 20))" 'Lauched 1' 'Lifes 5' 'GuideAndUserLogin 1'
}

pay=('wait 1' 'tap LocalStore/Buy' 'wait 2' 'advance 0')

newcomer() {
  player=newcomer
  sitting 1 10 TERM features 'reach 5' \
    'coins note' 'tap CoinButton' 'tap MenuAdsCoin/Watch' 'wait 6' 'advance 0' 'coins rise' \
    tour "picture $walk/map5.png"
  # Killed on the win screen.
  sitting 1 18 KILL 'scene map' 'expect NowLevel 5' 'reach 12' enter win
  sitting 2 12 quits 'scene map' 'expect NowLevel 13' 'reach 16' enter lose 'advance 0' 'expect NowLevel 16' 'reach 25'
  # Killed in a level.
  sitting 3 12 KILL 'reach 31' enter lose 'coins note' 'tap BuyMoves' 'coins fall' shoot \
    'reach 35' "picture $walk/map35.png" enter shoot shoot
  sitting 4 12 TERM 'scene map' 'expect NowLevel 35' 'reach 46'
  # He has been away.
  sitting 9 12 quits 'reach 54' \
    'coins note' 'tap Slots/Shop' 'wait 1' 'tap ShopBarPage/Buy' "${pay[@]}" 'coins rise' \
    'entrance MembershipButton' 'wait 1' 'tap Weekly/Price' "${pay[@]}" 'expect SubscriptionWeekly 1' 'reach 55'
  sitting 10 12 quits 'reach 60' "picture $walk/map60.png" \
    'size 1536 2048' 'wait 1' tour "picture $walk/map60-tablet.png" 'expect SignInWeekDayLink 3'

  if [ "${1:-}" = --long ]; then
    endings=(quits TERM KILL)
    for day in $(seq 11 400); do
      level=$((60 + (day - 10) * 5))
      orders=("reach $((level < 201 ? level : 201))")
      ((level <= 201)) || for _ in 1 2 3 4 5; do orders+=(enter win 'advance 0'); done
      ((day % 7)) || orders+=(tour "picture $walk/day$day.png")
      sitting "$day" 12 "${endings[day % 3]}" "${orders[@]}"
    done
    away=500
  fi
  # He comes back after months, when more is new at once.
  mv "$walk/newcomer" "$walk/returner"
  account=newcomer player=returner
  sitting "${away:-150}" 12 quits 'advance 0'
}

# All levels but the last are won. Behind that one the peak rank begins.
veteran() {
  player=veteran
  mapfile -t won < <(won 200)
  sitting 3 10 quits "${won[@]}" \
    'advance 1' enter win 'advance 0' 'expect PeakRank_RecordUseLevelNum 2' tour
}

# tourist LEVEL DAY [phone]: looks at all that a player of that level finds on the map; with `phone`, on another one than
# that on which he has come so far.
tourist() {
  local first_day=$2 account=tourist$1-$2
  local sign_in=('tap SettingsButton' 'wait 2' 'tap Login' 'wait 2' 'tap LoginPanel/Platform' 'wait 8' 'advance 0')
  player=$account
  mapfile -t won < <(won "$1")
  if [ "${3:-}" = phone ]; then
    sitting 1 9 quits "${won[@]}" 'advance 0' "${sign_in[@]}"
    player+=-phone
    won=('advance 0' "${sign_in[@]}" "expect NowLevel $1")
  fi
  sitting 1 10 quits "${won[@]}" 'advance 0' tour
}

# Wins the first level of an island, and is killed as he comes back to it.
islander() {
  player=islander
  mapfile -t won < <(won 81)
  sitting 3 10 KILL "${won[@]}" 'advance 0' 'tap DungeonButton' 'wait 2' 'tap ActivityTab_DungeonMunarvagr' \
    'tap Confirm' 'wait 1' 'tap Confirm' 'tap TwoWays/Play' 'wait 5' win 'wait 3' 'tap MenuWin/Claim' 'wait 8'
  sitting 3 12 quits 'scene map' 'expect DungeonMunarvagrNowLevel 2' 'advance 1'
}

# runner NAME LEVEL DAY: settles in up to that level, and comes back on two days, in a hurry in the morning, with time in
# the evening.
runner() {
  player=$1 first_day=$3
  mapfile -t won < <(won $(($2 - 10)))
  sitting 1 12 quits "${won[@]}" "reach $2"
  for day in 2 7; do
    sitting $day 9 quits hurry 'advance 3'
    sitting $day 19 quits 'advance 10'
  done
}

# Looks into the shop, buys nothing, and is offered the starter pack.
browser() {
  player=browser
  mapfile -t won < <(won 30)
  sitting 1 12 quits "${won[@]}" 'advance 0'
  sitting 5 12 quits 'advance 0' 'set OfferReturns 9' 'tap CoinBar' 'wait 1' 'tap Header/Close' 'wait 2' 'advance 0' \
    'visit FirstChargeButton'
}

# guest EVENT LEVEL FIRST-DAY DAYS
guest() {
  player=$1 first_day=$3
  mapfile -t won < <(won "$2")
  sitting $(($4 > 1 ? 2 : 1)) 12 quits "${won[@]}" 'advance 1' "visit $1" 'advance 1'
  sitting $(($4 + 1)) 12 quits 'advance 0'
}

# together FUNCTION ARGUMENT...: beside the others, once a core is free.
failures=0
together() {
  [ "$(jobs -rp | wc -l)" -lt "${PLAYERS:-$(nproc)}" ] || wait -n || failures=1
  "$@" &
}

if [ "${1:-}" = --doors ]; then
  phone=
  for level in 1 20 45 81 121 201; do
    for day in 2027-01-{16,23} 2027-04-{03,10} 2027-07-{10,24} 2026-10-{03,24} 2026-12-{05,19}; do
      together tourist $level $day $phone
      [ -z "$phone" ] && phone=phone || phone=
    done
  done
  for job in $(jobs -p); do wait "$job" || failures=1; done
  exit $failures
fi

together newcomer "$@"
together runner june 40 2026-06-09
together runner october 114 2026-10-13
together runner december 173 2026-12-11
together runner february 40 2027-02-16
together runner april 114 2027-04-13
together runner august 173 2027-08-10
together veteran
together tourist 1 2027-01-23
together tourist 20 2027-04-10 phone
together tourist 45 2027-07-24
together tourist 81 2026-10-24 phone
together tourist 121 2026-12-19
together browser
together islander
player=scout
sitting 1 9 quits 'set Lauched 1' 'advance 0' events
while read -r event level start days; do
  if [ "$start" != - ]; then
    together guest "$event" "$level" "$start" "$days"
  elif ((level > 60)); then
    together guest "$event" "$level" "$first_day" 7
  fi
done < <(noted event scout)
for job in $(jobs -p); do wait "$job" || failures=1; done
[ $failures = 0 ] || exit 1

unmet=$(comm -23 <(noted feature | sort) <(noted met | sort -u) | grep -Evx "$not_met" | paste -sd ' ' || true)
[ -z "$unmet" ] || fail "Nobody has met: $unmet"
crowded=$(awk -v told="$any_time" 'FNR == 1 {last = ""} /^visit / {visits++} /^offer / && $2 !~ told {if (seen[$2]++ && last != "" && visits - last < 4) print $2; last = visits}' "$walk"/newcomer*.log)
[ -z "$crowded" ] || fail "An offer that he knows comes within four visits of the map after another, in one sitting: $crowded"
for player in newcomer $runners; do
  logs=("$walk/$player"-*.log)
  [ $player = newcomer ] || logs=("$walk/$player"-*_{9,19}:*.log) # not all that he meets at once as he settles in
  awk -v player=$player -v allowed=$most_windows '
    /^visit / {++visits; all += $3; if ($3 > most) {most = $3; fullest = $0}}
    END {
      print visits " visits of the map, " player ": " all " popups, at most " most " on one."
      if (most > allowed) {print fullest; exit 1}
    }' "${logs[@]}" || fail "That buries him."
  mapfile -t ways < <(noted shot $player | awk '{print $2}' | sort -n)
  usual=${ways[(${#ways[@]} - 1) / 2]}
  echo "From a win to the next shot, $player: usually $usual s, at most ${ways[-1]} s."
  awk "BEGIN {exit !($usual <= $most_seconds)}" || fail "That is too long."
done
for player in $runners; do cat "$walk/$player"-*_{9,19}:*.log; done | awk -v least=$least_straight -v ordered=LavaDungeonMapPanel '
  /^won / {++wins}
  /^won [0-9]+ straight on/ || $0 ~ "^won [0-9]+ past " ordered "$" {++straight}
  END {
    print straight " of " wins " wins lead straight on."
    exit straight * 100 < least * wins
  }' || fail "That is too few."
for player in $runners; do
  morning=$(cat "$walk/$player"-*_9:*.log | awk '/^start / && $3 > most {most = $3} END {print most}')
  echo "From a morning's start to the first shot, $player: at most $morning s."
  awk "BEGIN {exit !($morning <= $most_till_shot)}" || fail "That is too long."
done
echo "They met $(noted met | sort -u | wc -l) features."
