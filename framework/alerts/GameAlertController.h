/*
 * Lets a controller tell at run time whether it can show a given GameAlert.
 */
#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/alerts/GameAlert.h"

namespace framework {

template <class T>
class GameAlertController : public ClosableAlertController<T> {
public:
    // The cast also accepts classes derived from T.
    virtual bool CanProcessAlert(const GameAlert& alert) const { return dynamic_cast<const T*>(&alert); }
};

}  // namespace framework
