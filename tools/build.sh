# Shared by ./play, ./test and bench/run: installs what is missing and builds. Expects $project, the project's folder.

say() { printf '%s\n' "$*"; }
fail() {
    printf '%s\n' "$*" >&2
    exit 1
}

# Prints those packages of a list like tools/packages that are not installed.
not_installed() {
    local wanted
    wanted=$(grep -v '^#' <<<"$1")
    # shellcheck disable=SC2086
    comm -23 <(grep . <<<"$wanted" | sort) \
        <(dpkg-query -W -f='${db:Status-Status} ${Package}\n' $wanted 2>/dev/null | sed -n 's/^installed //p' | sort)
}

# install_missing FOLDER: the folder to build in. Works on Debian and its relatives. Elsewhere, or without the
# rights to install, the build says what is missing.
install_missing() {
    local wanted missing by_hand as_root=()
    command -v apt-get >/dev/null && command -v dpkg-query >/dev/null || return 0
    # The packages are checked only until the first build has worked.
    [ "$project/build/$1/built" -nt "$project/tools/packages" ] && return 0
    wanted=$(<"$project/tools/packages")
    missing=$(not_installed "$wanted")
    [ -n "$missing" ] || return 0
    by_hand="Somebody with root rights can install them: apt-get install --no-install-recommends ${missing//$'\n'/ }"

    if [ "$(id -u)" != 0 ]; then
        # Players are asked for a password only if the game can't be built otherwise, so only for the first
        # part of the list.
        [ "$1" != play ] || [ -n "$(not_installed "${wanted%%$'\n\n'*}")" ] || return 0
        if ! command -v sudo >/dev/null; then
            say "Some packages are missing. $by_hand"
            return 0
        fi
        as_root=(sudo)
    fi
    say "Installing "$missing
    say "This happens only once, and can take some minutes."
    local log
    log=$(mktemp)
    # shellcheck disable=SC2086
    if ! { "${as_root[@]}" apt-get update && "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
        apt-get install -y --no-install-recommends $missing; } >"$log" 2>&1; then
        tail -n 15 "$log" >&2
        say "The packages could not be installed (the whole output: $log). $by_hand"
        return 0
    fi
    rm -f "$log"
}

# Programs that are needed to prepare the build.
check_tools() {
    local tool lacking=()
    for tool in cmake ninja pkg-config; do
        command -v "$tool" >/dev/null || lacking+=("$tool")
    done
    command -v "${CXX:-c++}" >/dev/null || lacking+=("a C++ compiler")
    [ ${#lacking[@]} = 0 ] || fail "The game cannot be built without $(printf '%s, ' "${lacking[@]}" | sed 's/, $//')."
}

# Shows the output of ninja. On a terminal the progress stays in one line.
show_progress() {
    local line counting=
    while IFS= read -r line; do
        case $line in
            'ninja: no work'* | 'ninja: Entering'* | *'Re-checking globbed'* | '-- '*) ;;
            '['*/*']'*)
                if [ -t 1 ]; then
                    counting=1
                    line=${line#[}
                    printf '\rBuilding: %s ' "${line%%]*}"
                else
                    say "$line"
                fi
                ;;
            *)
                [ -z "$counting" ] || say ""
                counting=
                say "$line"
                ;;
        esac
    done
    [ -z "$counting" ] || say ""
}

# build FOLDER TARGET [CMAKE OPTION ...]
build() {
    local folder="$project/build/$1" target=$2 jobs memory made_for made_with kept cache=()
    shift 2
    check_tools
    if command -v ccache >/dev/null; then
        cache=(-DCMAKE_CXX_COMPILER_LAUNCHER=ccache)
        # ccache would stop the build if it can't write to its folder.
        kept=$(ccache --get-config cache_dir)
        { mkdir -p "$kept" && [ -w "$kept" ]; } 2>/dev/null || export CCACHE_DIR="$project/build/ccache"
        # A second clone uses what the first one has compiled.
        export CCACHE_BASEDIR=$project CCACHE_NOHASHDIR=1
        # Without this, saving a header during a build can leave wrong objects in the cache, also for other clones.
        export CCACHE_DEPEND=1
    fi
    # After a folder was moved or copied, its build files still name the old place.
    made_for=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null)
    made_with=$(sed -n 's/^CMAKE_CXX_COMPILER:[A-Z]*=//p' "$folder/CMakeCache.txt" 2>/dev/null)
    [ "$made_for" -ef "$project" ] && [ "$made_with" -ef "$(command -v "${CXX:-$made_with}")" ] || rm -rf "$folder"
    if [ ! -f "$folder/build.ninja" ]; then
        say "Preparing build/$(basename "$folder")"
        mkdir -p "$project/build" || fail "The folder of the project can't be written to."
        cmake -S "$project" -B "$folder" -G Ninja "${cache[@]}" "$@" >"$folder.log" 2>&1 ||
            { cat "$folder.log" >&2; fail "The build could not be prepared."; }
        rm -f "$folder.log"
    fi
    # One compiler takes up to 1.5 GB.
    memory=$(awk '/^MemTotal/ {print int($2 / 1500000)}' /proc/meminfo)
    jobs=$(nproc)
    [ "$memory" -ge "$jobs" ] || jobs=$((memory > 0 ? memory : 1))
    # shellcheck disable=SC2086
    ninja -C "$folder" -j "${COVERFELL_JOBS:-$jobs}" $target 2>&1 | show_progress ||
        { rm -f "$folder/built"; fail "The build failed."; }
    touch "$folder/built"
}

# start TARGET [ARGUMENT ...]: builds the program if needed, and runs it in place of the shell. A user without
# the right to write here starts what was built before.
start() {
    local program=$project/build/play/$1
    if [ ! -x "$program" ] || [ -w "$project/build/play" ]; then
        install_missing play
        build play "$1"
    fi
    shift
    exec "$program" "$@"
}
