#!/usr/bin/env bash
# Plays tests/roads/*.txt, or those named, each with a new player and a server of its own. Pictures and logs
# are left in build/test/roads. The first lines of a road may say:
#   # after: OTHER       goes on with the player and the server's files that road OTHER leaves
#   # options: ...       for ./run
set -u
here=$(cd "$(dirname "$0")/.." && pwd)
out=$here/build/test/roads
rm -rf "$out"; mkdir -p "$out"; cd "$out"
source <(cd "$here" && cat tests/environment | sed "s|\$PWD|$here|g")
export BUILD=build/test

head_of() { sed -n "s/^# $1: //p" "$here/tests/roads/$2.txt"; }

play() {
  local road=$1 before
  [ -e "$road.log" ] && return
  before=$(head_of after "$road")
  if [ -n "$before" ]; then
    play "$before"
    cp -a "$before" "$road"
  fi
  # shellcheck disable=SC2046 # options are words
  "$here/run" --offscreen --writable "$out/$road" $(head_of options "$road") --play "$here/tests/roads/$road.txt" >"$road.log" 2>&1 && return
  echo "road $road failed:"
  tail -n 20 "$road.log"
  failed=1
}

failed=0
[ $# -gt 0 ] || set -- $(cd "$here/tests/roads" && ls | sed -n 's/\.txt$//p')
for road; do play "$road"; done
exit $failed
