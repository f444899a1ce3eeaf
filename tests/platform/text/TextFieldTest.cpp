/*
 * Checks how text is laid out, drawn and edited. Most tests use a font of plain squares whose
 * measures are round numbers, so bounds and pixels can be worked out by hand; a few use vector
 * letters. TextFieldTest covers lines, kerning, ranges, outlines and fading. TextInputTest builds
 * on it, sends taps, keys and text through the stage as a user would, and compares the text, the
 * caret and the events that were told.
 */
#include "platform/text/TextField.hpp"

#include <gmock/gmock.h>

#include "platform/base/Bytes.hpp"
#include "platform/text/BitmapFont.hpp"
#include "platform/text/Fonts.hpp"
#include "platform/text/TextInput.hpp"
#include "support/Picture.hpp"
#include "support/Screen.hpp"

namespace platform {
namespace {

using test::BLUE, test::GREEN, test::RED;
using testing::ElementsAre;

// A font of one letter and a space, each 10 wide and 10 high. Two letters side by side stand 2 closer.
std::shared_ptr<Font> MakeFont(double pageScale = 1) {
    // The letter is a square of 8 with an offset of 1, which leaves one empty point on each side
    // of its cell of 10. In a pair the second letter starts at 8 instead of 10.
    const std::string description = R"(<font>
        <info face="Squares" size="-10"/><common lineHeight="10" base="8"/>
        <chars count="2">
            <char id="65" x="0" y="0" width="8" height="8" xoffset="1" yoffset="1" xadvance="10"/>
            <char id="32" x="0" y="0" width="0" height="0" xadvance="10"/>
        </chars>
        <kernings><kerning first="65" second="65" amount="-2"/></kernings>
    </font>)";
    // The page is one white square of 10 x 10 pixels, so letters are solid and take exactly the
    // colour of their format.
    return BitmapFont::Read(ToBytes(description), MakeTexture(test::Paint({{WHITE}}, 10), pageScale));
}

class TextFieldTest : public testing::Test {
protected:
    TextFieldTest() { runtime.fonts.Register("Squares", MakeFont()); }

    // Puts a field at 0, 0 of the stage, always in the font of squares. A size of 12 counts as not
    // chosen and becomes 10, the font's own size; a test can therefore not ask for 12 here.
    std::shared_ptr<TextField> Add(double width, double height, const std::string& text,
                                   TextFormat format = {}) {
        format.font = "Squares";
        format.size = format.size == 12 ? 10 : format.size;
        return runtime.stage->AddChild(Make<TextField>(width, height, text, format));
    }

