#include "devmenu/controls/ColorPicker.h"

#include <algorithm>

#include "devmenu/controls/ShaderUtils.h"

namespace DevMenu {

using Engine::Color;
using Engine::Gradient;

static const Engine::ComponentClass<ColorPicker> colorPicker("ColorPicker");

namespace {

// All from 0 to 1.
struct Hsv {
    float hue;
    float saturation;
    float brightness;
};

Color ToColor(Hsv hsv, float alpha = 1) {
    const auto channel = [&](float offset) {
        const float place = Engine::Repeat(hsv.hue * 6 + offset, 6);
        const float share = Engine::Clamp01(std::min(place, 4 - place));
        return hsv.brightness * (1 - hsv.saturation * share);
    };
    return {channel(5), channel(3), channel(1), alpha};
}

Hsv ToHsv(Color color) {
    const float high = std::max({color.r, color.g, color.b});
    const float spread = high - std::min({color.r, color.g, color.b});
    if (spread <= 0) return {0, 0, high};
    const float sector = high == color.r   ? (color.g - color.b) / spread
                         : high == color.g ? 2 + (color.b - color.r) / spread
                                           : 4 + (color.r - color.g) / spread;
    return {Engine::Repeat(sector / 6, 1), spread / high, high};
}

Gradient Rainbow() {
    std::vector<Gradient::ColorKey> keys;
    for (int i = 0; i <= 6; ++i) {
        const float place = static_cast<float>(i) / 6;
        keys.push_back({ToColor({place, 1, 1}), place});
    }
    Gradient gradient;
    gradient.SetKeys(keys, {{1, 0}});
    return gradient;
}

}  // namespace

void ColorPicker::Bar::Paint(const Gradient& gradient) {
    constexpr int width = 128;
    if (texture) {
        texture->Set(ColorSchemeEditor::ShaderUtils::GenerateImageFromGradient(gradient, width, 1));
    } else {
        texture = ColorSchemeEditor::ShaderUtils::GenerateTextureFromGradient(gradient, width, 1);
        picture->SetPicture(texture.get());
    }
}

void ColorPicker::OnCreated() {
    hue.Paint(Rainbow());
    Show();
    for (const Bar* bar : {&hue, &saturation, &brightness})
        bar->slider->OnValueChanged.Add(this, &ColorPicker::Slider_OnValueChanged);
}

void ColorPicker::SetCurrentColor(Color value) {
    if (value == color) return;
    color = value;
    Show();
    OnColorChanged.Raise(color);
}

void ColorPicker::Slider_OnValueChanged(float) {
    if (isShowing) return;
    const Hsv chosen{hue.slider->Value(), saturation.slider->Value(), brightness.slider->Value()};
    SetCurrentColor(ToColor(chosen, color.a));
    Show();  // the other bars, when the colour has stayed
}

// What the colour doesn't say, such as the hue of a grey, stays as it was chosen.
void ColorPicker::Show() {
    Hsv shown{hue.slider->Value(), saturation.slider->Value(), brightness.slider->Value()};
    if (!Engine::Approximately(ToColor(shown, color.a), color)) {
        const Hsv own = ToHsv(color);
        shown.brightness = own.brightness;
        if (own.brightness > 0) shown.saturation = own.saturation;
        if (own.saturation > 0) shown.hue = own.hue;
    }
    isShowing = true;
    hue.slider->SetValue(shown.hue);
    saturation.slider->SetValue(shown.saturation);
    brightness.slider->SetValue(shown.brightness);
    isShowing = false;
    saturation.Paint({ToColor({shown.hue, 0, shown.brightness}), ToColor({shown.hue, 1, shown.brightness})});
    brightness.Paint({Color(0, 0, 0), ToColor({shown.hue, shown.saturation, 1})});
    if (sample) sample->SetTint(color);
}

void ColorPicker::Fields(Engine::FieldVisitor& visit) { FIELDS(hue, saturation, brightness, sample); }

}  // namespace DevMenu
