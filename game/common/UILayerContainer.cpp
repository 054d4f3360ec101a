#include "game/common/UILayerContainer.h"

#include <string>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"

namespace game {

void UILayerContainer::Layer::Describe(engine::Archive& archive) { archive("id", id)("objects", objects); }

void UILayerContainer::Describe(engine::Archive& archive) { archive("layers", layers); }

void UILayerContainer::OnCreate() {
    for (const Layer& layer : layers) {
        engine::Object* place = engine::NewObject("UILayer-" + std::to_string(layer.id), Owner());
        place->Add<engine::UiRect>();
        place->SetIndex(layer.id);
        place->SetPosition({});
        for (const engine::Ref<engine::Object>& object : layer.objects)
            if (object)
                object->SetParent(place, engine::Place::World);
    }
    engine::Destroy(this);
}

}  // namespace game
