// How fast is a large battle? 1,264 units of two players meet on an open field and fight until one side is gone.

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <fstream>
#include <string>

#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"
#include "tests/game/battlefield/Battlefield.h"
#include "tests/memory/Allocations.h"

namespace game {
namespace {

constexpr int blocks = 8, rows = 8, melee = 8, ranged = 2;  // per block, side and row; one row has one archer less
constexpr float betweenUnits = 0.75f, betweenArmies = 12;
constexpr int stepsPerSecond = 60, secondsPerLine = 5, longest = 600;  // seconds

// The armies stand in eight blocks, one above the other: fighters in front, archers behind them.
void Deploy(Battlefield& field, int side, int block) {
    const float forward = side == 0 ? -1.0f : 1.0f;
    const auto squad = std::make_shared<Squad>();
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < melee + ranged; ++column) {
            if (column == melee + ranged - 1 && row == 0)
                continue;
            const engine::Vec2 place{50 + forward * (betweenArmies / 2 + static_cast<float>(column) * betweenUnits),
                                     1 + static_cast<float>(block * rows + row) * betweenUnits};
            auto& unit = field.Spawn<FightUnit>(side, column < melee ? "Fighter" : "Archer", place);
            unit.Squad = squad;
            squad->Units.emplace_back(&unit);
        }
    field.Side(side).AddSquad(squad);
}

int CountUnits(const PlayerController& side) {
    return side.GetCountsObject("FightUnit") + side.GetCountsObject("DistanceFightUnit");
}

// Who sees nobody goes where the nearest enemy is.
void SendOn(const PlayerController& side) {
    for (const auto& squad : side.Squads())
        for (const engine::Ref<FightUnit>& unit : squad->Units)
            if (unit && !unit->AttackTarget() && !unit->SaveAttackTarget() && !unit->IsMoving())
                if (MapObject* enemy = Surroundings(*unit).TryFindClosestEnemyObjectInRadius(unit->Position(), 100))
                    unit->AttackTo(*enemy, true);
}

std::string Memory() {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with("VmHWM:"))
            return line.substr(line.find_first_not_of(" \t", 6));
    return "unknown";
}

class Steps {
public:
    void Take(double milliseconds, std::size_t allocated) {
        ++count;
        sum += milliseconds;
        worst = std::max(worst, milliseconds);
        this->allocated += allocated;
    }
    void Add(const Steps& other) {
        count += other.count;
        sum += other.sum;
        worst = std::max(worst, other.worst);
        allocated += other.allocated;
    }
    double Mean() const { return sum / count; }

    int count = 0;
    double sum = 0, worst = 0;
    std::size_t allocated = 0;
};

void Run() {
    Battlefield field;
    for (int block = 0; block < blocks; ++block)
        for (int side = 0; side < 2; ++side)
            Deploy(field, side, block);
    field.stage.Frames(2);  // everybody joins the battle

    std::printf("%8s %6s %6s %10s %10s %12s\n", "second", "left", "right", "mean ms", "worst ms", "allocations");
    Steps all;
    while (CountUnits(field.Side(0)) > 0 && CountUnits(field.Side(1)) > 0 && all.count < longest * stepsPerSecond) {
        Steps line;
        for (int i = 0; i < secondsPerLine * stepsPerSecond; ++i) {
            if (i % stepsPerSecond == 0)
                for (int side = 0; side < 2; ++side)
                    SendOn(field.Side(side));
            const std::size_t before = tests::Allocations();
            const auto begin = std::chrono::steady_clock::now();
            field.stage.Frames();
            const std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - begin;
            line.Take(took.count(), tests::Allocations() - before);
        }
        all.Add(line);
        std::printf("%8d %6d %6d %10.3f %10.3f %12zu\n", all.count / stepsPerSecond, CountUnits(field.Side(0)),
                    CountUnits(field.Side(1)), line.Mean(), line.worst, line.allocated);
    }
    std::printf("%.0f simulated seconds a second; a step takes %.3f ms, the worst %.3f ms; memory %s\n",
                1000 / (all.Mean() * stepsPerSecond), all.Mean(), all.worst, Memory().c_str());
}

}  // namespace
}  // namespace game

int main() { game::Run(); }
