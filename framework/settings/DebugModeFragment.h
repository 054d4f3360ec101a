/*
 * Gives the screen system a fragment that it can recognise by its kind.
 */
#pragma once

#include "framework/screens/Fragment.h"

namespace framework {

class DebugModeFragment : public CoreFragment {
public:
    CoreFragmentKind Kind() const override { return CoreFragmentKind::DebugMode; }
};

}  // namespace framework
