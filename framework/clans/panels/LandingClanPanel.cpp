/*
 * Runs the clans' home: the side tabs, the pages opened from them, the clan's chat, and the loader
 * and error above. ShowClanActualState is the centre: it works out the current tab, the title and
 * the visible parts from ClanCore's state and the open pages, and other methods call it after a
 * change instead of switching views themselves. OnStart connects everything, shows what is already
 * known, and then starts RevalidateClan. The world chat is a separate panel on top of this one, so
 * several choices depend on IsOnTop.
 */
#include "framework/clans/panels/LandingClanPanel.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanMembers.h"
#include "framework/clans/ClanNews.h"
#include "framework/clans/panels/ClanInfoPlate.h"
#include "framework/clans/panels/ClansIntroductionController.h"
#include "framework/clans/panels/ErrorController.h"
#include "framework/clans/panels/GameSection.h"
#include "framework/clans/panels/LoaderController.h"
#include "framework/clans/panels/NoClanController.h"
#include "framework/clans/panels/PlayerInfoController.h"
#include "framework/clans/panels/TabBarController.h"
#include "framework/clans/panels/cards/CardsListController.h"
#include "framework/clans/panels/events/EventCardsContainer.h"
#include "framework/core/QNGC.h"
#include "framework/screens/FragmentsController.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/PanelsController.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/uikit/Window.h"

