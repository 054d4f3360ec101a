#include "tools/program/ClanTalk.h"

#include <cstdio>

#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/objects/Scenes.h"
#include "engine/run/AppState.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanMembers.h"
#include "framework/clans/ClanTops.h"
#include "framework/clans/chat/clan/ClanChat.h"
#include "game/start/MenuScene.h"
#include "remote/clans/Clans.h"
#include "tools/program/Meeting.h"

namespace tools {

using framework::ClanCore;

static engine::Task<> Enter(ClanCore& clans) {
    const std::string title = "Neighbours";
    const auto found = co_await clans.Tops->SearchClan({.search = title}, 1);
    if (found.Success() && !found.Result().empty()) {
        co_await clans.Members->JoinClan(found.Result().front());
        co_return;
    }
    co_await framework::Servers::Get().Ask(remote::CreateClan{.leaderId = clans.PlayerId(), .clan = {.Title = title}});
    co_await clans.Validate();
}

static engine::Task<> Talk() {
    engine::App::Get().Start(KeepPace(1));
    co_await engine::Until([] { return engine::Scenes::Get().Named(game::MenuScene::Name); });
    co_await Register("Neighbour");
    ClanCore& clans = ClanCore::Get();
    co_await clans.Validate();
    while (!clans.OwnClan()) {
        co_await Enter(clans);
        co_await engine::RealSeconds(1);
    }
    std::printf("Clan: %s is in \"%s\"\n", clans.PlayerId().c_str(), clans.OwnClan()->Title.c_str());
    std::fflush(stdout);
    co_await clans.Chat->SendMessage("Good evening!");
    for (bool isHeard = false; !isHeard; co_await engine::RealSeconds(1)) {
        const auto feed = co_await clans.Chat->GetTimeline(1);
        if (feed.Success())
            for (const remote::ClanChatFeedItem& line : feed.Result().items)
                if (line.playerId != clans.PlayerId() && !line.info.message.empty()) {
                    std::printf("Clan: %s says \"%s\"\n", line.playerId.c_str(), line.info.message.c_str());
                    isHeard = true;
                }
    }
    engine::AppState::Get().Quit();
}

void TalkInClan() { engine::App::Get().Start(Talk()); }

}  // namespace tools
