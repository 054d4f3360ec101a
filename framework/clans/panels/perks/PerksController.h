#pragma once

#include "engine/objects/Component.h"
#include "framework/uikit/HasNews.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class PerksScreenController;
class Rows;
class SimpleContentRolldown;

// What the player's clan has learned, what it may learn next, and how far it is from the next point. Moderators spend
// the points and, for crystals, take them back.
class PerksController : public engine::Component, public HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnStart() override;

    int News() const override;  // points that he may spend

private:
    void UpdateViews();
    void AskForReset();

    engine::Ref<Rows> perks;
    engine::Ref<engine::Text> pointsText, spheresText;
    engine::Ref<engine::Button> resetButton, faqButton;
    engine::Ref<SimpleContentRolldown> faqTextRolldown;
    engine::Ref<PerksScreenController> screenController;
};

}  // namespace framework
