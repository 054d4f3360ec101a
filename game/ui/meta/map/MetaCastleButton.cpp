/*
 * Shows a castle of the campaign's map as locked, available or passed, reports a press on it and
 * hands out its rewards. Initialize needs IdCastle to be set; it picks the look and the reward
 * icon and applies the state from the save. Afterwards Show and Change can display another state
 * without touching the save. The ring marks an available castle, and when the timer ends it
 * decides whether the pin and the reward appear. Rewards go through Collect, which marks a prize
 * as taken before it is given.
 */
#include "game/ui/meta/map/MetaCastleButton.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/sound/SoundClip.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/core/TimeModule.h"
#include "framework/views/TimerContainer.h"
#include "game/common/P.h"
#include "game/common/PlayParticle.h"
#include "game/common/SoundManager.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"
#include "game/goods/OfferRewards.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/chests/ChestOpening.h"
#include "game/ui/meta/store/rewards/RewardBlock.h"

namespace game {

using engine::UiRect;

void MapPointerParam::Describe(engine::Archive& archive) { archive("type", Type)("icon", Icon)("won", WonIcon); }

void MetaCastleButton::Describe(engine::Archive& archive) {
    archive("pointerParams", pointerParams)("isNode", IsNode)("winSound", winSound)("openSound", openSound);
    archive.Needs("Normal", normState).Needs("Normal/Icon", icon).Needs("Normal/Level/Face", levelFace);
    archive.Needs("Normal/Level/Amount", textLevel).Needs("Normal/Complete", completeState).Needs("Normal/Lock", lock);
    archive.Needs("Normal/Reward", rewardBlock).Needs("Normal/Reward/Chest", chestIcon);
    archive.Needs("Normal/Reward/Crystals", crystalIcon).Needs("Normal/Reward/Cards", cardsIcon);
    archive.Needs("NodeLocked", nodeLockState).Needs("NodeOpen", nodeOpenState);
    archive.Needs("Ring", ring).Needs("Pin", pin).Needs("Glow", glow).Needs("Sparks", sparks).Needs("Timer", timer);
    archive.Needs("ChestReward", chestRewardContainer).Needs("ChestReward/Back", chestRewardBackground);
    archive.Needs("ChestReward/Chest", chestRewardSpine);
    archive.Action("GetGold", &MetaCastleButton::GetGold).Action("GetCrystal", &MetaCastleButton::GetCrystal);
    archive.Action("GetUnit", &MetaCastleButton::GetUnit);
}

void MetaCastleButton::OnStart() {
    chestRewardContainer->onClick.Connect(this, &MetaCastleButton::GetChest);
    Start(Invite());
}

void MetaCastleButton::OnPress(engine::PointerEvent&) {
    // This asks the save, not the look of the button. Once the campaign is over, a castle in any
    // state reacts, so that the map can open the final screen.
    if (!IsNode && (StateNow() == State::Available || Campaign::IsOver()))
        onSelect.Raise(*this);
}

void MetaCastleButton::Initialize(const game::MetaCastle& castle, float castlePinEdgeY) {
    metaCastle = &castle;
    textLevel->text = std::to_string(IdCastle + 1);
    const auto kind = std::ranges::find(pointerParams, castle.Type, &MapPointerParam::Type);
    if (kind != pointerParams.end())
        look = *kind;
    // A chest hides the crystals, and crystals hide the cards: a castle without a chest but with
    // 20 crystals and some cards shows only the crystal icon.
    const bool hasChest = castle.ChestId > 0 || castle.MetaChestId > 0;
    chestIcon->SetActive(hasChest);
    crystalIcon->SetActive(!hasChest && castle.RewardCrystal > 0);
    cardsIcon->SetActive(!hasChest && castle.RewardCrystal <= 0 && !castle.RewardUnits.empty());
    // Connected before Show, which starts or completes the timer. For a castle that isn't
    // available the ring is off, so the end of the timer leaves the pin and the reward hidden.
    timer->OnComplete.Connect(this, [this] {
        for (const auto& part : {pin, rewardBlock})
            part->SetActive(ring->IsActiveSelf());
    });
    if (IsNode) {
        normState->SetActive(false);
        // A waypoint that isn't locked is recorded as passed right here, while the map is being
        // built.
        LockNodeMode(StateNow() == State::Locked);
    } else {
        Show(StateNow());
    }
    UpdateChestReward(castlePinEdgeY);
}

MetaCastleButton::State MetaCastleButton::StateNow() const {
    // Completion is checked first, because a conquered castle may still count as available.
    if (Campaign::IsComplete(IdCastle))
        return State::Passed;
    return Campaign::IsAvailable(IdCastle) ? State::Available : State::Locked;
}

void MetaCastleButton::Show(State state) {
    icon->sprite = state == State::Passed && look.WonIcon ? look.WonIcon : look.Icon;
    SetLockState(state == State::Locked);
    completeState->SetActive(state == State::Passed);
    SetSelectState(state == State::Available);
}

void MetaCastleButton::Change(State next) {
    constexpr float flash = 0.5f;
    Show(next);
    sparks->Play(flash);
    glow->SetActive(true);
    auto* light = glow->Get<engine::Image>();
    // An earlier fade has left the glow transparent, so it starts again from full alpha. It fades
    // for 0.5 * 2 = 1 second, twice as long as the punch.
    light->color.a = 1;
    engine::Fade(light, 0, flash * 2).OnDone([this] { glow->SetActive(false); });
    engine::Punch(normState.Get(), {0.3f, 0.3f}, flash);
    SoundManager::PlaySound(next == State::Passed ? winSound : openSound);
}

void MetaCastleButton::SetSelectState(bool value) {
    const float size = value ? 1.0f : 0.8f;
    Owner()->SetLocalScale({size, size});
    // Matches OnPress: after the campaign's end locked and passed castles can be pressed too.
    engine::Beside<engine::Button>(*this).SetInteractable(value || Campaign::IsOver());
    ring->SetActive(value);
    // Both stay hidden during the countdown, and the timer's handler brings them back when the
    // army has rested.
    for (const auto& part : {pin, rewardBlock})
        part->SetActive(false);
    if (value)  // a castle that was just conquered looks available until its fall is shown; it has no countdown
        timer->StartTimer(framework::TimeModule::TotalTime(),
                          Campaign::IsComplete(IdCastle) ? 0 : Campaign::RestEnds());
    else
        timer->InstantComplete();
}

void MetaCastleButton::SetLockState(bool value) {
    icon->greyed = levelFace->greyed = value;
    lock->SetActive(value);
}

void MetaCastleButton::LockNodeMode(bool isLockNode) {
    // There is no battle to win here, so reaching the waypoint completes it. This changes the
    // campaign's progress, not just the picture.
    if (!isLockNode)
        Campaign::SetComplete(IdCastle);
    nodeLockState->SetActive(isLockNode);
    nodeOpenState->SetActive(!isLockNode);
}

// The pin above a castle that can be attacked hops once a second. Neighbouring pins take turns.
engine::Task<> MetaCastleButton::Invite() {
    constexpr float height = 8, rises = 0.16f;
    auto* rect = UiRect::Of(*pin);
    const engine::Vec2 place = rect->position;
    // The cast comes before the division, so odd ids get half a second: castle 4 starts at once,
    // castle 5 after 0.5 seconds.
    co_await engine::Seconds(static_cast<float>(IdCastle % 2) / 2);
    for (;;) {
        // Each hop starts from the stored place, so the pin can't drift. Up and down take 2 * 0.16
        // = 0.32 seconds, and the pin stands still for the rest of the second.
        rect->position = place;
        engine::Animate(rect, &UiRect::position, place + engine::Vec2{0, height}, rises).Repeat(2, true);
        co_await engine::Seconds(1);
    }
}

void MetaCastleButton::UpdateChestReward(float castlePinEdgeY) {
    chestRewardContainer->Owner()->SetActive(false);
    const RewardChest* chest = P::Get().config->FindChest(metaCastle->ChestId);
    // The bubble appears only over a conquered castle whose chest exists and hasn't been
    // collected; otherwise it stays hidden.
    if (IsNode || !chest || StateNow() != State::Passed || Campaign::HasTaken(IdCastle, Campaign::Prize::Chest))
        return;
    constexpr float gap = 35;
    auto* bubble = UiRect::Of(*chestRewardContainer->Owner());
    const auto* rect = UiRect::Of(*Owner());
    const bool isBelow = rect->position.y >= castlePinEdgeY;
    // The distance between the centres: a castle 120 high and a bubble 80 high give 100 + 35 =
    // 135, which is negative when the bubble hangs below.
    const float away = (rect->Size().y + bubble->Size().y) / 2 + gap;
    bubble->position.y = isBelow ? -away : away;
    chestRewardBackground->SetLocalTurn(isBelow ? 180 : 0);
    const ChestData& look = MainGameData::Get().chestsData->GetChestDataByType(chest->Type);
    chestRewardSpine->data = engine::Assets::Get().LoadNow<engine::SkeletonData>(look.spine);
    chestRewardSpine->clip = look.defaultAnimation;
    chestRewardSpine->loop = look.loopByDefault;
    chestRewardSpine->Reset();
    chestRewardContainer->Owner()->SetActive(true);
    // The bubble keeps moving until GetChest stops its tweens.
    engine::Punch(bubble->Owner(), {0.2f, 0.2f}, 1).Repeat(-1);
}

bool MetaCastleButton::Collect(Campaign::Prize prize) const {
    if (!Campaign::IsComplete(IdCastle) || Campaign::HasTaken(IdCastle, prize))
        return false;
    // Marked before the caller gives anything, so a second tap finds the prize taken and gets
    // false.
    Campaign::SetTaken(IdCastle, prize);
    return true;
}

void MetaCastleButton::GetGold() {
    if (Collect(Campaign::Prize::Gold))
        OfferRewards::Get().Give({{Reward::Gold, 0, metaCastle->RewardGold}});
}

void MetaCastleButton::GetCrystal() {
    if (Collect(Campaign::Prize::Crystals))
        OfferRewards::Get().Give({{Reward::Crystals, 0, metaCastle->RewardCrystal}});
}

void MetaCastleButton::GetUnit() {
    if (!Collect(Campaign::Prize::Cards))
        return;
    std::vector<Reward> cards;
    for (const RewardUnit& unit : metaCastle->RewardUnits)
        cards.push_back({Reward::Cards, static_cast<int>(unit.IdUnit), unit.CountCards});
    // The cards are given in one call, so they are shown together.
    RewardBlock::ShowRewards(OfferRewards::Get().Give(cards));
}

void MetaCastleButton::GetChest() {
    // The bubble goes away even if Collect refuses, and its repeating punch has to end with it.
    engine::StopTweens(chestRewardContainer->Owner());
    chestRewardContainer->Owner()->SetActive(false);
    if (!Collect(Campaign::Prize::Chest))
        return;
    OfferRewards::Get().OpenChestWithId(metaCastle->ChestId, false);
    // Saved before the opening is shown, so the contents and the taken mark are kept if the player
    // quits while watching.
    Saves::Get().Save();
    ChestOpening::ShowOpened();
}

}  // namespace game
