#!/usr/bin/env bash
# A short run of every fuzzer from its corpus: tests/fuzz.sh [SECONDS for each]
set -eu
cd "$(dirname "$0")/.."
[[ ${1:-20} =~ ^[1-9][0-9]*$ ]] || { echo "usage: tests/fuzz.sh [SECONDS]" >&2; exit 2; }
./packages clang libclang-rt-14-dev
source tests/environment
configure build/fuzz -DFUZZ=ON -DSANITIZE=ON -DCMAKE_C_COMPILER=clang -DCMAKE_CXX_COMPILER=clang++ \
  -DCMAKE_CXX_FLAGS=-fsanitize=fuzzer-no-link >/dev/null
cmake --build build/fuzz --target $(cd tests/fuzz && ls *.cpp | sed 's/^/fuzz_/; s/\.cpp$//')
for file in tests/fuzz/*.cpp; do
  name=$(basename "$file" .cpp)
  mkdir -p "build/fuzz/corpus/$name"
  "build/fuzz/tests/fuzz_$name" -max_total_time="${1:-20}" -rss_limit_mb=1024 -verbosity=0 \
    -artifact_prefix="build/fuzz/$name-" "build/fuzz/corpus/$name" "tests/fuzz/$name" >"build/fuzz/$name.log" 2>&1 \
    || { tail -n 60 "build/fuzz/$name.log"; exit 1; }
  echo "fuzzed $name"
done
