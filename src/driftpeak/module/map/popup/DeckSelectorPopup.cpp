/*
 * Shows the decks a player can duel with and stores the one they tap. ListDecks gathers the
 * entries, and DrawEntry makes a row for each and writes the row and its mark back into the entry.
 * OnTapped uses that to get from the tapped row to its deck, has Select store the choice, and
 * moves the mark. Two more buttons close the popup towards the deck builder or the shop.
 */
#include "driftpeak/module/map/popup/DeckSelectorPopup.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/map/popup/ListShadows.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "mobile/module/GlintModuleManager.hpp"
#include "platform/display/Quad.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen::map {

using mobile::Assets;
using platform::Make;
using project::EGlintModuleDefinition;
using project::EInstantDeckTypes;
using project::ELocalizationName;
using project::ETextColor;
using project::InventoryManagerGame;

namespace {

constexpr double LIST_X = 40;
constexpr double LIST_Y = 90;
constexpr double LIST_WIDTH = 580;
constexpr double LIST_HEIGHT = 430;
constexpr double LIST_RIM = 4;
constexpr double ROW_HEIGHT = 76;
// Comes to 624, just where the rim of the list's background ends.
constexpr double SCROLL_BAR_X = LIST_X + LIST_WIDTH + 4;

// Indexed by the numeric value of EInstantDeckTypes, so the order here must match that of the
// enum.
constexpr std::string_view ICONS[] = {"mappopup_attackico", "mappopup_defenseico", "mappopup_balanceico",
                                      "mappopup_customico"};

InventoryManagerGame& Inventory() { return common::ManagerA::Require<InventoryManagerGame>(); }

// Adds up quantities rather than entries, as one item may stand for several cards. A deck without
// an item list counts as 0, and one with too many cards is as incomplete as one with too few.
bool IsComplete(const project::Deck& deck) {
    std::int32_t count = 0;
    for (const auto& item : Inventory().GameCacheLogic().GetItemListByContainerId(deck.id).value_or(
             std::vector<core::ItemPointer>()))
        count += item->quantity;
    return count == InventoryManagerGame::DECK_SIZE;
}

}  // namespace

std::vector<DeckSelectorPopup::Entry> DeckSelectorPopup::ListDecks() {
    const auto automatic = [](EInstantDeckTypes type, std::string_view name) {
        return Entry{.type = type, .name = project::Localize(ELocalizationName::POPUP, name)};
    };
    std::vector<Entry> entries = {automatic(EInstantDeckTypes::ATTACK, "AUTO_DECK_ATTACK"),
                                  automatic(EInstantDeckTypes::DEFENSE, "AUTO_DECK_DEFENSE"),
                                  automatic(EInstantDeckTypes::BALANCED, "AUTO_DECK_BALANCE")};
    // With an own deck selected none of these three matches, as they hold only the automatic
    // types.
    for (auto& entry : entries) entry.isSelected = entry.type == project::DeckUtil::GetSelectedType();
    // The default deck is marked only while own decks are in use. Otherwise its row would be
    // marked along with that of an automatic deck.
    const bool isCustom = project::DeckUtil::GetSelectedType() == EInstantDeckTypes::CUSTOM_DECK;
    // Incomplete decks stay in the list. They are drawn grey, and OnTapped refuses them.
    for (const auto& deck : Inventory().GetCompleteDeckList())
        entries.push_back({.type = EInstantDeckTypes::CUSTOM_DECK,
                           .name = deck->deckName.value_or(""),
                           .deckId = deck->id,
                           .isValid = IsComplete(*deck),
                           .isSelected = isCustom && deck->isDefaultDeck});
    return entries;
}

void DeckSelectorPopup::Draw() {
    AddSmallBackground();
    UI().AddChild(Assets().GetImage("mappopup_deckico"))->SetPosition(-20, -20);
    AddTitle(Localize("MY DECK"));

    // The background reaches 4 beyond the list on each side: 588 by 438, placed at 36, 86.
    UI().AddChild(Assets().GetScale9Image(project::EScale9Definition::MAPPOPUP_BLUEBG,
                                          LIST_WIDTH + 2 * LIST_RIM, LIST_HEIGHT + 2 * LIST_RIM))
        ->SetPosition(LIST_X - LIST_RIM, LIST_Y - LIST_RIM);
    const auto track = UI().AddChild(Assets().GetImage("mappopup_scrollbarlongbg"));
    const auto thumb = UI().AddChild(Assets().GetImage("mappopup_scrollbarthumb"));
    track->SetPosition(SCROLL_BAR_X, LIST_Y);
    track->SetHeight(LIST_HEIGHT);
    thumb->SetPosition(SCROLL_BAR_X + (track->Width() - thumb->Width()) / 2, LIST_Y + 3);
    // The thumb travels from 93 down to 517 less its own height, which leaves 3 free at both ends
    // of the track. A thumb 60 high stops at 457.
    mList = UI().AddChild(Make<mobile::ElementScroller>(
        mobile::ElementLayout{
            .width = LIST_WIDTH, .height = LIST_HEIGHT, .align = mobile::EElementAlign::TOP},
        mobile::ScrollBar{thumb, LIST_Y + 3, LIST_Y + LIST_HEIGHT - 3 - thumb->Height(), track}));
    mList->SetPosition(LIST_X, LIST_Y);
    mList->AddEventListener(mobile::ScrollerEvent::CHILD_TAPPED, {this, &DeckSelectorPopup::OnTapped});
    mEntries = ListDecks();
    // Goes by reference, since DrawEntry fills in the visual and the mark. In a copy they would be
    // lost, and OnTapped would find no row.
    for (Entry& entry : mEntries) DrawEntry(entry);
    // Added after the list, so that the shadows lie over the rows.
    AddListShadows(UI(), "mappopup_selector", {LIST_X, LIST_Y, LIST_WIDTH, LIST_HEIGHT});

    AddIconButton("mappopup_deckbuilderbtn_ico", 150, EGlintModuleDefinition::DECK_BUILDER);
    AddIconButton("mappopup_shopbtn_ico", 280, EGlintModuleDefinition::SHOP);
    AddCloseButton();
}

