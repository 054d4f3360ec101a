#pragma once

#include <memory>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "engine/objects/Component.h"
#include "framework/core/IBackPressListener.h"

namespace engine {
class SoundClip;
class Button;
class Image;
class Text;
struct Sprite;
}  // namespace engine

namespace game {
class BattleSettings;
class PlayParticle;
class PlayerData;
class PlayerInfo;
enum class GameMode;

// Looks for an opponent of the player's strength: somebody who waits, somebody who comes, and otherwise a computer.
// Then both stand face to face until their battle runs behind the curtain. It outlives its own scene for that.
class FindEnemyScreen : public engine::Component, public framework::IBackPressListener {
public:
    static constexpr const char* Name = "FindEnemyScene";

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    void Close();  // he has changed his mind
    bool OnBackPress() override;

    PlayParticle* EndFindEffect() const { return endFindEffect.Get(); }
    engine::Event<> onFound;  // the search is over

private:
    // The search.
    engine::Task<> FindEnemy();
    void FindRoom();
    void OnSuccessJoin(GameMode mode);
    void OnFailJoin(GameMode mode);
    engine::Task<> TickTime();
    void StopSearch();  // nobody who comes now is meant for this player

    // Found.
    void StartPvPGame();
    void StartPvEGame();
    void FinishOpponentSearch(const PlayerData& enemy);
    engine::Task<> WaitCloseScene(std::shared_ptr<BattleSettings> battle);  // begins it; none: it has begun

    // What is seen.
    engine::Task<> ChangeCastleIcon();
    void CountDown(int seconds);
    void MoveSides(float from, float to, float seconds);

    std::vector<engine::Asset<engine::Sprite>> castles;  // that an opponent may live in
    engine::Asset<engine::SoundClip> searchMusic;
    engine::Ref<engine::Object> waitButton, textHead, unknown, swords;
    engine::Ref<engine::Button> cancelButton;
    engine::Ref<engine::Text> timeText, countdown;
    engine::Ref<PlayerInfo> player, enemy;
    engine::Ref<engine::Image> imgEnemyCastle;
    engine::Ref<PlayParticle> endFindEffect;

    std::vector<engine::Subscription> ears;
    engine::TaskHandle searching, guessing;
    std::shared_ptr<void> noPrizes;
    bool isFound = false;
};

}  // namespace game
