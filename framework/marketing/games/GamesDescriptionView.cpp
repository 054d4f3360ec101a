/*
 * Writes the translation of googlePlayKey into the text at start and again on each change of the
 * text table. OnStart must settle the text reference first, since Write uses it without a check.
 */
#include "framework/marketing/games/GamesDescriptionView.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"

namespace framework {

void GamesDescriptionView::Describe(engine::Archive& archive) {
    archive("text", text)("googlePlayKey", googlePlayKey)("appStoreKey", appStoreKey);
}

void GamesDescriptionView::OnStart() {
    // Without an assigned text, the one on the same object is used, so one of the two must exist.
    if (!text)
        text = Owner()->Get<engine::Text>();
    engine::TextTable::Get().onChanged.Connect(this, &GamesDescriptionView::Write);
    Write();
}

void GamesDescriptionView::Write() { text->text = engine::TextTable::Get().Find(googlePlayKey); }

}  // namespace framework
