#pragma once

#include <map>
#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "remote/clans/ClanChat.h"

namespace framework {
class CustomDropdownItem;
class UniversalCustomDropdownSettings;
struct FilterData;

// The button with the list of what the clan's chat shows. What the player has chosen stays on his device.
class FeedFilterController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::vector<remote::FeedFilter> FilteredItems() const;   // what the service is asked to leave out
    bool Hides(const remote::ClanChatFeedItem& item) const;  // what it sends all the same

    engine::Event<> FilterToggleValueChanged;

private:
    static int StatusOf(const FilterData& filter);
    void Add(const FilterData& filter);
    void Choose(const FilterData& filter, int status);

    engine::Ref<UniversalCustomDropdownSettings> customDropdown;
    std::map<const FilterData*, std::vector<engine::Ref<CustomDropdownItem>>> itemGroups;
};

}  // namespace framework
