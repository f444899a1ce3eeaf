/*
 * Turns the JSON of the world map and the chapters into scenes, and a scene into the XML of a map.
 * The constructor of WorldBuilder builds the world map first, then each chapter through the class
 * Chapter, after which JoinToWorld carries facts from the chapter to the world map. On this way,
 * members of the JSON become text properties and chains of nodes become links and dots. Mistakes
 * in the sources throw, with Within telling where. ToXml only reads finished scenes, and converts
 * their places to the coordinates of the XML.
 */
#include "WorldBuilder.hpp"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>
#include <set>

#include "driftpeak/duel/EDuelNodeRulesId.hpp"
#include "platform/base/Text.hpp"
#include "sources/Chapters.hpp"
#include "sources/Lists.hpp"

using namespace driftpeak::project;
using platform::Point;
using platform::Value;
using platform::ValueObject;
using sources::AsList;
using sources::AsObject;
using sources::Get;
using sources::Within;

namespace {

constexpr std::string_view NODE_PACKAGE = "com.ziruvurizor.driftpeak.module.map.node.";

struct NodeKind {
    NodeTypes type;
    const char* clip;
    const char* className;
    double size = 90;  // the size of the node's clip, without what is below the medal
    // The radius of the medal in the clip's middle; the dots of the ways begin at its rim.
    double radius = 45;
};
// The first row with the wanted type is taken, so a second row for the same type would never be
// found. That is why the duel with a friend, which is also a DUEL, has a constant of its own.
constexpr NodeKind NODE_KINDS[] = {
    {NodeTypes::DUEL, "duelnode", "DuelNode"},
    {NodeTypes::TREASURE, "treasurenode", "TreasureNode"},
    {NodeTypes::START, "startnode", "StartNode"},
    {NodeTypes::END, "endnode", "EndNode"},
    {NodeTypes::TRAVEL, "travelnode", "TravelNode", 90, 22},
    {NodeTypes::TELEPORT, "teleportnode", "TeleportNode"},
    {NodeTypes::WORLD, "worldnode", "WorldNode", 64, 32},
    {NodeTypes::TUTORIAL, "tutorialnode", "TutorialNode"},
    {NodeTypes::BOSS, "bossnode", "DuelNode"},
};
constexpr NodeKind FRIEND_DUEL = {NodeTypes::DUEL, "friendduelnode", "DuelFriendNode"};

// Scenery that a scene can hold. The name also serves as the clip, and AddThing needs the height
// to get from the foot of a thing to its middle.
struct Thing {
    std::string_view name;
    Point size;
};
constexpr Thing THINGS[] = {
    {"house", {76, 76}},  {"spruce", {60, 80}}, {"mill", {90, 100}},       {"lantern", {40, 70}},
    {"barrel", {44, 50}}, {"sign", {50, 60}},   {"balloon", {90, 120}},    {"cabin", {80, 90}},
    {"cloud", {190, 80}}, {"mist", {232, 172}}, {"nightmist", {232, 172}},
};

// The properties of a node that the game reads, besides links and locks.
constexpr std::string_view PROPERTIES[] = {
    "Rules",       "characterid",   "stringid",       "deckid",          "playerfieldenactive",
    "powerupid",   "aimissratio",   "timer",          "friendqt",        "computerfieldenactive",
    "cardreward",  "energyreward",  "moneyreward",    "hardmoneyreward", "piecereward",
    "hudstoryid",  "powerupreward", "ambush",         "worldId",         "maptoload",
    "displayname", "sidemap",       "UnlockByNodeId",
};
// Members that MakeNode does not copy as properties, because other code reads them or they need
// another name. A new member must be in this list or in PROPERTIES, otherwise MakeNode throws.
constexpr std::string_view OWN_MEMBERS[] = {"nodeTypeId", "energyCost", "place", "locks",
                                            "partner",    "isFriend",   "mist"};

// Used in two places: for the chapter's own map and for its node on the world map.
constexpr const char* CARD_SERIE_LIMIT = "cardSerieLimit";

// The last chapter that may have a TUTORIAL node. In later ones, it would start a duel without a deck.
constexpr std::int32_t LAST_LESSON = 3;

constexpr double DOT_SIZE = 14;
// The least distance where there is room for it: AddDots rounds the number of gaps down, which
// makes them wider.
constexpr double DOT_DISTANCE = 22;

// The game shows the scenes of chapters larger than they are laid out, by this factor, and moves their nodes.
constexpr double RATIO = 1.33;
constexpr Point NODE_SHIFT = {55, 60};

Point ReadPlace(const Value& value) {
    const auto& place = AsList(value);
    if (place.size() != 2) throw std::runtime_error("a place has an x and a y");
    return {place[0].ToNumber(), place[1].ToNumber()};
}

// A list becomes one text with commas, so [0, 3, 5] is stored as "0,3,5". Later checks split such
// texts again.
std::string ReadText(const Value& value) {
    const auto* const list = value.TryGet<std::shared_ptr<platform::ValueArray>>();
    if (!list) return value.ToText();
    std::string text;
    for (const Value& element : (*list)->elements) text += (text.empty() ? "" : ",") + element.ToText();
    return text;
}

// Serves the nodes of chapters and of the world map alike. An unknown member throws, so a misspelt
// property is noticed while building and does not get lost.
WorldBuilder::Node MakeNode(const std::string& name, const NodeKind& kind, const ValueObject& source) {
    WorldBuilder::Node node{.name = name,
                            .clip = kind.clip,
                            .className = std::string(NODE_PACKAGE) + kind.className,
                            .place = ReadPlace(Get(source, "place")),
                            .size = {kind.size, kind.size},
                            .radius = kind.radius};
    for (const auto& [key, value] : source.members) {
        if (std::ranges::find(OWN_MEMBERS, key) != std::end(OWN_MEMBERS)) continue;
        if (std::ranges::find(PROPERTIES, key) == std::end(PROPERTIES))
            throw std::runtime_error("there is no \"" + key + "\"");
        node.properties[key] = ReadText(value);
    }
    return node;
}

// Adds the dots of a way, between the rims of both nodes. The game lights the dots that lead to open nodes.
void AddDots(WorldBuilder::Scene& scene, const WorldBuilder::Node& from, const WorldBuilder::Node& to) {
    const double width = to.place.x - from.place.x;
    const double height = to.place.y - from.place.y;
    const double length = std::hypot(width, height);
    // At both ends, the medal and the size of one dot stay free. For two nodes of radius 45 that
    // are 200 apart, the dots go from 59 to 141. 82 / 22 is rounded down to 3 gaps, so 4 dots lie
    // about 27.3 apart.
    const double begin = from.radius + DOT_SIZE;
    const double end = length - to.radius - DOT_SIZE;
    // At least one gap is kept, so even close nodes get two dots, and the division by count below
    // is never one by zero.
    const int count = std::max(static_cast<int>((end - begin) / DOT_DISTANCE), 1);
    for (int i = 0; i <= count; ++i) {
        const double part = (begin + (end - begin) * i / count) / length;
        scene.things.push_back({.name = "path",
                                .clip = "pathdot",
                                .place = {from.place.x + width * part, from.place.y + height * part},
                                .size = {DOT_SIZE, DOT_SIZE},
                                .properties = {{"from", from.name}, {"to", to.name}}});
    }
}

// The pointer leads into scene.nodes. It is valid only until another node is added, as the vector
// may then move its elements.
WorldBuilder::Node* Find(WorldBuilder::Scene& scene, const std::string& name) {
    const auto node = std::ranges::find(scene.nodes, name, &WorldBuilder::Node::name);
    return node == scene.nodes.end() ? nullptr : &*node;
}

WorldBuilder::Node& GetNode(WorldBuilder::Scene& scene, const std::string& name) {
    if (auto* const node = Find(scene, name)) return *node;
    throw std::runtime_error("there is no node " + name);
}

// The chain 1, 2, 3 makes the ways 1-2 and 2-3, so node 2 gets the links 1 and 3. A way is noted
// at both ends, but its dots are added once. AddDots changes only scene.things, so both references
// stay valid.
void AddPaths(WorldBuilder::Scene& scene, const ValueObject& source) {
    for (const Value& chain : AsList(Get(source, "paths"))) {
        const auto& path = AsList(chain);
        for (std::size_t i = 1; i < path.size(); ++i) {
            auto& from = GetNode(scene, path[i - 1].ToText());
            auto& to = GetNode(scene, path[i].ToText());
            from.links.push_back(to.name);
            to.links.push_back(from.name);
            AddDots(scene, from, to);
        }
    }
}

// Builds the scene of one chapter entirely in its constructor; afterwards, only Take is left to
// call. It refers to the JSON without copying it, so the file must outlive it.
class Chapter {
public:
    // The order of the steps counts. CheckNames needs all nodes, since a lock or a partner may
    // name a later one, and it must run before AddPaths, while a teleport has no other link than
    // its partner. CheckWays needs the links that AddPaths makes.
    Chapter(std::int32_t number, const Value& file) : mSource(AsObject(file)) {
        mScene.chapter = number;
        mScene.fileName = "map" + std::to_string(number) + "_level1.xml";
        mScene.background = Get(mSource, "background").ToText();
        for (const auto& [name, value] : AsObject(Get(mSource, "nodes")).members)
            Within("node " + name, [&, &id = name, &source = value] { AddNode(id, AsObject(source)); });
        if (const Value* const limit = mSource.Find("cardSerieLimit")) mScene.cardSerieLimit = limit->ToInt();
        CheckNames();
        AddPaths(mScene, mSource);
        CheckWays();
        if (const Value* const things = mSource.Find("things"))
            for (const Value& thing : AsList(*things)) AddThing(AsList(thing));
    }

