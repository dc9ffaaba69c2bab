#include "engine/scene/Layers.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace Engine {

namespace {

std::vector<std::string>& Names() {
    static std::vector<std::string> names{"Default"};
    return names;
}
std::vector<std::string>& SortingNames() {
    static std::vector<std::string> names{"Default"};
    return names;
}

int FindIn(const std::vector<std::string>& names, std::string_view name, const char* what) {
    const auto place = std::find(names.begin(), names.end(), name);
    if (place != names.end()) return static_cast<int>(place - names.begin());
    Log::Once(LogType::Error, std::string("Unknown ") + what + ": " + std::string(name));
    return 0;
}

const std::string& NameIn(const std::vector<std::string>& names, int index) {
    static const std::string none;
    return index >= 0 && index < static_cast<int>(names.size()) ? names[static_cast<size_t>(index)] : none;
}

}  // namespace

int Layers::Find(std::string_view name) { return FindIn(Names(), name, "layer"); }
const std::string& Layers::NameOf(int layer) { return NameIn(Names(), layer); }

uint32_t Layers::Mask(std::initializer_list<std::string_view> names) {
    uint32_t mask = 0;
    for (std::string_view name : names) mask |= 1u << Find(name);
    return mask;
}

int Layers::FindSorting(std::string_view name) { return FindIn(SortingNames(), name, "sorting layer"); }
const std::string& Layers::SortingNameOf(int sortingLayer) { return NameIn(SortingNames(), sortingLayer); }

void Layers::Define(std::vector<std::string> layers, std::vector<std::string> sortingLayers) {
    Names() = std::move(layers);
    SortingNames() = std::move(sortingLayers);
}

}  // namespace Engine
