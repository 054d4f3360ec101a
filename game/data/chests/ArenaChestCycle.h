#pragma once

#include <string_view>

namespace engine {
class Archive;
}

namespace game {

enum class ArenaChestCycle { Gold, Silver, Wood, Royal, Pro, Ads, Bonus };

// Files write the kind in lower case, such as "gold" or "silver".
class ChestKind {
public:
    ChestKind(ArenaChestCycle kind = ArenaChestCycle::Gold) : kind(kind) {}
    operator ArenaChestCycle() const { return kind; }

    void Describe(engine::Archive& archive);

private:
    ArenaChestCycle kind;
};

}  // namespace game
