#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {

// One picture of several: its children bear the names of the types.
class BaseQuestChestController : public engine::Component {
public:
    void SetData(const std::string& chestType, bool locked) const;  // locked: grey
};

}  // namespace framework
