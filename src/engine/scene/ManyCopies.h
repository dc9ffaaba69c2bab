#pragma once

#include <unordered_map>

#include "engine/base/FieldCopy.h"

namespace Engine {

class Component;

// For whoever makes many objects at once: as long as this lives, the fields of each template are read only once, however
// many copies it gets. Nobody changes a template meanwhile.
class ManyCopies {
public:
    ManyCopies();
    ~ManyCopies();
    ManyCopies(const ManyCopies&) = delete;
    ManyCopies& operator=(const ManyCopies&) = delete;

private:
    friend class TreeCopier;

    static inline ManyCopies* running = nullptr;

    ManyCopies* outer;
    std::unordered_map<const Component*, FieldTape> tapes;
};

}  // namespace Engine
