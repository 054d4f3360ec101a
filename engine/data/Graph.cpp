#include "engine/data/Graph.h"

#include <cstdint>
#include <initializer_list>
#include <map>
#include <utility>

#include "engine/base/Error.h"

namespace engine {

namespace {

enum Mark : std::uint8_t {
    header = 0,
    classAgain = 1,
    systemClass = 4,
    ownClass = 5,
    text = 6,
    array = 7,
    reference = 9,
    none = 10,
    end = 11,
    library = 12,
    fewNone = 13,
    manyNone = 14,
};
enum Type : std::uint8_t { number = 0, string = 1, systemType = 3, ownType = 4 };

constexpr std::int32_t int32 = 8;
constexpr std::size_t mostRows = 100'000, mostBytes = 256 << 20;

std::string ListOf(const GraphShape& shape) {
    return "System.Collections.Generic.List`1[[" + shape.element + ", " + shape.library + "]]";
}

class GraphWriter {
public:
    void Byte(int value) { bytes += static_cast<char>(value); }
    void Number(std::int32_t value) {
        for (int shift = 0; shift < 32; shift += 8)
            Byte(value >> shift);
    }
    void Text(std::string_view value) {
        std::size_t length = value.size();
        for (; length > 127; length >>= 7)
            Byte(static_cast<int>(length & 127) | 128);
        Byte(static_cast<int>(length));
        bytes += value;
    }
    void Numbers(std::initializer_list<std::int32_t> values) {
        for (const std::int32_t value : values)
            Number(value);
    }

    std::string bytes;
};

class GraphReader {
public:
    GraphReader(const GraphShape& shape, std::string_view bytes) : shape(shape), bytes(bytes) {}

    std::vector<GraphRow> Read() {
        Expect(Byte() == header, "a header");
        const std::int32_t root = Number();
        Number();
        Expect(Number() == 1 && Number() == 0, "version 1.0");
        while (ReadRecord()) {
        }
        Expect(classes[root] == Kind::Root, "a root of the class ", shape.root);
        return Collect();
    }

private:
    enum class Kind { Unknown, Root, List, Element };
    using Id = std::int32_t;  // 0 means no object
    struct Single {
        Id id = 0, heldId = 0;
    };

    [[noreturn]] void Fail(std::string_view expected, std::string_view name = {}) const {
        throw Error("Broken object graph: expected " + std::string(expected) + std::string(name) + " before byte " +
                    std::to_string(at));
    }
    void Expect(bool isSo, std::string_view expected, std::string_view name = {}) const {
        if (!isSo)
            Fail(expected, name);
    }

    std::uint8_t Byte() {
        Expect(at < bytes.size(), "more bytes");
        return bytes[at++];
    }
    std::int32_t Number() {
        std::uint32_t value = 0;
        for (int shift = 0; shift < 32; shift += 8)
            value |= static_cast<std::uint32_t>(Byte()) << shift;
        return static_cast<std::int32_t>(value);
    }
    std::string_view Text() {
        std::size_t length = 0;
        for (int shift = 0;; shift += 7) {
            Expect(shift < 35, "a length");
            const std::uint8_t byte = Byte();
            length |= static_cast<std::size_t>(byte & 127) << shift;
            if (byte < 128)
                break;
        }
        Expect(length <= bytes.size() - at, "a whole text");
        at += length;
        return bytes.substr(at - length, length);
    }

    bool ReadRecord() {
        switch (Byte()) {
            case library:
                Number();
                Text();
                return true;
            case ownClass:
            case systemClass:
                ReadClass(bytes[at - 1] == ownClass);
                return true;
            case classAgain: {
                const std::int32_t id = Number();
                ReadValues(id, classes[Number()]);
                return true;
            }
            case array:
                ReadArray();
                return true;
            case text: {
                const std::int32_t id = Number();
                texts[id] = Text();
                return true;
            }
            case end:
                return false;
            default:
                Fail("a known record");
        }
    }

