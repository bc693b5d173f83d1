# Shared by ./play, ./test and the scripts in tools/: set-up of the machine, and the build.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
preset=dev

fail() {
  echo "$*" >&2
  exit 1
}

install_packages() {
  local wanted missing sudo=()
  wanted=$(grep -v '^#' "$root/tools/packages.txt" | grep .)
  missing=$(comm -23 <(sort <<<"$wanted") \
    <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' $wanted 2>/dev/null | sed -n 's/^installed //p' | sort))
  # Debian's Node.js does not install beside another one, so any npm on the PATH will do.
  command -v npm >/dev/null || missing+=" nodejs npm"
  [ -n "$missing" ] || return 0
  command -v apt-get >/dev/null || fail "This is not Debian. Install the equivalents of:" $missing
  echo "Installing:" $missing
  [ "$(id -u)" = 0 ] || sudo=(sudo)
  "${sudo[@]}" apt-get update -qq &&
    "${sudo[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null ||
    fail "Could not install the packages. As root, run: apt-get install" $missing
}

# Several checkouts may build at once. The load average, which ninja could go by, lags a minute behind.
free_jobs() {
  local cores running
  cores=$(nproc) running=$(awk '/^procs_running/ { print $2 }' /proc/stat)
  echo $((running > cores ? cores / 2 + 1 : cores + 1))
}

# build [TARGET...]: everything when no target is named.
build() {
  export CCACHE_BASEDIR=$root CCACHE_NOHASHDIR=1 CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_DEPEND=1
  install_packages
  if [ ! -f "$root/build/$preset/build.ninja" ]; then
    (cd "$root" && cmake --preset "$preset" --log-level=WARNING >/dev/null) ||
      fail "CMake could not set up build/$preset; its message is above."
  fi
  local quiet=()
  [ -t 1 ] || quiet=(--quiet)
  # With huge pages the compiler takes a quarter of the page faults, which in a virtual machine are half its time.
  GLIBC_TUNABLES=glibc.malloc.hugetlb=1:glibc.malloc.top_pad=33554432 ninja -C "$root/build/$preset" -j "$(free_jobs)" "${quiet[@]}" "$@" >&2 ||
    fail "The build failed; the first error above is the one to mend."
}
