#pragma once

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// PROVISIONAL: only where a new portal stands.
class PortalsSettings final : public Engine::SettingsAsset {
public:
    float portalsCreateOffset = 0;  // from the wall

    void Fields(Engine::FieldVisitor& visit) override { visit("portalsCreateOffset", portalsCreateOffset); }
};

}  // namespace Trazzle
