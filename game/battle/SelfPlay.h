#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "game/common/Singleton.h"

namespace game {
class Member;

// Plays for the sides of a battle that no human plays and that have no behaviour of their own (Member::BotFsmData). Now
// and then it sends a squad out of each castle, and lets everybody attack the enemy. So each battle comes to an end.
class SelfPlay : public Singleton<SelfPlay> {
public:
    enum class Leads { All, Enemies };
    void Begin(Leads whom = Leads::All);  // leads them in the running battle, or in the next one if none is running

    const std::string& Report() const { return report; }  // how the battle ended; empty until then

private:
    engine::Task<> Play();
    void Reinforce(const Member& member, int round);
    void Attack(const Member& member);
    std::vector<int> CardsOf(const Member& member) const;
    void WriteReport();

    Leads leads = Leads::All;
    engine::TaskHandle playing;
    engine::Subscription gameOver;
    double begin = 0;  // game time when the battle began
    std::string report;
};

}  // namespace game
