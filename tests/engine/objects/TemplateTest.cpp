/*
 * Writes templates as JSON files, loads them and checks the objects that come out. A template may
 * build on another one: components are matched by type and children by name, and what the file
 * gives replaces what was there. References are written as child paths or, with an @, as names of
 * other templates, and they are checked against the finished tree. The fixture owns the folder and
 * the stage, so each test starts with no templates but its own.
 */
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/objects/Classes.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class Fighter : public Component {
public:
    void Describe(Archive& archive) override {
        archive("damage", damage)("names", names)("bar", bar)("missile", missile)("rival", rival);
    }
    int damage = 1;
    std::vector<std::string> names;
    Ref<Object> bar;
    Ref<Object> missile;
    Ref<Fighter> rival;
};

class Archer : public Component {
public:
    // The bow is required, and loading fails without one; the quiver may stay empty. Both are
    // looked up by name among the children when the data gives no path.
    void Describe(Archive& archive) override { archive.Needs("bow", bow).Finds("quiver", quiver); }
    Ref<Fighter> bow;
    Ref<Object> quiver;
};

class TemplateTest : public testing::Test {
public:
    // The types are registered once for the suite, before any test reads a file that names them.
    static void SetUpTestSuite() {
        RegisterObjects();
        Classes::Get().Add<Archer, Fighter>();
    }
    // The members are built before this body runs, so the stage already exists when the layers are
    // written.
    TemplateTest() { content.Write("config/layers.json", R"({"layers": ["Default", "Units"]})"); }
    void Write(const std::string& name, const std::string& data) { content.Write("templates/" + name + ".json", data); }
    // Gives the template's own root, which is inactive; tests that need a living object pass it to
    // Instantiate.
    static Object& Load(const std::string& name) {
        return Assets::Get().LoadNow<Template>("templates/" + name)->Root();
    }

    TempFolder content;
    Stage stage{{.content = content.Path()}};
};

TEST_F(TemplateTest, ATemplatesValuesCanBeOverridden) {
    Write("units/arrow", R"({"tag": "shot", "components": [{"type": "Fighter", "damage": 9}]})");
    // "Bar" is a path below this object, while "@units/arrow" names a template file.
    Write("units/fighter", R"({"name": "Fighter", "layer": "Units", "components": [
        {"type": "Fighter", "damage": 2, "names": ["a", "b"], "bar": "Bar", "missile": "@units/arrow"}],
        "children": [{"name": "Bar", "position": [0, 2], "children": [{"name": "Fill"}]}, {"name": "Flag"}]})");
    // The rival is a Fighter on Flag, and that component is added further down in this same file,
    // so references can't be resolved before the children are complete. The child "Bow" also
    // serves the Archer's "bow", so upper and lower case make no difference there.
    Write("units/archer", R"({"name": "Archer", "template": "units/fighter", "turn": 30,
        "components": [{"type": "Fighter", "names": ["c"], "rival": "Flag"}, {"type": "Archer"}],
        "children": [{"name": "Bar", "turn": 10}, {"name": "Flag", "components": [{"type": "Fighter"}]}, {"name": "Bow", "new": true, "components": [{"type": "Fighter"}]}]})");

    Object& root = Load("units/archer");
    EXPECT_FALSE(root.IsActive());
    Object* archer = Instantiate(&root);
    EXPECT_EQ(archer->name, "Archer");
    EXPECT_EQ(archer->Layer(), "Units");
    EXPECT_EQ(archer->Turn(), 30);
    // The Fighter entry changed the inherited component and did not add a second one; the Archer
    // is the other.
    ASSERT_EQ(archer->Components().size(), 2u);
    const auto* fighter = archer->Get<Fighter>();
    EXPECT_EQ(fighter->damage, 2) << "fields that aren't named keep the template's values";
    EXPECT_EQ(fighter->names, std::vector<std::string>{"c"}) << "a list is replaced whole";
    EXPECT_EQ(fighter->bar, archer->Child("Bar"));
    EXPECT_EQ(fighter->rival, archer->Child("Flag")->Get<Fighter>());
    // Bar and Flag were merged with the template's children, and Bow is the one that was added.
    ASSERT_EQ(archer->Children().size(), 3u);
    // Position comes from the fighter and turn from the archer: both files shape the same child.
    EXPECT_EQ(archer->Child("Bar")->LocalPosition(), Vec3(0, 2));
    EXPECT_EQ(archer->Child("Bar")->LocalTurn(), 10);
    EXPECT_NE(archer->Child("Bar/Fill"), nullptr);

    EXPECT_EQ(fighter->missile->tag, "shot");
    Object* arrow = Instantiate(fighter->missile.Get(), Vec3(1, 1));
    EXPECT_TRUE(arrow->IsActive());
    EXPECT_EQ(arrow->name, "arrow") << "the file's name when it gives none";

    // Neither the test nor the fixture holds a handle to the arrow's template, so only the
    // archer's copy can keep it loaded over these frames.
    Assets::Get().UnloadUnused();
    stage.Frames(5);
    EXPECT_TRUE(fighter->missile) << "a copy keeps what any of its templates names";
}

