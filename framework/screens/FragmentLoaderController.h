#pragma once

#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

// Covers a screen's content while something is loading. It disappears when all requesters have called HideRequest.
class FragmentLoaderController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void ShowRequest(const engine::Referable* requester, const std::string& text, engine::Color background,
                     engine::Color textColor, bool force);  // force: shows it without an animation
    void HideRequest(const engine::Referable* requester);

    engine::Color Background() const;
    engine::Color TextColor() const;

private:
    engine::Ref<engine::Text> titleText;
    engine::Ref<engine::Image> background;
    std::vector<const engine::Referable*> requesters;
};

}  // namespace framework
