#include "levels/repository/LevelHeader.h"

#include <nlohmann/json.hpp>

#include "engine/storage/ContentReader.h"

namespace Trazzle {

using Engine::Assets;
using Engine::ContentReader;
using Json = nlohmann::ordered_json;

static const Engine::RecordAsset<LevelHeader> headerAsset("header");

void LevelHeader::Fields(Engine::FieldVisitor& visit) {
    visit("title", title);
    visit("mode", mode);
    visit("isDisabled", isDisabled);
    visit("projectilesCount", projectilesCount);
    visit("weaponType", weaponType);
    visit("levelType", levelType);
    visit("stagesCount", stagesCount);
    visit("stageProjectilesCount", stageProjectilesCount);
}

namespace {

// The settings of an object's kind stand in the file as they are; the record holds their text.
void TurnInfosIntoTexts(Json& json) {
    for (auto& [key, value] : json.items()) {
        if (value.is_object() && (key == "additionalInfo" || key == "colorsInfo")) {
            value = value.dump();
        } else if (value.is_structured()) {
            TurnInfosIntoTexts(value);
        }
    }
}

}  // namespace

static const auto bodyAsset = [] {
    Assets::AddLoader("body", [](const Assets::Entry& entry) {
        std::string text = Assets::ReadFile(entry.file);
        if (Json json = Json::parse(text, nullptr, false); json.is_structured()) {
            TurnInfosIntoTexts(json);
            text = json.dump();
        }
        auto body = std::make_unique<LevelBody>();
        ContentReader::Read(entry.path, text, body->data);
        return body;
    });
    return true;
}();

}  // namespace Trazzle
