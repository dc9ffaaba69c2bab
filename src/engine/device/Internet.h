#pragma once

#include <string>

#include "engine/base/Event.h"

namespace Engine {

// The device's way to the internet.
class Internet {
public:
    // A desktop takes it for granted; developers can switch it off.
    static bool IsReachable();
    static void SetReachable(bool value);

    // Opens a page, a store or a mail in the system's own program. False when nothing can open it. Unseen, as in tests,
    // it is only told.
    static bool OpenAddress(const std::string& address);
    static inline Event<const std::string&> OnOpenAddress;
};

}  // namespace Engine
