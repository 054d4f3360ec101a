/*
 * Converts a chest kind to its name, passes that through the archive and converts the result back.
 */
#include "game/data/chests/ArenaChestCycle.h"

#include <algorithm>
#include <iterator>
#include <string>

#include "engine/base/Archive.h"

namespace game {

void ChestKind::Describe(engine::Archive& archive) {
    // The order must match ArenaChestCycle, because positions are cast both ways: "wood" at 2 is
    // Wood.
    static constexpr std::string_view names[] = {"gold", "silver", "wood", "royal", "pro", "ads", "bonus"};
    std::string name(names[static_cast<int>(kind)]);
    archive.Value(name);
    const auto* const found = std::ranges::find(names, name);
    if (found == std::end(names))
        archive.Fail("Cannot unmarshal type ArenaChestCycle: \"" + name + "\"");
    kind = static_cast<ArenaChestCycle>(found - names);
}

}  // namespace game
