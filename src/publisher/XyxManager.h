#pragma once

#include "engine/base/OrderedMap.h"
#include "publisher/sdk/MonoSingleton.h"

namespace Vq {

// One of the publisher's other games, as its SDK describes it.
struct XYXItem {
    std::string icon;  // the address of a picture, or of a video when it ends with "mp4"
    std::string image;
    std::string linkUrl;
    std::string open;  // what a click does
    std::string param;
    std::string adShowUrl;
    std::string adClickUrl;
};

// The publisher's list of other games. Hands out its entries so that no two items on the screen show the same.
class XyxManager final : public MonoSingleton<XyxManager> {
public:
    static constexpr const char* IconList = "adlist";
    static constexpr const char* VideoList = "videolist";

    // -1 when nothing is left. The first ones come in order, later ones by chance.
    int GetEnablePushIndex(const std::string& key);
    // Gives one back.
    void PushToEnablePushData(int index, const std::string& key);
    const XYXItem& GetPushData(int index, const std::string& key) const;

    bool IsHavePushItemByKey(const std::string& key) const;
    bool IsHaveIconPushItem() const { return IsHavePushItemByKey(IconList); }
    bool IsHaveHotPushItem() const { return IsHavePushItemByKey(VideoList); }

    // Reports to the publisher.
    void Exposure(const std::string& linkUrl, const std::string& adShowUrl) const;
    void OpenMiniProgram(const std::string& linkUrl, const std::string& param) const;
    void DownloadApp(const std::string& linkUrl) const;
    // Reports the click and does what the entry asks for.
    void handleClick(const XYXItem& item) const;

    void OnCreated() override { LoadRemoteData(); }

private:
    struct PushDistribute {
        std::vector<XYXItem> xyxItems;
        std::vector<int> enablePushList;    // the entries that are not on the screen
        std::vector<int> unEnablePushList;  // those that are
        int enCount = 0;                    // how many still come in order
    };

    void LoadRemoteData();

    Engine::OrderedMap<std::string, PushDistribute> pushDistributeDt;
};

}  // namespace Vq
