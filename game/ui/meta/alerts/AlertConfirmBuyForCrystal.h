#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {

// Asks before crystals are spent.
class AlertConfirmBuyForCrystal : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    int Price = 0;
    std::string WhatFor;  // what he buys, as he reads it
    engine::Event<> onConfirm;

private:
    engine::Ref<engine::Text> textPrice, text;
    engine::Ref<engine::Button> buy;
};

}  // namespace game
