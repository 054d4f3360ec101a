#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <tuple>

#include "remote/clans/ClanChat.h"
#include "services/Player.h"
#include "services/Table.h"

namespace services {
class Clans;

// What the members of a clan tell each other, and what it tells them.
class ClanChat {
public:
    explicit ClanChat(Clans& clans);
    void Describe(engine::Archive& archive);

    remote::ClanChatFeed Timeline(const remote::GetTimeline& ask);
    remote::Flag<"sent_successful"> Say(const remote::SendMessage& ask);
    remote::Flag<"successful"> Stick(const remote::SendSticker& ask);
    remote::Flag<"successful"> Show(const remote::SendBadge& ask);
    remote::Flag<"successful"> Pin(const remote::PinMessage& ask);
    remote::Flag<"successful"> Unpin(const remote::UnpinMessage& ask);

    void Write(const Player& player, remote::ClanChatFeedItemType type, const remote::ClanChatFeedInfo& info = {});
    bool HasHeard(remote::ClanChatFeedItemType type, const Player& player, std::int64_t seconds, int times = 1);
    std::int64_t Unread(const Player& player);
    void Skip(Player& player);  // what was said until now is no news for him

    // While it lives, the timelines hear of nothing.
    class Quiet {
    public:
        explicit Quiet(ClanChat& chat) : chat(chat) { chat.isQuiet = true; }
        Quiet(const Quiet&) = delete;
        Quiet& operator=(const Quiet&) = delete;
        ~Quiet() { chat.isQuiet = false; }

    private:
        ClanChat& chat;
    };

    // Of a clan's timeline. A request for a resource is its line.
    struct Line {
        void Describe(engine::Archive& row) {
            row("id", item.id)("clan_id", clanId)("player_id", item.playerId)("date", item.date)("type", item.type);
            item.info.Describe(row);
        }
        remote::ClanChatFeedItem item;
        std::string clanId;
    };
    int messagesKept = 300;
    Table<Line> lines;

private:
    // Where a reader's last page of a timeline ended. The next one goes on from there: however far back he is, nothing
    // is counted anew, and what has been written meanwhile shifts nothing.
    struct Bookmark {
        auto What() const { return std::tie(clanId, hidden, ownAlone); }
        std::string clanId;
        std::int64_t hidden = 0, ownAlone = 0;  // as he has filtered it
        std::int64_t oldest = 0, next = 0;      // a line, and a page
    };

    bool MayTalk(Player& player);  // not without a pause

    Clans& clans;
    bool isQuiet = false;
    std::map<std::string, Bookmark> bookmarks;  // by player
};

}  // namespace services
