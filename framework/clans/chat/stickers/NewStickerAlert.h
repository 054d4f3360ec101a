#pragma once

#include <string>
#include <utility>

#include "framework/alerts/Alert.h"

namespace framework {

// Somebody has given the player a sticker.
class NewStickerAlert : public Alert {
public:
    NewStickerAlert(std::string stickerId, std::string description)
        : StickerId(std::move(stickerId)), Description(std::move(description)) {}

    std::string Template() const override { return "chat/NewStickerAlert"; }

    const std::string StickerId, Description;
};

// Once on each device: how a friend is answered.
class ChatMentionAlert : public Alert {
public:
    std::string Template() const override { return "chat/MentionAlert"; }
};

}  // namespace framework
