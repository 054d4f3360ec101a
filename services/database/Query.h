#pragma once

#include <filesystem>
#include <string>
#include <type_traits>

#include "engine/base/Error.h"
#include "engine/base/Visitor.h"

struct sqlite3;
struct sqlite3_stmt;

namespace services {

constexpr int noRoom = 507;  // refusal code when the disk or the database is full

// Thrown if a part of the database file can't be read.
struct Damaged : engine::Error {
    using Error::Error;
};
[[noreturn]] void ThrowError(sqlite3* base, const std::string& sql);
inline constexpr const char* fullDisk = "the disk is full";
bool IsDiskFull(const std::filesystem::path& file);

// One SQL statement. Before the first Next() it takes the values for its question marks; afterwards it reads the row. A
// record is read by the names of its members, a plain value from the first column.
class Query : public engine::Visitor {
public:
    explicit Query(sqlite3_stmt* statement) : statement(statement) {}
    Query(const Query&) = delete;
    Query& operator=(const Query&) = delete;
    ~Query() override;

    template <class V>
    void Take(const V& value) {  // Fills the next question mark. A record fills one for each member.
        if constexpr (std::is_class_v<V>) {
            Any(const_cast<V&>(value));  // the value is only read
        } else {
            V number = value;
            Any(number);
        }
    }
    bool Next();

    bool Reading() const override { return hasRow; }
    bool Enter(std::string_view name) override;
    bool Filled(bool now) override;
    void Value(bool& value) override;
    void Value(std::int64_t& value) override;
    void Value(double& value) override;
    void Value(std::string& value) override;
    void Tree(engine::Json& value) override;

private:
    bool IsNull() const;
    std::string Text() const;

    sqlite3_stmt* statement;
    bool hasRow = false;
    int at = 0;  // the column that is being read, or the number of question marks filled so far
};

}  // namespace services
