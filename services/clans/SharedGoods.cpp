#include "services/clans/SharedGoods.h"

#include <algorithm>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "services/LocalService.h"

namespace services {

double SharedGoods::MostOf(std::int64_t resourceId) {
    if (most.empty()) {
        const std::filesystem::path file = engine::Files::Get().Path(engine::Root::Shipped, "records/Warehouse.json");
        const engine::Json goods = engine::ParseJson(engine::Files::Read(file).value_or("{}"), file.string());
        for (const auto& [index, one] : engine::JsonView(goods)["gameResources"].Items())
            most[one["id"].Long()] = one["most"].Double();
    }
    const auto disabled = clans.Numbers("config.json")["data"]["disable_clan_resource"].Items();
    const auto found = most.find(resourceId);
    const bool isShared = found != most.end() && std::ranges::none_of(disabled, [&](const auto& item) {
                              return item.second.Long() == resourceId;
                          });
    return isShared ? found->second : 0;
}

}  // namespace services
