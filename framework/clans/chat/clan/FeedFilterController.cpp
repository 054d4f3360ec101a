#include "framework/clans/chat/clan/FeedFilterController.h"

#include <algorithm>

#include "engine/data/Preferences.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/panels/widgets/CustomDropdownItem.h"
#include "framework/clans/panels/widgets/UniversalCustomDropdownSettings.h"

namespace framework {

static const std::vector<FilterData>& Filters() {
    return ClanCore::Get().Configuration->feedFilterConfiguration.filtersData;
}

static std::string TextOf(const FilterOptionsData& option) {
    std::vector<engine::TextValue> more;
    for (const std::string& key : option.additionalOptionStrings)
        more.emplace_back(engine::TextTable::Get().Find(key));
    return engine::TextTable::Get().Find(option.optionString, more);
}

void FeedFilterController::Describe(engine::Archive& archive) { archive("dropdown", customDropdown); }

void FeedFilterController::OnStart() {
    if (!customDropdown)
        customDropdown = Owner()->Get<UniversalCustomDropdownSettings>();
    Owner()->SetActive(!Filters().empty());
    customDropdown->dropdownButton->onClick.Connect(customDropdown.Get(),
                                                    &UniversalCustomDropdownSettings::ShowDropDown);
    for (const FilterData& filter : Filters())
        Add(filter);
}

// Adds the filter to the list. A filter with two options gets one line with a tick; with three or more, each option
// gets a line, and the player chooses one of them.
void FeedFilterController::Add(const FilterData& filter) {
    const bool isRadio = filter.options.size() > 2;
    if (!itemGroups.empty())
        customDropdown->AddDivider();
    auto& items = itemGroups[&filter];
    for (int id = isRadio ? 0 : 1; id < static_cast<int>(filter.options.size()); ++id) {
        const std::string text = TextOf(filter.options[static_cast<std::size_t>(id)]);
        CustomDropdownItem& item = customDropdown->AddItem(id, text, isRadio);
        item.SetButtonActive(id == StatusOf(filter));
        item.OnClicked.Connect(
            this, [this, &filter, isRadio](int chosen) { Choose(filter, isRadio ? chosen : 1 - StatusOf(filter)); });
        items.emplace_back(&item);
    }
}

void FeedFilterController::Choose(const FilterData& filter, int status) {
    if (status == StatusOf(filter))
        return;
    engine::Preferences::Get().Set(filter.savingKey, status);
    for (const engine::Ref<CustomDropdownItem>& item : itemGroups[&filter])
        item->SetButtonActive(item->Id() == status);
    FilterToggleValueChanged.Raise();
}

int FeedFilterController::StatusOf(const FilterData& filter) {
    return engine::Preferences::Get().GetInt(filter.savingKey, filter.filterChecker->DefaultFilterStatus());
}

std::vector<remote::FeedFilter> FeedFilterController::FilteredItems() const {
    std::vector<remote::FeedFilter> filtered;
    for (const FilterData& filter : Filters())
        if (!filter.isLocal && filter.filterChecker->NeedsToBeFiltered(StatusOf(filter)))
            filtered.push_back({filter.feedItemType, StatusOf(filter)});
    return filtered;
}

bool FeedFilterController::Hides(const remote::ClanChatFeedItem& item) const {
    return std::ranges::any_of(Filters(), [&](const FilterData& filter) {
        return filter.isLocal && filter.feedItemType == item.type &&
               filter.filterChecker->CheckFeedItem(StatusOf(filter), item.playerId == ClanCore::Get().PlayerId());
    });
}

}  // namespace framework
