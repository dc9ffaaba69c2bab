/*
 * Reads the lists of other games from the SDK's XML and lends out their entries by index.
 * OnCreated loads the lists, one for each key found. GetEnablePushIndex then moves an index from
 * the free list to the lent one, GetPushData turns it into the entry, and PushToEnablePushData
 * moves it back. The entries themselves stay where they are after loading, so an index remains
 * valid while it is lent.
 */
#include "publisher/XyxManager.h"

#include <tinyxml2.h>

#include <numeric>

#include "engine/base/Random.h"
#include "publisher/sdk/AndroidBridge.h"
#include "publisher/sdk/Managers.h"

namespace Vq {

static const Engine::ComponentClass<XyxManager> xyxManager("XyxManager");

namespace {

// A missing parent, a missing child and a child without text all give an empty string, so callers
// can chain lookups without checks.
std::string TextOf(const tinyxml2::XMLElement* parent, const char* name) {
    const tinyxml2::XMLElement* element = parent ? parent->FirstChildElement(name) : nullptr;
    const char* text = element ? element->GetText() : nullptr;
    return text ? text : "";
}

std::vector<XYXItem> ReadItems(const tinyxml2::XMLElement& list, const XYXItem& common) {
    std::vector<XYXItem> items;
    for (auto* element = list.FirstChildElement(); element; element = element->NextSiblingElement()) {
        const auto attribute = [element](const char* name) {
            const char* value = element->Attribute(name);
            return std::string(value ? value : "");
        };
        // The reporting addresses stand once for the whole document, so each entry starts as a
        // copy that carries them.
        XYXItem item = common;
        item.icon = attribute("icon");
        item.image = attribute("image");
        item.linkUrl = attribute("linkUrl");
        item.open = attribute("open");
        item.param = attribute("param");
        items.push_back(std::move(item));
    }
    return items;
}

}  // namespace

void XyxManager::LoadRemoteData() {
    const std::string configuration = AndroidBridge::CallFun<std::string>("nativeGetConfigString");
    Engine::Log::Info(" configStr : " + configuration);
    // Cleared before the first way out, so that a failed load leaves no lists and every draw gives
    // -1.
    pushDistributeDt.Clear();
    if (configuration.empty()) return;
    tinyxml2::XMLDocument document;
    document.Parse(configuration.data(), configuration.size());
    const tinyxml2::XMLElement* root = document.FirstChildElement("root");
    if (document.Error() || !root) return Engine::Log::Error("The list of other games cannot be read");

    XYXItem common;
    common.adShowUrl = TextOf(root->FirstChildElement("extraparam"), "adShow");
    common.adClickUrl = TextOf(root->FirstChildElement("extraparam"), "adClick");
    for (const char* key : {IconList, VideoList}) {
        const tinyxml2::XMLElement* list = root->FirstChildElement(key);
        // A missing list gets no record at all, and the lookups by key treat that like an empty
        // one.
        if (!list) continue;
        PushDistribute& distribute = pushDistributeDt[key];
        distribute.xyxItems = ReadItems(*list, common);
        distribute.enablePushList.resize(distribute.xyxItems.size());
        std::iota(distribute.enablePushList.begin(), distribute.enablePushList.end(), 0);
        distribute.enCount = static_cast<int>(distribute.xyxItems.size());
    }
}

// Draws a free entry. With three entries, enCount falls from 3 to 2, 1 and 0 over the first three
// draws, and each takes the front of the list: 0, 1, 2. This holds even if entries come back in
// between, since they join at the end. The fourth draw brings enCount to -1, where it stays, and
// from then on chance decides. If the free list is then 0, 1, 2, only the first two places can be
// drawn, so 2 is not repeated at once.
int XyxManager::GetEnablePushIndex(const std::string& key) {
    PushDistribute* distribute = pushDistributeDt.Find(key);
    if (!distribute || distribute->enablePushList.empty()) return -1;
    std::vector<int>& free = distribute->enablePushList;
    if (distribute->enCount >= 0) --distribute->enCount;
    // The one that was given back last is not drawn, as long as there are others.
    const bool isByChance = distribute->enCount < 0 && free.size() > 1;
    const int place = isByChance ? Engine::Random::Shared().Range(0, static_cast<int>(free.size()) - 1) : 0;
    const int index = free[static_cast<size_t>(place)];
    Engine::Log::Info("GetEnablePushIndex index: " + std::to_string(index));
    free.erase(free.begin() + place);
    distribute->unEnablePushList.push_back(index);
    return index;
}

void XyxManager::PushToEnablePushData(int index, const std::string& key) {
    PushDistribute* distribute = pushDistributeDt.Find(key);
    // Only an index that is really lent goes back, so a second return, or a -1 from a failed draw,
    // cannot put an entry into the free list twice. Adding at the end matters too: the draw by
    // chance leaves out the last place.
    if (distribute && std::erase(distribute->unEnablePushList, index) > 0) distribute->enablePushList.push_back(index);
}

const XYXItem& XyxManager::GetPushData(int index, const std::string& key) const {
    // A -1 becomes a huge size_t here and makes at throw, so callers have to check the drawn index
    // first.
    return pushDistributeDt.At(key).xyxItems.at(static_cast<size_t>(index));
}

bool XyxManager::IsHavePushItemByKey(const std::string& key) const {
    const PushDistribute* distribute = pushDistributeDt.Find(key);
    return distribute && !distribute->xyxItems.empty();
}

void XyxManager::Exposure(const std::string& linkUrl, const std::string& adShowUrl) const {
    Engine::Log::Info("Exposure linkUrl : " + linkUrl + " adShowUrl: " + adShowUrl);
    AndroidBridge::CallFun("exposure", {linkUrl, adShowUrl});
}

void XyxManager::OpenMiniProgram(const std::string& linkUrl, const std::string& param) const {
    AndroidBridge::CallFun("openMiniProgram", {linkUrl, param});
}
void XyxManager::DownloadApp(const std::string& linkUrl) const { AndroidBridge::CallFun("downloadApp", {linkUrl}); }

// The click is reported first, whatever the entry asks for. At most one of the branches applies,
// and an unknown value of open leaves it at the report.
void XyxManager::handleClick(const XYXItem& item) const {
    Exposure(item.adClickUrl, item.icon);
    if (item.open == "url") CoreManager::Instance().OpenInnerUrl(item.linkUrl);
    if (item.open == "miniProgram") OpenMiniProgram(item.linkUrl, item.param);
    if (item.open == "market") PayManager::Instance().OpenMarket(item.linkUrl);
    if (item.open == "download") DownloadApp(item.linkUrl);
    if (item.open == "marketplus") CoreManager::Instance().OpenMarketPlus(item.linkUrl, item.param);
}

}  // namespace Vq
