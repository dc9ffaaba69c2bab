#include "engine/storage/PreferenceStore.h"

#include "engine/Application.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "engine/storage/PreferenceFile.h"

namespace Engine {

namespace {

struct State {
    std::unique_ptr<PreferenceFile> file;
    PreferenceMap values;
    std::unordered_set<std::string> changed;
    bool isSaveDue = false;
};
State state;

template <class T>
const T* Find(std::string_view key) {
    const auto found = state.values.find(key);
    return found == state.values.end() ? nullptr : std::get_if<T>(&found->second);
}

template <class T>
void Set(std::string_view key, const T& value) {
    const T* present = Find<T>(key);
    if (present && *present == value) return;
    state.values.insert_or_assign(std::string(key), value);
    state.changed.emplace(key);
}

// Others save their own state when they hear of the same event, so the file is written a moment later.
void SaveSoon() { state.isSaveDue = true; }
void HandlePause(bool isPaused) {
    if (isPaused) SaveSoon();
}
void HandleFocus(bool hasFocus) {
    if (!hasFocus) SaveSoon();
}
void SaveWhenDue(float) {
    if (std::exchange(state.isSaveDue, false)) PreferenceStore::Save();
}

}  // namespace

bool PreferenceStore::Has(std::string_view key) { return state.values.contains(key); }

int32_t PreferenceStore::GetInt(std::string_view key, int32_t fallback) {
    const auto* value = Find<int32_t>(key);
    return value ? *value : fallback;
}

float PreferenceStore::GetFloat(std::string_view key, float fallback) {
    const auto* value = Find<float>(key);
    return value ? *value : fallback;
}

std::string PreferenceStore::GetString(std::string_view key, std::string_view fallback) {
    const auto* value = Find<std::string>(key);
    return value ? *value : std::string(fallback);
}

const std::string* PreferenceStore::FindString(std::string_view key) { return Find<std::string>(key); }

void PreferenceStore::SetInt(std::string_view key, int32_t value) { Set(key, value); }
void PreferenceStore::SetFloat(std::string_view key, float value) { Set(key, value); }
void PreferenceStore::SetString(std::string_view key, std::string_view value) { Set(key, std::string(value)); }

void PreferenceStore::Delete(std::string_view key) {
    const auto found = state.values.find(key);
    if (found == state.values.end()) return;
    state.changed.insert(found->first);
    state.values.erase(found);
}

void PreferenceStore::DeleteAll() {
    for (const auto& [key, value] : state.values) state.changed.insert(key);
    state.values.clear();
}

void PreferenceStore::Save() {
    if (!state.file || state.changed.empty()) return;
    if (state.file->Write(state.values, state.changed)) state.changed.clear();
}

void PreferenceStore::KeepUnreadable(std::string_view key) {
    const std::string* text = FindString(key);
    if (!text) return;
    std::string side = std::string(key) + ".unreadable";
    for (int i = 2; Has(side) && GetString(side) != *text; ++i) side = Format("{0}.unreadable{1}", key, i);
    Log::Error(Format("What is saved under {0} cannot be read; it is kept under {1}", key, side));
    SetString(side, *text);
}

void PreferenceStore::Start() {
    state.file = std::make_unique<PreferenceFile>(Application::DataFolder() + "/preferences.db");
    state.values = state.file->Load();
    Application::OnPause.Add(&HandlePause);
    Application::OnFocus.Add(&HandleFocus);
    FrameLoop::At(Phase::Render).Add(&SaveWhenDue);
}

void PreferenceStore::Stop() {
    Application::OnPause.Remove(&HandlePause);
    Application::OnFocus.Remove(&HandleFocus);
    FrameLoop::At(Phase::Render).Remove(&SaveWhenDue);
    Save();
    state = {};
}

}  // namespace Engine
