#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Says which page the phone's store would show, where there is no phone.
class PlaceholderStore : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
