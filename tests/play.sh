#!/usr/bin/env bash
# Tests `./play` in a folder with a space in its name. Stubs replace the compiler and the programs.
set -u
project=$(realpath "$(dirname "$1")") folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
mkdir -p "$folder/bin" "$folder/my game/tools"
cp "$project/play" "$folder/my game"
cp "$project"/tools/{build,setup} "$folder/my game/tools"
cd "$folder/my game"

ends() {
    local wanted=$1 words=$2 said
    shift 2
    said=$("$@" 2>&1)
    [[ $? = "$wanted" && $said = *"$words"* ]] || { echo "$*: $said"; exit 1; }
}
stub() {
    cat >"$folder/bin/$1"
    chmod +x "$folder/bin/$1"
}
stub cmake <<'END'
#!/bin/sh
if [ "$1" = --fresh ]; then
    mkdir -p build/release/server build/release/game
    echo "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" >build/release/CMakeCache.txt
    touch build/release/build.ninja
    echo configured >&2
else
    printf '#!/bin/sh\n[ -e full ] && echo "the disk is full" >&2 || { echo ready 7; cat; }' >build/release/server/vosk-server
    printf '#!/bin/sh\necho "plays $*"' >build/release/game/vosk
    chmod +x build/release/*/vosk*
fi
END
export PATH="$folder/bin:$PATH" DISPLAY=:0

# Wrong options are refused before anything is built or deleted.
mkdir saved && touch saved/city
ends 0 "--language" ./play --help
ends 2 "Invalid option" ./play --new --fast
ends 2 "Invalid option" ./play --language Fr
ends 2 "Invalid option" ./play --size --new
ends 1 "running already" flock . ./play --new
ends 0 "" test -e saved/city -a ! -e build
rm -r saved

# Options are passed on to the game.
ends 0 "plays --port 7 --data saved --host android" ./play --host android

# CMake runs once, and again after the folder has been moved.
ends 1 "" grep configured <(./play 2>&1)
cd .. && mv "my game" "our game" && cd "our game"
ends 0 "configured" ./play

# A link to `play` works from anywhere.
ln -s "$PWD/play" "$folder/bin/vosk"
ends 0 "plays" vosk

# If the server cannot start, its error is shown.
touch full
ends 1 $'the disk is full\nThe server does not start.' ./play
rm full

# Missing packages are named if the user may not install them.
stub dpkg-query <<END
#!/bin/sh
$(command -v dpkg-query) "\$@" | grep -v libsecret-1-dev
END
for refuses in sudo apt-get; do echo 'exit 1' | stub $refuses; done
ends 1 "Please install these packages: libsecret-1-dev" ./play
