/*
 * Declares the controller that LandingClanPanel keeps for players without a clan of their own.
 * Show picks the panels by the player's status, so it has to be called again when that status
 * changes.
 */
#pragma once

#include "framework/clans/panels/LandingBaseController.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {
class IPlayerProfile;
class LandingClanPanel;
class PullToRefresh;

// The clans' home for players without a clan, and for those whose request to join hasn't been answered yet.
class NoClanController : public LandingBaseController {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show();
    void Hide() { RunHideTransition(); }

    void CreateClanRequest();
    void FindClanRequest();
    void CancelClanRequest();
    void RefreshClanInfoRequest();

private:
    // The parts that the kicked, disbanded and request panels have in common, so that one piece of
    // code can fill in whichever applies.
    struct ClanViews {
        engine::Ref<engine::Object> panel;
        engine::Ref<engine::Text> clanName;
        engine::Ref<engine::Image> clanIcon;
    };

    void ShowKicker();
    void NameKicker(const IPlayerProfile& player);
    LandingClanPanel& Panel() const;
    // Cancel and Refresh are the coroutines behind CancelClanRequest and RefreshClanInfoRequest,
    // which are plain methods so that the widgets' events can call them.
    engine::Task<> Cancel();
    engine::Task<> Refresh();

    engine::Ref<engine::Object> newbiePanel, searchButtonsContainer;
    ClanViews kicked, disbanded, request;
    engine::Ref<engine::Text> kickerName;
    engine::Ref<engine::Button> createClanButton, findClanButton, cancelClanRequestButton;
    engine::Ref<PullToRefresh> pullToRefresh;
};

}  // namespace framework
