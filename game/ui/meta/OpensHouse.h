#pragma once

#include "framework/uikit/OpensWindow.h"

namespace game {

// Opens a house of the castle, once the lessons let the player in.
class OpensHouse : public framework::OpensWindow {
protected:
    void Open() override;
};

}  // namespace game
