# Shared by ./play, ./test and bench/run: installs what is missing and builds. Expects $project, the project's folder.

say() { printf '%s\n' "$*"; }
fail() {
    printf '%s\n' "$*" >&2
    exit 1
}

install_missing() {
    local wanted missing as_root=()
    wanted=$(grep -v '^#' "$project/tools/packages")
    command -v apt-get >/dev/null || fail "This needs a Debian system with these packages: "$wanted
    # shellcheck disable=SC2086
    missing=$(comm -23 <(sort <<<"$wanted") \
        <(dpkg-query -W -f='${db:Status-Status} ${Package}\n' $wanted 2>/dev/null | sed -n 's/^installed //p' | sort))
    [ -n "$missing" ] || return 0

    say "Installing "$missing
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null ||
            fail "That needs root rights, and there is no sudo. As root: apt-get install "$missing
        as_root=(sudo)
    fi
    local log
    log=$(mktemp)
    # shellcheck disable=SC2086
    if ! { "${as_root[@]}" apt-get update && "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
        apt-get install -y --no-install-recommends $missing; } >"$log" 2>&1; then
        tail -n 15 "$log" >&2
        fail "Could not install "$missing". The whole output: $log"
    fi
    rm -f "$log"
}

# build FOLDER TARGET [CMAKE OPTION ...]
build() {
    local folder="$project/build/$1" target=$2 jobs memory
    shift 2
    if [ ! -f "$folder/build.ninja" ]; then
        say "Preparing build/$(basename "$folder")"
        mkdir -p "$project/build" || fail "The folder of the project can't be written to."
        cmake -S "$project" -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER_LAUNCHER=ccache "$@" >"$folder.log" 2>&1 ||
            { cat "$folder.log" >&2; fail "The build could not be prepared."; }
        rm -f "$folder.log"
    fi
    # One compiler takes up to 1.5 GB.
    memory=$(awk '/^MemTotal/ {print int($2 / 1500000)}' /proc/meminfo)
    jobs=$(nproc)
    [ "$memory" -ge "$jobs" ] || jobs=$((memory > 0 ? memory : 1))
    # shellcheck disable=SC2086
    ninja -C "$folder" -j "${COVERFELL_JOBS:-$jobs}" $target 2>&1 | sed -E '/^ninja: (no work|Entering)|Re-checking globbed|^-- /d' ||
        fail "The build failed."
}
