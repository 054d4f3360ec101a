/*
 * Keeps a clan fragment's title, which is described to the archive after the base fields and
 * looked up in the text table anew on each request.
 */
#include "framework/screens/PeopleScreens.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/screen/Screen.h"
#include "engine/translations/TextTable.h"
#include "framework/core/QNGC.h"
#include "framework/core/features/GCConfig.h"

namespace framework {

void ClanFragment::Describe(engine::Archive& archive) {
    Fragment::Describe(archive);
    archive("title", title);
}

void ClanFragment::SetTitle(std::string next) {
    title = std::move(next);
    // Raised even if the title stays the same, and after the change, so handlers already read the
    // new one.
    OnTitleChanged.Raise();
}

std::string ClanFragment::TitleText() const { return engine::TextTable::Get().Find(title); }

bool ClanFragment::InLandscapeOrientation() {
    return QNGC::AppSettings()->TargetOrientation == engine::Orientation::Landscape;
}

}  // namespace framework
