#pragma once

#include <string>

#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "levels/looks/SkelanimUtility.h"

namespace Trazzle {

// A picture that takes the place of another one on a skeleton: a wound.
struct DecalInfo {
    std::string slotName;
    std::string attachmentName;

    // Nothing happens on a skeleton that has no such picture.
    void ChangeAttachment(Engine::SkeletonAnimation& workAnimation) const {
        if (!slotName.empty() && !attachmentName.empty())
            SkelanimUtility::SetAttachment(workAnimation, slotName, attachmentName);
    }
    void Fields(Engine::FieldVisitor& visit) { FIELDS(slotName, attachmentName); }
};

}  // namespace Trazzle
