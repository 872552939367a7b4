#pragma once

#include "core/own_size.h"
#include "engine/base/list.h"
#include "kits/acting.h"
#include "kits/exchange_stage.h"
#include "kits/places.h"
#include "scenes/pointer_events_handler.h"

// Pieces lie on places, each of which holds one. Two that are picked trade theirs, or one press sends several
// round (Cycle). It is solved when each piece lies right.
template <class T, class Piece, class Base = StageShell<T>>
class ArrangeStage : public ExchangeStage<T, Base> {
    using Exchanging = ExchangeStage<T, Base>;
    BOOST_DESCRIBE_CLASS(ArrangeStage, (Exchanging), (), (), ())

public:
    void Init() override {
        for (const auto& piece : Pieces()) {
            _homes.emplace_back(ObjectOf(*piece));
            if (Swelling() != 1) OwnSize(ObjectOf(*piece));
        }
        FindCovers();
        _sizes = SlotsWithSize();
        if (!DifferInSize(_sizes)) _sizes.clear();
    }
    bool CheckWin() override {
        const std::vector<bool> right = AllRight();
        return std::find(right.begin(), right.end(), false) == right.end();
    }

    // A piece that lies wrong, and one that lies on the right place for it.
    std::vector<SceneObject*> GetHintObject() {
        for (int i = 0; i < Count(); ++i)
            for (int j = 0; j < Count(); ++j)
                if (!IsRight(i) && !IsRight(j) && WouldBeRight(i, j))
                    return {&ObjectOf(*Pieces()[i]), &ObjectOf(*Pieces()[j])};
        return {};
    }

protected:
    struct Move {
        int piece, place;
    };

    virtual const List<Ref<Piece>>& Pieces() const = 0;  // by their index

    // Where a piece lies on a place. In the scene each lies on its own, unless objects mark the places:
    //     return SpotOn(_slots[place]->Object(), piece);
    virtual Place Spot(int place, const SceneObject& piece) const {
        const Home& home = _homes[place];
        const Place there = home.For(piece);
        return {there.position, OwnAngle(piece) + (there.angle - home.place.angle)};
    }

    Place SpotOn(const SceneObject& mark, const SceneObject& piece) const {
        Place spot = PlaceOn(mark, piece);
        spot.angle += OwnAngle(piece);
        return spot;
    }

    // The slots by their places, where whoever lies in one takes its size if they differ in that.
    virtual List<Ref<SceneObject>> SlotsWithSize() const { return {}; }

    // As the scene has turned the piece: it stays so, wherever it goes.
    float OwnAngle(const SceneObject& piece) const {
        for (int i = 0; i < Count(); ++i)
            if (&ObjectOf(*Pieces()[i]) == &piece) return _homes[i].place.angle;
        return 0;
    }

    // Where pieces travel above all else, if they have a layer for that. At their end they become children of
    // whatever held the piece that lay there in the scene, as of a slot.
    virtual SceneObject* TravelLayer() const { return nullptr; }
    void Lift(int piece) {
        SceneObject& object = ObjectOf(*Pieces()[piece]);
        if (SceneObject* layer = TravelLayer()) {
            Appear(*layer);
            object.SetParent(layer);
        }
        object.SetAsLastSibling();
    }

    // Puts it there at once.
    virtual void Lay(int piece, int place) {
        SceneObject& object = ObjectOf(*Pieces()[piece]);
        if (TravelLayer()) object.SetParent(_homes[place].holder.Get());
        PutOn(object, Spot(place, object));
    }

    // Where the state keeps the place of a piece.
    virtual int PlaceOf(int piece) const = 0;
    virtual void Put(int piece, int place) = 0;

    virtual bool IsRight(int piece) const { return PlaceOf(piece) == piece; }  // there, or on one of its kind
    virtual void ShowRight(int /*piece*/, bool /*isRight*/) {}                 // its light; it may be fixed
    virtual float TravelTime() const { return 0.5f; }
    virtual float Swelling() const { return 1; }              // how much bigger pieces are halfway
    virtual bool IsLifted() const { return true; }            // on its way it passes above everything else
    virtual Routine Travel(const std::vector<Move>& moves) {  // those named last glide above the others
        Tween last;
        for (const Move& move : moves) {
            SceneObject& piece = ObjectOf(*Pieces()[move.piece]);
            piece.SetAsLastSibling();
            if (!IsLifted()) Sink(move.piece);
            const Place spot = Spot(move.place, piece);
            Resize(move, TravelTime());
            last = IsLifted() ? SendTo(piece, spot, TravelTime()) : Slide(piece, spot, TravelTime());
        }
        co_await last;
    }

    // All the way, from where they lay.
    Routine Bring(std::vector<Move> moves) {
        if (TravelLayer())
            for (const Move& move : moves) Lift(move.piece);
        co_await Travel(moves);
        for (const Move& move : moves) {
            if (TravelLayer()) LayDown(move);
            Sink(move.piece);
        }
    }

    // Another way to travel: out of sight.
    virtual CanvasGroup& LooksOf(int piece) const { return CanvasGroup::Of(ObjectOf(*Pieces()[piece])); }
    Routine FadeOver(std::vector<Move> moves, float seconds) {
        co_await FadeAll(moves, false, seconds);
        for (const Move& move : moves) LayDown(move);
        co_await FadeAll(moves, true, seconds);
    }

