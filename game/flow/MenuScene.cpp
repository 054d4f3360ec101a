#include "game/flow/MenuScene.h"

#include <string>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "engine/objects/Pick.h"
#include "engine/sound/SoundClip.h"
#include "game/common/P.h"
#include "game/common/SoundManager.h"
#include "game/data/CastlesConfig.h"
#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/flow/MetaMoneyController.h"
#include "game/flow/Saves.h"
#include "game/flow/SceneLoader.h"
#include "game/flow/SelfPlay.h"
#include "game/players/PlayerData.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void MenuScene::Describe(engine::Archive& archive) {
    archive("backMusic", backMusic)("gold", gold).Action("StartPvpGame", &MenuScene::StartPvpGame);
}

void MenuScene::OnCreate() { P::Get().MenuUpgradeWorker = std::make_shared<UpgradeWorker>(true, "main_upgrades"); }

void MenuScene::OnStart() {
    MetaMoneyController::Get().onUpdateView.Connect(this, &MenuScene::ShowGold);
    ShowGold();
    Start(Open());
}

engine::Task<> MenuScene::Open() {
    SceneLoader::Get().HideLoader(LoaderType::Full);
    co_await engine::NextFrame();
    engine::Log(engine::LogLevel::Info, "The menu is open.");
    PlayBackMusic();
    Saves::Get().Save();
}

void MenuScene::PlayBackMusic() {
    if (!SoundManager::IsNull())
        SoundManager::Get()->PlayMusic(backMusic, true, true);
}

void MenuScene::ShowGold() {
    if (gold)
        gold->text = foundation::PBigInteger(MetaMoneyController::Get().DirectValue()).ToValueString("N0");
}

void MenuScene::StartPvpGame() {
    const std::vector<MetaCastle>& tutorials = P::Get().castlesConfig->Tutorials;
    const int number = Saves::Get().GetInt("tutorial_arena_number");
    if (number < 0 || number >= std::ssize(tutorials))
        return engine::Log(engine::LogLevel::Error, "Wrong tutorial fight number " + std::to_string(number) +
                                                        ". Count of tutorials " + std::to_string(tutorials.size()));
    BattleDefinition definition;
    definition.GameMode = GameMode::Tutorial;
    definition.CastleConfig = tutorials[static_cast<std::size_t>(number)];
    definition.MapLevelDescription = std::to_string(number + 1);
    const auto settings = std::make_shared<BattleSettings>(std::move(definition));
    settings->AutoTeamPlayers({.playersData = {PlayerData::GetMyPlayerData()}});
    SceneLoader::Get().ShowLoader(LoaderType::Full);
    BattleManager::Get().StartBattle(settings);
    SelfPlay::Get().Begin();  // as long as players cannot give orders
}

}  // namespace game
