/*
 * Turns the safe area in pixels into insets in canvas units and hands the work of applying them to
 * the derived class. UpdateSafeArea first stores the area, the scale and the lower factor, and
 * then calls UpdatePaddings, which reads them through the offset methods. A SafeAreaKey has to set
 * dataKey before that lookup, so with inAwake it must be created before the element.
 */
#include "framework/uikit/scaling/SafeAreaElement.h"

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Instantiate.h"
#include "engine/screen/Screen.h"
#include "framework/uikit/scaling/SafeAreaData.h"

namespace framework {

void SafeAreaElement::Describe(engine::Archive& archive) { archive("inAwake", inAwake)("dataKey", dataKey); }

void SafeAreaElement::OnCreate() {
    if (inAwake)
        UpdateSafeArea();
}

void SafeAreaElement::OnStart() {
    if (!inAwake)
        UpdateSafeArea();
}

void SafeAreaElement::UpdateSafeArea() {
    const SafeAreaData* data = SafeAreaDataContainer::TryGetData(dataKey);
    // Without data the scale is 1, so the insets remain in pixels.
    safeArea = data ? data->Area() : engine::Screen::Get().safeArea;
    scaleFactor = data ? data->ScaleFactor() : 1;
    bottomSafeAreaFactor = data ? data->bottomSafeAreaFactor : 1;
    UpdatePaddings();
}

engine::UiRect& SafeAreaElement::Rect() const { return engine::Beside<engine::UiRect>(*this); }

float SafeAreaElement::TopOffset() const {
    // Since y points up, the upper inset is what lies above the area: height 2400, upper edge 2300
    // and scale 2.5 give 40.
    return (static_cast<float>(engine::Screen::Get().height) - safeArea.Max().y) / scaleFactor;
}
// 102 pixels at scale 3 with a factor of 0.5 give 17 units.
float SafeAreaElement::BottomOffset() const { return safeArea.min.y / scaleFactor * bottomSafeAreaFactor; }
float SafeAreaElement::LeftOffset() const { return safeArea.min.x / scaleFactor; }
float SafeAreaElement::RightOffset() const {
    return (static_cast<float>(engine::Screen::Get().width) - safeArea.Max().x) / scaleFactor;
}

void SafeAreaKey::OnCreate() {
    bool found = false;
    for (engine::Component* component : Owner()->Components())
        if (auto* element = dynamic_cast<SafeAreaElement*>(component)) {
            element->dataKey = Key();
            found = true;
        }
    // An element on the object takes precedence, and a SafeAreaData beside it then keeps its own
    // key.
    if (auto* data = found ? nullptr : Owner()->Get<SafeAreaData>())
        data->SetKey(Key());
    engine::Destroy(this);
}

}  // namespace framework
