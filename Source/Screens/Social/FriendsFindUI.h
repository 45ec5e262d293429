#pragma once

#include "Social/PlayerList.h"
#include "Widgets/InputField.h"

namespace OlvexApp {

/// Finds players by their names or friend codes. Without a text it proposes some.
class FriendsFindUI : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::InputField* searchField MEMBER m_SearchField)
    Q_PROPERTY(OlvexApp::PlayerList* found MEMBER m_Found)
    Q_PROPERTY(OlvexApp::ScrollView* searchScroll MEMBER m_SearchScroll)
    Q_PROPERTY(bool searching READ IsSearching NOTIFY searchingChanged)
    /// The player has sent a friend request to somebody in the latest results.
    Q_PROPERTY(bool hasAsked MEMBER m_HasAsked NOTIFY searchingChanged)

public:
    bool IsSearching() const { return m_IsSearching; }
    Q_INVOKABLE void Refresh();

signals:
    void searchingChanged();

protected:
    void OnCreated() override;
    void OnShown() override;
    void OnDisabled() override;

private:
    void SearchByName();
    Task<> Search();
    Task<> ShowResults();
    void SetSearching(bool isSearching);
    void FollowRow(FriendListItemBase* row);

    InputField* m_SearchField = nullptr;
    PlayerList* m_Found = nullptr;
    ScrollView* m_SearchScroll = nullptr;
    bool m_IsSearching = false;
    bool m_HasAsked = false;
    /// The text whose results the list shows.
    QString m_SearchedText;
};

}
