#pragma once

#include "framework/clans/panels/ClanPanel.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace framework {
class FragmentsController;

// The world chat. It covers the clans' home, but the tabs and the back button stay visible.
class GlobalChatPanel : public ClanPanel {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void OnFeedLoadFailed();
    void OnFeedLoaded();

private:
    FragmentsController& Pages() const;
    void BorrowBackButton(const engine::Ref<engine::Button>& button);

    engine::Ref<engine::Object> feed;
    engine::Ref<engine::Image> backgroundImage;
};

}  // namespace framework
