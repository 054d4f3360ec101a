#pragma once

#include "framework/uikit/OpensWindow.h"

namespace game {
class UpdateIndicatorsMsg;

// Opens a house of the castle when the button beside it is pressed, unless the tutorial forbids it.
class OpensHouse : public framework::OpensWindow {
public:
    void OnStart() override;

protected:
    void Open() override;

private:
    void UpdateIndicator(const UpdateIndicatorsMsg& message);
};

}  // namespace game
