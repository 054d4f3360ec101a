/*
 * Splits a clan's block in two: a base class that draws given data, and a derived one that
 * remembers it for redrawing.
 */
#pragma once

#include <cstdint>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {
class ClanBlockMarkController;

class ClanBlockView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

protected:
    // Protected, so that derived classes decide where the clan comes from and when it is drawn.
    void ShowBlock(const Clan& clan, std::int64_t place, double score);

private:
    engine::Ref<engine::Text> titleText, placeText, scoreText, userAmountText, countryText;
    engine::Ref<engine::Image> iconView;
    engine::Ref<engine::Object> privacyMarker;
};

class ClanBlockViewController : public ClanBlockView {
public:
    void SetData(ClanPtr clan, std::int64_t place, double score);
    void UpdateViews();

    // the mark on the same object; null if there is none
    framework::ClanBlockMarkController* ClanBlockMarkController() const;

private:
    // Null until SetData is given a clan; UpdateViews does nothing until then.
    ClanPtr clan;
    std::int64_t place = 0;
    double score = 0;
};

}  // namespace framework
