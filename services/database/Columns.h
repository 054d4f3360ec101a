#pragma once

#include <string>
#include <vector>

#include "engine/base/Visitor.h"

namespace services {

// The database columns for a record: one for each member, with its name. The first one is the key.
class Columns : public engine::Visitor {
public:
    template <class T>
    static const Columns& Of() {
        static const Columns columns = [] {
            T record{};
            Columns found;
            found.Any(record);
            return found;
        }();
        return columns;
    }

    std::string Names(const Columns& also) const;      // the columns that both have, such as "id, nick"
    std::string Definition(std::size_t column) const;  // such as "role integer default 0"
    std::string Definitions() const;
    std::string Upsert(const std::string& table) const;
    bool IsNumbered() const { return all.front().type == std::string("integer"); }  // new rows get the next number

    struct Column {
        std::string name;
        const char* type = "";           // nullptr: not a plain value
        std::string otherwise = "null";  // the value in rows that are older than the column
    };
    std::vector<Column> all;

    bool Enter(std::string_view name) override;
    void Leave() override { --depth; }
    bool Filled(bool now) override;
    std::size_t Items(std::size_t now) override;
    void Item(std::size_t, std::string&) override { ++depth; }
    void Value(bool& value) override { Is("integer", std::to_string(value)); }
    void Value(std::int64_t& value) override { Is("integer", std::to_string(value)); }
    void Value(double& value) override { Is("real", std::to_string(value)); }
    void Value(std::string& value) override;
    void Tree(engine::Json& value) override;

private:
    void Is(const char* type, std::string otherwise);

    int depth = 0;
    bool mayBeEmpty = false;
};

}  // namespace services
