#include "framework/clans/data/EmojiSpritesConfig.h"

#include <algorithm>
#include <cstdio>

#include "engine/assets/Assets.h"
#include "engine/language/Characters.h"
#include "engine/language/Format.h"
#include "engine/picture/Sprite.h"

namespace framework {

static std::string Hex(char32_t code, int digits) {
    char text[16];
    std::snprintf(text, sizeof text, "%0*x", digits, static_cast<unsigned>(code));
    return text;
}

void EmojiSpritesConfig::Describe(engine::Archive& archive) {
    archive("androidAtlasPath", AtlasPath)("androidTemplate", Template)("androidPaths", Paths);
}

engine::Asset<engine::Sprite> EmojiSpritesConfig::GetSpriteByName(std::string_view spriteName) const {
    if (std::ranges::find(Paths, engine::Format(Template, {std::string(spriteName)})) == Paths.end())
        return {};
    const std::string address = AtlasPath + "#" + std::string(spriteName);
    engine::Assets& assets = engine::Assets::Get();
    return assets.Exists(address) ? assets.LoadNow<engine::Sprite>(address) : nullptr;
}

// Joins the codes of an emoji's element in reverse order; all but the first have eight digits. A short symbol with the
// variation mark keeps its order: "2764-fe0f".
std::string EmojiSpritesConfig::NameOf(std::string_view element) {
    constexpr char32_t asPicture = 0xFE0F;
    constexpr int codeLength = 8;
    std::u32string codes;
    for (std::size_t at = 0; at < element.size();)
        codes += engine::NextCharacter(element, at);
    if (codes.size() == 2 && codes[1] == asPicture && codes[0] <= 0xFFFF)
        return Hex(codes[0], 4) + "-" + Hex(asPicture, 4);
    std::string name = Hex(codes.back(), 1);
    for (std::size_t i = codes.size() - 1; i-- > 0;)
        name += Hex(codes[i], codeLength);
    return name;
}

}  // namespace framework
