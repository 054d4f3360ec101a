#include "engine/tweens/Alpha.h"

#include <string_view>

#include "engine/base/Visitor.h"
#include "engine/objects/Object.h"

namespace engine {

namespace {

class AlphaField : public Visitor {
public:
    explicit AlphaField(std::string_view name) : name(name) {}

    bool Visit(const Object& object) {
        for (Component* component : object.Components()) {
            component->Describe(*this);
            if (found)
                return true;
        }
        return false;
    }

    float alpha = 1;
    bool write = false;

    bool Reading() const override { return write; }
    bool Enter(std::string_view member) override { return !found && member == name; }
    bool Plain(void* value, std::size_t size) override {
        if (size != sizeof(float) && size != sizeof(Color))
            return true;
        found = true;
        auto* field = static_cast<float*>(value) + (size == sizeof(Color) ? 3 : 0);
        write ? * field = alpha : alpha = *field;
        return true;
    }
    std::size_t Items(std::size_t) override { return kept; }

private:
    const std::string_view name;
    bool found = false;
};

}  // namespace

float AlphaOf(const Object& object) {
    for (const char* name : {"alpha", "color"})
        if (AlphaField field(name); field.Visit(object))
            return field.alpha;
    return 1;
}

void SetAlpha(Object& object, float alpha) {
    for (const char* name : {"alpha", "color"}) {
        AlphaField field(name);
        field.alpha = alpha;
        field.write = true;
        if (field.Visit(object))
            return;
    }
}

}  // namespace engine
