#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Shows what was to be sent, so that it can be copied where no mail program opens.
class PlaceholderMail : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
