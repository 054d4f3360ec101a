#pragma once

#include "framework/screens/Fragment.h"

namespace framework {
class Rows;

// The calendar of events.
class EventsFragment : public CoreFragment {
public:
    CoreFragmentKind Kind() const override { return CoreFragmentKind::Events; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<Rows> days;
};

}  // namespace framework
