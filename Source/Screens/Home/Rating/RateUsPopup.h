#pragma once

#include "Manager/AwaitedPopup.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// Asks how the player likes the game. Players who give all stars are led to the store, others are asked what
/// to do better.
class RateUsPopup : public AwaitedPopup
{
    Q_OBJECT
    QML_ELEMENT
    /// The stars, the comment, the thanks.
    Q_PROPERTY(OlvexApp::PageSelector* states MEMBER m_States)
    Q_PROPERTY(int stars MEMBER m_Stars)
    Q_PROPERTY(int selectedRate MEMBER m_SelectedRate NOTIFY rateSelected)
    Q_PROPERTY(QString comment MEMBER m_Comment)
    Q_PROPERTY(OlvexApp::BaseButton* submitButton MEMBER m_SubmitButton)
    Q_PROPERTY(OlvexApp::BaseButton* commentButton MEMBER m_CommentButton)

public:
    static bool ShouldShow(bool justWonBattle);
    /// Ends when the popup does: with true when the player has closed it.
    static Task<bool> Open();
    static void OpenAppReviewPage();

    Q_INVOKABLE void OnStarSelected(int rate);
    Q_INVOKABLE void OnLaterButtonClicked();

signals:
    void rateSelected();

protected:
    void OnStarted() override;

private:
    Task<> Submit(BaseButton*);
    Task<> SubmitWithComment(BaseButton*);

    PageSelector* m_States = nullptr;
    int m_Stars = 5;
    int m_SelectedRate = 0;
    QString m_Comment;
    BaseButton* m_SubmitButton = nullptr;
    BaseButton* m_CommentButton = nullptr;
};

}
