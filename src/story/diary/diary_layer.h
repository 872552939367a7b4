#pragma once

#include "engine/base/list.h"
#include "kits/interactive_manager.h"

#include <boost/describe/enum.hpp>

#include <map>
#include <string>
#include <vector>

class Button;
class Text;
class UiRect;

// The tabs of the notebook. Saves know them by these names; what each is about is drawn on it.
enum class DiaryName { Janet, Mike, Claire, Rachel, Caleb, Mitchel, James, Conclusions, GhostNotes };
BOOST_DESCRIBE_ENUM(DiaryName, Janet, Mike, Claire, Rachel, Caleb, Mitchel, James, Conclusions, GhostNotes)
std::string KeyOf(DiaryName name);
DiaryName DiaryNamed(const std::string& key);  // any other name is the first one

// A note that has its own place on a page.
struct DiaryObject {
    Ref<SceneObject> setObject;
    int setPage = 0;
    std::string event;    // "rm_workshop/get_letter": it is written down as soon as that is done
    std::string unless;   // or this is done, too
    bool begins = false;  // the notebook; before that nothing is written down
};
BOOST_DESCRIBE_STRUCT(DiaryObject, (), (setObject, setPage, event, unless, begins))

// A spread of the notebook. A look at it takes nothing from the puzzle or the call that is open below.
class DiaryPage : public InteractiveManager {
    BOOST_DESCRIBE_CLASS(DiaryPage, (InteractiveManager), (), (), ())

public:
    std::vector<SceneObject*> GetHintObject() override;  // closes the notebook: help lies elsewhere
};

// Notes without a place of their own are written line after line, wherever there is room.
class DiaryLines final : public Component {
    BOOST_DESCRIBE_CLASS(DiaryLines, (Component), (), (), (_line, _columns))

public:
    static constexpr const char* Texts = "Diary";

    int Write(const std::string& note);  // the page on which it stands
    void Clear();

private:
    Ref<Text> _line;             // the pattern
    List<Ref<UiRect>> _columns;  // two to a page

    List<Ref<SceneObject>> _written;
    std::size_t _column = 0;
    float _used = 0;  // of that column's height
};

// All pages of one tab, with all that can come to stand on them.
class DiaryLayer final : public Component {
    BOOST_DESCRIBE_CLASS(DiaryLayer, (Component), (), (),
                         (_openButton, _closeButton, _nextPage, _previousPage, _setName, _diaryPages, _setObjects))

public:
    DiaryName SetName() const { return _setName; }
    const std::map<std::string, DiaryObject>& SetObjects() const { return _setObjects; }
    const List<Ref<DiaryPage>>& DiaryPages() const { return _diaryPages; }
    Button* OpenButton() const { return _openButton.Get(); }    // its tab while it lies below others
    Button* CloseButton() const { return _closeButton.Get(); }  // and when it has been turned over
    void ShowTab(bool isAmongOthers, bool isTurned) const;

    // ---- notes

    bool IsUsed() const;  // something stands in it, or it is the first one
    bool HasNote(const std::string& note) const;
    void AddNote(const std::string& note);  // which is saved
    void ShowNotes();                       // as saved

    // ---- pages

    void SetButtons();
    void SetPages();
    void MovePage(int increment);
    void MoveLastAvailable();

protected:
    void OnEnabled() override;

private:
    std::string NoteKey(const std::string& note) const;
    std::string PageKey() const;
    std::string LinesKey() const;
    int LastPage() const;
    void RaiseLastPage(int page) const;
    void ShowPage() const;
    void Next() { MovePage(1); }
    void Previous() { MovePage(-1); }

    Ref<Button> _openButton, _closeButton, _nextPage, _previousPage;
    DiaryName _setName = DiaryName::Janet;
    List<Ref<DiaryPage>> _diaryPages;
    std::map<std::string, DiaryObject> _setObjects;

    int _setPage = 0;
};
