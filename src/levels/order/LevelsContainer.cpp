#include "levels/order/LevelsContainer.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/OrderedMap.h"
#include "levels/order/LevelOrderService.h"

namespace Trazzle {

using Modules::General::CustomDebug;

namespace {

constexpr const char* headersFolder = "LevelsRepository/Headers";
constexpr const char* bodiesFolder = "LevelsRepository/Bodies";

using Headers = std::vector<LevelHeader*>;

Engine::OrderedMap<GameMode, Headers> LoadHeaders() {
    Headers all;
    for (const Engine::Assets::Entry& entry : Engine::Assets::List(headersFolder, "header")) {
        if (auto* header = Engine::Assets::Load<LevelHeader>(entry.path)) all.push_back(header);
    }
    std::stable_sort(all.begin(), all.end(),
                     [](const LevelHeader* a, const LevelHeader* b) { return a->Title() < b->Title(); });
    Engine::OrderedMap<GameMode, Headers> byMode;
    for (GameMode mode : Engine::ValuesOf<GameMode>()) byMode[mode];
    for (LevelHeader* header : all) byMode[header->mode].push_back(header);
    return byMode;
}

LevelHeader* FindTitle(const Headers& headers, std::string_view title) {
    const auto found = std::find_if(headers.begin(), headers.end(),
                                    [title](const LevelHeader* header) { return header->Title() == title; });
    return found == headers.end() ? nullptr : *found;
}

}  // namespace

const LevelsContainer::Headers& LevelsContainer::HeadersOf(GameMode mode) {
    static const auto modeToHeaders = LoadHeaders();
    if (const Headers* headers = modeToHeaders.Find(mode)) return *headers;
    CustomDebug::LogFormat("No level headers was found for game mode {0}", mode);
    static const Headers none;
    return none;
}

LevelHeader* LevelsContainer::GetSceneHeader(GameMode mode) {
    const Headers& headers = HeadersOf(mode);
    return headers.empty() ? nullptr : headers.front();
}

LevelHeader* LevelsContainer::GetHeader(GameMode mode, int index) {
    const Headers& headers = HeadersOf(mode);
    return headers.empty() || index < 0 ? nullptr : headers[static_cast<size_t>(index) % headers.size()];
}

LevelHeader* LevelsContainer::GetHeader(GameMode mode, std::string_view id) { return FindTitle(HeadersOf(mode), id); }

LevelHeader* LevelsContainer::GetSublevelHeader(ILevelOrderService& levelOrderService, GameMode mode, int index) {
    const Headers& headers = HeadersOf(mode);
    const std::optional<SublevelData> sublevel = levelOrderService.FindData(mode, index);
    const std::string id = sublevel ? sublevel->NameId : std::string();
    if (headers.empty()) return nullptr;
    if (LevelHeader* header = FindTitle(headers, id)) return header;
    CustomDebug::LogFormat("Cannot find mode with id:{0}, mode:{1}, index:{2}", id, mode, index);
    const auto simple = std::find_if(headers.begin(), headers.end(),
                                     [](const LevelHeader* header) { return header->levelType == LevelType::Simple; });
    return simple == headers.end() ? nullptr : *simple;
}

LevelData* LevelsContainer::GetLevelData(const LevelHeader* header) {
    if (!header) {
        CustomDebug::Log("Trying load body for NULL Header");
        return nullptr;
    }
    const std::string path = std::string(bodiesFolder) + "/" + header->Name();
    if (auto* body = dynamic_cast<LevelBody*>(Engine::Assets::Find(path))) return &body->data;
    CustomDebug::LogFormat("Missing body for header. Header = {0}", header->Name());
    return nullptr;
}

LevelType LevelsContainer::GetLevelType(GameMode mode, std::string_view levelId) {
    const LevelHeader* header = GetHeader(mode, levelId);
    return header ? header->levelType : LevelType::None;
}

int LevelsContainer::GetLevelIndex(const LevelHeader* header) {
    if (!header) {
        CustomDebug::Log("Header is NULL");
        return -1;
    }
    const Headers& headers = HeadersOf(header->mode);
    const auto place = std::find(headers.begin(), headers.end(), header);
    return place == headers.end() ? -1 : static_cast<int>(place - headers.begin());
}

int LevelsContainer::GetEnabledLevelsCount(GameMode mode) {
    const Headers& headers = HeadersOf(mode);
    return static_cast<int>(
        std::count_if(headers.begin(), headers.end(), [](const LevelHeader* header) { return !header->isDisabled; }));
}

}  // namespace Trazzle
