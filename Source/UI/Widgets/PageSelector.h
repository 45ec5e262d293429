#pragma once

#include "Component.h"
#include "Event.h"
#include "Motion/Tween.h"

#include <QQmlListProperty>

namespace OlvexApp {

/// Shows exactly one of its pages. They are its children, unless the template lists others:
///
///     PageSelector { Item { objectName: "General" … } Item { objectName: "VIP" … } }
class PageSelector : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<QQuickItem> pages READ PageList CONSTANT)
    Q_PROPERTY(bool skipAnimation MEMBER SkipAnimation)
    Q_PROPERTY(bool animateDefault MEMBER AnimateDefault)
    Q_PROPERTY(int defaultPage MEMBER m_DefaultPage)
    Q_PROPERTY(int currentPage MEMBER CurrentPage NOTIFY pageChanged)

public:
    /// The previous page, none when there was none, and the next one; then the index of each.
    Event<QQuickItem*, QQuickItem*, int, int> OnPageChanged;

    /// Without `animate` the template decides. A page that does not exist is logged and changes nothing.
    void SetPage(int index, bool animate);
    void SetPage(const QString& name, bool animate);
    Q_INVOKABLE void SetPage(int index) { SetPage(index, AnimateDefault); }
    Q_INVOKABLE void SetPage(const QString& name) { SetPage(name, AnimateDefault); }

    /// Shows the current page and hides all others.
    void RefreshVisuals();

    std::vector<QQuickItem*> Pages() const;
    int PageCount() const { return int(Pages().size()); }
    int MaxChildIndex() const { return PageCount() - 1; }
    /// None when there is no such page.
    QQuickItem* GetPageTransform(int index) const;
    QQuickItem* GetCurrentPageTransform() const { return GetPageTransform(CurrentPage); }
    QString CurrentPageName() const;
    int IndexOfChild(const QString& name) const;

    /// The page to show at first, and each time after the selector was hidden. With -1, the page that was
    /// shown last stays.
    int DefaultPage() const { return m_DefaultPage; }
    void SetDefaultPage(int index);

    bool SkipAnimation = false;
    bool AnimateDefault = false;
    /// Setting it doesn't show the page yet: call `RefreshVisuals` afterwards, or use `SetPage`.
    int CurrentPage = 0;

signals:
    void pageChanged();

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    QQmlListProperty<QQuickItem> PageList() { return {this, &m_Pages}; }
    void Animate(QQuickItem* prev, QQuickItem* next);

    QList<QQuickItem*> m_Pages;
    int m_DefaultPage = -1;
    Tween m_Tween;
    /// An animation leaves pages shrunk: they need their full size again.
    bool m_HadAnimation = false;
};

}
