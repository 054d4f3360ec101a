#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/clans/ClanTops.h"

namespace engine {
class Button;
class Toggle;
}  // namespace engine

namespace framework {
class SearchCountrySelector;
class SubmitableInputField;

// The form for searching clans. The search starts with the button or the keyboard's Enter, not while the player types.
class SearchingController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    engine::Event<> OnSearchingStarted, OnSearchingFinished;
    engine::Event<const ClanSearch&> OnSearchParamsChanged;

    void EnableSearch();
    void CloseSearch();
    bool IsSearchEnabled() const { return isSearchEnabled; }
    bool IsInputFocused() const;

private:
    engine::Task<> PostInitialize();
    ClanSearch Wanted() const;
    void SearchNotify();
    void CheckSearchButtonActivity();

    engine::Ref<SubmitableInputField> clanNameInputField;
    engine::Ref<engine::Toggle> publicClanToggle, canJoinToggle;
    engine::Ref<SearchCountrySelector> countrySelector;
    engine::Ref<engine::Button> startSearchButton;
    engine::Ref<engine::Object> inactiveSearchButton;
    bool isSearchEnabled = false, countrySelectorInitiated = false;
};

}  // namespace framework
