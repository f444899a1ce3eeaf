#include "tovraToolKit/security/PasswordStrength.hpp"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <string>
#include <vector>

#include "platform/base/Text.hpp"
#include "tovraToolKit/math/MathUtil.hpp"

namespace tovra {

namespace {

constexpr int MAX_SCORE_CATEGORY = 15;
constexpr int SEQUENCE_PENALTY = -2;
constexpr int CONSECUTIVE_PENALTY = -2;
constexpr std::size_t SHORTEST_GROUP = 3;

// A kind of characters, such as digits: its bit in the set of kinds that a password has, and the score for a
// change from it to another kind.
struct Kind {
    int bit;
    int changeBonus;
    bool operator==(const Kind&) const = default;
};
constexpr Kind NO_KIND{0, 0};
constexpr Kind LOWER{1, 4};
constexpr Kind UPPER{2, 6};
constexpr Kind DIGIT{4, 6};
constexpr Kind SPECIAL{8, 6};

Kind KindOf(char16_t unit) {
    if (unit >= u'a' && unit <= u'z') return LOWER;
    if (unit >= u'A' && unit <= u'Z') return UPPER;
    if (unit >= u'0' && unit <= u'9') return DIGIT;
    return unit == u'_' ? NO_KIND : SPECIAL;
}

int Clamp(int score) { return std::clamp(score, 0, MAX_SCORE_CATEGORY); }

// Scores the kinds of characters, runs such as "abc", and changes from one kind to the next.
int ScoreCharacters(const std::u16string& text) {
    const auto length = static_cast<int>(text.size());
    int kinds = 0;
    int sequences = length;
    int changes = length;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const Kind kind = KindOf(text[i]);
        const Kind next = i + 1 < text.size() ? KindOf(text[i + 1]) : NO_KIND;
        kinds |= kind.bit;
        if (kind != NO_KIND) changes += kind == next ? CONSECUTIVE_PENALTY : kind.changeBonus;
        const bool isInside = i > 0 && i + 1 < text.size();
        if (isInside && std::abs(text[i] - text[i - 1]) < 2 && std::abs(text[i] - text[i + 1]) < 2)
            sequences += SEQUENCE_PENALTY;
    }
    return Clamp(kinds) + Clamp(sequences) + Clamp(changes);
}

// Finds groups of characters that are written again right behind themselves.
class RepetitionSearch {
public:
    explicit RepetitionSearch(const std::u16string& text) : mText(text) {}

    // The number of characters in repetitions.
    int Run() {
        int repeated = 0;
        for (std::size_t i = SHORTEST_GROUP; i * 2 < mText.size(); ++i)
            if (i >= mResume) repeated += SearchAt(i);
        return repeated;
    }

private:
    // Tries all groups that end here, the longest one first.
    int SearchAt(std::size_t end) {
        for (std::size_t begin = 0; begin + SHORTEST_GROUP <= end; ++begin) {
            const std::u16string group = mText.substr(begin, end - begin);
            if (IsCounted(group)) continue;
            const std::size_t found = mText.find(group, end);
            if (found != std::u16string::npos) return CountCopies(group, end, found);
        }
        return 0;
    }

    // Counts the copies of a group that follow one another without a gap.
    int CountCopies(const std::u16string& group, std::size_t end, std::size_t found) {
        int repeated = 0;
        for (; found == end; found = mText.find(group, end)) {
            const auto length = static_cast<int>(group.size());
            repeated += IsCounted(group) ? length : 2 * length;
            if (!IsCounted(group)) mCounted.push_back(group);
            mResume = end += group.size();
        }
        return repeated;
    }

    bool IsCounted(const std::u16string& group) const {
        return std::ranges::find(mCounted, group) != mCounted.end();
    }

    const std::u16string& mText;
    std::vector<std::u16string> mCounted;
    std::size_t mResume = 0;
};

}  // namespace

double CheckPasswordStrength(std::string_view password, PasswordCheck check) {
    const std::u16string text = platform::ToUtf16(password);
    const auto length = static_cast<int>(text.size());
    const int lengthScore = length - 3;
    double total = Clamp(lengthScore);
    if (check >= PasswordCheck::MEDIUM_CHECK) total += ScoreCharacters(text);
    if (check == PasswordCheck::STRONG_CHECK && length > 0) {
        const double fresh = static_cast<double>(length - RepetitionSearch(text).Run()) / length;
        total += std::ceil(fresh * lengthScore);
    }
    return MathUtil::ToPrecision(total / (MAX_SCORE_CATEGORY * static_cast<int>(check)), 2);
}

}  // namespace tovra
