#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Record.h"
#include "game/data/chests/ArenaChestCycle.h"

namespace game {

// How one kind of chest looks, and what is said about it.
class ChestData {
public:
    void Describe(engine::Archive& archive);

    const std::string& NotifyHeadLocalizationKey() const;  // a text for all chests where it has none of its own
    const std::string& NotifyBodyLocalizationKey() const;

    ChestKind type;
    std::string nameLocalizationKey, descLocalizationKey;
    std::string sprite, spine;  // addresses
    std::string defaultAnimation = "idle_1";
    bool loopByDefault = true;

private:
    std::string notifyHeadLocalizationKey, notifyBodyLocalizationKey;
};

class ChestsData : public engine::Record {
public:
    // The animations of every chest: closed, full, empty; the lid, each further reward, the last one.
    static constexpr std::string_view IdleAnim = "idle_1", IdleOpenAnim = "idle_2", IdleEmptyAnim = "idle_3";
    static constexpr std::string_view BeginOpenAnim = "open_1", ContinueOpenAnim = "open_2", FinishOpenAnim = "open_3";
    static constexpr std::string_view OpenEvent = "open_1";  // in them: now the next reward appears

    void Describe(engine::Archive& archive) override;

    const std::vector<ChestData>& Chests() const { return chests; }
    const ChestData& GetChestDataByType(ArenaChestCycle type) const;  // throws for a kind without a look
    const ChestData& GetChestDataById(int id) const;                  // an unknown chest looks golden

private:
    std::vector<ChestData> chests;
};

}  // namespace game
