/*
 * Keeps the preferences in a map in memory and saves the changed ones to a file. Start fills the
 * map; getters and setters then work on it, and a setter notes the key it alters in a set of
 * changed keys. A save hands both to the file, which removes the changed keys that have no value
 * left. Saves that are only marked are carried out by a callback in the render phase, and while a
 * group is open even a direct save is just marked.
 */
#include "engine/storage/PreferenceStore.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/PreferenceFile.h"

namespace Engine {

namespace {

struct State {
    std::unique_ptr<PreferenceFile> file;
    PreferenceMap values;
    // Also holds deleted keys: having no value in the map is what tells the file to remove them.
    std::unordered_set<std::string> changed;
    bool isSaveDue = false;
    bool isWriteDue = false;
    bool isInTrouble = false;
    int together = 0;
};
State state;

template <class T>
const T* Find(std::string_view key) {
    const auto found = state.values.find(key);
    // get_if gives null for another type, so nothing is converted: 2.0 stored as a float is not
    // found as a whole number.
    return found == state.values.end() ? nullptr : std::get_if<T>(&found->second);
}

// An equal value returns early and marks nothing, so setting the same one again costs no write. If
// "level" holds the text "abc" and a whole number is set, the text first moves to
// "level.unreadable".
template <class T>
void Set(std::string_view key, const T& value) {
    const T* present = Find<T>(key);
    if (present && *present == value) return;
    // Another kind of value: whoever writes could not have read it.
    if (!present && PreferenceStore::Has(key)) PreferenceStore::KeepUnreadable(key);
    state.values.insert_or_assign(std::string(key), value);
    state.changed.emplace(key);
}

void Write(bool shouldWaitForDisk) {
    if (!state.file || state.changed.empty()) return;
    // After a failure the changed keys stay, so the next save tries them again.
    state.isInTrouble = !state.file->Write(state.values, state.changed, shouldWaitForDisk);
    if (state.isInTrouble) {
        PreferenceStore::OnNotSaved.Raise(PreferenceStore::IsDiskFull());
    } else if (shouldWaitForDisk) {
        state.changed.clear();  // otherwise the next save takes them along
    }
}

void SaveWhenDue(float) {
    // The marks stay set while a group is open; the end of the group comes back here.
    if (state.together > 0) return;
    const bool isWriteDue = std::exchange(state.isWriteDue, false);
    const bool isSaveDue = std::exchange(state.isSaveDue, false);
    if (isWriteDue || isSaveDue) Write(isSaveDue);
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
    // Noted before the erase, which destroys the string that found->first refers to.
    state.changed.insert(found->first);
    state.values.erase(found);
}

void PreferenceStore::DeleteAll() {
    for (const auto& [key, value] : state.values) state.changed.insert(key);
    state.values.clear();
}

void PreferenceStore::Save() {
    if (state.together > 0) return SaveSoon();
    Write(true);
}

void PreferenceStore::SaveSoon() { state.isSaveDue = true; }
void PreferenceStore::SaveInPlay() { state.isWriteDue = true; }

PreferenceStore::Together::Together() { ++state.together; }
PreferenceStore::Together::~Together() {
    // Groups may nest; the end of the outermost writes what is due at once, not at the end of the
    // frame.
    if (--state.together == 0) SaveWhenDue(0);
}

bool PreferenceStore::IsInTrouble() { return state.isInTrouble; }
bool PreferenceStore::IsDiskFull() { return state.file && state.file->IsDiskFull(); }

void PreferenceStore::KeepUnreadable(std::string_view key) {
    const auto found = state.values.find(key);
    if (found == state.values.end()) return;
    const PreferenceValue value = found->second;
    std::string side = std::string(key) + ".unreadable";
    // A side key that already holds the same value is used again; otherwise the count goes on with
    // ".unreadable2", ".unreadable3".
    for (int i = 2; Has(side) && state.values.find(side)->second != value; ++i)
        side = Format("{0}.unreadable{1}", key, i);
    Log::Error(Format("What is saved under {0} cannot be read; it is kept under {1}", key, side));
    Delete(std::string(key));
    state.values.insert_or_assign(side, value);
    state.changed.insert(side);
}

bool PreferenceStore::Start() {
    auto file = std::make_unique<PreferenceFile>(DataFolder::Path() + "/preferences.db");
    std::optional<PreferenceMap> values = file->Load();
    if (!values) return false;
    // The state is touched only from here on, so a refused start leaves it as it was.
    state.file = std::move(file);
    state.values = std::move(*values);
    state.isInTrouble = !state.file->IsWritable();
    FrameLoop::At(Phase::Render).Add(&SaveWhenDue);
    return true;
}

void PreferenceStore::Stop() {
    FrameLoop::At(Phase::Render).Remove(&SaveWhenDue);
    Save();
    state = {};
}

}  // namespace Engine
