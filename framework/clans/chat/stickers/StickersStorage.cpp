/*
 * Joins the sticker list from StickersCache with the player's own stickers, which are the only
 * part that is saved. The list arrives through PacksLoaded, possibly long after the saved state.
 * Purchases and rewards both go through TakeSticker, and Changed then tells the listeners and
 * saves. Pictures are counted separately by stickersCacheLoadLevel, so the list itself outlives
 * them.
 */
#include "framework/clans/chat/stickers/StickersStorage.h"

#include <algorithm>

#include "engine/data/Log.h"
#include "engine/translations/TextTable.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/clans/AnalyticsExtension.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/chat/stickers/NewStickerAlert.h"
#include "framework/clans/events/EventsCore.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"

namespace framework {

using foundation::AsyncResult;

StickersStorage::StickersStorage(ClanCore& core, const std::vector<BundleInfo>& packs)
    : ClanModule(core), stickersCache(packs) {
    stickersCache.OnStickerPacksLoaded.Connect(this, &StickersStorage::PacksLoaded);
}

void StickersStorage::OnGameConnected() {
    // This load does not raise stickersCacheLoadLevel: ids and prices are needed even when nobody
    // shows a picture.
    stickersCache.LoadStickerBundles();
    if (auto* events = Core.Modules.Get<EventsCore>())
        events->BattleEvent.OnBattleRewardTaken.Connect(this, [this](int placeOfClan) {
            // Only first place earns the sticker. Further wins change nothing, since
            // AddStickerToPlayer returns for an owned one.
            if (placeOfClan == 1)
                AddStickerToPlayer("champion", true);
        });
}

void StickersStorage::PacksLoaded(const std::vector<StickerData>& all) {
    stickers = all;
    // Gives the player each free sticker that is not hidden. try_emplace leaves an existing entry
    // alone, so a reload does not reset its UsageCount.
    for (const StickerData& sticker : stickers)
        if (sticker.Price == 0 && sticker.StickerType == StickerType::Buyable)
            stickersById.try_emplace(sticker.Id);
    OnStickersUpdated.Raise();
}

void StickersStorage::LoadStickersFromCache() {
    // Only the step from 0 to 1 asks for a load. The cache ignores the request if its bundles are
    // already loaded or loading.
    if (stickersCacheLoadLevel++ == 0)
        stickersCache.LoadStickerBundles();
}

// Calls must pair up with LoadStickersFromCache. With two callers the level goes from 2 to 1 and
// nothing happens; the second call brings it to 0 and frees the pictures.
void StickersStorage::UnloadCachedStickers() {
    if (--stickersCacheLoadLevel > 0)
        return;
    stickersCache.UnloadStickerBundles();
    // Drops just the pictures. The entries stay, so GetStickerData still finds ids and prices.
    for (StickerData& sticker : stickers)
        sticker.Picture.reset();
}

// The result points into stickers, so it is valid only until PacksLoaded replaces the list. It is
// null for an unknown id.
const StickerData* StickersStorage::GetStickerData(const std::string& id) const {
    const auto found = std::ranges::find(stickers, id, &StickerData::Id);
    return found == stickers.end() ? nullptr : &*found;
}

const OwnedSticker* StickersStorage::GetOwnedSticker(const std::string& id) const {
    const auto found = stickersById.find(id);
    return found == stickersById.end() ? nullptr : &found->second;
}

bool StickersStorage::CheckStickerToShow(const StickerData& sticker) const {
    return sticker.StickerType != StickerType::Hided || CheckStickerOwned(sticker.Id);
}

foundation::Operation<> StickersStorage::TryBuySticker(std::string stickerId) {
    // Used only before the co_await suspends, because the list it points into may be replaced
    // during the payment.
    const StickerData* sticker = GetStickerData(stickerId);
    // The first condition that holds gives the message, so an empty list is reported as such and
    // not as an unknown id.
    const std::string refusal = stickerId.empty()              ? "Sticker ID is null!"
                                : stickers.empty()             ? "Sticker dictionary is null!"
                                : !sticker                     ? "Sticker with id:" + stickerId + " not find!"
                                : CheckStickerOwned(stickerId) ? "Sticker already bought!"
                                                               : "";
    if (!refusal.empty()) {
        engine::Log(engine::LogLevel::Warning, "[Stickers] " + refusal);
        // Code 1 marks a refusal before any payment, with its reason. A failed payment below
        // returns -1 and no text, as its toast has already been shown.
        co_return AsyncResult<>(1, refusal);
    }
    const auto bought = co_await Core.PayFor({.price = static_cast<double>(sticker->Price),
                                              .place = PlaceOfSpendResources::BuySticker,
                                              .whatFor = engine::TextTable::Get().Find("A_NEW_STICKER"),
                                              .isByGame = true},
                                             [this, stickerId] { return TakeSticker(stickerId); });
    auto* analytics = ClanCore::Analytics();
    if (!bought.Success()) {
        ShowToast(NotificationType::Warning, "CHAT_STICKER_BUY_ERROR");
        AnalyticsExtension::OnBuyStickerError(analytics, bought.ErrorCodeOrDefault());
        co_return AsyncResult<>(-1, "");
    }
    ShowToast(NotificationType::Positive, "CHAT_STICKER_BUY");
    const auto& user = Core.State.User();
    AnalyticsExtension::OnBuySticker(analytics, user ? user->Score : 0, Core.Game().CurrencyAmount());
    co_return AsyncResult<>();
}

foundation::Operation<> StickersStorage::TakeSticker(std::string stickerId) {
    // try_emplace inserts and tests in one step: second is false if the id was there, and the old
    // usage count is kept.
    if (!stickersById.try_emplace(stickerId).second)
        // The player has got this sticker in another way while he was asked to confirm the price.
        co_return AsyncResult<>(1, "Sticker already bought!");
    Changed();
    co_return AsyncResult<>();
}

void StickersStorage::AddStickerToPlayer(const std::string& stickerId, bool showNewStickerAlert) {
    if (stickerId.empty() || CheckStickerOwned(stickerId))
        return;
    // The alert needs a known sticker. An id that is not in the list, for instance before the
    // packs have loaded, goes to TakeSticker without one.
    if (showNewStickerAlert && GetStickerData(stickerId))
        QNGC::Feature<AlertsFeature>()->AddAlert(
            std::make_shared<NewStickerAlert>(stickerId, engine::TextTable::Get().Find("CHAT_STICKERS_NEW_STICKER")));
    TakeSticker(stickerId);
}

void StickersStorage::AddStickerUsage(const std::string& stickerId) {
    const auto found = stickersById.find(stickerId);
    if (found == stickersById.end())
        return;
    ++found->second.UsageCount;
    // The profile gets the sum over all owned stickers: with counts 3 and 4, one more use of the
    // first reports 8.
    std::int64_t all = 0;
    for (const auto& [id, sticker] : stickersById)
        all += sticker.UsageCount;
    AnalyticsExtension::AddStickerMessageCountToUserProfile(ClanCore::Analytics(), all);
    Changed();
}

void StickersStorage::Changed() {
    OnStickersUpdated.Raise();
    SaveChange();
}

}  // namespace framework