void DeckSelectorPopup::DrawEntry(Entry& entry) {
    const auto row = Make<platform::DisplayContainer>();
    row->SetUseHandCursor(true);
    // A transparent quad gives the row its full 580 by 76, however short the deck's name is.
    const auto hitZone = row->AddChild(Make<platform::Quad>(LIST_WIDTH, ROW_HEIGHT));
    hitZone->SetAlpha(0);
    const auto mark = row->AddChild(Assets().GetImage("mappopup_selectedbg"));
    mark->SetWidth(LIST_WIDTH - 10);
    mark->SetPosition(5, (ROW_HEIGHT - mark->Height()) / 2);
    // Each row has a mark, shown or hidden, so a new choice only has to switch visibility and
    // nothing is drawn again.
    mark->SetVisible(entry.isSelected);
    const auto icon = row->AddChild(Assets().GetImage(ICONS[static_cast<std::size_t>(entry.type)]));
    icon->SetPosition(24, (ROW_HEIGHT - icon->Height()) / 2);
    row->AddChild(
        utils::TextFieldFromFormat({.x = 100,
                                    .width = LIST_WIDTH - 120,
                                    .height = ROW_HEIGHT,
                                    .size = 30,
                                    .color = entry.isValid ? ETextColor::WHITE : ETextColor::OPTION_GREY,
                                    .horizontal = platform::HorizontalAlign::LEFT},
                                   entry.name));
    entry.mark = mark;
    entry.visual = mList->AddChild(row);
}

void DeckSelectorPopup::AddIconButton(std::string_view icon, double y, EGlintModuleDefinition screen) {
    constexpr project::ButtonLook LOOK{
        .kind = project::ECommonButton::DARK_BLUE_BUTTON, .width = 100, .height = 100};
    // Leaves 28 between the button and the right edge: on a background 800 wide it stands at 672.
    // The handler captures the screen by value, as it runs long after this method has returned.
    const auto button = AddButton(LOOK, BackgroundWidth() - LOOK.width - 28, y, "",
                                  {this, [this, screen] { CloseWith(screen); }});
    button->SetName(std::string(icon));
    // The button stays in place but is disabled when the module manager doesn't have the screen.
    button->SetEnabled(mobile::GlintModuleManager::GetInstance().HasModule(screen));
    utils::AddIcon(*button, Assets().GetImage(icon), LOOK.width);
}

void DeckSelectorPopup::OnTapped(const mobile::ScrollerEvent& event) {
    const auto entry = std::ranges::find(mEntries, event.activeChild, &Entry::visual);
    // The tapped child may be something other than a deck's row, and is then ignored.
    if (entry == mEntries.end()) return;
    // The warning leaves both the stored choice and the marks as they were.
    if (!entry->isValid) {
        project::PopupManagerUtil::ShowWarning(
            project::Localize(ELocalizationName::DECK_BUILDER, "warning_popup_title"),
            project::Localize(ELocalizationName::DECK_BUILDER, "incorrect_selected_deck"));
        return;
    }
    Select(*entry);
    // Compares addresses, because own decks share one type and may share a name. Exactly one mark
    // stays visible.
    for (const Entry& other : mEntries) other.mark->SetVisible(&other == &*entry);
}

// An automatic deck is stored by its type alone. An own deck needs its id, and only this choice is
// reported to the quests, even when the same deck is tapped again.
void DeckSelectorPopup::Select(const Entry& entry) {
    if (entry.type != EInstantDeckTypes::CUSTOM_DECK) return project::DeckUtil::SelectType(entry.type);
    project::DeckUtil::SelectOwnDeck(entry.deckId);
    project::LocalQuestActionListener::Notify(project::ActionTypes::TUTORIAL,
                                              project::QuestTargetTypes::FRONTEND_VALUE, 1);
}

}  // namespace driftpeak::screen::map
