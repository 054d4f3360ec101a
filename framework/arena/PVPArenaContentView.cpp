#include "framework/arena/PVPArenaContentView.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/DateUtils.h"
#include "framework/arena/ArenaPictures.h"
#include "framework/arena/IPVPArenaConfiguration.h"
#include "framework/arena/IPVPArenaViewConfiguration.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"

namespace framework {

namespace {

const PVPArenaFeature& Arena() { return *QNGC::Feature<PVPArenaFeature>(); }

std::string Shares(int have, int all) { return std::to_string(have) + "/" + std::to_string(all); }

}  // namespace

void NotchProgressView::Describe(engine::Archive& archive) {
    archive("activeSprite", activeSprite)("inactiveSprite", inactiveSprite);
}

void NotchProgressView::UpdateNotches(int totalNotches, int activeNotches) {
    const int count = std::max({totalNotches, activeNotches, 0});
    while (static_cast<int>(Owner()->Children().size()) < count)
        engine::Instantiate(&Owner()->Children().front()->Origin()->Root(), Owner());
    int place = 0;
    for (engine::Object* notch : Owner()->Children()) {
        notch->SetActive(place < count);
        notch->Get<engine::Image>()->sprite =
            engine::Assets::Get().LoadNow<engine::Sprite>(place < activeNotches ? activeSprite : inactiveSprite);
        ++place;
    }
}

void PVPArenaContentView::Describe(engine::Archive& archive) {
    archive.Needs("League", leagueButton).Needs("Leagues", leaguesButton).Needs("Top", progressButton);
    archive.Needs("History", historyButton).Needs("Light", backgroundImage).Needs("Light", light);
    archive.Needs("Top/Left", leftLeagueImage).Needs("Top/Right", rightLeagueImage).Needs("Top/Bar/Fill", progress);
    archive.Needs("Top/Bar/Amount", progressText).Needs("League/Icon", currentLeagueImage).Needs("League", league);
    archive.Needs("League/Title", leagueText).Needs("Attack/Icon", attackIcon);
    archive.Needs("Top/Bar/Icon", topBarPointsImage).Needs("Last/Points/Icon", centerBarPointsImage);
    archive.Needs("Last", lastLeaguePointsContainer).Needs("Last/Points/Amount", lastLeaguePointsText);
    archive.Needs("Take", takeRewardButton).Needs("Take/Icon", rewardImage).Needs("Hint", takeRewardHint);
    archive.Needs("Reward", rewardInfoContainer).Needs("Reward/Icon", rewardInfoImage);
    archive.Needs("Reward/Back", bgRewardInfo).Needs("Reward/Info/Text", rewardTimerText);
    archive.Needs("Reward/Info/Notches", progressView);
    archive.Needs("EnergyAds", buyEnergyButton).Needs("EnergyAds/Energy/Amount", energyText);
    archive.Needs("EnergyAds/Time", energyTimerText);
    archive.Needs("Refill", buyEnergyWithoutAdsButton).Needs("Refill/Energy/Amount", withoutAdsEnergyText);
    archive.Needs("Refill/Time", withoutAdsEnergyTimerText);
    archive.Needs("Attack", attackButton).Needs("Attack/Energy", attackEnergy);
    archive.Needs("Attack/Energy/Amount", attackEnergyText);
}

void PVPArenaContentView::OnStart() {
    const auto tell = [this](engine::Button& button, engine::Event<>& event) {
        button.onClick.Connect(this, [&event] { event.Raise(); });
    };
    tell(*leagueButton, LeaguesSelected);
    tell(*leaguesButton, LeaguesSelected);
    tell(*progressButton, LeaguesSelected);
    tell(*historyButton, HistorySelected);
    tell(*takeRewardButton, TakingReward);
    tell(*buyEnergyButton, PurchasingEnergy);
    tell(*buyEnergyWithoutAdsButton, PurchasingEnergy);
    tell(*attackButton, Attacking);
    ArenaPictures::ShowPoints(*topBarPointsImage);
    ArenaPictures::ShowPoints(*centerBarPointsImage);
    ArenaPictures::Show(*attackIcon, Arena().ViewConfiguration().BattleIcon);
}

void PVPArenaContentView::SetData(const remote::PVPArenaState& data) {
    ShowPoints(data);
    ArenaPictures::ShowLeague(*currentLeagueImage, data.PlayerLeague, true);
    leagueText->text = Arena().GetLeagueName(data.PlayerLeague);
    const bool canTake = Arena().CanTakeReward();
    if (const auto* look = Arena().ViewConfiguration().GetLeagueViewConfiguration(data.PlayerLeague)) {
        ArenaPictures::Show(*rewardImage, look->RewardSprite);
        ArenaPictures::Show(*rewardInfoImage, look->RewardSprite);
        bgRewardInfo->color = look->MainColor;
        backgroundImage->color = look->BgColor;
    }
    historyButton->Owner()->SetActive(Arena().Configuration().BattleHistoryEnabled);
    ShowReward(canTake);
    ShowEnergy(canTake);
}

void PVPArenaContentView::ShowPoints(const remote::PVPArenaState& data) {
    const IPVPArenaConfiguration& rules = Arena().Configuration();
    const auto *now = rules.GetLeague(data.PlayerLeague), *next = rules.GetLeague(data.PlayerLeague + 1);
    progressButton->Owner()->SetActive(now && next);
    lastLeaguePointsContainer->SetActive(!next);
    lastLeaguePointsText->text = std::to_string(data.PlayerPoints);
    if (!now || !next)
        return;
    ArenaPictures::ShowLeague(*leftLeagueImage, data.PlayerLeague);
    ArenaPictures::ShowLeague(*rightLeagueImage, data.PlayerLeague + 1);
    progressText->text = Shares(data.PlayerPoints, next->Points);
    const auto way = static_cast<float>(next->Points - now->Points);
    progress->fillAmount =
        way > 0 ? std::clamp(static_cast<float>(data.PlayerPoints - now->Points) / way, 0.0f, 1.0f) : 1;
}

void PVPArenaContentView::ShowReward(bool canTake) {
    takeRewardButton->Owner()->SetActive(canTake);
    takeRewardHint->SetActive(canTake);
    rewardInfoContainer->SetActive(!canTake);
    if (leagueAside == 0)
        leagueAside = league->position.x;
    league->position.x = light->position.x = canTake ? 0 : leagueAside;
    const IPVPArenaConfiguration& rules = Arena().Configuration();
    if (rules.RewardForVictories)
        progressView->UpdateNotches(Arena().VictoriesToGetReward().value_or(0), Arena().SeasonState().VictoryCount);
}

void PVPArenaContentView::ShowEnergy(bool canTakeReward) {
    const bool isInfinite = Arena().InfiniteEnergy(), isTired = !Arena().HasEnergy() && !canTakeReward;
    const remote::PVPArenaEnergyState energy =
        Arena().EnergyState() ? *Arena().EnergyState() : remote::PVPArenaEnergyState();
    buyEnergyButton->Owner()->SetActive(isTired && energy.CanPurchaseForAds);
    buyEnergyWithoutAdsButton->Owner()->SetActive(isTired && !energy.CanPurchaseForAds);
    attackButton->Owner()->SetActive(!isTired && !canTakeReward);
    attackEnergy->SetActive(!isInfinite);
    for (const auto& text : {energyText, withoutAdsEnergyText, attackEnergyText})
        text->text = Shares(energy.CurrentEnergy, energy.MaxEnergy);
}

void PVPArenaContentView::UpdateTime(const remote::PVPArenaState& data) {
    const IPVPArenaConfiguration& rules = Arena().Configuration();
    const bool isCooling = Arena().WinChestTimerActive();
    progressView->Owner()->SetActive(rules.RewardForVictories && !isCooling);
    if (!rules.RewardForVictories)
        ShowTimer(*rewardTimerText, data.RewardTime ? *data.RewardTime - TimeModule::ActualTime() : 0,
                  "ARENA_NEXT_CHEST");
    else if (isCooling)
        ShowTimer(*rewardTimerText, Arena().CurrentWinChestTimer() - TimeModule::TotalTime(), "ARENA_NEXT_CHEST");
    else
        rewardTimerText->text = engine::TextTable::Get().Find(
            "PVP_ARENA_VICTORIES",
            {Shares(Arena().SeasonState().VictoryCount, Arena().VictoriesToGetReward().value_or(0))});
    const remote::PVPArenaEnergyState* energy = Arena().EnergyState();
    if (!energy || Arena().InfiniteEnergy())
        return;
    const std::int64_t left = energy->EnergyRegenTime ? *energy->EnergyRegenTime - TimeModule::ActualTime() : 0;
    ShowTimer(*energyTimerText, left, "ARENA_NEXT_ENERGY");
    ShowTimer(*withoutAdsEnergyTimerText, left, "ARENA_NEXT_ENERGY");
}

void PVPArenaContentView::ShowTimer(engine::Text& text, std::int64_t seconds, const char* around) const {
    namespace DateUtils = foundation::DateUtils;
    const std::int64_t left = std::max<std::int64_t>(0, seconds), days = left / DateUtils::SecondsInDay;
    std::string time = DateUtils::SecondsToHHMMSS(static_cast<double>(left - days * DateUtils::SecondsInDay));
    const engine::TextTable& texts = engine::TextTable::Get();
    if (days > 0)
        time = texts.Find("DAYS_SHORT", {days}) + " " + time;
    text.text = texts.Find(around, {time});
}

}  // namespace framework
