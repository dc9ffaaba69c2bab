#pragma once

#include "engine/render/Material.h"

namespace Engine {

// The material of one thing in the scene: shared with others until it needs values of its own.
class MaterialSlot {
public:
    // Its own one, or the shared one; nothing stands for the plain one.
    Material* Get() const { return own ? own.get() : shared.Get(); }
    void Share(Material* value) {
        shared = value;
        own = nullptr;
    }
    // A copy of what it had, or of the plain one, made on first use.
    Material& Own(const Material& plain) {
        if (!own) own = (shared ? *shared : plain).Copy();
        return *own;
    }
    // What is authored and copied with the thing.
    Ref<Material>& Shared() { return shared; }

private:
    Ref<Material> shared;
    std::unique_ptr<Material> own;
};

}  // namespace Engine
