/*
 * Carries the battle pass that the fragment is to show; without these options it takes the running
 * one.
 */
#pragma once

#include "framework/screens/FragmentOptions.h"

namespace framework {
class BattlePassInstance;

class BattlePassFragmentOptions : public FragmentOptions {
public:
    explicit BattlePassFragmentOptions(framework::BattlePassInstance& pass) : BattlePassInstance(&pass) {}

    framework::BattlePassInstance* const BattlePassInstance;
};

}  // namespace framework
