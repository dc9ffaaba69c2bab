#pragma once

#include "engine/storage/ContentCheck.h"
#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

// What the rules for the game's content have in common.
using Problems = Engine::ContentCheck::Problems;

void Require(bool isRight, Problems& problems, const std::string& rule);

// What a level makes of a record with that index; nothing for an unknown one.
const LevelObject* FindKind(int index);
template <class T>
bool IsKind(int index) {
    return dynamic_cast<const T*>(FindKind(index)) != nullptr;
}

}  // namespace Trazzle
