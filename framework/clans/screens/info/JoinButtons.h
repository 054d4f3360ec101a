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

// Leads into a clan: at once, or its leaders decide.
class JoinButtonController : public engine::Component {
public:
    static constexpr float Delay = 0.6f;  // seconds: he sees that he has knocked, and then what came of it

    void Describe(engine::Archive& archive) override;

    void SetDataFromClan(const Clan& clan);
    engine::Button& Button() const { return *button; }

private:
    engine::Ref<engine::Image> buttonIcon;
    engine::Ref<engine::Text> title, subtitle;
    engine::Ref<engine::Button> button;
    std::shared_ptr<const engine::Sprite> publicClanIcon, privateClanIcon;
};

// In its place: why the player cannot join.
class EngagedButtonController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetBlockedByUserAmount();
    void SetBlockedByScore(double score);  // so many cups it takes

private:
    engine::Ref<engine::Object> scoreContainer, userAmountContainer;
    engine::Ref<engine::Text> scoreText;
};

}  // namespace framework