namespace framework {

void LandingClanPanel::Describe(engine::Archive& archive) {
    ClanPanel::Describe(archive);
    archive.Needs("Side/Clan", clanTab).Needs("Side/NoClan", noClanTab).Needs("Side/Chat", chatTab);
    archive.Needs("Side/World", worldTab).Needs("Side/Tops", topsTab).Needs("Side/Friends", friendsTab);
    // One object carries both the toggle and the player's info, so its path is used twice.
    archive.Needs("Side/Player", playerTab).Needs("Side/Player", playerInfo);
    archive.Finds("Side/Games", gamesTab).Finds("Tabs", tabBarController);
    archive.Needs("Side", clanPlate)("eventCards", eventCards);
    archive.Needs("TopStrip/Title", title).Needs("TopStrip/Back", backButton);
    archive.Needs("TopStrip/Help", supportButton).Finds("TopStrip/Games", ourGamesButton);
    archive.Needs("Page", pages).Needs("Page/NoClan", noClan).Needs("Page/ClanChat", feed);
    archive.Needs("Page/NoClan/Cards", cards).Needs("Page/GameSection", gameSectionRoot);
    archive.Needs("Overlays", overlays)("underGameSectionObjects", underGameSectionObjects);
}

void LandingClanPanel::OnStart() {
    ClanPanel::OnStart();
    backButton->onClick.Connect(this, &LandingClanPanel::GoBack);
    if (!Controller())
        // there is no controller in the gallery, the tool that saves pictures of all screens
        return ShowClanActualState();
    cards->Inject(FragmentsSystem());
    ClanCore::Get().State.OnClanChanged.Connect(this, &LandingClanPanel::ShowClanActualState);
    // When the news module reports OnReturn, an error on show tries again without a tap. If no
    // block is waiting, Repeat does nothing.
    ClanCore::Get().News->OnReturn.Connect(error.Get(), &ErrorController::Repeat);
    pages->FragmentsCountChanged.Connect(this, &LandingClanPanel::OnPagesChanged);
    BindTabs();
    AddGameSection();
    eventCards->Inject(*error);
    ShowClanActualState();
    Start(RevalidateClan(true));
}

void LandingClanPanel::AddGameSection() {
    const auto& look = ClanCore::Get().Configuration->landigGameSection;
    if (!look)
        return;
    const auto cover = [this](bool on) {
        for (const engine::Ref<engine::Object>& one : underGameSectionObjects)
            one->SetActive(!on);
    };
    gameSection = engine::Instantiate(&look->Root(), gameSectionRoot.Get())->Get<GameSection>();
    // The section gets its panel before ShowClanActualState first calls UpdateInfo on it, which
    // happens as soon as gameSection is set and the state is shown.
    gameSection->SetData(*this);
    gameSection->OnHide.Connect(this, [cover] { cover(false); });
    cover(true);
}

void LandingClanPanel::BindTabs() {
    framework::FragmentsSystem& system = *FragmentsSystem();
    // The handlers outlive this method, so they copy open, which may be a temporary made for the
    // call to bind. The tab is captured by reference instead, to compare its address later.
    const auto bind = [this](engine::Toggle& tab, const std::function<void()>& open) {
        tab.onChanged.Connect(this, [this, open](bool on) {
            if (on)
                OpenPage(open);
        });
        // a second tap on the tab returns to its page
        tab.onAgain.Connect(this, [this, open, &tab] {
            // Nothing happens if the tab's own page is open. If another clan's page is open,
            // CurrentTab is null, so a tap on the clan tab leads back to the player's own clan.
            if (CurrentTab() != &tab)
                OpenPage(open);
        });
    };
    bind(*clanTab, [&system] {
        // the tab's mark counts requests to join, so the tab opens them if there are any
        const clans::IState& state = ClanCore::Get().State;
        system.ShowClanInfo(state.OwnClan(), state.JoinRequestsCount() > 0 ? InfoType::Requests : InfoType::Users);
    });
    // Except in upright games, the tab shows the player's own place, so it opens the ranking of players.
    const TopTargetType told = tabBarController ? TopTargetType::Clans : TopTargetType::Players;
    bind(*topsTab, [&system, told] { system.ShowClanTop(told, TopType::Local); });
    bind(*friendsTab, [&system] { system.ShowInvites(); });
    bind(*playerTab, [&system] {
        const clans::IState& state = ClanCore::Get().State;
        system.ShowPlayerInfo(ClanCore::Get().PlayerId(), {}, state.OwnClan());
    });
    if (gamesTab)
        bind(*gamesTab, [&system] { system.ShowGames(); });
    for (engine::Toggle* home : {chatTab.Get(), noClanTab.Get()})
        bind(*home, [this] { pages->CloseAll(); });
    bind(*worldTab, [this] {
        pages->CloseAll();
        QNGC::Feature<ScreensFeature>()->CoreScreensSystem().OpenGlobalChat();
        worldTab->SetOn(true, false);  // CloseAll has switched on the tab of the clans' home
    });
    supportButton->onClick.Connect(this, [this, &system] { OpenPage([&system] { system.ShowSupport(); }); });
    if (ourGamesButton)
        ourGamesButton->onClick.Connect(this, [this, &system] { OpenPage([&system] { system.ShowGames(); }); });
    // Tabs whose page isn't available are hidden. The player's tab stays visible and only stops
    // reacting, because the same object also shows the player's info.
    topsTab->Owner()->SetActive(system.Has(ClanFragmentKind::ClanTop));
    friendsTab->Owner()->SetActive(system.Has(ClanFragmentKind::Invites));
    playerTab->SetInteractable(system.Has(ClanFragmentKind::Player));
    worldTab->Owner()->SetActive(QNGC::Feature<ScreensFeature>()->CoreScreensSystem().ClanPanels.HasGlobalChat());
}

// Opens a page in place of the present ones. The old pages are closed after the new one has
// opened; closing them first would bring the count to 0, and OnPagesChanged would show the home in
// between. With pages A and B open, a tab that opens C leaves only C. If open() doesn't change the
// current page, the others stay.
void LandingClanPanel::OpenPage(const std::function<void()>& open) {
    Controller()->CloseAllBesides<LandingClanPanel>();
    const Fragment* before = pages->CurrentFragment();
    open();
    if (pages->CurrentFragment() != before)
        pages->CloseOthers();
}

bool LandingClanPanel::Shows(ClanFragmentKind page) const {
    const auto* shown = dynamic_cast<const ClanFragment*>(pages->CurrentFragment());
    return shown && shown->Kind() == page && IsOnTop();
}

// The tab of the open page. Null if the page has no tab of its own, such as another clan's page; then the last tab
// stays on.
engine::Toggle* LandingClanPanel::CurrentTab() const {
    // Any open panel above this one is taken for the world chat.
    if (!IsOnTop())
        return worldTab.Get();
    const clans::IState& state = ClanCore::Get().State;
    const auto* page = dynamic_cast<const ClanFragment*>(pages->CurrentFragment());
    if (!page)
        return (state.Is(ClanRole::Member) ? chatTab : noClanTab).Get();
    const auto* clan = dynamic_cast<const About<ClanSubject>*>(page);
    const auto* player = dynamic_cast<const About<PlayerSubject>*>(page);
    switch (page->Kind()) {
        case ClanFragmentKind::ClanInfo:
            return clan && clan->Subject.clan == state.OwnClan() ? clanTab.Get() : nullptr;
        case ClanFragmentKind::Player:
            return player && player->Subject.playerId == ClanCore::Get().PlayerId() ? playerTab.Get() : nullptr;
        case ClanFragmentKind::ClanTop:
            return topsTab.Get();
        case ClanFragmentKind::Invites:
            return friendsTab.Get();
        case ClanFragmentKind::Games:
            // The games tab is optional. Without it this gives null, as for a page that has no
            // tab.
            return gamesTab.Get();
        default:
            return nullptr;
    }
}

bool LandingClanPanel::IsOnTop() const {
    const CorePanel* top = Controller() ? Controller()->CurrentPanel() : nullptr;
    // A top panel whose window isn't open doesn't count. GoBack relies on this: it shows the state
    // right after CloseCurrentPanel, and the home is on top even if the closed panel is still the
    // current one.
    return !top || top == this || !Window::Of(*top)->IsOpen();
}

// Each press undoes one step, from the top down: a page in the panel above, then that panel
// itself, then a page of this panel, and finally the whole panel. ShowClanActualState is called
// only in the first branch, because a change of this panel's own pages reaches it through
// OnPagesChanged.
void LandingClanPanel::GoBack() {
    if (!IsOnTop()) {
        if (!Controller()->CurrentPanel()->CloseCurrentFragment())
            Controller()->CloseCurrentPanel();
        ShowClanActualState();
    } else if (pages->CurrentFragment()) {
        pages->BackRequest();
    } else {
        CloseRequest();
    }
}

void LandingClanPanel::OnPagesChanged(int count) {
    // Ends the subscription to the former page first, so that its title no longer matters. If the
    // new page isn't a ClanFragment, or there is none, no subscription follows.
    titleNews.End();
    if (count > 0)
        Window::Of(*pages->CurrentFragment())->backButton = backButton;
    if (auto* page = dynamic_cast<ClanFragment*>(pages->CurrentFragment()))
        titleNews = page->OnTitleChanged.Subscribe([this] { ShowTitle(); });
    ShowClanActualState();
}

void LandingClanPanel::ShowTitle() {
    const auto* page = dynamic_cast<const ClanFragment*>(pages->CurrentFragment());
    const auto text = [](const char* key) { return engine::TextTable::Get().Find(key); };
    // The order counts. A page can still be open beneath the world chat, so the chat's title is
    // tested first. A page with an empty title gets the same title as the home.
    title->text = !IsOnTop()                                   ? text("WORLD_CHAT")
                  : page && !page->Title().empty()             ? page->TitleText()
                  : ClanCore::Get().State.Is(ClanRole::Member) ? text("CLAN_CHAT")
                                                               : text("CLANS");
}

engine::Task<> LandingClanPanel::RevalidateClan(bool showLoader) {
    error->Hide();
    // Only a success reaches UnblockErrors. After a failure the cards stay blocked while this
    // method's own error is shown, and trying again runs the whole method once more.
    eventCards->BlockErrors();
    if (showLoader)
        loader->Show(this);
    const auto validated = co_await ClanCore::Get().Validate();
    loader->Hide(this);
    if (!validated.Success()) {
        Tell({"RevalidateClan"}, validated);
        co_return ShowErrorNoInternet([this, showLoader] { Start(RevalidateClan(showLoader)); });
    }
    ShowClanActualState();
    eventCards->UnblockErrors();
}

void LandingClanPanel::CheckStateForValidity() {
    if (!ClanCore::Get().State.Validated)
        Start(RevalidateClan(true));
}

engine::Task<> LandingClanPanel::CancelClanRequest() {
    loader->Show(this);
    const auto left = co_await ClanCore::Get().Members->LeaveClan();
    // The failed attempt can leave a state that is no longer validated. RevalidateClan then loads
    // it again and hides the loader itself, so this branch doesn't.
    if (!left.Success() && !ClanCore::Get().State.Validated)
        co_return co_await RevalidateClan(true);
    loader->Hide(this);
    if (!left.Success())
        Tell({"CancelClanRequest", "CLANS_NOTIF_ERROR_CLAN_EXIT_FAILED"}, left);
}

void LandingClanPanel::ShowClanActualState() {
    const clans::IState& state = ClanCore::Get().State;
    const bool isMember = state.Is(ClanRole::Member);
    // The home is visible only with no page open and no other panel on top; the overlays, the chat
    // and the page for players without a clan all depend on it.
    const bool isHome = pages->FragmentsCount() == 0 && IsOnTop();
    if (gameSection)
        gameSection->UpdateInfo();
    if (tabBarController)
        tabBarController->Validate();
    else
        clanPlate->Validate();
    chatTab->Owner()->SetActive(isMember);
    noClanTab->Owner()->SetActive(!isMember);
    if (engine::Toggle* tab = CurrentTab())
        tab->SetOn(true, false);
    playerInfo->UpdateView();
    ShowTitle();
    overlays->SetActive(isHome);  // other pages have their own loader and error
    feed->SetActive(isHome && isMember);
    // until the service has answered, it isn't known whether the player has a clan
    if (isHome && !isMember && state.Initialized) {
        noClan->Show();
        cards->UpdateCards();
    } else {
        noClan->Hide();
    }
    // Asked on each refresh, because the conditions, such as State.Initialized, may be met only
    // after the service has answered.
    Owner()->Get<ClansIntroductionController>()->CheckIntroduction();
}

}  // namespace framework
