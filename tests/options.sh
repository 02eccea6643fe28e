#!/usr/bin/env bash
# Before it creates a world, the server refuses options that are unknown or have no valid value.
set -u
server=$(realpath "$1") folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
cd "$folder"
for options in --help "--dta city" "--port abc" "--port 70000" "--control --data"; do
    said=$(timeout 20 "$server" $options 2>&1 </dev/null)
    [[ $? = 2 && $said = "vosk-server [--data DIR]"* ]] || { echo "$options: $said"; exit 1; }
done
[ -z "$(ls -A)" ] || { echo "It has created $(ls -A)"; exit 1; }
