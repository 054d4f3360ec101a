#pragma once

#include <vector>

namespace game {
class InfoBuilding;
class InfoUnit;

// What changes in the castle of a player who skips the tutorial: it gets the upgrades and the deck that the lessons
// would have led to, and loses its gold and chests.
class ISkipAction {
public:
    virtual ~ISkipAction() = default;
    virtual void RunAction() = 0;
};

class UpgradeHpCastleSkipAction : public ISkipAction {
public:
    explicit UpgradeHpCastleSkipAction(const InfoBuilding* castle) : Castle(castle) {}
    void RunAction() override;

    const InfoBuilding* Castle;
};

class UpdateAttackPerkSkipAction : public ISkipAction {
public:
    static constexpr const char* PerkName = "attack_archer";
    void RunAction() override;
};

class UpdatePeasantSkipAction : public ISkipAction {
public:
    explicit UpdatePeasantSkipAction(const InfoUnit* peasant) : Peasant(peasant) {}
    void RunAction() override;

    const InfoUnit* Peasant;
};

class SetUnitsToDeckAction : public ISkipAction {
public:
    // The cards in the order of the slots. A null leaves the slot as it is.
    SetUnitsToDeckAction(std::vector<const InfoUnit*> unitsAdd, std::vector<const InfoBuilding*> towersAdd);
    void RunAction() override;

private:
    std::vector<const InfoUnit*> unitsAdd;
    std::vector<const InfoBuilding*> towersAdd;
};

class SetGoldToZero : public ISkipAction {
public:
    void RunAction() override;
};

class ClearMainMenuChests : public ISkipAction {
public:
    void RunAction() override;
};

}  // namespace game
