#include "interface/bbt_controller.h"

#include "core/localization.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/base/clock.h"
#include "engine/base/list.h"
#include "engine/base/report.h"
#include "engine/content/strings.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/sizes.h"
#include "engine/ui/ui_rect.h"
#include "interface/dialogue_events.h"
#include "interface/gives_way.h"
#include "interface/interface_controller.h"
#include "interface/open_paper.h"
#include "interface/speaker.h"
#include "interface/tutorial_canvas.h"

#include <algorithm>
#include <limits>

namespace {

constexpr float TWEEN_DURATION = 0.4f;
constexpr float LooksWhole = 0.9f;  // of its way to being opaque
constexpr Vec2 Margins{88, 50};     // of the bubble round its text
constexpr float Gap = 4;            // below notices

// Places and games have tables of their own, which come first.
std::vector<std::string> TablesToSearch(bool isVoice) {
    if (isVoice) return {"Voiceovers"};
    std::vector<std::string> tables = BbtController::BbtTables();
    const std::string scene = SceneTransition::CurrentSceneName();
    const std::string own = SceneKind::IsGame(scene) ? "games/" + scene.substr(3) : "places/" + scene;
    if (Strings::Get().HasTable(own)) tables.insert(tables.begin(), own);
    return tables;
}

std::string Find(const std::string& key, bool isVoice) {
    const std::vector<std::string> tables = TablesToSearch(isVoice);
    const auto table = std::find_if(tables.begin(), tables.end(), [&](const std::string& name) {
        return LocalizationController::CheckLocalizedString(name, key, false);
    });
    if (table != tables.end()) return LocalizationController::GetLocalizedString(*table, key);
    std::string names;
    for (const std::string& name : tables) names += " " + name;
    Report::Warning("BbtController: Localization key '" + key + "' not found in tables:" + names);
    return "NOT FOUND!";
}

// Whoever closes a remark on a letter goes on reading it. And while there is more to say, only what lies about to be
// found can be pressed.
bool IsMeant(const SceneObject* behind, bool isMoreToSay) {
    if (isMoreToSay) return behind && Pointer::IsPressedMeanwhile(*behind);
    while (behind && !behind->Get<IPointerDown>() && !behind->Get<IPointerClick>()) behind = behind->Parent();
    return !behind || !behind->Get<IPutAwayByAnyPress>();
}

Box Subject(const SceneObject* about) {
    if (!about) about = Pointer::Get().Hovered();
    if (const auto* area = about ? about->Get<Collider2D>() : nullptr) return area->Bounds();
    if (const auto* picture = about ? about->Get<SpriteRenderer>() : nullptr) return picture->Bounds();
    if (const auto* rect = about ? about->Get<UiRect>() : nullptr) return rect->WorldBox();
    return Box::Around(Input::Get().Position(), {1, 1});
}

}  // namespace

const List<std::string>& BbtController::BbtTables() {
    static const List<std::string> Tables = {"bbt_level_1", "bbt_level_2",  "bbt_level_3",
                                             "bbt_level_4", "bbt_invzones", "bbt_features"};
    return Tables;
}

void BbtController::Init() {
    _canvasGroup = Object().Get<CanvasGroup>();
    if (auto* element = _text ? _text->Object().Get<LayoutElement>() : nullptr) _widest = element->LargestWidth();
    _lowestY = Object().LocalPosition().y;
    // Or it would lie over the next place. Whatever waits for it has ended by then.
    _leaving = SceneTransition::OnSceneLoadBegun.Listen([this](const std::string&) { HideBbt(); });
}

void BbtController::ShowBbt(const std::string& key, const std::string& table, bool isVoiceBbt,
                            std::function<void()> onGone, const std::string& face, const Ref<SceneObject>& about) {
    if (_onGone) return _next.push_back({key, table, isVoiceBbt, std::move(onGone), face});
    const bool isNew = !Object().IsActive();
    Write(!table.empty() ? LocalizationController::GetLocalizedString(table, key) : Find(key, isVoiceBbt),
          !face.empty());
    Object().SetActive(true);
    CameUp();
    const int papers = OpenPaper::CountOpened();
    if (isNew || papers != _papersBefore) FindPlace(Subject(about.Get()));  // else a talk stays where it began
    _papersBefore = papers;
    if (_speaker) _speaker->Show(face);
    _onGone = std::move(onGone);
    _sayAgain = [=] { InterfaceController::ShowBbtRequest(key, table, isVoiceBbt, {}, face, about, papers); };
    if (_isShown) _isBreak = true;
    _saidSince = Clock::Get().RealNow();
    AnimateBbt(true);
}

// On a narrow screen it leaves room for whoever says it.
void BbtController::Write(const std::string& text, bool isSeen) {
    if (!_text) return;
    _text->SetText(text);
    const float room = Room().Size().x / Object().LocalScale().x - Margins.x - (isSeen ? Speaker::Width : 0);
    if (auto* element = _text->Object().Get<LayoutElement>()) element->SetLargestWidth(std::min(_widest, room));
}