    // Returns a reference to the member, so the scene must be moved out before the Chapter is
    // gone. The constructor of WorldBuilder does this within one expression.
    WorldBuilder::Scene&& Take() { return std::move(mScene); }

private:
    void AddNode(const std::string& name, const ValueObject& source) {
        const auto type =
            static_cast<NodeTypes>(sources::ReadNamedId("nodeTypeId", Get(source, "nodeTypeId")).ToInt());
        // The presence of "isFriend" alone selects the friend's clip and class; its value is not
        // read.
        const auto* const kind =
            source.Find("isFriend") ? &FRIEND_DUEL : std::ranges::find(NODE_KINDS, type, &NodeKind::type);
        if (kind == std::end(NODE_KINDS)) throw std::runtime_error("the maps have no node of this type");
        auto& node = mScene.nodes.emplace_back(MakeNode(name, *kind, source));
        const Value* const energy = source.Find("energyCost");
        // Written for each node of a chapter, so one without a cost says 0.
        node.properties["energycost"] = energy ? energy->ToText() : "0";
        if (const Value* const locks = source.Find("locks")) node.properties["nodelocked"] = ReadText(*locks);
        // The partner becomes the first link, which is where CheckNames looks for it.
        if (const Value* const partner = source.Find("partner")) node.links.push_back(partner->ToText());
        if (type == NodeTypes::TUTORIAL && mScene.chapter > LAST_LESSON)
            throw std::runtime_error("only the first three chapters have lessons");
        if (type == NodeTypes::END && !node.properties.contains("worldId"))
            throw std::runtime_error(
                "\"worldId\" must say which chapters it opens, or 0 at the end of the story");
        CheckOpponent(node, type);
        // If "Rules" is missing, operator[] adds it as an empty text, which fails here. "0,4,9"
        // passes this test and stands for two stars.
        if (type == NodeTypes::DUEL && !node.properties["Rules"].starts_with("0,"))
            throw std::runtime_error("its \"Rules\" must be 0 and one for each star");
        // Each number must be a known rule, even the leading 0; the chapter tables rely on this
        // when they print the names of rules. Nodes of other types without "Rules" get an empty
        // one through operator[], which ToXml writes as well.
        for (const std::string& id : sources::Split(node.properties["Rules"]))
            if (!driftpeak::duel::EDuelNodeRulesId::GetRule(platform::LeadingInteger(id)))
                throw std::runtime_error("there is no rule " + id);
    }

