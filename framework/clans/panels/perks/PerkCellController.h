#pragma once

#include "engine/objects/Component.h"
#include "foundation/PerkData.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

// Put it beside a PerkView: lets moderators learn the perk for their clan.
class PerkCellController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(const foundation::PerkData& perkData);

private:
    engine::Task<> Learn();

    engine::Ref<engine::Button> learnButton;
    engine::Ref<engine::Text> learnText;
    std::int64_t perkId = 0;
};

}  // namespace framework
