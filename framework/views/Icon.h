#pragma once

#include <memory>
#include <string>

#include "engine/base/Json.h"
#include "engine/data/JsonView.h"

namespace framework {

enum class IconType { PredefinedIcon, CustomIcon };

// The icon that a player or a clan has chosen, as it is sent to the servers.
class Icon {
public:
    static constexpr const char* TypeKey = "t";

    virtual ~Icon() = default;
    virtual int Type() const = 0;
    // Returns false if the data describes another type of icon.
    virtual bool Update(engine::JsonView node);
    virtual std::shared_ptr<Icon> Clone() const = 0;
    virtual void FillJson(engine::Json& json) const = 0;
    virtual bool Equals(const Icon* other) const { return other && other->Type() == Type(); }
    engine::Json ToJson() const;

    static std::shared_ptr<Icon> CreateDefaultIcon();
    // If the data is damaged or unknown, returns the first predefined icon.
    static std::shared_ptr<Icon> Build(const std::string& text);
    static std::shared_ptr<Icon> Build(engine::JsonView node);
    // Changes the icon if possible, otherwise creates a new one. Without any data, returns DefaultIcon.
    static std::shared_ptr<Icon> UpdateIcon(std::shared_ptr<Icon> icon, const std::string& text);
    static std::shared_ptr<Icon> UpdateIcon(std::shared_ptr<Icon> icon, engine::JsonView node);
};

class PredefinedIcon final : public Icon {
public:
    static constexpr const char* IdKey = "id";
    static const std::shared_ptr<PredefinedIcon>& DefaultIcon();  // stands for "no icon was chosen"; its id is -1

    explicit PredefinedIcon(int id = 0) : id(id) {}

    int Id() const { return id; }
    void SetId(int next) { id = next < 0 ? id : next; }

    int Type() const override { return static_cast<int>(IconType::PredefinedIcon); }
    bool Update(engine::JsonView node) override;
    std::shared_ptr<Icon> Clone() const override { return std::make_shared<PredefinedIcon>(id); }
    void FillJson(engine::Json& json) const override;
    bool Equals(const Icon* other) const override;

private:
    int id;
};

}  // namespace framework
