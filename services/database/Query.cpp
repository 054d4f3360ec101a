#include "services/database/Query.h"

#include <nlohmann/json.hpp>
#include <sqlite3.h>

#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "remote/Refusal.h"

namespace services {

bool IsDiskFull(const std::filesystem::path& file) {
    constexpr std::uintmax_t least = 256 << 10;
    std::error_code unknown;
    const std::filesystem::space_info disk = std::filesystem::space(file.parent_path(), unknown);
    return !file.empty() && !unknown && disk.available < least;
}

static std::filesystem::path FileOf(sqlite3* base) {
    const char* name = sqlite3_db_filename(base, "main");
    return name ? name : "";
}

void ThrowError(sqlite3* base, const std::string& sql) {
    const std::string why = std::string(sqlite3_errmsg(base)) + ", in: " + sql;
    const int code = sqlite3_errcode(base);
    if ((code & 0xff) == SQLITE_IOERR && IsDiskFull(FileOf(base)))
        throw remote::Refusal{noRoom, fullDisk};
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB)
        throw Damaged(why);
    throw engine::Error(why);
}

Query::~Query() {
    sqlite3_reset(statement);
    sqlite3_clear_bindings(statement);
}

bool Query::Next() {
    const int result = sqlite3_step(statement);
    hasRow = result == SQLITE_ROW;
    at = 0;
    if (result == SQLITE_FULL)
        throw remote::Refusal{
            noRoom, IsDiskFull(FileOf(sqlite3_db_handle(statement))) ? fullDisk : "the services' database is full"};
    if (!hasRow && result != SQLITE_DONE)
        ThrowError(sqlite3_db_handle(statement), sqlite3_sql(statement));
    return hasRow;
}

bool Query::Enter(std::string_view name) {
    if (!hasRow)
        return true;
    const int count = sqlite3_column_count(statement);
    // begins with the column that was read last, because the next member is usually in the column after it
    for (int i = 0; i < count; ++i, at = at + 1 < count ? at + 1 : 0)
        if (name == sqlite3_column_name(statement, at))
            return !IsNull();
    return false;
}

bool Query::IsNull() const { return sqlite3_column_type(statement, at) == SQLITE_NULL; }

bool Query::Filled(bool now) {
    if (hasRow)
        return !IsNull();
    if (!now)
        ++at;  // the skipped question mark stays null
    return now;
}

void Query::Value(bool& value) {
    std::int64_t number = value;
    Value(number);
    value = number != 0;
}

void Query::Value(std::int64_t& value) {
    if (hasRow)
        value = sqlite3_column_int64(statement, at);
    else
        sqlite3_bind_int64(statement, ++at, value);
}

void Query::Value(double& value) {
    if (hasRow)
        value = sqlite3_column_double(statement, at);
    else
        sqlite3_bind_double(statement, ++at, value);
}

std::string Query::Text() const {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, at));
    return {text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(statement, at))};
}

void Query::Value(std::string& value) {
    if (hasRow)
        value = Text();
    else
        sqlite3_bind_text(statement, ++at, value.data(), static_cast<int>(value.size()), SQLITE_TRANSIENT);
}

void Query::Tree(engine::Json& value) {
    std::string text = hasRow ? Text() : engine::WriteJson(value);
    if (!hasRow)
        return Value(text);
    value = nullptr;
    if (text == "null")  // the most frequent value, so it isn't parsed
        return;
    try {
        value = engine::ParseJson(text, sqlite3_column_name(statement, at));
    } catch (const engine::Error& error) {  // a part of the file was damaged; everything else can still be used
        engine::Log(engine::LogLevel::Warning,
                    std::string("A damaged value in the services' database was left out: ") + error.what());
    }
}

}  // namespace services
