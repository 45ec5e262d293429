#pragma once

#include "Manager/Popup.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Base of the windows in which players choose what a list of cards shows. Nothing they choose counts before
/// they confirm it.
class CardChoicePopup : public Popup
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(OlvexApp::BaseButton* resetButton MEMBER m_ResetButton)
    Q_PROPERTY(OlvexApp::BaseButton* confirmButton MEMBER m_ConfirmButton)
    Q_PROPERTY(OlvexApp::BaseButton* closeButton MEMBER m_CloseButton)

protected:
    /// The name of the choice in reports, "Filter".
    explicit CardChoicePopup(const char* name, QQuickItem* parent);

    virtual void Apply() = 0;
    virtual void Reset() = 0;

    void Report(const char* event) const;

    void OnCreated() override;
    void OnDisabled() override;

private:
    void Confirm_OnClick(BaseButton*);
    void Reset_OnClick(BaseButton*);

    const QString m_Name;
    BaseButton* m_ResetButton = nullptr;
    BaseButton* m_ConfirmButton = nullptr;
    BaseButton* m_CloseButton = nullptr;
};

}
