/*
 * Sends single vehicles along routes from a table, with pauses of random length between them.
 * `start` sets a timer, `depart` builds the vehicle and gives it a chain of actions for the legs
 * of its route, and `arrive` removes it and calls `start` again. A layer must be set before the
 * timer fires, or nothing departs. Planes and trains are two instances of the same class, with
 * their own tables, pauses and sounds.
 */
#include "game/Animation/Traffic.h"

#include <functional>
#include <iterator>
#include <random>

#include "engine/Action.h"
#include "engine/Layout.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/ScheduleController.h"
#include "rules/CityTables.h"

using engine::Vec2;

namespace {

// A node that calls `seen` with true when it enters the running scene, and with false when it leaves it.
class Vehicle : public engine::Node {
 public:
    explicit Vehicle(std::function<void(bool)> seen) : seen(std::move(seen)) {}

 private:
    void entered() override { seen(true); }
    void left() override { seen(false); }
    const std::function<void(bool)> seen;
};

class Traffic {
 public:
    Traffic(const rules::Table<rules::Route>& routes, int soonest, int latest, std::string_view sound, bool hums)
        : routes(routes), soonest(soonest), latest(latest), sound(sound), hums(hums) {}

    // A pending timer survives the change and uses the new layer. If a vehicle was on its way, no
    // timer is pending, so `start` must be called again to resume the traffic.
    void setParentLayer(engine::Node& node) {
        layer = &node;
        vehicle = {};  // a vehicle on its way is destroyed with the old layer
    }

    void start() {
        if (vehicle) return;
        // Calling `start` again during a pause replaces the timer, so there are never two
        // departures waiting.
        timers.clear();
        // Both ends are included: for 180 and 300 the remainder of a division by 121 is 0 to 120.
        timers.once(soonest + int(random() % unsigned(latest - soonest + 1)), [this] { depart(); });
    }

    void playEffect() {
        if (vehicle && !soundId && CCSceneManager::getIsMainScene()) soundId = AudioProxy::playEffect(sound);
    }
    void stopEffect() {
        // Clearing the id along with stopping makes a second call do nothing and lets playEffect
        // start the sound again.
        if (soundId) AudioProxy::stopEffect(std::exchange(soundId, 0));
    }

 private:
    void depart() {
        // Ends the cycle without a new timer; it takes another `start` to set one.
        if (!layer) return;
        const rules::Route& route = std::next(routes.begin(), random() % routes.size())->second;
        vehicle = layer->make<Vehicle>([this](bool yes) {
            if (hums) yes ? playEffect() : stopEffect();
        });
        vehicle->add(engine::Layout::load(route.layout));
        auto point = [&route](size_t i) { return Vec2{float(route.path[i].x), float(route.path[i].y)}; };
        vehicle->setPosition(point(0));
        std::vector<engine::Ref<engine::Action>> way;
        for (size_t leg = 0; leg + 1 < route.path.size(); ++leg) {
            Vec2 from = point(leg), to = point(leg + 1);
            // A route may list fewer depths than legs; the remaining legs use 0.
            way.push_back(engine::call([this, z = leg < route.depth.size() ? route.depth[leg] : 0] {
                vehicle->setZ(z);
                soundId = 0;  // each leg plays the sound again
                playEffect();
            }));
            // The time follows from the distance, so the speed is the same on all legs: 500 points
            // at speed 100 take 5 seconds.
            way.push_back(engine::moveTo((to - from).length() / float(route.speed), to));
        }
        way.push_back(engine::call([this] { arrive(); }));
        vehicle->run(sequence(std::move(way)));
    }

    void arrive() {
        stopEffect();
        // Empties `vehicle` before `start` looks at it, as `start` returns at once while a vehicle
        // exists.
        std::exchange(vehicle, {})->remove();
        start();
    }

    const rules::Table<rules::Route>& routes;
    const int soonest, latest;  // seconds until the next vehicle, chosen at random
    const std::string_view sound;
    // Without it, entering or leaving the scene does not touch the sound; `arrive` still stops it.
    const bool hums;  // whether the sound stops while the city is off the screen
    std::minstd_rand random{std::random_device()()};
    engine::Weak<engine::Node> layer, vehicle;
    int soundId = 0;
    Timers timers;
};

// Never destroyed, because their destructors would need other statics.
Traffic& planes() {
    static auto* it = new Traffic(rules::planeRoute, 180, 300, AudioConfig::plane, true);
    return *it;
}
Traffic& trains() {
    static auto* it = new Traffic(rules::trainRoute, 60, 180, AudioConfig::train, false);
    return *it;
}

}  // namespace

void PlaneManager::setParentLayer(engine::Node& layer) { planes().setParentLayer(layer); }
void PlaneManager::start() { planes().start(); }
void PlaneManager::playEffect() { planes().playEffect(); }
void PlaneManager::stopEffect() { planes().stopEffect(); }

void TrainManager::setParentLayer(engine::Node& layer) { trains().setParentLayer(layer); }
void TrainManager::start() { trains().start(); }
