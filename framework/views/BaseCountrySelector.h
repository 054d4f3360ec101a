#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"

namespace engine {
class Text;
}

namespace framework {
class CountriesContainer;
class CountryListAdapter;
class HorizontalInfiniteController;
class ScrollPaginator;

// Chooses a country: a strip of flags of which one comes to rest at its beginning.
class BaseCountrySelector : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    bool needAnyCountry = false;
    float precedingItemOpacity = 0.5f;
    engine::BoundEvent<const std::string&> OnCountryChange;

    void Initiate(const std::string& code);  // once, after Inject of the derived class
    void Select(const std::string& code);    // at once
    const std::string& Selected() const { return selected; }

protected:
    void Setup(std::shared_ptr<CountryListAdapter> countries);

private:
    void OnCountrySelected(int index);
    void SelectSmooth(int index);

    engine::Ref<HorizontalInfiniteController> infiniteController;
    engine::Ref<ScrollPaginator> paginator;
    engine::Ref<engine::Text> countryText;
    std::shared_ptr<CountryListAdapter> adapter;
    std::string selected;
};

// Among all countries; a code that is not there means the unknown one.
class CountrySelector : public BaseCountrySelector {
public:
    void Inject(const std::shared_ptr<const CountriesContainer>& container);
};

// The same, with those first that a player is likely to look for.
class SearchCountrySelector : public BaseCountrySelector {
public:
    void Inject(const std::shared_ptr<const CountriesContainer>& container, const std::vector<std::string>& important);
};

}  // namespace framework
