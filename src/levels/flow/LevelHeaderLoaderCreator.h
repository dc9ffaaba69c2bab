#pragma once

#include <memory>

namespace Trazzle {

enum class GameMode;
enum class WeaponType;
class LevelHeader;

// Finds the header of the level that is to be loaded.
class IHeaderLoader {
public:
    virtual ~IHeaderLoader() = default;

    // Nothing when there is no such level.
    LevelHeader* LoadHeader(GameMode mode, int index, GameMode specialScene, WeaponType weaponType) {
        return loadedHeader = Find(mode, index, specialScene, weaponType);
    }
    LevelHeader* LoadedHeader() const { return loadedHeader; }

protected:
    virtual LevelHeader* Find(GameMode mode, int index, GameMode specialScene, WeaponType weaponType) = 0;

private:
    LevelHeader* loadedHeader = nullptr;
};

// The scene of the strength meter, whatever is asked for.
class ForcemeterHeaderLoader final : public IHeaderLoader {
    LevelHeader* Find(GameMode mode, int index, GameMode specialScene, WeaponType weaponType) override;
};

struct LevelHeaderLoaderCreator {
    static std::unique_ptr<IHeaderLoader> CreateLoader(GameMode gameMode, GameMode specialScene, bool isEditor);
};

}  // namespace Trazzle
