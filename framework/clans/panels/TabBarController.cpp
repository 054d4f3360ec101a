/*
 * Runs the tab bar of upright games: the marks that count news on tabs, the tabs themselves and
 * the space between them. The tabs for the clan and for the top follow ClanCore's state through
 * OnClanChanged. The bar's Validate first lets the buttons update themselves and then sets the
 * spacing by the number of children still active.
 */
#include "framework/clans/panels/TabBarController.h"

#include <algorithm>

#include "engine/canvas/LineLayout.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "framework/clans/ClanCore.h"

namespace framework {

void TabButtonMark::Describe(engine::Archive& archive) { archive.Needs("Badge", mark).Finds("Badge/Amount", counter); }

void TabButtonMark::SetEventsCount(int count) {
    eventsCount = count;
    Redraw();
}

void TabButtonMark::Redraw() {
    constexpr int many = 10;
    mark->SetActive(MarkActive());
    // Counts from 0 to 9 are written as they are, and 10 or more become "!". At 0 the mark is
    // hidden anyway.
    if (counter)
        counter->text = eventsCount >= many ? "!" : std::to_string(eventsCount);
}

TabButtonMark& BaseTabButton::Mark() const { return *Owner()->Get<TabButtonMark>(); }

void ClanTabButton::OnStart() {
    ClanCore::Get().State.OnClanChanged.Connect(this, &ClanTabButton::Validate);
    Validate();
}

void ClanTabButton::Validate() {
    const clans::IState& state = ClanCore::Get().State;
    Owner()->SetActive(state.Is(remote::ClanRole::Member));
    // The number on the mark is that of the requests to join the clan.
    Mark().SetEventsCount(state.JoinRequestsCount());
}

void ClanTopTabButton::OnStart() {
    ClanCore::Get().State.OnClanChanged.Connect(this, &ClanTopTabButton::Validate);
    Validate();
}

// A player without a clan gets a count of 1, which lights the mark as a hint to look for one.
void ClanTopTabButton::Validate() { Mark().SetEventsCount(ClanCore::Get().State.OwnClan() ? 0 : 1); }

void LeaguesTabButton::Validate() { Owner()->SetActive(false); }

void TabBarController::Describe(engine::Archive& archive) {
    archive("fullSpacing", fullSpacing)("childCountToFullSpacing", childCountToFullSpacing);
}

void TabBarController::Validate() {
    // Has to come before the count below, because a button's Validate can show or hide its object.
    for (BaseTabButton* button : Owner()->GetBelow<BaseTabButton>())
        button->Validate();
    const auto visible = std::ranges::count_if(Owner()->Children(), &engine::Object::IsActiveSelf);
    float& spacing = engine::Beside<engine::LineLayout>(*this).spacing;
    // The layout's own spacing is kept on the first call, before it is overwritten. Read later, it
    // could be fullSpacing already. With the initial values, 4 visible children get 20, and 5 get
    // the layout's own spacing.
    if (!defaultSpacing)
        defaultSpacing = spacing;
    spacing = visible > childCountToFullSpacing ? *defaultSpacing : fullSpacing;
}

void TabBarShadowController::Describe(engine::Archive& archive) { archive("shadowObject", shadowObject); }

void TabBarShadowController::OnEnable() {
    if (shadowObject)
        shadowObject->SetActive(false);
}

void TabBarShadowController::OnDisable() {
    if (shadowObject)
        shadowObject->SetActive(true);
}

}  // namespace framework
