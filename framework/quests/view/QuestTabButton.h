#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}  // namespace engine

namespace framework {

// The tab of one block, with the number of rewards that can be taken there, and a chest if it can be opened. The tab
// can't be selected if the block isn't running.
class QuestTabButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(const std::string& blockId);
    void UpdateView();
    void SetSelected();  // doesn't raise OnSelectButtonClicked
    const std::string& BlockId() const { return blockId; }

    engine::Event<const std::string&> OnSelectButtonClicked;  // the block's id

private:
    std::string blockId;
    engine::Ref<engine::Text> header, notifyCountLabel;
    engine::Ref<engine::Object> notificatorObject, chestMark;
};

}  // namespace framework
