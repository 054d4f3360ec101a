/*
 * Connects the perks panel's rows, counters and buttons with the clan's perk storage, and reports
 * through HasNews whether a perk can be bought.
 */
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

class PerksController : public engine::Component, public HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnStart() override;

    int News() const override;

private:
    // Takes no arguments and keeps no copy of the data, so it can follow different storage events.
    void UpdateViews();
    void AskForReset();

    engine::Ref<Rows> perks;
    engine::Ref<engine::Text> pointsText, spheresText;
    engine::Ref<engine::Button> resetButton, faqButton;
    engine::Ref<SimpleContentRolldown> faqTextRolldown;
    // The sheet that slides in with the details of the tapped perk.
    engine::Ref<PerksScreenController> screenController;
};

}  // namespace framework
