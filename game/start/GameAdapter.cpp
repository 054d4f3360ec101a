#include "game/start/GameAdapter.h"

#include <algorithm>

#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassFeature.h"
#include "game/arena/SeasonPass.h"
#include "game/clans/ClanPerks.h"
#include "game/clans/ClanPrizes.h"
#include "game/clans/ClanResources.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/WarehouseData.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/CrystalController.h"
#include "game/goods/GoldMine.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/marketing/AnalyticManager.h"
#include "game/players/LocalPlayerRts.h"
#include "game/players/PerkProcessor.h"
#include "game/players/ServerPlayerManager.h"
#include "game/progress/Saves.h"

namespace game {

using foundation::BigInteger;
using foundation::PDouble;

std::string GameAdapter::PlayerId() const { return LocalPlayerRts::Get().Id(); }
std::string GameAdapter::PlayerKey() const { return LocalPlayerRts::Get().PrivateKey(); }
std::string GameAdapter::Nickname() const { return LocalPlayerRts::Get().Nick(); }
std::string GameAdapter::Icon() const { return LocalPlayerRts::Get().Icon(); }
std::string GameAdapter::Country() const { return LocalPlayerRts::Get().Country(); }
std::int64_t GameAdapter::StartGameDate() const { return P::Get().FirstStartTime; }
std::int64_t GameAdapter::Score() const { return LocalPlayerRts::Get().Score(); }
std::int64_t GameAdapter::WeeklyScore() const { return LocalPlayerRts::Get().WeeklyScore(); }
std::int64_t GameAdapter::Spheres() const { return LocalPlayerRts::Get().Spheres(); }
std::int64_t GameAdapter::WeeklySpheres() const { return LocalPlayerRts::Get().WeeklySpheres(); }

void GameAdapter::RegisterPlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                                 foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    ServerPlayerManager::Get().RegisterPlayer(nickname, icon, country, std::move(onSuccess), std::move(onFail));
}

void GameAdapter::UpdatePlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                               foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    ServerPlayerManager::Get().UpdatePlayerInfo(nickname, icon, country, std::move(onSuccess), std::move(onFail));
}

const std::optional<framework::ActiveBadge>& GameAdapter::ActiveBadge() const {
    return LocalPlayerRts::Get().ActiveBadge();
}

void GameAdapter::SetActiveBadge(const framework::ActiveBadge& badge) {
    ServerPlayerManager::Get().SetActiveBadge(badge);
}

const std::map<std::string, framework::PlayerBadge>& GameAdapter::UnlockedBadges() const {
    return LocalPlayerRts::Get().UnlockedBadges();
}

void GameAdapter::SetUnlockedBadges(const std::map<std::string, framework::PlayerBadge>& badges) {
    ServerPlayerManager::Get().SetUnlockedBadges(badges);
}

std::int64_t GameAdapter::League() const { return framework::PVPArenaFeature::ReachedLeague(); }

std::vector<foundation::PerkData> GameAdapter::ClanPerks() const { return game::ClanPerks::All(); }
void GameAdapter::SetClanPerks(const std::vector<int>& levels) { PerkProcessor::Get().SetClanPerks(levels); }
void GameAdapter::GiveClanBattleReward(int battlePosition) { ClanPrizes::GiveToMember(battlePosition); }
void GameAdapter::GiveClanTopReward(int topPosition) { ClanPrizes::GiveToHero(topPosition); }

std::vector<foundation::GameResource> GameAdapter::CreateResourceList() const {
    const std::vector<int>& disabled = P::Get().config->Data.DisableClanResource;
    std::vector<foundation::GameResource> resources;
    for (const WarehouseParam& shared : warehouseData->GameResources)
        if (std::ranges::find(disabled, shared.Id) == disabled.end())
            resources.push_back(shared.Resource());
    return resources;
}

bool GameAdapter::IsAvailableResource(std::int64_t id) const { return ClanResources::IsAvailable(id); }

double GameAdapter::GetCurrentAmountOfResources(std::int64_t id) const {
    return static_cast<double>(ClanResources::Held(id));
}

double GameAdapter::GetRequestingAmountOfResources(std::int64_t id) const {
    return static_cast<double>(ClanResources::OneRequest(id));
}

bool GameAdapter::CanSpendResource(std::int64_t id, double amount) const {
    return ClanResources::CanSpend(id, BigInteger(amount).ToLong());
}

bool GameAdapter::AddResource(std::int64_t id, double value) {
    return ClanResources::Add(id, BigInteger(value).ToLong());
}

bool GameAdapter::SpendResource(std::int64_t id, double amount) {
    return ClanResources::Spend(id, BigInteger(amount).ToLong());
}

std::string GameAdapter::CurrencyAmount() const { return CrystalController::Get().DirectValue().ToString(); }
std::string GameAdapter::AmountToPrettyString(double amount) const { return PDouble(amount).ToValueString(); }

