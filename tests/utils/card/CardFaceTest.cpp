// Cards as players see them, with the game's own content. The pictures "cards…" are there to be looked at.
#include <gtest/gtest.h>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/common/eventcentralizer/EventCentralizer.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "platform/display/Quad.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/GameContent.hpp"
#include "utils/card/DetailedCardFace.hpp"
#include "utils/card/PackCovers.hpp"
#include "utils/card/ScrollableSmallCard.hpp"

namespace utils {
namespace {

using driftpeak::project::CardTemplate;
using platform::Make;

// The loading helpers run the runtime until their callback has come, so a test can take its
// pictures right after them.
class CardFaceTest : public testing::Test {
protected:
    // FindCard dereferences the results without a check, so the items filed as CARD must all be
    // CardTemplates: the cast gives null for anything else.
    static std::vector<std::shared_ptr<const CardTemplate>> AllCards() {
        std::vector<std::shared_ptr<const CardTemplate>> cards;
        for (const auto& item : common::ManagerA::Require<driftpeak::project::InventoryManagerGame>()
                                    .CacheLogic()
                                    .GetItemTemplateByItemTypeId(driftpeak::core::ItemTypes::CARD))
            cards.push_back(std::dynamic_pointer_cast<const CardTemplate>(item));
        return cards;
    }
    // The id of the first card that fulfils the condition.
    template <class Condition>
    static std::int32_t FindCard(Condition condition) {
        for (const auto& card : AllCards())
            if (condition(*card)) return card->id;
        // A fatal assertion can't be used in a function that returns a value, so the test is
        // marked as failed and goes on with id 0.
        ADD_FAILURE() << "There is no such card";
        return 0;
    }
    void LoadList(mobile::EAssetListDefinition list) {
        bool isLoaded = false;
        // The bool passed to the callback is ignored: this waits for the end of the loading
        // without judging its result.
        mobile::Assets().LoadList({list}, [&](bool) { isLoaded = true; });
        EXPECT_TRUE(mRuntime.RunUntil([&] { return isLoaded; }));
    }
    void Load(const std::vector<std::int32_t>& ids) {
        bool isLoaded = false;
        CardPictures().LoadCards(ids, [&] { isLoaded = true; });
        EXPECT_TRUE(mRuntime.RunUntil([&] { return isLoaded; }));
    }
    // Returns the face with its own type, so that calls such as SetCardQuantity can follow.
    template <class Face>
    std::shared_ptr<Face> Show(std::shared_ptr<Face> face, double x, double y) {
        mRuntime.stage->AddChild(face)->SetPosition(x, y);
        face->DisplayCardVisual();
        return face;
    }

