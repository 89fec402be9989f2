#!/usr/bin/env bash
# Plays tests/roads/*.txt, or those named, side by side, each with a new player and a server of its own, unless they
# were played today and nothing has changed since. Pictures and logs are left in build/test/roads. The first lines of
# a road may say:
#   # after: OTHER       goes on with the player and the server's files that road OTHER leaves
#   # begins: OTHER      plays the steps of tests/roads/begin/OTHER.txt first
#   # player: gold=5 ... numbers that its role has from then on
#   # clock: 12:30        the time of day at its beginning
#   # options: ...       for ./run; a road with --unsteady is played a second time as NAME.again, with seed 1
# What follows a "kill" is played by a new game, whose server is steady.
set -eu
here=$(cd "$(dirname "$0")/.." && pwd)
out=$here/build/test/roads source=${here// /\$ }
mkdir -p "$out"
cd "$here" && source tests/environment
for name in "$@"; do
  [ -e "tests/roads/${name%.again}.txt" ] || { echo "usage: tests/roads.sh [NAME...], of tests/roads; there is no $name" >&2; exit 2; }
done
[ -x build/test/kovaris ] || { echo "no game is built in build/test; ./test builds it" >&2; exit 1; }

# What the server counts by the day would begin anew between two roads.
day=$(date +%F)
[ "$(cat "$out/day.stamp" 2>/dev/null)" = $day ] || echo $day >"$out/day.stamp"

road() {                                 # NAME STEPS
  local after begins
  after=$(sed -n 's/^# after: //p' "$2") begins=$(sed -n 's/^# begins: //p' "$2")
  echo "build $1.played: play ${after:+$after.played} $source/$2 ${begins:+$source/tests/roads/begin/$begins.txt} world.stamp"
  echo "  road = $1"
  echo "build $1: phony $1.played"
}
{
  printf 'rule play\n  command = "%s" $road\n  description = played $road\n' "$here/tests/road.sh"
  # With their folders, which tell of files that have gone.
  find "$here"/{run,tests/road.sh,tests/environment,tests/leaks.txt} "$here"/sample/{res,tables,server/replies,server/starts} \
    "$here"/build/test/{kovaris,sample/{sample_server,tables.bin,content}} | sort | sed 's/[$: ]/$&/g; s/^/  /; s/$/ $/' |
    { echo 'build world.stamp: phony day.stamp $'; cat; echo; }
  for steps in tests/roads/*.txt; do
    name=$(basename "$steps" .txt)
    road "$name" "$steps"
    if grep -q '^# options: .*--unsteady\( --\|$\)' "$steps"; then road "$name.again" "$steps"; fi
  done
} >"$out/build.ninja"
cd "$out" && ninja -k 0 "$@"
