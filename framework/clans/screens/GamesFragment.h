#pragma once

#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
}

namespace framework {

class GamesFragment : public ClanFragment {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::Games; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void OnDevButtonClicked();

private:
    engine::Ref<engine::Button> devButton;
};

}  // namespace framework
