// Screens that a scenario opens by `open NAME`, because no tap leads to them, or only many taps. Each subject adds its own in a
// file beside this one:
//
//     const Demo prison{"prison", [] { UIViewLayer::open<PrisonPanel>(); }};
#pragma once

#include <functional>
#include <map>
#include <string>

std::map<std::string, std::function<void()>>& demos();

struct Demo {
    Demo(const std::string& name, std::function<void()> show) { demos()[name] = std::move(show); }
};
