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
    bool HasRecent(remote::ClanChatFeedItemType type, const Player& player, std::int64_t seconds, int times = 1);
    std::int64_t Unread(const Player& player);
    void Skip(Player& player);  // marks everything up to now as read

    // While it exists, nothing is written to the timelines.
    class Quiet {
    public:
        explicit Quiet(ClanChat& chat) : chat(chat) { chat.isQuiet = true; }
        Quiet(const Quiet&) = delete;
        Quiet& operator=(const Quiet&) = delete;
        ~Quiet() { chat.isQuiet = false; }

    private:
        ClanChat& chat;
    };

    // An entry of a clan's timeline: a message, a piece of news, or a request for resources.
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
    // The end of the page that a reader saw last. The next page continues from there. So pages far back needn't be
    // counted again, and new entries don't shift them.
    struct Bookmark {
        auto What() const { return std::tie(clanId, hidden, ownAlone); }
        std::string clanId;
        std::int64_t hidden = 0, ownAlone = 0;  // the filter that the reader uses
        std::int64_t oldest = 0, next = 0;      // oldest: the page's last entry. next: the number of the next page.
    };

    bool MayTalk(Player& player);  // false if the player's last message was a moment ago

    Clans& clans;
    bool isQuiet = false;
    std::map<std::string, Bookmark> bookmarks;  // by the players' ids
};

}  // namespace services
