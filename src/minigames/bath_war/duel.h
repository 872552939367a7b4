#pragma once

#include "engine/base/list.h"
#include "kits/acting.h"
#include "kits/stages/stage_shell.h"
#include "kits/swapped_pieces.h"

class Fillable;

namespace MG::GhostFight {

// A glass that fills as pieces of one kind burst. Its cork goes in when it is full.
class GhostFightRow final : public Component {
    BOOST_DESCRIBE_CLASS(GhostFightRow, (Component), (), (), (_row, _cork, _type))

public:
    int Type() const { return static_cast<int>(_type); }
    void SetValue(float value);

private:
    Ref<Fillable> _row;
    Ref<SceneObject> _cork;  // may be missing
    PieceType _type = PieceType::None;
};

// The glasses of one side.
class GhostFightPanel final : public Component {
    BOOST_DESCRIBE_CLASS(GhostFightPanel, (Component), (), (), (_rows))

public:
    const List<Ref<GhostFightRow>>& Rows() const { return _rows; }
    int GetRowIndex(int kind) const;  // the first one's; -1: it has none
    void FillRow(int kind, float amount);

private:
    List<Ref<GhostFightRow>> _rows;
};

// Two share one board. Whatever bursts there fills glasses of either side, whoever made the move; the player's have to
// be full before the other's are. The glasses are kept, the board is a new one each time.
template <class T>
class GhostDuel : public StageShell<T> {
    BOOST_DESCRIBE_CLASS(GhostDuel, (StageShell<T>), (), (), (_enemyPanel, _playerPanel, _match3Board, _drop))

public:
    void Init() override {
        _match3Board->Init();
        _match3Board->OnPiecePopped.Add(this, &GhostDuel::OnPiecePopped);
        _match3Board->OnMatchComplete.Add(this, &GhostDuel::OnMatchComplete);
    }
    void SetVisibleForReset(bool isVisible, typename StageShell<T>::Callback onComplete) override {
        this->StartRoutine(ShowReset(isVisible, std::move(onComplete)));
    }
    Routine Skip(bool /*isChained*/) override {
        FillPlayersGlasses();
        this->RaiseStateUpdateEvent();
        for (const auto& row : _playerPanel->Rows()) row->SetValue(1);
        co_await Seconds(0.5f);
        this->CompleteIfWon();
    }

protected:
    virtual void OnPiecePopped(GamePiece& piece) = 0;
    virtual void FillPlayersGlasses() = 0;  // in the state
    virtual Routine ShowReset(bool isVisible, typename StageShell<T>::Callback onComplete) = 0;

    Routine Run() override {
        while (true) {
            if (this->IsActiveStage())
                _match3Board->Follow(
                    [this](int source, int target) { this->Play(_match3Board->SwapTiles(source, target)); });
            co_await NextFrame();
        }
    }
    void Judge() override { this->CompleteOrFail(); }

    GhostFightPanel& EnemyPanel() const { return *Appear(_enemyPanel); }
    GhostFightPanel& PlayerPanel() const { return *Appear(_playerPanel); }
    ABoard& Match3Board() const { return *_match3Board; }

    float _drop = 0.1f;  // so much of a glass fills a piece

private:
    void OnMatchComplete() {  // what comes after somebody has won doesn't count any more
        this->RaiseStateUpdateEvent();
        if (this->IsLost() || this->CheckWin()) _match3Board->StopRoutines();
    }

    Ref<GhostFightPanel> _enemyPanel, _playerPanel;
    Ref<ABoard> _match3Board;
};

}  // namespace MG::GhostFight
