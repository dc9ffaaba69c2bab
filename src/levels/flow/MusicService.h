#pragma once

#include <optional>
#include <string>

#include "engine/base/Guid.h"
#include "engine/base/Tracked.h"

namespace Trazzle {

enum class GameMode;
enum class LevelState;
class ILevelEnvironment;

// Chooses the music for what is loaded: the menu, a level, a boss or a bonus level.
class IMusicService {
public:
    virtual ~IMusicService() = default;
    // Drawn anew on each call where there are several for the occasion.
    virtual std::string CurrentMusicKey() const = 0;
    // Starts other music when the kind of place or the level is another than before.
    virtual void RefreshMusic() = 0;
    // Starts music in any case. The same level keeps its tune.
    virtual void InstantRefreshMusic() = 0;
    virtual void SetMusicVolume(float volume) = 0;
};

class MusicService final : public Engine::Tracked, public IMusicService {
public:
    explicit MusicService(ILevelEnvironment& levelEnvironment);

    std::string CurrentMusicKey() const override;
    void RefreshMusic() override;
    void InstantRefreshMusic() override;
    void SetMusicVolume(float volume) override;

private:
    enum class Occasion { Menu, Level, Boss, Bonus };
    struct Place {
        Occasion occasion;
        GameMode mode{};
        int level = 0;
        bool operator==(const Place&) const = default;
    };

    Occasion CurrentOccasion() const;
    Place CurrentPlace() const;
    // Levels may be over in seconds: a tune accompanies several of them before another takes over.
    std::string ChooseMusic();
    void Level_OnLevelStateChanged(LevelState state);

    ILevelEnvironment& levelEnvironment;
    std::optional<Place> musicPlace;  // where the music was chosen
    std::string musicKey;
    std::string levelMusicKey;  // the last one drawn for a level
    double levelMusicTime = 0;  // when that was
    Engine::Guid currentMusicGuid;
};

}  // namespace Trazzle
