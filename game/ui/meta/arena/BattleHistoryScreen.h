/*
 * A fragment that connects its button and fills itself in OnStart. UpdateView rebuilds the counts
 * and rows from the current history, so it can be called again.
 */
#pragma once

#include "framework/screens/Fragment.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {

class BattleHistoryScreen : public framework::Fragment {
public:
    int FragmentId() const override { return 9999; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void UpdateView();

private:
    engine::Ref<engine::Text> winsText, losesText;
    engine::Ref<framework::Rows> parentTransform;
    engine::Ref<engine::Object> nothing;
    engine::Ref<engine::Button> fight;
};

}  // namespace game
