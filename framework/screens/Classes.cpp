#include "framework/screens/Classes.h"

#include "engine/base/Classes.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/screens/ClanPages.h"
#include "framework/screens/CorePanel.h"
#include "framework/screens/FragmentControls.h"
#include "framework/screens/FragmentErrorController.h"
#include "framework/screens/FragmentLoaderController.h"
#include "framework/screens/FragmentsController.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/screens/ScrollButtonControl.h"

namespace framework {

void RegisterScreens() {
    FeatureKinds::Get().Add<ScreensFeature, ScreensFeatureConfig>(FeatureDependencyType::Screens);
    engine::Classes::Get()
        .Add<ClanPages, FragmentControls, FragmentErrorController, FragmentLoaderController, FragmentsController,
             FragmentsPanel, ScrollButtonControl>();
}

}  // namespace framework
