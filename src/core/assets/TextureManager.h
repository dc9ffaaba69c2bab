#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <unordered_map>

#include "engine/render/Texture.h"

namespace Modules::General {

// Loads pictures that came along as files into textures: by itself, or through a loader of the platform.
class TextureManager {
public:
    using TexturePointer = std::shared_ptr<Engine::Texture>;

    struct TextureInfo {
        bool exist = false;
        int width = 0;
        int height = 0;
    };

    // Decodes pictures by other means. Its callbacks may come from any thread.
    class ITextureLoader {
    public:
        using Callback = std::function<void(int textureId, const Engine::Image& image)>;
        virtual ~ITextureLoader() = default;
        virtual void Init(Callback callbackLoad, Callback callbackFail) = 0;
        virtual TextureInfo GetInfo(const std::string& imagePath) = 0;
        // Empty when it fails.
        virtual Engine::Image LoadTexture(const std::string& imagePath) = 0;
        // 0 when it fails; otherwise one of the callbacks follows with this number.
        virtual int LoadTextureAsync(const std::string& imagePath) = 0;
        virtual void ReleaseTexture(int textureId) = 0;
        virtual void Deinit() = 0;
    };

    // Used from the next load on. The loader before it is told to end.
    static void RegisterLoader(std::shared_ptr<ITextureLoader> newLoader);
    // Both take a path below "StreamingAssets/", or the place of the file itself.
    // Always a texture: 4 by 4 pixels when the picture cannot be loaded.
    static TexturePointer LoadTexture(const std::string& imagePath, bool doMipMaps);
    // The same at once; the picture comes later and gives the texture its size.
    static TexturePointer LoadTextureAsync(const std::string& imagePath, bool doMipMaps);
    // For tools: from any file. Nothing, and a line in the log, when it cannot be read.
    static TexturePointer LoadTextureEditor(const std::string& imagePath, bool doMipMaps);
    // A picture that is still to come is not put into it any more.
    static void UnloadTexture(const TexturePointer& texture);
};

}  // namespace Modules::General
