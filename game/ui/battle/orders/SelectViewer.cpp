#include "game/ui/battle/orders/SelectViewer.h"

#include <algorithm>

#include "engine/objects/Object.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUnit.h"
#include "game/ui/battle/orders/ItemIcon.h"
#include "game/units/fight/FightUnit.h"

namespace game {

namespace {

TypeSelectedIcon KindOf(const MapObject* object) {
    const auto* info =
        dynamic_cast<const InfoUnit*>(MainGameData::Get().FindUnitOrBuildingModelById(object->idInConfig));
    return info ? info->typeSelectedIcon : TypeSelectedIcon::None;
}

}  // namespace

void SelectViewer::OnBattle() {
    icons = Owner()->GetBelow<ItemIcon>();
    for (ItemIcon* icon : icons)
        icon->WhenPressed(*this, [this, icon] { SelectUnitsByType(icon->TypeSelected); });
    player->Selection.onCount.Connect(this, [this](int) { UpdateViewer(); });
    UpdateViewer();
}

void SelectViewer::UpdateViewer() {
    const std::vector<MapObject*>& units = player->Selection.SelectedUnits();
    if (units.empty())
        curSelectType = TypeSelectedIcon::None;
    for (ItemIcon* icon : icons)
        icon->Show(static_cast<int>(std::ranges::count(units, icon->TypeSelected, KindOf)),
                   icon->TypeSelected == curSelectType);
}

void SelectViewer::SelectUnitsByType(TypeSelectedIcon type) {
    Selection& selection = player->Selection;
    std::vector<MapObject*> wanted = selection.SelectedUnits();
    Selection::ScrollToUnits(wanted);
    std::erase_if(wanted, [type](const MapObject* unit) { return KindOf(unit) != type; });
    selection.ResetAllSelectedUnit();
    curSelectType = type;
    selection.Select(wanted);
}

}  // namespace game
