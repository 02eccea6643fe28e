#!/usr/bin/env bash
# The server refuses options that it does not know before it creates a world.
set -u
server=$(realpath "$1") folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
cd "$folder"
for options in --help "--dta city" "--port abc" "--port 70000" "--control --data"; do
    said=$(timeout 20 "$server" $options 2>&1 </dev/null)
    [[ $? = 2 && $said = "vosk-server [--data DIR]"* ]] || { echo "$options: $said"; exit 1; }
done
[ -z "$(ls -A)" ] || { echo "It has created $(ls -A)"; exit 1; }
