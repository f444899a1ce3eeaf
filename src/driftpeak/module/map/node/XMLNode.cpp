/*
 * Gives map nodes their shared behaviour: reads typed values out of text properties, hangs
 * pictures and labels over the node's clip, and turns touches into node events. SetPropertyList
 * keeps the energy cost and the links, and GetDuelData later joins that cost with freshly read
 * properties and the record. Overlays, labels, face and pulse are placed through AddToNode.
 * Pressing and dimming treat the clip and the optional face as one.
 */
#include "driftpeak/module/map/node/XMLNode.hpp"

#include <algorithm>
#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>

#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "platform/base/Text.hpp"
#include "scrollingengine2d/resource/ScrollingAssetManager.hpp"

namespace driftpeak::screen::map {

using platform::TouchEvent;
using platform::TouchPhase;

void XMLNode::OnCreated() {
    WorldObject::OnCreated();
    Clip().SetName("node " + Name());
    Clip().SetUseHandCursor(true);
    Clip().AddEventListener(TouchEvent::TOUCH, {this, &XMLNode::OnTouch});
}

void XMLNode::SetPropertyList(const Properties& properties) {
    WorldObject::SetPropertyList(properties);
    mEnergyCost = GetInteger("energycost");
    mNodeLink = GetNodeNames("nodelink");
}

std::int32_t XMLNode::LeadingInteger(const std::string& text) { return platform::LeadingInteger(text); }

std::int32_t XMLNode::GetInteger(std::string_view property) const {
    return platform::ToInt32(GetNumber(property));
}

double XMLNode::GetNumber(std::string_view property) const {
    return platform::TextToNumber(GetProperty(property));
}

XMLNode::Names XMLNode::GetList(std::string_view property) const {
    Names names;
    // Neighbouring commas aren't merged, so "3,,5" gives three entries and the later ones keep
    // their places.
    boost::split(names, GetProperty(property), boost::is_any_of(","));
    return names;
}

std::vector<std::int32_t> XMLNode::GetIntegerList(std::string_view property) const {
    std::vector<std::int32_t> numbers;
    for (const std::string& text : GetList(property))
        numbers.push_back(platform::ToInt32(platform::TextToNumber(text)));
    return numbers;
}

XMLNode::Names XMLNode::GetNodeNames(std::string_view property) const {
    Names names = GetList(property);
    // Only the exact text "0" and empty entries go: "4,0,7" gives "4" and "7", while "00" would
    // stay as a name.
    std::erase_if(names, [](const std::string& name) { return name.empty() || name == "0"; });
    return names;
}

// The cost comes from the last SetPropertyList and the record from the last SetBDStoryNode, so
// call those first. A record set afterwards doesn't replace the one in data already handed out.
DuelData XMLNode::GetDuelData() const {
    DuelData duel;
    duel.aiMissRatio = GetNumber("aimissratio");
    duel.characterId = GetIntegerList("characterid");
    duel.computerFieldInactive = GetIntegerList("computerfieldenactive");
    duel.playerFieldInactive = GetIntegerList("playerfieldenactive");
    duel.deckId = GetIntegerList("deckid");
    duel.aiPowerUpId = GetIntegerList("powerupid");
    duel.reward = duel::Treasure{.energyReward = GetInteger("energyreward"),
                                 .moneyReward = GetInteger("moneyreward"),
                                 .hardMoneyReward = GetInteger("hardmoneyreward"),
                                 .powerUpIdReward = GetInteger("powerupreward"),
                                 .cardIdReward = GetInteger("cardreward"),
                                 .pieceReward = GetInteger("piecereward")};
    duel.stringId = GetList("stringid");
    duel.time = GetInteger("timer");
    duel.cardGameContext = duel::ECardGameContext::DUEL_CONTEXT;
    duel.friendQuantity = GetInteger("friendqt");
    duel.nodeType = static_cast<std::int32_t>(mType);
    duel.bdStoryNode = mStoryNode;
    duel.energyCost = mEnergyCost;
    duel.nodeName = Name();
    return duel;
}

// Throws std::bad_cast if the node's visual isn't a movie clip, as the cast is to a reference.
platform::MovieClip& XMLNode::Clip() const { return dynamic_cast<platform::MovieClip&>(*Visual()->Visual()); }

std::shared_ptr<platform::MovieClip> XMLNode::AddOverlay(std::string_view clip, double x, double y) {
    auto overlay = scrolling::ScrollingAssetManager::GetInstance().GetMovieClip(clip);
    AddToNode(overlay, x, y);
    return overlay;
}

void XMLNode::AddFace(std::string_view picture) {
    constexpr platform::Point PLACE{13, 8.5};
    mFace = scrolling::ScrollingAssetManager::GetInstance().GetImage(picture);
    AddToNode(mFace, PLACE.x, PLACE.y);
}

void XMLNode::AddToNode(const platform::DisplayPointer& object, double x, double y) {
    // The object joins the visual's container, not the clip, so the node's own place has to be
    // added: on a node at 300, 200 the check mark's 52, 37 becomes 352, 237.
    object->SetPosition(X() + x, Y() + y);
    // Otherwise a label or sign lying over the clip would take touches that OnTouch waits for on
    // the clip.
    object->SetTouchable(false);
    Visual()->VisualContainer().AddChild(object);
}

std::shared_ptr<platform::TextField> XMLNode::AddLabel(const utils::GlintTextFormat& format,
                                                       std::string text) {
    const auto label = utils::TextFieldFromFormat(format, std::move(text));
    AddToNode(label, format.x, format.y);
    return label;
}

void XMLNode::ShowOpen(bool isOpen) {
    constexpr platform::Color OPEN = 0xFFFFFF;
    constexpr platform::Color CLOSED = 0x9AA2C0;
    Clip().SetColor(isOpen ? OPEN : CLOSED);
    if (mFace) mFace->SetColor(isOpen ? OPEN : CLOSED);
}

void XMLNode::ShowPulse(bool isVisible) {
    // Leaves a running pulse alone, so repeated calls neither restart it nor stack a second one.
    if (isVisible == (mPulse != nullptr)) return;
    if (!isVisible) return std::exchange(mPulse, nullptr)->Discard();
    mPulse = platform::Make<NodePulse>(Clip().Width());
    AddToNode(mPulse, 0, 0);
}

void XMLNode::PulseWithoutPause() {
    // Makes the pulse if there is none, so mPulse isn't null on the next line.
    ShowPulse(true);
    mPulse->GoOnWithoutPause();
}

void XMLNode::Update() {
    if (mPulse && !mPulse->IsResting()) mPulse->Update();
}

void XMLNode::OnTouch(TouchEvent& event) {
    const platform::Point point = event.GetTouch().StagePoint();
    switch (event.TouchedPhase()) {
        case TouchPhase::BEGAN:
            DispatchEvent(NodeEvent(NodeEvent::NODE_BEGAN, point));
            return ShowPressed(true);
        case TouchPhase::MOVED:
            return DispatchEvent(NodeEvent(NodeEvent::NODE_MOVED, point));
        case TouchPhase::ENDED:
            // Listeners hear of the selection while the node still looks pressed.
            DispatchEvent(NodeEvent(NodeEvent::NODE_SELECTED, point));
            return ShowPressed(false);
        default:
            return;
    }
}

// Relies on each pressed frame following its rest frame: 4 becomes 5 on touch and goes back to 4
// on release.
void XMLNode::ShowPressed(bool isPressed) {
    constexpr double DEPTH = 5;
    const std::size_t frame = Clip().CurrentFrame();
    // Pressing stops at the last frame and releasing at frame 0. A clip with a single frame
    // therefore changes nothing, and neither the face nor the sound follows.
    if (isPressed ? frame + 1 >= Clip().NumFrames() : frame == 0) return;
    Clip().SetCurrentFrame(isPressed ? frame + 1 : frame - 1);
    if (mFace) mFace->SetY(mFace->Y() + (isPressed ? DEPTH : -DEPTH));
    if (isPressed) project::SoundManagerVEX::Play(project::ESoundEffects::BUTTON_ROLL_OVER);
}

}  // namespace driftpeak::screen::map
