#include <pugixml.hpp>
#include <regex>
#include <string>

#include "platform/base/Bytes.hpp"
#include "platform/text/Font.hpp"

namespace platform {

namespace {

// The text form has a line for each element of the XML form: `char id=65 x=0 …`.
std::string ToXml(std::string_view text) {
    std::string xml = "<font>";
    static const std::regex attribute(R"re((\w+)=("[^"]*"|\S+))re");
    while (!text.empty()) {
        const std::string line(text.substr(0, text.find('\n')));
        text.remove_prefix(std::min(line.size() + 1, text.size()));
        xml += "<" + line.substr(0, line.find_first_of(" \r"));
        for (std::sregex_iterator next(line.begin(), line.end(), attribute), end; next != end; ++next) {
            const std::string value = (*next)[2];
            xml += " " + (*next)[1].str() + "=" + (value.front() == '"' ? value : "\"" + value + "\"");
        }
        xml += "/>";
    }
    return xml + "</font>";
}

}  // namespace

std::shared_ptr<BitmapFont> BitmapFont::Read(const ByteArray& description, const TexturePointer& page) {
    const std::string_view text = AsText(description);
    pugi::xml_document document;
    const std::string xml = text.starts_with("info ") ? ToXml(text) : std::string(text);
    if (!document.load_string(xml.c_str()) || !page) return nullptr;

    const auto font = std::make_shared<BitmapFont>();
    const auto find = [&document](const char* name) {
        return document.find_node([name](pugi::xml_node node) { return std::string_view(node.name()) == name; });
    };
    font->mSize = std::abs(find("info").attribute("size").as_double(1));
    font->mLineHeight = find("common").attribute("lineHeight").as_double(font->mSize);
    font->mBaseline = find("common").attribute("base").as_double(font->mSize);
    const auto add = [&](pugi::xml_node node) {
        const auto read = [&node](const char* name) { return node.attribute(name).as_double(); };
        const Rectangle region{read("x"), read("y"), read("width"), read("height")};
        font->mCharacters[node.attribute("id").as_uint()] = {
            region.IsEmpty() ? nullptr : page->Cut(region),
            {read("xoffset"), read("yoffset"), region.width, region.height},
            read("xadvance")};
    };
    const auto addKerning = [&](pugi::xml_node node) {
        font->mKernings[{node.attribute("first").as_uint(), node.attribute("second").as_uint()}] =
            node.attribute("amount").as_double();
    };
    // The XML form groups them, the text form does not.
    for (const pugi::xml_node parent : {find("chars"), document.first_child()})
        for (const pugi::xml_node node : parent.children("char")) add(node);
    for (const pugi::xml_node parent : {find("kernings"), document.first_child()})
        for (const pugi::xml_node node : parent.children("kerning")) addKerning(node);
    return font->mCharacters.empty() ? nullptr : font;
}

const BitmapFont::Character* BitmapFont::Find(char32_t letter) const {
    const auto found = mCharacters.find(letter);
    return found == mCharacters.end() ? nullptr : &found->second;
}

double BitmapFont::Advance(char32_t letter, char32_t before, double size, bool) {
    const Character* const character = Find(letter);
    if (!character) return 0;
    const auto kerning = mKernings.find({before, letter});
    return (character->advance + (kerning == mKernings.end() ? 0 : kerning->second)) * size / mSize;
}

Glyph BitmapFont::GetGlyph(char32_t letter, double size, bool, double) {
    const Character* const character = Find(letter);
    if (!character) return {};
    const double scale = size / mSize;
    const Rectangle& area = character->area;
    return {character->texture, {area.x * scale, area.y * scale, area.width * scale, area.height * scale}};
}

}  // namespace platform
