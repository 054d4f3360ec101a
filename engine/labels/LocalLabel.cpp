/*
 * Looks up a key and writes the translation into the Text beside it: on creation, on enabling, and
 * whenever the table reports a change.
 */
#include "engine/labels/LocalLabel.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/translations/TextTable.h"

namespace engine {

void LocalLabel::Describe(Archive& archive) { archive("letters", letters)("key", key); }

void LocalLabel::OnCreate() {
    const Text* text = Owner()->Get<Text>();
    if (key.empty() && text)
        key = text->text;
    TextTable::Get().onChanged.Connect(this, &LocalLabel::Write);
    Write();
}

void LocalLabel::OnEnable() { Write(); }

void LocalLabel::Write() {
    Text* text = Owner()->Get<Text>();
    // A text that differs from the last one written here comes from other code and is kept.
    if (text && (written.empty() || text->text == written))
        text->text = written = TextTable::Get().Find(key, {}, letters);
}

}  // namespace engine
