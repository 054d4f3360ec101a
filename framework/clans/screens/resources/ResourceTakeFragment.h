/*
 * Declares the page on which received gifts are taken. It owns the loading, the button and the
 * closing, while the adapter handles the rows.
 */
#pragma once

#include <memory>

#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
class CanvasGroup;
class UiRect;
}  // namespace engine

namespace framework {
class ResourceTakeInfiniteAdapter;
class VerticalInfiniteController;

class ResourceTakeFragment : public ClanFragment {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::ResourceTake; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Task<> LoadDonations();
    void TakeResources();
    void StartClosing();

    engine::Ref<VerticalInfiniteController> infiniteController;
    engine::Ref<engine::Button> takeActiveButton;
    // Shown in place of the active button once taking has begun.
    engine::Ref<engine::Object> takeInactiveButton;
    engine::Ref<engine::UiRect> takeContainer;
    engine::Ref<engine::CanvasGroup> scrollCanvasGroup;
    // Null until LoadDonations has finished its waiting. It is shared because the list controller
    // is given it as well.
    std::shared_ptr<ResourceTakeInfiniteAdapter> adapter;
};

}  // namespace framework
