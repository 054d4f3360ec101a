#pragma once

#include <memory>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "game/data/castles/CastleGraphData.h"

namespace engine {
class Template;
class UiRect;
}  // namespace engine

namespace game {
class LineDotsContainer;
class MetaCastleButton;

// One region of the campaign.
class MapLocationContainer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Init(const CastleGraphData::LocationData& locationData);
    const CastleGraphData::LocationData& LocationData() const { return *locationData; }

    void SetPointerState(bool value);        // shows or hides the castles and the paths between them
    MetaCastleButton* Castle(int id) const;  // null if the region doesn't show the castle
    std::vector<LineDotsContainer*> LinesFrom(int idCastle) const;
    engine::Vec2 PlaceOf(int idCastle) const;

    void ShowNote(const MetaCastleButton& castle);  // shows how long the army still rests
    void HideNote();

    engine::Event<MetaCastleButton&> onSelect;
    engine::Ref<engine::Object> Castles;

private:
    struct Line {
        int from = 0;
        engine::Ref<LineDotsContainer> dots;
    };

    void CreateCastleButton(const CastleGraphData::CastleData& castle);
    void DrawLine(const CastleGraphData::CastleData& from, int to);

    const CastleGraphData::LocationData* locationData = nullptr;
    engine::Asset<engine::Template> metaCastleButton, lineTemplate;
    float castlePinEdgeY = 0;  // castles above this height have their notes below them
    engine::Ref<engine::Object> LinesContainer;
    engine::Ref<engine::UiRect> CastleTimerNote, CastleTimerNoteArrow;
    std::vector<engine::Ref<MetaCastleButton>> buttons;
    std::vector<Line> lines;
};

}  // namespace game
