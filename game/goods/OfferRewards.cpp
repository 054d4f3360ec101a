#include "game/goods/OfferRewards.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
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

static constexpr const char *waitingChests = "waiting_chests", *missingSince = "missing_chests_since";
static constexpr const char* paidChests = "chest_real_pending";  // royal ones, as older games kept them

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
    throw engine::Error("there is no chest of the type " + std::to_string(static_cast<int>(type)));
}

static bool IsChest(const Reward& reward) { return reward.kind == Reward::Chest || reward.kind == Reward::ChestWithId; }

// Words that are being read come first: they may tell what the chest is for.
bool OfferRewards::CanBeSeen() const {
    const auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>();
    return !isGathering && !onGiven.IsEmpty() && !ArenaManager::IsSearching() && !(alerts && alerts->IsAnySeen());
}

void OfferRewards::GiveTogether(const std::function<void()>& give) {
    isGathering = true;
    give();
    isGathering = false;
    OpenWaitingChests();
}

std::vector<RewardData> OfferRewards::Give(const std::vector<Reward>& rewards) {
    const bool hasChest = std::ranges::any_of(rewards, IsChest) && CanBeSeen();
    if (hasChest)
        Forget();
    std::vector<RewardData> given;
    for (const Reward& reward : rewards)
        try {
            if (Book(reward) && !IsChest(reward))
                given.push_back(LookOf(reward));
        } catch (const engine::Error&) {  // he gets the others all the same
            engine::ReportException("OfferRewards");
        }
    Saves::Get().Save();
    if (hasChest)
        onGiven.Raise();
    return given;
}

bool OfferRewards::Book(const Reward& reward) {
    if (reward.count <= 0)  // nobody loses by a gift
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
            for (std::int64_t i = 0; i < reward.count; ++i)
                BookChest(reward.kind == Reward::Chest ? GetChestIdByType(ArenaChestCycle(reward.id)) : reward.id);
            break;
        case Reward::PassPoints:
            SeasonPass::AddPoints(reward.count);
            break;
    }
    return true;
}

void OfferRewards::BookChest(std::int64_t idChest) {
    if (CanBeSeen() && P::Get().config->FindChest(idChest))
        TakeOut(idChest, false);
    else
        Keep(idChest);
}

void OfferRewards::Keep(std::int64_t idChest) {
    std::vector<int> waiting = Saves::Get().GetArray(waitingChests);
    waiting.push_back(static_cast<int>(idChest));
    Saves::Get().PutArray(waitingChests, waiting);
}

// Some may have been paid. What the makers have not brought back after a week is gone for good: then he gets the best
// that his league has.
void OfferRewards::OpenWaitingChests() {
    constexpr std::int64_t week = 7 * 24 * 3600;
    if (!CanBeSeen())
        return;
    Saves& saves = Saves::Get();
    const std::int64_t now = framework::TimeModule::ActualTime(), noted = saves.GetLong(missingSince),
                       since = noted > 0 ? noted : now;
    std::vector<Reward> chests;
    std::vector<int> missing;
    for (const int id : saves.GetArray(waitingChests))
        if (P::Get().config->FindChest(id))
            chests.push_back({Reward::ChestWithId, id});
        else if (now - since > week)
            chests.push_back({Reward::Chest, static_cast<int>(ArenaChestCycle::Royal)});
        else
            missing.push_back(id);
    const bool isNews = missing.empty() != (noted == 0);
    if (isNews)
        saves.PutLong(missingSince, missing.empty() ? 0 : since);
    const std::string paid = saves.GetString(paidChests);
    if (!paid.empty())
        chests.push_back({Reward::Chest, static_cast<int>(ArenaChestCycle::Royal), 1 + std::ranges::count(paid, ':')});
    if (chests.empty() && isNews)
        saves.Save();
    if (chests.empty())
        return;
    saves.PutArray(waitingChests, missing);
    saves.PutString(paidChests, {});
    Give(chests);
}

void OfferRewards::OpenChestWithId(std::int64_t idChest, bool isShop) {
    Forget();
    if (P::Get().config->FindChest(idChest))
        TakeOut(idChest, isShop);
    else
        Keep(idChest);
}

void OfferRewards::Forget() {
    FromChest.clear();
    GoldFromChest = 0;
}

void OfferRewards::TakeOut(std::int64_t idChest, bool isShop) {
    RewardChestData chest(idChest, isShop);
    const std::vector<ItemFromChest>* cards = chest.OpenChest(CurrentArena().League);
    GoldFromChest += chest.ChestModel().Gold;
    ChestType = chest.Type();
    for (const ItemFromChest& item : cards ? *cards : std::vector<ItemFromChest>()) {
        const auto* unit = MainGameData::Get().FindUnitOrBuildingModelById(item.idUnit);
        if (const auto same = std::ranges::find(FromChest, item.idUnit, &Cards::idUnit); same != FromChest.end())
            same->countCards += item.countCards;  // of another chest
        else
            FromChest.push_back({item.countCards, item.idUnit, unit && !unit->IsOpenUnit()});
        UnitsCards::AddUnitCard(item.idUnit, item.countCards);
    }
    QuestsManager::Get().AddProgress(QuestType::openAnyChest);
}

}  // namespace game