    // Checks that an opponent has a face, something to say, and a deck. Teachers need no deck, as the lesson
    // brings it.
    static void CheckOpponent(const WorldBuilder::Node& node, NodeTypes type) {
        // Other types have an opponent only if there is an ambush: a TREASURE node with "ambush"
        // needs all three properties below.
        if (type != NodeTypes::DUEL && type != NodeTypes::BOSS && type != NodeTypes::TUTORIAL &&
            !node.properties.contains("ambush"))
            return;
        for (const char* const property : {"characterid", "stringid", "deckid"})
            if (!node.properties.contains(property) &&
                (type != NodeTypes::TUTORIAL || property != std::string_view("deckid")))
                throw std::runtime_error("its opponent lacks \"" + std::string(property) + "\"");
    }

    void CheckNames() {
        for (const auto& node : mScene.nodes)
            Within("node " + node.name, [&] {
                const auto isTeleport = [this](const std::string& name) {
                    const auto* const other = Find(mScene, name);
                    return other && other->clip == "teleportnode";
                };
                if (node.clip == "teleportnode" && (node.links.empty() || !isTeleport(node.links.front())))
                    throw std::runtime_error("its partner must be another TELEPORT");
                const auto locks = node.properties.find("nodelocked");
                if (locks == node.properties.end()) return;
                for (const std::string& name : sources::Split(locks->second))
                    if (!Find(mScene, name))
                        throw std::runtime_error("it locks " + name + ", which is no node");
            });
    }

