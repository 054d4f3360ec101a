#pragma once

#include <vector>

#include "engine/base/Json.h"

namespace framework {
class EventContainer;

// Invents what a server of events would answer, for those who make the screens.
class EventsNetworkMock {
public:
    static engine::Json Answer(const std::vector<EventContainer>& known);
};

}  // namespace framework
