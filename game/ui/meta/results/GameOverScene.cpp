/*
 * Plays the end of a battle as a fixed sequence: the result screen, the rewards counting up, a
 * chest, the offer to watch an ad, the arena leagues and finally the menu. OnStart moves the
 * rewards from BattleRewards into the scene, sets the currency counters back and starts Open, the
 * coroutine that waits for windows to close between the steps. The chest stays in BattleRewards
 * until it is taken, so HasChest tells Open whether a tap has already opened it. The balance
 * already includes the money that was won, so the counters only catch up with it.
 */
#include "game/ui/meta/results/GameOverScene.h"

#include <cmath>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/sound/SoundClip.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/PVPArenaLeaguesPanel.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/Window.h"
#include "game/arena/ArenaResult.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/GameOverController.h"
#include "game/battle/Opponent.h"
#include "game/common/FormatDigits.h"
#include "game/common/P.h"
#include "game/common/SoundManager.h"
#include "game/data/MainGameData.h"
#include "game/data/StoreRecords.h"
#include "game/data/chests/ChestsData.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/marketing/AdsManager.h"
#include "game/start/MenuScene.h"
#include "game/start/SceneLoader.h"
#include "game/ui/meta/chests/ChestOpening.h"
#include "game/ui/meta/results/AdReward.h"
#include "game/ui/meta/results/ScreenWithPlayerData.h"
#include "game/ui/meta/results/ScreenWithSpine.h"
#include "game/ui/meta/results/ScreenshotImage.h"
#include "game/ui/meta/store/LetMoneyFly.h"
#include "game/ui/meta/store/rewards/RewardOpenableChestItem.h"
#include "game/ui/meta/store/rewards/RewardTile.h"

