#include "GuestBook.h"

#include "apphost/storage/DataModelSingleton.h"

using namespace Modules::Vantor;

namespace {

// Kept in the data folder, as Roaming/Visits.dat.
struct Visits final : Storage::DataModelSingleton<Visits> {
    int count = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(count); }
};

}  // namespace

int GuestBook::NoteVisit() { return ++Visits::Instance().count; }

Foundation::Task<> Reception::ConfigureAsync(IAppHost& appHost) {
    Ioc::AddSingletonService<GuestBook, GuestBook>(appHost.ServiceContainer());
    return Foundation::Task<>::FromResult();
}
