#pragma once

#include <string>
#include <vector>

namespace Engine {

// What the user reads, best first, as codes such as "ru" and "zh".
std::vector<std::string> SystemLanguages();

}  // namespace Engine
