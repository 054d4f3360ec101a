#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

// An alert that the game itself may want to show in its own way: an IAlertControllerFactory is asked first.
class GameAlert : public Alert {};

}  // namespace framework
