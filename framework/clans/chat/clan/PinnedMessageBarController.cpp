/*
 * Shows the pinned message in a bar that slides in at the chat's edge and can unfold if its text
 * is long. SetData stores the full text and shows a shortened one; RollDown decides whether the
 * bar may change, and SetOpened swaps the text and animates the height. EdgeAnchoredMark does the
 * sliding and drives the two shadows.
 */
#include "framework/clans/chat/clan/PinnedMessageBarController.h"

#include <algorithm>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/language/Characters.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/touch/PointerEvent.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/clans/chat/messages/MessageTaps.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "framework/clans/chat/shared/ChatCommandHandler.h"
#include "framework/clans/chat/text/EmojiText.h"
#include "framework/clans/panels/widgets/EdgeAnchoredMark.h"

namespace framework {

static constexpr float rollTime = 0.2f;

void PinnedMessageBarController::Describe(engine::Archive& archive) {
    archive("maxSymbols", maxSymbols)("shadowFadeAnimation", shadowFadeAnimation)("screenShadow", screenShadowFade);
    archive.Needs("Text", messageLabel).Needs("Fold", rollUpButton).Needs("Fold", backArrowFade);
    archive.Needs("Shadow", barShadowFade);
}

void PinnedMessageBarController::OnStart() {
    showContextMenuButton = Owner()->Get<ButtonWithEventData>();
    showContextMenuButton->onClick.Connect(this, [this](const engine::PointerEvent& event) {
        auto* feed = &engine::Above<BaseFeedController>(*this);
        const auto expand = [this] { RollDown(false); };
        // The menu gets a way to unfold the bar only if the text is long and still folded. If no
        // menu appears, the tap itself folds or unfolds the bar.
        if (!feed->CommandHandler().TryShowPinnedMessageContextMenu(event.position, CanRolldown() && !opened, expand))
            expand();
    });
    rollUpButton->onClick.Connect(this, [this] { RollDown(false); });
    auto* mark = Owner()->Get<EdgeAnchoredMark>();
    // With the animation, the shadows follow the slide step by step. Otherwise they switch when
    // the bar is toggled, and start with the bar's shadow visible.
    if (shadowFadeAnimation)
        return mark->OnAnimationUpdate.Connect(this, &PinnedMessageBarController::ShowShadows);
    mark->OnObjectToggle.Connect(this, [this](bool on) { ShowShadows(on ? 1 : 0); });
    ShowShadows(1);
}

void PinnedMessageBarController::ShowShadows(float share) {
    barShadowFade->alpha = share;
    if (screenShadowFade)
        screenShadowFade->alpha = 1 - share;
}

void PinnedMessageBarController::SetData(const std::string& text) {
    if (text == messageText)
        return Show();
    // Stored before Hide, because folding an open bar rebuilds the label from this text.
    messageText = text;
    Hide(true);
    messageLabel->SetText(BuildMessage(true));
    Show();
}

void PinnedMessageBarController::Show() { Owner()->Get<EdgeAnchoredMark>()->Show(false); }

void PinnedMessageBarController::Hide(bool force) {
    RollDown(true);
    Owner()->Get<EdgeAnchoredMark>()->Hide(force);
}

bool PinnedMessageBarController::CanRolldown() const {
    return static_cast<int>(engine::Utf16Length(messageText)) > maxSymbols;
}

// A text of 80 UTF-16 units fits with maxSymbols = 80. One of 81 is cut to 77 plus three dots,
// again 80. maxSymbols must be at least 3, since the subtraction is unsigned.
std::string PinnedMessageBarController::BuildMessage(bool restricted) const {
    if (!restricted || !CanRolldown())
        return messageText;
    return engine::Utf16Cut(messageText, static_cast<std::size_t>(maxSymbols) - 3) + "...";
}

void PinnedMessageBarController::RollDown(bool force) {
    // Without force the bar toggles, but a short text has nothing to unfold and leaves it as it
    // is.
    if (force ? opened : CanRolldown())
        SetOpened(!opened, force ? 0 : rollTime);
}

void PinnedMessageBarController::SetOpened(bool open, float seconds) {
    opened = open;
    auto* bar = engine::UiRect::Of(*Owner());
    // Measured at the first call, before any animation has changed the height. Zero means not
    // measured yet.
    if (closedHeight == 0)
        closedHeight = bar->sizeDelta.y;
    messageLabel->SetText(BuildMessage(!open));
    const auto* label = messageLabel->Owner()->Get<engine::Text>();
    // The label must already hold its new text here. If it is stretched inside the bar with a
    // sizeDelta.y of -20 and its text needs 120, the bar needs 120 + 20 = 140. A result below the
    // closed height is raised to that.
    const float needed = label->Preferred().y - label->Rect()->sizeDelta.y;
    const float height = open ? std::max(needed, closedHeight) : closedHeight;
    rollUpButton->SetInteractable(open);
    // A quick second tap would otherwise leave two animations pulling the height and the arrow in
    // different directions.
    engine::StopTweens(bar);
    engine::StopTweens(backArrowFade.Get());
    engine::Animate(bar, &engine::UiRect::sizeDelta, {bar->sizeDelta.x, height}, seconds).RealTime();
    engine::Animate(backArrowFade.Get(), &engine::CanvasGroup::alpha, open ? 1 : 0, seconds).RealTime();
}

}  // namespace framework
