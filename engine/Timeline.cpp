/*
 * Moves, fades and recolours several nodes along one list of timed keys. `play` turns node names
 * into actors, each with pointers to its own keys. `update` advances the time, shows every actor
 * at that moment and reports events last, because a listener may restart the timeline. A node
 * animated by `dx` or `dy` stands at `home` plus `offset`, and `follow` corrects `home` after a
 * resize.
 */
#include "engine/Timeline.h"

#include "engine/Files.h"
#include "engine/Layout.h"
#include "engine/Sprite.h"

namespace engine {

// Actors point into `keys`, and growing the vector can move its elements. Add all keys before
// `play`, or play again afterwards. The last key also sets the duration.
void Timeline::add(Key key) { keys.push_back(std::move(key)); }

void Timeline::entered() {
    if (starts) play();
}

void Timeline::play() {
    for (const Key& key : keys) {
        // A key without a node can still tell an event.
        if (key.node.empty()) continue;
        Actor& actor = actors[key.node];
        if (!actor.node) {
            Node* node = parent() ? parent()->find(key.node) : nullptr;
            if (!node) complain("the timeline " + name() + " animates a missing node: " + key.node);
            actor = {Weak<Node>(node), node ? node->position() : Vec2{}, {}, {}};
        } else {
            // Removing the old offset keeps a restart from shifting the node: at 130 with an
            // offset of 30, home is 100 again.
            actor.home = actor.node->position() - actor.offset;  // the node may have been moved since
        }
        actor.keys.clear();
    }
    // This needs a second loop: clearing and collecting in one would leave each node only its last
    // key.
    for (const Key& key : keys)
        if (!key.node.empty()) actors[key.node].keys.push_back(&key);
    time = 0;
    room = parent() ? parent()->size() : Size{};
    going = true;
    setUpdating(true);
    // Shows the first moment at once, not a frame later, and tells the events at time 0.
    update(0);
}

void Timeline::show(Actor& actor, float now) const {
    Node* node = actor.node.get();
    if (!node) return;
    std::optional<float> values[properties];
    std::string_view picture;
    // Each property runs on its own, between the nearest keys that set it; keys without it are
    // skipped.
    for (int p = 0; p < properties; ++p) {
        const Key* before = nullptr;
        for (const Key* key : actor.keys) {
            if (!key->values[p]) continue;
            if (key->at > now && before) {
                // With opacity 0 at 0 s and 1 at 0.4 s, a time of 0.1 s gives a share of 0.25
                // before easing.
                float share = key->ease((now - before->at) / (key->at - before->at));
                values[p] = *before->values[p] + (*key->values[p] - *before->values[p]) * share;
                break;
            }
            // The first value applies even before its time, and the last one stays after the end.
            values[p] = key->values[p];
            if (key->at > now) break;
            before = key;
        }
    }
    for (const Key* key : actor.keys)
        if (key->at <= now && !key->picture.empty()) picture = key->picture;

    Vec2 scale = node->scale();
    if (values[scaleX] || values[scaleY]) node->setScale({values[scaleX].value_or(scale.x), values[scaleY].value_or(scale.y)});
    if (values[opaque]) node->setOpacity(*values[opaque]);
    if (values[turn]) node->setRotation(*values[turn]);
    if (values[dx] || values[dy]) {
        actor.offset = {values[dx].value_or(0), values[dy].value_or(0)};
        node->setPosition(actor.home + actor.offset);
    }
    // Only `red` is tested, so a key must set all three colours together, as the `key` element
    // does.
    if (values[red]) node->setColor({uint8_t(*values[red]), uint8_t(*values[green]), uint8_t(*values[blue]), node->color().a});
    if (auto* sprite = dynamic_cast<Sprite*>(node); sprite && !picture.empty()) sprite->setPicture(picture);
}

// After a resize, anchored nodes have other places. From now on, `dx` and `dy` count from there.
void Timeline::follow(Size newRoom) {
    if (room == newRoom) return;
    room = newRoom;
    for (auto& [name, actor] : actors) {
        Vec2 left = actor.home + actor.offset, now = actor.node ? actor.node->position() : left;
        // A coordinate that differs from where `show` left it was set by the layout and becomes
        // the new home. An unchanged one still contains the offset, so its home must stay.
        if (now.x != left.x) actor.home.x = now.x;
        if (now.y != left.y) actor.home.y = now.y;
    }
}

void Timeline::update(float seconds) {
    if (!going || keys.empty()) return;
    if (parent()) follow(parent()->size());
    float before = time, end = keys.back().at;
    time += seconds;
    bool over = time >= end;
    for (auto& [name, actor] : actors) show(actor, loops && end > 0 ? std::fmod(time, end) : time);
    // A listener may drop the last other reference to this timeline, which is still used after the
    // call.
    Ref<Node> alive(this);
    // Tells the keys after `from` up to now, so none is told again in the next frame. Returns
    // false if a listener changed the time; the caller must then leave the new run alone.
    auto tellSince = [this](float from) {
        float now = time;
        for (size_t i = 0; i < keys.size() && time == now; ++i)  // a listener may restart the timeline
            if (!keys[i].tell.empty() && keys[i].at > from && keys[i].at <= now) tell(keys[i].tell);
        return time == now;
    };
    // -1 includes keys at time 0 in the call from `play`; later frames start after `before`.
    if (!tellSince(before == 0 && seconds == 0 ? -1 : before) || !over) return;
    if (loops && end > 0) {
        // With an end of 1, a time of 1.05 becomes 0.05. The keys up to the end are told by now,
        // and the second call tells those of the new round, from 0 on.
        time = std::fmod(time, end);
        tellSince(-1);
    } else {
        going = false;
        setUpdating(false);
    }
}

namespace {
// Carries a key from the layout until its timeline takes it over.
class KeyNode final : public Node {
 public:
    Timeline::Key key;
};

Easing easing(const Layout::Attributes& a) {
    static const std::map<std::string, Easing> all = {{"", ease::linear},          {"in", ease::in},
                                                      {"out", ease::out},          {"inOut", ease::inOut},
                                                      {"expoIn", ease::expoIn},    {"expoOut", ease::expoOut},
                                                      {"backIn", ease::backIn},    {"backOut", ease::backOut},
                                                      {"bounce", ease::bounceOut}, {"elastic", ease::elasticOut}};
    auto found = all.find(a.string("ease"));
    // An unknown name is reported and falls back to linear.
    if (found == all.end()) a.complain("no easing named " + a.string("ease"));
    return found == all.end() ? ease::linear : found->second;
}
}  // namespace

void Timeline::registerElement() {
    Layout::registerElement("key", [](const Layout::Attributes& a) {
        auto node = engine::make<KeyNode>();
        Key& key = node->key;
        key.at = a.number("at");
        key.node = a.string("node");
        key.picture = a.string("picture");
        key.tell = a.string("tell");
        key.ease = easing(a);
        const std::pair<const char*, Property> names[] = {{"scale", scaleX},  {"scale", scaleY},   {"scaleX", scaleX},
                                                          {"scaleY", scaleY}, {"opacity", opaque}, {"rotation", turn},
                                                          {"dx", dx},         {"dy", dy}};
        // Later entries win: scale 2 with scaleX 3 gives 3 x 2.
        for (auto& [name, property] : names)
            if (a.has(name)) key.values[property] = a.number(name);
        if (a.has("color")) {
            Color c = a.color("color");
            key.values[red] = c.r;
            key.values[green] = c.g;
            key.values[blue] = c.b;
        }
        return node;
    });
    Layout::registerElement(
        "timeline",
        [](const Layout::Attributes& a) {
            auto timeline = engine::make<Timeline>();
            timeline->setLoop(a.flag("loop"));
            timeline->setAuto(a.flag("auto"));
            return timeline;
        },
        [](Node& node, const Layout::Attributes&) {
            auto& timeline = static_cast<Timeline&>(node);
            // Keys are added in the order of the layout, so they must be written in order of time.
            for (auto& child : timeline.children())
                if (auto* key = dynamic_cast<KeyNode*>(child.get())) timeline.add(std::move(key->key));
            timeline.removeChildren();
        });
}

}  // namespace engine
