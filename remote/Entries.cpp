#include "remote/Entries.h"

#include <nlohmann/json.hpp>

#include "engine/data/Records.h"

namespace remote {

void ForEachEntry(engine::Archive& archive, std::string_view name,
                  const std::function<void(engine::Archive& entry)>& read) {
    engine::Json told;
    archive(name, told);
    if (told.is_object()) {
        engine::Json values = engine::Json::array();
        for (const auto& [key, value] : told.items())
            values.push_back(value);
        told = std::move(values);
    }
    engine::ForEachItem(engine::JsonView(told), name, read);
}

bool IsTable(engine::Archive& archive, std::string_view name) {
    engine::Json told;
    archive(name, told);
    return told.is_object();
}

}  // namespace remote
