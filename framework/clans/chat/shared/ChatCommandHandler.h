#pragma once

#include <functional>
#include <string>

#include "engine/base/Numbers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Menu.h"
#include "remote/clans/ClanChat.h"

namespace framework {
class BaseFeedController;
class JoinRequestMessage;
class FragmentsSystem;
struct Problem;

class ChatCommandHandler {
public:
    explicit ChatCommandHandler(BaseFeedController& feed);

    void TryShowContextMenu(const remote::ClanChatFeedItem& item, const std::string& playerId, engine::Vec2 at);
    bool TryShowPinnedMessageContextMenu(engine::Vec2 at, bool canRollOut, std::function<void()> onExpand);
    void TryShowGlobalContextMenu(const std::string& playerId, const std::string& clanId, engine::Vec2 at);

    void PlayerAccept(JoinRequestMessage& request);
    void PlayerDeny(JoinRequestMessage& request);

    // onSent: true if the gift has arrived
    void SendResource(const remote::ClanChatFeedItem& request, foundation::Block<bool> onSent);

    void OpenPlayerProfile(const std::string& playerId, const std::string& clanId);
    void OpenPlayerProfile(const std::string& playerId, ClanPtr clan);
    void OpenPlayerClan(const std::string& clanId);
    void OpenClanInfo(ClanPtr clan);
    void OpenClanUpgrades();
    void OpenRequests();
    void OpenStorage();
    void OpenInvites();

    FragmentsSystem& Fragments() const;

private:
    void BuildChatContextMenu(const remote::ClanChatFeedItem& item, const std::string& playerId);
    void Perform(std::function<foundation::Operation<>()> deed, const Problem& problem);
    engine::Task<> Try(std::function<foundation::Operation<>()> deed, Problem problem);
    engine::Task<> Kick(std::string playerId, ClanRole seen);
    engine::Task<> Give(remote::ClanChatFeedItem request, foundation::Block<bool> onSent);
    engine::Task<> Answer(engine::Ref<JoinRequestMessage> request, engine::Task<> command);
    engine::Task<> WithClan(std::string clanId, std::function<void(ClanPtr)> open);

    BaseFeedController& feed;
    Menu::Builder contextMenuBuilder;
};

}  // namespace framework