    // Only the beginning of a name is compared, because a version may follow. The root is checked first, because its
    // name may begin like an element's.
    Kind KindOf(std::string_view name) const {
        if (name.starts_with(shape.root))
            return Kind::Root;
        if (name.starts_with("System.Collections.Generic.List`1[[" + shape.element))
            return Kind::List;
        return name.starts_with(shape.element) ? Kind::Element : Kind::Unknown;
    }

    void ReadClass(bool isOwn) {
        const std::int32_t id = Number();
        const Kind kind = KindOf(Text());
        Expect(kind != Kind::Unknown && isOwn == (kind != Kind::List), "a class of this file");
        const std::vector<std::string> root{shape.member}, list{"_items", "_size", "_version"};
        const std::vector<std::string>& members = kind == Kind::Root ? root : kind == Kind::List ? list : shape.fields;
        Expect(Number() == static_cast<std::int32_t>(members.size()), "as many fields as the class has");
        for (const std::string& member : members)
            Expect(Text() == member, "the field ", member);
        std::vector<std::uint8_t> types;
        for (std::size_t i = 0; i < members.size(); ++i)
            types.push_back(Byte());
        for (std::size_t i = 0; i < members.size(); ++i)
            ReadType(types[i], kind, i);
        if (isOwn)
            Number();  // skips the library's id
        ReadValues(id, kind);
    }

    void ReadType(std::uint8_t type, Kind kind, std::size_t member) {
        if (kind == Kind::Element)
            return Expect(type == string, "a text field");
        if (kind == Kind::List && member > 0)
            return Expect(type == number && Byte() == int32, "a number field");
        Expect(type == systemType || type == ownType, "a field for a list");
        Text();
        if (type == ownType)
            Number();
    }

    void ReadValues(std::int32_t id, Kind kind) {
        classes[id] = kind;
        if (kind == Kind::Root) {
            rootHolds = ReadReference();
        } else if (kind == Kind::List) {
            Expect(list.id == 0, "one list");
            list = {id, ReadReference()};
            size = Number();
            Number();
        } else {
            Expect(kind == Kind::Element, "a known class");
            std::vector<Id>& values = elements[id];
            values.clear();
            for (std::size_t i = 0; i < shape.fields.size(); ++i)
                values.push_back(ReadText());
        }
    }

    Id ReadReference() {
        const std::uint8_t mark = Byte();
        Expect(mark == reference || mark == none, "a reference");
        return mark == reference ? Number() : 0;
    }

    Id ReadText() {
        const std::uint8_t mark = Byte();
        if (mark == none)
            return 0;
        const Id id = Number();
        if (mark == text)
            texts[id] = Text();
        else
            Expect(mark == reference, "a text");
        return id;
    }

    void ReadArray() {
        Expect(arrayId == 0, "one array");
        arrayId = Number();
        Expect(Byte() == 0 && Number() == 1, "a plain array");
        const std::int32_t length = Number();
        Expect(length >= 0 && length <= static_cast<std::int32_t>(mostRows), "a sensible length");
        Expect(Byte() == ownType && KindOf(Text()) == Kind::Element, "an array of ", shape.element);
        Number();  // skips the library's id
        while (items.size() < static_cast<std::size_t>(length)) {
            std::int32_t empty = 1;
            switch (Byte()) {
                case reference:
                    items.push_back(Number());
                    continue;
                case none:
                    break;
                case fewNone:
                    empty = Byte();
                    break;
                case manyNone:
                    empty = Number();
                    break;
                default:
                    Fail("an element");
            }
            Expect(empty > 0 && empty <= length - static_cast<std::int32_t>(items.size()), "fewer empty elements");
            items.resize(items.size() + empty);
        }
    }

