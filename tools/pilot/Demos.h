// Opens what no tap in a quiet city leads to, so that a scenario can take its picture: `open question`.
#pragma once

#include <functional>
#include <map>
#include <string>

const std::map<std::string, std::function<void()>>& demos();
