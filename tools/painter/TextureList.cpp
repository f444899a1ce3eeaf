/*
 * Turns a list of textures into orders made of frames, which are made of layers. The order of
 * lines matters: a line that starts with `+` or `|` extends the texture above it, and `like`
 * without a list finds only textures further up. Each order gathers in its source the lines that
 * describe it, including those of a model it copies. Layers keep their values as steps over time,
 * and `Number` blends between them when a frame is drawn.
 */
#include "TextureList.hpp"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <set>
#include <sstream>
#include <stdexcept>

namespace painter {

namespace {

std::vector<float> ReadValues(const std::string& text) {
    std::vector<float> values;
    std::istringstream words(text);
    for (std::string word; std::getline(words, word, '>');) values.push_back(std::stof(word));
    return values;
}

// The first word of a layer is its kind; later words are stored by name if they hold a `=`, else
// in order. So `star red size=1>3 | ring` gives two layers, the first with sizes 1 and 3. An empty
// layer, as after a last `|`, throws.
std::vector<Layer> ReadLayers(std::istream& words) {
    std::vector<Layer> layers(1);
    for (std::string word; words >> word;) {
        if (word == "|") {
            layers.emplace_back();
        } else if (layers.back().kind.empty()) {
            layers.back().kind = word;
        } else if (const auto at = word.find('='); at != std::string::npos) {
            layers.back().numbers[word.substr(0, at)] = ReadValues(word.substr(at + 1));
        } else {
            layers.back().words.push_back(word);
        }
    }
    for (const Layer& layer : layers)
        if (layer.kind.empty()) throw std::runtime_error("nothing is drawn");
    return layers;
}

// Reads the first line of a texture: `NAME WIDTHxHEIGHT` and then `[xFRAMES] LAYER | LAYER…`, or `like
// [LIST/]NAME` for a texture that looks like another one, in another size.
TextureOrder ReadTexture(const std::string& line, const std::vector<TextureOrder>& before,
                         const std::filesystem::path& folder) {
    std::istringstream words(line);
    TextureOrder order{.source = line};
    char by = 0;
    if (!(words >> order.name >> order.width >> by >> order.height) || by != 'x')
        throw std::runtime_error("a texture needs a name and a size");
    std::string word;
    // The next word is read only to look for `like`. If it is something else, reading starts again
    // from here, so that the frame count or first layer isn't lost.
    const auto start = words.tellg();
    if (words >> word && word == "like") {
        words >> word;
        const std::size_t slash = word.find('/');
        const std::vector<TextureOrder> others =
            slash == word.npos ? std::vector<TextureOrder>()
                               : ReadTextures(folder / (word.substr(0, slash) + ".txt"));
        const std::vector<TextureOrder>& all = slash == word.npos ? before : others;
        // Without a slash, `slash + 1` wraps round to 0, and the whole word is the name.
        const auto model = std::ranges::find(all, word.substr(slash + 1), &TextureOrder::name);
        if (model == all.end()) throw std::runtime_error("there is no " + word);
        order.frames = model->frames;
        // Frames count from 0: `like coin 2` keeps only the third, and a number past the end
        // throws.
        if (std::size_t frame = 0; words >> frame) order.frames = {order.frames.at(frame)};
        // With the model's source added, a change to the model also changes this texture's source.
        order.source += '\n' + model->source;
        order.zoom = order.width / model->width * model->zoom;
        return order;
    }
    words.clear();
    words.seekg(start);
    int count = 1;
    if ((words >> std::ws).peek() == 'x') words >> by >> count;
    const std::vector<Layer> layers = ReadLayers(words);
    // All frames share the same layers and differ only in time: `x5` gives 0, 0.25, 0.5, 0.75 and
    // 1. A single frame gets 0, which avoids dividing by zero.
    for (int i = 0; i < count; ++i)
        order.frames.push_back(
            {layers, false, count > 1 ? static_cast<float>(i) / static_cast<float>(count - 1) : 0});
    return order;
}

// Reads another frame: `+ LAYER | LAYER…`, or `+ pressed` for the first frame pressed down.
void ReadFrame(const std::string& line, TextureOrder& order) {
    std::istringstream words(line.substr(1));
    std::vector<Layer> layers = ReadLayers(words);
    // The layers are copied as they are now, so `|` lines that follow change only the pressed
    // frame.
    if (layers.front().kind == "pressed")
        order.frames.push_back({order.frames.front().layers, true});
    else
        order.frames.push_back({std::move(layers)});
}

// Reads more layers for the last frame: `| LAYER | LAYER…`.
void ReadMoreLayers(const std::string& line, TextureFrame& frame) {
    // The leading `|` is cut off, or it would leave an empty first layer, which throws. After
    // `x4`, only the fourth frame gets the new layers.
    std::istringstream words(line.substr(1));
    for (Layer& layer : ReadLayers(words)) frame.layers.push_back(std::move(layer));
}

}  // namespace

float Layer::Number(std::string_view name, float otherwise, float time) const {
    const auto found = numbers.find(name);
    if (found == numbers.end()) return otherwise;
    const std::vector<float>& values = found->second;
    // Spreads the values evenly over times 0 to 1. With 1>3>2 and time 0.25, `at` is 0.5, halfway
    // from 1 to 3, which gives 2. At time 1 both ends are the last value.
    const float at = time * static_cast<float>(values.size() - 1);
    const std::size_t i = std::min(static_cast<std::size_t>(at), values.size() - 1);
    return std::lerp(values[i], values[std::min(i + 1, values.size() - 1)], at - static_cast<float>(i));
}

const std::string& Layer::Word(std::size_t index) const {
    // Static, since the caller gets a reference that must outlive this call.
    static const std::string NONE;
    return index < words.size() ? words[index] : NONE;
}

std::vector<TextureOrder> ReadTextures(const std::filesystem::path& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error(path.string() + " can't be read");
    std::vector<TextureOrder> orders;
    // A `scale` line holds for the textures below it until the next one.
    double scale = TextureOrder().scale;
    std::set<std::string> names;
    int number = 0;
    for (std::string line; std::getline(file, line);) {
        const std::string place = path.string() + ':' + std::to_string(++number);
        if (line.empty() || line.front() == '#') continue;
        try {
            if (line.starts_with("scale ")) {
                scale = std::stod(line.substr(6));
                continue;
            }
            if (line.front() == '+' || line.front() == '|') {
                if (orders.empty()) throw std::runtime_error("a frame of nothing");
                if (line.front() == '+')
                    ReadFrame(line, orders.back());
                else
                    ReadMoreLayers(line, orders.back().frames.back());
                orders.back().source += '\n' + line;
                continue;
            }
            orders.push_back(ReadTexture(line, orders, path.parent_path()));
            if (!names.insert(orders.back().name).second)
                throw std::runtime_error("a second " + orders.back().name);
            orders.back().place = place;
            orders.back().scale = scale;
        } catch (const std::exception& error) {
            // An error in another list that `like` reads carries both places, this one first.
            throw std::runtime_error(place + ": " + error.what());
        }
    }
    return orders;
}

}  // namespace painter
