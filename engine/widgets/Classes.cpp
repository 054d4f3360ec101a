/*
 * Adds the widget classes to the engine's class list in one call; a new widget must be added here
 * as well, or this call won't register it.
 */
#include "engine/widgets/Classes.h"

#include "engine/base/Classes.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/CaretView.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"

namespace engine {

void RegisterWidgets() {
    Classes::Get().Add<Button, Toggle, ToggleGroup, Slider, Dropdown, InputField, CaretView, ScrollView>();
}

}  // namespace engine
