/*
 * Stores one value as text under a key. The text of a string serializer goes in as it is; the
 * bytes of a stream serializer are wrapped in Base64, since the storage is given strings. Read and
 * Write make that choice in the same order, and both log the exceptions they catch and return
 * false.
 */
#include "apphost/storage/KeyValueDataSource.h"

#include "apphost/Errors.h"
#include "apphost/io/Base64.h"
#include "apphost/utilities/TypeNameHelper.h"
#include "engine/base/Log.h"

namespace Modules::Vantor::Storage {

using Engine::Log;
using Serialization::IStreamSerializer;
using Serialization::IStringSerializer;
using Serialization::ValueView;

DataSourceEntry::DataSourceEntry(std::string key, std::shared_ptr<IKeyValueStorage> storage,
                                 std::shared_ptr<Serialization::ISerializer> serializer)
    : Key(std::move(key)), Serializer(std::move(serializer)), Storage(std::move(storage)) {
    // A key of nothing but spaces, tabs and line breaks counts as missing.
    if (Key.find_first_not_of(" \t\r\n") == std::string::npos) throw ArgumentNull("key");
    if (!Storage) throw ArgumentNull("storage");
    if (!Serializer) throw ArgumentNull("serializer");
}

bool DataSourceEntry::Read(const ValueView& value) const {
    try {
        std::string text;
        // An absent key is an ordinary case and leaves no line in the log.
        if (!Storage->TryGetValue(Key, text)) return false;
        // Strings come first, as in Write; in another order a serializer with both interfaces
        // would have its plain text decoded as Base64.
        if (const auto* strings = dynamic_cast<const IStringSerializer*>(Serializer.get()))
            return strings->Deserialize(text, value);
        if (const auto* streams = dynamic_cast<const IStreamSerializer*>(Serializer.get())) {
            Io::MemoryStream bytes(Io::Base64::FromBase64(text));
            return streams->Deserialize(bytes, value);
        }
        Log::Error("Unsupported serializer type: " + TypeNameHelper::GetTypeDisplayName(Serializer.get()));
    } catch (const ArgumentNull&) {
        Log::Error("Failed to get data. Key is null");
        LogException(std::current_exception());
    } catch (const KeyNotFound&) {
        Log::Error("Failed to get data by key '" + Key + "'");
        LogException(std::current_exception());
    } catch (const std::exception&) {
        Log::Error("Failed to deserialize object from data by key '" + Key + "'. See below for details.");
        LogException(std::current_exception());
    }
    return false;
}

bool DataSourceEntry::Write(const ValueView& value) const {
    try {
        if (const auto* strings = dynamic_cast<const IStringSerializer*>(Serializer.get())) {
            // Serializing ends before Set begins, so an exception from it leaves the stored value
            // as it was.
            Storage->Set(Key, strings->Serialize(value));
        } else if (const auto* streams = dynamic_cast<const IStreamSerializer*>(Serializer.get())) {
            Io::MemoryStream bytes;
            streams->Serialize(bytes, value);
            // The bytes 1, 2, 3 are stored as "AQID", which Read turns back into the same three.
            Storage->Set(Key, Io::Base64::ToBase64(bytes.Bytes()));
        } else {
            Log::Error("Unsupported serializer type: '" + TypeNameHelper::GetTypeDisplayName(Serializer.get()));
            return false;
        }
        // Set and Save share the try, so true means that both returned without an exception.
        Storage->Save();
        return true;
    } catch (const ArgumentNull&) {
        Log::Error("Failed to set data. Key is null.");
        LogException(std::current_exception());
    } catch (const std::exception&) {
        Log::Error("Failed to serialize object for key '" + Key + "'. See below for details.");
        LogException(std::current_exception());
    }
    return false;
}

}  // namespace Modules::Vantor::Storage
