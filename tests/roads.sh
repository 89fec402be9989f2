#!/usr/bin/env bash
# Plays tests/roads/*.txt, or those named, side by side, each with a new player and a server of its own. Pictures
# and logs are left in build/test/roads. The first lines of a road may say:
#   # after: OTHER       goes on with the player and the server's files that road OTHER leaves
#   # begins: OTHER      plays the steps of tests/roads/begin/OTHER.txt first
#   # player: gold=5 ... numbers that its role has from then on
#   # clock: 12:30        the time of day at its beginning
#   # options: ...       for ./run; a road with --unsteady is played a second time as NAME.again, with seed 1
# What follows a "kill" is played by a new game, whose server is steady.
set -eu
here=$(cd "$(dirname "$0")/.." && pwd)
out=$here/build/test/roads
rm -rf "$out"; mkdir -p "$out"
cd "$here" && source tests/environment
{
  printf 'rule play\n  command = %s $out\n  description = played $out\n' "$here/tests/road.sh"
  for steps in tests/roads/*.txt; do
    road=$(basename "$steps" .txt) after=$(sed -n 's/^# after: //p' "$steps")
    echo "build $road: play $after"
    if grep -q '^# options: .*--unsteady\( --\|$\)' "$steps"; then echo "build $road.again: play $after"; fi
  done
} >"$out/build.ninja"
cd "$out" && ninja -k 0 "$@"
