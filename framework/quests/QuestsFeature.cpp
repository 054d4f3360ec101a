#include "framework/quests/QuestsFeature.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/AtServices.h"
#include "framework/core/ChronometerFeature.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/SaveTogether.h"
#include "framework/quests/IGameQuestsModule.h"
#include "framework/quests/QuestsResetAlert.h"
#include "framework/quests/TimeQuestBlock.h"

namespace framework {

namespace {

struct SavedBlocks {
    void Describe(engine::Archive& archive) {
        if (archive.Reading() || !blocks.empty())
            archive("blocks", blocks);
        if (!blocks.is_object())
            blocks = engine::Json::object();
    }

    engine::Json blocks = engine::Json::object();
};

}  // namespace

struct QuestsFeature::Saved : SavedBlocks {
    SavedBlocks ofServices;                        // blocks that only the services in use have published
    std::map<std::string, SavedBlocks> elsewhere;  // the same for other services; the keys identify those services

    engine::Json& With(const BaseQuestBlock& block) { return block.isOfServices ? ofServices.blocks : blocks; }
};

QuestsFeature::QuestsFeature(const QuestsFeatureConfig& config)
    : InstantFeature(FeatureDependencyType::Quests, "Quests Feature"),
      config(config),
      coreServices(*this),
      saved(std::make_unique<Saved>()) {}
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
    game->UpdateSaved(saved->blocks);
    for (const auto* blocks : {&game->QuestBlockConfigs(), &game->ShippedBlockConfigs()})
        for (const QuestBlockConfig& from : *blocks)
            if (!FindBlock(from.id))
                Begin(from);
    for (const QuestBlockPtr& block : std::vector(questsBlocks))
        CheckQuest(block);
    ticks =
        QNGC::Feature<ChronometerFeature>()->Ticked.Subscribe([this](const ChronometerTick&) { CheckQuestsByTime(); });
}

// The same block can be saved twice: with quests of the services in use, and with quests that exist everywhere. The
// services' quests are shown, and the others wait.
void QuestsFeature::Begin(const QuestBlockConfig& from) {
    const QuestBlockPtr ofServices = GoOnWith(from, saved->ofServices.blocks), other = GoOnWith(from, saved->blocks);
    if (ofServices)
        ofServices->isOfServices = true;
    if (other)
        other->isOfServices = false;
    QuestBlockPtr block = ofServices ? ofServices : other;
    const bool isOneOver = ofServices && other && (IsExpired(*other) || IsExpired(*ofServices));
    if (isOneOver)
        ByItself([&] {
            const QuestBlockPtr over = IsExpired(*other) ? other : ofServices;
            block = over == other ? ofServices : other;
            questsBlocks.push_back(over);
            PayEarned(*over);
            Replace(over, nullptr);
        });
    if (!block && FindConfig(from.id))
        block = CreateBlock(from);
    if (block)
        questsBlocks.push_back(block);
}

QuestsFeature::QuestBlockPtr QuestsFeature::GoOnWith(const QuestBlockConfig& from, const engine::Json& blocks) {
    const engine::JsonView state = engine::JsonView(blocks)[from.id];
    QuestBlockPtr block = state.IsObject() ? CreateBlock(from) : nullptr;
    try {
        if (block)
            engine::ReadRecord(state, *block, "quests_feature");
    } catch (const engine::Error&) {  // the other blocks are still read
        engine::ReportException("QuestsFeature");
    }
    return block;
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
    for (const QuestBlockPtr& block : questsBlocks)
        if (!FindConfig(block->Id()))
            tabs.push_back({block->Id(), block->Order()});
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
    QuestBlockConfig numbers = from;
    const std::vector<QuestBlockConfig>& shipped = game->ShippedBlockConfigs();
    if (const auto former = std::ranges::find(shipped, from.id, &QuestBlockConfig::id); former != shipped.end())
        numbers.formerQuests = former->quests;
    block->Initialize(numbers, QuestsFactory(), ActivationVerifier(), keys);
    if (auto* timed = dynamic_cast<TimeQuestBlock*>(block.get())) {
        timed->SetStartTime(TimeModule::TotalTime());
        timed->isOfServices = game->ArePublished();
    }
    return block;
}

bool QuestsFeature::IsExpired(const BaseQuestBlock& block) const {
    const auto* timed = dynamic_cast<const TimeQuestBlock*>(&block);
    // A block with a duration of 0 doesn't end, otherwise it would be replaced every second.
    const bool hasEnd = timed && timed->TimeDuration() > 0;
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
    if (!IsExpired(*block)) {
        block->ActivateNewQuests();
        return false;
    }
    ByItself([&] {
        PayEarned(*block);
        const QuestBlockConfig* next = FindConfig(block->Id());
        Replace(block, next ? CreateBlock(*next) : nullptr);
    });
    return true;
}

void QuestsFeature::Replace(const QuestBlockPtr& block, const QuestBlockPtr& next) {
    std::erase(questsBlocks, block);
    saved->With(*block).erase(block->Id());
    if (QuestBlockChest* chest = block->QuestBlockChest())
        chest->End();
    if (!next)
        return;
    questsBlocks.push_back(next);
    next->ActivateNewQuests();
}

// Gives the rewards that the player hasn't taken in time. The block must still be in questsBlocks, so that a save
// contains each reward together with the mark that it was taken.
void QuestsFeature::PayEarned(BaseQuestBlock& block) {
    for (const QuestPtr& quest : std::vector(block.ActiveQuests()))
        if (quest->QuestRewardStatus() == QuestRewardStatus::CanTake && block.TakeReward(*quest)) {
            quest->SetRewardTaken();
            game->GiveUntakenReward(*quest);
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
        if (!block || block != old)  // the quests were replaced while the player was in the store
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
    if (!chest || !chest->CanBeOpened() || !game->CanTakeChestReward(*chest))
        return;
    const QuestBlockChest won = *chest;  // copied, because SetRewardTaken can replace the chest's configuration
    chest->SetRewardTaken();
    game->TakeChestReward(won);
    OnChestRewardTaken.Raise(blockId);
}

void QuestsFeature::GoToRequest(const Quest& quest) { game->GoToRequest(quest); }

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
    if (state.Reading())
        *saved = Saved();
    else
        for (const QuestBlockPtr& block : questsBlocks)
            saved->With(*block)[block->Id()] = engine::WriteRecord(*block);
    saved->Describe(state);
    if (state.Enter("published")) {
        DescribeAtServices(state, saved->ofServices, saved->elsewhere);
        state.Leave();
    }
    keys.Describe(state);
}

}  // namespace framework
