#!/usr/bin/env bash
# Lets a monkey play with the player that road home leaves: tests/monkey.sh SEED [ACTIONS] [options for ./run, as --unsteady]
# Its log tells what it did; the same seed does the same again.
set -eu
here=$(cd "$(dirname "$0")/.." && pwd)
[[ ${1:-} =~ ^[0-9]+$ && ${2:-500} =~ ^[0-9]+$ ]] || { echo "usage: tests/monkey.sh SEED [ACTIONS] [options for ./run]" >&2; exit 2; }
seed=$1 actions=${2:-500}
shift $(($# < 2 ? $# : 2))
cd "$here" && source tests/environment
[ -e build/test/roads/home.played ] || tests/roads.sh home
out=$here/build/test/monkey-$seed
rm -rf "$out"; cp -a build/test/roads/home "$out"
if [[ " $* " =~ " --unsteady "([01]" "|[^0-9]|$) ]]; then cat tests/roads/begin/unsteady.txt  # the very first answers get lost
else printf '%s\n' 'answer 关闭' 'tap BtnLogin' 'wait 2'
fi >"$out/steps.txt"
echo "roam $seed $actions" >>"$out/steps.txt"
BUILD=build/test ./run --offscreen --writable "$out" --play "$out/steps.txt" "$@" >"$out/printed" 2>&1 && echo "all well, see $out/log.txt" && exit
grep -a 'Sanitizer: \|runtime error: \|^mistake: \|cannot do: ' "$out/printed" || tail -n 8 "$out/printed"
echo "$out/printed has what was printed, $out/log.txt all that was done"
exit 1
