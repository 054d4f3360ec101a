#pragma once

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"
#include "remote/clans/WorldChat.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {
class BaseFeedController;

// The card of a clan in an advertisement. If the player has too few cups to join, the button shows how many he needs.
class GlobalChatClanCell : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetData(const remote::GlobalChatFeedInfo& info, BaseFeedController& feed);

private:
    engine::Task<> LoadClan(std::string id);
    void UpdateViews();

    engine::Ref<engine::Image> iconView, countryView;  // countryView: the flag beside the clan's rank in its country
    engine::Ref<engine::Text> titleText, countryText, placeText, userAmountText, scoreText;
    engine::Ref<engine::Text> joinButtonRequirementAmountText;
    engine::Ref<engine::Object> privacyMarker, joinButtonRequirementAmountGraphics, joinButtonNoAmountGraphics;
    engine::Ref<engine::Button> joinClanButton;
    engine::Ref<BaseFeedController> feed;
    engine::TaskHandle loading;
    remote::GlobalChatFeedInfo info;
    ClanPtr clan;  // null until it is loaded
};

}  // namespace framework
