/*
 * Declares a view for a country's flag and name.
 */
#pragma once

#include <memory>
#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
// The declaration is enough here, because the header only passes a shared pointer to it.
struct Sprite;
}  // namespace engine

namespace framework {

class CountryTopView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetView(std::shared_ptr<const engine::Sprite> flag, const std::string& countryName);

private:
    engine::Ref<engine::Image> image;
    // May be null; SetView tests it.
    engine::Ref<engine::Text> countryNameText;
};

}  // namespace framework
