# Shared by ./play, ./check and .ci/run: installs Debian's packages, builds, and shows how far long steps are.
set -euo pipefail

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

packages=(
    cmake g++ ninja-build ccache pkg-config
    libsdl2-dev libsdl2-image-dev libfreetype-dev fonts-wqy-microhei
    libavformat-dev libavcodec-dev libavutil-dev libswscale-dev libswresample-dev
    libcurl4-openssl-dev ca-certificates libpugixml-dev nlohmann-json3-dev
    libprotobuf-dev protobuf-compiler libsqlite3-dev
    libgtest-dev libgmock-dev
)

install_packages() {
    local installed package missing=() as_root=()
    installed=$(dpkg-query -W -f='${Package}=${db:Status-Status}\n' "${packages[@]}" 2>/dev/null || true)
    for package in "${packages[@]}"; do
        grep -qxF "$package=installed" <<<"$installed" || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    echo "Installing from Debian's packages: ${missing[*]}"
    mkdir -p "$root/build"
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    # apt-get reports its progress on descriptor 3, the only output that isn't kept for the log.
    "${as_root[@]}" sh -c 'export DEBIAN_FRONTEND=noninteractive
        apt-get update 1>&2 &&
        apt-get install -y -o DPkg::Lock::Timeout=300 -o APT::Status-Fd=3 "$@" 3>&1 1>&2' \
        sh "${missing[@]}" 2>"$root/build/packages.log" </dev/null | progress && return 0

    tail -n 3 "$root/build/packages.log"
    echo "Not all packages could be installed. Please install them as root, then call this again:"
    echo "    apt-get update && apt-get install ${missing[*]}"
    exit 1
} >&2

# build PRESET [TARGET...]; a warning ends it unless $strict is OFF.
build() (
    preset=$1 log=$root/build/$1.log
    shift
    echo "Building ($preset)"
    mkdir -p "$root/build"
    cd "$root"
    # A folder that was moved or copied since has to be configured afresh.
    options=(--preset "$preset" -DSTRICT="${strict:-ON}")
    cmake "${options[@]}" >"$log" 2>&1 || cmake --fresh "${options[@]}" >"$log" 2>&1 || { cat "$log" >&2; exit 1; }
    cmake --build --preset "$preset" ${1:+--target "$@"} 2>&1 | progress
)

# build_to_play TARGET...: shares its work with ./check, but nobody who only wants to play is held up by a warning.
build_to_play() {
    build release "$@" && return
    echo "Trying again, with warnings allowed"
    strict=OFF build release "$@"
}

# run_tests PRESET [OPTION OF CTEST...]
run_tests() (
    preset=$1
    shift
    echo "Testing ($preset)"
    cd "$root"
    ctest --preset "$preset" --parallel "$(nproc)" --no-label-summary "$@" 2>&1 | progress
)

# Shows the "12/340" of ninja and ctest and the per cent of apt-get: on a terminal in one line that changes, elsewhere
# a line for each tenth. All other lines, errors above all, pass as they are.
progress() {
    local line percent tenth=0 clear=''
    [ ! -t 1 ] || clear=$'\r\e[K'
    while IFS= read -r line; do
        if [[ $line =~ ^[\[\ ]*([0-9]+)/([0-9]+)[\]\ ] && $line != *'***'* ]]; then
            percent=$((100 * BASH_REMATCH[1] / BASH_REMATCH[2]))
        elif [[ $line =~ ^(dl|pm)status:[^:]*:([0-9]+) ]]; then
            percent=${BASH_REMATCH[2]}
        elif [[ $line =~ ^\ +Start\ +[0-9]+: || $line == 'ninja: no work to do.' ]]; then
            continue
        else
            printf '%s%s\n' "$clear" "$line"
            continue
        fi
        if [ -n "$clear" ]; then
            printf '%s  %3d %%' "$clear" "$percent"
        elif [ $((percent / 10)) -gt "$tenth" ]; then
            tenth=$((percent / 10))
            printf '  %3d %%\n' "$percent"
        fi
    done
    printf '%s' "$clear"
}
