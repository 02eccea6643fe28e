#!/usr/bin/env bash
# Tests that the pilot reports the faults of the game: each scenario has a deliberate one, and must fail with the right file and
# reason.
set -u
pilot=$1 project=$2 folder=$(mktemp -d) count=0
trap 'rm -rf "$folder"' EXIT

fails() {  # expected message; lines of the scenario, separated by ";"; further options
    ((++count))
    play "$folder/$count" "$@" &
    ((count % 4)) || wait
}
play() {
    local own=$1 expected=$2 lines=$3 said
    mkdir "$own"
    tr ';' '\n' <<<"start as grown;$lines" >"$own/faulty.txt"
    said=$("$pilot" "$project" "$own/faulty.txt" "${@:4}" 2>&1) && said="it passes"
    [[ $said = *faulty.txt:*"$expected"* ]] || echo "$lines: $said" >>"$folder/unnoticed"
}
fails "no sheet has a picture named" "open missingPicture"
fails "finds no gone" "open missingOutlet"
fails "no translation of" "open missingText"
fails "has no row" "open missingRow"
fails "ERROR: on purpose" "open failingSetup"
fails "is not known here" "open unknownRequest"
fails "is disabled" "open disabledButton;tap faulty/upgradeBtn"
fails "upgradeBtn cannot be seen" "open unseenButton;tap faulty/upgradeBtn"
fails "upgradeBtn cannot be seen" "open hiddenLabel;expect faulty/upgradeBtn"
fails "the open page is outdated" \
    "open forgetfulPage;server push COMMON_BEAN_ID {common_notify_bean {type: 1 count: 5}}"
fails "the city cannot be seen" "open wall"
fails "a spinner is shown without a request" "open lostSpinner"
fails "still waits for a request" "open stayingSpinner;pass 2"
fails "the notice that ends the game has closed" "open lostNotice;pass 2"
fails "CommonTipDialog3 is open twice" "open sameNoticeTwice"
fails "levelLabel: was never given a text" "open disabledButton;shot faulty.png"
fails "is hidden" "tap city/farm;expect BuildingPanel/instantPriceLabel"
fails "there is no BuildingPanel" "tap city/farm;back;expect BuildingPanel/levelLabel"
fails "has the name NoSuchPanel/nothing" "expect NoSuchPanel/nothing absent"
fails "has the name BuildingPanel/gone" "tap city/farm;expect BuildingPanel/gone absent"
fails "has not occurred: no answer" 'allow "no answer"'
fails "a prepared refusal" "server refuse REQUEST_UPGRADE_BUILDING_ID 12"
fails "not \"Mill\"" 'tap city/farm;expect BuildingPanel/commonTitleLabe "Mill"' --language En
fails "disagree on gold" "server push COMMON_BEAN_ID {common_notify_bean {type: 1 count: 5}}"
wait
! cat "$folder/unnoticed" 2>/dev/null
