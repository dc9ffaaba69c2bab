#pragma once

#include "engine/base/Event.h"
#include "levels/repository/LevelData.h"

namespace Trazzle {

enum class GameMode;
enum class WeaponType;

// Anything that a level's record places.
// PROVISIONAL: it stands where it is put.
class LevelObject : public Engine::Component {
public:
    using Record = std::shared_ptr<LevelObjectData>;

    Engine::Event<LevelObject*> OnGameFinished;

    // Of its template among all level objects.
    int Index() const { return index; }
    const Record& CurrentData() const { return currentData; }
    bool EqualData(const Record& data) const { return data == currentData; }
    virtual bool IsHardReturnToInitialState() const { return true; }

    virtual void PreSetData() {}
    virtual void SetData(const Record& data) {
        currentData = data;
        Owner().SetPosition(data->position);
        Owner().SetEuler(data->rotation);
    }
    virtual void StartGame(GameMode, WeaponType, Engine::Node*) {}
    virtual void FinishGame() { OnGameFinished.Raise(this); }
    void ReturnToInitialState() {
        PreSetData();
        SetData(Record(currentData));
    }

    void Fields(Engine::FieldVisitor& visit) override { visit("index", index); }

private:
    int index = -1;
    Record currentData;
};

}  // namespace Trazzle
