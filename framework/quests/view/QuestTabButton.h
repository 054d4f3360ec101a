#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}  // namespace engine

namespace framework {

// The tab of one block, with the number of rewards that wait there. Without a block it cannot be chosen.
class QuestTabButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(const std::string& blockId);
    void UpdateView();
    void SetSelected();  // without telling so
    const std::string& BlockId() const { return blockId; }

    engine::Event<const std::string&> OnSelectButtonClicked;  // the block

private:
    std::string blockId;
    engine::Ref<engine::Text> header, notifyCountLabel;
    engine::Ref<engine::Object> notificatorObject;
};

}  // namespace framework
