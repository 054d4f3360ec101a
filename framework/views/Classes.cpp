/*
 * Makes the view types known to the engine's class registry with a single call. Nothing here runs
 * by itself, so RegisterViews has to be called before anything looks these types up in the
 * registry.
 */
#include "framework/views/Classes.h"

#include "engine/assets/Record.h"
#include "engine/base/AddAs.h"
#include "engine/base/Classes.h"
#include "framework/views/AddressableSpriteView.h"
#include "framework/views/BaseCountrySelector.h"
#include "framework/views/ButtonShineAnimationController.h"
#include "framework/views/CircleLoader.h"
#include "framework/views/CountriesContainer.h"
#include "framework/views/DropdownEvents.h"
#include "framework/views/ErrorInputView.h"
#include "framework/views/FlagController.h"
#include "framework/views/IconEditController.h"
#include "framework/views/LoaderAnimator.h"
#include "framework/views/ScrollPaginator.h"
#include "framework/views/SimpleGraphicsStateExtender.h"
#include "framework/views/SpritePackView.h"
#include "framework/views/StateExtendedButton.h"
#include "framework/views/StateExtendedInputField.h"
#include "framework/views/TimerContainer.h"
#include "framework/views/ToggledItem.h"

namespace framework {

// The types in the long list are added together. Each needs its full definition, not just a
// forward declaration, hence the many headers above.
void RegisterViews() {
    engine::Classes::Get()
        .Add<AddressableSpriteView, ButtonShineAnimationController, CircleLoader, CountrySelector, DropdownEvents,
             ErrorInputView, FlagController, IconEditController, LoaderAnimator, ScrollPaginator, SearchCountrySelector,
             SimpleGraphicsStateExtender, SpritePackView, StateExtendedButton, StateExtendedInputField, TimerContainer,
             ToggledItem>();
    // CountriesContainer is a data record and no component, so it is added separately, with Record
    // named as its base.
    engine::AddAs<engine::Record, CountriesContainer>();
}

}  // namespace framework