    test::GameContent mGame;
    // Both references are bound to members of mGame, which therefore has to be declared before
    // them.
    test::TestRuntime& mRuntime = mGame.runtime;
    test::Screen& mScreen = mGame.screen;
};

TEST_F(CardFaceTest, ShowsCardsInAllLooks) {
    const auto isMonster = [](const CardTemplate& card) {
        return card.cardTypeId == driftpeak::project::CardTypes::MONSTER_TYPE;
    };
    // Cards are picked by their traits and not by fixed ids, so the content may change as long as
    // a card of each kind remains.
    const std::int32_t monster =
        FindCard([&](const auto& card) { return isMonster(card) && card.effects.size() == 1; });
    const std::int32_t great =
        FindCard([&](const auto& card) { return isMonster(card) && card.cardLevel == 12; });
    const std::int32_t spell =
        FindCard([&](const auto& card) { return !isMonster(card) && !card.effects.empty(); });
    const std::int32_t talker = FindCard([&](const auto& card) { return card.effects.size() >= 3; });
    // Loading comes before the first face is drawn, so that the pictures are there when the screen
    // is captured.
    Load({monster, great, spell, talker});

    mRuntime.stage->AddChild(Make<platform::Quad>(1365, 768, 0x24406F));
    double x = 10;
    // Full cards stand 410 apart, at x = 10, 420 and 830.
    for (const std::int32_t id : {monster, great, spell}) {
        Show(Make<DetailedCardFace>(id, EDetailedCard::FULL), x, 10);
        x += 410;
    }
    x = 10;
    // Each card appears twice in this row: the duel cards at x = 10, 144, 278 and 412, and the
    // small ones 540 further right, from 550 to 952.
    for (const std::int32_t id : {monster, great, spell, talker}) {
        Show(Make<CardFace>(id, ECompactCard::DUEL_CARD), x, 580);
        Show(Make<CardFace>(id, ECompactCard::SMALL_CARD), x + 540, 580);
        x += 134;
    }
    mScreen.TakePicture("cards");

    // Clearing the stage takes the background away too, so it is added again for the second
    // picture.
    mRuntime.stage->DiscardChildren();
    mRuntime.stage->AddChild(Make<platform::Quad>(1365, 768, 0x24406F));
    Show(Make<DetailedCardFace>(talker, EDetailedCard::ZOOMED, 1, AdditionalCardData{}), 10, 10);
    Show(Make<DetailedCardFace>(spell, EDetailedCard::ZOOMED), 10, 370);
    const auto half = Show(Make<DetailedCardFace>(great, EDetailedCard::FULL, 0.5), 1120, 10);
    // The quantity is set after the face was drawn, so the picture also shows whether a later
    // change gets through.
    half->SetCardQuantity(3);
    EXPECT_EQ(half->CardQuantity(), 3);
    mScreen.TakePicture("cards-detailed");
}

TEST_F(CardFaceTest, ShowsRaritiesFriendsAndLongTexts) {
    using driftpeak::project::CardRarities;
    using driftpeak::project::CardSeries;
    // Holds two series times four rarities, 8 ids, followed by talker at index 8 and friendly at
    // 9. The layout loop below relies on this order and stops before the last two.
    std::vector<std::int32_t> ids;
    for (const CardSeries series : {CardSeries::SERIE_1, CardSeries::SERIE_2})
        for (const CardRarities rarity :
             {CardRarities::COMMON, CardRarities::RARE, CardRarities::ULTRA_RARE, CardRarities::KLANG_LEGEND})
            ids.push_back(FindCard([&](const auto& card) {
                // Only cards with effects are taken, so that each of the eight has a text to show.
                return card.cardSerieId == series && card.cardRarityId == rarity && !card.effects.empty();
            }));
    LoadList(mobile::EAssetListDefinition::CRAFTING);
    const auto cards = AllCards();
    // Picks the card whose joined effect text has the most bytes, as the hardest one to fit. The
    // result is dereferenced at once, so the list of cards mustn't be empty.
    const std::int32_t talker =
        (*std::ranges::max_element(cards, {}, [](const auto& card) {
            return driftpeak::project::JoinEffects(driftpeak::project::GetDisplayedEffects(*card), 0)
                .text.size();
        }))->id;
    // Any effect with the friendEffect flag will do, wherever it stands on the card.
    const std::int32_t friendly = FindCard([](const auto& card) {
        return std::ranges::any_of(card.effects, [](const auto& it) { return it->effect->friendEffect; });
    });
    ids.push_back(talker);
    ids.push_back(friendly);
    Load(ids);
    mRuntime.stage->AddChild(Make<platform::Quad>(1365, 768, 0x24406F));
    // Four columns and two rows: i = 5 stands at x = 1 * 210 + 10 = 220 and y = 1 * 290 + 10 =
    // 300. The division by 4 has to be done on integers, before the cast, to give whole rows.
    for (std::size_t i = 0; i < 8; ++i)
        Show(Make<DetailedCardFace>(ids[i], EDetailedCard::FULL, 0.5), static_cast<double>(i % 4) * 210 + 10,
             static_cast<double>(i / 4) * 290 + 10);
    Show(Make<DetailedCardFace>(talker, EDetailedCard::ZOOMED), 860, 10);
    // The number of friends is handed in here, so the face shows 3 whatever the social network
    // says.
    Show(Make<DetailedCardFace>(friendly, EDetailedCard::ZOOMED, 1, AdditionalCardData{.friendAmount = 3}),
         860, 360);
    mScreen.TakePicture("cards-rarities");
    mRuntime.stage->DiscardChildren();
    mRuntime.stage->AddChild(Make<platform::Quad>(1365, 768, 0x24406F));
    Show(Make<DetailedCardFace>(talker, EDetailedCard::FULL), 10, 10);
    Show(Make<DetailedCardFace>(friendly, EDetailedCard::FULL, 1, AdditionalCardData{.friendAmount = 3}), 420,
         10);
    Show(Make<DetailedCardFace>(talker, EDetailedCard::CRAFTING), 830, 10)->SetCardQuantity(0);
    mScreen.TakePicture("cards-texts");
    EXPECT_TRUE(mScreen.Shows("3/10"));

    // Outside duels, the player's own friends count.
    struct Network : test::FakeSocialNetwork {
        std::vector<std::shared_ptr<driftpeak::project::FriendData>> FriendsWhoPlay() const override {
            // Twelve null pointers will do as long as only the length of the list is used.
            return std::vector<std::shared_ptr<driftpeak::project::FriendData>>(12);
        }
    };
    // Takes the place of the registered social network, so it must be set before the next face is
    // made.
    common::ManagerA::SetManager(Network::DEFINITION, Make<Network>());
    // No AdditionalCardData is passed, so the friends come from the network. There are 12 of them,
    // but the text stops at the 10 that the effect asks for.
    Show(Make<DetailedCardFace>(friendly, EDetailedCard::FULL), 10, 10);
    EXPECT_TRUE(mScreen.Shows("10/10"));
}

TEST_F(CardFaceTest, ShowsTheCoversOfPacks) {
    LoadList(mobile::EAssetListDefinition::SHOP);
    mRuntime.stage->AddChild(Make<platform::Quad>(1365, 768, 0x24406F));
    double x = 10;
    // The same indices are used for both lists, so each needs at least eight entries.
    for (int i : {0, 3, 7}) {
        const auto& pack = driftpeak::project::EBoosterPackInfo::GetList()[static_cast<std::size_t>(i)];
        const auto& deck =
            driftpeak::project::EStarterPack::GetStarterDeckList()[static_cast<std::size_t>(i)];
        mRuntime.stage->AddChild(GetBoosterPack(pack))->SetPosition(x, 10);
        mRuntime.stage->AddChild(GetStarterDeck(deck))->SetPosition(x, 300);
        // The lower row repeats both covers with false as the second argument, side by side within
        // a column 230 wide.
        mRuntime.stage->AddChild(GetBoosterPack(pack, false))->SetPosition(x, 590);
        mRuntime.stage->AddChild(GetStarterDeck(deck, false))->SetPosition(x + 120, 590);
        x += 230;
    }
    // Texts are checked as well as captured, so a cover without its label fails the test and not
    // just the look at the picture.
    EXPECT_TRUE(mScreen.Shows("WARM HANDS"));
    EXPECT_TRUE(mScreen.Shows("15 cards"));
    EXPECT_TRUE(mScreen.Shows("Chapters 4-6"));
    mScreen.TakePicture("cards-covers");
}

TEST_F(CardFaceTest, TellsEffectsAsTheyGrow) {
    const std::int32_t necro = FindCard(
        [](const CardTemplate& card) { return card.effects.size() == 1 && card.effects[0]->effect->necro; });
    const auto effects = driftpeak::project::GetDisplayedEffects(*FindCardTemplate(necro));
    // The comparison below is about a single effect, so the test stops here if the card shows more
    // or fewer.
    ASSERT_EQ(effects.size(), 1u);
    const std::string before = driftpeak::project::JoinEffects(effects, 0).text;
    const std::string after = driftpeak::project::JoinEffects(effects, 2).text;
    // With 0 as the second argument, a line of the text ends in "+ 0"; with 2, the number has
    // grown and no line may end that way.
    EXPECT_NE(before.find("+ 0\n"), std::string::npos) << before;
    EXPECT_EQ(after.find("+ 0\n"), std::string::npos) << after;
    for (const auto& card : AllCards()) {
        const std::string text =
            driftpeak::project::JoinEffects(driftpeak::project::GetDisplayedEffects(*card), 0).text;
        // A brace left in the text would be a placeholder that nobody filled in, and "NaN" a
        // number that couldn't be worked out.
        EXPECT_EQ(text.find('{'), std::string::npos) << text;
        EXPECT_EQ(text.find("NaN"), std::string::npos) << text;
    }
}

TEST_F(CardFaceTest, LoadsThePictureOfTheCardThatItShowsLast) {
    const auto face = mRuntime.stage->AddChild(Make<DetailedCardFace>(88, EDetailedCard::CRAFTING));
    face->LoadCardVisual();
    // The runtime hasn't run since loading began, so the picture of 88 is still on its way when
    // the face turns to 305. Its late arrival must not leave the face without the right picture.
    face->DisplayCardTemplate(305);
    std::shared_ptr<platform::Image> picture;
    EXPECT_TRUE(mRuntime.RunUntil([&] {
        // The cast gives null while the child at index 1 isn't an image, so the wait goes on until
        // one of width 312 stands there.
        picture = std::dynamic_pointer_cast<platform::Image>(face->GetChildAt(1));
        return picture && picture->Width() == 312;
    }));
    // The width alone wouldn't prove that a picture was loaded, so the placeholder is ruled out
    // too.
    EXPECT_NE(picture->GetTexture(), platform::PlaceholderTexture());
}

TEST_F(CardFaceTest, LoadsTheCardsOfAListOneByOne) {
    std::vector<std::int32_t> loaded;
    auto& queue = QueuedCardLoader::GetInstance();
    queue.AddEventListener(QueuedCardLoaderEvent::ON_CARD_LOADED,
                           [&](QueuedCardLoaderEvent& event) { loaded.push_back(event.cardId); });
    const std::vector<std::int32_t> ids{88, 305, 404, 406};
    for (const std::int32_t id : ids) queue.QueueCard(id);
    // 305 leaves the queue before its turn, so three of the four ids remain: 88, 404 and 406.
    queue.RemoveCard(305);
    // Pausing lets the picture in progress, 88, arrive but starts no other. The 500 ms below give
    // a wrongly started one time to show up.
    queue.Pause();
    EXPECT_TRUE(mRuntime.RunUntil([&] { return !loaded.empty(); }));
    mRuntime.Advance(500);
    EXPECT_EQ(loaded, std::vector<std::int32_t>{88});
    queue.UnPause();
    EXPECT_TRUE(mRuntime.RunUntil([&] { return loaded.size() == 3; }));
    // A picture that is there already is told at once. A card without a picture doesn't hold up the next one.
    queue.QueueCard(404);
    EXPECT_EQ(loaded.size(), 4u);
    queue.QueueCard(-1);
    // 305 was removed earlier and hasn't been loaded, so its arrival proves that the queue got
    // past -1.
    queue.QueueCard(305);
    EXPECT_TRUE(mRuntime.RunUntil([&] { return loaded.back() == 305; }));
}

TEST_F(CardFaceTest, MarksCardsThatThePlayerCanCraft) {
    LoadList(mobile::EAssetListDefinition::CRAFTING);
    // A new player has three of each of the first two cards.
    constexpr std::int32_t PIECES = 2, THREE = 82, THREE_MORE = 88, NONE = 679;
    auto& crafting = common::ManagerA::Require<driftpeak::project::CraftingManagerKX>();
    // The recipe is changed in place inside the manager's cache, which is where the cell finds it
    // through the card it produces.
    auto& recipe = *crafting.CacheLogic().GetRecipeList().front();
    const auto card = FindCardTemplate(recipe.products.front()->itemTemplateId);
    // The mark is full if every card is there, half if some are, and hidden if none is. Cards are
    // counted as often as they are listed: three of 82 can be paid, but the fourth in the third
    // row can't, hence 0.5. Pieces alone don't lift the last row above 0.
    const struct {
        std::vector<std::int32_t> ingredients;
        double alpha;
    } cases[] = {
        {{PIECES, THREE, THREE_MORE}, 1},
        {{THREE, THREE_MORE, THREE, THREE, PIECES}, 1},
        {{THREE, THREE_MORE, THREE, THREE, THREE_MORE, THREE, PIECES}, 0.5},
        {{PIECES, THREE, NONE}, 0.5},
        {{PIECES, NONE, NONE}, 0},
    };
    for (const auto& [ingredients, alpha] : cases) {
        // The rows share one recipe, so the ingredients of the row before have to go first.
        recipe.ingredients.clear();
        for (const std::int32_t id : ingredients) {
            recipe.ingredients.push_back(std::make_shared<driftpeak::core::RecipeIngredient>());
            recipe.ingredients.back()->itemTemplateId = id;
        }
        const auto cell = Make<CraftingScrollableSmallCard>();
        cell->SetData(
            std::make_shared<CardScrollerData>(mobile::VisualOf<CraftingScrollableSmallCard>, 130, card));
        cell->RefreshRender();
        // The mark is the last child of the cell and thus drawn on top of the others. The number
        // of ingredients tells which row failed.
        EXPECT_EQ(cell->GetChildAt(cell->NumChildren() - 1)->Alpha(), alpha) << ingredients.size();
    }
}

TEST_F(CardFaceTest, ListsCardsWithTheirPictures) {
    std::vector<mobile::ScrollerDataPointer> entries;
    // The remainder of the id spreads the values 0 to 3 over the entries, so that neighbours in
    // the list can look different.
    for (const auto& card : AllCards())
        entries.push_back(std::make_shared<CardScrollerData>(mobile::VisualOf<ScrollableSmallCard>, 130, card,
                                                             card->id % 4));
    const auto list = mRuntime.stage->AddChild(Make<CardScroller>(
        mobile::ElementLayout{.width = 1300, .height = 170, .align = mobile::EElementAlign::LEFT, .gap = 4}));
    list->SetDataProvider(entries);
    // Looks at the visuals that the scroller has at that moment, so the same check can be used
    // again after scrolling. It also holds for an empty list, which is why the first card is
    // checked on its own below.
    const auto arePicturesLoaded = [&] {
        return std::ranges::all_of(list->ScrollerVisualList(), [](const auto& visual) {
            return CardPictures().IsLoaded(
                dynamic_cast<ScrollableCard&>(*visual).CardData().cardTemplate->id);
        });
    };
    EXPECT_TRUE(mRuntime.RunUntil(arePicturesLoaded));
    const std::int32_t first = dynamic_cast<CardScrollerData&>(*entries.front()).cardTemplate->id;
    EXPECT_TRUE(CardPictures().IsLoaded(first));
    // Each drag moves 1100 to the left, which together takes the first card far out of view. The
    // step after them lets the list come to rest.
    for (int i = 0; i < 6; ++i) mScreen.Drag({1200, 80}, {100, 80});
    mScreen.Step(3000);
    EXPECT_TRUE(mRuntime.RunUntil(arePicturesLoaded));
    // The picture of a card that was scrolled away must be given up again, or a long list would
    // gather the pictures of all its cards.
    EXPECT_FALSE(CardPictures().IsLoaded(first));
    mScreen.TakePicture("cards-list");
}

}  // namespace
}  // namespace utils
