#include "services/clans/SharedGoods.h"

#include <filesystem>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"

namespace services {

static engine::Json Content(const char* name) {
    const std::filesystem::path file = engine::Files::Get().Path(engine::Root::Shipped, name);
    const std::optional<std::string> text = engine::Files::Read(file);
    return text ? engine::ParseJson(*text, file.string()) : engine::Json();
}

void SharedGoods::Read() {
    const engine::Json goods = Content("records/Warehouse.json"), config = Content("config/config.json");
    for (const auto& [index, one] : engine::JsonView(goods)["gameResources"].Items())
        most[one["id"].Long()] = one["most"].Double();
    for (const auto& [index, id] : engine::JsonView(config)["data"]["disable_clan_resource"].Items())
        most.erase(id.Long());
}

double SharedGoods::MostOf(std::int64_t resourceId) {
    if (most.empty())
        Read();
    const auto found = most.find(resourceId);
    return found == most.end() ? 0 : found->second;
}

}  // namespace services
