#pragma once

#include <map>
#include <memory>
#include <string>
#include <utility>

#include "game/ai/IAICondition.h"
#include "game/common/Singleton.h"

namespace game {

// The conditions that graphs can use, by name, such as "always true". States aren't kept here, because graphs name
// their classes.
class ConditionsAndStates : public Singleton<ConditionsAndStates> {
public:
    void Init();
    template <class Condition>
    ConditionsAndStates& Add(std::string name) {
        conditionsList[std::move(name)] = std::make_unique<Condition>();
        return *this;
    }
    IAICondition* Find(const std::string& name) const;

private:
    std::map<std::string, std::unique_ptr<IAICondition>> conditionsList;
};

}  // namespace game
