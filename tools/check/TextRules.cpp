/*
 * Measures the texts of a template in each language and notes those whose lines outgrow their box.
 * CheckFrames copies the tree below one shared inactive frame, switches the language, and asks
 * every text for its bounds again after each switch.
 */
#include <cmath>

#include "Rules.h"
#include "engine/scene/Template.h"
#include "engine/text/Localization.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiText.h"

using namespace Engine;
using namespace Trazzle;

// A text would stick out of its frame in one of the languages.

namespace {

// As wide as the narrowest screen. Nothing below it runs.
Node& Frame() {
    static const Ref<Node> frame = [] {
        Node& made = Node::Create("frame");
        made.SetActive(false);
        RectTransform::Of(made).SetSizeDelta(Canvas::DefaultReferenceSize);
        return &made;
    }();
    return *frame;
}

void CheckFrames(Template& tree, Problems& problems) {
    if (!tree.Root().GetBelow<UiText>(true)) return;
    // The template itself stays untouched; only this copy is measured and destroyed.
    Node& copy = Instantiate(tree.Root(), &Frame());
    std::vector<UiText*> texts;
    for (UiText* text : copy.GetAllBelow<UiText>(true)) {
        if (!text->Term().empty()) texts.push_back(text);
    }
    for (const std::string& language : Localization::Languages()) {
        Localization::SetLanguage(language);
        for (UiText* text : texts) {
            const Vector2 room = text->Box().Size();
            const Rect lines = text->Lines().Bounds();
            // One unit of excess is allowed: in a box 200 wide, lines of 201 pass and lines of
            // 201.5 are noted.
            if (lines.width <= room.x + 1 && lines.height <= room.y + 1) continue;
            problems.push_back(Format("{0}: the {1} text \"{2}\" takes {3} x {4} of {5} x {6}", text->Owner().Name(),
                                      language, text->Text(), std::ceil(lines.width), std::ceil(lines.height), room.x,
                                      room.y));
        }
    }
    // The language is shared by the whole program, so the first one is put back for whatever runs
    // next.
    Localization::SetLanguage(Localization::Languages().front());
    copy.DestroyNow();
}

const ContentCheck frames([](Template& tree, Problems& problems) { CheckFrames(tree, problems); });

}  // namespace
