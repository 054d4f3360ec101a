#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Shows which page of the phone's store would be opened, on devices that aren't phones.
class PlaceholderStore : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
