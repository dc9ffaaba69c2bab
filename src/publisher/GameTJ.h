#pragma once

#include <initializer_list>
#include <string>

#include "publisher/sdk/Managers.h"

namespace Qe {

// Statistics for the publisher: events are checked and logged before they are sent.
class GameTJ {
public:
    using Text = const std::string&;

    // Nothing is sent for an empty map, nor for one with a blank key.
    static void CustomEvent(Text eventId, const Vq::Attributes& map);
    static void CustomEvent(Text eventId, Text label);
    // Further keys and values follow in pairs.
    static void CustomEvent(Text eventId, Text key, Text val, std::initializer_list<std::string> keyValues = {});

    static void setLevelName(Text leveName) { currLevelName = leveName; }
    static void Level_Enter(int id, bool isBonus);
    static void Level_Enter(Text leveName);
    static void Level_Fail();
    static void Level_Succ();

    // The steps of a rewarded video.
    static void VideoAD_Show(Text adName);
    static void VideoAD_Play(Text adName);
    static void VideoAD_Success(Text adName);
    static void VideoAD_Fail(Text adName);

private:
    static inline std::string currLevelName;
};

}  // namespace Qe
