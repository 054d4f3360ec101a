#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "framework/core/IBackPressListener.h"

namespace engine {
class CanvasGroup;
}

namespace game {

// The two loading screens, which are never destroyed. The back button does nothing while one of them covers the screen.
class LoaderController : public engine::Component, public framework::IBackPressListener {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override { ComeBeforeOthers(); }
    bool OnBackPress() override { return Covers(fullLoader) || Covers(simpleLoader); }

    engine::Ref<engine::CanvasGroup> fullLoader, simpleLoader;
    std::vector<engine::Ref<engine::Object>> wheels;

    void ShowFullLoader() { Show(fullLoader); }
    void ShowSimpleLoader() { Show(simpleLoader); }
    void HideFullLoader() { Hide(fullLoader); }
    void HideSimpleLoader() { Hide(simpleLoader); }

private:
    static bool Covers(const engine::Ref<engine::CanvasGroup>& loader);
    void ComeBeforeOthers();
    void Show(engine::Ref<engine::CanvasGroup> loader);
    static void Hide(engine::Ref<engine::CanvasGroup> loader);
};

}  // namespace game
