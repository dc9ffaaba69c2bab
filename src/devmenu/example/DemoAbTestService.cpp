#include "devmenu/example/DemoAbTestService.h"

#include "core/ioc/Services.h"
#include "engine/scene/Asset.h"

namespace UaMenu::Example {

using Modules::General::IAbTestService;
using Modules::General::Services;

DemoAbTestService::DemoAbTestService()
    : manifest(AbTest::AbTestManifestModel::Parse(Engine::Assets::ReadFile("ab_manifest_test.json"))) {}

void DemoAbTestService::Register() {
    if (!Services::GetService<IAbTestService>()) Services::CreateServiceSingleton<IAbTestService, DemoAbTestService>();
}

}  // namespace UaMenu::Example
