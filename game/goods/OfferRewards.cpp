/*
 * Turns rewards into money, cards, points and opened chests, and sees to it that chests given are
 * also shown. Book hands out the rewards and groups the contents of chests by kind. ShowLater puts
 * each group into an alert in `given`, and KeepUnseen copies the alerts not yet seen to the save,
 * from which ShowUnseen rebuilds them after a restart. Rewards not taken in time are also listed
 * in the alert `untaken`.
 */
#include "game/goods/OfferRewards.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "game/arena/ArenaConfig.h"
#include "game/arena/ArenaManager.h"
#include "game/arena/SeasonPass.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/UnitsCards.h"
#include "game/progress/Saves.h"
#include "game/quests/QuestsManager.h"

namespace game {

const ArenaProgress& CurrentArena() { return ArenaManager::GetCurrentArena(); }

std::int64_t GetChestIdByType(ArenaChestCycle type) {
    const ArenaProgress& arena = CurrentArena();
    switch (type) {
        case ArenaChestCycle::Gold:
            return arena.GoldChest;
        case ArenaChestCycle::Silver:
            return arena.SilverChest;
        case ArenaChestCycle::Wood:
            return arena.WoodChest;
        case ArenaChestCycle::Royal:
            return arena.RealChest;
        case ArenaChestCycle::Pro:
            return arena.SubscribeChest;
        case ArenaChestCycle::Ads:
            return arena.AdsChest;
        case ArenaChestCycle::Bonus:
            return arena.FreeChest;
    }
    // Reached by a number outside the enum, such as a wrong id cast from a Reward. Book reports
    // the error and goes on with the next reward.
    throw engine::Error("there is no chest of the type " + std::to_string(static_cast<int>(type)));
}

void OpenedChests::Add(const OpenedChests& others) {
    // Compared before the gold is summed. The side with more gold names the kind, and a tie goes
    // to the added one, so an empty object takes the kind of its first chest. After 200 and 300,
    // the total of 500 keeps its kind against a chest with 400.
    if (others.GoldFromChest >= GoldFromChest)
        ChestType = others.ChestType;
    GoldFromChest += others.GoldFromChest;
    // A unit gets one entry, which keeps its first isNew: 4 new cards and 3 more of the same unit
    // become 7 new cards.
    for (const Cards& cards : others.FromChest)
        if (const auto same = std::ranges::find(FromChest, cards.idUnit, &Cards::idUnit); same != FromChest.end())
            same->countCards += cards.countCards;
        else
            FromChest.push_back(cards);
}

void UntakenRewardsAlert::Add(const Reward& reward) {
    const auto same = std::ranges::find_if(
        rewards, [&](const Reward& other) { return other.kind == reward.kind && other.id == reward.id; });
    if (same != rewards.end())
        same->count += reward.count;
    else
        rewards.push_back(reward);
}

// Call these two before the player gets the cards.
static bool IsNewCard(int idUnit) {
    const auto* unit = MainGameData::Get().FindUnitOrBuildingModelById(idUnit);
    return unit && !unit->IsOpenUnit();
}

static Reward WithNews(Reward reward) {
    reward.isNew = reward.kind == Reward::Cards && IsNewCard(reward.id);
    return reward;
}

// Callers allow for null: the rewards are still booked, but no alert appears.
static framework::AlertsFeature* Alerts() { return framework::QNGC::Feature<framework::AlertsFeature>(); }

std::vector<RewardData> OfferRewards::Give(const std::vector<Reward>& rewards) {
    ByKind chests;
    std::vector<RewardData> others = Book(rewards, chests);
    // Rewards without chests leave the contents of the last opened ones in place. Otherwise
    // `opened` collects all kinds together, while each kind gets its own alert.
    if (!chests.empty())
        opened = {};
    for (const auto& [kind, ofKind] : chests) {
        opened.Add(ofKind);
        ShowLater(ofKind);
    }
    Saves::Get().Save();
    return others;
}

void OfferRewards::ShowLater(const OpenedChests& chests) {
    // The list is trimmed only here, so seen alerts stay in ChestsAlerts() until more chests come.
    std::erase_if(given, [](const auto& alert) { return alert->isSeen; });
    // Chests join an alert of their kind as long as it hasn't been shown. After that its contents
    // stay as they are, and the next chests get a new alert.
    const auto waiting = std::ranges::find_if(
        given, [&](const auto& alert) { return !alert->isShown && alert->chests.ChestType == chests.ChestType; });
    if (waiting != given.end()) {
        (*waiting)->chests.Add(chests);
    } else {
        // `given` and the alerts feature share this object, so chests merged into it later appear
        // in the alert that is already waiting.
        given.push_back(std::make_shared<ChestsAlert>(chests));
        if (Alerts())
            Alerts()->AddAlert(given.back());
    }
    KeepUnseen();
}

static constexpr const char* unseenChests = "unseen_chests";

// Writes the whole list anew, which removes seen alerts from it. It doesn't save by itself: Give,
// GiveAtOnce and SetSeen do that afterwards.
void OfferRewards::KeepUnseen() const {
    std::vector<OpenedChests> unseen;
    for (const auto& alert : given)
        if (!alert->isSeen)
            unseen.push_back(alert->chests);
    Saves::Get().PutObject(unseenChests, engine::WriteRecord(unseen));
}

// Call it once after a start, before any chests are given: Give would overwrite the kept list with
// the new chests alone. A second call would add the same contents to the waiting alerts again, so
// that 5 cards show as 10. Nothing is booked here, because the player already has the cards.
void OfferRewards::ShowUnseen() {
    if (const engine::Json* kept = Saves::Get().GetObject(unseenChests))
        for (const OpenedChests& chests : engine::ReadEach<OpenedChests>(*kept, unseenChests))
            ShowLater(chests);
}

void OfferRewards::SetSeen(ChestsAlert& alert) {
    if (std::exchange(alert.isSeen, true))
        return;
    KeepUnseen();
    Saves::Get().Save();
}

void OfferRewards::GiveUntaken(const std::vector<Reward>& rewards) {
    // A shown alert can't take more rewards, so a new one is made. With no rewards `untaken` may
    // still be null, but then nothing below uses it.
    const bool isNew = !rewards.empty() && (!untaken || untaken->isShown);
    if (isNew)
        untaken = std::make_shared<UntakenRewardsAlert>();
    // Filled before Give, because afterwards it can't be told which cards were new.
    for (const Reward& reward : rewards)
        untaken->Add(WithNews(reward));
    // Handed over before Give adds the alerts of chests, so that the list comes first.
    if (isNew && Alerts())
        Alerts()->AddAlert(untaken);
    Give(rewards);
}

std::vector<RewardData> OfferRewards::GiveAtOnce(const std::vector<Reward>& rewards) {
    ByKind chests;
    std::vector<RewardData> others = Book(rewards, chests);
    // Takes the lowest kind out of the map, so the loop below sees only the rest. Without the
    // alerts feature it stays in the map and goes to ShowLater too. The foreground alert isn't in
    // `given`, so the save doesn't keep it for a restart.
    if (!chests.empty() && Alerts())
        Alerts()->AddForegroundAlert(std::make_shared<ChestsAlert>(chests.extract(chests.begin()).mapped()));
    for (const auto& [kind, ofKind] : chests)  // the others open after the first
        ShowLater(ofKind);
    Saves::Get().Save();
    return others;
}

void OfferRewards::Show(const OpenedChests& chests) const {
    if (!chests.IsEmpty() && Alerts())
        Alerts()->AddAlert(std::make_shared<ChestsAlert>(chests));
}

std::vector<RewardData> OfferRewards::Book(const std::vector<Reward>& rewards, ByKind& chests) {
    std::vector<RewardData> others;
    for (const Reward& reward : rewards)
        try {
            // If LookOf throws, the player already has the reward; it is only missing from the
            // returned list.
            if (const Reward given = WithNews(reward); Book(given, chests))
                others.push_back(LookOf(given));
        } catch (const engine::Error&) {  // the player still gets the other rewards
            engine::ReportException("OfferRewards");
        }
    return others;
}

// Returns false if there is nothing to show apart from the contents of chests.
bool OfferRewards::Book(const Reward& reward, ByKind& chests) {
    if (reward.count <= 0)  // a gift never takes anything away
        return false;
    switch (reward.kind) {
        case Reward::Gold:
            MetaMoneyController::Get().Add(reward.count);
            break;
        case Reward::Crystals:
            CrystalController::Get().Add(reward.count);
            break;
        case Reward::Cards:
            UnitsCards::AddUnitCard(reward.id, static_cast<int>(reward.count));
            break;
        case Reward::Chest:
        case Reward::ChestWithId:
            for (std::int64_t i = 0; i < reward.count; ++i) {
                const OpenedChests one = OpenOne(
                    reward.kind == Reward::Chest ? GetChestIdByType(ArenaChestCycle(reward.id)) : reward.id, false);
                // Grouped by the kind of the chest that was opened. It can differ from the
                // requested one, because OpenOne replaces an unknown chest.
                chests[one.ChestType].Add(one);
            }
            return false;
        case Reward::PassPoints:
            SeasonPass::AddPoints(reward.count);
            break;
    }
    return true;
}

void OfferRewards::GiveKeptChests() {
    // Keys of two lists in the save: the ids of chests, and royal chests that the player has paid for.
    constexpr const char *waitingChests = "waiting_chests", *paidChests = "chest_real_pending";
    Saves& saves = Saves::Get();
    std::vector<Reward> chests;
    for (const int id : saves.GetArray(waitingChests))
        chests.push_back({Reward::ChestWithId, id});
    // The entries are separated by colons, so "a:b:c" stands for 1 + 2 = 3 chests.
    if (const std::string paid = saves.GetString(paidChests); !paid.empty())
        chests.push_back({Reward::Chest, static_cast<int>(ArenaChestCycle::Royal), 1 + std::ranges::count(paid, ':')});
    if (chests.empty())
        return;
    // Emptied before Give, which saves. In the other order, a game that ended right after that
    // save would give the same chests again at the next start.
    saves.PutArray(waitingChests, {});
    saves.PutString(paidChests, {});
    Give(chests);
}

// Makes no alert and doesn't call Save; the screen reads the result from `opened`, which loses its
// earlier contents.
void OfferRewards::OpenChestWithId(std::int64_t idChest, bool isShop) {
    opened = {};
    opened.Add(OpenOne(idChest, isShop));
}

// Gives the player what a chest contains. If the chest no longer exists, he gets the royal chest of his league.
OpenedChests OfferRewards::OpenOne(std::int64_t idChest, bool isShop) {
    const bool isKnown = P::Get().config->FindChest(idChest);
    RewardChestData chest(isKnown ? idChest : GetChestIdByType(ArenaChestCycle::Royal), isShop);
    const std::vector<ItemFromChest>* cards = chest.OpenChest(CurrentArena().League);
    OpenedChests one{.GoldFromChest = chest.ChestModel().Gold, .ChestType = chest.Type()};
    // A null list counts as a chest without cards.
    for (const ItemFromChest& item : cards ? *cards : std::vector<ItemFromChest>()) {
        one.FromChest.push_back({item.countCards, item.idUnit, IsNewCard(item.idUnit)});
        UnitsCards::AddUnitCard(item.idUnit, item.countCards);
    }
    QuestsManager::Get().AddProgress(QuestType::openAnyChest);
    return one;
}

}  // namespace game
