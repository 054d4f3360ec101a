#pragma once

#include <string_view>

namespace engine {
class Archive;
}

namespace game {

enum class ArenaChestCycle { Gold, Silver, Wood, Royal, Pro, Ads, Bonus };

// A chest kind that is read from files: "gold". Any other text, even "Gold", is an error.
class ChestKind {
public:
    ChestKind(ArenaChestCycle kind = ArenaChestCycle::Gold) : kind(kind) {}
    operator ArenaChestCycle() const { return kind; }

    void Describe(engine::Archive& archive);

private:
    ArenaChestCycle kind;
};

}  // namespace game
