#pragma once

#include <string>
#include <utility>

#include "framework/alerts/Alert.h"

namespace framework {

class NewStickerAlert : public Alert {
public:
    NewStickerAlert(std::string stickerId, std::string description)
        : StickerId(std::move(stickerId)), Description(std::move(description)) {}

    std::string Template() const override { return "chat/NewStickerAlert"; }

    const std::string StickerId, Description;
};

// Explains how to answer another member's message. It is shown once on each device.
class ChatMentionAlert : public Alert {
public:
    std::string Template() const override { return "chat/MentionAlert"; }
};

}  // namespace framework
