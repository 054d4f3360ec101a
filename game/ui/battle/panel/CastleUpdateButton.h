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

// Raises the castle to its next age, for gold of the battle.
class CastleUpdateButton : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    bool IsEnoughMoney() const;  // for the next age, if there is one

protected:
    void OnBattle() override;

private:
    void Press();
    void OnCastleView(const IGameMessage& message);
    int ShownAge() const;
    void UpdateViewCastle() const;

    engine::Ref<engine::Text> textAge, priceUpdate;
    engine::Ref<engine::Image> icon, fillProgress;
    engine::Ref<engine::Object> notEnoughObj, moneyIcon;
    std::vector<engine::Asset<engine::Sprite>> iconsByLevel;  // how the castle looks then
    float coolDown = 1;                                       // seconds that the present upgrade takes
    double ready = 0;                                         // game time of its end
};

}  // namespace game