namespace game {

using engine::Object;

namespace {

// In seconds: the pause before the rewards appear, the delay from one row to the next, and the
// length of each count.
constexpr float untilRewards = 0.6f, betweenRewards = 0.2f, counts = 0.8f;

// A missing member gives null, which makes ResultPlayer::Show hide that side.
const PlayerData* DataOf(const Member* member) { return member ? member->PlayerData.get() : nullptr; }

// Holds the window by Ref because it may be destroyed during the wait; a destroyed window counts
// as closed.
engine::Task<> Closed(framework::Window* any) {
    co_await engine::Until([window = engine::Ref(any)] { return !window || !window->IsOpen(); });
}

engine::Task<> ShowLeagues() {
    engine::Completion<> closed;
    auto options = std::make_shared<framework::PVPArenaLeaguesPanelOptions>();
    options->AnimateProgress = true;
    options->Gained = ArenaResult::Get().ratingPlayerDelta;
    options->CloseHandler = [closed]() mutable { closed.Complete(); };
    P::Get().Screens()->CoreScreensSystem().OpenPVPArenaLeaguesPanel(std::move(options));
    co_await closed;
}

// Waits until no window is open, because closing one may open the next.
engine::Task<> AllClosed() {
    co_await engine::Until([] { return !engine::Scenes::Get().Find<framework::Window>(); });
}

}  // namespace

void GameOverScene::Describe(engine::Archive& archive) {
    archive("winSound", winSound)("loseSound", loseSound)("tieSound", tieSound);
    archive.Needs("Picture", screenshotImage).Needs("Arena", screenWithPlayerData).Needs("Campaign", screenWithSpine);
    archive.Needs("Gold", gold).Needs("Crystals", crystals);
}

void GameOverScene::OnStart() {
    if (!BattleManager::HasSettings())
        return;  // the tool that saves pictures of all screens opens this scene without a battle
    const GameOverController& result = GameOverController::Get();
    screenshotImage->SetImage(result.screenshotTexture);
    SoundManager::PlayMusic(result.State() == GameOverState::Win   ? winSound
                            : result.State() == GameOverState::Tie ? tieSound
                                                                   : loseSound,
                            false, false);
    // This must come before ShowResult, which checks the list to decide whether rewards need room.
    // The chest isn't in the list and is asked for separately.
    rewards = BattleRewards::Get().Take();
    for (const BattleRewards::Reward& reward : rewards)
        if (Object* chip = ChipOf(reward)) {
            chip->SetActive(true);  // shows what the player had before the battle, because the coins fly in later
            // If the player has 1250 gold and 250 of it was just won, the counter starts at 1000.
            chip->GetBelow<engine::Text>().front()->text =
                FormatDigits::Format(reward.money->DirectValue() - reward.amount);
        }
    Start(Open(ShowResult()));
}

// Picks the screen by game mode and returns it as the base class, because Open needs nothing but
// its reward block. It runs before Open starts, so the ribbon already moves while Open still
// waits.
ResultScreen& GameOverScene::ShowResult() {
    const GameOverController& result = GameOverController::Get();
    const BattleSettings& battle = BattleManager::Settings();
    const bool hasRewards = !rewards.empty() || BattleRewards::Get().HasChest();
    if (ArenaMode(battle.GameMode)) {
        screenWithPlayerData->ShowScreen(result.State(), result.Status(), BattleManager::IsRatingGame(),
                                         DataOf(BattleManager::ThisPlayer()),
                                         DataOf(OpponentOf(BattleManager::ThisPlayer())));
        for (const auto& part : {screenWithPlayerData->castle, screenWithPlayerData->ruin})
            part->SetActive(!hasRewards);
        return *screenWithPlayerData;
    }
    screenWithSpine->ShowScreen(result.State(), result.Status(), battle.MapLevelDescription);
    if (hasRewards)
        screenWithSpine->MakeRoomForRewards();
    return *screenWithSpine;
}

engine::Task<> GameOverScene::Open(ResultScreen& screen) {
    co_await engine::Seconds(untilRewards);
    RewardBlock& block = *screen.rewardBlock;
    for (const BattleRewards::Reward& reward : rewards)
        block.rewardData.push_back({reward.name, reward.count, reward.icon, false, reward.help});
    // The data must be complete before the block becomes active. The rows must exist one frame
    // later, in the order of the rewards, because CountUp finds each one by its index among the
    // container's children.
    block.Owner()->SetActive(true);
    co_await engine::NextFrame();
    for (std::size_t i = 0; i < rewards.size(); ++i)
        CountUp(block, i, rewards[i]);
    if (BattleRewards::Get().HasChest())
        AddChest(block);
    ShowContinueButton(block);
    co_await Closed(framework::Window::Of(block));
    if (BattleRewards::Get().HasChest())  // the player hasn't tapped the chest among the rewards
        co_await Closed(ChestOpening::Show(BattleRewards::Get().TakeChest()));
    // The window with the ad offer isn't awaited on its own; AllClosed covers it, together with
    // any window that follows it.
    const std::int64_t gold = GoldForAd();
    if (gold > 0 && AdsManager::Get().IsRewardAvailable())
        AdReward::ShowAdReward(gold);
    co_await AllClosed();
    // Only a rated arena battle other than CustomPvP leads to the leagues, and only if there is a
    // standing. The panel has to close before the loader appears and the menu replaces this scene.
    const BattleDefinition& battle = BattleManager::Settings();
    if (battle.RatingGame && ArenaMode(battle.GameMode) && battle.GameMode != GameMode::CustomPvP &&
        framework::PVPArenaFeature::Standing())
        co_await ShowLeagues();
    SceneLoader::Get().ShowLoader(LoaderType::Full);
    SceneLoader::Get().LoadSceneMain(MenuScene::Name);
}

// The button to continue appears late. Otherwise a player who was still tapping in the battle might skip the rewards by
// accident.
void GameOverScene::ShowContinueButton(const RewardBlock& block) const {
    static constexpr float pops = 0.3f;
    const engine::Ref<Object> goOn = framework::Window::Of(block)->closeButton->Owner();
    goOn->SetActive(false);
    // Three rewards give 0.3 + 3 * 0.2 = 0.9 seconds. The last row begins at 0.4 and has popped up
    // by 0.7, so the button comes after it. A chest doesn't lengthen the delay.
    engine::Later(block.Owner(), pops + betweenRewards * static_cast<float>(rewards.size()), [goOn] {
        goOn->SetActive(true);
        auto* rect = goOn->Get<engine::UiRect>();
        engine::Animate(rect, pops, [rect](float share) { rect->drawn.scale = share; }).With(engine::Ease::OutBack);
    });
}

void GameOverScene::AddChest(RewardBlock& block) {
    const int chest = static_cast<int>(BattleManager::CastleConfig().ChestId);
    auto& item = block.AddOpenableChestReward(MainGameData::Get().chestsData->GetChestDataById(chest), chest);
    // A tap takes the chest out of BattleRewards, so Open finds none later and doesn't show it a
    // second time. The block is held by Ref because it may be gone when the opening closes; then
    // the contents are not added to it.
    item.OnClickCallback.Connect(this, [this, row = engine::Ref(&block), tile = engine::Ref(&item)] {
        engine::Destroy(tile->Owner());
        const OpenedChests chest = BattleRewards::Get().TakeChest();
        if (framework::Window* opening = ChestOpening::Show(chest))
            opening->onClose.Connect(this, [row, chest] {
                if (row)
                    row->ShowChestReward(chest);
            });
    });
}

// The gold that the player can get again for watching an ad after a victory. Subscribers always get the double amount.
std::int64_t GameOverScene::GoldForAd() const {
    if (GameOverController::Get().State() != GameOverState::Win || BattleManager::IsTutorial() ||
        ShopUtil::Get().Subscribed())
        return 0;
    // The first reward in gold decides the amount. Zero tells Open to make no offer, for example
    // if the player won only crystals.
    for (const BattleRewards::Reward& reward : rewards)
        if (reward.money == &MetaMoneyController::Get())
            return reward.amount;
    return 0;
}

// The third row (place 2) begins at 0.4 seconds: it pops up until 0.7, when the coins take off,
// its own number counts until 1.2, and the counter climbs from then until 2.0. A reward without a
// counter just pops up with a sound.
void GameOverScene::CountUp(RewardBlock& block, std::size_t place, const BattleRewards::Reward& reward) {
    Object* row = block.rewardsContainer->Owner()->Children()[place];
    const float begin = betweenRewards * static_cast<float>(place);
    auto* rect = row->Get<engine::UiRect>();
    rect->drawn.scale = 0;
    engine::Animate(rect, 0.3f, [rect](float share) { rect->drawn.scale = share; })
        .With(engine::Ease::OutBack)
        .After(begin);
    engine::Later(row, begin,
                  [isLast = place + 1 == rewards.size()] { SoundManager::Play(isLast ? "count_last" : "count"); });
    Object* chip = ChipOf(reward);
    if (!chip)
        return;
    engine::Later(row, begin + 0.3f, [row, money = chip == gold.Get() ? CurrencyType::Gold : CurrencyType::Crystal] {
        LetMoneyFly(money, row->Position());
    });
    auto* tile = row->Get<RewardTile>();
    engine::Animate(tile, counts, [tile, amount = reward.amount](float share) {
        tile->Count = FormatDigits::Format(std::llround(static_cast<double>(amount) * share));
        tile->UpdateInfo();
    }).After(begin);
    auto* sum = chip->GetBelow<engine::Text>().front();
    engine::Animate(sum, counts, [sum, reward](float share) {
        // Works backwards from the current balance: at a share of 0.25, a reward of 100 still
        // misses 75. At the end nothing is missing, so the text shows the real balance even if
        // that has changed in the meantime.
        const std::int64_t missing = std::llround(static_cast<double>(reward.amount) * (1 - share));
        sum->text = FormatDigits::Format(reward.money->DirectValue() - missing);
    }).After(begin + counts);
}

Object* GameOverScene::ChipOf(const BattleRewards::Reward& reward) const {
    if (reward.money == &MetaMoneyController::Get())
        return gold.Get();
    return reward.money == &CrystalController::Get() ? crystals.Get() : nullptr;
}

}  // namespace game
