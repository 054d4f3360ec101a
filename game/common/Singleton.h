#pragma once

#include <string_view>

#include "engine/base/Singles.h"

namespace game {

void LogSecondInstance(std::string_view name);

// An object that exists once per run of the game. It is created at its first use, such as BattleManager::Get().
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
