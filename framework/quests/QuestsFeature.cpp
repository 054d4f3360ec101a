#include "framework/quests/QuestsFeature.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/ChronometerFeature.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/quests/IGameQuestsModule.h"
#include "framework/quests/QuestsResetAlert.h"
#include "framework/quests/TimeQuestBlock.h"

namespace framework {

QuestsFeature::QuestsFeature(const QuestsFeatureConfig& config)
    : InstantFeature(FeatureDependencyType::Quests, "Quests Feature"),
      config(config),
      coreServices(*this),
      saved(std::make_unique<engine::Json>()) {}
QuestsFeature::~QuestsFeature() = default;

std::vector<FeatureDependencyType> QuestsFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {ZELK, ZELKFiles, Chronometer, Alerts, CoreDefaults};
}

template <class Service>
const Service& QuestsFeature::Find(const Service* (IQuestsServiceCollection::*service)() const) const {
    const IQuestsServiceCollection* own = game ? game->ServiceCollection() : nullptr;
    const Service* found = own ? (own->*service)() : nullptr;
    return found ? *found : *(coreServices.*service)();
}

const IQuestConfigsFactory& QuestsFeature::QuestConfigsFactory() const {
    return Find(&IQuestsServiceCollection::QuestConfigsFactory);
}
const IQuestsFactory& QuestsFeature::QuestsFactory() const { return Find(&IQuestsServiceCollection::QuestsFactory); }
const IQuestsActivationVerifier& QuestsFeature::ActivationVerifier() const {
    return Find(&IQuestsServiceCollection::ActivationVerifier);
}
const IQuestsLifetimeManager& QuestsFeature::LifetimeManager() const {
    return Find(&IQuestsServiceCollection::LifetimeManager);
}

void QuestsFeature::Initialize(IGameQuestsModule& module) {
    game = &module;
    for (const QuestBlockConfig& from : game->QuestBlockConfigs())
        if (QuestBlockPtr block = FindBlock(from.id) ? nullptr : CreateBlock(from)) {
            ReadSaved(*block);
            questsBlocks.push_back(std::move(block));
        }
    for (const QuestBlockPtr& block : std::vector(questsBlocks))
        CheckQuest(block);
    ticks =
        QNGC::Feature<ChronometerFeature>()->Ticked.Subscribe([this](const ChronometerTick&) { CheckQuestsByTime(); });
}

void QuestsFeature::ReadSaved(BaseQuestBlock& block) {
    try {
        if (const engine::JsonView from = engine::JsonView(*saved)[block.Id()]; from.IsObject())
            engine::ReadRecord(from, block, "quests_feature");
    } catch (const engine::Error&) {  // the others are read all the same
        engine::ReportException("QuestsFeature");
    }
    if (saved->is_object())
        saved->erase(block.Id());
}

QuestsFeature::QuestBlockPtr QuestsFeature::FindBlock(const std::string& blockId) const {
    const auto found = std::ranges::find(questsBlocks, blockId, [](const QuestBlockPtr& block) { return block->Id(); });
    return found == questsBlocks.end() ? nullptr : *found;
}

const QuestBlockConfig* QuestsFeature::FindConfig(const std::string& blockId) const {
    const auto found = std::ranges::find(game->QuestBlockConfigs(), blockId, &QuestBlockConfig::id);
    return found == game->QuestBlockConfigs().end() ? nullptr : &*found;
}

std::vector<QuestBlockTabData> QuestsFeature::BlockTabs() const {
    std::vector<QuestBlockTabData> tabs;
    if (!game)
        return tabs;
    for (const QuestBlockConfig& block : game->QuestBlockConfigs())
        tabs.push_back({block.id, block.order});
    return tabs;
}

bool QuestsFeature::IsQuestCompleted(const std::string& questId) const {
    return std::ranges::any_of(questsBlocks,
                               [&](const QuestBlockPtr& block) { return block->IsQuestCompleted(questId); });
}

std::int64_t QuestsFeature::GetQuestBlockExpireTime(const TimeQuestBlock& block) const {
    return block.StartTime() + block.TimeDuration() - TimeModule::TotalTime();
}

QuestsFeature::QuestBlockPtr QuestsFeature::CreateBlock(const QuestBlockConfig& from) {
    QuestBlockPtr block = ActivationVerifier().CanActivateBlock(from.id) ? QuestsFactory().CreateBlock(from) : nullptr;
    if (!block)
        return nullptr;
    block->Initialize(from, QuestsFactory(), ActivationVerifier(), keys);
    if (auto* timed = dynamic_cast<TimeQuestBlock*>(block.get()))
        timed->SetStartTime(TimeModule::TotalTime());
    return block;
}

// Blocks that come and go.

bool QuestsFeature::IsExpired(const BaseQuestBlock& block) const {
    const auto* timed = dynamic_cast<const TimeQuestBlock*>(&block);
    const bool hasEnd = timed && timed->TimeDuration() > 0;  // without one, new quests would come every second
    return LifetimeManager().IsBlockExpired(block) || (hasEnd && GetQuestBlockExpireTime(*timed) <= 0);
}

void QuestsFeature::CheckQuestsByTime() {
    std::vector<std::string> replaced;
    for (const QuestBlockPtr& block : std::vector(questsBlocks))
        if (dynamic_cast<const TimeQuestBlock*>(block.get()) && CheckQuest(block))
            replaced.push_back(block->Id());
    if (!replaced.empty())
        OnCheckTimerUpdated.Raise(replaced);
}