// It is looked for at the lower edge of the screen, and lies elsewhere only if it covers less of its subject there, or
// much less of whatever else is pressed or read. On an open book that may be the other page.
void BbtController::FindPlace(const Box& subject) {
    auto* const rect = Object().Get<UiRect>();
    if (!rect || !_text) return;
    const Affine &canvas = Object().GetInParents<Canvas>()->Object().ToWorld(), &parent = Object().Parent()->ToWorld();
    float highest = parent.InversePoint(canvas.Point({0, _highestY})).y;
    if (_notices) highest = std::min(highest, parent.InversePoint(_notices->WorldBox().min).y - Gap);
    const Vec2 size = Sizes::Preferred(_text->Object()) + Margins;
    const float aside = std::max((Room().Size().x - size.x * Object().LocalScale().x) / 2, 0.0f);

    constexpr float SubjectCounts = 3, Above = 0.35f, Beside = 0.05f, OtherPage = 250;
    float least = std::numeric_limits<float>::max();
    const auto consider = [&](Vec2 middle, float pivot, float price) {
        const Vec2 corner = middle - size * Vec2{0.5f, pivot};
        const Box bubble = parent.BoundsOf({corner, corner + size});
        const float wide = std::min(bubble.max.x, subject.max.x) - std::max(bubble.min.x, subject.min.x);
        const float high = std::min(bubble.max.y, subject.max.y) - std::max(bubble.min.y, subject.min.y);
        const float whole = std::min(bubble.Size().y, subject.Size().y);
        const float ofSubject = wide > 0 && high > 0 ? high / whole : 0;
        const float covered = SubjectCounts * ofSubject + NeededPart(bubble, Object()) + price;
        if (covered >= least) return;
        least = covered;
        rect->SetPivot({0.5f, pivot});
        Object().SetLocalPosition(middle);
    };
    consider({0, _lowestY}, 0, 0);
    consider({0, highest}, 1, Above);
    if (OpenPaper::HasComeSince(0))
        for (const float x : {OtherPage, -OtherPage}) consider({std::clamp(x, -aside, aside), _lowestY}, 0, Beside);
}

// Where it may lie, from one side to the other.
const UiRect& BbtController::Room() const { return Object().Parent()->Need<UiRect>(); }

// Whoever speaks appears beside it once their picture has been read.
void BbtController::StayInRoom() {
    const Box box = Object().Need<UiRect>().WorldBox(), whole = _speaker ? _speaker->With(box) : box;
    const Box room = Room().WorldBox();
    const float left = std::max(room.min.x - whole.min.x, 0.0f), right = std::max(whole.max.x - room.max.x, 0.0f);
    const float way = left > 0 && right > 0 ? (left - right) / 2 : left - right;
    if (way != 0) Object().SetPosition(Object().Position() + Vec3(way, 0));
}

void BbtController::AnimateBbt(bool toShow) {
    _isGoing = !toShow;
    _goesSince = Clock::Get().Now();
    _fade.Kill();
    _fade = Tween::Fade(_canvasGroup, toShow ? 1 : 0, TWEEN_DURATION).Unscaled().OnComplete([this, toShow] {
        _isShown = toShow;
        Object().SetActive(toShow);
    });
}

// ---- going

void BbtController::OnUpdate() {
    StayInRoom();
    const bool isOnLetter = OpenPaper::HasComeSince(_papersBefore);  // which was opened just as the line came up
    if (isOnLetter && !_isGoing && !_onGone) {
        AnimateBbt(false);
        _sayAgain();
    }
    _isShown |= !_isGoing && _canvasGroup->Alpha() >= LooksWhole;
    if (_isShown && Input::Get().WasPressed() && !TutorialCanvas::IsTipShown() && !IsUnread()) {
        const Vec2 place = Input::Get().Position();
        const SceneObject* behind =
            Pointer::Get().HitAt(place, [this](const SceneObject& hit) { return !hit.IsWithin(Object()); });
        const bool isOnIt = Object().Need<UiRect>().Contains(place);
        if (!_isBreak) GoOn();
        UnansweredPresses::Get().PassOn(Object(), !isOnIt && IsMeant(behind, !_isGoing));
        if (!_isGoing) UnansweredPresses::Get().TakeUp(0);
        OnClickAfterShow();
    } else if (_isGoing && !DialogueEvents::IsDialogueActive()) {  // nobody leaves a talk that has just begun
        UnansweredPresses::Get().TakeUp(Clock::Get().Now() - _goesSince);
    }
    _isBreak = false;
}

// The first half of a double click has brought it up in place of another one.
bool BbtController::IsUnread() const {
    constexpr double DoubleClick = 0.3;
    return Pointer::Get().IsSecondHalf() && Clock::Get().RealNow() - _saidSince < DoubleClick;
}

// What covers the whole screen is there only for the press that it takes, so that things can be hovered meanwhile.
bool BbtController::TakesHit(Vec2) const {
    return IsToBeRead() && Input::Get().WasPressed() && !TutorialCanvas::IsTipShown();
}

void BbtController::CloseByKey() {
    GoOn();
    OnClickAfterShow();
}

void BbtController::GoOn() {
    if (const auto onGone = std::exchange(_onGone, {})) onGone();
    if (_isBreak) return;  // the next thing has been said by that
    if (_next.empty()) return AnimateBbt(false);
    const Line next = std::move(_next.front());
    _next.pop_front();
    ShowBbt(next.key, next.table, next.isVoice, next.onGone, next.face);
}

void BbtController::HideBbt() {
    if (Object().IsActiveInHierarchy()) AnimateBbt(false);
    TellThatAllAreGone();
}

void BbtController::OnDisabled() {
    HasGone();
    TellThatAllAreGone();
}

void BbtController::TellThatAllAreGone() {
    const auto present = std::exchange(_onGone, {});
    const auto others = std::exchange(_next, {});
    if (present) present();
    for (const Line& line : others)
        if (line.onGone) line.onGone();
}

REGISTER_COMPONENT(BbtController);