TEST_F(TemplateTest, AChildCanGetAnotherTemplateAndAnotherPlace) {
    // This takes the place of the fighter's Tool. It has a Grip as the old Tool does, but no
    // Blade, so one inherited path finds its aim and another does not.
    Write("bow", R"({"components": [{"type": "Fighter", "damage": 4}], "children": [{"name": "Grip"}]})");
    Write(
        "fighter",
        R"({"components": [{"type": "Fighter", "rival": "Hand/Tool", "bar": "Hand/Tool/Grip", "missile": "Hand/Tool/Blade"}],
        "children": [{"name": "Hand", "children": [
            {"name": "Ring"}, {"name": "Tool", "components": [{"type": "Fighter"}], "children": [{"name": "Grip"}, {"name": "Blade"}]}, {"name": "Glove"}]}]})");
    // Three changes to the same list: Tool gets another template, Glove moves and Sleeve is new.
    Write("archer", R"({"template": "fighter", "children": [{"name": "Hand", "children": [
        {"name": "Tool", "template": "bow", "tag": "own"}, {"name": "Glove", "below": true}, {"name": "Sleeve", "new": true, "below": true}]}]})");

    Object* archer = Instantiate(&Load("archer"));
    const Object* hand = archer->Child("Hand");
    std::vector<std::string> order;
    for (const Object* child : hand->Children())
        order.push_back(child->name);
    // The fighter's order is Ring, Tool, Glove. "below" brings Glove to the front, and Sleeve
    // follows it, as the two keep their order from the file. Tool keeps its place behind Ring
    // although it was replaced.
    EXPECT_EQ(order, (std::vector<std::string>{"Glove", "Sleeve", "Ring", "Tool"}));
    EXPECT_EQ(hand->Child("Tool")->tag, "own");
    const auto* fighter = archer->Get<Fighter>();
    ASSERT_TRUE(fighter->rival) << "references to the replaced child lead to the new one";
    // The 4 comes from the bow; the Tool that was replaced would have the default damage of 1.
    EXPECT_EQ(fighter->rival->damage, 4);
    EXPECT_EQ(fighter->bar, hand->Child("Tool/Grip"));
    // An inherited path that leads nowhere after the replacement leaves the reference empty and is
    // no error, unlike a wrong path written in the file itself.
    EXPECT_FALSE(fighter->missile) << "a bow has no blade";
}

