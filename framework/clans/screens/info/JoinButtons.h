#pragma once

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace engine {
class Button;
class Image;
class Text;
struct Sprite;
}  // namespace engine

namespace framework {

// The button to join a clan. If the clan isn't open to everybody, or if the player was sent away from it and has joined
// no other since, the button offers to send a request.
class JoinButtonController : public engine::Component {
public:
    // Seconds for which the button shows that it is working. A quick answer would look as if nothing had happened.
    static constexpr float Delay = 0.6f;

    void Describe(engine::Archive& archive) override;

    void SetDataFromClan(const Clan& clan);
    engine::Button& Button() const { return *button; }

private:
    engine::Ref<engine::Image> buttonIcon;
    engine::Ref<engine::Text> title, subtitle;
    engine::Ref<engine::Button> button;
    std::shared_ptr<const engine::Sprite> publicClanIcon, privateClanIcon;
};

// Shown in place of the join button: why the player can't join.
class EngagedButtonController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetBlockedByUserAmount();
    void SetBlockedByScore(double score);

private:
    engine::Ref<engine::Object> scoreContainer, userAmountContainer;
    engine::Ref<engine::Text> scoreText;
};

}  // namespace framework
