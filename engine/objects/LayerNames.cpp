/*
 * Loads the lists of layer names from the shipped configuration and turns names into indices. Both
 * lists sit in one object that Singles holds, and each reads the file for itself, under the key it
 * was constructed with. A list is never empty: without Files or without entries, it consists of
 * "Default" alone.
 */
#include "engine/objects/LayerNames.h"

#include <algorithm>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Classes.h"
#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"

namespace engine {

namespace {

struct Lists {
    LayerNames layers{"layers"}, sorting{"sorting"};
};

}  // namespace

const LayerNames& LayerNames::OfObjects() { return Singles::Now().Of<Lists>().layers; }
const LayerNames& LayerNames::Sorting() { return Singles::Now().Of<Lists>().sorting; }

LayerNames::LayerNames(std::string listName) : list(std::move(listName)) {
    if (Singles::Now().Find<Files>()) {
        const std::filesystem::path file = Files::Get().Path(Root::Shipped, "config/layers.json");
        const Json tree = ParseJson(Files::Get().Read(file).value_or(""), file.string());
        for (const auto& [index, name] : JsonView(tree)[list].Items())
            names.push_back(name.Text());
    }
    if (names.empty())
        names.push_back("Default");
}

// In the list Ground, Default, Roof, the name "Roof" gives 2, and an unknown name gives 1, the
// place of "Default".
int LayerNames::PlaceOf(std::string_view name) const {
    auto found = std::find(names.begin(), names.end(), name);
    if (found == names.end())
        found = std::find(names.begin(), names.end(), "Default");
    return static_cast<int>(found - names.begin());
}

// Where PlaceOf falls back, this fails through the archive, so that a misspelt name in the data is
// reported together with the known ones.
void LayerNames::Check(const Archive& archive, std::string_view name) const {
    if (std::find(names.begin(), names.end(), name) == names.end())
        archive.Fail("there is no \"" + std::string(name) + "\" among the " + list +
                     " of config/layers.json; known: " + Listed({names.begin(), names.end()}));
}

}  // namespace engine
