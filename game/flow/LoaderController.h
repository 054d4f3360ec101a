#pragma once

#include <vector>

#include "engine/objects/Component.h"

namespace engine {
class CanvasGroup;
}

namespace game {

// The two pictures that cover a wait. Lives as long as the run.
class LoaderController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    engine::Ref<engine::CanvasGroup> fullLoader, simpleLoader;
    std::vector<engine::Ref<engine::Object>> wheels;  // turn, so that nobody thinks the game stands still

    void ShowFullLoader() { Show(fullLoader); }
    void ShowSimpleLoader() { Show(simpleLoader); }
    void HideFullLoader() { Hide(fullLoader); }
    void HideSimpleLoader() { Hide(simpleLoader); }

private:
    static void Show(engine::Ref<engine::CanvasGroup> loader);
    static void Hide(engine::Ref<engine::CanvasGroup> loader);
};

}  // namespace game
