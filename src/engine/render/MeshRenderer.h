#pragma once

#include "engine/render/Mesh.h"
#include "engine/render/Renderer.h"

namespace Engine {

// Draws a body as the node turns it, in the colours of a material with the shader "Toon".
class MeshRenderer final : public Renderer {
public:
    // Nothing is shown without one.
    Mesh* Body() const { return mesh.Get(); }
    void SetBody(Mesh* value) { mesh = value; }

    Rect Bounds() const override;
    void Draw(DrawList& list) override;
    void Fields(FieldVisitor& visit) override;

protected:
    const Material& PlainMaterial() const override;

private:
    Ref<Mesh> mesh;
};

}  // namespace Engine
