# Sourced by the scripts of the top folder: installs what is missing on a Debian machine, and builds a preset.

packages=(
    ccache cmake fonts-yanone-kaffeesatz g++ mold ninja-build pkg-config
    libboost1.81-dev libcurl4-openssl-dev libdouble-conversion-dev libpugixml-dev
    libsamplerate0-dev libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libsndfile1-dev libssl-dev
    libutf8proc-dev libzip-dev nlohmann-json3-dev zlib1g-dev
    libegl1 libgl1-mesa-dri libgles2
)
test_packages=(libcpp-httplib-dev libgmock-dev libgtest-dev)
fuzz_packages=(clang-16 libclang-rt-16-dev)

say() { printf '%s\n' "$*" >&2; }

install_packages() {
    local installed missing=()
    # dpkg-query fails if it has never heard of a package. Here that only means that the package is missing.
    installed=$({ dpkg-query -W -f '${db:Status-Abbrev} ${Package}\n' "$@" 2>/dev/null || true; } | sed -n 's/^ii *//p')
    for package in "$@"; do
        grep -qx -- "$package" <<<"$installed" || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    local as_root=()
    [ "$(id -u)" -eq 0 ] || as_root=(sudo)
    say "Installing ${missing[*]}"
    local log
    log=$(mktemp)
    if ! { "${as_root[@]}" apt-get update &&
        "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
            apt-get install -y --no-install-recommends "${missing[@]}"; } >"$log" 2>&1 </dev/null; then
        tail -n 20 "$log" >&2
        say "These packages could not be installed: ${missing[*]}"
        exit 1
    fi
    rm -f "$log"
}

# build PRESET [TARGET…]
build() {
    local preset=$1 folder=build/$1
    shift
    if [ ! -f "$folder/build.ninja" ]; then
        say "Preparing $folder"
        cmake --preset "$preset" >/dev/null
    fi
    cmake --build "$folder" --target "${@:-all}" >&2
}
