#include "framework/quests/view/QuestBlockTimerController.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/language/Format.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "foundation/DateUtils.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/TimeQuestBlock.h"

namespace framework {

void QuestBlockTimerController::Describe(engine::Archive& archive) {
    archive.Needs("Default", defaultContainer).Needs("AllDone", allCompletedContainer);
    archive("list", list);
    archive.Needs("Default/Time", timeHeader).Needs("AllDone/Time", nextHeader);
}

void QuestBlockTimerController::SetData(std::shared_ptr<const TimeQuestBlock> block) {
    timeBlock = std::move(block);
    Owner()->SetActive(timeBlock != nullptr);
    SetTopOffset();
    UpdateView();
}

void QuestBlockTimerController::SetTopOffset() {
    constexpr float time = 0.4f;
    if (!list)
        return;
    engine::StopTweens(list.Get());
    const float from = list->OffsetMax().y, to = timeBlock ? 0 : engine::UiRect::Of(*Owner())->Size().y;
    engine::Animate(list.Get(), time,
                    [list = list, from, to](float share) {
                        list->SetOffsetMax({list->OffsetMax().x, engine::Mix(from, to, share)});
                    })
        .With(engine::Ease::OutQuart)
        .RealTime();
}

void QuestBlockTimerController::UpdateView() {
    if (!timeBlock)
        return;
    const auto left = std::max<std::int64_t>(QNGC::Feature<QuestsFeature>()->GetQuestBlockExpireTime(*timeBlock), 0);
    const engine::TextTable& texts = engine::TextTable::Get();
    const std::string pattern =
        foundation::DateUtils::BuildDDHHMMSSWithDaysPlaceholderFlexible(static_cast<double>(left));
    timeHeader->text = engine::Format(pattern, {texts.Find("QNGC_DAY_SHORT")});
    nextHeader->text = timeHeader->text;
    defaultContainer->SetActive(!timeBlock->AllQuestsCompleted());
    allCompletedContainer->SetActive(timeBlock->AllQuestsCompleted());
}

}  // namespace framework
