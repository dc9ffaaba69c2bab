#pragma once

#include <memory>

#include "core/init/SingletonSceneActor.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

class ContentManagement;
class ContentStorage;

// Gives everybody the registry of templates, and the factory that makes objects of them.
class Content final : public Modules::General::SingletonSceneActor<Content>, public IInitializable {
public:
    Content();
    ~Content() override;

    static ContentStorage& Storage();
    static ContentManagement& Management();

    void Initialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<ContentStorage> contentStorage;
    std::unique_ptr<ContentManagement> contentManagement;
};

}  // namespace Trazzle
