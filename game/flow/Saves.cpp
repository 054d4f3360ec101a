#include "game/flow/Saves.h"

#include <nlohmann/json.hpp>

#include "engine/data/JsonView.h"

namespace game {

using engine::JsonView;

Saves::Saves() : root(std::make_unique<engine::Json>(engine::Json::object())) {}
Saves::~Saves() = default;

int Saves::GetInt(const std::string& key, int otherwise) const { return JsonView(*root)[key].Int(otherwise); }
std::int64_t Saves::GetLong(const std::string& key, std::int64_t otherwise) const {
    return JsonView(*root)[key].Long(otherwise);
}
float Saves::GetFloat(const std::string& key, float otherwise) const {
    return static_cast<float>(JsonView(*root)[key].Double(otherwise));
}
bool Saves::GetBoolean(const std::string& key, bool otherwise) const { return JsonView(*root)[key].Bool(otherwise); }
std::string Saves::GetString(const std::string& key, const std::string& otherwise) const {
    return JsonView(*root)[key].Text(otherwise);
}
bool Saves::HasKey(const std::string& key) const { return root->contains(key); }

void Saves::PutLong(const std::string& key, std::int64_t value) { (*root)[key] = value; }
void Saves::PutFloat(const std::string& key, float value) { (*root)[key] = value; }
void Saves::PutBoolean(const std::string& key, bool value) { (*root)[key] = value; }
void Saves::PutString(const std::string& key, const std::string& value) { (*root)[key] = value; }

void Saves::SetRoot(const engine::Json& saved) { *root = saved.is_object() ? saved : engine::Json::object(); }

}  // namespace game
