#pragma once

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class CastleHpBar;
class Member;

// How the castles stand: both with their players' names and faces, or the player's own and the name of the place where
// nobody has another one. Of several enemies the next one is shown when a castle has fallen.
class CastleHpUi : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void UpdateCastleHp(bool isCurrentPlayer, float hp, float fraction) const;  // until its castle says otherwise

protected:
    void OnBattle() override;

private:
    class Side {
    public:
        engine::Ref<CastleHpBar> bar;
        engine::Ref<engine::Image> icon;
        engine::Ref<engine::Text> name;
        void Show(const Member& member) const;
    };

    engine::Task<> FollowEnemies();
    const Member* NextEnemy() const;  // whose castle stands; none
    void ShowState(bool isDuel) const;

    engine::Ref<engine::Object> duel, faces, solo;
    Side mine, other;
    engine::Ref<CastleHpBar> soloBar;
    engine::Ref<engine::Text> levelCastle, soloLevel;  // where it is
};

}  // namespace game
