/*
 * Sets up the world chat's panel above the clans' home. OnStart picks the background, follows the
 * number of open pages, borrows the home's back button and shows the introduction if it is still
 * due. The feed is hidden in two ways: behind pages by its alpha, which leaves it active, and for
 * a new attempt by deactivating it, which makes it load again.
 */
#include "framework/clans/panels/GlobalChatPanel.h"

#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/chat/world/GlobalChat.h"
#include "framework/clans/panels/ErrorController.h"
#include "framework/clans/panels/LandingClanPanel.h"
#include "framework/screens/FragmentsController.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/PanelsController.h"
#include "framework/screens/PeopleScreens.h"
#include "framework/uikit/Window.h"

namespace framework {

void GlobalChatPanel::Describe(engine::Archive& archive) {
    ClanPanel::Describe(archive);
    archive.Needs("Page/WorldChat", feed).Needs("Ground/Picture", backgroundImage);
}

void GlobalChatPanel::OnStart() {
    ClanPanel::OnStart();
    if (ClanFragment::InLandscapeOrientation()) {
        const GlobalChatConfiguration& looks = ClanCore::Get().Configuration->globalChatConfiguration;
        backgroundImage->sprite = looks.landscapeBackground;
        backgroundImage->Owner()->Get<engine::AspectFitter>()->ratio = looks.aspectRatio;
    }
    if (!Controller())
        return;  // in the gallery of screens, the template's sample content is shown
    Pages().FragmentsCountChanged.Connect(this, [this](int count) {
        // the chat is hidden behind open pages, because these are partly transparent
        feed->Get<engine::CanvasGroup>()->alpha = count > 0 ? 0 : 1;
    });
    for (const engine::Ref<CorePanel>& panel : Controller()->OpenedPanels())
        if (auto* home = dynamic_cast<LandingClanPanel*>(panel.Get())) {
            BorrowBackButton(home->BackButton());
            // Once this panel counts as the top one, the home's IsOnTop is false, so this call
            // turns its tab and its title to the world chat.
            home->ShowClanActualState();
        }
    if (const auto* chat = ClanCore::Get().Modules.Get<GlobalChat>(); chat && !chat->Introduced())
        FragmentsSystem()->ShowGlobalChatIntroduction();
}

FragmentsController& GlobalChatPanel::Pages() const { return *Owner()->GetBelow<FragmentsController>().front(); }

void GlobalChatPanel::BorrowBackButton(const engine::Ref<engine::Button>& button) {
    Window::Of(*this)->backButton = button;
    FragmentsController& pages = Pages();
    // Each page has a window of its own, so the one that becomes current must be given the button,
    // too. The handler holds its own reference to the button.
    pages.FragmentsCountChanged.Connect(this, [&pages, button](int count) {
        if (count > 0)
            Window::Of(*pages.CurrentFragment())->backButton = button;
    });
}

// The chat may load by itself while the error is still shown.
void GlobalChatPanel::OnFeedLoaded() { error->Hide(); }

void GlobalChatPanel::OnFeedLoadFailed() {
    ShowErrorNoInternet([this] {
        // Hidden before the feed restarts. In the opposite order, a failure reported at once would
        // show the error, and this call would hide it again.
        error->Hide();
        feed->SetActive(false);  // the feed loads again when it is activated
        feed->SetActive(true);
    });
}

}  // namespace framework
