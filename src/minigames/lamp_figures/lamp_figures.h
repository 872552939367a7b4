#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/arrange_stage.h"
#include "kits/presses.h"

#include <optional>

class AudioClip;

namespace MG::SkeletonArms {

// A lamp on a chain. It burns while somebody whom it likes stands below.
class MmgSkeletonarmsChain final : public Component {
    BOOST_DESCRIBE_CLASS(MmgSkeletonarmsChain, (Component), (), (), (_targetItems))

public:
    void ConnectNewItem(const SceneObject& item);
    bool Likes(const SceneObject& item) const;
    SceneObject* GetWinItem() const { return _targetItems.front().Get(); }

private:
    List<Ref<SceneObject>> _targetItems;

    std::optional<bool> _isRightItemConnected;  // none: not yet known, whatever it looks like
};

// A place with its chains. The first one names the item that a skip puts here; without any, everybody is right here.
class MmgSkeletonarmsSlot final : public Component {
    BOOST_DESCRIBE_CLASS(MmgSkeletonarmsSlot, (Component), (), (), (_connectedChains))

public:
    void PlaceNewItem(SceneObject& item) const;
    bool IsRightFor(const SceneObject& item) const;
    SceneObject* GetWinItem() const { return _connectedChains.empty() ? nullptr : _connectedChains[0]->GetWinItem(); }

private:
    List<Ref<MmgSkeletonarmsChain>> _connectedChains;
};

struct State : IMgStageState {
    List<int> Slots;  // the slot of each item
};
BOOST_DESCRIBE_STRUCT(State, (), (Slots))

// Figures trade places until every lamp burns.
class MmgSkeletonarmsStage final : public ArrangeStage<State, SceneObject> {
    using Arranging = ArrangeStage<State, SceneObject>;
    BOOST_DESCRIBE_CLASS(MmgSkeletonarmsStage, (Arranging), (OnItemClick), (),
                         (_items, _slots, _clickAudio, _swapAudio))

public:
    void Init() override;
    State GetDefaultState() override { return {.Slots = InOrder(_slots.size())}; }
    bool IsValid(const State& state) const override;
    Routine Skip(bool isChained) override { return ShowSolved(!isChained); }
    void OnItemClick(SceneObject& item) { Click(IndexOf(_items, &item)); }

protected:
    Fading::Pieces FadingPieces() const override { return _items; }
    State GetSolvedState() const override;
    const List<Ref<SceneObject>>& Pieces() const override { return _items; }
    int PlaceOf(int piece) const override { return _state.Slots[piece]; }
    void Put(int piece, int place) override { _state.Slots[piece] = place; }
    bool IsRight(int piece) const override { return _slots[PlaceOf(piece)]->IsRightFor(*_items[piece]); }

    void Lay(int piece, int place) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    Routine Travel(const std::vector<Move>& moves) override { return FadeOver(moves, TILES_SWAP_DURATION); }

private:
    static constexpr float TILES_SWAP_DURATION = 0.5f;

    void Click(int piece);
    void Select(int piece, bool isSelected);

    List<Ref<SceneObject>> _items;
    List<Ref<MmgSkeletonarmsSlot>> _slots;
    Asset<AudioClip> _clickAudio, _swapAudio;

    bool _slotsDifferInSize = false;
    bool _liveInSlots = false;  // as their children, or they would vanish behind the next one's picture
    List<Subscription> _presses;
    Clicks _clicks;
};

}  // namespace MG::SkeletonArms
