/*
 * Opens the inherited `window` as a fragment through the core screens system of the
 * ScreensFeature.
 */
#include "framework/screens/OpensFragment.h"

#include "framework/core/QNGC.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"

namespace framework {

void OpensFragment::Open() { QNGC::Feature<ScreensFeature>()->CoreScreensSystem().OpenFragment<Fragment>(window); }

}  // namespace framework
