#include "game/players/targets/SpawnSquadTarget.h"

#include <algorithm>
#include <cctype>
#include <string_view>

#include "engine/language/Format.h"
#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/players/PlayerController.h"

namespace game {

namespace {

struct Kind {
    TypeSelectedIcon type;
    const char *name, *text;
};
constexpr Kind kinds[] = {
    {TypeSelectedIcon::SquadWizard, "SquadWizard", "TARGET_SPAWN_SQUAD_MAGICIANS"},
    {TypeSelectedIcon::SquadFight, "SquadFight", "TARGET_SPAWN_SQUAD_WARRIORS"},
    {TypeSelectedIcon::SquadArrow, "SquadArrow", "TARGET_SPAWN_SQUAD_ARCHERS"},
    {TypeSelectedIcon::None, "", "TARGET_SPAWN_SQUAD_ANY"},
};

bool EqualIgnoringCase(std::string_view one, std::string_view other) {
    return std::ranges::equal(
        one, other, {}, [](unsigned char c) { return std::tolower(c); },
        [](unsigned char c) { return std::tolower(c); });
}

}  // namespace

void SpawnSquadTarget::InitTarget(const MapController&, const Params& param) {
    if (const auto kind =
            std::ranges::find_if(kinds, [&](const Kind& one) { return EqualIgnoringCase(one.name, param.at(1)); });
        kind != std::end(kinds))
        type = kind->type;
    maxCount = WholeParam(param, 2);
    spawned = BattleManager::ThisPlayerController()->onSpawned.Subscribe([this](const ModelSpawnMapObject& model) {
        const auto* unit = dynamic_cast<const InfoUnit*>(&model);
        curCount += unit && (type == TypeSelectedIcon::None || type == unit->typeSelectedIcon);
    });
}

bool SpawnSquadTarget::CheckConfirmTarget(const MapController&, const Params&) {
    curCount = std::min(curCount, maxCount);
    ShowName();
    return curCount >= maxCount;
}

std::string SpawnSquadTarget::NameTarget() const {
    const engine::TextTable& texts = engine::TextTable::Get();
    return engine::Format("{0} {1} {2}/{3}",
                          {texts.Find("TARGET_SPAWN_SQUAD"),
                           texts.Find(std::ranges::find(kinds, type, &Kind::type)->text), curCount, maxCount});
}

}  // namespace game
