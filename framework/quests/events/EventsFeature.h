#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/quests/events/EventsData.h"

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

class EventsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    bool useNetworkMock = false;                                 // invented events, to try the screen out
    std::shared_ptr<const engine::Sprite> bgSprite, gameSprite;  // of its screen
    std::vector<EventContainer> eventContainerList;
};

// The calendar of what goes on for a time. Whoever knows of an event puts it in.
class EventsFeature : public Feature {
public:
    explicit EventsFeature(const EventsFeatureConfig& config);

    using Source = std::function<void(EventsData& calendar)>;
    void AddSource(Source source) { sources.push_back(std::move(source)); }

    EventsData Calendar() const;  // as it is now
    const std::shared_ptr<const engine::Sprite>& BGSprite() const { return config.bgSprite; }
    const std::shared_ptr<const engine::Sprite>& GameSprite() const { return config.gameSprite; }
    const EventContainer* LookOf(int eventId) const;  // none: nobody knows it

private:
    const EventsFeatureConfig config;
    std::vector<Source> sources;
};

}  // namespace framework
