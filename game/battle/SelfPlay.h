#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "game/common/Singleton.h"

namespace game {
class Member;

// The hand that leads the sides of a battle that nobody else does, neither a player nor a mind of their own: a squad
// out of each castle now and then, and everybody at the enemy. So each battle comes to an end.
class SelfPlay : public Singleton<SelfPlay> {
public:
    enum class Leads { All, Enemies };
    void Begin(Leads whom = Leads::All);  // for the battle that is on, or about to start

    const std::string& Report() const { return report; }  // what came of it; empty before its end

private:
    engine::Task<> Play();
    void Reinforce(const Member& member, int round);
    void Attack(const Member& member);
    std::vector<int> CardsOf(const Member& member) const;
    void WriteReport();

    Leads leads = Leads::All;
    engine::TaskHandle playing;
    engine::Subscription gameOver;
    double begin = 0;  // game time
    std::string report;
};

}  // namespace game
