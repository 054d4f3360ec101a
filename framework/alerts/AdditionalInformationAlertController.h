/*
 * Declares the controller of the information window. Describe binds the public references, which
 * OnStart and the restore of purchases then use without a test, so the template must have all of
 * them.
 */
#pragma once

#include "framework/alerts/AdditionalInformationAlert.h"
#include "framework/alerts/AlertController.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {
class ButtonLoaderAnimator;

class AdditionalInformationAlertController : public ClosableAlertController<AdditionalInformationAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Text> header, descriptionObject;
    engine::Ref<engine::Image> iconImage;
    engine::Ref<engine::Button> termsButton, privacyButton, restorePurchasesButton;
    engine::Ref<ButtonLoaderAnimator> signUpLoader;  // animates restorePurchasesButton
    // The default key, which Describe offers to the archive under the same name.
    std::string gameDescriptionKey = "QNGC_ADDITIONAL_INFORMATION_DESCRIPTION";

private:
    static void OpenPage(const std::string& url);
    void RestorePurchases();
    // Ends a restore; success is passed on to the loader's animation.
    void Restored(bool success);
};

}  // namespace framework
