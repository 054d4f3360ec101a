#pragma once

#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace framework {

// Makes the Button on the same object lead back to the top of a long list.
class ScrollButtonControl : public engine::Component {
public:
    void OnCreate() override;

    void SetClickCallback(foundation::Block<> callback) { onClickCallback = std::move(callback); }
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    void SetShown(bool on);

private:
    foundation::Block<> onClickCallback;
};

}  // namespace framework
