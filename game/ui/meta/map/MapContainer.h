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

// The regions of the campaign, one of which is visible.
class MapContainer : public engine::Component {
public:
    void OnStart() override;

    static std::size_t Count();
    // loads a region and its pictures in the background
    static engine::Task<engine::Asset<engine::Template>> Load(std::size_t index);
    void Show(std::size_t index);
    MapLocationContainer& CurrentLocation() const { return *locations.at(current); }
    std::size_t Index() const { return current; }

    engine::Event<MetaCastleButton&> onSelect;

private:
    MapLocationContainer& Location(std::size_t index);
    engine::Task<> MakeOthers();

    std::map<std::size_t, engine::Ref<MapLocationContainer>> locations;
    std::size_t current = 0;
};

}  // namespace game
