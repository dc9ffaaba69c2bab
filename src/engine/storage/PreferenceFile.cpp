#include "engine/storage/PreferenceFile.h"

#include <sqlite3.h>

#include <filesystem>

#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

namespace Engine {

namespace {

bool IsDamage(int result) { return (result & 0xff) == SQLITE_CORRUPT || (result & 0xff) == SQLITE_NOTADB; }

class Statement {
public:
    Statement(sqlite3* connection, const char* text) {
        result = sqlite3_prepare_v2(connection, text, -1, &statement, nullptr);
    }
    ~Statement() { sqlite3_finalize(statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    // True for each row; then Result tells how it ended.
    bool Step() {
        if (result == SQLITE_OK || result == SQLITE_ROW) result = sqlite3_step(statement);
        return result == SQLITE_ROW;
    }
    int Result() const { return result == SQLITE_DONE ? SQLITE_OK : result; }
    int Execute() {
        Step();
        const int outcome = Result();
        if (outcome == SQLITE_OK) result = sqlite3_reset(statement);
        return outcome;
    }

    void Bind(int place, const std::string& text) {
        sqlite3_bind_text(statement, place, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
    }
    void Bind(int place, int32_t number) { sqlite3_bind_int(statement, place, number); }
    // One that is no number is stored as null.
    void Bind(int place, float number) { sqlite3_bind_double(statement, place, number); }

    std::string Text(int column) const {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        return std::string(text ? text : "", static_cast<size_t>(sqlite3_column_bytes(statement, column)));
    }
    PreferenceValue Value(int column) const {
        switch (sqlite3_column_type(statement, column)) {
            case SQLITE_INTEGER:
                return sqlite3_column_int(statement, column);
            case SQLITE_FLOAT:
                return static_cast<float>(sqlite3_column_double(statement, column));
            case SQLITE_NULL:
                return std::numeric_limits<float>::quiet_NaN();
            default:
                return Text(column);
        }
    }

private:
    sqlite3_stmt* statement = nullptr;
    int result;
};

}  // namespace

void PreferenceFile::Close::operator()(sqlite3* open) const { sqlite3_close(open); }

PreferenceMap PreferenceFile::Load() {
    PreferenceMap values;
    int result = Open();
    if (result == SQLITE_OK) result = ReadAll(values, "ASC");
    if (IsDamage(result)) {
        // From the other end, too: the damage may lie between.
        if (connection) ReadAll(values, "DESC");
        SetAside();
        if (Open() == SQLITE_OK) WriteEverything(values);
    } else if (result != SQLITE_OK) {
        Log::Once(LogType::Error, "Nothing can be saved to " + path + ": " + sqlite3_errstr(result));
        if (OpenToRead() == SQLITE_OK) ReadAll(values, "ASC");
        connection = nullptr;
    }
    return values;
}

bool PreferenceFile::Write(const PreferenceMap& values, const std::unordered_set<std::string>& keys) {
    const bool isGone = !std::filesystem::exists(path);
    if (isGone) connection = nullptr;
    int result = connection ? SQLITE_OK : Open();
    if (result == SQLITE_OK) result = isGone ? WriteEverything(values) : WriteAll(values, keys);
    if (IsDamage(result)) {
        SetAside();
        result = Open();
        if (result == SQLITE_OK) result = WriteEverything(values);
    }
    if (result != SQLITE_OK)
        Log::Once(LogType::Error, "Nothing can be saved to " + path + ": " + sqlite3_errstr(result));
    return result == SQLITE_OK;
}

int PreferenceFile::Open() {
    sqlite3* opened = nullptr;
    int result = sqlite3_open_v2(path.c_str(), &opened, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
    connection.reset(opened);
    if (result == SQLITE_OK) {
        sqlite3_busy_timeout(opened, 500);
        // The log is on the disk before a save returns.
        result =
            Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;"
                "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
    }
    if (result != SQLITE_OK) connection = nullptr;
    return result;
}

// Without any lock or log beside the file, so that it works in a folder that cannot be written.
int PreferenceFile::OpenToRead() {
    std::string address = "file:";
    for (const char c : path) {
        if (c == '%' || c == '?' || c == '#') {
            address += Format("%{0:X2}", static_cast<int>(c));
        } else {
            address += c;
        }
    }
    sqlite3* opened = nullptr;
    const int result =
        sqlite3_open_v2((address + "?immutable=1").c_str(), &opened, SQLITE_OPEN_READONLY | SQLITE_OPEN_URI, nullptr);
    connection.reset(opened);
    return result;
}

int PreferenceFile::ReadAll(PreferenceMap& values, const char* order) {
    Statement rows(connection.get(), (std::string("SELECT key, value FROM preferences ORDER BY key ") + order).c_str());
    while (rows.Step()) values.insert_or_assign(rows.Text(0), rows.Value(1));
    return rows.Result();
}

int PreferenceFile::WriteAll(const PreferenceMap& values, const std::unordered_set<std::string>& keys) {
    int result = Run("BEGIN IMMEDIATE");
    if (result != SQLITE_OK) return result;
    {
        Statement store(connection.get(), "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
        Statement remove(connection.get(), "DELETE FROM preferences WHERE key = ?");
        for (const std::string& key : keys) {
            const auto found = values.find(key);
            Statement& change = found == values.end() ? remove : store;
            change.Bind(1, key);
            if (found != values.end()) std::visit([&](const auto& value) { change.Bind(2, value); }, found->second);
            result = change.Execute();
            if (result != SQLITE_OK) break;
        }
    }
    if (result == SQLITE_OK) result = Run("COMMIT");
    if (result != SQLITE_OK) Run("ROLLBACK");
    return result;
}

int PreferenceFile::WriteEverything(const PreferenceMap& values) {
    std::unordered_set<std::string> keys;
    for (const auto& [key, value] : values) keys.insert(key);
    return WriteAll(values, keys);
}

int PreferenceFile::Run(const char* statements) {
    return sqlite3_exec(connection.get(), statements, nullptr, nullptr, nullptr);
}

void PreferenceFile::SetAside() {
    connection = nullptr;
    const std::string kept = path + ".damaged-" + std::to_string(Clock::UtcNow().ToBinary() & 0x3fff'ffff'ffff'ffff);
    std::error_code error;
    std::filesystem::rename(path, kept, error);
    for (const char* side : {"-wal", "-shm"}) {
        std::error_code absent;
        std::filesystem::rename(path + side, kept + side, absent);
    }
    Log::Error("The saved preferences were damaged and are kept as " + kept + (error ? ": " + error.message() : ""));
}

}  // namespace Engine
