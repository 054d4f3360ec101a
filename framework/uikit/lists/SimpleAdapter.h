#pragma once

#include <vector>

#include "engine/base/Referable.h"

namespace engine {
class Object;
class UiRect;
}  // namespace engine

namespace framework {

class SimpleAdapter {
public:
    void Initiate(engine::UiRect& viewport, engine::UiRect& content);
    static bool IsValidIndex(int index) { return index >= 0 && index < 15; }
    engine::UiRect* GetItemByIndex(int index) const;
    static void UnloadItem(engine::Object& item);

    std::vector<engine::Ref<engine::UiRect>> templates;
};

}  // namespace framework
