// Cards as players see them, with the game's own content. The picture "cards.png" is there to be looked at.
#include <gtest/gtest.h>

#include <filesystem>

#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/common/eventcentralizer/EventCentralizer.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "mobile/module/Screens.hpp"
#include "platform/display/Quad.hpp"
#include "support/Folders.hpp"
#include "support/OfflineEngine.hpp"
#include "support/Screen.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace utils {
namespace {

using driftpeak::project::CardTemplate;
using platform::Make;

class CardFaceTest : public testing::Test {
protected:
    CardFaceTest() {
        for (const auto& entry : std::filesystem::directory_iterator(test::ApplicationFolder()))
            std::filesystem::create_directory_symlink(entry.path(),
                                                      mRuntime.ApplicationFolder() / entry.path().filename());
        bool isStarted = false;
        mEngine->AddEventListener(common::EngineEvent::INITIALIZATION_SUCCESS, [&] { isStarted = true; });
        mEngine->Init(common::ZephyrVarData());
        EXPECT_TRUE(mRuntime.RunUntil([&] { return isStarted; }));
        bool isLoaded = false;
        mobile::AssetManagerWrapper::GetInstance().LoadList({mobile::EAssetListDefinition::COMMON},
                                                            [&](bool) { isLoaded = true; });
        EXPECT_TRUE(mRuntime.RunUntil([&] { return isLoaded; }));
    }
    ~CardFaceTest() override { mEngine->Dispose(); }

    // The first with what the test needs.
    template <class Condition>
    std::int32_t FindCard(Condition condition) {
        auto& inventory = *common::ManagerA::GetManager<driftpeak::project::InventoryManagerGame>();
        for (const auto& item : inventory.CacheLogic().GetItemTemplateList())
            if (const auto card = std::dynamic_pointer_cast<const CardTemplate>(item);
                card && condition(*card))
                return card->id;
        ADD_FAILURE() << "There is no such card";
        return 0;
    }
    void Load(const std::vector<std::int32_t>& ids) {
        bool isLoaded = false;
        CardPictures().LoadCards(ids, [&] { isLoaded = true; });
        EXPECT_TRUE(mRuntime.RunUntil([&] { return isLoaded; }));
    }
    template <class Face>
    std::shared_ptr<Face> Show(std::shared_ptr<Face> face, double x, double y) {
        mRuntime.stage->AddChild(face)->SetPosition(x, y);
        face->DisplayCardVisual();
        return face;
    }

    test::TestRuntime mRuntime{nullptr, {1365, 768}};
    test::Screen mScreen{mRuntime};
    mobile::Screens mScreens{{}, {}};
    std::shared_ptr<test::OfflineEngine> mEngine = Make<test::OfflineEngine>();
};

TEST_F(CardFaceTest, ShowsCardsInAllLooks) {
    const auto isMonster = [](const CardTemplate& card) {
        return card.cardTypeId == driftpeak::project::CardTypes::MONSTER_TYPE;
    };
    const std::int32_t monster =
        FindCard([&](const auto& card) { return isMonster(card) && card.effects.size() == 1; });
    const std::int32_t great =
        FindCard([&](const auto& card) { return isMonster(card) && card.cardLevel == 12; });
    const std::int32_t spell =
        FindCard([&](const auto& card) { return !isMonster(card) && !card.effects.empty(); });
    const std::int32_t talker = FindCard([&](const auto& card) { return card.effects.size() >= 3; });
    Load({monster, great, spell, talker});

    mRuntime.stage->AddChild(Make<platform::Quad>(1365, 768, 0x24406F));
    double x = 10;
    for (const std::int32_t id : {monster, great, spell}) {
        Show(Make<DetailedCardFace>(id, EDetailedCard::FULL), x, 10);
        x += 410;
    }
    x = 10;
    for (const std::int32_t id : {monster, great, spell, talker}) {
        Show(Make<CardFace>(id, ECompactCard::DUEL_CARD), x, 580);
        Show(Make<CardFace>(id, ECompactCard::SMALL_CARD), x + 540, 580);
        x += 134;
    }
    mScreen.TakePicture("cards");

    mRuntime.stage->RemoveChildren(true);
    mRuntime.stage->AddChild(Make<platform::Quad>(1365, 768, 0x24406F));
    Show(Make<DetailedCardFace>(talker, EDetailedCard::ZOOMED, 1, AdditionalCardData{}), 10, 10);
    Show(Make<DetailedCardFace>(spell, EDetailedCard::ZOOMED), 10, 370);
    const auto crafting = Show(Make<DetailedCardFace>(talker, EDetailedCard::CRAFTING), 500, 10);
    crafting->SetCardQuantity(0);
    const auto half = Show(Make<DetailedCardFace>(great, EDetailedCard::FULL, 0.5), 1120, 10);
    half->SetCardQuantity(3);
    EXPECT_EQ(half->CardQuantity(), 3);
    mScreen.TakePicture("cards-detailed");
}

TEST_F(CardFaceTest, TellsEffectsAsTheyGrow) {
    const std::int32_t necro = FindCard(
        [](const CardTemplate& card) { return card.effects.size() == 1 && card.effects[0]->effect->necro; });
    const auto effects = driftpeak::project::GetDisplayedEffects(*FindCardTemplate(necro));
    ASSERT_EQ(effects.size(), 1u);
    const std::string before = driftpeak::project::JoinEffects(effects, 0).text;
    const std::string after = driftpeak::project::JoinEffects(effects, 2).text;
    EXPECT_NE(before.find("+ 0\n"), std::string::npos) << before;
    EXPECT_EQ(after.find("+ 0\n"), std::string::npos) << after;
    EXPECT_EQ(before.find('{'), std::string::npos) << before;
}

TEST_F(CardFaceTest, LoadsTheCardsOfAListOneByOne) {
    std::vector<std::int32_t> loaded;
    auto& queue = QueuedCardLoader::GetInstance();
    queue.AddEventListener(QueuedCardLoaderEvent::ON_CARD_LOADED,
                           [&](QueuedCardLoaderEvent& event) { loaded.push_back(event.cardId); });
    const std::vector<std::int32_t> ids{88, 305, 404, 406};
    for (const std::int32_t id : ids) queue.QueueCard(id);
    queue.RemoveCard(305);
    queue.Pause();
    EXPECT_TRUE(mRuntime.RunUntil([&] { return !loaded.empty(); }));
    mRuntime.Advance(500);
    EXPECT_EQ(loaded, std::vector<std::int32_t>{88});
    queue.UnPause();
    EXPECT_TRUE(mRuntime.RunUntil([&] { return loaded.size() == 3; }));
    // What is there already is told at once, and a card without a picture holds up nobody.
    queue.QueueCard(404);
    EXPECT_EQ(loaded.size(), 4u);
    queue.QueueCard(-1);
    queue.QueueCard(305);
    EXPECT_TRUE(mRuntime.RunUntil([&] { return loaded.back() == 305; }));
}

}  // namespace
}  // namespace utils
