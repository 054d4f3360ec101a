#include "framework/arena/PVPArenaLeaguesPanel.h"

#include <algorithm>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/picture/Sprite.h"
#include "engine/touch/Input.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/arena/ArenaPictures.h"
#include "framework/arena/IPVPArenaConfiguration.h"
#include "framework/arena/IPVPArenaViewConfiguration.h"
#include "framework/arena/PVPArenaBadgeAlert.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "framework/screens/PeopleScreens.h"
#include "framework/uikit/Window.h"

namespace framework {

namespace {

const PVPArenaFeature& Arena() { return *QNGC::Feature<PVPArenaFeature>(); }

}  // namespace

void PVPArenaLeagueItemView::Describe(engine::Archive& archive) {
    archive.Needs("Here", currentLeagueObject).Needs("Badge", badgeImage).Needs("Divider", rightDivider);
    archive.Needs("Icon", currentLeagueImage).Needs("Badge/Icon", seasonImage).Needs("Reward", rewardImage);
    archive.Needs("Title", leagueText).Needs("Points/Price/Amount", leaguePoints).Needs("Badge", badgeButton);
    archive.Needs("Points/Price/Icon", pointsImage);
    archive("currentLeaguePortraitHeight", currentLeaguePortraitHeight);
}

void PVPArenaLeagueItemView::OnStart() {
    Owner()->Get<engine::Button>()->onClick.Connect(this, [this] { Clicked.Raise(); });
    badgeButton->onClick.Connect(this, [this] {
        QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<PVPArenaBadgeAlert>(league, seasonImage->sprite));
    });
}

void PVPArenaLeagueItemView::SetData(const IPVPArenaLeagueConfiguration& config, bool isCurrent, bool isBadgeLeague,
                                     bool hasDivider) {
    league = config.League;
    currentLeagueObject->SetActive(isCurrent);
    if (isCurrent && currentLeaguePortraitHeight > 0 && !ClanFragment::InLandscapeOrientation())
        engine::UiRect::Of(*Owner())->sizeDelta.y = static_cast<float>(currentLeaguePortraitHeight);
    rightDivider->SetActive(hasDivider);
    leagueText->text = Arena().GetLeagueName(league);
    leaguePoints->text = std::to_string(config.Points);
    ArenaPictures::ShowPoints(*pointsImage);
    ArenaPictures::ShowLeague(*currentLeagueImage, league, true);
    const auto* look = Arena().ViewConfiguration().GetLeagueViewConfiguration(league);
    ArenaPictures::Show(*rewardImage, look ? look->RewardSprite : std::string());
    ArenaPictures::ShowSeason(*seasonImage, Arena().ActualState()->Season);
    badgeImage->SetActive(isBadgeLeague);
}

void PVPArenaLeaguesPanel::Describe(engine::Archive& archive) {
    archive.Needs("List", list).Needs("Content/League", item).Needs("Way", progressSlider).Needs("Best", secondSlider);
    archive.Needs("Top/Chips/Points/Amount", currentPoints).Needs("Top/Chips/Points/Icon", pointsIcon);
}

void PVPArenaLeaguesPanel::OnStart() {
    Window::Of(*this)->onClose.Connect(this, [this] {
        if (Options)
            Options->CloseHandler();
    });
    if (Arena().ActualState())
        UpdateData();
    else
        Close();
}

