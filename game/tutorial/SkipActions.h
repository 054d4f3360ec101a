#pragma once

#include <vector>

namespace game {
class InfoBuilding;
class InfoUnit;

// What a player gets, and gives back, who skips the lessons: his castle stands as if he had learned all that they
// teach. Nothing that he has reached by himself is lost, but for his gold and his chests.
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
    // In the order of the slots; one that is none leaves its slot as it is.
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