    // Walks from node 1 along the links and throws if a node is never reached, so each chapter
    // needs a node named 1. The same walk writes the links of the nodes into their properties.
    void CheckWays() {
        std::set<std::string> reached;
        std::vector<std::string> next = {"1"};
        while (!next.empty()) {
            const std::string name = next.back();
            next.pop_back();
            // Lets each name through once, which ends the walk in circles and prevents links from
            // being written twice. With the ways 1-2 and 2-3, node 2 puts 1 on the list again, and
            // it is dropped here.
            if (!reached.insert(name).second) continue;
            auto& node = GetNode(mScene, name);
            for (const std::string& link : node.links) next.push_back(GetNode(mScene, link).name);
            // The text begins empty, because PROPERTIES has no "nodelink" and so a source cannot
            // set it. In a chain 1, 2, 3, node 2 ends with "1,3".
            std::string& links = node.properties["nodelink"];
            for (const std::string& link : node.links) links += (links.empty() ? "" : ",") + link;
        }
        for (const auto& node : mScene.nodes)
            if (!reached.contains(node.name))
                throw std::runtime_error("node " + node.name + ": no way leads there");
    }

    // Expects a name, an x and a y; at() throws if one is missing. The y is that of the foot,
    // while scenes hold middles: a house, 76 high, with its foot at 300 gets its middle at 262.
    void AddThing(const std::vector<Value>& source) {
        const std::string name = source.at(0).ToText();
        const auto* const thing = std::ranges::find(THINGS, name, &Thing::name);
        if (thing == std::end(THINGS)) throw std::runtime_error("there is no thing named " + name);
        mScene.things.push_back(
            {.name = name,
             .clip = name,
             .place = {source.at(1).ToNumber(), source.at(2).ToNumber() - thing->size.y / 2},
             .size = thing->size});
    }

    const ValueObject& mSource;
    WorldBuilder::Scene mScene;
};

// The game shows it as long as the chapter is closed.
WorldBuilder::Node MakeMist(const std::string& chapter, Point place, double edgeBelow) {
    // The edge between the two backgrounds decides: a place at or below it gets the night mist.
    // Both names are in THINGS, so the search for the size finds one.
    const std::string_view clip = place.y < edgeBelow ? "mist" : "nightmist";
    return {.name = "mist",
            .clip = std::string(clip),
            .place = place,
            .size = std::ranges::find(THINGS, clip, &Thing::name)->size,
            .properties = {{"hides", chapter}}};
}

WorldBuilder::Scene BuildWorldMap(const Value& file) {
    const ValueObject& source = AsObject(file);
    WorldBuilder::Scene scene{.fileName = "worldmap.xml", .background = Get(source, "background").ToText()};
    const auto& below = AsList(Get(source, "backgroundBelow"));
    // The source gives the lower background as a list of its clip and the y at which it begins.
    scene.backgroundBelow = below.at(0).ToText();
    scene.edgeBelow = below.at(1).ToNumber();
    for (const auto& [name, value] : AsObject(Get(source, "nodes")).members)
        Within("node " + name, [&] {
            const auto* const kind = std::ranges::find(NODE_KINDS, NodeTypes::WORLD, &NodeKind::type);
            auto& node = scene.nodes.emplace_back(MakeNode(name, *kind, AsObject(value)));
            // try_emplace keeps a value that the source has set. Otherwise, node 3 leads to map 4,
            // the same step of one by which the chapter tables find campaign records. stoi throws
            // if the name does not begin with a number.
            node.properties.try_emplace("maptoload", std::to_string(std::stoi(name) + 1));
            node.properties.try_emplace("displayname", name);
            node.properties.try_emplace("UnlockByNodeId", "0");
            if (const Value* const mist = AsObject(value).Find("mist"))
                scene.things.push_back(MakeMist(name, ReadPlace(*mist), scene.edgeBelow));
        });
    // Here the ways matter for their dots: only CheckWays writes links as a property, and it does
    // not run for the world map.
    AddPaths(scene, source);
    return scene;
}

// Adds what a chapter says about its node on the world map, and checks that the chapters that it opens exist.
void JoinToWorld(const WorldBuilder::Scene& chapter, WorldBuilder::Scene& world) {
    // A limit of 0 counts as none. With any other, the chapter must have a node on the world map,
    // or GetNode throws.
    if (chapter.cardSerieLimit != 0)
        GetNode(world, std::to_string(chapter.chapter)).properties[CARD_SERIE_LIMIT] =
            std::to_string(chapter.cardSerieLimit);
    // A chapter counts as existing if the world map has a node of its name. A "worldId" of "2,3"
    // demands the nodes 2 and 3, while 0 demands nothing.
    for (const auto& node : chapter.nodes)
        if (const auto opened = node.properties.find("worldId"); opened != node.properties.end())
            for (const std::string& name : sources::Split(opened->second))
                if (name != "0" && !Find(world, name))
                    throw std::runtime_error("node " + node.name + ": there is no chapter " + name);
}

// A pugi node is only a handle, so changing this copy changes the document. The attributes copy
// the texts, which need not outlive the call.
void AddProperty(pugi::xml_node owner, const std::string& name, const std::string& value) {
    auto property = owner.append_child("property");
    property.append_attribute("name") = name.c_str();
    property.append_attribute("value") = value.c_str();
}

pugi::xml_node AddLayer(pugi::xml_node layers, const char* name) {
    auto layer = layers.append_child("layer");
    layer.append_attribute("name") = name;
    return layer;
}

void AddObject(pugi::xml_node layer, const WorldBuilder::Node& node, bool isWorldMap, Point shift = {}) {
    // Scenes hold middles. On the world map, the upper left corner is written and the shift is
    // ignored: a node 64 wide at x = 200 gives 168. In chapters, a duel node 90 wide at x = 200
    // gives (200 + 45 - 55) / 1.33, about 142.857.
    const auto position = [isWorldMap](double middle, double size, double moved) {
        return isWorldMap ? middle - size / 2 : (middle + size / 2 - moved) / RATIO;
    };
    auto object = layer.append_child("object");
    object.append_attribute("name") = node.name.c_str();
    object.append_attribute("classname") = node.clip.c_str();
    constexpr int DIGITS = 6;
    object.append_attribute("x").set_value(position(node.place.x, node.size.x, shift.x), DIGITS);
    object.append_attribute("y").set_value(position(node.place.y, node.size.y, shift.y), DIGITS);
    // Things and backgrounds have no class and go without this property.
    if (!node.className.empty()) AddProperty(object, "baseclassname", node.className);
    for (const auto& [name, value] : node.properties) AddProperty(object, name, value);
}

}  // namespace

