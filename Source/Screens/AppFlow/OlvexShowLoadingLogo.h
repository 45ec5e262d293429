#pragma once

#include "Scene.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

/// The logo on the loading screen: that of the Olvex Show event, or the game's own.
class OlvexShowLoadingLogo : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* olvexShowContent MEMBER m_OlvexShowContent)
    /// The game's own logo. Optional.
    Q_PROPERTY(QQuickItem* normalContent MEMBER m_NormalContent)

protected:
    void OnCreated() override
    {
        const bool isShow = GlobalData::Get().FeatureFlags.FilimoLogoInLoadingScreen;
        SetActive(m_OlvexShowContent, isShow);
        if (m_NormalContent) SetActive(m_NormalContent, !isShow);
    }

private:
    QQuickItem* m_OlvexShowContent = nullptr;
    QQuickItem* m_NormalContent = nullptr;
};

}
