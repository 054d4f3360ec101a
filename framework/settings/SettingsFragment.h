/*
 * Declares the settings screen and the options that can add one more button to it. Whoever opens
 * the screen fills the options beforehand; the fragment reads them at its start to set up the
 * button and looks up the button's text again at each refresh.
 */
#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "foundation/Block.h"
#include "framework/screens/Fragment.h"
#include "framework/screens/FragmentOptions.h"

namespace engine {
class Button;
class Image;
class Text;
struct Sprite;
}  // namespace engine

namespace framework {
class ActionButtonTextFitter;
class ToggledItem;

// Adds a button to the settings, for example to leave the game.
class SettingsFragmentOptions : public FragmentOptions {
public:
    // A key of the text table, not the text itself, so the button follows a change of language.
    std::string ActionButtonLocalisationKey;
    std::shared_ptr<const engine::Sprite> ActionButtonIcon;  // shown instead of the text
    // Copied when the fragment starts, so a later change here doesn't reach the button.
    foundation::Block<> ActionInvocationHandler;

    bool HasText() const { return !ActionButtonLocalisationKey.empty(); }
    bool HasIcon() const { return ActionButtonIcon != nullptr; }
    // Without a key or an icon the button stays hidden, even if a handler is set.
    bool HasAny() const { return HasText() || HasIcon(); }
};

class SettingsFragment : public CoreFragment {
public:
    CoreFragmentKind Kind() const override { return CoreFragmentKind::Settings; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    // Texts may be out of date after another screen was on top, but the connections from OnStart
    // remain.
    void OnFocus() override { RefreshTexts(); }

private:
    void BindSwitches();
    void BindButtons();
    void SetUpAction();
    void RefreshTexts();

    engine::Ref<ToggledItem> sfxSwitch, musicSwitch, vibrationSwitch;
    engine::Ref<engine::Text> playerNameText, playerIDText, versionText, mailSupportText, languageName, actionText;
    engine::Ref<engine::Image> flagSprite, actionImage;
    engine::Ref<engine::Button> profileEdit, openLanguagesPanel, couponButton, mailButton, vkontakteButton,
        discordButton, qnButton, gameCenterButton, actionButton;
    engine::Ref<ActionButtonTextFitter> textFitter;
    engine::Ref<engine::Object> languageButtonContainer, promoCodeContainer, actionButtonContainer,
        actionButtonImageContainer, actionButtonTextContainer, support, games;
};

}  // namespace framework
