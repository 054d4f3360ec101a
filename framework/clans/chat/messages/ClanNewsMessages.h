#pragma once

#include <array>
#include <string>
#include <vector>

#include "framework/clans/chat/messages/AdminPlayerMessage.h"
#include "framework/clans/chat/messages/TextMessage.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace framework {
class CoreBadge;
class EmojiText;
class PerkView;

// What the makers of the game tell all clans.
class AdministrationMessage : public Message {
public:
    void Describe(engine::Archive& archive) override;

protected:
    void UpdateViews() override;

private:
    engine::Ref<EmojiText> message;
};

// The best of a week. A touch opens a player's profile.
class NewLeaderMessage : public Message {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

protected:
    void UpdateViews() override;

private:
    std::array<engine::Ref<engine::Button>, 3> users;
    std::vector<remote::PlayerScore> scores;
};

// The clan has a badge.
class ClanGotBadgeMessage : public Message {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

protected:
    void UpdateViews() override;

private:
    engine::Ref<engine::Image> badgeImage;
    engine::Ref<engine::Text> badgeDescriptionText;
    engine::Ref<engine::Button> badgeAlertButton;
};

// A member has one.
class PlayerGotBadgeMessage : public TextMessage {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

protected:
    void UpdateViews() override;

private:
    engine::Ref<engine::Image> badgeImage;
    engine::Ref<engine::Button> badgeAlertButton;
};

// The clan has points to spend. Who may do that gets a button.
class SpendPerkMessage : public Message {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

protected:
    void UpdateViews() override;

private:
    engine::Ref<engine::Text> pointsCountText;
    engine::Ref<engine::Image> perkPointIcon;
    engine::Ref<engine::Button> button;
};

// A member has spent them.
class SpentPerkMessage : public TextMessage {
public:
    void Describe(engine::Archive& archive) override;

protected:
    void UpdateViews() override;

private:
    engine::Ref<PerkView> perkView;
};

// Somebody asks to join. Clans see that at their gate, and not in the chat.
class JoinRequestMessage : public Message {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetInteractable(bool on);

protected:
    void UpdateViews() override;

private:
    engine::Ref<engine::Button> acceptButton, denyButton;
};

// The clan has risen among all.
class RatingRiseMessage : public Message {
protected:
    void UpdateViews() override {}
};

// A photo of a member, which opens over the whole screen.
class PhotoMessage : public Message {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

protected:
    void UpdateViews() override;

private:
    engine::Ref<engine::Button> photoButton;
    engine::Ref<engine::Image> picture;
};

}  // namespace framework
