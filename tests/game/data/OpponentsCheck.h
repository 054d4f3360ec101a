#pragma once

#include "tests/game/data/FileCheck.h"

namespace game {
class FsmData;

// The graphs by which opponents think, and how often the arenas draw each.
class OpponentsCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckTempers();
    void CheckGraph(const FsmData& graph);
};

}  // namespace game
