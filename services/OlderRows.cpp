#include "services/OlderRows.h"

#include <nlohmann/json.hpp>

namespace services {

void TakeRows(engine::Json& older, const char* member, const std::string& first, const std::string& second,
              const std::function<void(engine::JsonView rows)>& take) {
    if (!older.is_object() || !older.contains(member))
        return;
    engine::Json rows = engine::Json::array();
    for (const auto& [name, value] : older[member].items()) {
        engine::Json& row = rows.emplace_back(value.is_object() ? value : engine::Json{{second, value}});
        row[first] = name;
    }
    older.erase(member);
    take(rows);
}

}  // namespace services
