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

// The campaign's map. A tap on a castle shows its description, from which the player starts the battle. After a victory
// the army rests for a while; meanwhile the player can fight in the arena.
class MapWithCastles : public engine::Component {
public:
    static MapWithCastles& Show();
    // Loads the map and its pictures. While the caller keeps the result, the map opens at once.
    static engine::Task<std::vector<engine::Asset<engine::Template>>> Prepare();

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void LeftLocation();
    void RightLocation();
    void SelectCastle(MetaCastleButton& castle);
    void Close();  // closes the description of a castle
    void OpenMetaCastle();

    engine::Event<> onArena;  // the player chose to fight in the arena instead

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
