#include "game/ui/meta/map/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/map/BellHome.h"
#include "game/ui/meta/map/CastleInfo.h"
#include "game/ui/meta/map/LineDotsContainer.h"
#include "game/ui/meta/map/MapButtonView.h"
#include "game/ui/meta/map/MapContainer.h"
#include "game/ui/meta/map/MapLocationContainer.h"
#include "game/ui/meta/map/MapWithCastles.h"
#include "game/ui/meta/map/MetaCastleButton.h"

namespace game {

void RegisterCampaign() {
    engine::Classes::Get()
        .Add<BellHome, CastleInfo, LineDotsContainer, MapButtonView, MapContainer, MapLocationContainer, MapWithCastles,
             MetaCastleButton>();
}

}  // namespace game
