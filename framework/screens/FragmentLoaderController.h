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

// Covers a screen's content while somebody waits for something. It goes with the last who asked for it.
class FragmentLoaderController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void ShowRequest(const engine::Referable* requester, const std::string& text, engine::Color background,
                     engine::Color textColor, bool force);  // force: at once
    void HideRequest(const engine::Referable* requester);

    engine::Color Background() const;
    engine::Color TextColor() const;

private:
    engine::Ref<engine::Text> titleText;
    engine::Ref<engine::Image> background;
    std::vector<const engine::Referable*> requesters;
};

}  // namespace framework
