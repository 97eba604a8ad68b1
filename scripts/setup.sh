# For play, test and .ci/run: what they share. Read with `. scripts/setup.sh`.

stop() {
  echo "$1" >&2
  exit 1
}

# Else the files it makes would belong to root, and no later start could change them.
[ -z "${SUDO_USER:-}" ] || stop "Start this without sudo. It asks for a password where it needs one."

# CMake and ninja take some characters in a folder's name for signs of their own: they get to see it by a plain one.
if [[ $PWD =~ [^[:alnum:]/._+,@\ -] ]]; then
  plain="${XDG_CACHE_HOME:-$HOME/.cache}/bubbles/source-$(cksum <<<"$PWD" | tr ' ' -)"
  mkdir -p "${plain%/*}"
  ln -sfn "$PWD" "$plain"
  cd "$plain"
fi

packages="clang-16 libclang-rt-16-dev lld-16 cmake ninja-build ccache pkg-config zip python3 protobuf-compiler libprotobuf-dev
  libsdl2-dev libsdl2-image-dev libsdl2-mixer-dev libfreetype-dev libharfbuzz-dev libfribidi-dev libicu-dev
  libfontconfig-dev fonts-noto-core fonts-noto-cjk fonts-quicksand nlohmann-json3-dev libsqlite3-dev
  libcurl4-openssl-dev libssl-dev ca-certificates zlib1g-dev libgtest-dev libbenchmark-dev"

# Two starts at once take turns: they share the build folder, and the packages' own lock.
take_turn() {
  mkdir -p build
  exec 8>build/lock
  flock -n 8 || { echo "Another start is at work here. This one waits for it."; flock 8; }
}

install_missing() {
  command -v dpkg-query >/dev/null || stop "This script installs Debian's packages; here is no dpkg. Needed are: $packages"
  local missing="" package states
  states=" $(dpkg-query -W -f '${Package}:${db:Status-Status} ' $packages 2>/dev/null)" || true
  for package in $packages; do
    [[ $states == *" $package:installed "* ]] || missing="$missing $package"
  done
  [ -n "$missing" ] || return 0
  echo "Some Debian packages are missing (in all 313 MB to load, 1.1 GB on the disk):$missing"
  local as_root=""
  if [ "$(id -u)" != 0 ]; then
    as_root=sudo
    echo "To install them, sudo asks for your password."
    { command -v sudo >/dev/null && sudo true; } || stop "There is no right to install them. Ask an administrator for them."
  fi
  run_apt "The package lists can't be fetched; is there a network?" update
  run_apt "The packages can't be installed." install --no-install-recommends -y $missing
}

# run_apt WHAT_A_FAILURE_MEANS WORD...
# A fresh machine often updates itself. apt's own DPkg::Lock::Timeout waits for that, but not while it fetches its lists.
run_apt() {
  local waits=""
  until try_apt "${@:2}"; do
    grep -q 'Could not get lock' build.log || stop "$1 $(grep -m 1 '^E:' build.log || tail -n 1 build.log)"
    [ -n "$waits" ] || echo "Another program is installing packages. This start waits for it."
    waits=yes
    sleep 2
  done
  rm -f build.log
}

try_apt() {
  $as_root env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -o APT::Update::Error-Mode=any "$@" 2>&1 |
    tee build.log | count_packages | show_progress Installing
  return "${PIPESTATUS[0]}"
}

# Each is loaded, unpacked and set up. Says so as ninja does.
count_packages() {
  awk '/newly installed/ { all = 3 * ($1 + $3) }
       all && /^(Get:|Unpacking |Setting up )/ { printf "[%d/%d]\n", ++done, all; fflush() }'
}

# Reads ninja's lines. On a terminal one line counts up; elsewhere there is one for each tenth. Small builds are silent.
show_progress() { # WHAT
  local line percent shown=-1 step=10 end='\n'
  [ ! -t 1 ] || { step=1 end='\r'; }
  while IFS= read -r line; do
    [[ $line =~ ^\[([0-9]+)/([0-9]+)\] ]] && ((BASH_REMATCH[2] > 5)) || continue
    percent=$((100 * BASH_REMATCH[1] / BASH_REMATCH[2] / step * step))
    ((percent == shown)) || printf "$1: %d%% of %d steps$end" "$percent" "${BASH_REMATCH[2]}"
    shown=$percent
  done
  [ ! -t 1 ] || ((shown < 0)) || echo
}

# build PRESET TARGET
build() {
  take_turn
  install_missing
  export CCACHE_BASEDIR="${CCACHE_BASEDIR:-$PWD}" CCACHE_NOHASHDIR=1
  # Afresh when this folder has been moved.
  cmake --preset "$1" >build.log 2>&1 || cmake --fresh --preset "$1" >build.log 2>&1 ||
    { cat build.log; stop "The build can't be set up."; }
  NINJA_STATUS='[%f/%t] ' ninja -C "build/$1" "$2" 2>&1 | tee build.log | show_progress Building
  [ "${PIPESTATUS[0]}" = 0 ] || { grep -vE '^\[[0-9]+/[0-9]+\]' build.log | head -n 100; stop "The build failed."; }
  grep -A 2 'warning:' build.log || true
  rm -f build.log
  exec 8>&-
}
