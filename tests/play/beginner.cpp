#include "tests/play/beginner.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "engine/drawing/camera.h"
#include "engine/input/pointer.h"
#include "engine/physics/collider.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hints/hint_animation_controller.h"
#include "interactives/camera_interactive.h"
#include "interface/skip_hint_timer_manager.h"
#include "interface/tutorial_controller.h"
#include "inventory/inventory.h"
#include "story/diary/diary_manager.h"

#include <gtest/gtest.h>

namespace {

bool IsGame(const std::string& place) { return place.starts_with("mg_"); }  // of a scene of its own
bool IsGameWon(const std::string& game) { return PlayerInfo::IsEventDone(game, "win_" + game); }

const CameraInteractive* CameraHeldUp() {  // that is held up just now
    const auto* camera = dynamic_cast<const CameraInteractive*>(PlayerInfo::Instance->ActiveInteractive.Get());
    return camera && camera->IsUp() ? camera : nullptr;
}

}  // namespace

Beginner::Beginner(int kills, const std::string& from, std::string to)
    : HiddenScene(from), _kills(kills), _end(std::move(to)) {}

// Whatever way of playing has been chosen meanwhile.
void Beginner::AllowHelp() {
    Settings& settings = *Settings::Instance;
    for (const BOOLOPTIONS help : {BOOLOPTIONS::HINT, BOOLOPTIONS::SKIP}) settings.BoolGamemodeOptions[help] = true;
    for (const INTOPTIONS help : {INTOPTIONS::HINTTIME, INTOPTIONS::SKIPTIME}) settings.IntGamemodeOptions[help] = 1;
    settings.GameModeSettingsChanged();
}

std::string Beginner::Place() const { return SceneTransition::CurrentSceneName(); }

void Beginner::FollowHintsToTheEnd(const std::function<void()>& betweenSteps) {
    for (int steps = 0; Place() != _end; ++steps) {
        ASSERT_LT(steps, 1500) << "still in " << Place();  // each new room of the museum takes some forty
        AllowHelp();
        const bool goesOn = HOManager::CurrentHO()    ? Search()
                            : IsGame(Place())         ? IsGameWon(Place()) ? Pause() : PlayGameOfItsOwn()
                                    : IsShown("buttons/skip") ? PlayGameInCloseUp()
                            : CameraHeldUp()          ? TakePhotograph()
                                                      : FollowHint();
        if (!goesOn) Screenshot("hints_end");
        ASSERT_TRUE(goesOn) << "after " << steps << " steps in " << Place();
        if (betweenSteps && Place() != _end) betweenSteps();
    }
}

bool Beginner::FollowHint() {
    Until("the hint is there again", [] { return SkipHintTimerManager::IsHintLoaded(); });
    Until("the last one has gone", [] { return World::Get().FindAll<HintAnimationController>().empty(); });
    HearOut();
    if (!IsShown("buttons/hint")) return true;  // a game has begun meanwhile
    Press("buttons/hint").Wait(0.5f);
    if (DiaryManager::Instance && DiaryManager::Instance->IsOpen()) HearOut();  // it says what to think of, too
    if (IsShown("go_to_location")) return Go("go_to_location/sheet/go");
    const std::vector<Vec2> marked = MarkedPlaces();
    if (marked.empty()) return false;
    for (const Vec2 place : marked)
        if (!CanPress(place)) return false;
    if (marked.size() == 2 && !DiaryManager::Instance->IsOpen())  // there each of them is an answer
        Drag(marked[0], marked[1]);
    else
        Press(marked[0]);
    return Pause();
}

// An item comes before what it is used on.
std::vector<Vec2> Beginner::MarkedPlaces() {
    std::vector<Vec2> places;
    for (const auto* mark : World::Get().FindAll<HintAnimationController>()) {
        const bool isItem = mark->Object().GetInParents<Inventory>();
        places.insert(isItem ? places.begin() : places.end(), Vec2(mark->Object().Position()));
    }
    return places;
}

// Whether what lies there is what the hint marks, and not something before it.
bool Beginner::CanPress(Vec2 shown) const {
    SceneObject* const onTop = Pointer::Get().HitAt(shown, [](const SceneObject&) { return true; });
    auto* mask = onTop ? onTop->Get<MaskClickHandler>() : nullptr;  // hands the press on
    const SceneObject* hit = mask ? mask->Follow() : onTop;
    for (const SceneObject* object = hit; object; object = object->Parent())
        for (const SceneObject* child : object->Children())
            if (child->Get<HintAnimationController>()) return true;
    std::string marked;
    for (const auto* mark : World::Get().FindAll<HintAnimationController>()) marked += " " + mark->Object().Path();
    ADD_FAILURE() << (hit ? hit->Path() : "nothing") << " lies where the hint points:" << marked;
    return false;
}

bool Beginner::PlayGameOfItsOwn() {
    const std::string game = Place();
    Until("it can be skipped", [] { return SkipHintTimerManager::IsSkipLoaded(); });
    for (int asked = 0; asked < 5 && !IsGameWon(game); ++asked) {  // who tells a tale wants to be heard out
        if (const auto skip = PlaceToPress(Find("buttons/skip"))) Press(*skip).Settle();
        Wait(4);
    }
    Until(game + " is won", [&] { return IsGameWon(game); });
    return Pause();
}

bool Beginner::PlayGameInCloseUp() {
    Until("it can be skipped", [] { return SkipHintTimerManager::IsSkipLoaded(); });
    Press("buttons/skip").Wait(1).Settle();
    Until("it is won", [&] { return !IsShown("buttons/skip"); });
    return Pause();
}

bool Beginner::Search() {
    if (!FindEverything(3)) return false;
    Wait(2);
    if (IsShown("win/box/ok")) Press("win/box/ok");  // or it was closed with what was said last
    return Pause();
}

bool Beginner::TakePhotograph() {
    FrameAnimal();
    PressShutter();
    Wait(1).Settle();
    return Pause();
}

void Beginner::FrameAnimal(float haste) {
    const CameraInteractive& camera = *CameraHeldUp();
    const auto middle = [] { return View::Current().middle; };
    Point(middle()).Hold();
    for (int i = 0; i < 3000 && !camera.CheckWin(); ++i) {
        const SceneObject& target = *camera.Target();
        const Vec2 way = target.Get<Collider2D>()->Bounds().Middle() - middle();
        const float far = target.IsActiveInHierarchy() ? std::min(way.Length(), haste) : 0;
        Point(middle() + (far > 0 ? way * (far / way.Length()) : Vec2{})).Frames(1);
    }
    Point(middle()).Release();
}

void Beginner::PressShutter() { Press(View::Current().middle); }

bool Beginner::Go(std::string_view way) {
    Press(way);
    return Pause();
}

bool Beginner::Pause() {
    if (_kills > 0) Kill();
    Wait(1);
    if (IsShown("notebook/window")) Press("notebook/window/book/close");  // nobody is led away while they read
    Until("a won game has led back", [&] { return !IsGame(Place()) || !IsGameWon(Place()); });
    Until("the way is over", [] { return !SceneTransition::IsLoadingInProgress(); });
    HearOut().Wait(3).HearOut();
    return true;
}

void Beginner::Kill() {
    Wait(0.15f * static_cast<float>(_kills-- % 10));
    const std::string scene = PlayerInfo::Instance->GetCurrentScene();
    Restart(scene);
}
