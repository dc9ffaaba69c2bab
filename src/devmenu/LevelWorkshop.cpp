#include "devmenu/LevelWorkshop.h"

#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "core/init/Scheduler.h"
#include "devmenu/game/CloseScreens.h"
#include "engine/Application.h"
#include "engine/input/Input.h"
#include "engine/storage/ContentReader.h"
#include "game/ApplicationManager.h"
#include "game/modes/GameModeExtension.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelHeaderLoaderCreator.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/LevelsContainer.h"
#include "levels/order/LevelsOrderServiceSelector.h"

namespace Trazzle {

using Engine::Assets;
using FileClock = std::filesystem::file_time_type::clock;

namespace {

const std::string headers = "LevelsRepository/Headers/";
const std::string bodies = "LevelsRepository/Bodies/";

// Others may hold on to the bodies, so they stay and are filled anew.
void ReadAgain(const std::vector<std::string>& files) {
    for (const std::string& file : files) {
        const std::string path = file.substr(0, file.find('.'));
        auto* body = dynamic_cast<LevelBody*>(Assets::Find(path));
        if (!body) continue;
        body->data = {};
        Engine::ContentReader::Read(path, Assets::ReadFile(file), body->data);
    }
}

// Empty for a scene such as that of the menu.
std::string RunningLevel() {
    const LevelsManager* levels = LevelsManager::InstanceIfExist();
    const IHeaderLoader* loader = levels ? levels->Level().HeaderLoader() : nullptr;
    const LevelHeader* header = loader ? loader->LoadedHeader() : nullptr;
    return header && GameModeExtension::IsPlayable(header->mode) ? header->Name() : std::string();
}

}  // namespace

LevelWorkshop::LevelWorkshop(int count, char** arguments, std::string buildCommand)
    : arguments(arguments), buildCommand(std::move(buildCommand)) {
    if (count == 3 && arguments[1] == std::string("--level")) {
        level = arguments[2];
    } else if (count > 1) {
        std::fprintf(stderr, "usage: %s [--level NAME]\n", arguments[0]);
        std::exit(2);
    }
}

void LevelWorkshop::Start() {
    readAt = FileClock::now();
    if (!level.empty() && !Assets::Exists(headers + level)) {
        std::fprintf(stderr, "There is no level %s\n", level.c_str());
        status = 2;
        return Engine::Application::Quit();
    }
    // Right after the game has opened what it opens by itself.
    ApplicationManager::OnApplicationStarted.Add([this] {
        Modules::General::Scheduler::Instance().CallMethodWithDelay(this, {this, &LevelWorkshop::Begin}, 0);
    });
}

void LevelWorkshop::Begin() {
    if (!level.empty()) Open(level, {});
    Engine::Input::OnKey.Add([this](Engine::KeyCode key) {
        if (key == Engine::KeyCode::F5) Reload();
    });
}

void LevelWorkshop::Open(const std::string& title, const Files& edited) {
    LevelsManager& levels = *LevelsManager::Instance();
    Ua::CloseScreens();
    levels.UnloadLevel();
    ReadAgain(edited);
    const auto* header = Assets::Load<LevelHeader>(headers + title);
    const int index = LevelsOrderServiceSelector::FindPlace(header->mode, header->Title());
    const bool isNew = index < 0;  // has no place there yet
    levels.LoadLevel(header->mode, isNew ? LevelsContainer::GetLevelIndex(header) : index, isNew);
    levels.PlayLevel();
}

void LevelWorkshop::Reload() {
    if (std::system(buildCommand.c_str()) != 0) return;  // it has said why
    const Files changed = FindChanged();
    readAt = FileClock::now();
    const std::string running = RunningLevel();
    if (std::ranges::all_of(changed, [](const std::string& file) { return file.starts_with(bodies); })) {
        running.empty() ? ReadAgain(changed) : Open(running, changed);
    } else {
        level = running;
        shouldRunAgain = true;
        Engine::Application::Quit();
    }
}

// Of the built content, since it was read.
LevelWorkshop::Files LevelWorkshop::FindChanged() const {
    Files changed;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Assets::Folder())) {
        const std::string file = std::filesystem::relative(entry.path(), Assets::Folder()).generic_string();
        const bool isBuilt = entry.is_regular_file() && !file.starts_with("cache/");
        if (isBuilt && entry.last_write_time() > readAt) changed.push_back(file);
    }
    return changed;
}

int LevelWorkshop::End() {
    if (!shouldRunAgain) return status;
    execl("/proc/self/exe", arguments[0], level.empty() ? nullptr : "--level", level.c_str(), nullptr);
    std::perror(arguments[0]);
    return 1;
}

}  // namespace Trazzle
