#include "framework/clans/chat/shared/ChatCommandHandler.h"

#include "engine/objects/Object.h"
#include "framework/alerts/Agrees.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/clans/AlertsBuilder.h"
#include "framework/clans/ClanErrorCodes.h"
#include "framework/clans/ClanMembers.h"
#include "framework/clans/ContextController.h"
#include "framework/clans/Warehouse.h"
#include "framework/clans/chat/clan/ClanChat.h"
#include "framework/clans/chat/clan/JoinRequestMessage.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "framework/clans/panels/ClanPanel.h"
#include "framework/clans/panels/LoaderController.h"
#include "framework/core/QNGC.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"

namespace framework {

ChatCommandHandler::ChatCommandHandler(BaseFeedController& feed)
    : feed(feed), contextMenuBuilder(ClanCore::Get().Configuration->contextMenu) {}

FragmentsSystem& ChatCommandHandler::Fragments() const {
    FragmentsSystem* own = feed.Panel() ? feed.Panel()->FragmentsSystem() : nullptr;
    return own ? *own : QNGC::Feature<ScreensFeature>()->CoreScreensSystem().CorePanels.Fragments();
}

void ChatCommandHandler::TryShowContextMenu(const remote::ClanChatFeedItem& item, const std::string& playerId,
                                            engine::Vec2 at) {
    if (!ClanCore::Get().State.IsUserInClan())
        return;
    BuildChatContextMenu(item, playerId);
    if (contextMenuBuilder.HasItems())
        ContextController::ShowContextMenu(feed, at, contextMenuBuilder.Build());
}

void ChatCommandHandler::BuildChatContextMenu(const remote::ClanChatFeedItem& item, const std::string& playerId) {
    using namespace ClanRoleUtils;
    const ClanCore& core = ClanCore::Get();
    const ClanPtr clan = core.State.OwnClan();
    const ClanRole own = core.State.User()->Role, his = clan->GetUserClanRole(playerId);
    Menu::Builder& menu = contextMenuBuilder;
    menu.Reset();
    if (playerId != core.PlayerId()) {
        menu.AddPlayerMenuItem(
            playerId,
            [this, playerId, clan] { OpenPlayerProfile(playerId, clan->GetUser(playerId) ? clan : ClanPtr()); }, true);
        if (IsClanMember(his) && item.IsTextMessage() && playerId == item.playerId)
            menu.AddAnswerItem([this, item] { feed.AnswerToPlayer(item.id, item.playerId, item.info.message); });
        if (MayDemote(own, his))
            menu.AddDemoteItem([this, playerId, his] {
                Perform([playerId, his] { return ClanCore::Get().Members->DemotePlayer(playerId, his); },
                        {"DemotePlayerFromContextMenu", "CLANS_NOTIF_ERROR_DEMOTE_PLAYER"});
            });
        if (MayPromote(own, his))
            menu.AddPromoteItem([this, playerId, his] {
                Perform([playerId, his] { return ClanCore::Get().Members->PromotePlayer(playerId, his); },
                        {"PromotePlayerFromContextMenu", "CLANS_NOTIF_ERROR_PROMOTE_PLAYER"});
            });
        if (IsClanMember(his) && clan->MayKick(own, playerId))
            menu.AddKickItem([this, playerId, his] { feed.Start(Kick(playerId, his)); });
    }
    if (!IsModerator(own) || !item.IsTextMessage())
        return;
    const remote::ClanChatFeedItem* pinned = feed.CurrentPinnedMessage();
    if (pinned && pinned->id == item.id)
        menu.AddUnpinMessageItem(
            [this] { Perform([] { return ClanCore::Get().Chat->UnpinMessage(); }, {"UnpinMessageFromContextMenu"}); });
    else
        menu.AddPinMessageItem([this, id = item.id] {
            Perform([id] { return ClanCore::Get().Chat->PinMessage(id); }, {"PinMessageFromContextMenu"});
        });
}

bool ChatCommandHandler::TryShowPinnedMessageContextMenu(engine::Vec2 at, bool canRollOut,
                                                         std::function<void()> onExpand) {
    if (!ClanCore::Get().State.Is(ClanRole::Moderator))
        return false;
    contextMenuBuilder.Reset();
    contextMenuBuilder.AddUnpinMessageItem(
        [this] { Perform([] { return ClanCore::Get().Chat->UnpinMessage(); }, {"UnpinMessageFromContextMenu"}); });
    if (canRollOut)
        contextMenuBuilder.AddExpandPinnedMessageItem(std::move(onExpand));
    ContextController::ShowContextMenu(feed, at, contextMenuBuilder.Build());
    return true;
}

void ChatCommandHandler::TryShowGlobalContextMenu(const std::string& playerId, const std::string& clanId,
                                                  engine::Vec2 at) {
    if (playerId == ClanCore::Get().PlayerId())
        return;
    if (clanId.empty())
        return OpenPlayerProfile(playerId, ClanPtr());
    contextMenuBuilder.Reset();
    contextMenuBuilder.AddPlayerMenuItem(
        playerId, [this, playerId, clanId] { OpenPlayerProfile(playerId, clanId); }, true);
    contextMenuBuilder.AddClanItem([this, clanId] { OpenPlayerClan(clanId); });
    ContextController::ShowContextMenu(feed, at, contextMenuBuilder.Build());
}

void ChatCommandHandler::Perform(std::function<foundation::Operation<>()> deed, const Problem& problem) {
    feed.Start(Try(std::move(deed), problem));
}

engine::Task<> ChatCommandHandler::Try(std::function<foundation::Operation<>()> deed, Problem problem) {
    const engine::Ref<ClanPanel> panel = feed.Panel();
    if (panel)
        panel->Loader().Show(&feed);
    const foundation::AsyncResult<> done = co_await deed();
    if (panel)
        panel->Loader().Hide(&feed);
    if (done.Success())
        feed.RepeatFeed();
    else
        Tell(problem, done);
}

engine::Task<> ChatCommandHandler::Kick(std::string playerId, ClanRole seen) {
    if (co_await Agrees(AlertsBuilder::CreateKickUserAlert, PlayerProfileCache::Get().NickOf(playerId)))
        co_await Try(
            [playerId, seen] { return ClanCore::Get().Members->KickFromClan(playerId, seen); },
            {"KickPlayerFromContextMenu",
             "CLANS_NOTIF_ERROR_KICK_USER",
             {{ClanErrorCodes::KickFromClanLimitReachedErrorCode, "CLANS_NOTIF_ERROR_KICK_USER_LIMIT_REACHED"}}});
}

void ChatCommandHandler::SendResource(const remote::ClanChatFeedItem& request, foundation::Block<bool> onSent) {
    feed.Start(Give(request, std::move(onSent)));
}

engine::Task<> ChatCommandHandler::Give(remote::ClanChatFeedItem request, foundation::Block<bool> onSent) {
    namespace Error = GiveResourceRequestError;
    static const Problem problem{"SendResource",
                                 "",
                                 {{Error::Other, "CLANS_NOTIF_ERROR_DONATION_EXPIRED"},
                                  {Error::NonExistentRequest, "CLANS_NOTIF_ERROR_DONATION_EXPIRED"},
                                  {Error::ExpiredRequest, "CLANS_NOTIF_ERROR_DONATION_EXPIRED"},
                                  {Error::DonationLimit, "CLANS_NOTIF_ERROR_GIVE_LIMITED"},
                                  {Error::NotEnoughResource, "CLANS_NOTIF_ERROR_RES_NOT_ENOUGH"}},
                                 false,
                                 NotificationType::Information};
    const auto answer = co_await ClanCore::Get().Modules.Get<Warehouse>()->SendResource(request.info);
    if (!answer.Success())
        Tell(problem, answer);
    feed.Change(request.id, [&](remote::ClanChatFeedInfo& now) {
        if (answer.Success())
            now.currentValue = answer.Result().resourceCollected;
    });
    onSent(answer.Success());
}

void ChatCommandHandler::PlayerAccept(JoinRequestMessage& request) {
    const auto letIn = [id = request.FeedItem.playerId] {
        return ClanCore::Get().Members->PromotePlayer(id, ClanRole::None);
    };
    feed.Start(Answer(&request, Try(letIn, {"AcceptPlayer"})));
}

void ChatCommandHandler::PlayerDeny(JoinRequestMessage& request) {
    feed.Start(Answer(&request, Kick(request.FeedItem.playerId, ClanRole::None)));
}

engine::Task<> ChatCommandHandler::Answer(engine::Ref<JoinRequestMessage> request, engine::Task<> command) {
    request->SetInteractable(false);
    co_await std::move(command);
    if (request)
        request->SetInteractable(true);
}

engine::Task<> ChatCommandHandler::WithClan(std::string clanId, std::function<void(ClanPtr)> open) {
    const auto clan = co_await ClanCore::Get().ClanCache.LoadClanAsync(std::move(clanId));
    open(clan.Result());
}

void ChatCommandHandler::OpenPlayerProfile(const std::string& playerId, const std::string& clanId) {
    feed.Start(WithClan(clanId, [this, playerId](ClanPtr clan) { OpenPlayerProfile(playerId, std::move(clan)); }));
}

void ChatCommandHandler::OpenPlayerProfile(const std::string& playerId, ClanPtr clan) {
    Fragments().ShowPlayerInfo(playerId, clan ? clan->GetUser(playerId) : ClanUserPtr(), clan);
}

void ChatCommandHandler::OpenPlayerClan(const std::string& clanId) {
    feed.Start(WithClan(clanId, [this](ClanPtr clan) {
        if (clan)
            OpenClanInfo(std::move(clan));
    }));
}

void ChatCommandHandler::OpenClanInfo(ClanPtr clan) { Fragments().ShowClanInfo(std::move(clan), InfoType::Info); }
void ChatCommandHandler::OpenClanUpgrades() { Fragments().ShowCurrentUserClanUpgrades(); }
void ChatCommandHandler::OpenRequests() { Fragments().ShowResourceRequests(); }
void ChatCommandHandler::OpenStorage() { Fragments().ShowResourceTake(); }
void ChatCommandHandler::OpenInvites() { Fragments().ShowInvites(); }

}  // namespace framework
