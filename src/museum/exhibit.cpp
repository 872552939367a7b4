#include "museum/exhibit.h"

#include "core/localization.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/animation/tween.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input_lock.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "interface/bbt_controller.h"
#include "interface/gives_way.h"
#include "interface/interface_controller.h"
#include "interface/open_paper.h"
#include "interface/tutorial_canvas.h"
#include "kits/sounds.h"
#include "museum/lamps.h"
#include "scenes/location_controller.h"
#include "scenes/replay.h"

#include <algorithm>
#include <string>

namespace {

// Each room may say it in its own way.
std::string TableOf(const std::string& text) {
    const std::string room = "places/" + SceneTransition::CurrentSceneName();
    return LocalizationController::CheckLocalizedString(room, text, false) ? room : "museum";
}

// Somebody has pressed it while the lamps still rang.
bool IsCloseUpWanted() {
    const auto press = UnansweredPresses::Get().Last();
    return press && press->hit && press->hit->GetInParents<GateToZzController>();
}

// What is said of the room would lie over it: a close-up, the notebook, a talk.
bool IsAnythingOpen() { return PresentCloseUp() || OpenPaper::HasComeSince(0); }

}  // namespace

std::string Exhibit::Texts() const { return "games/" + Object().Name().substr(sizeof "gmg_" - 1); }

bool Exhibit::IsPlayedHere() const { return Object().Name().starts_with("mho_"); }

void Exhibit::OnCreated() {
    SetSceneName(Object().Name().substr(1));
    if (_asleep && _asleep->Children().empty() && !_asleep->Need<SpriteRenderer>().GetSprite()) LookAsleep();
    Show(_isAwake);
}

void Exhibit::LookAsleep() {
    constexpr Color dim{0.52f, 0.58f, 0.63f};
    for (const SceneObject* part : _awake.front()->Children()) Instantiate(*part, _asleep.Get(), Copied::OnlyLooks);
    for (auto* picture : _asleep->GetAllInChildren<Tintable>(Search::WithInactive))
        picture->SetColor(picture->GetColor() * dim);
}

// Whatever was awake in another room before it was brought here stays so.
void Exhibit::OnStarted() {
    if (_isAwake || !Lamps::IsLit(Object().Name())) return WakeIfWon();
    PlayerInfo::Instance->SetEventDone(Object());
    Show(true);
}

// It wakes before the player's eyes: the first time that they come back with its game won.
void Exhibit::WakeIfWon() {
    const std::string& place = IsPlayedHere() ? Object().GetScene().Name() : SceneName();
    if (!_isAwake && PlayerInfo::IsEventDone(place, "win_" + SceneName())) StartRoutine(Wake());
}

// What is said of it comes with its light: a press that meant the next thing already would only close that unread.
// Where that press opens something, it is said again afterwards, for it would lie over that.
Routine Exhibit::Wake() {
    auto quiet = InterfaceController::KeepQuiet();  // until the last line is read
    co_await Until{[] { return !SceneTransition::IsLoadingInProgress() && LocationController::IsReady(); }};
    InputLock::Token lock = InputLock::Get().TakeToPlay(this);
    co_await Seconds(0.2f);
    const int openBefore = Lamps::OpenPlaces();
    PlayerInfo::Instance->SetEventDone(Object());
    s_isDoorToldOf &= Lamps::OpenPlaces() == openBefore;
    PlayIfSet(_wakingSound);
    ShowWaking();
    OnWoken();
    const std::vector<Exhibit*> exhibits = World::Get().FindAll<Exhibit>();
    const bool isLast = exhibits.size() > 1 && std::ranges::all_of(exhibits, &Exhibit::IsAwake);
    if (isLast) {
        co_await Seconds(1.2f);
        co_await RingAllLamps();
    }
    for (bool isSaid = false; !isSaid;) {
        if (IsCloseUpWanted() || IsAnythingOpen()) {
            lock.Release();
            co_await UntilNothingElseCounts(quiet);
            lock = InputLock::Get().TakeToPlay(this);
        }
        const auto isRead = std::make_shared<bool>(false);
        InterfaceController::ShowBbtRequest(
            "awake", Texts(), false, [isRead] { *isRead = true; }, "", Ref(Object()));
        co_await Seconds(0.5f);  // until it can be read
        lock.Release();
        co_await Until{[&isRead] { return *isRead || (IsAnythingOpen() && InterfaceController::IsLineToBeRead()); }};
        isSaid = *isRead;
        if (!isSaid) InterfaceController::HideBbt();
    }
    co_await TellOfRoom(isLast, quiet);
}