    test::TestRuntime runtime;
    test::Screen screen{runtime};
};

TEST_F(TextFieldTest, PlacesLines) {
    // Three cells make 30 x 10. Centred in 100 x 50, this leaves (100 - 30) / 2 = 35 and (50 - 10)
    // / 2 = 20.
    const Rectangle centred = Add(100, 50, "A A")->TextBounds();
    EXPECT_EQ(centred, (Rectangle{35, 20, 30, 10}));
    const auto field =
        Add(45, 100, "AA A A\nA",
            {.size = 20, .horizontal = HorizontalAlign::RIGHT, .vertical = VerticalAlign::BOTTOM});
    // At size 20 a pair is 40 - 4 = 36 wide. Even "A A" needs 60 and does not fit into 45, so
    // there are four lines of 20. Right and bottom alignment give 45 - 36 = 9 and 100 - 80 = 20.
    EXPECT_EQ(field->TextBounds(), (Rectangle{9, 20, 36, 80}));
    // A word that does not fit is cut, or all is made smaller.
    field->SetText("AAAA");
    // Four letters need 68, three need 52, so the word is cut into two lines of two letters.
    EXPECT_EQ(field->TextBounds().height, 40);
    field->ChangeFormat([](TextFormat& format) { format.shrinksToFit = true; });
    // One line takes 3.4 times its size. 45 / 3.4 is 13.2, and the size goes down to 13. With a
    // width of 100 the 68 points fit again, and the full size returns.
    EXPECT_EQ(field->TextBounds().height, 13);
    field->SetWidth(100);
    EXPECT_EQ(field->TextBounds().height, 20);
}

TEST_F(TextFieldTest, KernsLettersWithTheirNeighbours) {
    Add(60, 10, "AA A", {.color = RED, .horizontal = HorizontalAlign::LEFT});
    std::string row;
    for (double x = 0; x < 40; ++x) row += screen.ColorAt({x, 5}) == RED ? 'A' : ' ';
    // The pair fills 1 to 16 without a gap, as the second letter starts at 8. The space moves on
    // from 18 to 28, and the last letter fills 29 to 36: nothing is drawn closer across a space.
    EXPECT_EQ(row, " AAAAAAAAAAAAAAAA            AAAAAAAA   ");
}

TEST_F(TextFieldTest, CutsLettersFromPagesOfAnyScale) {
    // The scale of the page must not change which part of it is cut out for the letter.
    for (const double scale : {1.0, 2.0})
        EXPECT_EQ(MakeFont(scale)->GetGlyph(U'A', 10, false, 1).texture->Region(), (Rectangle{0, 0, 8, 8}));
}

TEST_F(TextFieldTest, DrawsVectorLettersPixelByPixel) {
    const auto font = runtime.fonts.Find("");
    for (const double pixelScale : {1.0, 1.40625, 0.7}) {
        const Glyph glyph = font->GetGlyph(U'A', 16, false, pixelScale);
        // The letter's texture must have exactly as many pixels as the letter covers on the
        // screen, also at uneven scales. Otherwise it would be stretched and blurred.
        EXPECT_DOUBLE_EQ(glyph.area.width * pixelScale, glyph.texture->Region().width) << pixelScale;
    }
    // Very large letters are drawn smaller, and then enlarged.
    EXPECT_GT(font->GetGlyph(U'A', 1000, false, 1).area.height, 900);
}

TEST_F(TextFieldTest, KeepsLettersInPlaceWhileTheirCardTurns) {
    // The line of 10 stands at (16 - 10) / 2 = 3, so the square fills the rows 4 to 11. The test
    // looks at row 3, just above it, and at row 11, its last, and neither may change when the
    // field gets narrow.
    const auto field = Add(10, 16, "A", {.color = RED});
    for (const double scale : {1.0, 0.1}) {
        field->SetScaleX(scale);
        EXPECT_EQ(screen.ColorAt({0.5 + 5 * scale, 3}), 0u) << scale;
        EXPECT_EQ(screen.ColorAt({5 * scale, 11}), RED) << scale;
    }
}

TEST_F(TextFieldTest, CentresLettersThatTheFontKeepsApart) {
    runtime.stage->AddChild(Make<TextField>(100, 80, "I", TextFormat{.size = 40, .color = RED}));
    std::vector<int> rows;
    for (int y = 0; y < 80; ++y)
        if (screen.ColorAt({50, static_cast<double>(y)}) == RED) rows.push_back(y);
    // Stops the test here, since front and back must not be called on an empty list.
    ASSERT_FALSE(rows.empty());
    // Compares the empty rows above the letter with those below it. They may differ by 7, as the
    // height of a line is not that of its letters.
    EXPECT_NEAR(rows.front(), 79 - rows.back(), 7);
}

TEST_F(TextFieldTest, DrawsEdgesEvenlyAroundLetters) {
    const auto field =
        runtime.stage->AddChild(Make<TextField>(40, 80, "I", TextFormat{.size = 40, .color = RED}));
    field->SetOutline(TextOutline{BLUE, 4});
    std::string row;
    for (double x = 0; x < 40; ++x) {
        const Color color = screen.ColorAt({x, 40});
        row += color == RED ? 'I' : color == BLUE ? '-' : ' ';
    }
    // At least three clearly blue pixels on each side of the letter. The single pixels left open
    // in between may mix two colours.
    EXPECT_THAT(row, testing::ContainsRegex(" ---+ ?I+ ?---+ "));
}

TEST_F(TextFieldTest, ColoursAndUnderlinesRanges) {
    const auto field = Add(40, 10, "A A", {.color = RED, .horizontal = HorizontalAlign::LEFT});
    // Ranges end before their second number, and a later one wins where they overlap: the last
    // letter, at index 2, becomes blue.
    field->SetRangeColor(0, 3, GREEN);
    field->SetRangeColor(2, 3, BLUE);
    field->SetRangeUnderlined(1, 2);
    EXPECT_EQ(screen.ColorAt({5, 5}), GREEN);
    EXPECT_EQ(screen.ColorAt({25, 5}), BLUE);
    EXPECT_EQ(screen.ColorAt({15, 5}), 0u);
    // The underline takes the colour of its range, even beneath a space, which has no pixels of
    // its own.
    EXPECT_EQ(screen.ColorAt({15, 9}), GREEN);
    // When a text is set, its coloured ranges end, even if it is the same text.
    field->SetText("A A");
    EXPECT_EQ(screen.ColorAt({5, 5}), RED);
    EXPECT_EQ(screen.ColorAt({15, 9}), 0u);
}

TEST_F(TextFieldTest, FadesWithItsOutlineAsOnePicture) {
    const auto field = Add(20, 20, "A", {.color = GREEN});
    field->SetOutline(TextOutline{RED, 2});
    field->SetAlpha(0.5);
    // The letter covers its outline first, and the result is faded as a whole. Faded one by one,
    // the red beneath would shine through the green.
    EXPECT_EQ(screen.ColorAt({10, 10}), 0x008000u);
    EXPECT_EQ(screen.ColorAt({4, 10}), 0x800000u);
    // The picture follows every change.
    field->SetPosition(30, 0.4);
    // The letter stands 6 to 14 points into its field, so after the move it covers 36 to 44, and
    // its old place is empty.
    EXPECT_EQ(screen.ColorAt({40, 10}), 0x008000u);
    EXPECT_EQ(screen.ColorAt({10, 10}), 0u);
    field->SetRangeColor(0, 1, BLUE);
    EXPECT_EQ(screen.ColorAt({40, 10}), 0x000080u);
    field->SetOutline(std::nullopt);
    field->SetShadow(TextShadow{.color = RED, .x = 8, .y = 0});
    // The shadow lies 8 points to the right, from 44 to 52, directly beside the letter.
    EXPECT_EQ(screen.ColorAt({50, 10}), 0x800000u);
    field->SetScale(2);
    // At twice the size the letter covers 42 to 58, and its shadow 58 to 74.
    EXPECT_EQ(screen.ColorAt({50, 20}), 0x000080u);
    EXPECT_EQ(screen.ColorAt({70, 20}), 0x800000u);
}

TEST_F(TextFieldTest, FollowsTheFontOfItsName) {
    // The name is not registered yet, so the field measures with another font. It must notice the
    // registration by itself, without its text or format being set again.
    const auto field = Make<TextField>(100, 20, "A", TextFormat{.font = "Later", .size = 10});
    const double before = field->TextBounds().width;
    runtime.fonts.Register("Later", MakeFont());
    EXPECT_NE(field->TextBounds().width, before);
    EXPECT_EQ(field->TextBounds().width, 10);
    // A description without size and line height gives no font, and neither does text that is no
    // XML. Both return null instead of throwing.
    EXPECT_FALSE(BitmapFont::Read(ToBytes("<font><chars/></font>"), PlaceholderTexture()));
    EXPECT_FALSE(BitmapFont::Read(ToBytes("no font"), PlaceholderTexture()));
}

// The input covers 100 to 300 across and 100 to 130 down, which is what the taps below aim at.
// Opening, closing and enter are noted in told in the order in which they happen.
class TextInputTest : public TextFieldTest {
protected:
    TextInputTest() {
        input->SetPosition(100, 100);
        for (const EventType type :
             {TextInputEvent::KEYBOARD_OPENING, TextInputEvent::KEYBOARD_CLOSED, TextInputEvent::ENTER})
            input->AddEventListener(type, [&](Event& event) { told.emplace_back(event.Type().Text()); });
    }

