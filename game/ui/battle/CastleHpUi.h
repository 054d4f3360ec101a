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

// Shows the castles' hit points, with the names and pictures of both players. Several enemies are shown one after the
// other.
class CastleHpUi : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // Shows these hit points until those of the castle change.
    void UpdateCastleHp(bool isCurrentPlayer, float hp, float fraction) const;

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
    const Member* NextEnemy() const;
    void ShowState(bool isDuel) const;

    engine::Ref<engine::Object> duel, faces, solo;
    Side mine, other;
    engine::Ref<CastleHpBar> soloBar;
    engine::Ref<engine::Text> levelCastle, soloLevel;
};

}  // namespace game
