#pragma once

#include <string>

namespace Kit {

// Opens the first scene and begins the flow. A state of it may follow right after the loader, to be looked at; their
// names stand in FlowKitBuilder.h.
void Open(const std::string& firstState = {});

}  // namespace Kit
