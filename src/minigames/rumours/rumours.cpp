#include "minigames/rumours/rumours.h"

#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/ui_rect.h"
#include "kits/big_view.h"

namespace MiniGames::mg_investigationboard::Scripts {

// ---- written notes

void MgInvestigationBoardSwapItem::ShowBigNote() {
    SceneObject& view = _bigNoteGroup->Object();
    if (const auto* canvas = Object().GetInParents<Canvas>()) {
        view.SetParent(&canvas->Object());
        view.SetPosition(canvas->Object().Position());
        view.SetAngle(0);  // the small one may hang askew
        auto *rect = view.Get<UiRect>(), *room = canvas->Object().Get<UiRect>();
        const Vec3 scale = view.LocalScale();  // of a smaller board
        if (rect && room && scale.x > 0 && scale.y > 0)
            rect->SetSize({std::max(rect->Size().x, room->Size().x / scale.x),
                           std::max(rect->Size().y, room->Size().y / scale.y)});
    }
    const auto* words = Object().GetInChildren<Text>();
    auto* large = view.GetInChildren<Text>(Search::WithInactive);
    if (words && large) large->SetText(words->GetText());
    BigView::Of(view).Open();
}

void MgInvestigationBoardSwapItem::CloseBigNote() {
    if (_bigNoteGroup) BigView::Of(_bigNoteGroup->Object()).Close();
}

void MgInvestigationBoardSwapItem::PutBigNoteAway() {
    if (_bigNoteGroup) _bigNoteGroup->Object().SetActive(false);
}

// ---- the board

void MgInvestigationBoardStage::Init() {
    Landing::Init();
    for (const auto& note : Pieces())
        if (auto* written = dynamic_cast<MgInvestigationBoardSwapItem*>(note.Get())) written->PutBigNoteAway();
}

// The next board may lie at the same place. It isn't seen before its turn.
void MgInvestigationBoardStage::ShowState(const State& state) {
    _hasState = true;
    Object().SetActive(true);
    Landing::ShowState(state);
    if (!Object().Parent()) return;
    for (auto* other : Object().Parent()->GetAllInChildren<MgInvestigationBoardStage>())
        if (!other->_hasState) other->Object().SetActive(false);
}

// Each one sounds, whatever comes of it; ShowPicked does so for the first.
void MgInvestigationBoardStage::Click(int note) {
    if (IsActiveStage() && Picked() != -1 && !IsFixed(note)) PlayIfSet(_swapController->ClickSounds().first);
    Landing::Click(note);
}

Routine MgInvestigationBoardStage::Travel(const std::vector<Move>& moves) {
    co_await Landing::Travel(moves);
    PlayIfSet(_swapController->SetNewPositionsSound());
}

std::optional<Routine> MgInvestigationBoardStage::JourneyTo(const State& state) {
    for (const auto& note : Pieces())
        if (auto* written = dynamic_cast<MgInvestigationBoardSwapItem*>(note.Get())) written->CloseBigNote();
    return Landing::JourneyTo(state);
}

// ---- what the end brings

void MgInvestigationBoardSecondStage::Init() {
    MgInvestigationBoardStage::Init();
    if (_bottleAssy) _bottleHome = _bottleAssy->Position();
}

void MgInvestigationBoardSecondStage::ShowState(const State& state) {
    MgInvestigationBoardStage::ShowState(state);
    if (!_bottleAssy) return;
    const bool hasCome = CheckWin() && !IsUnderWay();  // after a skip it still has to
    if (hasCome) _bottleAssy->SetActive(true);
    _bottleAssy->SetPosition(hasCome ? _bottleAssyPosition->Position() : _bottleHome);
}

}  // namespace MiniGames::mg_investigationboard::Scripts

REGISTER_COMPONENT(MiniGames::mg_investigationboard::Scripts::MgInvestigationBoardSwapItem);
REGISTER_COMPONENT(MiniGames::mg_investigationboard::Scripts::MgInvestigationBoardContainer);
REGISTER_COMPONENT(MiniGames::mg_investigationboard::Scripts::MgInvestigationBoardSwapController);
REGISTER_COMPONENT(MiniGames::mg_investigationboard::Scripts::MgInvestigationBoardFirstStage);
REGISTER_COMPONENT(MiniGames::mg_investigationboard::Scripts::MgInvestigationBoardSecondStage);
