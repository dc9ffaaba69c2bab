#include "core/store/PolymorphicObject.h"

#include "core/store/CustomPlayerPrefs.h"
#include "engine/storage/JsonReader.h"
#include "engine/storage/JsonWriter.h"

namespace Trazzle {

namespace {

constexpr std::string_view ownModule = ", Trazzle, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";

struct ClassNameOnly {
    std::string name;
    void Fields(Engine::FieldVisitor& visit) { visit("AssemblyQualifiedName", name); }
};

}  // namespace

void PolymorphicObject::RefreshAssemblyQualifiedName() {
    AssemblyQualifiedName = Engine::Classes<PolymorphicObject>::NameOf(*this) + std::string(ownModule);
}

void PolymorphicObject::Fields(Engine::FieldVisitor& visit) {
    if (!visit.IsReading()) RefreshAssemblyQualifiedName();
    FIELDS(AssemblyQualifiedName);
}

std::string PolymorphicObject::ToJson() { return Engine::JsonWriter::Write(*this); }

std::shared_ptr<PolymorphicObject> PolymorphicObject::FromJson(std::string_view json) {
    ClassNameOnly stored;
    Engine::JsonReader::Read(json, stored);
    // Only registered classes are made, whatever the text names.
    std::shared_ptr<PolymorphicObject> object =
        Engine::Classes<PolymorphicObject>::Make(stored.name.substr(0, stored.name.find(',')));
    return object && Engine::JsonReader::Read(json, *object) ? object : nullptr;
}

bool PrefsUtility::TryDefineRestoreNeedInt(std::string_view prefsKey, int& previousValue) {
    using Modules::General::CustomPlayerPrefs;
    previousValue = -1;
    if (!CustomPlayerPrefs::HasKey(prefsKey)) return false;
    previousValue = CustomPlayerPrefs::GetInt(prefsKey);
    CustomPlayerPrefs::DeleteKey(prefsKey);
    return true;
}

bool PrefsUtility::TryRestoreInt(std::string_view oldPrefsKey, std::string_view targetPrefsKey) {
    int value = 0;
    if (!TryDefineRestoreNeedInt(oldPrefsKey, value)) return false;
    Modules::General::CustomPlayerPrefs::SetInt(targetPrefsKey, value);
    return true;
}

}  // namespace Trazzle
