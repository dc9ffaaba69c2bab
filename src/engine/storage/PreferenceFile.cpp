/*
 * Keeps the preferences in one SQLite table and rebuilds the file when it is damaged. Load
 * completes a repair that was cut off, then reads all rows; damage leads to a rebuild from the
 * rows that could be read, and other failures, except a lock, to an attempt at reading only. Write
 * stores the given keys in one transaction, or the whole map when the file has gone. The flags
 * isDamaged and isUnread and the last outcome carry over from one call to the next.
 */
#include "engine/storage/PreferenceFile.h"

#include <sqlite3.h>

#include <filesystem>

#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/storage/WholeFile.h"

namespace Engine {

namespace {

namespace fs = std::filesystem;

// A file with this ending is a complete replacement that has still to take the place of the real
// one.
constexpr const char* repairedMark = ".repaired";

// The low byte is the primary code, extended ones add detail above it: 517 & 0xff is 5,
// SQLITE_BUSY.
bool IsDamage(int result) { return (result & 0xff) == SQLITE_CORRUPT || (result & 0xff) == SQLITE_NOTADB; }
bool IsLocked(int result) { return (result & 0xff) == SQLITE_BUSY || (result & 0xff) == SQLITE_LOCKED; }

// Owns a prepared statement and its latest result code. When preparing fails, Step does nothing
// and Result hands on that failure, so the constructor needs no check of its own.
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
        // Makes the statement ready for the next key, and puts the result back to SQLITE_OK,
        // without which Step would not run it again.
        if (outcome == SQLITE_OK) result = sqlite3_reset(statement);
        return outcome;
    }

