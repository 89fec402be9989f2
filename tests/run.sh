#!/usr/bin/env bash
# A sound start prints nothing, two games must not share their players, and whoever ends ./run ends its game and its server.
set -u
here=$(cd "$(dirname "$0")/.." && pwd)
players=$(mktemp -d)
trap 'rm -rf "$players"' EXIT
export BUILD=build/test
start() { exec "$here/run" --offscreen --writable "$players" "$@"; }  # in a subshell
fail() { echo "run: $1"; kill "$game" 2>/dev/null; exit 1; }

start >"$players/printed" 2>&1 &
game=$!
for ((i = 0; i < 1200; ++i)); do grep -qs 'area$' "$players/log.txt" && break; sleep 0.1; done
[ "$i" -lt 1200 ] || fail "the game does not start: $(tail -n 5 "$players/printed")"
[ ! -s "$players/printed" ] || fail "a sound start prints $(head -n 5 "$players/printed")"
(start --play /dev/null) >"$players/second" 2>&1 && fail "a second game shares the players"
grep -q 'is running' "$players/second" || fail "nobody is told why: $(cat "$players/second")"
kill "$game"                            # game and server hold the lock
for ((i = 0; i < 600; ++i)); do flock -n "$players/lock" true && exit 0; sleep 0.1; done
fail "its game or server goes on after its end"
