#include "engine/map/SortingOrder.h"

#include <algorithm>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"

namespace engine {

SortingOrder& SortingOrder::Get() { return Singles::Now().Of<SortingOrder>(); }

SortingOrder::SortingOrder() {
    if (Singles::Now().Find<Files>()) {
        const std::filesystem::path file = Files::Get().Path(Root::Shipped, "config/layers.json");
        const Json tree = ParseJson(Files::Get().Read(file).value_or(""), file.string());
        for (const auto& [index, name] : JsonView(tree)["sorting"].Items())
            names.push_back(name.Text());
    }
    if (names.empty())
        names.push_back("Default");
}

int SortingOrder::PlaceOf(std::string_view name) const {
    auto found = std::find(names.begin(), names.end(), name);
    if (found == names.end())
        found = std::find(names.begin(), names.end(), "Default");
    return static_cast<int>(found - names.begin());
}

void SortingOrder::Check(const Archive& archive, std::string_view name) const {
    if (std::find(names.begin(), names.end(), name) == names.end())
        archive.Fail("there is no sorting layer \"" + std::string(name) +
                     "\"; known: " + Listed({names.begin(), names.end()}));
}

}  // namespace engine