    void Bind(int place, const std::string& text) {
        // SQLITE_STATIC makes no copy: the text must stay alive and unchanged until the statement
        // has run.
        sqlite3_bind_text(statement, place, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
    }
    void Bind(int place, int32_t number) { sqlite3_bind_int(statement, place, number); }
    // One that is no number is stored as null.
    void Bind(int place, float number) { sqlite3_bind_double(statement, place, number); }

    std::string Text(int column) const {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        // The length is asked after the text, since the conversion to text can change it.
        return std::string(text ? text : "", static_cast<size_t>(sqlite3_column_bytes(statement, column)));
    }
    PreferenceValue Value(int column) const {
        switch (sqlite3_column_type(statement, column)) {
            case SQLITE_INTEGER:
                return sqlite3_column_int(statement, column);
            case SQLITE_FLOAT:
                return static_cast<float>(sqlite3_column_double(statement, column));
            case SQLITE_NULL:
                // SQLite stores a bound NaN as null, so a null comes back as NaN.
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

// sqlite3_close refuses while a statement is still prepared, so each Statement must end before its
// connection is dropped.
void PreferenceFile::Close::operator()(sqlite3* open) const { sqlite3_close(open); }

std::optional<PreferenceMap> PreferenceFile::Load() {
    // Before Open, so that a finished replacement is in place when the file is read.
    FinishRepair();
    PreferenceMap values;
    int result = Open();
    if (result == SQLITE_OK) result = ReadAll(values, "ASC");
    if (IsLocked(result)) {
        connection = nullptr;
        // Nothing is known while somebody else holds the lock; a new file gives an empty map
        // instead.
        return std::nullopt;
    }
    if (IsDamage(result)) {
        // From the other end, too: the damage may lie between.
        if (connection) ReadAll(values, "DESC");
        // The rows that were read are returned even when the repair fails; isDamaged then stays
        // set and the next Write tries again.
        Tell(Repair(values));
    } else if (!Tell(result)) {
        ReadOnly(values);
    }
    return values;
}

bool PreferenceFile::Write(const PreferenceMap& values, const std::unordered_set<std::string>& keys,
                           bool shouldWaitForDisk) {
    // The values in memory may lack some that are in the file, so it is not written to.
    if (isUnread) return false;
    if (isDamaged) return Tell(Repair(values));
    std::error_code unknown;  // a folder without rights, or one that has gone
    // A check that fails does not count as gone.
    const bool isGone = !fs::exists(path, unknown) && !unknown;
    // The open connection would still belong to the removed file. The new one starts with an empty
    // table, which the given keys alone would not fill.
    if (isGone) connection = nullptr;
    int result = connection ? SQLITE_OK : Open();
    // With a write-ahead log, FULL syncs at each commit. NORMAL leaves that to the checkpoints, so
    // a power cut can lose the latest commits but does not damage the file.
    if (result == SQLITE_OK)
        result = Run(shouldWaitForDisk ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = NORMAL");
    if (result == SQLITE_OK) result = isGone ? WriteEverything(values) : WriteAll(values, keys);
    // The rebuilt file is made from the whole map, so it includes the change that has just failed.
    if (IsDamage(result)) result = Repair(values);
    return Tell(result);
}

bool PreferenceFile::Tell(int outcome) {
    lastOutcome = outcome;
    if (outcome == SQLITE_OK) return true;
    Log::Once(LogType::Error, "Nothing can be saved to " + path + ": " + sqlite3_errstr(outcome));
    return false;
}

bool PreferenceFile::IsDiskFull() const {
    if (IsWritable()) return false;
    // A disk can be full in many ways; most of them are told as a failure of no kind.
    constexpr uintmax_t least = 64 << 10;
    std::error_code unknown;
    const fs::space_info space = fs::space(fs::path(path).parent_path(), unknown);
    // Either SQLite said so, or fewer than 65536 bytes are left. When the space cannot be asked,
    // only the first counts.
    return (lastOutcome & 0xff) == SQLITE_FULL || (!unknown && space.available < least);
}

int PreferenceFile::Open() { return OpenAt(path, "WAL"); }

int PreferenceFile::OpenAt(const std::string& place, const char* journal) {
    sqlite3* opened = nullptr;
    int result = sqlite3_open_v2(place.c_str(), &opened, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
    // A failed open usually gives a handle too, and that has to be closed as well.
    connection.reset(opened);
    if (result == SQLITE_OK) {
        // Waits up to half a second for another's lock before it gives up with SQLITE_BUSY.
        sqlite3_busy_timeout(opened, 500);
        // The log is on the disk before a save returns.
        result = Run(("PRAGMA journal_mode = " + std::string(journal) +
                      "; PRAGMA synchronous = FULL;"
                      "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID")
                         .c_str());
    }
    if (result != SQLITE_OK) connection = nullptr;
    return result;
}

// With the log first: without it the file may be older than what was saved last.
void PreferenceFile::ReadOnly(PreferenceMap& values) {
    std::error_code unknown;
    const bool isNew = !fs::exists(path, unknown) && !unknown;
    const auto logSize = fs::file_size(path + "-wal", unknown);
    // A missing log makes file_size fail, which counts as no log.
    const bool hasLog = !unknown && logSize > 0;
    const auto read = [&](const char* options, int mode) {
        return OpenToRead(options, mode) == SQLITE_OK && ReadAll(values, "ASC") == SQLITE_OK;
    };
    // On a full disk there is no room for the file that several readers would share; a folder without rights takes no
    // lock.
    const bool isWhole = isNew || read("", SQLITE_OPEN_READWRITE) || read("", SQLITE_OPEN_READONLY) ||
                         (read("?immutable=1", SQLITE_OPEN_READONLY) && !hasLog);
    // The last attempt, immutable, passes over both locks and log. Its rows are kept in any case,
    // but with a log waiting they do not count as whole, and Write then refuses.
    isUnread = !isWhole;
    // Write must not go on with a connection that was opened for this reading.
    connection = nullptr;
    if (isUnread) Log::Error("What is saved cannot be read, and is left as it is: " + path);
}

int PreferenceFile::OpenToRead(const char* options, int mode) {
    std::string address = "file:";
    for (const char c : path) {
        // These have a meaning of their own in a URI: "a?b" becomes "a%3Fb".
        if (c == '%' || c == '?' || c == '#') {
            address += Format("%{0:X2}", static_cast<int>(c));
        } else {
            address += c;
        }
    }
    sqlite3* opened = nullptr;
    const int result = sqlite3_open_v2((address + options).c_str(), &opened, mode | SQLITE_OPEN_URI, nullptr);
    connection.reset(opened);
    // Set before the first read, exclusive locking lets SQLite hold the log's index in its own
    // memory, without a -shm file.
    const bool isAlone = result == SQLITE_OK && mode == SQLITE_OPEN_READWRITE;
    return isAlone ? Run("PRAGMA locking_mode = EXCLUSIVE") : result;
}

// Rows read before an error stay in the map. If b cannot be read among a, b and c, ASC still gives
// a, and DESC adds c.
int PreferenceFile::ReadAll(PreferenceMap& values, const char* order) {
    Statement rows(connection.get(), (std::string("SELECT key, value FROM preferences ORDER BY key ") + order).c_str());
    while (rows.Step()) values.insert_or_assign(rows.Text(0), rows.Value(1));
    return rows.Result();
}

int PreferenceFile::WriteAll(const PreferenceMap& values, const std::unordered_set<std::string>& keys) {
    // Takes the write lock at once, so a busy file is noticed before anything is changed.
    int result = Run("BEGIN IMMEDIATE");
    if (result != SQLITE_OK) return result;
    {
        Statement store(connection.get(), "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
        Statement remove(connection.get(), "DELETE FROM preferences WHERE key = ?");
        for (const std::string& key : keys) {
            const auto found = values.find(key);
            // A key that is not among the values has been removed. Deleting one that was not
            // stored succeeds as well.
            Statement& change = found == values.end() ? remove : store;
            change.Bind(1, key);
            if (found != values.end()) std::visit([&](const auto& value) { change.Bind(2, value); }, found->second);
            result = change.Execute();
            if (result != SQLITE_OK) break;
        }
    }
    if (result == SQLITE_OK) result = Run("COMMIT");
    // A COMMIT that fails can leave the transaction open. The first failure is the one returned.
    if (result != SQLITE_OK) Run("ROLLBACK");
    return result;
}

// Deletes nothing, so it relies on a table that is still empty.
int PreferenceFile::WriteEverything(const PreferenceMap& values) {
    std::unordered_set<std::string> keys;
    for (const auto& [key, value] : values) keys.insert(key);
    return WriteAll(values, keys);
}

int PreferenceFile::Run(const char* statements) {
    return sqlite3_exec(connection.get(), statements, nullptr, nullptr, nullptr);
}

// The new file is whole before the damaged one gives way, and the last name says so: whenever this is cut off, the next
// start has one of them.
int PreferenceFile::Repair(const PreferenceMap& values) {
    // Cleared only when the new file has been opened, so a failure on the way brings the next
    // Write back here.
    isDamaged = true;
    connection = nullptr;
    const std::string fresh = path + ".new";
    std::error_code none;
    fs::remove(fresh, none);
    // SQLite would roll a leftover journal back into the new file of the same name.
    fs::remove(fresh + "-journal", none);
    // Without a write-ahead log the finished database is a single file, which one rename can move.
    int result = OpenAt(fresh, "DELETE");
    if (result == SQLITE_OK) result = WriteEverything(values);
    connection = nullptr;
    if (result != SQLITE_OK) {
        fs::remove(fresh, none);
        return result;
    }
    // The turning point: before it the old file counts, after it FinishRepair completes the
    // exchange, now or at the next start.
    fs::rename(fresh, path + repairedMark, none);
    if (none) return SQLITE_IOERR;
    FinishRepair();
    result = Open();
    isDamaged = result != SQLITE_OK;
    return result;
}

void PreferenceFile::FinishRepair() {
    std::error_code problem;
    const std::string repaired = path + repairedMark;
    if (!fs::exists(repaired, problem)) return;
    SetAside();
    // If the damaged file could not be moved away, the replacement keeps its mark for a later try.
    if (!fs::exists(path, problem) && !problem) fs::rename(repaired, path, problem);
    SyncFolderOf(path);
}

void PreferenceFile::SetAside() {
    connection = nullptr;
    // The mask clears the two top bits, so the number in the name is not negative.
    const std::string kept = path + ".damaged-" + std::to_string(Clock::UtcNow().ToBinary() & 0x3fff'ffff'ffff'ffff);
    std::error_code error;
    fs::rename(path, kept, error);
    // Left behind, the old log would lie beside the new file under the name of its own log. Either
    // may be absent, so failures are passed over.
    for (const char* side : {"-wal", "-shm"}) {
        std::error_code absent;
        fs::rename(path + side, kept + side, absent);
    }
    Log::Error("The saved preferences were damaged and are kept as " + kept + (error ? ": " + error.message() : ""));
}

}  // namespace Engine
