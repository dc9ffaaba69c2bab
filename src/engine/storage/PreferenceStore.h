#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/Event.h"

namespace Engine {

// What the game remembers between runs: one whole number, float or text under each key. Held in memory; changes reach
// the disk at the next save, when the game is paused, loses the focus or ends, and then all or none.
class PreferenceStore {
public:
    static bool Has(std::string_view key);
    // The fallback for an absent key, or one that holds another kind of value.
    static int32_t GetInt(std::string_view key, int32_t fallback = 0);
    static float GetFloat(std::string_view key, float fallback = 0);
    static std::string GetString(std::string_view key, std::string_view fallback = {});
    // The text itself, without a copy; good until the key is written. Nothing where GetString falls back.
    static const std::string* FindString(std::string_view key);

    static void SetInt(std::string_view key, int32_t value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, std::string_view value);
    static void Delete(std::string_view key);
    static void DeleteAll();
    static void Save();
    // When the frame ends.
    static void SaveSoon();
    // The same without waiting for the disk, which can take longer than a frame. What is written outlives the program,
    // and from the next save on also a cut of power.
    static void SaveInPlay();

    // While one of these is there saves wait, so that what belongs together reaches the disk together.
    class Together {
    public:
        Together();
        ~Together();
        Together(const Together&) = delete;
        Together& operator=(const Together&) = delete;
    };

    // Told at each save that fails; true for a full disk.
    static inline Event<bool> OnNotSaved;
    // Nothing reaches the disk at present.
    static bool IsInTrouble();
    static bool IsDiskFull();

    // For a reader that cannot make sense of what a key holds: puts it aside under a key of its own, and logs it. From
    // then on the key is absent.
    static void KeepUnreadable(std::string_view key);

    // Reads what is in the data folder. False, and nothing started, while another program holds the file.
    static bool Start();
    static void Stop();
};

}  // namespace Engine
