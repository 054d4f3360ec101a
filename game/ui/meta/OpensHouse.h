#pragma once

#include "framework/uikit/OpensWindow.h"

namespace game {
class UpdateIndicatorsMsg;

// Opens the window of a house in the castle when the player taps the house, unless the tutorial forbids it.
class OpensHouse : public framework::OpensWindow {
public:
    void OnStart() override;

protected:
    void Open() override;

private:
    void UpdateIndicator(const UpdateIndicatorsMsg& message);
};

}  // namespace game
