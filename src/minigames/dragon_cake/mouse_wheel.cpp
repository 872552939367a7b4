#include "engine/reflection/register.h"
#include "minigames/dragon_cake/dragon_cake.h"
#include "minigames/framework/whole_game.h"

// The same game in one piece: who skips it also sees the disk turn back.
class MgLightBulbsDeprecated final : public WholeGame<MG::LightBulbs::MmgLightBulbsStage> {
    using Bulbs = WholeGame<MG::LightBulbs::MmgLightBulbsStage>;
    BOOST_DESCRIBE_CLASS(MgLightBulbsDeprecated, (Bulbs), (), (), (_doObjectsRotateWithDisk, _lampTurnsOnAudio))

public:
    MgLightBulbsDeprecated() { _turnTime = 0.65f; }

    void Init() override {
        _doBulbsRotateWithDisk = _doObjectsRotateWithDisk;
        _bulbTurnsOnAudio = _lampTurnsOnAudio;
    }

protected:
    MG::LightBulbs::State GetSolvedState() const override { return {{}, 0, std::vector<int>(_bulbs.size(), 1)}; }

private:
    bool _doObjectsRotateWithDisk = false;  // the bulbs do
    Asset<AudioClip> _lampTurnsOnAudio;
};

REGISTER_COMPONENT(MgLightBulbsDeprecated);
