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

// The clans' home: on the left where the player is, beside it one page at a time. Without a page it is the chat of his
// clan, or the way into one.
class LandingClanPanel : public ClanPanel {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void Refresh(foundation::Block<> onSuccess, foundation::FailBlock onFail) override { ShowClanActualState(); }

    engine::Task<> RevalidateClan(bool showLoader);  // asks the service; after a failure the player may try again
    void CheckStateForValidity();                    // the same when something has shown that the service knows better
    engine::Task<> CancelClanRequest();              // to join a clan

    void ShowClanActualState();
    void OpenPage(const std::function<void()>& open);  // in place of all others
    bool Shows(ClanFragmentKind page) const;

    const engine::Ref<engine::Button>& BackButton() const { return backButton; }  // for whatever lies over it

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
    engine::Ref<CardsListController> cards;  // below it
    engine::Ref<EventCardsContainer> eventCards;
    engine::Ref<engine::Object> feed, overlays;  // the loader and the error
    engine::Ref<PlayerInfoController> playerInfo;
    engine::Ref<ClanInfoPlate> clanPlate;            // held sideways
    engine::Ref<TabBarController> tabBarController;  // and upright, where games have a tab, too
    engine::Ref<engine::Toggle> gamesTab;
    engine::Ref<engine::Object> gameSectionRoot;
    std::vector<engine::Ref<engine::Object>> underGameSectionObjects;
    engine::Ref<GameSection> gameSection;
    engine::Subscription titleNews;
};

}  // namespace framework
