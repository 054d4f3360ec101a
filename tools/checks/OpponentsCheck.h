#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
class FsmData;
}  // namespace game

namespace tools {

// The graphs by which opponents think, and how often the arenas draw each.
class OpponentsCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckTempers();
    void CheckGraph(const game::FsmData& graph);
};

}  // namespace tools
