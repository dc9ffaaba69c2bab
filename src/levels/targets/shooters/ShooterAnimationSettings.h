#pragma once

#include <string>
#include <vector>

#include "engine/animation/skeleton/SkeletonData.h"
#include "game/content/SettingsAssetData.h"
#include "game/types/ShooterColorType.h"

namespace Trazzle {

// The animations of a shooter's whole body.
class ShooterAnimationSettings final : public Engine::SettingsAsset {
public:
    std::vector<std::string> winNames;
    std::vector<std::string> loseNames;
    std::vector<std::string> fearAnimations;  // when a boss comes
    std::string forcemeterIdleName;
    std::vector<std::string> forcemeterNames;
    std::string hammerLightingEvent;
    std::string ragdollAnimationName;  // the face of one who falls

    // Any of them; empty when there is none.
    std::string RandomWinName() const;
    std::string RandomLoseName() const;
    std::string RandomFearAnimation() const;
    std::string GetForcemeterAnimation(int index) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::SkeletonData> dataAsset;
};

// Which picture a slot of a skeleton shows in each colour.
struct SkinsColorData : Levels::SettingsAssetBaseData<Engine::Ref<Engine::SkeletonData>> {
    struct AttachmentsColors {
        ShooterColorType colorType = ShooterColorType::None;
        std::string attachmentName;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct AttachmentsGroups {
        std::string slotName;
        std::vector<AttachmentsColors> attachmentsData;

        // Empty for a colour without an entry.
        std::string FindAttachmentName(ShooterColorType colorType) const;
        void Fields(Engine::FieldVisitor& visit);
    };
    std::vector<AttachmentsGroups> attachmentsGroups;

    void Fields(Engine::FieldVisitor& visit);
};

class SkinsColorSettings final : public Levels::SettingsAssetData<SkinsColorData> {
public:
    using Data = SkinsColorData;
    // Nothing, after a warning, for a skeleton without a record.
    const std::vector<Data::AttachmentsGroups>* FindAttachmentsGroups(Engine::SkeletonData* skeleton) const {
        const Data* found = FindData(Engine::Ref<Engine::SkeletonData>(skeleton));
        return found ? &found->attachmentsGroups : nullptr;
    }
    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(skeletonRenderer);
        SettingsAssetData::Fields(visit);
    }

private:
    Engine::Ref<Engine::SkeletonData> skeletonRenderer;
};

}  // namespace Trazzle
