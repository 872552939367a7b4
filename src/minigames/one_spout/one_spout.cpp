#include "minigames/one_spout/one_spout.h"

#include "engine/reflection/register.h"
#include "kits/cut_to_length.h"
#include "kits/pictures.h"

static void SetActive(const std::vector<Ref<SceneObject>>& lights, bool isActive) {
    for (const auto& light : lights) ShowIfSet(light, {}, isActive);
}

// ---- a patient

void DragObjectFightingthedragon::ShowLights(bool isCorrect, bool isWrong) {
    SetActive(_correctLights, isCorrect);
    SetActive(_wrongLights, isWrong);
}

void DragObjectFightingthedragon::PlayDrop(bool isSeated, bool isCorrect) const {
    const SoundList& sounds = !isSeated ? _endDragDefaultSound : isCorrect ? _endDragCorrectSound : _endDragWrongSound;
    sounds.PlayRandomClip();
}

// ---- a seat

void DropZoneFightingthedragon::Carry(float mass, bool isWithAnimation) {
    _sinking.Kill();
    const Vec3 place = _defaultPosition - Vec3{0, 100 * mass / _spring, 0};
    if (isWithAnimation)
        _sinking = Tween::MoveLocal(Object(), place, 0.5f).Ease(Ease::BackOut).TiedTo(Object());
    else
        Object().SetLocalPosition(place);
}

void DropZoneFightingthedragon::ShowLights(bool isCorrect, bool isWrong) {
    SetActive(_correctLights, isCorrect);
    SetActive(_wrongLights, isWrong);
}

// ---- the state

void MmgFightingthedragonStage::Init() {
    Base::Init();
    CutToLengthOf(startState, winState);
    for (const auto& zone : dropZoneFightingthedragons) zone->Init();
}

bool MmgFightingthedragonStage::IsValid(const State& state) const {
    std::vector<int> zones = state.FightingthedragonState;
    std::erase(zones, -1);
    return IsArrangement(zones, static_cast<int>(dropZoneFightingthedragons.size()));
}

void MmgFightingthedragonStage::UpdateState(const State& state) {
    UpdateZones(false);
    Base::UpdateState(state);
}

// How deep each seat lies, and what can be seen of that.
void MmgFightingthedragonStage::UpdateZones(bool isWithAnimation) const {
    for (int zone = 0; zone < static_cast<int>(dropZoneFightingthedragons.size()); ++zone) {
        const int piece = IndexOf(_state.FightingthedragonState, zone);
        const bool isTaken = piece != -1, isCorrect = isTaken && IsCorrect(piece);
        dropZoneFightingthedragons[zone]->ShowLights(isCorrect, isTaken && !isCorrect);
        dropZoneFightingthedragons[zone]->Carry(isTaken ? dragObjectFightingthedragons[piece]->Mass() : 0,
                                                isWithAnimation);
    }
}

// ---- play

// Its seat springs up at once.
void MmgFightingthedragonStage::OnTaken(DragObjectFightingthedragon& piece) {
    piece.PlayStart();
    piece.ShowLights(false, false);
    piece.Lay();
    piece.Object().SetAsLastSibling();
    const int index = IndexOf(dragObjectFightingthedragons, &piece);
    if (SlotOf(index) == -1) return;
    Put(index, -1);
    RaiseStateUpdateEvent();
    UpdateZones(true);
}

void MmgFightingthedragonStage::Show(DragObjectFightingthedragon& piece, int slot) {
    const bool isCorrect = IsCorrect(IndexOf(dragObjectFightingthedragons, &piece));
    Base::Show(piece, slot);
    if (slot != -1) piece.Object().SetParent(&dropZoneFightingthedragons[slot]->Object());
    piece.ShowLights(isCorrect, slot != -1 && !isCorrect);
}

Routine MmgFightingthedragonStage::Settle(DragObjectFightingthedragon& piece, int slot) {
    co_await Fly(piece, slot, SETTLE_TIME);
    piece.PlayDrop(slot != -1, IsCorrect(IndexOf(dragObjectFightingthedragons, &piece)));
    UpdateZones(true);
    if (slot != -1) co_await Seconds(SINK_TIME);
    if (CheckWin()) co_await Seconds(WIN_PAUSE);
}

REGISTER_COMPONENT(DragObjectFightingthedragon);
REGISTER_COMPONENT(DropZoneFightingthedragon);
REGISTER_COMPONENT(MmgFightingthedragonStage);
