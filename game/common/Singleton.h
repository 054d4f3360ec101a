#pragma once

#include <string_view>

#include "engine/base/Singles.h"

namespace game {

void LogSecondInstance(std::string_view name);

// A plain object that a run has once, made at first use: BattleManager::Get().
template <class T>
class Singleton {
public:
    static T& Get() { return engine::Singles::Now().Of<T>(); }

    Singleton(const Singleton&) = delete;
    Singleton& operator=(const Singleton&) = delete;

protected:
    Singleton() {
        if (engine::Singles::Now().Find<T>())
            LogSecondInstance("T");
    }
    ~Singleton() = default;
};

}  // namespace game
