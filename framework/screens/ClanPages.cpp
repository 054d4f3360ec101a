#include "framework/screens/ClanPages.h"

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/screens/FragmentsController.h"
#include "framework/screens/PeopleScreens.h"
#include "framework/uikit/Appear.h"
#include "framework/uikit/Window.h"

namespace framework {

void ClanPages::Describe(engine::Archive& archive) {
    archive.Needs("Page", page).Needs("TopStrip/Title", title).Needs("TopStrip/Back", back);
}

engine::Object& ClanPages::Page() {
    Owner()->SetActive(true);
    return *page;
}

// The frame fades out but stays active if another page covers the clan's pages, because it still contains them.
void ClanPages::ShowAround(Fragment* fragment) {
    auto* shown = dynamic_cast<ClanFragment*>(fragment);
    auto* group = Owner()->Get<engine::CanvasGroup>();
    engine::Animate(group, &engine::CanvasGroup::alpha, shown ? 1 : 0, fadeTime).RealTime();
    group->interactable = group->blocksTouches = shown != nullptr;
    current = shown;
    if (!shown)
        return;
    Owner()->SetIndex(-1);
    titleNews = shown->OnTitleChanged.Subscribe([this] { ShowTitle(); });
    presses = back->onClick.Subscribe([controller = shown->Controller] { controller->BackRequest(); });
    Window::Of(*shown)->backButton = back;
    ShowTitle();
}

void ClanPages::ShowTitle() {
    if (const auto* shown = dynamic_cast<const ClanFragment*>(current.Get()))
        title->text = engine::TextTable::Get().Find(shown->Title());
}

}  // namespace framework
