#!/usr/bin/env bash
# Plays one road of tests/roads in the folder that roads.sh has made, after the road that it goes on from.
set -u
here=$(cd "$(dirname "$0")/.." && pwd)
road=$1 steps=$here/tests/roads/${1%.again}.txt
head_of() { sed -n "s/^# $1: //p" "$steps"; }
rm -rf "$road" "$road".{played,log,logged}

before=$(head_of after)
if [ -n "$before" ]; then
  cp -a "$before" "$road"                # and no energy comes back while the road waits for its turn
  sed -i 's/\(_since" : "\)[0-9]*/\10/' "$road/sample-server/players.json"
fi
for number in $(head_of player); do
  sed -i "s/\"${number%=*}\" : \"[0-9]*\"/\"${number%=*}\" : \"${number#*=}\"/" "$road/sample-server/players.json"
done
begins=$(head_of begins)
cat ${begins:+"$here/tests/roads/begin/$begins.txt"} "$steps" >"$road.txt"
clock=$(head_of clock)
if [ -n "$clock" ]; then                 # a time zone in which it is just that late
  west=$(((($(date -u +%s) / 60 - 10#${clock%:*} * 60 - 10#${clock#*:}) % 1440 + 2160) % 1440 - 720))
  sign=${west%%[0-9]*} west=${west#-}
  export TZ=TST$sign$((west / 60)):$((west % 60))
fi
options=$(head_of options) code=0
[ "$road" = "${road%.again}" ] || options=${options/--unsteady/--unsteady 1}
play() {
  # shellcheck disable=SC2086 # options are words
  { BUILD=build/test timeout 600 "$here/run" --offscreen --writable "$PWD/$road" $options --play "$PWD/$road.txt" >>"$road.log" 2>&1; } 2>/dev/null
  local code=$?
  if [ -e "$road/log.txt" ]; then cat "$road/log.txt"; fi >>"$road.logged"  # each game begins it anew
  return $code
}
until play; do
  code=$?
  [ $code = 137 ] && grep -qx kill "$road.txt" || break
  sed -i '1,/^kill$/d' "$road.txt"       # the next game plays what is left
  options=$(sed 's/--unsteady\( [0-9]*\)\?//' <<<"$options") code=0
done
[ $code = 0 ] && touch "$road.played" && exit
if grep -qa 'Sanitizer: \|runtime error: ' "$road.log"; then sed -n '/Sanitizer: \|runtime error: /,$p' "$road.log" | head -n 40
else tail -n 8 "$road.log"; fi | cut -c1-400
echo "$PWD/$road.log has what was printed, $PWD/$road.logged all that was logged"
exit $code