// The press that closes a line may be answered, which is read first. Or it opens a close-up, and nothing is said of the
// room over that.
Routine Exhibit::UntilNothingElseCounts(std::shared_ptr<void>& quiet) {
    constexpr float UntilItIsAnswered = 0.1f;
    const auto isFree = [] {
        return !InputLock::Get().IsHeld() && !IsAnythingOpen() &&
               (!InterfaceController::Bbt() || !InterfaceController::Bbt()->IsToBeRead());
    };
    for (co_await Seconds(UntilItIsAnswered); !isFree(); co_await Seconds(UntilItIsAnswered)) {
        if (PresentCloseUp()) quiet.reset();  // what is won there is told there
        co_await Until{isFree};
    }
}

// Who leaves for the next thing hears of the door once that is awake, too.
Routine Exhibit::TellOfRoom(bool isLast, std::shared_ptr<void>& quiet) {
    co_await UntilNothingElseCounts(quiet);
    if (isLast && !SceneTransition::IsLoadingInProgress()) {
        const auto isRead = std::make_shared<bool>(false);
        InterfaceController::ShowBbtRequest("all_awake", TableOf("all_awake"), false, [isRead] { *isRead = true; });
        while (!*isRead) co_await NextFrame();
        co_await UntilNothingElseCounts(quiet);
    }
    if (s_isDoorToldOf || SceneTransition::IsLoadingInProgress()) co_return;
    s_isDoorToldOf = true;
    constexpr int Ways = 6;  // to say it, for there are many doors
    InterfaceController::ShowBbtRequest("door_opens_" + std::to_string(Lamps::OpenPlaces() % Ways), "museum");
}

// From one side of the room to the other.
Routine Exhibit::RingAllLamps() {
    std::vector<Exhibit*> exhibits = World::Get().FindAll<Exhibit>();
    std::ranges::sort(exhibits, {}, [](const Exhibit* exhibit) { return exhibit->Object().Position().x; });
    for (std::size_t i = 0; i < exhibits.size(); ++i) {
        if (SceneObject* lamp = exhibits[i]->Object().FindChild("lamp")) Tween::PunchScale(lamp, {0.8f, 0.8f, 0}, 0.9f);
        if (!_lampSounds.empty()) PlayIfSet(_lampSounds[i % _lampSounds.size()]);
        co_await Seconds(0.16f);
    }
    co_await Seconds(0.6f);
}

void Exhibit::Show(bool isAwake) {
    _isAwake = isAwake;
    if (_asleep) _asleep->SetActive(!isAwake);
    for (const auto& object : _awake)
        if (object) object->SetActive(isAwake);
}

// What sleeps stays in sight until the other is there, or its place would be empty for a moment.
void Exhibit::ShowWaking() {
    constexpr float FadeTime = 0.8f;
    Show(true);
    for (const auto& object : _awake)
        if (auto* group = object ? object->Get<CanvasGroup>() : nullptr) {
            group->SetAlpha(0);
            Tween::Fade(group, 1, FadeTime).TiedTo(Object());
        }
    if (!_asleep) return;
    _asleep->SetActive(true);
    CanvasGroup& asleep = CanvasGroup::Of(*_asleep);
    asleep.SetBlocksRaycasts(false);
    Tween::Fade(asleep, 0, FadeTime).Ease(Ease::QuadIn).OnComplete([this] { _asleep->SetActive(false); });
}

void Exhibit::OnPointerDown(const PointerEvent& event) {
    if (!_isAwake) return GateToSceneController::OnPointerDown(event);
    if (IsPlayedHere()) return InterfaceController::ShowBbtRequest("look", Texts());
    if (TutorialCanvas::IsTipShown()) return;  // it has come up since, and would lie under the question
    const std::string question = LocalizationController::GetLocalizedString(Texts(), "look") + "\n\n" +
                                 LocalizationController::GetLocalizedString("museum", "play_again");
    InterfaceController::OpenMessageWindow(
        question, false,
        [game = SceneName()] {
            InterfaceController::CloseMessageWindow();
            Replay::Begin(game);
        },
        InterfaceController::CloseMessageWindow);
}

REGISTER_COMPONENT(Exhibit);
