#include "core/store/DeviceInfo.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <sys/utsname.h>

#include <fstream>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Guid.h"
#include "engine/scene/FrameLoop.h"

namespace Modules::General {

namespace {

// The same in every build, so that a stored identifier is known again.
constexpr std::string_view deviceIdHashSalt = "q7v1m0z5k8t2x9c4b6n3j1h8g5f2d7s0";

// A desktop has no advertising identifier: a random one stands in for it.
void RequestAdvertisingIdentifier(Engine::Action<const std::string&> callback) {
    Engine::FrameLoop::Post([callback] { callback(Engine::Guid::New().Text()); });
}

}  // namespace

std::string HashUtilities::Hash(std::string_view data, std::string_view salt, const char* hashAlgorithm) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    const std::string all = std::string(data) + std::string(salt);
    EVP_Digest(all.data(), all.size(), digest, &size, EVP_get_digestbyname(hashAlgorithm), nullptr);
    std::string text;
    for (unsigned int i = 0; i < size; ++i) {
        constexpr char digits[] = "0123456789abcdef";
        (text += digits[digest[i] >> 4]) += digits[digest[i] & 15];
    }
    return text;
}

std::string HashUtilities::SHA256HMAC(std::string_view textData, std::string_view key) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()),
         reinterpret_cast<const unsigned char*>(textData.data()), textData.size(), digest, &size);
    std::string text(4 * ((size + 2) / 3), '\0');
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), digest, static_cast<int>(size));
    return text;
}

std::string DeviceInfo::UUID() {
    std::string id;
    std::getline(std::ifstream("/etc/machine-id"), id);
    return HashUtilities::Md5Hash(id, deviceIdHashSalt);
}

std::string DeviceInfo::OperationSystemVersion() {
    utsname system{};
    return uname(&system) == 0 ? system.release : "";
}

void DeviceInfo::RequestDeviceId(Engine::Action<const std::string&> callback) {
    const std::string stored = StorageUtility::Instance().Load(DeviceIdKey);
    if (!stored.empty()) return callback(stored);
    RequestAdvertisingIdentifier([callback](const std::string& identifier) {
        const std::string deviceId = identifier.empty() ? "" : HashUtilities::Sha1Hash(identifier, deviceIdHashSalt);
        if (!deviceId.empty()) StorageUtility::Instance().Save(DeviceIdKey, deviceId);
        callback(deviceId);
    });
}

}  // namespace Modules::General
