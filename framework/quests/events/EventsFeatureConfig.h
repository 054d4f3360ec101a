#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/core/features/FeatureConfig.h"

namespace engine {
struct Sprite;
}

namespace framework {

class EventContainer {
public:
    void Describe(engine::Archive& archive);

    int eventId = 0;
    bool isRare = false;
    std::string nameLoc;
    std::shared_ptr<const engine::Sprite> sprite;
};

// How the calendar of events looks. No feature of the framework provides events: a game that has some shows them
// itself.
class EventsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    static const EventsFeatureConfig& Get();
    const EventContainer* LookOf(int eventId) const;

    bool UseNetworkMock = false;  // true: a game that gets its events from a server uses invented ones instead
    std::shared_ptr<const engine::Sprite> BGSprite, GameSprite;
    std::vector<EventContainer> EventContainerList;
};

}  // namespace framework
