#pragma once

#include <array>

#include "engine/render/FlatShape.h"
#include "engine/render/Mesh.h"

namespace Engine {

// A body as it is seen from one side: its outline, and the faces that look at the viewer, in the colours of a material
// with the shader "Toon".
class MeshShape {
public:
    // How a body is turned, and from where it is seen.
    struct View {
        Matrix turn;         // without a place
        float distance = 0;  // of the eye, in units of the body; 0 is so far away that nothing looks smaller behind
        float pixel = 0;

        bool operator==(const View&) const = default;
    };

    // Made anew when nothing like it was drawn just before. Another material than one for bodies counts as the plain
    // one.
    static const MeshShape& Of(Mesh& mesh, const Material* material, const View& view);
    static const Material& PlainMaterial();

    void Draw(DrawList& list, const SortKey& key, const DrawState& state, Vector3 place, float alpha = 1) const;

private:
    void Build(const Material& material);
    Vector3 Seen(Vector3 point) const;

    Ref<Mesh> mesh;
    std::array<Color, ShaderInfo::MostValues> look;
    View view;
    FlatShape drawn;
};

}  // namespace Engine
