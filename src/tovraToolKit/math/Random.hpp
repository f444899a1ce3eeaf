// Random numbers of the game's own chance: `Random().Integer(0, 6)`.
#pragma once

#include <optional>
#include <vector>

#include "platform/Runtime.hpp"
#include "platform/base/RandomSource.hpp"
#include "tovraToolKit/math/RandomDraws.hpp"

namespace tovra {

class Random : public RandomDraws<Random> {
public:
    double Rnd() { return platform::Runtime::Current().random.Next(); }

    // Picks a random element, and takes it out of the list if asked to. Nothing if the list is empty.
    template <class T>
    std::optional<T> GetArrayElement(std::vector<T>& list, bool remove = false) {
        if (list.empty()) return std::nullopt;
        const auto place = list.begin() + Integer(0, static_cast<double>(list.size()));
        T element = *place;
        if (remove) list.erase(place);
        return element;
    }

    // Picks as many elements as the list has. With removal, this is the list in random order, and the list
    // ends empty. Without, every pick is from the whole list, so that elements may repeat.
    template <class T>
    std::vector<T> ShuffleList(std::vector<T>& list, bool remove = false) {
        std::vector<T> shuffled;
        for (std::size_t left = list.size(); left > 0; --left)
            shuffled.push_back(*GetArrayElement(list, remove));
        return shuffled;
    }

    // Picks so many elements, each from the whole list.
    template <class T>
    std::vector<T> SampleFromList(std::vector<T>& list, std::int32_t count) {
        std::vector<T> sample;
        if (list.empty()) return sample;
        for (std::int32_t i = 0; i < count; ++i) sample.push_back(*GetArrayElement(list));
        return sample;
    }

    // The numbers `from`, `from` + 1 and so on, up to and including `to`, in the random order of
    // `ShuffleList`.
    std::vector<double> GenerateListBetweenValue(double from, double to, bool remove = false) {
        std::vector<double> values;
        for (double value = from; value <= to; ++value) values.push_back(value);
        return ShuffleList(values, remove);
    }
};

}  // namespace tovra
