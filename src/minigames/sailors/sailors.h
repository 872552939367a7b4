#pragma once

#include "kits/held_pieces.h"

#include <boost/describe/enum.hpp>

class MikePieceSlots;
class MikesStuffStage;
class SpriteRenderer;

enum class MikePieceColor { Red, Green, Blue, Yellow };
BOOST_DESCRIBE_ENUM(MikePieceColor, Red, Green, Blue, Yellow)

enum class MikePieceType { PersonalItem, SafeguardInventory, BoardGames };
BOOST_DESCRIBE_ENUM(MikePieceType, PersonalItem, SafeguardInventory, BoardGames)

class MikePiece final : public HeldPiece {
    BOOST_DESCRIBE_CLASS(MikePiece, (HeldPiece), (), (), (_mainImage, _setColor, _setType))

public:
    PieceMarks Marks() const override { return {static_cast<int>(_setColor), static_cast<int>(_setType)}; }
    void MoveSortingOrder(bool increase);  // above the others while it travels

private:
    Ref<SpriteRenderer> _mainImage;  // pictures of the interface need none
    MikePieceColor _setColor = MikePieceColor::Red;
    MikePieceType _setType = MikePieceType::PersonalItem;

    bool _isRaised = false;
};

class MikesPieceManager final : public Component {
    BOOST_DESCRIBE_CLASS(MikesPieceManager, (Component), (), (), (_mikesStuffStage, _selectPiece, _swapPiece))

public:
    void SwapPieces(const MikePieceSlots& slot) const;
    const Asset<AudioClip>& SelectPiece() const { return _selectPiece; }
    const Asset<AudioClip>& SwapPiece() const { return _swapPiece; }

private:
    Ref<MikesStuffStage> _mikesStuffStage;
    Asset<AudioClip> _selectPiece, _swapPiece;
};

class MikePieceSlots final : public HoldingSlot {
    BOOST_DESCRIBE_CLASS(MikePieceSlots, (HoldingSlot), (), (), (_mikesPieceManager, _setColor, _setType))

public:
    PieceMarks Marks() const override { return {static_cast<int>(_setColor), static_cast<int>(_setType)}; }
    const MikesPieceManager& Manager() const { return *_mikesPieceManager; }

    void OnPointerClick(const PointerEvent&) override { Manager().SwapPieces(*this); }

private:
    Ref<MikesPieceManager> _mikesPieceManager;
    MikePieceColor _setColor = MikePieceColor::Red;
    MikePieceType _setType = MikePieceType::PersonalItem;
};

// Everybody's things lie with somebody else. Those of one colour or of one kind trade places.
class MikesStuffStage final : public HeldPiecesStage {
    BOOST_DESCRIBE_CLASS(MikesStuffStage, (HeldPiecesStage), (), (), (_pieceSlots, _mikePieces))

public:
    void Press(const MikePieceSlots& slot) { ClickOnce(PieceOn(IndexOf(_pieceSlots, &slot))); }

protected:
    const List<Ref<HoldingSlot>>& Slots() const override { return _pieceSlots; }
    const List<Ref<HeldPiece>>& Pieces() const override { return _mikePieces; }
    const Asset<AudioClip>& SelectSound() const override { return Manager().SelectPiece(); }
    const Asset<AudioClip>& SwapSound() const override { return Manager().SwapPiece(); }
    bool MayExchange(int first, int second) const override {
        return _mikePieces[first]->Marks().IsKin(_mikePieces[second]->Marks());
    }
    void Lay(int piece, int place) override;
    Routine Travel(const std::vector<Move>& moves) override;

private:
    const MikesPieceManager& Manager() const { return _pieceSlots.front()->Object().Need<MikePieceSlots>().Manager(); }

    List<Ref<HoldingSlot>> _pieceSlots;
    List<Ref<HeldPiece>> _mikePieces;
};
