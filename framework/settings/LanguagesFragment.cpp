/*
 * Shows the languages that are both configured and active, and changes the current one in two
 * steps. A tap on a row goes through OnSelectButtonRequest to SetChoosing, which puts one shared
 * button over that row. A tap on this button applies the row's code and rebuilds the list, while a
 * tap on the blocker only ends the choice. SetChoosing is the one place that changes
 * lastClickedFlag, so the row, the button, the blocker and the scrolling stay in step.
 */
#include "framework/settings/LanguagesFragment.h"

#include <algorithm>
#include <vector>

#include "engine/canvas/Image.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "framework/core/LocalizationFeature.h"
#include "framework/core/QNGC.h"
#include "framework/settings/LanguageFlagController.h"
#include "framework/uikit/Rows.h"

namespace framework {

void LanguagesFragment::Describe(engine::Archive& archive) {
    archive.Needs("List", scroll).Needs("List", flags).Needs("Now/Flag", currentCountyFlag);
    archive.Needs("Panel/Content/Select", selectButton).Needs("Block", inputBlockerButton);
}

void LanguagesFragment::OnStart() {
    flags->onPress.Connect(this, &LanguagesFragment::OnSelectButtonRequest);
    selectButton->onClick.Connect(this, &LanguagesFragment::OnSelectButtonClicked);
    inputBlockerButton->onClick.Connect(this, [this] { SetChoosing(nullptr); });
    UpdateView();
}

void LanguagesFragment::UpdateView() {
    const auto& localization = *QNGC::Feature<LocalizationFeature>();
    const LanguagesContainer& known = localization.Config().LanguagesContainer;
    const std::vector<std::string> active = localization.GetActiveLanguageCodeList();
    std::vector<FlagData> all;
    // The rows follow the order of the configuration. An active language that isn't configured
    // gets no row.
    for (const LanguagesContainer::FlagConfigData& language : known.languages)
        if (std::ranges::find(active, language.languageCode) != active.end())
            all.push_back({language.languageCode, language.ownName, language.languageFlag,
                           language.languageCode == localization.CurrentLanguageCode()});
    flags->Show<LanguageFlagController>(std::move(all));
    currentCountyFlag->sprite = known.GetLanguageSprite(localization.CurrentLanguageCode());
}

void LanguagesFragment::OnSelectButtonRequest(std::size_t at) {
    SetChoosing(flags->RowAt(at)->Get<LanguageFlagController>());
}

void LanguagesFragment::SetChoosing(LanguageFlagController* flag) {
    // The old row is reset before the new one is marked, so at most one row looks selected, even
    // if the same flag is tapped twice.
    if (lastClickedFlag)
        lastClickedFlag->SetDefaultState();
    lastClickedFlag = flag;
    // The button is placed only once and wouldn't follow its row, so the list can't scroll during
    // a choice.
    scroll->SetEnabled(!flag);
    inputBlockerButton->Owner()->SetActive(flag);
    selectButton->Owner()->SetActive(flag);
    if (!flag)
        return;
    flag->SetSelectionState();
    const engine::UiRect& place = flag->SelectRect();
    engine::UiRect::Of(*selectButton->Owner())->SetSize(place.Size());
    selectButton->Owner()->SetPosition(place.Owner()->Position());
}

void LanguagesFragment::OnSelectButtonClicked() {
    // The code is copied first, because SetChoosing(nullptr) forgets the row.
    const std::string code = lastClickedFlag ? lastClickedFlag->Code() : std::string();
    SetChoosing(nullptr);
    if (code.empty())
        return;
    QNGC::Feature<LocalizationFeature>()->SetCurrentLanguageCode(code);
    UpdateView();
}

}  // namespace framework
