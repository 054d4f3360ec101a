#pragma once

#include "framework/uikit/OpensWindow.h"

namespace framework {

// The same for a fragment: it outlives the scene, and others may lie on it.
class OpensFragment : public OpensWindow {
protected:
    void Open() override;
};

}  // namespace framework
