#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/core/features/FeatureConfig.h"

namespace engine {
struct Sprite;
}

namespace framework {

// How one event is shown.
class EventContainer {
public:
    void Describe(engine::Archive& archive);

    int eventId = 0;
    bool isRare = false;
    std::string nameLoc;
    std::shared_ptr<const engine::Sprite> sprite;
};

// How the calendar of events looks. There is no feature that fills it: a game with events shows them by itself.
class EventsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    static const EventsFeatureConfig& Get();          // an empty one where data says nothing
    const EventContainer* LookOf(int eventId) const;  // none: nobody knows it

    bool UseNetworkMock = false;                                 // invented events, for a game that asks a server
    std::shared_ptr<const engine::Sprite> BGSprite, GameSprite;  // of its screen
    std::vector<EventContainer> EventContainerList;
};

}  // namespace framework
