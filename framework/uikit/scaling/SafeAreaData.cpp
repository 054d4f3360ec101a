/*
 * Maps keys to SafeAreaData components and works out the screen area that their canvases may use.
 * A component enters the map in OnStart; elements then look it up by key and read its area and
 * scale. The map is shared through engine::Singles.
 */
#include "framework/uikit/scaling/SafeAreaData.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/objects/Object.h"
#include "engine/screen/Screen.h"
#include "framework/uikit/scaling/IScaleSelector.h"

namespace framework {

namespace {

struct ByKey {
    std::map<std::string, engine::Ref<SafeAreaData>, std::less<>> data;
};
ByKey& All() { return engine::Singles::Now().Of<ByKey>(); }

}  // namespace

void SafeAreaData::Describe(engine::Archive& archive) {
    archive("key", key)("bottomSafeAreaFactor", bottomSafeAreaFactor);
}

void SafeAreaData::OnStart() {
    started = true;
    SafeAreaDataContainer::Register(*this);
}

void SafeAreaData::SetKey(std::string next) {
    // Before the start there is no entry to move, so only the key is stored and OnStart registers
    // it. Afterwards the old entry has to go while Key() still returns the old key.
    if (started)
        SafeAreaDataContainer::Unregister(*this);
    key = std::move(next);
    if (started)
        SafeAreaDataContainer::Register(*this);
}

engine::Box SafeAreaData::Area() const {
    const engine::Screen& screen = engine::Screen::Get();
    engine::Box area = screen.safeArea;
    const auto width = static_cast<float>(screen.width);
    // With a width of 1000 and a safe area from x 40 to 980, the margins are 40 and 20. Both
    // become 40, which leaves a width of 920 and keeps the content centred.
    const float margin = std::max(area.min.x, width - area.Max().x);
    area.min.x = margin;
    area.size.x = width - 2 * margin;
    return area;
}

float SafeAreaData::ScaleFactor() const {
    const auto* selector = Owner()->Get<IScaleSelector>();
    return selector ? selector->CurrentScale() : 1;
}

// A later component with the same key replaces the earlier one.
void SafeAreaDataContainer::Register(SafeAreaData& data) { All().data[data.Key()] = &data; }

void SafeAreaDataContainer::Unregister(const SafeAreaData& data) {
    // The pointer comparison keeps a replaced component from removing its successor's entry.
    if (const auto found = All().data.find(data.Key()); found != All().data.end() && found->second == &data)
        All().data.erase(found);
}

SafeAreaData* SafeAreaDataContainer::TryGetData(std::string_view key) {
    const auto found = All().data.find(key);
    return found == All().data.end() ? nullptr : found->second.Get();
}

}  // namespace framework
