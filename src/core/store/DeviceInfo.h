#pragma once

#include <string>
#include <string_view>

#include "engine/base/Event.h"

namespace Modules::General {

// Digests as lower-case hexadecimal digits. The salt follows the data.
struct HashUtilities {
    static std::string Md5Hash(std::string_view data, std::string_view salt = {}) { return Hash(data, salt, "MD5"); }
    static std::string Sha1Hash(std::string_view data, std::string_view salt = {}) { return Hash(data, salt, "SHA1"); }
    static std::string Hash(std::string_view data, std::string_view salt, const char* hashAlgorithm);
    // In Base64.
    static std::string SHA256HMAC(std::string_view textData, std::string_view key);
};

class DeviceInfo {
public:
    static constexpr const char* DeviceIdKey = "deviceIdKey";

    // Of this machine, the same in every run.
    static std::string UUID();
    static std::string OperationSystemVersion();
    // An identifier that tells devices apart but leads back to nobody. Empty when the platform gives none; then the
    // next request asks again.
    static void RequestDeviceId(Engine::Action<const std::string&> callback);
};

}  // namespace Modules::General
