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

// The player's choice of filters for the clan's chat is stored on his device.
class FeedFilterController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::vector<remote::FeedFilter> FilteredItems() const;   // the active filters that the service applies
    bool Hides(const remote::ClanChatFeedItem& item) const;  // applies the filters that the service doesn't know

    engine::Event<> FilterToggleValueChanged;

private:
    static int StatusOf(const FilterData& filter);
    void Add(const FilterData& filter);
    void Choose(const FilterData& filter, int status);

    engine::Ref<UniversalCustomDropdownSettings> customDropdown;
    std::map<const FilterData*, std::vector<engine::Ref<CustomDropdownItem>>> itemGroups;
};

}  // namespace framework
