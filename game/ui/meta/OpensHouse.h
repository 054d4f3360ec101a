#pragma once

#include "framework/uikit/OpensWindow.h"

namespace game {
class UpdateIndicatorsMsg;

// Opens a house of the castle as soon as the tutorial allows it.
class OpensHouse : public framework::OpensWindow {
public:
    void OnStart() override;

protected:
    void Open() override;

private:
    void UpdateIndicator(const UpdateIndicatorsMsg& message);
};

}  // namespace game
