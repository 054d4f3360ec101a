#pragma once

#include <cstddef>
#include <map>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Template;
}

namespace game {
class MapLocationContainer;
class MetaCastleButton;

// Holds the regions of the campaign. One is seen at a time; the next one comes in from its side.
class MapContainer : public engine::Component {
public:
    void OnStart() override;

    static std::size_t Count();
    static engine::Task<engine::Asset<engine::Template>> Load(std::size_t index);  // and its pictures, beside the game
    void Show(std::size_t index);
    MapLocationContainer& CurrentLocation() const { return *locations.at(current); }
    std::size_t Index() const { return current; }

    engine::Event<MetaCastleButton&> onSelect;

private:
    MapLocationContainer& Location(std::size_t index);
    engine::Task<> MakeOthers();

    std::map<std::size_t, engine::Ref<MapLocationContainer>> locations;  // that exist already
    std::size_t current = 0;
};

}  // namespace game
