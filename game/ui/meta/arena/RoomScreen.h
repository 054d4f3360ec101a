#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
struct RoomPlayer;
}  // namespace engine

namespace game {
class BeginBattleAlert;
class PlayerData;
class PlayerInfo;

// A room for two players. When the second one has joined, the room's creator decides whether they fight. If he doesn't
// answer, the battle starts after a countdown.
class RoomScreen : public engine::Component {
public:
    static constexpr int BeginBattleTimer = 10;

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    engine::Task<> OfferToCall();
    void UpdateRoomInfo();
    void OnJoinedRoom();
    void OnPlayerEntered(const engine::RoomPlayer& player);
    void OnPlayerLeft();
    void OnConnectionLost();
    engine::Task<> OpenAgain(std::string name, bool isRated);
    void ShowCancelBattleAlert(const char* reason);
    void CancelBattle();

    engine::Task<> BattleCountdown();
    engine::Task<> WaitForBeginning();
    void AcceptBattle();
    void DeclineBattle();
    void Launch();

    engine::Ref<engine::Text> roomNameText, statusBarText;
    engine::Ref<PlayerInfo> leftPlayerInfo, rightPlayerInfo;
    engine::Ref<engine::Object> rightPlayerInfoEmpty;
    engine::Ref<engine::Button> cancelButton, callButton;

    std::shared_ptr<void> prizeHold;
    bool isCreator = false;
    int joinedCounter = 0;
    std::shared_ptr<PlayerData> opponent;  // the other player in the room; may be null
    engine::Ref<BeginBattleAlert> question;
    engine::TaskHandle countdown, opening;
};

}  // namespace game
