/*
 * Declares a component to put on an object with a Button.
 */
#pragma once

#include "engine/objects/Component.h"

namespace framework {

class OpensClans : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
