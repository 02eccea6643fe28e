#!/usr/bin/env bash
# What `play` refuses, it refuses before it builds or deletes anything.
set -u
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
cp "$1" "$folder/play"
mkdir -p "$folder/build/play" && touch "$folder/build/play/city"
cd "$folder"

ends() {
    local wanted=$1 words=$2 said
    shift 2
    said=$("$@" 2>&1)
    [[ $? = "$wanted" && $said = *"$words"* && -e build/play/city ]] || { echo "$*: $said"; exit 1; }
}
ends 0 "--language" ./play --help
ends 2 "Not understood" ./play --new --fast
ends 2 "Not understood" ./play --language Fr
ends 2 "Not understood" ./play --size --new
ends 1 "running already" flock build/play.lock ./play --new
