/*
 * Fills the two update alerts and connects their buttons. Describe names the template's objects,
 * and OnStart then uses them without checks, so all of them must be present. The news alert takes
 * its text keys from the alert itself, but its colours and pictures from the configuration of
 * AppUpdateFeature.
 */
#include "framework/marketing/updates/AppUpdateAlertControllers.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/NativeUtils.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/updates/AppUpdateFeature.h"
#include "framework/uikit/Rows.h"

namespace framework {

using engine::TextTable;

// The result is a reference into the feature's configuration, so AppUpdateFeature must exist
// whenever a news alert or one of its rows is filled.
static const AppUpdateNewsView& View() { return QNGC::Feature<AppUpdateFeature>()->AppUpdateNewsView(); }

void AppUpdateAlertController::Describe(engine::Archive& archive) { archive.Needs("Yes", storeButton); }

void AppUpdateAlertController::OnStart() {
    // The click opens the store but gives the alert no answer, so the alert isn't closed from here
    // and the player can press the button again.
    storeButton->onClick.Connect(this, [] {
        foundation::NativeUtils::OpenApplicationStore(QNGC::Feature<CoreDefaultsFeature>()->AppStoreLink());
    });
}

void AppUpdateNewsAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Ribbon/Title", headerText).Needs("Panel/Text", descriptionText).Needs("Yes", confirmButton);
    archive.Needs("View", backgroundView).Needs("Game", gameIconView).Needs("Changes", changesRoot);
}

void AppUpdateNewsAlertController::OnStart() {
    const AppUpdateNewsView& view = View();
    const auto write = [](engine::Text& text, const std::string& key, const std::optional<engine::Color>& color) {
        text.text = TextTable::Get().Find(key);
        // Without a configured colour, the text is given its own colour again, which keeps the
        // template's look.
        text.color = color.value_or(text.color);
    };
    write(*headerText, Shown().HeaderKey, view.HeaderColor);
    write(*descriptionText, Shown().DescriptionKey, view.DescriptionColor);
    if (view.Background)
        backgroundView->sprite = view.Background;
    if (view.GameIcon)
        gameIconView->sprite = view.GameIcon;
    // The row type is named here, and its Show takes a single key from the list.
    changesRoot->Show<AppUpdateNewsChangeTextController>(Shown().ChangeKeysList);
    confirmButton->onClick.Connect(this, [this] { Answer({}); });
}

void AppUpdateNewsChangeTextController::Describe(engine::Archive& archive) {
    archive.Needs("Text", textObject).Needs("Mark", graphicsImage);
}

void AppUpdateNewsChangeTextController::Show(const std::string& key) {
    textObject->text = TextTable::Get().Find(key);
    textObject->color = View().ChangesColor.value_or(textObject->color);
    // The mark shares ChangesColor with the text, but without a value each keeps its own template
    // colour.
    graphicsImage->color = View().ChangesColor.value_or(graphicsImage->color);
}

}  // namespace framework
