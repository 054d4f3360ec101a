/*
 * Runs the chat of the player's own clan on top of the shared feed logic. OnCreate connects the
 * clan's state, the chat, the filter and the optional modules to it, then calls ClanChanged to
 * fill in the first clan. After that, events either mark the feed as outdated, repeat it or clear
 * it. LoadFeed fetches a page and, along with it, the pinned message, which goes through
 * ShowPinned to the bar. `clanId` ties these together: it tells a real change of clan from an
 * update of the same one, and exposes answers that arrive too late.
 */
#include "framework/clans/chat/clan/LandingFeedController.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/data/Preferences.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanNews.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/Warehouse.h"
#include "framework/clans/chat/clan/ClanChat.h"
#include "framework/clans/chat/clan/FeedCustomActionController.h"
#include "framework/clans/chat/clan/FeedFilterController.h"
#include "framework/clans/chat/clan/PinnedMessageBarController.h"
#include "framework/clans/chat/shared/ChatCommandHandler.h"
#include "framework/clans/chat/shared/ChatingControl.h"
#include "framework/clans/chat/stickers/NewStickerAlert.h"
#include "framework/clans/chat/stickers/StickerPanelController.h"
#include "framework/clans/chat/stickers/StickersStorage.h"
#include "framework/clans/panels/LandingClanPanel.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/referrals/ReferralsFeature.h"

namespace framework {

using Kind = remote::ClanChatFeedItemType;

// Only the presence of this key on the device counts. Its value is never read here.
static constexpr const char* mentionAlertShown = "mention_showed";

void LandingFeedController::Describe(engine::Archive& archive) {
    BaseFeedController::Describe(archive);
    archive.Needs("Empty/Tag", clanTagText).Needs("Empty/Button", inviteButton);
    archive.Needs("Body/Filter", feedFilter).Needs("Body/Pinned", fixedMessageBarController);
    archive.Needs("Stickers", stickerPanelController).Needs("Bar/Idle/Stickers", openStickerPanelButton);
}

void LandingFeedController::OnCreate() {
    BaseFeedController::OnCreate();
    ClanCore& core = ClanCore::Get();
    // A game can configure its own object for the extra buttons. Otherwise the built-in controller
    // is added to this object. Either way the provider exists once OnCreate is over, which
    // CustomActions() relies on.
    if (const auto& actions = core.Configuration->feedCustomActionController)
        customActionProvider = engine::Instantiate(&actions->Root(), Owner())->Get<IFeedCustomActionProvider>();
    else
        customActionProvider = Owner()->Add<FeedCustomActionController>();
    core.State.OnClanChanged.Connect(this, &LandingFeedController::ClanChanged);
    core.State.OnUserPerformImportantAction.Connect(this, &LandingFeedController::Outdate);
    // The warehouse is an optional module, so its events are connected only if the game has it.
    if (auto* warehouse = core.Modules.Get<Warehouse>()) {
        warehouse->OnResourceRequested.Connect(this, &LandingFeedController::Outdate);
        warehouse->OnCurrencyAdded.Connect(this, &LandingFeedController::ShowGiftReward);
    }
    core.Chat->OnNewMessagesCountChanged.Connect(this, &LandingFeedController::ShowWayDown);
    feedFilter->FilterToggleValueChanged.Connect(this, &LandingFeedController::RepeatFeed);
    if (!QNGC::Feature<ReferralsFeature>())
        emptyFeedCap = nullptr;  // the text for an empty chat invites friends, which needs referrals
    inviteButton->onClick.Connect(this, [this] { CommandHandler().OpenInvites(); });
    // The events above report later changes only, so the first clan is set by hand. It has to come
    // after the base class's OnCreate and the connections, because it may clear or outdate the
    // feed.
    ClanChanged();

    auto* stickers = core.Modules.Get<StickersStorage>();
    // Without the sticker module the button is hidden, but it is still connected below, which does
    // no harm as it can't be tapped.
    openStickerPanelButton->Owner()->SetActive(stickers != nullptr);
    if (stickers)
        stickers->LoadStickersFromCache();
    openStickerPanelButton->onClick.Connect(this, [this] {
        if (stickerPanelController->PanelIsOpen())
            stickerPanelController->ClosePanel();
        else
            stickerPanelController->OpenPanel({});
    });
    // Writing and the sticker panel exclude each other: as soon as the player starts to write, the
    // panel closes.
    chating->OnWriting.Connect(this, [this](bool writes) {
        if (writes)
            stickerPanelController->ClosePanel();
    });
}

void LandingFeedController::OnDestroy() {
    // Find is used instead of Get because the chat may be destroyed when the clan core is already
    // gone. Then there is nothing to unload.
    const ClanCore* core = ClanCore::Find();
    if (auto* stickers = core ? core->Modules.Get<StickersStorage>() : nullptr)
        stickers->UnloadCachedStickers();
}

// Introduces mentions once per device, and only to a player for whom the Member role check holds.
// The key is stored before the alert is added, so a second start of the chat doesn't add it again.
// A player without a clan leaves the key unset and gets the alert after he has joined one.
void LandingFeedController::OnStart() {
    engine::Preferences& device = engine::Preferences::Get();
    if (!ClanCore::Get().State.Is(ClanRole::Member) || device.Has(mentionAlertShown))
        return;
    device.Set(mentionAlertShown, 1);
    QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<ChatMentionAlert>());
}

