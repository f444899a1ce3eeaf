/*
 * Four collections are checked: a heap of name and value pairs, helpers for sorted arrays, a queue
 * with priority levels and a linked list. The cases dwell on the edges, such as positions past the
 * end, empty texts, equal priorities and lookups before sorting. The list tests turn letters into
 * nodes and back, so that a whole list can be compared as one word.
 */
#include <gmock/gmock.h>

#include "tovraToolKit/collection/ArrayUtil.hpp"
#include "tovraToolKit/collection/StringHeap.hpp"
#include "util/list/PriorityQueue.hpp"
#include "util/list/SingleLinkedList.hpp"

namespace tovra {
namespace {

using testing::ElementsAre;

TEST(StringHeap, FindsPairsByNameAndValue) {
    StringHeap heap;
    // Ids follow the order of pushing, so "a" has id 1. With true as the last argument the values
    // can be looked up right away.
    for (const auto& [name, value] : {std::pair("second", "b"), {"first", "a"}, {"", ""}, {"third", "c"}})
        heap.Push(name, value, true);
    EXPECT_EQ(heap.GetIDByValue("a"), 1);
    EXPECT_EQ(heap.GetValueAtValuePosition(1), "a");
    EXPECT_EQ(heap.GetValueByID(0), "b");
    // The empty text is a value like others. An id that was never given, such as 4, has no value
    // at all.
    EXPECT_EQ(heap.GetValueByID(2), "");
    EXPECT_EQ(heap.GetValueByName("third"), "c");
    EXPECT_EQ(heap.GetNameByValue("c"), "third");
    EXPECT_FALSE(heap.ValueExist("A"));
    EXPECT_EQ(heap.GetValueByID(4), std::nullopt);
    EXPECT_NE(heap.Debug().find("mValueOrder |  | a | b | c\n"), std::string::npos);
}

TEST(StringHeap, FindsBeginningsOnceSorted) {
    StringHeap heap;
    for (const char* value : {"b", "abd", "abc"}) heap.Push("", value);
    // Without the flag, "b" isn't found yet. The search for beginnings sorts the values first:
    // abc, abd, b.
    EXPECT_FALSE(heap.ValueExist("b"));
    const auto found = heap.GetIDByStartingString("ab");
    EXPECT_EQ(found.start, 0);
    // The end belongs to the range: positions 0 and 1 both match.
    EXPECT_EQ(found.end, 1);
    EXPECT_TRUE(heap.ValueExist("b"));
    EXPECT_EQ(heap.GetIDByStartingString("x").start, -1);
}

TEST(ArrayUtil, KeepsListsSorted) {
    const std::vector<double> numbers{1, 3, 5};
    EXPECT_EQ(ArrayUtil::GetSortedInsertIndex(numbers, 4).index, 2);
    EXPECT_EQ(ArrayUtil::BinarySearch(numbers, 3.5), 1);
    EXPECT_EQ(ArrayUtil::BinarySearch(numbers, 4), -1);
    // 3e9 doesn't fit into a 32-bit integer, yet it belongs behind the 5 and must not turn into a
    // negative number.
    EXPECT_EQ(ArrayUtil::GetSortedInsertIndex(numbers, 3e9).index, 3);

    struct Deck {
        std::string name;
    };
    std::vector<Deck> decks;
    // Compared as plain text, "Deck 10" would come before "deck 9", because of the capital and
    // because 1 is less than 9.
    for (const char* name : {"Deck 10", "deck 9", "Alpha"})
        ArrayUtil::Insert(decks, {name}, &Deck::name, {.caseSensitive = false, .isNatural = true});
    EXPECT_EQ(decks[1].name, "deck 9");
    EXPECT_EQ(decks[2].name, "Deck 10");
    EXPECT_THAT(ArrayUtil::CreateUniqueCopy<int>({2, 1, 2, 3, 1}), ElementsAre(2, 1, 3));
}

TEST(PriorityQueue, ServesItsLevelsInOrder) {
    util::PriorityQueue<char> queue;
    queue.Push('A', 2);
    queue.Push('B', 0);
    queue.Push('C', 2);
    EXPECT_EQ(*queue.Peek(1), 'A');
    EXPECT_EQ(*queue.Peek(2), 'C');
    EXPECT_EQ(*queue.Peek(1, 2), 'C');
    EXPECT_EQ(queue.Peek(3), nullptr);
    // Level 0 holds only B at index 0, so nothing is removed.
    queue.Remove(1, 0);
    EXPECT_EQ(queue.Size(), 3u);
    // Without a level, the index counts through all levels: B, A, C.
    queue.Remove(2);
    // The queue has no level 7, so D goes to level 1, where E also goes without a priority.
    queue.Push('D', 7);
    queue.Push('E');
    EXPECT_EQ(queue.Size(1), 2u);
    EXPECT_EQ(queue.Pop(5), std::nullopt);
    EXPECT_TRUE(queue.IsEmpty(5));
    for (const char next : {'B', 'D', 'E', 'A'}) EXPECT_EQ(queue.Pop(), next);
    EXPECT_EQ(queue.Pop(), std::nullopt);
}

// Each node keeps the character code of a letter in _x.
class SingleLinkedListTest : public testing::Test {
protected:
    // Makes a list with a node for each letter.
    static util::SingleLinkedList Make(std::string_view letters) {
        util::SingleLinkedList list;
        for (const char letter : letters) list.Push({static_cast<double>(letter)});
        return list;
    }
    static std::string Read(const util::SingleLinkedList& list) {
        std::string letters;
        for (const auto& node : list.ToArray()) letters += static_cast<char>(node._x);
        return letters;
    }
};

TEST_F(SingleLinkedListTest, InsertsAndDeletes) {
    // The index is the place the new node gets; 4, the length plus one of the old last index 3,
    // isn't used up here: with three nodes, index 3 and anything behind it differ.
    const std::pair<int, const char*> INSERTS[] = {{0, "xabc"}, {1, "axbc"}, {3, "abxc"}, {4, "abcx"}};
    for (const auto& [index, expected] : INSERTS) {
        auto list = Make("abc");
        list.AddBefore({'x'}, index);
        EXPECT_EQ(Read(list), expected);
    }
    // A count that reaches past the end deletes up to the end; a start past the end or a count of
    // 0 deletes nothing.
    const std::tuple<int, int, const char*> DELETES[] = {
        {1, 1, "acd"}, {1, 2, "ad"}, {2, 5, "ab"}, {0, 2, "cd"}, {0, 9, ""}, {4, 1, "abcd"}, {1, 0, "abcd"}};
    for (const auto& [start, count, expected] : DELETES) {
        auto list = Make("abcd");
        list.DeleteElements(start, count);
        EXPECT_EQ(Read(list), expected);
    }
}

TEST_F(SingleLinkedListTest, JoinsLists) {
    const std::pair<int, const char*> INSERTS[] = {{3, "abcpq"}, {1, "apqbc"}, {0, "pqabc"}};
    for (const auto& [index, expected] : INSERTS) {
        auto list = Make("abc");
        auto other = Make("pq");
        list.AddListAt(other, index);
        EXPECT_EQ(Read(list), expected);
        // The nodes move over, so the other list is left empty.
        EXPECT_EQ(other.Length(), 0);
    }
    auto first = Make("ab");
    auto second = Make("pq");
    // With false the joined list ends up in the second one, and the first is emptied.
    util::SingleLinkedList::Concat(first, second, false);
    EXPECT_EQ(Read(second), "abpq");
    // Indexes outside the list give the nearest end; only an empty list gives null.
    EXPECT_EQ(second.GetObjectAt(10)->_x, 'q');
    EXPECT_EQ(second.GetObjectAt(-1)->_x, 'a');
    EXPECT_EQ(first.GetObjectAt(0), nullptr);
}

}  // namespace
}  // namespace tovra
