#pragma once

#include <cstdint>
#include <string>

#include "remote/clans/WorldChat.h"
#include "services/Table.h"

namespace services {
class Clans;
struct Player;

class WorldChat {
public:
    explicit WorldChat(Clans& clans);

    remote::GlobalChatFeed Read(const remote::GetGlobalTimeline& ask);
    remote::GlobalChatFeed ReadRegion(const remote::GetRegionTimeline& ask);
    remote::Flag<"successful"> Say(const remote::SendGlobalMessage& ask);
    remote::Flag<"successful"> Praise(const remote::SendClan& ask);

    std::int64_t Unread(const std::string& playerId, std::int64_t seen);
    std::int64_t Newest();  // id of the newest entry; 0 if there is none

    int messagesKept = 1'000, pause = 30;  // pause: seconds between two messages of a player

    struct Line {
        void Describe(engine::Archive& row) {
            row("id", id)("player_id", playerId)("date", date)("country", country)("type", type)("text", text);
            row("clan_id", clanId)("clan_title", clanTitle)("clan_icon", clanIcon);
        }
        std::int64_t id = 0, date = 0, clanId = -1;
        std::string playerId, country, text, clanTitle, clanIcon;
        int type = 0;
    };
    Table<Line> lines;

private:
    remote::GlobalChatFeed Page(const std::string& country, int page);
    bool Write(const std::string& playerId, const std::string& country, remote::GlobalChatFeedItemType type,
               const std::string& text);

    Clans& clans;
};

}  // namespace services
