#pragma once

#include "engine/render/Loft.h"
#include "engine/render/SolidForm.h"
#include "engine/scene/Component.h"

namespace Engine {

// A simple body of an opaque colour in a Diorama. A ball is as thick as it is wide.
class Solid final : public Component {
public:
    using Kind = SolidForm::Kind;

    // In the node's space: a foot and a top. A ball has neither faces nor points.
    const Loft& Shape() const;

    Kind Form() const { return form.kind; }
    void SetForm(Kind value) { Change(form.kind, value); }
    Vector3 Size() const { return form.size; }
    void SetSize(Vector3 value) { Change(form.size, value); }
    Vector2 Top() const { return form.top; }
    void SetTop(Vector2 value) { Change(form.top, value); }
    Color Tint() const { return form.color; }
    void SetTint(Color value) { form.color = value; }
    // In units of the diorama.
    float Ink() const { return form.ink; }
    bool CastsShadow() const { return form.castsShadow; }

    void Fields(FieldVisitor& visit) override;

private:
    template <class T>
    void Change(T& field, T value) {
        field = value;
        body = {};
    }

    SolidForm form{.ink = 0.08f};
    mutable Loft body;  // made on first use
};

}  // namespace Engine
