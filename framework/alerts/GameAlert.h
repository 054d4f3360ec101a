/*
 * Gives alerts a common base whose real type GameAlertController::CanProcessAlert can test.
 */
#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

class GameAlert : public Alert {};

}  // namespace framework
