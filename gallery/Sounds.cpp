/*
 * Builds a page that lists every sound as a button and draws the loudness as a moving line. When
 * the board is created, it walks through the sound groups and makes a text, a sprite and an audio
 * source for each sound. Each update then takes the touches first, goes on to the next sound if
 * the automatic round is still running, colours the buttons by what is playing, and moves the line
 * on by one point.
 */
#include "Gallery.h"
#include "Panel.h"
#include "engine/audio/AudioSource.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/TextRenderer.h"

using namespace Engine;

namespace {

constexpr Vector2 buttonSize{26, 6.4f};

// One button for each sound, by group, and above them how loud it was during the last seconds.
// The sounds play one after the other until somebody presses a button.
class SoundBoard final : public Component {
public:
    void OnCreated() override {
        float y = 74;
        for (const AudioGroup group : ValuesOf<AudioGroup>()) {
            std::string folder = "sounds/" + NameOf(group);
            // Index 7 is the first letter after "sounds/", so a group called Music is looked up in
            // "sounds/music".
            folder[7] = static_cast<char>(std::tolower(folder[7]));
            AddText(Owner(), NameOf(group), {0, y}, 5);
            y -= 6.5f;
            int column = 0;
            for (const Assets::Entry& entry : Assets::List(folder, "sound")) {
                // Only short loops are kept in this form.
                const bool isLoop = group == AudioGroup::Music || entry.file.ends_with(".flac");
                // Columns 0 to 3 lie evenly about the middle, from -39.75 to 39.75, with a gap of
                // 0.5 between buttons.
                const Vector2 place((static_cast<float>(column) - 1.5f) * (buttonSize.x + 0.5f), y);
                AddButton(*Assets::Load<AudioClip>(entry.path), group, place).SetLooping(isLoop);
                column = (column + 1) % 4;
                if (column == 0) y -= buttonSize.y + 0.4f;
            }
            // After a full row y has already moved down, so one height is enough. A row left
            // unfinished, as with five sounds, still has y on it and needs two.
            y -= buttonSize.y * (column > 0 ? 2 : 1);
        }
        Node& node = Node::Create("levels", &Owner());
        levels = &node.Add<LineRenderer>();
        levels->SetWidth(0.8f);
        levels->SetColors(Gradient(Color::Hex(0x20233d)));
        levels->SetPointCount(240);
        for (size_t i = 0; i < levels->PointCount(); ++i) levels->SetPoint(i, LevelPlace(i, 0));
    }

    void OnUpdate() override {
        for (const Touch& touch : Input::Touches()) {
            if (touch.phase == TouchPhase::Began) Press(Owner().GetBelow<Camera>()->ScreenToWorld(touch.position).XY());
        }
        // The pause starts at 0, so the first sound begins as soon as any time has passed.
        if (isPlayingAll && (pause -= Clock::DeltaTime()) < 0) PlayNext();
        for (const Button& button : buttons) button.back->SetPicture(button.source->IsPlaying() ? &green : &white);
        // The line itself holds the history. Each level moves one place to the left, and going
        // upwards reads a point before it is overwritten. The last point then takes the present
        // level, so 240 points reach back 240 frames.
        for (size_t i = 1; i < levels->PointCount(); ++i) levels->SetPoint(i - 1, LevelPlace(i - 1, LevelAt(i)));
        levels->SetPoint(levels->PointCount() - 1, LevelPlace(levels->PointCount() - 1, Audio::Level()));
    }

private:
    struct Button {
        AudioSource* source;
        SpriteRenderer* back;
    };

    static Vector3 LevelPlace(size_t index, float level) {
        return {static_cast<float>(index) / 240 * 108 - 54, 82 + level * 24};
    }
    // Undoes the height given by LevelPlace: a level of 0.5 is drawn at 94 and read back as 0.5.
    // Change 82 and 24 in both.
    float LevelAt(size_t index) const { return (levels->Points()[index].y - 82) / 24; }

    static void AddText(Node& parent, const std::string& text, Vector2 place, float size) {
        Node& node = Node::Create("text", &parent);
        node.SetLocalPosition(place);
        auto& line = node.Add<TextRenderer>();
        line.SetStyle({.size = size, .hasTags = false});
        line.SetSortingOrder(1);
        line.SetText(text);
    }
    AudioSource& AddButton(AudioClip& clip, AudioGroup group, Vector2 place) {
        Node& node = Node::Create(clip.Name(), &Owner());
        node.SetLocalPosition(place);
        auto& back = node.Add<SpriteRenderer>();
        back.SetMode(SpriteMode::Sliced);
        back.SetSize(buttonSize);
        auto& source = node.Add<AudioSource>();
        source.SetClip(&clip);
        source.SetGroup(group);
        AddText(node, clip.Name(), {0, 0.4f}, 3);
        // The picture isn't set here; OnUpdate gives each button the white or green one in every
        // frame.
        buttons.push_back({&source, &back});
        return source;
    }
    void Press(Vector2 place) {
        for (const Button& button : buttons) {
            const Vector2 from = button.source->Owner().Position().XY() - place;
            if (std::abs(from.x) > buttonSize.x / 2 || std::abs(from.y) > buttonSize.y / 2) continue;
            // The first press ends the round and silences everything, so the pressed sound starts
            // from its beginning even if it was the one playing. Later presses switch only their
            // own sound, and several can then play together. A touch beside the buttons changes
            // nothing.
            if (isPlayingAll) StopAll();
            isPlayingAll = false;
            button.source->IsPlaying() ? button.source->Stop() : button.source->Play();
        }
    }
    void PlayNext() {
        StopAll();
        buttons[next].source->Play();
        next = (next + 1) % buttons.size();
        // Each sound gets 0.8 seconds before the next one cuts it off. After the last one, next is
        // back at 0 and the pause of 10 seconds lets it ring before the round starts again.
        pause = next == 0 ? 10 : 0.8f;
    }
    void StopAll() {
        for (const Button& button : buttons) button.source->Stop();
    }

    Sprite& white = PanelSprite("gallery/white", Color::Hex(0xb9c3d9), Color::Hex(0x8793b3), Color::Hex(0xdbe2f0));
    Sprite& green = PanelSprite("gallery/green", Color::Hex(0x45c767), Color::Hex(0x27894a), Color::Hex(0xa9efb6));
    std::vector<Button> buttons;
    LineRenderer* levels = nullptr;
    bool isPlayingAll = true;
    size_t next = 0;
    float pause = 0;
};

const GalleryPage sounds(
    "sounds", "Every sound, in three groups", [](Node& root) { root.Add<SoundBoard>(); }, 10.8);

}  // namespace
