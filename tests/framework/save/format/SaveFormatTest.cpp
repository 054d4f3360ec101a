#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/data/JsonArchive.h"
#include "foundation/Protected.h"
#include "framework/save/format/SaveCodec.h"
#include "framework/save/format/SaveValidator.h"
#include "framework/save/format/UnknownFields.h"

namespace framework {
namespace {

using engine::Json;

const Json progress = {{"gm", {{"version", 1}, {"name", "Größe \"1\""}}}, {"ftrs", Json::object()}};

TEST(SaveFormatTest, EveryCodecDecodesWhatItEncoded) {
    const SaveValidator validator({"gm"});
    for (const SaveCodecType type : {SaveCodecType::Blowfish, SaveCodecType::Base64Obsolete})
        for (int blanks = 0; blanks < 8; ++blanks) {  // for every length of the cipher's last block
            Json data = progress;
            data["gm"]["padding"] = std::string(blanks, 'x');
            const auto codec = SaveCodecFactory(type, "salt").Create();
            const EncodedSave encoded = codec->EncodeSave(Save(data, {5025, 2.5f, "p1"}));
            const Save decoded = codec->DecodeSave(encoded);
            ASSERT_TRUE(validator.Validate(decoded));
            EXPECT_EQ(decoded.Data()["gm"], data["gm"]);
            EXPECT_EQ(decoded.MetaInfo()->SaveTime, 5025);
            EXPECT_EQ(decoded.MetaInfo()->CloudSaveTimer, 2.5f);
            EXPECT_EQ(decoded.MetaInfo()->PlayerId, "p1");
            EXPECT_FALSE(validator.Validate(SaveCodecFactory::Create(type, "sugar")->DecodeSave(encoded)));
            EXPECT_FALSE(validator.Validate(codec->DecodeSave({encoded.EncodedData.substr(0, 39)})));
        }
    EXPECT_EQ(BlowFishSaveCodec("salt").EncodeState("abc").size(), 12u);
    EXPECT_EQ(BlowFishSaveCodec("salt").DecodeState(BlowFishSaveCodec("salt").EncodeState("abc")),
              std::string("abc\0\0\0\0\0", 8));
    EXPECT_THROW(SaveCodecFactory::Create(static_cast<SaveCodecType>(7), "salt"), engine::Error);
}

TEST(SaveFormatTest, TheTimeOfOlderSavesIsFound) {
    const struct {
        const char* what;
        Json data;
        std::int64_t time;  // -1: unknown
    } cases[] = {
        {"as it is now", {{"gm", 1}, {"save_meta", {{"save_time", 9}}}, {"saveTime", 7}}, 9},
        {"before that", {{"gm", 1}, {"saveTime", 7}}, 7},
        {"only the clock knows", {{"gm", 1}, {"ftrs", {{"chrnmtr", {{"tt", foundation::PLong(5).ToString()}}}}}}, 5},
        {"nobody knows", {{"gm", 1}}, -1},
        {"broken", {{"gm", 1}, {"save_meta", {{"save_time", "soon"}}}}, -1},
    };
    for (const auto& c : cases) {
        const Save save(c.data.dump());
        const auto meta = save.SaveMetaInfoOrFallback();
        EXPECT_EQ(meta ? meta->SaveTime : -1, c.time) << c.what;
        EXPECT_TRUE(save.Valid()) << c.what;
    }
    EXPECT_FALSE(Save("{").Valid());
    EXPECT_FALSE(Save(progress, {}).AsString().find("player_id") != std::string::npos)
        << "the player isn't registered yet";
    EXPECT_EQ(Save(Save(progress, {}).ExtendWithServiceMetaInfo({{"slot", 3}}).AsString()).ServiceMetaInfo()["slot"],
              3);
}

struct Entry {
    void Describe(engine::Archive& archive) { archive("id", id)("count", count); }

    int id = 0, count = 0;
};

TEST(SaveFormatTest, RecordsKeepWhatAnOlderGameDoesNotKnow) {
    const Json saved = Json::parse(R"({"map": {"a": {"id": 1, "new": 5}, "b": {"id": 2, "new": 6}},
        "list": [{"id": 1, "new": 7}, {"id": 2, "new": 8}, {"id": 3}, {"id": 3, "new": 9}], "more": 1})");
    std::map<std::string, Entry> map;
    std::vector<Entry> list;
    const auto describe = [&](engine::Archive& archive) { archive("map", map)("list", list); };
    UnknownFields unknown;
    unknown.Read(saved, "a part", describe);
    map.erase("a");
    list.erase(list.begin());
    list.front().count = 4;
    engine::JsonWriter writer;
    describe(writer);
    Json written = std::move(writer.Result());
    unknown.AddTo(written);
    EXPECT_EQ(written, Json::parse(R"({"map": {"b": {"id": 2, "count": 0, "new": 6}}, "list": [
        {"id": 2, "count": 4, "new": 8}, {"id": 3, "count": 0}, {"id": 3, "count": 0}], "more": 1})"));
}

TEST(SaveFormatTest, ASaveWithoutGameDataIsRefused) {
    const SaveValidator validator({"gm"});
    for (const char* text :
         {R"({"gm": 1})", R"({"gm": "x"})", R"({"gm": []})", R"({"gm": null})", R"({"gm": {}})", "{}", "[]", "gm"})
        EXPECT_FALSE(validator.Validate(Save(std::string_view(text)))) << text;
    EXPECT_TRUE(validator.Validate(Save(std::string_view(R"({"gm": {"save": []}})"))));
}

}  // namespace
}  // namespace framework
