#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using framework::QuestRewardStatus;

class Quest : public framework::IQuest {
public:
    framework::QuestRewardStatus QuestRewardStatus() const override { return status; }
    framework::QuestRewardStatus status = QuestRewardStatus::NotEnoughProgress;
};

class Day : public framework::IQuestBlock {
public:
    std::vector<const framework::IQuest*> ActiveQuests() const override { return {&first, &second}; }
    Quest first, second;
};

TEST(QuestsButton, TellsHowManyRewardsWait) {
    app::RegisterClasses();
    const framework::OwnContent content;
    std::ifstream file("content/records/GCConfig.json");
    engine::Json config = engine::Json::parse(file);
    config["Quests"]["Enabled"] = true;
    content.Write("records/GCConfig.json", config.dump());
    engine::Stage stage({.scene = "Start", .content = content.Path()});
    framework::StartedGame::WaitForMenu(stage);
    const auto badge = [&] { return framework::StartedGame::TextOf(stage, "Quests/Badge/Amount"); };

    auto& quests = *framework::QNGC::Feature<framework::QuestsFeature>();
    EXPECT_EQ(framework::StartedGame::TextOf(stage, "Quests/Title"), "Quests");
    EXPECT_EQ(badge(), "");
    auto today = std::make_unique<Day>();
    today->first.status = QuestRewardStatus::CanTake;
    today->second.status = QuestRewardStatus::Taken;
    Quest& quest = today->first;
    quests.questsBlocks.push_back(std::move(today));
    quests.OnQuestProgressChanged.Raise("first");
    EXPECT_EQ(badge(), "1");
    quest.status = QuestRewardStatus::Taken;
    quests.OnQuestRewardTaken.Raise("first");
    EXPECT_EQ(badge(), "");
}

}  // namespace
}  // namespace game
