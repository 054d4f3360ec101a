#pragma once

#include <cstdint>
#include <string>
#include <utility>

namespace framework {

class ChatMessage {
public:
    explicit(false) ChatMessage(std::string message) : Message(std::move(message)) {}
    explicit(false) ChatMessage(const char* message) : Message(message) {}

    bool HasMessage() const { return !Message.empty(); }
    bool HasMention() const { return !MentionedPlayerId.empty(); }

    std::string Message;
    std::string SenderId, SenderNickname;  // set when it is sent to the clan's chat; the world chat doesn't need them
    std::string MentionedPlayerId;         // the player whom this message answers
    std::int64_t MentionedMessageId = 0;   // the id of that player's message
};

struct MentionedPlayer {
    std::string Id;
    std::int64_t MessageId = 0;
    std::string Nickname;
};

}  // namespace framework
