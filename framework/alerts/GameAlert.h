#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

// An alert for which the game can provide its own view, through an IAlertControllerFactory.
class GameAlert : public Alert {};

}  // namespace framework
