/*
 * Declares the card that shows one reward of a chest, and the plain data that it is filled with.
 */
#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class ModelSpawnMapObject;

class ChestCard : public engine::Component {
public:
    struct Reward {
        // The count is finished text, such as "x5", and is empty when no number should appear.
        std::string name, count;
        std::string icon;
        std::string rarity = "common";
        bool newUnit = false;
        const ModelSpawnMapObject* card = nullptr;  // null for gold
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Reward& reward);

private:
    engine::Ref<engine::Image> frame, icon, glow;
    engine::Ref<engine::Text> nameText, countText;
    engine::Ref<engine::Object> newIcon, bar;
};

}  // namespace game
