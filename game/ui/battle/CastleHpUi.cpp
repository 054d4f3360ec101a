#include "game/ui/battle/CastleHpUi.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/players/PlayerData.h"
#include "game/ui/battle/CastleHpBar.h"
#include "game/units/MapObject.h"

namespace game {

void CastleHpUi::Describe(engine::Archive& archive) {
    archive.Needs("Duel", duel).Needs("Duel/Mine", mine.bar).Needs("Duel/Enemy", other.bar);
    archive.Needs("Faces", faces).Needs("Faces/Mine/Icon", mine.icon).Needs("Faces/Mine/Title", mine.name);
    archive.Needs("Faces/Enemy/Icon", other.icon).Needs("Faces/Enemy/Title", other.name);
    archive.Needs("Solo", solo).Needs("Solo/Bar", soloBar).Needs("Solo/Level", soloLevel);
    archive.Needs("MiniMap/Level", levelCastle);
}

void CastleHpUi::OnStart() {
    for (const auto* part : {&duel, &faces, &solo})
        (*part)->SetActive(false);
    BattlePart::OnStart();
}

void CastleHpUi::OnBattle() {
    MapObject* castle = player->FirstCastle();
    if (!castle)
        return;
    const BattleSettings& battle = BattleManager::Settings();
    levelCastle->text = soloLevel->text =
        ArenaMode(battle.GameMode) ? "" : engine::TextTable::Get().Find("LONG_LVL", {battle.MapLevelDescription});
    mine.Show(*player->Member);
    mine.bar->Follow(*castle);
    soloBar->Follow(*castle);

    Start(FollowEnemies());
}

void CastleHpUi::Side::Show(const Member& member) const {
    icon->sprite = member.PlayerData->GetAvatarSprite();
    name->text = member.PlayerData->ShownName();
}

// Looks for an enemy's castle once a second, because castles can appear and fall during the battle.
engine::Task<> CastleHpUi::FollowEnemies() {
    const Member* shown = nullptr;
    for (;; co_await engine::Seconds(1)) {
        const Member* enemy = NextEnemy();
        ShowState(shown || enemy);
        if (!enemy || enemy == shown)
            continue;
        shown = enemy;
        other.Show(*enemy);
        other.bar->Follow(*enemy->PlayerController->FirstCastle());
    }
}

const Member* CastleHpUi::NextEnemy() const {
    for (const Member* enemy : BattleManager::GetEnemyPlayers(*player->Member, false)) {
        const MapObject* castle = enemy->PlayerController ? enemy->PlayerController->FirstCastle() : nullptr;
        if (castle && (!castle->Initialized() || castle->Health.Hp > 0))
            return enemy;
    }
    return nullptr;
}

void CastleHpUi::UpdateCastleHp(bool isCurrentPlayer, float hp, float fraction) const {
    const CastleHpBar& own = solo->IsActiveSelf() ? *soloBar : *mine.bar;
    (isCurrentPlayer ? own : *other.bar).SetState(hp, fraction);
}

void CastleHpUi::ShowState(bool isDuel) const {
    duel->SetActive(isDuel);
    faces->SetActive(isDuel);
    solo->SetActive(!isDuel);
}

}  // namespace game
