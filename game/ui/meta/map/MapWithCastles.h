#pragma once

#include <cstddef>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Template;
class Text;
class UiRect;
}  // namespace engine

namespace framework {
class TimerContainer;
}

namespace game {
class CastleInfo;
class MapContainer;
class MetaCastleButton;

// The campaign's map. A tap on a castle tells what waits there, and leads into its battle. After a victory the army
// rests for a while; meanwhile the arena is open.
class MapWithCastles : public engine::Component {
public:
    static MapWithCastles& Show();
    // As long as somebody holds what this gives, the map opens at once, with its pictures.
    static engine::Task<std::vector<engine::Asset<engine::Template>>> Prepare();

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void LeftLocation();
    void RightLocation();
    void SelectCastle(MetaCastleButton& castle);
    void Close();  // what is told about a castle
    void OpenMetaCastle();

    engine::Event<> onArena;  // he would rather fight there

private:
    void UpdateMap(std::size_t index);
    void ClearNotes();
    void ShowArena();
    static void MoveCastleTo(MetaCastleButton& castle, engine::Object& parent, engine::Vec2 toMove, float scale);
    engine::Task<> Celebrate(int idCastle);

    engine::Ref<MapContainer> mapContainer;
    engine::Ref<CastleInfo> infoCastle;
    engine::Ref<engine::Button> backBtn, backgroundButton, left, right, arenaButton;
    engine::Ref<engine::Object> bottomContainer, arenaButtonTimerNote, locationLock;
    engine::Ref<framework::TimerContainer> arenaTimer;
    engine::Ref<engine::Text> locationName, locationNumber;
    engine::Ref<MetaCastleButton> selectCastle;
};

}  // namespace game
