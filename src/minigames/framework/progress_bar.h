#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "minigames/framework/staged_manager.h"

// A row of pictures, one for each stage, which comes with its win.
class ProgressBarForMgStagedManager final : public Component {
    BOOST_DESCRIBE_CLASS(ProgressBarForMgStagedManager, (Component), (), (), (_progressItems))

public:
    void Init(int current, int total);  // at once
    void UpdateProgress(int value);     // so many are won now

private:
    List<Ref<Tintable>> _progressItems;
};

class MgStagedManagerWithProgressBar final : public MgStagedManager {
    BOOST_DESCRIBE_CLASS(MgStagedManagerWithProgressBar, (MgStagedManager), (), (), (_progressBar))

protected:
    void LoadGame() override;
    void GoToNextStage() override;
    void Win() override;

private:
    int Total() const { return static_cast<int>(StageControllers().size()); }

    Ref<ProgressBarForMgStagedManager> _progressBar;
};
