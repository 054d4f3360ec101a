/*
 * Turns icons into JSON and back. Build creates a default icon and lets Update overwrite it, so
 * data that Update refuses still gives a usable icon. UpdateIcon keeps the given object where it
 * can and falls back to Build.
 */
#include "framework/views/Icon.h"

#include <nlohmann/json.hpp>

namespace framework {

using engine::Json;
using engine::JsonView;

namespace {

Json Parsed(const std::string& text) {  // not an object if the text can't be read
    // The arguments mean no callback, no exceptions and comments allowed. Unreadable text gives a
    // discarded value, which Build ignores.
    return text.empty() ? Json() : Json::parse(text, nullptr, false, true);
}

}  // namespace

bool Icon::Update(JsonView node) { return node.HasValue() && node[TypeKey].Int() == Type(); }

// A predefined icon with id 5 becomes {"t": 0, "id": 5}; the derived class adds everything but the
// type.
Json Icon::ToJson() const {
    Json json = {{TypeKey, Type()}};
    FillJson(json);
    return json;
}

std::shared_ptr<Icon> Icon::CreateDefaultIcon() { return std::make_shared<PredefinedIcon>(); }

std::shared_ptr<Icon> Icon::Build(const std::string& text) {
    const Json node = Parsed(text);
    return Build(JsonView(node));
}

std::shared_ptr<Icon> Icon::Build(JsonView node) {
    std::shared_ptr<Icon> icon = CreateDefaultIcon();
    if (node.IsObject())
        icon->Update(node);
    return icon;
}

std::shared_ptr<Icon> Icon::UpdateIcon(std::shared_ptr<Icon> icon, const std::string& text) {
    if (text.empty())
        return PredefinedIcon::DefaultIcon();
    const Json node = Parsed(text);
    return UpdateIcon(std::move(icon), JsonView(node));
}

std::shared_ptr<Icon> Icon::UpdateIcon(std::shared_ptr<Icon> icon, JsonView node) {
    if (!node.HasValue())
        return PredefinedIcon::DefaultIcon();
    // DefaultIcon is one object shared by everybody who has no icon, so updating it in place would
    // change the icon for all of them. Build makes a separate one instead.
    const bool isEverybodys = icon == PredefinedIcon::DefaultIcon();
    return icon && !isEverybodys && icon->Update(node) ? icon : Build(node);
}

const std::shared_ptr<PredefinedIcon>& PredefinedIcon::DefaultIcon() {
    static const auto icon = std::make_shared<PredefinedIcon>(-1);
    return icon;
}

bool PredefinedIcon::Update(JsonView node) {
    // The type is checked before id is touched, so a refused update leaves the icon as it was.
    if (!Icon::Update(node))
        return false;
    id = node[IdKey].Int();
    return true;
}

void PredefinedIcon::FillJson(Json& json) const { json[IdKey] = id; }

bool PredefinedIcon::Equals(const Icon* other) const {
    const auto* same = dynamic_cast<const PredefinedIcon*>(other);
    return same && same->id == id;
}

}  // namespace framework
