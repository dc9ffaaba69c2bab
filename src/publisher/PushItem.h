#pragma once

#include "engine/net/WebRequest.h"
#include "engine/render/Texture.h"
#include "engine/ui/UiImage.h"
#include "publisher/XyxManager.h"

namespace Vq {

enum class XYXFileType { Video = 0, Image = 1 };
ENUM_NAMES(XYXFileType, Video, Image)

// Advertises one of the publisher's other games with a picture. A click opens what the entry asks for, and the next
// entry comes. Videos need a player that a desktop does not have: an item with one stays hidden.
class PushItem final : public Engine::Component {
public:
    // It shows once its picture is there.
    void SetVisible(bool value);
    void OnClick() { ShowNext(true); }

    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override { SetVisible(true); }
    void OnDisabled() override { SetVisible(false); }
    void OnStart() override;
    void OnDestroyed() override { GiveBack(); }

private:
    void ShowNext(bool performsClick);
    void GiveBack();
    void LoadPicture();
    void Download(const std::string& file);
    bool ShowPicture(const std::string& bytes);

    std::string pushKey = XyxManager::IconList;
    Engine::Ref<Engine::Node> bindObj;
    Engine::Ref<Engine::RawImage> iconRawImage;

    XYXItem xyxItem;
    int dataIndex = -1;  // none
    XYXFileType fileType = XYXFileType::Image;
    std::optional<Engine::Vector3> showScaleV3;  // as authored
    bool isVisible = true;
    bool isLoaded = false;
    std::shared_ptr<Engine::WebRequest> request;
    std::unique_ptr<Engine::Texture> texture;
};

}  // namespace Vq
