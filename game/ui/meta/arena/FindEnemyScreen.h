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

// Looks for an opponent with about as many cups as the player. If nobody is found, the player fights against the
// computer. This screen stays until the battle has loaded, so it outlives its own scene.
class FindEnemyScreen : public engine::Component, public framework::IBackPressListener {
public:
    static constexpr const char* Name = "FindEnemyScene";

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    void Close();  // cancels the search; does nothing once an opponent is found
    bool OnBackPress() override;

    PlayParticle* EndFindEffect() const { return endFindEffect.Get(); }
    engine::Event<> onFound;  // raised when an opponent is found, even if it is the computer

private:
    engine::Task<> FindEnemy();
    void FindRoom();
    void OnSuccessJoin(GameMode mode);
    void OnFailJoin(GameMode mode);
    engine::Task<> TickTime();
    void StopSearch();

    void StartPvPGame();
    void StartPvEGame();
    void FinishOpponentSearch(const PlayerData& enemy);
    // Counts down, begins the battle, and closes this screen when the battle has loaded. Null: a battle against another
    // player is loading already.
    engine::Task<> WaitCloseScene(std::shared_ptr<BattleSettings> battle);

    engine::Task<> ChangeCastleIcon();
    void CountDown(int seconds);
    void MoveSides(float from, float to, float seconds);

    // possible castles of the opponent, shown at random during the search
    std::vector<engine::Asset<engine::Sprite>> castles;
    engine::Asset<engine::SoundClip> searchMusic;
    engine::Ref<engine::Object> waitButton, textHead, unknown, swords;
    engine::Ref<engine::Button> cancelButton;
    engine::Ref<engine::Text> timeText, countdown;
    engine::Ref<PlayerInfo> player, enemy;
    engine::Ref<engine::Image> imgEnemyCastle;
    engine::Ref<PlayParticle> endFindEffect;

    std::vector<engine::Subscription> subscriptions;
    engine::TaskHandle searching, guessing;
    std::shared_ptr<void> prizeHold;
    bool isFound = false;
};

}  // namespace game
