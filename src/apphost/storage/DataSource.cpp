/*
 * Passes a model's Close and Save on to its source, when it has one.
 */
#include "apphost/storage/DataSource.h"

#include "apphost/utilities/TypeNameHelper.h"

namespace Modules::Vantor::Storage {

void DataModel::Close() {
    // The source lets go of its pointer; this one holds the model until the end.
    const auto keep = weak_from_this().lock();
    if (DataSource()) DataSource()->Close(true);
}

bool DataModel::Save() { return DataSource() && DataSource()->Save(); }

std::string DataSourceUtilities::GetIdentifierFromType(const std::type_info& type) {
    return TypeNameHelper::GetTypeDisplayName(type, false);
}

}  // namespace Modules::Vantor::Storage
