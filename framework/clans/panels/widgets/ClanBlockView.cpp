/*
 * Writes a clan's icon, title, size, rank and score into its block. ClanBlockViewController keeps
 * the last data and draws it again on UpdateViews, while ClanBlockView only draws what it is
 * given.
 */
#include "framework/clans/panels/widgets/ClanBlockView.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/panels/widgets/ClanBlockMarkController.h"

namespace framework {

void ClanBlockView::Describe(engine::Archive& archive) {
    // Parts taken with Finds may be absent, and ShowBlock tests each before use. This lets simpler
    // layouts share the class.
    archive.Needs("Icon", iconView).Needs("Title", titleText).Finds("People/Amount", userAmountText);
    archive.Finds("Private", privacyMarker).Finds("Rank", placeText).Finds("Cups/Amount", scoreText);
    archive.Finds("Clan", countryText);
}

void ClanBlockView::ShowBlock(const Clan& clan, std::int64_t place, double score) {
    iconView->sprite = ClanCore::Get().IconOf(clan).smallIcon;
    titleText->text = clan.Title;
    if (userAmountText)
        userAmountText->text = std::to_string(clan.Amount) + "/" + std::to_string(clan.Capacity);
    if (privacyMarker)
        privacyMarker->SetActive(!clan.IsPublic);
    if (placeText)
        placeText->text = ValidateHelper::PlaceToString(place);
    // The cast drops the fraction: 1234.9 is shown as 1234.
    if (scoreText)
        scoreText->text = std::to_string(static_cast<std::int64_t>(score));
    if (countryText)
        countryText->text = engine::TextTable::Get().Find(clan.Country);
    // This also hides the sliding marks, so a caller that wants them must set the marks after the
    // block.
    if (auto* marks = Owner()->Get<ClanBlockMarkController>())
        marks->UpdateViews();
}

ClanBlockMarkController* ClanBlockViewController::ClanBlockMarkController() const {
    // The namespace is needed because, inside this class, the plain name means the method.
    return Owner()->Get<framework::ClanBlockMarkController>();
}

void ClanBlockViewController::SetData(ClanPtr next, std::int64_t nextPlace, double nextScore) {
    clan = std::move(next);
    place = nextPlace;
    score = nextScore;
    UpdateViews();
}

void ClanBlockViewController::UpdateViews() {
    // Without a clan nothing is drawn, and the block keeps what it showed before.
    if (clan)
        ShowBlock(*clan, place, score);
}

}  // namespace framework
