/*
 * Holds the settings that tell the quest feature how to show things: a template for each reward
 * type and a text key for the tab of each block type. The two lists sit in one view config, which
 * the feature's config contains.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/core/features/FeatureConfig.h"

namespace engine {
// A declaration is enough for the shared pointer below; the .cpp includes the full type before it
// describes the field.
class Template;
struct Sprite;
}  // namespace engine

namespace framework {

class QuestRewardViewConfig {
public:
    void Describe(engine::Archive& archive);

    std::string type;                                        // the reward's id
    std::shared_ptr<const engine::Template> rewardTemplate;  // must have a BaseRewardItemController
};

class QuestsTabView {
public:
    void Describe(engine::Archive& archive);

    std::string blockType, tabLocalizationKey;
};

class QuestsFeatureViewConfig {
public:
    void Describe(engine::Archive& archive);

    std::vector<QuestRewardViewConfig> questRewardViewConfigs;
    std::vector<QuestsTabView> questTabViewConfigs;
};

class QuestsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    QuestsFeatureViewConfig viewConfig;
};

}  // namespace framework
