#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace engine {
class Image;
class Text;
struct Sprite;
}  // namespace engine

namespace game {
class IGameMessage;

// The button that buys the castle's next age with the gold of the battle.
class CastleUpdateButton : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    bool IsEnoughMoney() const;  // true: the next age can be bought now

protected:
    void OnBattle() override;

private:
    void Press();
    void OnCastleView(const IGameMessage& message);
    int ShownAge() const;
    void UpdateViewCastle() const;

    engine::Ref<engine::Text> textAge, offer, priceUpdate;
    engine::Ref<engine::Image> icon, fillProgress;
    engine::Ref<engine::Object> notEnoughObj, moneyIcon;
    std::vector<engine::Asset<engine::Sprite>> iconsByLevel;
    float coolDown = 1;  // seconds that the running upgrade takes
    double ready = 0;    // game time at which the running upgrade ends
};

}  // namespace game