static bool HasCrystals(const PDouble& amount) {
    return CrystalController::Get().DirectValue() >= BigInteger(amount.Value());
}

void GameAdapter::PrepareForSpendHardCurrency(const PDouble& currency, foundation::Block<> onSuccess,
                                              foundation::FailBlock onFail) {
    SendToStore(
        IStoreScreen::Page::Currency, [currency] { return HasCrystals(currency); }, std::move(onSuccess),
        std::move(onFail));
}

void GameAdapter::SpendHardCurrency(const PDouble& currency, framework::PlaceOfSpendResources place) {
    if (!HasCrystals(currency))
        return;
    const BigInteger amount(currency.Value());
    CrystalController::Get().Decrement(amount, true);
    Saves::Get().Save();
    if (place == framework::PlaceOfSpendResources::BattlePass)
        AnalyticManager::Get().SendBuySomeForCrystals(AnalyticManager::BuySomeForCrystal::skip_bp_level,
                                                      amount.ToLong());
}

bool GameAdapter::HoldHardCurrency(const PDouble& currency) {
    if (!HasCrystals(currency))
        return false;
    CrystalController::Get().Hold(BigInteger(currency.Value()));
    return true;
}

void GameAdapter::ReleaseHardCurrency(const PDouble& currency) {
    CrystalController::Get().Release(BigInteger(currency.Value()));
}

void GameAdapter::AddHardCurrency(const PDouble& currency) {
    CrystalController::Get().Add(BigInteger(currency.Value()));
    Saves::Get().Save();
}

bool GameAdapter::AddSoftCurrency(const PDouble& currency) {
    const BigInteger amount(currency.Value());
    if (amount <= 0)
        return false;
    MetaMoneyController::Get().Add(amount);
    Saves::Get().Save();
    return true;
}

double GameAdapter::CoinsPerSecond() const { return GoldMine().GoldPerSecond(); }

bool GameAdapter::HasSubscription() const { return LocalPlayerRts::Get().HasSubscription(); }
std::string GameAdapter::SubscriptionId() const { return LocalPlayerRts::Get().SubscriptionId(); }

void GameAdapter::PurchaseSubscription(foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    SendToStore(
        IStoreScreen::Page::Subscription, [] { return ShopUtil::Get().Subscribed(); }, std::move(onSuccess),
        std::move(onFail));
}

// If the player lacks what he needs, he first visits the store. The callbacks then wait until he leaves it.
void GameAdapter::SendToStore(IStoreScreen::Page page, const std::function<bool()>& hasEnough,
                              foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    if (hasEnough())
        return onSuccess();
    IStoreScreen::OpenStore(page, CurrencyType::Crystal, [=] { hasEnough() ? onSuccess() : onFail(-1, {}); });
}

std::string GameAdapter::ConfigVersion() const { return P::Get().config->Version; }

void GameAdapter::RestorePurchases(foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    ShopUtil::Get().RestorePurchases(std::move(onSuccess), std::move(onFail));
}

static const framework::BattlePassInstance* FindPass(int id) {
    const auto* passes = framework::QNGC::Feature<framework::BattlePassFeature>();
    return passes ? passes->GetBattlePassInstance(id) : nullptr;
}

framework::BattlePassRewardType GameAdapter::CanTakeBattlePassReward(
    int battlePassId, const framework::BattlePassLevelInfo& levelInfo) const {
    using enum framework::BattlePassRewardType;
    const framework::BattlePassInstance* pass = FindPass(battlePassId);
    return pass && pass->Level() >= levelInfo.Level ? Base : NoneOrTaken;
}

void GameAdapter::TakeBattlePassReward(int battlePassId, const framework::BattlePassRewardInfo& rewardInfo) {
    const framework::BattlePassInstance* pass = FindPass(battlePassId);
    const std::vector<Reward> rewards = SeasonPass::RewardsOf(rewardInfo);
    if (pass && !pass->GetBattlePassStarted())
        OfferRewards::Get().GiveUntaken(rewards);
    else
        OfferRewards::Get().Give(rewards);
}

std::string GameAdapter::TakeBattlePassViewAsset(int type, int id) const {
    const ModelSpawnMapObject* card = SeasonPass::CardOf(type, id);
    return card ? card->icon : std::string();
}

std::string GameAdapter::TakeBattlePassLocalizationKey(int type, int id) const {
    const ModelSpawnMapObject* card = SeasonPass::CardOf(type, id);
    return card ? card->keyForName : std::string();
}

void GameAdapter::PurchaseBattlePass(int battlePassId, foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    SeasonPass::Buy(battlePassId, std::move(onSuccess), std::move(onFail));
}

void GameAdapter::GiveRateReward(double rewardCount) {
    OfferRewards::Get().Give({{Reward::Crystals, 0, static_cast<std::int64_t>(rewardCount)}});
}

}  // namespace game
