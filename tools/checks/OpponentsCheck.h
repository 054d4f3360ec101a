#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
class FsmData;
}  // namespace game

namespace tools {

// Checks the state graphs of computer opponents, and the lists that say how often each graph is used.
class OpponentsCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckTempers();
    void CheckGraph(const game::FsmData& graph);
};

}  // namespace tools
