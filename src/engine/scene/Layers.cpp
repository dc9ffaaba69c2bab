#include "engine/scene/Layers.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace Engine {

namespace {

struct Names {
    EnumTable layers;
    EnumTable masks;
    EnumTable sortingLayers;

    Names(const std::vector<std::string>& layerNames, const std::vector<std::string>& sortingNames) {
        masks.Add("Everything", Layers::Everything);
        for (size_t i = 0; i < layerNames.size(); ++i) {
            layers.Add(layerNames[i], static_cast<int64_t>(i));
            masks.Add(layerNames[i], int64_t{1} << i);
        }
        const auto first = std::find(sortingNames.begin(), sortingNames.end(), "Default") - sortingNames.begin();
        for (size_t i = 0; i < sortingNames.size(); ++i)
            sortingLayers.Add(sortingNames[i], static_cast<int64_t>(i) - first);
    }
};

Names& TheNames() {
    static Names names({"Default"}, {"Default"});
    return names;
}

int FindIn(const EnumTable& names, std::string_view name, const char* what) {
    for (const EnumTable::Entry& entry : names.Entries()) {
        if (entry.name == name) return static_cast<int>(entry.value);
    }
    Log::Once(LogType::Error, std::string("Unknown ") + what + ": " + std::string(name));
    return 0;
}

const std::string& NameIn(const EnumTable& names, int value) {
    static const std::string none;
    for (const EnumTable::Entry& entry : names.Entries()) {
        if (entry.value == value) return entry.name;
    }
    return none;
}

}  // namespace

int Layers::Find(std::string_view name) { return FindIn(TheNames().layers, name, "layer"); }
const std::string& Layers::NameOf(int layer) { return NameIn(TheNames().layers, layer); }

uint32_t Layers::Mask(std::initializer_list<std::string_view> names) {
    uint32_t mask = 0;
    for (std::string_view name : names) mask |= 1u << Find(name);
    return mask;
}

int Layers::FindSorting(std::string_view name) { return FindIn(TheNames().sortingLayers, name, "sorting layer"); }
const std::string& Layers::SortingNameOf(int sortingLayer) { return NameIn(TheNames().sortingLayers, sortingLayer); }

const EnumTable& Layers::MaskNames() { return TheNames().masks; }
const EnumTable& Layers::SortingNames() { return TheNames().sortingLayers; }

void Layers::Define(const std::vector<std::string>& layers, const std::vector<std::string>& sortingLayers) {
    TheNames() = Names(layers, sortingLayers);
}

}  // namespace Engine
