# For play, test and .ci/run: what they share. Read with `. scripts/setup.sh`.

stop() {
  echo "$1" >&2
  exit 1
}

packages="clang-16 libclang-rt-16-dev lld-16 cmake ninja-build ccache pkg-config zip python3 protobuf-compiler libprotobuf-dev
  libsdl2-dev libsdl2-image-dev libsdl2-mixer-dev libfreetype-dev libharfbuzz-dev libfribidi-dev libthai-dev
  libfontconfig-dev fonts-noto-core fonts-noto-cjk fonts-quicksand nlohmann-json3-dev libsqlite3-dev
  libcurl4-openssl-dev libssl-dev ca-certificates zlib1g-dev libgtest-dev libbenchmark-dev"

install_missing() {
  command -v dpkg-query >/dev/null || stop "This script installs Debian's packages; here is no dpkg. Needed are: $packages"
  local missing="" package states
  states=" $(dpkg-query -W -f '${Package}:${db:Status-Status} ' $packages 2>/dev/null)" || true
  for package in $packages; do
    [[ $states == *" $package:installed "* ]] || missing="$missing $package"
  done
  [ -n "$missing" ] || return 0
  local as_root="" said
  [ "$(id -u)" = 0 ] || as_root=sudo
  [ -z "$as_root" ] || { command -v sudo >/dev/null && sudo true; } ||
    stop "Missing packages, and no right to install them. Ask an administrator for:$missing"
  echo "Installing:$missing"
  said=$($as_root apt-get -qq -o APT::Update::Error-Mode=any update 2>&1) ||
    stop "The package lists can't be fetched; is there a network? $(first_error "$said")"
  said=$($as_root env DEBIAN_FRONTEND=noninteractive apt-get -qq install --no-install-recommends -y $missing 2>&1) ||
    stop "The packages can't be installed. $(first_error "$said")"
}

first_error() {
  grep -m 1 '^E:' <<<"$1" || tail -n 1 <<<"$1"
}

# Reads ninja's lines. On a terminal one line counts up; elsewhere there is one for each tenth. Small builds are silent.
show_progress() {
  local line percent shown=-1 step=10 end='\n'
  [ ! -t 1 ] || { step=1 end='\r'; }
  while IFS= read -r line; do
    [[ $line =~ ^\[([0-9]+)/([0-9]+)\] ]] && ((BASH_REMATCH[2] > 5)) || continue
    percent=$((100 * BASH_REMATCH[1] / BASH_REMATCH[2] / step * step))
    ((percent == shown)) || printf "Building: %d%% of %d steps$end" "$percent" "${BASH_REMATCH[2]}"
    shown=$percent
  done
  [ ! -t 1 ] || ((shown < 0)) || echo
}

# build PRESET TARGET
build() {
  install_missing
  export CCACHE_BASEDIR="${CCACHE_BASEDIR:-$PWD}" CCACHE_NOHASHDIR=1
  # Afresh when this folder has been moved.
  cmake --preset "$1" >build.log 2>&1 || cmake --fresh --preset "$1" >build.log 2>&1 ||
    { cat build.log; stop "The build can't be set up."; }
  NINJA_STATUS='[%f/%t] ' ninja -C "build/$1" "$2" 2>&1 | tee build.log | show_progress
  [ "${PIPESTATUS[0]}" = 0 ] || { grep -vE '^\[[0-9]+/[0-9]+\]' build.log | head -n 100; stop "The build failed."; }
  grep -A 2 'warning:' build.log || true
  rm -f build.log
}
