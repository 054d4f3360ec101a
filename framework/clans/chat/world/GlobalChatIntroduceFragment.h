#pragma once

#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
}

namespace framework {

class GlobalChatIntroduceFragment : public ClanFragment {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::GlobalChatIntroduce; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Button> agreeButton;
};

}  // namespace framework
