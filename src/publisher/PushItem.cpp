#include "publisher/PushItem.h"

#include <filesystem>
#include <fstream>

#include "core/store/DeviceInfo.h"
#include "engine/base/Clock.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/WholeFile.h"

namespace Vq {

static const Engine::ComponentClass<PushItem> pushItem("PushItem");
static const Engine::ComponentMethods<PushItem> pushItemMethods{{"OnClick", &PushItem::OnClick}};

namespace {

constexpr float downloadTimeout = 30;
constexpr int64_t largestIcon = 2048 * 2048;  // pixels

// The same for the same address in every run.
std::string CacheFile(const std::string& address, XYXFileType type) {
    const std::string digits = Modules::General::HashUtilities::Sha1Hash(address).substr(0, 15);
    const bool isVideo = type == XYXFileType::Video;
    return Engine::DataFolder::Path() + (isVideo ? "/VideoCache/" : "/ImageCache/") +
           std::to_string(std::stoull(digits, nullptr, 16)) + (isVideo ? ".mp4" : ".png");
}

void Keep(const std::string& file, const std::string& bytes) {
    std::error_code problem;
    std::filesystem::create_directories(std::filesystem::path(file).parent_path(), problem);
    const std::string fresh = file + ".new";
    std::ofstream stream(fresh, std::ios::binary);
    stream << bytes;
    stream.close();
    if (stream) std::filesystem::rename(fresh, file, problem);
}

}  // namespace

void PushItem::SetVisible(bool value) {
    Engine::Log::Info(std::string("SetVisible : ") + (value ? "True" : "False"));
    isVisible = value;
    if (mediaPlayer) mediaPlayer->SetEnabled(isVisible);  // the film waits
    if (!bindObj) return;
    if (!showScaleV3) showScaleV3 = bindObj->LocalScale();
    bindObj->SetLocalScale(isVisible && isLoaded ? *showScaleV3 : Engine::Vector3());
}

void PushItem::OnStart() {
    Engine::Log::Info("PushItem Start~~~~~~~~~~");
    if (mediaPlayer) mediaPlayer->Events.Add(this, &PushItem::MediaPlayer_Events);
    ShowNext(false);
}

void PushItem::OnUpdate() {
    unscaledTime += Engine::Clock::UnscaledDeltaTime();
    if (unscaledTime < 1) return;
    unscaledTime = 0;
    if (isVisible && ++cLoopTime >= loopTime) Loop();
}

void PushItem::Loop() {
    if (isVisible && dataIndex >= 0 && fileType == XYXFileType::Video) ShowNext(false);
}

void PushItem::MediaPlayer_Events(MediaPlayer::EventType type) {
    Engine::Log::Info("OnMediaPlayerEvent " + Engine::NameOf(type));
    if (type == MediaPlayer::EventType::Started && isVisible) SetVisible(true);
}

void PushItem::ShowNext(bool performsClick) {
    Engine::Log::Info(std::string("OnClick ") + (performsClick ? "True" : "False"));
    cLoopTime = 0;
    auto& manager = XyxManager::Instance();
    if (dataIndex >= 0 && performsClick) {
        Engine::Log::Info("handleClick : " + std::to_string(dataIndex));
        manager.handleClick(xyxItem);
    }
    GiveBack();
    if (request) std::exchange(request, nullptr)->Abort();
    isLoaded = false;
    SetVisible(isVisible);

    dataIndex = manager.GetEnablePushIndex(pushKey);
    if (dataIndex < 0) return;
    xyxItem = manager.GetPushData(dataIndex, pushKey);
    fileType = xyxItem.icon.ends_with("mp4") ? XYXFileType::Video : XYXFileType::Image;
    const bool isVideo = fileType == XYXFileType::Video;
    if (mediaPlayer) mediaPlayer->Owner().SetActive(isVideo);
    if (iconRawImage) iconRawImage->Owner().SetActive(!isVideo);
    Load();
}

void PushItem::GiveBack() {
    const int index = std::exchange(dataIndex, -1);
    auto* manager = index < 0 ? nullptr : Engine::Scene::Find<XyxManager>();  // gone when the game ends
    if (manager) manager->PushToEnablePushData(index, pushKey);
}

void PushItem::Load() {
    const std::string file = CacheFile(xyxItem.icon, fileType);
    const bool isThere = fileType == XYXFileType::Video ? ShowVideo(file) : ShowPicture(Engine::ReadWholeFile(file));
    if (!isThere) return Download(file);
    Engine::Log::Info("PushItem OnClick : " + file);
}

void PushItem::Download(const std::string& file) {
    if (!xyxItem.icon.starts_with("http://") && !xyxItem.icon.starts_with("https://")) return;
    request = Engine::WebRequest::Send({.url = xyxItem.icon, .timeout = downloadTimeout});
    request->OnDone.Add(this, [this, file](Engine::WebRequest& done) {
        if (&done != request.get()) return;
        if (!done.IsSuccess()) {
            Engine::Log::Info("download error  =>   " + done.Error());
        } else if (fileType == XYXFileType::Video) {
            if (done.Text().empty()) return Engine::Log::Error("SaveVideoCache:data length is 0");
            Keep(file, done.Text());
            ShowVideo(file);
        } else if (ShowPicture(done.Text())) {
            Keep(file, done.Text());
        } else {
            Engine::Log::Info("download error  =>   no picture");
        }
        request = nullptr;
    });
}

bool PushItem::ShowPicture(const std::string& bytes) {
    const Engine::Image image = Engine::Image::FromPng(bytes, largestIcon);
    if (image.IsEmpty() || !iconRawImage) return false;
    texture = std::make_unique<Engine::Texture>(image);
    iconRawImage->SetPicture(texture.get());
    HandleLoaded();
    return true;
}

bool PushItem::ShowVideo(const std::string& file) {
    if (!mediaPlayer || !mediaPlayer->OpenVideoFromFile(file, true)) return false;
    HandleLoaded();
    return true;
}

void PushItem::HandleLoaded() {
    XyxManager::Instance().Exposure(xyxItem.adShowUrl, xyxItem.icon);
    isLoaded = true;
    SetVisible(isVisible);
}

void PushItem::Fields(Engine::FieldVisitor& visit) { FIELDS(mediaPlayer, pushKey, bindObj, iconRawImage, loopTime); }

}  // namespace Vq
