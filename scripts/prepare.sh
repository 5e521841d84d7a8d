# Sourced by ./play and ./check: packages, build, sample content.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."
mkdir -p build 2> /dev/null || true

# What root builds belongs to the folder's owner, who is to go on with it. Nothing else changes hands.
hand_over() {
    [ "$(id -u)" != 0 ] || chown -R --from=0 --reference=. build/ 2> /dev/null || true
}
trap hand_over EXIT
export PYTHONDONTWRITEBYTECODE=1 # its caches would lie among the sources, and stay root's

# Two starts in one folder take turns. Each function below holds its lock, and the game that runs later holds none.
wait_for_turn() {
    flock -n 9 && return
    echo "Another start is at work in this folder: this one waits for it."
    flock 9
}

# install_packages [MORE LISTS...]
install_packages() {
    local wanted missing
    wait_for_turn
    wanted=$(sed 's/#.*//' scripts/packages.txt "$@")
    # shellcheck disable=SC2086
    missing=$(comm -23 <(printf '%s\n' $wanted | sort) \
                       <(dpkg-query -W -f '${db:Status-Abbrev} ${Package}\n' | sed -n 's/^.i  *//p' | sort -u))
    [ -z "$missing" ] && return
    echo "Installing what is missing:" $missing
    local root=""
    [ "$(id -u)" = 0 ] || root=sudo
    $root apt-get update -q
    # shellcheck disable=SC2086
    $root env DEBIAN_FRONTEND=noninteractive apt-get install -yq --no-install-recommends $missing
} 9> build/packages.lock

# build FOLDER TARGETS... -- CMAKE OPTIONS...
build() {
    local folder=$1 targets=()
    wait_for_turn
    shift
    while [ $# -gt 0 ] && [ "$1" != -- ]; do targets+=("$1"); shift; done
    [ $# -gt 0 ] && shift
    # build.ninja names all sources by their full path: in a moved or copied folder it would build the old ones.
    if [ ! "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2> /dev/null)" -ef . ]; then
        rm -f "$folder"/{CMakeCache.txt,build.ninja}
    fi
    if [ ! -f "$folder/build.ninja" ]; then
        echo "Building into $folder. The first time takes a few minutes."
        cmake -S . -B "$folder" -G Ninja "$@" > /dev/null
    fi
    # A terminal shows the progress in one line; a log would get hundreds.
    [ -t 1 ] || targets+=(--quiet)
    ninja -C "$folder" "${targets[@]}"
} 9> "build/$(basename "$1").lock"

build_content() {
    wait_for_turn
    content/build
} 9> build/content.lock
