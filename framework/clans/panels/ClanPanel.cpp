/*
 * Moves a panel's content up with the keyboard and passes the same lift to the header and the
 * floating button. OnStart stores the content's resting height in place. Each change of the
 * keyboard computes its target from that height, not from the present one, so lifts don't add up.
 */
#include "framework/clans/panels/ClanPanel.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "framework/clans/panels/CloseKeyboardButtons.h"
#include "framework/clans/panels/ErrorController.h"
#include "framework/clans/panels/HeaderController.h"
#include "framework/clans/panels/LoaderController.h"
#include "framework/screens/FragmentsController.h"
#include "framework/uikit/Appear.h"
#include "framework/uikit/controls/KeyboardUtility.h"

namespace framework {

using engine::UiRect;

void ClanPanel::Describe(engine::Archive& archive) {
    archive.Needs("Loader", loader).Needs("Error", error).Needs("Page", contentRectTransform);
    archive.Finds("KeyboardOffset", keyboardOffsetRect).Finds("TopStrip", headerController);
    archive.Finds("Page/CloseKeyboard", floatingButton);
}

void ClanPanel::OnStart() {
    place = contentRectTransform->position.y;
    // There may be no keyboard event to connect to; then this handler isn't connected.
    if (FloatEvent* keyboard = KeyboardUtility::OnKeyboardHeightRatioChanged())
        keyboard->Connect(this, &ClanPanel::OnKeyboardRatioChanged);
}

void ClanPanel::OnKeyboardRatioChanged(float ratio) {
    const auto pages = Owner()->GetBelow<FragmentsController>();
    const bool isCovered = !pages.empty() && pages.front()->CurrentFragment();
    const float kept = keyboardOffsetRect ? keyboardOffsetRect->Size().y : 0;
    // With a ratio of 0.4, a height of 1000 and 100 kept, the lift is 400 - 100 = 300. A ratio of
    // 0.05 gives 50 - 100, which becomes 0.
    const float lift = isCovered ? 0 : std::max(ratio * UiRect::Of(*Owner())->Size().y - kept, 0.0f);
    UiRect* content = contentRectTransform.Get();
    // A tween left from an earlier ratio would compete with the new one for the position.
    engine::StopTweens(content);
    engine::Animate(content, &UiRect::position, {content->position.x, place + lift}, fadeTime)
        .With(engine::Ease::InOutQuad)
        .RealTime();
    if (headerController)
        headerController->UpdateActualButton(lift);
    if (floatingButton)
        floatingButton->UpdatePosition(lift);
}

void ClanPanel::ShowErrorNoInternet(foundation::Block<> retry) {
    error->Show(engine::TextTable::Get().Find("CLANS_ERROR_COMMON_DESCRIPTION"), std::move(retry));
}

}  // namespace framework
