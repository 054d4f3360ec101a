#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {

class AlertConfirmBuyForCrystal : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    int Price = 0;
    std::string WhatFor;  // what the player gets; empty: the template's own text stays
    engine::Event<> onConfirm;

private:
    engine::Ref<engine::Text> textPrice, text;
    engine::Ref<engine::Button> buy;
};

}  // namespace game