TEST_F(TemplateTest, BrokenDataSaysWhereAndWhatWouldBeRight) {
    // The base for the rows below that override something; its children Bar and Flag are the names
    // that the messages suggest.
    Write("good", R"({"components": [{"type": "Fighter"}], "children": [{"name": "Bar"}, {"name": "Flag"}]})");
    // These two files form a ring: snake uses tail as the template of a child, and tail refers
    // back to snake from a component's field. Both kinds of use count when a ring is looked for.
    Write("snake", R"({"children": [{"name": "Head", "template": "tail"}]})");
    Write("tail", R"({"components": [{"type": "Fighter", "missile": "@snake"}]})");
    // Each row holds the content of a file and a part of the message it must cause. Messages lead
    // from the object's path, such as A/B, to the component and field, such as Fighter.damage, and
    // down to the index in a list.
    const struct {
        const char* data;
        const char* expected;
    } cases[] = {
        {R"({"name": "A", "components": [{"type": "Figther"}]})",
         "A: there is no component \"Figther\"; the nearest name is \"Fighter\""},
        {R"({"name": "A", "components": {"type": "Fighter"}})", "A.components: expected a list, found an object"},
        {R"({"name": "A", "layer": "Unit"})",
         "A: there is no \"Unit\" among the layers of config/layers.json; known: Default, Units"},
        {R"({"name": "A", "active": "yes"})", "A.active: expected true or false, found \"yes\""},
        {R"({"name": "A", "children": [{"name": "B", "components": [{"type": "Fighter", "damage": "big"}]}]})",
         "A/B: Fighter.damage: expected a whole number, found \"big\""},
        {R"({"name": "A", "components": [{"type": "Fighter", "names": ["x", {}]}]})",
         "A: Fighter.names[1]: expected a text, found an object"},
        {R"({"template": "good", "components": [{"type": "Fighter", "bar": "Bar/Fill"}]})", "there would be: "},
        {R"({"name": "A", "template": "good", "components": [{"type": "Fighter", "bar": "Bra"}]})",
         "A: Fighter.bar: there is no object \"Bra\"; instead of \"Bra\" there would be: Bar, Flag"},
        {R"({"name": "A", "template": "good", "components": [{"type": "Fighter", "rival": "Bar"}]})",
         "A: Fighter.rival: \"Bar\" has no component that fits here; it has: "},
        {R"({"name": "A", "template": "good", "children": [{"name": "Bra"}]})",
         "A/Bra: its template has no child of this name, only Bar, Flag; to add a child, write \"new\": true"},
        {R"({"name": "A", "template": "good", "children": [{"name": "Bar", "new": true}]})",
         "A/Bar: its template already has a child of this name, so it is not new"},
        {R"({"name": "A", "components": [{"type": "Fighter"}, {"type": "Fighter"}]})",
         "A: \"Fighter\" stands there twice"},
        {R"({"name": "A", "components": [{"type": "Archer"}], "children": [{"name": "Bow"}]})",
         "A: Archer: needs a child \"bow\" with a component that fits, or with a child that has one"},
        {R"({"name": "A", "components": [{"type": "Archer"}], "children": [
            {"name": "Bow", "components": [{"type": "Fighter"}]}, {"name": "bow", "components": [{"type": "Fighter"}]}]})",
         "A: Archer: \"bow\" may mean A/Bow or A/bow; name one by its path"},
        {R"({"name": "A", "template": "god"})", "A.template: There is no template templates/god"},
        {R"({"name": "A", "template": "snake"})", "templates/snake.json > templates/tail.json > templates/snake.json"},
    };
    for (const auto& c : cases) {
        Write("bad", c.data);
        // All rows use the same file name, so the restart stands between writing and loading:
        // nothing kept from the row before may answer for this one.
        stage.Restart();
        try {
            Load("bad");
            // Reached when the data loads without an error; the loop still goes on with the other
            // rows.
            ADD_FAILURE() << c.expected;
        } catch (const Error& error) {
            // The message starts with the file that was asked for, even when the fault lies in a
            // template it uses, as in the ring of snake and tail.
            EXPECT_TRUE(std::string(error.what()).starts_with("templates/bad.json: ")) << error.what();
            EXPECT_NE(std::string(error.what()).find(c.expected), std::string::npos) << error.what();
        }
    }
}

TEST_F(TemplateTest, PartsAreFoundByTheirNames) {
    // There are two children called Bow. The first has a Fighter but is inactive; the second has
    // none itself, only its child String has.
    Write("archer", R"({"components": [{"type": "Archer"}], "children": [
        {"name": "Bow", "active": false, "components": [{"type": "Fighter", "damage": 1}]},
        {"name": "Hand", "children": [{"name": "Bow", "children": [{"name": "String", "components": [{"type": "Fighter", "damage": 2}]}]}]}]})");
    // Only the hunter has a quiver, so the search made for the archer's template can't have found
    // it.
    Write("hunter",
          R"({"template": "archer", "children": [{"name": "Hand", "children": [{"name": "Quiver", "new": true}]}]})");
    Write("second", R"({"template": "archer", "components": [{"type": "Archer", "bow": "Bow"}]})");
    Object* hunter = Instantiate(&Load("hunter"));
    // The inactive Bow with damage 1 is passed over, and below Hand/Bow the search goes down to
    // String with damage 2.
    EXPECT_EQ(hunter->Get<Archer>()->bow->damage, 2) << "the reference leads to the visible child that contains a bow";
    EXPECT_EQ(hunter->Get<Archer>()->quiver, hunter->Child("Hand/Quiver")) << "added to what the template has";
    // A path given in the data is taken as it is, so here the inactive Bow is a valid answer.
    EXPECT_EQ(Load("second").Get<Archer>()->bow->damage, 1) << "named by its path";
    // A part that is only looked for may be missing without an error.
    EXPECT_FALSE(Load("second").Get<Archer>()->quiver);
}

TEST_F(TemplateTest, MistypedNamesAreLoggedAndIgnored) {
    Write("archer", R"({"nmae": "Archer", "components": [{"type": "Fighter", "damge": 2}]})");
    // The 2 was given under the mistyped name, so the field keeps its default of 1.
    EXPECT_EQ(Load("archer").Get<Fighter>()->damage, 1);
    const std::vector<std::string> errors = stage.TakeErrors();
    ASSERT_EQ(errors.size(), 2u);
    // The object is called "archer" after its file here, since the name itself was mistyped.
    EXPECT_TRUE(errors[0].ends_with(R"(templates/archer.json: archer: there is no "nmae"; the nearest name is "name")"))
        << errors[0];
    EXPECT_TRUE(errors[1].ends_with(R"(archer: Fighter: there is no "damge"; the nearest name is "damage")"))
        << errors[1];
}

}  // namespace
}  // namespace engine
