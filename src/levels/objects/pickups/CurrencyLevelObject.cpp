#include "levels/objects/pickups/CurrencyLevelObject.h"

#include "engine/storage/JsonReader.h"
#include "game/IngameData.h"
#include "levels/objects/pickups/CoinComponents.h"
#include "levels/objects/pickups/CoinLevelObjectSettings.h"

namespace Trazzle {

static const Engine::ComponentClass<CurrencyLevelObject> coin("CurrencyLevelObject");

void CurrencyLevelObject::SetData(const DataRef& record) {
    ComponentLevelObject::SetData(record);
    SerializableData read;
    if (!Engine::JsonReader::Read(record->additionalInfo, read)) return;
    data = read;
    if (!CurrencyTypeExtensions::IsAvailableForShow(data.CurrencyType))
        data.CurrencyType = IngameData::Settings().coinLevelObjectSettings->mansionReplacedCurrencyType;
}

CurrencyLevelObject::Components CurrencyLevelObject::CreateComponents() const {
    return {std::make_shared<CoinCollectComponent>(collisionNotifier.Get()),
            std::make_shared<CoinVisualComponent>(mainRenderer.Get())};
}

void CurrencyLevelObject::SerializableData::Fields(Engine::FieldVisitor& visit) { FIELDS(CurrencyType, CurrencyCount); }

void CurrencyLevelObject::Fields(Engine::FieldVisitor& visit) {
    ComponentLevelObject::Fields(visit);
    FIELDS(collisionNotifier, mainCollider2D, mainRenderer);
}

}  // namespace Trazzle
