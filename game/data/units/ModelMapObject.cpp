/*
 * Reads and writes the data that units, buildings and upgrades have in common, and looks up their
 * texts for the player's language. Each text goes through TextOr, which replaces the text "none"
 * with a general one.
 */
#include "game/data/units/ModelMapObject.h"

#include "engine/translations/TextTable.h"

namespace game {

static std::string TextOr(const std::string& key, const char* otherwise) {
    const std::string text = engine::TextTable::Get().Find(key);
    return text == "none" ? engine::TextTable::Get().Find(otherwise) : text;
}

void ModelMapObject::Describe(engine::Archive& archive) {
    archive("idObject", idObject)("keyForName", keyForName);
    // This must stay between the two keys: keyForName has been read by now, and a keyForDesc in
    // the file can still replace the derived key. "ARCHER" gives "ARCHER_DESC".
    if (archive.Reading() && keyForName != "none")
        keyForDesc = keyForName + "_DESC";
    archive("keyForDesc", keyForDesc)("icon", icon)("isToNativeSizeIcon", isToNativeSizeIcon)("offsetIcon", offsetIcon)(
        "weightInSpawnMenu", weightInSpawnMenu)("isShowInLeftPanel", isShowInLeftPanel)("slotCategory", slotCategory)(
        "anotherData", anotherData);
    DescribeProperties(archive, "upgradableParam", upgradableParam);
}

std::string ModelMapObject::GetNameFromLocale() const { return TextOr(keyForName, "NO_NAME"); }

// Falls back to the plain name, because not every language has a genitive form.
std::string ModelMapObject::GetGenitiveNameFromLocale() const {
    const std::string genitive = keyForName + "_GEN";
    return engine::TextTable::Get().Has(genitive) ? TextOr(genitive, "NO_NAME") : GetNameFromLocale();
}

std::string ModelMapObject::GetDescFromLocale() const { return TextOr(keyForDesc, "NO_DESCRIPTION"); }

}  // namespace game
