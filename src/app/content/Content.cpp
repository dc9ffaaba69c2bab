/*
 * Gives static access to the content storage and to the management object built on it, both
 * through the one instance.
 */
#include "app/content/Content.h"

#include "app/content/ContentManagement.h"
#include "app/content/ContentStorage.h"

namespace Trazzle {

static const Engine::ComponentClass<Content> content("Content");

Content::Content() = default;
Content::~Content() = default;

ContentStorage& Content::Storage() { return *Instance()->contentStorage; }
ContentManagement& Content::Management() { return *Instance()->contentManagement; }

// Has to run before the first call of Management, and after contentStorage has been filled,
// because the new object is given the storage itself.
void Content::Initialize() { contentManagement = std::make_unique<ContentManagement>(*contentStorage); }

void Content::Fields(Engine::FieldVisitor& visit) { visit("contentStorage", contentStorage); }

}  // namespace Trazzle