    std::vector<GraphRow> Collect() const {
        std::vector<GraphRow> rows;
        if (rootHolds == 0)
            return rows;
        Expect(rootHolds == list.id, "the root's list");
        Expect(list.heldId == arrayId, "the list's array");
        Expect(size >= 0 && static_cast<std::size_t>(size) <= items.size(), "as many elements as announced");
        // Limits the result's size, because many references to one long text could fill the memory.
        std::size_t total = 0;
        for (std::int32_t i = 0; i < size; ++i) {
            GraphRow& row = rows.emplace_back(shape.fields.size());
            if (items[i] == 0)
                continue;
            const auto element = elements.find(items[i]);
            Expect(element != elements.end(), "the element that is referred to");
            for (std::size_t field = 0; field < row.size(); ++field)
                if (const Id id = element->second[field]) {
                    const auto found = texts.find(id);
                    Expect(found != texts.end(), "the text that is referred to");
                    total += found->second.size();
                    Expect(total <= mostBytes, "less text");
                    row[field] = found->second;
                }
        }
        return rows;
    }

    const GraphShape& shape;
    const std::string_view bytes;
    std::size_t at = 0;

    Id rootHolds = 0, arrayId = 0;
    Single list;
    std::int32_t size = 0;
    std::vector<Id> items;
    std::map<Id, Kind> classes;
    std::map<Id, std::vector<Id>> elements;
    std::map<Id, std::string_view> texts;
};

}  // namespace

std::string WriteGraph(const GraphShape& shape, const std::vector<GraphRow>& rows) {
    if (rows.size() > mostRows)
        throw Error("An object graph holds at most " + std::to_string(mostRows) + " elements.");
    const auto count = static_cast<std::int32_t>(rows.size());
    const std::string list = ListOf(shape);
    enum Id { rootId = 1, libraryId, listId, arrayId, firstId };
    GraphWriter out;
    out.Byte(header);
    out.Numbers({rootId, -1, 1, 0});
    out.Byte(library);
    out.Number(libraryId);
    out.Text(shape.library);

    out.Byte(ownClass);
    out.Number(rootId);
    out.Text(shape.root);
    out.Number(1);
    out.Text(shape.member);
    out.Byte(systemType);
    out.Text(list);
    out.Number(libraryId);
    out.Byte(reference);
    out.Number(listId);

    out.Byte(systemClass);
    out.Number(listId);
    out.Text(list);
    out.Number(3);
    for (const char* member : {"_items", "_size", "_version"})
        out.Text(member);
    for (const int type : {ownType, number, number})
        out.Byte(type);
    out.Text(shape.element + "[]");
    out.Number(libraryId);
    out.Byte(int32);
    out.Byte(int32);
    out.Byte(reference);
    out.Numbers({arrayId, count, count});

    out.Byte(array);
    out.Number(arrayId);
    out.Byte(0);
    out.Numbers({1, count});
    out.Byte(ownType);
    out.Text(shape.element);
    out.Number(libraryId);
    for (std::int32_t i = 0; i < count; ++i) {
        out.Byte(reference);
        out.Number(firstId + i);
    }

    std::int32_t nextText = firstId + count;
    for (std::int32_t i = 0; i < count; ++i) {
        out.Byte(i == 0 ? ownClass : classAgain);
        out.Number(firstId + i);
        if (i == 0) {
            out.Text(shape.element);
            out.Number(static_cast<std::int32_t>(shape.fields.size()));
            for (const std::string& field : shape.fields)
                out.Text(field);
            for (std::size_t field = 0; field < shape.fields.size(); ++field)
                out.Byte(string);
            out.Number(libraryId);
        } else {
            out.Number(firstId);
        }
        for (std::size_t field = 0; field < shape.fields.size(); ++field)
            if (const std::optional<std::string>& value = rows[i].at(field)) {
                out.Byte(text);
                out.Number(nextText++);
                out.Text(*value);
            } else {
                out.Byte(none);
            }
    }
    out.Byte(end);
    return std::move(out.bytes);
}

std::vector<GraphRow> ReadGraph(const GraphShape& shape, std::string_view bytes) {
    return GraphReader(shape, bytes).Read();
}

}  // namespace engine
