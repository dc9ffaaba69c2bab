/*
 * Keeps each text in a file of its own, encrypted with AES-256-GCM under one key from the user's
 * configuration folder. Such a file holds the nonce, the proof and then the encrypted text, which
 * is as long as the plain one: 40 bytes of text make 12 + 16 + 40 = 68. Writing makes the key if
 * there is none, reading does not. Both share one cipher step and differ in when they handle the
 * proof.
 */
#include "engine/storage/ProtectedStore.h"

#include <openssl/evp.h>
#include <openssl/rand.h>
#include <sys/stat.h>

#include <array>
#include <cstdlib>
#include <filesystem>
#include <memory>
#include <optional>

#include "engine/base/Log.h"
#include "engine/base/PercentCode.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/WholeFile.h"

namespace Engine {

namespace {

namespace fs = std::filesystem;

constexpr size_t nonceSize = 12;
constexpr size_t proofSize = 16;  // shows that the text is as it was written
using Secret = std::array<unsigned char, 32>;
using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
const unsigned char* Bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

fs::path KeyFile() {
    if (const char* xdg = std::getenv("XDG_CONFIG_HOME"); xdg && *xdg == '/') return fs::path(xdg) / "trazzle/key";
    const char* home = std::getenv("HOME");
    return fs::path(home ? home : ".") / ".config/trazzle/key";
}

fs::path FileOf(std::string_view name) {
    return fs::path(DataFolder::Path()) / "protected" / (PercentEncode(name) + ".bin");
}

bool WriteFile(const fs::path& file, std::string_view bytes) {
    std::error_code problem;
    // A failure here needs no check of its own: the write below then fails and is logged.
    fs::create_directories(file.parent_path(), problem);
    if (WriteWholeFile(file, bytes)) return true;
    Log::Error("The file cannot be written: " + file.string());
    return false;
}

std::optional<Secret> FindKey(bool makesOne) {
    const fs::path file = KeyFile();
    std::string bytes = ReadWholeFile(file);
    Secret key;
    if (bytes.size() != key.size()) {
        bytes.assign(key.size(), '\0');
        // A new key is used only once it is on the disk, since a text encrypted under a lost key
        // could not be read again.
        if (!makesOne || RAND_bytes(Bytes(bytes), static_cast<int>(bytes.size())) != 1 || !WriteFile(file, bytes))
            return std::nullopt;
    }
    chmod(file.c_str(), 0600);
    std::copy_n(Bytes(bytes), key.size(), key.begin());
    return key;
}

// Encrypts or decrypts. The name is bound to the text, so that files cannot be exchanged.
bool Run(EVP_CIPHER_CTX* cipher, bool encrypts, const Secret& key, const std::string& nonce, std::string_view name,
         std::string_view from, std::string& to) {
    int size = 0;
    to.assign(from.size(), '\0');
    // No length is set for the nonce, since 12 bytes is what GCM takes by default. The first
    // update has no output: it feeds the name into the proof without encrypting it. The final step
    // is left to the caller.
    return EVP_CipherInit_ex(cipher, EVP_aes_256_gcm(), nullptr, key.data(), Bytes(std::string_view(nonce)),
                             encrypts) &&
           EVP_CipherUpdate(cipher, nullptr, &size, Bytes(name), static_cast<int>(name.size())) &&
           EVP_CipherUpdate(cipher, Bytes(to), &size, Bytes(from), static_cast<int>(from.size()));
}

}  // namespace

std::string ProtectedStore::GetString(std::string_view name) {
    std::string bytes = ReadWholeFile(FileOf(name));
    // Past 28 bytes there is at least one byte of text. No key is made here, as a new one could
    // not open an old file.
    const std::optional<Secret> key = bytes.size() > nonceSize + proofSize ? FindKey(false) : std::nullopt;
    if (!key) return {};
    const std::string nonce = bytes.substr(0, nonceSize);
    std::string proof = bytes.substr(nonceSize, proofSize);
    const Cipher cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    std::string text;
    int size = 0;
    unsigned char none[16];
    // The proof must be set before the final step, which compares it. Until that succeeds the
    // decrypted text must not be handed out.
    const bool isWhole =
        Run(cipher.get(), false, *key, nonce, name, std::string_view(bytes).substr(nonceSize + proofSize), text) &&
        EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, proofSize, proof.data()) &&
        EVP_CipherFinal_ex(cipher.get(), none, &size) > 0;
    if (isWhole) return text;
    Log::Warning("A protected text cannot be read: " + std::string(name));
    return {};
}

bool ProtectedStore::SetString(std::string_view name, std::string_view text) {
    std::error_code problem;
    if (text.empty()) {
        // Removing a file that is not there is no error, so that gives true as well.
        fs::remove(FileOf(name), problem);
        return !problem;
    }
    const std::optional<Secret> key = FindKey(true);
    std::string nonce(nonceSize, '\0'), proof(proofSize, '\0'), hidden;
    const Cipher cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    int size = 0;
    unsigned char none[16];
    // Each write takes a new nonce, since GCM must not use one twice under the same key. The proof
    // exists only after the final step, and the file is written last, when all else has succeeded.
    return key && RAND_bytes(Bytes(nonce), nonceSize) == 1 &&
           Run(cipher.get(), true, *key, nonce, name, text, hidden) &&
           EVP_CipherFinal_ex(cipher.get(), none, &size) > 0 &&
           EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, proofSize, proof.data()) &&
           WriteFile(FileOf(name), nonce + proof + hidden);
}

}  // namespace Engine
