#include "minigames/book_titles/book_titles.h"

#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Friendsfears {

// ---- the state

void MgFriendsfearsStage::Init() {
    for (int i = 0; i < static_cast<int>(cellInfos.size()); ++i)
        _clicks.push_back(cellInfos[i].Zone->OnMouseClick.Listen([this, i](PointerEventsHandler&) { OnZoneClick(i); }));
}

bool MgFriendsfearsStage::IsValid(const State& state) const {
    const auto isTitle = [this](int title) { return title >= 0 && title < Count(0); };
    return state.CellsState.size() == cellInfos.size() && std::ranges::all_of(state.CellsState, isTitle);
}

void MgFriendsfearsStage::UpdateState(const State& state) {
    for (int i = 0; i < static_cast<int>(cellInfos.size()); ++i) {
        Tween::KillAllOf(cellInfos[i].TextGO);
        cellInfos[i].TextGO->SetLocalScale(OwnSize(*cellInfos[i].TextGO));
        ShowTitle(i, state.CellsState[i]);
        ShowMarker(i, state.CellsState[i] == winState[i], 0);
    }
}

void MgFriendsfearsStage::ShowTitle(int book, int title) {
    Appear(cellInfos[book].TextGO);
    cellInfos[book].TextGO->Need<Text>().SetLocalizedText({"Mg_info", _textsIds[title]});
}

void MgFriendsfearsStage::ShowMarker(int book, bool isRight, float seconds) {
    Tween::Fade(&LookOfMark(*cellInfos[book].WinBookGO), isRight ? 1 : 0, seconds);
    Tween::Fade(&LookOfMark(*cellInfos[book].LossBookGO), isRight ? 0 : 1, seconds);
}

// ---- play

void MgFriendsfearsStage::OnZoneClick(int book) {
    if (IsActiveStage()) PlayIfSet(_clickSound);
    Press(book, 1);
}

Routine MgFriendsfearsStage::ShowTurn(int book, int steps) {
    ChangeTitle(book, StepOver(book, Value(book), steps));
    co_await Seconds(updateCellTime);
}

// The new title is still unfolding when the next book can be pressed.
void MgFriendsfearsStage::ChangeTitle(int book, int title) {
    const Ref<SceneObject>& text = cellInfos[book].TextGO;
    const Vec3 size = OwnSize(*text);
    Tween::Scale(text, {size.x, 0, size.z}, updateCellTime)
        .TiedTo(Object())
        .OnComplete([this, book, title, text, size] {
            ShowTitle(book, title);
            Tween::Scale(text, size, updateCellTime).TiedTo(Object());
        });
    ShowMarker(book, title == winState[book], updateCellTime);
}

Routine MgFriendsfearsStage::Skip(bool /*isChained*/) {
    _state.CellsState = winState;
    RaiseStateUpdateEvent();
    for (int i = 0; i < static_cast<int>(cellInfos.size()); ++i) ChangeTitle(i, winState[i]);
    co_await Seconds(updateCellTime);
    CompleteIfWon();
}

}  // namespace MG::Friendsfears

REGISTER_COMPONENT(MG::Friendsfears::MgFriendsfearsStage);
