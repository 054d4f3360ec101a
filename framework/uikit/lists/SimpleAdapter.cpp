#include "framework/uikit/lists/SimpleAdapter.h"

#include <string>

#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"

namespace framework {

void SimpleAdapter::Initiate(engine::UiRect& viewport, engine::UiRect& content) {
    const std::vector<engine::Object*> samples = content.Owner()->Children();
    for (engine::Object* sample : samples) {
        templates.emplace_back(engine::UiRect::Of(*sample));
        sample->SetParent(viewport.Owner());
        sample->SetActive(false);
    }
}

engine::UiRect* SimpleAdapter::GetItemByIndex(int index) const {
    const engine::UiRect& source = *templates.at(static_cast<std::size_t>(index) % templates.size());
    engine::Object* item = engine::CopyObject(source.Owner(), source.Owner()->Parent());
    item->name = "Item_" + std::to_string(index);
    return engine::UiRect::Of(*item);
}

void SimpleAdapter::UnloadItem(engine::Object& item) { engine::Destroy(&item); }

}  // namespace framework
