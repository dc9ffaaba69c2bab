/*
 * Keeps the parameters of a shader by slot and finds them by name. Getters and setters go through
 * Find, which also checks the kind, so a colour can't be written over a texture's slot number.
 * UseShader sets up both arrays and has to run before any parameter is touched; the constructor
 * and Fields see to that.
 */
#include "engine/render/Material.h"

#include "engine/base/Log.h"
#include "engine/storage/ContentReader.h"

namespace Engine {

static const RecordAsset<Material> material("material");

Material::Material(std::string_view shader, BlendMode blend) : blend(blend) { UseShader(shader); }

// The constructor first fills in the shader's initial values; the two assignments then replace
// them. Textures themselves are not copied, only the references to them.
std::unique_ptr<Material> Material::Copy() const {
    auto copy = std::make_unique<Material>(shader->name, blend);
    copy->values = values;
    copy->textures = textures;
    return copy;
}

void Material::UseShader(std::string_view name) {
    shader = &ShaderInfo::Find(name);
    // Slots the shader has no parameter for are cleared too, since LooksLike compares the whole
    // arrays.
    values.fill({0, 0, 0, 0});
    textures.fill(nullptr);
    for (const ShaderParameter& parameter : shader->parameters) {
        if (parameter.kind != Kind::Texture) values[parameter.slot] = parameter.initial;
    }
}

// A known name of another kind is refused like an unknown one. The caller gets null, so getters
// answer with a zero, a default colour or no texture, and setters change nothing.
const ShaderParameter* Material::Find(std::string_view parameter, Kind kind) const {
    const ShaderParameter* found = shader->Parameter(parameter);
    if (found && found->kind == kind) return found;
    Log::Once(LogType::Error,
              "The shader " + std::string(shader->name) + " has no such parameter: " + std::string(parameter));
    return nullptr;
}

float Material::GetFloat(std::string_view parameter) const {
    const ShaderParameter* found = Find(parameter, Kind::Float);
    return found ? values[found->slot].r : 0;
}
Color Material::GetColor(std::string_view parameter) const {
    const ShaderParameter* found = Find(parameter, Kind::Color);
    return found ? values[found->slot] : Color();
}
Texture* Material::GetTexture(std::string_view parameter) const {
    const ShaderParameter* found = Find(parameter, Kind::Texture);
    return found ? textures[found->slot].Get() : nullptr;
}
void Material::SetFloat(std::string_view parameter, float value) {
    if (const ShaderParameter* found = Find(parameter, Kind::Float)) values[found->slot].r = value;
}
void Material::SetColor(std::string_view parameter, Color value) {
    if (const ShaderParameter* found = Find(parameter, Kind::Color)) values[found->slot] = value;
}
void Material::SetTexture(std::string_view parameter, Texture* value) {
    if (const ShaderParameter* found = Find(parameter, Kind::Texture)) textures[found->slot] = value;
}

bool Material::LooksLike(const Material& other) const {
    // Shaders are compared by address, and textures by reference rather than by their pixels.
    return this == &other ||
           (shader == other.shader && blend == other.blend && values == other.values && textures == other.textures);
}

Material& Material::Default() {
    static Material& material = *new Material;  // references may outlive every static object
    return material;
}

void Material::Fields(FieldVisitor& visit) {
    std::string name(shader->name);
    // The shader comes first because it decides which parameters are visited below.
    visit("shader", name);
    // Another shader resets all values before the new ones are read. With the same name the
    // present values stay, and a visitor that leaves the name alone changes nothing here.
    if (name != shader->name) UseShader(name);
    FIELDS(blend);
    for (const ShaderParameter& parameter : shader->parameters) {
        switch (parameter.kind) {
            case Kind::Float:
                visit(parameter.name, values[parameter.slot].r);
                break;
            case Kind::Color:
                visit(parameter.name, values[parameter.slot]);
                break;
            case Kind::Texture:
                visit(parameter.name, textures[parameter.slot]);
                break;
        }
    }
}

}  // namespace Engine