void PVPArenaLeaguesPanel::UpdateData() {
    constexpr float startsAfter = 0.4f, movesFor = 2;  // seconds
    const PVPArenaFeature& arena = Arena();
    const remote::PVPArenaState& state = *arena.ActualState();
    const auto leagues = arena.Configuration().Leagues();
    std::vector<int> points;
    engine::Object* own = nullptr;
    for (const IPVPArenaLeagueConfiguration* league : leagues) {
        engine::Object* one = points.empty()
                                  ? item->Owner()
                                  : engine::Instantiate(&item->Owner()->Origin()->Root(), item->Owner()->Parent());
        points.push_back(league->Points);
        const bool isOwn = league->League == state.PlayerLeague;
        auto& view = *one->Get<PVPArenaLeagueItemView>();
        view.SetData(*league, isOwn, arena.LeagueToGetBadge() == league->League, league != leagues.back());
        view.Clicked.Connect(this, [this, number = league->League] {
            if (Options)
                Options->LeagueClickHandler(number);
        });
        if (isOwn)
            own = one;
    }
    currentPoints->text = std::to_string(state.PlayerPoints);
    ArenaPictures::ShowPoints(*pointsIcon);
    const auto place = [&points](int at) { return CalculateValueFromPoints(points, at); };
    secondSlider->SetValue(place(std::max(arena.SeasonState().MaxPoints, state.PlayerPoints)), false);
    progressSlider->SetValue(place(state.PlayerPoints), false);
    if (!Options || Options->AnimateProgress) {
        const int known = arena.PreviousState() ? arena.PreviousState()->PlayerPoints : 0;
        const float from = place(Options ? state.PlayerPoints - Options->Gained : known);
        const float to = progressSlider->Value();
        progressSlider->SetValue(from, false);
        engine::Animate(
            progressSlider.Get(), movesFor,
            [slider = progressSlider, from, to](float share) { slider->SetValue(engine::Mix(from, to, share), false); })
            .RealTime()
            .After(startsAfter);
        if (Options)
            Start(GoOn(Options->Gained == 0 ? 0 : startsAfter + movesFor));
    }
    if (own)
        Start(ShowOwnLeague(own));
}

// Closes the page a moment after the bar has arrived. If the player touches the screen before, the page stays open
// until he closes it.
engine::Task<> PVPArenaLeaguesPanel::GoOn(float arrivesAfter) {
    constexpr float untilRead = 2.5f;
    bool isTouched = false;
    const engine::Subscription press =
        engine::Input::Get().onPressing.Subscribe([&isTouched](const engine::PointerEvent&) { isTouched = true; });
    co_await engine::RealSeconds(arrivesAfter + untilRead);
    if (!isTouched)
        Close();
}

engine::Task<> PVPArenaLeaguesPanel::ShowOwnLeague(engine::Ref<engine::Object> own) {
    co_await engine::EndOfFrame();  // by then, the layout has placed all leagues
    const engine::UiRect& content = *list->content;
    const engine::Vec2 size = content.Size(),
                       window = (list->viewport ? list->viewport.Get() : engine::UiRect::Of(*list->Owner()))->Size();
    const auto corners = engine::UiRect::Of(*own)->Corners(), whole = content.Corners();
    const auto centred = [](float middle, float from, float to, float length, float seen) {
        if (length <= seen || to <= from)
            return 1.0f;
        return std::clamp(((middle - from) / (to - from) * length - seen / 2) / (length - seen), 0.0f, 1.0f);
    };
    list->SetNormalized({centred((corners[0].x + corners[2].x) / 2, whole[0].x, whole[2].x, size.x, window.x),
                         centred((corners[0].y + corners[2].y) / 2, whole[0].y, whole[2].y, size.y, window.y)});
}

float PVPArenaLeaguesPanel::CalculateValueFromPoints(const std::vector<int>& leagues, int points) {
    constexpr float afterLast = 500;
    if (leagues.empty())
        return 0;
    const float part = 1.0f / static_cast<float>(leagues.size());
    float value = part / 2;
    for (std::size_t i = 0; i + 1 < leagues.size(); ++i, value += part)
        if (const int from = leagues[i], to = leagues[i + 1]; to >= points)
            return value + part * (to > from ? static_cast<float>(points - from) / static_cast<float>(to - from) : 1);
    return value + part / 2 * static_cast<float>(points - leagues.back()) / afterLast;
}

}  // namespace framework
