#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Record.h"
#include "game/data/chests/ArenaChestCycle.h"

namespace game {

class ChestData {
public:
    void Describe(engine::Archive& archive);

    const std::string& NotifyHeadLocalizationKey() const;  // falls back to a text for all chests
    const std::string& NotifyBodyLocalizationKey() const;

    ChestKind type;
    std::string nameLocalizationKey, descLocalizationKey;
    std::string sprite, spine;
    std::string defaultAnimation = "idle_1";
    bool loopByDefault = true;

private:
    std::string notifyHeadLocalizationKey, notifyBodyLocalizationKey;
};

class ChestsData : public engine::Record {
public:
    // Every chest has these animations. While it stands still: closed, open with rewards left, and empty.
    static constexpr std::string_view IdleAnim = "idle_1", IdleOpenAnim = "idle_2", IdleEmptyAnim = "idle_3";
    // While it moves: opening the lid, showing another reward, and showing the last one.
    static constexpr std::string_view BeginOpenAnim = "open_1", ContinueOpenAnim = "open_2", FinishOpenAnim = "open_3";
    // An event of BeginOpenAnim: the first reward appears now.
    static constexpr std::string_view OpenEvent = "open_1";

    void Describe(engine::Archive& archive) override;

    const std::vector<ChestData>& Chests() const { return chests; }
    const ChestData& GetChestDataByType(ArenaChestCycle type) const;
    const ChestData& GetChestDataById(int id) const;  // an unknown chest gets the look of a golden one

private:
    std::vector<ChestData> chests;
};

}  // namespace game
