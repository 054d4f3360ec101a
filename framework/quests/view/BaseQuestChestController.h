#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {

// Shows one of several pictures: the child object whose name is the chest's type.
class BaseQuestChestController : public engine::Component {
public:
    void SetData(const std::string& chestType, bool locked) const;  // a locked chest is grey
};

}  // namespace framework
