#include "engine/input/pointer.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

struct Carried {
    std::string name, piece, zone, stage;
};
void PrintTo(const Carried& carried, std::ostream* out) { *out << carried.name; }

// The piece lies at -300, 0.
std::string SceneWith(const Carried& carried) {
    return R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": )" +
           carried.stage + R"( } ], "children": [ { "name": "mark" },
        { "name": "zone", "at": [0, 200], "components": [ { "type": "BoxCollider2D", "_size": [60, 60] }, { "type": ")" +
           carried.zone + R"(" } ] },
        { "name": "tray", "children": [ { "name": "piece", "at": [-300, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] },
            { "type": "Image" }, { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, { "type": )" +
           carried.piece + R"( } ] } ] } ] },
        { "name": "curtain", "components": [ { "type": "UiRect", "_sizeDelta": [300, 300] }, { "type": "Image" } ] } ])";
}

}  // namespace

class CarriedPieces : public testing::TestWithParam<Carried> {};

INSTANTIATE_TEST_SUITE_P(
    MiniGames, CarriedPieces,
    testing::Values(Carried{"BeachFinds", R"("DragObjectEvidence")", "DropZoneEvidence",
                            R"("MmgEvidenceStage", "dragObjectEvidences": ["tray/piece"],
                                "dropZoneEvidences": ["zone"], "startState": [-1], "winState": [0])"},
                    Carried{"ManyFeet", R"("MG::Messagedecoding::DragObjectMessagedecoding", "ViewSlotNumber": 0)",
                            "MG::Messagedecoding::DropZoneMessagedecoding",
                            R"("MG::Messagedecoding::MmgMessagedecodingStage", "_viewSlots": [[["zone"], "mark"]],
                                "_dragObjectMessagedecodings": ["tray/piece"], "_dropZoneMessagedecodings": ["zone"],
                                "startState": [-1], "winState": [0])"},
                    Carried{"PepperMill",
                            R"("MG::Elevatorstart::DragObjectElevatorstart", "_winDropZones": ["../../zone"])",
                            "MG::Elevatorstart::DropZoneElevatorstart",
                            R"("MG::Elevatorstart::MmgElevatorstartStage", "_dragObjects": ["tray/piece"],
                                "_dropZones": ["zone"])"},
                    Carried{"Greasepaint", R"("MG::Applymakeup::DragObjectApplymakeup", "_dropZone": "../../zone")",
                            "MG::Applymakeup::DropZoneApplymakeup",
                            R"("MG::Applymakeup::MmgApplymakeupStage", "_dragObjectApplymakeups": ["tray/piece"])"},
                    Carried{"CostumeBook", R"("MiniGames::mmg_proof::Scripts::MmgProofPiece")",
                            R"(MiniGames::mmg_proof::Scripts::MmgProofSlot", "_item": "../mark)",
                            R"("MiniGames::mmg_proof::Scripts::MmgProofStage", "_puzzleGroups": [
                                { "_piece": "tray/piece", "_slot": "zone", "_page": "." } ])"},
                    Carried{"Marionettes", R"("PointerEventsHandler")", "PointerEventsHandler",
                            R"("MG::Figures::MmgFiguresStage", "_figures": ["tray/piece", "zone"],
                                "_shadows": ["mark", "mark"], "_winFiguresOrder": ["zone", "tray/piece"])"}),
    [](const auto& carried) { return carried.param.name; });

TEST_P(CarriedPieces, PassAboveWhateverElseThereIs) {
    SmallGame game(SceneWith(GetParam()));
    const SceneObject& piece = game.Find("tray/piece");
    game.Point({-300, 0}).Hold().Frames(2).Point({-290, 0}).Point({0, 0}).Wait(0.3f);
    EXPECT_EQ(Pointer::Get().HitAt({0, 0}), &piece);
    game.Release().Settle();
    EXPECT_EQ(piece.Parent(), &game.Find("stage/tray"));
    EXPECT_EQ(piece.Position().x, -300);
}

TEST_P(CarriedPieces, AreFoundAtHomeByWhoeverLeftWithThem) {
    SmallGame game(SceneWith(GetParam()));
    game.Point({-300, 0}).Hold().Frames(2).Point({-290, 0}).Point({0, 0}).Wait(0.3f);
    game.CloseAndReopen();
    EXPECT_EQ(game.Find("tray/piece").Position().x, -300);
}
