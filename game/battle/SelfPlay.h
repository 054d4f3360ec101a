#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "game/common/Singleton.h"

namespace game {
class Member;

// Leads the sides of a battle that have no behaviour of their own (Member::BotFsmData): now and then it sends a squad
// out of each of their castles, and orders all their units to attack.
class SelfPlay : public Singleton<SelfPlay> {
public:
    enum class Leads { All, Enemies };
    void Begin(Leads whom = Leads::All);  // if no battle is running, begins with the next one

    const std::string& Report() const { return report; }

private:
    engine::Task<> Play();
    void Reinforce(const Member& member, int round);
    void Attack(const Member& member);
    std::vector<int> CardsOf(const Member& member) const;
    void WriteReport();

    Leads leads = Leads::All;
    engine::TaskHandle playing;
    engine::Subscription gameOver;
    double begin = 0;
    std::string report;
};

}  // namespace game
