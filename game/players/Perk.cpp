#include "game/players/Perk.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/units/MapObject.h"

namespace game {

static std::shared_ptr<const PerkModel> ModelIn(const std::shared_ptr<const Config>& config, std::string_view name) {
    for (const PerkModel& model : config->Collections.PerkModel)
        if (model.NamePerk == name)
            return {config, &model};
    return nullptr;
}

Perk::Perk(std::string_view namePerk, std::string_view localeKey)
    : namePerk(namePerk), localeKey(localeKey), perkModel(ModelIn(P::Get().config, namePerk)) {
    if (!perkModel)
        throw engine::Error("Can't find perk config for perk " + std::string(namePerk));
}

bool Perk::TrySetLevel(int level) {
    const int highest = static_cast<int>(perkModel->PerkLevels.size());
    if (level < 0 || level > highest) {
        engine::Log(engine::LogLevel::Warning, "Can't set level " + std::to_string(level) + " for perk " +
                                                   std::string(namePerk) + ", max level is " + std::to_string(highest));
        return false;
    }
    levelPerk = level;
    return true;
}

bool Perk::IsMaxUpgrade() const { return levelPerk >= static_cast<int>(perkModel->PerkLevels.size()); }

double Perk::Percent() const { return levelPerk > 0 ? perkModel->PerkLevels[levelPerk - 1].Percent : 0; }

bool SpawnPerk::TryProcess(MapObject& object) const {
    if (GetLevel() < 1 || !fits(object))
        return false;
    InvokeProcess(object);
    return true;
}

void AttackPerk::InvokeProcess(MapObject& object) const { object.Attack *= static_cast<float>(1 + Percent()); }

void HpPerk::InvokeProcess(MapObject& object) const {
    HitPoints& health = object.Health;
    const bool isWhole = health.Hp >= health.MaxHp;
    health.MaxHp += static_cast<float>(Percent() * health.MaxHp);
    if (isWhole)
        object.SetHp(health.MaxHp, false, false);
}

bool IncreaseValuePerk::TryProcess(std::int64_t& value) const {
    if (GetLevel() < 1 || value <= 0)
        return false;
    value += static_cast<std::int64_t>(Percent() * static_cast<double>(value));
    return true;
}

}  // namespace game
