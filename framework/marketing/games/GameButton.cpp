/*
 * Shows another game as a button with an icon and a title. SetData fills in the title and the tap
 * at once and starts Load, which shows the loader until the icon has arrived, then fades the icon
 * in or falls back to the placeholder. ShowLoading and SetAsPlaceholder are for a button without a
 * game: both clear the title and make the button unusable.
 */
#include "framework/marketing/games/GameButton.h"

#include "engine/base/Archive.h"
#include "engine/base/Text.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/language/LetterCase.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/Texture.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "foundation/NativeUtils.h"
#include "framework/marketing/games/BannerData.h"
#include "framework/marketing/games/QNGamesFeature.h"

namespace framework {

// In seconds, both for the fades and for the wait between them.
static constexpr float fading = 0.2f;

void ShowTexture(engine::Image& image, const GameIconsLoader::Texture& texture) {
    const engine::Vec2 size(static_cast<float>(texture->Width()), static_cast<float>(texture->Height()));
    image.sprite = std::make_shared<engine::Sprite>(
        engine::Sprite{.name = "game", .texture = texture, .part = {{0, 0}, size}, .size = size});
    image.preserveAspect = true;
}

void GameButton::Describe(engine::Archive& archive) {
    // What is asked for with Needs is used below without a check, whereas the two placeholder
    // objects may be absent and are tested for null before each use.
    archive.Needs("Icon", icon)
        .Needs("Title", title)
        .Needs("Loader", loader)
        .Finds("PlaceholderText", placeholderTextContainer);
    archive.Finds("Placeholder", placeholder)("titleSubstringsToRemove", titleSubstringsToRemove);
    archive("button", button);
}

void GameButton::ShowLoading() {
    title->text.clear();
    button->SetInteractable(false);
    ShowLoader();
}

void GameButton::SetData(const BannerData& banner, QNGamesFeature& feature) {
    std::string name = banner.name;
    // Each search starts again from the beginning, so a match formed by an earlier removal goes
    // too: taking "ab" out of "aabb" leaves "ab", then nothing. An empty part would be found
    // forever, so it is skipped.
    for (const std::string& part : titleSubstringsToRemove)
        for (std::size_t at = 0; !part.empty() && (at = name.find(part)) != name.npos;)
            name.erase(at, part.size());
    title->text = engine::Trimmed(name);
    button->SetInteractable(true);
    // A button can be given data more than once. Without this, the handlers would add up and one
    // tap would open earlier links as well.
    button->onClick.Disconnect(this);
    // The link is copied, as the banner may be gone by the time of the tap.
    button->onClick.Connect(this, [link = banner.link] { foundation::NativeUtils::OpenApplicationStore(link); });
    Start(Load(banner, feature));
}

// The banner is taken by value because the task goes on after SetData has returned. The feature is
// only referred to and must outlive the wait.
engine::Task<> GameButton::Load(BannerData banner, QNGamesFeature& feature) {
    ShowLoader();
    const auto texture = co_await feature.LoadBanner(std::move(banner));
    if (texture.Success()) {
        ShowTexture(*icon, texture.Result());
        icon->Owner()->SetActive(true);
        if (auto* group = icon->Owner()->Get<engine::CanvasGroup>()) {
            group->alpha = 0;
            engine::Animate(group, &engine::CanvasGroup::alpha, 1, fading).RealTime();
        }
        // The loader stays until the icon is fully visible, so the change takes two fades, 0.2 +
        // 0.2 seconds. The wait uses real time, as the animation does.
        co_await engine::RealSeconds(fading);
        HideLoader();
    } else {
        // Only the picture is missing, so the button stays usable and still opens the store.
        EnableImagePlaceholder(true, false);
    }
}

void GameButton::ShowLoader() {
    loader->SetActive(true);
    if (auto* group = loader->Get<engine::CanvasGroup>())
        group->alpha = 1;
}

void GameButton::HideLoader() {
    if (auto* group = loader->Get<engine::CanvasGroup>())
        engine::Animate(group, &engine::CanvasGroup::alpha, 0, fading).RealTime();
    else
        loader->SetActive(false);
}

// The opposite of a failed icon: there is no game to open, so the button is locked and the
// placeholder's text is shown.
void GameButton::SetAsPlaceholder() {
    title->text.clear();
    EnableImagePlaceholder(false, true);
}

void GameButton::EnableImagePlaceholder(bool enableButton, bool enableTextPlaceholder) {
    HideLoader();
    if (placeholder)
        placeholder->SetActive(true);
    button->SetInteractable(enableButton);
    if (placeholderTextContainer)
        placeholderTextContainer->SetActive(enableTextPlaceholder);
}

}  // namespace framework