WorldBuilder::WorldBuilder(const std::filesystem::path& source) {
    // The world map must come first: JoinToWorld gets it as scenes.front(), and the chapter tables
    // skip the first scene.
    Within("world.json", [&] { scenes.push_back(BuildWorldMap(sources::ReadFile(source / "world.json"))); });
    for (const auto& [number, chapter] : sources::ReadChapters(source))
        Within("chapter_" + std::to_string(number) + ".json", [&, &id = number, &file = chapter] {
            scenes.push_back(Chapter(id, file).Take());
            // The references are taken only after push_back, since adding a scene may move all the
            // others.
            JoinToWorld(scenes.back(), scenes.front());
        });
}

std::string WorldBuilder::ToXml(const Scene& scene) {
    // The file name alone tells the world map from a chapter, so it must match the one that
    // BuildWorldMap sets.
    const bool isWorldMap = scene.fileName == "worldmap.xml";
    pugi::xml_document document;
    auto map = document.append_child("map");
    map.append_attribute("library") = "maplibrary.xml";
    auto layers = map.append_child("layers");
    auto backgrounds = AddLayer(layers, "background");
    // Passes true for chapters as well, so that the place of a background is written without being
    // divided by RATIO.
    AddObject(backgrounds, {.name = "background", .clip = scene.background}, true);
    if (!scene.backgroundBelow.empty())
        AddObject(backgrounds,
                  {.name = "background2", .clip = scene.backgroundBelow, .place = {0, scene.edgeBelow}},
                  true);
    auto things = AddLayer(layers, "things");
    for (const Node& thing : scene.things) AddObject(things, thing, isWorldMap);
    auto nodes = AddLayer(layers, "node");
    // Only nodes are shifted. The things above, dots included, keep the default of no shift,
    // though in chapters they are scaled by the same ratio.
    for (const Node& node : scene.nodes) AddObject(nodes, node, isWorldMap, NODE_SHIFT);
    AddLayer(layers, "pointer");
    if (scene.cardSerieLimit != 0)
        AddProperty(map.append_child("properties"), CARD_SERIE_LIMIT, std::to_string(scene.cardSerieLimit));
    std::ostringstream text;
    document.save(text, " ");
    return text.str();
}
