#include "framework/store/ZELKShoppingManager.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Enums.h"
#include "engine/data/Log.h"
#include "engine/data/Preferences.h"
#include "engine/data/Records.h"
#include "engine/language/LetterCase.h"
#include "foundation/DateUtils.h"
#include "foundation/Logger.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/save/ISaveProvider.h"
#include "framework/save/SaveFeature.h"
#include "framework/services/AnalyticsFeature.h"

namespace framework {

using foundation::Block;
using foundation::FailBlock;
namespace Logger = foundation::Logger;

namespace {

constexpr const char* tag = "ZELKShoppingManager";
constexpr const char* idItemInQueue = "item_in_queue_id";
constexpr const char* iapItemInQueue = "item_in_queue_iap";
constexpr const char* additionalInfoItemInQueue = "item_in_queue_additional_info";

PurchaserType TypeNow() {
    const auto* backend = QNGC::Feature<ZELKFeature>();
    return backend ? backend->purchaser.GetPurchaserType() : PurchaserType::NEWBIE;
}

}  // namespace

void ZELKShoppingManager::State::Describe(engine::Archive& archive) {
    archive("current_day", currentDay)("purchare_type", currentPurchaserType)("granted", granted);
    archive("purchases_state", purchases);
}

void ZELKShoppingManager::Init(ShopItems items) {
    shopItems = std::move(items);
    ReadState();
    const engine::Preferences& device = engine::Preferences::Get();
    shopItemInQueue = {device.GetInt(idItemInQueue, -1), device.GetText(iapItemInQueue),
                       device.GetText(additionalInfoItemInQueue)};
    purchases.Initialize({shopItems.begin(), shopItems.end()}, {this, &ZELKShoppingManager::OnStoreOpened}, {});
}

void ZELKShoppingManager::ReadState() {
    ISaveProvider& save = *QNGC::Feature<SaveFeature>()->SaveManager();
    save.AddSaveable(this);
    if (const engine::Json* saved = save.GetSaveDataByKey(SaveKey()))
        try {
            engine::ReadRecord(engine::JsonView(*saved), state, SaveKey());
        } catch (const std::exception&) {  // a damaged list of purchases keeps nobody from his castle
            engine::ReportException("The save's part");
        }
    else
        state.currentPurchaserType = TypeNow();
    const std::int64_t lastDay = state.currentDay;
    state.currentDay = TimeModule::TotalTime() / foundation::DateUtils::SecondsInDay + 1;
    CheckPurchaserType();
    ReportDays(lastDay);
}

engine::Json ZELKShoppingManager::ToSaveData() { return engine::WriteRecord(state); }

// When the device cannot save now, the store tells of the purchase once more at the next start.
engine::Task<> ZELKShoppingManager::SaveAndConfirm(std::string transaction) {
    const auto saved = co_await QNGC::Feature<SaveFeature>()->SaveAndWait(SaveOptions().DoIgnoreSaveTimer());
    if (saved.Success())
        purchases.ConfirmPurchase(transaction);
}

// What the player held on each day since the last launch; of a long absence only the last days.
void ZELKShoppingManager::ReportDays(std::int64_t lastDay) {
    constexpr std::int64_t offlineDaysCap = 7;
    auto* analytics = QNGC::Feature<AnalyticsFeature>();
    for (std::int64_t day = std::max(lastDay, state.currentDay - offlineDaysCap); analytics && day < state.currentDay;
         ++day)
        analytics->DayHardCurrency(day, hardCurrency ? hardCurrency->ToValueString() : std::string());
}

void ZELKShoppingManager::CheckPurchaserType() {
    const PurchaserType now = TypeNow();
    if (std::exchange(state.currentPurchaserType, now) == now)
        return;
    if (auto* analytics = QNGC::Feature<AnalyticsFeature>())
        analytics->SendEvent("value_" + engine::ChangeCase(engine::NameOf(now), engine::LetterCase::Lower));
}

void ZELKShoppingManager::OnStoreOpened() {
    purchases.SetGlobalPurchaseObserver(this);
    UpdatePurchaseItemsPrices();
    OnActiveSubscriptionsCome(purchases.ActiveSubscriptions());
    for (const std::string& iapName : purchases.TakeOwned())
        ShopItemPurchased(*FindShopItemByIapName(iapName), {}, true);
    ZELKInitFinish();
}

void ZELKShoppingManager::UpdatePurchaseItemsPrices() { purchases.GetProductsInfo({}, {}); }

void ZELKShoppingManager::PurchaseShopItem(std::shared_ptr<const ZELKShopItem> shopItem,
                                           Block<const ZELKPurchaseResult&> onSuccess, Block<> onCancel,
                                           FailBlock onFail, ZELKPurchaseAdditionalData additionalData,
                                           const std::string& additionalInfo) {
    if (!shopItem)
        return onFail(-1, {});
    SetQueue({shopItem->Id, shopItem->IapName, additionalInfo});
    const std::string typeBefore = engine::NameOf(TypeNow());
    purchases.PurchaseItem(
        shopItem,
        [this, shopItem, onSuccess, typeBefore, additionalData](const PurchaseAnswer& answer) {
            CheckPurchaserType();
            const auto* backend = QNGC::Feature<ZELKFeature>();
            if (auto* analytics = QNGC::Feature<AnalyticsFeature>(); analytics && backend)
                analytics->Purchase(*shopItem, shopItem->DollarEquivalent * backend->purchaser.StoreTax(),
                                    hardCurrency ? hardCurrency->ToValueString("N0") : std::string(), typeBefore,
                                    additionalData, answer);
            onSuccess({additionalData.Source});
        },
        std::move(onCancel), std::move(onFail));
}

void ZELKShoppingManager::RestorePurchases(Block<> onSuccess, FailBlock onFail) {
    purchases.RestorePurchases(
        [this, onSuccess] {
            OnActiveSubscriptionsCome(purchases.ActiveSubscriptions());
            onSuccess();
        },
        std::move(onFail));
}

Delivery ZELKShoppingManager::PurchaseSucceeded(const std::string& iapName, const PurchaseAnswer& answer,
                                                bool isAwaited) {
    constexpr std::size_t remembered = 200;
    if (std::find(state.granted.begin(), state.granted.end(), answer.transactionId) != state.granted.end())
        return Delivery::GrantedBefore;
    const auto shopItem = FindShopItemByIapName(iapName);
    if (!shopItem || !ShopItemPurchased(*shopItem, AdditionalInfoFor(iapName), !isAwaited)) {
        Logger::Error(tag, "Nobody knows how to hand out \"" + iapName + "\". It is kept until somebody does.");
        return Delivery::Refused;
    }
    state.granted.push_back(answer.transactionId);
    if (state.granted.size() > remembered)
        state.granted.erase(state.granted.begin());
    if (auto* backend = QNGC::Feature<ZELKFeature>())
        backend->purchaser.AddPurchase(shopItem->DollarEquivalent);
    if (auto* analytics = QNGC::Feature<AnalyticsFeature>())
        analytics->PurchaseSucceded(*shopItem);
    tasks.Start(SaveAndConfirm(answer.transactionId));
    if (shopItemInQueue.iap == iapName)
        SetQueue({});
    return Delivery::Granted;
}

void ZELKShoppingManager::PurchaseCanceled(const std::string& iapName) {
    ShopItemCanceled(FindShopItemByIapName(iapName).get());
}

void ZELKShoppingManager::PurchaseFailed(const std::string& iapName, std::int64_t code, const std::string& message,
                                         const std::string& receipt) {
    const auto shopItem = FindShopItemByIapName(iapName);
    Logger::Warning(tag, "Failed global: " + iapName + "; Code: " + std::to_string(code) + "; " + message);
    if (auto* analytics = QNGC::Feature<AnalyticsFeature>(); analytics && shopItem)
        analytics->PurchaseFailed(*shopItem, code, message, receipt);
    ShopItemFailed(shopItem.get());
}

void ZELKShoppingManager::SetQueue(ShopItemInQueue next) {
    engine::Preferences& device = engine::Preferences::Get();
    device.Set(iapItemInQueue, next.iap);
    device.Set(idItemInQueue, next.id);
    device.Set(additionalInfoItemInQueue, next.additionalInfo);
    device.Flush();
    shopItemInQueue = std::move(next);
}

std::string ZELKShoppingManager::AdditionalInfoFor(const std::string& iapName) const {
    return shopItemInQueue.iap == iapName ? shopItemInQueue.additionalInfo : std::string();
}

std::shared_ptr<ZELKShopItem> ZELKShoppingManager::FindShopItemByIapName(const std::string& iapName) const {
    std::shared_ptr<ZELKShopItem> first;
    for (const auto& item : shopItems) {
        if (item->IapName != iapName)
            continue;
        if (shopItemInQueue.iap == iapName && item->Id == shopItemInQueue.id)
            return item;
        if (!first)
            first = item;
    }
    return first;
}

ShopCurrency* ZELKShoppingManager::CreateCurrency(int id, std::unique_ptr<foundation::IProtectedVariable> value,
                                                  std::string nameForAnalytics, bool alwaysSendAnalytics, bool isHard) {
    const auto [place, isNew] = currencies.try_emplace(id);
    if (!isNew) {
        Logger::Error(tag, "Currency with such id is already exists!");
        return place->second.get();
    }
    place->second =
        std::make_unique<ShopCurrency>(std::move(value), std::move(nameForAnalytics), alwaysSendAnalytics, isHard);
    if (isHard && hardCurrency)
        Logger::Warning(tag, "Hard currency already exists!");
    else if (isHard)
        hardCurrency = place->second.get();
    return place->second.get();
}

ShopCurrency* ZELKShoppingManager::GetCurrency(int id) const {
    const auto found = currencies.find(id);
    return found == currencies.end() ? nullptr : found->second.get();
}

}  // namespace framework
