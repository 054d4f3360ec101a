#include "services/database/Columns.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/data/JsonText.h"

namespace services {

bool Columns::Enter(std::string_view name) {
    if (depth > 0) {
        all.back().type = nullptr;
        return false;
    }
    ++depth;
    mayBeEmpty = false;
    all.push_back({std::string(name)});
    return true;
}

bool Columns::Filled(bool) {
    mayBeEmpty = true;
    return true;  // visits the missing value, to learn its type
}

std::size_t Columns::Items(std::size_t now) {
    if (!all.empty())
        all.back().type = nullptr;
    return now;
}

void Columns::Is(const char* type, std::string otherwise) {
    if (all.empty() || !all.back().type)
        return;
    all.back().type = type;
    if (!mayBeEmpty)
        all.back().otherwise = std::move(otherwise);
}

void Columns::Value(std::string& value) {
    std::string quoted;
    for (const char letter : value)
        quoted += letter == '\'' ? "''" : std::string(1, letter);
    Is("text", "'" + quoted + "'");
}

void Columns::Tree(engine::Json& value) {
    std::string text = engine::WriteJson(value);
    Value(text);
}

std::string Columns::Names(const Columns& also) const {
    std::string names;
    for (const Column& column : all)
        if (column.type && std::ranges::find(also.all, column.name, &Column::name) != also.all.end())
            names += (names.empty() ? "" : ", ") + column.name;
    return names;
}

std::string Columns::Definition(std::size_t column) const {
    const Column& one = all[column];
    if (!one.type)
        Fail(one.name + ": a row holds plain values; give this a table of its own, or keep it as Json");
    return one.name + " " + one.type +
           (column > 0     ? " default " + one.otherwise
            : IsNumbered() ? " primary key autoincrement"  // deleted rows' numbers aren't used again
                           : " primary key");
}

std::string Columns::Definitions() const {
    std::string text;
    for (std::size_t i = 0; i < all.size(); ++i)
        text += (i == 0 ? "" : ", ") + Definition(i);
    return "(" + text + ")" + (IsNumbered() ? "" : " without rowid");
}

std::string Columns::Upsert(const std::string& table) const {
    std::string marks, changes;
    for (std::size_t i = 0; i < all.size(); ++i) {
        marks += i > 0 ? ", ?" : IsNumbered() ? "nullif(?, 0)" : "?";
        if (i > 0)
            changes += (i == 1 ? "" : ", ") + all[i].name + " = excluded." + all[i].name;
    }
    return "insert into " + table + "(" + Names(*this) + ") values(" + marks + ") on conflict do " +
           (changes.empty() ? "nothing" : "update set " + changes);
}

}  // namespace services
