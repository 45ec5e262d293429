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
    Q_PROPERTY(OlvexApp::BaseButton* confirmButton MEMBER m_ConfirmButton)

public:
    Q_INVOKABLE void Reset_OnClick();

protected:
    /// `name` stands for the popup in analytics events, such as "Filter".
    explicit CardChoicePopup(const char* name, QQuickItem* parent);

    virtual void Apply() = 0;
    virtual void Reset() = 0;

    void Report(const char* event) const;

    void OnCreated() override;
    void OnDisabled() override;

private:
    void Confirm_OnClick(BaseButton*);

    const QString m_Name;
    BaseButton* m_ConfirmButton = nullptr;
};

}
