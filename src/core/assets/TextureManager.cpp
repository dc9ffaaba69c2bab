#include "core/assets/TextureManager.h"

#include <fstream>

#include "core/assets/AssetLink.h"
#include "core/store/CustomDebug.h"
#include "engine/net/WebRequest.h"
#include "engine/scene/FrameLoop.h"

namespace Modules::General {

namespace {

std::mutex lock;
std::unordered_map<int, std::weak_ptr<Engine::Texture>> loadingTextures;  // by number
int lastOwnNumber = 0;
std::shared_ptr<TextureManager::ITextureLoader> externalLoader;
bool isInitialized = false;

TextureManager::TexturePointer MakeTexture(const Engine::Image& image, bool doMipMaps) {
    return std::make_shared<Engine::Texture>(image.IsEmpty() ? Engine::Image::Blank(4, 4) : image,
                                             doMipMaps ? Engine::TextureFilter::Smooth : Engine::TextureFilter::Linear);
}

// Takes the texture off the list and, with a picture, fills it.
void Finish(int number, const Engine::Image& image) {
    std::shared_ptr<Engine::Texture> texture;
    {
        std::lock_guard hold(lock);
        const auto loading = loadingTextures.find(number);
        if (loading == loadingTextures.end()) return;
        texture = loading->second.lock();
        loadingTextures.erase(loading);
    }
    if (texture && !image.IsEmpty()) texture->Set(image);
}

void Initialize() {
    if (isInitialized) return;
    isInitialized = true;
    if (!externalLoader) return;
    const auto later = [](int number, const Engine::Image& image) {
        Engine::FrameLoop::Post([number, image] { Finish(number, image); });
    };
    externalLoader->Init(later, [later](int number, const Engine::Image&) { later(number, {}); });
}

Engine::Image Decoded(const Engine::WebRequest* request) {
    return request ? Engine::Image::FromPng(request->Text()) : Engine::Image();
}

}  // namespace

void TextureManager::RegisterLoader(std::shared_ptr<ITextureLoader> newLoader) {
    if (!newLoader) return;
    if (externalLoader && isInitialized) externalLoader->Deinit();
    externalLoader = std::move(newLoader);
    isInitialized = false;
}

TextureManager::TexturePointer TextureManager::LoadTexture(const std::string& imagePath, bool doMipMaps) {
    Initialize();
    if (externalLoader)
        return MakeTexture(
            externalLoader->GetInfo(imagePath).exist ? externalLoader->LoadTexture(imagePath) : Engine::Image(),
            doMipMaps);
    return MakeTexture(Decoded(AssetStreaming(imagePath).GetWWW()), doMipMaps);
}

TextureManager::TexturePointer TextureManager::LoadTextureAsync(const std::string& imagePath, bool doMipMaps) {
    Initialize();
    const TexturePointer texture = MakeTexture({}, doMipMaps);
    std::lock_guard hold(lock);
    if (externalLoader) {
        const int number = externalLoader->GetInfo(imagePath).exist ? externalLoader->LoadTextureAsync(imagePath) : 0;
        if (number) loadingTextures[number] = texture;
        return texture;
    }
    const int number = --lastOwnNumber;
    loadingTextures[number] = texture;
    const auto file = std::make_shared<AssetStreaming>(imagePath);
    file->GetWWWAsync([number, file](Engine::WebRequest* request) { Finish(number, Decoded(request)); });
    return texture;
}

TextureManager::TexturePointer TextureManager::LoadTextureEditor(const std::string& imagePath, bool doMipMaps) {
    std::ifstream file(imagePath, std::ios::binary);
    if (!file) {
        CustomDebug::LogError("File <" + imagePath + "> does not exist");
        CustomDebug::LogError("Image bytes is null");
        return nullptr;
    }
    const Engine::Image image = Engine::Image::FromPng(std::string(std::istreambuf_iterator<char>(file), {}));
    if (!image.IsEmpty()) return MakeTexture(image, doMipMaps);
    CustomDebug::LogError("Can't load image");
    return nullptr;
}

void TextureManager::UnloadTexture(const TexturePointer& texture) {
    std::lock_guard hold(lock);
    for (auto loading = loadingTextures.begin(); texture && loading != loadingTextures.end();) {
        const bool isIt = loading->second.lock() == texture;
        if (isIt && externalLoader) externalLoader->ReleaseTexture(loading->first);
        loading = isIt ? loadingTextures.erase(loading) : std::next(loading);
    }
}

}  // namespace Modules::General
