#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "framework/backend/codes/BonusCodeValidator.h"
#include "framework/screens/CorePanel.h"

namespace engine {
class Button;
class CanvasGroup;
class Image;
class InputField;
class Text;
}  // namespace engine

namespace framework {
class ErrorInputView;
class ZELKFeature;

// The panel in which the player types or pastes a bonus code. It closes when the backend has accepted the code.
class CouponPanel : public CorePanel {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    float fadeTime = 0.2f;
    float portraitWidth = 0.92f;  // the panel's width on an upright device, as a share of the screen's
    engine::Color textNormalColor, textLoadingColor{0.42f, 0.36f, 0.57f, 1};
    engine::Color bufferNormalColor{0.79f, 0.75f, 0.92f, 1}, bufferLoadingColor{0.42f, 0.36f, 0.57f, 1};

private:
    using DataValidationType = BonusCodeValidator::DataValidationType;

    DataValidationType Validate(const std::string& text) const;
    void InsertCode(bool onStart);
    void Apply();
    void Fail(const std::string& reason);  // reason: a text key
    enum class AnimationType { Idle, Loading, Success };

    void SetLoading(bool on);
    void StartButtonAnimations(AnimationType type);
    float Scale() const;
    void Arrange(float duration);

    ZELKFeature* zelk = nullptr;
    engine::Ref<engine::InputField> inputField;
    engine::Ref<engine::Text> inputText, bufferButtonText;
    engine::Ref<engine::Image> bufferButtonTextUnderline;
    engine::Ref<ErrorInputView> errorInputView;
    engine::Ref<engine::Button> bufferButton, applyButton;
    engine::Ref<engine::CanvasGroup> textFade, loaderFade, successFade;
    bool loaderActive = false;
    float currentHeightRatio = 0;  // the share of the screen's height that the keyboard covers
};

}  // namespace framework
