/*
 * Moves one person endlessly from waypoint to waypoint and lets it talk. `walk` picks a next
 * waypoint and ends its move with `arrive`, which decides about the sign and calls `walk` again. A
 * tap on a worker with a sign starts `talk`, whose texts run as actions on the separate `speech`
 * node, so the walk goes on meanwhile. WorkerManager is asked before a sign appears and told when
 * a talk ends, which keeps the area to one talker.
 */
#include "game/Animation/Worker.h"

#include <algorithm>
#include <random>

#include "engine/FrameAnimation.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "game/Animation/WorkerManager.h"
#include "game/Core/CCTranslater.h"

using engine::Vec2;

namespace {

constexpr float speed = 10;  // points per second, in the city's coordinates
constexpr float aboveHead = 45;
constexpr int aboveNames = 2;  // z order, above the names of buildings
constexpr float secondsForAText = 6;
constexpr float fingertip = 44;

int randomBelow(int count) {
    static std::minstd_rand random{std::random_device()()};
    return int(random() % unsigned(count));
}

const rules::Waypoint& point(int id) { return rules::npcAnimationConfig.at(id); }
Vec2 spot(int id) { return {float(point(id).posx), float(point(id).posy)}; }
// For example, coordx 3 and coordy 10 give 3 * 169 + 10 = 517.
int depth(int id) { return point(id).coordx * 169 + point(id).coordy; }  // z order, as for the slots of the city

}  // namespace

Worker::Worker(Kind kind, int waypoint) : who(kind), home(point(waypoint).area), from(waypoint) {
    body = make<engine::Sprite>();
    body->setAnchor({.5f, 0});
    sign = make<engine::Sprite>("man_walk_tip_icon.png");
    sign->setAnchor({.5f, 0});
    sign->setPosition({0, aboveHead});
    sign->setScale(.6f);
    sign->setZ(aboveNames);
    sign->setFloating(true);
    sign->setVisible(false);
    speech = make<engine::Node>();
    speech->setPosition({0, aboveHead});
    speech->setZ(aboveNames + 1);
    speech->setFloating(true);
    walk();
}

// --- walking

void Worker::walk() {
    const auto& ways = point(from).parm;
    // At a dead end the chain of legs stops, and the worker stays where it is.
    if (ways.empty()) return;
    to = ways[randomBelow(int(ways.size()))];
    setPosition(spot(from));
    // One z order holds for the whole leg. Between depths 517 and 686 it is 686, so the worker is
    // not drawn behind the nearer end.
    setZ(std::max(depth(from), depth(to)));
    face();
    run(sequence(engine::moveTo((spot(to) - spot(from)).length() / speed, spot(to)), engine::call([this] { arrive(); })));
}

void Worker::face() {
    // Indexed by Kind, so the order must match that enum; an officer uses the "general" pictures.
    static const char* const names[] = {"farmer", "soldier", "general"};
    int x = point(to).coordx - point(from).coordx, y = point(to).coordy - point(from).coordy;
    bool nearer = x > 0 || (x == 0 && y > 0);  // true: walks toward the viewer, with the face visible
    // Two sets of pictures serve four directions. Growing x uses the front view and shrinking x
    // the mirrored back view; with equal x, growing y uses the mirrored front view and otherwise
    // the plain back view.
    body->setMirrored(x == 0 ? nearer : !nearer);
    body->stopActions();
    body->run(engine::frames(fillText(nearer ? "%s_walk_-45_#.png" : "%s_walk_45_#.png", names[who]), 12));
}

void Worker::arrive() {
    ++legs;
    from = to;
    bool mayTalk = point(from).talkEnabled;
    // A sign not tapped in time disappears where talking is not allowed. A talk already begun goes
    // on.
    if (!mayTalk && state == WAIT) showDialogTip(false);
    // isQuiet also counts this worker, so one that already shows a sign or talks does not get a
    // new one.
    if (mayTalk && legs >= rules::npcWalkPace.at(home).pace && WorkerManager::isQuiet(home)) showDialogTip(true);
    walk();
}

// --- talking

void Worker::showDialogTip(bool yes) {
    sign->setVisible(yes);
    sign->setName(yes ? "talker" : "");  // a visible sign is found as "city/talker"
    state = yes ? WAIT : NORMAL;
}

void Worker::rest() {
    showDialogTip(false);
    legs = 0;
}

bool Worker::showsSignAt(Vec2 at) const {
    return visible() && state == WAIT && (sign->worldBounds().middle() - at).length() < fingertip;
}
bool Worker::standsAt(Vec2 at) const { return visible() && body->bounds().contains(body->toLocal(at)); }

void Worker::touched() {
    if (state == WAIT) talk();
}

void Worker::talk() {
    showDialogTip(false);
    // Must follow showDialogTip, which sets NORMAL. Left at that, the area would count as quiet
    // and another sign could appear during the talk.
    state = TALK;
    std::vector<engine::Ref<engine::Action>> steps;
    // The ids must run from 1 without gaps: with 20 entries, randomBelow gives 0 to 19, and the
    // lookup uses 1 to 20.
    for (const std::string& text : rules::npcInteraction.at(1 + randomBelow(int(rules::npcInteraction.size()))).language) {
        steps.push_back(engine::call([this, text] { say(text); }));
        steps.push_back(engine::wait(secondsForAText));
    }
    steps.push_back(engine::call([this] {
        speech->removeChildren();
        // Resets the whole area, this worker included, so everyone there has to walk the full
        // number of legs before the next sign.
        WorkerManager::rest(home);
    }));
    speech->stopActions();
    speech->run(sequence(std::move(steps)));
}

void Worker::say(const std::string& text) {
    speech->removeChildren();
    auto bubble = engine::Layout::load("manTalkBubble.lyt");
    bubble->get<engine::Label>("talkLabel").setText(GetLanByKey(text));
    bubble->setPosition({0, 0});
    speech->add(bubble);
}
