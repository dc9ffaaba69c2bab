/*
 * Describes settings assets whose Fields methods present their members to a visitor. The
 * presentation can nest: TransitionSettings passes one group, and that group has its own Fields
 * for mesh, material and numbers.
 */
#pragma once

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/storage/SettingsAsset.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// What content may say, though nobody reads it yet.

class AdsSettings final : public Engine::SettingsAsset {
public:
    // Passes nothing on, so a visitor finds no field in this type.
    void Fields(Engine::FieldVisitor&) override {}
};

class CommonDynamicSettings final : public Engine::SettingsAsset {
public:
    VectorAnimation resultWeaponBounce;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(resultWeaponBounce); }
};

class TransitionSettings final : public Engine::SettingsAsset {
public:
    // A skull that covers the screen.
    struct FromLevelToLevel {
        Engine::Ref<Engine::Mesh> skullMesh;
        Engine::Ref<Engine::Material> skullMaterial;
        // The numbers are 0 until something fills them in.
        float beginScaleFactor = 0;
        float endScaleFactor = 0;
        float duration = 0;  // seconds

        void Fields(Engine::FieldVisitor& visit) {
            FIELDS(skullMesh, skullMaterial, beginScaleFactor, endScaleFactor, duration);
        }
    };

    FromLevelToLevel fromLevelToLevel;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(fromLevelToLevel); }
};

}  // namespace Trazzle
