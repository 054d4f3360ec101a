#pragma once

#include <functional>
#include <vector>

#include "engine/base/Event.h"
#include "framework/clans/panels/ClanPanel.h"
#include "framework/screens/FragmentKinds.h"

namespace engine {
class Button;
class Text;
class Toggle;
}  // namespace engine

namespace framework {
class CardsListController;
class ClanInfoPlate;
class EventCardsContainer;
class FragmentsController;
class GameSection;
class NoClanController;
class PlayerInfoController;
class TabBarController;

// The clans' home, with one page at a time. If no page is open, it shows the clan's chat or, for players without a
// clan, the ways to find one.
class LandingClanPanel : public ClanPanel {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void Refresh(foundation::Block<> onSuccess, foundation::FailBlock onFail) override { ShowClanActualState(); }

    engine::Task<> RevalidateClan(bool showLoader);
    void CheckStateForValidity();
    engine::Task<> CancelClanRequest();  // withdraws the request to join a clan

    void ShowClanActualState();
    void OpenPage(const std::function<void()>& open);  // closes all other pages
    bool Shows(ClanFragmentKind page) const;

    // A panel that covers this one uses the same back button.
    const engine::Ref<engine::Button>& BackButton() const { return backButton; }

private:
    void AddGameSection();
    void BindTabs();
    void OnPagesChanged(int count);
    void ShowTitle();
    bool IsOnTop() const;
    engine::Toggle* CurrentTab() const;
    void GoBack();

    engine::Ref<engine::Toggle> clanTab, noClanTab, chatTab, worldTab, topsTab, friendsTab, playerTab;
    engine::Ref<engine::Text> title;
    engine::Ref<engine::Button> backButton, supportButton, ourGamesButton;
    engine::Ref<FragmentsController> pages;
    engine::Ref<NoClanController> noClan;
    engine::Ref<CardsListController> cards;
    engine::Ref<EventCardsContainer> eventCards;
    engine::Ref<engine::Object> feed, overlays;
    engine::Ref<PlayerInfoController> playerInfo;
    engine::Ref<ClanInfoPlate> clanPlate;  // hidden in upright games
    // tabBarController and gamesTab exist only in upright games
    engine::Ref<TabBarController> tabBarController;
    engine::Ref<engine::Toggle> gamesTab;
    engine::Ref<engine::Object> gameSectionRoot;
    std::vector<engine::Ref<engine::Object>> underGameSectionObjects;
    engine::Ref<GameSection> gameSection;
    engine::Subscription titleNews;
};

}  // namespace framework
