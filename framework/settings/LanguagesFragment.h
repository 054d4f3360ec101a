#pragma once

#include <string>

#include "framework/screens/Fragment.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace framework {
class LanguageFlagController;
class Rows;

// Lets the player choose his language. He taps a flag and then the button that appears there. A tap anywhere else
// cancels the choice.
class LanguagesFragment : public CoreFragment {
public:
    CoreFragmentKind Kind() const override { return CoreFragmentKind::Languages; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void UpdateView();
    void OnSelectButtonRequest(std::size_t at);
    void OnSelectButtonClicked();
    void SetChoosing(LanguageFlagController* flag);  // null: cancels the choice

    engine::Ref<engine::Image> currentCountyFlag;
    engine::Ref<Rows> flags;
    engine::Ref<engine::Button> selectButton, inputBlockerButton;
    engine::Ref<LanguageFlagController> lastClickedFlag;
};

}  // namespace framework
