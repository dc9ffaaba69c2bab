/*
 * Holds shared ownership of data sources under their identifiers and saves, closes or deletes them
 * together. The bulk calls go through ForAll, which gathers exceptions and throws them as one at
 * the end, so a failing source does not keep the rest from their turn.
 */
#include "apphost/storage/DataSourceHub.h"

namespace Modules::Vantor::Storage {

IDataSource<>& IDataSourceHub::operator[](const std::string& identifier) const {
    const DataSourcePointer found = GetDataSource(identifier);
    if (!found) throw KeyNotFound("There is no data source '" + identifier + "'.");
    return *found;
}

DataSourcePointer DataSourceHub::GetDataSource(const std::string& identifier) const {
    return dataSources.GetOr(identifier, nullptr);
}

void DataSourceHub::Add(const DataSourcePointer& dataSource) {
    if (!dataSource) throw ArgumentNull("dataSource");
    if (!dataSources.Add(dataSource->Identifier(), dataSource))
        throw std::invalid_argument("There is a data source '" + dataSource->Identifier() + "' already.");
}

bool DataSourceHub::Contains(const IDataSource<>& dataSource) const {
    // Compares addresses: another source with the same identifier does not count, and Remove then
    // leaves the registered one alone.
    return GetDataSource(dataSource.Identifier()).get() == &dataSource;
}

bool DataSourceHub::Remove(const IDataSource<>& dataSource) {
    // The key is copied because Identifier refers into the source, which may be destroyed while
    // the map removes it.
    return Contains(dataSource) && dataSources.Remove(std::string(dataSource.Identifier()));
}

std::vector<DataSourcePointer> DataSourceHub::All() const {
    std::vector<DataSourcePointer> all;
    for (const auto& [identifier, dataSource] : dataSources) all.push_back(dataSource);
    return all;
}

template <class Work>
void DataSourceHub::ForAll(const char* method, Work work) const {
    std::vector<std::exception_ptr> errors;
    // All gives a copy, whose pointers keep the sources alive and the loop valid even if the work
    // changes the hub.
    for (const DataSourcePointer& dataSource : All()) {
        try {
            work(*dataSource);
        } catch (...) {
            errors.push_back(std::current_exception());
        }
    }
    if (!errors.empty())
        throw AggregateException(std::string("One or more exceptions occurred in method '") + method + "'.",
                                 std::move(errors));
}

void DataSourceHub::SaveAll() {
    // A false from Save, as from a source with nothing loaded, is no error here.
    ForAll("SaveAll", [](IDataSource<>& dataSource) { dataSource.Save(); });
}
void DataSourceHub::CloseAll(bool save) {
    ForAll("CloseAll", [save](IDataSource<>& dataSource) { dataSource.Close(save); });
}
void DataSourceHub::DeleteAll() {
    ForAll("DeleteAll", [](IDataSource<>& dataSource) { dataSource.Delete(); });
}

}  // namespace Modules::Vantor::Storage
