#pragma once

#include <functional>

#include "engine/base/Event.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"

namespace Engine {

// The graphics card: draws every camera's list, and can hand the picture back.
class Graphics {
public:
    // Draws to the open window; without a usable card the game runs unseen.
    static void Start(int width, int height);
    static void Stop();
    // Unseen, the card is opened when it is first needed, which is seldom.
    static bool HasCard();
    // Whether the processor has to do a card's work.
    static bool IsSoftware();

    // The size of the picture in pixels; known without a card, too.
    static int Width();
    static int Height();
    static void Resize(int width, int height);

    // Called by the frame loop: all cameras, then the overlay. Only what differs from the last picture is painted.
    static void DrawFrame();
    // Paints the scene as it is, seen or not.
    static void Paint();
    // False while renderers are asked only to do their part, since nobody sees the picture.
    static bool IsPainting();
    // The next picture is painted whole, and shown in any case: after the window was covered, for example.
    static void Refresh();
    // Every second picture is enough while nobody does anything and figures only breathe.
    static void SetCalm(bool value);
    // Drawn above every camera, in pixels of the screen from the lower left.
    static inline Event<DrawList&> OnDrawOverlay;
    // The last picture that was drawn; empty without a card.
    static Image Picture();

    // Replaces what the texture holds. The list is in its pixels, from the lower left. Nothing happens without a
    // card.
    static void DrawInto(Texture& texture, const std::function<void(DrawList&)>& draw);
    static Image Read(const Texture& texture);

    struct Costs {
        int drawCalls = 0;
        int triangles = 0;
    };
    // Of the last picture that was painted, or of the part that was.
    static Costs LastFrame();
};

}  // namespace Engine
