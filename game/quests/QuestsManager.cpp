#include "game/quests/QuestsManager.h"

#include <charconv>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/base/Singles.h"
#include "engine/data/Records.h"
#include "engine/objects/Scenes.h"
#include "engine/translations/TextTable.h"
#include "foundation/AmountUtils.h"
#include "foundation/Logger.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/uikit/Window.h"
#include "game/common/P.h"
#include "game/common/SoundManager.h"
#include "game/data/BundleUtils.h"
#include "game/data/MainGameData.h"
#include "game/data/QuestsConfig.h"
#include "game/data/units/ModelMapObject.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/shop/IStoreScreen.h"
#include "game/progress/Saves.h"
#include "game/quests/CustomQuestsFactory.h"
#include "game/quests/FirstQuests.h"
#include "game/quests/QuestsUpdateService.h"
#include "game/start/MenuScene.h"

namespace game {

using framework::Quest;

QuestsManager& QuestsManager::Get() { return engine::Singles::Now().Of<QuestsManager>(); }

QuestsManager::QuestsManager() : serviceCollection(std::make_unique<CustomQuestsServiceCollection>()) {}
QuestsManager::~QuestsManager() = default;

static engine::Asset<QuestsConfig> Shipped() {
    const std::filesystem::path folder = framework::ContentFiles::ShippedRecords(BundleKeys::quests);
    if (folder == BundleUtils::GetAssetBundlePath(BundleKeys::quests))
        return nullptr;  // the shipped quests are the ones in use
    return engine::Bundle(engine::Assets::Get(), folder).Load<QuestsConfig>(AssetKeys::questsConfig);
}

void QuestsManager::Begin() {
    auto* quests = framework::QNGC::Feature<framework::QuestsFeature>();
    if (!quests)
        return;
    BundleUtils::Init();
    config = BundleUtils::GetAsset<QuestsConfig>(AssetKeys::questsConfig);
    if (!config)  // the quests couldn't be read; the log says why
        return;
    shippedConfig = Shipped();
    if (!shippedConfig || engine::WriteRecord(*shippedConfig) == engine::WriteRecord(*config))
        shippedConfig = config;
    questsUpdateService = std::make_unique<QuestsUpdateService>(*quests);
    onProgress.Connect(questsUpdateService.get(), &QuestsUpdateService::AddProgress);
    quests->Initialize(*this);
    questsUpdateService->InitSubscription();
}

int QuestsManager::CheckRewardCount() const {
    const auto* quests = framework::QNGC::Feature<framework::QuestsFeature>();
    int count = 0;
    if (quests)
        for (const auto& block : quests->QuestsBlocks())
            count += block->RewardsCount();
    return count;
}

const framework::QuestsFeatureParams& QuestsManager::FeatureParams() const { return config->featureParams; }
const framework::IQuestsServiceCollection* QuestsManager::ServiceCollection() const { return serviceCollection.get(); }
const std::vector<framework::QuestBlockConfig>& QuestsManager::QuestBlockConfigs() const {
    return config->blockConfigs;
}

const std::vector<framework::QuestBlockConfig>& QuestsManager::ShippedBlockConfigs() const {
    return shippedConfig->blockConfigs;
}

void QuestsManager::UpdateSaved(engine::Json& blocks) {
    if (!Saves::Get().GetBoolean(Saves::hasFirstQuests))
        return;
    FirstQuests::NoteIn(blocks);
    Saves::Get().PutBoolean(Saves::hasFirstQuests, false);
}

std::string QuestsManager::GetQuestLocalization(const Quest& quest) const {
    const engine::TextTable& texts = engine::TextTable::Get();
    const std::string& key = quest.Config().localizationKey;
    const int target = quest.Config().targetId;
    const auto pretty = [](int number) { return foundation::AmountUtils::ToPrettyString(number); };
    const std::string asked = pretty(quest.Config().askedValue);
    const QuestRule* rule = QuestRule::Of(quest.Config().questType);
    switch (rule ? rule->target : QuestRule::Target::None) {
        case QuestRule::Target::Age:
            return texts.Find(key, {pretty(target + 1)});
        case QuestRule::Target::Card: {
            const ModelMapObject* unit = MainGameData::Get().FindUnitOrBuildingModelById(target);
            return texts.Find(key, {asked, unit ? unit->GetNameFromLocale() : std::string()});
        }
        case QuestRule::Target::League:
            return texts.Find(key, {texts.Find("QUEST_ARENA_LEAGUE_NAME_" + std::to_string(target + 1))});
        default:
            return quest.Config().askedValue < 1 ? texts.Find(key) : texts.Find(key, {asked});
    }
}

std::vector<Reward> QuestsManager::RewardsOf(const std::vector<framework::QuestRewardConfig>& from) {
    std::vector<Reward> rewards;
    for (const auto& [id, amount] : from) {
        const auto count = static_cast<std::int64_t>(amount);
        std::int64_t resource = 0;
        const auto [end, error] = std::from_chars(id.data(), id.data() + id.size(), resource);
        const bool isResource = error == std::errc() && end == id.data() + id.size();
        if (id == "award_gold" || (isResource && resource == -1))
            rewards.push_back({Reward::Gold, 0, count});
        else if (id == "award_crystal" || (isResource && resource == -2))
            rewards.push_back({Reward::Crystals, 0, count});
        else if (isResource && resource >= 0)
            rewards.push_back({Reward::Cards, static_cast<int>(resource), count});
        else if (id == "award_chest")
            rewards.push_back({Reward::ChestWithId, static_cast<int>(count)});
        else if (id == "award_bp_experience")
            rewards.push_back({Reward::PassPoints, 0, count});
        else
            foundation::Logger::Error("QuestsManager",
                                      "GameQuestModule parse exeption. TakeChestReward with id: " + id + " is not int");
    }
    return rewards;
}

void QuestsManager::TakeReward(const Quest& quest) {
    OfferRewards::Get().Give(RewardsOf(quest.Config().rewards));
    SoundManager::Play("quest_done");
}

void QuestsManager::GiveUntakenReward(const Quest& quest) {
    OfferRewards::Get().GiveUntaken(RewardsOf(quest.Config().rewards));
}

void QuestsManager::TakeChestReward(const framework::QuestBlockChest& chest) {
    OfferRewards::Get().Give(RewardsOf(chest.Config().rewards));
}

void QuestsManager::GoToRequest(const Quest& quest) {
    const QuestRule* rule = QuestRule::Of(quest.Config().questType);
    if (!rule)
        return;
    switch (rule->place) {
        case QuestRule::Place::Fight:
            return FightOnceScreensAreGone();
        case QuestRule::Place::Menu:
            return;
        case QuestRule::Place::Chests:
            IStoreScreen::OpenStore(IStoreScreen::Page::Chests, CurrencyType::Gold);
            return;
        case QuestRule::Place::Cards:
            IStoreScreen::OpenStore(IStoreScreen::Page::Units, CurrencyType::Gold);
            return;
        case QuestRule::Place::GoldMine:
            framework::Window::Open("houses/GoldMine");
            return;
        case QuestRule::Place::TownHall:
            framework::Window::Open("houses/TownHall");
            return;
    }
}

void QuestsManager::FightOnceScreensAreGone() {
    auto& screens = P::Get().Screens()->CoreScreensSystem();
    waitsToFight = screens.CorePanelsShowStateChanged().Subscribe([this](bool isShown) {
        if (isShown)
            return;
        waitsToFight.End();
        if (auto* menu = engine::Scenes::Get().Find<MenuScene>())
            menu->StartPvpGame();
    });
}

}  // namespace game
