#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Archive.h"
#include "framework/alerts/Alert.h"
#include "game/common/Singleton.h"
#include "game/goods/Reward.h"
#include "game/goods/chests/RewardChestData.h"

namespace game {
class ArenaProgress;

const ArenaProgress& CurrentArena();

std::int64_t GetChestIdByType(ArenaChestCycle type);  // from the player's league

struct OpenedChests {
    struct Cards {
        void Describe(engine::Archive& archive) { archive("count", countCards)("unit", idUnit)("new", isNew); }

        int countCards = 0, idUnit = 0;
        bool isNew = false;  // the first cards of a unit that the player didn't have from the start
    };

    void Describe(engine::Archive& archive) { archive("cards", FromChest)("gold", GoldFromChest)("kind", ChestType); }
    void Add(const OpenedChests& others);
    bool IsEmpty() const { return FromChest.empty() && GoldFromChest == 0; }

    std::vector<Cards> FromChest;
    std::int64_t GoldFromChest = 0;
    ArenaChestCycle ChestType = ArenaChestCycle::Gold;  // of several chests: the kind of one of them
};

// Shows the contents of chests that the player was given, all of the same kind. The player already has the cards. Until
// the alert is shown, more chests can be added to it.
class ChestsAlert : public framework::Alert {
public:
    explicit ChestsAlert(OpenedChests chests) : chests(std::move(chests)) {}
    framework::AlertKinds Kind() const override { return framework::AlertKinds::Prize; }
    std::string Template() const override { return "store/ChestOpening"; }

    OpenedChests chests;
    bool isShown = false;
    bool isSeen = false;  // true: the player has seen everything that was in the chests
};

// Shows rewards that the player had earned but not taken in time. He already has them. Until the alert is shown, more
// can be added to it.
class UntakenRewardsAlert : public framework::Alert {
public:
    framework::AlertKinds Kind() const override { return framework::AlertKinds::Prize; }
    std::string Template() const override { return "store/UntakenRewards"; }
    void Add(const Reward& reward);

    std::vector<Reward> rewards;
    bool isShown = false;
};

// Gives rewards to the player. Chests are opened at once, because the game may end before a screen shows the cards.
class OfferRewards : public Singleton<OfferRewards> {
public:
    // Gives all rewards, then saves; so mark them as taken before the call. An alert shows the contents of chests. The
    // other rewards are returned, for RewardBlock::ShowRewards.
    std::vector<RewardData> Give(const std::vector<Reward>& rewards);
    // Like Give, but chests are shown at once, because the player is waiting in the shop.
    std::vector<RewardData> GiveAtOnce(const std::vector<Reward>& rewards);
    // Like Give, for rewards that the player hasn't taken in time. One alert lists all of them, and then the chests
    // open.
    void GiveUntaken(const std::vector<Reward>& rewards);
    // The save keeps the contents of given chests until the player has seen them. ShowUnseen shows them after a
    // restart.
    void ShowUnseen();
    void SetSeen(ChestsAlert& alert);
    void GiveKeptChests();  // gives chests that older versions of the game kept until a screen could show them

    // These two open a chest for a screen that shows the contents itself.
    void OpenChest(ArenaChestCycle type, bool isShop) { OpenChestWithId(GetChestIdByType(type), isShop); }
    void OpenChestWithId(std::int64_t idChest, bool isShop);  // isShop: draws from the cards of the store
    void Show(const OpenedChests& chests) const;
    OpenedChests opened;  // what was in the chests that OpenChest(), OpenChestWithId() or Give() opened last
    const std::vector<std::shared_ptr<ChestsAlert>>& ChestsAlerts() const { return given; }

private:
    using ByKind = std::map<ArenaChestCycle, OpenedChests>;
    std::vector<RewardData> Book(const std::vector<Reward>& rewards, ByKind& chests);
    static bool Book(const Reward& reward, ByKind& chests);
    static OpenedChests OpenOne(std::int64_t idChest, bool isShop);
    void ShowLater(const OpenedChests& chests);
    void KeepUnseen() const;

    std::vector<std::shared_ptr<ChestsAlert>> given;
    std::shared_ptr<UntakenRewardsAlert> untaken;
};

}  // namespace game