bool QuestsFeature::CheckQuest(const QuestBlockPtr& block) {
    const QuestBlockConfig* from = IsExpired(*block) ? FindConfig(block->Id()) : nullptr;
    if (!from) {
        block->ActivateNewQuests();
        return false;
    }
    PayEarned(*block);
    Replace(block, CreateBlock(*from));
    return true;
}

void QuestsFeature::Replace(const QuestBlockPtr& block, const QuestBlockPtr& next) {
    std::erase(questsBlocks, block);
    if (const QuestBlockChest* chest = block->QuestBlockChest(); chest && chest->RewardTaken())
        keys.RemoveKeys(block->Id(), chest->KeysAmountToComplete());  // or the next one would stand open at once
    if (!next)
        return;
    questsBlocks.push_back(next);
    next->ActivateNewQuests();
}

// What nobody has fetched in time, while the block is still there: each reward is saved with the mark that it was
// taken. The keys are for the next chest.
void QuestsFeature::PayEarned(BaseQuestBlock& block) {
    for (const QuestPtr& quest : std::vector(block.ActiveQuests()))
        if (quest->QuestRewardStatus() == QuestRewardStatus::CanTake && block.TakeReward(*quest)) {
            quest->SetRewardTaken();
            game->TakeReward(*quest);
        }
}

void QuestsFeature::ShowResetQuestsAlert(const std::string& blockId) {
    QNGC::Feature<AlertsFeature>()->AddAlert(
        std::make_shared<QuestsResetAlert>(blockId, game->FeatureParams().resetPrice));
}

void QuestsFeature::ProcessResetBlock(const std::string& blockId, foundation::Block<> onSucceed,
                                      foundation::FailBlock onFail) {
    IGameAdapter* wallet = QNGC::Feature<CoreDefaultsFeature>()->GameAdapter();
    const foundation::PDouble price(game->FeatureParams().resetPrice);
    const auto reset = [this, wallet, price, blockId, onSucceed, onFail, old = FindBlock(blockId)] {
        const QuestBlockPtr block = FindBlock(blockId);
        if (!block || block != old)  // new ones came for nothing while he was in the store
            return onFail(-1, "Block Doesnt Exists");
        const QuestBlockConfig* from = FindConfig(blockId);
        if (!from)
            return onFail(-2, "Block Config Doesnt Exists");
        const QuestBlockPtr next = CreateBlock(*from);
        if (!next)
            return onFail(-1, "There are no new quests now.");
        PayEarned(*block);
        Replace(block, next);
        wallet->SpendHardCurrency(price, PlaceOfSpendResources::Quests);
        onSucceed();
        OnBlockReset.Raise(blockId);
    };
    wallet->PrepareForSpendHardCurrency(price, reset, onFail);
}

// What the player does.

void QuestsFeature::UpdateQuest(const std::string& questId, std::int64_t progress) {
    if (std::ranges::any_of(questsBlocks,
                            [&](const QuestBlockPtr& block) { return block->UpdateProgress(questId, progress); }))
        OnQuestProgressChanged.Raise(questId);
}

void QuestsFeature::TakeReward(const Quest& wanted) {
    for (const QuestBlockPtr& block : std::vector(questsBlocks))
        for (const QuestPtr& quest : std::vector(block->ActiveQuests())) {
            if (quest.get() != &wanted || quest->QuestRewardStatus() != QuestRewardStatus::CanTake ||
                !block->TakeReward(*quest))
                continue;
            quest->SetRewardTaken();
            game->TakeReward(*quest);
            if (CheckQuest(block))
                OnCheckTimerUpdated.Raise({block->Id()});
            return OnQuestRewardTaken.Raise({quest->Id(), block->Id()});
        }
}

void QuestsFeature::TakeChestReward(const std::string& blockId) {
    const QuestBlockPtr block = FindBlock(blockId);
    QuestBlockChest* chest = block ? block->QuestBlockChest() : nullptr;
    if (!chest || !game->CanTakeChestReward(*chest) || chest->RewardTaken() || !chest->RewardAchieved())
        return;
    chest->SetRewardTaken();
    game->TakeChestReward(*chest);
    OnChestRewardTaken.Raise(blockId);
}

void QuestsFeature::GoToRequest(const Quest& quest) { game->GoToRequest(quest); }

// How they look.

std::string QuestsFeature::GetQuestLocalization(const Quest& quest) const { return game->GetQuestLocalization(quest); }

std::string QuestsFeature::GetQuestTabLocalization(const std::string& blockId) const {
    const auto& tabs = config.viewConfig.questTabViewConfigs;
    const auto found = std::ranges::find(tabs, blockId, &QuestsTabView::blockType);
    return found == tabs.end() ? std::string() : found->tabLocalizationKey;
}

const QuestRewardViewConfig* QuestsFeature::GetQuestRewardView(const QuestRewardConfig& reward) const {
    const auto& looks = config.viewConfig.questRewardViewConfigs;
    const auto found = std::ranges::find(looks, reward.id, &QuestRewardViewConfig::type);
    return found == looks.end() ? nullptr : &*found;
}

void QuestsFeature::DescribeState(engine::Archive& state) {
    const bool isWritten = !state.Reading() && game;
    if (!isWritten) {  // until the game has said what there is to do, its blocks stay as they were
        if (state.Reading() || !saved->is_null())
            state("blocks", *saved);
    } else if (state.Enter("blocks")) {
        for (const QuestBlockPtr& block : questsBlocks)
            state(block->Id(), *block);
        for (auto& [id, block] : saved->items())  // published quests lack them today
            state(id, block);
        state.Leave();
    }
    state("keys_state", keys);
}

}  // namespace framework
