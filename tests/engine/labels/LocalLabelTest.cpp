/*
 * Checks that a label shows the translation of its key, follows a change of language and leaves a
 * text alone that other code has set since.
 */
#include <gtest/gtest.h>

#include "engine/canvas/Text.h"
#include "engine/labels/LocalLabel.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/translations/TextTable.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

TEST(LocalLabelTest, FollowsThePlayersLanguage) {
    const Stage stage;
    TextTable::Get().SetLanguage("en");
    // Made inactive, so that the key and the letter case are in place before the label first
    // translates.
    Object* label = NewObject("Age", nullptr, false);
    Text* text = label->Add<Text>();
    text->text = "JUST_NOW";
    label->Add<LocalLabel>()->letters = LetterCase::FirstUpper;
    label->SetActive(true);
    EXPECT_EQ(text->text, "Just now");

    // The copied text is already "Just now" and no longer the key, so the copy has to get the key
    // from its LocalLabel.
    const Text* copy = Instantiate(text);
    TextTable::Get().SetLanguage("ru");
    EXPECT_EQ(text->text, "Только что");
    EXPECT_EQ(copy->text, "Только что") << "a copy of a label that was translated already";

    text->text = "5 минут";
    label->SetActive(false);
    label->SetActive(true);
    EXPECT_EQ(text->text, "5 минут") << "a screen knows better, also after it has made room for another";
}

}  // namespace
}  // namespace engine
