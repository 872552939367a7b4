#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <string>

// The numbers are kept in save files.
enum class ACHIEVEMENTTYPE {
    ONEMGNOSKIP = 0,
    THREEMGNOSKIP,
    FIVEMGNOSKIP,
    TENMGNOSKIP,
    ALLMGNOSKIP,
    ONEHONOHINT,
    THREEHONOHINT,
    FIVEHONOHINT,
    TENHONOHINT,
    ALLHONOHINT,
    THREEHOFAST,
    FIVEHOFAST,
    TENHOFAST,
    THREEITEMSEC,
    FIVEITEMSEC,
    TENITEMSEC,
    ONEMINUTEMG,
    ONEMINUTEHO,
    NOMISSCLICKHO,
    ALLCOLLECTIBLES,
    ALLPUZZLES,
    FIRSTGETITEM = 24
};
BOOST_DESCRIBE_ENUM(ACHIEVEMENTTYPE, ONEMGNOSKIP, THREEMGNOSKIP, FIVEMGNOSKIP, TENMGNOSKIP, ALLMGNOSKIP, ONEHONOHINT,
                    THREEHONOHINT, FIVEHONOHINT, TENHONOHINT, ALLHONOHINT, THREEHOFAST, FIVEHOFAST, TENHOFAST,
                    THREEITEMSEC, FIVEITEMSEC, TENITEMSEC, ONEMINUTEMG, ONEMINUTEHO, NOMISSCLICKHO, ALLCOLLECTIBLES,
                    ALLPUZZLES, FIRSTGETITEM)

// Something that the player is told to have won or found.
class AchievementDataSlot : public Record {
    BOOST_DESCRIBE_CLASS(AchievementDataSlot, (Record), (), (), ())
};

// An award. Its texts stand in the table "Achievements".
class AchievementData final : public AchievementDataSlot {
    BOOST_DESCRIBE_CLASS(AchievementData, (AchievementDataSlot), (), (), (_type, _icon, _name, _description))

public:
    ACHIEVEMENTTYPE Type() const { return _type; }
    const Asset<Sprite>& Icon() const { return _icon; }
    const std::string& Name() const { return _name; }
    const std::string& Description() const { return _description; }

private:
    ACHIEVEMENTTYPE _type = ACHIEVEMENTTYPE::ONEMGNOSKIP;
    Asset<Sprite> _icon;
    std::string _name, _description;
};

// All awards there are.
class AchievementsContainer final : public Record {
    BOOST_DESCRIBE_CLASS(AchievementsContainer, (Record), (), (), (_data))

public:
    int Count() const { return static_cast<int>(_data.size()); }
    const AchievementData& operator[](int index) const { return _data[index]; }
    const AchievementData* operator[](ACHIEVEMENTTYPE type) const;  // none if it isn't listed

private:
    List<AchievementData> _data;
};

// The mini-games and hidden-object scenes that count for awards, by names of small letters. A list that is left out has
// all that have a scene of their own. Whoever solves games without skipping is also rewarded for those in close-ups.
class AchievementsMgHoNamesContainer final : public Record {
    BOOST_DESCRIBE_CLASS(AchievementsMgHoNamesContainer, (Record), (), (), (_mgNames, _hoNames))

public:
    void FillIn();
    void AddCloseUpMgs(const List<std::string>& names) { _closeUpMgNames = names; }
    const List<std::string>& MgNames() const { return _mgNames; }
    const List<std::string>& HoNames() const { return _hoNames; }
    List<std::string> AllMgNames() const;
    List<std::string> NamesLike(const std::string& name) const { return IsHo(name) ? _hoNames : AllMgNames(); }
    bool Contains(const std::string& name) const;
    static bool IsHo(const std::string& name) { return name.starts_with("ho"); }

private:
    List<std::string> _mgNames, _hoNames, _closeUpMgNames;
};

// Something found in a place. Its texts stand in the table "Collectibles".
class CollectibleData final : public AchievementDataSlot {
    BOOST_DESCRIBE_CLASS(CollectibleData, (AchievementDataSlot), (), (),
                         (_collectibleIcon, _localizationKey, _place, _shownAs))

public:
    const Asset<Sprite>& CollectibleIcon() const { return _collectibleIcon; }
    const std::string& LocalizationKey() const { return _localizationKey; }
    const std::string& Place() const { return _place; }  // the scene where it lies
    const std::string& CollectiblesCountForPanel() const { return _collectiblesCountForPanel; }
    const std::string& ShownAs() const { return _shownAs; }  // a prefab for its shelf; empty: the usual one
    void SetCount(int found, int all);                       // what the message tells: "5/12" on a line of its own

private:
    Asset<Sprite> _collectibleIcon;
    std::string _localizationKey, _place, _shownAs;
    std::string _collectiblesCountForPanel;
};