void LandingFeedController::ShowGiftReward(double gold) {
    ShowToast(NotificationType::Positive, "CLANS_NOTIF_DONATION_REWARD",
              {ClanCore::Get().Game().AmountToPrettyString(gold)});
}

void LandingFeedController::ClanChanged() {
    const ClanPtr clan = ClanCore::Get().State.OwnClan();
    clanTagText->text = clan ? ValidateHelper::FormatClanTag(clan->Tag) : std::string();
    const std::string now = ClanCore::Get().State.OwnClanId();
    // The exchange stores the new id and compares the old one in a single step. From clan "A" to
    // "A", only details such as the tag may differ, so the feed is merely outdated. From "A" to
    // "B", everything below runs: messages, draft and pinned message are replaced or dropped.
    if (std::exchange(clanId, now) == now)
        return Outdate();
    Clear();  // otherwise the old clan's messages would appear under the new clan's name
    chating->ShowDraft();
    pinned.reset();
    // Hidden by force, so that the old clan's pinned text doesn't linger during an animation.
    fixedMessageBarController->Hide(true);
}

int LandingFeedController::News() const {
    const ClanCore* core = ClanCore::Find();
    return core ? static_cast<int>(core->Chat->UnreadedMessageCount) : 0;
}

foundation::Operation<LandingFeedController::Page> LandingFeedController::LoadFeed(int page) {
    // A copy, because `clanId` may change while the request is under way. If the player moves from
    // "A" to "B" meanwhile, "A" no longer equals `clanId`, and the pinned message of "A" isn't
    // shown in the chat of "B".
    const std::string asked = clanId;
    const auto feed = co_await ClanCore::Get().Chat->GetTimeline(page, feedFilter->FilteredItems());
    if (!feed.Success())
        co_return {feed.ErrorCodeOrDefault(), feed.ErrorMessage()};
    if (fixedMessageBarController && asked == clanId)  // false if the player has left the chat or the clan meanwhile
        ShowPinned(feed.Result().PinnedItem);
    co_return feed.Result().items;
}

foundation::Operation<> LandingFeedController::SendMessage(ChatMessage message) {
    return ClanCore::Get().Chat->SendMessage(std::move(message));
}

engine::Event<bool&>& LandingFeedController::NewMessages() const { return ClanCore::Get().News->OnClanChat; }
std::int64_t LandingFeedController::LastFeedItemId() const { return ClanCore::Get().Chat->LastFeedItemId; }

// Leaves out entries that can't be drawn or used: a sticker whose data isn't loaded, a request for
// a resource the warehouse doesn't share, and badges of modules that are off. A missing module
// hides its kind of entry entirely. The player's own filter comes last.
bool LandingFeedController::Hides(const remote::ClanChatFeedItem& item) const {
    const ClanModulesConfig& has = ClanCore::Get().Configuration->modulesConfig;
    const auto* stickers = ClanCore::Get().Modules.Get<StickersStorage>();
    const auto* warehouse = ClanCore::Get().Modules.Get<Warehouse>();
    return (item.Is(Kind::StickerMessage) && !(stickers && stickers->GetStickerData(item.info.stickerId))) ||
           (item.Is(Kind::ResourceRequest) && !(warehouse && warehouse->IsShared(item.info))) ||
           (item.Is(Kind::ClanBadge) && !has.clanBadgesModuleEnable) ||
           (item.Is(Kind::PlayerBadge) && !has.userBadgesModuleEnable) || feedFilter->Hides(item);
}

// A failed load also drops the pinned message, as LoadFeed returns before it reaches ShowPinned.
void LandingFeedController::OnLoadFeedFailed(const foundation::AsyncResult<>& failed) {
    BaseFeedController::OnLoadFeedFailed(failed);
    ShowPinned({});
}

// Returns false if the chat isn't inside a landing panel, in which case nothing was checked.
bool LandingFeedController::CheckStateForValidity() {
    auto* landing = dynamic_cast<LandingClanPanel*>(Panel());
    if (landing)
        landing->CheckStateForValidity();
    return landing != nullptr;
}

void LandingFeedController::ShowPinned(std::optional<remote::ClanChatFeedItem> next) {
    // The item is kept even if its text is empty. CurrentPinnedMessage then still returns it,
    // though the bar is hidden.
    pinned = std::move(next);
    if (pinned && !pinned->info.message.empty())
        fixedMessageBarController->SetData(pinned->info.message);
    else
        fixedMessageBarController->Hide(false);
}

}  // namespace framework
