/*
 * Registers the Content component and gives static access to its storage and to the factory built
 * on that storage.
 */
#include "game/content/Content.h"

#include "game/content/ContentManagement.h"
#include "game/content/ContentStorage.h"

namespace Trazzle {

static const Engine::ComponentClass<Content> content("Content");

// Defined here because the unique_ptr needs the complete ContentManagement, which the header only
// declares.
Content::Content() = default;
Content::~Content() = default;

ContentStorage& Content::Storage() { return *Instance()->contentStorage; }
ContentManagement& Content::Management() { return *Instance()->contentManagement; }

// Needs contentStorage to be set already, since it is dereferenced here. Management() may be
// called only after this has run, as there is no factory before.
void Content::Initialize() { contentManagement = std::make_unique<ContentManagement>(*contentStorage); }

void Content::Fields(Engine::FieldVisitor& visit) { FIELDS(contentStorage); }

}  // namespace Trazzle
