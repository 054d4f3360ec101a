#pragma once

#include "engine/objects/Component.h"
#include "remote/clans/ClanBattles.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class BattleClanRow : public engine::Component {
public:
    struct Standing : remote::BattleClanData {
        double best = 0;
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Standing& standing, std::size_t at);
    static void ShowPrize(engine::Image& in, int place);

private:
    engine::Task<> ShowClan(std::string clanId);

    engine::Ref<engine::Text> placeText, titleText, scoreText;
    engine::Ref<engine::Image> icon, bar, prize;
    engine::Ref<engine::Object> selected;
    engine::TaskHandle loading;
};

}  // namespace framework
