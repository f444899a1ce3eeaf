/*
 * Builds a column of buttons at the stage's left edge and answers their taps with popups or a
 * change of screen. Which buttons appear depends on the screen that opened the bar and on whether
 * a quest manager exists, so the two marks for new content can stay null. Stories come in through
 * AddNewStoryContent, wait in mStories, and are handed to a popup by DisplayStoryPopup, which also
 * makes them count as read. The objectives' mark takes its state from the quest manager instead.
 */
#include "driftpeak/module/hud/MapActionBar.hpp"

#include <boost/algorithm/string/trim.hpp>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/map/MapTexts.hpp"
#include "driftpeak/module/map/popup/DeckSelectorPopup.hpp"
#include "driftpeak/module/map/popup/StoryPopup.hpp"
#include "driftpeak/module/objectives/QuestPopup.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen {

using common::ManagerA;
using mobile::Assets;
using project::EGlintModuleDefinition;
using project::ELocalizationName;
using project::IScreens;
using project::Localize;
using project::MapProgression;

namespace {

constexpr double BUTTON = 98.5;
constexpr double BUTTON_X = 10;
constexpr double COLUMN_X = -4;
constexpr double COLUMN_HEIGHT = 445;  // reaches the stage's lower edge

project::QuestManagerVEX& Quests() { return ManagerA::Require<project::QuestManagerVEX>(); }

// "3. Cold Lake" is the chapter's number, and its name.
void SplitChapterTitle(const std::string& title, map::StoryPopupData& data) {
    // The last dot divides the title. In "3. Cold Lake" it is at index 1, so "3" follows the
    // localized word for the chapter, and " Cold Lake" loses its leading space. A title without a
    // dot becomes the name as a whole, and the chapter then has no number.
    const std::size_t dot = title.rfind('.');
    data.chapter = Localize(ELocalizationName::MAP, "Map_Chapter") + ' ';
    if (dot != std::string::npos) data.chapter += title.substr(0, dot);
    data.chapterName = boost::trim_copy(dot == std::string::npos ? title : title.substr(dot + 1));
}

}  // namespace

bool MapActionBar::IsOverMap() const {
    return mOpeningModule != EGlintModuleDefinition::ARENA &&
           mOpeningModule != EGlintModuleDefinition::DUEL_GROUND &&
           mOpeningModule != EGlintModuleDefinition::GUILD;
}

void MapActionBar::OnCreated() {
    DisplayContainer::OnCreated();
    SetPosition(COLUMN_X, platform::Runtime::Current().stage.StageHeight() - COLUMN_HEIGHT);
    // Without the story button the column begins with the objectives at 125, so its background
    // moves down from 3 to 118.
    AddChild(Assets().GetImage("hud_optionbar"))->SetY(IsOverMap() ? 3 : 118);
    if (IsOverMap()) {
        mStoryMark = AddNewContentMark(AddButton("hud_storybutton", 17, &MapActionBar::DisplayStoryPopup));
        // The mark starts hidden, and AddNewStoryContent shows it once the map has an unread
        // story. Over the other screens mStoryMark stays null, which is why its users test it
        // first.
        mStoryMark->SetVisible(false);
    }
    // RefreshObjectivesMark uses mObjectivesMark and the quest manager without a test. That holds
    // because it is called just from here and from the tap on this button, which exists only
    // together with both.
    if (ManagerA::GetManager<project::QuestManagerVEX>()) {
        mObjectivesMark = AddNewContentMark(AddButton("hud_duelbutton", 125, &MapActionBar::ShowObjectives));
        RefreshObjectivesMark();
    }
    AddButton("hud_deckbutton", 233, &MapActionBar::ChooseDeck);
    AddButton("hud_menubutton", 340, &MapActionBar::OpenMenu);
}

// The action is a pointer to a member, called on this bar when the button is tapped. The button's
// image name also serves as its display name.
MapActionBar::ButtonPointer MapActionBar::AddButton(std::string_view name, double y,
                                                    void (MapActionBar::*action)()) {
    const auto button = AddChild(Assets().GetButton(
        {.kind = project::ECommonButton::DARK_BLUE_BUTTON, .width = BUTTON, .height = BUTTON}));
    utils::AddIcon(*button, Assets().GetImage(name), BUTTON);
    button->SetName(std::string(name));
    button->SetPosition(BUTTON_X, y);
    mobile::OnTap(*button, {this, [this, action] {
                                // The test runs at each tap, not when the button is made, so a
                                // popup that is open at that moment keeps the action from running.
                                if (!IScreens::Current().IsPopupDisplayed()) (this->*action)();
                            }});
    return button;
}

platform::DisplayPointer MapActionBar::AddNewContentMark(const ButtonPointer& button) {
    const auto mark = AddChild(Assets().GetImage("hud_newcontent"));
    mark->SetPosition(button->X() + BUTTON - mark->Width() + 8, button->Y() - 8);
    // The mark covers a corner of the button, and must not catch the taps meant for it.
    mark->SetTouchable(false);
    return mark;
}

void MapActionBar::AddNewStoryContent(std::int32_t nodeId, std::int32_t mapId, const HudStoryData& story) {
    const bool hasNews = mStories.AddNewStory(nodeId, mapId, story);
    if (mStoryMark) mStoryMark->SetVisible(hasNews);
}

void MapActionBar::DisplayStoryPopup() {
    if (mStoryMark) mStoryMark->SetVisible(false);
    const auto& place = *ManagerA::Require<project::WorldmapManagerVEX>().CacheLogic().GetMapProgression();
    const auto data = std::make_shared<map::StoryPopupData>();
    // On the world map the stories are filed under the world map's id, otherwise under the id of
    // the map itself. Stories appear here only if they were added with that same id.
    if (place.storyNodeId == MapProgression::ON_WORLD_MAP) {
        data->chapter = Localize(ELocalizationName::WORLD_MAP, "World_Map");
        data->stories = mStories.GetStoryText(place.worldMapId);
    } else {
        const std::string key = "NAME_CHAPTER" + std::to_string(map::ChapterOf(place.storyMapId));
        SplitChapterTitle(Localize(ELocalizationName::WORLD_MAP, key), *data);
        data->stories = mStories.GetStoryText(place.storyMapId);
    }
    IScreens::Current().ShowPopup(data);
}

void MapActionBar::ShowObjectives() {
    // The quests are marked as displayed before the mark is refreshed, since the refresh asks the
    // manager for quests not yet displayed.
    Quests().SetAllDialogDisplayed();
    RefreshObjectivesMark();
    IScreens::Current().ShowPopup(std::make_shared<QuestPopupData>());
}

void MapActionBar::RefreshObjectivesMark() {
    mObjectivesMark->SetVisible(Quests().CheckQuestNotDialogDisplayed());
}

void MapActionBar::ChooseDeck() {
    IScreens::Current().ShowPopup(std::make_shared<map::DeckSelectorPopupData>(),
                                  {this, [](const project::PopupAnswer& answer) {
                                       // An answer that carries no screen leaves the player where
                                       // they are.
                                       if (const auto screen = answer.Get<EGlintModuleDefinition>())
                                           IScreens::Current().LeaveFor(*screen);
                                   }});
}

void MapActionBar::OpenMenu() { IScreens::Current().LeaveFor(EGlintModuleDefinition::MAIN_MENU); }

}  // namespace driftpeak::screen
