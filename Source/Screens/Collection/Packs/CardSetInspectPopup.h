#pragma once

#include "Cards/PackFace.h"
#include "Collection/Packs/CardSetContents.h"
#include "Manager/Popup.h"

namespace OlvexApp {

/// Everything that can come out of a pack.
class CardSetInspectPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::PackFace pack MEMBER m_Pack NOTIFY filled)
    Q_PROPERTY(OlvexApp::CardSetContentsView* contents MEMBER m_Contents)

public:
    /// An unknown pack opens nothing.
    static void Open(int id);
    static void Open(const CardSetDtoExtended& pack);

signals:
    void filled();

protected:
    void OnCreated() override;

private:
    void Draw();
    void UpdateView(const CardSetDtoExtended& pack);

    int m_PackId = 0;
    /// Which cards the player owned when the popup last showed them.
    OrderedMap<int, bool> m_Ownership;
    PackFace m_Pack;
    CardSetContentsView* m_Contents = nullptr;
};

}
