#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Object;
class Text;
class UiRect;
struct Sprite;
}  // namespace engine

namespace framework {

struct FlagData {
    std::string Code, Name;  // "de", "Deutsch"
    std::shared_ptr<const engine::Sprite> Sprite;
    bool IsCurrent = false;
};

class LanguageFlagController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Show(const FlagData& data);
    void SetDefaultState() { SetSelectionState(false); }
    // True: the flag was tapped, so the button that confirms the choice takes the place of the language's name.
    void SetSelectionState(bool on = true);

    const std::string& Code() const { return code; }
    const engine::UiRect& SelectRect() const { return *selectRect; }

private:
    engine::Ref<engine::UiRect> selectRect;
    engine::Ref<engine::Image> flagImage;
    engine::Ref<engine::Text> nameText;
    engine::Ref<engine::Object> selectMarkObject, defaultBgContainer, selectBgContainer;
    std::string code;
};

}  // namespace framework
