#include "minigames/family/family.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/cut_to_length.h"
#include "kits/pictures.h"

#include <algorithm>

namespace MG::Thegrayfamily {

// ---- portraits

void MgThegrayfamilyItem::SetInput(bool isActive) {
    CanvasGroup& group = CanvasGroup::Of(Object());
    group.SetInteractable(isActive);
    group.SetBlocksRaycasts(isActive);
}

void MgThegrayfamilyItem::Light(const std::vector<Ref<Tintable>>& lights, bool isVisible) {
    for (const auto& light : lights) FadeLight(light, isVisible, LIGHTS_ANIMATION_TIME);
}

// ---- the state

void MgThegrayfamilyStage::Init() {
    Arranging::Init();
    CutToLengthOf(_startState, _winState, _items.size());
    for (const auto& item : _items) item->OnPressed.Add(this, &MgThegrayfamilyStage::OnItemClick);
    for (const Edge& edge : _edges) LetPressesThrough(edge.SelectLight);
}

bool MgThegrayfamilyStage::IsValid(const State& state) const {
    return state.ThegrayfamilyState.size() == _items.size() && _winState.size() == _items.size() &&
           IsArrangement(state.ThegrayfamilyState, static_cast<int>(_slots.size()));
}

void MgThegrayfamilyStage::ShowState(const State& state) {
    Arranging::ShowState(state);
    for (const auto& item : _items) item->UpdateSelectLights(false);
    ShowWays();
}

// ---- play

bool MgThegrayfamilyStage::MayExchange(int first, int second) const {
    const auto &a = _slots[PlaceOf(first)], &b = _slots[PlaceOf(second)];
    return std::any_of(_edges.begin(), _edges.end(), [&](const Edge& edge) {
        return (edge.Slot1 == a && edge.Slot2 == b) || (edge.Slot1 == b && edge.Slot2 == a);
    });
}

// While a portrait is picked, the links from its slot shine, and only those at their other ends can be pressed.
void MgThegrayfamilyStage::ShowWays() {
    const int picked = Picked();
    for (int i = 0; i < static_cast<int>(_items.size()); ++i) {
        const bool isPartner = picked != -1 && i != picked && MayExchange(picked, i);
        _items[i]->SetInput(picked == -1 || i == picked || isPartner);
        _items[i]->UpdateAvailableForSwapLights(isPartner);
    }
    for (const Edge& edge : _edges) {
        const bool isOpen =
            picked != -1 && (edge.Slot1 == _slots[PlaceOf(picked)] || edge.Slot2 == _slots[PlaceOf(picked)]);
        if (edge.SelectLight) FadeLight(edge.SelectLight, isOpen, MgThegrayfamilyItem::LIGHTS_ANIMATION_TIME);
    }
}

Routine MgThegrayfamilyStage::ShowPicked(int piece, bool isPicked) {
    ShowWays();
    _items[piece]->UpdateSelectLights(isPicked);
    co_await Seconds(MgThegrayfamilyItem::LIGHTS_ANIMATION_TIME);
}

Routine MgThegrayfamilyStage::Exchange(int first, int second) {
    co_await ShowPicked(second, true);
    for (const int item : {first, second}) _items[item]->UpdateSelectLights(false);
    co_await Arranging::Exchange(first, second);
}

}  // namespace MG::Thegrayfamily

REGISTER_COMPONENT(MG::Thegrayfamily::MgThegrayfamilySlot);
REGISTER_COMPONENT(MG::Thegrayfamily::MgThegrayfamilyItem);
REGISTER_COMPONENT(MG::Thegrayfamily::MgThegrayfamilyStage);
