#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

// Marks the alerts that a GameAlertController can show.
class GameAlert : public Alert {};

}  // namespace framework
