/*
 * Sets up a battle of two mirrored armies and keeps it going. The constructor creates the fog, the
 * marks, the minimap and the camera from a JSON text, connects them to the map and then places the
 * units block by block, each block as one squad. It ends with two frames, so the caller gets a
 * field on which the units already take part. From then on, the caller runs the frames, calls
 * `SendOn` from time to time and reads the strength of a side with `Count`.
 */
#include "bench/game/Armies.h"

#include <iterator>
#include <nlohmann/json.hpp>

#include "engine/map/Camera.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "game/map/HitStars.h"
#include "game/map/sight/FogOfWar.h"
#include "game/units/PoolDamageText.h"
#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

namespace {

// The first row of each block lacks one shooter.
constexpr int blocks = 8, rows = 8, melee = 8, ranged = 2;
constexpr float betweenUnits = 0.75f, betweenArmies = 12;

constexpr const char* fighters[] = {"Fighter", "Spearman", "Berserker", "Paladin", "Golem", "Flier", "Gryphon"};
constexpr const char* shooters[] = {"Archer", "Crossbow", "Ranger", "Wizard", "Frost", "Storm", "Healer", "Alchemist"};

constexpr const char* shown = R"({
    "name": "Shown",
    "children": [
        {"name": "DamageTexts", "template": "marks/damage"},
        {"name": "Hits", "components": [{
            "type": "HitStars", "scale": 0.6, "sorting": "Effects",
            "frames": ["sprites/effects/hit_1", "sprites/effects/hit_2", "sprites/effects/hit_3", "sprites/effects/hit_4"]
        }]},
        {
            "name": "Fog",
            "components": [
                {"type": "FogOfWar", "playerSight": "Fog/Sight", "cpuSight": "Fog/CpuSight"},
                {"type": "FogView", "grid": "Fog/Sight", "sorting": "Fog"}
            ],
            "children": [
                {"name": "Sight", "components": [{"type": "PlayerSight"}]},
                {"name": "CpuSight", "components": [{"type": "PlayerSight", "isLocal": false}]}
            ]
        },
        {
            "name": "Screen",
            "components": [{"type": "Canvas"}],
            "children": [{
                "name": "MiniMap",
                "components": [
                    {"type": "UiRect", "sizeDelta": [300, 150]},
                    {"type": "MapMarks", "dot": "sprites/battle/dot", "enemyDot": "sprites/battle/dot"}
                ]
            }]
        },
        {
            "name": "Camera",
            "tag": "MainCamera",
            "position": [50, 25],
            "components": [{"type": "Camera", "except": ["Unseen"]}]
        }
    ]
})";

}  // namespace

Armies::Armies(bool isAllInSight, Cards cards) : cards(cards) {
    const auto source = engine::Template::Read(engine::Json::parse(shown), "what the battle shows");
    const engine::Object* copy = engine::Instantiate(&source->Root());
    // The parts are found by their component type, not by their name. `front` needs at least one
    // match, so the JSON text above must keep a component of each of these types.
    field.Map().DamageTexts = copy->GetBelow<PoolDamageText>().front();
    field.Map().Hits = copy->GetBelow<HitStars>().front();
    field.Map().Fog = copy->GetBelow<FogOfWar>().front();
    field.Map().Fog->Fit(field.Map().GetSizeMap());
    if (isAllInSight)
        engine::Camera::Main()->size = field.Map().GetSizeMap().y / 2;
    for (int block = 0; block < blocks; ++block)
        for (int side = 0; side < 2; ++side)
            Deploy(side, block);
    field.stage.Frames(2);  // until all units have joined the battle
}

// Places one block of one side and makes it a squad. A block has 8 rows of 10 columns less one
// shooter, so 79 units; 8 blocks for 2 sides give 1,264.
void Armies::Deploy(int side, int block) {
    const float forward = side == 0 ? -1.0f : 1.0f;
    const auto squad = std::make_shared<Squad>();
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < melee + ranged; ++column) {
            if (column == melee + ranged - 1 && row == 0)
                continue;
            // Columns count from the front to the back, so the shooters stand behind the fighters.
            // Side 0 reaches from x = 44 back to 37.25, side 1 from 56 to 62.75. The rows of all
            // blocks continue upwards from y = 1 to 48.25.
            const engine::Vec2 place{50 + forward * (betweenArmies / 2 + static_cast<float>(column) * betweenUnits),
                                     1 + static_cast<float>(block * rows + row) * betweenUnits};
            const bool isMelee = column < melee;
            // Neighbours get different cards, as the number grows with the row and the column.
            // Block 1, row 2, column 3 gives 13, and 13 % 7 = 6 is a Gryphon; column 8 gives 18,
            // and 18 % 8 = 2 is a Ranger. With `Cards::Two`, the number stays 0: Fighter and
            // Archer.
            const int one = cards == Cards::Two ? 0 : block * rows + row + column;
            const char* record = isMelee ? fighters[one % std::size(fighters)] : shooters[one % std::size(shooters)];
            auto& unit = field.Spawn<FightUnit>(side, record, place);
            if (cards != Cards::All)
                unit.Effects.EffectModels = {};
            // The link goes both ways: the unit knows its squad, and the squad lists the unit.
            // `SendOn` finds the units through the squad's list.
            unit.Squad = squad;
            squad->Units.emplace_back(&unit);
        }
    field.Side(side).AddSquad(squad);
}

// The player counts by type name, so the two names must be added up. `IsOver` compares this sum
// with 0.
int Armies::Count(int side) const {
    const PlayerController& player = field.Side(side);
    return player.GetCountsObject("FightUnit") + player.GetCountsObject("DistanceFightUnit");
}

// The checks run from left to right: an empty reference is skipped first, and the search for an
// enemy comes last, for idle units only. The radius of 100 covers the whole formation, whose
// opposite corners are about 54 apart at the start. A unit that finds nobody is left as it is.
void Armies::SendOn() const {
    for (int side = 0; side < 2; ++side)
        for (const auto& squad : field.Side(side).Squads())
            for (const engine::Ref<FightUnit>& unit : squad->Units)
                if (unit && !unit->AttackTarget() && !unit->SaveAttackTarget() && !unit->IsMoving())
                    if (MapObject* enemy = Surroundings(*unit).TryFindClosestEnemyObjectInRadius(unit->Position(), 100))
                        unit->AttackTo(*enemy, true);
}

}  // namespace game
