#pragma once

#include <cstdint>
#include <string>
#include <utility>

namespace framework {

// What a player writes, on its way into a chat.
class ChatMessage {
public:
    explicit(false) ChatMessage(std::string message) : Message(std::move(message)) {}
    explicit(false) ChatMessage(const char* message) : Message(message) {}

    bool HasMessage() const { return !Message.empty(); }
    bool HasMention() const { return !MentionedPlayerId.empty(); }

    std::string Message;
    std::string SenderId, SenderNickname;  // set as it is sent; the world's chat knows his name by itself
    std::string MentionedPlayerId;         // whom it answers, and which of his messages
    std::int64_t MentionedMessageId = 0;
};

// Who is answered, while the answer is written.
struct MentionedPlayer {
    std::string Id;
    std::int64_t MessageId = 0;
    std::string Nickname;
};

}  // namespace framework