    void Press(SDL_Keycode key, std::uint16_t modifiers = KMOD_NONE) {
        runtime.stage->OnKey(KeyEvent::KEY_DOWN, key, modifiers);
    }

    const std::shared_ptr<TextInput> input = runtime.stage->AddChild(Make<TextInput>(200, 30));
    std::vector<std::string> told;
};

TEST_F(TextInputTest, TakesWhatIsTyped) {
    input->SetMaxLength(5);
    screen.Tap({150, 115});
    runtime.stage->OnText("Drift");
    // The field is full with five letters, so nothing of this is taken.
    runtime.stage->OnText("peak");
    Press(SDLK_BACKSPACE);
    EXPECT_EQ(input->Text(), "Drif");
    Press(SDLK_a, KMOD_LCTRL);
    Press(SDLK_c, KMOD_LCTRL);
    runtime.stage->OnText("ż");
    Press(SDLK_v, KMOD_LCTRL);
    // The typed letter replaces the whole selection, and the paste then adds four. This makes five
    // letters but six bytes, so the limit counts letters.
    EXPECT_EQ(input->Text(), "żDrif");
    Press(SDLK_HOME);
    Press(SDLK_RIGHT);
    // The caret stands behind the first letter; this selects "Dr", which the next key deletes at
    // once.
    for (int i = 0; i < 2; ++i) Press(SDLK_RIGHT, KMOD_LSHIFT);
    Press(SDLK_DELETE);
    EXPECT_EQ(input->Text(), "żif");
    EXPECT_EQ(input->Caret(), 1u);
    // With a selection, an arrow key goes to that end of it instead of moving by one letter.
    for (const auto& [key, caret] : {std::pair{SDLK_LEFT, 0u}, {SDLK_RIGHT, 3u}}) {
        input->SelectAll();
        Press(key);
        EXPECT_EQ(input->Caret(), caret);
    }
    // In a field of one line, Return ends the input: the keyboard closes, and what is typed
    // afterwards is lost.
    Press(SDLK_RETURN);
    runtime.stage->OnText("x");
    EXPECT_EQ(input->Text(), "żif");
    EXPECT_THAT(told, ElementsAre("softKeyboardActivating", "enter", "softKeyboardDeactivate"));
}

TEST_F(TextInputTest, IsSelectedWholeByTheFirstTap) {
    input->SetText("A A");
    screen.Drag({200, 115}, {203, 115});  // a finger that moves by a few points still taps
    runtime.stage->OnText("AAA");
    EXPECT_EQ(input->Text(), "AAA");
    // The field has the focus by now, so a second tap sets the caret and no longer selects the
    // whole text.
    screen.Tap({105, 115});
    EXPECT_EQ(input->Caret(), 0u);
}

TEST_F(TextInputTest, TakesOnlyWhatItMay) {
    input->SetRestrict([](char32_t letter) { return letter >= '0' && letter <= '9'; });
    input->SetDisplayAsPassword(true);
    input->SetFocus();
    // Letters are tested one by one: the "a" is left out, and the digits around it are kept.
    runtime.stage->OnText("1a2");
    EXPECT_EQ(input->Text(), "12");
    Press(SDLK_a, KMOD_LCTRL);
    Press(SDLK_x, KMOD_LCTRL);
    runtime.stage->OnText("3");
    Press(SDLK_v, KMOD_LCTRL);
    EXPECT_EQ(input->Text().find('1'), std::string::npos) << "nobody reads a password from the clipboard";
    input->SetEditable(false);
    const std::string text = input->Text();
    runtime.stage->OnText("4");
    Press(SDLK_BACKSPACE);
    EXPECT_EQ(input->Text(), text);
}

TEST_F(TextInputTest, TakesSeveralLines) {
    input->SetFormat({.font = "Squares", .size = 10, .horizontal = HorizontalAlign::LEFT});
    input->SetMultiline(true);
    input->SetFocus();
    runtime.stage->OnText("A A A");
    Press(SDLK_RETURN);
    EXPECT_TRUE(input->HasFocus());
    // Five letters and the line break. In a field of several lines, Return is part of the text and
    // keeps the focus.
    EXPECT_EQ(input->Caret(), 6u);
    runtime.stage->OnText("\nA A");
    EXPECT_EQ(input->Text(), "A A A\n\nA A");
    struct Case {
        SDL_Keycode key;
        std::size_t caret;
    };
    // The lines start at 0, 6 and 7, and the second is empty. Going up from 10 passes through it,
    // and the caret then arrives at 0: the earlier column is not remembered. Up in the first line
    // changes nothing.
    for (const auto& [key, caret] : {Case{SDLK_UP, 6},
                                     {SDLK_UP, 0},
                                     {SDLK_UP, 0},
                                     {SDLK_END, 5},
                                     {SDLK_DOWN, 6},
                                     {SDLK_DOWN, 7},
                                     {SDLK_END, 10},
                                     {SDLK_HOME, 7}}) {
        Press(key);
        EXPECT_EQ(input->Caret(), caret) << key;
    }
    screen.Tap({121, 101});  // in the first line
    // The tap is 21 points into the field, nearest to the border at 20 between the second and the
    // third letter.
    EXPECT_EQ(input->Caret(), 2u);
}

TEST_F(TextInputTest, LetsAListenerShortenTheText) {
    // The text becomes shorter than the caret's place while the input is still telling of the
    // change. The caret must come back from 5 to 3, so that Backspace then removes the "i".
    input->AddEventListener(TextInputEvent::CHANGE, [&] { input->SetText(input->Text().substr(0, 3)); });
    input->SetFocus();
    runtime.stage->OnText("Drift");
    Press(SDLK_BACKSPACE);
    EXPECT_EQ(input->Text(), "Dr");
}

TEST_F(TextInputTest, TellsOfKeysWhileItHasTheFocus) {
    for (const EventType type : {KeyEvent::KEY_DOWN, KeyEvent::KEY_UP})
        input->AddEventListener(type, [&](Event& event) { told.emplace_back(event.Type().Text()); });
    const auto type = [&] {
        Press(SDLK_x);
        runtime.stage->OnKey(KeyEvent::KEY_UP, SDLK_x);
    };
    // Without the focus the same keys are not told to the input.
    type();
    input->SetFocus();
    type();
    EXPECT_THAT(told, ElementsAre("softKeyboardActivating", "keyDown", "keyUp"));
}

TEST_F(TextInputTest, KeepsTheKeyboardUntilItIsLeft) {
    screen.Tap({150, 115});
    // A tap within a field that already has the focus must not open the keyboard a second time.
    screen.Tap({160, 115});
    EXPECT_THAT(told, ElementsAre("softKeyboardActivating"));
    screen.Tap({500, 500});
    EXPECT_THAT(told, ElementsAre("softKeyboardActivating", "softKeyboardDeactivate"));
    input->SetFocus();
    input->RemoveFromParent();
    // Opening and closing once more makes four: removing a field from the stage closes its
    // keyboard, too.
    EXPECT_EQ(told.size(), 4u);
    EXPECT_FALSE(runtime.stage->HasTextFocus());

    // One keyboard closes before the next opens, which may never come to it.
    runtime.stage->AddChild(input)->SetFocus();
    const auto other = runtime.stage->AddChild(Make<TextInput>(200, 30));
    other->AddEventListener(TextInputEvent::KEYBOARD_OPENING, [&] {
        told.emplace_back("other");
        // The field leaves the stage while its keyboard is just opening, so it must not get the
        // focus afterwards.
        other->RemoveFromParent();
    });
    other->SetFocus();
    EXPECT_EQ(told.back(), "other");
    EXPECT_FALSE(other->HasFocus());
}

}  // namespace
}  // namespace platform