    // One press: what lies on each place goes to the next one, and from the last to the first. Some may be free.
    void Cycle(std::vector<int> places) {
        std::vector<Move> moves;
        for (std::size_t i = 0; i < places.size(); ++i)
            if (const int piece = PieceOn(places[i]); piece != -1)
                moves.push_back({piece, places[(i + 1) % places.size()]});
        Send(std::move(moves));
    }
    void Send(std::vector<Move> moves) {  // or each to a place of its own
        if (this->IsActiveStage() && !moves.empty()) this->Play(Rearrange(std::move(moves)));
    }

    List<Ref<PointerEventsHandler>> HandlersOfPieces() const {
        List<Ref<PointerEventsHandler>> handlers;
        for (const auto& piece : Pieces()) handlers.emplace_back(PointerEventsHandler::Of(ObjectOf(*piece)));
        return handlers;
    }

    int PieceOn(int place) const {  // -1: none
        for (int i = 0; i < Count(); ++i)
            if (PlaceOf(i) == place) return i;
        return -1;
    }

    void ShowState(const T&) override {
        for (int i = 0; i < Count(); ++i) {
            if (auto* group = ObjectOf(*Pieces()[i]).template Get<CanvasGroup>())
                group->Restore();  // it may have been faded
            LayDown({i, PlaceOf(i)});
            Sink(i);
            ShowRight(i, IsRight(i));
        }
    }
    Routine Exchange(int first, int second) override {
        std::vector<Move> moves{{first, PlaceOf(second)}, {second, PlaceOf(first)}};
        return Rearrange(std::move(moves));
    }

private:
    int Count() const { return static_cast<int>(Pieces().size()); }

    // Frames, lights or buttons that lie over all pieces of a parent.
    void FindCovers() {
        const auto isPiece = [this](const SceneObject& object) {
            return std::ranges::any_of(Pieces(), [&](const auto& piece) { return &ObjectOf(*piece) == &object; });
        };
        for (const auto& piece : Pieces()) {
            const SceneObject* cover = CoverOf(ObjectOf(*piece), isPiece);
            const auto isOver = [cover](const auto& other) { return IsOver(ObjectOf(*other), *cover); };
            if (cover && IndexOf(_covers, cover) == -1 && std::ranges::none_of(Pieces(), isOver))
                _covers.emplace_back(*cover);
        }
    }
    void LayDown(const Move& move) {
        Lay(move.piece, move.place);
        Resize(move, 0);
    }
    void Resize(const Move& move, float seconds) const {
        const bool hasSlot = move.place >= 0 && move.place < std::ssize(_sizes);
        if (!hasSlot && Swelling() == 1) return;
        SceneObject& piece = ObjectOf(*Pieces()[move.piece]);
        const SceneObject* holder = _homes[move.piece].holder.Get();
        const Vec3 own = holder ? SizeIn(*holder, piece, OwnSize(piece)) : OwnSize(piece);
        const Vec3 size = hasSlot ? SizeIn(*_sizes[move.place], piece) : own;
        if (seconds == 0) return piece.SetLocalScale(size);
        const Vec3 halfway = (piece.LocalScale() + size) * (0.5f * Swelling());
        Sequence()
            .Append(Tween::Scale(piece, halfway, seconds / 2))
            .Append(Tween::Scale(piece, size, seconds / 2))
            .TiedTo(piece);
    }
    void Sink(int piece) const {
        for (const auto& cover : _covers)
            if (cover) LieBelow(ObjectOf(*Pieces()[piece]), *cover);
    }
    bool WouldBeRight(int piece, int afterTradingWith) {  // a state may know places or pieces: both are put back
        const int place = PlaceOf(piece), other = PlaceOf(afterTradingWith);
        const auto put = [&](int first, int second) {
            Put(piece, first);
            Put(afterTradingWith, second);
        };
        put(other, place);
        const bool isRight = IsRight(piece);
        put(place, other);
        return isRight;
    }
    std::vector<bool> AllRight() const {
        std::vector<bool> right;
        for (int i = 0; i < Count(); ++i) right.push_back(IsRight(i));
        return right;
    }

    Tween FadeAll(const std::vector<Move>& moves, bool areSeen, float seconds) {
        Tween last;
        for (const Move& move : moves) {
            CanvasGroup& looks = LooksOf(move.piece);
            const float alpha = areSeen ? looks.OwnAlpha() : 0;
            last = Tween::Fade(looks, alpha, seconds).TiedTo(ObjectOf(*Pieces()[move.piece]));
        }
        return last;
    }

    // Lights go out as the pieces set out, and on when they have come.
    Routine Rearrange(std::vector<Move> moves) {
        const std::vector<bool> before = AllRight();
        for (const Move& move : moves) Put(move.piece, move.place);
        this->RaiseStateUpdateEvent();
        const std::vector<bool> after = AllRight();
        for (int i = 0; i < Count(); ++i)
            if (before[i] && !after[i]) ShowRight(i, false);
        co_await Bring(moves);
        for (int i = 0; i < Count(); ++i)
            if (after[i] && !before[i]) ShowRight(i, true);
    }

    List<Home> _homes;
    List<Ref<SceneObject>> _sizes;  // none: the slots are alike
    List<Ref<const SceneObject>> _covers;
};
