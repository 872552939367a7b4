#include "minigames/rumours/rumours.h"

#include "engine/reflection/register.h"
#include "engine/text/text.h"

void MgInvestigationBoardStage::Init() {
    Landing::Init();
    _presses = TellNumbers(_loupes, &PointerEventsHandler::OnMouseClick, [this](int loupe) { ShowBigNote(loupe); });
}

void MgInvestigationBoardStage::ShowBigNote(int loupe) {
    const auto* words = _loupes[loupe]->Object().Parent()->GetInChildren<Text>();
    if (!words) return;
    _bigText->SetText(words->GetText());
    _bigNote->Open();
}

Routine MgInvestigationBoardStage::ShowPicked(int piece, bool isPicked) {
    if (isPicked || Picked() == -1) PlayIfSet(_clickSound);
    return Landing::ShowPicked(piece, isPicked);
}

Routine MgInvestigationBoardStage::Travel(const std::vector<Move>& moves) {
    co_await Landing::Travel(moves);
    PlayIfSet(_setNewPositionsSound);
}

std::optional<Routine> MgInvestigationBoardStage::JourneyTo(const State& state) {
    if (_bigNote) _bigNote->Close();
    return Landing::JourneyTo(state);
}

REGISTER_COMPONENT(MgInvestigationBoardFirstStage);
REGISTER_COMPONENT(MgInvestigationBoardSecondStage);
