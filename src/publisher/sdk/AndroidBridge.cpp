/*
 * Holds the one activity that all SDK calls go through. A DesktopActivity is made when none is
 * set, also after SetActivity was given null.
 */
#include "publisher/sdk/AndroidBridge.h"

#include "publisher/sdk/DesktopActivity.h"

namespace Vq {

namespace {

std::unique_ptr<IActivity>& Current() {
    static std::unique_ptr<IActivity> current;
    return current;
}

}  // namespace

IActivity& AndroidBridge::CurActivity() {
    if (!Current()) Current() = std::make_unique<DesktopActivity>();
    return *Current();
}

void AndroidBridge::SetActivity(std::unique_ptr<IActivity> activity) { Current() = std::move(activity); }

}  // namespace Vq
