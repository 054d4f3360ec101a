#pragma once

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class TopMarkController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void SetClan(const ClanPtr& clan);

private:
    engine::Ref<engine::Text> nameText;
    engine::Ref<engine::Image> icon;
};

}  // namespace framework
