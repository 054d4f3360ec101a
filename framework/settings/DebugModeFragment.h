#pragma once

#include "framework/screens/Fragment.h"

namespace framework {

// Tools for developers. Each is a section of the window.
class DebugModeFragment : public CoreFragment {
public:
    CoreFragmentKind Kind() const override { return CoreFragmentKind::DebugMode; }
};

}  // namespace framework
