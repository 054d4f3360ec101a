#include "game/ui/meta/map/BellHome.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "game/progress/Campaign.h"

namespace game {

void BellHome::Describe(engine::Archive& archive) {
    archive.Needs("Light/Rays", rays).Needs("Bell", bell).Needs("Content/Text", text);
}

void BellHome::OnStart() {
    constexpr float swings = 24, takes = 0.7f;  // swings: degrees to each side. takes: seconds for each swing.
    if (!Campaign::IsOver())
        text->text = engine::TextTable::Get().Find("THE_BELL_IS_HOME_MORE");
    engine::TurnBy(rays.Get(), 360, 40).With(engine::Ease::Linear).Repeat(-1);
    bell->SetLocalTurn(-swings);
    engine::TurnBy(bell.Get(), 2 * swings, takes).With(engine::Ease::InOutSine).Repeat(-1, true);
}

}  // namespace game
