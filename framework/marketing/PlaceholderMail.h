#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Where there may be no mail program, shows the email that the player wants to write, so that he can copy it.
class PlaceholderMail : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
