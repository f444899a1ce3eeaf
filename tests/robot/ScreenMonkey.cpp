/*
 * Plays a seeded series of random taps, drags, typing and Back presses on one screen, and audits
 * the player's possessions after each. Play brings the screen back before each action, DoSomething
 * picks the action, and Touch remembers what the button under the finger offers. Check then
 * compares a fresh count with the last one, less the rewards that OnReward has gathered from
 * bundle events meanwhile. What is left must be empty, or match a purchase, a craft, a sale or new
 * opponents. FillPurse sets the count that the first Check starts from, so it has to run before
 * any touch.
 */
#include "robot/ScreenMonkey.hpp"

#include <SDL_keycode.h>

#include <algorithm>
#include <iostream>
#include <limits>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/module/GlintModuleManager.hpp"
#include "platform/input/KeyEvent.hpp"
#include "robot/DuelPlayer.hpp"
#include "util/number/NumberStringUtil.hpp"

namespace robot {

using common::ManagerA;
using driftpeak::core::CurrencyTypes;
using driftpeak::project::EGlintModuleDefinition;
using driftpeak::project::IScreens;
using platform::Point;
namespace core = driftpeak::core;
namespace {

constexpr std::string_view BUY = "buy ";
constexpr int DRAWN_ONE_IN_WHEN_TOUCHED = 30;

platform::Stage& Stage() { return platform::Runtime::Current().stage; }
auto& Bundles() { return ManagerA::Require<project::BundleManagerProject>(); }

// The button that buys something at a point. Null if there is none.
platform::DisplayPointer FindBuyButton(Point point) {
    // The hit may be a label or picture within the button, so this climbs the parents until a name
    // begins with "buy ".
    platform::DisplayObject* part = Stage().HitTest(point);
    while (part && !part->Name().starts_with(BUY)) part = part->Parent();
    // HitTest gives a raw pointer. The shared one keeps the button alive while Touch uses it.
    return part ? std::static_pointer_cast<platform::DisplayObject>(part->shared_from_this()) : nullptr;
}

// Text that Touch looks for on the button, so it has to be formatted as the shop shows it. Reads
// the first conversion only, and needs at least one.
std::string PriceOf(const project::ShopItem& shopItem) {
    return util::NumberStringUtil::AddCommaSeperator(shopItem.shopItemConversions.front()->cost);
}

// The whole change must equal that of a single recipe, which is why possessions are counted after
// every touch and not once in a while.
bool IsCraft(const Possessions& change) {
    return std::ranges::any_of(ManagerA::Require<project::CraftingManagerKX>().CacheLogic().GetRecipeList(),
                               [&](const auto& recipe) { return ChangeBy(*recipe) == change; });
}

bool IsCovered() {
    return mobile::LayerElementManager::GetLayer(project::EElementLayerList::TRANSITION).NumChildren() > 0;
}

}  // namespace

ScreenMonkey::ScreenMonkey(test::Screen& screen, EGlintModuleDefinition module)
    : mScreen(screen),
      mModule(module),
      mOnReward{platform::UNOWNED, [this](const core::BundleEvent& event) { OnReward(event); }} {
    // The handler's lambda holds this object, so the destructor has to remove the same handler.
    Bundles().AddEventListener(core::BundleEvent::BUNDLE_CONSUMED, mOnReward);
}

ScreenMonkey::~ScreenMonkey() {
    Bundles().RemoveEventListener(core::BundleEvent::BUNDLE_CONSUMED, mOnReward);
}

bool ScreenMonkey::Play(int count) {
    constexpr int PURSE_LASTS = 250;
    mScreen.DrawOneIn(DRAWN_ONE_IN_WHEN_TOUCHED);
    std::string fault;
    for (int i = 0; i < count && fault.empty(); ++i) {
        // True for i = 0, 250, 500 and so on: the first touch already has a purse and a fresh
        // count.
        if (i % PURSE_LASTS == 0) FillPurse();
        fault = Return() ? DoSomething() : "the screen doesn't come";
        if (!fault.empty()) std::cerr << "Touch " << i + 1 << ": " << fault << '\n';
    }
    // Tried only after a faultless run. After a fault the screen stays as it is, for the picture
    // that main takes of a failed step.
    if (fault.empty() && !Leave()) std::cerr << (fault = "There is no way back") << '\n';
    mScreen.DrawOneIn(DRAWN_ONE_IN);
    for (const auto& [what, times] : mDone) std::cout << times << " x " << what << '\n';
    return fault.empty();
}

// --- Touches ---

std::string ScreenMonkey::DoSomething() {
    const std::size_t chance = Draw(100);
    // Drawn even if the action needs no point.
    const Point point = AnyPoint();
    std::string fault;
    if (chance < 10) {
        // With no buy button found, this is a plain tap at the point drawn above.
        const Point button = AnyBuyButton().value_or(point);
        fault = Touch(button, button);
    } else if (chance < 50) {
        fault = Touch(point, point);
    } else if (chance < 65) {
        fault = Touch(point, point);
        // The books are checked between the two taps, so each is judged by the offer under it at
        // that moment.
        if (fault.empty()) fault = Touch(point, point);
    } else if (chance < 85) {
        fault = Touch(point, AnyPoint());
    } else if (chance < 90) {
        Stage().OnText("Storm " + std::to_string(Draw(100)));
        Stage().OnKey(platform::KeyEvent::KEY_DOWN, SDLK_RETURN);
    } else if (chance < 97) {
        // Asks CanTap first, as a tap by name that reaches nothing counts as a failed test. One
        // popup at most is closed each time.
        for (const char* const close : {"popup_close_btn", "common_close_btn"})
            if (IScreens::Current().IsPopupDisplayed() && mScreen.CanTap(close)) {
                mScreen.TapOn(close);
                break;
            }
    } else {
        Stage().OnKey(platform::KeyEvent::KEY_UP, SDLK_ESCAPE);
    }
    constexpr std::size_t LONG = 8000;  // milliseconds, in which a booster is opened
    // One action in about a hundred is followed by up to 8 seconds, the others by less than 300
    // ms.
    mScreen.Step(static_cast<double>(Draw(chance == 0 ? LONG : 300)));
    // Counts once more, now without an offer, for what changed while time passed or through keys
    // and popups.
    return fault.empty() ? Check() : fault;
}

std::string ScreenMonkey::Touch(Point from, Point to) {
    const auto button = FindBuyButton(from);
    // Looked up before the tap, which may change the screen. "buy 12" gives the item 12. Without
    // an item, the price isn't compared, and a purchase isn't accepted as a reason for a change.
    const auto offer = button ? ManagerA::Require<project::ShopManagerProject>().GetShopItem(
                                    std::stoi(button->Name().substr(BUY.size())))
                              : nullptr;
    if (offer && !test::Find(button, PriceOf(*offer))) return '"' + button->Name() + "\" shows another price";
    if (from == to)
        mScreen.Tap(from);
    else
        mScreen.Drag(from, to);
    return Check(offer.get());
}

// --- What they do ---

std::string ScreenMonkey::Check(const project::ShopItem* offer) {
    // Example: 500 coins before, 520 now and a reward of 100 give 520 - 500 - 100 = -80, which a
    // price of 80 has to explain.
    const Possessions now = CountPossessions();
    const Possessions change = Subtract(Subtract(now, mPossessions), mRewards);
    // Count and rewards start anew together. If only one did, a reward would be counted twice or
    // not at all.
    mPossessions = now;
    mRewards.clear();
    for (const auto& [id, quantity] : now)
        if (quantity < 0) return "less than nothing is left: " + ToText({{id, quantity}});
    // A buy button that sells nothing is no fault, for instance when the player can't pay.
    if (change.empty()) return "";
    const char* const what = offer && IsPurchase(*offer, change) ? "a purchase"
                             : IsCraft(change)                   ? "a craft"
                             : IsSale(change)                    ? "a sale"
                             : IsNewSet(change)                  ? "new opponents"
                                                                 : nullptr;
    if (!what)
        return (offer ? "not what \"buy " + std::to_string(offer->id) + "\" offers: "
                      : "nobody has offered this: ") +
               ToText(change);
    ++mDone[what];
    return "";
}

void ScreenMonkey::OnReward(const core::BundleEvent& event) {
    if (event.productsData.empty()) return;
    const auto bundle = Bundles().GetBundleTemplate(event.productsData.front()->bundleTemplateId);
    // Shop bundles are left to Check, which compares them with the offer. As rewards they would be
    // subtracted, and only the price would remain.
    if (!bundle || bundle->bundleTypeId == core::BundleTypes::SHOP_BUNDLE) return;
    for (const auto& [id, quantity] : ProductsOf(*bundle)) mRewards[id] += quantity;
    ++mDone["a reward"];
}

// Gives the player a random amount of each currency, sometimes nearly none.
void ScreenMonkey::FillPurse() {
    constexpr std::size_t MOST = 100'000;
    auto& purse = ManagerA::Require<project::CurrencyManagerProject>();
    for (const auto currency : {CurrencyTypes::RMT, CurrencyTypes::CARD_PIECE, CurrencyTypes::INGAME}) {
        purse.UpdateCurrency(currency, purse.GetAmount(currency), project::MoneyTypes::MONEY_BUY);
        // Drawing within a draw favours small amounts: if both draws fall in the middle, the first
        // gives 50,000 and the second 25,000 of it.
        purse.UpdateCurrency(currency, static_cast<std::int32_t>(Draw(Draw(MOST) + 1)),
                             project::MoneyTypes::MONEY_SELL);
    }
    // The new money is no reward and no sale, so it goes into the count before the next Check sees
    // it.
    mPossessions = CountPossessions();
    mRewards.clear();
}

// --- Ways ---

bool ScreenMonkey::IsThere() const {
    const auto& manager = mobile::GlintModuleManager::GetInstance();
    return manager.MainModuleDefinition() == mModule && manager.CurrentMainModule() &&
           manager.CurrentMainModule()->IsReady() && !IsCovered() && !mScreen.Shows("Loading...");
}

bool ScreenMonkey::Return() {
    return WaitUntil(mScreen, [this] {
        // Asked again at each turn of the wait, so a touch that leads away late is also undone.
        if (IScreens::Current().MainModule() != mModule) IScreens::Current().LeaveFor(mModule);
        return IsThere();
    });
}

bool ScreenMonkey::Leave() {
    // This may take long, as a booster can't be left before its cards have been loaded and shown.
    return WaitUntil(mScreen, [this] {
        if (IScreens::Current().MainModule() != mModule) return true;
        // Back is pressed every 500 ms until another main module is there, as one press may not be
        // enough.
        IScreens::Current().Back();
        mScreen.Step(500);
        return false;
    });
}

std::size_t ScreenMonkey::Draw(std::size_t count) {
    // Cuts off the fraction: 0.37 of 100 gives 37. The result stays below count as long as Next
    // stays below 1.
    return static_cast<std::size_t>(mRandom.Next() * static_cast<double>(count));
}

// Chooses a point: the one on the smallest object, out of a few random ones. Otherwise, hardly any button
// would be touched.
Point ScreenMonkey::AnyPoint() {
    constexpr int POINTS = 6;
    Point best;
    double smallest = std::numeric_limits<double>::max();
    for (int i = 0; i < POINTS; ++i) {
        const Point point{mRandom.Next() * Stage().StageWidth(), mRandom.Next() * Stage().StageHeight()};
        const auto* const part = Stage().HitTest(point);
        // A point that hits nothing gets the size to beat, and so is passed over. If all six miss,
        // the default point is returned.
        const double size = part ? part->Width() * part->Height() : smallest;
        if (size >= smallest) continue;
        smallest = size;
        best = point;
    }
    return best;
}

std::optional<Point> ScreenMonkey::AnyBuyButton() {
    // Up to 50 calls of six points each, so a screen without buy buttons costs 300 hit tests.
    constexpr int POINTS = 50;
    for (int i = 0; i < POINTS; ++i) {
        const Point point = AnyPoint();
        if (FindBuyButton(point)) return point;
    }
    return std::nullopt;
}

}  // namespace robot
