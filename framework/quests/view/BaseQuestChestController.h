#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {

// Shows one of several pictures: the child object whose name is `chestType`.
class BaseQuestChestController : public engine::Component {
public:
    // locked: true if the reward was taken; the picture is then grey.
    void SetData(const std::string& chestType, bool locked) const;
};

}  // namespace framework
