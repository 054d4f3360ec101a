/*
 * Fills the settings screen from the framework's features and sends the player's input back to
 * them. OnStart connects the switches and buttons once, while RefreshTexts can run repeatedly: at
 * the start, on focus and when the language changes. Parts whose link, feature or option is absent
 * are hidden, so the same screen suits games with different configurations. An optional action
 * button comes from the SettingsFragmentOptions with which the screen was opened.
 */
#include "framework/settings/SettingsFragment.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/language/LetterCase.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/phone/Device.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/EmailUtils.h"
#include "foundation/NativeUtils.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/LocalizationFeature.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/games/QNGamesFeature.h"
#include "framework/save/cloud/SocialFeature.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/settings/ActionButtonTextFitter.h"
#include "framework/settings/SettingsFeature.h"
#include "framework/views/ToggledItem.h"

namespace framework {

namespace NativeUtils = foundation::NativeUtils;
using engine::LetterCase;
using engine::TextTable;

void SettingsFragment::Describe(engine::Archive& archive) {
    CoreFragment::Describe(archive);
    archive.Needs("Sound", sfxSwitch).Needs("Music", musicSwitch).Needs("Vibration", vibrationSwitch);
    archive.Needs("Player/Title", playerNameText).Needs("Id", playerIDText).Needs("Edit", profileEdit);
    archive.Needs("Language", languageButtonContainer).Needs("Language/Button", openLanguagesPanel);
    archive.Needs("Language/Icon", flagSprite).Needs("Language/Text", languageName);
    archive.Needs("Coupon", promoCodeContainer).Needs("Coupon/Button", couponButton);
    archive.Needs("Support", support).Needs("Support/Button", mailButton).Needs("Support/Text", mailSupportText);
    archive.Needs("Community", vkontakteButton).Needs("Chat", discordButton).Needs("Store", qnButton);
    archive.Needs("Ranking", gameCenterButton);
    archive.Needs("Action", actionButtonContainer).Needs("Action/Button", actionButton);
    archive.Needs("Action/Image", actionButtonImageContainer).Needs("Action/Image/Icon", actionImage);
    archive.Needs("Action/Text", actionButtonTextContainer).Needs("Action/Text/Title", actionText);
    // The same object is asked for twice: above as the container to show or hide, here for its
    // fitter.
    archive.Needs("Action", textFitter);
    archive.Needs("Version", versionText).Needs("Games", games);
}

void SettingsFragment::OnStart() {
    BindSwitches();
    BindButtons();
    // This comes before RefreshTexts, so the container of the action's text is already shown or
    // hidden when the text is fitted.
    SetUpAction();
    RefreshTexts();
    TextTable::Get().onChanged.Connect(this, &SettingsFragment::RefreshTexts);
}

void SettingsFragment::BindSwitches() {
    auto& settings = *QNGC::Feature<SettingsFeature>();
    // Shows the stored value first and connects afterwards, so that setting up the toggle can't
    // call the setter. The member pointer lets one helper serve all three settings.
    const auto bind = [&](ToggledItem& toggle, bool on, void (SettingsFeature::*set)(bool)) {
        toggle.SetActivity(on);
        toggle.OnValueChanged.Connect(this, [&settings, set](bool now) { (settings.*set)(now); });
    };
    bind(*sfxSwitch, settings.SfxEnabled(), &SettingsFeature::SetSfxEnabled);
    bind(*musicSwitch, settings.MusicEnabled(), &SettingsFeature::SetMusicEnabled);
    bind(*vibrationSwitch, settings.VibrationEnabled(), &SettingsFeature::SetVibrationEnabled);
}

void SettingsFragment::BindButtons() {
    // The handlers below capture this reference, which stands for the feature itself and not for a
    // local copy. They therefore read the links at the time of the tap, and the feature must
    // outlive the connections.
    const auto& core = *QNGC::Feature<CoreDefaultsFeature>();
    // Hides a button that would have nothing to open. For example, an empty DiscordLink() hides
    // discordButton, although its handler is connected all the same.
    const auto bind = [this](engine::Button& button, bool isUseful, std::function<void()> call) {
        button.Owner()->SetActive(isUseful);
        button.onClick.Connect(this, std::move(call));
    };
    bind(*qnButton, !core.DevStoreId().empty(), [&core] { NativeUtils::OpenStore(core.DevStoreId()); });
    bind(*vkontakteButton, !core.VkSupportLink().empty(),
         [&core] { NativeUtils::OpenUrl(core.VkSupportLink(), core.VkSupportLink()); });
    bind(*discordButton, !core.DiscordLink().empty(),
         [&core] { NativeUtils::OpenUrl(core.DiscordLink(), core.DiscordLink()); });
    // This button is always hidden, because the game reports no scores for rankings.
    bind(*gameCenterButton, false, [] { QNGC::Feature<SocialFeature>()->ShowLeaderboardUI(); });
    // The whole support block disappears without an address, not only its button.
    support->SetActive(!core.SupportMail().empty());
    mailButton->onClick.Connect(this, [&core] {
        foundation::EmailUtils::SendMailByUrl(core.PlayerId(), core.GameAdapter()->ConfigVersion(), core.SupportMail(),
                                              core.SupportMailSubject());
    });
    mailSupportText->text = core.SupportMail();

    languageButtonContainer->SetActive(QNGC::Feature<LocalizationFeature>()->EnableLanguageButtonInSettings());
    openLanguagesPanel->onClick.Connect(this, [this] { System->ShowLanguages(); });
    // The backend feature is optional, so the coupon is hidden both when it is absent and when it
    // doesn't enable this part.
    const auto* zelk = QNGC::Feature<ZELKFeature>();
    promoCodeContainer->SetActive(zelk && zelk->RatingEnabled());
    couponButton->onClick.Connect(this, [] { QNGC::Feature<ScreensFeature>()->CoreScreensSystem().OpenCouponPanel(); });
    profileEdit->Owner()->SetActive(QNGC::Feature<ScreensFeature>()->CoreScreensSystem().CanEditPlayer());
    profileEdit->onClick.Connect(this, [this] { System->ShowPlayerEdit(); });
    games->SetActive(QNGC::Feature<QNGamesFeature>() != nullptr);
}

void SettingsFragment::SetUpAction() {
    // The cast gives null if the screen was opened without options or with options of another
    // type. The container is then hidden and nothing is connected.
    const auto* options = dynamic_cast<const SettingsFragmentOptions*>(Options.get());
    actionButtonContainer->SetActive(options && options->HasAny());
    if (!options)
        return;
    // An icon has priority: if both a key and an icon are given, only the icon is visible.
    actionButtonTextContainer->SetActive(!options->HasIcon());
    actionButtonImageContainer->SetActive(options->HasIcon());
    if (options->HasIcon())
        actionImage->sprite = options->ActionButtonIcon;
    // The handler is copied into the connection, so the tap doesn't depend on the options object.
    actionButton->onClick.Connect(this, [call = options->ActionInvocationHandler] { call(); });
}

// Rewrites everything that depends on the language or the player. The call on focus picks up a
// nickname that was changed on another screen in the meantime.
void SettingsFragment::RefreshTexts() {
    const TextTable& texts = TextTable::Get();
    const auto& core = *QNGC::Feature<CoreDefaultsFeature>();
    const engine::DeviceData device = engine::Device::Get().Data();
    std::string nick = core.GameAdapter() ? core.GameAdapter()->Nickname() : std::string();
    // A player without a nickname gets the default one with his ID: if that is "Player" and the ID
    // is "42", he sees "Player#42". Without an ID, only "Player" remains.
    if (nick.empty())
        nick = texts.Find("CLANS_DEFAULT_NICK") + (core.PlayerId().empty() ? "" : "#" + core.PlayerId());
    playerNameText->text = nick;
    playerIDText->Owner()->SetActive(!core.PlayerId().empty());
    playerIDText->text = core.PlayerId().empty() ? "" : texts.Find("QNGC_SETTINGS_PLAYER_ID", {core.PlayerId()});
    versionText->text = texts.Find("QNGC_SETTINGS_GAME_VERSION", {device.version, device.build});
    const auto* language = QNGC::Feature<LocalizationFeature>()->Config().LanguagesContainer.Find(texts.Now().code);
    // A language that isn't in the configuration is shown under the name from the text table.
    languageName->text = language ? language->ownName : texts.Now().name;
    flagSprite->sprite =
        QNGC::Feature<LocalizationFeature>()->Config().LanguagesContainer.GetLanguageSprite(texts.Now().code);
    if (const auto* options = dynamic_cast<const SettingsFragmentOptions*>(Options.get());
        options && options->HasText()) {
        actionText->text = texts.Find(options->ActionButtonLocalisationKey);
        // The fitting follows the new text, whose length depends on the language. With an icon the
        // text is hidden and needs no fitting.
        if (!options->HasIcon())
            textFitter->FitText();
    }
}

}  // namespace framework
