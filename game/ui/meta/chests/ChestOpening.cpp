/*
 * Shows rewards one by one from a single list, chestRewardData. Show and ShowCard fill the list
 * right after they open the window, and OnStart relies on that; for a window that carries a
 * ChestsAlert, OnStart fills the list itself. After that, taps drive everything through
 * ShowNextRewards, which plays the chest's animation and lets FlyOut create the card.
 * showedRewardCount is both the number of rewards shown and the index of the next one, and only
 * FlyOut raises it.
 */
#include "game/ui/meta/chests/ChestOpening.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/Window.h"
#include "game/common/FormatDigits.h"
#include "game/common/SoundManager.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/OfferRewards.h"
#include "game/ui/meta/houses/cards/CardState.h"
#include "game/ui/meta/houses/cards/Rarity.h"

namespace game {

using engine::UiRect;

namespace {

constexpr float comes = 0.5f, stays = 0.85f, goesToItsPlace = 0.15f;

}  // namespace

void ChestOpening::Fill(const OpenedChests& chests) {
    chestType = chests.ChestType;
    // Cards whose unit or building isn't in the game data are skipped, so the list can be shorter
    // than FromChest.
    for (const OpenedChests::Cards& cards : chests.FromChest)
        if (const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(cards.idUnit))
            chestRewardData.push_back(LookOf(*model, cards.countCards, cards.isNew));
    // Gold comes after the cards, so it is the last reward to fly out. It keeps the default rarity
    // "common" and has no model.
    if (chests.GoldFromChest > 0)
        chestRewardData.push_back({engine::TextTable::Get().Find("GOLD"), FormatDigits::Format(chests.GoldFromChest),
                                   "sprites/store/gold_1"});
}

// The result keeps a pointer to the card, so the model must outlive the window. A count of 0 gives
// an empty text instead of "x0".
ChestCard::Reward ChestOpening::LookOf(const ModelSpawnMapObject& card, int count, bool isNew) {
    return {card.GetNameFromLocale(),
            count > 0 ? "x" + std::to_string(count) : "",
            card.cardIcon,
            RarityOf(card),
            isNew,
            &card};
}

void ChestOpening::ShowCard(const ModelSpawnMapObject& card, int count) {
    const CardState state(card);
    auto& opening = framework::Window::Open<ChestOpening>("store/ChestOpening");
    // A bought card is new if the unit isn't open yet and the player holds no more cards than he
    // has just bought. With a count of 5 and 5 held it is new; with 12 held he had 7 before, so it
    // isn't.
    opening.chestRewardData = {LookOf(card, count, count == 0 || (!state.IsOpen() && state.Held() == count))};
}

framework::Window* ChestOpening::Show(const OpenedChests& chests) {
    if (chests.IsEmpty())
        return nullptr;
    auto& opening = framework::Window::Open<ChestOpening>("store/ChestOpening");
    opening.Fill(chests);
    return framework::Window::Of(opening);
}

void ChestOpening::Describe(engine::Archive& archive) {
    archive("card", card).Needs("ChestRewards", chestRewardsContainer).Needs("ChestSpine", chestSpineContainer);
    archive.Needs("ChestSpine/Chest", chestSpine).Needs("Counter", counter).Needs("Counter/Amount", counterText);
    archive.Needs("Rays", rays)
        .Needs("Sparks", sparks)
        .Needs("Continue", continueButton)
        .Needs("Continue/Title", textOnButton);
}

// Holds back other alerts, because a player who taps quickly would close them unread.
void ChestOpening::OnCreate() {
    // The blocker is registered under this window's pointer, so OnDestroy must remove it with the
    // same pointer, or alerts would stay blocked by a window that is gone.
    if (auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>())
        alerts->AddBlocker(this, framework::AlertKinds::Default | framework::AlertKinds::Prize);
}

void ChestOpening::OnDestroy() {
    if (auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>())
        alerts->RemoveBlocker(this);
    AlertController::OnDestroy();
}

void ChestOpening::OnStart() {
    continueButton->onClick.Connect(this, &ChestOpening::ShowNextRewards);
    // An alert brings its own chests, so nobody has called Fill for it yet. This must come before
    // the checks of chestRewardData and chestType below.
    if (auto* given = dynamic_cast<ChestsAlert*>(alert.get())) {
        given->isShown = true;
        Fill(given->chests);
    }
    Shine();
    if (chestRewardData.empty())
        return;  // the tool that saves pictures of all screens shows this one without rewards
    // Only Fill sets the type, so an empty one means that ShowCard opened the window.
    if (!chestType)
        return ShowAlone();
    const ChestData& look = MainGameData::Get().chestsData->GetChestDataByType(*chestType);
    chestSpine->data = engine::Assets::Get().LoadNow<engine::SkeletonData>(look.spine);
    chestSpine->clip = ChestsData::IdleAnim;
    chestSpine->Reset();
    ShowNumberLeft();
    ComeIn();
}

// Marks the chest as opened and lets the only reward fly out without a tap. The count is then 1 of
// 1, so the next tap closes the window.
void ChestOpening::ShowAlone() {
    constexpr float large = 1.8f;
    chestOpened = true;
    for (const auto& part : {chestSpineContainer->Owner(), counter.Get()})
        part->SetActive(false);
    textOnButton->text = engine::TextTable::Get().Find("STORE_TAKE");
    chestRewardsContainer->Get<UiRect>()->position = {0, 40};
    chestRewardsContainer->SetLocalScale({large, large});
    FlyOut();
}

// Goes through the button, so that both kinds of tap end in ShowNextRewards.
void ChestOpening::OnClick(engine::PointerEvent&) { continueButton->Press(); }

void ChestOpening::Shine() {
    engine::TurnBy(rays.Get(), 360, 40).With(engine::Ease::Linear).Repeat(-1).RealTime();
    for (engine::Object* spark : sparks->Children()) {
        auto* rect = spark->Get<UiRect>();
        // Each spark starts 0.2 seconds after the one before it, so they twinkle in turn: the
        // spark with index 3 waits 0.6 seconds.
        engine::Animate(rect, 0.6f, [rect](float share) { rect->drawn.scale = 1 - share; })
            .After(0.2f * static_cast<float>(spark->Index()))
            .Repeat(-1, true)
            .RealTime();
    }
}

// The chest rises to the middle at 1.5 times its size until 0.5 s, rests there until 1.35 s, then
// shrinks and moves to its place until 1.5 s. The button appears only after that.
void ChestOpening::ComeIn() {
    constexpr engine::Vec2 below{0, -700}, middle{0, -40};
    constexpr float large = 1.5f;
    UiRect* chest = chestSpineContainer.Get();
    // The final place comes from the layout, so it has to be read before the position is
    // overwritten.
    const engine::Vec2 place = chest->position;
    chest->position = below;
    chest->drawn.scale = large;
    engine::Animate(chest, &UiRect::position, middle, comes).With(engine::Ease::OutBack).RealTime();
    engine::Animate(chest, &UiRect::position, place, goesToItsPlace).After(comes + stays).RealTime();
    // The scale runs from 1.5 to 1: halfway it is 1.5 - 0.5 * 0.5 = 1.25.
    engine::Animate(chest, goesToItsPlace, [chest](float share) { chest->drawn.scale = large + (1 - large) * share; })
        .After(comes + stays)
        .RealTime();

    engine::Later(this, comes, [] { SoundManager::Play("chest_shake"); }).RealTime();

    counter->SetActive(false);
    continueButton->Owner()->SetActive(false);
    engine::Later(this, comes + stays + goesToItsPlace, [this] {
        // A counter is of no use for a single reward.
        counter->SetActive(chestRewardData.size() > 1);
        continueButton->Owner()->SetActive(true);
        auto* button = continueButton->Owner()->Get<UiRect>();
        button->drawn.scale = 0;
        engine::Animate(button, 0.3f, [button](float share) { button->drawn.scale = share; })
            .With(engine::Ease::OutBack)
            .RealTime();
    }).RealTime();
}

void ChestOpening::ShowNumberLeft() { counterText->text = std::to_string(chestRewardData.size() - showedRewardCount); }

// With three rewards, the first tap opens the lid and the first reward follows on the animation's
// event, the second and third taps bring one reward each, and the fourth closes the window.
void ChestOpening::ShowNextRewards() {
    // True if this tap shows the last reward, or closes the window.
    const bool isEnd = showedRewardCount + 1 >= chestRewardData.size();
    // The alert counts as seen from the tap for the last reward on, so the player needn't close
    // the window for that.
    if (auto* given = dynamic_cast<ChestsAlert*>(alert.get()); given && isEnd)
        OfferRewards::Get().SetSeen(*given);
    // Also covers a window without rewards, where 0 >= 0 closes it on the first tap.
    if (showedRewardCount >= chestRewardData.size())
        return framework::Window::Of(*this)->Close();
    const bool isFirst = !std::exchange(chestOpened, true);
    // This brings out the reward that the event was going to show; the same tap then goes on to
    // the next reward.
    if (!isFirst && showedRewardCount == 0)
        FlyOut();  // the player has tapped again before the lid is open
    // The reward that was just brought out may have been the only one.
    if (showedRewardCount >= chestRewardData.size())
        return;
    const bool isLast = showedRewardCount + 1 == chestRewardData.size();
    textOnButton->text = engine::TextTable::Get().Find(isLast ? "STORE_TAKE" : "CONTINUE");
    if (isLast)
        counter->SetActive(false);
    // The first tap is tested before the last, because with a single reward both are true and the
    // lid still has to open. The idle animation queued below is then the one for an empty chest.
    const std::string_view move = isFirst  ? ChestsData::BeginOpenAnim
                                  : isLast ? ChestsData::FinishOpenAnim
                                           : ChestsData::ContinueOpenAnim;
    if (isFirst)
        SoundManager::Play("chest_open");
    const auto played = chestSpine->Play(move, false);
    chestSpine->Queue(isLast ? ChestsData::IdleEmptyAnim : ChestsData::IdleOpenAnim, true);
    // The first reward waits for the lid. If Play returns nothing, no event can come, so the
    // reward flies out at once.
    if (isFirst && played)
        played->onEvent = [self = engine::Ref(this)](const std::string& name) {
            // The window may be gone when the event comes, and a quick second tap may have brought
            // out the first reward already. Without the check of the count, an extra reward would
            // fly out.
            if (self && name == ChestsData::OpenEvent && self->showedRewardCount == 0)
                self->FlyOut();
        };
    else
        FlyOut();
}

// Needs at least one reward that hasn't been shown; the callers check this, because the index
// isn't checked here.
void ChestOpening::FlyOut() {
    constexpr float between = 140, flies = 0.3f, swells = 1.4f;
    constexpr engine::Vec2 chest{0, -230};
    constexpr std::size_t mostInRow = 8;  // when a row is full, the next rewards replace it
    const std::size_t number = showedRewardCount++, place = number % mostInRow;
    // number - place is the index of the row's first reward. With 11 rewards, number 9 has place 1
    // in a row that starts at 8, so the row holds min(8, 3) = 3 cards.
    const std::size_t inRow = std::min(mostInRow, chestRewardData.size() - (number - place));
    if (place == 0)
        for (engine::Object* before : chestRewardsContainer->Children())
            engine::Destroy(before);
    auto* reward = engine::Instantiate(card->Root().Get<ChestCard>(), chestRewardsContainer.Get());
    reward->Show(chestRewardData[number]);
    SoundManager::Play("reward_" + chestRewardData[number].rarity);
    auto* rect = reward->Owner()->Get<UiRect>();
    // Centres the row on x = 0: three cards have their middle at 1 and stand at -140, 0 and 140.
    // The row's final length is used from the start, so cards already shown needn't move.
    const float middle = static_cast<float>(inRow - 1) / 2;
    rect->position = chest;
    rect->drawn.scale = 0;
    engine::Animate(rect, &UiRect::position, {between * (static_cast<float>(place) - middle), 0}, flies).RealTime();
    engine::Animate(rect, flies, [rect](float share) {
        // The card swells to 1.4 in the first half and settles at 1 in the second: a share of 0.25
        // gives 0.7, and 0.75 gives 1.2.
        rect->drawn.scale = share < 0.5f ? 2 * share * swells : swells + (1 - swells) * (2 * share - 1);
    }).RealTime();
    engine::TurnBy(reward->Owner(), -360, flies).RealTime();
    // Must follow the increase of showedRewardCount above, so that the counter leaves out this
    // card.
    ShowNumberLeft();
}

}  // namespace game
