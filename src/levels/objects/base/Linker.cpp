#include "levels/objects/base/Linker.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Contains.h"

namespace Trazzle {

using Modules::General::CustomDebug;

namespace {

LevelObject* FindObject(const Linker::LevelObjects& levelObjects, const LevelObjectData* record) {
    const auto found =
        std::ranges::find_if(levelObjects, [record](const LevelObject* o) { return o->EqualData(record); });
    return found == levelObjects.end() ? nullptr : *found;
}

// Nothing for a place that the level does not have.
const LevelObjectData* RecordAt(const LevelData& levelData, int place) {
    const auto index = static_cast<size_t>(place);
    return index < levelData.levelObjectsData.size() ? levelData.levelObjectsData[index].get() : nullptr;
}

}  // namespace

void Linker::SetLinks(const LevelObjects& levelObjects, const LevelData& levelData) {
    if (savedLinks.Count() > 0) return SetSavedLinks(levelObjects);
    for (const LinkerData::Link& link : levelData.linkerData.links) {
        const Record main = RecordAt(levelData, link.mainObject);
        LevelObject* mainObject = FindObject(levelObjects, main);
        std::vector<Record> records;
        LevelObjects linked;
        for (int place : link.linkedObjects) {
            records.push_back(RecordAt(levelData, place));
            linked.push_back(FindObject(levelObjects, records.back()));
        }
        // An object whose template is missing takes its link along, and leaves the others as they are.
        if (!mainObject || Engine::Contains(linked, nullptr)) {
            CustomDebug::LogWarningFormat("A link of object {0} has no object", link.mainObject);
            continue;
        }
        mainObject->SetLinks(linked);
        savedLinks.Set(main, std::move(records));
    }
}

void Linker::SetSavedLinks(const LevelObjects& levelObjects) {
    for (LevelObject* main : levelObjects) {
        const std::vector<Record>* records = savedLinks.Find(main->CurrentData().get());
        if (!records) continue;
        LevelObjects linked;
        // In the link's order: a rope hangs its first object from the second.
        for (const Record record : *records) {
            const auto isRecorded = [record](const LevelObject* o) { return o->CurrentData().get() == record; };
            std::ranges::copy_if(levelObjects, std::back_inserter(linked), isRecorded);
        }
        main->SetLinks(linked);
    }
}

}  // namespace Trazzle
