#pragma once

#include "engine/net/WebRequest.h"
#include "engine/render/Texture.h"
#include "engine/ui/UiImage.h"
#include "publisher/MediaPlayer.h"
#include "publisher/XyxManager.h"

namespace Vq {

enum class XYXFileType { Video = 0, Image = 1 };
ENUM_NAMES(XYXFileType, Video, Image)

// Advertises one of the publisher's other games with a picture or a film. A click opens what the entry asks for, and
// the next entry comes; after a film it comes by itself.
class PushItem final : public Engine::Component {
public:
    // It shows once its picture or film is there.
    void SetVisible(bool value);
    void OnClick() { ShowNext(true); }
    // On to the next film, if one is seen.
    void Loop();

    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override { SetVisible(true); }
    void OnDisabled() override { SetVisible(false); }
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroyed() override { GiveBack(); }

private:
    void ShowNext(bool performsClick);
    void GiveBack();
    void Load();
    void Download(const std::string& file);
    bool ShowPicture(const std::string& bytes);
    bool ShowVideo(const std::string& file);
    void HandleLoaded();
    void MediaPlayer_Events(MediaPlayer::EventType type);

    Engine::Ref<MediaPlayer> mediaPlayer;  // missing in items for pictures only
    std::string pushKey = XyxManager::IconList;
    Engine::Ref<Engine::Node> bindObj;
    Engine::Ref<Engine::RawImage> iconRawImage;

    XYXItem xyxItem;
    int dataIndex = -1;  // none
    XYXFileType fileType = XYXFileType::Image;
    std::optional<Engine::Vector3> showScaleV3;  // as authored
    float loopTime = 15;                         // seconds of each film
    float cLoopTime = 0;
    float unscaledTime = 0;  // since the last whole second
    bool isVisible = true;
    bool isLoaded = false;
    std::shared_ptr<Engine::WebRequest> request;
    std::unique_ptr<Engine::Texture> texture;
};

}  // namespace Vq
