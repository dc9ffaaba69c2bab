#pragma once

#include "publisher/GameTJ.h"

// What the publisher's statistics hear of.
// PROVISIONAL: only of the start.
struct TJ {
    static void AppLoading() { Qe::GameTJ::CustomEvent("app_loading_show", ""); }
    static void AppHomeShow() { Qe::GameTJ::CustomEvent("app_home_show", ""); }
};
