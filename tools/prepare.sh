# Installs missing packages, and offers functions for ./run, ./test and other scripts, which source it.

fail() {
    printf '\n%s\n' "$*" >&2
    exit 1
}

# A new machine may still be installing packages by itself. Then this waits for up to 15 minutes.
packages() {
    local end=$((SECONDS + 900))
    until $root env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get "$@" >build/packages.log 2>&1; do
        ((SECONDS < end)) && grep -qE 'Could not get lock|Unable to (lock|acquire)' build/packages.log || return 1
        sleep 2
    done
}

install_packages() {
    local missing
    missing=$(dpkg-query -W -f='${db:Status-Status} ${Package}\n' 2>/dev/null | sed -n 's/^installed //p' |
        grep -vxFf - tools/packages.txt)
    [ -z "$missing" ] && return
    command -v apt-get >/dev/null || fail "These packages are missing, and this system has no apt-get to install them:" $missing
    local root=
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || fail "Install these packages as root, then try again:" $missing
        root=sudo
    fi
    echo "Installing:" $missing >&2
    { packages update && packages install -y --no-install-recommends $missing; } || { tail -n 20 build/packages.log >&2; fail "The packages could not be installed; the whole output is in build/packages.log."; }
}

# build PRESET TARGET...: sets up the preset if necessary, and builds these targets.
build() {
    local preset=$1
    shift
    if [ ! "build/$preset/build.ninja" -nt CMakePresets.json ]; then
        cmake --preset "$preset" >"build/$preset.log" 2>&1 ||
            { tail -n 40 "build/$preset.log" >&2; fail "The build could not be set up; the whole output is in build/$preset.log."; }
    fi
    cmake --build "build/$preset" --target "$@" || fail "The game does not compile; the first error above says where."
}

# Files built elsewhere contain the paths of that place, so a copied or moved checkout is built from scratch.
forget_other_places() {
    local cache
    for cache in build/*/CMakeCache.txt; do
        [ -f "$cache" ] || continue
        [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$cache")" -ef . ] || rm -rf "${cache%/*}"
    done
}

mkdir -p build
forget_other_places
install_packages
